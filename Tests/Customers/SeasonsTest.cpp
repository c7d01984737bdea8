// Plays the seasons' stories from the game's own tables, visit by visit, to their last word.
#include <gmock/gmock.h>

#include <algorithm>
#include <set>

#include "Counter.h"
#include "Counter/VisitorDetails.h"
#include "Quests/EventSystem.h"
#include "Quests/QuestSystem.h"
#include "Server/RemoteConfig.h"

using namespace engine;

class Seasons : public Counter {
protected:
    void SetUp() override {
        launch();
        profile->setPlayerAge(30);
        for (const auto& [topping, item] : game->getToppingItems()) game->unlockTopping(topping);
    }
    // Begins or ends a season by moving its dates: the pilot's clock stands in June.
    static void open(const std::string& isOn, const std::string& name, bool open = true) {
        RemoteConfig::getInstance()->setVariables({{isOn, open},
                                                   {name + "_CONTENT_START_DATE", open ? "6/1" : "1/1"},
                                                   {name + "_CONTENT_END_DATE", open ? "7/1" : "1/2"}});
        EventSystem::getInstance()->update();
    }

    // Serves all visitors of these names on that day. `good`: the player bakes well.
    void playDay(int day, const std::set<std::string>& people, bool good = true) {
        profile->setCurrentDay(day);
        game->setHadSpecialContentToday(false);
        for (const auto time : {QuestAppearenceTime::PRE, QuestAppearenceTime::FIRST, QuestAppearenceTime::DURING,
                                QuestAppearenceTime::POST}) {
            // Asks for the visits again at each time of day: a story that is won or given up changes the rest of the
            // day.
            std::vector<QuestItem> visits = QuestSystem::getInstance()->getQuestsForDay(day, time, {});
            for (std::size_t i = 0; i < visits.size(); ++i)
                if (people.contains(visits[i].id)) serve(visits[i], good);
        }
    }

    void serve(const QuestItem& visit, bool good) {
        lines.push_back(visit.orderDialogue);
        // Counts Flora's first visit, which has no action for that. In the game CounterLayer does the counting.
        if (visit.orderDialogue == "valentine_girl_intro") profile->increaseSpecialCharacterCounter(visit.id);
        SCOPED_TRACE("day " + std::to_string(profile->getCurrentDay()) + ": " + visit.orderDialogue);
        CustomerDetails details = customerForVisit(visit);
        Character* customer = invite(details);
        customer->startDialog(false);
        bool gone = false, riddle = false;
        for (int second = 0; second < 200 && !gone; ++second) {
            pilot->step(1, 0.5);
            for (const std::string& what : scene.takeNotes()) {
                gone |= what == "gone" || what == "gift box";  // in the game the gift box's lesson sends Jingles away
                riddle |= what == "riddle";
                prepaid += what == "reward 1100";
                if (what.starts_with("order accepted")) handOver(customer, what.ends_with("free"), good);
                if (what == "give up?") customer->processActionID(activeStory()->quitYesDialogue);
            }
            if (Node* bubble = customer->getBubble()) answer(bubble);
        }
        EXPECT_TRUE(gone) << "is left standing at the counter";
        if (const EventSystemItem* story = activeStory()) steps.insert(story->getDescription());
        if (!riddle) return;
        for (const QuestItem& next :
             QuestSystem::getInstance()->getQuestsForCondition(QuestAppearenceTime::DURING, {"valentines_win"}))
            serve(next, good);
    }
    static EventSystemItem* activeStory() {
        EventSystem::getInstance()->update();
        return EventSystem::getInstance()->getActiveEvent();
    }

    // The player says yes, and gives for free what may be free.
    void answer(Node* bubble) {
        std::vector<AdvButton*> buttons = pilot->findAll<AdvButton>(bubble);
        buttons.erase(std::remove(buttons.begin(), buttons.end(), bubble), buttons.end());
        if (buttons.empty()) return;
        const auto free = std::find_if(buttons.begin(), buttons.end(),
                                       [](const AdvButton* button) { return button->getLabel()->text() == "Free"; });
        (free == buttons.end() ? buttons.front() : *free)->Activate();
    }

    void handOver(Character* customer, bool free, bool good) {
        customer->setPricePaid(free ? 0 : 700);
        std::vector<PizzaRating> ratings;
        for (PizzaDefinition pizza : customer->details().pizzas) {
            if (pizza.anyCuts) pizza.slices = good ? 2 : 6;
            if (!good) pizza.toppings = {Topping::SAUCE};
            ratings.emplace_back().madeText = pizza.getOrderString();
        }
        const std::string reaction = customer->gotPizza(good ? 95 : 20, ratings, "", false);
        customer->say(DialogueSystem::getInstance()->getDialogueItem(reaction));
    }

    std::vector<std::string> lines;  // the first line of each visit
    int prepaid = 0;                 // how often somebody has paid for another's pizza
    std::set<std::string> steps;     // the steps of the stories, as the tablet describes them
};

TEST_F(Seasons, FebruaryHasTwoLoveStories) {
    open("VALENTINES_CONTENT_ENABLED", "VALENTINES");
    const std::set<std::string> people = {"Valentine_Man", "Valentine_Girl", "Zora", "Drummer", "Bassist"};
    int day = 8;
    for (; day < 40 && !profile->isDecorItemUnlocked(148); ++day) {
        // The player uses the pizza box that his visitors ask for.
        profile->setCurrentPizzaboxID(profile->getEventStarted("YOUR_BIGGEST_FAN") ? 18 : 24);
        playDay(day, people);
    }
    EXPECT_TRUE(profile->isDecorItemUnlocked(149)) << "Kevin and Flora are no couple";
    EXPECT_TRUE(profile->isDecorItemUnlocked(148)) << "Zora never met Nic";
    EXPECT_EQ(prepaid, 1) << "Kevin pays for Flora's first pizza";
    EXPECT_LE(day, 28) << "the season is over before the stories are";
    EXPECT_EQ(steps.size(), 14u) << testing::PrintToString(steps);
    lines.clear();
    playDay(day, people);
    EXPECT_EQ(lines, std::vector<std::string>()) << "the stories are over";
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
}

// The season may be closed for a while: without a network, with a clock that was ahead, or between two Februaries.
TEST_F(Seasons, ABreakEndsNoLoveStory) {
    const std::set<std::string> people = {"Valentine_Man", "Valentine_Girl", "Zora", "Drummer", "Bassist"};
    for (int day = 8; day < 70 && !profile->isDecorItemUnlocked(148); ++day) {
        const bool known = day % 2 == 0;
        open("VALENTINES_CONTENT_ENABLED", "VALENTINES", known);
        profile->setCurrentPizzaboxID(profile->getEventStarted("YOUR_BIGGEST_FAN") ? 18 : 24);
        lines.clear();
        playDay(day, people);
        EXPECT_TRUE(known || lines.empty()) << lines.front();
    }
    EXPECT_TRUE(profile->isDecorItemUnlocked(149)) << "Kevin and Flora are no couple";
    EXPECT_TRUE(profile->isDecorItemUnlocked(148)) << "Zora never met Nic";
}

TEST_F(Seasons, LoveStoriesCanBeLost) {
    open("VALENTINES_CONTENT_ENABLED", "VALENTINES");
    const std::set<std::string> people = {"Valentine_Man", "Valentine_Girl"};
    int day = 8;
    // The player bakes badly, until he is asked whether to give up.
    for (; day < 40 && profile->getEventEndDay("PIZZA_MY_HEART") == 0; ++day) {
        profile->setCurrentPizzaboxID(1);
        playDay(day, people, false);
    }
    EXPECT_LT(day, 25);
    EXPECT_EQ(std::count(lines.begin(), lines.end(), "valentine_man_cut_again"), 2) << "he reminds the player";
    lines.clear();
    playDay(day, people);
    EXPECT_EQ(lines, std::vector<std::string>());
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
}

TEST_F(Seasons, WinterBringsJingles) {
    open("XMAS_EVENT_ENABLED", "XMAS");
    profile->setSpecialCharacterCounter("Dadad Slice", 1);
    for (int day = 9; day < 13; ++day) playDay(day, {"Jingles"});
    EXPECT_EQ(lines, (std::vector<std::string>{"jingles_visit", "jingles_visit_again"}));
    RemoteConfig::getInstance()->reset();
    playDay(13, {"Jingles"});
    EXPECT_EQ(lines.size(), 2u) << "without a network nobody knows that winter is over";
    open("XMAS_EVENT_ENABLED", "XMAS", false);
    for (int day = 14; day < 16; ++day) playDay(day, {"Jingles"});
    EXPECT_EQ(lines.back(), "jingles_fail");
    EXPECT_EQ(lines.size(), 3u);
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
}

TEST_F(Seasons, TheNewMoonBringsAPig) {
    open("LUNA_NEW_YEAR_ENABLED", "LUNA_NEW_YEAR");
    profile->setSpecialCharacterCounter("Dadad Slice", 1);
    // Only one special visitor comes a day. These two have been here already, so they don't take Dadad Slice's place.
    for (const char* other : {"Baseball Team", "Wall Admirer"}) profile->setSpecialCharacterCounter(other, 1);
    profile->setPlantHasReceived("eggplant", true);
    profile->unlockDecorItem(100, StoreMode::current);
    for (const int day : {9, 12, 14}) playDay(day, {"Dadad Slice"});
    EXPECT_EQ(lines, std::vector<std::string>{"dadad_slice_lunar_meeting1"});
    EXPECT_TRUE(profile->isDecorItemActivated(100));
    EXPECT_EQ(profile->getCoins(), 30) << "what the player's own pig had cost";
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
}
