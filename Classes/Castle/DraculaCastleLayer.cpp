/*
 * Runs a night in the castle, from setting up the guests and the hall to settling each order.
 * prepareNight() has to come before buildHall(), which already shows numbers from night_ and
 * plan_, and the first guest is called when all is in place. An order goes from onOrderAccepted()
 * to finishOrder() and settle(), which notes the score in night_ and moves coins in the player's
 * profile. Boosters arrive as events and are remembered in night_, where later orders look them
 * up.
 */
#include "Castle/DraculaCastleLayer.h"

#include <algorithm>

#include "Castle/CastleCoinBar.h"
#include "Castle/CastleTickets.h"
#include "Castle/DraculaCastleProgressLayer.h"
#include "Castle/DraculaCastleStoreLayer.h"
#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Counter/CounterHud.h"
#include "Counter/Payment.h"
#include "Counter/Tip.h"
#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Kitchen/KitchenLayer.h"
#include "Popups/SettingsLayer.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/QuestManager.h"
#include "Quests/QuestSystem.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/Crashlytics.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Shell/Translation.h"
#include "Shop/ShopInteriorController.h"
#include "Widgets/AdvButton.h"
#include "Widgets/GameLabel.h"
#include "Widgets/NewsMark.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

constexpr std::uint8_t allModes = 255;  // the bits of Kitchen::Mode
constexpr Topping firstTopping = Topping::PEPPERONI, lastTopping = Topping::BASIL;
constexpr unsigned skull = 71, spellbook = 125, potion = 126;
constexpr char counterItem[] = "COUNTER_ITEM";
constexpr std::int64_t secondsADay = 24 * 60 * 60;

constexpr float impatience = 1.5f;
constexpr int easyOrders = 1;
// takeTip() measures the jar against this: 1500 coins in tips show as 50 percent.
constexpr float fullJar = 3000;
// Goes with lowestScore in CastleNight.cpp: below it the night fails there, and here the guest
// says what was wrong. Change both together.
constexpr int goodScore = 90;
constexpr float potionBonus = 5;
constexpr int largestTip = 1951;
constexpr char kid[] = "Little Kid";  // wants his pizza made by hand, without the spellbook

constexpr float pumpkinScale = 0.8f;  // keeps the pumpkin clear of the speech bubbles

void countDayInGame() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // std::abs() also catches a clock set back by more than a day. A gap of 25 hours adds one day,
    // and so does a gap of a week; 23 hours add none.
    if (std::abs(unixTime() - profile->getLastLoginTime()) <= secondsADay) return;
    profile->setLastLoginTime(unixTime());
    AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::DAYS_IN_GAME, 1);
}

}  // namespace

Scene* DraculaCastleLayer::createScene(const std::vector<int>& order) {
    Scene* scene = Scene::create();
    if (DraculaCastleLayer* layer = create(order)) scene->add(layer);
    return scene;
}

DraculaCastleLayer* DraculaCastleLayer::create(const std::vector<int>& order) {
    return make<DraculaCastleLayer>(order);
}

bool DraculaCastleLayer::init(const std::vector<int>& order) {
    if (!Layer::init()) return false;
    prepareNight(order);
    buildHall();
    listenToBoosters();
    fadeMusicTo("Audio/Halloween Theme", 1);
    Crashlytics::log("Started Dracula Castle Event");
    callNextGuest();
    return true;
}

DraculaCastleLayer::~DraculaCastleLayer() {
    // The counterpart of loadCustomers(true) in prepareNight(), which would otherwise outlast the
    // night.
    GameManager::getInstance()->loadCustomers(false);
}

// ======== The hall

void DraculaCastleLayer::prepareNight(const std::vector<int>& order) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Nobody begins with debts.
    if (profile->getHalloweenCoins() < 0) profile->setHalloweenCoins(0);
    // Debts are cleared before the switch and the backup, so both start from a balance of zero or
    // more.
    profile->SwitchToShadowCopy(true);
    profile->MakeBackup();

    day_ = GameManager::getInstance()->getCurrentDay();
    GameManager::getInstance()->loadCustomers(true);
    QuestSystem* quests = QuestSystem::getInstance();
    introduction_ = quests->getQuestsForCondition(
        QuestAppearenceTime::PRE,
        {profile->getDraculaTutorialCompleted() ? "dracula_castle_return" : "dracula_castle_tutorial"});
    plan_ = GuestPlan(quests->getQuestsForCondition(QuestAppearenceTime::DURING, {"dracula_castle"}), order);
    // Needs the finished plan, since the night's clock divides by the number of guests.
    night_ = CastleNight(plan_.size(), unixTime());
    quests->resetSkinsHistory();

    AchievementSystem::getInstance()->ResetDailyVariables();
    countDayInGame();
}

void DraculaCastleLayer::buildHall() {
    const bool english = Translation::isEnglish(getSystemLanguage(false));
    // An id of 0 means there is no such item. The hall is then built without it.
    const InteriorItem light = GameManager::getInstance()->getInteriorItemByID(counterItem, skull);
    ShopInteriorController* hall = ShopInteriorController::createDraculaCastle(
        english ? "pizzabox_dracula_text" : "pizzabox_dracula", PizzaBoxBaseColor::BROWN,
        light.id ? std::vector<InteriorItem>{light} : std::vector<InteriorItem>());
    hall->setPosition({0, size().height});
    hall->setScale(size().width / hall->size().width);
    // The jar comes with the chalice: it stays hidden until listenToBoosters() hears of the
    // purchase.
    hall->hideTipsJar(true);

    // Counts through the numeric values, both ends included, so a topping placed between the two
    // in the enum joins by itself.
    for (int topping = int(firstTopping); topping <= int(lastTopping); ++topping) toppings_.insert(Topping(topping));
    KitchenLayer* kitchen = KitchenLayer::create(this, toppings_, allModes);
    kitchen->setFloor("floor_draculacastle");
    kitchen->setTutorial(false);
    // Has to come before buildHud() and showTime(), which reach for these parts through hud() and
    // shop().
    furnish(hall, kitchen, CounterHud::create(CounterHud::ofCastle()));
    buildHud();
    showTime();
}

void DraculaCastleLayer::buildHud() {
    hud()->addMenuButton("ui/settings_icon_white", 0,
                         [this] { stage.push(SettingsLayer::createScene(takeScreenShot())); });
    hud()->addCameraButton([this] { takePhoto(); });
    hud()->addMenuButton("ui/home_icon_white", 0, [this] { askToQuit(); });

    coinBar_ = CastleCoinBar::create();
    coinBar_->onTap([] { stage.push(DraculaCastleStoreLayer::createScene(0, {})); });
    hud()->addRight(coinBar_);

    const std::string pumpkin = "ui/pumpkin_icon";
    progress_ = AdvButton::create(pumpkin, pumpkin, pumpkin, -0.1f, false);
    progress_->setName("pumpkin");
    progress_->setSoundEffect("Audio/Button Forward", 0.75f);
    progress_->enableHoverEffect(false);
    progress_->setBaseScale(pumpkinScale);
    progress_->setPosition(hud()->belowMenu() - Vec2(0, pumpkinScale * progress_->size().height / 2));
    hud()->shopOnly()->add(progress_);
    Sprite* badge = addNewsMark(progress_);
    badge->setVisible(!PlayerProfile::getInstance()->getDraculaTutorialCompleted());
    progress_->addTapCallback([this, badge] {
        badge->setVisible(false);
        // Hands over the pumpkins already lit. They can be fewer than the guests served, which the
        // label shows, until night_.next() has answered with a pumpkin.
        stage.push(DraculaCastleProgressLayer::createScene(night_.pumpkins(), plan_.size(), takeScreenShot()));
    });
    showProgress();
}

void DraculaCastleLayer::showProgress() {
    progress_->setLabel(std::to_string(night_.served()) + "/" + std::to_string(plan_.size()), 0.28f, gameFont(true),
                        Colour::white, Colour::white, {0.95f, 0.5f});
}

void DraculaCastleLayer::celebratePumpkin() {
    // Stops a celebration that is still running, or the two would pull at the same scale. The
    // label update it misses is made up for by the new one.
    progress_->stopAll();
    // Takes half a second: up to a scale of 1.04, a pause, and back to 0.8. The new count appears
    // at the end, when the pumpkin is at rest.
    progress_->run(sequence({easeOut(Curve::sine, scaleTo(0.1f, 1.3f * pumpkinScale)), wait(0.3f),
                             easeIn(Curve::sine, scaleTo(0.1f, pumpkinScale)), call([this] { showProgress(); })}));
}

// Each booster's handler asks night_.add() first. It answers false for a booster already in
// effect, so a repeated event changes nothing in the hall.
void DraculaCastleLayer::listenToBoosters() {
    const auto stand = [this](unsigned id) {
        const InteriorItem item = GameManager::getInstance()->getInteriorItemByID(counterItem, id);
        if (item.id) shop()->addDecor(item, true);
    };
    listen(gameEvents::tipsJarPurchased, [this] {
        if (night_.add(CastleBooster::chalice)) shop()->hideTipsJar(false);
    });
    listen(gameEvents::moonlightPotionPurchased, [this, stand] {
        if (night_.add(CastleBooster::potion)) stand(potion);
    });
    listen(gameEvents::omniAutoBuddyPurchased, [this, stand] {
        if (!night_.add(CastleBooster::spellbook)) return;
        stand(spellbook);
        kitchen()->setOmniBuddy(true);
    });
    listen(gameEvents::shareInterior, [this] { shareInterior(); });
}

void DraculaCastleLayer::update(float seconds) {
    PizzaCounter::update(seconds);
    // A lesson's shroud keeps the player from serving: meanwhile the guest loses no patience.
    if (Character* guest = customer()) guest->setWaitTimeMultiplier(kitchen()->isDark() ? 0 : impatience);
    showTime();
    // Runs with every update, but the profile is written only when there is something to change,
    // so new tickets come during a long night without constant saving.
    castleTickets::refill();
}

void DraculaCastleLayer::showTime() {
    // Counts down while time() counts up: after a quarter of the night this is 0.75 and the clock
    // says "1:30". In spite of its name, setDayTimeProcent() gets this share from 0 to 1.
    const float left = 1 - night_.elapsedShare();
    shop()->setDayTimeProcent(left);
    hud()->clock()->show(left, night_.time());
}

PromptLayer* DraculaCastleLayer::showQuitPopup() {
    // Once the night is won and saved, only Dracula's goodbye is left: quitting loses nothing any more.
    if (!PlayerProfile::getInstance()->isDayOpen())
        return showQuitPrompt(this, [] { GameManager::getInstance()->gotoStartScene(); });
    return showPrompt(this,
                      I18N::_x("Are you sure you want to quit? Event progress will be reset.",
                               "Dialog shown if the player selects an upgrade that they cannot afford"),
                      I18N::_x("Resume", "Button label to add funds (goto store menu)"),
                      I18N::_x("Quit", "Button label to decline adding more funds"), [this](bool stay) {
                          // True stands for "Resume", and the night goes on. Otherwise the loss is
                          // reported before the scene changes.
                          if (stay) return;
                          report(CastleNight::Result::lost);
                          GameManager::getInstance()->gotoStartScene();
                      });
}

// ======== Orders

void DraculaCastleLayer::addFunds(int coins, bool) {
    // Refunds come in as negative amounts, and nothing here stops them at zero. Given a balance
    // below zero, CastleNight::next() can answer outOfCoins.
    PlayerProfile::getInstance()->addHalloweenCoins(coins);
}

void DraculaCastleLayer::onOrderAccepted(bool free) {
    const Character* guest = customer();
    if (!guest) return;
    // A guest who orders nothing counts as served, or the night would fail.
    if (guest->details().pizzas.empty()) return dismissCustomer(false);
    startOrder({.tutorial = false, .helpers = false, .autoCut = true}, free);
    // Decided anew for each order, so the spellbook rests for the kid and works again for the
    // guest after him.
    kitchen()->setOmniBuddy(night_.has(CastleBooster::spellbook) && guest->details().questId != kid);
}

void DraculaCastleLayer::finishOrder() {
    // Holds on to the guest until the end of the method, as he is still needed after takeOrder()
    // and settle().
    const RefPtr<Character> guest(customer());
    const auto order = takeOrder();
    if (!order) return;
    if (day_ == 1 && isFirstCustomer()) PlayerProfile::getInstance()->setTutorialCompleted(true);
    guest->say(settle(*order, *guest));
    QuestManager::getInstance()->onPizzaMade(int(order->ratings.size()));
    AudioManager::getInstance()->PlaySoundEffect("Audio/Finishing the order positive");
}

// Settles tip and refund. Returns what the guest says about his pizzas.
DialogueItem DraculaCastleLayer::settle(const CounterOrder& order, Character& guest) {
    const CustomerDetails& details = guest.details();
    // A questRatio of 0 or more replaces the mean of the ratings.
    float score = details.questRatio >= 0 ? details.questRatio : meanScore(order.ratings);
    // Comes before noteScore(), so the potion can save the night: 86 becomes 91 and passes the
    // limit of 90. A score of 97 stops at 100.
    if (night_.has(CastleBooster::potion)) score = std::min(100.0f, score + potionBonus);
    night_.noteScore(details.questId, score, plan_.used());
    if (score >= float(goodScore) && details.specialVisit && details.questId != castleHost)
        AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::DRACULA_GUESTS_SERVED, 1);

    // This limit comes from the difficulty system and serves the tip alone. The achievement and
    // the complaint go by the fixed goodScore.
    const int good = DynamicDifficultySystem::getInstance()->goodScore();
    int tip = tipFor({.basePrice = order.basePrice,
                      .score = score,
                      .goodScore = good,
                      .luck = int(engine::randomBelow(101)),
                      .pizzas = int(order.ratings.size())});
    // Spreads the largest tips a little: 5000 becomes something from 1951 to 2050. scaled() is
    // applied after this limit.
    if (tip >= largestTip) tip = largestTip + int(engine::randomBelow(100));

    const std::string complaint = score < float(goodScore) ? spokenComplaint(order.ratings, day_) : "";
    DialogueItem words =
        DialogueSystem::getInstance()->getDialogueItem(guest.gotPizza(score, order.ratings, complaint, true));
    // Monsters have reactions of their own, which don't tell what was wrong. A bad pizza fails the night, so the player
    // must know.
    if (!details.reactionBad.empty() && !complaint.empty()) words.text = complaint + "\n" + words.text;
    // The refund is due with or without the chalice, whereas the tip below is paid only with it.
    if (const int refund = refundFor(order.price, score); refund > 0) {
        addFunds(-refund, true);
        shop()->registerIncomeAnimation(-refund);
    }
    if (night_.has(CastleBooster::chalice) && tip > 0) takeTip(scaled(tip));
    return words;
}

void DraculaCastleLayer::takeTip(int coins) {
    addFunds(coins, true);
    tips_ += coins;
    shop()->tipsJarIncomeAnimation(coins);
    shop()->setTipsJarFillProcent(float(tips_) * 100 / fullJar);
}

void DraculaCastleLayer::onCustomerGiveReward(int coins) {
    // Coins and animation get the same scaled amount, so the player sees what he is paid.
    addFunds(scaled(coins), true);
    shop()->registerIncomeAnimation(scaled(coins));
}

// ======== For trying the night out

void DraculaCastleLayer::AutoDay() {
    GameManager* game = GameManager::getInstance();
    std::map<Topping, int> costs;
    // Credits the profit of one easy order, price minus cost for each pizza, without a score or
    // tip, and then ends the day.
    for (const PizzaDefinition& pizza : ordinaryGuest(easyOrders).pizzas)
        addFunds(game->getPriceForPizza(pizza) - game->getCostForPizza(pizza, costs), true);
    debugForceEndDay();
}
