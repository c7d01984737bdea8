#include "Kitchen/KitchenLayer.h"

using namespace engine;

KitchenLayer* KitchenLayer::create(KitchenDelegate* host, std::set<Topping> forcedToppings, std::uint8_t modes) {
    return make<KitchenLayer>(host, std::move(forcedToppings), modes);
}

bool KitchenLayer::init(KitchenDelegate* host, std::set<Topping>, std::uint8_t modes) {
    if (!host || !Layer::init()) return false;
    kitchen_.room = this;
    kitchen_.host = host;
    kitchen_.modes = modes;
    return true;
}

KitchenLayer::~KitchenLayer() = default;

void KitchenLayer::addNewOrder(std::vector<PizzaDefinition> pizzas, KitchenRules rules) {
    kitchen_.order = {kitchen_.order.number + 1, std::move(pizzas), rules};
}
void KitchenLayer::clearOrder() {
    kitchen_.order.pizzas.clear();
}
void KitchenLayer::onDorereDeliveryTime() {}
int KitchenLayer::getPizzasMadeTodayAmount() const {
    return 0;
}
const Pizza::PizzaProfile* KitchenLayer::getLastPizzaProfile() const {
    return nullptr;
}
void KitchenLayer::forceCurrentPizzaReview(int, const std::string&, const std::string&, int) {}
void KitchenLayer::endDay() {}
void KitchenLayer::startOvenBreakdown() {}
void KitchenLayer::setOmniBuddy(bool on) {
    kitchen_.omniHelper = on;
}
void KitchenLayer::setFloor(const std::string&) {}
void KitchenLayer::setTutorial(bool) {}
void KitchenLayer::setPepperoniTutorialActive(bool) {}
void KitchenLayer::setHalfAndHalfTutorialPending(bool) {}
void KitchenLayer::removePizzasFromPrepareTable() {}
void KitchenLayer::addDorereIntroPizza() {}
void KitchenLayer::pointToBoosterButton() {}
void KitchenLayer::onKitchenOpen() {}
void KitchenLayer::onTap(Vec2) {}
void KitchenLayer::gotoDefaultPosition() {}
void KitchenLayer::gotoCutterPosition() {}
void KitchenLayer::onToppingAmountChanged(Topping) {}
