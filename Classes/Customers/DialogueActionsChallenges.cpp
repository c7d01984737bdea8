// The stewards' festivals, and the chef from the city.
#include "Content/GameManager.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"

namespace {

struct Challenge {
    const char* step;  // as the saved game knows it
    const char* achievement;
};
constexpr Challenge basil = {"basil", AchievementVariable::HELP_BASIL_STEWARD};
constexpr Challenge wheat = {"wheat", AchievementVariable::HELP_WHEAT_STEWARD};
constexpr Challenge pineapple = {"pineapple", AchievementVariable::HELP_PINEAPPLE_STEWARD};
constexpr Challenge pork = {"pork", AchievementVariable::HELP_PORK_STEWARD};
constexpr Challenge anchovy = {"anchovy", AchievementVariable::HELP_ANCHOVY_STEWARD};
constexpr Challenge finalStep = {"final", AchievementVariable::HELP_SAUCESAYERS};

constexpr int failuresForgiven = 3;  // after so many there is no achievement any more

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

// The scene sends the player back: the steward needn't leave.
template <const Challenge& challenge>
void fail(Visit& visit) {
    profile().increaseStewardsStoryTrials(challenge.step);
    visit.scene().onStewardsChallengeFailed();
}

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

void succeedFinally(Visit& visit) {
    countSuccess(visit, finalStep);
    profile().setStewardsStoryOver(true);
    visit.leave();
}

void stewardsGift(Visit& visit) {
    profile().setStewardsGiftDay(profile().getCurrentDay());
    visit.leave();
}

void zovozazizoGift(Visit& visit) {
    for (const InteriorItem& item : GameManager::getInstance()->getInteriorItemsByTypes({"COUNTER_ITEM"}, false)) {
        if (item.name != "anubis") continue;
        profile().unlockDecorItem(int(item.id), StoreMode::current);
        profile().setZovozazizoWinDay(profile().getCurrentDay());
        break;
    }
    visit.scene().onCustomerForceReview(5, visit.customer().questId, visit.customer().gender, 0);
    AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::HELP_ZOVOZAZIZO, 1);
    visit.leave();
}

constexpr DialogueAction actions[] = {
    {"do:basil_steward_failed", fail<basil>},
    {"do:wheat_steward_failed", fail<wheat>},
    {"do:pineapple_steward_failed", fail<pineapple>},
    {"do:pork_steward_failed", fail<pork>},
    {"do:anchovy_steward_failed", fail<anchovy>},
    {"do:stewards_challenge_failed", fail<finalStep>},
    {"do:basil_steward_success", succeed<basil>},
    {"do:wheat_steward_success", succeed<wheat>},
    {"do:pineapple_steward_success", succeed<pineapple>},
    {"do:pork_steward_success", succeed<pork>},
    {"do:anchovy_steward_success", succeed<anchovy>},
    {"do:final_steward_success", succeedFinally},
    {"do:stewards_gift", stewardsGift},
    {"do:zovozazizo_challenge_failed", [](Visit& visit) { visit.scene().onZovozazizoChallengeFailed(); }},
    {"do:zovozazizo_gift", zovozazizoGift},
};

}  // namespace

constinit const DialogueActionTable challengeActions = actions;
