// How long customers wait, and what they think of what they get.
#include <gmock/gmock.h>

#include "Content/DynamicDifficultySystem.h"
#include "Counter.h"
#include "Customers/Reaction.h"
#include "Quests/AchievementSystem.h"

namespace {

PizzaDefinition pizza(int toppings, int onSecondHalf = 0, bool wellDone = false) {
    // The toppings are all the same default value, since these tests only care how many there are.
    // The round brackets matter: braces could make the number an element instead of a count.
    return PizzaDefinition(std::vector<Topping>(std::size_t(toppings)), std::vector<Topping>(std::size_t(onSecondHalf)),
                           6, wellDone, false, "", false, 0);
}

// How many seconds a customer waits for this order.
float budget(const std::vector<PizzaDefinition>& order) {
    Patience patience(order, 120);
    float seconds = 0;
    // Quarter-second steps explain the tolerance of half a second in the tests. The limit of 2000
    // seconds ends the loop if patience should never run out.
    for (; patience.left() > 0 && seconds < 2000; seconds += 0.25f) patience.pass(0.25f);
    return seconds;
}

}  // namespace

TEST(Patience, GrowsWithTheOrder) {
    // These seconds pass before patience starts to fall. Each topping then adds 5 percent to the
    // 120 seconds, so three give 138, and a well-done pizza adds another 5 percent, giving 144.
    constexpr float grace = 7;
    EXPECT_NEAR(budget({pizza(3)}), grace + 138, 0.5f);
    EXPECT_NEAR(budget({pizza(3, 0, true)}), grace + 144, 0.5f);
    EXPECT_NEAR(budget({pizza(2, 4)}), grace + 138, 0.5f) << "each half counts for itself";
    // A second pizza adds half the base time, 120 * 1.5 = 180, and the toppings count by their
    // average, (2 + 4) / 2 = 3, hence the factor 1.15.
    EXPECT_NEAR(budget({pizza(2), pizza(4)}), grace + 180 * 1.15f, 0.5f);
    EXPECT_EQ(Patience({}, 120).left(), 1) << "who wants nothing can wait";
}

TEST(Patience, SuffersFromQuestions) {
    Patience patience({pizza(0)}, 100);
    patience.pass(3);
    EXPECT_EQ(patience.left(), 1) << "the first seconds are free";
    patience.ask(false);
    EXPECT_NEAR(patience.left(), 0.92f, 0.001f);
    patience.ask(true);
    EXPECT_NEAR(patience.left(), 0.77f, 0.001f);
    // Sets the used share outright instead of adding to it: patience rises from 0.77 to 0.8, and
    // the cost of both questions is forgotten.
    patience.setUsed(0.2f);
    EXPECT_NEAR(patience.left(), 0.8f, 0.001f);
}

class Served : public Counter {
protected:
    // Each call brings in a new customer, so nothing carries over from the one before. The result
    // is what gotPizza() returns, which may be the id of a phrase and not yet the words.
    std::string reactionLine(const CustomerDetails& details, float score, bool strict = false,
                             const std::string& complaint = "") {
        return invite(details)->gotPizza(score, {}, complaint, strict);
    }
};

TEST_F(Served, NobodyRepeatsTheLastFewCustomers) {
    launch();
    std::set<std::string> words;
    for (int guest = 0; guest < 10; ++guest) {
        // The spoken words are compared and not the ids, because two ids could lead to the same
        // sentence.
        const std::string line = DialogueSystem::getInstance()->getDialogueText(reactionLine(visitor(""), 100));
        EXPECT_TRUE(words.insert(line).second) << line;
    }
}

TEST_F(Served, PeopleSayWhatTheyThink) {
    launch();
    DynamicDifficultySystem* difficulty = DynamicDifficultySystem::getInstance();
    // A higher level asks for more: 79 is only mediocre at 50, and 74 is already bad at 100, while
    // 70 is good at 0. The Steward ignores both level and strictness, and the last three rows show
    // guests who get the bad line without getting mad.
    struct {
        const char* who;
        int level;
        float score;
        bool strict;
        const char* line;
        CustomerMood mood;
    } const cases[] = {
        {"a woman", 0, 70, false, "yum", CustomerMood::normal},
        {"a woman", 0, 69.9f, false, "well", CustomerMood::irritated},
        {"a woman", 0, 49, false, "yuck", CustomerMood::mad},
        {"a woman", 50, 79, false, "well", CustomerMood::irritated},
        {"a woman", 100, 85, false, "yum", CustomerMood::normal},
        {"a woman", 100, 74, false, "yuck", CustomerMood::mad},
        {"a woman", 0, 89, true, "yuck", CustomerMood::mad},
        {"Steward", 100, 70, true, "yum", CustomerMood::normal},
        {"Steward", 0, 10, false, "yuck", CustomerMood::irritated},
        {"ItemBarter", 0, 10, false, "yuck", CustomerMood::normal},
        {"Dadad Slice", 0, 10, false, "yuck", CustomerMood::normal},
    };
    for (const auto& entry : cases) {
        SCOPED_TRACE(entry.who + std::string(" with ") + std::to_string(entry.score) + " at level " +
                     std::to_string(entry.level));
        // Has to be set before the pizza is judged. The system is shared by all tests, so the
        // level goes back to 0 at the end.
        difficulty->level = entry.level;
        CustomerDetails details = visitor(entry.who);
        details.reactionGood = "yum";
        details.reactionMediocre = "well";
        details.reactionBad = "yuck";
        EXPECT_EQ(reactionLine(details, entry.score, entry.strict), entry.line);
        EXPECT_EQ(scene.customer->getMood(), entry.mood);
    }
    difficulty->level = 0;
}

TEST_F(Served, StrangersFindTheirOwnWords) {
    launch();
    const auto text = [](const std::string& id) { return DialogueSystem::getInstance()->getDialogueText(id); };
    EXPECT_FALSE(text(reactionLine(visitor(""), 100)).empty());
    // A complaint handed in with a bad pizza is said word for word.
    EXPECT_EQ(text(reactionLine(visitor(""), 20, false, "Where are my olives?")), "Where are my olives?");

    CustomerDetails details = visitor("poet");
    details.reactionGood = "a/b/c";
    std::set<std::string> heard;
    // The slashes separate alternatives, and one is picked each time. If the picks are even and
    // independent, the chance that 60 of them miss one of the three is below one in a billion.
    for (int i = 0; i < 60; ++i) heard.insert(reactionLine(details, 100));
    EXPECT_EQ(heard, (std::set<std::string>{"a", "b", "c"}));
}

TEST_F(Served, PatienceStandsStillWithThePizzas) {
    launch();
    CustomerDetails details = visitor("", line("Pizza!"));
    details.pizzas = {pizza(2)};
    Character* customer = invite(details);
    customer->startWaiting();
    pilot->step(30 * 60);
    const float left = customer->getPatientProcent();
    EXPECT_LT(left, 0.7f);
    customer->gotPizza(100, {}, "", false);
    pilot->step(30 * 200);
    // An exact comparison is right here: once the pizza is served the value may not move at all,
    // even over 6000 further steps.
    EXPECT_EQ(customer->getPatientProcent(), left);
    EXPECT_EQ(customer->getMood(), CustomerMood::normal) << "he is happy now";
    EXPECT_TRUE(scene.takeNotes().empty()) << "he has been served: nothing drives him away";

    // The courier never loses patience, and nobody does before the clock runs.
    details.customerType = "dorere";
    invite(details)->startWaiting();
    EXPECT_FALSE(scene.customer->isWaiting());
    // Cleared so that the stopped clock is the only reason left for not waiting.
    details.customerType = "";
    scene.timeRunning = false;
    invite(details)->startWaiting();
    EXPECT_FALSE(scene.customer->isWaiting());
}

TEST_F(Served, QuestionsHaveAPrice) {
    launch();
    const DialogueButtonItem what(DialogueButton::WHAT, line("Pizza!"), "");
    // The achievement adds up over the rows, so the guest who was not asked comes last. Zez loses
    // no patience over the question, yet asking him still spoils the feat.
    struct {
        const char* who;
        bool asked;
        float patience;
        unsigned feats;  // great pizzas made without a "What?"
    } const cases[] = {{"somebody", true, 0.92f, 0}, {"Zez", true, 1, 0}, {"somebody", false, 1, 1}};
    for (const auto& entry : cases) {
        SCOPED_TRACE(entry.who + std::string(entry.asked ? ", asked" : ""));
        CustomerDetails details = visitor(entry.who, line("Round, with holes in the cheese!", what));
        details.pizzas = {pizza(0)};
        invite(details)->startDialog(false);
        // Lets the talk get far enough for the button to be there, but stays within the free first
        // seconds, so any loss of patience comes from the question: 1 - 0.08 = 0.92.
        pilot->step(15);
        if (entry.asked) tap("What?");
        EXPECT_NEAR(scene.customer->getPatientProcent(), entry.patience, 0.01f);
        scene.customer->gotPizza(100, {}, "", false);
        EXPECT_EQ(AchievementSystem::getInstance()->getVariableValue(AchievementVariable::GREAT_PIZZA_NO_WHAT),
                  entry.feats);
    }
}

TEST_F(Served, SomeAreMissedWhenTheyGoHungry) {
    launch();
    // Plays one visit and returns only what the departure itself tells, since the notes are
    // emptied just before it. A guest with atCounter false never starts his talk, so his challenge
    // has not begun and cannot fail.
    const auto leaves = [&](const char* skin, const char* opening, bool served, bool atCounter = true) {
        CustomerDetails details = visitor("", opening);
        details.skin = skin;
        invite(details);
        if (atCounter) scene.customer->startDialog(false);
        if (served) scene.customer->gotPizza(100, {}, "", false);
        scene.takeNotes();
        scene.customer->dismiss(nullptr, 0.75f);
        return scene.takeNotes();
    };
    EXPECT_THAT(leaves("f002", "zovozazizo_come3", false), testing::ElementsAre("Zovozazizo's challenge failed"));
    EXPECT_THAT(leaves("f002", "zovozazizo_come3", true), testing::ElementsAre());
    EXPECT_THAT(leaves("f002", "zovozazizo_come3", false, false), testing::ElementsAre())
        << "who stands in line at closing time has tested nobody";
    const auto fed = [] {
        return AchievementSystem::getInstance()->getVariableValue(AchievementVariable::SERVE_FIREMAN);
    };
    // The hungry visit comes first: the count must still be 0 after it and rise to 1 only through
    // the served one. The fireman is known by his skin, as he has no name here.
    leaves("fireman", "", false);
    EXPECT_EQ(fed(), 0u);
    leaves("fireman", "", true);
    EXPECT_EQ(fed(), 1u);
}
