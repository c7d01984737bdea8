// What each screen costs: ninja -C build/play benchmark_screens && build/play/Classes/benchmark_screens [SCREEN ...]
//
// A screen should open within a second. Each of its frames should take less than 8 ms, and no new memory once the
// screen has come to rest: allocating memory makes phones stutter.
#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <iterator>
#include <string>
#include <vector>

#include "Content/GameManager.h"
#include "Customers/Character.h"
#include "Engine/Benchmark/Allocations.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Random.h"
#include "Engine/Testing/Pilot.h"
#include "Kitchen/KitchenLayer.h"
#include "Pizza/Pizza.h"
#include "Shop/ShopInteriorController.h"
#include "Start/AppDelegate.h"
#include "Start/Screens.h"

using namespace engine;

namespace {

constexpr int day = 60;

struct Cost {
    double milliseconds;
    std::size_t allocations;
};

// Runs one step of the stage and measures it. glFinish() waits until the graphics are done, so the
// time includes the drawing. The allocations are read before that, so they are those of the step
// alone.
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
    // Puts the middle value in its place without sorting the rest; the list is a copy, so the
    // caller's keeps its order. Of 60 values this gives the 31st smallest, so a few slow frames
    // don't matter. The list must not be empty.
    std::nth_element(numbers.begin(), numbers.begin() + numbers.size() / 2, numbers.end());
    return numbers[numbers.size() / 2];
}

// A screen measured while something moves. All others are measured at rest.
struct Moving {
    const char* name;
    const char* screen;
    // May be null. Runs after the opening has been timed, so its work doesn't count as opening.
    void (*prepare)(Pilot& pilot);
    bool finger;  // swings over the screen
};

void rainOnAFullLine(Pilot& pilot) {
    auto* shop = pilot.find<ShopInteriorController>();
    shop->addRain();
    for (const char* skin : {"f001", "m002", "f003", "m004"}) {
        CustomerDetails details;
        details.skin = skin;
        shop->attachCustomer(Character::create(details, nullptr), false, false);
    }
}

void layOutSixPizzas(Pilot& pilot) {
    Node* room = pilot.find<KitchenLayer>()->state().room;
    for (int i = 0; i < 6; ++i) {
        Pizza* pizza = Pizza::createWithOrder("[sa, ch, pe, mu]");
        // The pizzas lie 250 apart, from x = 200 to x = 1450.
        pizza->setPosition({float(200 + 250 * i), 300});
        room->add(pizza, 2);
    }
}

constexpr Moving movingScreens[] = {{"shop, rain", "shop", rainOnAFullLine, false},
                                    {"kitchen, finger", "kitchen", layOutSixPizzas, true},
                                    {"nightshop, finger", "nightshop", nullptr, true}};

void measure(Pilot& pilot, const std::string& name, const Moving* moving) {
    // Gives each screen the same random numbers, whatever was measured before it.
    Random::seed(1);
    // Starts from a new game and an empty scene, whose steps give the last screen time to go.
    // Textures that nobody uses any more are then removed, so that the next screen has to load its
    // own within the measured time.
    GameManager::getInstance()->resetGameData(false);
    stage.replace(Scene::create());
    pilot.step(2);
    textures.removeUnused();

    const double start = Clock::monotonicSeconds();
    // A screen that doesn't open gets no row in the table.
    if (!openScreen(moving ? moving->screen : name, day)) return;
    // The first frame belongs to the opening, as the player sees nothing before it.
    frame();
    const double opened = 1000 * (Clock::monotonicSeconds() - start);
    if (moving && moving->prepare) moving->prepare(pilot);

    // These 300 steps let the screen come to rest; leaving out the drawing makes them quicker.
    stage.setDrawing(false);
    pilot.step(300);
    stage.setDrawing(true);
    const Vec2 middleOfScreen = stage.windowSize() * 0.5f;
    if (moving && moving->finger) pilot.press(middleOfScreen);
    std::vector<double> milliseconds;
    std::vector<std::size_t> taken;
    for (int i = 0; i < 60; ++i) {
        // Swings up to 200 to either side; the 60 frames make almost two full swings. The finger
        // moves before frame() starts its clock.
        const float swing = 200 * std::sin(float(i) / 5);
        if (moving && moving->finger) input.touchMove(middleOfScreen + Vec2(swing, swing));
        const Cost cost = frame();
        milliseconds.push_back(cost.milliseconds);
        taken.push_back(cost.allocations);
    }
    if (moving && moving->finger) pilot.release(middleOfScreen);
    std::printf("%-24s %9.0f %9.1f %12zu\n", name.c_str(), opened, middle(milliseconds), middle(taken));
    std::fflush(stdout);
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
    if (wanted.empty()) {
        wanted = screenNames();
        for (const Moving& moving : movingScreens) wanted.emplace_back(moving.name);
    }
    std::printf("%-24s %9s %9s %12s\n", "screen", "opens, ms", "frame, ms", "allocations");
    for (const std::string& name : wanted) {
        // A name that isn't in the table of moving screens goes to openScreen() as it stands.
        const auto* moving = std::ranges::find(movingScreens, name, &Moving::name);
        measure(pilot, name, moving == std::end(movingScreens) ? nullptr : moving);
    }
    return 0;
}
