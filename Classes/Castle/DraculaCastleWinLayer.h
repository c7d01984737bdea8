// All guests are full: Dracula's presents, which the player has already.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class DraculaCastleWinLayer : public PopupView {
public:
    // `coins`: left of the castle's money, now the shop's. `closed`: once, when the castle is back.
    static engine::Scene* createScene(int coins, std::function<void()> closed, engine::Node* background);
    static DraculaCastleWinLayer* create(int coins, std::function<void()> closed);
    virtual bool init(int coins, std::function<void()> closed);
    using PopupView::init;

private:
    const LoadedSheet sheet_{"Popup Dracula Castle"};
};
