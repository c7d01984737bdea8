#include "Kitchen/KitchenLayer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Content/GameManager.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/Finger/TouchPizza.h"
#include "Pizza/OrderMatching.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"

using namespace engine;

namespace {

constexpr float defaultView = 0.0385f;  // the part of the kitchen's width that is out of sight on the left
constexpr int floorZ = -1;
constexpr float longRest = 3;   // seconds without a touch: the player isn't busy any more
constexpr float longWait = 9;   // seconds without a touch: the player isn't going on with his next pizza any more
constexpr float slowGlide = 4;  // seconds: the view goes with a pizza through the oven
constexpr float shortRest = 1;  // seconds without a touch: the player has cut his pizza, and is looking for its box
constexpr float longLook = 30;  // seconds: a beginner who looks around for longer has lost his way
constexpr char following[] = "follow the last pizza", showingBox[] = "show the box", lookingAround[] = "looking around";

// Keys that select toppings on a desktop's keyboard.
struct ToppingKey {
    KeyCode key;
    Topping topping, withShift;
};
constexpr ToppingKey toppingKeys[] = {
    {KeyCode::digit1, Topping::SAUCE, Topping::BACON},
    {KeyCode::digit2, Topping::CHEESE, Topping::PINEAPPLE},
    {KeyCode::digit3, Topping::PEPPERONI, Topping::ANCHOVY},
    {KeyCode::digit4, Topping::SAUSAGE, Topping::HAM},
    {KeyCode::digit5, Topping::MUSHROOM, Topping::BASIL},
    {KeyCode::digit6, Topping::OLIVE, Topping::OLIVE},
    {KeyCode::digit7, Topping::ONION, Topping::ONION},
    {KeyCode::digit8, Topping::BELL_PEPPER, Topping::BELL_PEPPER},
};

}  // namespace

KitchenLayer* KitchenLayer::create(KitchenDelegate* host, std::set<Topping> forcedToppings, std::uint8_t modes) {
    return make<KitchenLayer>(host, std::move(forcedToppings), modes);
}

bool KitchenLayer::init(KitchenDelegate* host, std::set<Topping> forcedToppings, std::uint8_t modes) {
    if (!host || !Layer::init()) return false;
    GameManager* game = GameManager::getInstance();
    kitchen_.room = this;
    kitchen_.host = host;
    kitchen_.modes = modes;
    kitchen_.updateTutorialState = [this] { firstPizza_.updateTutorialState(); };
    game->registerToppingAmountListener(this);
    if (game->isUpgradeAvailable("PizzaWarmer")) courierSheet_.emplace("pizzabox_dorere");
    buildKitchen(forcedToppings);
    buildLessons();
    setupEventListener();
    setUpdating(true);
    return true;
}

KitchenLayer::~KitchenLayer() {
    if (!kitchen_.host) return;  // never built
    GameManager::getInstance()->unregisterToppingAmountListener(this);
}

// --- From left to right

void KitchenLayer::buildKitchen(const std::set<Topping>& forcedToppings) {
    const Size bin = frames.get("trash_left")->size(), rightBin = frames.get("trash_right")->size();
    const float gap = Kitchen::gap();
    const auto ratePizzas = [this](const auto& ordered, const auto& made, bool withCuts) {
        this->ratePizzas(ordered, made, withCuts);
    };

    bins_.build(kitchen_);
    const float tableLeft = bins_.addBin("trash_left", {0.75f * bin.width, 0.5f * bin.height}) + gap;
    table_.build(kitchen_, tableLeft, int(ToppingShelf::shownToppings(kitchen_, forcedToppings).size()));
    shelf_.build(kitchen_, table_, forcedToppings);
    oven_.build(kitchen_, table_.counter()->box().maxX() + gap);
    cutting_.build(kitchen_, oven_.box().maxX() + 2 * gap);
    boxes_.build(kitchen_, cutting_.boxArea(), ratePizzas);
    warmer_.build(kitchen_, {cutting_.box().maxX(), 0}, boxes_, ratePizzas);

    boxes_.sendBack = [this](Pizza* pizza, Pizza::State from) {
        if (from != Pizza::State::onCuttingTable) {
            oven_.takeBack(pizza);
            return;
        }
        pizza->setState(from);
        slide(pizza, cutting_.cuttingArea().centre());
    };

    boxes_.boxAdded = [this] {
        // While the last box was closing, the player may have begun to cut his next pizza: then the view stays.
        Pizza* next = kitchen_.pizzaIn(Pizza::State::onCuttingTable);
        if (!next || !kitchen_.isForBox(next)) lookForNextPizza();
    };
    oven_.pizzaDone = [this] {
        ovenHasRung_ = true;
        // From now on answerOven() turns the view to the exit, so followAfterRest() is called off, unless another pizza
        // is still on the table.
        if (table_.isEmpty()) unschedule(following);
    };

    const float binLeft =
        warmer_.warmer() ? warmer_.box().maxX() + gap + 0.25f * rightBin.width : cutting_.box().maxX() + gap;
    const float right = bins_.addBin("trash_right", {binLeft + 0.5f * rightBin.width, 0.5f * rightBin.height});
    // Leaves enough floor beyond the bin to carry a pizza right over the bin and see it fall in.
    setSize({right + 0.5f * rightBin.width + gap, size().height});
    addFloor();

    camera_.build(*this);
    hand_.finger.build(*this, camera_);
    hand_.pizzaDropped = [this](const DroppedPizza& dropped) { pizzaDropped(dropped); };
    hand_.pizzaReturned = [this](Pizza* pizza) { slideHome(pizza); };
    AudioManager::getInstance()->PreloadSounds({"Audio/Stove Ding", "Audio/Pizza Box Close"});
}

void KitchenLayer::buildLessons() {
    teacher_.build(kitchen_);
    firstPizza_.build(kitchen_, teacher_, {table_, shelf_, oven_, cutting_, boxes_});
    toppingLessons_.build(kitchen_, teacher_, shelf_);
    deliveryLesson_.build(kitchen_, teacher_, warmer_, [this](const std::vector<PizzaDefinition>& pizzas) {
        addNewOrder(pizzas, {.tutorial = false, .helpers = false, .autoCut = true});
    });
    boosterLesson_.build(kitchen_, teacher_, oven_, camera_, [this] { lookForNextPizza(); });
    vial_.build(kitchen_, table_);

    table_.doughLanded = [this] { toppingLessons_.onDoughLanded(); };
    cutting_.cutterMoved = [this] { firstPizza_.updateTutorialVisuals(); };
    hand_.pizzaTopped = [this](Pizza* pizza) {
        unschedule(lookingAround);
        firstPizza_.checkSauceAndCheeseForTutorial(pizza);
    };
    hand_.halfTopped = [this](Pizza* pizza, Topping topping, Vec2 place) {
        toppingLessons_.onHalfTopped(pizza, topping, place);
    };
    hand_.pizzaGrabbed = [this] { teacher_.removeBoopFinger(); };
    hand_.pulledInVain = [this] {
        if (firstPizza_.showHandle()) showOven();
    };
    hand_.dragStarted = [this] {
        unschedule(lookingAround);
        teacher_.removeBoardGlow();
    };
    hand_.tapped = [this](Vec2 point) { onTap(point); };
    shelf_.lockTapped = [this] {
        if (firstPizza_.isOn()) firstPizza_.updateTutorialVisuals();
        if (const int ball = table_.getDough(false); ball >= 0) toppingLessons_.onLockTapped(table_.doughHome(ball));
    };
    shelf_.toppingSelected = [this](Topping) {
        tookWhileReading_ = teacher_.isExplaining();
        if (toppingLessons_.isPepperoniTutorialActive())
            Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::PEPPERONI_PRESSED);
    };
}

void KitchenLayer::addFloor() {
    std::string picture = "floor_pinkcheckers";
    for (const InteriorItem& floor : GameManager::getInstance()->getFloorItems())
        if (floor.id == PlayerProfile::getInstance()->getCurrentFloorID()) picture = floor.sprite;
    setFloor(picture);
}

void KitchenLayer::setFloor(const std::string& name) {
    if (floor_) floor_->removeFromParent();
    floor_ = Node::create();
    add(floor_, floorZ);
    const std::string file = name + "_tile.png";
    const Sprite* first = Sprite::fromFile(file);
    if (!first) return;
    const Size tile = first->size();
    const float screen = stage.visibleSize().width;
    const int columns = int(std::ceil((size().width + screen) / tile.width));
    const int rows = int(std::ceil(size().height / tile.height));
    for (int i = 0; i < columns * rows; ++i) {
        Sprite* picture = Sprite::fromFile(file);
        picture->setAnchor({});
        picture->setPosition({float(i % columns) * tile.width - screen / 2, float(i / columns) * tile.height});
        floor_->add(picture);
    }
}

// --- Touches, mouse and keys

void KitchenLayer::setupEventListener() {
    TouchListener touches;
    touches.swallow = true;
    touches.began = [this](Touch& touch) {
        stayHere();
        toppingLessons_.onTouch();
        if (cutting_.laser()->isVisible()) cutting_.putCutterBack();
        const auto take = [&](bool onlyPizzas) { return finger_.onTouchBegan(touch, onlyPizzas); };
        const bool wasFlying = camera_.isFlying();  // then the player may only want to fling the view on
        if (!camera_.pauseGliding(take) && (wasFlying || !finger_.onTouchMissed())) return false;
        camera_.keepInSight(fromWorld(touch.start()).x);
        touchedView_ = position().x;
        if (viewTaken) viewTaken();
        return true;
    };
    touches.moved = [this](Touch&) { finger_.onTouchMoved(); };
    touches.ended = [this](Touch& touch) {
        finger_.onTouchEnded();
        const Rect wood = cutting_.cuttingArea();
        const bool hasMovedView = position().x != touchedView_;
        if (!hasMovedView && wood.contains({fromWorld(touch.start()).x, wood.midY()})) showBoxAfterRest();
        if (firstPizza_.step() == FirstPizzaLesson::intoOven) camera_.endPause();  // leadToOven() shows the oven later
    };
    touches.cancelled = [this](Touch&) { finger_.onTouchCancelled(); };
    teacher_.letWork(touches, [this](Vec2 point) {
        const Vec2 place = fromWorld(point);
        const PizzaSpot* spot = table_.pickPizzaSpot(place);
        const Pizza* pizza = spot ? spot->getPizza() : nullptr;
        // A player who has taken the piece before the text came may only want to go on.
        const bool laysPiece = tookWhileReading_ && isPiece(hand_.topping()) && pizza && isOn(pizza, place);
        return laysPiece || shelf_.covers(place) || table_.pickDough(place) >= 0;
    });
    listen(std::move(touches));

    MouseListener mouse;
    mouse.moved = [this](const MouseEvent& event) {
        if (isScheduled(following)) followAfterRest();
        if (kitchen_.open && !kitchen_.held && !teacher_.isDark())
            camera_.moveMouse({event.x, event.y + stage.visibleSize().height});
    };
    mouse.scrolled = [this](const MouseEvent& event) {
        stayHere();
        if (kitchen_.open && !teacher_.isDark() && camera_.turnWheel(event.wheel)) finger_.update(0);
    };
    listen(std::move(mouse));
    listenForKeys();

    listen(gameEvents::autoToppingPlaced, [this](ToppingPortions placed) {
        // The toppings on a lesson's sample pizza cost nothing.
        if (!kitchen_.contains(placed.pizza)) return;
        for (int i = 0; i < placed.count; ++i) kitchen_.host->addToppingToRunningCosts(placed.topping);
    });
    listen(gameEvents::newPizza, [this](Pizza& pizza) { shelf_.pizzaAdded(&pizza); });
    listen(gameEvents::pizzaboxTextureChanged, [this] { boxes_.onPizzaboxReload(); });
    listen(gameEvents::floorTextureChanged, [this] { addFloor(); });
}

void KitchenLayer::onKeyPressed(KeyCode code, KeyEvent&) {
    stayHere();
    if (code == KeyCode::leftShift) shiftHeld_ = true;
    if (!kitchen_.open || teacher_.isDark()) return;
    if (camera_.press(code) || kitchen_.held) return;
    if (code == KeyCode::digit0) takeDough(shiftHeld_);
    for (const ToppingKey& key : toppingKeys) {
        const Topping topping = shiftHeld_ ? key.withShift : key.topping;
        if (key.key == code && GameManager::getInstance()->toppingAvailable(topping)) shelf_.selectTopping(topping);
    }
}

void KitchenLayer::onKeyReleased(KeyCode code, KeyEvent&) {
    if (code == KeyCode::leftShift) shiftHeld_ = false;
    camera_.release(code);
}

void KitchenLayer::takeDough(bool wheat) {
    const int ball = table_.getDough(wheat);
    if (ball < 0 || !table_.getEmptyPizzaSpot()) return;
    table_.releaseDough(ball);
    shelf_.deselectTopping();
}

void KitchenLayer::onToppingAmountChanged(Topping topping) {
    if (topping == Topping::EGGPLANT) shelf_.updateEggplantContainerMeter();
}

void KitchenLayer::update(float seconds) {
    kitchen_.sinceOpening += seconds;
    oven_.updateOven(seconds);
    answerOven(seconds);
    leadToOven();
    if (!input.isTouching()) camera_.resumeGliding(seconds);
    if (input.isTouching() || teacher_.isDark() || !kitchen_.host->isKitchenInFront()) {
        camera_.leaveEdge();
        stayHere();
    }
    if (camera_.update(seconds)) stayHere();  // the player has moved the view by keys or mouse
    finger_.update(seconds);
}

// --- A pizza is let go

void KitchenLayer::pizzaDropped(const DroppedPizza& dropped) {
    // If there was nothing below the finger before the view rode on, the player means what is there now.
    const DroppedPizza now{dropped.pizza, hand_.finger.place(), dropped.way, dropped.board};
    const auto wasOver = [&dropped](const Rect& area) { return area.contains(dropped.finger); };
    const bool hasAimed = dropped.middle == now.middle || wasOver(cutting_.cuttingArea()) || wasOver(boxes_.area()) ||
                          wasOver(oven_.entryArea()) || (warmer_.warmer() && wasOver(warmer_.box()));
    const bool isTaken = giveToStation(dropped) || (!hasAimed && giveToStation(now));
    // A player who bakes a spare pizza again wants it for this order.
    if (dropped.pizza->getState() == Pizza::State::enteringOven) std::erase(kitchen_.order.spares, dropped.pizza);
    isTaken ? followPizza(dropped.pizza) : slideHome(dropped.pizza);
}

bool KitchenLayer::giveToStation(const DroppedPizza& dropped) {
    // A pizza hangs beside the finger. When the finger has reached the oven or the boxes, the pizza's middle may still
    // be over another station: so these two come first.
    const bool toOven = oven_.entryArea().contains(dropped.finger);
    const bool toBox = dropped.pizza->getState() == Pizza::State::onCuttingTable;
    const bool isBaked = toBox || dropped.pizza->getState() == Pizza::State::outOfOven;
    const bool toBin = bins_.pickTrashBin(dropped.finger);
    // The finger has gone past the boxes, even if the pizza hangs over them.
    if (isBaked && toBin) return bins_.take(dropped);
    if (isBaked && warmer_.box().contains(dropped.finger)) return warmer_.take(dropped);
    // A quarter of the pizza tells where it goes: the courier's into the warmer, the customer's into its box.
    DroppedPizza ahead = dropped;
    ahead.middle += Vec2(reach(dropped.pizza) / 2, 0);
    if (isBaked && ahead.over(warmer_.box()) && kitchen_.isOnlyForCourier(dropped.pizza)) return warmer_.take(ahead);
    const bool isAtBox = toBox && boxes_.area().contains(ahead.middle) && !cutting_.needsCuts(dropped.pizza) &&
                         kitchen_.isForCustomer(dropped.pizza);
    const DroppedPizza& nearBox = isAtBox ? ahead : dropped;
    // Nobody throws a pizza into a bin that he doesn't see.
    const float middle = camera_.share(toWorld(dropped.middle).x);
    const bool seesBin = toBin || (middle > 0 && middle < 1);
    return (toOven && oven_.take(dropped)) || (toBox && boxes_.take(nearBox)) || table_.take(dropped) ||
           oven_.take(dropped) || cutting_.take(dropped) || boxes_.take(dropped) || warmer_.take(dropped) ||
           (seesBin && bins_.take(dropped));
}

// Moves the view along with a pizza to its next station, but not away from the table while others are to be made.
void KitchenLayer::followPizza(const Pizza* pizza) {
    if (pizza->getState() == Pizza::State::onCuttingTable) {
        // A player who cuts at once hits what he aims at: if he sees enough of the pizza, the view only brings in the
        // rest of it, otherwise view and pizza arrive together.
        const float middle = cutting_.cuttingArea().midX(), radius = reach(pizza);
        if (firstPizza_.isOn() || !cutting_.wantsCuts(pizza) || !camera_.sees({middle - radius / 2, 0, radius, 0}))
            showWood(pizzaSlideSeconds);
        else
            camera_.glideTo(middle - radius, middle + radius, pizzaSlideSeconds);
    } else if (pizza->getState() == Pizza::State::enteringOven && (!isDoughWanted() || pizza->getBakeStage() > 0)) {
        if (firstPizza_.isOn()) return showOvensExit(slowGlide);  // a beginner is led to where the pizza comes out
        // The view doesn't follow a pizza that was thrown in from afar, and otherwise it hardly moves: the next dough
        // stays where it is on the screen.
        const Rect entry = oven_.entryArea();
        if (camera_.share(toWorld(entry.centre()).x) < 1) camera_.glideTo(entry.minX(), entry.midX(), 1);
        if (!isDoughWanted()) followAfterRest();
    }
}

// The player goes on by himself: calls off what the view was about to show him.
void KitchenLayer::stayHere() {
    unschedule(following);
    unschedule(showingBox);
}

// Waits a while, then lets the view follow the last pizza to the exit. Moving the mouse restarts the wait; anything
// else that the player does calls it off. The wait is longer if another pizza lies on the table: the player may want to
// top it, or be waiting for room in the oven.
void KitchenLayer::followAfterRest() {
    scheduleOnce(following, table_.isEmpty() ? longRest : longWait, [this](float) { showOvensExit(slowGlide); });
}

void KitchenLayer::showWood(float seconds) {
    camera_.glideTo(cutting_.box().minX(), cutting_.box().maxX(), seconds);
}

// The view has stayed where the player was cutting. If he rests after the last cut, he may be looking for the box.
void KitchenLayer::showBoxAfterRest() {
    const Pizza* pizza = kitchen_.pizzaIn(Pizza::State::onCuttingTable);
    if (!pizza || cutting_.needsCuts(pizza)) return;
    scheduleOnce(showingBox, shortRest, [this](float) {
        if (boxes_.getMissingCount() > 0 && !camera_.sees(boxes_.area())) showWood(1);
    });
}

void KitchenLayer::showOvensExit(float seconds) {
    // The view stays if it already shows most of both places: the player may be aiming at one of them.
    const Rect exit = oven_.exitArea(), wood = cutting_.cuttingArea();
    const float left = exit.minX() + exit.size.width / 4, right = wood.maxX() - wood.size.width / 4;
    if (firstPizza_.isOn() || !camera_.sees({left, 0, right - left, 0}))
        camera_.glideTo(exit.minX(), wood.maxX(), seconds);
    ovenHasRung_ = false;  // the view now shows the pizza that the oven rang for
}

// Shows a beginner the oven when the lesson has gone on there. But he may still be filling gaps in his cheese: the view
// waits until he rests.
void KitchenLayer::leadToOven() {
    constexpr float betweenStrokes = 1.5f;  // seconds: whoever is still spreading touches the pizza again sooner
    if (isScheduled(lookingAround) || rest_ < betweenStrokes || firstPizza_.step() != FirstPizzaLesson::intoOven ||
        teacher_.isDark() || !kitchen_.host->isKitchenInFront())
        return;
    // He has seen the oven now, and may look elsewhere for a while, unless he works on or taps something.
    scheduleOnce(lookingAround, longLook, [](float) {});
    showOven();
}

// Shows the pizza to be baked, and as much of the oven as fits beside it, because the lesson's hand points there.
void KitchenLayer::showOven() {
    const Pizza* pizza = kitchen_.pizzaIn(Pizza::State::onTable);
    if (!pizza || !pizza->getPizzaSpot()) return;
    const float left = table_.getPizzaSpotRect(pizza->getPizzaSpot()).minX();
    camera_.glideTo(left, std::min(left + camera_.width(), oven_.entrance().maxX()), 1);
}

// Turns the view to what is to be done next.
void KitchenLayer::lookForNextPizza() {
    if (input.isTouching()) return;  // the player is at work already
    stayHere();
    if (viewTaken) viewTaken();
    const Pizza* baked = kitchen_.pizzaIn(Pizza::State::onCuttingTable);
    if (baked && firstPizza_.isOn()) {
        followPizza(baked);  // shows the whole cutting table, where the lesson's hand points
    } else if (isDoughWanted()) {
        // If the screen is too narrow for the whole counter, shows the dough rather than the oven.
        const float left = table_.counter()->box().minX();
        camera_.glideTo(left, std::min(left + camera_.width(), oven_.entryArea().midX()), 1);
    } else if (!baked && !firstPizza_.isOn() && kitchen_.pizzaIn(Pizza::State::outOfOven) &&
               camera_.sees(oven_.exitArea())) {
        ovenHasRung_ = false;  // the player sees the next pizza, and can take it: the view stays
    } else {
        showOvensExit(1);
    }
}

// Turns the view to a baked pizza that is waiting at the exit. If the player is busy or still sees the dough, the view
// waits until he has rested for a while, and it never leaves a pizza that he is preparing.
void KitchenLayer::answerOven(float seconds) {
    rest_ = input.isTouching() ? 0 : rest_ + seconds;
    // The player has turned away from this place, to the oven.
    const auto isBehind = [this](const Rect& place) { return camera_.share(toWorld({place.maxX(), 0}).x) == 0; };
    if (!kitchen_.open || !kitchen_.isTaken(Pizza::State::outOfOven)) ovenHasRung_ = false;
    if (!ovenHasRung_) wasBusy_ = false;
    const bool rests = rest_ >= longRest && !isScheduled(following);
    if (!ovenHasRung_ || ((wasBusy_ || !isBehind(table_.doughContainer())) && !rests)) return;
    // A spot where dough is still landing counts, too.
    const bool prepares = std::ranges::any_of(
        table_.spots(), [&](const auto& spot) { return !spot->isEmpty() && !isBehind(table_.getPizzaSpotRect(spot)); });
    wasBusy_ = input.isTouching() || teacher_.isDark() || isDoughWanted() || prepares ||
               kitchen_.isTaken(Pizza::State::onCuttingTable);
    if (!wasBusy_) lookForNextPizza();
}

bool KitchenLayer::isDoughWanted() const {
    const auto baked = std::ranges::count_if(kitchen_.pizzas, [this](const RefPtr<Pizza>& pizza) {
        return pizza->getState() >= Pizza::State::enteringOven && !kitchen_.isSpare(pizza);
    });
    return baked < boxes_.getMissingCount();
}

void KitchenLayer::slideHome(Pizza* pizza) {
    const Pizza::State state = pizza->getState();
    if (state == Pizza::State::onTable) {
        table_.slideHome(pizza);
        if (!pizza->getPizzaSpot()) return;
        // The player may have carried the raw pizza as far as the boxes, so the view shows him where it slides back to.
        const Rect home = table_.getPizzaSpotRect(pizza->getPizzaSpot());
        // For a beginner the view shows the containers, too. For others the view moves as little as possible: they may
        // reach for the pizza again.
        camera_.glideTo(firstPizza_.isOn() ? table_.counter()->box().minX() : home.minX(), home.maxX(), 1);
        return;
    }
    pizza->setState(state);
    const Vec2 home = state == Pizza::State::onCuttingTable ? cutting_.cuttingArea().centre() : oven_.placeFor(state);
    slide(pizza, home);
    // No station has taken the pizza. If the view has ridden past the pizza's place, the view turns back, so that the
    // player sees the pizza return.
    if (camera_.share(toWorld(home).x) == 0) state == Pizza::State::outOfOven ? showOvensExit(1) : showWood(1);
}

// --- Orders

void KitchenLayer::addNewOrder(std::vector<PizzaDefinition> pizzas, KitchenRules rules) {
    kitchen_.order = {kitchen_.order.number + 1, std::move(pizzas), rules};
    for (const RefPtr<Pizza>& pizza : kitchen_.pizzas)
        if (pizza->getState() >= Pizza::State::enteringOven && !kitchen_.isLiked(pizza))
            kitchen_.order.spares.push_back(pizza);
    firstPizza_.setTutorial(rules.tutorial);
    boxes_.startOrder();
    cutting_.startOrder();
}

void KitchenLayer::clearOrder() {
    kitchen_.order.pizzas.clear();
    boxes_.clearOrder();
}

void KitchenLayer::ratePizzas(const std::vector<PizzaDefinition>& ordered, const std::vector<RefPtr<Pizza>>& made,
                              bool withCuts) {
    const HandOver handOver =
        rateOrder(ordered, {made.begin(), made.end()}, withCuts, std::uint8_t(kitchen_.host->getCurrentBoxColor()),
                  kitchen_.host->getCurrentCustomerGender());
    today_.add(handOver.profiles);
    kitchen_.host->transferPizzasFromKitchen(handOver.ratings);
}

void KitchenLayer::setOmniBuddy(bool on) {
    kitchen_.omniHelper = on;
    cutting_.showCutter(!on);
}

// --- The drawer

void KitchenLayer::setOpenStatus(bool open) {
    kitchen_.open = open;
    if (open) return;
    stayHere();
    camera_.stop();
    teacher_.stopExplaining();
    teacher_.removeClippedBlackShroud();
}

void KitchenLayer::onKitchenOpen() {
    kitchen_.sinceOpening = 0;
    toppingLessons_.onKitchenOpen();
    // Turns the view to the order, unless a lesson has begun: that shows something else first.
    if (mustShowOrder() && !teacher_.isDark()) lookForNextPizza();
    shownOrder_ = kitchen_.order.number;
    firstPizza_.onKitchenOpen();
    deliveryLesson_.onKitchenOpen();
    vial_.onKitchenOpen();
}

void KitchenLayer::onTap(Vec2 point) {
    unschedule(lookingAround);
    const Topping before = shelf_.getSelectedTopping();
    if (!shelf_.onTap(point) && !table_.pickPizzaSpot(point)) shelf_.deselectTopping();
    if (shelf_.getSelectedTopping() != before && shelf_.getSelectedTopping() != Topping::NONE)
        kitchen_.updateTutorialState();
}

bool KitchenLayer::mustShowOrder() const {
    return (shownOrder_ != kitchen_.order.number || firstPizza_.isOn()) && !kitchen_.order.pizzas.empty();
}

void KitchenLayer::gotoDefaultPosition() {
    camera_.lookFrom(-defaultView * size().width);
    if (!mustShowOrder()) return;
    // Jumps to the order instead of gliding there: a player who clicks as soon as he sees the kitchen hits what he has
    // aimed at.
    lookForNextPizza();
    camera_.endGlide();
}

void KitchenLayer::gotoCutterPosition() {
    if (warmer_.warmer()) camera_.lookAt((cutting_.cuttingArea().midX() + warmer_.box().midX()) / 2);
}
