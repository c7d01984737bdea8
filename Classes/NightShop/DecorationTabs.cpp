/*
 * Fills the shelf for one tab of decoration and carries out what the player does with its cards.
 * stockDecoration() picks the wares through the table `tabs` and makeCard() turns each into a
 * card, whose taps go to tapped() and whose preview goes to looked(). From there a ware is used,
 * taken down, or offered and bought. stateOf() is the one place that decides what a ware's state
 * is, and each completed change ends in finish(), which tells the shop to redecorate.
 */
#include "NightShop/DecorationTabs.h"

#include <algorithm>
#include <cstdint>

#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Content/TextTable.h"
#include "Engine/Input/Events.h"
#include "NightShop/CardShelf.h"
#include "NightShop/InteriorPreviewLayer.h"
#include "NightShop/NMVItemKinds.h"
#include "NightShop/NightErrands.h"
#include "NightShop/PurchasePreviewLayer.h"
#include "NightShop/UpgradesTab.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Prompts.h"

namespace {

// An id, compared only together with the type "PIZZABOX".
constexpr int goldBox = 13;

// ======== Which wares

using Items = std::vector<InteriorItem>;

// Splits one catalogue list between two tabs: true keeps only the type "TABLE", false all the
// rest. "TABLE_ITEMS" is a type of its own and therefore lands among the rest.
Items things(bool tables) {
    Items items = GameManager::getInstance()->getDecorElementsWithoutPosters();
    std::erase_if(items, [tables](const InteriorItem& item) { return (item.type == "TABLE") != tables; });
    return items;
}

struct Tab {
    PanelTabType type;
    Items (*items)();
    bool sorted;    // false: in the catalogue's order
    bool selected;  // one of its wares is always in use
};
// The lambdas capture nothing and so become plain function pointers, which lets the table be
// constexpr. The catalogue is asked only when a tab is stocked.
constexpr Tab tabs[] = {
    {PanelTabType::items, [] { return things(false); }, true, false},
    {PanelTabType::posters, [] { return GameManager::getInstance()->getPosterItems(); }, false, false},
    {PanelTabType::walls, [] { return GameManager::getInstance()->getWallItems(); }, false, true},
    {PanelTabType::floor, [] { return GameManager::getInstance()->getFloorItems(); }, false, true},
    {PanelTabType::boxes, [] { return GameManager::getInstance()->getPizzaBoxes(); }, true, true},
    {PanelTabType::tables, [] { return things(true); }, true, true},
};

// Sorts wares by `sortOrder`. Among equals, gifts come first.
bool comesFirst(const InteriorItem& a, const InteriorItem& b) {
    // As unsigned, a negative sortOrder becomes a huge number: -1 turns into 4294967295 and goes
    // behind all the wares with an order of 0 or more.
    if (a.sortOrder != b.sortOrder) return unsigned(a.sortOrder) < unsigned(b.sortOrder);
    return a.price == -1 && b.price >= 0;
}

// Floor, walls, boxes and counter change as soon as they are bought; all else comes with the delivery man.
bool isDelivered(const InteriorItem& item) {
    return item.type != "WALL" && item.type != "FLOOR" && item.type != "PIZZABOX" && item.type != "COUNTER";
}

Price priceOf(const InteriorItem& item) {
    return {item.currency, item.price};
}

// In the table Zovozazizo's gift is called "anubis": the code finds it by that name.
std::string nameOf(const InteriorItem& item) {
    return item.name == "anubis" ? I18N::_x("Anubis", "Name of a decoration: a small black jackal statue") : item.name;
}

bool lacksTables(const InteriorItem& item) {
    return item.type == "TABLE_ITEMS" && !GameManager::getInstance()->isUpgradeUnlocked("MoreTables");
}

// The order of the tests matters. buy() makes a ware the player's own at once, even if it has yet
// to be delivered; without the first test it would count as owned and could be put up before it
// arrives. A price of 0 counts as owned without any purchase.
CardState stateOf(const InteriorItem& item) {
    if (isDelivered(item) && GameManager::getInstance()->isDecorAwaitingDelivery(item.id))
        return CardState::awaitsDelivery;
    if (decoration::isInUse(item)) return CardState::inUse;
    return item.price == 0 || decoration::isOwned(item) ? CardState::owned : CardState::forSale;
}

// ======== Putting up, taking down, buying

void count(const char* variable, int value) {
    AchievementSystem::getInstance()->TrackVariableValue(variable, std::uint32_t(value));
}

// Call this after the change, since the cats are counted from what is in use now.
void finish(NightShop* shop) {
    count(AchievementVariable::CAT_DECOR_ACTIVATED, decoration::countInUse("CATS"));
    shop->redecorated();
}

void putUp(const InteriorItem& item) {
    decoration::putUp(item);
    if (item.type == "PIZZABOX" && item.id == goldBox) count(AchievementVariable::GOLD_PIZZABOX, 1);
    if (item.type == "TV") count(AchievementVariable::TV_ACTIVATED, 1);
}

void use(NightShop* shop, const InteriorItem& item) {
    putUp(item);
    AudioManager::getInstance()->PlaySoundEffect("Audio/Buying upgrades");
    // Reported only on day 2, and only for a delivered ware with the first cactus's id.
    if (isDelivered(item) && item.id == firstCactus && shop->night().day == 2)
        Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::CACTUS_ACTIVATED);
    finish(shop);
}

void takeDown(NightShop* shop, const InteriorItem& item) {
    // A tap on a ware in use that has to stay ends here, without a sound or a redecoration.
    if (!decoration::canBeTakenDown(item)) return;
    decoration::takeDown(item);
    AudioManager::getInstance()->PlaySoundEffect("Audio/Button Back");
    finish(shop);
}

void buy(NightShop* shop, const InteriorItem& item) {
    const Price price = priceOf(item);
    // The state is checked again because the preview's answer comes later than the tap that opened
    // it. pay() stands second so that nothing is charged for a ware no longer for sale. If either
    // test fails, the player gets nothing and the shop is only told to update.
    if (stateOf(item) != CardState::forSale || !shop->pay(price)) return shop->changed();
    decoration::own(item);
    // A delivered ware is noted in the profile and announced, but not put up yet; the others go up
    // right away.
    if (isDelivered(item)) {
        PlayerProfile::getInstance()->addPurchasedDecorItem(std::uint32_t(item.id));
        engine::events.send(gameEvents::deliveryScheduled);
    } else {
        putUp(item);
    }
    AudioManager::getInstance()->PlaySoundEffect("Audio/Buying upgrades");
    // Characters are unlocked by the purchase, without waiting for the delivery.
    if (item.sprite == "object_jukebox") PlayerProfile::getInstance()->setCharacterUnlocked("Bramo", true);
    if (item.type == "TV") {
        PlayerProfile::getInstance()->setCharacterUnlocked("Valdre", true);
        count(AchievementVariable::TV_ACTIVATED, 1);
    }
    FirebaseWrapper::LogFirebaseContentSelect("Decorative", item.sprite);
    Analytics::getInstance()->logDecorBought(price.amount, price.currency == Price::coins, item.sprite);
    finish(shop);
}

// ======== What a tap does

void askForTables(bool owned) {
    constexpr char note[] = "Notification for decorations require tables upgrade";
    showPrompt(nullptr,
               owned ? I18N::_x("Buy the table upgrade to be able to activate this decoration!", note)
                     : I18N::_x("Buy the table upgrade to be able to buy this decoration!", note),
               I18N::_x("Okay", "Caption for button to close notification popup"), "", nullptr);
}

// The title also names the thing that `item` would replace: in the picture the player may miss that, and later wonder
// where the thing is.
std::string previewTitle(const InteriorItem& item) {
    // Only these three types can name a thing that makes way; all others get their plain name. A
    // "Fern" going where a "Lamp" stands becomes "Fern instead of Lamp". The placeholders let a
    // translation turn the order round. If the place is empty or already holds this item, the name
    // alone is returned.
    if (item.type != "DECOR" && item.type != "COUNTER_ITEM" && item.type != "POSTER") return nameOf(item);
    for (const InteriorItem& other : decoration::currentLook().items) {
        if (other.place != item.place || other.id == item.id) continue;
        std::string title =
            I18N::_x("[item] instead of [other]", "Title of a decoration's preview: what has to make room");
        replaceAll(title, "[item]", nameOf(item));
        replaceAll(title, "[other]", nameOf(other));
        return title;
    }
    return nameOf(item);
}

// Shows a ware with its price; agreeing leads to buy(). Pizza boxes have a preview of their own,
// because the picture of the shop doesn't show them. The item is captured by value, so the
// callback can outlive the caller's copy.
void offer(NightShop* shop, const InteriorItem& item) {
    const auto agreed = [shop, item](bool) { buy(shop, item); };
    if (item.type == "PIZZABOX") {
        auto* preview = PurchasePreviewLayer::create(PurchasePreviewLayer::PIZZA_BOX, priceOf(item), nameOf(item), "",
                                                     agreed, Topping::NONE);
        preview->showBox(item.sprite);
        preview->show();
    } else {
        InteriorPreviewLayer::create(shopWith(item), previewTitle(item), priceOf(item), agreed)->show();
    }
}

void looked(NightShop* shop, const InteriorItem& item) {
    if (lacksTables(item)) return askForTables(true);
    // Checks the state when the button is tapped, not when the preview opens, and acts only on a
    // ware that is owned and not in use.
    const auto select = [shop, item](bool) {
        if (stateOf(item) == CardState::owned) use(shop, item);
    };
    // What is still on its way can only be looked at.
    const bool isHere = stateOf(item) != CardState::awaitsDelivery;
    // No price is passed, so the button, if there is one, carries none. Passing nullptr as the
    // callback leaves the button out altogether.
    InteriorPreviewLayer::create(shopWith(item), previewTitle(item), std::nullopt,
                                 isHere ? std::function<void(bool)>(select) : nullptr)
        ->show();
}

// The state is read once, before anything changes. use() alters the ware's state, but the last
// test still sees the old value, so one tap never both uses and offers a ware. A ware on its way
// is handled before the tables are asked about, and opens looked().
void tapped(NightShop* shop, const InteriorItem& item) {
    const CardState state = stateOf(item);
    if (state == CardState::inUse) return takeDown(shop, item);
    if (state == CardState::awaitsDelivery) return looked(shop, item);
    if (lacksTables(item)) return askForTables(state == CardState::owned);
    if (state == CardState::owned) use(shop, item);
    if (state == CardState::forSale) offer(shop, item);
}

// The card's name is the ware's id as text, which is what CardShelf::card() searches for. The
// callbacks hold copies of the item, because the list it comes from is gone once stockDecoration()
// returns. An end time takes precedence over the note about tables: a card gets one or the other.
NMVItem* makeCard(NightShop* shop, const Tab& tab, const InteriorItem& item) {
    using Use = NMVItemDecorations::Use;
    const Use use = tab.selected ? Use::selected : decoration::canBeTakenDown(item) ? Use::activated : Use::keptActive;
    auto* card = NMVItemDecorations::create(item.sprite, nameOf(item), priceOf(item), use);
    card->setName(std::to_string(item.id));
    if (item.eventEndTime)
        card->setExpireTimer(item.eventEndTime);
    else if (lacksTables(item))
        card->addCondition(I18N::_x("Needs the table upgrade", "On the card of a decoration that stands on tables"));
    // Pizza boxes and the tablet's case can't be seen in a preview of the shop.
    if (item.type != "PIZZABOX" && item.type != "ZAVID_CASE")
        card->setPreviewCallback([shop, item] { looked(shop, item); });
    // The state is passed as a function, not as a value, so that it can be asked for again after a
    // purchase or a change.
    card->setWare([item] { return stateOf(item); }, [shop, item] { tapped(shop, item); });
    return card;
}

// Offers the table upgrade in place of the tables, until the player has bought it.
void sellRoomForTables(CardShelf* shelf, NightShop* shop) {
    // Comes before the button is added, because showNotice() empties the shelf.
    shelf->showNotice("reciept_blue", I18N::_x("Buy the table upgrade to unlock all the table options!",
                                               "Message for tables decoration list if no tables were bought yet"));
    const float height = engine::frames.get("ui/nightmenu_board_purple_button_normal")->size().height;
    AdvButton* button = AdvButton::withText("ui/nightmenu_board_purple_button", {2.56f * height, height},
                                            I18N::_x("Upgrade", "Button label for purchasing table upgrade"));
    button->setName("buy tables");
    button->setPosition({0.5f * shelf->size().width, 0.4f * shelf->size().height});
    button->addTapCallback([shop] {
        const UpgradeItemEntry tables = GameManager::getInstance()->findUpgradeItem("MoreTables", false);
        // An empty id means that no such upgrade was found; the tap then does nothing.
        if (!tables.id.empty()) offerUpgrade(shop, tables);
    });
    shelf->add(button);
}

}  // namespace

// Replaces the shelf's contents with the wares of `type`. A type that isn't in the table leaves
// the shelf as it was. Gifts not yet received are removed before the sorting, and the stable sort
// keeps the catalogue's order among equals.
void stockDecoration(CardShelf* shelf, NightShop* shop, PanelTabType type) {
    const auto tab = std::find_if(std::begin(tabs), std::end(tabs), [type](const Tab& t) { return t.type == type; });
    if (tab == std::end(tabs)) return;
    if (type == PanelTabType::tables && !GameManager::getInstance()->isUpgradeUnlocked("MoreTables"))
        return sellRoomForTables(shelf, shop);
    Items items = tab->items();
    // Removes gifts (price below 0) that the player hasn't been given: among walls and floors the catalogue leaves them
    // in.
    std::erase_if(items, [](const InteriorItem& item) { return item.price < 0 && !decoration::isOwned(item); });
    if (tab->sorted) std::stable_sort(items.begin(), items.end(), comesFirst);
    std::vector<NMVItem*> cards;
    for (const InteriorItem& item : items) cards.push_back(makeCard(shop, *tab, item));
    shelf->fill(cards);
}
