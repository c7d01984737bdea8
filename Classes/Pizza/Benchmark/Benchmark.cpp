// What a busy kitchen costs: ninja -C build/play benchmark_pizza && build/play/Classes/benchmark_pizza
//
// A frame with a dozen pizzas, 70 strokes of sauce and cheese on each, is to stay below 8 ms.
#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>

#include "Content/GameManager.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Testing/Pilot.h"
#include "Pizza/Pizza.h"
#include "Start/AppDelegate.h"

using namespace engine;

namespace {

constexpr int pizzas = 12, strokes = 70;

class Kitchen {
public:
    Kitchen() : pilot_(settings()) {
        AppDelegate::enter();
        pilot_.start();
        GameManager::getInstance()->loadSpritesheet("Pizza");
        stage.replace(Scene::create());
        pilot_.step();
    }

    // Four side by side, as large as they fit; the rows overlap.
    void place(Pizza* pizza, int index) {
        const Size window = stage.windowSize();
        pizza->setScale(window.width / 4 / (2 * pizza->getRadius()));
        pizza->setPosition(
            {window.width * (0.125f + 0.25f * float(index % 4)), window.height * float(index / 4 + 1) / 4});
        stage.runningScene()->add(pizza);
    }

    void measure(benchmark::State& state) {
        for (auto _ : state) {
            stage.step(1.0 / 30);
            glFinish();
        }
    }

private:
    static Pilot::Settings settings() {
        Pilot::Settings settings;
        settings.mode = Stage::Mode::offscreen;
        settings.dataFolder = GAME_DATA_DIR;
        return settings;
    }
    Pilot pilot_;
};

void drawnPizzas(benchmark::State& state) {
    Kitchen kitchen;
    for (int i = 0; i < pizzas; ++i) {
        Pizza* pizza = Pizza::createWithOrder("[none, 0]");
        for (int j = 0; j < strokes; ++j) {
            // A spiral from the middle to the rim.
            const float distance = 0.75f * pizza->getRadius() * std::sqrt(float(j) / strokes);
            const Vec2 place = Vec2(std::cos(float(j) * 2.4f), std::sin(float(j) * 2.4f)) * distance;
            pizza->placeTopping(place, Topping::SAUCE, false);
            pizza->placeTopping(place, Topping::CHEESE, false);
        }
        kitchen.place(pizza, i);
    }
    kitchen.measure(state);
}
BENCHMARK(drawnPizzas)->Unit(benchmark::kMillisecond);

void flattenedPizzas(benchmark::State& state) {
    Kitchen kitchen;
    for (int i = 0; i < pizzas; ++i) {
        Pizza* pizza = Pizza::createWithOrder("[sa, ch, pe, mu]");
        pizza->switchLayeredPizzaToFlatten(false);
        kitchen.place(pizza, i);
    }
    kitchen.measure(state);
}
BENCHMARK(flattenedPizzas)->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
