#include "Title/IntroLayer.h"

#include "Content/SceneFactories.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/App.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Pizza/Pizza.h"
#include "Popups/GotFundsInformer.h"
#include "Popups/UpdateRewardLayer.h"
#include "Popups/ValentinesDayLayer.h"
#include "Popups/WinterEventNotificationView.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Server/EventMessages.h"
#include "Server/GameSwap.h"
#include "Server/PlayfabHelper.h"
#include "Server/SaveMessages.h"
#include "Server/ServerConnection.h"
#include "Server/SyncConflictLayer.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/Crashlytics.h"
#include "Shell/DeviceInfo.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/GameEvents.h"
#include "Title/AgeGate.h"
#include "Title/ChapterTiles.h"
#include "Title/Homecoming.h"
#include "Title/ServerCommands.h"
#include "Title/TitleCorners.h"
#include "Title/TitleOpening.h"
#include "Title/TitleScenery.h"
#include "Widgets/GameLabel.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

constexpr int buttonsZ = 3, openingZ = 4, popupsZ = 100;
// Age is counted from the year of birth alone, so a player who seems to be 16 may still be 15. He counts as grown up,
// but statistics and links wait for the next visit to the title.
constexpr int surelyGrownUpAge = 17;
constexpr int teenAge = 14;  // the server is told whether a new player is younger
constexpr std::int64_t secondsOfDay = 86400;

// Call it only if canCollectData(): for grown-ups outside the EU who haven't opted out.
void startStatistics() {
    const std::string player = std::to_string(Analytics::getInstance()->getUserID());
    FirebaseWrapper::InitFirebase();
    FirebaseWrapper::SetUserID(player);
    init3rdPartyDataCollectingTools();
    Crashlytics::setUserID(player);
    Analytics::initFlurry();
}

}  // namespace

Scene* IntroLayer::createScene() {
    return Scene::with(create());
}

IntroLayer* IntroLayer::create() {
    return make<IntroLayer>();
}

bool IntroLayer::init() {
    if (!Layer::init()) return false;
    const Homecoming visit = comeHome();
    listen(gameEvents::progressUpdatedRemotely, [this] { reload(); });
    listen(gameEvents::progressSyncConflict, [this] { showConflictDialog(); });
    listen(gameEvents::seasonsKnown, [this] {
        if (!opening_ || !opening_->hasStarted()) scenery_->dressForTheSeason();
        if (isRunning()) greetForTheSeason();
    });
    listen(gameEvents::playfabSynced, [] { loadServerCommands(); });
    listen(gameEvents::gotFundsInform, [this] {
        if (isRunning()) add(GotFundsInformer::create(), popupsZ);
    });
    if (PlayerProfile::getInstance()->getCurrentDay() == 1)
        Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::GAME_START);
    buildLayer(visit);
    startMusic();
    Pizza::LoadReviewsCache();
    stage.post(applyWaitingCommands);  // not at once: the commands may replace this title with a new one
    loadServerCommands();
    greet(visit);
    add(GameSwap::create());
    showConflictDialog();
    Crashlytics::log("Selected Game Language: " + gameLanguage());
    listenForKeys();
    setUpdating(true);
    return true;
}

void IntroLayer::buildLayer(const Homecoming& visit) {
    if (visit.firstRun) add(opening_ = TitleOpening::create([this] { endOpening(); }), openingZ);
    add(scenery_ = TitleScenery::create(visit.firstRun));
    add(chapters_ = ChapterTiles::create(visit, [this] { playOpening(); }), buttonsZ);
    add(corners_ = TitleCorners::create([this] { showDecorationMenu(); }), buttonsZ);
}

// Several popups may open at once: the last one lies on top.
void IntroLayer::greet(const Homecoming& visit) {
    if (visit.asksForAge) {
        AgeGate::create([this](int age) { onAgeAnswered(age); })->show(this);
    } else {
        if (PlayerProfile::getInstance()->isGrownUp()) corners_->showNonChildFeatures();
        if (canCollectData()) startStatistics();
    }
    if (visit.updateGift) UpdateRewardLayer::create()->show(this);
    greetForTheSeason();
}

void IntroLayer::greetForTheSeason() {
    // The opening leads away from the title: nobody would have time to read a greeting.
    if (opening_ && opening_->hasStarted()) return;
    const SeasonsGreeting greeting = giveSeasonsGreeting();
    if (greeting.valentineGift) ValentinesDayLayer::create([this] { showDecorationMenu(); })->show(this);
    if (greeting.winterNotice) WinterEventNotificationView::create()->show(this);
}

void IntroLayer::startMusic() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    AudioManager* audio = AudioManager::getInstance();
    audio->setSoundsVolume(profile->getSFXEnabled() ? 1 : 0);
    audio->setSoundsExtension(getSoundExtension());
    audio->setMusicVolume(profile->getMusicEnabled() ? 1 : 0);
    audio->setMusicExtension(getSoundExtension());
    if (!isOtherMusicPlaying()) audio->PlayBackgroundMusic("Audio/Title Screen");
}

// ======== A new player

void IntroLayer::onAgeAnswered(int age) {
    GameManager::getInstance()->InitIronSource();
    // Signs in now, not only at the next start, when the splash screen does: a player with a new phone may have an old
    // game in the cloud.
    if (PlayerProfile::getInstance()->isGrownUp() && !isAmazonVersion() && GameCenter::isInstalled())
        GameCenter::login();
    if (age >= surelyGrownUpAge) {
        corners_->showNonChildFeatures();
        if (canCollectData()) {
            Analytics::getInstance()->ActivateApp();
            startStatistics();
            FirebaseWrapper::LogFirebaseEvent("input_age", "Age", std::to_string(age));
        }
    }
    Analytics* analytics = Analytics::getInstance();
    ServerConnection::getInstance()->sendMessage(
        AgeGateStats(age < teenAge ? 1 : 2), analytics,
        [](ServerMessage*) {
            Log::info("Title", "The age band has been answered");
            return true;
        },
        nullptr, ServerConnection::usualTimeout);
}

void IntroLayer::playOpening() {
    for (Node* buttons : {static_cast<Node*>(chapters_), static_cast<Node*>(corners_)})
        buttons->run(sequence({fadeOut(0.5f), hide()}));
    opening_->start(scenery_);
}

void IntroLayer::endOpening() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setIntroSceneCompleted(true);
    profile->disableShopRewardedVideo(false);
    profile->Save(true);
    startMusic();
    GameManager::getInstance()->gotoNewsScene(BroadcastType::regular);
}

// ======== Cloud and server

void IntroLayer::reload() {
    Log::info("Title", "Another game has come: the title is built anew");
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (!profile->getIntroSceneCompleted()) {
        profile->setIntroSceneCompleted(true);
        profile->Save(true);
    }
    GameManager::getInstance()->gotoStartScene();
}

void IntroLayer::loadServerCommands() {
    Analytics* analytics = Analytics::getInstance();
    if (analytics->getUserID() == 0 || PlayerProfile::getInstance()->getDataCollectionOptOut()) return;
    ServerConnection::getInstance()->sendMessage(GetServerCommands(analytics->getUserID()), analytics,
                                                 onServerCommandsReceived, nullptr, ServerConnection::usualTimeout);
}

bool IntroLayer::onServerCommandsReceived(ServerMessage* answer) {
    const auto* list = dynamic_cast<ServerCommandsList*>(answer);
    if (list) applyServerCommands(list->getCommandsList());
    return list != nullptr;
}

void IntroLayer::showConflictDialog() {
    SyncConflictLayer::askOn(this);
}

// ======== On the stage

void IntroLayer::showDecorationMenu() {
    if (const auto& menu = sceneFactories().decorationMenu) stage.push(menu(decorationMenu | openedFromTitle));
}

void IntroLayer::onEnter() {
    Layer::onEnter();
    PlayfabHelper::getInstance()->onTitleShown();
    Analytics::getInstance()->onTitleShown();
}

void IntroLayer::onEntered() {
    Layer::onEntered();
    // The last login may also lie in the future, if the phone's date was wrong then.
    if (std::abs(unixTime() - PlayerProfile::getInstance()->getLastLoginTime()) <= secondsOfDay) return;
    scheduleOnce("day in the game", 1.2f, [](float) {
        AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::DAYS_IN_GAME, 1);
        PlayerProfile::getInstance()->setLastLoginTime(unixTime());
        PlayerProfile::getInstance()->Save(true);
    });
}

void IntroLayer::update(float seconds) {
    Analytics::getInstance()->Update(seconds);
    PlayfabHelper::getInstance()->update();
}

void IntroLayer::onKeyPressed(KeyCode code, KeyEvent& event) {
    if (code != KeyCode::back) return;
    event.stop();
    if (opening_) opening_->setStill(true);
    showQuitPrompt(this, [] {
        // Saves what a phone saves when the game goes to the background.
        App::current()->background();
        stage.end();
    })->whenClosed([this] {
        if (opening_) opening_->setStill(false);
    });
}
