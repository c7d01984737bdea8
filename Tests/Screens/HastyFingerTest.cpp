// On no screen may a hasty second tap cost money: it would pay for something that nobody has looked at.
#include <algorithm>
#include <set>
#include <string>
#include <utility>

#include "Content/TutorialSystem.h"
#include "Engine/Engine.h"
#include "PlayedGame.h"
#include "Start/Screens.h"

using namespace engine;

namespace {

// Opens a screen, gathers the middles of the widgets shown on it, and then opens the screen anew
// for each of these places to tap it twice, twelve steps apart. Funds and coins are compared
// before and after the second tap alone. The places come from the first opening, so open() has to
// bring the screen back in the same state each time, or the taps would miss.
class HastyFinger : public PlayedGame, public testing::WithParamInterface<std::string> {
protected:
    void open(const std::string& screen) {
        if (profile->isDayOpen()) profile->SwitchToGeneral(false);
        TutorialSystem::getInstance()->end();
        stage.popToRoot();
        game->resetGameData(false);
        // The same seed before each opening lets chance fall the same way, so places found once
        // still fit later.
        Random::seed(1);
        openScreen(screen, 12);
        pilot->step(45);
    }
    std::set<std::pair<int, int>> buttons() const {
        std::set<std::pair<int, int>> places;
        for (const Widget* button : pilot->findAll<Widget>()) {
            const Vec2 middle = button->toWorld(button->size() * 0.5f);
            if (button->isShown() && Rect({}, stage.windowSize()).contains(middle))
                places.emplace(int(middle.x), int(middle.y));
        }
        return places;
    }
};

}  // namespace

TEST_P(HastyFinger, PaysForNothingUnseen) {
    launch();
    open(GetParam());
    for (const auto& [x, y] : buttons()) {
        SCOPED_TRACE("at " + std::to_string(x) + ", " + std::to_string(y));
        open(GetParam());
        pilot->touch({float(x), float(y)});
        pilot->step(12);
        // Read after the first tap, which may cost something.
        const int funds = profile->getFunds(), coins = profile->getCoins();
        pilot->touch({float(x), float(y)});
        pilot->step(12);
        EXPECT_GE(profile->getFunds(), funds);
        EXPECT_GE(profile->getCoins(), coins);
    }
}

// A case for each screen, so they share the machine's cores.
INSTANTIATE_TEST_SUITE_P(Screens, HastyFinger, testing::ValuesIn(screenNames()), [](const auto& screen) {
    std::string name = screen.param;
    std::ranges::replace(name, '-', '_');
    return name;
});
