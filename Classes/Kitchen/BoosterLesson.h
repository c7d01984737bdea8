// Shows where the oven's oil is.
#pragma once

#include <functional>

class KitchenCamera;
class Oven;
class Teacher;
struct Kitchen;

class BoosterLesson {
public:
    // `goOn` leads back to the work that it has interrupted.
    void build(Kitchen& kitchen, Teacher& teacher, Oven& oven, KitchenCamera& camera, std::function<void()> goOn);
    // Asked for by the tour that leads there.
    void pointToBoosterButton();

private:
    void point();

    Kitchen* kitchen_ = nullptr;
    Teacher* teacher_ = nullptr;
    Oven* oven_ = nullptr;
    KitchenCamera* camera_ = nullptr;
    bool ledAway_ = false;  // to the oven, whatever he was doing
};
