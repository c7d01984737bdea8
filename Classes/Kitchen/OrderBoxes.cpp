#include "Kitchen/OrderBoxes.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void OrderBoxes::build(Kitchen&, const engine::Rect&, RatePizzas) {}
engine::Vec2 OrderBoxes::place() const {
    return {};
}
void OrderBoxes::startOrder() {}
void OrderBoxes::clearOrder() {}
bool OrderBoxes::take(const DroppedPizza&) {
    return false;
}
void OrderBoxes::flyIntoBox(Pizza*, engine::Action*, std::function<void()>) {}
void OrderBoxes::addNewPizzaBox(bool) {}
void OrderBoxes::closePizzaBox(Pizza*) {}
void OrderBoxes::removeBoxes() {}
bool OrderBoxes::isBoxWaiting() const {
    return false;
}
int OrderBoxes::getMissingCount() const {
    return {};
}
void OrderBoxes::onPizzaboxReload() {}
