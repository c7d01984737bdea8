#include "Night/NightLayer.h"

#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"

engine::Scene* NightLayer::createScene(int flags, const DayResultsType& results) {
    return engine::Scene::with(create(flags, results));
}

NightLayer* NightLayer::create(int flags, const DayResultsType& results) {
    return engine::make<NightLayer>(results, flags);
}

engine::Scene* NightLayer::createDecorationScene(int flags) {
    return engine::Scene::with(createDecorationMenu(flags));
}

NightLayer* NightLayer::createDecorationMenu(int flags) {
    return create(flags, {});
}

bool NightLayer::init(const DayResultsType& results, int flags) {
    if (!Layer::init()) return false;
    night_.decorationOnly = flags & decorationMenu;
    night_.results = results;
    if (!night_.decorationOnly) PlayerProfile::getInstance()->SwitchToGeneral(true);
    return true;
}

void NightLayer::calculateProfit(DayResultsType&, bool) {}
void NightLayer::pointToUpgradesButton() {}
void NightLayer::pointToTipsJarButton() {}
