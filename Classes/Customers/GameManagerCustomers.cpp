// Who comes to the counter, and what he says.
#include <algorithm>
#include <cctype>
#include <cstdio>

#include "Content/GameManager.h"
#include "Content/OrderPool.h"
#include "Content/Season.h"
#include "Customers/DialogueSystem.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestSystem.h"
#include "Shell/Wording.h"
#include "Texts/FreshLine.h"
#include "Texts/OrderSpeech.h"

namespace {

// A guest who isn't one of the ordinary people. `female` decides both the gender letter and the
// voice, since these names don't begin with a letter that tells it.
struct Monster {
    const char* skin;
    bool female;
};
constexpr Monster monsters[] = {
    {"Zombie", false},   {"Witch", true},  {"Werewolf", false}, {"MonsterFrankenstein", false},
    {"Skeleton", false}, {"BatCat", true}, {"Swamp", true},     {"HockeyMask", false}};
constexpr char vegetarianSkin[] = "f034";
constexpr int femaleVoices = 18, maleVoices = 8;
constexpr int patientPasses = 50;  // how many customers to try at most until an order suits one

const Monster* findMonster(const std::string& skin) {
    const auto found = std::find_if(std::begin(monsters), std::end(monsters),
                                    [&skin](const Monster& monster) { return skin == monster.skin; });
    return found == std::end(monsters) ? nullptr : found;
}

// Adds what the order's own lines don't mention: an unusual number of slices, a second bake.
void addWishes(PizzaOrder& order) {
    // The first pizza speaks for the whole order, so the list must not be empty; getCustomer
    // checks that.
    const PizzaDefinition& first = order.pizzas.front();
    const bool several = order.pizzas.size() > 1;
    addSentence(order.firstLine,
                freshLine([&] { return sliceWish(first, several, &SliceDescription::firstLineText); }));
    addSentence(order.secondLine, sliceWish(first, several, &SliceDescription::secondLineText));
    if (!first.wellDone || first.wellDoneOrdered) return;
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->getWellDoneTutorialComplete()) {
        addSentence(order.firstLine, freshLine([&] { return wellDoneWish(several, &CookDescription::firstLineText); }));
        addSentence(order.secondLine, wellDoneWish(several, &CookDescription::secondLineText));
    } else {
        // The flag is set as soon as the hint is used, so later orders get the usual wish. Both
        // lines carry the hint, and a customer who is asked "What?" still explains it.
        profile->setWellDoneTutorialComplete();
        const std::string hint = DialogueSystem::getInstance()->getDialogueText("welldone_hint");
        addSentence(order.firstLine, hint);
        addSentence(order.secondLine, hint);
    }
}

// Makes the customer's lines, and returns the first one's id. Asked "What?", he puts his order in other words. With
// `secondWhat` he can be asked again, and then says it plainly.
std::string addTalk(const PizzaOrder& order, bool secondWhat) {
    DialogueSystem* dialogues = DialogueSystem::getInstance();
    const DialogueButtonItem okay(DialogueButton::OKAY, "do:place_order", ""), nothing(DialogueButton::NONE, "", "");
    // The lines are made from last to first, because a button needs the id of the line it leads
    // to. With `secondWhat` the first line leads to the second and that one to the plain words;
    // without it the second line has only OKAY.
    const std::string plain =
        dialogues->addGeneratedPhrase(GameManager::getInstance()->getDescriptionForOrder(order.pizzas), okay, nothing);
    const std::string second = dialogues->addGeneratedPhrase(
        order.secondLine, okay, secondWhat ? DialogueButtonItem(DialogueButton::WHAT, plain, "") : nothing);
    return dialogues->addGeneratedPhrase(order.firstLine, okay, DialogueButtonItem(DialogueButton::WHAT, second, ""));
}

}  // namespace

// "f034" passes; "Zombie", "f" and an empty name don't. The length is checked first because two
// characters are read, and the cast keeps isdigit from getting a negative number.
bool isOrdinarySkin(const std::string& skin) {
    return skin.size() >= 2 && std::string("bfm").find(skin[0]) != std::string::npos &&
           std::isdigit(static_cast<unsigned char>(skin[1]));
}

void GameManager::loadCustomers(bool castle) {
    castleCustomers_ = castle;
    customerSkins_.clear();
    const bool halloween = seasons::halloween.isOpen(), christmas = seasons::christmas.isOpen();
    for (const TableRow& row : spritesheetRows_) {
        if (row.empty() || !isOrdinarySkin(row.front())) continue;
        const std::string& skin = row.front();
        const bool inCostume = skin.ends_with("h");
        // In the castle everybody wears a costume; elsewhere costumes come out only at Halloween,
        // mixed with plain clothes.
        if (inCostume && !halloween && !castle) continue;
        if (castle && !inCostume) continue;
        if (skin.ends_with("w") && !christmas) continue;
        if (skin.ends_with("pa") || skin.ends_with("pj")) continue;  // only for the convention
        customerSkins_.push_back(skin);
    }
    if (!castle && halloween && PlayerProfile::getInstance()->getDraculaCastleCompleted())
        for (const Monster& monster : monsters) customerSkins_.push_back(monster.skin);
    std::shuffle(customerSkins_.begin(), customerSkins_.end(), engine::Random());
}

// Walks round the shuffled list, so nobody comes back before the others have had their turn. Skins
// that are passed over move the counter on too, or the loop would try the same one again.
std::string GameManager::getRandomCustomerSkin(std::string& gender) {
    std::string skin;
    // Tries each skin once. If none may be used, the last one tried comes all the same.
    for (std::size_t tries = 0; tries < customerSkins_.size(); ++tries) {
        skin = customerSkins_[std::size_t(skinCounter_) % customerSkins_.size()];
        ++skinCounter_;
        if (QuestSystem::getInstance()->canUseSkin(skin)) break;
    }
    const Monster* monster = findMonster(skin);
    gender = skin.empty() ? "m" : monster ? (monster->female ? "f" : "m") : skin[0] == 'b' ? "m" : skin.substr(0, 1);
    return skin;
}

std::string GameManager::getRandomPreviousCharacter() {
    if (customerSkins_.empty()) return "";
    // skinCounter_ already points at the next skin, so this is the one tried five tries ago: at 12
    // it is index 7. At the very start abs mirrors the difference, and 2 - 5 gives 3.
    return customerSkins_[std::size_t(std::abs(skinCounter_ - 5)) % customerSkins_.size()];
}

std::string GameManager::getCustomerSound(bool female) {
    // Men and women share one counter. At 18 a woman gets 18 % 18 + 1, file 01, and a man 18 % 8 +
    // 1, file 03. The 0 in the men's name is fixed, which suits up to nine voices.
    ++voiceCounter_;
    char name[32];
    if (female)
        std::snprintf(name, sizeof name, "Audio/Female %02u", voiceCounter_ % femaleVoices + 1);
    else
        std::snprintf(name, sizeof name, "Audio/Male talk 0%u", voiceCounter_ % maleVoices + 1);
    return name;
}

// Finds a skin and an order that go together, then completes the order's words and makes a talk of
// them. A `row` of 1 or more asks for one certain entry of the pool; anything less leaves the
// choice to getStandardDialog.
CustomerDetails GameManager::getCustomer(int day, bool secondWhat, int row) {
    CustomerDetails customer;
    PizzaOrder order;
    // If no order that is left suits him, the next customer comes instead.
    for (int pass = 0; order.orderNumber == -1 && pass < patientPasses; ++pass) {
        customer.skin = getRandomCustomerSkin(customer.gender);
        if (row < 1) {
            order = getStandardDialog(day, customer.skin == vegetarianSkin);
            continue;
        }
        const auto found = std::find_if(dialogsPool_.begin(), dialogsPool_.end(),
                                        [row](const PizzaOrder& entry) { return entry.rowNumber == row; });
        if (found != dialogsPool_.end()) {
            // A copy, so the slices and wishes added below don't change the pool.
            order = *found;
            PlayerProfile::getInstance()->setJokeTold(jokeOf(order));
        }
        // If the row isn't in the pool, the next pass draws a usual order instead of searching in
        // vain again.
        row = 0;
    }
    customer.customerType = order.category;
    customer.orderValue = order.customerNumber;
    if (!order.pizzas.empty()) {
        // A half-and-half pizza is at least cut in two.
        if (order.pizzas.front().slices == 0 && order.pizzas.front().isHalfAndHalf())
            for (PizzaDefinition& pizza : order.pizzas) pizza.slices = 2;
        // Comes after the slices are settled, since the wish is made from this pizza, and before
        // addTalk, which puts the finished lines into the dialogue.
        addWishes(order);
    }
    customer.pizzas = order.pizzas;
    customer.dialogueId = addTalk(order, secondWhat);

    // Boys have the voices of women.
    const Monster* monster = findMonster(customer.skin);
    // customer.gender won't do here, as it says "m" for a boy. isOrdinarySkin also keeps skin[0]
    // from being read in an empty name.
    const bool female = monster ? monster->female
                                : isOrdinarySkin(customer.skin) && (customer.skin[0] == 'f' || customer.skin[0] == 'b');
    customer.voice = getCustomerSound(female);
    return customer;
}
