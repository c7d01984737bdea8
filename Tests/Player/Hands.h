// Hasty hands play in kitchens of every kind, and a table tells how many of their gestures go well.
#pragma once

#include <array>
#include <cstdlib>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "HastyHand.h"
#include "Kitchen/OpenKitchen.h"

// What went wrong with a gesture. Null: it did what the hand meant.
using Outcome = const char*;
inline constexpr char slides[] = "the kitchen slides", notHere[] = "it can't be made in this place";

inline constexpr Topping toppings[] = {Topping::SAUCE, Topping::CHEESE, Topping::PEPPERONI};
inline constexpr const char* helpers[] = {"AutoSaucer", "AutoCheeser", "PepeponiBuddy"};  // each lays one of `toppings`

class Hands : public OpenKitchen {
protected:
    struct Gesture {
        std::string name;
        int percent;  // how many in a hundred must go well
        std::function<Outcome()> play;
    };
    void tryAll(const std::vector<Gesture>& gestures);
    void everywhere(int usualHands, const std::function<void()>& play);
    void note(const std::string& gesture, Outcome outcome);
    // `share`: how many in a hundred must go well.
    void judge(const std::string& gesture, int share);

    void begin(const std::string& ordered);
    // Opens the kitchen for the next customer, but doesn't wait until the picture stands still. `frames`: how long it
    // waits for the drawer at most.
    void openFor(const std::string& ordered, int frames = 3000);

    // --- Pizzas to begin with
    Pizza* raw(bool ready);
    // A raw pizza on the spot next to the oven. The oven itself may be out of sight.
    Pizza* lastRaw(bool ready);
    Pizza* anyRaw(bool ready = true) { return hand->below(2) ? raw(ready) : lastRaw(ready); }
    // A raw pizza with a free spot to its right.
    Pizza* rawBesideSpot(bool ready);
    // A pizza that is just coming out of the oven: `from` to `to` radii of it show. Below 0: it is still inside.
    Pizza* baking(float from = 0, float to = 2.1f);
    Pizza* baked();
    Pizza* onWood(int cuts);
    // Carries the pizza to `place`, however far away that is.
    void bring(const Pizza* pizza, engine::Vec2 place);

    // Hires all `helpers`, for this gesture only.
    void hireHands() {
        for (const char* helper : helpers) own(helper);
    }

    // --- What is seen
    void lookAt(const Pizza* pizza) { hand->lookAt(pizza->position().x - radius, pizza->position().x + radius); }
    engine::Vec2 oven() const { return kitchen->oven().entryArea().centre(); }
    engine::Vec2 wood() const { return kitchen->cuttingTable().cuttingArea().centre(); }
    engine::Vec2 leftBin() const;
    engine::Vec2 rightBin() const;
    engine::Vec2 spot() const {
        return kitchen->table().getPizzaSpotRect(kitchen->table().getEmptyPizzaSpot()).centre();
    }
    // A place in the picture where there is nothing to touch.
    engine::Vec2 emptyPlace() const;
    // Where the next baked pizza will lie.
    engine::Vec2 atExit() { return hand->near(kitchen->oven().exitArea().centre(), 0.5f * radius); }
    // Somewhere on the pizza, up to `reach` radii from its middle.
    engine::Vec2 on(const Pizza* pizza, float reach) { return hand->near(pizza->position(), reach * radius); }
    // A random vector, `from` to `to` radii long. It points right, turned by up to `halfTurns` to either side.
    engine::Vec2 way(float from, float to, float halfTurns);
    // 1: right, -1: left.
    float anySide() { return hand->below(2) ? 1 : -1; }
    Outcome find(const Pizza* pizza, State where) const;

    // --- The two gestures that most others are made of
    Outcome carry(const engine::RefPtr<Pizza>& pizza, engine::Vec2 from, const std::function<void()>& go, State where);
    Outcome carry(const engine::RefPtr<Pizza>& pizza, engine::Vec2 from, engine::Vec2 to, State where);
    // `way`: from the cut's start to the pizza's middle.
    Outcome cut(const engine::RefPtr<Pizza>& pizza, engine::Vec2 way, bool back = false);

    // --- The others
    Outcome layAfterOkay();
    Outcome takeAfterOkay();
    Outcome reachForDough();
    Outcome openBesideSpare();
    Outcome grabDough();
    Outcome moveUnready(bool toNext);
    Outcome pullALittle();
    Outcome cutTooOften();
    Outcome cutFromAboveOrBelow();
    Outcome scrollBesideWood();
    Outcome bakeTwo();
    Outcome bakeNext();
    Outcome pullTopped(Topping inHand);
    Outcome dragOutOfPot();
    Topping anyPot(const std::function<bool(const engine::Rect&)>& suits);
    Outcome browse(Topping from);
    Outcome dropEarly(const engine::RefPtr<Pizza>& pizza, const engine::Rect& place, float away, State where);
    Outcome dropAtEdge(const engine::RefPtr<Pizza>& pizza, const engine::Rect& place, float in, float rest,
                       State where);
    Outcome dropOnPart(bool isCut);
    Outcome dropBeforeEdge();
    engine::Vec2 rightEdge();
    Outcome pullToEdge(Topping inHand, float from, float to, bool goesOn);
    void hideWood(const Pizza* pizza);
    Outcome pullBaked(bool isHidden, float seconds, State where = State::onCuttingTable);
    Outcome pullUncut();
    Outcome pullBackToOven();
    Outcome throwOnOvensFront();
    void glide(float right);
    void waitUntilSeen(float goal);
    void glideUntilSeen(float goal);
    void follow(const engine::RefPtr<Pizza>& pizza);
    Outcome tapPot();
    Outcome bakeOnGlide(bool follows);
    Outcome takeOutOnGlide();
    engine::Vec2 missOnGlide();
    void fling(engine::Vec2 way);
    Outcome dragOnGlide();
    Outcome pauseRide();
    Outcome bakeLast(bool hasNext);
    Outcome hearOven();
    Outcome paintAtEdge(bool rests);
    Outcome layAtEdge();
    void top(const Pizza* pizza, Topping topping);
    void work(const PizzaDefinition& ordered, int count);

    // --- From memory
    Outcome inSameView(Outcome outcome);
    Outcome throwOn(const engine::RefPtr<Pizza>& pizza, engine::Vec2 from, State where, float hold = 0);
    Outcome throwOn(const engine::RefPtr<Pizza>& pizza, State where, float hold = 0);
    Outcome cutFromMemory(const engine::RefPtr<Pizza>& pizza, engine::Vec2 middle);
    Outcome throwAndTakeDough(float hold);
    Outcome throwSpare();
    Outcome throwShort();
    Outcome throwTwo();
    Outcome throwCut(State where);
    Outcome throwTooFar();
    Outcome throwAndCut();
    Outcome putDownAndCut();
    Outcome cutNext();
    Outcome cutBesideIt();
    Outcome bakeBesideOthers();
    Outcome putDoughAnywhere();
    Outcome takeByRim();
    Outcome takeBeforeItShows();
    Outcome pullWhileItBakes();
    Outcome reachForNothing();
    Outcome carryAfterFling(const engine::RefPtr<Pizza>& pizza, float side, engine::Vec2 to, State where);

    // --- With sauce or cheese in the hand
    Topping scoopFor(const Pizza* left, const Pizza* right, bool cheese = false);
    engine::Vec2 beside(const Pizza* pizza, float from, float to);
    engine::Vec2 cornerOfBoard(const Pizza* pizza);
    void rub(const Pizza* left, const Pizza* right);
    Outcome spreadFromBeside(bool round);
    Outcome stopBeforePizza();
    Outcome scrollBelowPizza();
    Outcome carryWithLadle(bool hired);
    Outcome rubPastCrust();
    Outcome spreadOnLanding(bool fromPot);
    Outcome strokeOverTwo(bool vegan);
    Outcome rubOverAll();
    Outcome endFarAside();
    Outcome rubHired();
    Outcome pullHired();

    const char* wanted = std::getenv("HANDS");
    int number = 0;
    std::optional<HastyHand> hand;
    float radius = 0;  // of a pizza, in the kitchen's space

private:
    struct Place {
        const char* name;
        int width, height;
        bool late;  // late in the game: a longer counter and every topping put the oven far away
    };
    static constexpr Place places[] = {{"long", 1600, 720, false},  {"long+", 1600, 720, true},
                                       {"usual", 1280, 720, false}, {"usual+", 1280, 720, true},
                                       {"small", 1024, 768, false}, {"small+", 1024, 768, true}};
    void enter(const Place& place);

    struct Tally {
        std::array<int, std::size(places)> tries = {}, failures = {};
        std::map<std::string, std::pair<int, int>> faults;  // how often each has happened, and to which hand last
    };
    std::map<std::string, Tally> tallies;
    std::size_t here = 0;
};
