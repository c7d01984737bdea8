// Short lessons about toppings: how many pepperoni, half-and-half, and two toppings on a whole pizza.
#pragma once

#include <string>
#include <vector>

#include "Content/Topping.h"
#include "Engine/Base/Geometry.h"

class Pizza;
class Teacher;
class ToppingShelf;
struct Kitchen;

class ToppingLessons {
public:
    void build(Kitchen& kitchen, Teacher& teacher, ToppingShelf& shelf);

    // True: the next dough that lands unlocks the pepperoni and begins their lesson. False: they are unlocked at once.
    void setPepperoniTutorialActive(bool active);
    bool isPepperoniTutorialActive() const { return pepperoniActive_; }
    // True: the lesson begins when the next dough lands.
    void setHalfAndHalfTutorialPending(bool pending) { halfAndHalfPending_ = pending; }

    void onDoughLanded();
    // Points the player to the dough: the pepperoni's lock opens only when the next dough lands.
    void onLockTapped(engine::Vec2 dough);
    // Explains the first order of a pizza with two toppings.
    void onKitchenOpen();

    // With each touch a helper tops only half the pizza. A player who waits for the other half is shown where to tap.
    void onHalfTopped(Pizza* pizza, Topping topping, engine::Vec2 place);
    void onTouch();

    void addPepperoniDialogBanner();
    void addHalfAndHalfDialogBanner();
    void addComboDialogBanner(Topping one, Topping other);

private:
    struct DemonstrationStep;
    void demonstrate(const std::vector<DemonstrationStep>& steps);

    Kitchen* kitchen_ = nullptr;
    Teacher* teacher_ = nullptr;
    ToppingShelf* shelf_ = nullptr;
    bool pepperoniActive_ = false;
    bool halfAndHalfPending_ = false;
    bool knowsHalves_ = false;
    bool points_ = false;
    Topping halfTopping_ = Topping::NONE;  // laid on one half most recently
    float halfSide_ = 0;                   // below 0: left of the middle
};
