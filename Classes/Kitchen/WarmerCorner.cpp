#include "Kitchen/WarmerCorner.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void WarmerCorner::build(Kitchen&, engine::Vec2, OrderBoxes&, RatePizzas) {}
engine::Rect WarmerCorner::box() const {
    return {};
}
engine::Vec2 WarmerCorner::place() const {
    return {};
}
bool WarmerCorner::take(const DroppedPizza&) {
    return false;
}
void WarmerCorner::closeWarmerPizzaBox(Pizza*) {}
void WarmerCorner::openWarmerUI() {}
void WarmerCorner::onWarmerPizzasSelected(const std::map<int, bool>&) {}
void WarmerCorner::onDorereDeliveryTime() {}
void WarmerCorner::onDorerePizzasSelected(const std::map<int, bool>&) {}
