// What the player's answers in a talk set off.
#include <gmock/gmock.h>

#include <regex>

#include "Counter.h"
#include "Customers/DialogueActions.h"
#include "Quests/AchievementSystem.h"
#include "Quests/EventSystem.h"

using testing::ElementsAre;
using Notes = std::vector<std::string>;

class Actions : public Counter {
protected:
    // Runs the action. Returns what the scene has been told.
    Notes act(const std::string& action, std::string* reaction = nullptr) {
        // The action goes to the current customer, so invite() must have run before. The notes
        // cover everything told since the list was last emptied, not just this action, which is
        // why tests that serve a pizza first may have to call takeNotes() in between.
        scene.customer->processActionID(action, reaction);
        return scene.takeNotes();
    }
    static PizzaRating rating(const std::string& made) {
        // Only the text of the pizza is filled in; the other fields keep their defaults, and a
        // test that needs one, such as uncut, sets it afterwards.
        PizzaRating rating;
        rating.madeText = made;
        return rating;
    }
};

TEST_F(Actions, TablesUseOnlyWhatThereIs) {
    launch();
    const auto names = dialogueActionNames();
    EXPECT_EQ(std::set(names.begin(), names.end()).size(), names.size()) << "one of them is told twice";
    std::set<std::string> used;
    // A match ends at the first character that is not a letter, digit or underscore, so a field
    // holding "do:reward/do:give_tips" yields both names.
    const std::regex action("do:\\w+");
    for (const char* table : {GameManager::kDialogueSystemFilename, GameManager::kQuestSystemFilename})
        for (const TableRow& row : loadCSVFile(table, "#", true))
            for (const std::string& field : row)
                for (std::sregex_iterator found(field.begin(), field.end(), action), end; found != end; ++found)
                    used.insert(found->str());
    // Guards the check below: if a table came back empty or its format changed, the loop would
    // have nothing to look up and would pass without testing anything.
    EXPECT_GT(used.size(), 70u);
    for (const std::string& name : used) EXPECT_TRUE(findDialogueAction(name)) << "nobody knows how to " << name;
}

// Every action runs with a scene and without one.
TEST_F(Actions, NoneBreaksTheGame) {
    launch();
    for (const std::string_view name : dialogueActionNames()) {
        SCOPED_TRACE(std::string(name));
        // The guest is served first, so that actions which look at the score or at the pizza find
        // one.
        invite(visitor("Somebody"))->gotPizza(80, {rating("[sa,ch,6]")}, "", false);
        act(std::string(name));
        pilot->step(2);
        CustomerDetails alone = visitor("Nobody");
        // The null scene stands for a customer nobody listens to. No scene can send him away
        // either, so the test dismisses him itself.
        Character* customer = Character::create(alone, nullptr);
        customer->processActionID(std::string(name));
        customer->dismiss(nullptr, 0.75f);
    }
    // Gives animations and callbacks still pending from all those customers time to run, so that a
    // late crash shows up inside this test.
    pilot->step(60);
}

TEST_F(Actions, TellTheScene) {
    launch();
    profile->setFunds(5000);
    game->setCurrentDay(20);
    struct {
        const char* action;
        const char* who;
        float score;  // -1: not served
        Notes notes;
    } const cases[] = {
        {"do:place_order_free", "Somebody", -1, {"order accepted, free"}},
        {"do:reward", "Somebody", 90, {"reward 700", "leaves served", "goes"}},
        {"do:give_tips", "Vorerava", 90, {"tip 700", "leaves served", "goes"}},
        {"do:poet_final", "Poet", 90, {"5 stars from Poet, visit 1", "reward 1000", "leaves served", "goes"}},
        {"do:mathstudent_success", "Student", 85, {"3 stars from Student, visit 1", "leaves served", "goes"}},
        {"do:increment_collectible_visits", "Bramo", 95, {"5 stars from Bramo, visit 1", "leaves served", "goes"}},
        {"do:basil_steward_failed", "Steward", 10, {"stewards' challenge failed"}},
        {"do:dismiss_pcjudge", "Judge", 75, {"new ranking", "leaves served", "goes"}},
        {"do:dismiss_pcjudge", "Judge", 74, {"leaves served", "goes"}},
        // With only $50 the player can't invest: nobody goes into debt for a friend.
        {"do:hobo2_come5_yes", "Hobo2", -1, {}},
        {"do:hobo2_dorere_invest", "Hobo2", -1, {}},
        // The $100 invested in the machine comes back as $136. A player who has already taken $50 back gets $86.
        {"do:hobo2_come8_leave_pay", "Hobo2", -1, {"invested -13600", "leaves", "goes"}},
        {"do:hobo2_return_pi_half", "Hobo2", -1, {"invested -5000"}},
        {"do:hobo2_come8_yes", "Hobo2", -1, {"invested -8600"}},
        {"do:share_reward", "Dadad Slice", -1, {"reward 2000", "leaves", "goes"}},
        {"do:jingles_leave", "Jingles", -1, {"leaves served", "goes"}},
        {"do:dracula_welcome_coins", "Dracula", -1, {"reward 4000"}},
        {"do:dracula_castle_invitation_no", "Dracula", -1, {}},
        {"do:show_boosters", "Dracula", -1, {"leaves served", "goes"}},
    };
    // The rows share one profile and must stay in this order. The row do:hobo2_return_pi_half
    // hands back 5000, and only because of that does the later do:hobo2_come8_yes pay 13600 - 5000
    // = 8600.
    for (const auto& entry : cases) {
        SCOPED_TRACE(entry.action);
        CustomerDetails details = visitor(entry.who);
        // The rows that expect "reward 700" or "tip 700" get their number from here; the other
        // sums come from the actions themselves.
        details.amount = 700;
        invite(details);
        if (entry.score >= 0) scene.customer->gotPizza(entry.score, {}, "", false);
        // Drops whatever serving the pizza has told the scene, so that the comparison sees the
        // action alone.
        scene.takeNotes();
        EXPECT_EQ(act(entry.action), entry.notes);
    }
    // An empty list of notes could also hide a silent investment, so the refusals in the table are
    // checked in the profile too.
    EXPECT_FALSE(profile->getHobo2RizuzuvodaInvested());
    EXPECT_FALSE(profile->getHobo2DoRereInvested());
    EXPECT_FALSE(profile->isDecorItemUnlocked(115));
    profile->setFunds(10000);
    // The funds now cover the 10000, so the pests are the only thing left to hold the investment
    // back. The same call goes through once they are cleared.
    scene.pests = true;
    invite(visitor("Hobo2"));
    EXPECT_THAT(act("do:hobo2_come5_yes"), ElementsAre()) << "tonight's bills come first";
    scene.pests = false;
    invite(visitor("Hobo2"));
    EXPECT_THAT(act("do:hobo2_come5_yes"), ElementsAre("invested 10000"));
    EXPECT_TRUE(profile->getHobo2RizuzuvodaInvested());
    profile->setFunds(50000);
    act("do:hobo2_dorere_invest");
    // A negative sum flows back to the player. The second investment adds 20400 to the 8600 seen
    // in the table, which makes 29000. With the mark for the returned half cleared, the 5000 is
    // due again: 34000.
    EXPECT_THAT(act("do:hobo2_come8_yes"), ElementsAre("invested -29000"));
    profile->setHobo2PIHalfReturned(false);
    EXPECT_THAT(act("do:hobo2_come8_yes"), ElementsAre("invested -34000"));
}

// Dracula sends the player to the title screen. A player who goes there at once quits the day: the invitation must
// survive that.
TEST_F(Actions, DraculasInvitationOutlivesADroppedDay) {
    launch();
    // From here on the day's changes go to the shadow copy. Passing false to SwitchToGeneral()
    // below drops that copy, so whatever is still readable afterwards was stored outside the day.
    profile->SwitchToShadowCopy();
    invite(visitor("Dracula"));
    act("do:dracula_castle_invitation_yes");
    profile->SwitchToGeneral(false);
    EXPECT_TRUE(profile->getDraculaCastleInvited());
    EXPECT_TRUE(profile->getDraculaCastleJustAcceptedInvitation());
    EXPECT_EQ(profile->getSpecialCharacterCounter("Dracula"), 1) << "else he comes to invite again";
}

TEST_F(Actions, NobodyClimbsPastTheFirstPlace) {
    launch();
    // A smaller number is a better rank. Starting one step below the top with a perfect score
    // would show a result of 0 or less if the climb were not limited.
    profile->setChapter3Ranking(2);
    invite(visitor("Judge"))->gotPizza(100, {}, "", false);
    act("do:dismiss_pcjudge");
    EXPECT_EQ(profile->getChapter3Ranking(), 1);
}

// A pizza that is neither good nor bad is not worth a line in the critic's paper.
TEST_F(Actions, TheCriticWritesOnlyAboutExtremes) {
    launch();
    // The order of the rows matters, because the stars stay until the next review. After 49 has
    // earned 3 stars, 60 must leave them at 3, and only 75.5 moves them to 4. Both 50 and 75 still
    // count as neither good nor bad.
    struct {
        float score;
        unsigned stars;  // of the last review he wrote
    } const cases[] = {{50, 0}, {75, 0}, {49, 3}, {60, 3}, {75.5f, 4}};
    for (const auto& entry : cases) {
        SCOPED_TRACE(entry.score);
        invite(visitor("Critic"))->gotPizza(entry.score, {}, "", false);
        EXPECT_THAT(act("do:record_critic_review"), ElementsAre("leaves served", "goes"));
        // The score is remembered on each visit, even when no review comes of it.
        EXPECT_EQ(profile->getLastCriticReview(), entry.score);
        EXPECT_EQ(AchievementSystem::getInstance()->getVariableValue(AchievementVariable::CRITIC_STARS), entry.stars);
    }
}

TEST_F(Actions, StewardsForgiveThreeFailures) {
    launch();
    const auto helped = [] {
        return AchievementSystem::getInstance()->getVariableValue(AchievementVariable::HELP_PORK_STEWARD);
    };
    invite(visitor("Steward"));
    act("do:pork_steward_failed");
    act("do:pork_steward_failed");
    act("do:pork_steward_success");
    EXPECT_EQ(helped(), 1u);
    invite(visitor("Steward"));
    // This is the third failure, counted over both visits. The success after it still ends the
    // visit and raises the visit counter to 2, but the achievement stays at 1.
    act("do:pork_steward_failed");
    EXPECT_THAT(act("do:pork_steward_success"), ElementsAre("leaves", "goes"));
    EXPECT_EQ(helped(), 1u);
    EXPECT_EQ(profile->getSpecialCharacterCounter("Steward"), 2);
}

// A player who can't bake well enough gets on all the same: the fourth bad pizza is forgiven.
TEST_F(Actions, NoDayIsRepeatedForEver) {
    launch();
    const struct {
        const char *who, *action, *note;
        int visits;
    } cases[] = {{"Steward", "do:basil_steward_failed", "stewards' challenge failed", 1},
                 {"Zovozazizo", "do:zovozazizo_challenge_failed", "Zovozazizo's challenge failed", 3}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.who);
        for (int day = 0; day < 3; ++day) {
            invite(visitor(each.who))->gotPizza(10, {}, "", false);
            EXPECT_THAT(act(each.action), ElementsAre(each.note));
        }
        invite(visitor(each.who))->gotPizza(10, {}, "", false);
        // On the fourth try nothing is told at once: neither a failed challenge nor a departure.
        // The customer leaves in his own time, so the game has to run on before "gone" appears.
        EXPECT_THAT(act(each.action), ElementsAre());
        pilot->step(600);
        EXPECT_THAT(scene.takeNotes(), testing::Contains("gone"));
        EXPECT_EQ(profile->getSpecialCharacterCounter(each.who), each.visits);
    }
    // Being forgiven moves the story on but does not count as having helped.
    EXPECT_EQ(AchievementSystem::getInstance()->getVariableValue(AchievementVariable::HELP_BASIL_STEWARD), 0u);
}

// In February people look closely at their pizzas: price, cuts, toppings and box.
TEST_F(Actions, LoveStoriesDependOnThePizza) {
    launch();
    constexpr char crush[] = "PIZZA_MY_HEART";
    invite(visitor("Valentine_Man"));
    EXPECT_THAT(act("do:valentines_event_start"), ElementsAre("leaves", "goes", "stories unlocked"));

    // Most failing rows differ from a good one in a single thing: 500 paid instead of 0, four cuts
    // instead of two, box 18 instead of 24. An empty text means that no pizza is rated at all.
    struct {
        const char* action;
        const char* made;
        int paid, box;
        const char* line;
        bool uncut = false;
    } const cases[] = {
        {"do:valentines_progress_if_free_pizza", "[sa,ch]", 0, 1, "valentine_girl_visit1_reaction"},
        {"do:valentines_progress_if_free_pizza", "[sa,ch]", 500, 1, "valentine_girl_visit1_fail"},
        {"do:valentines_progress_if_half_cut", "[sa,ch,2]", 500, 1, "valentine_girl_visit2_reaction"},
        {"do:valentines_progress_if_half_cut", "[sa,ch,2]", 500, 1, "valentine_girl_visit1_fail", true},
        {"do:valentines_progress_if_half_cut", "[sa,ch,4]", 500, 1, "valentine_girl_visit1_fail"},
        {"do:valentines_progress_if_half_cut", "", 500, 1, "valentine_girl_visit1_fail"},
        {"do:valentines_progress_if_with_sg", "[sa,ch,sg]", 500, 1, "valentine_girl_visit3_reaction"},
        {"do:valentines_progress_if_with_sg", "[sa,ch,sg|sa,sg]", 500, 1, "valentine_girl_visit1_fail"},
        {"do:valentines_progress_if_pizzabox", "[sa,ch]", 500, 24, "valentine_girl_visit4_reaction"},
        {"do:valentines_progress_if_pizzabox", "[sa,ch]", 500, 18, "valentine_girl_visit1_fail"},
        {"do:valentines_progress_if_blue", "[sa,ch]", 500, 18, "valentine2_zora_quest3_reaction_good"},
    };
    int progress = 0;
    for (const auto& entry : cases) {
        SCOPED_TRACE(entry.action + std::string(" ") + entry.made);
        CustomerDetails details = visitor("Valentine_Girl");
        // With the action in all three places it runs whatever the customer thinks of a score of
        // 80, and gotPizza() returns the line the action has picked.
        details.reactionGood = details.reactionMediocre = details.reactionBad = entry.action;
        profile->setCurrentPizzaboxID(entry.box);
        invite(details)->setPricePaid(entry.paid);
        std::vector<PizzaRating> ratings;
        if (*entry.made) ratings.push_back(rating(entry.made));
        // The flag overrules the text: "[sa,ch,2]" fails when the pizza was left uncut.
        for (PizzaRating& pizza : ratings) pizza.uncut = entry.uncut;
        EXPECT_EQ(scene.customer->gotPizza(80, ratings, "", false), entry.line);
        // Only good answers from the girl advance this event, so progress ends at 4. The last row
        // succeeds too, but its line belongs to another story and must leave this event alone.
        progress +=
            std::string(entry.line).find("girl") != std::string::npos && !std::string(entry.line).ends_with("fail");
        EXPECT_EQ(profile->getEventProgress(crush), progress);
    }

    profile->setEventProgress(crush, 6);
    invite(visitor("Valentine_Man"));
    EXPECT_THAT(act("do:valentines_progress"), ElementsAre("riddle", "leaves", "goes"));
    // Two failures just send her away. The third keeps her at the counter, and the bubble checked
    // below proves that the empty notes mean talk and not an action that did nothing.
    for (int fails = 1; fails <= 2; ++fails) {
        invite(visitor("Valentine_Girl"));
        EXPECT_THAT(act("do:valentine_fail"), ElementsAre("leaves", "goes"));
    }
    invite(visitor("Valentine_Girl"));
    EXPECT_THAT(act("do:valentine_fail"), ElementsAre()) << "now she asks whether to give up";
    EXPECT_TRUE(scene.customer->getBubble());
}
