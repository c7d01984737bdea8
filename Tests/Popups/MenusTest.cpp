// The cookbook, sharing and the winter notice, by touches.
#include <gtest/gtest.h>

#include "Engine/Engine.h"
#include "PlayedGame.h"
#include "Popups/RecipeBook.h"
#include "Popups/ShareLayer.h"
#include "Popups/WinterEventNotificationView.h"
#include "Shell/JavaClasses.h"

using namespace engine;

namespace {

// Opens the cookbook, the winter notice and the sharing screen over a launched game, works them by
// taps and keys, and compares what they show with what the profile, the tutorial and the phone's
// bridge have noted. The sharing tests build on the same launch but draw offscreen. What they send
// is read from the calls that the bridge records; the list is emptied at each opening, so a check
// sees only what came after it.
class Menus : public PlayedGame {
protected:
    void SetUp() override { open({}); }

    void open(Pilot::Settings settings) {
        launch(settings);
        game->loadSpritesheet("UI Sprites");
        game->loadSpritesheet("Pizza");
    }

    bool says(const std::string& text) { return pilot->findText(text); }
};

}  // namespace

TEST_F(Menus, TheCookbookTurnsRoundAndForgetsWhatIsNew) {
    const auto recipes = game->getPizzaRecipes();
    // More than one page of six, so that going back from the first page leads somewhere else.
    ASSERT_GT(recipes.size(), 6u);
    // Rounds up: 12 recipes fill (12 + 5) / 6 = 2 pages, 13 need 3.
    const int pages = (int(recipes.size()) + 5) / 6;
    profile->setRecipeUnlocked(recipes[0].key, 1);
    profile->setHasNewRecipe(true);
    RecipeBook::create()->show();
    pilot->step(15);
    EXPECT_FALSE(profile->getHasNewRecipe()) << "wherever it's opened, the counter's menu has nothing new any more";

    // The book opened at the new recipe, which is the first one, so one page back is the last
    // page.
    tap("previous");
    EXPECT_TRUE(says(std::to_string(pages)));
    EXPECT_TRUE(pilot->findName(recipes.back().key));
    tap("next");
    EXPECT_TRUE(says("1"));
    // A look at a new recipe takes away its mark but leaves it unlocked.
    tap(recipes[0].key);
    EXPECT_TRUE(profile->isRecipeUnlocked(recipes[0].key));
    EXPECT_FALSE(profile->isRecipeNew(recipes[0].key));
    tap(recipes[1].key);
    EXPECT_FALSE(profile->isRecipeUnlocked(recipes[1].key)) << "a look into the book teaches nothing";

    profile->setRecipeUnlocked(recipes.back().key, 1);
    // The open book stays on its page when a recipe is added. This also makes sure that the recipe
    // found below is shown by the second book.
    EXPECT_FALSE(pilot->findName(recipes.back().key));
    RecipeBook::create()->show();
    EXPECT_TRUE(pilot->findName(recipes.back().key)) << "it opens at the news";
}

TEST_F(Menus, TheWinterNoticeTurnsWhenTheFestivalBegins) {
    RemoteConfig::getInstance()->setVariables({{"XMAS_EVENT_ENABLED", true},
                                               {"XMAS_CONTENT_PREVIEW_DATE", "6/1"},
                                               {"XMAS_CONTENT_START_DATE", "6/16"},
                                               {"XMAS_CONTENT_END_DATE", "7/1"}});
    WinterEventNotificationView::create()->show();
    pilot->step(15);
    EXPECT_TRUE(says("The Winter Festival is coming! Get ready for the holiday season!"));
    // 24 * 60 steps of a minute each are one day. It carries the clock past the start on 6/16
    // while the notice is open, so the text has to change without a new popup.
    pilot->step(24 * 60, 60);
    EXPECT_FALSE(says("The Winter Festival is coming! Get ready for the holiday season!"));
    tap("Okay");
    pilot->step(30);
    EXPECT_FALSE(pilot->find<PopupView>());
}

namespace {

class Sharing : public Menus {
protected:
    // Calls open() itself and not Menus::SetUp(), which would launch with the usual settings.
    void SetUp() override {
        Pilot::Settings settings;
        settings.mode = Stage::Mode::offscreen;
        open(settings);
    }

    void openShare() {
        auto* photo = RenderTexture::create(1280, 720);
        photo->begin({120, 160, 140, 255});
        photo->end();
        stage.push(ShareLayer::createScene(photo, nullptr));
        pilot->step(3);
        // Comes last, so calls made while the screen opens don't count either.
        platform::bridge.calls().clear();
    }

    // The first argument of the first such call, "called" if it had none, and "" if there was no
    // call.
    static std::string shared(const std::string& method) {
        for (const auto& call : platform::bridge.calls())
            if (call.method == method) return call.arguments.empty() ? "called" : call.arguments[0];
        return "";
    }
};

// The counter below the popup: notes what its customer is to say.
struct Counter : TutorialSystem::TutorialListener {
    void makeCustomerSay(std::string line) override { said.push_back(line); }
    std::vector<std::string> said;
};

}  // namespace

TEST_F(Sharing, SendsThePhotoAndCountsIt) {
    openShare();
    tap("share/sharebutton_twitter");
    EXPECT_EQ(shared("setMessage"), "#FineCrustGrandCrust");
    EXPECT_EQ(shared("shareOnTwitter"), "called");
    tap("share/sharebutton_fb");
    EXPECT_EQ(shared("ShareOnFacebookPhoto"), "called");
    // Each service counts by itself: two photos sent from one opening make 2.
    EXPECT_EQ(profile->getAchievementVariable("total_photo_share"), 2u);
    pilot->key(KeyCode::back);
    pilot->step(3);

    // The platform is changed before the screen is opened again, as the buttons are checked on a
    // new one.
    platform::bridge.provide(java::activity, "getPlatformCode", "amazon");
    openShare();
    EXPECT_FALSE(pilot->findName("share/sharebutton_gram"));
}

TEST_F(Sharing, TheGuestGetsHisAnswerOnceWhetherOrNotThePhotoWasSent) {
    for (const bool sent : {true, false}) {
        // A new listener for each round, so that `said` begins empty.
        Counter counter;
        // The lesson has to run before the screen opens; the opening then moves it on to
        // `shareServices`.
        TutorialSystem::getInstance()->startSharingTutorial();
        openShare();
        EXPECT_EQ(TutorialSystem::getInstance()->getState(), TutorialSystem::shareServices);
        if (sent) {
            tap("share/sharebutton_twitter");
            const std::string words = shared("setMessage");
            EXPECT_GT(words.size(), std::string("#FineCrustGrandCrust").size()) << "it tells of the guest";
            EXPECT_EQ(words.find('@'), std::string::npos) << "this build doesn't know his account";
        }
        pilot->key(KeyCode::back);
        pilot->step(5);
        // Compares the whole list, so a missing answer fails as well as a second one.
        EXPECT_EQ(counter.said, std::vector<std::string>{"dadad_slice_share_reaction"}) << "sent: " << sent;
    }
}
