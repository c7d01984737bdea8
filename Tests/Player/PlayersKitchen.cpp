/*
 * Bakes a customer's pizzas by sending touches to the pilot. Each call of work() reads the
 * kitchen's state afresh, does at most one step for one pizza and returns true, or returns false
 * when there is nothing to do now, so it has to be called repeatedly. The list of orders ties
 * wanted pizzas to real ones and is rebuilt when the order number changes. Gestures reckon in
 * kitchen coordinates and turn them into screen points late, because the kitchen scrolls sideways.
 * A popup may come in between, so isOpen() is asked again between gestures.
 */
#include "PlayersKitchen.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Random.h"
#include "Kitchen/KitchenLayer.h"
#include "Pizza/PatternStorage.h"
#include "Widgets/DialogBanner.h"

using namespace engine;
using State = Pizza::State;

namespace {

// `shake` is a share of the pizza's radius, `forgets` and `idles` are chances, `rest` counts pilot
// steps. A chance to forget applies at several levels: with 0.15, a topping is taken in 0.85 of
// the cases and then 0.85 of its pieces are laid, so about 7 of 10 arrive. The first entry is also
// the fallback of playerKind().
constexpr PlayerKind kinds[] = {
    {.name = "usual", .shake = 0.07f, .forgets = 0.02f, .rest = 5, .idles = 0, .contrary = false},
    {.name = "perfect", .shake = 0, .forgets = 0, .rest = 2, .idles = 0, .contrary = false},
    {.name = "careless", .shake = 0.2f, .forgets = 0.15f, .rest = 7, .idles = 0.1f, .contrary = false},
    {.name = "idle", .shake = 0.1f, .forgets = 0.05f, .rest = 20, .idles = 0.5f, .contrary = false},
    {.name = "mischievous", .shake = 0.3f, .forgets = 0.3f, .rest = 3, .idles = 0.2f, .contrary = true},
};

}  // namespace

const PlayerKind& playerKind(const std::string& name) {
    // An unknown name is no error: it gives the first kind.
    const auto* found = std::ranges::find_if(kinds, [&](const PlayerKind& kind) { return kind.name == name; });
    return found == std::end(kinds) ? kinds[0] : *found;
}

bool PlayersKitchen::forgets() const {
    return Random::unit() < kind_.forgets;
}
void PlayersKitchen::rest(double seconds) {
    // Reckons with 30 steps a second; the extra one makes even a rest of 0 advance the game.
    // rest(0.5) takes 15 + 1 = 16 steps.
    pilot_.step(int(seconds * 30) + 1);
}

bool PlayersKitchen::isOpen() const {
    // True only while the kitchen that work() found is still the one on screen, with the same
    // order number and nothing lying over it. Every gesture steps the game, so an earlier answer
    // does not hold after one.
    return stage.sceneCount() == 1 && pilot_.find<KitchenLayer>() == kitchen_ && kitchen_->state().open &&
           kitchen_->state().order.number == order_ && !kitchen_->state().order.pizzas.empty() &&
           !pilot_.find<PopupView>() && !pilot_.find<DialogBanner>();
}

bool PlayersKitchen::Order::isDone() const {
    // Still asked after the pizza has left the kitchen's list, so it goes by the pizza's own
    // state. An order without a pizza is not done.
    return pizza && (pizza->getState() == State::boxed || pizza->getState() == State::inWarmer);
}

// Puts one of the courier's pizzas before each customer's order: once the customer's are boxed, the kitchen closes.
void PlayersKitchen::thinkOfCourier() {
    const DeliveryItem* delivery = DeliveryManager::getInstance()->getCurrentDelivery();
    if (!delivery || !kitchen_->warmer().warmer() || kind_.contrary) return;
    // Pickup time and titles together serve as the delivery's identity. When they change, counting
    // starts again at its first pizza.
    std::string pizzas = std::to_string(delivery->pickupTime);
    for (const std::string& title : delivery->pizzas) pizzas += title;
    if (delivery_ != pizzas) begun_ = 0;
    delivery_ = pizzas;
    // `begun_` is the index of the next title to bake. It moves on by one per call, so a delivery
    // of three pizzas is spread over three customers' orders, and later ones get none.
    if (begun_ >= delivery->pizzas.size()) return;
    const std::string recipe = GameManager::getInstance()->pizzaOrderForTitle(delivery->pizzas[begun_++]);
    for (const PizzaDefinition& wanted : parseOrderText(recipe))
        orders_.push_back({.wanted = wanted, .forCourier = true});
}

PlayersKitchen::Order* PlayersKitchen::workOn(State state) {
    // Earlier orders win, so the courier's pizza goes first. contains() is asked before
    // getState(), so that a pizza no longer in the kitchen is passed over.
    for (Order& order : orders_)
        if (order.pizza && kitchen_->state().contains(order.pizza) && order.pizza->getState() == state) return &order;
    return nullptr;
}

// A pizza that belongs to no order: new dough, or left over from a customer who has gone. Null: none.
Pizza* PlayersKitchen::unclaimed(State state) const {
    for (const auto& pizza : kitchen_->state().pizzas)
        if (pizza->getState() == state &&
            std::ranges::none_of(orders_, [&](const Order& order) { return order.pizza == pizza; }))
            return pizza;
    return nullptr;
}

bool PlayersKitchen::work() {
    // The steps below run from the end of the line to its beginning: cutting table, oven exit,
    // table, new dough. That way finished pizzas make room before new ones are begun.
    kitchen_ = pilot_.find<KitchenLayer>();
    if (!kitchen_ || !kitchen_->state().open || kitchen_->state().order.pizzas.empty()) return false;
    // Keeps the kitchen alive until this call ends: the gestures step the game, which may take the
    // scene away meanwhile.
    const RefPtr<Node> alive(kitchen_);
    // A new customer, or the -1 set at the end of this method. Clearing the orders leaves pizzas
    // of the former customer unclaimed, and the loop further down throws them away.
    if (order_ != kitchen_->state().order.number) {
        order_ = kitchen_->state().order.number;
        doneSince_ = 0;
        // With `idles` at 0.5, about every second order is left alone for its first 120 seconds.
        ignoredUntil_ = Clock::seconds() + (Random::unit() < kind_.idles ? 120 : 0);
        orders_.clear();
        // Must come before the customer's own pizzas are added, since workOn() and the dough loop
        // take the orders from the front.
        thinkOfCourier();
        for (const PizzaDefinition& wanted : kitchen_->state().order.pizzas) orders_.push_back({.wanted = wanted});
        rest(1.2);
    }
    if (!isOpen() || Clock::seconds() < ignoredUntil_) return false;
    for (const State state : {State::onCuttingTable, State::outOfOven, State::onTable})
        if (const Pizza* left = unclaimed(state)) {
            putDownTopping();
            carry(left->position(), bin(state == State::onTable ? "trash_left" : "trash_right"));
            rest(2);
            return true;
        }
    if (const Order* order = workOn(State::onCuttingTable)) {
        const RefPtr<Pizza> pizza = order->pizza;
        // Cuts only an uncut pizza, so a call that was broken off before the boxing does not cut
        // it again. When any cuts will do, 2 slices mean a single line.
        if (!kitchen_->state().cutsByItself() && pizza->getCutCount() == 0)
            cut(order->wanted.anyCuts ? 2 : order->wanted.slices);
        rest(0.6);
        // With TALK set in the environment, prints the score and each demerit above zero before
        // the pizza is put away.
        if (std::getenv("TALK")) {
            const PizzaRating rating = pizza->rate(order->wanted, true);
            std::printf("  [%.0f", rating.score());
            for (const PizzaDemeritEntry& entry : rating.entries)
                if (entry.value > 0) std::printf(", %s %.0f", entry.name.c_str(), entry.value);
            std::printf("]\n");
        }
        const bool stored = order->forCourier;
        // If the kitchen is covered just now, the pizza stays on the cutting table and a later
        // call finds it there.
        if (isOpen()) carry(pizza->position(), stored ? kitchen_->warmer().place() : kitchen_->boxes().place());
        rest(1);
        return true;
    }
    if (const Order* order = workOn(State::outOfOven)) {
        // A well-done pizza goes back to the oven's entry until its bake stage reaches 2: at stage
        // 1 it goes round again, at stage 2 it goes to be cut.
        const bool again = order->wanted.wellDone && order->pizza->getBakeStage() < 2;
        putDownTopping();
        carry(order->pizza->position(),
              again ? kitchen_->oven().entryArea().centre() : kitchen_->cuttingTable().cuttingArea().centre());
        rest(0.5);
        return true;
    }
    if (Order* order = workOn(State::onTable)) {
        if (!order->topped) {
            top(*order);
            return true;
        }
        // One pizza enters the oven at a time. While another is entering, this one waits and the
        // code falls through to begin the next dough.
        if (!workOn(State::enteringOven)) {
            putDownTopping();
            if (isOpen()) carry(order->pizza->position(), kitchen_->oven().entryArea().centre());
            rest(0.5);
            return true;
        }
    }
    // Passes over pizzas in progress and finished ones. What remains has no pizza yet, or one that
    // left the kitchen without being stored, and gets new dough.
    for (Order& order : orders_) {
        if (order.pizza && kitchen_->state().contains(order.pizza)) continue;
        if (order.isDone()) continue;
        const int ball = kitchen_->table().getDough(order.wanted.wheatDough);
        // Without dough or a free spot he waits for this order instead of trying a later one.
        if (ball < 0 || !kitchen_->table().getEmptyPizzaSpot()) break;
        tapAt(kitchen_->table().doughHome(ball));
        // The dough needs this time to become a pizza on the table. One that appeared later would
        // belong to no order and end in the bin.
        rest(1.5);
        // Strays on the table were cleared above, so the unclaimed pizza here is the new one. Null
        // leaves the order open for another try.
        order.pizza = unclaimed(State::onTable);
        order.topped = false;
        return true;
    }
    // The kitchen closes after the last box. If it stays open, something is missing: he begins again.
    constexpr int patience = 10;  // seconds
    const bool done = std::ranges::all_of(orders_, &Order::isDone);
    // 0 stands for "not done". The clock starts at the first look with everything done and is
    // reset if that changes: done at second 50, he begins again after second 60.
    if (!done || doneSince_ == 0) doneSince_ = done ? Clock::seconds() : 0;
    if (done && Clock::seconds() > doneSince_ + patience) order_ = -1;
    return false;
}

// ======== Toppings

void PlayersKitchen::top(Order& order) {
    const RefPtr<Pizza> pizza = order.pizza;
    const PizzaDefinition& wanted = order.wanted;
    const auto on = [](const std::vector<Topping>& toppings, Topping topping) {
        return std::ranges::find(toppings, topping) != toppings.end();
    };
    // Both halves in one list without doubles, so a topping that is on both is taken only once.
    std::vector<Topping> all = wanted.toppings;
    for (const Topping topping : wanted.secondHalfToppings)
        if (!on(all, topping)) all.push_back(topping);
    // Sauce, then cheese, then the rest in the order they were wanted: pepperoni, cheese, sauce
    // becomes sauce, cheese, pepperoni.
    std::ranges::stable_sort(all, {}, [](Topping topping) {
        return topping == Topping::SAUCE ? 0 : topping == Topping::CHEESE ? 1 : 2;
    });
    for (Topping topping : all) {
        // When a picture on the pizza, such as a smile, may be of any topping, he takes pepperoni.
        const std::vector<Vec2> picture = picturePlaces(wanted.patternLabel, topping, *pizza);
        if (topping == Topping::ANY && !picture.empty()) topping = Topping::PEPPERONI;
        if (!isRealTopping(topping) || forgets()) continue;
        // On a whole pizza both sides are the same. On a half-and-half one, a topping found only
        // in the second list gives left false and right true. A picture counts for the left
        // without being listed.
        const bool left = on(wanted.toppings, topping) || !picture.empty();
        const bool right = !wanted.isHalfAndHalf() ? left : on(wanted.secondHalfToppings, topping);
        take(topping);
        if (!isOpen()) return;
        if (!picture.empty())
            layPieces(pizza, picture);
        else if (kitchen_->state().helps(pizza, topping)) {  // one tap for each half, and the helper covers it
            const float side = 0.5f * pizza->getRadius() * pizza->scale();
            if (left) tapAt(pizza->position() - Vec2(side, 0));
            if (right && isOpen()) tapAt(pizza->position() + Vec2(side, 0));
            rest(2);
        } else if (isSpread(topping))
            spread(topping, pizza, left ? -1 : 0.12f, right ? 1 : -0.12f);
        else
            layPieces(pizza, pizza->getToppingPositions(left && right ? Vec2() : left ? Vec2(0, 1) : Vec2(0, -1)));
        if (!isOpen()) return;  // if a lesson or a popup has come, he goes on afterwards
    }
    // Reached only when the list was gone through without interruption; forgotten toppings count
    // as done too. Until then work() keeps calling top().
    order.topped = true;
}

// Back and forth from top to bottom. `from`, `to`: left and right end, in radii.
void PlayersKitchen::spread(Topping, const Pizza* pizza, float from, float to) {
    look(pizza->position().x);
    const float radius = 0.8f * pizza->getRadius() * pizza->scale();
    const auto at = [&](float x, float y) { return kitchen_->toWorld(pizza->position() + Vec2(x, y) * radius); };
    // Presses down inside the part to be covered: x is 0 for the whole pizza, and -0.31 for the
    // left half, which runs from -1 to -0.12.
    pilot_.press(at((std::max(from, -0.5f) + std::min(to, 0.5f)) / 2, 0.85f));
    bool right = true;
    // Eleven rows, from 0.85 down to -0.85; the limit of -0.86 leaves room for rounding errors.
    // The direction turns after each row, even a forgotten one.
    for (float y = 0.85f; y >= -0.86f; y -= 0.17f, right = !right) {
        if (forgets()) continue;
        // Half the circle's width at this height, so the finger stays on the pizza: at y = 0.85 it
        // is about 0.53.
        const float half = std::sqrt(1 - y * y);
        const float start = std::max(from, -half), end = std::min(to, half);
        if (start > end) continue;
        constexpr int moves = 6;
        for (int i = 0; i <= moves; ++i) {
            const float share = float(i) / moves;
            pilot_.move(at(start + (end - start) * (right ? share : 1 - share), y));
        }
    }
    pilot_.release(at((from + to) / 2, 0));
    pilot_.step(2);
}

// Where to lay the pieces of a picture, such as a smile or a star sign, as large as the pizza allows. Empty: no
// picture.
std::vector<Vec2> PlayersKitchen::picturePlaces(const std::string& name, Topping topping, const Pizza& pizza) {
    std::vector<Vec2> places;
    const auto grid = PatternStorage::getPattern(name, GameManager::getInstance()->getCodeFromTopping(topping));
    // Starts at 1, so a picture with a single cell in the middle does not divide by zero below.
    float reach = 1;
    for (std::size_t row = 0; row < grid.size(); ++row)
        for (std::size_t column = 0; column < grid[row].size(); ++column)
            if (grid[row][column]) {
                // Measured from the grid's middle, with y upwards: in a 5 by 5 grid the top left
                // cell is (-2, 2).
                places.emplace_back(float(column) - float(grid[row].size() - 1) / 2,
                                    float(grid.size() - 1) / 2 - float(row));
                reach = std::max(reach, places.back().length());
            }
    // The farthest cell lands at 0.8 of the radius. The pizza's scale is not in it yet;
    // layPieces() applies that.
    for (Vec2& place : places) place = place * (0.8f * pizza.getRadius() / reach);
    return places;
}

void PlayersKitchen::layPieces(const Pizza* pizza, const std::vector<Vec2>& places) {
    for (const Vec2 place : places) {
        if (forgets()) continue;
        // Each piece misses by up to `shake` radii in a random direction: at 0.07, at most 7
        // percent of the radius.
        const float aside = kind_.shake * pizza->getRadius() * Random::unit();
        const float way = 2 * pi * Random::unit();
        tapAt(pizza->position() + (place + Vec2(std::cos(way), std::sin(way)) * aside) * pizza->scale());
        if (!isOpen()) return;
    }
}

// Leads the cutter along a circle: too close to the middle there is no laser line.
void PlayersKitchen::cut(int slices) {
    const Rect area = kitchen_->cuttingTable().cuttingArea();
    const float reach = 0.4f * area.size.width;
    // Each line across the pizza makes two slices, so 8 slices need 4 lines, at 90, 135, 180 and
    // 225 degrees.
    for (int i = 0; i < slices / 2; ++i) {
        if (!isOpen()) return;
        if (forgets()) continue;
        const float goal = pi / 2 + pi * float(i) / (float(slices) / 2);
        // Read anew for each line, because the last cut has left the handle somewhere else.
        const Vec2 handle = kitchen_->cuttingTable().cutter()->box().centre();
        look(area.midX());
        const float start = (handle - area.centre()).angle();
        // Never more than a quarter turn: from 0 to a goal of 225 degrees the remainder is 45,
        // which is the other end of the same line.
        const float way = std::remainder(goal - start, pi);  // either end of the line will do
        pilot_.press(kitchen_->toWorld(handle));
        constexpr int moves = 10;
        for (int move = 1; move <= moves; ++move) {
            const float now = start + way * float(move) / moves;
            pilot_.move(kitchen_->toWorld(area.centre() + Vec2(std::cos(now), std::sin(now)) * reach));
        }
        const float end = start + way;
        pilot_.release(kitchen_->toWorld(area.centre() + Vec2(std::cos(end), std::sin(end)) * reach));
        pilot_.step(kind_.rest);
    }
}

// ======== Fingers

Vec2 PlayersKitchen::bin(const std::string& picture) const {
    const Node* found = pilot_.find(
        [&](Node* node) {
            const auto* sprite = dynamic_cast<Sprite*>(node);
            return sprite && sprite->frame() == frames.get(picture);
        },
        kitchen_);
    // If no sprite shows the picture, the answer is the point (0, 0).
    return found ? found->box().centre() : Vec2();
}

void PlayersKitchen::take(Topping topping) {
    if (kitchen_->shelf().getSelectedTopping() == topping) return;
    tapAt(kitchen_->shelf().containerArea(topping).centre());
}

// Taps where there is nothing.
void PlayersKitchen::putDownTopping() {
    if (kitchen_->shelf().getSelectedTopping() == Topping::NONE) return;
    // The screen's middle is in sight already, so this tap needs no look() and does not move the
    // kitchen.
    const float middle = kitchen_->fromWorld(stage.visibleSize() * 0.5f).x;
    pilot_.touch(kitchen_->toWorld({middle, kitchen_->size().height * 0.99f}));
    pilot_.step(kind_.rest);
}

// Pulls the kitchen sideways until `x` can be seen well.
void PlayersKitchen::look(float x) {
    const Node* drawer = kitchen_->parent();
    const float left = drawer->toWorld({}).x, right = drawer->toWorld({drawer->size().width, 0}).x;
    const float width = right - left, height = kitchen_->toWorld({0, kitchen_->size().height * 0.99f}).y;
    for (int pull = 0; pull < 12; ++pull) {
        const float now = kitchen_->toWorld({x, 0}).x;
        // Seen well means within the middle half of the drawer.
        if (now > left + 0.25f * width && now < right - 0.25f * width) return;
        const float before = kitchen_->position().x;
        // A pull is at most 0.7 of the width, so the finger stays between 0.1 and 0.9. With a
        // width of 1000 and `x` at 1400, it goes from 900 to 200; if the kitchen keeps up with it,
        // `x` is then at 700 and that is enough.
        const float way = std::clamp(left + width / 2 - now, -0.7f * width, 0.7f * width);
        const float from = way > 0 ? left + 0.1f * width : right - 0.1f * width;
        pilot_.press({from, height});
        for (int i = 1; i <= 6; ++i) pilot_.move({from + way * float(i) / 6, height});
        for (int i = 0; i < 4; ++i) pilot_.move({from + way + (i % 2 ? 0.01f : 0), height});  // held still: no fling
        pilot_.release({from + way, height});
        pilot_.step(3);
        if (std::abs(kitchen_->position().x - before) < 2) return;  // the kitchen's end
    }
}

void PlayersKitchen::tapAt(Vec2 place) {
    // Has to come before toWorld(): the pull changes where the place lies on the screen.
    look(place.x);
    pilot_.touch(kitchen_->toWorld(place));
    pilot_.step(kind_.rest);
}

// Carries a pizza from one place to another. While the goal is out of sight he waits at the screen's edge, where the
// view rides on by itself.
void PlayersKitchen::carry(Vec2 from, Vec2 to) {
    look(from.x);
    const Node* drawer = kitchen_->parent();
    const float left = drawer->toWorld({}).x, right = drawer->toWorld({drawer->size().width, 0}).x;
    const float width = right - left;
    Vec2 finger = kitchen_->toWorld(from);
    const auto slideTo = [&](Vec2 goal) {
        // A copy, because `finger` changes with every move.
        const Vec2 start = finger;
        for (int i = 1; i <= 8; ++i) pilot_.move(finger = start.lerp(goal, float(i) / 8));
    };
    pilot_.press(finger);
    for (int i = 0; i < 300; ++i) {
        // Worked out anew in each round, since the goal's place on the screen shifts as the view
        // rides.
        const Vec2 goal = kitchen_->toWorld(to);
        const bool seen = goal.x > left + 0.1f * width && goal.x < right - 0.1f * width;
        const float before = kitchen_->position().x;
        if (seen) break;
        const float edge = goal.x < (left + right) / 2 ? left + 0.01f * width : right - 0.01f * width;
        if (std::abs(finger.x - edge) > 1)
            slideTo({edge, finger.y});
        else
            pilot_.step();
        // The first rounds are exempt, as the finger may still be on its way to the edge and the
        // view not yet moving.
        if (i > 3 && kitchen_->position().x == before) break;  // the kitchen's end
    }
    // Follows the goal: the kitchen may still be moving below the finger.
    for (int i = 0; i < 10 && (i == 0 || finger.distance(kitchen_->toWorld(to)) > 3); ++i)
        slideTo(kitchen_->toWorld(to));
    // Lets go where the finger really is, which is within 3 of the goal unless the ten slides ran
    // out.
    pilot_.release(finger);
    pilot_.step(kind_.rest);
}
