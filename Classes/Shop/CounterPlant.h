// The eggplant in its pot on the counter: watered once a day, it grows until it can be harvested.
#pragma once

#include <functional>

#include "Engine/Nodes/Sprite.h"

class CounterPlant : public engine::Node {
public:
    enum class Type { eggplant };
    static CounterPlant* create(Type type);

    // The plant man brings it, and takes it away again.
    void showWithAnimation();
    void hideWithAnimation();
    // Calls back once, after the next watering or harvest.
    void waitingForWater(std::function<void()> watered);
    void waitingForHarvest(std::function<void()> harvested);
    void setCanBeWatered(bool can);
};
