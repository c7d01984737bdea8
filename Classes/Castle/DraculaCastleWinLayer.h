// All guests are full: shows Dracula's presents, which the player has already.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class DraculaCastleWinLayer : public PopupView {
public:
    // `coins`: what was left of the castle's coins, now the shop's money. `closed` is called when the castle is back.
    static engine::Scene* createScene(int coins, std::function<void()> closed, engine::Node* background);
    static DraculaCastleWinLayer* create(int coins, std::function<void()> closed);
    virtual bool init(int coins, std::function<void()> closed);
    using PopupView::init;

private:
    const LoadedSheet sheet_{"Popup Dracula Castle"};
};
