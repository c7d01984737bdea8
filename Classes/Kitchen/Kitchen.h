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

// How one order is made: whether as a lesson, with helpers, and cut by a helper.
struct KitchenRules {
    bool tutorial = false, helpers = true, autoCut = true;
};

// The order being made. Each order has a new `number`. If the number has changed when a pizza reaches its box, the
// pizza's customer has gone.
struct KitchenOrder {
    int number = 0;
    std::vector<PizzaDefinition> pizzas;  // empty: nobody waits
    KitchenRules rules;
    // Pizzas that were already in the oven or baked when this order came, and that its customer wouldn't like. A spare
    // pizza that the player puts back into the oven isn't spare any more: he wants it for this order.
    std::vector<engine::RefPtr<Pizza>> spares = {};
};

// Finds pizzas by the titles that a delivery lists.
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
    std::vector<engine::RefPtr<Pizza>> pizzas;  // from the table on, until they are in a box, the warmer or the bin
    engine::RefPtr<engine::Node> held;          // by the finger; written by the gestures
    // `omniHelper`: a helper who does everything. `customerLocked`: the customer can't leave.
    bool open = false, omniHelper = false, customerLocked = false;
    float sinceOpening = 0;  // seconds since the drawer last finished opening
    std::function<void()> updateTutorialState;

    // A pizza on its way into a box. If the customer leaves meanwhile, the pizza returns to where it came from: that
    // place is kept free.
    engine::RefPtr<Pizza> boxing;
    Pizza::State boxingFrom = Pizza::State::flung;

    bool has(Mode mode) const { return modes & mode; }
    Pizza* pizzaIn(Pizza::State state, const Pizza* except = nullptr) const;
    // A pizza is in this state, or will return to it if its customer leaves.
    bool isTaken(Pizza::State state, const Pizza* except = nullptr) const;
    bool contains(const Pizza* pizza) const;
    void forget(const Pizza* pizza);
    // By the order's rules; in the castle also while `omniHelper` is on.
    bool helpersAllowed() const;
    // A helper puts this topping on: each touch covers half the pizza.
    bool helps(const Pizza* pizza, Topping topping) const;
    // A helper cuts this order's pizzas.
    bool cutsByItself() const;
    // The pizza has every topping of one that the customer or the courier has ordered.
    bool isTopped(const Pizza* pizza) const;
    // Empty when the courier fetches nothing.
    std::vector<PizzaDefinition> couriersPizzas() const;
    // The pizza suits the courier's order better than the customer's.
    bool isForCourier(Pizza* pizza) const;
    // The customer would give the pizza at least three stars, if it is cut as he likes.
    bool isLiked(Pizza* pizza) const;
    // The customer has ordered such a pizza, however badly it is made, or would like it all the same.
    bool isForCustomer(Pizza* pizza) const;
    // The pizza is for the customer, and doesn't suit the courier's order better.
    bool isForBox(Pizza* pizza) const { return isForCustomer(pizza) && !isForCourier(pizza); }
    // The courier has ordered such a pizza, however badly it is made, but the customer hasn't.
    bool isOnlyForCourier(Pizza* pizza) const;
    // The pizza is one of `order.spares`.
    bool isSpare(const Pizza* pizza) const;
    // The customer or the courier wants this topping along with those on the pizza, and there is room for more. Always
    // true for sauce and cheese. `pizza` is null while the dough is still flying.
    bool isWanted(Topping topping, const Pizza* pizza) const;
    // Between two stations.
    static float gap();
};

// A pizza that the player lets go. Every station has `bool take(const DroppedPizza&)`. True: the station takes it, and
// it slides to its place there.
struct DroppedPizza {
    Pizza* pizza;
    engine::Vec2 finger;  // where the player meant to drop the pizza, in the kitchen's space: not always where the
                          // finger was lifted
    engine::Vec2 way;     // from the finger's first touch to its last, on the screen
    engine::Rect board;   // empty without one
    engine::Vec2 middle = pizza->position();    // of the pizza, when the player aimed
    bool over(const engine::Rect& area) const;  // `area` contains the finger or the pizza's middle
};

// How badly sauce or cheese covers the pizza, from 0 to 100.
float rateCover(const MadePizza& pizza, Topping topping);
// Sauce or cheese is spread well enough for the first lesson.
bool isSpreadWell(const MadePizza& pizza, Topping topping);
// There is so little cheese that a customer notices. Gaps in the sauce don't count: the cheese hides them.
bool lacksCheese(const MadePizza& pizza);

// From the pizza's middle to its edge, in the kitchen's space.
float reach(const Pizza* pizza);
// True if the line from `from` through `to` crosses the pizza around `middle`.
bool leadsAcross(engine::Vec2 from, engine::Vec2 to, engine::Vec2 middle, float reach);
// The part of the way from `from` to `to` that lies within `radius` of (0, 0). Empty if no part does.
std::optional<std::pair<engine::Vec2, engine::Vec2>> partWithin(float radius, engine::Vec2 from, engine::Vec2 to);

// A part of `box`. `shares`: its place and size, as fractions of the box's size.
engine::Rect shareOf(const engine::Rect& box, const engine::Rect& shares);

// The wooden board below a pizza on the prepare table; null without one.
engine::Node* boardOf(const Pizza* pizza);
// Lets the board fall out of the kitchen. `z`: its drawing order meanwhile.
void dropBoard(Pizza* pizza, int z);

// How a pizza that is let go slides to its place.
constexpr float pizzaSlideSeconds = 0.35f;
engine::TimedAction* slideTo(engine::Vec2 place);
// Slides a pizza to `place`. Ends a slide that is still running, as two would add up.
void slide(Pizza* pizza, engine::Vec2 place);
