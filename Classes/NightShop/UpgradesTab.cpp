/*
 * Offers the chapter's upgrades and handles both buying them and switching them on and off. A card
 * works out its state at each tap: something for sale goes through offerUpgrade and a preview to
 * buy, anything else goes to switchOver. buy pays first, then takes the upgrade, then runs the
 * extra step that a few upgrades have in `consequences`. Both ways end by telling the shop that
 * something changed.
 */
#include "NightShop/UpgradesTab.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Content/OwnedUpgrade.h"
#include "Content/TutorialSystem.h"
#include "NightShop/CardShelf.h"
#include "NightShop/InteriorPreviewLayer.h"
#include "NightShop/NMVItemKinds.h"
#include "NightShop/NightErrands.h"
#include "NightShop/NightShop.h"
#include "NightShop/PurchasePreviewLayer.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/I18N.h"

namespace {

PlayerProfile* profile() {
    return PlayerProfile::getInstance();
}

// The entry's currency is passed on as a number, which buy later compares with Price::coins.
Price priceOf(const UpgradeItemEntry& upgrade) {
    return {int(upgrade.currency), upgrade.price};
}

// ======== What else a purchase sets off

void tipsJarBought(NightShop*) {
    TutorialSystem* lesson = TutorialSystem::getInstance();
    // Moves the lesson on only when it is waiting for this purchase; at any other step a tips jar
    // leaves it alone.
    if (lesson->getState() == TutorialSystem::tipsJar) lesson->nextState();
    Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::TIP_JAR_PURCHASED);
}

void boosterBought(NightShop*) {
    Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::OVEN_BOOSTER_PURCHASED);
}

void tablesBought(NightShop* shop) {
    // Needs the upgrade to be taken already, since the shelves are stocked again for a shop that
    // has the tables.
    shop->restock(PanelTabType::tables);
    shop->restock(PanelTabType::items);  // some items stand on tables
    shop->redecorated();
}

// Matched by upgrade id. An upgrade without a row here is simply bought, with nothing more to do.
constexpr struct {
    const char* upgrade;
    void (*bought)(NightShop* shop);
} consequences[] = {{"TipsJar", tipsJarBought}, {"OvenBooster", boosterBought}, {"MoreTables", tablesBought}};

// ======== Buying and switching

void buy(NightShop* shop, const UpgradeItemEntry& upgrade) {
    GameManager* game = GameManager::getInstance();
    const Price price = priceOf(upgrade);
    // An upgrade that is already unlocked never reaches pay, so a second agreement costs nothing.
    if (game->isUpgradeUnlocked(upgrade.id) || !shop->pay(price)) return shop->changed();
    AudioManager::getInstance()->PlaySoundEffect("Audio/Buying upgrades");
    // Comes before the consequences, which build on the upgrade being there.
    takeUpgrade(upgrade, shop->night().day);
    for (const auto& consequence : consequences)
        if (upgrade.id == consequence.upgrade) consequence.bought(shop);
    FirebaseWrapper::LogFirebaseContentSelect("Upgrades", upgrade.id);
    if (!price.isFree())
        Analytics::getInstance()->logUpgradeBought(price.amount, price.currency == Price::coins, upgrade.id);
    shop->changed();
}

void switchOver(NightShop* shop, const std::string& id) {
    // Read once before switching, because it decides both what to do and which sound to play;
    // afterwards the answer would be the opposite.
    const bool on = profile()->isUpgradeItemActivated(id);
    on ? profile()->deactivateUpgradeItem(id) : profile()->activateUpgradeItem(id);
    AudioManager::getInstance()->PlaySoundEffect(on ? "Audio/Button Back" : "Audio/Buying upgrades");
    shop->changed();
}

// Helpers hired per day are never for sale: they are inUse when activated and owned when not,
// bought or not. Other upgrades are forSale until bought. From then on a switchable one follows
// its activation, and one that can't be switched stays inUse.
CardState stateOf(const UpgradeItemEntry& upgrade) {
    const bool bought = GameManager::getInstance()->isUpgradeUnlocked(upgrade.id);
    if (!bought && !upgrade.hiredPerDay) return CardState::forSale;
    const bool canBeSwitched = upgrade.hiredPerDay || upgrade.switchable;
    return canBeSwitched && !profile()->isUpgradeItemActivated(upgrade.id) ? CardState::owned : CardState::inUse;
}

NMVItem* makeCard(NightShop* shop, const UpgradeItemEntry& upgrade) {
    using Use = NMVItemUpgrades::Use;
    // Hiring per day wins when an entry is marked as both hired and switchable.
    const Use use = upgrade.hiredPerDay ? Use::hiredPerDay : upgrade.switchable ? Use::switchable : Use::forGood;
    NMVItem* card = NMVItemUpgrades::create(upgrade.picture, upgrade.title, upgrade.description, priceOf(upgrade), use);
    card->setName(upgrade.id);
    if (isRecommended(upgrade.id)) card->askForAttention();
    // Both callbacks hold their own copy of the upgrade, so they don't depend on the list that
    // stockUpgrades walks through.
    card->setWare([upgrade] { return stateOf(upgrade); },
                  [shop, upgrade] {
                      // Asked at the moment of the tap, so the same card sells a switchable
                      // upgrade first and switches it from then on.
                      if (stateOf(upgrade) == CardState::forSale) {
                          offerUpgrade(shop, upgrade);
                      } else {
                          switchOver(shop, upgrade.id);
                      }
                  });
    return card;
}

PurchasePreviewLayer::PreviewType previewOf(const std::string& id) {
    if (id == "TipsJar") return PurchasePreviewLayer::TIPS_JAR;
    if (id == "PizzaMascot") return PurchasePreviewLayer::MASCOT;
    if (id == "OvenBooster") return PurchasePreviewLayer::OVEN_BOOSTER;
    return id == "ZaVid" ? PurchasePreviewLayer::TABLET : PurchasePreviewLayer::UPGRADE;
}

}  // namespace

void offerUpgrade(NightShop* shop, const UpgradeItemEntry& upgrade) {
    // The flag that comes with the answer is ignored: being called at all means that the player
    // agreed.
    const auto agreed = [shop, upgrade](bool) { buy(shop, upgrade); };
    if (upgrade.id == "MoreTables") {
        const auto tables = GameManager::getInstance()->getInteriorItemsOfSet("DEFAULT", "TABLE");
        // Tables are previewed in the shop's interior, with the first table of the DEFAULT set. An
        // empty list gives a blank item instead of reading a missing first element.
        InteriorPreviewLayer::create(shopWith(tables.empty() ? InteriorItem() : tables.front()), upgrade.title,
                                     priceOf(upgrade), agreed)
            ->show();
        return;
    }
    std::string description = upgrade.description;
    if (upgrade.id == "TipsJar")
        description = I18N::_x("Now you can earn some tips if you make good pizzas!", "Long Tips Jar description");
    if (upgrade.id == "OvenBooster")
        description = I18N::_x("Makes your oven fast for a while. The button is free, the oil isn’t!",
                               "Long Oven Booster description");
    PurchasePreviewLayer::create(previewOf(upgrade.id), priceOf(upgrade), upgrade.title, description, agreed,
                                 Topping::NONE)
        ->show();
}

void stockUpgrades(CardShelf* shelf, NightShop* shop) {
    GameManager* game = GameManager::getInstance();
    std::vector<NMVItem*> cards;
    for (const UpgradeItemEntry& upgrade : game->getUpgradeItems(game->getCurrentChapter(), false))
        cards.push_back(makeCard(shop, upgrade));
    sortByInterest(cards);
    shelf->fill(cards);
}
