// Measures how fast a business day opens and draws:
//
//   ninja -C build/play benchmark_counter && build/play/Classes/benchmark_counter
//
// The day should open within a second. A frame with everything there is to see, in the rain, should stay below 8 ms,
// even while the kitchen slides in. Only one core draws here, so that a busy machine changes nothing.
#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>

#include <cstdlib>

#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Counter/CounterLayer.h"
#include "Customers/Character.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Testing/Pilot.h"
#include "Kitchen/DrawerLayer.h"
#include "Shop/ShopInteriorController.h"
#include "Start/AppDelegate.h"

using namespace engine;

namespace {

constexpr int day = 60;

class Shop {
public:
    Shop() : pilot_(settings()) {
        AppDelegate::enter();
        pilot_.start();
        close();
        GameManager* game = GameManager::getInstance();
        game->resetGameData(false);
        game->setProgressToChapterStart(2);
        PlayerProfile::getInstance()->setCurrentDay(day);
        for (const char* name : {"ZaVid", "TipsJar", "PizzaWarmer", "PizzaMascot", "BigCounter"}) {
            PlayerProfile::getInstance()->setUpgradeUnlocked(name, true);
            PlayerProfile::getInstance()->activateUpgradeItem(name);
        }
        for (const InteriorItem& item : game->getDecorElements()) decoration::putUp(item);
    }

    void open() {
        stage.replace(CounterLayer::createScene(false, false));
        frame();
    }
    void close() {
        stage.replace(Scene::create());
        pilot_.step(2);
        textures.removeUnused();
    }
    void fill() {
        auto* shop = pilot_.find<ShopInteriorController>();
        shop->addRain();
        for (int i = 0; i < 5; ++i) {
            Character* guest = Character::create(GameManager::getInstance()->getCustomer(day, true, 0), nullptr);
            shop->attachCustomer(guest, false, false);
            guest->popUp(
                0, [guest] { guest->startBobbing(); }, 0.75f);
        }
        pilot_.step(60);
    }
    void slideKitchen() {
        auto* drawer = pilot_.find<DrawerLayer>();
        if (drawer->isOpen())
            drawer->close({});
        else
            drawer->open({});
    }
    static void frame() {
        stage.step(1.0 / 30);
        glFinish();
    }

private:
    static Pilot::Settings settings() {
        // The software renderer is to draw on this thread, where its time is counted.
        setenv("LP_NUM_THREADS", "0", 1);
        Pilot::Settings settings;
        settings.mode = Stage::Mode::offscreen;
        settings.dataFolder = GAME_DATA_DIR;
        return settings;
    }
    Pilot pilot_;
};

void openingTheShop(benchmark::State& state) {
    Shop shop;
    for (auto _ : state) {
        shop.open();
        state.PauseTiming();
        shop.close();
        state.ResumeTiming();
    }
}
BENCHMARK(openingTheShop)->Unit(benchmark::kMillisecond);

void fullLineInTheRain(benchmark::State& state) {
    Shop shop;
    shop.open();
    shop.fill();
    for (auto _ : state) Shop::frame();
}
BENCHMARK(fullLineInTheRain)->Unit(benchmark::kMillisecond);

void slidingKitchen(benchmark::State& state) {
    Shop shop;
    shop.open();
    shop.fill();
    int frames = 0;
    for (auto _ : state) {
        if (frames++ % 40 == 0) shop.slideKitchen();
        Shop::frame();
    }
}
BENCHMARK(slidingKitchen)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
