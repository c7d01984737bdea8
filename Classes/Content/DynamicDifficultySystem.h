// How strict the customers are, from 0 to 100. Follows how the player's nights turn out.
#pragma once

class DynamicDifficultySystem {
public:
    static DynamicDifficultySystem* getInstance();
    virtual ~DynamicDifficultySystem() = default;

    void increaseDifficulty(int amount);
    void decreaseDifficulty(int amount) { increaseDifficulty(-amount); }

    // From these scores on an order is good, or fair.
    int goodScore() const;
    int fairScore() const;

    // The saved game's. The first days are easy after every start.
    void readLevel();
    int level = 0;
};
