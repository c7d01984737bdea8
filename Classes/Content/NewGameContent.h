// For the profile, which doesn't know the game's tables: finds the decoration of a new game, and unlocks the chapter-1
// toppings that the player still lacks.
#pragma once

#include "Profile/PlayerProfile.h"

class NewGameContent : public StartingContent {
public:
    std::vector<Decor> defaultDecor() override;
    void unlockChapter1Toppings() override;
};
