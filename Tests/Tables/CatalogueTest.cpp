/*
 * Reads the game's CSV tables and checks them against what the code expects of them: column
 * counts, tags, text lengths, and the items, stories, reviews and achievements that have to exist.
 * Columns are addressed by number, so moving a column in a table means changing the numbers here.
 * Several tests first gather rows in a map or set and then ask it for the entries they need. The
 * lists of tags and counters are written out by hand and have to grow with the game.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <map>
#include <set>

#include "Tables/Table.h"

namespace {

using testing::Contains;
using testing::UnorderedElementsAre;

TEST(Tables, HaveTheColumnsThatTheGameReads) {
    const std::map<std::string, std::size_t> columns = {
        {"dialog.csv", 8},  {"sliceOptions.csv", 5}, {"cookOptions.csv", 4}, {"items.csv", 15},      {"news.csv", 5},
        {"quests.csv", 18}, {"stories.csv", 8},      {"reviews.csv", 5},     {"achievement.csv", 13}};
    for (const auto& [name, count] : columns) {
        const auto rows = readTable(name);
        // A table without rows would pass the loop below unnoticed.
        EXPECT_FALSE(rows.empty()) << name;
        for (const Row& row : rows) EXPECT_EQ(row.size(), count) << name << ": " << row[0] << " " << row[1];
    }
}

// A tag that the game doesn't fill in disappears from the speech bubble without any warning.
TEST(Tables, UseOnlyTagsThatGetFilled) {
    const std::set<std::string> tags = {"pause",
                                        "newline",
                                        "Player’s Restaurant Name",
                                        "Rizuzuvoda Invest Fund",
                                        "DoRere Invest Fund",
                                        "missing ch1 toppings",
                                        "dorere_time"};
    // A multimap, because dialog.csv has texts in two columns, 0 and 1.
    const std::multimap<std::string, std::size_t> texts = {
        {"dialog.csv", 0}, {"dialog.csv", 1}, {"stories.csv", 1}, {"news.csv", 2}, {"reviews.csv", 1}};
    for (const auto& [name, column] : texts) {
        for (const Row& row : readTable(name)) {
            // The part before the first "[" is plain text, so the loop starts at 1. "Hi [pause]
            // there" is split into "Hi " and "pause] there", and cutting the latter at "]" leaves
            // the tag "pause". In "[pause there" no "]" is found, so the whole rest is looked up
            // and refused.
            const Row parts = split(row[column], "[");
            for (std::size_t n = 1; n < parts.size(); ++n)
                EXPECT_TRUE(tags.contains(parts[n].substr(0, parts[n].find(']')))) << name << ": " << row[column];
        }
    }
}

// A text longer than its limit would be shrunk until it fits, and be hard to read.
TEST(Tables, SayWhatFitsTheBubbleAndTheScreen) {
    // For each table, the column of the text and the most letters it may have.
    const std::map<std::string, std::pair<std::size_t, std::size_t>> limits = {
        {"stories.csv", {1, 120}}, {"dialog.csv", {0, 100}}, {"reviews.csv", {1, 120}}, {"news.csv", {2, 130}}};
    for (const auto& [name, limit] : limits) {
        for (const Row& row : readTable(name)) {
            std::string text;
            // Pauses aren't shown, so they don't count. Other tags do count, as they are written,
            // brackets included.
            for (const std::string& part : split(row[limit.first], "[pause]")) text += part;
            // Counts letters instead of bytes. In UTF-8 each further byte of a letter has the form
            // 10xxxxxx and is skipped, so the three bytes of ’ count as one letter.
            const auto letters = std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; });
            EXPECT_LE(std::size_t(letters), limit.second) << name << ": " << text;
            EXPECT_EQ(text.find_first_of("'\""), std::string::npos) << "a typewriter’s quote in " << text;
        }
    }
}

TEST(Items, AreThereWhenTheGameLooksForThem) {
    // Kinds of items with numbers of their own, and the name under which designs() lists their
    // looks. All other kinds share one numbering and the looks of "<decoration>".
    const std::map<std::string, std::string> patterns = {
        {"WALL", "<wall>"}, {"FLOOR", "<floor>"}, {"PIZZABOX", "<box>"}, {"EXTERIOR", "<exterior>"}};
    std::map<std::string, Row> items;  // by number, or as "WALL3" if the kind has numbers of its own
    std::multiset<std::string> firstDay;
    int winterGifts = 0;
    for (const Row& item : readTable("items.csv")) {
        const bool own = patterns.contains(item[1]);
        // emplace() refuses a key that is already there, so a number used twice fails. Wall 3 and
        // table 3 don't clash, as their keys are "WALL3" and "3".
        EXPECT_TRUE(items.emplace((own ? item[1] : "") + item[0], item).second) << item[0] << " " << item[10];
        EXPECT_THAT(designs(own ? patterns.at(item[1]) : "<decoration>"), Contains(item[9]));
        // Walls, floors, boxes, exteriors and tables keep their kind, and everything else becomes
        // "decoration". The set can then be compared without naming the single decorations.
        if (item[2] == "DEFAULT") firstDay.insert(own || item[1] == "TABLE" ? item[1] : "decoration");
        // The comparison is 0 or 1, so this counts the matching rows.
        winterGifts += item[2] == "CHRISTMAS_19";
    }
    // The achievement for decorating doesn't count the decorations of the first day: there must be exactly three.
    EXPECT_THAT(firstDay,
                UnorderedElementsAre("WALL", "FLOOR", "PIZZABOX", "TABLE", "decoration", "decoration", "decoration"));
    EXPECT_EQ(winterGifts, 12);

    EXPECT_EQ(items["64"][1], "DECOR") << "the cactus: the second night waits for it";
    // Kind and name are joined to check both at once: "COUNTER_ITEM" and "Manubis".
    EXPECT_EQ(items["133"][1] + items["133"][10], "COUNTER_ITEManubis") << "Zovozazizo’s gift opens the third chapter";
    EXPECT_EQ(items["59"][9], "object_jukebox");
    // Plain numbers belong to the shared numbering, while a box is looked up with its kind in
    // front.
    for (const std::string number : {"25", "100", "115", "116", "148", "149", "PIZZABOX13", "PIZZABOX22"})
        EXPECT_TRUE(items.contains(number)) << number;
}

TEST(News, AlwaysHasSomethingToSay) {
    // Tags by story key. A multiset keeps equal tags apart, so its size is the number of stories
    // for that key.
    std::map<int, std::multiset<std::string>> tags;
    for (const Row& story : readTable("news.csv")) tags[std::stoi(story[0])].insert(story[4]);

    // Asking for an unknown key creates an empty set, so a key without stories fails the check
    // instead of stopping the test.
    EXPECT_GE(tags[-9].size(), 6u);
    EXPECT_FALSE(tags[-10].empty());
    // The empty tag is that of a story with no condition in its tag column. A key whose stories
    // are all tagged isn't enough here.
    for (int key : {-3, -4, -5, -19, -20, -21}) EXPECT_TRUE(tags[key].contains("")) << key;
    // Both variants are needed for each of the seven keys.
    for (int key = -17; key <= -11; ++key) EXPECT_TRUE(tags[key].contains("a1") && tags[key].contains("a2")) << key;
    for (int key : {-18, -22, -23, -24, -25, -26}) EXPECT_TRUE(tags[key].contains("a0")) << key;
    for (int key = -321; key <= -300; ++key) EXPECT_FALSE(tags[key].empty()) << key;
    // Some stories announce a review by the critic (key -7) or a customer (key -6). There must be one for each number
    // of stars, and one for a critic who hasn't been here yet (0 stars).
    for (int stars = 0; stars <= 5; ++stars) {
        const std::string tag = "r" + std::to_string(stars);
        // The whole tag column has to match, comma and space included: for three stars it is "r3,
        // c1".
        EXPECT_TRUE(tags[-7].contains(tag + ", c1")) << tag;
        // Customers need no story for 0 stars, only the critic does.
        EXPECT_TRUE(stars == 0 || tags[-6].contains(tag)) << tag;
    }
}

TEST(Reviews, ExistForEveryPizza) {
    std::map<std::string, int> ordinary, kept;
    // A review with an empty column 3 is ordinary and counted by its stars. Any other is kept for
    // the name in that column and counted there, whatever its stars. Both branches yield a
    // counter, so the increment applies to the chosen one.
    for (const Row& review : readTable("reviews.csv")) ++(review[3].empty() ? ordinary[review[0]] : kept[review[3]]);
    // Five is the least choice for each number of stars.
    for (const std::string stars : {"1", "2", "3", "4", "5"}) EXPECT_GE(ordinary[stars], 5) << stars;
    EXPECT_EQ(ordinary["0"], 0) << "it would turn up for every number of stars";
    EXPECT_EQ(kept["Vorerava"], 1);
    EXPECT_GE(kept["Mascot"], 3);
}

TEST(Achievements, CanBeReached) {
    // The c of "сheese" is a Cyrillic letter, and must stay one: saved games know the variable by this spelling.
    const std::set<std::string> counters = {"total_pizzas",
                                            "total_revenue",
                                            "toppings_unlocked",
                                            "total_upgrades_unlocked",
                                            "current_day",
                                            "no_refund",
                                            "served_customers",
                                            "all_customers_happy",
                                            "great_pizza_without_what",
                                            "rating_stars",
                                            "purchase_decor_items",
                                            "activate_tv",
                                            "activate_gold_pizzabox",
                                            "activate_cat_decor",
                                            "total_\u0441heese_pizzas",
                                            "total_pepperoni_pizzas",
                                            "total_half_pizzas",
                                            "total_sausage_pizzas",
                                            "total_mushroom_pizzas",
                                            "total_supreme_pizzas",
                                            "total_pineapple_pizzas",
                                            "total_anchovy_pizzas",
                                            "total_wheat_pizzas",
                                            "help_saucesayers",
                                            "help_zovozazizo",
                                            "deliver_good_pizzas",
                                            "doruziv_position",
                                            "good_pizzas_day1",
                                            "balance_for_8_days",
                                            "lazy_day",
                                            "earn_bears",
                                            "feed_both_hobos",
                                            "see_dog",
                                            "help_math_student",
                                            "help_poet",
                                            "help_daters",
                                            "special_customers_visits",
                                            "critic_stars",
                                            "serve_magician",
                                            "serve_traveler",
                                            "serve_fireman",
                                            "serve_vampire",
                                            "serve_athlete",
                                            "ignore_gang_member",
                                            "make_pizza_art",
                                            "help_basil_steward",
                                            "help_wheat_steward",
                                            "help_pork_steward",
                                            "help_anchovy_steward",
                                            "help_pineapple_steward",
                                            "xmas_19_event_completed",
                                            "pizza_my_heart_completed",
                                            "your_buggest_fan_completed",
                                            "dracula_guest_served",
                                            "halloween_event_completed"};
    // Rows read so far, by the number in column 0. As it is filled while reading, an achievement
    // has to stand below the one it follows.
    std::map<std::string, Row> earlier;
    std::set<std::string> keys;
    for (const Row& row : readTable("achievement.csv")) {
        // Adds the achievement's name column to each failure message inside of the loop.
        SCOPED_TRACE(row[2]);
        // With a goal of 0 it would be reached before anything was done.
        EXPECT_GE(std::stoi(row[4]), 1);
        // Reads as "if it is this counter, then at most 8". Rows with other counters pass at once.
        EXPECT_TRUE(row[5] != "dracula_guest_served" || std::stoi(row[4]) <= 8)
            << "eight monsters come in a night, and after the first good one the castle stays closed";
        EXPECT_TRUE(counters.contains(row[5])) << row[5];
        EXPECT_THAT(designs("<achievement icon>"), Contains(row[10]));
        // Column 12 may be empty in many rows, but a key that is given may appear only once.
        EXPECT_TRUE(row[12].empty() || keys.insert(row[12]).second) << row[12];
        if (!row[6].empty()) {
            // ASSERT leaves the test here, so the next two lines don't read columns of a row that
            // isn't there.
            ASSERT_TRUE(earlier.contains(row[6])) << "follows an achievement that nobody has";
            // Steps of a chain count the same thing, and each needs more than the one before:
            // after a goal of 10, another 10 fails and 11 passes.
            EXPECT_EQ(earlier[row[6]][5], row[5]);
            EXPECT_LT(std::stoi(earlier[row[6]][4]), std::stoi(row[4]));
        }
        // Added only after the checks, so that no achievement can follow itself. A number used
        // twice fails here.
        EXPECT_TRUE(earlier.emplace(row[0], row).second);
    }
}

}  // namespace
