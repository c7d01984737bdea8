// What the shop may buy, show and cook, by chapter, season and what the player has. And the notifications that call him
// back.
#include <set>

#include "Content/Chapter3Story.h"
#include "Content/DeliveryManager.h"
#include "Engine/System/Clock.h"
#include "OwnTables.h"
#include "Platform/Bridge.h"
#include "Quests/QuestManager.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"
#include "Shell/JavaClasses.h"

namespace {

// Puts the player's profile into a known state and checks what the game then offers: upgrades,
// toppings, decoration, recipes, tablet badges, reminders, advertisements and tips. A typical test
// sets the day, the story step or the purchases first and asks the game afterwards, as the answers
// follow from that state. Where the real tables would be too large to predict, a test writes a
// small one and has the game load it. Calls that leave the game, such as scheduling a reminder,
// are read back from the record that the platform bridge keeps.
class Offers : public OwnTables {
protected:
    // Helpers are offered only for toppings that the player has. With all of them bought, a case
    // that misses a helper can blame only the day, the chapter or the story.
    void buyEverything() {
        for (const auto& [topping, item] : game->getToppingItems()) game->unlockTopping(topping);
        game->setToppingAmount(Topping::EGGPLANT, 1);
    }
    // A set drops order and repetitions, so the comparisons tell which items are shown but not in
    // what sequence or how often.
    static std::set<int> ids(const std::vector<InteriorItem>& items) {
        std::set<int> numbers;
        for (const InteriorItem& item : items) numbers.insert(item.id);
        return numbers;
    }
};

using Ids = std::set<int>;

}  // namespace

TEST_F(Offers, UpgradesGrowWithTheStory) {
    // Each row names an upgrade that has just become available and one that still has to wait. In
    // chapter 2 on day 40, BigCounter needs a gift day that is set and has come: 0 and 41 keep it
    // back, 40 lets it in. Chapter 1 keeps it back even with gift day 5 long past, and chapter 99
    // needs no gift day. The last two rows show that progress in chapter 3 opens upgrades by
    // itself, even on day 1.
    const struct {
        int chapter, day, giftDay, step;
        const char *offered, *notYet;
    } cases[] = {{1, 3, 0, chapter3::notBegun, "SpeedyOven", "OvenBooster"},
                 {1, 4, 0, chapter3::notBegun, "OvenBooster", "PizzaMascot"},
                 {1, 29, 0, chapter3::notBegun, "OnionBuddy", "PepperBuddy"},
                 {1, 200, 5, chapter3::notBegun, "PepperBuddy", "BigCounter"},
                 {2, 40, 0, chapter3::notBegun, "AutoCutter", "BigCounter"},
                 {2, 40, 41, chapter3::notBegun, "AutoCutter", "BigCounter"},
                 {2, 40, 40, chapter3::notBegun, "BigCounter", "PizzaWarmer"},
                 {99, 1, 0, chapter3::notBegun, "BigCounter", "OvenBooster"},
                 {1, 1, 0, chapter3::deliveriesBegin, "PizzaWarmer", "ChickenBuddy"},
                 {1, 1, 0, chapter3::over, "ChickenBuddy", "OvenBooster"}};
    buyEverything();
    for (const auto& each : cases) {
        SCOPED_TRACE("chapter " + std::to_string(each.chapter) + ", day " + std::to_string(each.day));
        // The profile isn't reset between the cases, so all three values are set each time and
        // none is left over from the row before.
        profile->setCurrentDay(each.day);
        profile->setStewardsGiftDay(each.giftDay);
        profile->setChapter3Progress(each.step);
        std::set<std::string> offers;
        for (const UpgradeItemEntry& item : game->getUpgradeItems(each.chapter, false)) offers.insert(item.id);
        EXPECT_TRUE(offers.contains("TipsJar"));
        EXPECT_TRUE(offers.contains(each.offered)) << each.offered;
        EXPECT_FALSE(offers.contains(each.notYet)) << each.notYet;
        EXPECT_FALSE(offers.contains("ZaVid")) << "a gift, never sold";
    }
    // Takes the purchases away again. The day has to be set once more after it, or the list would
    // be that of a new player.
    profile->setDefaults(true);
    profile->setCurrentDay(40);
    std::set<Topping> buddies;
    for (const UpgradeItemEntry& item : game->getUpgradeItems(2, false)) buddies.insert(item.topping);
    // Upgrades that belong to no topping carry NONE, so NONE alone means that other upgrades are
    // still offered but not one helper.
    EXPECT_EQ(buddies, std::set{Topping::NONE}) << "no helper for a topping that isn't there";
    EXPECT_EQ(game->findUpgradeItem("HappyFolks", false).description, "Slow happy meter +5% pizza accuracy.");
    // A search without a result returns an entry with an empty id. With true the same helper is
    // found although the player has no ham, so that flag lifts the conditions of sale.
    EXPECT_EQ(game->findUpgradeItem("HamBuddy", false).id, "");
    EXPECT_EQ(game->findUpgradeItem("HamBuddy", true).price, 50000);
}

TEST_F(Offers, ToppingsWaitForAWideCounterOrTheStory) {
    const auto forSale = [this](bool wideCounter) {
        std::set<Topping> toppings;
        for (const auto& [topping, item] : game->getToppingsForSale(wideCounter)) toppings.insert(topping);
        return toppings;
    };
    using enum Topping;
    // The wide set starts as a copy of the narrow one: a wider counter adds toppings and takes
    // none away.
    std::set<Topping> narrow = {PEPPERONI, SAUSAGE, MUSHROOM, OLIVE, ONION, BELL_PEPPER}, wide = narrow;
    wide.insert({BACON, PINEAPPLE, ANCHOVY, HAM, BASIL, WHEAT_DOUGH});
    EXPECT_EQ(forSale(false), narrow);
    EXPECT_EQ(forSale(true), wide);
    // Corn is in neither set before this. Once the story allows it, it is sold at both counters,
    // so the width doesn't matter for it.
    profile->setToppingCanUnlock("CORN", true);
    game->unlockTopping(SAUSAGE);
    narrow.insert(CORN);
    wide.insert(CORN);
    EXPECT_EQ(forSale(false), narrow) << "the shop shows what is bought, too";
    EXPECT_EQ(forSale(true), wide);
}

TEST_F(Offers, HelpersThatWereSentHomeStayThere) {
    buyEverything();
    // Two helpers are unlocked but only one is activated below. Two must therefore count as
    // unlocked and just the chicken's as active; a helper that is switched off must not slip back
    // in.
    game->unlockUpgrade("AutoSaucer");
    game->unlockUpgrade("ChickenBuddy");
    profile->activateUpgradeItem("ChickenBuddy");
    for (const ToppingEntry& topping : toppingTable)
        EXPECT_TRUE(game->getTotalAutoBuddies().contains(topping.topping)) << topping.code << " has no helper";
    EXPECT_EQ(game->getUnlockedAutoBuddies().size(), 2u);
    EXPECT_EQ(game->getActiveAutoBuddies(), (std::map<Topping, std::string>{{Topping::CHICKEN, "ChickenBuddy"}}));
    EXPECT_TRUE(profile->getHasMigratedAutoBuddies()) << "the next start would switch them on again";
}

TEST_F(Offers, DecorationComesWithItsSeasonAndStaysWithItsOwner) {
    // The third field is the season or the collection, the ninth the price, where -1 means that
    // the item isn't for sale. Each row differs in one respect that decides whether it is shown.
    write(GameManager::kItemsFilename,
          std::vector<std::string>{"901#RUG#DEFAULT######5", "902#RUG#CHRISTMAS######5", "903#POSTER#CATS######-1",
                                   "904#POSTER#######5", "905#WALL#DEFAULT######-1", "906#WALL#CHRISTMAS######5",
                                   "907#EXTERIOR#CHRISTMAS######5", "908#RUG#CHRISTMAS_19######5"});
    game->loadItems();
    // The rug 902 waits for Christmas and the poster 903 has no price, so both are missing. Walls
    // and shop fronts have lists of their own.
    EXPECT_EQ(ids(game->getDecorElements()), (Ids{901, 904}));
    EXPECT_EQ(ids(game->getDecorElementsWithoutPosters()), Ids{901});
    EXPECT_EQ(ids(game->getWallItems()), Ids{905}) << "walls are shown whatever they cost";
    // Rug 908 stays out because CHRISTMAS_19 is another season than CHRISTMAS; the names have to
    // match in full.
    EXPECT_EQ(ids(game->getAvailableEventItems("CHRISTMAS")), (Ids{902, 906, 907}));

    // Ownership outweighs both hindrances: 902 is out of season and 903 isn't sold, yet both must
    // appear from now on.
    for (const int id : {902, 903}) profile->unlockDecorItem(id, StoreMode::current);
    profile->unlockWallItem(906);
    profile->unlockExteriorItem(907);
    EXPECT_EQ(ids(game->getDecorElements()), (Ids{901, 902, 903, 904}));
    EXPECT_EQ(ids(game->getWallItems()), (Ids{905, 906}));
    EXPECT_EQ(ids(game->getExteriorItems()), Ids{907});
    // Owned rugs and walls leave the list of what can be won, so 902 and 906 are gone while the
    // shop front 907 remains.
    EXPECT_EQ(ids(game->getAvailableEventItems("CHRISTMAS")), Ids{907}) << "shop fronts can always be won";

    // Without this, 902 would be listed as the player's own and the test couldn't tell whether the
    // season had opened.
    profile->lockDecorItem(902);
    openSeason("XMAS_EVENT_ENABLED", "XMAS");
    // New remote settings reach the items only through this call, which also gives them the end of
    // their season.
    game->reloadSeasons();
    EXPECT_EQ(ids(game->getDecorElements()), (Ids{901, 902, 903, 904}));
    EXPECT_GT(game->getInteriorItemByID("RUG", 902).eventEndTime, engine::Clock::seconds());
    // Zero stands for no running season: the rug of CHRISTMAS_19 isn't carried along when
    // Christmas opens.
    EXPECT_EQ(game->getInteriorItemByID("RUG", 908).eventEndTime, 0u);

    // The same number is used for an upgrade and for a decoration. The two lists must be kept
    // apart, or buying upgrade 12 would announce a delivery of decoration 12.
    profile->addPurchasedUpgradeItem(12);
    EXPECT_FALSE(game->isDecorAwaitingDelivery(12));
    profile->addPurchasedDecorItem(12);
    EXPECT_TRUE(game->isDecorAwaitingDelivery(12));
}

TEST_F(Offers, RecipesAreFoundByWhatLiesOnThePizza) {
    const auto available = [this] {
        std::set<std::string> keys;
        for (const RecipeDescription& recipe : game->getPizzaRecipesAvailable()) keys.insert(recipe.key);
        return keys;
    };
    EXPECT_EQ(available(), std::set<std::string>{"cheese"});
    for (const Topping topping : {Topping::PEPPERONI, Topping::MUSHROOM, Topping::OLIVE, Topping::BASIL})
        game->unlockTopping(topping);
    // A recipe appears as soon as the last of its toppings is there. Vegan needs mushroom, olive
    // and basil, so it comes with this purchase.
    EXPECT_EQ(available(),
              (std::set<std::string>{"cheese", "pepperoni", "mushroom", "olive", "basil", "vegetarian", "vegan"}));
    EXPECT_EQ(game->pizzaOrderForTitle("Vegan"), "[sa, mu, ol, bl]");
    // The sequence of toppings and a number among them don't matter, but the set must fit exactly:
    // another dough, a doubled topping, missing sauce or a second half gives an empty key. Classic
    // meats are recognised although the player has no sausage, so the search ignores what he owns.
    for (const auto& [order, key] : std::map<std::string, std::string>{{"[sa, ch, sg, pe]", "classic_meats"},
                                                                       {"[sa, ch, pe, 8]", "pepperoni"},
                                                                       {"[bl, ol, mu, sa]", "vegan"},
                                                                       {"[sa, ch, pe, wt]", ""},
                                                                       {"[sa, ch, pe, pe]", ""},
                                                                       {"[ch, pe]", ""},
                                                                       {"[sa, ch|sa, ch]", ""},
                                                                       {"", ""}})
        EXPECT_EQ(game->getRecipeByOrder(order).key, key) << order;
}

TEST_F(Offers, TheTabletShowsWhatWaits) {
    QuestManager* quest = QuestManager::getInstance();
    quest->createQuest(QuestType::ANY_PIZZA);
    EXPECT_EQ(game->getQuestNotifications(), 1) << "a new quest";
    quest->setQuestAccepted(true);
    // Eleven pizzas are one short of the goal, so nothing is announced until the single pizza
    // below makes it twelve.
    quest->onPizzaMade(11);
    EXPECT_EQ(game->getQuestNotifications(), 0);
    quest->onPizzaMade(1);
    EXPECT_EQ(game->getQuestNotifications(), 1) << "a reward";
    quest->collectQuest();
    EXPECT_EQ(game->getQuestNotifications(), 0);
    // Marked as seen before the reset, to prove that the mark doesn't outlive the old game and
    // hide the first quest of the new one.
    game->questAppSeen = true;
    game->resetGameData(false);
    quest->createQuest(QuestType::ANY_PIZZA);
    EXPECT_EQ(game->getQuestNotifications(), 1) << "a new game has new quests";

    DeliveryManager* deliveries = DeliveryManager::getInstance();
    deliveries->setupSystem(300, 3);
    profile->setDoRereHasSeenTutorial(true);
    EXPECT_EQ(game->getDoRereNotifications(), 0) << "nowhere to keep them warm";
    profile->activateUpgradeItem("PizzaWarmer");
    EXPECT_EQ(game->getDoRereNotifications(), 3);
    // While one order is on its way the others can't be taken, so the badge falls from 3 to 0.
    // After the delivery it returns with the 2 that are left.
    deliveries->setOrderActive(0);
    EXPECT_EQ(game->getDoRereNotifications(), 0) << "one at a time";
    game->deliveriesAppSeen = true;
    deliveries->update(0.5f);
    deliveries->completeCurrentOrder();
    EXPECT_EQ(game->getDoRereNotifications(), 2);
}

TEST_F(Offers, RemindersCountFromTheSeasonsFirstMorning) {
    // The record is emptied first, so only reminders of this round count. The third argument is
    // the delay in seconds, which is cut to whole hours.
    const auto reminders = [this] {
        auto& calls = platform::bridge.calls();
        calls.clear();
        game->scheduleReminders();
        std::vector<int> hours;
        for (const auto& call : calls)
            if (call.method == "scheduleNotification") hours.push_back(std::stoi(call.arguments.at(2)) / 3600);
        return hours;
    };
    const std::vector<int> always = {24, 64, 160, 220, 330};
    // Reminders of the season are expected behind the regular ones, as the lists are compared in
    // sequence.
    const auto with = [&always](std::vector<int> more) {
        more.insert(more.begin(), always.begin(), always.end());
        return more;
    };
    EXPECT_EQ(reminders(), always);
    RemoteConfig::getInstance()->setVariables({{"XMAS_EVENT_ENABLED", true}, {"XMAS_CONTENT_START_DATE", "12/15"}});
    // Taken once, before the clock is moved, so that all cases below measure from the same moment.
    const std::int64_t start = timeStampInFuture("12/15");
    // The season calls 40 hours before its start and 8 hours after it. From 50 hours before, that
    // is 50 - 40 = 10 and 50 + 8 = 58. From 30 hours before, the first call is already past and 38
    // remains. Seven hours into the season 1 is left, and after ten hours none.
    for (const auto& [hoursBefore, more] :
         {std::pair{50, std::vector{10, 58}}, {30, std::vector{38}}, {-7, std::vector{1}}, {-10, std::vector<int>()}}) {
        engine::Clock::set(start - hoursBefore * 3600);
        EXPECT_EQ(reminders(), with(more)) << hoursBefore << " hours before";
    }
    // Switching notifications off silences the regular reminders too, not just those of the
    // season.
    profile->setNotifyEnabled(false);
    EXPECT_EQ(reminders(), std::vector<int>());
}

// The advertising network must know whether a child or an adult is watching.
TEST_F(Offers, AdvertisementsAreChosenByAgeAndStore) {
    // The network never reports that it is ready: otherwise the game would start it only once.
    platform::bridge.provide(java::videos, "Initialize", "");
    // Every key holds its own name, so the value that reaches the network tells which setting was
    // read. The one for adults at amazon is left out to test a missing key.
    for (const char* key : {"google.child", "google.adult", "amazon.child"})
        setBuildSetting("ads." + std::string(key), key);
    // Sixteen is the first adult age. Age 0 means that the player hasn't told it yet, and then no
    // key may be used at all.
    for (const auto& [store, age, key] : {std::tuple{"google", 0, ""},
                                          {"google", 15, "google.child"},
                                          {"google", 16, "google.adult"},
                                          {"amazon", 15, "amazon.child"},
                                          {"amazon", 16, ""}}) {
        platform::bridge.provide(java::activity, "getPlatformCode", store);
        profile->setPlayerAge(age);
        platform::bridge.calls().clear();
        game->InitIronSource();
        // Stays empty if the network isn't started, which is what the cases with an empty key
        // expect.
        std::string used;
        for (const auto& call : platform::bridge.calls())
            if (call.method == "Initialize") used = call.arguments.at(0);
        EXPECT_EQ(used, key) << store << ", " << age << " years old";
    }
    for (const char* key : {"google.child", "google.adult", "amazon.child"})
        setBuildSetting("ads." + std::string(key), "");
}

TEST_F(Offers, ExtraTipsLastHalfAnHour) {
    const std::int64_t now = engine::Clock::seconds();
    // The limits are exact: the second of the start doesn't count yet, 1799 is the last that does,
    // and 1800 = 30 * 60 is over.
    for (const auto& [ago, given] : {std::pair{0, false}, {1, true}, {1799, true}, {1800, false}}) {
        profile->setExtraTipStartedTime(now - ago);
        EXPECT_EQ(game->getGiveExtraTips(), given) << ago << " seconds ago";
    }
}
