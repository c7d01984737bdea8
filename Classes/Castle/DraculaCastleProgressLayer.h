// Tells how many of the night's guests have been served: the popup behind the pumpkin button.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class DraculaCastleProgressLayer : public PopupView {
public:
    static engine::Scene* createScene(int servedGuests, int totalGuests, engine::Node* background);
    static DraculaCastleProgressLayer* create(int servedGuests, int totalGuests);
    virtual bool init(int servedGuests, int totalGuests);
    using PopupView::init;

private:
    const LoadedSheet sheet_{"Popup Dracula Castle"};
};
