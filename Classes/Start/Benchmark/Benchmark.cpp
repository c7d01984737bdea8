// What each screen costs: ninja -C build/play benchmark_screens && build/play/Classes/benchmark_screens [SCREEN ...]
//
// A screen is to open within a second; a frame of it is to take less than 8 ms, and none of the program's memory once
// the screen has come to rest: what a frame takes again and again makes phones stutter.
#include <GLES2/gl2.h>

#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "Content/GameManager.h"
#include "Engine/Benchmark/Allocations.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/Testing/Pilot.h"
#include "Start/AppDelegate.h"
#include "Start/Screens.h"

using namespace engine;

namespace {

constexpr int day = 60;

struct Cost {
    double milliseconds;
    std::size_t allocations;
};

Cost frame() {
    const double start = Clock::monotonicSeconds();
    const std::size_t before = allocations;
    stage.step(1.0 / 30);
    const std::size_t taken = allocations - before;
    glFinish();
    return {1000 * (Clock::monotonicSeconds() - start), taken};
}

template <class T>
T middle(std::vector<T> numbers) {
    std::nth_element(numbers.begin(), numbers.begin() + numbers.size() / 2, numbers.end());
    return numbers[numbers.size() / 2];
}

}  // namespace

int main(int count, char** names) {
    Pilot::Settings settings;
    settings.mode = Stage::Mode::offscreen;
    settings.dataFolder = GAME_DATA_DIR;
    Pilot pilot(settings);
    AppDelegate::enter();
    pilot.start();

    std::vector<std::string> wanted(names + 1, names + count);
    if (wanted.empty()) wanted = screenNames();
    std::printf("%-24s %9s %9s %12s\n", "screen", "opens, ms", "frame, ms", "allocations");
    for (const std::string& name : wanted) {
        GameManager::getInstance()->resetGameData(false);
        stage.replace(Scene::create());
        pilot.step(2);
        textures.removeUnused();

        const double start = Clock::monotonicSeconds();
        if (!openScreen(name, day)) continue;
        frame();
        const double opened = 1000 * (Clock::monotonicSeconds() - start);

        stage.setDrawing(false);
        pilot.step(300);
        stage.setDrawing(true);
        std::vector<double> milliseconds;
        std::vector<std::size_t> taken;
        for (int i = 0; i < 60; ++i) {
            const Cost cost = frame();
            milliseconds.push_back(cost.milliseconds);
            taken.push_back(cost.allocations);
        }
        std::printf("%-24s %9.0f %9.1f %12zu\n", name.c_str(), opened, middle(milliseconds), middle(taken));
        std::fflush(stdout);
    }
    return 0;
}
