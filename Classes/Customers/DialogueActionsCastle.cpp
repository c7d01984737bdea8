// Actions for the invitation to the castle, and for the night there.
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Profile/PlayerProfile.h"

namespace {

constexpr int welcomeCoins = 4000, giftCoins = 2000;  // in hundredths of a coin

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

// Counts this visit so that it outlives a quit day, like the invitation. A player who goes with Dracula at once quits
// the day: without the count Dracula would come to invite him again.
void invite(Visit& visit) {
    profile().setSpecialCharacterCounter(visit.customer().questId, visit.countVisit(), StoreMode::general);
    profile().setDraculaCastleInvited(true);
    visit.scene().onDraculaInvitationReceived();
}

void acceptInvitation(Visit& visit) {
    profile().setDraculaCastleJustAcceptedInvitation(true);
    invite(visit);
}

void endTutorial(Visit& visit) {
    profile().setDraculaTutorialCompleted(true);
    visit.leave();
}

void giveCoins(Visit& visit, int coins, const char* line) {
    visit.scene().onCustomerGiveReward(coins);
    visit.say(line);
}

void sayOrder(Visit& visit) {
    visit.clearLog();
    visit.say("dracula_welcome_order");
}

void showBoosters(Visit& visit) {
    visit.scene().onShowBoosters();
    visit.leaveAsServed();
}

// Lets the castle take over: it also sends the guest away, unless failEvent() does.
template <void (CharacterDelegate::*turn)()>
void handOver(Visit& visit) {
    visit.clearFollowUp();
    (visit.scene().*turn)();
}

void failEvent(Visit& visit) {
    handOver<&CharacterDelegate::onDraculaChallengeFailed>(visit);
    visit.leave();
}

constexpr DialogueAction actions[] = {
    {"do:dracula_castle_invitation_yes", acceptInvitation},
    {"do:dracula_castle_invitation_no", invite},
    {"do:dracula_tutorial_completed", endTutorial},
    {"do:dracula_welcome_coins", [](Visit& visit) { giveCoins(visit, welcomeCoins, "dracula_welcome3"); }},
    {"do:dracula_gift_coins", [](Visit& visit) { giveCoins(visit, giftCoins, "dracula_offer_boosters"); }},
    {"do:dracula_welcome_order", sayOrder},
    {"do:show_boosters", showBoosters},
    {"do:dracula_show_pay_to_continue", handOver<&CharacterDelegate::onDraculaShowPayToContinueLayer>},
    {"do:dracula_continue_to_next_customer", handOver<&CharacterDelegate::onDraculaContinueToNextCustomer>},
    {"do:dracula_show_lose", handOver<&CharacterDelegate::onDraculaShowLoseLayer>},
    {"do:dracula_event_failed", failEvent},
    {"do:dracula_show_win_layer", handOver<&CharacterDelegate::onDraculaShowWinLayer>},
    {"do:dracula_event_end", handOver<&CharacterDelegate::onDraculaEventEnd>},
};

}  // namespace

constinit const DialogueActionTable castleActions = actions;
