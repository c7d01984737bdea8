// Shopping as a player does it: by looking at cards, tapping them and following the pointing hand.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "Engine/Engine.h"
#include "Night/Broadcast.h"
#include "Night/NightLayer.h"
#include "NightShop/CardShelf.h"
#include "NightShop/NMVItem.h"
#include "NightShop/NightErrands.h"
#include "NightShop/NightShop.h"
#include "PlayedGame.h"
#include "Shell/GameEvents.h"
#include "Widgets/PointingHand.h"
#include "Widgets/PromptLayer.h"

using namespace engine;

namespace {

// The order matters to a test that buys everything: upgrades come before repairs, so a repair made
// needless by a new upgrade is no longer for sale when its turn comes.
constexpr PanelTabType allTabs[] = {PanelTabType::upgrades, PanelTabType::toppings, PanelTabType::repairs,
                                    PanelTabType::items,    PanelTabType::posters,  PanelTabType::walls,
                                    PanelTabType::floor,    PanelTabType::boxes,    PanelTabType::tables};

// Opens the shop straight away, without playing the day before it. Tests say which day, how much
// money and which tab, and then act through the pilot.
class NightShopping : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites"})
            game->loadSpritesheet(sheet);
    }

    // Opens the night shop on the evening of `day`, with this much money.
    void openShop(int day, int funds, int coins) {
        // In the evening the profile already stands on the next day, so the evening of day 3 is
        // opened with 4.
        profile->setCurrentDay(day + 1);
        auto* night = NightLayer::create(0, {});
        stage.replace(Scene::with(night));
        pilot->step(2);
        // The money is set once the night is there, so nothing that happens while it opens can
        // change the amount. The shop has to be told with changed(), as it doesn't watch the
        // profile.
        profile->setFunds(funds);
        profile->setCoins(coins);
        shop = night->shop();
        shop->changed();
        night->openShop();
        pilot->step(20);
    }

    // Opening the tab is part of the work. Some tests call this for that alone and then ask the
    // shelf for one card.
    std::vector<NMVItem*> cards(PanelTabType tab) {
        shop->open(tab);
        return pilot->findAll<NMVItem>(shop->shelf(tab));
    }

    void tapCard(PanelTabType tab, NMVItem* card, int taps = 1) {
        // The button is tapped where it is on the screen, so the card has to be scrolled into
        // sight first.
        shop->shelf(tab)->scrollTo(card);
        pilot->tap(card->actionButton());
        pilot->step(30);
        // Not all cards ask before they act, so "agree" may be missing. More than one tap falls on
        // the same button without a step in between, as from an impatient finger.
        if (Node* agree = pilot->findName("agree"))
            for (int i = 0; i < taps; ++i) pilot->tap(agree);
        pilot->step(30);
    }

    // Set by openShop() and null before it. Each call builds a new night with a new shop, so
    // shelves and cards from an earlier one must not be used afterwards.
    NightShop* shop = nullptr;
};

// Sets up a well-run shop at the start of chapter 2. By day 45 much in it has worn out.
void beginChapter2(GameManager* game) {
    game->setProgressToChapterStart(2);
    // The start of the chapter doesn't bring this counter with it. The evenings further down rely
    // on that and leave it as a gift to be taken.
    game->unlockUpgrade("BigCounter");
}

}  // namespace

TEST_F(NightShopping, ACardCostsWhatItShowsAndIsStillThereTomorrow) {
    beginChapter2(game);
    constexpr int rich = 5000000, manyCoins = 5000;
    openShop(45, rich, manyCoins);
    // The tab is part of the key, so wares with the same name on two tabs stay apart.
    std::map<std::pair<PanelTabType, std::string>, CardState> bought;
    for (const PanelTabType tab : allTabs) {
        for (NMVItem* card : cards(tab)) {
            // The state is asked when the card's turn comes, because an earlier purchase may have
            // changed it.
            if (card->state() != CardState::forSale) continue;
            SCOPED_TRACE(card->name());
            const std::string shown = card->actionButton()->getLabel()->text();
            const int funds = profile->getFunds(), coins = profile->getCoins();
            // "Agree" is tapped twice. If both taps counted, the player would pay double and the
            // sum wouldn't match the price on the button.
            constexpr int impatient = 2;
            tapCard(tab, card, impatient);
            const int money = funds - profile->getFunds(), paidCoins = coins - profile->getCoins();
            EXPECT_TRUE(money == 0 || paidCoins == 0);
            // The price is worked out backwards from what is gone. If no coins are gone it is
            // money, and for a free card that is 0, whose text must match the button as well.
            const Price paid = paidCoins ? Price{Price::coins, paidCoins} : Price{Price::money, money};
            EXPECT_EQ(paid.text(), shown);
            EXPECT_NE(card->state(), CardState::forSale);
            // Repairs are left out, as their cards may vanish once the work is done, while the
            // check below needs a card for each ware.
            if (tab != PanelTabType::repairs) bought[{tab, card->name()}] = card->state();
        }
    }
    // Without this the test would also pass if nothing at all had been for sale.
    EXPECT_GT(bought.size(), 30u);

    *profile = PlayerProfile();
    // The profile has just been read anew, so only purchases that were saved can still be known.
    // The states may differ from those of the evening before, but none may be for sale again.
    openShop(45, 0, 0);
    for (const auto& [ware, state] : bought) {
        cards(ware.first);
        const NMVItem* card = shop->shelf(ware.first)->card(ware.second);
        ASSERT_TRUE(card) << ware.second;
        EXPECT_NE(card->state(), CardState::forSale) << ware.second << " has been paid for";
    }
}

TEST_F(NightShopping, NobodyBuysWithoutMoney) {
    beginChapter2(game);
    openShop(45, 0, 0);
    int refused = 0;
    for (const PanelTabType tab : allTabs) {
        for (NMVItem* card : cards(tab)) {
            // What is free can be had with empty pockets, so it can't be refused.
            if (card->state() != CardState::forSale || card->actionButton()->getLabel()->text() == "Free!") continue;
            SCOPED_TRACE(card->name());
            tapCard(tab, card);
            ASSERT_TRUE(pilot->find<PromptLayer>()) << "nobody says why";
            // The refusal is closed before the next card, which couldn't be tapped beneath it.
            pilot->key(KeyCode::back);
            pilot->step(20);
            EXPECT_EQ(card->state(), CardState::forSale);
            ++refused;
        }
    }
    EXPECT_GT(refused, 30);
    EXPECT_EQ(profile->getFunds(), 0);
    EXPECT_EQ(profile->getCoins(), 0);
}

TEST_F(NightShopping, WhatIsBoughtIsDeliveredAndTheShopLooksAnew) {
    int newLooks = 0;
    // Counts how often the shop is asked to rebuild its interior. Several purchases in one night
    // should lead to a single rebuild.
    const ListenerHandle listener = events.listen(gameEvents::interiorReload, [&newLooks] { ++newLooks; });
    openShop(10, 100000, 1000);
    const auto buy = [this](PanelTabType tab, const std::string& name) {
        cards(tab);
        NMVItem* card = shop->shelf(tab)->card(name);
        // In a lambda this assertion only ends the lambda. It keeps the null card from being used,
        // but the test goes on.
        ASSERT_TRUE(card) << name;
        tapCard(tab, card);
    };
    constexpr char roundTables[] = "10", poster[] = "6";
    // The upgrade that makes room for tables is sold on their tab, too.
    shop->open(PanelTabType::tables);
    tap("buy tables");
    pilot->step(15);
    tap("agree");
    pilot->step(20);
    buy(PanelTabType::tables, roundTables);
    buy(PanelTabType::posters, poster);
    buy(PanelTabType::upgrades, "TipsJar");

    EXPECT_FALSE(profile->isUpgradeItemActivated("TipsJar")) << "it comes in the morning";
    // Decor is listed as D with its number, the jar as U with 0, in the order of buying. The
    // upgrade that makes room for tables isn't among them, so it doesn't wait for the morning.
    const std::vector<std::pair<std::string, int>> delivery{{"D", 10}, {"D", 6}, {"U", 0}};
    EXPECT_EQ(profile->getPurchasedItems(), delivery);
    EXPECT_EQ(shop->shelf(PanelTabType::posters)->card(poster)->state(), CardState::awaitsDelivery);
    EXPECT_EQ(newLooks, 0);
    // The rebuild happens when the night leaves the stage, not at each purchase. An empty scene is
    // enough to bring that about.
    stage.replace(Scene::create());
    pilot->step(2);
    EXPECT_EQ(newLooks, 1);
    // The listener refers to a counter on this function's stack, so it has to go before the
    // function returns.
    events.remove(listener);
}

TEST_F(NightShopping, ANewOvenNeedsNoRepair) {
    openShop(45, 1000000, 0);
    cards(PanelTabType::repairs);
    // The card is kept while another tab is open. It has to learn of the new oven by itself,
    // without its own tab being opened again.
    const NMVItem* repair = shop->shelf(PanelTabType::repairs)->card("OvenRepair");
    ASSERT_TRUE(repair);
    EXPECT_EQ(repair->state(), CardState::forSale);
    cards(PanelTabType::upgrades);
    tapCard(PanelTabType::upgrades, shop->shelf(PanelTabType::upgrades)->card("SpeedyOven"));
    EXPECT_EQ(repair->state(), CardState::inUse) << "the player would pay for nothing";
}

TEST_F(NightShopping, RepairedLocksKeepThievesOutForAWeek) {
    constexpr int price = 3000, lastDay = 24;
    // Locks that were never repaired are tried from day 11 on, those repaired once from day 22,
    // both up to day 24.
    for (const int earlierRepairs : {0, 1})
        for (int day = earlierRepairs ? 22 : 11; day <= lastDay; ++day) {
            SCOPED_TRACE("day " + std::to_string(day) + ", repaired before: " + std::to_string(earlierRepairs));
            profile->setRepairLocks(earlierRepairs);
            // The money is exactly the price, so funds of 0 prove that the repair was paid for in
            // full.
            openShop(day, price, 0);
            cards(PanelTabType::repairs);
            NMVItem* locks = shop->shelf(PanelTabType::repairs)->card("LocksRepair");
            ASSERT_TRUE(locks);
            tapCard(PanelTabType::repairs, locks);
            EXPECT_EQ(profile->getFunds(), 0);
            EXPECT_EQ(locks->state(), CardState::inUse);
            // Seven mornings are covered: locks repaired on the evening of day 11 hold from day 12
            // to day 18. The broadcast takes its day from the profile, so that is moved along.
            for (int morning = day + 1; morning <= day + 7; ++morning) {
                profile->setCurrentDay(morning);
                EXPECT_FALSE(chooseBroadcast(BroadcastType::regular).robbed) << "on day " << morning;
            }
            // Six evenings later the locks still hold for the next morning, so the card isn't
            // offered at all. For day 11 that is the evening of day 17.
            openShop(day + 6, price, 0);
            cards(PanelTabType::repairs);
            EXPECT_FALSE(shop->shelf(PanelTabType::repairs)->card("LocksRepair")) << "he would pay twice in a week";
        }
}

TEST_F(NightShopping, AQuickSecondTapIsNotHeardByWhatComesUnderTheFinger) {
    profile->unlockDecorItem(firstCactus, StoreMode::current);
    openShop(2, 0, 0);
    // The place is taken before the first tap. The second one falls on the same spot three steps
    // later, whatever has come there by then.
    const auto tapTwice = [this](const Node* button) {
        const Vec2 place = button->worldBox().centre();
        for (int i = 0; i < 2; ++i) {
            pilot->touch(place);
            pilot->step(3);
        }
        pilot->step(30);
    };
    tapTwice(pilot->findName("Decorations"));
    EXPECT_EQ(shop->openTab(), PanelTabType::items);
    // If the second tap counted, it would switch the cactus off again right after the first had
    // put it up.
    tapTwice(shop->shelf(PanelTabType::items)->card(std::to_string(firstCactus))->actionButton());
    EXPECT_TRUE(profile->isDecorItemActivated(firstCactus));
    // The button that leads to the receipt may come to lie under the finger here. The shop has to
    // stay open.
    tapTwice(pilot->findName("back to the tabs"));
    EXPECT_TRUE(shop->isShown()) << "nobody wanted to see the receipt";
}

TEST_F(NightShopping, LookingAtSomethingChangesNothing) {
    constexpr int pepperoniPoster = 6, moonPoster = 150;
    // Both posters are owned but only one hangs, so the preview has something to compare with and
    // just one card offers "activate".
    for (const int poster : {pepperoniPoster, moonPoster}) profile->unlockDecorItem(poster, StoreMode::current);
    profile->activateDecorItem(moonPoster, StoreMode::current);
    openShop(10, 0, 0);
    cards(PanelTabType::posters);
    tap("preview");
    pilot->step(15);
    EXPECT_TRUE(pilot->findText("Pepperoni Poster instead of Pizza Moon Poster"));
    pilot->key(KeyCode::back);
    pilot->step(20);
    // Closing the preview leaves the poster as it was. Only the button on its card puts it up, and
    // a tap on the same button then takes it down.
    EXPECT_FALSE(profile->isDecorItemActivated(pepperoniPoster));
    tap("activate");
    EXPECT_TRUE(profile->isDecorItemActivated(pepperoniPoster));
    pilot->step(30);
    tap("activated");
    EXPECT_FALSE(profile->isDecorItemActivated(pepperoniPoster));
}

TEST_F(NightShopping, WhatIsStillToBeDoneKeepsItsBadge) {
    openShop(3, 0, 0);
    // The badge is a direct child of the tab's button and is known by its frame, as it has no
    // words to search for.
    const auto badged = [this] {
        const Node* tab = pilot->findName("Upgrades");
        return std::ranges::any_of(tab->children(), [](const RefPtr<Node>& child) {
            const auto* sign = dynamic_cast<const Sprite*>(child.get());
            return sign && sign->frame() == frames.get("ui/notify_icon");
        });
    };
    // The badge is hidden while the tab is open. It must come back with the next tab, as long as
    // the booster is still to be taken.
    shop->open(PanelTabType::upgrades);
    EXPECT_FALSE(badged());
    shop->open(PanelTabType::toppings);
    EXPECT_TRUE(badged()) << "the booster hasn't been taken";
}

// ======== A player who follows the hand gets to the next morning, and one who can't isn't kept.

namespace {

// One evening to be played through. "before" is a plain function pointer, so its lambdas can't
// capture anything and get game and profile handed in. It runs before the shop opens.
struct Evening {
    const char* name;
    int day, funds;
    void (*before)(GameManager* game, PlayerProfile* profile);
    bool isLed;  // the hand shows something to do before "Next Day"
};
void PrintTo(const Evening& evening, std::ostream* out) {
    *out << evening.name;
}

void givePepperoni(GameManager* game, PlayerProfile*) {
    game->unlockTopping(Topping::PEPPERONI);
}

// Most rows come with a counterpart that lacks one condition. With 4000 the first night leads the
// player, with 999 or nothing it lets him go at once. The gift of day 32 still leads him on day
// 35.
constexpr Evening evenings[] = {
    {"FirstNight", 1, 4000, givePepperoni, true},
    {"FirstNightWithoutPepperoni", 1, 4000, [](GameManager*, PlayerProfile*) {}, true},
    {"FirstNightWithoutMoney", 1, 0, givePepperoni, false},
    {"FirstNightWithALittle", 1, 999, givePepperoni, false},
    {"Cactus", 2, 0,
     [](GameManager*, PlayerProfile* profile) { profile->unlockDecorItem(firstCactus, StoreMode::current); }, true},
    {"NoCactus", 2, 0, [](GameManager*, PlayerProfile*) {}, false},
    {"Booster", 3, 0, [](GameManager*, PlayerProfile*) {}, true},
    {"BoosterIsThere", 3, 0, [](GameManager* game, PlayerProfile*) { game->unlockUpgrade("OvenBooster"); }, false},
    {"Offer", 32, 0, [](GameManager*, PlayerProfile* profile) { profile->setVoreravaOfferFlag(32); }, true},
    {"WideCounter", 32, 0,
     [](GameManager* game, PlayerProfile* profile) {
         // Not beginChapter2(), which would already unlock the counter that is to be taken as a
         // gift here.
         game->setProgressToChapterStart(2);
         profile->setStewardsGiftDay(32);
     },
     true},
    {"WideCounterAndOffer", 32, 0,
     [](GameManager* game, PlayerProfile* profile) {
         game->setProgressToChapterStart(2);
         profile->setVoreravaOfferFlag(32);
         profile->setStewardsGiftDay(32);
     },
     true},
    {"WideCounterIsStillThere", 35, 0,
     [](GameManager* game, PlayerProfile* profile) {
         game->setProgressToChapterStart(2);
         profile->setStewardsGiftDay(32);
     },
     true},
    {"AnyOther", 32, 0, [](GameManager*, PlayerProfile*) {}, false},
};

class Evenings : public NightShopping, public testing::WithParamInterface<Evening> {
protected:
    // Where the hand taps: at the lowest point of its movement.
    Vec2 pointedAt(PointingHand* hand) {
        // Starts at the top of the screen, so the first visible tip lies lower and replaces it.
        // One whole gesture is played step by step, and moments when the hand is faint are left
        // out, as it may be on its way to its start. If it never shows clearly, the corner of the
        // screen is returned.
        Vec2 lowest = stage.visibleSize();
        constexpr int wholeGesture = 120;
        for (int i = 0; i < wholeGesture; ++i) {
            pilot->step();
            const Vec2 tip = hand->toWorld(hand->anchorInPoints());
            if (hand->opacity() > 200 && tip.y < lowest.y) lowest = tip;
        }
        return lowest;
    }
};

}  // namespace

TEST_P(Evenings, LeadOn) {
    const Evening& evening = GetParam();
    evening.before(game, profile);
    openShop(evening.day, evening.funds, 0);
    const Node* nextDay = pilot->findName("next day");
    ASSERT_TRUE(nextDay);
    // The button is hidden exactly as long as the hand has something to show.
    EXPECT_EQ(!nextDay->isVisible(), evening.isLed);
    for (int taps = 0; !nextDay->isVisible(); ++taps) {
        // The limit turns a hand that leads in circles into a failure instead of an endless loop.
        ASSERT_LT(taps, 20) << "no way on";
        // Looked for anew in each round, since the hand may by now sit on another card or on the
        // shop itself.
        auto* hand = dynamic_cast<PointingHand*>(
            pilot->find([](Node* node) { return dynamic_cast<PointingHand*>(node) && node->isShown(); }));
        ASSERT_TRUE(hand) << "nobody shows what to do";
        pilot->touch(pointedAt(hand));
        pilot->step(15);
        if (Node* agree = pilot->findName("agree")) pilot->tap(agree);
        pilot->step(20);
    }
    // Whoever was given the counter must have it by now, and nobody else may. That holds for the
    // evenings without a gift too.
    EXPECT_EQ(game->isUpgradeUnlocked("BigCounter"), profile->getStewardsGiftDay() > 0) << "a gift is taken";
    pilot->step(30);
    tap("next day");
    pilot->step(60);
    EXPECT_FALSE(pilot->findName("next day")) << "the night goes on";
}

TEST_F(NightShopping, TheShopSaysWhatTheNextDayWaitsFor) {
    openShop(3, 0, 0);
    // Accepts any hand that is really shown, as a hidden one may stay in the tree.
    const auto hand = [](Node* node) { return dynamic_cast<PointingHand*>(node) && node->isShown(); };
    EXPECT_TRUE(pilot->findText("Before the next day: Oven Booster"));
    tap("results");
    pilot->step(5);
    // The shop is a child of its night, and it is the night that switches between receipt and
    // shop.
    dynamic_cast<NightLayer*>(shop->parent())->openShop();
    EXPECT_TRUE(pilot->find(hand)) << "who has looked at his results is still led";

    game->unlockUpgrade("OvenBooster");
    // The booster was unlocked behind the shop's back, so it has to be told to look again.
    shop->changed();
    EXPECT_FALSE(pilot->findText("Before the next day: Oven Booster"));

    profile->unlockDecorItem(firstCactus, StoreMode::current);
    openShop(2, 0, 0);
    constexpr char cactus[] = "Activate before the next day: Cactus";
    EXPECT_TRUE(pilot->findText(cactus)) << "he owns it already";
    shop->open(PanelTabType::items);
    // The first tap puts the cactus up and the second takes it down. The errand stays done, so
    // "next day" must not hide again. The steps before each tap keep the second from passing for a
    // double tap.
    for (int switches = 0; switches < 2; ++switches) {
        pilot->step(30);
        pilot->tap(shop->shelf(PanelTabType::items)->card(std::to_string(firstCactus))->actionButton());
    }
    pilot->step(30);
    EXPECT_TRUE(pilot->findName("next day")->isShown());
    EXPECT_FALSE(pilot->findText(cactus)) << "the way is free by now";
}

TEST_F(NightShopping, WhoLooksAtOtherCardsIsLedBack) {
    openShop(3, 0, 0);
    shop->open(PanelTabType::upgrades);
    pilot->step(5);
    const CardShelf* shelf = shop->shelf(PanelTabType::upgrades);
    const NMVItem* booster = shelf->card("OvenBooster");
    // Asks for the hand each time, because it changes its parent: beside the card it moves with
    // the shelf, on the shop it stays put.
    const auto hand = [this] { return pilot->find<PointingHand>(shop); };
    EXPECT_EQ(hand()->parent(), booster->parent());
    const Vec2 middle = shelf->toWorld(shelf->size() * 0.5f);
    // Drags until the card is out of sight, nine times at most. The assertion below makes sure
    // that it really is, or the rest would prove nothing.
    for (int i = 0; i < 9 && shelf->isInSight(booster); ++i) {
        pilot->drag(middle, middle - Vec2(500, 0));
        pilot->step(60);
    }
    ASSERT_FALSE(shelf->isInSight(booster));
    EXPECT_EQ(hand()->parent(), shop);
    // The line that names the errand also leads to it: on the right tab it scrolls the shelf back,
    // and from the floor tab it opens the upgrades first.
    tap("what is missing");
    EXPECT_TRUE(shelf->isInSight(booster));
    EXPECT_EQ(hand()->parent(), booster->parent());
    shop->open(PanelTabType::floor);
    pilot->step(30);
    tap("what is missing");
    EXPECT_EQ(shop->openTab(), PanelTabType::upgrades);
}

// The name of the evening becomes the name of the test, so it has to be unique and free of spaces.
INSTANTIATE_TEST_SUITE_P(Nights, Evenings, testing::ValuesIn(evenings),
                         [](const auto& info) { return std::string(info.param.name); });
