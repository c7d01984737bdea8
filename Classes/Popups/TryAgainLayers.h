// A challenge of the story was lost: the day begins again.
#pragma once

#include "Widgets/PopupView.h"

class TryAgainLayer : public PopupView {
public:
    bool init(const std::string& picture, const std::string& text);
    using PopupView::init;
};

class ZovozazizoFailLayer : public TryAgainLayer {
public:
    // `closed` is called when the player has closed the popup.
    static ZovozazizoFailLayer* create(std::function<void()> closed);
    bool init() override;
};

class StewardsFailLayer : public TryAgainLayer {
public:
    static StewardsFailLayer* create(std::function<void()> closed);
    bool init() override;
};
