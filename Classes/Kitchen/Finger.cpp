#include "Kitchen/Finger.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <ranges>

#include "Content/GameManager.h"
#include "Kitchen/CuttingTable.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/OrderBoxes.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

namespace {
constexpr int lifted = 2;        // z above where it lies
constexpr float closer = 1.04f;  // times as large: even who only taps it sees that it can be taken
constexpr float strokesPerRadius = 4.5f;
constexpr float sideways = 3;       // times as far aside as up or down: few reach for a pizza that way
constexpr float longWay = 2;        // times the usual distance: then a way out of a pot tells where it leads
constexpr float rim = 0.5f;         // of the radius: further inside a finger means the pizza itself
constexpr float besideIt = 1.7f;    // radii from its middle: who wants to spread something may begin there,
constexpr float alongIt = 1.25f;    // ... and from here on he is close enough to come onto it any moment
constexpr float pulled = 1.95f;     // radii from its middle, just before the next one's rim: no stroke goes that far
constexpr int shortStroke = 10;     // dabs: from one edge to the other
constexpr float neededStroke = 15;  // of the cheese's demerit: a stroke that has mended more was meant
constexpr float catchUp = 0.04f;    // seconds: what is pulled from afar comes fast, but it doesn't jump
constexpr float shakyTap = 5;       // times the usual distance: laying a topping is a tap, however hasty

// Where the picture ends a pizza can't be pulled any further.
constexpr float pictureEdge = 0.06f;  // of its width
constexpr float closeToEdge = 0.1f;   // ... when the oven is already on its way
constexpr float longRest = 0.3f;      // seconds: he waits for the oven
constexpr float leastPull = 0.25f;    // radii to the right of where he began
constexpr float pastCrust = 1.2f;     // radii from its middle: whoever lets go there has pulled, too

bool isSpread(Topping topping) {
    return topping == Topping::SAUCE || topping == Topping::CHEESE;
}
// Until the board lies below the dough.
bool isLanding(const PizzaSpot& spot) {
    return !spot.isEmpty() && (!spot.getPizza() || spot.getPizza()->getState() == Pizza::State::flung);
}
// Somebody has made it without: a vegan wants no cheese.
bool isMadeWithout(const Pizza* pizza, Topping topping) {
    return pizza->getPieceCount(topping) == 0 && std::ranges::any_of(toppingTable, [pizza](const ToppingEntry& each) {
               return isPiece(each) && pizza->getPieceCount(each.topping) > 0;
           });
}
// The part of a way that lies so close to the middle of its space.
std::optional<std::pair<Vec2, Vec2>> partWithin(float radius, Vec2 from, Vec2 to) {
    const Vec2 way = to - from, direction = way.normalized();
    const float aside = way == Vec2() ? from.length() : std::abs(from.cross(direction));
    if (aside >= radius) return {};
    const float half = std::sqrt(radius * radius - aside * aside), closest = -from.dot(direction);
    const float begin = std::max(0.0f, closest - half), end = std::min(way.length(), closest + half);
    if (begin > end) return {};
    return {{from + direction * begin, from + direction * end}};
}
}  // namespace

void Finger::build(Kitchen& kitchen, const Stations& stations) {
    kitchen_ = &kitchen;
    table_ = &stations.table;
    shelf_ = &stations.shelf;
    oven_ = &stations.oven;
    cutting_ = &stations.cutting;
    boxes_ = &stations.boxes;
    camera_ = &stations.camera;
}

// --- Began

bool Finger::onTouchBegan(Touch& touch) {
    kitchen_->held = nullptr;
    dragging_ = shownOven_ = false;
    dough_ = -1;
    topped_ = nullptr;
    way_.clear();
    early_ = nullptr;
    earlySpot_ = nullptr;
    waits_ = scoops_ = pullsNone_ = browses_ = swipes_ = beside_ = dragsView_ = several_ = false;
    pulled_ = spread_ = Topping::NONE;
    board_ = nullptr;
    strokes_.clear();
    const Node* drawer = kitchen_->room->parent();
    if (drawer && !drawer->containsWorldPoint(touch.start())) return false;

    start_ = location_ = resting_ = touch.start();
    rest_ = away_ = 0;
    const Vec2 point = kitchen_->room->fromWorld(location_);
    dough_ = table_->pickDough(point);
    if (dough_ >= 0) {
        hold(table_->doughBall(dough_), point);
        startDrag();
        return true;
    }
    const auto pizzas = kitchen_->pizzas;
    if (std::ranges::any_of(pizzas, [&](const RefPtr<Pizza>& pizza) { return takePizza(pizza, point); })) return true;
    // Dough is dragged, so many drag toppings, too: out of their pots and over the pizza.
    if (shelf_->covers(point)) return scoops_ = pullsNone_ = true;
    if (cutting_->takeCutter(point)) {
        kitchen_->held = cutting_->laser();
        shelf_->deselectTopping();
        kitchen_->host->ChangeMousePointer(MousePointerType::grabbing);
        return true;
    }
    // Whoever reaches for a pizza too early doesn't want to drag the kitchen: he gets the pizza as soon as it is ready.
    if (reachesEarly(point)) return waits_ = true;
    // Across the pizza, or to see more of the kitchen? Its way will tell.
    beside_ = pullsNone_ = std::ranges::any_of(pizzas, [&](Pizza* pizza) { return canComeTo(pizza, point); });
    return beside_ || (swipes_ = cutting_->canSwipe(point));
}

bool Finger::takePizza(Pizza* pizza, Vec2 point) {
    return grab(pizza, point) || startTopping(pizza, point);
}

bool Finger::reachesEarly(Vec2 point) {
    PizzaSpot* spot = table_->pickPizzaSpot(point);
    if (spot && isLanding(*spot)) {
        earlySpot_ = spot;
        grip_ = point - table_->getPizzaSpotRect(spot).centre();
        return true;
    }
    const auto found = std::ranges::find_if(kitchen_->pizzas, [&](const RefPtr<Pizza>& pizza) {
        // What rides into the oven comes out at its other end. Whoever drags here wants to see that.
        const bool rides = pizza->getState() == Pizza::State::enteringOven || pizza->getState() == Pizza::State::inOven;
        if (rides && !oven_->shows(pizza)) return false;
        const Node* board = boardOf(pizza);
        return closestPlace(pizza, point).distance(point) < reach(pizza) ||
               (board && board->containsWorldPoint(kitchen_->room->toWorld(point)));
    });
    if (found == kitchen_->pizzas.end()) return false;
    early_ = *found;
    grip_ = point - closestPlace(early_, point);
    return true;
}

Vec2 Finger::closestPlace(const Pizza* pizza, Vec2 point) const {
    const Vec2 now = pizza->position();
    return oven_->shows(pizza) ? Vec2(std::clamp(point.x, now.x, std::max(now.x, oven_->exitArea().midX())), now.y)
                               : now;
}

void Finger::takeEarly() {
    if (earlySpot_ && !early_) early_ = earlySpot_->getPizza();
    if (!early_ || !kitchen_->contains(early_)) return;
    if (hasMovedFar()) early_->hurryHelpers();  // he pulls already
    const Vec2 point = kitchen_->room->fromWorld(location_);
    if (earlySpot_ && early_->getState() == Pizza::State::onTable && paintsOn(early_)) {
        // What he has spread there comes down, wherever the ladle is by now.
        waits_ = false;
        topped_ = early_;
        spreadFrom(point);
        return startDrag();
    }
    // There was no board yet to take hold of: who came with sauce in his hand wants to spread it.
    const bool spreads = earlySpot_ && shelf_->getSelectedTopping() != Topping::NONE;
    waits_ = !(spreads ? startTopping(early_, point) : takePizza(early_, point));
    // The finger is on its way already: it comes along.
    if (!waits_ || spreads || !grab(early_, early_->position() + grip_)) return;
    waits_ = false;
    startDrag();
}

void Finger::hold(Node* node, Vec2 point) {
    kitchen_->held = node;
    offset_ = point - node->position();
    behind_ = kitchen_->room->fromWorld(location_) - point;
    node->setScale(closer * node->scale());
}

bool Finger::grab(Pizza* pizza, Vec2 point) {
    using enum Pizza::State;
    const Pizza::State state = pizza->getState();
    const bool lies = state == onTable || state == outOfOven || state == onCuttingTable;
    if (pizza->actionCount() > 0 || (!lies && !oven_->comesOut(pizza))) return false;
    const bool inside = pizza->position().distance(point) < reach(pizza);
    if (state == onTable) {
        // With a topping in the hand the board is the handle.
        const Node* board = boardOf(pizza);
        if (!board) return false;
        const bool isFree = shelf_->getSelectedTopping() == Topping::NONE || (pizzaIsAwaited && pizzaIsAwaited());
        if (inside ? !isFree : !board->containsWorldPoint(kitchen_->room->toWorld(point))) return false;
        beside_ = !inside && canComeTo(pizza, point);
    } else {
        if (!inside) return false;
        if (state == onCuttingTable) kitchen_->customerLocked = true;
        kitchen_->host->ChangeMousePointer(MousePointerType::grabbing);
    }
    hold(pizza, point);
    return true;
}

bool Finger::startTopping(Pizza* pizza, Vec2 point) {
    const Topping topping = shelf_->getSelectedTopping();
    if (topping == Topping::NONE || pizza->getState() != Pizza::State::onTable ||
        pizza->position().distance(point) >= reach(pizza))
        return false;
    topped_ = pizza;
    if (!board_) grip_ = point - pizza->position();
    if (isPainting()) spreadFrom(point);
    return true;
}

bool Finger::paintsOn(const Pizza* pizza) const {
    const Topping topping = shelf_->getSelectedTopping();
    return pizza && isSpread(topping) && !kitchen_->helps(pizza, topping);
}

// A hired hand covers the half where the finger came down.
void Finger::layHalf(RefPtr<Pizza> pizza, Topping topping, Vec2 grip) {
    const Vec2 place = pizza->fromWorld(kitchen_->room->toWorld(pizza->position() + grip));
    pizza->autoPlaceHalfTopping(topping, place);
    if (halfTopped) halfTopped(pizza, topping, place);
    if (!isSpread(topping)) return;
    kitchen_->room->scheduleOnce("check_sauce_n_cheese", 1, [this, pizza](float) {
        if (kitchen_->contains(pizza) && pizzaSpread) pizzaSpread(pizza);
    });
}

void Finger::layEarlyHalves() {
    std::erase_if(earlyHalves_, [this](const EarlyHalf& half) {
        if (isLanding(*half.spot)) return false;
        Pizza* pizza = half.spot->getPizza();
        if (pizza && half.grip.length() < reach(pizza) && kitchen_->helps(pizza, half.topping))
            layHalf(pizza, half.topping, half.grip);
        return true;
    });
}

// What was spread while the dough still flew comes down with it.
void Finger::spreadFrom(Vec2 point) {
    way_.push_back(point);
    spread_ = Topping::NONE;
    for (const Vec2 earlier : std::exchange(way_, {})) paint(earlier);
}

void Finger::startStroke(Vec2 place) {
    spread_ = shelf_->getSelectedTopping();
    strokes_.push_back({topped_, spread_, topped_->getPieceCount(spread_)});
    placeTopping(place);
}

void Finger::startToppingBelow() {
    const auto pizzas = kitchen_->pizzas;
    scoops_ = std::ranges::none_of(pizzas, [&](const RefPtr<Pizza>& pizza) {
        return !(several_ && isMadeWithout(pizza, shelf_->getSelectedTopping())) &&
               startTopping(pizza, kitchen_->room->fromWorld(location_));
    });
    // He has carried the topping here, so he doesn't pull at the pizza.
    const Topping topping = shelf_->getSelectedTopping();
    if (topped_ && kitchen_->helps(topped_, topping)) layHalf(std::exchange(topped_, nullptr), topping, grip_);
}

// --- Moved

bool Finger::hasMovedFar() const {
    const bool lays = topped_ && !isPainting();
    // Sauce has taught him to rub: as long as he does it on the pizza he doesn't mean its board.
    const Vec2 point = kitchen_->room->fromWorld(location_);
    if (lays && topped_->position().distance(point) < reach(topped_)) return false;
    // ... nor a little past its crust, where hired hands spread it for him.
    if (isHired()) {
        const bool isOut = std::abs(point.x - topped_->position().x) > pastCrust * reach(topped_);
        return isFarAway() || (isOut && isWherePictureEnds());
    }
    const float factor = lays ? shakyTap : scoops_ ? longWay : 1;
    return location_.distance(start_) > GameManager::getInstance()->getDragIgnoreRadius() * factor;
}

bool Finger::canComeTo(const Pizza* pizza, Vec2 from) const {
    const bool lies = pizza->getState() == Pizza::State::onTable || pizza->getState() == Pizza::State::flung;
    return lies && isSpread(shelf_->getSelectedTopping()) && !(pizzaIsAwaited && pizzaIsAwaited()) &&
           pizza->position().distance(from) < besideIt * reach(pizza);
}

void Finger::approach() {
    const Vec2 from = kitchen_->room->fromWorld(start_), point = kitchen_->room->fromWorld(location_);
    if (way_.empty()) way_.push_back(from);
    const Vec2 before = way_.back();
    way_.push_back(point);
    bool comes = false;
    for (const RefPtr<Pizza>& pizza : kitchen_->pizzas) {
        const bool isHeld = kitchen_->held == pizza;
        if ((kitchen_->held && !isHeld) || !canComeTo(pizza, from)) continue;
        const Vec2 middle = pizza->position();
        const float crust = reach(pizza) / (isHeld ? closer : 1);
        if (partWithin(crust, before - middle, point - middle)) return spreadFromBeside(pizza, from);
        comes |= point.distance(middle) < alongIt * crust || leadsAcross(point, point + point - from, middle, crust);
    }
    if (comes) return;
    dragsView_ = !kitchen_->held;
    startDrag();
}

void Finger::spreadFromBeside(Pizza* pizza, Vec2 from) {
    beside_ = false;
    grip_ = from - pizza->position();
    if (pizza->getState() == Pizza::State::flung) {
        grip_ = grip_ / 2;  // on the pizza: hired hands cover that half
        earlySpot_ = pizza->getPizzaSpot();
        waits_ = true;
        return;
    }
    if (std::exchange(kitchen_->held, nullptr)) {
        board_ = pizza;
        pizza->setScale(pizza->scale() / closer);
    }
    topped_ = pizza;
    if (isHired()) return;  // a tap would do
    spreadFrom(way_.back());
    startDrag();
}

void Finger::beginSwipe(Vec2 from, Vec2 to) {
    const Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onCuttingTable);
    const bool across = pizza && leadsAcross(from, to, pizza->position(), reach(pizza));
    if (swipes_ && !across) (cutting_->cuttingArea().contains(from) ? browses_ : dragsView_) = true;
    if (!across || !cutting_->wantsCuts(pizza) || from.distance(pizza->position()) < rim * reach(pizza)) return;
    if (kitchen_->held) {
        kitchen_->held->setScale(kitchen_->held->scale() / closer);
        kitchen_->customerLocked = boxes_->getFilledCount() > 0;
    }
    cutting_->beginSwipe(from);
    kitchen_->held = cutting_->laser();
}

void Finger::swipe() {
    const Node* drawer = kitchen_->room->parent();
    if (drawer && !drawer->containsWorldPoint(location_)) {
        cutting_->putCutterBack();
        kitchen_->held = nullptr;
        return;
    }
    // Whoever has taken it by its rim to carry it away leaves the wood with it, or rests where the picture ends.
    const Vec2 to = kitchen_->room->fromWorld(location_);
    const Rect wood = cutting_->cuttingArea();
    const bool leaves = to.x < wood.minX() || to.x > wood.maxX() || rest_ >= longRest;
    Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onCuttingTable);
    if (pizza && leaves && grab(pizza, kitchen_->room->fromWorld(start_))) {
        cutting_->putCutterBack();
        lift();
    } else {
        cutting_->aim(to);
    }
}

void Finger::beginScoop(Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    // Dough that still lands counts, too.
    const auto leadsWhereItIsWanted = [&](const RefPtr<PizzaSpot>& spot) {
        const Rect area = table_->getPizzaSpotRect(spot);
        return !spot->isEmpty() && leadsAcross(from, to, area.centre(), area.size.width / 2) &&
               kitchen_->isWanted(shelf_->toppingAt(from), spot->getPizza());
    };
    if (std::abs(way.x) > sideways * std::abs(way.y) && std::ranges::none_of(table_->spots(), leadsWhereItIsWanted)) {
        browses_ = true;
        scoops_ = false;
        return;
    }
    if (tapped) tapped(from);
    // A locked container gives nothing. What was in the hand before isn't what he has reached for.
    scoops_ = shelf_->isTakenFrom(from);
}

void Finger::pullBoard() {
    if (!topped_ || topped_->getState() != Pizza::State::onTable || !boardOf(topped_)) return;
    const bool pulls = restsAtEdge() || isFarAway();
    // Nobody carries it back and forth.
    if (board_ && !strokes_.empty() && strokes_.back().dabs() > shortStroke) board_ = nullptr;
    if (pulls && carriesBoard()) {
        for (Stroke& stroke : strokes_ | std::views::reverse) takeBack(stroke);
        topped_ = std::exchange(board_, nullptr);
        pullsNone_ = false;
    } else if (isPainting() && !(pulls && takeStrokeBack())) {
        return goOn();
    }
    // Nobody pulls with a pot's sauce: it has only crossed this pizza on its way to another one.
    if (pullsNone_) {
        topped_ = nullptr;
        scoops_ = several_ = true;
        return;
    }
    topped_->hurryHelpers();
    if (topped_->actionCount() > 0) return;  // it still slides
    const bool atEdge = restsAtEdge();
    pulled_ = shelf_->getSelectedTopping();
    const RefPtr<Pizza> pizza = std::exchange(topped_, nullptr);
    hold(pizza, pizza->position() + grip_);
    startDrag();
    if (atEdge) showOven();
}

bool Finger::carriesBoard() const {
    const Vec2 point = kitchen_->room->fromWorld(location_);
    if (!board_ || board_->position().distance(point) < reach(board_)) return false;
    const PizzaSpot* spot = table_->pickPizzaSpot(point);
    return rest_ >= longRest || (away_ >= longRest && (!spot || spot->isEmpty()));
}

void Finger::feelEdge(float seconds) {
    const bool rests =
        isWherePictureEnds() && location_.distance(resting_) < GameManager::getInstance()->getDragIgnoreRadius();
    rest_ = rests ? rest_ + seconds : 0;
    if (!rests) resting_ = location_;
    if (restsAtEdge()) pullBoard();
    if (rest_ >= longRest && dragging_ && kitchen_->held == cutting_->laser()) swipe();
}

void Finger::letGoAtEdge(Vec2 point) {
    if (!dragging_ || !topped_ || !isAtEdge(pictureEdge) || !kitchen_->isTopped(topped_) ||
        point.x - topped_->position().x < pastCrust * reach(topped_))
        return;
    rest_ = longRest;
    board_ = nullptr;  // only one that is ready goes on from here
    pullBoard();
}

bool Finger::isWherePictureEnds() const {
    return std::abs(camera_->share(location_.x) - 0.5f) > 0.5f - pictureEdge;
}

bool Finger::isAtEdge(float part) const {
    return camera_->share(location_.x) > 1 - part;
}

bool Finger::restsAtEdge() const {
    if (!topped_ || (pullsNone_ && !board_) || rest_ < longRest) return false;
    const float way = location_.x - start_.x, least = leastPull * reach(topped_) * kitchen_->room->scale();
    return isAtEdge(pictureEdge) ? way > least : way < -least && carriesBoard();
}

bool Finger::isHired() const {
    return topped_ && isSpread(shelf_->getSelectedTopping()) && !isPainting();
}

bool Finger::isFarAway() const {
    const Vec2 point = kitchen_->room->fromWorld(location_);
    const float aside = point.x - topped_->position().x;
    // With a short counter the oven is closer than that. A stroke over two pizzas may still end there.
    return (board_ || isHired() ? std::abs(aside) : aside) > pulled * reach(topped_) ||
           (!(board_ && several_) && oven_->entryArea().contains(point));
}

void Finger::goOn() {
    const Vec2 point = kitchen_->room->fromWorld(location_);
    const auto next = std::ranges::find_if(kitchen_->pizzas, [&](const RefPtr<Pizza>& pizza) {
        const Vec2 middle = pizza->position();
        const float way = (point.x - middle.x) * (middle.x > topped_->position().x ? 1.0f : -1.0f);
        return pizza != topped_ && pizza->getState() == Pizza::State::onTable &&
               point.distance(middle) < reach(pizza) && (several_ || way > -rim * reach(pizza)) &&
               !isMadeWithout(pizza, shelf_->getSelectedTopping());
    });
    if (next == kitchen_->pizzas.end()) return;
    // Below its cheese it may have lacked sauce until now.
    if (isSpreadWell(beforeTouch(), spread_)) takeStrokeBack();
    several_ = pullsNone_ = true;
    startTopping(*next, point);
}

MadePizza Finger::beforeTouch() const {
    MadePizza pizza = topped_->facts();
    const auto first = std::ranges::find(strokes_, topped_, &Stroke::pizza);
    if (first != strokes_.end()) pizza.of(first->topping).resize(std::size_t(first->before));
    return pizza;
}

bool Finger::takeStrokeBack() {
    const Topping topping = shelf_->getSelectedTopping();
    if (topping != spread_ || strokes_.back().dabs() > shortStroke) return false;
    const MadePizza before = beforeTouch();
    // Without his strokes the pizza may lack cheese, and would ride into the oven half-made. A beginner's isn't ready
    // before his lesson says so.
    const bool isReady = kitchen_->order.rules.tutorial
                             ? isSpreadWell(before, Topping::SAUCE) && isSpreadWell(before, Topping::CHEESE)
                             : !lacksCheese(before);
    const auto cheese = [](const MadePizza& pizza) { return rateCover(pizza, Topping::CHEESE); };
    if (!isReady || cheese(before) - cheese(topped_->facts()) > neededStroke) return false;
    takeBack(strokes_.back());
    return true;
}

void Finger::takeBack(Stroke& stroke) {
    const int cost = std::accumulate(stroke.paid.begin(), stroke.paid.end(), 0);
    stroke.pizza->takeStrokesBack(stroke.topping, stroke.dabs(), cost);
    for (const int cents : std::exchange(stroke.paid, {}))
        kitchen_->host->addToppingToRunningCosts(stroke.topping, -cents);
}

void Finger::startDrag() {
    dragging_ = true;
    beside_ = false;
    if (kitchen_->held) lift();
}

void Finger::lift() {
    Node* held = kitchen_->held;
    held->setZ(held->z() + lifted);
    shelf_->deselectTopping();
    if (auto* pizza = dynamic_cast<Pizza*>(held)) {
        if (pizza->getState() == Pizza::State::onTable && pizzaGrabbed) pizzaGrabbed();
        if (pizza->getState() == Pizza::State::inOven) oven_->finish(pizza);
        pizza->dragStarted();
        // Raw or to be baked again: the way into the oven isn't missed.
        camera_->restAt(oven_->entrance());
    }
    kitchen_->host->ChangeMousePointer(MousePointerType::grabbing);
    if (dragStarted) dragStarted();
}

void Finger::onTouchMoved(Touch& touch) {
    location_ = touch.location();
    if (waits_) {
        way_.push_back(kitchen_->room->fromWorld(location_));
        return;
    }
    if (!dragging_ && !hasMovedFar()) return;
    if (beside_) {
        approach();
        if (!dragging_) return;
    }
    if (!dragging_) {
        const Vec2 from = kitchen_->room->fromWorld(start_), to = kitchen_->room->fromWorld(location_);
        if (swipes_ || (kitchen_->held && kitchen_->held == kitchen_->pizzaIn(Pizza::State::onCuttingTable)))
            beginSwipe(from, to);
        startDrag();
        if (scoops_) beginScoop(from, to);
    }
    if (browses_) {
        camera_->scrollBy(touch.delta().x);
    } else if (scoops_ && isSpread(shelf_->getSelectedTopping())) {
        startToppingBelow();
        if (scoops_) way_.push_back(kitchen_->room->fromWorld(location_));
    } else if (kitchen_->held == cutting_->laser()) {
        swipe();
    } else if (!paint(kitchen_->room->fromWorld(location_))) {
        drag(touch.delta().x);
    }
}

bool Finger::paint(Vec2 point) {
    if (!isPainting() || topped_->getState() != Pizza::State::onTable) return false;
    // Also when a key has put something else into the hand.
    const bool begins = spread_ != shelf_->getSelectedTopping();
    const float crust = topped_->getRadius();
    const Vec2 place = topped_->convert(point, kitchen_->room);
    const Vec2 before = !way_.empty() ? topped_->convert(way_.back(), kitchen_->room) : begins ? place : lastStroke_;
    // A quick finger is seen on the pizza, then far beside it: he has spread up to the crust.
    const auto part = partWithin(crust, before, place);
    const bool isOutside = place.length() >= crust;
    if (isOutside) {
        // It may come onto the next one before it is seen again.
        if (part && way_.empty()) way_.push_back(kitchen_->room->convert(part->second, topped_));
        way_.push_back(point);
    } else {
        way_.clear();
    }
    if (!part) return false;
    if (begins) startStroke(part->first);
    const float step = reach(topped_) / strokesPerRadius;
    for (const Vec2 to : {part->first, part->second}) {
        if (to.distance(lastStroke_) <= step) continue;
        charge(InterpolatedToppingDrawing(topped_, step, to));
        if (pizzaSpread) pizzaSpread(topped_);
    }
    return !isOutside;
}

// Strokes at even distances along the finger's way. What is left of it waits for the next move.
float Finger::InterpolatedToppingDrawing(Pizza* pizza, float step, Vec2 to) {
    const Vec2 way = to - lastStroke_;
    float cost = 0;
    for (int strokes = int(way.length() / step); strokes > 0; --strokes) {
        lastStroke_ += way.normalized() * step;
        cost += float(int(pizza->placeTopping(lastStroke_, shelf_->getSelectedTopping(), true)));
    }
    return cost;
}

void Finger::placeTopping(Vec2 place) {
    charge(topped_->placeTopping(place, shelf_->getSelectedTopping(), true));
    lastStroke_ = place;
    if (pizzaSpread) pizzaSpread(topped_);
}

void Finger::charge(float cost) {
    if (!strokes_.empty()) strokes_.back().paid.push_back(int(cost));
    kitchen_->host->addToppingToRunningCosts(shelf_->getSelectedTopping(), int(cost));
}

void Finger::drag(float way) {
    follow();
    Node* held = kitchen_->held;
    if (!held || !held->parent()) return;
    const auto* pizza = dynamic_cast<Pizza*>(held);
    const float half = pizza ? reach(pizza) : held->box().size.width / 2;
    const Node* room = kitchen_->room;
    const float middle = held->position().x;
    // It may hang beside the finger, at a corner of its board.
    const float finger = location_.x;
    // The oven comes to whoever really sets out for it, not under a pizza that he only moves about or that lacks its
    // toppings.
    if (pizza && pizza->getState() == Pizza::State::onTable && !shownOven_ &&
        finger - start_.x > reach(pizza) * room->scale() && kitchen_->isTopped(pizza)) {
        showOven();
    }
    camera_->dragTo(std::min(finger, room->toWorld({middle - half, 0}).x),
                    std::max(finger, room->toWorld({middle + half, 0}).x), way);
}

void Finger::showOven() {
    shownOven_ = true;
    camera_->goToRest();
}

void Finger::update(float seconds) {
    behind_ = behind_ * std::exp(-seconds / catchUp);
    layEarlyHalves();
    away_ = topped_ && isFarAway() ? away_ + seconds : 0;
    feelEdge(seconds);
    follow();
}

void Finger::follow() {
    if (waits_) takeEarly();
    if (dragging_) pullBoard();
    carry();
}

void Finger::carry() {
    Node* held = kitchen_->held;
    if (dragging_ && held && held != cutting_->laser() && held->parent() == kitchen_->room)
        held->setPosition(kitchen_->room->fromWorld(location_) - offset_ - behind_);
}

// --- Ended

void Finger::onTouchEnded(Touch& touch) {
    location_ = touch.location();
    const Vec2 point = kitchen_->room->fromWorld(location_);
    // A hasty tap ends beside its pot. Who has set out for a pizza hasn't tapped, though he never got there.
    const bool isTap = !dragging_ && (scoops_ || swipes_ || (beside_ && !kitchen_->held && way_.empty()));
    if (isTap && tapped) tapped(kitchen_->room->fromWorld(start_));
    // What is laid in pieces falls where the finger lets go.
    const bool carried = scoops_ && dragging_;
    if (carried) startToppingBelow();
    const Topping topping = shelf_->getSelectedTopping();
    const bool early = waits_ || (carried && scoops_ && reachesEarly(point));
    if (early && earlySpot_ && topping != Topping::NONE) earlyHalves_.push_back({earlySpot_, topping, grip_});
    if ((!dragging_ || carried) && topped_ && kitchen_->contains(topped_) &&
        topped_->getState() == Pizza::State::onTable && topping != Topping::NONE) {
        if (kitchen_->helps(topped_, topping))
            layHalf(std::exchange(topped_, nullptr), topping, grip_);
        else if (topped_->position().distance(point) < 0.9f * reach(topped_))
            placeTopping(topped_->fromWorld(location_));
    }
    if (board_) {
        away_ = longRest;  // he doesn't come back
        pullBoard();
    }
    letGoAtEdge(point);
    const bool pulls = dragging_ && topped_ && !several_ && oven_->entryArea().contains(point);
    behind_ = {};
    carry();
    letGo(point);
    if (pulls && pizzaPulled) pizzaPulled();
}

void Finger::onTouchCancelled() {
    letGo({});
}

void Finger::letGo(std::optional<Vec2> point) {
    topped_ = nullptr;
    waits_ = false;
    camera_->stop();
    const bool dragged = std::exchange(dragging_, false);
    const RefPtr<Node> held = std::exchange(kitchen_->held, nullptr);
    if (!held) return;
    kitchen_->host->ChangeMousePointer(MousePointerType::normal);
    if (held == cutting_->laser()) {
        // Many tap the cutter to see what it is: that must not ruin a pizza.
        if (point && dragged)
            cutting_->cut(*point);
        else
            cutting_->putCutterBack();
        return;
    }
    held->setScale(held->scale() / closer);
    if (dragged) held->setZ(held->z() - lifted);
    if (dough_ >= 0) {
        if (point)
            table_->releaseDough(dough_);
        else
            table_->returnDough(dough_);
        return;
    }
    auto* pizza = dynamic_cast<Pizza*>(held.get());
    if (!pizza || !kitchen_->contains(pizza)) return;
    const Pizza::State before = pizza->getState();
    const PizzaSpot* spot = pizza->getPizzaSpot();
    if (dragged && !point) {
        if (pizzaReturned) pizzaReturned(pizza);
    } else if (dragged) {
        const Node* board = boardOf(pizza);
        const Rect boardArea = board ? pizza->toParentTransform().apply(board->box()) : Rect();
        // He lets go a little too early: the oven is on its way to him.
        const bool toOven = before == Pizza::State::onTable && camera_->isGliding() && isAtEdge(closeToEdge) &&
                            !lacksCheese(pizza->facts());
        pizzaDropped({pizza, toOven ? oven_->entryArea().centre() : *point, location_ - start_, boardArea});
    }
    const Pizza::State now = pizza->getState();
    // Who waits for a cut pizza stays while it is on its way to him, and once he has a part of his order in boxes.
    const bool notBoxed = before == Pizza::State::onCuttingTable && now != Pizza::State::boxed;
    if (notBoxed || now == Pizza::State::inWarmer || now == Pizza::State::trashed)
        kitchen_->customerLocked = boxes_->getFilledCount() > 0;
    if (before != Pizza::State::onTable || now != before || spot != pizza->getPizzaSpot()) return;
    if (pulled_ != Topping::NONE) shelf_->selectTopping(pulled_);
    // The lesson's hand went when he took the pizza: it comes back.
    kitchen_->updateTutorialState();
}
