// How strict the customers are, from 0 to 100: stricter after days with a good profit, milder after poor ones.
#pragma once

class DynamicDifficultySystem {
public:
    static DynamicDifficultySystem* getInstance();
    virtual ~DynamicDifficultySystem() = default;

    void increaseDifficulty(int amount);
    void decreaseDifficulty(int amount) { increaseDifficulty(-amount); }

    // The lowest score at which an order counts as good, or as fair.
    int goodScore() const;
    int fairScore() const;

    // Takes the level from the saved game, but sets it to 0 in the first days.
    void readLevel();
    int level = 0;
};
