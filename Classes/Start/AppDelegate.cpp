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
constexpr float designHeight = 768;  // of the pictures
// In seconds. Not sooner, as a page to sign in puts the game away, too.
constexpr std::int64_t absenceToSignInAfter = 60;
constexpr std::int64_t longestAbsence = 21600;  // then the game starts anew

// Another device may have played on since the clouds have answered.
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

    // A phone may launch a second time while the program lives, in another language, too.
    Translation::unloadLanguage();
    language_ = getSystemLanguage(false);
    Translation::loadLanguage(language_);
    engine::files.setSearchPaths({"HD", "HD/Fonts"});
    stage.setContentScale(designHeight / stage.visibleSize().height);

    GameManager* game = GameManager::getInstance();
    game->loadResources();
    game->InitIronSource();
    // A first call that the network hasn't confirmed yet doesn't count.
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (!profile->getFreshInstall() || profile->getPlayerAge() != 0) game->InitIronSource();
    if (!isAmazonVersion()) GameCenterHelper::getInstance()->LoadData();
    // Before the splash screen, so that the cloud hears of the sign-in first. It may be a second launch.
    forgetCloudAnswers();
    rememberVersion();
    Analytics::getInstance();
    AudioManager::getInstance()->PreloadSounds({"Audio/Painting toppings 01", "Audio/Painting toppings 02"});

    stage.popToRoot();
    stage.replace(SplashScene::createScene());
    registerLocalNotifications();
    clearBadge();
    // Those of the last run still wait: reminders count from the last time that the player has left.
    clearNotification();
    return true;
}

void AppDelegate::background() {
    Log::info(logTag, "onPause");
    // Who leaves by the title's back key is put away twice, and reminded once.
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
        // In the evening his other phone's game may wait there for the title. A day asks as it closes.
        if (!PlayerProfile::getInstance()->isDayOpen()) Analytics::getInstance()->SyncFetch();
    }
}
