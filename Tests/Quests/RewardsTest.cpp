// What the player is given for his trouble: the daily quest, achievements and the two love stories.
#include "Content/OwnTables.h"
#include "Engine/System/Clock.h"
#include "Quests/AchievementSystem.h"
#include "Quests/AchievementViewItem.h"
#include "Quests/EventSystem.h"
#include "Quests/QuestManager.h"
#include "Widgets/NotificationPopup.h"

namespace {

class Rewards : public OwnTables {
protected:
    // Rows: id, sort, title, text, target, variable, depends on, text hidden, hidden, chapter, icon, coins.
    void promise(const std::vector<std::string>& rows) {
        write(GameManager::kAchievementsFilename, rows);
        game->loadAchievements();
    }
    std::vector<std::uint32_t> listed() {
        std::vector<std::uint32_t> ids;
        for (const AchievementItem& item : achievements->getActiveAchievements()) ids.push_back(item.id);
        return ids;
    }

    AchievementSystem* achievements = AchievementSystem::getInstance();
    QuestManager* quest = QuestManager::getInstance();
};

using Ids = std::vector<std::uint32_t>;

}  // namespace

TEST_F(Rewards, TheDailyQuestPaysOnceForWhatWasDoneAfterItWasTaken) {
    quest->createQuest(QuestType::ANY_PIZZA);
    // Not accepted yet, so these five don't count. Of the later calls the tip is of another kind,
    // and 11 + 3 = 14 pizzas are cut to the 12 that the quest asks for.
    quest->onPizzaMade(5);
    EXPECT_EQ(quest->getQuestCurrentAmount(), 0);
    quest->setQuestAccepted(true);
    quest->onGotTip(500);
    quest->onPizzaMade(11);
    EXPECT_FALSE(quest->getQuestCompleted());
    quest->onPizzaMade(3);
    EXPECT_TRUE(quest->getQuestCompleted());
    EXPECT_EQ(quest->getQuestCurrentAmount(), 12);

    const int funds = profile->getFunds();
    quest->collectQuest();
    // The second call finds the quest collected and pays nothing: 2000 in all.
    quest->collectQuest();
    EXPECT_EQ(profile->getFunds(), funds + 2000);
    EXPECT_TRUE(quest->getQuestCollectedToday());
    // 365 * 86400 seconds back is the same date a year ago if no 29 February lies between, so
    // comparing day and month alone would take it for today.
    profile->setQuestFinishDate(0, engine::Clock::seconds() - 365 * 86400);
    EXPECT_FALSE(quest->getQuestCollectedToday()) << "same day, another year";
}

TEST_F(Rewards, TheDailyQuestChanges) {
    // NONE lets the manager choose. The choice is made many times, because a repeat of the
    // previous type could be missed by luck in a single round.
    for (int i = 0; i < 50; ++i) {
        quest->createQuest(QuestType::NONE);
        const QuestType type = quest->getQuestCurrentType();
        EXPECT_NE(type, quest->getQuestPreviousType());
        quest->collectQuest();
        EXPECT_EQ(quest->getQuestPreviousType(), type);
    }
}

// A quest that the player doesn't care for must not stay for ever: no other would come.
TEST_F(Rewards, AQuestThatNobodyWorksForMakesRoom) {
    // One use of the booster before the day ends is enough to keep the quest; the same quest,
    // accepted and left untouched, is dropped in the second half.
    quest->createQuest(QuestType::OVEN_BOOSTER);
    quest->setQuestAccepted(true);
    quest->onOvenBoosterUsed();
    quest->onDayEnded();
    EXPECT_EQ(quest->getQuestCurrentAmount(), 1) << "it has been begun";
    quest->createQuest(QuestType::OVEN_BOOSTER);
    quest->setQuestAccepted(true);
    quest->onDayEnded();
    EXPECT_FALSE(quest->getQuestExists());
    EXPECT_EQ(quest->getQuestTotalAmount(), 0);
    quest->createQuest(QuestType::NONE);
    // A dropped quest counts as the previous one, so its type isn't offered again at once.
    EXPECT_NE(quest->getQuestCurrentType(), QuestType::OVEN_BOOSTER);
    EXPECT_FALSE(quest->getQuestAccepted());
    quest->collectQuest();
    const QuestType claimed = quest->getQuestPreviousType();
    quest->createQuest(QuestType::NONE);
    quest->onDayEnded();
    EXPECT_EQ(quest->getQuestPreviousType(), claimed) << "the next one hasn't been seen yet";
    quest->createQuest(QuestType::OPEN_DAYS);
    quest->setQuestAccepted(true);
    // Here the end of a day is itself the progress, so the quest isn't dropped as idle, and three
    // days complete it.
    for (int day = 0; day < 3; ++day) quest->onDayEnded();
    EXPECT_TRUE(quest->getQuestCompleted());
}

TEST_F(Rewards, AchievementsAreReachedOnceAndStayReached) {
    promise({"1#1#One##3#served_customers####1##5", "2#2#Two##9#served_customers#1###1##5",
             "3#3#Secret##3#served_customers###1#1##5", "4#4#Late##3#served_customers####3##5",
             "5#5#Short##3#served_customers####1", "x#6#No number##3#served_customers####1##5",
             "7#7#No coins##3#served_customers####1##"});
    // 2 waits for 1, 3 is hidden, 4 belongs to chapter 3, and the last three rows lack a valid id,
    // some columns or the coins.
    EXPECT_EQ(listed(), Ids{1});
    // 2 + 1 customers reach the target 3 of rows 1 and 3, but tracking announces only the visible
    // one.
    achievements->TrackVariableIncrement(AchievementVariable::DAY_CUSTOMERS_SERVED, 2);
    EXPECT_EQ(achievements->getAchievementsReadyAmount(), 0);
    achievements->TrackVariableIncrement(AchievementVariable::DAY_CUSTOMERS_SERVED, 1);
    EXPECT_EQ(achievements->getAchievementsReadyAmount(), 1);
    EXPECT_EQ(pilot->findAll<NotificationPopup>().size(), 1u);
    EXPECT_TRUE(achievements->CheckAchievementsUnlocked(nullptr)) << "the secret one waits for the great check";
    EXPECT_FALSE(achievements->CheckAchievementsUnlocked(nullptr));

    // The counter goes back to 0, but what was reached is kept apart from it: rows 1 and 3 stay
    // ready.
    achievements->ResetDailyVariables();
    EXPECT_EQ(achievements->getVariableValue(AchievementVariable::DAY_CUSTOMERS_SERVED), 0u);
    EXPECT_EQ(achievements->getAchievementsReadyAmount(), 2);
    profile->setAchievementCompleted(1, true);
    EXPECT_EQ(listed(), (Ids{1, 2, 3})) << "claimed, next one, ready";
    EXPECT_EQ(achievements->getDependedAchievement(1)->id, 2u);
    EXPECT_EQ(achievements->getAchievementsUnlockedAmount(), 2);
}

TEST_F(Rewards, OfAchievementsAreClaimedOnce) {
    AchievementItem item;
    item.state = AchievementItem::ready;
    item.coins = 3;
    int claims = 0;
    engine::stage.runningScene()->add(AchievementViewItem::create(
        item, [&](auto, auto*) { ++claims; }, 0));
    pilot->step(2);
    engine::Node* button = pilot->findName("claim");
    ASSERT_TRUE(button);
    // Worked out before the first touch, so that the second lands on the same spot whatever the
    // claim does to the button. No step passes between the two.
    const engine::Vec2 centre = button->toWorld({button->size().width / 2, button->size().height / 2});
    for (int i = 0; i < 2; ++i) pilot->touch(centre);
    EXPECT_EQ(claims, 1);
}

TEST_F(Rewards, PlayGamesNeverTakesAClaimBack) {
    promise({"1#1#One##3#total_pizzas####1##5#ACH_PIZZA"});
    // The last column of the row links the name ACH_PIZZA to total_pizzas. Values from Play Games
    // raise the variable, to 2 and then 3, and the lower one further down (1) is ignored.
    achievements->UpdateVariableByGCValue("ACH_PIZZA", 2);
    EXPECT_EQ(achievements->getVariableValue("total_pizzas"), 2u);
    achievements->UpdateVariableByGCValue("ACH_PIZZA", 3);
    EXPECT_EQ(achievements->getAchievementsReadyAmount(), 1);
    EXPECT_FALSE(profile->getOutOfSyncAchievements()) << "it knows that already";
    profile->setAchievementCompleted(1, true);
    achievements->UpdateVariableByGCValue("ACH_PIZZA", 1);
    EXPECT_EQ(achievements->getVariableValue("total_pizzas"), 3u);
    EXPECT_EQ(achievements->getAchievementsReadyAmount(), 0);
    EXPECT_TRUE(profile->isAchievementCompleted(1));

    // Forgets that it was reached, so that the game's own count of 3 reaches it anew. Unlike a
    // value from Play Games, this one has to be reported.
    profile->setAchievementUnlocked(1, false);
    achievements->TrackVariableValue("total_pizzas", 3);
    EXPECT_TRUE(profile->getOutOfSyncAchievements()) << "told as soon as the player signs in";
}

TEST_F(Rewards, ALoveStoryGoesBackWithAQuitDay) {
    EventSystem* stories = EventSystem::getInstance();
    // What the day changes after this switch is thrown away by dropOpenDay(). The state of the
    // story must follow by itself: nothing here calls update() afterwards.
    profile->SwitchToShadowCopy();
    profile->setSpecialCharacterCounter("Valentine_Man", 3);
    stories->update();
    EXPECT_EQ(stories->getEvent("PIZZA_MY_HEART")->state, 2);
    game->dropOpenDay();
    EXPECT_EQ(stories->getEvent("PIZZA_MY_HEART")->state, 0) << "that page is still to come";
}

TEST_F(Rewards, LoveStoriesFollowTheVisits) {
    EventSystem* stories = EventSystem::getInstance();
    stories->initialize();
    stories->resetStateChanged();
    EXPECT_FALSE(stories->isStateChanged());
    const std::string id = "PIZZA_MY_HEART";
    const EventSystemItem* story = stories->getEvent(id);
    struct Visit {
        int visits, progress, state;
    };
    // The state isn't bound to rise with the visits: 7 of them give state 6 at progress 6, but 0
    // at progress 5.
    for (const Visit& visit : {Visit{2, 1, 1}, {7, 6, 6}, {8, 6, 6}, {7, 5, 0}, {9, 7, 8}}) {
        profile->setSpecialCharacterCounter("Valentine_Man", visit.visits);
        profile->setEventProgress(id, visit.progress);
        stories->update();
        EXPECT_EQ(story->state, visit.state) << visit.visits << " visits, progress " << visit.progress;
    }
    EXPECT_TRUE(stories->isStateChanged());
    stories->resetStateChanged();
    EXPECT_FALSE(stories->isStateChanged());
    EXPECT_EQ(profile->getEventState(id), 8);

    profile->setEventStarted(id, true);
    profile->setEventEndDay(id, 5);
    // A started story still runs on its end day 5 but not on day 6, and the third failure stops it
    // even before that.
    for (const auto& [day, fails, runs] : {std::tuple{5, 2, 1}, {5, 3, 0}, {6, 0, 0}}) {
        profile->setCurrentDay(day);
        profile->setEventFailCounter(id, fails);
        EXPECT_EQ(stories->getEventsRunningAmount(), runs) << "day " << day << ", " << fails << " failures";
    }

    profile->setEventEndDay(id, 0);
    EXPECT_FALSE(stories->isStateChanged()) << "it rests until February";
    // No update() follows: forcing the story must count as a change on its own.
    stories->getEvent(id)->forced = true;
    EXPECT_TRUE(stories->isStateChanged());
}
