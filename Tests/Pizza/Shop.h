// A shop on day 40 for tests to make pizzas in. Nothing is drawn unless a test asks for it.
#pragma once

#include "Pizza/Pizza.h"
#include "PlayedGame.h"

class Shop : public PlayedGame {
protected:
    explicit Shop(engine::Stage::Mode mode = engine::Stage::Mode::logic) {
        engine::Pilot::Settings settings;
        settings.mode = mode;
        launch(settings);
        game->loadSpritesheet("Pizza");
        game->loadSpritesheet("Kitchen Sprites");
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
};
