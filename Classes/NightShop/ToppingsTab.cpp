/*
 * Lists the toppings for sale as cards and takes a tap through to the purchase. stockToppings
 * collects offers with their price for this night, sorts them and makes a card of each; a tap goes
 * to askFor, which checks the counter's width and opens a preview, and agreeing there calls buy.
 * The offer is copied along this path, so the price shown on the card is the one that is paid.
 * Whether a topping is owned is asked anew each time.
 */
#include "NightShop/ToppingsTab.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "NightShop/CardShelf.h"
#include "NightShop/NMVItemKinds.h"
#include "NightShop/NightErrands.h"
#include "NightShop/NightShop.h"
#include "NightShop/PurchasePreviewLayer.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/I18N.h"
#include "Widgets/Prompts.h"

namespace {

GameManager* game() {
    return GameManager::getInstance();
}

struct Offer {
    Topping topping;
    ToppingItem item;
    Price price;
};

// The counter's width: it has room for toppings up to this `chapterIndex`.
int counterLevel() {
    // Chapter 3 gives the widest level even without the BigCounter upgrade, so this test comes
    // first.
    if (PlayerProfile::getInstance()->getChapter3StartedDay() > 0) return 2;
    return game()->isUpgradeUnlocked("BigCounter") ? 1 : 0;
}

std::vector<Offer> offers(int day) {
    std::vector<Offer> offers;
    for (const auto& [topping, item] : game()->getToppingsForSale(game()->isUpgradeUnlocked("BigCounter")))
        offers.push_back({topping, item, toppingPrice(item, day)});
    // Sorts by the regular price, not the one to pay, so toppings that are given away keep their
    // place instead of all moving to the front. Equal prices keep the order of the list.
    std::stable_sort(offers.begin(), offers.end(),
                     [](const Offer& a, const Offer& b) { return a.item.price < b.item.price; });
    return offers;
}

std::string nameOf(Topping topping) {
    return game()->getNameForTopping(topping, false, true, false);
}

void buy(NightShop* shop, const Offer& offer) {
    // Ownership is checked before paying, so agreeing twice doesn't charge twice. Either way the
    // shop is told, so that it can show the present state.
    if (game()->toppingAvailable(offer.topping) || !shop->pay(offer.price)) return shop->changed();
    AudioManager::getInstance()->PlaySoundEffect("Audio/Buying upgrades");
    game()->unlockTopping(offer.topping);
    game()->scheduleFestival();
    FirebaseWrapper::LogFirebaseContentSelect("Toppings", offer.item.profileKey);
    // A topping that was given away is still reported as selected above, but not as bought.
    if (!offer.price.isFree())
        Analytics::getInstance()->logToppingBought(offer.price.amount, false, offer.item.profileKey);
    shop->changed();
}

void askFor(NightShop* shop, const Offer& offer) {
    // Level 1 lets through toppings with index 0 and 1; index 2 has to wait for chapter 3.
    if (counterLevel() < offer.item.chapterIndex) {
        AudioManager::getInstance()->PlaySoundEffect("Audio/Button Back");
        showPrompt(nullptr,
                   I18N::_x("You should buy wide counter upgrade first.",
                            "Dialog shown if the player selects an topping available for wide counter only."),
                   I18N::__("Okay"), "", nullptr);
        return;
    }
    PurchasePreviewLayer::create(
        PurchasePreviewLayer::TOPPING, offer.price, nameOf(offer.topping), "",
        [shop, offer](bool) { buy(shop, offer); }, offer.topping)
        ->show();
}

NMVItem* makeCard(NightShop* shop, const Offer& offer) {
    std::string description;
    if (offer.item.tipBonusPercent > 0)
        description = I18N::I18nUtils::formatMatch(
            I18N::_x("Tips: +%d1%.", "Description for toppings. %d1 is extra tip percentage"),
            offer.item.tipBonusPercent);
    NMVItem* card = NMVItemToppings::create(nameOf(offer.topping), description, offer.price, offer.topping);
    card->setName(offer.item.profileKey);
    if (isLate(offer.topping)) card->askForAttention();
    card->setWare(
        [topping = offer.topping] { return game()->toppingAvailable(topping) ? CardState::inUse : CardState::forSale; },
        [shop, offer] { askFor(shop, offer); });
    return card;
}

}  // namespace

Price toppingPrice(const ToppingItem& item, int day) {
    const bool givenAway =
        day > 0 && day == PlayerProfile::getInstance()->getVoreravaOfferFlag() && item.chapterIndex == 0;
    return {Price::money, givenAway ? 0 : item.price};
}

void stockToppings(CardShelf* shelf, NightShop* shop) {
    std::vector<NMVItem*> cards;
    for (const Offer& offer : offers(shop->night().day)) cards.push_back(makeCard(shop, offer));
    sortByInterest(cards);
    shelf->fill(cards);
}
