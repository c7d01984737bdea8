/*
 * Sets up a day at the counter and drives it frame by frame. `init` first settles the day's facts
 * in the profile, the game and the members, then builds shop, kitchen and HUD from them, and at
 * last lets the first customer in. From then on `update` moves the day's clock, and what it
 * reports decides whether further customers may come or the shop closes. The widgets get callbacks
 * that lead back into this layer or push another scene over it.
 */
#include "Counter/CounterLayer.h"

#include "Content/Chapter3Story.h"
#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Counter/ClockCard.h"
#include "Counter/CounterHud.h"
#include "Counter/DayMenu.h"
#include "Counter/DayMeters.h"
#include "Counter/DayPreparation.h"
#include "Counter/EventButtons.h"
#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Kitchen/KitchenLayer.h"
#include "Popups/PizzaCoinInfoLayer.h"
#include "Popups/TryAgainLayers.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/Crashlytics.h"
#include "Shell/GameEvents.h"
#include "Shop/CounterQuestTablet.h"
#include "Shop/ShopInteriorController.h"
#include "Store/StoreLayer.h"
#include "Tablet/ZavidLayer.h"
#include "Widgets/ExpandMenuButton.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

constexpr int deliveriesADay = 3;
constexpr int worstOvenHealth = 20;
constexpr float breakdownSeconds = 5;    // into the day
// `randomBelow(10)` has to fall below this: 0, 1 and 2 bring snow.
constexpr std::uint32_t snowChance = 3;  // of ten days in winter

// The first mornings are reported, to see how far new players get.
constexpr std::pair<int, FunnelPointsType> dayStarts[] = {{2, FunnelPointsType::DAY_START_2},
                                                          {3, FunnelPointsType::DAY_START_3},
                                                          {4, FunnelPointsType::DAY_START_4},
                                                          {5, FunnelPointsType::DAY_START_5}};

// On days 2 to 5 the loop returns with its funnel point, so progress in chapter 3 is not reported
// then. On other days it is, if it has changed.
void reportMorning(int day) {
    Analytics* analytics = Analytics::getInstance();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    analytics->logNewDayStarted(day, profile->getFunds(), profile->getCoins());
    for (const auto& [start, point] : dayStarts)
        if (start == day) return analytics->SendFunnelEvent(point);
    if (profile->getChapter3PrevProgress() != profile->getChapter3Progress())
        analytics->LogChapter3Progress(std::uint32_t(profile->getChapter3Progress()));
}

bool awaitsCastleInvitation() {
    return !PlayerProfile::getInstance()->getDraculaCastleInvited() && seasons::castleEvent.isOpen();
}

}  // namespace

// If the layer can't be created, the scene is still returned, but empty.
Scene* CounterLayer::createScene(bool robbed, bool infested) {
    Scene* scene = Scene::create();
    if (CounterLayer* layer = create(robbed, infested)) scene->add(layer);
    return scene;
}

CounterLayer* CounterLayer::create(bool robbed, bool infested) {
    return make<CounterLayer>(robbed, infested);
}

// The order matters: `buildShop` reads the day, the weather, the clock and the chalice from
// `prepareDay`, and the listeners use the meters that `buildShop` creates.
bool CounterLayer::init(bool robbed, bool infested) {
    if (!Layer::init()) return false;
    robbed_ = robbed;
    infested_ = infested;
    prepareDay();
    buildShop();
    listenToEvents();
    reportMorning(day_);
    openShop();
    return true;
}

// ======== The morning

void CounterLayer::prepareDay() {
    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
    // The chalice from the castle stands here for a day after the player has won it. If the phone's clock was ahead
    // when he won, that day begins this morning.
    if (profile->getDraculaCastleCompletedTime() > unixTime()) profile->setDraculaCastleCompletedTime(unixTime() - 1);
    // What is changed from here on belongs to the day and is lost if the player quits to the
    // title. The chalice's time above is corrected before the switch, so it doesn't depend on how
    // the day ends.
    profile->SwitchToShadowCopy();
    profile->MakeBackup();

    day_ = game->getCurrentDay();
    game->questAppSeen = false;
    clock_ = DayClock(game->getStageTimeForDay(day_), day_ == 1);
    // Snow or a festival rules out rain. The result is kept in the game because the tags below,
    // the decoration and the choice of music all read it.
    game->rainingToday =
        game->checkRainForDay(day_) && !game->checkSnowForDay(day_) && game->getFestival(day_) == Festival::NONE;
    giveWhatIsDue(day_);
    // The breakdown is only planned here. `update` asks the clock for it in each frame and then
    // starts it in the kitchen.
    if (game->getOvenHealth(day_) <= worstOvenHealth) clock_.planBreakdown(breakdownSeconds);
    if (robbed_) book_.book(DayBook::Line::theft, -theftFrom(profile->getFunds()));
    game->ch3FinaleContender =
        profile->getChapter3Progress() == chapter3::derovoz && chapter3::isContender(profile->getChapter3Ranking());
    hasChalice_ = hasChalice();

    // The list must be complete before `plan` gets it. `tags_` is kept after that, since `endDay`
    // adds to it before it looks for the evening's visitors.
    const std::pair<const char*, bool> tags[] = {{"shop_robbered", robbed_},
                                                 {"shop_infested", infested_},
                                                 {"rainy_day", game->rainingToday},
                                                 {"dracula_castle_invite", awaitsCastleInvitation()},
                                                 {"tutorial", profile->getTutorialActive()}};
    for (const auto& [tag, applies] : tags)
        if (applies) tags_.push_back(tag);
    visitors_.plan(day_, clock_.length(), tags_);
    game->buildDialogsPool(day_);
    // The length is cut to whole seconds: 150.7 becomes 150. Progress is reported later as a share
    // of the day, in `update`.
    DeliveryManager::getInstance()->setupSystem(int(clock_.length()), deliveriesADay);

    profile->resetTodaysAverageScore();
    profile->resetTodaysAverageCoins();
    AchievementSystem::getInstance()->ResetDailyVariables();
}

void CounterLayer::buildShop() {
    GameManager* game = GameManager::getInstance();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const decoration::ShopLook look = decoration::currentLook();
    const BackgroundType street = streetOfDay(day_, profile->getChapter3Progress(), profile->playerEarnedBears());
    ShopInteriorController* shop = ShopInteriorController::create(look.boxSheet, look.boxColor, look.floorFile,
                                                                  look.wallsFile, look.items, street, true, true);
    shop->setPosition({0, size().height});
    // One factor for both directions: the width fills the screen exactly and the height follows. A
    // shop 2000 wide on a screen of 1000 gets 0.5.
    shop->setScale(size().width / shop->size().width);
    shop->setCounterScreen(this);

    if (game->bearsVisibleToday(day_)) shop->addBears();
    // While the Christmas season is open, the rain branch is never reached, even if no snow is
    // drawn.
    if (seasons::christmas.isOpen()) {
        if (engine::randomBelow(10) < snowChance) shop->addSnow();
    } else if (game->rainingToday) {
        shop->addRain();
    }
    shop->addCars();
    shop->addFestivalDecor(game->getFestival(day_));
    shop->addPizzaConEventDecor();
    if (game->isUpgradeAvailable("PizzaMascot")) shop->addMascot();
    if (street == BackgroundType::conventionOpen) {
        shop->setupPizzaConBackground();
        shop->updatePizzaConBackground(12);
    }
    const int offerDay = profile->getVoreravaOfferFlag();
    // The flag holds the day on which the offer begins; below 1 there is none. With 12, nothing
    // happens on day 11, while on day 12 and every later morning the poster hangs and the toppings
    // are unlocked again.
    if (offerDay >= 1 && day_ >= offerDay) {
        shop->addVoreravaPoster();
        PlayerProfile::getInstance()->unlockCh1Toppings();
    }
    // With 0 rides, or 3 and more, no van comes; with 1 it comes only in the season, with 2 at any
    // time.
    const int rides = profile->getSpecialCharacterCounter("Jingles");
    // Jingles comes a third time to say goodbye, even after the winter.
    if ((rides == 1 && seasons::christmas.isOpen()) || rides == 2) shop->addJinglesVan();

    KitchenLayer* kitchen = KitchenLayer::create(this, {}, 0);
    CounterHud* hud = CounterHud::create(CounterHud::ofDay(day_));
    // Only called when a button is tapped, so the picture shows the counter as it is at that
    // moment.
    const auto backdrop = [this] { return takeScreenShot(); };
    meters_ = DayMeters::create(hud, {.money = [] { stage.push(StoreLayer::createScene(StoreLayer::fromDay)); },
                                      .coins = [backdrop] { stage.push(PizzaCoinInfoLayer::createScene(backdrop())); },
                                      .tablet = [this] { openTablet(""); }});
    // Gets `meters_`, which must therefore exist by now.
    events_ = EventButtons::create(hud, {this, backdrop, meters_, [this] { endGiftBoxLesson(); }});
    menu_ = DayMenu::create(hud, {backdrop, [this] { takePhoto(); }, [this] { askToQuit(); }});
    furnish(shop, kitchen, hud);
    if (hasChalice_) {
        shop->putChaliceAsTipsJar();
        kitchen->setOmniBuddy(true);
    }
    // Reaches the shop and the HUD through their accessors, so it has to come after `furnish`. It
    // gives the clock its first reading before any frame has run.
    showTime();
}

void CounterLayer::listenToEvents() {
    listen(gameEvents::deliveryScheduled, [this] {
        // Without purchased items no courier is added. The argument tells whether the day has
        // already begun to run, as a delivery can be scheduled before that.
        if (!PlayerProfile::getInstance()->getPurchasedItems().empty()) visitors_.addDeliveryMan(clock_.elapsed() > 0);
    });
    listen(gameEvents::coinsByAchievement, [](int coins) { Analytics::getInstance()->logCoinsReceived(coins, true); });
    listen(gameEvents::ovenBoosterStateChanged, [](int state) { Analytics::getInstance()->logOilOvenUse(state); });
    listen(gameEvents::zavidSkinChanged, [this] { meters_->updateTabletCase(); });
    listen(gameEvents::shareInterior, [this] { shareInterior(); });
    listen(gameEvents::bgmCheck, [this] { checkMusic(); });
}

void CounterLayer::openShop() {
    // Remembered so that `checkMusic` can tell whether anything has changed.
    music_ = musicOfDay(day_, GameManager::getInstance()->rainingToday);
    fadeMusicTo(music_, 1, "Audio/Start Of The Day");
    Crashlytics::log("Started Game Day: " + std::to_string(day_));
    startFirstCustomer();
}

// After a lost challenge the player first hears why the day begins again.
void CounterLayer::startFirstCustomer() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const auto start = [this] { callNextCustomer(); };
    PopupView* news = nullptr;
    // Each flag is cleared as its news is created, so the same failure isn't told twice. If both
    // are set, only the first is handled and the other stays set.
    if (profile->getStewardsFailedFlag()) {
        profile->setStewardsFailedFlag(false);
        news = StewardsFailLayer::create(start);
    } else if (profile->getZovozazizoFailedFlag()) {
        profile->setZovozazizoFailedFlag(false);
        news = ZovozazizoFailLayer::create(start);
    }
    // The pointer becomes a bool: true exactly when there is news. It is set before any customer
    // is called; with news, `start` calls him later.
    afterFailure_ = news;
    if (!news) return callNextCustomer();
    news->show(this);
}

void CounterLayer::onEntered() {
    Layer::onEntered();
    // Not done in `init`, because `createScene` adds the layer to its scene only after `init` has
    // returned.
    AchievementSystem::getInstance()->CheckAchievementsUnlocked(scene());
}

// ======== Music

void CounterLayer::checkMusic() {
    const std::string music = musicOfDay(day_, GameManager::getInstance()->rainingToday);
    // Without this check, each request would fade the same piece in anew.
    if (music == music_) return;
    music_ = music;
    fadeMusicTo(music_, 1);
}

// ======== A frame

void CounterLayer::update(float seconds) {
    PizzaCounter::update(seconds);
    // Time stands still during a lesson, and while the menu is open over the shop. With the menu over the kitchen it
    // goes on, as the oven does.
    const bool chooses = hud()->menu()->isExpanded() && hud()->view() == CounterHud::View::shop;
    const bool taught = kitchen()->isDark() || kitchen()->firstPizzaLesson().isOn() ||
                        TutorialSystem::getInstance()->isActive() || chooses;
    Character* front = customer();
    // Patience stops only for `taught`. While a customer is being read, the day's clock stands
    // still as well, but his waiting time keeps its normal rate.
    if (front) front->setWaitTimeMultiplier(taught ? 0 : 1);
    // The clock is ticked even when time stands still, then with 0 seconds. Its result says
    // whether the shop has to close in this frame.
    const bool closes = clock_.tick(taught || (front && front->isBeingRead()) ? 0 : seconds);
    showTime();
    if (clock_.takeBreakdown()) kitchen()->startOvenBreakdown();
    if (closes)
        closeShop();
    else if (clock_.isRunning())
        callFurtherCustomer();
    // Runs in every frame without a gift box button, so `endGiftBoxLesson` must bear being called
    // again and again.
    if (!events_->giftBox()) endGiftBoxLesson();
    // Asks for the customer anew instead of using `front`, since `closeShop` may have dismissed
    // him in the meantime.
    if (customer()) meters_->showPatience(customer()->getPatientProcent());
    // From closing time on, the full share is reported, even if the day was ended early, say at
    // 0.6. Otherwise deliveries would go back to being not yet due.
    DeliveryManager::getInstance()->update(isClosingTime() ? 1 : clock_.elapsedShare());
}

void CounterLayer::showTime() {
    GameManager* game = GameManager::getInstance();
    const float left = 1 - clock_.elapsedShare();
    shop()->setDayTimeProcent(left);
    // `left` times the day's hours gives the hours that remain. In a day of 10 hours, 0.2 leaves 2
    // and the time stays calm; 0.08 leaves 0.8 and it blinks.
    hud()->clock()->show(left, game->getDayTime(1 - left), left * float(game->getDayHours()) < 1);
}

// ======== What opens over the counter

void CounterLayer::updateTablet() {
    // The shop may have no tablet; then there is nothing to update.
    if (CounterQuestTablet* tablet = shop()->getCounterQuestTablet()) tablet->updateTabletInfo();
}

void CounterLayer::openTablet(const std::string& app) {
    if (!isRunning()) return;  // another page covers the shop
    // Removes the lesson's pointing hand, which must not be in the screenshot.
    TutorialSystem* lesson = TutorialSystem::getInstance();
    if (lesson->getState() == TutorialSystem::tabletForDelivery ||
        lesson->getState() == TutorialSystem::tabletForQuests)
        lesson->removeStateNodes();
    Scene* tablet = ZavidLayer::createScene(
        hud()->clock()->time(), meters_->coinsPlace(), meters_->moneyPlace(), [this] { meters_->updateTabletNews(); },
        takeScreenShot(), app);
    // If no scene was made, the counter simply stays on top.
    if (tablet) stage.push(tablet);
}

PromptLayer* CounterLayer::showQuitPopup() {
    // Nothing is booked or saved on this way out, unlike in `goIntoNight`: the day's shadow copy
    // is given up.
    return showQuitPrompt(this, [] { GameManager::getInstance()->gotoStartScene(); });
}
