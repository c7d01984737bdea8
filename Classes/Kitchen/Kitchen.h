// What the oven and the other stations of a kitchen share.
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

// How one order is made: in a lesson, with helpers, cut by a helper.
struct KitchenRules {
    bool tutorial = false, helpers = true, autoCut = true;
};

// The order being made. By its number a pizza on its way to a box finds out whether its customer has gone.
struct KitchenOrder {
    int number = 0;
    std::vector<PizzaDefinition> pizzas;  // empty: nobody waits
    KitchenRules rules;
};

// The pizzas whose titles a delivery lists.
std::vector<PizzaDefinition> pizzasOf(const std::vector<std::string>& titles);

struct Kitchen {
    // How the castle's kitchen differs from the shop's.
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
    engine::RefPtr<engine::Node> held;          // by the finger; written by the gestures
    // `omniHelper`: a helper who does everything. `customerLocked`: the customer can't leave.
    bool open = false, omniHelper = false, customerLocked = false;
    std::function<void()> updateTutorialState;

    // A pizza on its way into a box. If its customer goes meanwhile, it returns to its place, which is kept free.
    engine::RefPtr<Pizza> boxing;
    Pizza::State boxingFrom = Pizza::State::flung;

    bool has(Mode mode) const { return modes & mode; }
    Pizza* pizzaIn(Pizza::State state, const Pizza* except = nullptr) const;
    // A pizza has this state, or may come back to it.
    bool isTaken(Pizza::State state, const Pizza* except = nullptr) const;
    bool contains(const Pizza* pizza) const;
    void forget(const Pizza* pizza);
    // By the order's rules; in the castle also while `omniHelper` is on.
    bool helpersAllowed() const;
    // A helper lays this topping on, half a pizza at a touch.
    bool helps(const Pizza* pizza, Topping topping) const;
    // A helper cuts this order's pizzas.
    bool cutsByItself() const;
    // Has every topping of a pizza somebody has ordered.
    bool isTopped(const Pizza* pizza) const;
    // Empty when the courier fetches nothing.
    std::vector<PizzaDefinition> couriersPizzas() const;
    // The pizza suits the courier's order better than the customer's.
    bool isForCourier(Pizza* pizza) const;
    // The customer or the courier wants this topping along with those on the pizza, and there is room for more. `pizza`
    // is null while the dough flies.
    bool isWanted(Topping topping, const Pizza* pizza) const;
    // Between two stations.
    static float gap();
};

// A pizza that the player lets go. Every station has `bool take(const DroppedPizza&)`. True: the station takes it, and
// it slides to its place there.
struct DroppedPizza {
    Pizza* pizza;
    engine::Vec2 finger;                        // where the player aimed, in the kitchen's space
    engine::Vec2 way;                           // of the finger, on the screen
    engine::Rect board;                         // empty without one
    engine::Vec2 middle = pizza->position();    // of the pizza, when the player aimed
    bool over(const engine::Rect& area) const;  // with the finger or the pizza's middle
};

// How badly sauce or cheese covers the pizza, from 0 to 100.
float rateCover(const MadePizza& pizza, Topping topping);
// Sauce or cheese is spread well enough for the first lesson.
bool isSpreadWell(const MadePizza& pizza, Topping topping);
// So little cheese that a customer misses it. Gaps in the sauce don't count: the cheese hides them.
bool lacksCheese(const MadePizza& pizza);

// From the pizza's middle to its edge, in the kitchen's space.
float reach(const Pizza* pizza);
// A finger that goes on from `from` past `to` comes across the pizza at `middle`.
bool leadsAcross(engine::Vec2 from, engine::Vec2 to, engine::Vec2 middle, float reach);
// The part of a way that lies within `radius` of (0, 0).
std::optional<std::pair<engine::Vec2, engine::Vec2>> partWithin(float radius, engine::Vec2 from, engine::Vec2 to);

// A part of a rectangle, in shares of its size.
engine::Rect shareOf(const engine::Rect& box, const engine::Rect& shares);

// The wooden board below a pizza on the prepare table; null without one.
engine::Node* boardOf(const Pizza* pizza);
// The board falls out of the kitchen, drawn at height `z`.
void dropBoard(Pizza* pizza, int z);

// How everything that the player lets go slides to its place.
constexpr float pizzaSlideSeconds = 0.35f;
engine::TimedAction* slideTo(engine::Vec2 place);
// Slides a pizza, and ends a slide that may still run: two would add up.
void slide(Pizza* pizza, engine::Vec2 place);
