// Tests whether the kitchen does what hasty hands intend. They all make the same gestures, each a little differently.
//
//     HANDS=300 build/test/Tests/test_Player --gtest_filter=Hands.* 2>/dev/null
//
// HANDS    how many hands play in each window and kitchen. A table tells how many of a hundred gestures go well, how
//          often each fault has happened, and to which hand last; 17-17 plays only hand 17
// GESTURE  only gestures with this in their name
// MOUSE    1: all hands use a mouse. When neither HANDS nor MOUSE is set, every other hand does
#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "Hands.h"

using namespace engine;

// ======== Gestures

Outcome Hands::layAfterOkay() {
    const RefPtr<Pizza> pizza = raw(true);
    take(Topping::PEPPERONI);
    openFor("[sa, ch, pe, 6]");
    pilot->step(hand->below(20));
    const Vec2 goal = on(pizza, 0.8f);
    hand->aimEarly();
    hand->tap(goal);
    const std::vector<Vec2>& pieces = pizza->facts().of(Topping::PEPPERONI);
    if (pieces.empty()) return "it falls beside the pizza";
    return pieces.front().distance((goal - pizza->position()) / pizza->scale()) < 0.1f * pizza->getRadius()
               ? nullptr
               : "it falls elsewhere";
}

Outcome Hands::takeAfterOkay() {
    const RefPtr<Pizza> pizza = baked();
    openFor("[sa, ch, 6]");
    pilot->runUntil([&] { return hand->sees(pizza->position().x); });
    hand->aimEarly();
    return carry(pizza, on(pizza, 0.7f), hand->near(wood(), 0.5f * radius), State::onCuttingTable);
}

// Reaches for the dough while the kitchen is still sliding in: the player knows where the dough will be.
Outcome Hands::reachForDough() {
    openFor("[sa, ch, 6]");
    const float view = kitchen->position().x;
    const Vec2 ball = hand->near(kitchen->table().doughHome(1), 0.2f * radius);
    const Vec2 from = kitchen->toWorld(ball), to = kitchen->toWorld(spot());
    openFor("[sa, ch, 6]", hand->below(32));
    hand->pressFromMemory(from);
    if (hand->below(2)) hand->goStraightTo(to);
    hand->letGo();
    wait(3);
    if (!pizzaIn(State::onTable)) return "he gets no dough";
    return kitchen->position().x == view ? nullptr : "the view is elsewhere";
}

// Takes a ball of dough, then reaches for the place where it has just been: there the hand must get another.
Outcome Hands::grabDough() {
    const PrepareTable& table = kitchen->table();
    const int ball = hand->below(table.doughBalls);
    const bool isWheat = ball >= table.doughBalls / 2 && game->toppingAvailable(Topping::WHEAT_DOUGH);
    tapAt(table.doughHome(ball));
    wait(1.5);
    const std::size_t before = kitchen->state().pizzas.size();
    hand->lookAt(table.doughContainer().minX(), spot().x + radius);
    hand->press(hand->near(table.doughHome(ball), 0.3f * radius));
    hand->goStraightTo(kitchen->toWorld(spot()));
    hand->letGo();
    wait(2);
    if (kitchen->state().pizzas.size() == before) return hand->hasSlid() ? slides : "he gets no dough";
    return kitchen->state().pizzas.back()->isWheat() == isWheat ? nullptr : "he gets the other kind";
}

// Opens the kitchen while a pizza that the next customer doesn't want still lies at the oven's exit. The view must show
// the dough all the same.
Outcome Hands::openBesideSpare() {
    const RefPtr<Pizza> spare = baked();
    const bool isPlain = hand->below(2);
    if (!isPlain) spare->autoPlaceTopping(Topping::PEPPERONI, Pizza::wholePizza, false);
    openFor(isPlain ? "[sa, ch, pe, 6]" : "[sa, ch, 6]");
    wait(1.5);
    return hand->sees(kitchen->table().doughContainer().midX()) ? nullptr : "the dough is out of sight";
}

// Moves an unfinished pizza a little, or to the next spot.
Outcome Hands::moveUnready(bool toNext) {
    order("[sa, ch, pe, 6]");
    const bool hasCheese = hand->below(2);
    const RefPtr<Pizza> pizza = toNext ? rawBesideSpot(hasCheese) : lastRaw(hasCheese);
    const PizzaSpot* home = pizza->getPizzaSpot();
    const Vec2 from = on(pizza, 0.7f), aside = toNext ? spot() - pizza->position() : way(0.4f, 0.8f, 0.1f);
    hand->lookAt(pizza->position().x - 1.5f * radius, pizza->position().x + aside.x + 1.7f * radius);
    const auto go = [&] {
        hand->goStraightTo(kitchen->toWorld(hand->near(from + aside, 0.1f * radius)));
        hand->rest(hand->between(0, 0.6f));
    };
    const Outcome outcome = carry(pizza, from, go, State::onTable);
    return outcome || (pizza->getPizzaSpot() != home) == toNext ? outcome : "it lies elsewhere";
}

Outcome Hands::pullALittle() {
    const RefPtr<Pizza> pizza = baking();
    pilot->runUntil([&] { return kitchen->oven().comesOut(pizza); });
    const Vec2 from = pizza->position() + way(0.7f, 0.95f, 0.25f);
    const Outcome outcome = carry(pizza, from, from + way(0.3f, 1, 0.4f), State::outOfOven);
    return pizza->getState() == State::onCuttingTable ? nullptr : outcome;
}

// Makes a third cut by habit, but only four slices were ordered.
Outcome Hands::cutTooOften() {
    order("[sa, ch, 4]");
    const Outcome outcome = cut(onWood(2), way(1.05f, 1.3f, 0).rotatedAround({}, toRadians(hand->between(15, 45))));
    return outcome == slides ? outcome : nullptr;
}

Outcome Hands::cutFromAboveOrBelow() {
    const RefPtr<Pizza> pizza = onWood(0);
    const Rect area = kitchen->cuttingTable().cuttingArea();
    hand->lookAt(area.minX(), area.maxX());
    const float above = area.maxY() + hand->between(0.05f, 0.25f) * radius;
    const float below = area.minY() - hand->between(0.05f, 0.6f) * radius;
    const Vec2 start(area.midX() + hand->between(-1.4f, 1.4f) * radius, hand->below(2) ? above : below);
    return cut(pizza, pizza->position() - start);
}

Outcome Hands::scrollBesideWood() {
    onWood(0);
    const Rect area = kitchen->cuttingTable().cuttingArea();
    hand->lookAt(area.minX() - radius, area.maxX() + radius);
    const bool left = hand->below(2);
    const float aside = hand->between(0.05f, 0.6f) * radius;
    hand->press(Vec2(left ? area.minX() - aside : area.maxX() + aside, wood().y + hand->between(-1, 1) * radius));
    hand->goStraightTo(hand->finger() + way(1, 2.5f, 0.05f) * (left ? 1.0f : -1.0f));
    hand->letGo();
    return hand->hasSlid() ? nullptr : "the kitchen stays";
}

Outcome Hands::bakeTwo() {
    const RefPtr<Pizza> first = raw(true), second = raw(true);
    bring(first, oven());
    wait(hand->between(0, 7.5f));
    lookAt(second);
    return carry(second, on(second, 0.9f), hand->near(oven(), 0.6f * radius), State::enteringOven);
}

// Bakes a pizza and, some seconds later, the next customer's, which already has all its toppings.
Outcome Hands::bakeNext() {
    order("[sa, ch, 6]");
    const RefPtr<Pizza> next = lastRaw(true), pizza = kitchen->state().pizzas.end()[-2];
    lookAt(pizza);
    const Outcome outcome = carry(pizza, on(pizza, 0.7f), hand->near(oven(), 0.5f * radius), State::enteringOven);
    wait(0.7);
    if (outcome || !hand->sees(next->position().x)) return notHere;
    const Vec2 seen = kitchen->toWorld(on(next, 0.7f));
    wait(hand->between(0, 7));
    return carry(next, kitchen->fromWorld(seen), hand->near(oven(), 0.5f * radius), State::enteringOven);
}

Outcome Hands::pullTopped(Topping inHand) {
    const RefPtr<Pizza> pizza = raw(false);
    for (const Topping topping : {Topping::SAUCE, Topping::CHEESE, inHand}) {
        if (kitchen->shelf().getSelectedTopping() != topping) take(topping);
        lookAt(pizza);
        if (isSpread(topping) && pizza->getPieceCount(topping) == 0) hand->spread(*pizza);
    }
    return carry(pizza, on(pizza, 0.4f), hand->near(oven(), 0.4f * radius), State::enteringOven);
}

Outcome Hands::dragOutOfPot() {
    const RefPtr<Pizza> pizza = anyRaw();
    const float middle = pizza->position().x;
    Topping topping = Topping::NONE;
    Rect area;
    for (float aside = 0; area.size.width == 0 || aside < 1.5f || aside > 5;) {
        topping = toppingTable[std::size_t(hand->below(int(std::size(toppingTable))))].topping;
        area = kitchen->shelf().containerArea(topping);
        aside = std::abs(area.midX() - middle) / radius;
    }
    order("[sa, ch, " + std::string(findTopping(topping)->code) + ", 6]");
    const Vec2 pot = hand->near(area.centre(), 0.5f * radius);
    const int before = pizza->getPieceCount(topping);
    hand->lookAt(std::min(pot.x, middle) - 0.5f * radius, std::max(pot.x, middle) + 0.5f * radius);
    carry(pizza, pot, on(pizza, 0.5f), State::onTable);
    return hand->hasSlid() ? slides : pizza->getPieceCount(topping) > before ? nullptr : "nothing falls on it";
}

// Picks a topping at random from those whose container `suits`. NONE: no container does.
Topping Hands::anyPot(const std::function<bool(const Rect&)>& suits) {
    std::vector<Topping> pots;
    for (const ToppingEntry& entry : toppingTable)
        if (const Rect pot = kitchen->shelf().containerArea(entry.topping); pot.size.width > 0 && suits(pot))
            pots.push_back(entry.topping);
    return pots.empty() ? Topping::NONE : pots[std::size_t(hand->below(int(pots.size())))];
}

// Drags the view along the containers.
Outcome Hands::browse(Topping from) {
    if (from == Topping::NONE) return notHere;
    const RefPtr<Pizza> pizza = anyRaw();
    const int worth = pizza->getExpenses();
    const Vec2 pot = kitchen->shelf().containerArea(from).centre();
    hand->lookUpTo(pot.x + radius);
    hand->press(hand->near(pot, 0.4f * radius));
    hand->goStraightTo(hand->finger() - way(1, 1.5f, 0.03f));
    hand->letGo();
    if (pizza->getExpenses() != worth) return "it gets more toppings";
    return hand->hasSlid() ? nullptr : "the kitchen stays";
}

// Lets the pizza go as soon as its edge is over `place`: its middle is still up to `away` radii left of it.
Outcome Hands::dropEarly(const RefPtr<Pizza>& pizza, const Rect& place, float away, State where) {
    const Vec2 edge(place.minX(), wood().y), grip = hand->near({}, 0.9f * radius);
    return carry(pizza, pizza->position() + grip, edge - way(0.1f, away, 0) + grip, where);
}

// Drops a pizza on `place`, at a distance of `in` from its left end. The picture ends `rest` further right: so close
// that the view rides on below the finger.
Outcome Hands::dropAtEdge(const RefPtr<Pizza>& pizza, const Rect& place, float in, float rest, State where) {
    const Vec2 goal(place.minX() + in, wood().y);
    hand->lookUpTo(goal.x + rest);
    if (kitchen->toWorld(pizza->position()).x < 0 || kitchen->toWorld(goal).x > stage.visibleSize().width)
        return notHere;
    const auto go = [&] { hand->goStraightTo(kitchen->toWorld(goal)); };
    return carry(pizza, on(pizza, 0.7f), go, where);
}

// Drops a pizza on the cutting table, or a cut one into its box. Only a part of the table or the box is in the picture.
Outcome Hands::dropOnPart(bool isCut) {
    const RefPtr<Pizza> pizza = isCut ? onWood(3) : baked();
    const float shown = hand->between(0.25f, 0.8f) * radius, in = hand->between(0.4f, 0.9f) * shown;
    return isCut ? dropAtEdge(pizza, kitchen->boxes().area(), in, shown - in, State::boxed)
                 : dropAtEdge(pizza, kitchen->cuttingTable().cuttingArea(), in, shown - in, State::onCuttingTable);
}

// Drops a pizza from the oven on the box or the warmer. The finger is close to the picture's right edge, but still far
// enough away to aim.
Outcome Hands::dropBeforeEdge() {
    const bool toBox = hand->below(2);
    if (toBox) order("[sa, ch, 0]");  // an uncut pizza that is dropped so quickly would land on the cutting table
    const RefPtr<Pizza> pizza = baked();
    const Rect place = toBox ? kitchen->boxes().area() : kitchen->warmer().box();
    const float rest = hand->between(0.053f, 0.07f) * stage.visibleSize().width / kitchen->scale();
    return dropAtEdge(pizza, place, place.size.width / 2, rest, toBox ? State::boxed : State::inWarmer);
}

// A point at the picture's right edge, beside the finger.
Vec2 Hands::rightEdge() {
    return {stage.visibleSize().width * hand->between(0.95f, 0.99f), hand->finger().y};
}

// Pulls a pizza towards the oven, which is out of sight: the picture ends `from` to `to` radii right of the pizza's
// middle.
Outcome Hands::pullToEdge(Topping inHand, float from, float to, bool goesOn) {
    const RefPtr<Pizza> pizza = anyRaw();
    if (inHand != Topping::NONE) take(inHand);
    if (!hand->lookUpTo(pizza->position().x + way(from, to, 0).x) || hand->sees(oven().x)) return notHere;
    const auto go = [&] {
        hand->goStraightTo(rightEdge());
        if (!goesOn) return;
        hand->rest(hand->between(0.35f, 0.8f));
        hand->goTo(oven());
    };
    return carry(pizza, on(pizza, 0.4f), go, State::enteringOven);
}

// Shows the picture that ends beside a pizza at the oven's exit, before the cutting table.
void Hands::hideWood(const Pizza* pizza) {
    hand->lookUpTo(pizza->position().x + hand->between(1.4f, 2.3f) * radius);
}

// Pulls a baked pizza to the picture's right edge, as players do with a raw one. `isHidden`: the picture ends before
// the cutting table.
Outcome Hands::pullBaked(bool isHidden, float seconds, State where) {
    const RefPtr<Pizza> pizza = baked();
    if (isHidden) hideWood(pizza);
    const auto go = [&] {
        hand->goStraightTo(rightEdge());
        hand->rest(seconds);
    };
    return carry(pizza, on(pizza, 0.7f), go, where);
}

// Pulls a pizza that needn't be cut, or that a helper cuts, to the picture's right edge: it belongs in its box.
Outcome Hands::pullUncut() {
    const bool isHelped = hand->below(2);
    if (isHelped) own("AutoCutter");
    order(isHelped ? "[sa, ch, 6]" : "[sa, ch, 0]");
    const Outcome outcome = pullBaked(hand->below(2), hand->between(0, 0.7f), State::boxed);
    if (outcome) return outcome;
    wait(0.5);
    return hand->sees(kitchen->boxes().place().x) ? nullptr : "nobody sees where it is";
}

// Pulls a baked pizza to the picture's left edge until the view stops, to bake it again.
Outcome Hands::pullBackToOven() {
    const RefPtr<Pizza> pizza = hand->below(2) ? baked() : onWood(0);
    const auto go = [&] {
        hand->goStraightTo({stage.visibleSize().width * hand->between(0.01f, 0.05f), hand->finger().y});
        hand->rest(0.4f);
        for (float view = 0; view != kitchen->position().x; hand->rest(0.1f)) view = kitchen->position().x;
    };
    return carry(pizza, on(pizza, 0.5f), go, State::enteringOven);
}

// Drops a baked pizza on the oven's front, to bake it again: the entrance is out of sight. Sometimes the order wants a
// second pizza, too.
Outcome Hands::throwOnOvensFront() {
    order(hand->below(2) ? "[sa, ch, 6]" : "[sa, ch, 6][sa, ch, 6]");
    const RefPtr<Pizza> pizza = baked();
    kitchen->setX(-kitchen->oven().entryArea().maxX() * kitchen->scale());
    const Vec2 grip = hand->near({}, 0.9f * radius),
               goal = hand->near(kitchen->oven().insideArea().centre(), 0.5f * radius);
    const Outcome outcome = carry(pizza, pizza->position() + grip, goal + grip, State::enteringOven);
    if (outcome) return outcome;
    wait(0.5);
    return hand->sees(pizza->position().x) ? nullptr : "nobody sees where it is";
}

// ======== While the view glides by itself

// Shows the picture that ends at `right`, then lets the view glide to what is to be done next. Returns while the view
// is still on its way.
void Hands::glide(float right) {
    hand->lookUpTo(right);
    kitchen->onKitchenOpen();
    pilot->step(1 + hand->below(19));
}

// Waits until `goal` is in the moving picture and the view isn't a blur any more: then the hand aims.
void Hands::waitUntilSeen(float goal) {
    float view = kitchen->position().x;
    const auto isClear = [&] {
        pilot->step();
        const float way = std::abs(kitchen->position().x - std::exchange(view, kitchen->position().x));
        return way < stage.visibleSize().width / 40 && hand->sees(goal);
    };
    for (int frames = 0; frames < 30 && !isClear();) ++frames;
}

// Lets the view glide from the oven to what is to be done next, until `goal` is seen.
void Hands::glideUntilSeen(float goal) {
    hand->aimEarly();
    glide(hand->between(oven().x, wood().x));
    waitUntilSeen(goal);
}

// Puts the order's last pizza into the oven. Returns while the view is following it: then the hand aims.
void Hands::follow(const RefPtr<Pizza>& pizza) {
    order("[sa, ch, 6]");
    hand->aimEarly();
    bring(pizza, oven());
    hand->lookUpTo(oven().x + hand->between(0, 1) * radius);
    const float view = kitchen->position().x;
    pilot->runUntil([&] { return kitchen->position().x != view; });
    pilot->step(20 + hand->below(60));
}

Outcome Hands::tapPot() {
    const Topping topping = anyPot([this](const Rect& pot) { return hand->sees(pot.midX()); });
    if (topping == Topping::NONE) return notHere;
    hand->tap(hand->near(kitchen->shelf().containerArea(topping).centre(), 0.3f * radius));
    return kitchen->shelf().getSelectedTopping() == topping ? nullptr : "he gets something else";
}

// Carries a pizza into the oven while the view glides by itself. `follows`: it follows another pizza; otherwise it
// comes to the dough.
Outcome Hands::bakeOnGlide(bool follows) {
    const RefPtr<Pizza> other = follows ? raw(true) : nullptr, pizza = lastRaw(true);
    follows ? follow(other) : glideUntilSeen(pizza->position().x);
    if (!hand->sees(pizza->position().x)) return notHere;
    return carry(pizza, on(pizza, 0.9f), hand->near(oven(), 0.5f * radius), State::enteringOven);
}

Outcome Hands::takeOutOnGlide() {
    order("[sa, ch, 6]");
    const RefPtr<Pizza> pizza = baked();
    glideUntilSeen(pizza->position().x);
    return carry(pizza, on(pizza, 0.8f), hand->near(wood(), 0.5f * radius), State::onCuttingTable);
}

// Lets the view glide to the dough. Returns an empty place in the picture while the view is still on its way.
Vec2 Hands::missOnGlide() {
    glide(kitchen->cuttingTable().box().maxX());
    return emptyPlace();
}

// Drags the view quickly, and lets it fly on.
void Hands::fling(Vec2 way) {
    const Vec2 start = hand->finger();
    for (const float share : {0.3f, 0.6f, 1.0f}) hand->jumpTo(kitchen->fromWorld(start + way * share));
    hand->letGo(0);
}

Outcome Hands::pauseRide() {
    hand->tap(missOnGlide());
    const float paused = kitchen->position().x;
    if (!pilot->runUntil([&] { return kitchen->position().x != paused; }, 60)) return "it doesn't go on";
    pilot->step(2);
    const float begun = std::abs(kitchen->position().x - paused);  // how far the view gets in a tenth of a second
    wait(3);
    const bool isSeen = begun > 0.02f * stage.visibleSize().width;
    return isSeen && begun > 0.06f * std::abs(kitchen->position().x - paused) ? "it jumps" : nullptr;
}

Outcome Hands::dragOnGlide() {
    hand->press(missOnGlide());
    const float view = kitchen->position().x;
    const Vec2 drag = way(0.5f, 2.5f, 0.03f) * anySide();
    fling(drag);
    wait(2);
    return std::abs(kitchen->position().x - view) < std::abs(drag.x) + 5 ? nullptr : "the view flies on";
}

// Puts the order's last pizza into the oven. The view must stay there for a while: the player may make another, or
// watch. `hasNext`: another one lies on the table without toppings, so the view must stay longer.
Outcome Hands::bakeLast(bool hasNext) {
    order("[sa, ch, 6]");
    const RefPtr<Pizza> pizza = hasNext ? raw(true) : anyRaw();
    if (hasNext) raw(false);
    lookAt(pizza);
    const Outcome outcome = carry(pizza, on(pizza, 0.9f), hand->near(oven(), 0.5f * radius), State::enteringOven);
    if (outcome) return outcome;
    const float view = kitchen->position().x;
    wait(hasNext ? hand->between(3, 8) : hand->between(0.3f, 2));
    return kitchen->position().x == view ? nullptr : "the view leaves";
}

// Waits beside the oven, with neither its exit nor the other pizza in sight: the view must turn to the pizza that comes
// out.
Outcome Hands::hearOven() {
    order("[sa, ch, 6]");
    const RefPtr<Pizza> other = raw(false), pizza = raw(true);
    bring(pizza, oven());
    const Rect exit = kitchen->oven().exitArea();
    hand->lookUpTo(exit.minX() + 0.6f * radius);
    hand->press({oven().x, 0.99f * kitchen->size().height});
    hand->goStraightTo(hand->finger() + way(0.2f, 0.5f, 0));
    hand->rest(0.1f);
    hand->letGo();
    const PizzaSpot* spot = other->getPizzaSpot();
    if (kitchen->toWorld({kitchen->table().getPizzaSpotRect(spot).maxX(), 0}).x > 0) return notHere;
    pilot->runUntil([&] { return pizza->getState() == State::outOfOven; });
    wait(1.2);
    return hand->sees(pizza->position().x) ? nullptr : "the view stays";
}

Outcome Hands::paintAtEdge(bool rests) {
    const RefPtr<Pizza> pizza = lastRaw(hand->below(2));
    const Topping topping = toppings[hand->below(rests ? 2 : 3)];
    take(topping);
    const float end = hand->between(0.3f, 0.85f);
    if (!hand->lookUpTo(pizza->position().x + end * radius)) return notHere;
    const float view = kitchen->position().x;
    const int before = pizza->getPieceCount(topping);
    const Vec2 start = pizza->position() + Vec2(end - hand->between(0.03f, 0.3f), hand->between(-0.2f, 0.2f)) * radius;
    hand->press(start);
    if (isSpread(topping)) hand->goStraightTo(kitchen->toWorld(start - way(0.3f, 0.9f, 0.2f)));
    if (isSpread(topping) && hand->below(2)) hand->goStraightTo(kitchen->toWorld(start));
    if (rests) hand->rest(hand->between(0.3f, 0.6f));
    hand->letGo(0.15f);
    wait(0.5);
    if (pizza->getState() != State::onTable || kitchen->position().x != view) return "it is pulled";
    return pizza->getPieceCount(topping) > before ? nullptr : "nothing falls on it";
}

// Chooses ten places in the picture, the first one close to its edge, and only then taps them: the view must stay.
Outcome Hands::layAtEdge() {
    const RefPtr<Pizza> pizza = anyRaw();
    take(Topping::PEPPERONI);
    if (!hand->lookUpTo(pizza->position().x + hand->between(0.3f, 0.9f) * radius)) return notHere;
    const float view = kitchen->position().x;
    std::vector<Vec2> places;  // in world space, not the kitchen's
    while (places.size() < 10) {
        const Vec2 place = kitchen->toWorld(on(pizza, 0.8f));
        const float share = place.x / stage.visibleSize().width;
        if (share < 0.99f && (share > 0.96f || !places.empty())) places.push_back(place);
    }
    for (const Vec2 place : places) hand->tapFromMemory(place);
    const bool isHit = pizza->getPieceCount(Topping::PEPPERONI) == int(places.size());
    return isHit && kitchen->position().x == view ? nullptr : "they fall elsewhere";
}

// ======== Whole orders

void Hands::top(const Pizza* pizza, Topping topping) {
    const Vec2 pot = kitchen->shelf().containerArea(topping).centre(), middle = pizza->position();
    hand->scrollTo(pot.x, pot.x);
    if (kitchen->shelf().getSelectedTopping() != topping) hand->tap(hand->near(pot, 0.4f * radius));
    hand->scrollTo(middle.x - radius, middle.x + radius);
    if (isSpread(topping)) return hand->spread(*pizza);
    for (const Vec2 place : pizza->getToppingPositions({}))
        hand->tap(hand->near(middle + place * pizza->scale(), 0.1f * radius));
}

// Does the first of these that is possible: cut or box a pizza, take one out of the oven, top or bake one, take dough.
void Hands::work(const PizzaDefinition& ordered, int count) {
    const Kitchen& state = kitchen->state();
    const float exit = kitchen->oven().exitArea().minX();
    const auto grip = [&](const Pizza* pizza, float reach) {
        const float right = pizza->position().x + radius, all = right - 2 * radius;
        const float left = pizza->getState() == State::inOven ? std::max(exit, all) : all;
        hand->scrollTo(left, right);
        return hand->near({(left + right) / 2, pizza->position().y}, reach * radius);
    };
    const auto out = std::ranges::find_if(state.pizzas, [&](const RefPtr<Pizza>& pizza) {
        return pizza->getState() == State::outOfOven ||
               (pizza->getState() == State::inOven && pizza->position().x + radius > exit);
    });
    if (const RefPtr<Pizza> pizza = pizzaIn(State::onCuttingTable)) {
        const Vec2 from = grip(pizza, 0.9f);
        const int cuts = pizza->getCutCount();
        const float angle = pi / 2 + 2 * pi * float(cuts) / float(ordered.slices);
        if (2 * cuts < ordered.slices)
            note("  cuts it", cut(pizza, way(0.85f, 1.25f, 0).rotatedAround({}, angle)));
        else if (kitchen->boxes().isBoxWaiting())
            note("  carries it into the box", carry(pizza, from, kitchen->boxes().place(), State::boxed));
        else
            wait(0.2);
    } else if (out != state.pizzas.end()) {
        wait(hand->between(0.2f, 1.5f));
        note("  takes it out of the oven", carry(*out, grip(*out, 0.4f), wood(), State::onCuttingTable));
    } else if (const RefPtr<Pizza> raw = pizzaIn(State::onTable)) {
        const auto missing =
            std::ranges::find_if(ordered.toppings, [&](Topping topping) { return raw->getPieceCount(topping) == 0; });
        if (missing != ordered.toppings.end()) return top(raw, *missing);
        // Grips the pizza by its middle or, as players learn in time, by its board.
        const Vec2 from = hand->below(3) ? grip(raw, 0.1f) + Vec2(radius, -radius) : grip(raw, 0.5f);
        note("  pulls it into the oven", carry(raw, from, oven(), State::enteringOven));
    } else if (int(state.pizzas.size()) + kitchen->boxes().getFilledCount() < count) {
        const Vec2 dough = kitchen->table().doughHome(kitchen->table().getDough(false));
        hand->scrollTo(dough.x, dough.x);
        hand->tap(dough);
        wait(1.5);
    } else {
        wait(0.2);
    }
}

TEST_F(Hands, GetWhatTheyMean) {
    const auto takeOut = [this](float from, float to, float halfTurns) {
        const RefPtr<Pizza> pizza = baking();
        return carry(pizza, pizza->position() + way(from, to, halfTurns), hand->near(wood(), 0.6f * radius),
                     State::onCuttingTable);
    };
    const auto cutFrom = [this](float from, float to, bool back) { return cut(onWood(0), way(from, to, 1), back); };
    const auto cutAlongHint = [this] {
        return cut(onWood(0), way(0.88f, 1.08f, 0).rotatedAround({}, toRadians(hand->below(2) ? 150 : -30)));
    };
    const auto carryTo = [this](State where) {
        const RefPtr<Pizza> pizza = onWood(where == State::boxed || hand->below(2) ? 3 : 0);
        const std::map<State, Vec2> goals = {{State::boxed, kitchen->boxes().place()},
                                             {State::enteringOven, oven()},
                                             {State::inWarmer, kitchen->warmer().place()},
                                             {State::trashed, rightBin()}};
        return carry(pizza, on(pizza, 0.9f), hand->near(goals.at(where), 0.3f * radius), where);
    };
    const auto isBesidePizzas = [this](const Rect& pot) {
        return pot.minX() > kitchen->table().getPizzaSpotRect(kitchen->table().spots().back()).maxX();
    };
    const auto anyTopping = [this] { return toppings[hand->below(3)]; };
    tryAll({
        {"lays a piece right after \"Okay\"", 97, [&] { return layAfterOkay(); }},
        {"takes what waits right after \"Okay\"", 97, [&] { return takeAfterOkay(); }},
        {"reaches for the dough before it is there", 97, [&] { return reachForDough(); }},
        {"begins with a spare one at the oven's exit", 97, [&] { return openBesideSpare(); }},
        {"grabs where a dough has just been", 97, [&] { return grabDough(); }},
        {"moves an unready one to the next place", 97, [&] { return moveUnready(true); }},
        {"pushes an unready one a little", 97, [&] { return moveUnready(false); }},
        {"takes what comes out by its middle", 97, [&] { return takeOut(0, 0.4f, 1); }},
        {"takes what comes out by its edge", 97, [&] { return takeOut(0.75f, 1, 0.3f); }},
        {"takes what comes out just beside its edge", 90, [&] { return takeOut(1.02f, 1.2f, 0.3f); }},
        {"pulls a little at what comes out", 99, [&] { return pullALittle(); }},
        {"cuts from the crust", 97, [&] { return cutFrom(0.85f, 1, false); }},
        {"cuts from the wood beside it", 97, [&] { return cutFrom(1.02f, 1.25f, false); }},
        {"cuts from above or below the wood", 97, [&] { return cutFromAboveOrBelow(); }},
        {"scrolls from the left or right of the wood", 97, [&] { return scrollBesideWood(); }},
        {"cuts along the dashed line", 97, [&] { return cutAlongHint(); }},
        {"goes back to where the cut began", 97, [&] { return cutFrom(0.85f, 1.25f, true); }},
        {"cuts once too often", 99, [&] { return cutTooOften(); }},
        {"carries from the wood into the box", 97, [&] { return carryTo(State::boxed); }},
        {"carries from the wood into the oven", 97, [&] { return carryTo(State::enteringOven); }},
        {"carries from the wood into the warmer", 97, [&] { return carryTo(State::inWarmer); }},
        {"carries from the wood into the bin", 97, [&] { return carryTo(State::trashed); }},
        {"bakes a second one right after the first", 97, [&] { return bakeTwo(); }},
        {"bakes the next customer's pizza, too", 97, [&] { return bakeNext(); }},
        {"pulls into the oven, cheese in the hand", 94, [&] { return pullTopped(Topping::CHEESE); }},
        {"pulls into the oven, sauce in the hand", 94, [&] { return pullTopped(Topping::SAUCE); }},
        {"pulls into the oven, pepperoni in the hand", 94, [&] { return pullTopped(Topping::PEPPERONI); }},
        {"drags a topping to a pizza far aside", 93, [&] { return dragOutOfPot(); }},
        {"scrolls along the pots", 97, [&] { return browse(Topping::SAUCE); }},
        {"scrolls from the pots beside the pizzas", 97, [&] { return browse(anyPot(isBesidePizzas)); }},
        {"lets go too early on the way to the wood", 97,
         [&] { return dropEarly(baked(), kitchen->cuttingTable().cuttingArea(), 0.9f, State::onCuttingTable); }},
        {"draws it to the wood at the picture's edge", 97, [&] { return dropOnPart(false); }},
        {"draws a cut one to the box at the edge", 97, [&] { return dropOnPart(true); }},
        {"lets go too early on the way to the oven", 94, [&] { return pullToEdge(Topping::NONE, 1.7f, 4, false); }},
        {"pulls to the picture's edge and rests", 94, [&] { return pullToEdge(anyTopping(), 1.1f, 2, true); }},
        {"pulls to the picture's edge and lets go", 94, [&] { return pullToEdge(anyTopping(), 1.75f, 2.3f, false); }},
        {"pulls a baked one to the edge for 0.3 s", 97, [&] { return pullBaked(true, 0.33f); }},
        {"pulls a baked one to the edge for 0.7 s", 97, [&] { return pullBaked(true, 0.75f); }},
        {"pulls a baked one to the edge for longer", 97, [&] { return pullBaked(true, hand->between(1, 3)); }},
        {"pulls a baked one to any picture's edge", 97, [&] { return pullBaked(false, hand->between(0, 0.7f)); }},
        {"pulls one that needn't be cut to the edge", 97, [&] { return pullUncut(); }},
        {"drops a baked one just before the edge", 97, [&] { return dropBeforeEdge(); }},
        {"pulls a baked one back to the oven", 97, [&] { return pullBackToOven(); }},
        {"throws a baked one onto the oven's front", 97, [&] { return throwOnOvensFront(); }},
        {"paints at the picture's edge", 99, [&] { return paintAtEdge(false); }},
        {"paints at the edge, away from it, and rests", 99, [&] { return paintAtEdge(true); }},
        {"lays pieces at the picture's edge", 99, [&] { return layAtEdge(); }},
        {"stays when his last one is in the oven", 97, [&] { return bakeLast(false); }},
        {"... and dough for another on the table", 97, [&] { return bakeLast(true); }},
        {"hears the oven, with another on the table", 97, [&] { return hearOven(); }},
        {"taps while the view rides", 97, [&] { return pauseRide(); }},
        {"drags while the view glides", 97, [&] { return dragOnGlide(); }},
        {"taps a pot as the view comes to the dough", 90, [&] { return glideUntilSeen(spot().x), tapPot(); }},
        {"taps a pot as the view follows a pizza", 97, [&] { return follow(raw(true)), tapPot(); }},
        {"bakes one as the view comes to the dough", 97, [&] { return bakeOnGlide(false); }},
        {"bakes one as the view follows another", 97, [&] { return bakeOnGlide(true); }},
        {"takes one out as the view comes there", 97, [&] { return takeOutOnGlide(); }},
    });
}

TEST_F(Hands, ServeWholeOrders) {
    everywhere(2, [&] {
        const std::string pizza = std::array{"[sa, ch, 6]", "[sa, ch, pe, 4]", "[sa, ch, mu, 8]"}[number % 3];
        const int count = 1 + number % 2;
        begin(count == 2 ? pizza + pizza : pizza);
        const PizzaDefinition ordered = kitchen->state().order.pizzas.front();
        for (int i = 0; i < 300 && counter.handOvers.empty(); ++i) work(ordered, count);
        const bool isLost = counter.portions[Topping::NONE] != count;
        note("makes a whole order", counter.handOvers.empty() ? "it isn't done" : isLost ? "a pizza is lost" : nullptr);
    });
    judge("makes a whole order", 99);
    judge("  pulls it into the oven", 95);
    judge("  takes it out of the oven", 98);
    judge("  cuts it", 97);
    judge("  carries it into the box", 98);
}
