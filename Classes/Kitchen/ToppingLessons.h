// Short lessons about toppings: how many pepperoni, what half-and-half means, and what it doesn't.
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

    // Begins with the next dough that lands. Stopped, the pepperoni are unlocked all the same.
    void setPepperoniTutorialActive(bool active);
    bool isPepperoniTutorialActive() const { return pepperoniActive_; }
    // Begins with the next dough that lands.
    void setHalfAndHalfTutorialPending(bool pending) { halfAndHalfPending_ = pending; }

    void onDoughLanded();
    // Pepperoni open with the next dough: whoever taps their lock is shown where it lies.
    void onLockTapped(engine::Vec2 dough);
    // The first order of a pizza with two toppings is explained.
    void onKitchenOpen();

    // A hired hand lays a topping on one half only. Whoever waits for the other one is shown where to tap.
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
    Topping halfTopping_ = Topping::NONE;  // on one half so far
    float halfSide_ = 0;                   // left of the middle below 0
};
