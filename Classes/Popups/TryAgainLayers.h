// Tells the player why the day begins again: he has lost a challenge of the story.
#pragma once

#include "Widgets/PopupView.h"

class TryAgainLayer : public PopupView {
public:
    bool init(const std::string& picture, const std::string& text);
    using PopupView::init;
};

class ZovozazizoFailLayer : public TryAgainLayer {
public:
    static ZovozazizoFailLayer* create(std::function<void()> closed);
    bool init() override;
};

class StewardsFailLayer : public TryAgainLayer {
public:
    static StewardsFailLayer* create(std::function<void()> closed);
    bool init() override;
};
