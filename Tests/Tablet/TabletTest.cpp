// The tablet as a player uses it, by touch.
#include <gmock/gmock.h>

#include "Content/Chapter3Story.h"
#include "Content/DeliveryManager.h"
#include "Content/TutorialSystem.h"
#include "Counter/CounterLayer.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Input/Events.h"
#include "Engine/Widgets/TextField.h"
#include "Kitchen/DorereViewItem.h"
#include "Pizza/Pizza.h"
#include "PlayedGame.h"
#include "Quests/AchievementSystem.h"
#include "Quests/AchievementViewItem.h"
#include "Quests/QuestManager.h"
#include "Shell/GameEvents.h"
#include "Shop/CounterQuestTablet.h"
#include "Tablet/HomeScreen.h"
#include "Tablet/ShopNameField.h"
#include "Tablet/ZavidLayer.h"

namespace {

using engine::Node;
using engine::Vec2;

// Plays the tablet through touches and keys, and looks at what is shown and at what the game has
// stored. It is also the tutorial's listener, so it can count the customers that a lesson sends
// away.
class Tablet : public PlayedGame, public TutorialSystem::TutorialListener {
protected:
    // launch comes first, as the lines after it use the game and the profile. The list of missing
    // frames is emptied only after the sheets are loaded, so what it holds at the end comes from
    // the test.
    void SetUp() override {
        launch();
        for (const char* sheet : {"UI Sprites", "Counter Sprites", "Achievements", "Pizza"})
            game->loadSpritesheet(sheet);
        engine::frames.missing().clear();
        profile->setCurrentDay(40);
    }
    void TearDown() override {
        // Whatever a test is about, it also fails if a picture was asked for that no loaded sheet
        // has.
        EXPECT_EQ(engine::frames.missing(), std::vector<std::string>());
        // The tutorial is shared and not part of the fixture, so a test that stops in the middle
        // of a lesson leaves its state behind. Stepping on works only as long as the states lead
        // to none in the end.
        while (TutorialSystem::getInstance()->getState() != TutorialSystem::none)
            TutorialSystem::getInstance()->nextState();
        PlayedGame::TearDown();
    }
    void makeCustomerDismiss() override { ++customersGone; }

    // Puts the tablet on top of the running scene. With the name of an app it opens there,
    // otherwise at the icons. The 20 steps let it settle before a test touches it.
    void open(const std::string& app = "") {
        engine::stage.push(ZavidLayer::createScene(
            "4:30PM", {1260, 600}, {1260, 700}, [this] { ++closed; }, nullptr, app));
        pilot->step(20);
    }
    bool isOpen() const { return pilot->find<ZavidLayer>(); }
    // The whole text must match, and a hidden label with the same text doesn't count.
    bool isShown(const std::string& text) const {
        const Node* label = pilot->find([&](Node* node) {
            const auto* each = dynamic_cast<engine::Label*>(node);
            return each && each->text() == text && each->isShown();
        });
        return label;
    }
    // A button on the open app's page or among the icons.
    AdvButton* shownButton(const std::string& name) const {
        // Names such as "claim" occur in more than one app, so a button must also be visible to be
        // taken. The result is null if there is none, or if the node isn't an AdvButton.
        return dynamic_cast<AdvButton*>(
            pilot->find([&](Node* node) { return node->name() == name && node->isShown(); }));
    }
    void tapShown(const std::string& name) {
        Node* button = shownButton(name);
        // ASSERT leaves only this helper. The test itself goes on after a missing button, and its
        // next checks may fail as a result.
        ASSERT_TRUE(button) << "there is no button \"" << name << "\"";
        pilot->tap(button);
        pilot->step(10);
    }
    AchievementViewItem* findRow(std::uint32_t achievement) const {
        for (AchievementViewItem* row : pilot->findAll<AchievementViewItem>())
            if (row->getAchievementID() == achievement) return row;
        return nullptr;
    }
    // Tips are counted in cents: 5000 fulfils "Earn $50 of tips.", and 2500 is half of it. With 0
    // and false the quest is merely offered.
    void makeQuest(int amount, bool accepted = true) {
        quests->createQuest(QuestType::EARN_TIP);
        quests->setQuestAccepted(accepted);
        quests->incrementQuestBy(QuestType::EARN_TIP, amount);
    }
    // The delivery app needs more than its icon: Dorere and the warmer are unlocked, and the
    // warmer is switched on, before the orders are set up.
    void giveWarmer() {
        profile->unlockDorere();
        profile->setUpgradeUnlocked("PizzaWarmer", true);
        profile->activateUpgradeItem("PizzaWarmer");
        DeliveryManager::getInstance()->setupSystem(300, 3);
    }

    QuestManager* quests = QuestManager::getInstance();
    // How often the tablet has reported that it closed, and how often the lesson has sent a
    // customer away. Each test starts at 0 with its own fixture.
    int closed = 0, customersGone = 0;
};

// ======== Icons and ways out

TEST_F(Tablet, EveryAppOpensFromItsIconAndGoesBackIntoIt) {
    giveWarmer();
    profile->setStoryAppUnlocked(true);
    profile->setDoRereHasSeenTutorial(true);
    profile->setPieChartHasNewReview(true);
    makeQuest(0, false);
    // The numbers on the icons for reviews, deliveries and quests, in this order. It asks the game
    // anew at each call, so it can be compared before and after the visits.
    const auto news = [this] {
        return std::vector{game->getPieChartNotifications(), game->getDoRereNotifications(),
                           game->getQuestNotifications()};
    };
    EXPECT_EQ(news(), (std::vector{1, 3, 1}));
    open();
    for (const char* icon : {"piechart", "dorere", "quests", "achievement", "stories"}) {
        tapShown(icon);
        EXPECT_FALSE(pilot->find<HomeScreen>()->isVisible()) << icon;
        tapShown("home");
        EXPECT_TRUE(pilot->find<HomeScreen>()->isVisible()) << icon;
    }
    EXPECT_EQ(news(), (std::vector{0, 0, 0})) << "the player has seen them";
    // The label below the icon is touched here, not the icon.
    pilot->tap(pilot->findText("Quest"));
    pilot->step(10);
    EXPECT_FALSE(pilot->find<HomeScreen>()->isVisible()) << "its name opens an app, too";
    tapShown("home");
    // The button has two meanings: inside an app it leads back to the icons, and there it closes
    // the tablet. So the first tap must not count as closing.
    EXPECT_EQ(closed, 0);
    tapShown("home");
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(closed, 1);
}

TEST_F(Tablet, AppsComeWithTheStory) {
    // The last day without these apps. Further down, day 33 together with the invitation brings
    // them.
    profile->setCurrentDay(32);
    open();
    EXPECT_FALSE(pilot->findName("piechart"));
    EXPECT_FALSE(pilot->findName("dorere"));
    EXPECT_FALSE(pilot->findName("stories"));
    // A tap on the tablet leaves it open, one beside it closes it.
    pilot->touch({640, 660});
    pilot->step(3);
    EXPECT_TRUE(isOpen());
    pilot->touch({20, 20});
    pilot->step(3);
    EXPECT_FALSE(isOpen());

    profile->setCurrentDay(33);
    profile->setChapter3Progress(chapter3::invited);
    open("Achievement");
    EXPECT_TRUE(pilot->findName("piechart"));
    EXPECT_TRUE(pilot->findName("dorere"));
    // This label shows that the tablet went straight to the achievements instead of the icons.
    EXPECT_TRUE(isShown("Sync"));
    // The back key goes the same two steps as the home button: out of the app first, then out of
    // the tablet.
    pilot->key(engine::KeyCode::back);
    pilot->step(10);
    EXPECT_TRUE(isOpen());
    pilot->key(engine::KeyCode::back);
    pilot->step(3);
    EXPECT_FALSE(isOpen());
}

// While the tablet is open, the real shop's clock stands still, and a tap on a notice opens no second tablet.
TEST_F(Tablet, TheShopWaitsBehindIt) {
    profile->activateUpgradeItem("ZaVid");
    // The real counter replaces the scene, so the tablet is opened by the shop's own prop and not
    // by the helper above.
    engine::stage.replace(CounterLayer::createScene(false, false));
    pilot->step(30);
    const auto* counter = pilot->find<CounterLayer>();
    const float before = counter->clock().elapsedShare();
    const CounterQuestTablet* prop = pilot->find<CounterQuestTablet>();
    pilot->touch(prop->toWorld({}));
    pilot->step(30);
    ASSERT_TRUE(isOpen());
    EXPECT_TRUE(isShown("12:00PM"));
    // The notice arrives while the tablet is open. Two scenes on the stage, the shop and one
    // tablet, show that it was ignored.
    engine::events.send(gameEvents::openZavidAchievement);
    pilot->step(300);
    EXPECT_EQ(engine::stage.sceneCount(), 2);
    tapShown("home");
    EXPECT_EQ(engine::stage.runningScene(), counter->scene());
    // Well over 300 steps have passed since the first reading, yet less than a hundredth of the
    // day may be gone.
    EXPECT_LT(counter->clock().elapsedShare() - before, 0.01f);
}

// ======== The daily quest

TEST_F(Tablet, AQuestIsAcceptedCountedAndPaidOnce) {
    makeQuest(0, false);
    open();
    tapShown("quests");
    EXPECT_TRUE(isShown("Earn $50 of tips."));
    tapShown("claim");
    EXPECT_TRUE(quests->getQuestAccepted());
    EXPECT_TRUE(isShown("0/50"));
    tapShown("claim");  // too early
    EXPECT_TRUE(isOpen());
    tapShown("home");
    tapShown("home");

    quests->incrementQuestBy(QuestType::EARN_TIP, 5000);
    open();
    tapShown("quests");
    const int funds = game->getCurrentFunds();
    // These references keep the scene and the button alive after the tablet has closed. Without
    // them the late press below would reach a deleted object.
    const engine::RefPtr<Node> tablet = engine::stage.runningScene();
    const engine::RefPtr<AdvButton> button = shownButton("claim");
    // Worked out before the first touch, as the tablet may be gone when the second one needs it.
    const Vec2 place = button->toWorld(button->size() * 0.5f);
    pilot->touch(place);
    pilot->touch(place);  // the tablet may be closed by now
    button->Activate();   // a second press must pay nothing
    pilot->step(3);
    // Exactly one reward: a second payment would make it 4000.
    EXPECT_EQ(game->getCurrentFunds(), funds + 2000);
    EXPECT_EQ(quests->getQuestPreviousType(), QuestType::EARN_TIP) << "nothing was claimed after it";
    EXPECT_FALSE(isOpen());

    open();
    tapShown("quests");
    EXPECT_TRUE(isShown("More quests coming soon!"));
    EXPECT_FALSE(isShown("Claim")) << "there is nothing left to take";
    EXPECT_FALSE(isShown("Accept"));
    tapShown("home");
    tapShown("home");

    // It is past midnight, but still the same day in the shop.
    profile->setQuestFinishDate(0, profile->getQuestFinishDate(0) - 86400);
    // The finish date has just been moved back by 86400 seconds, which is one day. The quest must
    // still count as done today, so no new one is announced.
    EXPECT_EQ(game->getQuestNotifications(), 0);
    open();
    tapShown("quests");
    EXPECT_TRUE(isShown("More quests coming soon!"));
}

// Whatever state the quest is in, the lesson ends and the player can close the tablet.
TEST_F(Tablet, TheLessonNeverLocksTheTablet) {
    TutorialSystem* lesson = TutorialSystem::getInstance();
    // One case for each state in which the lesson can meet the quest. The functions run later,
    // after the quests have been reset.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"done", [this] { makeQuest(5000); }},
        {"offered", [this] { makeQuest(0, false); }},
        {"half done", [this] { makeQuest(2500); }},
        {"claimed today", [this] { makeQuest(5000), quests->collectQuest(); }},
    };
    for (const auto& [name, prepare] : cases) {
        SCOPED_TRACE(name);
        // The manager keeps its quest from one case to the next, so the old one has to go before
        // the new one is prepared.
        quests->resetQuests();
        prepare();
        lesson->pointZaVid();
        // A tap on the news of an achievement doesn't lead away from the lesson.
        open("Achievement");
        EXPECT_EQ(lesson->getState(), TutorialSystem::questApp);
        // Outside a lesson these two would close the tablet or leave the app. Here they must do
        // nothing, or the lesson would wait for a page that is gone.
        pilot->touch({20, 20});
        pilot->key(engine::KeyCode::back);
        pilot->step(5);
        ASSERT_TRUE(isOpen()) << "the lesson has lost its tablet";
        customersGone = 0;
        tapShown("quests");
        // If there is nothing to accept or collect, the lesson may end as soon as the app opens.
        // Otherwise it ends with this button.
        if (lesson->getState() != TutorialSystem::none) tapShown("claim");
        EXPECT_EQ(lesson->getState(), TutorialSystem::none);
        EXPECT_EQ(customersGone, 1);
        // Collecting a reward closes the tablet by itself. In the other cases the player must be
        // able to do so, now that the lesson is over.
        if (isOpen()) {
            pilot->touch({20, 20});
            pilot->step(3);
        }
        EXPECT_FALSE(isOpen());
    }
}

// Follows the lesson through the real shop, from the prop on the counter to the payment, where the
// test before it opens the tablet directly.
TEST_F(Tablet, TheLessonLeadsFromTheCounterToTheReward) {
    profile->activateUpgradeItem("ZaVid");
    makeQuest(5000);
    engine::stage.replace(CounterLayer::createScene(false, false));
    pilot->step(30);
    TutorialSystem* lesson = TutorialSystem::getInstance();
    lesson->pointZaVid();
    pilot->step(60);
    pilot->touch(pilot->find<CounterQuestTablet>()->toWorld({}));
    pilot->step(60);
    ASSERT_EQ(lesson->getState(), TutorialSystem::questApp);
    const int funds = game->getCurrentFunds();
    tapShown("quests");
    pilot->step(60);
    tapShown("claim");
    EXPECT_EQ(game->getCurrentFunds(), funds + 2000);
    EXPECT_EQ(lesson->getState(), TutorialSystem::none);
    EXPECT_TRUE(engine::stage.runningScene()->isRunning());
    EXPECT_FALSE(isOpen());
    // Lets the shop run on for a while after the tablet has gone, so that trouble left behind by
    // the lesson shows up here.
    pilot->step(30);
}

// ======== Deliveries

TEST_F(Tablet, OneDeliveryIsAcceptedAtATime) {
    giveWarmer();
    open();
    tapShown("dorere");
    const auto cards = pilot->findAll<DorereViewItem>();
    ASSERT_EQ(cards.size(), 3u);
    DorereViewItem* second = cards[1];
    // Noted before the tap, because the cards change places when one is accepted.
    const float first = cards[0]->position().x;
    pilot->tap(second->acceptButton());
    pilot->step(60);
    ASSERT_TRUE(DeliveryManager::getInstance()->getCurrentDelivery());
    EXPECT_EQ(DeliveryManager::getInstance()->getCurrentDelivery()->id, second->getOrderID());
    EXPECT_NEAR(second->position().x, first, 1) << "the accepted order moves to the front";
    EXPECT_EQ(cards[0]->getStatus(), DorereOrderStatus::unavailable);
    EXPECT_EQ(cards[2]->getStatus(), DorereOrderStatus::unavailable);
}

TEST_F(Tablet, TheFirstDeliveryIsExplainedOnACardOfItsOwn) {
    giveWarmer();
    TutorialSystem* lesson = TutorialSystem::getInstance();
    // The lesson must have begun before the tablet opens, so that the tablet comes up in the state
    // deliveryApp.
    lesson->startDorereTutorial();
    open();
    ASSERT_EQ(lesson->getState(), TutorialSystem::deliveryApp);
    tapShown("dorere");
    ASSERT_EQ(lesson->getState(), TutorialSystem::acceptDelivery);
    EXPECT_EQ(pilot->findAll<DorereViewItem>().size(), 1u);
    EXPECT_TRUE(isShown("Pepperoni"));
    tapShown("accept");
    ASSERT_EQ(lesson->getState(), TutorialSystem::pickupTime);
    // Accepting the lesson's card moves the lesson on, but it must not start a real delivery.
    EXPECT_FALSE(DeliveryManager::getInstance()->getCurrentDelivery());
    pilot->touch({20, 20});
    pilot->step(3);
    ASSERT_EQ(lesson->getState(), TutorialSystem::pickupTime);
    // Only a tap on the explanation itself leads on. The touch beside the tablet just before it
    // has changed nothing.
    pilot->tap(pilot->findText("Watch the pick-up time, you will need to have the pizza ready by then."));
    pilot->step(3);
    EXPECT_EQ(lesson->getState(), TutorialSystem::tabletCloses);
    EXPECT_FALSE(isOpen());
}

// ======== Achievements

TEST_F(Tablet, AnAchievementPaysItsCoinsOnceAndMakesRoomForTheNext) {
    constexpr std::uint32_t warmOven = 1, hotOven = 2;
    AchievementSystem* achievements = AchievementSystem::getInstance();
    // Twelve pizzas are enough for the first achievement. The second one stays hidden until the
    // coins of the first are taken.
    achievements->TrackVariableValue(AchievementVariable::TOTAL_PIZZAS, 12);
    open("Achievement");
    pilot->step(100);
    ASSERT_TRUE(findRow(warmOven));
    ASSERT_FALSE(findRow(hotOven));
    // The reward is read from the achievement, so the test holds if its amount changes.
    const int coins = profile->getCoins(), reward = int(achievements->getAchievement(warmOven).coins);
    Node* button = findRow(warmOven)->child("claim");
    pilot->tap(button);
    // A second touch at the same place, before a step has passed, must not pay again.
    pilot->touch(button->toWorld(button->size() * 0.5f));
    pilot->step(60);
    EXPECT_EQ(profile->getCoins(), coins + reward);
    EXPECT_TRUE(profile->isAchievementCompleted(warmOven));
    EXPECT_FALSE(findRow(warmOven));
    EXPECT_TRUE(findRow(hotOven));

    // No row lies on another, whatever has moved.
    std::vector<float> places;
    for (const AchievementViewItem* each : pilot->findAll<AchievementViewItem>()) places.push_back(each->position().y);
    // Once the heights are sorted, only neighbours need comparing: if each gap is greater than the
    // height of a row, no two rows overlap.
    std::sort(places.begin(), places.end());
    for (std::size_t i = 1; i < places.size(); ++i)
        EXPECT_GT(places[i] - places[i - 1], findRow(hotOven)->size().height);
}

TEST_F(Tablet, AnAchievementThatLeadsToNoOtherPaysOnceToo) {
    constexpr std::uint32_t noQuestions = 19;
    AchievementSystem* achievements = AchievementSystem::getInstance();
    achievements->TrackVariableValue(AchievementVariable::GREAT_PIZZA_NO_WHAT, 1);
    open("Achievement");
    pilot->step(100);
    ASSERT_TRUE(findRow(noQuestions));
    auto* button = findRow(noQuestions)->child<AdvButton>("claim");
    const int coins = profile->getCoins(), reward = int(achievements->getAchievement(noQuestions).coins);
    pilot->tap(button);
    pilot->step(60);
    // Presses the button directly, as a touch might no longer reach it.
    button->Activate();  // a second press must pay nothing
    EXPECT_EQ(profile->getCoins(), coins + reward);
}

// ======== Reviews

TEST_F(Tablet, TheShopIsCalledWhatThePlayerHasTyped) {
    game->setShopTitle("Old Oven");
    open();
    tapShown("piechart");
    const auto rename = [&](const std::string& name) {
        tapShown("rename");
        // The length is read once, before the erasing begins. It counts bytes, so there are at
        // least as many presses as letters.
        for (std::size_t i = pilot->find<engine::TextField>()->text().size(); i > 0; --i) engine::input.erased();
        pilot->type(name);
        pilot->key(engine::KeyCode::enter);
        pilot->step(3);
        return game->getShopTitle();
    };
    // Blanks at the ends are kept, and the brackets are shown as typed and not read as a tag.
    EXPECT_EQ(rename(" [Joe] & Co "), " [Joe] & Co ");
    EXPECT_TRUE(isShown(" [Joe] & Co "));
    EXPECT_EQ(rename("   "), " [Joe] & Co ") << "blanks are no name";
    EXPECT_TRUE(isShown(" [Joe] & Co "));
    const std::string endless = rename(std::string(200, 'W'));
    EXPECT_LT(endless.size(), 200u) << "a name ends where the map begins";

    // Line breaks, tabs, the separator U+2028 and control characters are dropped, while the umlaut
    // stays.
    EXPECT_EQ(cleanShopName("Pizza\n\tM\u00fcller\u2028\x01"), "PizzaM\u00fcller");
    // The wide blank U+3000 counts as a blank as well, so nothing is left of this name.
    EXPECT_EQ(cleanShopName("\n \u3000"), "");
    EXPECT_EQ(cleanShopName("Joe\u0e23\u0e49\u0e32\u0e19"), "Joe") << "no font has Thai letters";
}

TEST_F(Tablet, ReviewsMakeTheRating) {
    // Reviews from elsewhere would change both the rating and the number shown, so the cache is
    // emptied before and after.
    Pizza::ResetReviewsCache();
    for (const int stars : {3, 4}) {
        Pizza::PizzaProfile review = Pizza::createWithOrder("[sa, ch, pe, 6]")->getProfile();
        review.stars = review.reviewGroup = stars;
        review.boxColor = std::uint8_t(stars == 3 ? 0 : 12);
        review.reviewerName = "critic" + std::to_string(stars);
        Pizza::saveProfile(&review);
    }
    open();
    // The mean of 3 and 4 stars is 3.5, and the expected rating is 4.
    EXPECT_EQ(profile->getOverallRating(), 4);
    tapShown("piechart");
    EXPECT_TRUE(isShown("2 Reviews"));
    const Node *older = pilot->findText("critic3"), *newer = pilot->findText("critic4");
    ASSERT_TRUE(older && newer);
    // Heights grow upwards, so the greater one is nearer to the top. critic4 was saved last.
    EXPECT_GT(newer->toWorld({}).y, older->toWorld({}).y) << "the newest review stands at the top";
    Pizza::ResetReviewsCache();
}

}  // namespace
