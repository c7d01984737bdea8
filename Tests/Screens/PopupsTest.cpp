// Every popup as the player sees it, on a wide and a tall screen, and once more in Japanese. KeptPictures.h tells how
// to see them.
#include <gtest/gtest.h>

#include "Engine/Engine.h"
#include "KeptPictures.h"
#include "Pizza/PizzaRatingLayer.h"
#include "PlayedGame.h"
#include "Popups/RecipeBook.h"
#include "Popups/SelectLanguageLayer.h"
#include "Popups/SettingsLayer.h"
#include "Popups/ShirtsLayer.h"
#include "Popups/TipsDoubledLayer.h"
#include "Popups/TryAgainLayers.h"
#include "Popups/UpdateRewardLayer.h"
#include "Popups/ValentinesDayLayer.h"
#include "Popups/WinterEventNotificationView.h"
#include "Quests/AchievementViewItem.h"
#include "Quests/Ch3LeaderboardLayer.h"
#include "Quests/EventInfoLayer.h"
#include "Quests/GiftBoxInfoView.h"
#include "Quests/GiftBoxView.h"
#include "Server/SyncConflictLayer.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/NotificationPopup.h"
#include "Widgets/PromptLayer.h"

using namespace engine;

namespace {

// Shows popups, rows and notices one after another in a window of a given size and language, and
// keeps a picture of each. SetUp() launches the game with the test's parameter, the tests build
// what is to be seen, and the two forms of look() put it on the stage and check it for missing
// frames, errors and, for a popup, its size. The gift box test also taps its way through, so there
// each step depends on the day, coins and status that the steps before have left.
struct Window {
    int width, height;
    const char* language;
};
// GoogleTest finds this function through the namespace of Window, so it has to stay beside it.
// Without it a failure would show the parameter as bytes.
void PrintTo(const Window& window, std::ostream* out) {
    *out << window.width << " x " << window.height << ", " << window.language;
}

class Popups : public PlayedGame, public testing::WithParamInterface<Window> {
protected:
    void SetUp() override {
        Pilot::Settings settings;
        settings.mode = Stage::Mode::offscreen;
        settings.width = GetParam().width;
        settings.height = GetParam().height;
        settings.language = GetParam().language;
        launch(settings);
        RemoteConfig::getInstance()->setVariables(
            {{"XMAS_EVENT_ENABLED", true}, {"XMAS_CONTENT_START_DATE", "6/1"}, {"XMAS_CONTENT_END_DATE", "7/1"}});
        for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites"})
            game->loadSpritesheet(sheet);
        // Forgets what was missing during the launch, so that the first look() blames its popup
        // for its own frames only.
        frames.missing().clear();
    }

    // One side of the comparison is a std::string so that the characters are compared; two plain
    // pointers would compare addresses.
    static std::string inPlayersLanguage(const char* english, const char* japanese) {
        return GetParam().language == std::string("ja") ? japanese : english;
    }

    // Replaces the running scene, lets it run and keeps a picture named after the popup, the
    // window's height and the language, such as "prompt-720en". The missing frames are cleared at
    // the end, or the next popup would be blamed for them.
    void look(const std::string& name, Scene* scene, int framesToWait = 40) {
        stage.replace(scene);
        pilot->step(framesToWait);
        keepPicture(*pilot, name + "-" + std::to_string(GetParam().height) + GetParam().language);
        EXPECT_TRUE(frames.missing().empty()) << name << " lacks " << frames.missing().front();
        EXPECT_TRUE(pilot->errors().empty()) << name << ": " << pilot->errors().front();
        frames.missing().clear();
    }
    // Gives the popup a scene of its own with a plain background. Its window is measured after the
    // other look() has let the frames pass, so it is the settled place that must lie within the
    // scene; touching the edge is allowed.
    void look(const std::string& name, PopupView* popup) {
        Scene* scene = Scene::create();
        scene->add(ColourLayer::create({120, 160, 140, 255}));
        scene->add(popup);
        popup->setOpacity(255);
        look(name, scene);
        const Rect box = popup->getWindow()->box();
        EXPECT_TRUE(box.minX() >= 0 && box.minY() >= 0 && box.maxX() <= scene->size().width &&
                    box.maxY() <= scene->size().height)
            << name << " is larger than the screen";
    }
};

}  // namespace

TEST_P(Popups, ShowWhatTheyHave) {
    look("prompt",
         PromptLayer::create(
             inPlayersLanguage("Are you sure that you want to leave? All the pizzas of this day will be lost!",
                               "本当にやめますか？今日作ったピザは、すべて失われてしまいます！"),
             inPlayersLanguage("Yes", "はい"), inPlayersLanguage("No", "いいえ"), nullptr, true, "", {}, 0.8f));
    look("conflict", SyncConflictLayer::create());
    look("events", EventInfoLayer::create());
    profile->setChapter3Ranking(3);
    look("ranking", Ch3LeaderboardLayer::create({4, 2, 9, 1, 3, 5, 8, 7, 6}));
    look("gifts", GiftBoxInfoView::create(""));

    PizzaRating rating;
    // Thirty lines, to see a long list. The long text comes where i % 7 is zero, at 0, 7, 14, 21
    // and 28, and the short one elsewhere, so both kinds stand among each other. The first number
    // runs from 0 to 87.
    for (int i = 0; i < 30; ++i)
        rating.entries.push_back({float(3 * i), RatingLine::amount, PizzaDemerit::None,
                                  i % 7 ? "Olive amount" : "Bell Pepper distribution penalty", Topping::OLIVE, false,
                                  i % 5});
    look("rating", PizzaRatingLayer::create({rating, rating}));
}

TEST_P(Popups, SmallOnesFitTheScreen) {
    look("settings", SettingsLayer::create());
    look("languages", SelectLanguageLayer::create({}));
    look("recipes", RecipeBook::create());
    look("update", UpdateRewardLayer::create());
    look("valentine", ValentinesDayLayer::create({}));
    look("winter", WinterEventNotificationView::create());
    look("shirts", ShirtsLayer::create());
    look("tips", TipsDoubledLayer::create(2550, {}));
    look("stewards", StewardsFailLayer::create({}));
}

// Follows the box from the free gift over a day with nothing more to open to a gift that has to be
// bought on day 2. The order matters, as no step sets the status by itself: it follows from the
// taps, the day and the coins.
TEST_P(Popups, TheGiftBoxOpensEveryDayAndCostsMoreAndMore) {
    // The bars of money and coins lie where the counter shows its own.
    const auto open = [&] {
        const Size screen = stage.visibleSize();
        return GiftBoxView::create({0.76f * screen.width, screen.height}, {0.93f * screen.width, screen.height},
                                   nullptr);
    };
    EXPECT_FALSE(GiftBoxView::getRemainTime().empty()) << "the countdown wants to be looked at, too";
    // Counted before the box is opened, because opening must take exactly one decoration out of
    // those still available.
    const std::size_t gifts = game->getAvailableEventItems(GiftBoxView::decorationSet).size();
    look("gift-free", open());
    tap("open");
    pilot->step(40);
    // The scene that is already running is handed in again with no frames to wait, so the picture
    // shows the state that the tap has led to.
    look("gift-opened", stage.runningScene(), 0);
    EXPECT_EQ(game->getAvailableEventItems(GiftBoxView::decorationSet).size(), gifts - 1);
    EXPECT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::NO_AVAILABLE);
    tap("collect");
    pilot->step(60);
    look("gift-arrival", stage.runningScene(), 0);

    look("gift-tomorrow", open());
    profile->setCurrentDay(2);
    look("gift-buy", open());
    tap("buy");
    pilot->step(20);
    look("gift-poor", stage.runningScene(), 0);
    // A tap on "buy" without enough coins must change nothing: the gift is still for sale.
    EXPECT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::CAN_BUY_A_GIFT);
    // These five coins must be just what the gift costs, since the purchase below has to leave
    // none.
    profile->addCoins(5);
    look("gift-rich", open());
    tap("buy");
    EXPECT_EQ(profile->getCoins(), 0);
    EXPECT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::CAN_OPEN_A_GIFT);
}

TEST_P(Popups, RowsAndNoticesFitTheirTexts) {
    Scene* scene = Scene::create();
    scene->add(ColourLayer::create({120, 160, 140, 255}));
    // The rows are stacked from here with gaps of 10: if each were 100 high, they would start at
    // 20, 130 and 240.
    float y = 20;
    for (const int state : {AchievementItem::open, AchievementItem::ready, AchievementItem::completed}) {
        AchievementItem item;
        item.id = std::uint32_t(state + 1);
        item.title = inPlayersLanguage("The most patient pizza maker of the whole long street",
                                       "長い通りで一番我慢強いピザ職人と呼ばれている人のための称号");
        item.description = inPlayersLanguage("Make a thousand pizzas that nobody has ever complained about",
                                             "誰からも文句を言われないピザを千枚作りましょう");
        item.target = 10;
        // An open achievement is shown partly done, at 3 of 10; the ready and the completed one
        // have reached their target.
        item.progress = state == AchievementItem::open ? 3 : 10;
        item.coins = 5;
        item.state = state;
        auto* row = AchievementViewItem::create(item, nullptr, 0);
        row->setPosition({20, y});
        y += row->size().height + 10;
        scene->add(row);
    }
    auto* money = MoneyMeter::create();
    money->setPosition({float(GetParam().width) * 0.8f, float(GetParam().height) * 0.9f});
    scene->add(money);
    // This form of look() takes a scene and measures no box. Whether the texts fit their rows is
    // to be seen in the picture.
    look("rows", scene);
    NotificationPopup::create(inPlayersLanguage("Achievement", "実績"),
                              inPlayersLanguage("Your first hundred pizzas!", "最初の百枚のピザ！"),
                              Sprite::fromFrame("ui/coin_icon"))
        ->show(scene);
    // The same scene once more, now with the notice that show() has put on it.
    look("notice", scene, 40);
}

// GoogleTest needs a different name for each case. Height and language give 720en, 768en and
// 720ja; another window with the same height and language would need its width in the name, and in
// that of the pictures, too.
INSTANTIATE_TEST_SUITE_P(Windows, Popups,
                         testing::Values(Window{1280, 720, "en"}, Window{1024, 768, "en"}, Window{1280, 720, "ja"}),
                         [](const auto& info) { return std::to_string(info.param.height) + info.param.language; });
