// Actions for the way to the convention, the hobo's machine, and a visitor from another game. Money in cents.
#include "Content/GameManager.h"
#include "Content/Rent.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Engine/System/Device.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/BuildSettings.h"
#include "Shell/DeviceInfo.h"

namespace {

constexpr float goodForJudge = 75;
constexpr int placesForGoodPizza = 3;

constexpr int machineInvestment = 10000, deliveryInvestment = 15000;
// Must stay in step with the investment, as the same sum is handed back early in takeHalfBack and
// held back from the share in payOut.
constexpr int returnedHalf = machineInvestment / 2;
// With the stake included: 10000 * 1.36 = 13600 and 15000 * 1.36 = 20400. Change these along with
// the investments.
constexpr int machineShare = 13600, deliveryShare = 20400;  // both investments have earned 36 %
constexpr int shareholdersPlaque = 115;

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

// The follow-up is cleared before the customer goes, so none is left pending from this visit.
void leaveForGood(Visit& visit) {
    visit.clearFollowUp();
    visit.leave();
}

// The setter and its value are template arguments, so each flag gets a function without parameters
// of its own, as the table needs.
template <void (PlayerProfile::*set)(bool), bool value>
void noteAndLeave(Visit& visit) {
    (profile().*set)(value);
    leaveForGood(visit);
}

void acceptInvitation(Visit& visit) {
    visit.clearFollowUp();
    visit.scene().onPizzaConInvitationAccepted();
    visit.leave();
}

// In the finale the score goes into the contender's total, whatever it is, and the ranking stays
// as it was. Otherwise only a score of 75 or more counts: it lowers the ranking by three, say from
// 40 to 37, and the scene is told after the profile has the new value.
void dismissJudge(Visit& visit) {
    const float score = visit.served().score;
    if (GameManager::getInstance()->ch3FinaleContender) {
        // Count and total are raised together, so the two always cover the same judges and an
        // average can be taken from them.
        profile().setChapter3ZovirArezizeJudgeCount(profile().getChapter3ZovirArezizeJudgeCount() + 1);
        profile().setChapter3ZovirArezizeTotalScore(profile().getChapter3ZovirArezizeTotalScore() + score);
    } else if (score >= goodForJudge) {
        profile().setChapter3Ranking(profile().getChapter3Ranking() - placesForGoodPizza);
        visit.scene().onChapter3RankingChanged();
    }
    leaveForGood(visit);
}

void giveDerovozPrize(Visit& visit) {
    visit.clearFollowUp();
    visit.scene().onDerovozWon();
    visit.leave();
}

// --- The machine

void collectData(Visit& visit, bool collected) {
    // The story counts as started with either answer; only the second flag tells whether the data
    // was collected.
    profile().setHobo2InvestStoryStarted(true);
    profile().setHobo2DataCollected(collected);
    leaveForGood(visit);
}

// False if the player couldn't pay tonight's bills after investing `amount`, and would have to start the day over. The
// hobo then refuses the money himself.
bool canInvest(int amount, Visit& visit) {
    const int bills = billsAtWorst(GameManager::getInstance()->getCurrentDay(), visit.scene().hasPests());
    // With bills of 3000, investing 10000 takes funds of at least 13000; exactly 13000 is enough.
    if (profile().getFunds() >= amount + bills) return true;
    visit.say("hobo2_bills_first");
    return false;
}

void investInMachine(Visit& visit) {
    // canInvest has already said the refusal, so there is nothing to add here, and no flag has
    // been changed.
    if (!canInvest(machineInvestment, visit)) return;
    profile().setHobo2RizuzuvodaInvested(true);
    visit.say("hobo2_come5_yes");
    visit.scene().onCustomerGetInvested(machineInvestment);
}

void takeHalfBack(Visit& visit) {
    profile().setHobo2PIHalfReturned(true);
    visit.say("hobo2_come6_okay");
    // A negative investment pays the player, here 5000.
    visit.scene().onCustomerGetInvested(-returnedHalf);
}

// Sets the flag to false outright, so that payOut holds nothing back even if it was true before.
void letHimKeepIt(Visit& visit) {
    profile().setHobo2PIHalfReturned(false);
    visit.say("hobo2_come6_keep_it");
}

// The flag set here makes payOut add the second share. The plaque comes at once, without waiting
// for the payout.
void investInDeliveries(Visit& visit) {
    if (!canInvest(deliveryInvestment, visit)) return;
    profile().setHobo2DoRereInvested(true);
    profile().unlockDecorItem(shareholdersPlaque, StoreMode::current);
    visit.scene().onCustomerGetInvested(deliveryInvestment);
    visit.say("hobo2_come7_yes");
}

// Works out the sum from the flags set on earlier visits. Machine alone: 13600. With half taken
// back: 13600 - 5000 = 8600. With deliveries as well: 13600 + 20400 - 5000 = 29000. The minus sign
// in the call turns the investment into a payment.
void payOut(Visit& visit) {
    int share = machineShare;
    if (profile().getHobo2DoRereInvested()) share += deliveryShare;
    if (profile().getHobo2PIHalfReturned()) share -= returnedHalf;
    visit.scene().onCustomerGetInvested(-share);
}

void payOutAndStay(Visit& visit) {
    visit.say("hobo2_come8_yes");
    payOut(visit);
}

// Pays the same sum as payOutAndStay, but says nothing and ends the visit.
void payOutAndLeave(Visit& visit) {
    visit.clearFollowUp();
    payOut(visit);
    visit.leave();
}

// --- The other game

void answerOtherGame(Visit& visit, bool accepted) {
    visit.clearFollowUp();
    visit.countVisit();
    const std::string store = getPlatformCode();
    // The page is looked up under a name made from the store, such as other_game_google. On other
    // platforms, or if the setting is empty, nothing opens, but the customer still answers as
    // accepted.
    if (accepted && (store == "amazon" || store == "google")) {
        const std::string page = buildSetting("other_game_" + store);
        if (!page.empty()) engine::Device::openUrl(page);
    }
    // Logs what the player chose, not whether a page was opened.
    Analytics::getInstance()->LogCrossPromotionRKGirl(accepted);
    visit.say(accepted ? "rkgirl_accepted_leave" : "rkgirl_rejected_leave");
}

// The lambdas capture nothing, so they convert to plain function pointers and the table can be
// constexpr. For the athlete, passing stores false, because the flag records a failure.
constexpr DialogueAction actions[] = {
    {"do:pizzacon_invitation_accept", acceptInvitation},
    {"do:athlete_order_passed", noteAndLeave<&PlayerProfile::setChapter3FitnessGuyFailedFlag, false>},
    {"do:athlete_order_failed", noteAndLeave<&PlayerProfile::setChapter3FitnessGuyFailedFlag, true>},
    {"do:cook_off_tie", noteAndLeave<&PlayerProfile::setChapter3CookOffTie, true>},
    {"do:cook_off_fail", noteAndLeave<&PlayerProfile::setChapter3CookOffTie, false>},
    {"do:refuse_serum_use", noteAndLeave<&PlayerProfile::setChapter3RefusedVialUse, true>},
    {"do:dismiss_pcjudge", dismissJudge},
    {"do:get_derovoz_reward", giveDerovozPrize},
    {"do:hobo2_data_collected", [](Visit& visit) { collectData(visit, true); }},
    {"do:hobo2_data_not_collected", [](Visit& visit) { collectData(visit, false); }},
    {"do:hobo2_come5_yes", investInMachine},
    {"do:hobo2_return_pi_half", takeHalfBack},
    {"do:hobo2_keep_pi_half", letHimKeepIt},
    {"do:hobo2_dorere_invest", investInDeliveries},
    {"do:hobo2_come8_yes", payOutAndStay},
    {"do:hobo2_come8_leave_pay", payOutAndLeave},
    {"do:accept_rkgirl", [](Visit& visit) { answerOtherGame(visit, true); }},
    {"do:reject_rkgirl", [](Visit& visit) { answerOtherGame(visit, false); }},
};

}  // namespace

constinit const DialogueActionTable conventionActions = actions;
