// A shop without a screen, on the day that a test wants, to make pizzas in.
#pragma once

#include <gtest/gtest.h>

#include <optional>

#include "Content/GameManager.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Testing/Pilot.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AppDelegate.h"

class Shop : public testing::Test {
protected:
    explicit Shop(engine::Stage::Mode mode = engine::Stage::Mode::logic) {
        engine::Pilot::Settings settings;
        settings.mode = mode;
        settings.dataFolder = GAME_DATA_DIR;
        pilot.emplace(settings);
        AppDelegate::enter();
        pilot->start();
        game->resetGameData(false);
        game->loadSpritesheet("Pizza");
        game->loadSpritesheet("Kitchen Sprites");
        engine::stage.replace(engine::Scene::create());
        pilot->step();
        game->setCurrentDay(40);
    }

    template <class T>
    T* put(T* node) {
        node->setPosition(engine::stage.windowSize() * 0.5f);
        engine::stage.runningScene()->add(node);
        return node;
    }
    // Dough that has landed.
    Pizza* dough() {
        Pizza* pizza = put(Pizza::create(Pizza::State::onTable, false, false));
        wait(1);
        return pizza;
    }
    void wait(double seconds) { pilot->step(int(seconds * 30) + 1); }

    std::optional<engine::Pilot> pilot;
    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
};
