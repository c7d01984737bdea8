// Thanks the player for updating the game, with better tips for half an hour from when he closes the popup.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class UpdateRewardLayer : public PopupView {
public:
    static UpdateRewardLayer* create() { return engine::make<UpdateRewardLayer>(); }
    bool init() override;
    using PopupView::init;
    void onClose() override;

private:
    void buildGift();

    const LoadedSheet sheet_{"Update Reward Sprites"};
};
