// Shows where the oven's oil is.
#pragma once

class Oven;
class Teacher;
struct Kitchen;

class BoosterLesson {
public:
    void build(Kitchen& kitchen, Teacher& teacher, Oven& oven);
    // Asked for by the tour that leads there.
    void pointToBoosterButton();

private:
    Kitchen* kitchen_ = nullptr;
    Teacher* teacher_ = nullptr;
    Oven* oven_ = nullptr;
};
