// What a customer tells the screen at whose counter he stands: what he does, and what his talk leads to. A screen
// overrides the calls that it needs, and may remove the customer or itself inside any of them. Amounts are in cents, in
// the castle in hundredths of a coin. The screen multiplies rewards and tips by the money multiplier.
#pragma once

#include <functional>
#include <string>
#include <vector>

class CharacterDelegate {
public:
    // ======== One visit
    virtual void onOrderAccepted(bool free) {}
    // Called when the customer wants to go, because his patience or his talk is at an end. `served`: he has had his
    // pizzas. Return false to make him stay.
    virtual bool onCustomerWillDismiss(bool served) { return true; }
    // True when his patience may begin to run out.
    virtual bool onOrderTimeStarted() { return true; }
    virtual void onCustomerMoodChanged(int mood) {}
    virtual void onCustomerGiveReward(int cents) {}
    virtual void onCustomerGiveTips(int cents) {}
    virtual void onCustomerGetInvested(int cents) {}
    // True with pests in the shop: they cost money tonight.
    virtual bool hasPests() const { return false; }
    // The customer reviews his pizza. `number`: which of his visits this is; 0: it doesn't matter.
    virtual void onCustomerForceReview(int stars, std::string name, std::string gender, int number) {}

    // ======== Challenges
    virtual void onStewardsChallengeFailed() {}
    virtual void onZovozazizoChallengeFailed() {}

    // ======== The castle
    virtual void onDraculaShowPayToContinueLayer() {}
    virtual void onDraculaContinueToNextCustomer() {}
    virtual void onDraculaShowLoseLayer() {}
    virtual void onDraculaChallengeFailed() {}
    virtual void onDraculaShowWinLayer() {}
    virtual void onDraculaEventEnd() {}

    // ======== The convention
    virtual void onPizzaConInvitationAccepted() {}
    virtual void onChapter3RankingChanged() {}
    virtual void onDerovozWon() {}

    virtual void onShowBoosters() {}

    // ======== Lessons
    virtual void onHalfAndHalfTutorial() {}
    virtual void onPepperoniTutorial(bool start) {}
    virtual void onZavidOpen() {}

    // ======== Stories
    virtual void onStoryAppUnlocked() {}
    virtual void onValentinesEventQuit() {}
    virtual void onValentinesEventWin() {}
    // Called when a story is given up: these visitors won't come any more.
    virtual void onEventQuit(std::vector<std::string> names) {}

    // ======== The eggplant. `done` makes the customer speak, if he is still there.
    virtual void onGetEggplant() {}
    virtual void onLoseEggplant() {}
    virtual void onNeedToWaterEggplant(std::function<void()> done) {}
    virtual void onNeedToHarvestEggplant(std::function<void()> done) {}
    virtual void onBlockInteractionEggplant() {}

    // ======== Couriers and presents
    virtual void onNeedToCompleteDorereOrder() {}
    virtual void onActivateDecorItem(int id) {}
    virtual void onGetDelivery(bool bigBox, bool unbox) {}
    virtual void onGetItemGift(int id) {}
    virtual void onDraculaInvitationReceived() {}
    virtual void showGiftBoxButton(std::function<void()> done) {}
    virtual void showGiftBoxPopupAndButton() {}

protected:
    ~CharacterDelegate() = default;
};
