// The money store: some money for a video.
#pragma once

#include "Content/LoadedSheet.h"
#include "Engine/Stage/Scene.h"
#include "Shell/IronSourceWrapper.h"
#include "Store/StoreScreen.h"

class SponsorVideo;

class StoreLayer : public StoreScreen, private IronSourceWrapper::AdsControllerListener {
public:
    static constexpr int reward = 500;  // cents

    // Where the player comes from: the title or the counter, the night shop, or the decoration menu on its own.
    enum Mode { fromDay = 3, fromNight = 4, fromDecoration = 5 };
    // Open the store with stage.push().
    static engine::Scene* createScene(int mode);
    bool init(int mode);
    using StoreScreen::init;

private:
    static Ways waysOut(int mode);
    void addOffer();
    void onVideoStarted() override;
    void pay();

    const LoadedSheet sheet_{"Store Sprites"};
    SponsorVideo* video_ = nullptr;
    AmountMeter* money_ = nullptr;
};
