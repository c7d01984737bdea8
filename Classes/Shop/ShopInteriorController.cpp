#include "Shop/ShopInteriorController.h"

#include "Shop/CounterPlant.h"
#include "Shop/CounterQuestTablet.h"

ShopInteriorController* ShopInteriorController::create(const std::string& pizzaBoxSheet, PizzaBoxBaseColor boxColor,
                                                       const std::string& floorFile, const std::string& wallsFile,
                                                       const std::vector<InteriorItem>& items,
                                                       BackgroundType background, bool animated, bool props) {
    return engine::make<ShopInteriorController>();
}
ShopInteriorController* ShopInteriorController::createDraculaCastle(const std::string& pizzaBoxSheet,
                                                                    PizzaBoxBaseColor boxColor,
                                                                    const std::vector<InteriorItem>& items) {
    return engine::make<ShopInteriorController>();
}
void ShopInteriorController::setCounterScreen(CounterScreen* screen) {}
void ShopInteriorController::setFloor(const std::string& file) {}
void ShopInteriorController::setWalls(const std::string& file) {}
void ShopInteriorController::setDayTimeProcent(float left) {}
engine::Sprite* ShopInteriorController::createOpenSignSprite() {
    return {};
}
engine::Node* ShopInteriorController::createBrightItemsNode() {
    return {};
}
void ShopInteriorController::addDecor(const InteriorItem& item, bool animated) {}
bool ShopInteriorController::hasOtherDecorInTheSamePlace(const InteriorItem& item) const {
    return {};
}
void ShopInteriorController::clearDecor() {}
engine::Node* ShopInteriorController::getDecorItemById(int id) const {
    return {};
}
void ShopInteriorController::attachCustomer(Character* customer, bool atFront, bool second) {}
void ShopInteriorController::removeCustomer() {}
void ShopInteriorController::removeOtherCustomers() {}
void ShopInteriorController::showNextCustomer() {}
Character* ShopInteriorController::getCustomer() const {
    return {};
}
std::deque<Character*> ShopInteriorController::getCustomers() const {
    return {};
}
engine::Vec2 ShopInteriorController::getCustomerPosition(int place) const {
    return {};
}
float ShopInteriorController::getCustomerScale(int place) const {
    return {};
}
void ShopInteriorController::addDorereCharacter(Character* courier, bool scooter) {}
void ShopInteriorController::addJinglesVan() {}
void ShopInteriorController::jinglesVanComingAnimation() {}
float ShopInteriorController::getCounterHeight() const {
    return {};
}
void ShopInteriorController::setTipsJarFillProcent(float percent) {}
void ShopInteriorController::hideTipsJar(bool hide) {}
void ShopInteriorController::registerIncomeAnimation(int cents) {}
void ShopInteriorController::tipsJarIncomeAnimation(int cents) {}
void ShopInteriorController::putChaliceAsTipsJar() {}
void ShopInteriorController::showPizzaBoxes(int count, bool delivery) {}
void ShopInteriorController::hidePizzaBoxes() {}
void ShopInteriorController::cancelPizzaBoxDraging() {}
std::vector<engine::Sprite*> ShopInteriorController::getPizzaBoxes() const {
    return {};
}
void ShopInteriorController::whenBoxesReachCustomer(std::function<void()> handedOver) {}
void ShopInteriorController::showPizzaToCustomerArrow() {}
void ShopInteriorController::addBoopFinger(engine::Vec2 from, engine::Vec2 to) {}
void ShopInteriorController::removeBoopFinger() {}
void ShopInteriorController::addRain() {}
void ShopInteriorController::addSnow() {}
void ShopInteriorController::addBears() {}
void ShopInteriorController::addCars() {}
void ShopInteriorController::addMascot() {}
void ShopInteriorController::addFestivalDecor(Festival festival) {}
void ShopInteriorController::addVoreravaPoster() {}
void ShopInteriorController::addPizzaConEventDecor() {}
void ShopInteriorController::setupPizzaConBackground() {}
void ShopInteriorController::updatePizzaConBackground(int hour) {}
void ShopInteriorController::showBigBox() {}
void ShopInteriorController::showDeliveryBox(bool withCard, bool pointing, std::function<void(float)> done) {
    done(0);
}
void ShopInteriorController::animateGiftedItem(int id, std::function<void(float)> done) {
    done(0);
}
void ShopInteriorController::lightPumpkin(int index, std::function<void()> lit) {
    if (lit) lit();
}
