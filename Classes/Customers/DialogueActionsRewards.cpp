// Actions that count visits, give presents or write reviews. Rewards in cents.
#include "Content/GameManager.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Engine/Input/Events.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/EventSystem.h"
#include "Server/Analytics.h"
#include "Shell/GameEvents.h"

namespace {

constexpr int poetReward = 1000;
constexpr int cactus = 64, goldPig = 100;
// Scores from 50 to 75, both included, are neither good nor bad: recordCriticReview then keeps
// just the score.
constexpr float goodForCritic = 75, badForCritic = 50;

AchievementSystem& achievements() {
    return *AchievementSystem::getInstance();
}

int starsFor(const Visit& visit) {
    return PizzaRating::starsForScore(visit.served().score);
}

// Makes the customer review his pizza. `number`: which of his visits this is.
void review(Visit& visit, int stars, int number) {
    visit.scene().onCustomerForceReview(stars, visit.customer().questId, visit.customer().gender, number);
}

// Gives the reward that the customer has promised. `amount` below 0: none.
void giveReward(Visit& visit) {
    // An amount of 0 still reaches the scene; only negative amounts are skipped.
    if (visit.customer().amount >= 0) visit.scene().onCustomerGiveReward(visit.customer().amount);
}

// The visit is counted before the events are updated, so that they see the new number.
void incrementVisits(Visit& visit) {
    visit.countVisit();
    EventSystem::getInstance()->update();
    visit.leave();
}

// Sets the counter to 3 whatever it was, so a story can jump ahead; countVisit would add just one.
void incrementVisitsTo3(Visit& visit) {
    PlayerProfile::getInstance()->setSpecialCharacterCounter(visit.customer().questId, 3);
    EventSystem::getInstance()->update();
    visit.leave();
}

// The review is always numbered 1, whatever countVisit returns, and its stars follow from the
// score of the pizza just served.
void incrementCollectibleVisits(Visit& visit) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    visit.countVisit();
    profile->increaseCollectibleCharacterCounter();
    profile->setCollectibleNewMark(visit.customer().questId);
    review(visit, starsFor(visit), 1);
    visit.leave();
}

void reward(Visit& visit) {
    giveReward(visit);
    visit.leave();
}

// Counting and updating must come before reward, because that ends the visit.
void rewardAndIncrementVisits(Visit& visit) {
    visit.countVisit();
    EventSystem::getInstance()->update();
    reward(visit);
}

void giveTips(Visit& visit) {
    // Read before leave, so the check below doesn't rely on the customer after he has been sent
    // away.
    const bool isVorerava = visit.customer().questId == "Vorerava";
    if (visit.customer().amount >= 0) visit.scene().onCustomerGiveTips(visit.customer().amount);
    visit.leave();
    if (isVorerava) Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::VORERAVA_TIP_RECEIVED);
}

// The spray is booked for the current day, and the customer's promised reward, if he has one,
// follows as in a plain reward.
void useBugSpray(Visit& visit) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->useBugSpray(profile->getCurrentDay());
    visit.countVisit();
    reward(visit);
}

// Just enough to buy the tips jar.
void firstDayReward(Visit& visit) {
    // The reward is the gap between price and funds: at a price of 500 with 120 in hand the player
    // gets 380 and then holds exactly 500.
    const int price = GameManager::getInstance()->findUpgradeItem("TipsJar", false).price;
    visit.scene().onCustomerGiveReward(price - PlayerProfile::getInstance()->getFunds());
    visit.leave();
}

void giveCactus(Visit& visit) {
    // The gift and its event both need the scene, so without one neither happens and the event
    // isn't sent for a cactus that wasn't given.
    if (!visit.hasScene()) return;
    visit.scene().onGetItemGift(cactus);
    Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::CACTUS_RECEIVED);
}

void giveGoldPig(Visit& visit) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // If the player has bought the pig already, he gets his coins back.
    if (profile->isDecorItemUnlocked(goldPig))
        profile->addCoins(GameManager::getInstance()->getInteriorItemByID("DECOR", goldPig).price);
    // Must stay below the check for an earlier purchase. Unlocked any sooner, the pig would look
    // bought already and each player would get its price in coins.
    profile->unlockDecorItem(goldPig, StoreMode::current);
    profile->activateDecorItem(goldPig, StoreMode::current);
    // Sent after the pig is unlocked and active, so whoever reloads the interior finds it in the
    // profile.
    engine::events.send(gameEvents::interiorReload);
    visit.scene().onActivateDecorItem(goldPig);
    visit.say("dadad_slice_lunar_meeting3");
}

// Reports the fixed value 1 instead of an increment, so seeing the dog again reports no higher
// number. The customer isn't sent away here.
void seeDog(Visit& visit) {
    visit.countVisit();
    achievements().TrackVariableValue(AchievementVariable::SEE_DOG, 1);
}

void serveHobo(Visit& visit) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // Counted before the loop, so the hobo being served is among the fed. The first one fed
    // reports 1, and the other one later reports 2.
    visit.countVisit();
    std::uint32_t fed = 0;
    for (const char* hobo : {"Hobo1", "Hobo2"}) fed += profile->getSpecialCharacterCounter(hobo) > 0;
    achievements().TrackVariableValue(AchievementVariable::FEED_BOTH_HOBOS, fed);
    visit.leave();
}

void declineGangMember(Visit& visit) {
    achievements().TrackVariableIncrement(AchievementVariable::IGNORE_GANG_MEMBER, 1);
    visit.countVisit();
    visit.leave();
}

void poetReaction(Visit& visit) {
    // countVisit returns the number including this visit, so the review comes on the second visit
    // only, while the reward is given each time.
    if (visit.countVisit() == 2) review(visit, 5, 2);
    visit.scene().onCustomerGiveReward(poetReward);
    visit.leave();
}

void poetFinal(Visit& visit) {
    const int visits = visit.countVisit();
    achievements().TrackVariableIncrement(AchievementVariable::HELP_POET, 1);
    review(visit, 5, visits);
    visit.scene().onCustomerGiveReward(poetReward);
    visit.leave();
}

// The number of the review is the count that already includes this visit.
void sillyReview(Visit& visit) {
    review(visit, 5, visit.countVisit());
    visit.leave();
}

// The rest, counting included, is left to sillyReview; counting here as well would make one visit
// two.
void finalSillyReview(Visit& visit) {
    achievements().TrackVariableIncrement(AchievementVariable::MAKE_PIZZA_ART, 1);
    sillyReview(visit);
}

void mathStudentSuccess(Visit& visit) {
    const int visits = visit.countVisit();
    review(visit, starsFor(visit), visits);
    visit.leave();
    // Reports the number of visits itself as progress, so the second success reports 2. It was
    // kept in a local variable and is still at hand after leave.
    achievements().TrackVariableValue(AchievementVariable::HELP_MATH_STUDENT, std::uint32_t(visits));
}

// Unlocks the next character first, then ends like any other success.
void mathStudentFinal(Visit& visit) {
    PlayerProfile::getInstance()->setCharacterUnlocked("Vorlaine", true);
    mathStudentSuccess(visit);
}

void recordCriticReview(Visit& visit) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const float score = visit.served().score;
    profile->setLastCriticReview(score);
    // A score of exactly 75 or exactly 50 does not get in here.
    if (score > goodForCritic || score < badForCritic) {
        profile->recordNewCriticReview(score > goodForCritic, profile->getCurrentDay());
        // The cast drops the fraction: 80 gives 80 / 20 + 1 = 5, 76 gives 4.8 and so 4, 49 gives
        // 3.45 and so 3.
        achievements().TrackVariableValue(AchievementVariable::CRITIC_STARS, std::uint32_t(score / 20 + 1));
    }
    visit.leave();
}

constexpr DialogueAction actions[] = {
    {"do:increment_visits", incrementVisits},
    {"do:increment_visits_to_3", incrementVisitsTo3},
    {"do:increment_collectible_visits", incrementCollectibleVisits},
    {"do:reward", reward},
    {"do:reward_and_increment_visits", rewardAndIncrementVisits},
    {"do:give_tips", giveTips},
    {"do:use_bug_spray", useBugSpray},
    {"do:first_day_reward", firstDayReward},
    {"do:give_cactus", giveCactus},
    {"do:give_gold_pig", giveGoldPig},
    {"do:dog_seen_achievement", seeDog, true},
    {"do:hobo_served", serveHobo},
    {"do:gang_member_declined", declineGangMember},
    {"do:poet_reaction", poetReaction},
    {"do:poet_final", poetFinal},
    {"do:force_silly_review", sillyReview},
    {"do:final_silly_review", finalSillyReview},
    {"do:mathstudent_success", mathStudentSuccess},
    {"do:mathstudent_final", mathStudentFinal},
    {"do:record_critic_review", recordCriticReview},
};

}  // namespace

constinit const DialogueActionTable rewardActions = actions;
