// What a new game starts with, as the tables have it.
#pragma once

#include "Profile/PlayerProfile.h"

class NewGameContent : public StartingContent {
public:
    std::vector<Decor> defaultDecor() override;
    void unlockChapter1Toppings() override;
};
