// Hasty hands that spread sauce or cheese, with and without helpers. HandsTest.cpp tells how to run them.
#include <algorithm>
#include <cmath>

#include "Hands.h"

using namespace engine;

// ======== Ways of a ladle

// Takes sauce or cheese, and looks at these pizzas and all around them.
Topping Hands::scoopFor(const Pizza* left, const Pizza* right, bool cheese) {
    // The random draw between the two entries of `toppings` happens only if the caller doesn't
    // insist on cheese.
    const Topping ladle = cheese ? Topping::CHEESE : toppings[hand->below(2)];
    take(ladle);
    // Callers with one pizza pass it twice, which gives a view 3.6 radii wide around its middle.
    hand->lookAt(left->position().x - 1.8f * radius, right->position().x + 1.8f * radius);
    return ladle;
}

// A place `from` to `to` radii from the pizza's middle, with nothing else to touch.
Vec2 Hands::beside(const Pizza* pizza, float from, float to) {
    // Draws places at random until one is free. Nothing limits the tries, so some place in the
    // ring must pass all the checks below.
    const PrepareTable& table = kitchen->table();
    while (true) {
        const Vec2 place = pizza->position() + way(from, to, 1);
        const PizzaSpot* spot = table.pickPizzaSpot(place);
        // The pizza's own spot doesn't count as an obstacle, so the place may still lie on its
        // board, beyond the crust.
        const bool isPizza = spot && !spot->isEmpty() && spot != pizza->getPizzaSpot();
        if (place.y > 0 && !isPizza && !kitchen->shelf().covers(place) && table.pickDough(place) < 0) return place;
    }
}

// One of the four corners, chosen by quarter turns. `out` is the distance along each axis, so the
// corner lies about 1.34 to 1.53 radii from the middle: on the board, but off the round pizza.
Vec2 Hands::cornerOfBoard(const Pizza* pizza) {
    const float out = hand->between(0.95f, 1.08f) * radius;
    return pizza->position() + Vec2(out, out).rotatedAround({}, pi / 2 * float(hand->below(4)));
}

// Spreads back and forth from top to bottom, past the crust and in few long moves.
void Hands::rub(const Pizza* left, const Pizza* right) {
    bool back = false, begins = true;
    // Begins on the pizza, or at the corner of its board.
    hand->press(left->position() + (hand->below(2) ? Vec2(0, 0.85f) : Vec2(-1, 1)) * radius);
    // Heights are in radii from the middle. With steps of 0.25 the rows lie at 0.85, 0.6 and so on
    // down to -0.9, which makes eight rows, each in the opposite direction to the one before.
    for (float y = 0.85f; y > -0.95f; y -= hand->between(0.2f, 0.3f), back = !back) {
        const Vec2 from = left->position() + Vec2(-hand->between(1.1f, 1.35f), y) * radius;
        const Vec2 to = right->position() + Vec2(hand->between(1.1f, 1.35f), y) * radius;
        // Over a single pizza a row is 2.2 to 2.7 radii long, which gives 2 to 5 moves. It never
        // comes to zero there, so the division below holds.
        const int moves = int(from.distance(to) / radius / hand->between(0.5f, 1));
        // The first row skips its starting point, since the finger is already down near it. Later
        // rows start at 0, which joins them to the end of the row before. When going back, `moves
        // - i` runs through the same points from right to left.
        for (int i = std::exchange(begins, false); i <= moves; ++i)
            hand->jumpTo(from.lerp(to, float(back ? moves - i : i) / float(moves)));
    }
    hand->letGo(0.15f);
    wait(0.5);
}

// ======== One pizza

// Spreads across the pizza, or along its crust (`round`).
Outcome Hands::spreadFromBeside(bool round) {
    const RefPtr<Pizza> pizza = anyRaw(hand->below(2));
    const Topping ladle = scoopFor(pizza, pizza);
    // The pizza may already carry this topping, so only the pieces added by this stroke count at
    // the end.
    const int before = pizza->getPieceCount(ladle);
    // `out` is one radius long and points from the middle to where the finger starts. Both kinds
    // of stroke below are measured with it.
    const Vec2 home = pizza->position(), start = beside(pizza, 1.05f, 1.7f), out = (start - home).normalized() * radius;
    hand->press(start);
    if (round) {
        // Steps are in radians, either way round, hence the `abs` in the loop. A full turn takes
        // 11 jumps at 0.6 and 32 at 0.2.
        const float crust = hand->between(0.7f, 0.9f), step = hand->between(0.2f, 0.6f) * anySide();
        for (float turn = 0; std::abs(turn) < 2 * pi; turn += step)
            hand->jumpTo(hand->near(home + (out * crust).rotatedAround({}, turn), 0.05f * radius));
    } else {
        // Goes through the middle and ends up to 1.2 radii beyond it, so the stroke may stop
        // halfway or leave the pizza on the far side. Unlike press() and jumpTo(), goStraightTo()
        // gets a point of the screen, hence toWorld().
        hand->goStraightTo(kitchen->toWorld(hand->near(home - out * hand->between(0, 1.2f), 0.3f * radius)));
    }
    hand->letGo(0.15f);
    wait(0.5);
    // An outcome is null when all went well, or else says what went wrong. A sliding view or a
    // pizza that has left the table is reported before the pieces are counted.
    if (const Outcome outcome = hand->hasSlid() ? slides : find(pizza, State::onTable)) return outcome;
    return pizza->getPieceCount(ladle) > before + (round ? 12 : 2) ? nullptr : "nothing falls on it";
}

// Moves only over the board: from a corner, at least 1.34 radii out, to 1.1 radii, just short of
// the crust. No piece may fall, and the ladle must stay in the hand for the next stroke. The pizza
// has to be bare at the start, as the count isn't compared with an earlier one.
Outcome Hands::stopBeforePizza() {
    const RefPtr<Pizza> pizza = anyRaw(false);
    const Topping ladle = scoopFor(pizza, pizza);
    const Vec2 home = pizza->position(), start = cornerOfBoard(pizza);
    hand->press(start);
    hand->goStraightTo(kitchen->toWorld(home + (start - home).normalized() * (1.1f * radius)));
    hand->letGo(0.15f);
    if (pizza->getPieceCount(ladle) > 0) return "it gets sauce";
    return kitchen->shelf().getSelectedTopping() == ladle ? nullptr : "he loses the ladle";
}

// The opposite of spreadFromBeside(): here the kitchen has to slide, although a ladle is in the
// hand, because the finger comes down at least 1.4 radii below the pizza's middle. Sauce on the
// pizza would mean that the drag was taken for a stroke.
Outcome Hands::scrollBelowPizza() {
    const RefPtr<Pizza> pizza = anyRaw(false);
    const Topping ladle = scoopFor(pizza, pizza);
    hand->press(pizza->position() + Vec2(hand->between(-0.5f, 1.5f), -hand->between(1.4f, 1.7f)) * radius);
    hand->goStraightTo(hand->finger() - way(1, 3, 0.03f));
    hand->letGo();
    if (pizza->getPieceCount(ladle) > 0) return "it gets sauce";
    return hand->hasSlid() ? nullptr : "the kitchen stays";
}

// Carries the pizza with a ladle in the hand. Grips the board or, if helpers spread (`hired`), the pizza itself.
Outcome Hands::carryWithLadle(bool hired) {
    if (hired) {
        hireHands();
        order("[sa, ch, pe, 6]");  // the pizza lacks pepperoni: if it were ready, the view would glide to the oven
    }
    const RefPtr<Pizza> pizza = rawBesideSpot(hand->below(2));
    const PizzaSpot* home = pizza->getPizzaSpot();
    const std::pair<Vec2, State> goals[] = {
        {oven(), State::enteringOven}, {leftBin(), State::trashed}, {spot(), State::onTable}};
    // Another spot on the table is a goal only with helpers; otherwise the draw covers just the
    // oven and the bin.
    const auto& [place, state] = goals[hand->below(hired ? 3 : 2)];
    scoopFor(pizza, pizza);
    const Vec2 from = hired ? on(pizza, 0.7f) : cornerOfBoard(pizza);
    const Outcome outcome = carry(pizza, from, hand->near(place, 0.3f * radius), state);
    // A pizza that springs back to its old spot is on the table too, so the state alone can't tell
    // it from one that was moved to another spot. Comparing the spots does.
    return outcome || pizza->getPizzaSpot() != home ? outcome : "it goes back";
}

// Looks for gaps in the sauce near the crust after quick rubbing. It tests 36 points, one every 10
// degrees, at 0.85 of the pizza's radius, and each needs a piece closer than 0.26 of that radius.
// Neighbouring points are only about 0.15 apart, so no gap wider than a dab slips between them.
Outcome Hands::rubPastCrust() {
    const RefPtr<Pizza> pizza = anyRaw(false);
    const Topping ladle = scoopFor(pizza, pizza);
    rub(pizza, pizza);
    const float reach = pizza->getRadius(), dab = 0.26f * reach;
    for (int i = 0; i < 36; ++i) {
        // Measured from the pizza's middle, not from the kitchen's origin, like the places of the
        // pieces it is compared with.
        const Vec2 rim = Vec2(0.85f * reach, 0).rotatedAround({}, 2 * pi * float(i) / 36);
        const auto covers = [&](Vec2 place) { return place.distance(rim) < dab; };
        if (std::ranges::none_of(pizza->facts().of(ladle), covers)) return "its rim has teeth";
    }
    return find(pizza, State::onTable);
}

// Strokes that end far beside the pizza neither carry it nor bring the oven into view.
Outcome Hands::endFarAside() {
    const RefPtr<Pizza> pizza = raw(false);
    scoopFor(pizza, pizza);
    // Leaves more room on the right, so that strokes ending 2 to 3 radii away stay in the picture.
    hand->lookAt(pizza->position().x - radius, pizza->position().x + 3.6f * radius);
    for (int strokes = 0; strokes < 3; ++strokes) {
        hand->press(on(pizza, 0.8f));
        // Noted anew for each stroke, once the finger is down. After the wait any difference at
        // all counts as a slide.
        const float view = kitchen->position().x;
        hand->goStraightTo(kitchen->toWorld(pizza->position() + way(2, 3, 0.1f)));
        hand->letGo(0.15f);
        wait(0.5);
        if (kitchen->position().x != view) return "the view slides";
    }
    return find(pizza, State::onTable);
}

// Spreads on dough that is still landing, and is done before the dough lies still.
Outcome Hands::spreadOnLanding(bool fromPot) {
    const Topping ladle = toppings[hand->below(2)];
    // Both places are fixed before the dough is tapped, because there is no pizza yet to ask for
    // its position. That is also why scoopFor() can't be used here.
    const Vec2 home = spot(), pot = kitchen->shelf().containerArea(ladle).centre();
    tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
    // When he starts at the pot, the stroke itself has to pick up the ladle.
    if (!fromPot) take(ladle);
    const Vec2 start = fromPot ? pot : hand->near(home, 0.8f * radius);
    hand->lookAt(std::min(start.x, home.x) - radius, std::max(start.x, home.x) + radius);
    hand->press(start);
    // Ends 0.2 to 0.9 radii past the middle, on the far side from the start, so the stroke crosses
    // the middle of the landing dough.
    hand->goStraightTo(kitchen->toWorld(home + (home - start).normalized() * radius * hand->between(0.2f, 0.9f)));
    hand->letGo(0.1f);
    // If the dough already lies still, the stroke came too late to test anything, so this try ends
    // here. Otherwise the wait lets it land before the pieces are counted.
    if (pizzaIn(State::onTable)) return notHere;
    wait(2);
    return pizzaIn(State::onTable)->getPieceCount(ladle) > 1 ? nullptr : "nothing falls on it";
}

// ======== Several pizzas

// Spreads across two pizzas in one stroke. `vegan`: the cheese is for the first one only, as the second has all its
// toppings and wants no cheese.
Outcome Hands::strokeOverTwo(bool vegan) {
    const RefPtr<Pizza> left = raw(false), right = raw(false);
    const float side = anySide(), height = hand->between(-0.75f, 0.75f);
    // The stroke runs to the right if `side` is 1 and to the left if it is -1, so `first` is
    // whichever pizza it starts on.
    const RefPtr<Pizza> first = side > 0 ? left : right, second = side > 0 ? right : left;
    if (vegan) {
        order("[sa, mu, 6][sa, ch, 6]");
        second->autoSauceOrCheese(true, Pizza::wholePizza, false);
        second->autoPlaceTopping(Topping::MUSHROOM, Pizza::wholePizza, false);
    }
    const Topping ladle = scoopFor(left, right, vegan);
    // Both ends share one height, which keeps the stroke nearly level. It starts on the first
    // pizza, up to 0.6 radii before its middle, and ends 0.8 to 1.3 radii past the middle of the
    // second.
    hand->press(first->position() + Vec2(-side * hand->between(0, 0.6f), height) * radius);
    const Vec2 end = second->position() + Vec2(side * hand->between(0.8f, 1.3f), height) * radius;
    hand->goStraightTo(kitchen->toWorld(hand->near(end, 0.2f * radius)));
    hand->letGo(0.15f);
    wait(0.5);
    if (vegan) return second->getPieceCount(ladle) > 0 ? "it gets cheese" : nullptr;
    const auto isCovered = [&](const Pizza* pizza) { return pizza->getPieceCount(ladle) >= 4; };
    return isCovered(first) && isCovered(second) ? nullptr : "one stays bare";
}

// Rubs in rows that reach from the first pizza to the last, then checks every pizza in the
// kitchen, so those in between must be covered as well. The try is dropped if the last pizza
// doesn't fit into the view.
Outcome Hands::rubOverAll() {
    const RefPtr<Pizza> left = raw(false), right = lastRaw(false);
    const Topping ladle = scoopFor(left, right);
    if (!hand->sees(right->position().x + radius)) return notHere;
    rub(left, right);
    const auto isBare = [ladle](const RefPtr<Pizza>& pizza) { return !isSpreadWell(pizza->facts(), ladle); };
    return std::ranges::any_of(kitchen->state().pizzas, isBare) ? "one stays bare" : nullptr;
}

// ======== With helpers

// Rubs by habit, though with a helper a tap would do.
Outcome Hands::rubHired() {
    hireHands();
    const RefPtr<Pizza> pizza = anyRaw(false);
    const Topping ladle = scoopFor(pizza, pizza);
    const float side = anySide();
    hand->press(on(pizza, 0.5f));
    // Two to five strokes, whose ends change sides with the parity of the countdown. With three
    // they go to `side`, to the other side and back to `side`; the last one always ends on `side`.
    for (int strokes = 2 + hand->below(4); strokes > 0; --strokes) {
        const float out = side * (strokes % 2 ? 1.0f : -1.0f) * hand->between(0.5f, 1.3f);
        hand->goStraightTo(kitchen->toWorld(pizza->position() + Vec2(out, hand->between(-0.5f, 0.5f)) * radius));
    }
    hand->letGo(0.15f);
    wait(1);
    const Outcome outcome = find(pizza, State::onTable);
    return outcome || pizza->getPieceCount(ladle) > 0 ? outcome : "nothing falls on it";
}

// Places the pepperoni with one tap on each half, then pulls the pizza to the oven straight away.
// The taps land 0.2 to 0.7 radii left and right of the middle, so neither can hit the wrong half.
// Exactly 18 pieces must be on it when it enters the oven.
Outcome Hands::pullHired() {
    hireHands();
    order("[sa, ch, pe, 6]");
    const RefPtr<Pizza> pizza = anyRaw();
    take(Topping::PEPPERONI);
    lookAt(pizza);
    for (const float side : {-1.0f, 1.0f})
        hand->tap(pizza->position() + Vec2(side * hand->between(0.2f, 0.7f), hand->between(-0.4f, 0.4f)) * radius);
    carry(pizza, on(pizza, 0.7f), hand->near(oven(), 0.5f * radius), State::enteringOven);
    const Outcome outcome = find(pizza, State::enteringOven);
    return outcome || pizza->getPieceCount(Topping::PEPPERONI) == 18 ? outcome : "it lacks pepperoni";
}

// Each row has a name, a number and the gesture to try; a name that begins with dots continues the
// one above. The row that calls hireHands() itself uses the comma operator: the helpers come
// first, and only the outcome of the stroke is returned.
TEST_F(Hands, SpreadWhereTheyMean) {
    tryAll({
        {"spreads across it from beside it", 97, [&] { return spreadFromBeside(false); }},
        {"spreads along its crust from beside it", 97, [&] { return spreadFromBeside(true); }},
        {"stops the ladle before the pizza", 97, [&] { return stopBeforePizza(); }},
        {"scrolls below a pizza, ladle in the hand", 97, [&] { return scrollBelowPizza(); }},
        {"carries it by its board, ladle in the hand", 97, [&] { return carryWithLadle(false); }},
        {"spreads quickly past the crust", 97, [&] { return rubPastCrust(); }},
        {"spreads on dough that still lands", 97, [&] { return spreadOnLanding(false); }},
        {"... out of a pot", 97, [&] { return spreadOnLanding(true); }},
        {"ends its strokes far aside", 97, [&] { return endFarAside(); }},
        {"spreads one stroke over two", 90, [&] { return strokeOverTwo(false); }},
        {"spreads back and forth over all", 97, [&] { return rubOverAll(); }},
        {"spreads cheese past a vegan one", 99, [&] { return strokeOverTwo(true); }},
        {"rubs where hired hands spread", 97, [&] { return rubHired(); }},
        {"spreads from beside it for hired hands", 97, [&] { return hireHands(), spreadFromBeside(false); }},
        {"carries it, hired hands' ladle in the hand", 97, [&] { return carryWithLadle(true); }},
        {"taps both halves for hired hands and pulls", 97, [&] { return pullHired(); }},
    });
}
