// Actions for lessons, deliveries, the winter's gift box and the plant on the counter.
#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"
#include "Profile/PlayerProfile.h"

namespace {

constexpr int shareReward = 2000;  // cents
constexpr char plant[] = "eggplant";
// Both the kind and the number must match for a purchase to count as big in deliverPurchases.
constexpr std::pair<const char*, int> bigPurchase = {"U", 24};

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

void disableTutorial(Visit& visit) {
    profile().setTutorialActive(false);
    visit.leave();
}

// The rival orders a pizza only while the player wants lessons.
void orderIfLesson(Visit& visit, const char* order) {
    // With lessons on, the customer stays and speaks the order. With lessons off, the scene is
    // told that there is no pepperoni lesson, and he leaves without ordering.
    if (profile().getTutorialActive()) return visit.say(order);
    visit.scene().onPepperoniTutorial(false);
    visit.leave();
}

void unlockChapter1Toppings(Visit& visit) {
    // Despite its name this flag holds a day, the one on which the offer was made.
    profile().setVoreravaOfferFlag(profile().getCurrentDay());
    visit.leave();
}

// Unlocks deliveries before the lesson that shows them begins. The customer isn't sent away here,
// unlike in unlockDeliveries.
void startDeliveryLesson(Visit&) {
    profile().unlockDorere();
    TutorialSystem::getInstance()->startDorereTutorial();
}

void unlockDeliveries(Visit& visit) {
    profile().unlockDorere();
    visit.leave();
}

// Serves both the warmer and the kitchen step, as the tutorial itself knows which state comes
// next.
void nextLessonStep(Visit&) {
    TutorialSystem::getInstance()->nextState();
}

// Common start of the actions that end a customer's errand: no follow-up remains, and the visit
// counts whether the player accepts or refuses.
void countAndClear(Visit& visit) {
    visit.clearFollowUp();
    visit.countVisit();
}

void startSharingLesson(Visit& visit) {
    countAndClear(visit);
    TutorialSystem::getInstance()->startSharingTutorial();
}

void refuseSharing(Visit& visit) {
    countAndClear(visit);
    visit.leave();
}

void rewardSharing(Visit& visit) {
    visit.scene().onCustomerGiveReward(shareReward);
    visit.leave();
}

void deliverPurchases(Visit& visit) {
    bool isBig = false;
    // One matching purchase is enough, and later ones can't reset the result. With no purchases
    // the delivery is a small one.
    for (const auto& [kind, number] : profile().getPurchasedItems())
        isBig |= kind == bigPurchase.first && number == bigPurchase.second;
    visit.scene().onGetDelivery(isBig, true);
}

void showGiftBox(Visit& visit) {
    countAndClear(visit);
    // The lesson is handed over as a callback, so it begins when the scene calls it and not while
    // this action runs.
    visit.scene().showGiftBoxButton([] { TutorialSystem::getInstance()->startGiftBoxButtonTutorial(); });
}

void openGiftBox(Visit& visit) {
    countAndClear(visit);
    visit.scene().showGiftBoxPopupAndButton();
    visit.leaveAsServed();
}

void jinglesLeaves(Visit& visit) {
    countAndClear(visit);
    visit.leaveAsServed();
}

// The customer isn't dismissed here; the action only speaks, hands over the plant and drops the
// follow-up.
void getEggplant(Visit& visit) {
    visit.say("botanist_eggplant_water");
    visit.scene().onGetEggplant();
    visit.clearFollowUp();
}

void waterToReadyEggplant(Visit& visit) {
    // Interaction with the plant is blocked first, before the scene is asked to have it watered.
    visit.scene().onBlockInteractionEggplant();
    // The line isn't spoken now. What sayLater returns goes to the scene, which thus holds the
    // means to continue the talk after the watering.
    visit.scene().onNeedToWaterEggplant(visit.sayLater("botanist_eggplant_harvest"));
}

void loseEggplant(Visit& visit) {
    visit.scene().onLoseEggplant();
    visit.leave();
}

// Count and day are stored under the plant's name, so refusing this plant leaves the numbers of
// others alone. A first refusal turns 0 into 1.
void refuseEggplant(Visit& visit) {
    profile().setPlantManRejectCount(plant, profile().getPlantManRejectCount(plant) + 1);
    profile().setPlantManRejectDay(plant, profile().getCurrentDay());
    visit.leave();
}

constexpr DialogueAction actions[] = {
    {"do:disable_tutorial", disableTutorial},
    {"do:vorerava_check_tutorial", [](Visit& visit) { orderIfLesson(visit, "vorerava_day2_order"); }},
    {"do:vorerava_check_tutorial2", [](Visit& visit) { orderIfLesson(visit, "vorerava_day2_order2"); }},
    {"do:vorerava_check_firstrun",
     [](Visit& visit) {
         visit.say(profile().getTutorialCompleted() ? "vorerava_day1_ausure" : "vorerava_day1_force");
     }},
    {"do:unlock_all_ch1_toppings", unlockChapter1Toppings},
    {"do:dorere_tutorial", startDeliveryLesson},
    {"do:unlock_dorere", unlockDeliveries},
    {"do:dorere_tutorial_open_warmer", nextLessonStep},
    {"do:dorere_tutorial_open_kitchen", nextLessonStep},
    {"do:share_tutorial", startSharingLesson},
    {"do:share_tutorial_no", refuseSharing},
    {"do:share_reward", rewardSharing},
    {"do:tap_zavid", [](Visit& visit) { visit.scene().onZavidOpen(); }},
    {"do:get_purchased_items", deliverPurchases},
    {"do:jingles_gift_box_tutorial", showGiftBox},
    {"do:show_gift_box_popup", openGiftBox},
    {"do:jingles_leave", jinglesLeaves},
    {"do:get_eggplant", getEggplant},
    {"do:water_eggplant",
     [](Visit& visit) { visit.scene().onNeedToWaterEggplant(visit.sayLater("botanist_eggplant_will_be_back")); }},
    {"do:water_to_ready_eggplant", waterToReadyEggplant},
    {"do:harvest_eggplant",
     [](Visit& visit) { visit.scene().onNeedToHarvestEggplant(visit.sayLater("botanist_eggplant_pizza_request")); }},
    {"do:take_away_eggplant", loseEggplant},
    {"do:increase_eggplant_reject_count", refuseEggplant},
};

}  // namespace

constinit const DialogueActionTable lessonActions = actions;
