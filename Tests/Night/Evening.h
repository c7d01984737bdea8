// The whole game, in the evening. The screens that it leads to are noted in `way` instead of opened, and sponsors have
// videos.
#pragma once

#include "Content/SceneFactories.h"
#include "Night/NightLayer.h"
#include "PlayedGame.h"
#include "Shell/IronSourceWrapper.h"

class Evening : public PlayedGame {
protected:
    void SetUp() override { begin({}); }

    void begin(const engine::Pilot::Settings& settings) {
        launch(settings);
        for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites"})
            game->loadSpritesheet(sheet);
        IronSourceWrapper::Initialize("a key", false, 30);
        before = sceneFactories();
        const auto note = [this](const std::string& place) {
            return [this, place](auto...) {
                way.push_back(place);
                return engine::Scene::create();
            };
        };
        sceneFactories().title = note("title");
        sceneFactories().news = note("news");
        sceneFactories().counter = [this](bool robbed, bool infested) {
            way.push_back(std::string("counter") + (robbed ? " robbed" : "") + (infested ? " infested" : ""));
            return engine::Scene::create();
        };
    }
    void TearDown() override {
        sceneFactories() = before;
        PlayedGame::TearDown();
    }

    // Opens the night screen on the evening of `day`.
    void openNight(int day, const DayResultsType& results = {}) {
        profile->setCurrentDay(day + 1);
        engine::stage.replace(NightLayer::createScene(0, results));
        pilot->step(2);
    }
    void waitForReceipt() {
        ASSERT_TRUE(pilot->runUntil([this] { return pilot->findText("Okay") != nullptr; })) << "it never ends";
        pilot->step(20);
    }
    // Long enough for any change of screens.
    void wait() { pilot->step(60); }

    SceneFactories before;
    std::vector<std::string> way;
};
