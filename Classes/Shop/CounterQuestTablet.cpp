#include "Shop/CounterQuestTablet.h"

CounterQuestTablet* CounterQuestTablet::create() {
    return engine::make<CounterQuestTablet>();
}
void CounterQuestTablet::show(bool) {}
void CounterQuestTablet::setCounterScreen(CounterScreen*) {}
void CounterQuestTablet::updateTabletInfo() {}
void CounterQuestTablet::openAchievement() {}
