// What people write into tables by hand, slips of the pen included.
#include "Customers/DialogueSystem.h"
#include "Engine/System/Device.h"
#include "OwnTables.h"
#include "Shell/AmountText.h"

namespace {

// Writes small tables with typical mistakes, has the game load them and looks at what is left, at
// the defaults that fill the gaps and at the number of complaints in the log. A bad row may cost
// only itself: the others must keep their numbers and values. The last test needs no table and
// checks how money and time are written in several languages.
class TextTables : public OwnTables {};

using Rows = std::vector<TableRow>;

}  // namespace

TEST_F(TextTables, ReadLinesOfAnySystem) {
    const Rows rows = {{"a", "b"}, {}, {"c"}};
    for (const std::string end : {"\n", "\r\n", "\r"}) {
        // The doubled line end makes an empty line, which has to stay as an empty row so that
        // later rows keep their numbers. The one at the end of the file adds no row.
        write("lines.csv", "a#b" + end + end + "c" + end);
        EXPECT_EQ(loadCSVFile("lines.csv", "#", false), rows);
        // The same content with a heading to skip and no line end after the last row; both must
        // read alike.
        write("lines.csv", "heading\na#b" + end + end + "c");
        EXPECT_EQ(loadCSVFile("lines.csv", "#", true), rows);
    }
    EXPECT_EQ(loadCSVFile("nowhere.csv", "#", false), Rows());
    for (const auto& [text, fields] :
         {std::pair<std::string, std::size_t>{"", 0}, {"a", 1}, {"a##c", 3}, {"a#b#", 4}}) {
        TableRow row;
        EXPECT_EQ(split(text, "#", row).size(), fields) << text;
    }
}

TEST_F(TextTables, LeaveBadRowsOutAndKeepTheNumbersOfTheOthers) {
    // Rows 2 to 6 are too short, empty, or have a word, a blank or a number too large for an int
    // where a number belongs. Row 7 only has an unknown topping, which is dropped while the order
    // stays.
    write(GameManager::kDialogFilename,
          std::vector<std::string>{"Good#Again#1#[sa, ch]##10#0#0", "Short#Again#2", "",
                                   "Word#Again#four#[sa, ch]##10#0#0", "Blank#Again#5#[sa, ch]## #0#0",
                                   "Huge#Again#6#[sa, ch]##99999999999#0#0", "Code#Again#7#[sa, pepper, pe]##10#0#0"});
    logged("");
    game->loadDialog();
    std::map<int, std::vector<Topping>> orders;
    // Rows that are left out still count, so the last order keeps number 7 and doesn't move up to
    // 2.
    for (const PizzaOrder& order : game->getOrders()) orders[order.rowNumber] = order.pizzas.at(0).toppings;
    EXPECT_EQ(orders, (std::map<int, std::vector<Topping>>{{1, {Topping::SAUCE, Topping::CHEESE}},
                                                           {7, {Topping::SAUCE, Topping::PEPPERONI}}}));
    EXPECT_EQ(logged("Dialog/dialog.csv, row "), 5);
}

TEST_F(TextTables, PriceDecorationByItsTier) {
    // Of two rows for the same kind the first one counts, which is why poster 2 costs 200 and not
    // 2.
    write(GameManager::kItemsTierPriceMoneyFilename, std::vector<std::string>{"POSTER#100#200#300", "POSTER#1#2#3"});
    write(GameManager::kItemsTierPriceCoinFilename, std::vector<std::string>{"POSTER#10#20#30"});
    // The seventh field is the tier and the eighth tells coins from money: tier 2 gives 20 coins
    // for poster 1 and 200 in money for poster 2. Only poster 1 has both a number of frames and a
    // delay, so the others stand still with one frame.
    write(GameManager::kItemsFilename,
          std::vector<std::string>{"1#POSTER#CATS#wall#3:0.15#1#2#1##cat#Cat##NEON#4#BIG", "2#POSTER#CATS#wall#3##2#0",
                                   "3#POSTER###:####-1", "4#RUG#####1#0#5", "5#POSTER###-2:x#high"});
    game->loadItems();
    const std::tuple<int, int, float> expected[] = {{20, 3, 0.15f}, {200, 1, 0}, {-1, 1, 0}};
    for (unsigned id = 1; id <= 3; ++id) {
        const InteriorItem item = game->getInteriorItemByID("POSTER", id);
        EXPECT_EQ(std::tuple(item.price, item.frameCount, item.frameDelay), expected[id - 1]) << id;
    }
    EXPECT_TRUE(game->getInteriorItemByID("POSTER", 1).big);
    EXPECT_EQ(game->getInteriorItemByID("RUG", 4).price, 0) << "no prices for rugs";
    // One of the five rows is gone: the last has words where numbers belong.
    EXPECT_EQ(game->getInteriorItemsByTypes({}, true).size(), 4u);
}

TEST_F(TextTables, TagNewsWithTheirConditions) {
    // Tags may have spaces around them, be unknown or end in a stray comma without spoiling the
    // rest. The third row has no field for tags and is left out.
    write(GameManager::kNewsFilename,
          std::vector<std::string>{"-7#0#Stars#2#l, c2 ,ip0,i3,X1,r4,", "5#1#Hobo#0#h3,f1,iz,y2,a6", "6#1#Short#0"});
    game->loadNewsStories();
    // The two references below would be invalid with a shorter table, so the test stops here if
    // the count is wrong.
    ASSERT_EQ(game->getNewsTable().size(), 2u);
    const NewsStory &stars = game->getNewsTable()[0], &hobo = game->getNewsTable()[1];
    EXPECT_TRUE(stars.averageReviewFollows && stars.criticReviewFollows);
    // A condition that no tag mentions keeps -1, which differs from a condition of 0, as the
    // second story has for the same field.
    EXPECT_EQ(std::tuple(stars.reviewVariant, stars.rizuzuvodaCondition, stars.reviewStars, stars.dorereCondition),
              std::tuple(2, 0, 4, -1));
    EXPECT_EQ(std::tuple(hobo.hoboVisits, hobo.fundsCondition, hobo.dorereCondition, hobo.overallRating,
                         hobo.reviewVariant, hobo.criticReviewFollows),
              std::tuple(3, 1, 0, 2, 6, false));
}

TEST_F(TextTables, NameTheLinesThatTalksLeadTo) {
    DialogueSystem* dialogues = DialogueSystem::getInstance();
    // Later rows replace earlier ones with the same name, so "hi" says Hello. A target is either
    // another line or "do:" with an action; "nowhere" and a bare "do:" are the two broken ones.
    write(GameManager::kDialogueSystemFilename,
          std::vector<std::string>{"hi#Old", "hi#Old#NO##bye", "hi#Hello#YES#yes#do:place_order#bye#Sure",
                                   "bye#Bye#OKAY##nowhere", "gone#Gone#OKAY##do:"});
    logged("");
    game->loadDialogueSystem();
    EXPECT_EQ(logged("Broken dialog ID found"), 2);
    const DialogueItem line = dialogues->getDialogueItem("hi");
    EXPECT_EQ(line.text, "Hello");
    ASSERT_EQ(line.buttons.size(), 2u);
    EXPECT_EQ(line.buttons[0].kind, DialogueButton::YES);
    EXPECT_EQ(line.buttons[0].extraText, "Sure");
    EXPECT_EQ(line.buttons[1].kind, DialogueButton::NONE) << "words are written in capitals";
    EXPECT_EQ(line.buttons[1].target, "bye");

    // The second button has no kind but leads somewhere, so it counts. The first has neither and
    // must not become a button.
    const DialogueButtonItem nothing, follows(DialogueButton::NONE, "bye", "");
    const std::string first = dialogues->addGeneratedPhrase("One", nothing, follows);
    EXPECT_EQ(dialogues->getDialogueItem(first).buttons.size(), 1u);
    game->loadDialogueSystem();
    EXPECT_EQ(dialogues->getDialogueText(first), "");
    // Loading again forgets generated phrases but doesn't reuse their names, so a name kept from
    // before can't lead to a new phrase.
    EXPECT_NE(dialogues->addGeneratedPhrase("Two", nothing, nothing), first);
}

TEST_F(TextTables, SpeakTheLanguageOfThePlayerWhereTheyCan) {
    write("Dialog/dialog_ru.csv", std::vector<std::string>{"Privet#Da#1#[sa, ch]##10#0#0"});
    engine::Device::setLanguage("ru");
    // The language is looked at while loading, so the tables have to be read again after the
    // change.
    game->reload();
    EXPECT_EQ(game->getOrders().size(), 1u);
    EXPECT_FALSE(game->getNewsTable().empty()) << "nobody has translated them";
}

TEST_F(TextTables, WriteMoneyAndTimeShort) {
    // Sums are in cents. The short form drops only a fraction of zero: 10.00K becomes 10K, but
    // 1.50M stays. Digits are cut and not rounded, or 99'999'999 would turn into 1000.00K. The
    // smallest int has no positive counterpart of its size, so its sign needs care.
    const std::tuple<int, const char*, const char*> sums[] = {{0, "0.00", "0"},
                                                              {-1, "-0.01", "-0.01"},
                                                              {-100, "-1.00", "-1"},
                                                              {999'999, "9999.99", "9999.99"},
                                                              {1'000'000, "10.00K", "10K"},
                                                              {99'999'999, "999.99K", "999.99K"},
                                                              {150'000'000, "1.50M", "1.50M"},
                                                              {INT32_MIN, "-21.47M", "-21.47M"}};
    for (const auto& [cents, full, brief] : sums) {
        EXPECT_EQ(getMoneyString(cents, false), full);
        EXPECT_EQ(getMoneyString(cents, true), brief);
    }
    // Half a minute rounds up, 3630 giving 1h:1m, but never to a sixtieth minute: 7199 stays at
    // 1h:59m. From a day on, seconds are dropped, so 86'459 ends in 0m.
    const std::pair<std::uint32_t, const char*> times[] = {
        {75, "01:15"},    {3599, "59:59"},     {3600, "1h:0m"},      {3630, "1h:1m"},
        {7199, "1h:59m"}, {86'399, "23h:59m"}, {86'459, "1d:0h:0m"}, {90'061, "1d:1h:1m"}};
    for (const auto& [seconds, text] : times) EXPECT_EQ(getTimeString(seconds), text);
    // A countdown has no hours and lets the minutes run on: 66 * 60 + 40 = 4000.
    EXPECT_EQ(getCountDownTimeString(4000), "66:40");
    // English keeps the half of the day as it was passed in, the other two count to 24. Noon must
    // not become 24:15 there, and the minus sign and the decimal comma follow the language.
    const struct {
        const char *language, *money, *noon, *evening, *midnight;
    } languages[] = {{"en", "-2.50", "12:15pm", "10:00PM", "0:00AM"},
                     {"ja", "ー2.50", "12:15", "22:00", "0:00"},
                     {"de", "-2,50", "12:15", "22:00", "0:00"}};
    for (const auto& [language, money, noon, evening, midnight] : languages) {
        engine::Device::setLanguage(language);
        EXPECT_EQ(getMoneyString(-250, false), money);
        EXPECT_EQ(getHourString("12:15", "pm"), noon);
        EXPECT_EQ(getHourString("10:00", "PM"), evening);
        EXPECT_EQ(getHourString("0:00", "AM"), midnight);
    }
}
