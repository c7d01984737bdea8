// Does the kitchen do what hasty hands mean? They make the same gestures again and again, each time a little different.
//
//     HANDS=300 build/test/Tests/test_Player --gtest_filter=Hands.* 2>/dev/null
//
// HANDS    so many hands in each window and kitchen, and a table: how many of a hundred gestures go well. It names the
//          last hand that has met a fault; 17-17 is only hand 17
// GESTURE  only those with this in their name
// MOUSE    each hand holds one; without HANDS every other does
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <numeric>

#include "Engine/Graphics/Frames.h"
#include "HastyHand.h"
#include "Kitchen/OpenKitchen.h"

using namespace engine;

namespace {

struct Place {
    const char* name;
    int width, height;
    bool late;  // with a longer counter and every topping: the oven is far away
};
constexpr Place places[] = {{"long", 1600, 720, false},  {"long+", 1600, 720, true},  {"usual", 1280, 720, false},
                            {"usual+", 1280, 720, true}, {"small", 1024, 768, false}, {"small+", 1024, 768, true}};
constexpr int day = 40;

// What has come of a gesture. Null: what the hand meant.
using Outcome = const char*;
constexpr Outcome slides = "the kitchen slides", notHere = "it can't be made in this place";

constexpr Topping toppings[] = {Topping::SAUCE, Topping::CHEESE, Topping::PEPPERONI};
bool isSpread(Topping topping) {
    return topping == Topping::SAUCE || topping == Topping::CHEESE;
}

// ======== Kitchens, and what happens in them

class Hands : public OpenKitchen {
protected:
    void everywhere(int usualHands, const std::function<void()>& play) {
        int first = 1, last = usualHands;
        if (wanted && std::sscanf(wanted, "%d-%d", &first, &last) == 1) last = std::exchange(first, 1);
        for (here = 0; here < std::size(places); ++here) {
            enter(places[here]);
            for (number = first; number <= last; ++number) play();
        }
        if (!wanted) return;
        std::printf("\n%43s", "");
        for (const Place& place : places) std::printf("%7s", place.name);
        std::printf("   must\n");
    }
    void note(const std::string& gesture, Outcome outcome) {
        if (outcome == notHere) return;
        Tally& tally = tallies[gesture];
        ++tally.tries[here];
        if (!outcome) return;
        ++tally.failures[here];
        tally.faults[outcome] = {tally.faults[outcome].first + 1, number};
    }
    // `share`: of a hundred, as many must go well.
    void judge(const std::string& gesture, int share) {
        if (!tallies.contains(gesture)) return;
        const Tally& tally = tallies[gesture];
        std::string faults;
        for (const auto& [what, fault] : tally.faults)
            faults += "  " + what + " " + std::to_string(fault.first) + " (" + std::to_string(fault.second) + ")";
        if (!wanted) {
            const int tries = std::accumulate(tally.tries.begin(), tally.tries.end(), 0);
            const int failures = std::accumulate(tally.failures.begin(), tally.failures.end(), 0);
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

    void enter(const Place& place) {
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
    void begin(const std::string& ordered) {
        stage.replace(Scene::create());
        pilot->step();
        counter = {};
        open({}, day);
        const bool mouse = std::getenv("MOUSE") || (!wanted && number % 2 == 0);
        hand.emplace(*pilot, *kitchen, unsigned(std::size(places) * std::size_t(number) + here), mouse);
        profile->repairOven(day - hand->below(10));
        radius = 0.2285f * kitchen->size().height;
        order(ordered);
    }

    // --- Pizzas to begin with
    Pizza* raw(bool ready) {
        takeDough();
        Pizza* pizza = kitchen->state().pizzas.back();
        for (const bool sauce : {true, false})
            if (ready) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
        lookAt(pizza);
        return pizza;
    }
    // On the spot beside the oven: where the picture may end.
    Pizza* lastRaw(bool ready) {
        Pizza* pizza = nullptr;
        while (kitchen->table().getEmptyPizzaSpot()) pizza = raw(ready);
        return pizza;
    }
    Pizza* anyRaw() { return hand->below(2) ? raw(true) : lastRaw(true); }
    // Its edge shows at the oven's end, or more of it.
    Pizza* baking() {
        const RefPtr<Pizza> pizza = raw(true);
        bring(pizza, oven());
        const float exit = kitchen->oven().exitArea().minX(), shown = exit + hand->between(0, 2.1f) * radius;
        pilot->runUntil([&] { return pizza->position().x + radius > shown || pizza->getState() == State::outOfOven; });
        hand->lookAt(exit - radius, kitchen->cuttingTable().cuttingArea().maxX());
        return pizza;
    }
    Pizza* baked() {
        Pizza* pizza = baking();
        pilot->runUntil([&] { return pizza->getState() == State::outOfOven; });
        return pizza;
    }
    Pizza* onWood(int cuts) {
        Pizza* pizza = baked();
        bring(pizza, wood());
        for (int i = 0; i < cuts; ++i) pizza->placeCut(90 + 60 * float(i), false, false);
        lookAt(pizza);
        return pizza;
    }
    // However far away.
    void bring(const Pizza* pizza, Vec2 place) {
        look(pizza->position());
        pilot->press(kitchen->toWorld(pizza->position()));
        pilot->move(kitchen->toWorld(pizza->position() + Vec2(0, -radius)));
        look(place);
        for (int i = 0; i < 2; ++i) pilot->move(kitchen->toWorld(place));
        pilot->release(kitchen->toWorld(place));
        wait(0.5);
    }

    // --- What is seen
    void lookAt(const Pizza* pizza) { hand->lookAt(pizza->position().x - radius, pizza->position().x + radius); }
    Vec2 oven() const { return kitchen->oven().entryArea().centre(); }
    Vec2 wood() const { return kitchen->cuttingTable().cuttingArea().centre(); }
    Vec2 bin() const {
        const Size size = frames.get("trash_right")->size();
        return {kitchen->size().width - Kitchen::gap() - size.width, size.height / 2};
    }
    // Somewhere on the pizza, up to so many radii from its middle.
    Vec2 on(const Pizza* pizza, float reach) { return hand->near(pizza->position(), reach * radius); }
    // So many radii to the right, or up to these half turns above and below.
    Vec2 way(float from, float to, float halfTurns) {
        return Vec2(radius * hand->between(from, to), 0).rotatedAround({}, pi * hand->between(-halfTurns, halfTurns));
    }
    Outcome find(const Pizza* pizza, State where) const {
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

    // --- The two gestures of which most are made
    Outcome carry(const RefPtr<Pizza>& pizza, Vec2 from, const std::function<void()>& go, State where) {
        const int worth = pizza->getExpenses();
        hand->press(from);
        go();
        // Whoever has reached for it too early waits a moment.
        for (int i = 0; i < 20 && pizza->getState() == State::inOven && !kitchen->state().held; ++i) hand->rest(0.04f);
        hand->letGo();
        wait(0.5);
        return pizza->getExpenses() != worth ? "it gets more toppings" : find(pizza, where);
    }
    Outcome carry(const RefPtr<Pizza>& pizza, Vec2 from, Vec2 to, State where) {
        return carry(
            pizza, from, [&] { hand->goTo(to); }, where);
    }
    // `way`: to the middle of the pizza.
    Outcome cut(const RefPtr<Pizza>& pizza, Vec2 way, bool back = false) {
        const Vec2 home = pizza->position(), start = hand->near(home - way, 0.03f * radius);
        const int cuts = pizza->getCutCount();
        hand->press(start);
        hand->goTo(hand->near(home + way.normalized() * (radius * hand->between(0.75f, 1.25f)), 0.15f * radius));
        if (back) hand->goTo(hand->near(start, 0.15f * radius));
        const bool isLifted = !back && pizza->position().distance(home) > 5;
        hand->letGo();
        wait(0.5);
        if (const Outcome outcome = find(pizza, State::onCuttingTable)) return outcome;
        if (isLifted || hand->hasSlid()) return isLifted ? "it is lifted" : slides;
        return (pizza->getCutCount() == cuts) == back ? nullptr : back ? "it is cut" : "it isn't cut";
    }

    // --- The others
    Outcome pullALittle();
    Outcome cutTooOften();
    Outcome bakeTwo();
    Outcome pullTopped(Topping inHand);
    Outcome dragOutOfPot();
    Topping potBesidePizzas();
    Outcome browse(Topping from);
    Outcome dropEarlyOnWood();
    Outcome pullToEdge(Topping inHand, float from, float to, bool goesOn);
    Outcome pauseRide();
    Outcome paintAtEdge(bool rests);
    void top(const Pizza* pizza, Topping topping);
    void work(const PizzaDefinition& ordered, int count);

    struct Tally {
        std::array<int, std::size(places)> tries = {}, failures = {};
        std::map<std::string, std::pair<int, int>> faults;  // how often, and the last hand
    };
    std::map<std::string, Tally> tallies;
    const char* wanted = std::getenv("HANDS");
    std::size_t here = 0;
    int number = 0;
    std::optional<HastyHand> hand;
    float radius = 0;  // of a pizza, in the kitchen's points
};

// ======== Gestures

Outcome Hands::pullALittle() {
    const RefPtr<Pizza> pizza = baking();
    pilot->runUntil([&] { return kitchen->oven().comesOut(pizza); });
    const Vec2 from = pizza->position() + way(0.7f, 0.95f, 0.25f);
    const Outcome outcome = carry(pizza, from, from + way(0.3f, 1, 0.4f), State::outOfOven);
    return pizza->getState() == State::onCuttingTable ? nullptr : outcome;
}

// Three cuts by habit, and four slices were ordered.
Outcome Hands::cutTooOften() {
    order("[sa, ch, 4]");
    const Outcome outcome = cut(onWood(2), way(1.05f, 1.3f, 0).rotatedAround({}, toRadians(hand->between(15, 45))));
    return outcome == slides ? outcome : nullptr;
}

Outcome Hands::bakeTwo() {
    const RefPtr<Pizza> first = raw(true), second = raw(true);
    bring(first, oven());
    wait(hand->between(0, 7.5f));
    lookAt(second);
    return carry(second, on(second, 0.9f), hand->near(oven(), 0.6f * radius), State::enteringOven);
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

// NONE: nothing stands between the pizzas and the oven.
Topping Hands::potBesidePizzas() {
    const float end = kitchen->table().getPizzaSpotRect(kitchen->table().spots().back()).maxX();
    std::vector<Topping> pots;
    for (const ToppingEntry& entry : toppingTable)
        if (kitchen->shelf().containerArea(entry.topping).minX() > end) pots.push_back(entry.topping);
    return pots.empty() ? Topping::NONE : pots[std::size_t(hand->below(int(pots.size())))];
}

// To see more of the kitchen.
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

// As soon as its edge is over the wood.
Outcome Hands::dropEarlyOnWood() {
    const RefPtr<Pizza> pizza = baked();
    const Vec2 edge(kitchen->cuttingTable().cuttingArea().minX(), wood().y), grip = hand->near({}, 0.9f * radius);
    return carry(pizza, pizza->position() + grip, edge - way(0.1f, 0.9f, 0) + grip, State::onCuttingTable);
}

// The oven lies beyond the picture, which ends so many radii beside the pizza.
Outcome Hands::pullToEdge(Topping inHand, float from, float to, bool goesOn) {
    const RefPtr<Pizza> pizza = anyRaw();
    if (inHand != Topping::NONE) take(inHand);
    if (!hand->lookUpTo(pizza->position().x + way(from, to, 0).x) || hand->sees(oven().x)) return notHere;
    const auto go = [&] {
        hand->goStraightTo({stage.visibleSize().width * hand->between(0.95f, 0.99f), hand->finger().y});
        if (!goesOn) return;
        hand->rest(hand->between(0.35f, 0.8f));
        hand->goTo(oven());
    };
    return carry(pizza, on(pizza, 0.4f), go, State::enteringOven);
}

Outcome Hands::pauseRide() {
    hand->lookUpTo(kitchen->cuttingTable().box().maxX());
    kitchen->onKitchenOpen();
    pilot->step(1 + hand->below(19));  // a mouse is on its way for a moment
    hand->tap({kitchen->fromWorld(stage.visibleSize() * 0.5f).x, 0.99f * kitchen->size().height});
    const float paused = kitchen->position().x;
    if (!pilot->runUntil([&] { return kitchen->position().x != paused; }, 60)) return "it doesn't go on";
    pilot->step(2);
    const float begun = std::abs(kitchen->position().x - paused);  // in a tenth of a second
    wait(3);
    const bool isSeen = begun > 0.02f * stage.visibleSize().width;
    return isSeen && begun > 0.06f * std::abs(kitchen->position().x - paused) ? "it jumps" : nullptr;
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

// Does what he sees first: cuts and boxes, takes out, tops and bakes, takes dough.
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
        // By its middle or, as he learns in time, by its board.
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

}  // namespace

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
        const RefPtr<Pizza> pizza = onWood(hand->below(2) ? 3 : 0);
        const std::map<State, Vec2> goals = {{State::boxed, kitchen->boxes().place()},
                                             {State::enteringOven, oven()},
                                             {State::inWarmer, kitchen->warmer().place()},
                                             {State::trashed, bin()}};
        return carry(pizza, on(pizza, 0.9f), hand->near(goals.at(where), 0.3f * radius), where);
    };
    const auto anyTopping = [this] { return toppings[hand->below(3)]; };
    const struct {
        std::string name;
        int share;  // of a hundred that must go well
        std::function<Outcome()> play;
    } gestures[] = {
        {"takes what comes out by its middle", 97, [&] { return takeOut(0, 0.4f, 1); }},
        {"takes what comes out by its edge", 97, [&] { return takeOut(0.75f, 1, 0.3f); }},
        {"takes what comes out just beside its edge", 90, [&] { return takeOut(1.02f, 1.2f, 0.3f); }},
        {"pulls a little at what comes out", 99, [&] { return pullALittle(); }},
        {"cuts from the crust", 97, [&] { return cutFrom(0.85f, 1, false); }},
        {"cuts from the wood beside it", 97, [&] { return cutFrom(1.02f, 1.25f, false); }},
        {"cuts along the dashed line", 97, [&] { return cutAlongHint(); }},
        {"goes back to where the cut began", 97, [&] { return cutFrom(0.85f, 1.25f, true); }},
        {"cuts once too often", 99, [&] { return cutTooOften(); }},
        {"carries from the wood into the box", 97, [&] { return carryTo(State::boxed); }},
        {"carries from the wood into the oven", 97, [&] { return carryTo(State::enteringOven); }},
        {"carries from the wood into the warmer", 97, [&] { return carryTo(State::inWarmer); }},
        {"carries from the wood into the bin", 97, [&] { return carryTo(State::trashed); }},
        {"bakes a second one right after the first", 97, [&] { return bakeTwo(); }},
        {"pulls into the oven, cheese in the hand", 94, [&] { return pullTopped(Topping::CHEESE); }},
        {"pulls into the oven, sauce in the hand", 94, [&] { return pullTopped(Topping::SAUCE); }},
        {"pulls into the oven, pepperoni in the hand", 94, [&] { return pullTopped(Topping::PEPPERONI); }},
        {"drags a topping to a pizza far aside", 93, [&] { return dragOutOfPot(); }},
        {"scrolls along the pots", 97, [&] { return browse(Topping::SAUCE); }},
        {"scrolls from the pots beside the pizzas", 97, [&] { return browse(potBesidePizzas()); }},
        {"lets go too early on the way to the wood", 97, [&] { return dropEarlyOnWood(); }},
        {"lets go too early on the way to the oven", 94, [&] { return pullToEdge(Topping::NONE, 1.7f, 4, false); }},
        {"pulls to the picture's edge and rests", 94, [&] { return pullToEdge(anyTopping(), 1.1f, 2, true); }},
        {"pulls to the picture's edge and lets go", 94, [&] { return pullToEdge(anyTopping(), 1.75f, 2.3f, false); }},
        {"paints at the picture's edge", 99, [&] { return paintAtEdge(false); }},
        {"paints at the edge, away from it, and rests", 99, [&] { return paintAtEdge(true); }},
        {"taps while the view rides", 97, [&] { return pauseRide(); }},
    };
    const std::string asked = std::getenv("GESTURE") ? std::getenv("GESTURE") : "";
    everywhere(5, [&] {
        for (const auto& gesture : gestures) {
            if (gesture.name.find(asked) == std::string::npos) continue;
            begin("[sa, ch, 6][sa, ch, 6]");
            note(gesture.name, gesture.play());
        }
    });
    for (const auto& gesture : gestures) judge(gesture.name, gesture.share);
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
