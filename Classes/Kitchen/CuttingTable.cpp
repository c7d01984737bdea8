#include "Kitchen/CuttingTable.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Profile/PlayerProfile.h"

using namespace engine;

void CuttingTable::build(Kitchen& kitchen, float left) {
    kitchen_ = &kitchen;
    Sprite* table = Sprite::fromFrame("cutting_table001");
    Sprite* top = Sprite::fromFrame("cutting_table002");
    top->setAnchor({});
    table->setAnchor({});
    table->setPosition({left, 0});
    table->add(top);
    kitchen.room->add(table);
    box_ = table->box();
    cuttingArea_ = shareOf(box_, {0.004f, 0.176f, 0.536f, 0.83f});
    boxArea_ = shareOf(box_, {0.56f, 0.247f, 0.409f, 0.601f});

    cutter_ = Sprite::fromFrame("Cutter");
    kitchen.room->add(cutter_);
    leftSpot_ = addCutterSpot(true);
    rightSpot_ = addCutterSpot(false);
    laser_ = Sprite::fromFrame("laser_sight");
    laser_->setPosition(cuttingArea_.centre());
    laser_->setVisible(false);
    kitchen.room->add(laser_, 4);
    hangCutter(PlayerProfile::getInstance()->getCutterLeftMode());
    updateCutter();
}

AdvButton* CuttingTable::addCutterSpot(bool left) {
    constexpr const char* frame = "ui/cutter_spot";
    AdvButton* spot = AdvButton::create(frame, frame, frame, 0, false);
    spot->setAnchor({left ? 0.0f : 1.0f, 1});
    spot->setPosition({box_.minX() + (left ? 0.006f : 0.53f) * box_.size.width, 1.02f * box_.maxY()});
    spot->setFlippedX(left);
    spot->setSwallowsTouches(false);  // a swipe across the pizza may begin there
    spot->addTapCallback([this, left] {
        PlayerProfile::getInstance()->setCutterLeftMode(left);
        hangCutter(left);
        showCutter(true);
        if (cutterMoved) cutterMoved();
    });
    kitchen_->room->add(spot);
    return spot;
}

void CuttingTable::hangCutter(bool left) {
    const AdvButton* spot = left ? leftSpot_ : rightSpot_;
    left_ = left;
    cutter_->setFlipX(left);
    cutter_->setAnchor(spot->anchor());
    cutter_->setPosition(spot->position());
    laser_->setFlipY(left);
}

void CuttingTable::showCutter(bool shown) {
    cutter_->setVisible(shown);
    leftSpot_->setVisible(shown && !left_);
    rightSpot_->setVisible(shown && left_);
}

bool CuttingTable::take(const DroppedPizza& dropped) {
    Pizza* pizza = dropped.pizza;
    // A pizza from the oven's exit may be dropped with only its right edge over the table: it slides the rest of the
    // way.
    const bool touches =
        pizza->getState() == Pizza::State::outOfOven && cuttingArea_.contains(dropped.middle + Vec2(reach(pizza), 0));
    if (!(touches || dropped.over(cuttingArea_)) || pizza->getState() < Pizza::State::enteringOven ||
        kitchen_->isTaken(Pizza::State::onCuttingTable, pizza))
        return false;
    pizza->setState(Pizza::State::onCuttingTable);
    slide(pizza, cuttingArea_.centre());
    kitchen_->updateTutorialState();
    cutByItself(pizza);
    return true;
}

void CuttingTable::startOrder() {
    updateCutter();
    // An uncut pizza may be left from the previous order. If a helper cuts now, he has to cut that one, too, as the
    // player has no cutter.
    Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onCuttingTable);
    if (pizza && pizza != kitchen_->held) cutByItself(pizza);
}

void CuttingTable::cutByItself(Pizza* pizza) {
    if (!kitchen_->cutsByItself() || pizza->getCutCount() > 0 || kitchen_->order.pizzas.empty()) return;
    // The courier's pizza stays whole: so it may still go to a customer, whatever number of slices he wants.
    if (kitchen_->isForCourier(pizza)) return;
    const int slices = kitchen_->order.pizzas.front().slices;
    pizza->run(sequence({wait(0.35f), call([pizza, slices] { pizza->autoCut(slices); })}));
}

// --- By hand

bool CuttingTable::isAtCutter(Vec2 point) const {
    const Rect box = cutter_->box();
    // In a lesson a touch close to the cutter takes it, too, as beginners often miss. Outside lessons such a touch
    // drags the view.
    const bool isClose = kitchen_->order.rules.tutorial && !cuttingArea_.contains(point);
    const Vec2 closest(std::clamp(point.x, box.minX(), box.maxX()), std::clamp(point.y, box.minY(), box.maxY()));
    return closest.distance(point) <= (isClose ? box.size.height / 2 : 0);
}

bool CuttingTable::takeCutter(Vec2 point) {
    if (!cutter_->isVisible() || !isAtCutter(point) || !kitchen_->pizzaIn(Pizza::State::onCuttingTable)) return false;
    swipe_.reset();
    showCutter(false);
    laser_->setVisible(true);
    laser_->setRotation(-toDegrees((point - cuttingArea_.centre()).angle()));
    return true;
}

bool CuttingTable::canSwipe(Vec2 point) const {
    const Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onCuttingTable);
    return pizza && cuttingArea_.contains({point.x, wantsCuts(pizza) ? cuttingArea_.midY() : point.y});
}

bool CuttingTable::wantsCuts(const Pizza* pizza) const {
    return cutter_->isVisible() && std::ranges::any_of(kitchen_->order.pizzas, [pizza](const PizzaDefinition& wanted) {
               return 2 * pizza->getCutCount() < wanted.slices;  // a cut makes two more slices
           });
}

bool CuttingTable::needsCuts(const Pizza* pizza) const {
    const bool isEnough =
        pizza->getCutCount() > 0 && std::ranges::any_of(kitchen_->order.pizzas, &PizzaDefinition::anyCuts);
    return !isEnough && wantsCuts(pizza);
}

void CuttingTable::aim(Vec2 point) {
    const Vec2 middle = cuttingArea_.centre(), beyond = point - middle, way = swipe_ ? point - *swipe_ : beyond;
    // Many players swipe the same cut twice, to be sure: the second swipe cuts nothing.
    const Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onCuttingTable);
    const bool again = swipe_ && pizza && pizza->isCutAt(toDegrees(way.angle()));
    const bool isBack = swipe_ && way.dot(middle - *swipe_) <= 0;  // back at the swipe's start, or behind it
    const bool aims = !again && !isBack && beyond.dot(way.normalized()) >= cuttingArea_.size.width / 6;
    laser_->setRotation(-toDegrees(way.angle()));
    laser_->setVisible(aims);
    showCutter(!aims);
}

void CuttingTable::cut(Vec2 point) {
    aim(point);
    Pizza* pizza = laser_->isVisible() ? kitchen_->pizzaIn(Pizza::State::onCuttingTable) : nullptr;
    if (pizza) pizza->placeCut(-laser_->rotation(), false, true);
    putCutterBack();
    kitchen_->updateTutorialState();
}

void CuttingTable::putCutterBack() {
    laser_->setVisible(false);
    updateCutter();
}
