#include "Counter/DayMeters.h"

#include "Counter/CounterHud.h"

using namespace engine;

DayMeters* DayMeters::create(CounterHud* hud, Taps taps) {
    return make<DayMeters>(hud, std::move(taps));
}

bool DayMeters::init(CounterHud* hud, Taps taps) {
    if (!Node::init()) return false;
    hud->add(this);
    return true;
}

void DayMeters::showMood(int mood) {}
void DayMeters::showPatience(float left) {}
void DayMeters::flyCoins(int count, Vec2 from) {}
Vec2 DayMeters::coinsPlace() const {
    return {};
}
Vec2 DayMeters::moneyPlace() const {
    return {};
}
void DayMeters::updateTabletNews() {}
void DayMeters::updateTabletCase() {}
