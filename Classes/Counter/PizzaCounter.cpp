#include "Counter/PizzaCounter.h"

#include <algorithm>
#include <utility>

#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Counter/CounterHud.h"
#include "Counter/OrderTicket.h"
#include "Counter/Payment.h"
#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/System/Log.h"
#include "Kitchen/DrawerLayer.h"
#include "Kitchen/KitchenLayer.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/MusicFade.h"
#include "Shop/ShopInteriorController.h"
#include "Widgets/DialogBanner.h"
#include "Widgets/ExpandMenuButton.h"
#include "Widgets/PromptLayer.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
enum { drawerZ = 2, hudZ, bannerZ = 5 };
constexpr float cashierSeconds = 0.9f;
constexpr float leavingSeconds = 0.75f;  // also for a customer who comes in
constexpr char cashier[] = "cashier";
constexpr char videoEnded[] = "video-ended";
}  // namespace

// ======== Furniture

void PizzaCounter::furnish(ShopInteriorController* shop, KitchenLayer* kitchen, CounterHud* hud) {
    shop_ = shop;
    kitchen_ = kitchen;
    hud_ = hud;
    add(shop_);
    shop_->whenBoxesReachCustomer([this] { finishOrder(); });
    drawer_ = DrawerLayer::create(size(), kitchen_);
    drawer_->postponeWhileClosing([this](Vec2 point) { return shop_->pizzaBoxesWillRestAt(point); });
    add(drawer_, drawerZ);
    hud_->hangTicket(
        OrderTicket::create([this] { return customer() ? customer()->getDialogLog() : std::vector<std::string>(); }));
    add(hud_, hudZ);
    listenForKeys();
    setUpdating(true);
    // Starts loading the advertisement for the end of the day, which takes a while.
    if (GameManager::getInstance()->needsToShowInterstitial() && !IronSourceWrapper::IsInterstitialVideoReady())
        IronSourceWrapper::LoadInterstitialVideo();
}

void PizzaCounter::onEnter() {
    Layer::onEnter();
    if (const auto since = std::exchange(loadingSince_, 0))
        Log::info("Counter", "Loading time is: %lld ms", static_cast<long long>(timeMillisecs() - since));
}

void PizzaCounter::update(float seconds) {
    if (order_) order_->seconds += seconds;
    Analytics::getInstance()->Update(seconds);
    PlayfabHelper::getInstance()->update();
}

// Doesn't draw the shop while the open kitchen covers it: the shop is most of a frame's work.
void PizzaCounter::visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    const bool covered = drawer_ && drawer_->isVisible() && drawer_->position().x <= 0 && shop_->isVisible();
    if (covered) shop_->setVisible(false);
    Layer::visit(renderer, transform, opacity, colour);
    if (covered) shop_->setVisible(true);
}

int PizzaCounter::scaled(int cents) {
    return int(GameManager::getInstance()->moneyMultiplier * float(cents));
}

Character* PizzaCounter::customer() const {
    return shop_ ? shop_->getCustomer() : nullptr;
}

void PizzaCounter::onKeyPressed(KeyCode code, KeyEvent& event) {
    if (code != KeyCode::back) return;
    event.stop();
    // The menu stays open during a lesson, which may point at something in it.
    if (hud_ && hud_->ticket() && hud_->ticket()->isUnfolded())
        hud_->ticket()->fold();
    else if (hud_ && hud_->menu() && hud_->menu()->isExpanded() && !TutorialSystem::getInstance()->isActive())
        hud_->menu()->setSelected(false, true);
    else
        askToQuit();
}

void PizzaCounter::askToQuit() {
    setStill(this, true);
    const auto goOn = [this] { setStill(this, false); };
    if (PromptLayer* question = showQuitPopup())
        question->whenClosed(goOn);
    else
        goOn();
}

void PizzaCounter::letIn(Character* guest, bool afterFailure) {
    guest->popUp(
        0,
        [this, guest, afterFailure] {
            guest->startBobbing();
            // In line he waits until it is his turn.
            if (customer() == guest) guest->startDialog(afterFailure);
        },
        leavingSeconds);
}

// ======== An order

void PizzaCounter::startOrder(const KitchenRules& rules, bool free) {
    Character* guest = customer();
    if (!guest) return;
    CounterOrder order;
    order.basePrice = orderPrice(guest->details(), free);
    order.price = scaled(order.basePrice);
    order_ = order;

    kitchen_->addNewOrder(guest->details().pizzas, rules);
    openKitchen();
    hud_->ticket()->slideIn(rules.tutorial);
    guest->setPricePaid(order.price);
    addFunds(order.price, true);
    shop_->registerIncomeAnimation(order.price);
}

void PizzaCounter::openKitchen(std::function<void()> open) {
    const auto opened = [this, open = std::move(open)] {
        hud_->setView(CounterHud::View::kitchen);
        if (open) open();
    };
    if (drawer_->isOpen()) return opened();
    drawer_->open(opened);  // before setView: this may finish a closing, which sets the view to the shop
    hud_->setView(CounterHud::View::sliding);
}

void PizzaCounter::closeKitchen(std::function<void()> closed) {
    kitchen_->setTutorial(false);
    kitchen_->clearOrder();
    hud_->ticket()->slideOut();
    hud_->setView(CounterHud::View::sliding);
    drawer_->close([this, closed = std::move(closed)] {
        hud_->setView(CounterHud::View::shop);
        if (closed) closed();
        // The player may have reached for the boxes while the kitchen was closing: now the boxes get that touch. If the
        // customer is speaking, the touch is dropped, as his speech bubble would get it.
        if (customer() && customer()->getBubble()) input.forgetPostponedTouches();
        input.repeatTouch();
    });
}

void PizzaCounter::transferPizzasFromKitchen(std::vector<PizzaRating> ratings) {
    closeKitchen();
    showBoxes(std::move(ratings), false);
}

void PizzaCounter::showBoxes(std::vector<PizzaRating> ratings, bool courier) {
    if (!customer() || customer() == leaving_) return;
    int made = 0;
    for (const PizzaRating& rating : ratings) made += rating.missingCount == 0;
    // A courier's order begins only now: it was placed long ago, and not at the counter.
    if (!order_) order_.emplace();
    order_->ratings = std::move(ratings);
    // Without a pizza there is no box to drag to the customer: the order ends at once.
    if (made == 0) return finishOrder();
    shop_->showPizzaBoxes(made, courier);
    input.expectTouch();  // a player who has reached for the boxes too early may try again at once
    // A customer whose pizzas stand before him doesn't run away.
    kitchen_->lockCustomer();
    GameManager* game = GameManager::getInstance();
    if (firstCustomer_ && game->getCurrentDay() == 1) shop_->showPizzaToCustomerArrow();
    if (game->isUpgradeAvailable("Cashier")) scheduleOnce(cashier, cashierSeconds, [this](float) { finishOrder(); });
}

std::optional<CounterOrder> PizzaCounter::takeOrder() {
    if (!customer() || !order_) return {};
    clearCounter();
    return std::exchange(order_, std::nullopt);
}

void PizzaCounter::clearCounter() {
    unschedule(cashier);
    hud_->ticket()->fold();
    kitchen_->unlockCustomer();
    shop_->hidePizzaBoxes();
}

void PizzaCounter::sendAway(std::function<void()> gone) {
    Character* guest = customer();
    if (guest && guest == leaving_) return;
    firstCustomer_ = false;
    order_.reset();
    clearCounter();
    closeKitchen();
    if (!guest) return;
    // `dismiss` may lead here again before it returns, so `leaving_` is set only afterwards.
    const bool leaves = guest->dismiss(
        [this, gone = std::move(gone)] {
            leaving_ = nullptr;
            shop_->removeCustomer();
            gone();
        },
        leavingSeconds);
    if (leaves) leaving_ = guest;
}

bool PizzaCounter::onCustomerWillDismiss(bool served) {
    if (kitchen_->isCustomerLocked()) return false;
    const std::optional<CounterOrder> order = takeOrder();
    if (order && !served && order->price != 0) {
        addFunds(-order->price, true);
        shop_->registerIncomeAnimation(-order->price);
    }
    dismissCustomer(!served);
    return true;
}

// ======== What the kitchen uses up

void PizzaCounter::addToppingToRunningCosts(Topping topping) {
    GameManager* game = GameManager::getInstance();
    addToppingToRunningCosts(topping, topping == Topping::NONE ? game->getDoughCost() : game->getToppingCost(topping));
}

void PizzaCounter::addToppingToRunningCosts(Topping topping, int cents) {
    GameManager* game = GameManager::getInstance();
    if (topping == Topping::EGGPLANT)  // home-grown, so it costs nothing
        return game->setToppingAmount(topping, std::max(0, game->getToppingAmount(topping) - 1));
    paySupplies(topping, scaled(cents));
}

// ======== What lies over the shop

bool PizzaCounter::isKitchenInFront() const {
    return hud_->view() == CounterHud::View::kitchen && !hud_->menu()->isExpanded() && !hud_->ticket()->isUnfolded();
}

void PizzaCounter::remindOfOrder() {
    hud_->ticket()->remind();
}

void PizzaCounter::showUI() {
    hidesUI_ = false;
    hud_->setVisible(true);
}

void PizzaCounter::hideUI() {
    hidesUI_ = true;
    hud_->setVisible(false);
}

std::optional<NotificationPopup::Host::Room> PizzaCounter::roomForNotice() const {
    if (order_ || hud_->view() != CounterHud::View::shop) return {};
    return hud_->roomForNotice();
}

void PizzaCounter::addDialogBanner(const std::string& text, bool small) {
    removeDialogBanner();
    banner_ = DialogBanner::create(text, small);
    if (small) banner_->setY(size().height - 0.44f * banner_->size().height);  // its upper edge lies outside the screen
    add(banner_, bannerZ);
}

void PizzaCounter::removeDialogBanner() {
    if (banner_) banner_->removeFromParent();
    banner_ = nullptr;
}

int PizzaCounter::getCurrentBoxColor() {
    return int(shop_->getCurrentBoxColor());
}

std::string PizzaCounter::getCurrentCustomerGender() {
    return customer() ? customer()->details().gender : "m";
}

void PizzaCounter::onActivateDecorItem(int id) {
    Node* item = shop_ ? shop_->getDecorItemById(id) : nullptr;
    if (!item) return;
    item->setOpacity(0);
    item->run(fadeIn(0.1f));
    item->run(sequence({easeOut(Curve::sine, scaleTo(0.15f, 1.005f, 0.995f)), easeIn(Curve::sine, scaleTo(0.15f, 1))}));
}

// ======== Music. Videos quiet the shop

void PizzaCounter::fadeMusicTo(const std::string& name, float seconds, const std::string& sound) {
    run(sequence({MusicFade::create(seconds, 0, false), call([name, sound] {
                      AudioManager* audio = AudioManager::getInstance();
                      if (name.empty())
                          audio->StopBackgroundMusic();
                      else if (!isOtherMusicPlaying())
                          audio->PlayBackgroundMusic(name);
                      audio->setMusicVolume(PlayerProfile::getInstance()->getMusicEnabled() ? 1 : 0);
                      if (!sound.empty()) audio->PlaySoundEffect(sound);
                  })}));
}

void PizzaCounter::onVideoStarted() {
    AudioManager::getInstance()->PauseAll();
}

// Resumes the music after a video. A screen that lies over the counter does this itself, after its advertisements.
// Music that ended with the day stays silent.
void PizzaCounter::onVideoEnded() {
    if (isRunning()) scheduleOnce(videoEnded, 0.15f, [](float) { AudioManager::getInstance()->ResumeAll(); });
}
