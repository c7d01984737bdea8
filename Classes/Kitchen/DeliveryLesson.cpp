#include "Kitchen/DeliveryLesson.h"

#include <utility>

#include "Content/OrderText.h"
#include "Content/TutorialSystem.h"
#include "Engine/Engine.h"
#include "Kitchen/Kitchen.h"
#include "Kitchen/Teacher.h"
#include "Kitchen/WarmerCorner.h"
#include "Shell/I18N.h"

using namespace engine;

namespace {

constexpr char lessonPizza[] = "[sa, ch, pe, 6]";
constexpr float moveSeconds = 2;
constexpr float aboveShroud = 500;

constexpr char note[] = "Dorere tutorial";

Action* calmly(TimedAction* move) {
    return easeInOut(Curve::sine, move);
}

}  // namespace

void DeliveryLesson::build(Kitchen& kitchen, Teacher& teacher, WarmerCorner& warmer,
                           std::function<void(const std::vector<PizzaDefinition>&)> addNewOrder) {
    kitchen_ = &kitchen;
    teacher_ = &teacher;
    warmer_ = &warmer;
    addNewOrder_ = std::move(addNewOrder);
}

void DeliveryLesson::addDorereIntroPizza(Vec2 place) {
    addNewOrder_(parseOrderText(lessonPizza));
    pizza_ = Pizza::createWithOrder(lessonPizza);
    pizza_->setState(Pizza::State::onCuttingTable);
    pizza_->setPosition(place);
    kitchen_->pizzas.push_back(pizza_);
    kitchen_->room->add(pizza_, 2);
    explain();
}

void DeliveryLesson::onKitchenOpen() {
    // In any other state there is nothing left to explain: the pizza is in the warmer, or its courier has gone.
    if (TutorialSystem::getInstance()->getState() != TutorialSystem::kitchenForDelivery) pizza_ = nullptr;
    if (pizza_ && !teacher_->isDark()) explain();
}

void DeliveryLesson::explain() {
    teacher_->explain(
        I18N::_x("Great! Let's skip to the exciting part. Try dragging the prepared pizza into the warmer now.", note),
        [this] { addDorerePizzaIntoWarmer(); });
}

void DeliveryLesson::addDorerePizzaIntoWarmer() {
    Node* const room = kitchen_->room;
    PizzaWarmer* const warmer = warmer_->warmer();
    // Without a warmer the tour just goes on.
    if (!warmer) {
        TutorialSystem::getInstance()->nextState();
        return;
    }
    // The next shroud follows at once, so the kitchen stays dark.
    teacher_->stopExplaining();
    kitchen_->host->hideUI();
    ClipNode* dark = teacher_->addClippedBlackShroud({}, [this] { openWarmer(); });
    NineSlice* warmerHole = NineSlice::fromFrame("ui/greenbutton_normal");
    warmerHole->setPreferredSize(warmer->size());
    warmerHole->setPosition(warmer_->box().centre());
    dark->stencil()->add(warmerHole);
    // If the kitchen was closed during the lesson, the pizza may be in the warmer already.
    const bool isStored = !kitchen_->contains(pizza_);
    Sprite* pizzaHole = Sprite::fromFrame("ui/hudbutton_circle");
    pizzaHole->setPosition(isStored ? warmer_->place() : pizza_->position());
    pizzaHole->setScale(1.2f * reach(pizza_) / (pizzaHole->size().width / 2));
    dark->stencil()->add(pizzaHole);

    if (room->parent()) {
        const float x = room->parent()->size().width - warmer_->box().maxX() * room->scale();
        room->run(calmly(moveTo(moveSeconds, {x, room->position().y})));
    }
    pizzaHole->run(sequence({calmly(moveTo(moveSeconds, warmer_->place())), wait(WarmerCorner::storingSeconds),
                             call([this] { pointToWarmer(); }), removeSelf()}));
    if (isStored) return;

    Sprite* hand = Sprite::fromFrame("ui/tutorialhand");
    hand->setAnchor({0.11f, 0.89f});
    hand->setOpacity(0);
    hand->setGlobalZ(aboveShroud);
    pizza_->add(hand);
    hand->run(sequence({fadeIn(0.2f), wait(1.6f), fadeOut(0.2f), removeSelf()}));
    pizza_->stopAll();  // it may still be moving from before the kitchen closed
    pizza_->run(sequence(
        {calmly(moveTo(moveSeconds, warmer_->place())), call([this, pizza = pizza_.get()] { store(pizza); })}));
}

void DeliveryLesson::store(Pizza* pizza) {
    if (warmer_->store(pizza)) return;
    // The warmer is full: the lesson goes on with one of its pizzas.
    kitchen_->forget(pizza);
    pizza->run(sequence({fadeOut(0.5f), removeSelf()}));
}

void DeliveryLesson::pointToWarmer() {
    kitchen_->host->addDialogBanner(
        I18N::_x("Tap on the warmer to view the pizzas that are currently stored inside.", note));
    teacher_->tapAt(warmer_->box().centre());
    TutorialSystem::getInstance()->nextState();
}

void DeliveryLesson::openWarmer() {
    if (TutorialSystem::getInstance()->getState() != TutorialSystem::openWarmer) return;
    teacher_->removeBoopFinger();
    teacher_->removeClippedBlackShroud();
    warmer_->openWarmerUI();
}
