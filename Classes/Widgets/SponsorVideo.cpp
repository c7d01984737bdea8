#include "Widgets/SponsorVideo.h"

#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"

namespace {
constexpr float secondsForTheReward = 0.25f;
constexpr float secondsForTheEnd = 8;  // after the player is back: some phones never tell that a video has ended
constexpr char ending[] = "video-ended";
constexpr char anyPlacement[] = "DefaultRewardedVideo";
}  // namespace

SponsorVideo* SponsorVideo::create(const std::string& placement, std::function<void()> watched,
                                   std::function<void()> over) {
    return engine::make<SponsorVideo>(placement, std::move(watched), std::move(over));
}

bool SponsorVideo::init(const std::string& placement, std::function<void()> watched, std::function<void()> over) {
    if (!Node::init()) return false;
    placement_ = placement;
    watchedCallback_ = std::move(watched);
    overCallback_ = std::move(over);
    // While a video runs, the game is in the background: once it is back, the video is over.
    listen(gameEvents::appReturned, [this] {
        if (showing_ && !isScheduled(ending)) scheduleOnce(ending, secondsForTheEnd, [this](float) { end(); });
    });
    return true;
}

bool SponsorVideo::begin(bool ready) {
    if (showing_) return false;
    showing_ = true;
    watched_ = false;
    if (!ready) endSoon();
    return ready;
}

bool SponsorVideo::show() {
    const bool begun = begin(isReady());
    if (begun) IronSourceWrapper::ShowRewardedVideo(placement_.empty() ? anyPlacement : placement_);
    return begun;
}

bool SponsorVideo::showInterstitial() {
    const bool begun = begin(IronSourceWrapper::IsInterstitialVideoReady());
    if (begun) IronSourceWrapper::ShowInterstitialVideo(placement_);
    return begun;
}

void SponsorVideo::onVideoWatched(std::string placement) {
    const bool mine = placement_.empty() ? isRunning() : showing_ && placement == placement_;
    if (!mine) return;
    watched_ = true;
    // Gives the reward even if the phone reports this only after the video's end, or for a video that another screen
    // started.
    if (!showing_ || isScheduled(ending)) endSoon();
}

void SponsorVideo::onVideoStarted() {
    if (!showing_) return;
    quiet_ = true;
    AudioManager::getInstance()->PauseAll();
}

void SponsorVideo::onExit() {
    // Calls `watched` even if the player leaves the screen in the moment after the end: he has seen the video.
    if (std::exchange(watched_, false) && watchedCallback_) watchedCallback_();
    // Gives the next screen its music back.
    if (std::exchange(quiet_, false)) AudioManager::getInstance()->ResumeAll();
    Node::onExit();
}

void SponsorVideo::endSoon() {
    if (!showing_ && !watched_) return;
    scheduleOnce(ending, secondsForTheReward, [this](float) { end(); });
}

void SponsorVideo::end() {
    const engine::RefPtr<SponsorVideo> alive(this);
    showing_ = false;
    if (quiet_) AudioManager::getInstance()->ResumeAll();
    quiet_ = false;
    if (std::exchange(watched_, false) && watchedCallback_) watchedCallback_();
    if (overCallback_) overCallback_();
}
