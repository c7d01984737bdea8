// Hasty hands that know where everything lies, and don't look twice. HandsTest.cpp tells how to run them.
#include "Hands.h"

using namespace engine;

// ======== What most of these gestures have in common

// Call it after a gesture that mustn't move the view.
Outcome Hands::inSameView(Outcome outcome) {
    wait(0.5);
    return outcome || !hand->hasMovedView() ? outcome : "the view is elsewhere";
}

// Throws a pizza to its next station: pulls it to the picture's right edge and lets go, all in a moment.
Outcome Hands::throwOn(const RefPtr<Pizza>& pizza, Vec2 from, State where, float hold) {
    hand->pressFromMemory(from);
    hand->flickTo(rightEdge(), hold);
    return find(pizza, where);
}

Outcome Hands::throwOn(const RefPtr<Pizza>& pizza, State where, float hold) {
    return throwOn(pizza, kitchen->toWorld(on(pizza, 0.7f)), where, hold);
}

// Cuts through `middle`, the point of the screen where the pizza is expected.
Outcome Hands::cutFromMemory(const RefPtr<Pizza>& pizza, Vec2 middle) {
    const Vec2 half = way(1, 1.25f, 1) * kitchen->scale();
    wait(hand->between(0.15f, 0.35f));
    hand->pressFromMemory(middle - half);
    hand->flickTo(middle + half);
    wait(0.5);
    if (const Outcome outcome = find(pizza, State::onCuttingTable)) return outcome;
    return pizza->getCutCount() > 0 ? nullptr : "it isn't cut";
}

// ======== Throws

Outcome Hands::throwAndTakeDough(float hold) {
    const RefPtr<Pizza> pizza = raw(true);
    const PrepareTable& table = kitchen->table();
    hand->lookAt(table.doughContainer().minX(), pizza->position().x + 2 * radius);
    const Vec2 dough = kitchen->toWorld(hand->near(table.doughHome(table.getDough(false)), 0.3f * radius));
    if (const Outcome outcome = throwOn(pizza, State::enteringOven, hold)) return outcome;
    hand->tapFromMemory(dough);
    wait(2);
    return pizzaIn(State::onTable) ? nullptr : "he gets no dough";
}

// Bakes a pizza ahead, for whoever comes next.
Outcome Hands::throwSpare() {
    order("[sa, ch, pe, 6]");
    const RefPtr<Pizza> pizza = raw(true);
    hand->lookAt(pizza->position().x - radius, pizza->position().x + 2 * radius);
    return throwOn(pizza, State::enteringOven);
}

// Lets go between the table and the oven, where only toppings are.
Outcome Hands::throwShort() {
    const RefPtr<Pizza> pizza = lastRaw(true);
    wait(0.5);
    const float goal = kitchen->table().getPizzaSpotRect(kitchen->table().spots().back()).maxX() + radius;
    hand->lookAt(pizza->position().x - radius, goal + 1.5f * radius);
    hand->pressFromMemory(kitchen->toWorld(on(pizza, 0.5f)));
    hand->flickTo(kitchen->toWorld(hand->near({goal, pizza->position().y}, 0.5f * radius)));
    return find(pizza, State::enteringOven);
}

Outcome Hands::throwTwo() {
    const RefPtr<Pizza> first = raw(true), second = raw(true);
    hand->lookAt(first->position().x - radius, second->position().x + 2 * radius);
    const Vec2 next = kitchen->toWorld(on(second, 0.7f));
    if (const Outcome outcome = throwOn(first, State::enteringOven)) return outcome;
    wait(hand->between(0, 1));
    return throwOn(second, next, State::enteringOven);
}

// The picture ends somewhere on the way to the box, or shows a part of the warmer.
Outcome Hands::throwCut(State where) {
    const RefPtr<Pizza> pizza = onWood(3);
    const Rect warmer = kitchen->warmer().box();
    const float toBox = hand->between(pizza->position().x + radius, warmer.minX());
    hand->lookUpTo(where == State::boxed ? toBox : warmer.minX() + hand->between(0.3f, 0.5f) * warmer.size.width);
    return inSameView(throwOn(pizza, where));
}

// The hand means the cutting table, but swings on, and lets go above the open box.
Outcome Hands::throwTooFar() {
    const RefPtr<Pizza> pizza = baked();
    const Rect box = kitchen->boxes().area();
    hand->lookAt(pizza->position().x - radius, box.maxX() + 0.2f * radius);
    if (!hand->sees(box.midX())) return notHere;
    hand->press(on(pizza, 0.7f));
    hand->flickTo(kitchen->toWorld(hand->near(box.centre(), 0.5f * radius)));
    return find(pizza, State::onCuttingTable);
}

// The first pizza shows the player where the second will lie.
Outcome Hands::throwAndCut() {
    const auto throwNext = [this] {
        const RefPtr<Pizza> pizza = baked();
        hideWood(pizza);
        throwOn(pizza, State::onCuttingTable);
        return pizza;
    };
    const RefPtr<Pizza> first = throwNext();
    wait(1);
    const Vec2 middle = kitchen->toWorld(first->position());
    bring(first, rightBin());
    return cutFromMemory(throwNext(), middle);
}

// ======== In a view that stands still

Outcome Hands::putDownAndCut() {
    const RefPtr<Pizza> pizza = baked();
    hand->lookAt(pizza->position().x - radius, kitchen->cuttingTable().cuttingArea().maxX());
    const Vec2 middle = kitchen->toWorld(wood());
    hand->press(on(pizza, 0.7f));
    hand->goTo(hand->near(wood(), 0.5f * radius));
    hand->letGo(0);
    return cutFromMemory(pizza, middle);
}

// Puts the second pizza on the cutting table while the first one's box closes. The box is partly out of sight.
Outcome Hands::cutNext() {
    order("[sa, ch, 6][sa, ch, 6]");
    const RefPtr<Pizza> first = onWood(3), second = baked();
    const Rect box = kitchen->boxes().area();
    hand->lookUpTo(box.minX() + hand->between(0.2f, 1) * box.size.width);
    if (const Outcome outcome = carry(first, on(first, 0.5f), kitchen->boxes().place(), State::boxed)) return outcome;
    wait(hand->between(0.3f, 1.2f));
    if (!hand->sees(second->position().x)) return notHere;
    if (const Outcome outcome = carry(second, on(second, 0.5f), wood(), State::onCuttingTable)) return outcome;
    return inSameView(cutFromMemory(second, kitchen->toWorld(wood())));
}

Outcome Hands::cutBesideIt() {
    const RefPtr<Pizza> pizza = onWood(0);
    const Vec2 middle = pizza->position() + Vec2(anySide() * hand->between(1.1f, 1.3f), 0) * radius;
    const Vec2 half = way(0.5f, 1, 0.1f).rotatedAround({}, anySide() * pi / 2);
    hand->press(middle - half);
    hand->flickTo(kitchen->toWorld(middle + half));
    return inSameView(find(pizza, State::onCuttingTable));
}

Outcome Hands::bakeBesideOthers() {
    const RefPtr<Pizza> pizza = lastRaw(true);
    hand->lookAt(pizza->position().x - radius, oven().x + radius);
    if (!hand->sees(oven().x)) return notHere;
    return inSameView(carry(pizza, on(pizza, 0.7f), hand->near(oven(), 0.3f * radius), State::enteringOven));
}

Outcome Hands::putDoughAnywhere() {
    const PrepareTable& table = kitchen->table();
    std::vector<const PizzaSpot*> free;
    for (int others = hand->below(int(table.spots().size())); others > 0; --others) raw(false);
    for (const RefPtr<PizzaSpot>& spot : table.spots())
        if (spot->isEmpty()) free.push_back(spot);
    const PizzaSpot* goal = free[std::size_t(hand->below(int(free.size())))];
    const Rect place = table.getPizzaSpotRect(goal);
    hand->lookAt(table.doughContainer().minX(), place.maxX());
    hand->press(hand->near(table.doughHome(table.getDough(false)), 0.3f * radius));
    hand->goTo(hand->near(place.centre(), 0.5f * radius));
    hand->letGo();
    wait(2);
    return goal->isEmpty() ? "it lies elsewhere" : nullptr;
}

// Only the pizza's right part is in the picture.
Outcome Hands::takeByRim() {
    const RefPtr<Pizza> pizza = baked();
    hand->lookAt(pizza->position().x + hand->between(0, 0.6f) * radius, kitchen->size().width);
    const Vec2 rim = pizza->position() + way(0.75f, 0.95f, 0.15f);
    if (kitchen->toWorld(rim).x < 0) return notHere;
    return inSameView(carry(pizza, rim, hand->near(wood(), 0.3f * radius), State::onCuttingTable));
}

// ======== Too early

Outcome Hands::takeBeforeItShows() {
    const RefPtr<Pizza> pizza = baking(-0.5f, 0);
    return carry(pizza, atExit(), hand->near(wood(), 0.5f * radius), State::onCuttingTable);
}

Outcome Hands::pullWhileItBakes() {
    baking(-3, -1);
    hand->press(atExit());
    hand->flickTo(kitchen->toWorld(hand->near(wood(), 0.5f * radius)));
    return inSameView(nullptr);
}

// Reaches for a pizza that he hasn't made yet, while the kitchen is still sliding in.
Outcome Hands::reachForNothing() {
    openFor("[sa, ch, 6]");
    const Vec2 from = kitchen->toWorld(hand->near(spot(), 0.7f * radius));
    openFor("[sa, ch, 6]", 10 + hand->below(9));
    hand->pressFromMemory(from);
    hand->goStraightTo(from + way(1, 3, 1) * kitchen->scale());
    hand->letGo();
    wait(3);
    return inSameView(nullptr);
}

// ======== After a fling

// Flings the view until the pizza comes into sight, and takes it at once. `side`: where it is, 1 right or -1 left of
// the first view.
Outcome Hands::carryAfterFling(const RefPtr<Pizza>& pizza, float side, Vec2 to, State where) {
    const float width = stage.visibleSize().width / kitchen->scale(), away = hand->between(0.1f, 0.6f) * width;
    const float middle = pizza->position().x, left = side > 0 ? middle - away - width : middle + away;
    hand->lookAt(left, left + width);
    if (hand->sees(middle)) return notHere;
    hand->aimEarly();
    hand->press(emptyPlace());
    fling(way(1.5f, 2.5f, 0.03f) * -side);
    waitUntilSeen(middle);
    if (!hand->sees(middle)) return notHere;
    return carry(pizza, on(pizza, 0.7f), hand->near(to, 0.5f * radius), where);
}

TEST_F(Hands, KnowWhereThingsLie) {
    tryAll({
        {"cuts it at once where he has put it", 97, [&] { return putDownAndCut(); }},
        {"cuts the next one as the first box closes", 97, [&] { return cutNext(); }},
        {"cuts beside the pizza", 97, [&] { return cutBesideIt(); }},
        {"throws a raw one, and takes the next dough", 97, [&] { return throwAndTakeDough(0); }},
        {"... after holding still for a moment", 97, [&] { return throwAndTakeDough(hand->between(0.03f, 0.15f)); }},
        {"throws a spare one, without its toppings", 97, [&] { return throwSpare(); }},
        {"throws one, and lets go before the oven", 97, [&] { return throwShort(); }},
        {"throws a second one soon after the first", 97, [&] { return throwTwo(); }},
        {"throws a baked one, and cuts it at once", 97, [&] { return throwAndCut(); }},
        {"throws a baked one too far, onto the box", 97, [&] { return throwTooFar(); }},
        {"throws a cut one into its box", 97, [&] { return throwCut(State::boxed); }},
        {"throws a cut one into the warmer", 97, [&] { return throwCut(State::inWarmer); }},
        {"lets a cut one go half over its box", 97,
         [&] { return dropEarly(onWood(3), kitchen->boxes().area(), 0.45f, State::boxed); }},
        {"bakes one beside others", 97, [&] { return bakeBesideOthers(); }},
        {"puts dough on any free place", 97, [&] { return putDoughAnywhere(); }},
        {"takes a baked one by its rim at the edge", 97, [&] { return takeByRim(); }},
        {"takes what is about to come out", 97, [&] { return takeBeforeItShows(); }},
        {"pulls at the exit while it still bakes", 97, [&] { return pullWhileItBakes(); }},
        {"flings the view, and takes a pizza out", 97,
         [&] { return carryAfterFling(baked(), 1, wood(), State::onCuttingTable); }},
        {"flings the view, and bakes a pizza", 97,
         [&] { return carryAfterFling(anyRaw(), -1, oven(), State::enteringOven); }},
        {"reaches for nothing as the kitchen comes", 97, [&] { return reachForNothing(); }},
    });
}
