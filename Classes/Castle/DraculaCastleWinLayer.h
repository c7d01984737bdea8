// All guests are full, the night is won: shows Dracula's presents, which are already in the player's shop.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class DraculaCastleWinLayer : public PopupView {
public:
    // `coins`: what was left of the castle's coins, now the shop's money. `closed` is called when the popup has gone
    // and the castle shows again.
    static engine::Scene* createScene(int coins, std::function<void()> closed, engine::Node* background);
    static DraculaCastleWinLayer* create(int coins, std::function<void()> closed);
    virtual bool init(int coins, std::function<void()> closed);
    using PopupView::init;

private:
    const LoadedSheet sheet_{"Popup Dracula Castle"};
};
