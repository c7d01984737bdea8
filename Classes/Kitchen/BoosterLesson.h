// Shows the player the button that oils the oven.
#pragma once

#include <functional>

class KitchenCamera;
class Oven;
class Teacher;
struct Kitchen;

class BoosterLesson {
public:
    // `goOn` turns the view back to the player's work.
    void build(Kitchen& kitchen, Teacher& teacher, Oven& oven, KitchenCamera& camera, std::function<void()> goOn);
    // Begins the lesson; called by TutorialSystem.
    void pointToBoosterButton();

private:
    void point();

    Kitchen* kitchen_ = nullptr;
    Teacher* teacher_ = nullptr;
    Oven* oven_ = nullptr;
    KitchenCamera* camera_ = nullptr;
    bool ledAway_ = false;  // the lesson has turned the view to the oven
};
