#include "Shop/CounterPlant.h"

CounterPlant* CounterPlant::create(Type) {
    return engine::make<CounterPlant>();
}
void CounterPlant::showWithAnimation() {}
void CounterPlant::hideWithAnimation() {}
void CounterPlant::waitingForWater(std::function<void()>) {}
void CounterPlant::waitingForHarvest(std::function<void()>) {}
void CounterPlant::setCanBeWatered(bool) {}
