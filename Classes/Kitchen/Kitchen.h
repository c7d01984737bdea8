// What the stations of a kitchen share.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Content/PizzaDefinition.h"
#include "Engine/Actions/Action.h"
#include "Kitchen/KitchenDelegate.h"
#include "Pizza/Pizza.h"

// What the host allows for one order.
struct KitchenRules {
    bool tutorial = false, helpers = true, autoCut = true;
};

// The order being made. Its number tells a late pizza that its customer has gone.
struct KitchenOrder {
    int number = 0;
    std::vector<PizzaDefinition> pizzas;  // empty: nobody waits
    KitchenRules rules;
};

// What a delivery's titles stand for.
std::vector<PizzaDefinition> pizzasOf(const std::vector<std::string>& titles);

struct Kitchen {
    // How a host's kitchen differs from the shop's.
    enum Mode : std::uint8_t {
        withoutWarmer = 1,
        withoutEggplant = 2,
        withoutWheat = 4,
        withoutLateToppings = 8,
        castleOven = 16,
        steadyOven = 32,
        withoutAutoCutter = 64,
        namesToppings = 128,
    };

    engine::Node* room = nullptr;  // parent of every picture and pizza
    KitchenDelegate* host = nullptr;
    std::uint8_t modes = 0;
    KitchenOrder order;                         // written by KitchenLayer
    std::vector<engine::RefPtr<Pizza>> pizzas;  // on the table, in the oven, on the cutting table
    engine::RefPtr<engine::Node> held;          // written by the gestures
    bool open = false, omniHelper = false, customerLocked = false;
    std::function<void()> updateTutorialState;

    // On its way into a box that hasn't closed yet. Should its customer go, it returns: its place is kept.
    engine::RefPtr<Pizza> boxing;
    Pizza::State boxingFrom = Pizza::State::flung;

    bool has(Mode mode) const { return modes & mode; }
    Pizza* pizzaIn(Pizza::State state, const Pizza* except = nullptr) const;
    // Lies there, or may come back there.
    bool isTaken(Pizza::State state, const Pizza* except = nullptr) const;
    bool contains(const Pizza* pizza) const;
    void forget(const Pizza* pizza);
    // The order's word; in the castle also while the omni helper is on.
    bool helpersAllowed() const;
    // A helper lays this topping on, half a pizza at a touch.
    bool helps(const Pizza* pizza, Topping topping) const;
    bool cutsByItself() const;
    // Has every topping of a pizza that somebody has ordered.
    bool isTopped(const Pizza* pizza) const;
    // Empty when he fetches nothing.
    std::vector<PizzaDefinition> couriersPizzas() const;
    // Fits what the courier will fetch better than what the guest has ordered.
    bool isForCourier(Pizza* pizza) const;
    // Guest or courier has ordered it together with all that lies there, and there is room for more. Null: bare dough.
    bool isWanted(Topping topping, const Pizza* pizza) const;
    // Between two stations.
    static float gap();
};

// A pizza that the player lets go. Every station has `bool take(const DroppedPizza&)`.
// True: it is mine and on its way to its place.
struct DroppedPizza {
    Pizza* pizza;
    engine::Vec2 finger;                        // in the kitchen's space, where he has seen it
    engine::Vec2 way;                           // that the finger has gone, on the screen
    engine::Rect board;                         // empty without one
    engine::Vec2 middle = pizza->position();    // of the pizza, likewise
    bool over(const engine::Rect& area) const;  // with the finger or its middle
};

// The demerit of sauce or cheese.
float rateCover(const MadePizza& pizza, Topping topping);
// Sauce or cheese covers the pizza as the first lesson asks it.
bool isSpreadWell(const MadePizza& pizza, Topping topping);
// So little that a guest misses it. Gaps in the sauce below can't be seen.
bool lacksCheese(const MadePizza& pizza);

// From its middle to its edge, in the kitchen's space.
float reach(const Pizza* pizza);
// Whoever goes on like this comes across the pizza that lies there.
bool leadsAcross(engine::Vec2 from, engine::Vec2 to, engine::Vec2 middle, float reach);
// The part of a way that lies so close to the middle of its space.
std::optional<std::pair<engine::Vec2, engine::Vec2>> partWithin(float radius, engine::Vec2 from, engine::Vec2 to);

// A part of a box, in shares of its size.
engine::Rect shareOf(const engine::Rect& box, const engine::Rect& shares);

// The wooden board below a pizza on the prepare table; null without one.
engine::Node* boardOf(const Pizza* pizza);
// The board falls out of the kitchen, drawn at height `z`.
void dropBoard(Pizza* pizza, int z);

// To its place, as everything that the player lets go moves.
constexpr float pizzaSlideSeconds = 0.35f;
engine::TimedAction* slideTo(engine::Vec2 place);
// The same, in place of a slide that may still run: two would add up.
void slide(Pizza* pizza, engine::Vec2 place);
