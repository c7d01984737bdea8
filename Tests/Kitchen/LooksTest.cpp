// The whole kitchen as players see it, on narrow and wide screens, with few and with all toppings. GALLERY=folder keeps
// the pictures.
#include "Engine/Graphics/Frames.h"
#include "KeptPictures.h"
#include "OpenKitchen.h"

using namespace engine;

namespace {

// Opens the kitchen off screen at three sizes, each with few toppings and with all, and checks
// that no picture was missing. Then the view moves along the kitchen, one drawer width at a time,
// and each stop is kept. A failed check does not end the test, so the pictures are kept even then.
struct Screen {
    const char* name;
    int width, height;
    bool everything;
};

class KitchenLooks : public OpenKitchen, public testing::WithParamInterface<Screen> {};

std::string nameOf(const testing::TestParamInfo<Screen>& info) {
    return info.param.name;
}

}  // namespace

TEST_P(KitchenLooks, EveryPictureIsThere) {
    const Screen& screen = GetParam();
    Pilot::Settings settings;
    settings.mode = Stage::Mode::offscreen;
    settings.width = screen.width;
    settings.height = screen.height;
    launch(settings);
    if (screen.everything) {
        for (const auto& [topping, item] : game->getToppingItems()) game->unlockTopping(topping);
        for (const char* upgrade : {"BigCounter", "PizzaWarmer", "SpeedyOven"}) own(upgrade);
        profile->setToppingAmount("eggplant", 50);
    }
    // Cleared after the unlocking, so that the check below covers just the opening and the order.
    frames.missing().clear();
    open(settings, screen.everything ? 40 : 2);
    order("[sa, ch, pe]");
    EXPECT_EQ(frames.missing(), std::vector<std::string>());

    // Keeps pictures of the whole kitchen, a screen at a time.
    const float step = drawer->size().width;
    for (int i = 0; float(i) * step < kitchen->box().size.width; ++i) {
        // The furthest left the kitchen may go, so that the last picture ends at its right edge. A
        // view of 1024 on a kitchen of 2500 stops at 0, -1024 and -1476, not -2048.
        const float end = step - kitchen->box().size.width;
        kitchen->setX(std::max(end, -float(i) * step));
        pilot->step(2);
        keepPicture(*pilot, std::string("kitchen_") + screen.name + "_" + std::to_string(i));
    }
}

INSTANTIATE_TEST_SUITE_P(Screens, KitchenLooks,
                         testing::Values(Screen{"narrow_few", 1024, 768, false}, Screen{"narrow_all", 1024, 768, true},
                                         Screen{"usual_few", 1280, 720, false}, Screen{"usual_all", 1280, 720, true},
                                         Screen{"long_few", 1600, 720, false}, Screen{"long_all", 1600, 720, true}),
                         nameOf);
