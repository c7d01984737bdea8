/*
 * Runs the counter where dough balls become pizzas. A touch is turned into a ball by pickDough(),
 * releaseDough() chooses a spot, and the ball flies there, is replaced by a new Pizza and goes
 * back home unseen until refillDough() shows it again. Pizzas that are dropped later change spots
 * through take() and slideHome(). Balls and pizzas are children of the kitchen's room while the
 * spots are children of the counter, so places are converted to the room's space before they are
 * compared. build() has to run before everything else.
 */
#include "Kitchen/PrepareTable.h"

#include <algorithm>
#include <cstdio>
#include <numeric>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/System/Log.h"

using namespace engine;

namespace {
constexpr int onCounterZ = 2;            // z of what lies on the counter; flying dough has twice that
constexpr float flightPerWidth = 0.07f;  // seconds in which a ball flies as far as it is wide

float flightTime(const Node* ball, Vec2 to) {
    return ball->position().distance(to) / ball->size().width * flightPerWidth;
}
}  // namespace

// The order matters: the layout needs the right edge of the placed dough container, the counter
// gets its width from the layout, and buildDough() needs the counter's position because
// doughContainer() adds it.
void PrepareTable::build(Kitchen& kitchen, float left, int shownToppings) {
    kitchen_ = &kitchen;
    GameManager* game = GameManager::getInstance();
    const Size table = frames.get("kitchen_table_frame")->size();
    const float height = table.height;
    // Decided once per build. It chooses the container's picture, makes the last four balls wheat
    // dough and changes how refillDough() counts.
    wheat_ = !kitchen.has(Kitchen::withoutWheat) && game->toppingAvailable(Topping::WHEAT_DOUGH);
    doughContainer_ = Sprite::fromFrame(wheat_ ? "doughcontainer_wheat" : "doughcontainer_basic");
    doughContainer_->setPosition({0.212f * height, 0.422f * height});
    layout_ =
        layOutCounter(shownToppings, game->isUpgradeAvailable("BigCounter"), table, doughContainer_->box().maxX());

    const Size picture = frames.get("kitchen_counter")->size();
    counter_ = NineSlice::fromFrame("kitchen_counter",
                                    Rect(picture.width / 3, picture.height / 8, picture.width / 3, picture.height / 8));
    counter_->setPreferredSize({layout_.width, height});
    counter_->setAnchor({});
    counter_->setPosition({left, 0});
    kitchen.room->add(counter_);

    for (int i = 0; i < layout_.spots; ++i) {
        spots_.push_back(PizzaSpot::create());
        // With a table 1000 high the spots' places are at x = 705, 1296, 1887 and so on, measured
        // from the counter's left edge.
        spots_.back()->setPosition({(0.705f + 0.591f * float(i)) * height, 0.422f * height});
        counter_->add(spots_.back());
    }
    counter_->add(doughContainer_);
    buildDough();
}

// --- Spots

Rect PrepareTable::getPizzaSpotRect(const PizzaSpot* spot) const {
    // A null spot gives an empty rectangle.
    if (!ENGINE_CHECK(spot)) return {};
    const Rect box = spot->box();
    return {box.origin + counter_->position(), box.size};
}

// Takes the first in the order of building, which is the leftmost. A spot reserved for flying
// dough doesn't count as empty.
PizzaSpot* PrepareTable::getEmptyPizzaSpot() const {
    for (const auto& spot : spots_)
        if (spot->isEmpty()) return spot;
    return nullptr;
}

bool PrepareTable::isEmpty() const {
    return std::ranges::all_of(spots_, [](const auto& spot) { return spot->isEmpty(); });
}

// Finds filled and reserved spots too, so callers must check what lies there.
PizzaSpot* PrepareTable::pickPizzaSpot(Vec2 point) const {
    for (const auto& spot : spots_)
        if (getPizzaSpotRect(spot).contains(point)) return spot;
    return nullptr;
}

// Measures from where the pizza is now, not from its spot. At equal distances the earlier spot
// wins, because a later one must be strictly closer.
PizzaSpot* PrepareTable::getCloserPizzaSpot(Pizza* pizza) const {
    PizzaSpot* closest = nullptr;
    float distance = 0;
    for (const auto& spot : spots_) {
        if (!spot->isEmpty() && spot != pizza->getPizzaSpot()) continue;
        const float away = getPizzaSpotRect(spot).centre().distance(pizza->position());
        if (closest && away >= distance) continue;
        closest = spot;
        distance = away;
    }
    return closest;
}

// False means that nothing was changed: the pizza wasn't dropped over another spot, or isn't in
// the state onTable. True means that the drop was dealt with, even if the spot was reserved or its
// pizza couldn't be moved; then the pizza just slides home.
bool PrepareTable::take(const DroppedPizza& dropped) {
    Pizza* pizza = dropped.pizza;
    PizzaSpot* own = pizza->getPizzaSpot();
    PizzaSpot* spot = pickPizzaSpot(dropped.middle);
    if (!spot || spot == own || pizza->getState() != Pizza::State::onTable) return false;
    // The reference keeps the other pizza alive between leaving this spot and arriving at `own`.
    const RefPtr<Pizza> other = spot->getPizza();
    if (spot->isEmpty()) {
        spot->setPizza(pizza);
    } else if (other && own && other->getState() == Pizza::State::onTable) {
        spot->removePizza();
        spot->setPizza(pizza);
        own->setPizza(other);
        slide(other, getPizzaSpotRect(own).centre());
    }
    kitchen_->updateTutorialState();
    slideHome(pizza);
    return true;
}

// Also makes the new spot the pizza's own if it is closer than the old one. A pizza that has no
// spot and finds none stays where it is.
void PrepareTable::slideHome(Pizza* pizza) {
    pizza->setState(Pizza::State::onTable);
    PizzaSpot* spot = getCloserPizzaSpot(pizza);
    if (spot && spot != pizza->getPizzaSpot()) {
        spot->setPizza(pizza);
        kitchen_->updateTutorialState();
    }
    if (pizza->getPizzaSpot()) slide(pizza, getPizzaSpotRect(pizza->getPizzaSpot()).centre());
}

// --- Dough

Rect PrepareTable::doughContainer() const {
    const Rect box = doughContainer_->box();
    return {box.origin + counter_->position(), box.size};
}

// The balls are added to the room, not to the container, so that they can fly over the counter.
// Their homes are therefore in the room's space.
void PrepareTable::buildDough() {
    constexpr int pictures[doughBalls] = {2, 1, 1, 2, 2, 1, 1, 2};
    const Rect container = doughContainer();
    const float top = wheat_ ? 0.354f : 0.314f;
    for (int i = 0; i < doughBalls; ++i) {
        const bool wheat = isWheat(i);
        const int row = i / 2;
        char frame[32];
        std::snprintf(frame, sizeof frame, "doughball%s_%02d", wheat ? "_wheat" : "", pictures[i]);
        Sprite* ball = Sprite::fromFrame(frame);
        ball->setFlipX(row % 2 == 1);
        // Ball 5 as wheat dough is in row 2 on the right: 0.209 widths right of the container's
        // centre and 0.354 - 0.4 - 0.047 = -0.093, so 0.093 heights below it.
        homes_[std::size_t(i)] =
            container.centre() + Vec2((i % 2 ? 0.209f : -0.209f) * container.size.width,
                                      (top - 0.2f * float(row) - (wheat ? 0.047f : 0)) * container.size.height);
        ball->setPosition(doughHome(i));
        kitchen_->room->add(ball, onCounterZ);
        balls_[std::size_t(i)] = ball;
    }
}

// A ball with a running action is flying, swaying back into place or just appearing, and can't be
// taken.
bool PrepareTable::isReady(int index) const {
    return doughBall(index)->isVisible() && doughBall(index)->actionCount() == 0;
}

int PrepareTable::getDough(bool wheat) const {
    for (int i = 0; i < doughBalls; ++i)
        if (isReady(i) && isWheat(i) == wheat) return i;
    return -1;
}

int PrepareTable::pickDough(Vec2 point) const {
    if (!doughContainer().contains(point)) return -1;
    std::array<int, doughBalls> balls;
    std::iota(balls.begin(), balls.end(), 0);
    // Sorts by the homes, not by where the balls are now. If the closest home is that of wheat
    // ball 5 and it has gone, the next closest wheat ball is taken, even if a basic one is nearer.
    std::ranges::stable_sort(balls, {}, [&](int ball) { return doughHome(ball).distance(point); });
    // The closest ball may have been taken, but its place still tells which kind of dough is meant.
    const auto found =
        std::ranges::find_if(balls, [&](int ball) { return isReady(ball) && isWheat(ball) == isWheat(balls.front()); });
    return found != balls.end() ? *found : -1;
}

void PrepareTable::releaseDough(int index, Vec2 place) {
    PizzaSpot* below = pickPizzaSpot(place);
    if (PizzaSpot* spot = below && below->isEmpty() ? below : getEmptyPizzaSpot())
        moveDoughToTable(index, spot);
    else
        returnDough(index);
}

void PrepareTable::returnDough(int index) {
    Sprite* ball = doughBall(index);
    const float width = ball->size().width;
    const auto aside = [width](float seconds, float share) { return moveBy(seconds, {share * width, 0}); };
    // The sway ends where it began, as -0.2 + 0.4 - 0.4 + 0.2 = 0. A ball 100 wide goes to -20,
    // 20, -20 and 0. The last step sets the exact home, whatever rounding has added up.
    ball->run(sequence({easeInOut(Curve::quadratic, moveTo(flightTime(ball, doughHome(index)), doughHome(index))),
                        aside(0.05f, -0.2f), aside(0.1f, 0.4f), aside(0.1f, -0.4f), aside(0.1f, 0.2f),
                        place(doughHome(index))}));
    kitchen_->updateTutorialState();
}

void PrepareTable::moveDoughToTable(int index, PizzaSpot* spot) {
    Sprite* ball = doughBall(index);
    const Vec2 target = getPizzaSpotRect(spot).centre();
    // Reserved before the flight, so that a second ball released meanwhile can't choose the same
    // spot.
    spot->setReserved(true);
    --doughCount_;
    ++doughInFlight_;
    ball->setZ(2 * onCounterZ);
    const auto land = [this, spot = RefPtr<PizzaSpot>(spot), index] {
        --doughInFlight_;
        dropDoughOnTable(spot, isWheat(index));
    };
    // refillDough() must come last: it counts this ball as used only once it is hidden, and a
    // later hide() would undo its return.
    ball->run(sequence({easeInOut(Curve::sine, moveTo(flightTime(ball, target), target)), call(land), hide(),
                        place(doughHome(index)), call([this] { refillDough(); })}));
}

// Replaces the landed ball by a pizza. `doughLanded` is called at the end, when the pizza is
// already in its spot, in the kitchen's list and in the room.
void PrepareTable::dropDoughOnTable(PizzaSpot* spot, bool wheat) {
    Pizza* pizza = Pizza::create(Pizza::State::onTable, wheat, kitchen_->order.rules.tutorial);
    pizza->setPosition(getPizzaSpotRect(spot).centre());
    pizza->setState(Pizza::State::flung);
    spot->setPizza(pizza);
    kitchen_->pizzas.push_back(pizza);
    kitchen_->room->add(pizza, onCounterZ);
    kitchen_->host->addToppingToRunningCosts(Topping::NONE);
    addBoard(pizza);
    kitchen_->updateTutorialState();
    if (doughLanded) doughLanded();
}

void PrepareTable::addBoard(Pizza* pizza) {
    Sprite* board = Sprite::fromFrame("pizzaboard");
    board->setName("board");
    // The board comes from below the screen.
    board->setPosition({0, pizza->fromWorld({0, -board->size().height / 2}).y});
    // The board is the pizza's child, so {} is the pizza's own middle. fromWorld() needs the
    // pizza's final place, which is why the board is added after the pizza is in the room.
    board->run(easeOut(Curve::sine, moveTo(0.8f, {})));
    pizza->add(board, -2);
}

void PrepareTable::refillDough() {
    // Without wheat dough `doughCount_` reaches 0 when the last ball starts. Refilling then would
    // stop the ball in the air, and it would never land.
    if (doughInFlight_ > 0) return;
    int hidden[2] = {};
    for (int i = 0; i < doughBalls; ++i) hidden[i >= doughBalls / 2] += !doughBall(i)->isVisible();
    bool upper = hidden[0] == doughBalls / 2, lower = hidden[1] == doughBalls / 2;
    // With wheat dough each half returns by itself once its four balls are hidden. Without it all
    // eight return together, when the last one is used.
    if (!wheat_) upper = lower = doughCount_ <= 0;
    if (!upper && !lower) return;

    int returning = 0;
    for (int i = upper ? 0 : doughBalls / 2; i < (lower ? doughBalls : doughBalls / 2); ++i) {
        Sprite* ball = doughBall(i);
        ball->stopAll();
        ball->setPosition(doughHome(i));
        ball->setVisible(true);
        ball->setOpacity(0);
        ball->setScale(0.5f);
        ball->setZ(onCounterZ);
        // The balls pop up nearly in pairs: for eight of them the waits are 0, 0.1, 0.1, 0.2, 0.2,
        // 0.3, 0.3 and 0.4 seconds.
        ball->run(sequence({wait(float((returning + 1) / 2) * 0.1f), fadeIn(0), scaleTo(0.1f, 1)}));
        ++returning;
    }
    doughCount_ = doughBalls;
    if (doughRefilled) doughRefilled(upper, lower);
}

// Spots that are only reserved hold no pizza and are skipped. The reference keeps each pizza alive
// until it has left the list, the spot and the room.
void PrepareTable::removePizzasFromPrepareTable() {
    for (const auto& spot : spots_) {
        const RefPtr<Pizza> pizza = spot->getPizza();
        if (!pizza) continue;
        kitchen_->forget(pizza);
        spot->removePizza();
        pizza->removeFromParent();
        kitchen_->host->addToppingToRunningCosts(Topping::NONE, -GameManager::getInstance()->getDoughCost());
    }
}
