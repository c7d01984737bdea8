#include "Kitchen/Oven.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void Oven::build(Kitchen&, float) {}
engine::Vec2 Oven::placeFor(Pizza::State) const {
    return {};
}
bool Oven::take(const DroppedPizza&) {
    return false;
}
void Oven::updateOven(float) {}
void Oven::setOvenHealth(int) {}
void Oven::doOilOven(OilOvenLayer::OilViewResult) {}
void Oven::oilOven() {}
void Oven::startOvenBreakdown() {}
void Oven::fixOvenBreakdown() {}
Colour gaugeColour(int) {
    return {};
}
