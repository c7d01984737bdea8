// Short lessons about toppings: how many pepperoni, what half-and-half means, and what it doesn't.
#pragma once

#include <string>
#include <vector>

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
    // The first order of a pepperoni and sausage pizza is explained.
    void onKitchenOpen();

    void addPepperoniDialogBanner();
    void addHalfAndHalfDialogBanner();
    void addComboDialogBanner();

private:
    struct DemonstrationStep;
    void demonstrate(const std::vector<DemonstrationStep>& steps);

    Kitchen* kitchen_ = nullptr;
    Teacher* teacher_ = nullptr;
    ToppingShelf* shelf_ = nullptr;
    bool pepperoniActive_ = false;
    bool halfAndHalfPending_ = false;
};
