// How strict the customers are, from 0 to 100. Follows how the player's nights turn out.
#pragma once

class DynamicDifficultySystem {
public:
    static DynamicDifficultySystem* getInstance();
    virtual ~DynamicDifficultySystem() = default;

    void increaseDifficulty(int amount);
    void decreaseDifficulty(int amount) { increaseDifficulty(-amount); }

    int level = 0;
};
