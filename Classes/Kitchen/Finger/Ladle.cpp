#include "Kitchen/Finger/Ladle.h"

#include <algorithm>
#include <numeric>
#include <ranges>

using namespace engine;

namespace {
constexpr float strokesPerRadius = 4.5f;
// In points of rateCover(): a stroke that improves the cheese by more than this isn't taken back.
constexpr float neededStroke = 15;
}  // namespace

void Ladle::comeTo(Pizza* pizza, Topping topping, Vec2 point) {
    way_.push_back(point);
    isDown_ = false;
    for (const Vec2 earlier : std::exchange(way_, {})) spread(pizza, topping, earlier);
}

bool Ladle::spread(Pizza* pizza, Topping topping, Vec2 point) {
    if (pizza->getState() != Pizza::State::onTable) return false;
    // If the player changes the topping by keyboard, that begins a new stroke, too.
    const bool begins = !isDown_ || strokes_.back().topping != topping;
    const float crust = pizza->getRadius();
    const Vec2 place = pizza->convert(point, hand_.kitchen.room);
    const Vec2 before = !way_.empty() ? pizza->convert(way_.back(), hand_.kitchen.room) : begins ? place : last_;
    // A quick finger may be on the pizza at one move, and far beside it at the next. The part of its way that lies on
    // the pizza is covered all the same.
    const auto part = partWithin(crust, before, place);
    const bool isOutside = place.length() >= crust;
    if (isOutside) {
        // Remembers the finger's way: at the next move the finger may be in the middle of another pizza, which has to
        // be covered from its edge on.
        if (part && way_.empty()) way_.push_back(hand_.kitchen.room->convert(part->second, pizza));
        way_.push_back(point);
    } else {
        way_.clear();
    }
    if (!part) return false;
    if (begins) {
        strokes_.push_back({pizza, topping, pizza->getPieceCount(topping)});
        strokes_.back().paid.push_back(hand_.lay(pizza, topping, part->first));
        last_ = part->first;
        isDown_ = true;
    }
    const float step = reach(pizza) / strokesPerRadius;
    for (const Vec2 to : {part->first, part->second}) {
        if (to.distance(last_) <= step) continue;
        const int cents = int(InterpolatedToppingDrawing(pizza, topping, step, last_, to));
        strokes_.back().paid.push_back(cents);
        hand_.pay(pizza, topping, cents);
    }
    return !isOutside;
}

// Lays dabs at even distances on the way from `from` to `to`, and moves `from` to the last one. What is left is shorter
// than `step`, and waits for the next move. Returns the price in cents.
float Ladle::InterpolatedToppingDrawing(Pizza* pizza, Topping topping, float step, Vec2& from, Vec2 to) {
    const Vec2 way = to - from;
    float cost = 0;
    for (int dabs = int(way.length() / step); dabs > 0; --dabs) {
        from += way.normalized() * step;
        cost += float(int(pizza->placeTopping(from, topping, true)));
    }
    return cost;
}

MadePizza Ladle::before(const Pizza* pizza) const {
    MadePizza made = pizza->facts();
    for (const Stroke& stroke : strokes_ | std::views::reverse)
        if (stroke.pizza == pizza) made.of(stroke.topping).resize(std::size_t(stroke.before));
    return made;
}

bool Ladle::takeStrokeBack(Topping topping) {
    if (!isDown_ || strokes_.back().topping != topping || dabs() > shortStroke) return false;
    Stroke& stroke = strokes_.back();
    const MadePizza made = before(stroke.pizza);
    // If the pizza wasn't ready before this touch, the stroke stays: otherwise the player would pull a half-made pizza
    // into the oven. In a lesson a pizza is ready only when sauce and cheese are spread well.
    const bool isReady = hand_.kitchen.order.rules.tutorial
                             ? isSpreadWell(made, Topping::SAUCE) && isSpreadWell(made, Topping::CHEESE)
                             : !lacksCheese(made);
    const auto cheese = [](const MadePizza& pizza) { return rateCover(pizza, Topping::CHEESE); };
    if (!isReady || cheese(made) - cheese(stroke.pizza->facts()) > neededStroke) return false;
    takeBack(stroke);
    return true;
}

void Ladle::takeAllBack() {
    for (Stroke& stroke : strokes_ | std::views::reverse) takeBack(stroke);
}

void Ladle::takeBack(Stroke& stroke) {
    const int cost = std::accumulate(stroke.paid.begin(), stroke.paid.end(), 0);
    stroke.pizza->takeStrokesBack(stroke.topping, stroke.dabs(), cost);
    for (const int cents : std::exchange(stroke.paid, {}))
        hand_.kitchen.host->addToppingToRunningCosts(stroke.topping, -cents);
}
