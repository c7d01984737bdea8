// The screen that has a customer at its counter. The customer tells it what he does and what his talk leads to; a
// screen overrides what it needs. It may remove him, or itself, inside any of these calls. Money in cents, before the
// money multiplier.
#pragma once

#include <functional>
#include <string>
#include <vector>

class CharacterDelegate {
public:
    // ======== One visit
    virtual void onOrderAccepted(bool free) {}
    // The customer wants to go: his patience or his talk is at an end. `served`: he has had his pizzas. False: he has
    // to stay.
    virtual bool onCustomerWillDismiss(bool served) { return true; }
    // True when his patience may begin to run out.
    virtual bool onOrderTimeStarted() { return true; }
    virtual void onCustomerMoodChanged(int mood) {}
    virtual void onCustomerGiveReward(int cents) {}
    virtual void onCustomerGiveTips(int cents) {}
    virtual void onCustomerGetInvested(int cents) {}
    // True with pests in the shop: they cost money tonight.
    virtual bool hasPests() const { return false; }
    // The customer reviews the last pizza. `number`: which of his visits it was.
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
    // These visitors don't come any more.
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
