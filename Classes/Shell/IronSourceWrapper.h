// Rewarded and interstitial videos. A placement names the place in the game that asks for one.
#pragma once

#include <string>

#include "Shell/ListenerList.h"

// Static front for the videos: the game calls the upper methods, and Java's reports arrive through
// the lower ones and spread to the listeners. There is no object to create; the state is shared by
// the whole program.
class IronSourceWrapper {
public:
    // Derive from this to hear reports, and override just the ones needed, as the defaults do
    // nothing. Construction registers the object and destruction removes it, even in the middle of
    // a report, when its place in the list is emptied and skipped.
    class AdsControllerListener {
    public:
        AdsControllerListener() { registerListener(this); }
        // The list holds addresses. A copy made by the default constructor would not be registered
        // and would hear nothing.
        AdsControllerListener(const AdsControllerListener&) = delete;
        AdsControllerListener& operator=(const AdsControllerListener&) = delete;
        virtual ~AdsControllerListener() { unregisterListener(this); }

        virtual void onVideoWatched(std::string placement) {}
        virtual void onVideoReady() {}
        virtual void onVideoStarted() {}
        virtual void onVideoEnded() {}
        virtual void onInterstitialDidFailToShow() {}
        virtual void onRewardedVideoDidFailToShow() {}
    };

    static void Initialize(const std::string& applicationKey, bool inEU, int age);
    static bool isInitialized();
    static bool IsRewardedVideoReady();
    static void ShowRewardedVideo(const std::string& placement);
    static void LoadInterstitialVideo();
    static bool IsInterstitialVideoReady();
    static void ShowInterstitialVideo(const std::string& placement);

    static void registerListener(AdsControllerListener* listener) { listeners().add(listener); }
    static void unregisterListener(AdsControllerListener* listener) { listeners().remove(listener); }

    // Called by the Java side.
    static void onInitialized();
    static void onVideoWatched(const std::string& placement);
    static void onVideoReady();
    static void onVideoStarted();
    static void onVideoEnded();
    static void onInterstitialDidFailToShow();
    static void onRewardedVideoDidFailToShow();

private:
    static ListenerList<AdsControllerListener>& listeners();
};
