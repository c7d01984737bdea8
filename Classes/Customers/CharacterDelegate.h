// The screen that has a customer at its counter. He tells it what he does and what his talk leads to; a screen
// overrides what it stages. It may remove him, or itself, from inside any of these. Money in cents, before the money
// multiplier.
#pragma once

#include <functional>
#include <string>
#include <vector>

class CharacterDelegate {
public:
    // ======== One visit
    virtual void onOrderAccepted(bool free) {}
    // His patience is at an end, or his talk is. `served`: he has had his pizzas. False: he has to stay.
    virtual bool onCustomerWillDismiss(bool served) { return true; }
    // Whether his patience may begin to run.
    virtual bool onOrderTimeStarted() { return true; }
    virtual void onCustomerMoodChanged(int mood) {}
    virtual void onCustomerGiveReward(int cents) {}
    virtual void onCustomerGiveTips(int cents) {}
    virtual void onCustomerGetInvested(int cents) {}
    // Whoever drives them away is paid tonight.
    virtual bool hasPests() const { return false; }
    // Of the last pizza; `number`: which of his visits it was.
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
    // These people don't come any more.
    virtual void onEventQuit(std::vector<std::string> names) {}

    // ======== The eggplant. `done` makes the customer speak: only while he is still there.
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
