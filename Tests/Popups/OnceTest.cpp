// Nothing is given, paid or started twice, however a popup is closed.
#include <gtest/gtest.h>

#include "Engine/Engine.h"
#include "PlayedGame.h"
#include "Popups/DerovozWinLayer.h"
#include "Popups/GotFundsInformer.h"
#include "Popups/TipsDoubledLayer.h"
#include "Popups/TryAgainLayers.h"
#include "Popups/UpdateRewardLayer.h"
#include "Popups/ValentinesDayLayer.h"
#include "Server/PlayfabHelper.h"
#include "Shell/Clock.h"
#include "Shell/IronSourceWrapper.h"

using namespace engine;

namespace {

using Told = std::function<void()>;

// Opens popups with a callback that counts, closes them by hasty taps and by the back key, and
// checks that the callback ran as often as it should. A table tells how to open each popup, which
// button leads on and what the back key should do; one parameterized test goes through both ways
// of closing for each entry. Two further tests look at effects in the game itself: when better
// tips begin and end, and that a box of money pays nothing by itself.
void show(PopupView* popup) {
    popup->show();
}

struct Popup {
    const char* name;
    // A plain function pointer, to which lambdas without captures convert; this lets the table be
    // constexpr.
    void (*open)(Told told);
    const char* button;
    // How often `told` is called when the back key closes the popup: 1 if the game waits for the popup to close, 0 if
    // only the button leads to `told`.
    int toldByBackKey;
    // Tapped first if `button` only appears after it; null if `button` is there at once.
    const char* firstButton = nullptr;
};
void PrintTo(const Popup& popup, std::ostream* out) {
    *out << popup.name;
}

constexpr Popup popups[] = {
    {"Prize", [](Told told) { stage.push(DerovozWinLayer::createScene(told, nullptr)); }, "Claim", 1, "Okay"},
    {"StewardsDayBegins", [](Told told) { show(StewardsFailLayer::create(told)); }, "Okay", 1},
    {"ZovozazizosDayBegins", [](Told told) { show(ZovozazizoFailLayer::create(told)); }, "Okay", 1},
    {"SecondVideo", [](Told told) { show(TipsDoubledLayer::create(2550, told)); }, "Watch more!", 0},
    {"Valentine", [](Told told) { show(ValentinesDayLayer::create(told)); }, "View Now", 0},
};

class Once : public PlayedGame, public testing::WithParamInterface<Popup> {
protected:
    void SetUp() override {
        launch();
        IronSourceWrapper::onInitialized();
        game->loadSpritesheet("UI Sprites");
    }

    void open() {
        // Starts from zero at each opening, so the two ways of closing are counted apart.
        told_ = 0;
        GetParam().open([this] { ++told_; });
        pilot->step(15);
    }

    int told_ = 0;
};

}  // namespace

TEST_P(Once, HoweverItIsClosed) {
    const Popup& popup = GetParam();
    open();
    if (popup.firstButton) {
        tap(popup.firstButton);
        pilot->step(3);
    }
    Node* button = pilot->findText(popup.button);
    // Stops the test here, as the button is used in the next line.
    ASSERT_TRUE(button);
    // The place is kept instead of the node, which may be gone after the first tap while the
    // others still land there.
    const Vec2 place = button->toWorld(button->size() * 0.5f);
    // Taps like a quick finger, then presses the back key while the popup is fading.
    for (int i = 0; i < 3; ++i) pilot->touch(place);
    pilot->key(KeyCode::back);
    pilot->step(30);
    EXPECT_EQ(told_, 1) << "by its button";
    EXPECT_FALSE(pilot->findText(popup.button)) << "it is still open";

    open();
    pilot->key(KeyCode::back);
    // The second press comes while the popup is closing and mustn't count again.
    pilot->key(KeyCode::back);
    pilot->step(30);
    EXPECT_EQ(told_, popup.toldByBackKey) << "by the back key";
    EXPECT_FALSE(pilot->find<PopupView>()) << "it is still open";
}

// The names become part of the tests' names, so they must be unique and made of letters and digits
// only.
INSTANTIATE_TEST_SUITE_P(Popups, Once, testing::ValuesIn(popups),
                         [](const auto& info) { return std::string(info.param.name); });

class Gifts : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        game->loadSpritesheet("UI Sprites");
    }
};

TEST_F(Gifts, BetterTipsBeginWhenThePlayerHasReadOfThem) {
    show(UpdateRewardLayer::create());
    pilot->step(600);
    // Time alone doesn't start the tips: 600 steps have passed and the popup is still unread.
    EXPECT_FALSE(game->getGiveExtraTips());
    tap("Claim");
    pilot->step(60);
    EXPECT_TRUE(game->getGiveExtraTips());
    const std::int64_t began = profile->getExtraTipStartedTime();
    // Allows 3 seconds, as 60 steps have run since the tap.
    EXPECT_NEAR(double(began), double(unixTime()), 3);
    // 1800 steps of a second each are half an hour, after which the extra tips are over.
    pilot->step(1800, 1);
    EXPECT_FALSE(game->getGiveExtraTips());
}

TEST_F(Gifts, TheBoxOpensOnceAndGoes) {
    const int funds = profile->getFunds();
    // Set before the box is made. The amount is in hundredths: 150000 is shown as 1500.
    PlayfabHelper::lastBoughtMoneyPack = {150000, "VM"};
    stage.runningScene()->add(GotFundsInformer::create(), 100);
    pilot->step(300);
    EXPECT_TRUE(pilot->findText("1500")) << "it waits for the player";
    for (int i = 0; i < 6; ++i) {
        pilot->touch({640, 360});
        pilot->step(15);
    }
    // The touches have opened the box, but it takes another 60 steps until it's gone.
    EXPECT_TRUE(pilot->findText("1500"));
    pilot->step(60);
    EXPECT_FALSE(pilot->findText("1500"));
    EXPECT_EQ(profile->getFunds(), funds) << "it only tells";
}
