// A video that the player watches for a reward. Add this node to the screen that gives the reward. While the video
// runs, the game is silent. The callbacks come a moment after the end, when the phone has told whether he has watched
// the video.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Node.h"
#include "Shell/IronSourceWrapper.h"

class SponsorVideo : public engine::Node, private IronSourceWrapper::AdsControllerListener {
public:
    // `watched` is called before `over`, and only if the player has seen a video of this placement to the end; "" means
    // any placement.
    static SponsorVideo* create(const std::string& placement, std::function<void()> watched,
                                std::function<void()> over);
    bool init(const std::string& placement, std::function<void()> watched, std::function<void()> over);
    using Node::init;

    void onExit() override;

    static bool isReady() { return IronSourceWrapper::IsRewardedVideoReady(); }
    // False: no video could be shown. `over` is called all the same.
    bool show();
    // Shows a video that brings no reward.
    bool showInterstitial();

private:
    void onVideoWatched(std::string placement) override;
    void onVideoStarted() override;
    void onVideoEnded() override { endSoon(); }
    void onInterstitialDidFailToShow() override { endSoon(); }
    void onRewardedVideoDidFailToShow() override { endSoon(); }
    bool begin(bool ready);
    void endSoon();
    void end();

    std::string placement_;
    std::function<void()> watchedCallback_, overCallback_;
    bool showing_ = false, watched_ = false, quiet_ = false;
};
