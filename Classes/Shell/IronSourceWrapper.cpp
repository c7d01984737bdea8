/*
 * Passes the game's requests for videos to the Java side and carries Java's reports back. Java
 * answers the start-up call later through onInitialized(), which sets the flag shared by the ready
 * and show methods; until then they report false or do nothing. Reports go at once to the
 * registered listeners, in the order in which they were added. A watched video is also entered in
 * the player's profile and counted for achievements.
 */
#include "Shell/IronSourceWrapper.h"

#include "Content/GameManager.h"
#include "Engine/System/Log.h"
#include "Platform/Bridge.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Shell/JavaClasses.h"

using platform::bridge;

namespace {
// Set by onInitialized() and not cleared again here, so it tells that Java has reported, not
// merely that Initialize() was called.
bool initialized = false;
}

// The list is made at the first call, so a listener that is itself a static object can register
// before main() starts.
ListenerList<IronSourceWrapper::AdsControllerListener>& IronSourceWrapper::listeners() {
    static auto* list = new ListenerList<AdsControllerListener>;  // never freed: listeners may unregister even at exit
    return *list;
}

// All arguments travel as text; the signature tells that Java wants a string, a boolean and an
// int. For example, inEU = true and age = 12 are sent as "true" and "12".
void IronSourceWrapper::Initialize(const std::string& applicationKey, bool inEU, int age) {
    bridge.call(java::videos, "Initialize", "(Ljava/lang/String;ZI)V",
                {applicationKey, inEU ? "true" : "false", std::to_string(age)});
}

bool IronSourceWrapper::isInitialized() {
    return initialized;
}

bool IronSourceWrapper::IsRewardedVideoReady() {
    // The flag is tested first, so Java isn't asked before it has reported.
    return initialized && bridge.callBool(java::videos, "isRewardedVideoReady", java::asksBool);
}

void IronSourceWrapper::ShowRewardedVideo(const std::string& placement) {
    // An early request is dropped, not queued: the caller gets no report for it.
    if (initialized) bridge.call(java::videos, "showRewardedVideo", java::takesText, {placement});
}

void IronSourceWrapper::LoadInterstitialVideo() {
    bridge.call(java::videos, "loadInterstitialVideo", java::nothing);
}

bool IronSourceWrapper::IsInterstitialVideoReady() {
    return initialized && bridge.callBool(java::videos, "isInterstitialVideoReady", java::asksBool);
}

void IronSourceWrapper::ShowInterstitialVideo(const std::string& placement) {
    if (initialized) bridge.call(java::videos, "showInterstitialVideo", java::takesText, {placement});
}

void IronSourceWrapper::onInitialized() {
    initialized = true;
}

// Listeners hear of the video before the profile and the achievements are updated, so inside their
// callback the last watched day is still the old one.
void IronSourceWrapper::onVideoWatched(const std::string& placement) {
    engine::Log::info("Videos", "on video watched: %s", placement.c_str());
    listeners().tell([&placement](AdsControllerListener& listener) { listener.onVideoWatched(placement); });
    PlayerProfile::getInstance()->setLastRVWatchedDay(GameManager::getInstance()->getCurrentDay());
    AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::TOTAL_ADS_WATCHED, 1);
}

void IronSourceWrapper::onVideoReady() {
    engine::Log::info("Videos", "on video ready");
    listeners().tell([](AdsControllerListener& listener) { listener.onVideoReady(); });
}
void IronSourceWrapper::onVideoStarted() {
    engine::Log::info("Videos", "on video started");
    listeners().tell([](AdsControllerListener& listener) { listener.onVideoStarted(); });
}
void IronSourceWrapper::onVideoEnded() {
    engine::Log::info("Videos", "on video ended");
    listeners().tell([](AdsControllerListener& listener) { listener.onVideoEnded(); });
}
void IronSourceWrapper::onInterstitialDidFailToShow() {
    listeners().tell([](AdsControllerListener& listener) { listener.onInterstitialDidFailToShow(); });
}
void IronSourceWrapper::onRewardedVideoDidFailToShow() {
    listeners().tell([](AdsControllerListener& listener) { listener.onRewardedVideoDidFailToShow(); });
}
