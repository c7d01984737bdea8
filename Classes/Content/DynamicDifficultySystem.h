// How strict the customers are, from 0 to 100. Follows what the player's days earn.
#pragma once

class DynamicDifficultySystem {
public:
    static DynamicDifficultySystem* getInstance();
    virtual ~DynamicDifficultySystem() = default;

    void increaseDifficulty(int amount);
    void decreaseDifficulty(int amount) { increaseDifficulty(-amount); }

    // The lowest scores of a good and of a fair order.
    int goodScore() const;
    int fairScore() const;

    // Takes the level from the saved game, but sets it to 0 in the first days.
    void readLevel();
    int level = 0;
};
