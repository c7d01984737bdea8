#include "Start/Screens.h"

#include <cstdio>

#include "Content/GameManager.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Stage.h"
#include "Night/NightLayer.h"
#include "Profile/PlayerProfile.h"
#include "Quests/Ch3LeaderboardLayer.h"
#include "Quests/EventInfoLayer.h"
#include "Quests/GiftBoxView.h"
#include "Server/SyncConflictLayer.h"
#include "Start/SplashScene.h"
#include "Title/IntroLayer.h"

namespace {

using engine::Scene;

// A popup over an empty screen.
Scene* over(PopupView* popup) {
    Scene* scene = Scene::with(engine::ColourLayer::create({214, 255, 246, 255}));
    popup->show(scene);
    return scene;
}

// With something on every line of the receipt.
NightLayer* eventfulNight() {
    DayResultsType day;
    day.income = 21350;
    day.tips = 2475;
    day.refunds = 800;
    day.theft = 1500;
    day.invested = 10000;
    day.hireCost = 1200;
    day.infested = true;
    for (int topping = 0; topping <= int(Topping::NONE); ++topping)
        day.suppliesByTopping[Topping(topping)] = topping < 10 || topping > 16 ? 35 * (topping + 1) : 0;
    PlayerProfile::getInstance()->setUpgradeUnlocked("TipsJar", true);
    PlayerProfile::getInstance()->activateUpgradeItem("TipsJar");
    return NightLayer::create(0, day);
}

Scene* nightShop() {
    NightLayer* night = eventfulNight();
    night->openShop();
    return Scene::with(night);
}

struct Screen {
    const char* name;
    Scene* (*create)();
};

// A new screen gets a row.
constexpr Screen screens[] = {
    {"title", IntroLayer::createScene},
    {"splash", SplashScene::createScene},
    {"receipt", [] { return Scene::with(eventfulNight()); }},
    {"night", nightShop},
    {"popup-gift-box", [] { return GiftBoxView::createScene({}, {}, {}, nullptr); }},
    {"popup-season", [] { return over(EventInfoLayer::create()); }},
    {"popup-ranking",
     [] {
         return Ch3LeaderboardLayer::createScene({1, 2, 3, 4, 5, 6, 7, 8, 9}, nullptr);
     }},
    {"popup-two-saves", [] { return over(SyncConflictLayer::create()); }},
};

void setDay(int day) {
    // The last days of the chapters; the third goes on for ever.
    constexpr int lastOfChapter1 = 30, lastOfChapter2 = 80;
    GameManager::getInstance()->setProgressToChapterStart(day <= lastOfChapter1 ? 1 : day <= lastOfChapter2 ? 2 : 3);
    PlayerProfile::getInstance()->setCurrentDay(day);
}

}  // namespace

bool openScreen(const std::string& name, int day) {
    if (name == "list") {
        for (const Screen& screen : screens) std::puts(screen.name);
        return true;
    }
    for (const Screen& screen : screens) {
        if (name != screen.name && !(name.empty() && &screen == screens)) continue;
        if (PlayerProfile::getInstance()->getFreshInstall()) GameManager::getInstance()->resetGameData(false);
        if (day > 0) setDay(day);
        // What the splash screen loads for all others.
        for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites", "titlePan"})
            GameManager::getInstance()->loadSpritesheet(sheet);
        engine::stage.replace(screen.create());
        return true;
    }
    return false;
}
