/*
 * Checks the order tables by reading them as plain text and comparing what the customers say with
 * what they are to get. toppings turns an order text into topping codes, namedIn turns English
 * words into the same codes, and the tests compare the two or count rows. The tests share no
 * state: they read their tables afresh. Cells are reached by bare index, so a row must have a cell
 * for the columns that a test reads.
 */
#include <gtest/gtest.h>

#include <cctype>
#include <map>
#include <set>

#include "Classes/Content/Topping.h"
#include "Tables/Table.h"

namespace {

// The values are cell positions in a row of dialog.csv, so they must follow the order of its
// columns.
enum OrderColumn { FIRST_LINE, SECOND_LINE, NUMBER, ORDER, CUSTOMER_TYPE, WEIGHT, KIND };

// The toppings and flags of an order text, pizza by pizza.
std::vector<Row> toppings(const std::string& order) {
    // "[sa, ch|sa, ch, pe][sa, ch]" becomes two rows: {sa, ch, sa, ch, pe} and {sa, ch}.
    std::vector<Row> pizzas;
    // Without the outer brackets, "][" stands only between two pizzas. The text must not be empty,
    // or substr throws.
    for (const std::string& pizza : split(order.substr(1, order.size() - 2), "][")) {
        pizzas.emplace_back();
        // Both halves go into one row, so a half-and-half pizza counts as one pizza.
        for (const std::string& half : split(pizza, "|"))
            for (const std::string& code : split(half, ", ")) pizzas.back().push_back(code);
    }
    return pizzas;
}

TEST(Orders, AskForToppingsThatTheKitchenKnows) {
    const Row painted = designs("<topping>");
    std::set<std::string> known(painted.begin(), painted.end());
    // These two codes are accepted without a picture of that name. "ch" gets no such help, so the
    // list of designs has to name it.
    known.insert({"sa", "wt"});
    // Castle orders have the smaller choice. Wheat, for one, is missing here, so "wt" fails in an
    // order of kind 1 or 2.
    const std::set<std::string> castle = {"sa", "ch", "pe", "sg", "mu", "ol", "on", "bp", "bn", "pi", "an", "hm", "bl"};
    int number = 0;
    for (const Row& order : readTable("dialog.csv")) {
        // The number grows before it is compared, so the first row must say "1" and no number may
        // be left out or used twice.
        EXPECT_EQ(order[NUMBER], std::to_string(++number)) << "visits name their order by its row";
        EXPECT_GE(std::stoi(order[WEIGHT]), 1) << order[FIRST_LINE];
        EXPECT_LE(toppings(order[ORDER]).size(), 3u) << order[FIRST_LINE];
        const bool forCastle = order[KIND] == "1" || order[KIND] == "2";
        for (const Row& pizza : toppings(order[ORDER])) {
            // Sauce comes first, then cheese: "[ch, sa]" fails. The range needs at least two codes
            // in a pizza, and it covers only the first half of a divided one.
            EXPECT_EQ(Row(pizza.begin(), pizza.begin() + 2), (Row{"sa", "ch"})) << order[FIRST_LINE];
            for (const std::string& code : pizza)
                EXPECT_TRUE((forCastle ? castle : known).contains(code)) << code << " in: " << order[FIRST_LINE];
        }
    }
}

// The toppings that a text calls by their names, sauce and cheese aside.
std::set<std::string> namedIn(std::string text) {
    // std::tolower is undefined for negative values, which the bytes of an accented letter can
    // have as char. Hence the cast.
    const auto lower = [](std::string words) {
        for (char& c : words) c = char(std::tolower(static_cast<unsigned char>(c)));
        return words;
    };
    text = lower(text);
    const auto says = [&text](const std::string& word) {
        // Only the start of a word is checked, so endings don't matter. Looking for "ham" in "sham
        // and ham", the hit at 1 follows a letter, the search goes on from 2, and the hit at 9
        // counts.
        for (std::size_t at = 0; (at = text.find(word, at)) != std::string::npos; ++at)
            if (at == 0 || !std::isalpha(static_cast<unsigned char>(text[at - 1]))) return true;
        return false;
    };
    std::set<std::string> named;
    if (says("wheat")) named.insert("wt");
    for (const ToppingEntry& entry : toppingTable)
        if (isPiece(entry.topping) && (says(lower(entry.singular.english)) || says(lower(entry.plural.english))))
            named.insert(entry.code);
    return named;
}

// The first words may be a riddle, but must not mislead. A player who asks "What?" is told everything.
TEST(Orders, SayWhatTheCustomerWants) {
    for (const Row& order : readTable("dialog.csv")) {
        // The pizzas of an order share one set. So the words must name the right toppings, but not
        // on which pizza they belong.
        std::set<std::string> wanted;
        for (const Row& pizza : toppings(order[ORDER])) wanted.insert(pizza.begin(), pizza.end());
        wanted.erase("sa");
        wanted.erase("ch");
        EXPECT_EQ(namedIn(order[SECOND_LINE]), wanted) << order[SECOND_LINE];
        for (const std::string& code : namedIn(order[FIRST_LINE]))
            EXPECT_TRUE(wanted.contains(code)) << code << " isn't on the pizza: " << order[FIRST_LINE];
    }
}

// On some days many customers want the same sort of pizza. With too few orders for it they would soon repeat each
// other.
TEST(Orders, SufficeForEveryDay) {
    // The rows are counted by the whole order text, so the sequence of the codes matters: "[sa,
    // ch, on, ol]" doesn't count towards "[sa, ch, ol, on]".
    std::map<std::string, int> rows, pizzas, kinds;
    for (const Row& order : readTable("dialog.csv")) {
        ++rows[order[ORDER]];
        ++pizzas[std::to_string(toppings(order[ORDER]).size())];
        ++kinds[order[KIND]];
    }
    const std::map<std::string, int> needed = {
        {"[sa, ch]", 12},     // for the first day, and for vegetarians
        {"[sa, ch, pe]", 6},  // for the first days
        {"[sa, ch, sg]", 6},  // for festivals of one topping, or of several
        {"[sa, ch, mu]", 6}, {"[sa, ch, ol, on]", 6}, {"[sa, ch, pe, sg, mu, ol, on, bp]", 6},
        {"[sa, ch, bl]", 5}, {"[sa, ch, an]", 5},     {"[sa, ch, bn, hm]", 5},
        {"[sa, ch, wt]", 5}, {"[sa, ch, pi]", 5},     {"[sa, ch, hm, bn, pi]", 5},
        {"[sa, ch, ol]", 3},  // for the topping that the player has just bought, whichever it is
        {"[sa, ch, on]", 3}, {"[sa, ch, bp]", 3},     {"[sa, ch, sh]", 3},
        {"[sa, ch, co]", 3}, {"[sa, ch, ck]", 3},     {"[sa, ch, ep]", 3},
    };
    // An order that no row has is added here with the count 0, so it fails the comparison like one
    // with too few rows.
    for (const auto& [order, count] : needed) EXPECT_GE(rows[order], count) << order;
    EXPECT_GE(rows["[sa, ch|sa, ch, pe]"] + rows["[sa, ch, pe|sa, ch]"], 8) << "the day of the half-and-half pizza";
    EXPECT_GE(pizzas["2"], 10);
    EXPECT_GE(pizzas["3"], 6);
    EXPECT_GE(kinds["1"], 8) << "castle guests with one pizza";
    EXPECT_GE(kinds["2"], 8) << "castle guests with two pizzas";
    EXPECT_GE(kinds["3"], 10) << "the time of the convention";
}

TEST(Orders, OfTheFirstCustomersArePlain) {
    const auto orders = readTable("dialog.csv");
    // Row numbers start at 1 below the heading, so row 5 is orders[4].
    for (int row : {5, 6, 8, 9, 10, 11}) EXPECT_EQ(orders[row - 1][ORDER], "[sa, ch]") << "row " << row;
}

TEST(Orders, HaveWordsForEveryCutAndBake) {
    std::map<std::string, int> cuts, bakes;
    const auto isKnown = [](const std::string& pizzas) { return pizzas == "Single" || pizzas == "Multiple"; };
    for (const Row& option : readTable("sliceOptions.csv")) {
        EXPECT_TRUE(isKnown(option[4])) << option[0];
        // The key joins the slices and the number of pizzas, such as "4Single", as the loop at the
        // end spells it.
        ++cuts[option[3] + option[4]];
    }
    for (const Row& option : readTable("cookOptions.csv")) {
        EXPECT_TRUE(isKnown(option[3])) << option[0];
        ++bakes[option[3]];
    }
    for (const std::string pizzas : {"Single", "Multiple"}) {
        for (const std::string slices : {"0", "2", "4", "8"}) EXPECT_GE(cuts[slices + pizzas], 2) << slices << pizzas;
        EXPECT_GE(bakes[pizzas], 2) << pizzas;
    }
}

}  // namespace
