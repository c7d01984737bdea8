// Actions for the stewards' festivals, and for the chef from the city.
#include "Content/GameManager.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"

namespace {

// Each constant of this type is a template argument by reference below, so each challenge gets its
// own plain functions and the table of actions needs no extra field. The step is the key under
// which the profile counts the lost days.
struct Challenge {
    const char* step;  // as the saved game knows it
    const char* achievement;
    const char* mildWords;  // for a player who fails again and again
};
constexpr Challenge basil = {"basil", AchievementVariable::HELP_BASIL_STEWARD, "steward_basil_meh"};
constexpr Challenge wheat = {"wheat", AchievementVariable::HELP_WHEAT_STEWARD, "steward_wheat_meh"};
constexpr Challenge pineapple = {"pineapple", AchievementVariable::HELP_PINEAPPLE_STEWARD, "steward_pineapple_meh"};
constexpr Challenge pork = {"pork", AchievementVariable::HELP_PORK_STEWARD, "steward_pork_meh"};
constexpr Challenge anchovy = {"anchovy", AchievementVariable::HELP_ANCHOVY_STEWARD, "steward_anchovy_meh"};
constexpr Challenge finalStep = {"final", AchievementVariable::HELP_SAUCESAYERS, "steward_final_meh"};
constexpr Challenge smile = {"zovozazizo", AchievementVariable::HELP_ZOVOZAZIZO, "zovozazizo_almost"};

// The count is compared before it is raised: the first three failures find 0, 1 and 2 and repeat
// the day, the fourth finds 3 and gets the mild words.
constexpr int failuresForgiven = 3;  // after this many, any pizza will do, but it earns no steward's achievement

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

// Makes the player repeat the day, so the challenger needn't leave. After three lost days any pizza will do, as some
// players never bake well enough.
template <const Challenge& challenge, void (CharacterDelegate::*repeatDay)()>
void fail(Visit& visit) {
    // Returns before the count is raised, so it stays at three and the day isn't repeated.
    if (profile().getStewardsStoryTrials(challenge.step) >= failuresForgiven) return visit.say(challenge.mildWords);
    profile().increaseStewardsStoryTrials(challenge.step);
    // Saved after the count is raised and before the day starts over, so that the saved game holds
    // the new number of trials.
    profile().Save(true);
    (visit.scene().*repeatDay)();
}

template <const Challenge& challenge>
constexpr auto failSteward = fail<challenge, &CharacterDelegate::onStewardsChallengeFailed>;

// The visit counts even if the achievement is withheld. With two lost days the player still earns
// it, with three he doesn't.
void countSuccess(Visit& visit, const Challenge& challenge) {
    if (profile().getStewardsStoryTrials(challenge.step) < failuresForgiven)
        AchievementSystem::getInstance()->TrackVariableIncrement(challenge.achievement, 1);
    visit.countVisit();
}

template <const Challenge& challenge>
void succeed(Visit& visit) {
    countSuccess(visit, challenge);
    visit.leave();
}

// Differs from the other successes in that it also closes the whole story, before the customer
// leaves.
void succeedFinally(Visit& visit) {
    countSuccess(visit, finalStep);
    profile().setStewardsStoryOver(true);
    visit.leave();
}

void stewardsGift(Visit& visit) {
    profile().setStewardsGiftDay(profile().getCurrentDay());
    visit.leave();
}

// Unlike the stewards' successes, this one neither looks at the number of trials nor counts the
// visit.
void zovozazizoGift(Visit& visit) {
    for (const InteriorItem& item : GameManager::getInstance()->getInteriorItemsByTypes({"COUNTER_ITEM"}, false)) {
        if (item.name != "anubis") continue;
        profile().unlockDecorItem(int(item.id), StoreMode::current);
        // The day of the win is noted only when the item has been found in the list. The review,
        // the achievement and the leaving below don't depend on that.
        profile().setZovozazizoWinDay(profile().getCurrentDay());
        break;
    }
    visit.scene().onCustomerForceReview(5, visit.customer().questId, visit.customer().gender, 0);
    AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::HELP_ZOVOZAZIZO, 1);
    visit.leave();
}

constexpr DialogueAction actions[] = {
    {"do:basil_steward_failed", failSteward<basil>},
    {"do:wheat_steward_failed", failSteward<wheat>},
    {"do:pineapple_steward_failed", failSteward<pineapple>},
    {"do:pork_steward_failed", failSteward<pork>},
    {"do:anchovy_steward_failed", failSteward<anchovy>},
    {"do:stewards_challenge_failed", failSteward<finalStep>},
    {"do:basil_steward_success", succeed<basil>},
    {"do:wheat_steward_success", succeed<wheat>},
    {"do:pineapple_steward_success", succeed<pineapple>},
    {"do:pork_steward_success", succeed<pork>},
    {"do:anchovy_steward_success", succeed<anchovy>},
    {"do:final_steward_success", succeedFinally},
    {"do:stewards_gift", stewardsGift},
    {"do:zovozazizo_challenge_failed", fail<smile, &CharacterDelegate::onZovozazizoChallengeFailed>},
    {"do:zovozazizo_gift", zovozazizoGift},
};

}  // namespace

// Being constinit, the table is ready before any dynamic initialisation runs, so code in other
// files can't meet it half built.
constinit const DialogueActionTable challengeActions = actions;
