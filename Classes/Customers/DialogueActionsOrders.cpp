// Actions for ordering and leaving.
#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Customers/CharacterDelegate.h"
#include "Customers/DialogueActions.h"

namespace {

// Builds the explanation from this customer's pizzas when the player asks, so it can't stand in
// the table of lines. Its one button leads to do:place_order, which takes the order as usual; the
// empty second button is dropped by addGeneratedPhrase.
void explainOrder(Visit& visit) {
    const std::string words = GameManager::getInstance()->getDescriptionForOrder(visit.customer().pizzas);
    visit.say(
        DialogueSystem::getInstance()->addGeneratedPhrase(words, {DialogueButton::OKAY, "do:place_order", ""}, {}));
}

// In the tutorial entries the order is accepted first and the lesson started after it, so that the
// lesson finds an order already taken. Only place_order_free passes true as the first flag.
constexpr DialogueAction actions[] = {
    {"do:place_order", [](Visit& visit) { visit.acceptOrder(false, true); }},
    {"do:place_order_free", [](Visit& visit) { visit.acceptOrder(true, false); }},
    {"do:place_order_and_visit",
     [](Visit& visit) {
         // Counted before the order is accepted, so anything accepting looks up already includes
         // this visit.
         visit.countVisit();
         visit.acceptOrder(false, false);
     }},
    {"do:half_n_half_tutorial",
     [](Visit& visit) {
         visit.acceptOrder(false, false);
         visit.scene().onHalfAndHalfTutorial();
     }},
    {"do:pepperoni_tutorial",
     [](Visit& visit) {
         visit.acceptOrder(false, false);
         visit.scene().onPepperoniTutorial(true);
     }},
    {"do:start_oven_booster_tutorial",
     [](Visit& visit) {
         visit.acceptOrder(false, true);
         TutorialSystem::getInstance()->startBoosterTutorial();
     }},
    {"do:order_details", explainOrder},
    {"do:pickup_order", [](Visit& visit) { visit.scene().onNeedToCompleteDorereOrder(); }},
    {"do:dismiss", [](Visit& visit) { visit.leave(); }},
    {"do:dismiss_served", [](Visit& visit) { visit.leaveAsServed(); }},
};

}  // namespace

constinit const DialogueActionTable orderActions = actions;
