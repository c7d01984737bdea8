#include "Kitchen/DeliveryLesson.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void DeliveryLesson::build(Kitchen&, Teacher&, WarmerCorner&,
                           std::function<void(const std::vector<PizzaDefinition>&)>) {}
void DeliveryLesson::addDorereIntroPizza(engine::Vec2) {}
