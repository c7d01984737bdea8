// A kitchen in its drawer, played by touches.
#pragma once

#include "Content/OrderText.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/DrawerLayer.h"
#include "PlayedGame.h"
#include "TestCounter.h"

// Puts a kitchen into a drawer on the running scene and turns places in the kitchen's own space
// into touches. open() has to come before the other helpers that touch the kitchen, as `kitchen`
// and `drawer` are null until then. The touches move the view with look() first and convert the
// place with toWorld() after that, because the result depends on where the kitchen stands.
class OpenKitchen : public PlayedGame {
protected:
    using State = Pizza::State;

    // `settings` count only if nothing was launched before; a test that called launch() itself
    // keeps its own.
    void open(engine::Pilot::Settings settings = {}, int day = 40, std::uint8_t modes = 0) {
        if (!pilot) launch(settings);
        game->setCurrentDay(day);
        game->unlockTopping(Topping::PEPPERONI);
        game->loadSpritesheet("pizzabox_classic");
        game->loadSpritesheet("Counter Sprites");
        kitchen = KitchenLayer::create(&counter, {}, modes);
        counter.kitchen = kitchen;
        drawer = DrawerLayer::create(engine::stage.visibleSize(), kitchen);
        engine::stage.runningScene()->add(drawer, 2);
        drawer->open({});
        wait(2);
    }
    // No other screen shows so little of the kitchen at a time.
    static engine::Pilot::Settings smallTablet() {
        engine::Pilot::Settings settings;
        settings.width = 1024;
        settings.height = 768;
        return settings;
    }
    void own(const std::string& upgrade) {
        profile->setUpgradeUnlocked(upgrade, true);
        profile->activateUpgradeItem(upgrade);
    }
    // Takes longer frames when the kitchen is drawn, as drawing is slow.
    void wait(double seconds) {
        // The extra step makes up for the fraction that int() cuts off, so a wait is not shorter
        // than asked: one second takes 7 steps off screen and 31 otherwise.
        const int rate = engine::stage.mode() == engine::Stage::Mode::offscreen ? 6 : 30;
        pilot->step(int(seconds * rate) + 1, 1.0 / rate);
    }
    void order(const std::string& text, KitchenRules rules = {}) {
        kitchen->addNewOrder(parseOrderText(text), rules);
        wait(1.2);
    }

    // --- Fingers. Places in the kitchen's space; the view first jumps there.
    void look(engine::Vec2 place) {
        const float width = drawer->size().width;
        // At `end` the right edges of kitchen and drawer meet, at 0 the left ones. std::clamp
        // needs `end` to be no greater than 0, so the scaled kitchen must be at least as wide as
        // the drawer.
        const float end = width - kitchen->size().width * kitchen->scale();
        kitchen->setX(std::clamp(width / 2 - place.x * kitchen->scale(), end, 0.0f));
    }
    void tapAt(engine::Vec2 place) {
        look(place);
        pilot->touch(kitchen->toWorld(place));
        pilot->step(2);
    }
    bool sees(const engine::Rect& area) const {
        const float left = kitchen->toWorld({area.minX(), 0}).x, right = kitchen->toWorld({area.maxX(), 0}).x;
        return left > -1 && right < engine::stage.visibleSize().width + 1;
    }
    // The view first jumps to the point halfway between `from` and `to`.
    void drag(engine::Vec2 from, engine::Vec2 to) {
        look((from + to) * 0.5f);
        pilot->drag(kitchen->toWorld(from), kitchen->toWorld(to), 8);
        wait(0.5);
    }

    void takeDough() {
        tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
        wait(1.5);
    }
    void take(Topping topping) { tapAt(kitchen->shelf().containerArea(topping).centre()); }
    Pizza* pizzaIn(State state) const { return kitchen->state().pizzaIn(state); }
    // Returns null if no dough reached the table. The RefPtr holds the pizza during the drag and
    // the baking but lets go on return, so the caller's pointer is good only while something else
    // keeps the pizza.
    Pizza* baked() {
        takeDough();
        const engine::RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        if (!pizza) return nullptr;
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        EXPECT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }, 1000));
        return pizza;
    }
    engine::Vec2 cuttingTable() const { return kitchen->cuttingTable().cuttingArea().centre(); }

    TestCounter counter;
    KitchenLayer* kitchen = nullptr;
    DrawerLayer* drawer = nullptr;
};
