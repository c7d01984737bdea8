// All guests are full: Dracula's presents, which the player has already.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class DraculaCastleWinLayer : public PopupView {
public:
    // `closed`: once, when the castle is back.
    static engine::Scene* createScene(std::function<void()> closed, engine::Node* background);
    static DraculaCastleWinLayer* create(std::function<void()> closed);
    virtual bool init(std::function<void()> closed);
    using PopupView::init;

private:
    const LoadedSheet sheet_{"Popup Dracula Castle"};
};
