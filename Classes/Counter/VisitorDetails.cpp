/*
 * Turns quest visits, deliveries and topping hints into the `CustomerDetails` from which a
 * character is made. Each maker settles who comes, what is ordered and which dialogue line opens
 * the talk, then picks a voice to match skin and gender unless the visit brings its own. The
 * delivery man is made one step earlier, as a `QuestItem`. Random lines are drawn inside callbacks
 * handed to `freshLine`, and hint lines are registered with the dialogue system as they are made.
 */
#include "Counter/VisitorDetails.h"

#include <algorithm>
#include <string_view>

#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Customers/DialogueSystem.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestSystem.h"
#include "Shell/I18N.h"
#include "Shell/Wording.h"
#include "Texts/FreshLine.h"

namespace {

constexpr char vegetarianSkin[] = "f034";  // eats no meat, so she never asks for a missing topping: it may be sausage

// Both ends are included: `draw(1, 7)` is 1 plus a number from 0 to 6.
int draw(int first, int last) {
    return first + int(engine::randomBelow(std::uint32_t(last - first + 1)));
}

std::string courierLine(std::size_t pizzas, bool onScooter) {
    return freshLine([pizzas, onScooter] {
        if (pizzas < 2) return "dorere_come_single" + std::to_string(draw(1, 7));
        const int line = draw(1, 11);
        return "dorere_come_multiple" + std::to_string(line == 9 && !onScooter ? 8 : line);
    });
}

}  // namespace

bool hasHighVoice(const std::string& skin, const std::string& gender) {
    return gender != "m" || (isOrdinarySkin(skin) && skin[0] == 'b');
}

CustomerDetails customerForVisit(const QuestItem& visit) {
    GameManager* game = GameManager::getInstance();
    CustomerDetails customer;
    // A visit without orders but with a dialogue row borrows an everyday customer. This must come
    // before the quest's fields are copied, because the assignment replaces the whole struct.
    const bool everyday = visit.orders.empty() && visit.dialogRow >= 1;
    if (everyday) customer = game->getCustomer(0, true, visit.dialogRow);
    customer.questId = visit.id;
    customer.reactionGood = visit.reactionGood;
    customer.reactionMediocre = visit.reactionMediocre;
    customer.reactionBad = visit.reactionBad;
    customer.amount = visit.amount;
    customer.questRatio = float(visit.questRatio);
    customer.extraAmount = visit.extraAmount;
    customer.noPatienceClock = visit.noPatienceClock;
    // The everyday customer keeps his own pizzas, dialogue, looks and voice.
    if (everyday) return customer;
    customer.pizzas = visit.orders;
    customer.dialogueId = visit.orderDialogue;
    customer.gender = visit.gender;
    customer.skin = visit.skin;
    customer.voice = visit.voice.empty() ? game->getCustomerSound(hasHighVoice(visit.skin, visit.gender)) : visit.voice;
    return customer;
}

CustomerDetails customerForDelivery(const DeliveryItem& delivery) {
    GameManager* game = GameManager::getInstance();
    CustomerDetails courier;
    courier.questId = "DoRere";
    courier.customerType = "dorere";
    courier.gender = draw(0, 1) ? "m" : "f";
    const bool onScooter = draw(0, 1);
    // A man on a scooter gets "dorere_m2", a woman without one "dorere_f1".
    courier.skin = "dorere_" + courier.gender + (onScooter ? "2" : "1");
    courier.extraAmount = 0;
    courier.amount = delivery.price;
    for (const std::string& title : delivery.pizzas) {
        const std::string order = game->pizzaOrderForTitle(title);
        // Titles without a recipe are left out of the order, but they still count in
        // `delivery.pizzas.size()`, which chooses between the single and the multiple line below.
        if (order.empty()) continue;
        for (const PizzaDefinition& pizza : QuestSystem::parseOrder(order)) courier.pizzas.push_back(pizza);
    }
    courier.dialogueId = courierLine(delivery.pizzas.size(), onScooter);
    courier.voice = game->getCustomerSound(hasHighVoice(courier.skin, courier.gender));
    return courier;
}

std::string hintLine(std::string line, Topping topping) {
    GameManager* game = GameManager::getInstance();
    const std::string one = game->getNameForTopping(topping, false, false, false);
    const bool vowel = !one.empty() && std::string_view("aeiou").find(one[0]) != std::string_view::npos;
    // The longest pattern goes first, while the article is still next to its tag: " a [topping]
    // pizza" becomes " an onion pizza". If the bare tag were replaced earlier, neither pizza
    // pattern would match any more.
    replaceAll(line, " a [topping] pizza", (vowel ? " an " : " a ") + one + " pizza");
    replaceAll(line, "[topping] pizza", one + " pizza");
    replaceAll(line, "[topping]", game->getNameForTopping(topping, true, false, false));
    replaceAll(line, "[toppings]", game->getNameForTopping(topping, true, false, false));
    for (const char* tag : {"[Topping]", "[Toppings]"})
        replaceAll(line, tag, game->getNameForTopping(topping, true, true, false));
    replaceAll(line, "[with topping]", game->getNameForTopping(topping, true, false, true));
    // A tag at the start of the line may have brought in a name in small letters.
    return withCapital(line);
}

CustomerDetails customerForHint(Topping missing) {
    GameManager* game = GameManager::getInstance();
    DialogueSystem* dialogues = DialogueSystem::getInstance();
    CustomerDetails customer;
    customer.skin = game->getRandomCustomerSkin(customer.gender);
    // Limited to as many draws as there are skins, so the loop ends even if no other skin turns
    // up.
    for (std::size_t tries = game->getCustomerSkins().size(); customer.skin == vegetarianSkin && tries > 0; --tries)
        customer.skin = game->getRandomCustomerSkin(customer.gender);

    const DialogueButtonItem none(DialogueButton::NONE, "", "");
    const std::string request = hintLine(freshLine([game] { return game->getToppingHintRequest(); }), missing);
    // The reply is registered before the request, because both answers of the request need its id
    // as their target. Yes and no lead to the same reply.
    const std::string reply = dialogues->addGeneratedPhrase(
        hintLine(freshLine([game] { return game->getToppingHintResponse(); }), missing), none, none);
    customer.dialogueId =
        dialogues->addGeneratedPhrase(request, {DialogueButton::YES, reply, I18N::_x("Sorry", "Dialog button label")},
                                      {DialogueButton::NO, reply, ""});
    customer.voice = game->getCustomerSound(hasHighVoice(customer.skin, customer.gender));
    return customer;
}

QuestItem deliveryManVisit(int line) {
    QuestItem visit;
    visit.id = "Delivery Man";
    visit.gender = "m";
    visit.skin = "DeliveryMan";
    // Lines 1 and 2 belong to the mornings of days 2 and 3. For every other visit a line is picked at random, as he
    // comes every few days.
    constexpr int firstOfMany = 3, last = 11;
    visit.orderDialogue = freshLine(
        [line] { return "delivery_guy_come" + std::to_string(line < firstOfMany ? line : draw(firstOfMany, last)); });
    return visit;
}

bool needsBigParcel() {
    const auto items =
        GameManager::getInstance()->getInteriorItemsByTypes({"FLOOR", "WALL", "EXTERIOR", "PIZZABOX"}, true);
    // Counts purchases of kind "D" whose id belongs to one of the four item types; others are
    // passed over. One big item is enough.
    for (const auto& [kind, id] : PlayerProfile::getInstance()->getPurchasedItems()) {
        const auto found =
            std::find_if(items.begin(), items.end(), [id = id](const InteriorItem& item) { return item.id == id; });
        if (kind == "D" && found != items.end() && found->big) return true;
    }
    return false;
}
