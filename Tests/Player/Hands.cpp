/*
 * Lets a simulated hand make gestures in six kitchens and counts which ones go wrong. The loop in
 * `everywhere` sets the shared `here` and `number`, launches the game for a place and runs the
 * play function, which calls `begin` for a fresh scene and a new `hand`. A gesture then prepares
 * its pizza with exact moves of `pilot`, makes the move under test with `hand`, and returns an
 * Outcome. These outcomes pile up in `tallies` through `note`, and `judge` turns them into a test
 * result or a table row, so it must come after `everywhere`.
 */
#include "Hands.h"

#include <cmath>
#include <cstdio>
#include <memory>
#include <numeric>

#include "Engine/Graphics/Frames.h"

using namespace engine;

namespace {
constexpr int day = 40;
}  // namespace

// ======== The table

void Hands::tryAll(const std::vector<Gesture>& gestures) {
    const std::string asked = std::getenv("GESTURE") ? std::getenv("GESTURE") : "";
    everywhere(5, [&] {
        for (const Gesture& gesture : gestures) {
            if (gesture.name.find(asked) == std::string::npos) continue;
            begin("[sa, ch, 6][sa, ch, 6]");
            note(gesture.name, gesture.play());
        }
    });
    // A gesture that was filtered out, or was `notHere` at each try, has no tally, and `judge`
    // passes over it.
    for (const Gesture& gesture : gestures) judge(gesture.name, gesture.percent);
}

// A range in HANDS sets both ends. For a single number such as 300, sscanf fills only `first`, so
// the exchange moves it to `last` and starts at 1. Afterwards `here` is one past the last place:
// `note` and `begin` may only run inside `play`.
void Hands::everywhere(int usualHands, const std::function<void()>& play) {
    int first = 1, last = usualHands;
    if (wanted && std::sscanf(wanted, "%d-%d", &first, &last) == 1) last = std::exchange(first, 1);
    for (here = 0; here < std::size(places); ++here) {
        enter(places[here]);
        for (number = first; number <= last; ++number) play();
    }
    if (!wanted) return;
    // The widths here, 43 and then 7 for a column, must match those of the rows that `judge`
    // prints.
    std::printf("\n%43s", "");
    for (const Place& place : places) std::printf("%7s", place.name);
    std::printf("   must\n");
}

// `notHere` is recognised by its address, so a gesture must return that very array, not an equal
// text. Such a try isn't counted at all. Faults are grouped by their text instead.
void Hands::note(const std::string& gesture, Outcome outcome) {
    if (outcome == notHere) return;
    Tally& tally = tallies[gesture];
    ++tally.tries[here];
    if (!outcome) return;
    ++tally.failures[here];
    tally.faults[outcome] = {tally.faults[outcome].first + 1, number};
}

void Hands::judge(const std::string& gesture, int share) {
    if (!tallies.contains(gesture)) return;
    const Tally& tally = tallies[gesture];
    std::string faults;
    for (const auto& [what, fault] : tally.faults)
        faults += "  " + what + " " + std::to_string(fault.first) + " (" + std::to_string(fault.second) + ")";
    if (!wanted) {
        const int tries = std::accumulate(tally.tries.begin(), tally.tries.end(), 0);
        const int failures = std::accumulate(tally.failures.begin(), tally.failures.end(), 0);
        // Leaves room for chance: two square roots of the expected failures on top of them. For 30
        // tries at 97 percent, 0.9 + 2 * 0.95 gives 2.8, so 2 failures pass and 3 don't.
        const float usual = float(tries) * float(100 - share) / 100;
        EXPECT_LE(failures, int(usual + 2 * std::sqrt(usual))) << gesture << ", of " << tries << ":" << faults;
        return;
    }
    std::printf("%-43s", gesture.c_str());
    for (std::size_t i = 0; i < std::size(places); ++i) {
        const int tries = tally.tries[i], well = tries - tally.failures[i];
        std::printf("%7s", tries > 0 ? std::to_string(100 * well / tries).c_str() : "-");
    }
    std::printf("%7d%s\n", share, faults.c_str());
}

// ======== Kitchens

void Hands::enter(const Place& place) {
    Pilot::Settings settings;
    settings.width = place.width;
    settings.height = place.height;
    launch(settings);
    own("PizzaWarmer");
    if (place.late) own("BigCounter");
    for (const auto& [topping, item] : game->getToppingItems())
        if (place.late || topping == Topping::MUSHROOM || topping == Topping::OLIVE) game->unlockTopping(topping);
    for (const char* sheet : {"Kitchen Sprites", "Pizza", "pizzabox_dorere"}) game->loadSpritesheet(sheet);
}

void Hands::begin(const std::string& ordered) {
    stage.replace(Scene::create());
    pilot->step();
    counter = {};
    open({}, day);
    // Only whether MOUSE is set counts, not its value.
    const bool mouse = std::getenv("MOUSE") || (!wanted && number % 2 == 0);
    // The profile outlives the scene, so helpers that the previous gesture hired must go.
    for (const char* helper : helpers) profile->deactivateUpgradeItem(helper);
    profile->deactivateUpgradeItem("AutoCutter");
    // The number differs for each pair of hand and place: hand 17 in the third place gets 6 * 17 +
    // 2 = 104, whichever other hands play. So a single hand can be repeated alone.
    hand.emplace(*pilot, *kitchen, unsigned(std::size(places) * std::size_t(number) + here), mouse);
    profile->repairOven(day - hand->below(10));
    // Gestures measure their distances in this radius, so it must be set before they start.
    radius = 0.2285f * kitchen->size().height;
    order(ordered);
}

void Hands::openFor(const std::string& ordered, int frames) {
    drawer->close({});
    wait(1);
    kitchen->clearOrder();
    kitchen->addNewOrder(parseOrderText(ordered));
    // The wait may give up before the drawer is open. The callback can then run after this method
    // has returned, so it shares ownership of the flag.
    const auto isOpen = std::make_shared<bool>(false);
    drawer->open([isOpen] { *isOpen = true; });
    pilot->runUntil([&isOpen] { return *isOpen; }, frames);
}

// ======== Pizzas to begin with

Pizza* Hands::raw(bool ready) {
    takeDough();
    Pizza* pizza = kitchen->state().pizzas.back();
    for (const bool sauce : {true, false})
        if (ready) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
    lookAt(pizza);
    return pizza;
}

// Fills the table until no spot is free, and returns the pizza made last, or null if there was no
// free spot to begin with.
Pizza* Hands::lastRaw(bool ready) {
    Pizza* pizza = nullptr;
    while (kitchen->table().getEmptyPizzaSpot()) pizza = raw(ready);
    return pizza;
}

Pizza* Hands::rawBesideSpot(bool ready) {
    // At most two fewer than there are spots, so that one stays free beside the returned pizza;
    // `moveUnready` needs it as its goal.
    for (int others = hand->below(int(kitchen->table().spots().size()) - 1); others > 0; --others) raw(false);
    return raw(ready);
}

Pizza* Hands::baking(float from, float to) {
    const RefPtr<Pizza> pizza = raw(true);
    bring(pizza, oven());
    const float exit = kitchen->oven().exitArea().minX(), shown = exit + hand->between(from, to) * radius;
    // The right edge leads: to show 0.5 radii, the middle is still half a radius before the exit.
    // The state ends the wait if the pizza is out sooner.
    pilot->runUntil([&] { return pizza->position().x + radius > shown || pizza->getState() == State::outOfOven; });
    hand->lookAt(exit - radius, kitchen->cuttingTable().cuttingArea().maxX());
    return pizza;
}

Pizza* Hands::baked() {
    Pizza* pizza = baking();
    pilot->runUntil([&] { return pizza->getState() == State::outOfOven; });
    return pizza;
}

Pizza* Hands::onWood(int cuts) {
    Pizza* pizza = baked();
    bring(pizza, wood());
    // Lays the cuts directly, at 90, 150 and 210 degrees: three make six slices.
    for (int i = 0; i < cuts; ++i) pizza->placeCut(90 + 60 * float(i), false, false);
    lookAt(pizza);
    return pizza;
}

// Sets the scene without the hand's inaccuracy. The view moves while the pizza is held, so `place`
// is converted to world space only after `look`.
void Hands::bring(const Pizza* pizza, Vec2 place) {
    look(pizza->position());
    pilot->press(kitchen->toWorld(pizza->position()));
    pilot->move(kitchen->toWorld(pizza->position() + Vec2(0, -radius)));
    look(place);
    for (int i = 0; i < 2; ++i) pilot->move(kitchen->toWorld(place));
    pilot->release(kitchen->toWorld(place));
    wait(0.5);
}

// ======== What is seen

Vec2 Hands::leftBin() const {
    const Size size = frames.get("trash_left")->size();
    return {0.75f * size.width, size.height / 2};
}

Vec2 Hands::rightBin() const {
    const Size size = frames.get("trash_right")->size();
    return {kitchen->size().width - Kitchen::gap() - size.width, size.height / 2};
}

Vec2 Hands::emptyPlace() const {
    return {kitchen->fromWorld(stage.visibleSize() * 0.5f).x, 0.99f * kitchen->size().height};
}

// With `halfTurns` 1 it may point anywhere, with 0.3 up to 54 degrees off, with 0 straight right.
Vec2 Hands::way(float from, float to, float halfTurns) {
    return Vec2(radius * hand->between(from, to), 0).rotatedAround({}, pi * hand->between(-halfTurns, halfTurns));
}

Outcome Hands::find(const Pizza* pizza, State where) const {
    // Indexed by the value of State, so the texts must keep the order of that enum.
    constexpr Outcome elsewhere[] = {"",
                                     "it is thrown away",
                                     "it stays on the table",
                                     "it is baked again",
                                     "it stays in the oven",
                                     "it stays at the oven",
                                     "it lies on the wood",
                                     "it is boxed",
                                     "it is in the warmer"};
    if (pizza->getState() == where) return nullptr;
    return hand->hasSlid() ? slides : elsewhere[std::size_t(pizza->getState())];
}

// ======== The two gestures of which most are made

Outcome Hands::carry(const RefPtr<Pizza>& pizza, Vec2 from, const std::function<void()>& go, State where) {
    // A change in expenses shows that the gesture dropped toppings on the pizza. This is reported
    // even if the pizza arrives where it should.
    const int worth = pizza->getExpenses();
    hand->press(from);
    go();
    // A hand that has reached for the pizza too early waits for it.
    for (int i = 0; i < 60 && pizza->getState() == State::inOven && !kitchen->state().held; ++i) hand->rest(0.04f);
    hand->letGo();
    wait(0.5);
    return pizza->getExpenses() != worth ? "it gets more toppings" : find(pizza, where);
}

Outcome Hands::carry(const RefPtr<Pizza>& pizza, Vec2 from, Vec2 to, State where) {
    return carry(
        pizza, from, [&] { hand->goTo(to); }, where);
}

Outcome Hands::cut(const RefPtr<Pizza>& pizza, Vec2 way, bool back) {
    const Vec2 home = pizza->position(), start = hand->near(home - way, 0.03f * radius);
    const int cuts = pizza->getCutCount();
    hand->press(start);
    hand->goTo(hand->near(home + way.normalized() * (radius * hand->between(0.75f, 1.25f)), 0.15f * radius));
    if (back) hand->goTo(hand->near(start, 0.15f * radius));
    // Must be measured before the hand lets go, while a lifted pizza is still away from its place.
    const bool isLifted = !back && pizza->position().distance(home) > 5;
    hand->letGo();
    wait(0.5);
    if (const Outcome outcome = find(pizza, State::onCuttingTable)) return outcome;
    if (isLifted || hand->hasSlid()) return isLifted ? "it is lifted" : slides;
    // Without `back` the count must have changed, with `back` it must be the same.
    return (pizza->getCutCount() == cuts) == back ? nullptr : back ? "it is cut" : "it isn't cut";
}
