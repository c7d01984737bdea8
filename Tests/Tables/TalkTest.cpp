// Who comes, what they say, and that nobody is left standing at the counter.
#include <gtest/gtest.h>

#include <functional>
#include <map>
#include <set>

#include "Classes/Content/Chapter3Story.h"
#include "Tables/Table.h"

namespace {

// The second button is cell BUTTON + 1 = 3, and its target is cell TARGET + 1 = 5.
enum LineColumn { ID, TEXT, BUTTON, TARGET = 4 };  // buttons and targets have two columns each
// Counted from 0, so ORDER is 9. The jumps to 13 and 17 skip columns without a name here. BAD,
// MEDIOCRE and GOOD must stay neighbours in this order, because a loop runs from the first to the
// last.
enum VisitColumn {
    NAME,
    DAY,
    CHANCE,
    VISITS,
    TIME,
    CONDITION,
    SKIN,
    GENDER,
    OPENING,
    ORDER,
    BAD = 13,
    MEDIOCRE,
    GOOD,
    CLOCK = 17
};

// Lines that an action makes the visitor say, at once or when the player has done what was asked.
const std::map<std::string, std::vector<std::string>> kSaidBy = {
    {"do:vorerava_check_firstrun", {"vorerava_day1_ausure", "vorerava_day1_force"}},
    {"do:get_purchased_items", {"delivery_guy_leave1", "delivery_guy_leave2"}},
    {"do:dorere_tutorial", {"dorere_intro_goto_kitchen"}},
    {"do:dorere_tutorial_open_kitchen", {"dorere_intro_serveme"}},
    {"do:share_tutorial", {"dadad_slice_share_reaction"}},
    {"do:get_eggplant", {"botanist_eggplant_water"}},
    {"do:water_eggplant", {"botanist_eggplant_will_be_back"}},
    {"do:water_to_ready_eggplant", {"botanist_eggplant_harvest"}},
    {"do:harvest_eggplant", {"botanist_eggplant_pizza_request"}},
    {"do:hobo2_come5_yes", {"hobo2_come5_yes", "hobo2_bills_first"}},
    {"do:hobo2_return_pi_half", {"hobo2_come6_okay"}},
    {"do:hobo2_keep_pi_half", {"hobo2_come6_keep_it"}},
    {"do:hobo2_dorere_invest", {"hobo2_come7_yes", "hobo2_bills_first"}},
    {"do:hobo2_come8_yes", {"hobo2_come8_yes"}},
    {"do:dracula_welcome_coins", {"dracula_welcome3"}},
    {"do:dracula_welcome_order", {"dracula_welcome_order"}},
    {"do:dracula_gift_coins", {"dracula_offer_boosters"}},
    {"do:dracula_castle_invitation_yes", {"dracula_invite_explanation"}},
    {"do:dracula_show_win_layer", {"dracula_event_final_words"}},
    {"do:give_gold_pig", {"dadad_slice_lunar_meeting3"}},
    {"do:accept_rkgirl", {"rkgirl_accepted_leave"}},
    {"do:reject_rkgirl", {"rkgirl_rejected_leave"}},
    {"do:valentines_event_start", {"story_app_unlocked"}},
    {"do:valentines_progress_if_free_pizza", {"valentine_girl_visit1_reaction", "valentine_girl_visit1_fail"}},
    {"do:valentines_progress_if_half_cut", {"valentine_girl_visit2_reaction", "valentine_girl_visit1_fail"}},
    {"do:valentines_progress_if_with_sg", {"valentine_girl_visit3_reaction", "valentine_girl_visit1_fail"}},
    {"do:valentines_progress_if_pizzabox", {"valentine_girl_visit4_reaction", "valentine_girl_visit1_fail"}},
    {"do:valentines_event_over", {"valentine_event_win_response"}},
    {"do:valentine_fail", {"valentine_event_win_quit"}},
    {"do:valentine_quit_popup", {"valentine_event_popup_quit", "valentine2_event_popup_quit"}},
    {"do:valentine2_bassist_ask", {"valentine2_bassist_ask"}},
    {"do:valentines_progress_if_blue", {"valentine2_zora_quest3_reaction_good", "valentine2_zora_quest3_reaction_bad"}},
    {"do:valentine2_fail", {"valentine2_event_win_quit"}},
};

// Lines that the game asks for by name, and the highest number if several share the name, otherwise 0.
const std::map<std::string, int> kAskedFor = {
    {"welldone_hint", 0},
    {"delivery_guy_come", 11},
    {"zovozazizo_come_after_fail", 0},
    {"hobo2_come5_yes4", 0},
    {"hobo2_come5_no4", 0},
    {"cook_off_judge_visit_tie", 0},
    {"cook_off_judge_visit_fail", 0},
    {"derovoz_judge_visit_win", 0},
    {"derovoz_judge_visit_fail", 0},
    {"derovoz_zez_visit_after_match_reaction_serum_yes", 0},
    {"derovoz_zez_visit_after_match_reaction_serum_no", 0},
    {"derovoz_zez_visit_after_match_reaction_serum_no_okay", 0},
    {"pcjudge_reaction_good_0", 9},
    {"pcjudge_reaction_mediocre_0", 9},
    {"pcjudge_reaction_bad_0", 9},
    {"dorere_come_single", 7},
    {"dorere_come_multiple", 11},
    {"dorere_missing_pizza", 6},
    {"dorere_cold_pizzas", 5},
    {"dorere_good_all", 9},
    {"dorere_great_all", 8},
    {"dorere_failed_all", 4},
    {"dorere_failed_1pizza", 4},
    {"dorere_failed_2pizza", 3},
    {"dorere_failed_3pizza", 3},
    {"dorere_failed_4pizza", 3},
    {"dorere_missing_all", 5},
    {"dracula_event_lose_encourage_", 2},
    {"dracula_event_lose_continue_yes_", 2},
    {"dracula_event_lose_continue_no_", 2},
    {"dracula_event_completed", 0},
    {"dracula_after_werewolf", 0},
    {"dracula_after_skeleton", 0},
    {"dracula_after_cat", 0},
    {"dracula_after_witch", 0},
    {"dracula_after_zombie", 0},
    {"dracula_after_frankenstein", 0},
    {"jingles_visit", 0},  // these three make Jingles’ van come or leave
    {"jingles_succeed", 0},
    {"jingles_fail", 0},
    {"botanist_eggplant_ready", 0},
    {"valentines_win", 0},
    {"valentine_event_win_quit_yes", 0},
    {"valentine_event_win_quit_no", 0},
    {"valentine2_event_win_quit_yes", 0},
    {"valentine2_event_win_quit_no", 0},
};

// True for an action, false for a line. Tests/Customers checks that the game knows each action.
bool isAction(const std::string& target) {
    // The prefix alone decides. What follows it isn't looked at here, so a misspelt action still
    // counts as one.
    return target.starts_with("do:");
}

// Loads the lines of stories.csv and treats them as a graph: targets gives the next steps from a
// line, reach follows them to the end, and the actions in kSaidBy lead back from the game into the
// talk. The tests ask what can be reached from a line, so a change to either table can break a
// conversation that begins far away.
class Talk : public testing::Test {
protected:
    // GoogleTest builds a new fixture for each test, so a slip in this table is reported by the
    // tests of this fixture one after the other. When an id is there twice, emplace keeps the
    // first line.
    Talk() {
        for (const Row& line : readTable("stories.csv")) {
            EXPECT_TRUE(lines.emplace(line[ID], line).second) << line[ID] << " is there twice";
            EXPECT_FALSE(line[TEXT].empty()) << line[ID];
        }
    }

    // Where the conversation can go from a line.
    Row targets(const std::string& id) const {
        // The line must exist, or at() throws; reach asks for it first. A target whose button is
        // empty is left out, while "-" counts as a button, so a silent action is found, too.
        Row all;
        for (int button : {0, 1})
            if (!lines.at(id)[BUTTON + button].empty()) all.push_back(lines.at(id)[TARGET + button]);
        return all;
    }
    // Every line and action that a conversation can come to from `id`.
    std::set<std::string> reach(const std::string& id) const {
        // Holds the starting step, the lines and the actions, including ids that have no line. A
        // caller must therefore still ask whether a step exists.
        std::set<std::string> seen;
        // The lambda calls itself, which needs a named type such as std::function instead of auto.
        const std::function<void(const std::string&)> go = [&](const std::string& step) {
            // A step seen before isn't followed again. Without this, two lines that lead to each
            // other would recurse without end.
            if (!seen.insert(step).second) return;
            if (!isAction(step)) {
                if (lines.contains(step))
                    for (const std::string& target : targets(step)) go(target);
            } else if (kSaidBy.contains(step)) {
                // An action is no dead end if it makes the visitor speak: "do:get_eggplant" leads
                // on to "botanist_eggplant_water" and from there to its targets.
                for (const std::string& line : kSaidBy.at(step)) go(line);
            }
        };
        go(id);
        return seen;
    }
    // One name for each number that the game may pick: "magician_come_[2]" stands for two lines.
    static Row spelledOut(const std::string& id) {
        // An id without a bracket comes back as the only entry. For "magician_come_[2]", std::stoi
        // reads the 2 and stops at the bracket, and the names end in 1 and 2. Something other than
        // a number after the bracket makes it throw.
        const auto open = id.find('[');
        if (open == std::string::npos) return {id};
        Row ids;
        for (int n = 1; n <= std::stoi(id.substr(open + 1)); ++n) ids.push_back(id.substr(0, open) + std::to_string(n));
        return ids;
    }

    // The rows of stories.csv by their id. The const helpers can't use operator[] on it, as that
    // would insert a missing id.
    std::map<std::string, Row> lines;
};

// Checks the buttons and targets of a line by themselves first, and then whether the talk that
// starts there has a way out.
TEST_F(Talk, GoesOnUntilTheVisitorOrdersOrLeaves) {
    const std::set<std::string> words = {"YES", "NO", "KEEP IT", "OKAY", "WHAT", "WHAT_ON_FAIL", "WHAT_AUTO", "FREE"};
    for (const auto& [id, line] : lines) {
        const bool silent = line[BUTTON] == "-";  // no button: the action happens as the visitor leaves
        EXPECT_TRUE(silent || line[BUTTON].empty() || words.contains(line[BUTTON])) << id;
        // A second button needs a first one with a word on it, so it can follow neither "-" nor an
        // empty cell.
        EXPECT_TRUE(line[BUTTON + 1].empty() || (words.contains(line[BUTTON + 1]) && words.contains(line[BUTTON])))
            << id;
        // A silent line shows no answer to tap, so its target has to be an action and not another
        // line.
        EXPECT_TRUE(!silent || isAction(line[TARGET])) << id;
        for (const std::string& target : targets(id))
            EXPECT_TRUE(isAction(target) || lines.contains(target)) << id << " -> " << target;

        // A way out is an action, or a line whose first button is empty. Lines A and B that lead
        // only to each other have none. One exit is enough: a circle that the player can leave
        // passes. As reach includes its start, a line without buttons ends at once.
        bool ends = false;
        for (const std::string& step : reach(id))
            ends |= isAction(step) || (lines.contains(step) && lines.at(step)[BUTTON].empty());
        EXPECT_TRUE(ends) << id << " goes round in circles";
    }
}

TEST_F(Talk, HasEveryLineThatTheGameAsksFor) {
    for (const auto& [name, last] : kAskedFor) {
        // With a number above 0 the bare name needn't exist. {"delivery_guy_come", 11} asks for
        // delivery_guy_come1 to delivery_guy_come11, and {"pcjudge_reaction_good_0", 9} for the
        // endings 01 to 09.
        EXPECT_TRUE(last > 0 || lines.contains(name)) << name;
        for (int n = 1; n <= last; ++n) EXPECT_TRUE(lines.contains(name + std::to_string(n))) << name << n;
    }
    // reach passes over a line that doesn't exist without a word, so a misspelt id in kSaidBy
    // would show up only here.
    for (const auto& [action, said] : kSaidBy)
        for (const std::string& id : said) EXPECT_TRUE(lines.contains(id)) << id;
    // A new portrait in the list of designs needs its three lines at once, or this fails.
    for (const std::string& portrait : designs("<portrait>"))
        for (const std::string part : {"_title", "_come", "_hint"})
            EXPECT_TRUE(lines.contains(portrait + part)) << portrait << part;
    // The first answer to a judge's reaction must send him away, whatever the verdict.
    for (const auto& [id, line] : lines)
        EXPECT_TRUE(!id.starts_with("pcjudge_reaction_") || line[TARGET] == "do:dismiss_pcjudge") << id;
}

TEST_F(Talk, VisitorsFindTheirWords) {
    const auto skins = designs("<skin>");
    for (const Row& visit : readTable("quests.csv")) {
        // Adds the visitor's name and opening to the failures below, whose own messages often give
        // only an id.
        SCOPED_TRACE(visit[NAME] + ", " + visit[OPENING]);
        const std::string& skin = visit[SKIN];
        // A skin is empty, one of three group names that begin with a sign, or a painted one. A
        // new group must be added here, as the list of designs is searched for the exact name.
        EXPECT_TRUE(skin.empty() || skin == "!Stewards" || skin == "*PCJudges" || skin == "*PCAttendees" ||
                    std::find(skins.begin(), skins.end(), skin) != skins.end())
            << "nobody has painted " << skin;
        EXPECT_TRUE(visit[ORDER].find('@') == std::string::npos || visit[ORDER].find("anycuts") != std::string::npos)
            << "wants a picture to look at, and slices of it";
        // No line is looked up for this opening, and the visitor's reactions aren't checked
        // either.
        if (visit[OPENING] == "standard") continue;

        for (const std::string& opening : spelledOut(visit[OPENING])) {
            // A missing line ends the whole test here, so the visits after it are not looked at
            // until the line exists.
            ASSERT_TRUE(lines.contains(opening)) << opening;
            // A set, so two branches may end in the same order action, but two different ones make
            // two entries. The prefix also takes in "do:place_order_and_visit".
            std::set<std::string> orders;
            for (const std::string& step : reach(opening))
                if (step.starts_with("do:place_order") || step == "do:pepperoni_tutorial" ||
                    step == "do:half_n_half_tutorial" || step == "do:start_oven_booster_tutorial")
                    orders.insert(step);
            // Who has an order must be able to reach exactly one order action, and who has none
            // must not reach any. A lesson that a second answer could avoid by placing a plain
            // order would give 2.
            EXPECT_EQ(orders.size(), visit[ORDER].empty() ? 0u : 1u) << "a way round the lesson, or no way to order";
            // A line that offers the details needs the plain "do:place_order" with it; the
            // tutorials and the longer action names don't do.
            const bool explains = reach(opening).contains("do:order_details");
            EXPECT_TRUE(!explains || orders.contains("do:place_order"));
            EXPECT_TRUE(!explains || visit[ORDER].find('@') == std::string::npos) << "names toppings, but no picture";
        }
        // A cell may hold several reactions, as in "a/b". An empty cell gives one empty id, which
        // is allowed.
        for (int reaction = BAD; reaction <= GOOD; ++reaction)
            for (const std::string& id : split(visit[reaction], "/"))
                EXPECT_TRUE(id.empty() || lines.contains(id) || isAction(id)) << id;
        // The same words for good and mediocre work are accepted only if bad work gets them as
        // well, or if they are an action.
        EXPECT_TRUE(visit[GOOD] != visit[MEDIOCRE] || visit[GOOD] == visit[BAD] || isAction(visit[GOOD]))
            << "praises with a sour face and without a tip";
    }
}

// A hurried finger taps the first answer, so that answer must never give money away. It may give a pizza to the poor:
// most players feel worse after saying no.
TEST_F(Talk, AHastyTapGivesNoMoneyAway) {
    // Only the first target is compared, so the same actions may stand behind the second button.
    const std::set<std::string> gifts = {"do:hobo2_come5_yes", "do:hobo2_dorere_invest"};
    for (const auto& [id, line] : lines) EXPECT_FALSE(gifts.contains(line[TARGET])) << id;
}

// The game waits for these actions: without them a night never ends or a chapter never begins.
TEST_F(Talk, TurnsTheStoryWhereTheGameWaitsForIt) {
    // The action may lie any number of steps away from the line. If the line itself is missing,
    // reach gives back only its id, and the check fails as well.
    const std::map<std::string, std::string> turns = {
        {"pepperoni_day1", "do:pepperoni_tutorial"},
        {"vorerava_day1_end", "do:first_day_reward"},
        {"itembarter_come", "do:give_cactus"},
        {"delivery_guy_come1", "do:get_purchased_items"},
        {"half_come", "do:half_n_half_tutorial"},
        {"oven_booster_order", "do:start_oven_booster_tutorial"},
        {"wealthy_come", "do:reward_and_increment_visits"},
        {"vorerava_offer_come", "do:unlock_all_ch1_toppings"},
        {"stewards_gift_come", "do:stewards_gift"},
        {"steward_final_good", "do:final_steward_success"},
        {"zovozazizo_come1", "do:increment_visits"},
        {"zovozazizo_come2", "do:increment_visits"},
        {"zovozazizo_win", "do:increment_visits_to_3"},
        {"zovozazizo_thanks", "do:place_order_and_visit"},
        {"zovozazizo_gift", "do:zovozazizo_gift"},
        {"pizzacon_come", "do:pizzacon_invitation_accept"},
        {"cook_off_served_tie", "do:cook_off_tie"},
        {"derovoz_judge_visit_win", "do:get_derovoz_reward"},
    };
    for (const auto& [id, action] : turns)
        EXPECT_TRUE(reach(id).contains(action)) << id << " never leads to " << action;
}

// On the first day the clock moves on only when a visitor leaves: Vorerava and the four invited guests fill the day.
TEST_F(Talk, NobodyDropsInOnTheFirstDayUninvited) {
    // Goes through the visits that could fall on day 1 and counts those meant for it. A new guest
    // for that day changes the count at the end.
    int invited = 0;
    for (const Row& visit : readTable("quests.csv")) {
        // The convention's visitors and those who come before or after the day are left out, as
        // they don't take up its hours.
        if (visit[SKIN].starts_with("*PC") || visit[TIME] == "pre" || visit[TIME] == "post") continue;
        if (visit[DAY] == "1" && visit[TIME] == "day") ++invited;
        // With neither a day nor a condition nothing keeps a visitor away, so the number of visits
        // must be above 0. It is converted only in this case, since std::stoi throws on an empty
        // cell.
        const bool anyDay = visit[DAY].empty() && visit[CONDITION].empty();
        EXPECT_TRUE(!anyDay || std::stoi(visit[VISITS]) > 0) << visit[NAME] << " comes every day";
        // A limit such as "<10" would let the visitor in on day 1, too.
        EXPECT_FALSE(visit[DAY].starts_with("<")) << visit[NAME];
        // Each day the game picks only one of the random visitors whose time is `day`, and chapter 3 waits until that
        // is Zovozazizo. So the others have a small chance, or come `first`.
        EXPECT_TRUE(!visit[DAY].starts_with(">") || visit[NAME] == "Zovozazizo" || visit[TIME] == "first" ||
                    std::stoi(visit[CHANCE]) <= 30)
            << visit[NAME];
        // A start without an end, in both the days and the visits, is refused for the time `day`.
        // Other times may have it.
        EXPECT_TRUE(!visit[DAY].starts_with(">") || !visit[VISITS].starts_with(">") || visit[TIME] != "day")
            << visit[NAME] << " comes for ever, and takes the place of those whose stories aren't told yet";
    }
    EXPECT_EQ(invited, 4);
}

TEST_F(Talk, TheConventionSendsBothHungryAndCuriousPeople) {
    std::map<std::string, int> hungry, curious;
    // Both names stand for maps of the same type, so the choice gives the map itself, and the
    // count goes into it and not into a copy.
    for (const Row& visit : readTable("quests.csv")) ++(visit[ORDER].empty() ? curious : hungry)[visit[SKIN]];
    // The number comes from the game's own constant, so more judges there call for more rows in
    // quests.csv.
    EXPECT_GE(hungry["*PCJudges"], chapter3::derovozJudges);
    EXPECT_GE(hungry["*PCAttendees"], 1);
    EXPECT_GE(curious["*PCAttendees"], 1);
}

}  // namespace
