// A talk at the counter, from the first line to the last.
#include <gmock/gmock.h>

#include <set>

#include "Counter.h"
#include "Customers/SpeechBubble.h"
#include "Engine/Nodes/Layer.h"
#include "KeptPictures.h"
#include "Quests/AchievementSystem.h"
#include "Quests/EventSystem.h"

using namespace engine;
using testing::ElementsAre;

namespace {

const DialogueButtonItem okay(DialogueButton::OKAY, "do:place_order", "");

// An answer without a button: its action runs by itself once the line has been spoken.
DialogueButtonItem afterwards(const std::string& action) {
    return {DialogueButton::NONE, action, ""};
}

}  // namespace

// The scene stands in for the counter and notes what the customer asks of it. takeNotes() hands
// the notes over and empties the list, so each check sees only what has happened since the last
// one.
class Talk : public Counter {
protected:
    // Lets the customer say everything.
    void listen(int seconds = 20) { pilot->step(seconds * 30); }
    // Speaks through the customer who stands in the scene, so invite() must come first.
    void say(const std::string& id) { scene.customer->say(DialogueSystem::getInstance()->getDialogueItem(id)); }
    // Begins the love story in which pizzas may be given away: bubbles offer "Free", too.
    void beginCrush() {
        // `forced` stands for the season, whatever the date is. "Free" needs the season, the
        // started story and the right count of visits together.
        EventSystem::getInstance()->getEvent("PIZZA_MY_HEART")->forced = true;
        profile->setEventStarted("PIZZA_MY_HEART", true);
        profile->setSpecialCharacterCounter("Valentine_Man", 2);
    }
};

TEST_F(Talk, BubblesHoldEveryText) {
    launch(forGallery());
    beginCrush();
    const std::string sentence = "My grandmother says that a pizza without cheese is a very sad bread. ";
    for (const int sentences : {1, 5, 14, 80}) {
        for (const int answers : {0, 1, 2, 3}) {
            SCOPED_TRACE(std::to_string(sentences) + " sentences, " + std::to_string(answers) + " answers");
            // Moves the love story to the point where it offers a third answer, "Free", or away from it.
            profile->setSpecialCharacterCounter("Valentine_Man", answers == 3 ? 2 : 1);
            // Every combination gets an empty scene, so that no earlier bubble is found or drawn.
            stage.replace(Scene::create());
            pilot->step(2);
            stage.runningScene()->add(ColourLayer::create({214, 170, 120, 255}));
            Character* customer = invite(visitor("somebody"));
            std::string text;
            for (int i = 0; i < sentences; ++i) text += sentence;
            // The line itself brings at most two answers. The third, "Free", is added by the love
            // story, which is why the visits were set to 2 for that case.
            say(line(text, answers > 0 ? okay : DialogueButtonItem(),
                     answers > 1 ? DialogueButtonItem(DialogueButton::WHAT, "", "") : DialogueButtonItem()));
            Node* bubble = customer->getBubble();
            ASSERT_TRUE(bubble);

            const std::vector<AdvButton*> buttons = pilot->findAll<AdvButton>(bubble);
            EXPECT_EQ(int(buttons.size()), answers + 1) << "the bubble itself is one";
            const Label* words = pilot->find<Label>(bubble);
            // Long texts are made smaller to fit, but not below this scale. The longest has 80 *
            // 69 = 5520 characters.
            EXPECT_GE(words->scale(), 0.3f);
            EXPECT_GE(words->box().minY(), 0) << "the text sticks out";
            EXPECT_LE(words->box().maxY(), bubble->size().height);
            if (sentences < 80 && answers == 2) {
                EXPECT_GE(buttons.back()->worldBox().minY(), customer->position().y + 60) << "no room for the answers";
            }
            // The checks above need no finished text. Only the gallery waits for the letters, 40
            // steps a sentence, so 560 steps for 14 sentences.
            if (!gallery()) continue;
            pilot->tap(bubble);  // the letters come faster
            pilot->step(sentences * 40);
            keepPicture(*pilot, "bubble" + std::to_string(sentences) + "_" + std::to_string(answers));
        }
    }
}

TEST_F(Talk, APizzaIsAPresentOnlyWhileTheLoveStoryRuns) {
    launch();
    // Invites a new customer each time, because the answers are chosen when the line is said.
    const auto mayBeFree = [this] {
        invite(visitor(""));
        say(line("One pizza, please.", okay));
        return pilot->findText("Free") != nullptr;
    };
    EXPECT_FALSE(mayBeFree());
    beginCrush();
    EXPECT_TRUE(mayBeFree());
    EventSystem::getInstance()->getEvent("PIZZA_MY_HEART")->forced = false;
    EXPECT_FALSE(mayBeFree()) << "February is over";
    // The season is on again, so only the end day in the next line can take "Free" away.
    EventSystem::getInstance()->getEvent("PIZZA_MY_HEART")->forced = true;
    profile->setEventEndDay("PIZZA_MY_HEART", 1);
    EXPECT_FALSE(mayBeFree()) << "Kevin has given up";
}

TEST_F(Talk, LeadsFromTheFirstLineToTheOrder) {
    launch();
    // Made first, because the "What?" of the opening line needs its id to lead on to it.
    const std::string clear = line("One pizza with cheese, please.", okay);
    CustomerDetails details = visitor("", line("I want the moon!", okay, {DialogueButton::WHAT, clear, ""}));
    details.pizzas = {PizzaDefinition({Topping::SAUCE, Topping::CHEESE}, {}, 6, false, false, "", false, 0)};
    Character* customer = invite(details);
    bool risen = false;
    customer->popUp(
        0, [&] { risen = true; }, 0.75f);
    listen(2);
    ASSERT_TRUE(risen);
    customer->startBobbing();
    customer->startDialog(false);
    EXPECT_TRUE(customer->isWaiting()) << "his patience runs from the first word on";

    pilot->step(5);
    EXPECT_TRUE(customer->isSpeaking());
    listen(2);
    EXPECT_FALSE(customer->isSpeaking());
    // Read just before the tap, so that the loss comes from the question and not from time
    // passing.
    const float patience = customer->getPatientProcent();
    tap("What?");
    EXPECT_LT(customer->getPatientProcent(), patience - 0.05f) << "a question costs patience";
    EXPECT_EQ(AchievementSystem::getInstance()->getVariableValue(AchievementVariable::ASK_WHAT), 1u);
    tap("Okay");
    EXPECT_FALSE(customer->isOrderAccepted()) << "a second tap in the same place: nobody has read that yet";
    // One second later the new line's "Okay" counts. The tap above came at once after "What?" and
    // had to be ignored.
    pilot->step(30);
    tap("Okay");
    EXPECT_TRUE(customer->isOrderAccepted());
    EXPECT_FALSE(customer->getBubble());
    EXPECT_THAT(scene.takeNotes(), ElementsAre("order accepted"));
    EXPECT_THAT(customer->getDialogLog(),
                ElementsAre("I want the moon!", "What?", "One pizza with cheese, please.", "Okay"));
}

TEST_F(Talk, EndsWithAGoodbye) {
    struct {
        const char* what;
        const char* followUp;
        std::vector<std::string> notes;
        int visits;
    } const cases[] = {
        {"nothing to do", "", {"leaves", "goes", "gone"}, 0},
        // Two "leaves": he wants to go, runs the action first, and wants to go again.
        {"he counts his visit first", "do:increment_visits", {"leaves", "leaves", "goes", "gone"}, 1},
        {"an action that doesn't keep him", "do:dog_seen_achievement", {"leaves", "goes", "gone"}, 1},
        {"the castle takes over", "do:dracula_show_pay_to_continue", {"leaves", "pay to continue"}, 0},
    };
    launch();
    for (const auto& entry : cases) {
        SCOPED_TRACE(entry.what);
        // All cases share one profile. Without this the visit counted in one case would still be
        // there in the next.
        profile->setSpecialCharacterCounter("Dog", 0);
        Character* customer = invite(visitor("Dog", line("Woof!", afterwards(entry.followUp))));
        customer->startDialog(false);
        listen(5);
        EXPECT_EQ(scene.takeNotes(), entry.notes);
        EXPECT_EQ(profile->getSpecialCharacterCounter("Dog"), entry.visits);
        EXPECT_FALSE(customer->getBubble());
    }
}

// After a lost challenge the customer comes to the point.
TEST_F(Talk, IsShorterAfterAFailure) {
    launch();
    const std::string again = line("Once more. You know what to do.", okay);
    const std::string first = line("Let me tell you about my youth.", okay, {DialogueButton::WHAT_AUTO, again, ""});
    const std::string hint = line("The same as last time.", okay, {DialogueButton::WHAT_ON_FAIL, again, ""});
    // Reads the log and the answers straight after startDialog(), without a step: the first line
    // is logged and its buttons exist at once.
    const auto said = [&](const std::string& id, bool afterFailure) {
        Character* customer = invite(visitor("Steward", id));
        customer->startDialog(afterFailure);
        return customer->getDialogLog().front() + (pilot->findText("What?") ? " (What?)" : "");
    };
    // WHAT_AUTO offers "What?" at first, but after a failure it jumps straight to the line behind
    // it. WHAT_ON_FAIL is the other way round: it stays hidden until there has been a failure, and
    // then it is offered.
    EXPECT_EQ(said(first, false), "Let me tell you about my youth. (What?)");
    EXPECT_EQ(said(first, true), "Once more. You know what to do.");
    EXPECT_EQ(said(hint, false), "The same as last time.");
    EXPECT_EQ(said(hint, true), "The same as last time. (What?)");
}

// The kitchen holds a customer while his pizza is on its way into a box.
TEST_F(Talk, WhoIsHeldAsksAgain) {
    launch();
    Character* customer = invite(visitor("", line("Bye!")));
    // The scene now refuses to let him go. He keeps asking, and each try leaves another "leaves"
    // but no "goes".
    scene.letsGo = false;
    customer->startDialog(false);
    listen(5);
    EXPECT_THAT(scene.takeNotes(), testing::Each("leaves"));
    scene.letsGo = true;
    listen(3);
    EXPECT_THAT(scene.takeNotes(), ElementsAre("leaves", "goes", "gone"));

    // A customer who gets his pizza after all doesn't run away from it.
    customer = invite(visitor("", line("Bye!")));
    scene.letsGo = false;
    customer->startDialog(false);
    listen(5);
    customer->gotPizza(100, {}, "", false);
    // Throws away the tries from before the pizza, so that the last check sees only what he does
    // after it.
    scene.takeNotes();
    scene.letsGo = true;
    listen(3);
    EXPECT_THAT(scene.takeNotes(), ElementsAre());

    CustomerDetails details = visitor("", line("Hurry!", okay));
    details.pizzas = {PizzaDefinition()};
    customer = invite(details);
    scene.letsGo = false;
    customer->startDialog(false);
    // The line waits for an "Okay" that nobody taps, so only the end of his patience can make him
    // leave. One second of it runs out within the two that follow.
    customer->setWaitTime(1);
    listen(2);
    EXPECT_EQ(customer->getMood(), CustomerMood::mad);
    EXPECT_THAT(scene.takeNotes(), testing::Contains("leaves"));
    scene.letsGo = true;
    listen(3);
    EXPECT_THAT(scene.takeNotes(), ElementsAre("leaves", "goes", "gone"));
}

TEST_F(Talk, WaitsForThePlayersHand) {
    launch();
    Character* customer = invite(visitor("Botanist"));
    // The action doesn't speak at once but leaves a callback in scene.awaited. Calling that stands
    // for the player having done his part.
    customer->processActionID("do:water_eggplant");
    ASSERT_TRUE(scene.awaited);
    scene.awaited();
    EXPECT_TRUE(customer->getBubble());
    // A customer who has gone says nothing more.
    customer->removeFromParent();
    scene.awaited();
    EXPECT_FALSE(customer->getBubble());
}

TEST_F(Talk, MouthAndVoiceRestInAPause) {
    launch();
    Character* customer = invite(visitor(""));
    say(line("Oh...[pause] no!", okay));
    // "Oh..." has five letters at 0.05 s each: 0.25 s or 7.5 steps, cut to 7. Four more steps lead
    // safely into the pause, 11 in all.
    pilot->step(int(0.05f * 5 * 30) + 4);
    EXPECT_FALSE(customer->isSpeaking());
    // Another 45 steps take him past the pause, and he must be in the middle of " no!".
    pilot->step(int(1.5f * 30));
    EXPECT_TRUE(customer->isSpeaking());
}

TEST_F(Talk, GoesFasterForWhoeverTapsTheBubble) {
    launch();
    for (const bool taps : {false, true}) {
        Character* customer = invite(visitor(""));
        say(line("I could tell you about my seven cats until the shop closes, and I think that I will.", okay));
        pilot->step(5);
        if (taps) pilot->tap(customer->getBubble());
        // At 0.05 s a letter these 84 letters take about 4.2 s. After some two seconds he is still
        // talking, unless the tap has hurried him.
        listen(2);
        EXPECT_EQ(customer->isSpeaking(), !taps);
    }
}

// Last words are often thanks or a joke: the player must have time to read them.
TEST_F(Talk, LastWordsStandUntilTheyAreRead) {
    launch();
    const std::string words = "Thank you! My seven cats send their love, and their hair.";
    for (const bool taps : {false, true}) {
        Character* customer = invite(visitor("", line(words)));
        customer->startDialog(false);
        pilot->step(5);
        if (taps) pilot->tap(customer->getBubble());
        ASSERT_TRUE(pilot->runUntil([&] { return !customer->isSpeaking(); }, 300));
        EXPECT_FALSE(customer->isBeingRead());
        // The bubble must still stand 90 steps after the last letter and be gone 25 steps later.
        // So the reading time ends between 3 and about 3.8 s, whether or not the player has
        // tapped.
        listen(3);
        EXPECT_TRUE(customer->isBeingRead()) << "only the letters hurry";
        pilot->step(25);
        EXPECT_FALSE(customer->getBubble());
    }
    Character* customer = invite(visitor("", line(words)));
    customer->startDialog(false);
    pilot->step(5);
    ASSERT_TRUE(pilot->runUntil([&] { return !customer->isSpeaking(); }, 300));
    pilot->tap(customer->getBubble());
    pilot->step(1);
    ASSERT_TRUE(customer->getBubble()) << "this tap was for the letters";
    // The player has now had half a second since the last letter, so the next tap is meant for the
    // bubble and closes it early.
    pilot->step(15);
    pilot->tap(customer->getBubble());
    pilot->step(1);
    EXPECT_FALSE(customer->getBubble());
}
