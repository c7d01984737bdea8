#include "Start/AppDelegate.h"

#include <cstdlib>
#include <memory>
#include <utility>

#include "Castle/DraculaCastleInfoLayer.h"
#include "Content/GameManager.h"
#include "Content/NewGameContent.h"
#include "Counter/CounterLayer.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Night/NewsLayer.h"
#include "Night/NightLayer.h"
#include "Popups/PauseLayer.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/GameEvents.h"
#include "Shell/Translation.h"
#include "Start/SaveNotice.h"
#include "Start/SplashScene.h"
#include "Title/Homecoming.h"
#include "Title/IntroLayer.h"

using engine::Log;
using engine::stage;

namespace {

constexpr char logTag[] = "App";
constexpr double frameSeconds = 1.0 / 30;
constexpr float designHeight = 768;  // the screen's height in picture pixels
// In seconds. A shorter absence may be the visit to the sign-in page itself: signing in again after that would lead to
// an endless loop.
constexpr std::int64_t absenceToSignInAfter = 60;
constexpr std::int64_t longestAbsence = 21600;  // seconds; after a longer absence the splash screen opens again

// The player may have played on another device since the clouds last answered.
void forgetCloudAnswers() {
    PlayfabHelper::getInstance()->forgetAnswer();
    ServerSync::getInstance()->forgetAnswer();
}

}  // namespace

void AppDelegate::enter() {
    Log::debug("main", "AppDelegate::enter");
    static std::unique_ptr<AppDelegate> current;
    auto next = std::make_unique<AppDelegate>();
    setCurrent(next.get());
    current = std::move(next);
}

void AppDelegate::contextAttributes() {
    stage.setContextAttributes({8, 8, 8, 8, 24, 8, 0});
}

bool AppDelegate::launch() {
    if (!stage.hasWindow()) {
        stage.setAnimationInterval(frameSeconds);
        if (!stage.openWindow("Fine Crust, Grand Crust!")) return false;
    }
    static NewGameContent newGameContent;
    PlayerProfile::setStartingContent(&newGameContent);
    watchSaves();
    SceneFactories& scenes = sceneFactories();
    scenes.title = IntroLayer::createScene;
    scenes.news = NewsLayer::createScene;
    scenes.counter = CounterLayer::createScene;
    scenes.night = [](const DayResultsType& results) { return NightLayer::createScene(0, results); };
    scenes.decorationMenu = NightLayer::createDecorationScene;
    scenes.castleEntry = DraculaCastleInfoLayer::create;
    scenes.pause = PauseLayer::createScene;

    // The phone may call launch() again while the program is running, and may have changed its language.
    Translation::unloadLanguage();
    language_ = getSystemLanguage(false);
    Translation::loadLanguage(language_);
    engine::files.setSearchPaths({"HD", "HD/Fonts"});
    stage.setContentScale(designHeight / stage.visibleSize().height);

    GameManager* game = GameManager::getInstance();
    game->loadResources();
    game->InitIronSource();
    // Tries again, in case the ad network hasn't confirmed the first call.
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (!profile->getFreshInstall() || profile->getPlayerAge() != 0) game->InitIronSource();
    if (!isAmazonVersion()) GameCenterHelper::getInstance()->LoadData();
    // Creates PlayfabHelper, so that it hears of the sign-in before the splash screen does. Answers from an earlier
    // launch no longer count.
    forgetCloudAnswers();
    rememberVersion();
    Analytics::getInstance();
    AudioManager::getInstance()->PreloadSounds({"Audio/Painting toppings 01", "Audio/Painting toppings 02"});

    stage.popToRoot();
    stage.replace(SplashScene::createScene());
    registerLocalNotifications();
    clearBadge();
    // Cancels the last run's reminders, which count from when the player left.
    clearNotification();
    return true;
}

void AppDelegate::background() {
    Log::info(logTag, "onPause");
    // A player who leaves by the title's back key brings us here twice, but needs reminders only once.
    const bool isReminded = std::exchange(inBackground_, true);
    backgroundTime_ = unixTime();
    stage.stopAnimation();
    AudioManager::getInstance()->PauseAll();
    if (!isAmazonVersion()) GameCenterHelper::getInstance()->SaveData();
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->Save(true);
    Analytics::getInstance()->SaveCache();
    Analytics::getInstance()->SaveFastCache();
    if (!isReminded && profile->getNotifyEnabled()) GameManager::getInstance()->scheduleReminders();
}

void AppDelegate::foreground() {
    Log::info(logTag, "onResume");
    stage.startAnimation();
    AudioManager::getInstance()->ResumeAll();
    engine::events.send(gameEvents::appReturned);
    if (!inBackground_) return;
    inBackground_ = false;
    clearNotification();
    const std::int64_t away = unixTime() - backgroundTime_;
    Log::info(logTag, "RELOAD: %lld", static_cast<long long>(away));
    if (std::abs(away) <= absenceToSignInAfter) return;
    forgetCloudAnswers();
    if (std::abs(away) > longestAbsence) {
        const std::string before = std::exchange(language_, getSystemLanguage(false));
        if (language_ != before) GameManager::getInstance()->reload();
        stage.popToRoot();
        stage.replace(SplashScene::createScene());
    } else {
        GameCenter::loginAgain();
        // The player may have a newer game on another phone. Fetches that game, which then waits for the title screen.
        // If a day is open, the game is fetched when the day closes.
        if (!PlayerProfile::getInstance()->isDayOpen()) Analytics::getInstance()->SyncFetch();
    }
}
