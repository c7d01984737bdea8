// Actions for the two love stories of February: Kevin and Flora, then Zora and her band.
//
// Some of them replace a customer's reaction to his pizzas: they look at the order and choose the line.
#include <algorithm>
#include <optional>

#include "Content/OrderText.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Engine/Input/Events.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/EventSystem.h"
#include "Shell/GameEvents.h"

namespace {

constexpr char secretCrush[] = "PIZZA_MY_HEART";
constexpr char biggestFan[] = "YOUR_BIGGEST_FAN";
// Compared with the progress after it was raised, so the win comes on the step from 6 to 7.
constexpr int lastStep = 7;   // of the first story: then comes the riddle
// Fails in a row: each success, and each decision to try again, sets the counter back to 0.
constexpr int mostFails = 3;  // then the customer asks whether to give up
constexpr int heartLights = 149, bandVinyl = 148;
constexpr int heartBox = 24, blueBox = 18;

using State = EventValentineStatsInfo::EventState;

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

void update() {
    EventSystem::getInstance()->update();
}

void tellStatistics(const Visit& visit, State state) {
    // Reports -1 if nothing was served, to tell that apart from a pizza that scored 0. Other
    // scores lose their fraction.
    EventSystem::getInstance()->logCurrentEventState(visit.served().served ? int(visit.served().score) : -1, state);
}

// Callers run update() afterwards, so that the event system works with the new progress.
void moveOn(const char* story) {
    profile().setEventProgress(story, profile().getEventProgress(story) + 1);
}

void endToday(const char* story) {
    profile().setEventEndDay(story, profile().getCurrentDay());
}

void startCrush(Visit& visit) {
    // Must be read before the app is unlocked below. Otherwise it would be true for everyone and
    // the scene would never announce the app.
    const bool hadStories = profile().getStoryAppUnlocked();
    visit.countVisit();
    profile().setEventStarted(secretCrush, true);
    profile().setEventProgress(secretCrush, 0);
    profile().setStoryAppUnlocked(true);
    profile().setEventFailCounter(secretCrush, 0);
    update();
    visit.leave();
    if (!hadStories) visit.scene().onStoryAppUnlocked();
}

void progressCrush(Visit& visit) {
    visit.countVisit();
    moveOn(secretCrush);
    profile().setEventFailCounter(secretCrush, 0);
    update();
    // Tests for equality, so the win is announced once, on reaching the step, and not again if the
    // progress goes beyond it.
    if (profile().getEventProgress(secretCrush) == lastStep) visit.scene().onValentinesEventWin();
    visit.leave();
    tellStatistics(visit, State::running);
}

// Ends the first story and opens the second in one go. update() comes after both changes, so the
// event system never sees the time between them.
void solveCrush(Visit& visit) {
    visit.countVisit();
    endToday(secretCrush);
    profile().setEventStarted(biggestFan, true);
    profile().setEventFailCounter(secretCrush, 0);
    update();
    visit.answer("valentine_event_win_response");
}

// Shared ending of both stories. The item is unlocked and active before the reload is sent, so the
// new interior can show it, and the customer leaves last, when the scene has been told.
void giveReward(Visit& visit, int item, const char* achievement) {
    profile().unlockDecorItem(item, StoreMode::current);
    profile().activateDecorItem(item, StoreMode::current);
    engine::events.send(gameEvents::interiorReload);
    update();
    tellStatistics(visit, State::won);
    AchievementSystem::getInstance()->TrackVariableIncrement(achievement, 1);
    visit.scene().onActivateDecorItem(item);
    visit.leave();
}

void rewardCrush(Visit& visit) {
    visit.countVisit();
    giveReward(visit, heartLights, AchievementVariable::PIZZA_MY_HEART_COMPLETED);
}

// Like progressCrush, but without a check for a last step.
void progressFan(Visit& visit) {
    visit.countVisit();
    moveOn(biggestFan);
    profile().setEventFailCounter(biggestFan, 0);
    update();
    visit.leave();
    tellStatistics(visit, State::running);
}

// Moves the story on in the middle of a talk: the visit isn't counted and the customer stays to
// ask his question.
void askBassist(Visit& visit) {
    moveOn(biggestFan);
    update();
    tellStatistics(visit, State::running);
    visit.say("valentine2_bassist_ask");
}

void rewardFan(Visit& visit) {
    endToday(biggestFan);
    visit.countVisit();
    // The end of the story and the visit are recorded in any case. The reward needs a scene,
    // because giveReward calls it directly.
    if (visit.hasScene()) giveReward(visit, bandVinyl, AchievementVariable::YOUR_BIGGEST_FAN_COMPLETED);
}

// Stores an end day as a won story does; what differs is the state in the statistics, over instead
// of won. The scene gets the people of the story by name.
void giveUp(Visit& visit, const char* story, const std::vector<std::string>& people) {
    endToday(story);
    tellStatistics(visit, State::over);
    visit.scene().onEventQuit(people);
    visit.leave();
}

// Gives the player three fresh attempts; the progress of the story stays.
void tryAgain(Visit& visit, const char* story) {
    profile().setEventFailCounter(story, 0);
    visit.leave();
}

void fail(Visit& visit, const char* story, const char* askToGiveUp) {
    const int fails = profile().getEventFailCounter(story) + 1;
    profile().setEventFailCounter(story, fails);
    // The first and second fail just end the visit. The third asks the player, and since the
    // counter stays at 3 or more, so does each later one until something resets it.
    if (fails < mostFails) return visit.leave();
    if (visit.hasScene()) visit.say(askToGiveUp);
}

// --- In the place of a reaction

// `isStep`: the story moves on when the pizza has passed.
void judge(Visit& visit, bool passed, const char* story, const char* praise, const char* complaint,
           bool isStep = true) {
    // A pizza that fails changes nothing in the profile here; the fail counter is raised by
    // fail(), an action of its own. Either way the customer answers.
    if (passed) {
        visit.countVisit();
        // Not done for the blue box, which counts the visit and clears the fails but leaves the
        // progress as it is.
        if (isStep) moveOn(story);
        profile().setEventFailCounter(story, 0);
        update();
        tellStatistics(visit, State::running);
    }
    visit.answer(passed ? praise : complaint);
}

void judgeGirlsPizza(Visit& visit, bool passed, const char* praise) {
    judge(visit, passed, secretCrush, praise, "valentine_girl_visit1_fail");
}

// The first pizza, as the player made it.
std::optional<PizzaDefinition> servedPizza(const Visit& visit) {
    // No pizza comes back if nothing was rated or the text holds none. Callers must treat that as
    // not passed.
    if (visit.served().ratings.empty()) return {};
    const std::vector<PizzaDefinition> made = parseOrderText(visit.served().ratings.front().madeText);
    return made.empty() ? std::nullopt : std::optional(made.front());
}

void judgeCuts(Visit& visit) {
    const auto pizza = servedPizza(visit);
    // The order of the tests matters: a pizza exists only if there is a rating, so front() is
    // reached just when the list isn't empty. Two slices alone don't do, as the pizza must really
    // have been cut.
    const bool isHalved = pizza && pizza->slices == 2 && !visit.served().ratings.front().uncut;
    judgeGirlsPizza(visit, isHalved, "valentine_girl_visit2_reaction");
}

void judgeSausage(Visit& visit) {
    const auto pizza = servedPizza(visit);
    // One piece of sausage is enough, but a half-and-half pizza never passes, even with sausage on
    // it.
    const bool hasSausage = pizza && !pizza->isHalfAndHalf() &&
                            std::count(pizza->toppings.begin(), pizza->toppings.end(), Topping::SAUSAGE) > 0;
    judgeGirlsPizza(visit, hasSausage, "valentine_girl_visit3_reaction");
}

// The progress_if entries check something the player did: a price of 0, the cut, the topping or
// the box in use. They end in judge(), so a wrong pizza gets a complaint instead of an error.
constexpr DialogueAction actions[] = {
    {"do:valentines_event_start", startCrush},
    {"do:valentines_progress", progressCrush},
    {"do:valentines_event_over", solveCrush},
    {"do:valentines_reward", rewardCrush},
    {"do:valentines_end",
     [](Visit& visit) {
         giveUp(visit, secretCrush, {"Valentine_Girl", "Valentine_Man"});
     }},
    {"do:valentines2_progress", progressFan},
    {"do:valentine2_bassist_ask", askBassist},
    {"do:valentine2_reward", rewardFan},
    {"do:valentines2_end", [](Visit& visit) { giveUp(visit, biggestFan, {"Zora"}); }},
    {"do:valentines_reset_fail", [](Visit& visit) { tryAgain(visit, secretCrush); }},
    {"do:valentines2_reset_fail", [](Visit& visit) { tryAgain(visit, biggestFan); }},
    {"do:valentine_fail", [](Visit& visit) { fail(visit, secretCrush, "valentine_event_win_quit"); }},
    {"do:valentine2_fail", [](Visit& visit) { fail(visit, biggestFan, "valentine2_event_win_quit"); }},
    {"do:valentine_quit_popup", [](Visit& visit) { visit.scene().onValentinesEventQuit(); }},
    {"do:valentines_progress_if_free_pizza",
     [](Visit& visit) { judgeGirlsPizza(visit, visit.served().pricePaid == 0, "valentine_girl_visit1_reaction"); }},
    {"do:valentines_progress_if_half_cut", judgeCuts},
    {"do:valentines_progress_if_with_sg", judgeSausage},
    {"do:valentines_progress_if_pizzabox",
     [](Visit& visit) {
         judgeGirlsPizza(visit, profile().getCurrentPizzaboxID() == heartBox, "valentine_girl_visit4_reaction");
     }},
    {"do:valentines_progress_if_blue",
     [](Visit& visit) {
         judge(visit, profile().getCurrentPizzaboxID() == blueBox, biggestFan, "valentine2_zora_quest3_reaction_good",
               "valentine2_zora_quest3_reaction_bad", false);
     }},
};

}  // namespace

constinit const DialogueActionTable valentineActions = actions;
