#include "Counter/EventButtons.h"

#include "Counter/CounterHud.h"

using namespace engine;

EventButtons* EventButtons::create(CounterHud* hud, Screen screen) {
    return make<EventButtons>(hud, std::move(screen));
}

bool EventButtons::init(CounterHud* hud, Screen screen) {
    if (!Node::init()) return false;
    hud_ = hud;
    hud_->add(this);
    return true;
}

void EventButtons::updateGiftBox() {}
void EventButtons::revealGiftBox(std::function<void()> shown) {}
void EventButtons::revealRanking() {}
void EventButtons::showRankingNews() {}
