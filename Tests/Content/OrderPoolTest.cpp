// Which orders a day has, how often they come, and what is added to them.
#include <set>

#include "Content/Chapter3Story.h"
#include "OwnTables.h"

namespace {

// Fills the order table with a few rows, builds the pool of a day from them and checks which rows
// got in, how heavy they are and which ones customers then ask for. Building comes first, as an
// order is drawn from the pool built last. The day, the story step and the latest purchase are
// read from the profile, so they have to be set before that. Much of the choice is random; those
// tests draw often and compare with limits wide enough for chance.
class TodaysOrders : public OwnTables {
protected:
    // A topping counts as new for three days. With the purchase on day -10, even day 1 is eleven
    // days later, so no order gains weight from it.
    void buy(std::initializer_list<Topping> toppings) {
        for (const Topping topping : toppings) game->unlockTopping(topping);
        profile->setLastToppingUnlockedDay(-10);  // none of them is new
    }
    // The orders that suit the day, by their rows in the table.
    std::set<int> pool(int day) {
        // The profile's day is set along with the day of the pool, because on the player's first
        // day orders come in a fixed sequence.
        profile->setCurrentDay(day);
        game->buildDialogsPool(day);
        std::set<int> rows;
        for (const PizzaOrder& order : game->getDialogsPool()) rows.insert(order.rowNumber);
        return rows;
    }
    // The weight of the only order in the table.
    int weight(int day) {
        // Both ends belong to the range, hence the 1: from 1 to 10 makes a weight of 10. The table
        // must hold one order that suits the day, or at(0) throws.
        pool(day);
        const PizzaOrder& order = game->getDialogsPool().at(0);
        return order.weightEnd - order.weightStart + 1;
    }
};

using Rows = std::set<int>;

}  // namespace

TEST_F(TodaysOrders, AreThoseThatTheShopCanMakeAndTheDayAllows) {
    buy({Topping::PEPPERONI});
    // Rows are numbered from 1. They stand for an order without sauce, a plain one, halves, two
    // pizzas, three pizzas, and then three that need something the player hasn't bought: wheat
    // dough, sausage and seafood.
    offer({{"[ch]"},
           {"[sa, ch]"},
           {"[sa, ch|sa, ch, pe]"},
           {"[sa, ch][sa, ch]"},
           {"[sa, ch][sa, ch][sa, ch, meats]"},
           {"[sa, ch, wt]"},
           {"[sa, ch|sg]"},
           {"[sa, ch, seafood]"}});
    // Row 1 waits for day 2, two pizzas for day 5 and three for day 10. Day 4 belongs to the
    // halves alone, so even the plain pizza is missing. The meats in row 5 are satisfied by
    // pepperoni.
    for (const auto& [day, rows] : std::map<int, Rows>{
             {1, {2}}, {2, {1, 2}}, {3, {1, 2}}, {4, {3}}, {5, {1, 2, 3, 4}}, {9, {1, 2, 3, 4}}, {10, {1, 2, 3, 4, 5}}})
        EXPECT_EQ(pool(day), rows) << "day " << day;
    buy({Topping::WHEAT_DOUGH, Topping::SAUSAGE});
    // Rows 6 and 7 join with their toppings. Row 8 stays out, since nothing bought so far is
    // seafood.
    EXPECT_EQ(pool(10), (Rows{1, 2, 3, 4, 5, 6, 7}));
}

TEST_F(TodaysOrders, ComeTheSoonerTheHeavierTheyAre) {
    offer({{"[sa, ch]", 5}, {"[sa, ch]", 95}});
    int heavyFirst = 0;
    for (int i = 0; i < 200; ++i) {
        EXPECT_EQ(pool(40).size(), 2u);
        heavyFirst += game->getDialogsPool().front().rowNumber == 2;
    }
    // With 95 of 100 parts of the weight, row 2 should lead about 190 times in 200. The upper
    // limit makes sure that the light order comes first now and then, too.
    EXPECT_GT(heavyFirst, 170);
    EXPECT_LT(heavyFirst, 200);
}

TEST_F(TodaysOrders, WeighMoreForTheConventionAndWithNewToppings) {
    struct Case {
        const char* order;
        int kind, progress, daysSincePurchase, weight;
    };
    // Makes pepperoni the topping bought last. The cases then move only the day of that purchase.
    game->unlockTopping(Topping::PEPPERONI);
    // From a base of 10, an order of kind 3 weighs ten times as much while the convention is on
    // and 11 before and after it. One with the new topping weighs five times as much up to the
    // third day. When both apply the result is 100, not 500, so the factors aren't multiplied.
    // Meats in general don't count as the new pepperoni.
    for (const Case& each : {Case{"[sa, ch]", 0, chapter3::shrimpOnMenu, 0, 10},
                             {"[sa, ch]", 3, chapter3::waitsForShrimp, 0, 11},
                             {"[sa, ch]", 3, chapter3::shrimpOnMenu, 0, 100},
                             {"[sa, ch]", 3, chapter3::derovozResult, 0, 100},
                             {"[sa, ch]", 3, chapter3::over, 0, 11},
                             {"[sa, ch, pe]", 0, chapter3::notBegun, 3, 50},
                             {"[sa|sa, pe]", 0, chapter3::notBegun, 3, 50},
                             {"[sa, ch, pe]", 0, chapter3::notBegun, 4, 10},
                             {"[sa, ch, pe]", 3, chapter3::shrimpOnMenu, 0, 100},
                             {"[sa, ch, meats]", 0, chapter3::notBegun, 0, 10}}) {
        profile->setChapter3Progress(each.progress);
        profile->setLastToppingUnlockedDay(40 - each.daysSincePurchase);
        // The table is replaced each time, because the weight is read from the first order of the
        // pool.
        offer({{each.order, 10, each.kind}});
        EXPECT_EQ(weight(40), each.weight)
            << each.order << ", kind " << each.kind << ", step " << each.progress << ", " << each.daysSincePurchase;
    }
}

TEST_F(TodaysOrders, CelebrateTheFestival) {
    // The two sausage orders weigh 30 on average, far more than the plain ones. Left alone they
    // would crowd out nearly everything else on day 14.
    offer({{"[sa, ch]", 1}, {"[sa, ch]", 1}, {"[sa, ch]", 1}, {"[sa, ch, sg]", 20}, {"[sa, ch, sg]", 40}});
    EXPECT_EQ(pool(14), (Rows{1, 2, 3})) << "without sausages it is a day like any other";
    buy({Topping::SAUSAGE});
    const Rows rows = pool(14);
    // Both sausage orders are kept and joined by just as many others, two of the three. Those get
    // the weight (20 + 40) / 2 = 30, which gives either group half of the customers.
    EXPECT_EQ(rows.size(), 4u) << "every other customer wants something else";
    EXPECT_TRUE(rows.contains(4) && rows.contains(5));
    for (const PizzaOrder& order : game->getDialogsPool())
        EXPECT_TRUE(order.rowNumber >= 4 || order.baseWeight == 30) << "as heavy as the others on average";
    // Without a single order for the festival the usual pool must stay, or the shop would be empty
    // that day.
    offer({{"[sa, ch]"}});
    EXPECT_EQ(pool(14), Rows{1}) << "better than no customers";
}

TEST_F(TodaysOrders, AreMostlyHalfAndHalfOnDaySeven) {
    offer({{"[sa, ch|sa]"}, {"[sa, ch]"}, {"[sa, ch]"}, {"[sa, ch]"}});
    // Counts how often each size of pool turns up: 1 means halves alone, 2 means halves and one
    // other order.
    std::map<std::size_t, int> days;
    for (int i = 0; i < 200; ++i) {
        const Rows rows = pool(7);
        EXPECT_TRUE(rows.contains(1)) << "nobody would notice the festival";
        ++days[rows.size()];
    }
    // Has to stand before the lines below, since looking up days[1] or days[2] would add a missing
    // entry and change the size.
    EXPECT_EQ(days.size(), 2u) << "only half and half, or every other customer";
    // Three days in four are for halves alone, which makes 150 of 200; 25 either way leaves room
    // for chance.
    EXPECT_NEAR(days[1], 150, 25);
    EXPECT_EQ(days[1] + days[2], 200);
    offer({{"[sa, ch]"}});
    for (int i = 0; i < 10; ++i) EXPECT_EQ(pool(7), Rows{1});
}

TEST_F(TodaysOrders, BeginTheGameWithTheSameCustomers) {
    offer(std::vector<Order>(12, {"[sa, ch]"}));
    EXPECT_EQ(pool(1).size(), 12u);
    // While the player is on his first day, orders come in a fixed sequence, whatever day is asked for.
    for (const int day : {1, 40}) {
        // The pool is built directly here, as the helper would move the profile to day 40 and end
        // the first day. Building it anew also starts the sequence from the beginning.
        game->buildDialogsPool(day);
        for (const int row : {8, 10, 6, 9, 5}) EXPECT_EQ(game->getStandardDialog(day, false).rowNumber, row) << day;
    }
}

TEST_F(TodaysOrders, PassOverWhatACustomerCantHave) {
    buy({Topping::PEPPERONI, Topping::HAM});
    game->setToppingAmount(Topping::EGGPLANT, 18);
    // Row 2 has meat by name and row 3 by group, on one half only. Both have to be kept from a
    // guest who eats none.
    offer({{"[sa, ch]"}, {"[sa, ch, pe]"}, {"[sa|sa, meats]"}, {"[sa, ch, ep]"}});
    EXPECT_EQ(pool(40).size(), 4u);
    const auto next = [this](bool noMeat) {
        Rows rows;
        for (int i = 0; i < 12; ++i) rows.insert(game->getStandardDialog(40, noMeat).rowNumber);
        return rows;
    };
    EXPECT_EQ(next(false), (Rows{1, 2, 3, 4}));
    EXPECT_EQ(next(true), (Rows{1, 4}));
    // The pool isn't built again after this, so the stock must be checked when the order is drawn.
    // One pizza takes 18 slices; 17 rule row 4 out.
    game->setToppingAmount(Topping::EGGPLANT, 17);
    EXPECT_EQ(next(true), Rows{1}) << "not enough for a pizza";
    offer({{"[sa, ch, pe]"}});
    pool(40);
    // If nothing fits, an order with the number -1 comes back instead of one that the customer
    // can't have. An empty table gives the same answer.
    EXPECT_EQ(game->getStandardDialog(40, true).orderNumber, -1);
    offer({});
    pool(40);
    EXPECT_EQ(game->getStandardDialog(40, false).orderNumber, -1);
}

TEST_F(TodaysOrders, GetWishesForCutsAndBakesDayByDay) {
    // The 3 in the first order isn't among the cuts expected below: the game makes its own wish
    // and doesn't pass the number on.
    offer({{"[sa, ch, 3]"}, {"[sa|ch]"}});
    // On day 1 whole pizzas are cut in six and baked normally. Other cuts, or none, come on day 2
    // and well done pizzas on day 3.
    for (const auto& [day, cuts, bakes] : {std::tuple{1, std::set{6}, std::set{false}},
                                           {2, std::set{0, 2, 4, 6, 8}, std::set{false}},
                                           {3, std::set{0, 2, 4, 6, 8}, std::set{false, true}}}) {
        // Built for day 40 so that halves are in the pool and the fixed sequence of the first day
        // is off. The day under test is passed only when an order is drawn.
        pool(40);
        std::set<int> wholeCuts, halfCuts;
        std::set<bool> wellDone;
        // Many draws, because every permitted cut and bake has to turn up at least once.
        for (int i = 0; i < 600; ++i) {
            const PizzaDefinition pizza = game->getStandardDialog(day, false).pizzas.at(0);
            (pizza.isHalfAndHalf() ? halfCuts : wholeCuts).insert(pizza.slices);
            wellDone.insert(pizza.wellDone);
        }
        EXPECT_EQ(wholeCuts, cuts) << "day " << day;
        EXPECT_FALSE(halfCuts.contains(0)) << "one knife has to go between the halves";
        EXPECT_EQ(wellDone, bakes) << "day " << day;
    }
}

TEST_F(TodaysOrders, OfTheCastleFollowItsLevel) {
    buy({Topping::PEPPERONI, Topping::HAM});
    offer({{"[sa, ch]", 10, 1}, {"[sa, ch, an]", 10, 1}, {"[sa, seafood]", 10, 2}, {"[sa, ch]", 10, 2}});
    // Here the kind of order and the toppings of the level decide, not a day. Anchovy is accepted
    // although the player never bought it and also serves as the seafood of row 3. Kind 0 lets all
    // kinds in.
    const auto castle = [this](int kind, const std::set<Topping>& toppings) {
        game->buildDialogsPoolChapterRelated(kind, toppings);
        Rows rows;
        for (const PizzaOrder& order : game->getDialogsPool()) rows.insert(order.rowNumber);
        return rows;
    };
    EXPECT_EQ(castle(1, {Topping::ANCHOVY}), (Rows{1, 2}));
    EXPECT_EQ(castle(2, {Topping::ANCHOVY}), (Rows{3, 4}));
    EXPECT_EQ(castle(2, {Topping::HAM}), Rows{4});
    EXPECT_EQ(castle(0, {Topping::ANCHOVY}), (Rows{1, 2, 3, 4}));
}

// With the game's own table: a player who buys a topping wants to see it ordered.
TEST_F(TodaysOrders, AskForEveryToppingThatCanBeBought) {
    game->setToppingAmount(Topping::EGGPLANT, 90);
    for (const auto& [topping, item] : game->getToppingItems()) {
        profile->setDefaults(true);
        profile->setCurrentDay(100);
        // The toppings that need no chapter come first and the one under test last, so it is the
        // newest and competes with a full menu.
        for (const auto& [other, otherItem] : game->getToppingItems())
            if (otherItem.chapterIndex == 0) game->unlockTopping(other);
        game->unlockTopping(topping);
        pool(100);
        int share = 0, total = 0;
        for (PizzaOrder order : game->getDialogsPool()) {
            const int weight = order.weightEnd - order.weightStart + 1;
            total += weight;
            if (game->isOrderHasTopping(order, topping)) share += weight;
        }
        // The topping must have more than four percent of the weight. Multiplying both sides
        // avoids a division that would round: 41 of 1000 passes, 40 doesn't.
        EXPECT_GT(share * 100, total * 4) << item.profileKey << ": " << share << " of " << total;
    }
}

TEST_F(TodaysOrders, ComeAgainOnlyAfterAWhile) {
    offer({{"[sa, ch]"}, {"[sa, ch]"}, {"[sa, ch]", 50}, {"[sa, ch]"}, {"[sa, ch]"}});
    const auto hear = [this](int day) {
        pool(day);
        return Rows{game->getStandardDialog(day, false).rowNumber, game->getStandardDialog(day, false).rowNumber};
    };
    pool(1);  // a new game: no customer has ordered yet
    // Row 3 is used up by a guest of the story. It is five times as heavy as the others, so it
    // would hardly be missing on both later days by chance.
    game->getCustomer(1, true, 3);
    // Four rows remain, and two days with two customers need exactly four. One repetition on day
    // 45 would therefore show in the comparison.
    const Rows first = hear(42), second = hear(45);
    EXPECT_EQ(first.count(3) + second.count(3), 0u) << "a guest of the story has told it";
    for (const int row : second) EXPECT_FALSE(first.count(row)) << "the joke of row " << row << " is three days old";
}

TEST_F(TodaysOrders, AreNewToEveryGuestOfTheCastle) {
    offer(std::vector<Order>(5, {"[sa, ch]", 10, 1}));
    for (int night = 0; night < 3; ++night) {
        Rows heard;
        for (int guest = 0; guest < 5; ++guest) {
            // The pool is built anew for each guest, so the memory of what was told must outlast
            // it. Five guests use up all five orders, and the next night has to start over instead
            // of running dry.
            game->buildDialogsPoolChapterRelated(1, {});
            heard.insert(game->getStandardDialog(1, false).rowNumber);
        }
        EXPECT_EQ(heard.size(), 5u) << "night " << night;
    }
}

// Six toppings on one pizza cost the player a hundred taps.
TEST_F(TodaysOrders, AskForAtMostOneFeastADay) {
    buy({Topping::PEPPERONI, Topping::SAUSAGE, Topping::MUSHROOM, Topping::OLIVE, Topping::ONION,
         Topping::BELL_PEPPER});
    // Sauce, cheese and six toppings make eight entries, the number by which the feasts are
    // counted below.
    constexpr char supreme[] = "[sa, ch, pe, sg, mu, ol, on, bp]";
    const auto feasts = [this, &supreme](int day, int customers, std::vector<Order> others) {
        // Ten feasts of weight 50 against ten others of weight 10 have five sixths of the weight.
        // Without a limit most customers would ask for one.
        others.insert(others.end(), 10, {supreme, 50});
        offer(others);
        pool(day);
        int count = 0;
        for (int i = 0; i < customers; ++i)
            count += game->getStandardDialog(day, false).pizzas.at(0).toppings.size() == 8;
        return count;
    };
    const std::vector<Order> plain(10, {"[sa, ch]"}), sausages(10, {"[sa, ch, sg]"});
    EXPECT_LE(feasts(40, 10, plain), 1);
    // The supreme has sausage on it as well, so the festival alone wouldn't keep it away.
    EXPECT_LE(feasts(14, 10, sausages), 1) << "the sausage has its day, not the supreme";
    EXPECT_GT(feasts(30, 10, plain), 1) << "the supreme has its day";
    // With nothing else in the table the limit gives way, and all five customers get the feast.
    EXPECT_EQ(feasts(40, 5, {}), 5) << "better than no customers";
    // The supreme contains the new topping and would gain weight from it. The limit has to hold
    // all the same.
    profile->setLastToppingUnlocked(int(Topping::BELL_PEPPER));
    profile->setLastToppingUnlockedDay(40);
    EXPECT_LE(feasts(40, 10, plain), 1) << "a new topping is tried on smaller pizzas";
}

// Better the same order two days in a row than a festival without its topping.
TEST_F(TodaysOrders, AskForWhatTheDayCelebratesDayAfterDay) {
    buy({Topping::SAUSAGE});
    std::vector<Order> orders(30, {"[sa, ch]"});
    // Rows 31 to 50 have the sausage. They are also of kind 3, so one table serves both the
    // convention and sausage day.
    orders.insert(orders.end(), 20, {"[sa, ch, sg]", 10, 3});
    offer(orders);
    pool(1);
    // Only rows above 30 count, and each just once a day, however often it is heard.
    const auto hearTen = [this](int day) {
        pool(day);
        Rows rows;
        for (int i = 0; i < 10; ++i)
            if (const int row = game->getStandardDialog(day, false).rowNumber; row > 30) rows.insert(row);
        return rows;
    };
    profile->setChapter3Progress(chapter3::shrimpOnMenu);  // orders of chapter 3 are picked ten times as often
    std::size_t heard = 0;
    Rows yesterday;
    for (int day = 90; day < 100; ++day) {
        const Rows today = hearTen(day);
        heard += today.size();
        // Twenty such orders last for about two days of ten customers. Only the second day can be
        // free of repetitions; from the third on they are welcome.
        for (const int row : today) EXPECT_TRUE(day != 91 || !yesterday.contains(row)) << "row " << row;
        yesterday = today;
    }
    // The chapter's orders weigh 20 * 100 against 30 * 10 for the rest, so about 87 of 100
    // customers should ask for them.
    EXPECT_GT(heard, 70u);

    profile->setChapter3Progress(chapter3::notBegun);
    heard = 0;
    for (int attempt = 0; attempt < 10; ++attempt) heard += hearTen(14).size();  // sausage day, played ten times
    // On sausage day every other customer asks for it, which would be 50 of 100. Repeated rows
    // within a day lower that a little.
    EXPECT_GT(heard, 35u);
}
