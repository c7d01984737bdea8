/*
 * Loads the table of story visitors and holds the result for the rest of the class. initialize
 * empties the lists, then readRow turns the fields of each row into a QuestItem and sends it to
 * the judges, the attendees or quests_. Costumes and missing skins are settled during loading, so
 * they last until the next initialize, while bracketed numbers in phrases stay as text until
 * parsePhraseID draws them for a visit. canUseSkin stands apart from this and compares a skin with
 * those in skinsHistory_.
 */
#include "Quests/QuestSystem.h"

#include <tuple>

#include "Content/CustomerDetails.h"
#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Content/Season.h"
#include "Engine/System/Files.h"
#include "Engine/System/Random.h"
#include "Widgets/GameLabel.h"

namespace {

constexpr char judgeMark[] = "*PCJudges";
constexpr char attendeeMark[] = "*PCAttendees";

// Puts the visitor in his clothes for the season, if somebody has drawn them.
void dressFor(const std::string& season, std::string& skin) {
    // For "Botanist" and "-winter" it looks for "Botanist-winter#0.plist" and keeps the plain skin
    // if there is none. A skin that already names the season isn't extended twice.
    if (skin.find(season) == std::string::npos && engine::files.exists(skin + season + "#0.plist")) skin += season;
}

// Ordinary people who look like a special visitor.
struct Lookalike {
    const char* special;
    const char* ordinary;
};
constexpr Lookalike lookalikes[] = {{"DeliveryMan", "m038"}, {"steward01", "f012"},   {"steward02", "m019"},
                                    {"steward04", "m010"},   {"steward05", "f016"},   {"steward06", "m034"},
                                    {"Botanist", "f018h"},   {"Pestcontrol", "m024"}, {"bandmate1", "m002"}};

}  // namespace

QuestSystem* QuestSystem::getInstance() {
    static QuestSystem system;
    return &system;
}

// dress() takes the gender from the first letter of these names: "f001pj" gives "f", while
// "b002pa" and "Veggie_Man_pj" give "m".
QuestSystem::QuestSystem()
    : judgeSkins_({"f001pj", "f014pj", "f035pj", "m007pj", "m036pj", "Veggie_Man_pj"}),
      attendeeSkins_({"f003pa", "f005pa", "f021pa", "f023pa", "f025pa", "f026pa", "f027pa", "f029pa", "f038pa",
                      "b002pa", "m001pa", "m002pa", "m004pa", "m008pa", "m017pa", "m019pa", "m023pa", "m026pa"}) {
    // The numbers must stay at one digit, since reaction() puts "_0" before them: 9 gives "_09",
    // but 10 would give "_010".
    for (ShuffledStack<int>* reactions : {&goodReactions_, &mediocreReactions_, &badReactions_})
        reactions->setCards({1, 2, 3, 4, 5, 6, 7, 8, 9});
}

void QuestSystem::initialize(const std::string& fileName) {
    // Emptied first, so that loading again replaces the visitors instead of adding them twice.
    quests_.clear();
    judges_.setCards({});
    attendees_.setCards({});
    const bool winter = seasons::christmas.isOpen(), lunarNewYear = seasons::lunarNewYear.isOpen();
    for (TableReader table(fileName, 14); table.next();) readRow(table, winter, lunarNewYear);
}

void QuestSystem::readRow(const TableReader& table, bool winter, bool lunarNewYear) {
    // An empty field means "not given", which isn't 0.
    const auto amount = [&table](std::size_t column) { return table.text(column).empty() ? -1 : table.number(column); };
    QuestItem item;
    item.id = table.text(0);
    std::tie(item.firstDay, item.lastDay) = parseDay(table.text(1), item.dayRule);
    item.chance = table.number(2);
    // Only the rule and the value are used: ">2" means more than two visits.
    const ConditionType visits = parseConditionRule(table.text(3));
    item.visitRule = visits.rule;
    item.visitCount = visits.value;
    item.appearance = parseDayTime(table.text(4));
    item.condition = parseConditionRule(table.text(5));
    item.skin = table.text(6);
    item.gender = table.text(7);
    item.orderDialogue = table.text(8);
    // Column 9 has two meanings: a row number of the order table for "standard" dialogue,
    // otherwise the order itself.
    if (item.orderDialogue == "standard")
        item.dialogRow = table.number(9);
    else
        item.orders = parseOrder(table.text(9));
    item.questRatio = amount(10);
    item.extraAmount = amount(11);
    item.amount = amount(12);
    item.reactionBad = table.text(13);
    item.reactionMediocre = table.text(14);
    item.reactionGood = table.text(15);
    item.voice = table.text(16);
    item.noPatienceClock = table.number(17) == 1;

    // These leave before the skin is settled, because the mark is no real skin; dress() deals them
    // one when they are picked.
    if (item.skin == judgeMark || item.skin == attendeeMark) {
        (item.skin == judgeMark ? judges_ : attendees_).add(std::move(item));
        return;
    }
    if (item.skin.empty()) {
        // Drawn once per load, so the visitor looks the same each time he comes until the table is
        // read again.
        item.skin = GameManager::getInstance()->getRandomCustomerSkin(item.gender);
    } else if (!isOrdinarySkin(item.skin)) {
        if (winter) dressFor("-winter", item.skin);
        if (lunarNewYear) dressFor(gameLanguage() == "ko" ? "-lunar-ko" : "-lunar-zh", item.skin);
    }
    quests_.push_back(std::move(item));
}

std::set<std::string> QuestSystem::getQuestsIDs() const {
    std::set<std::string> ids;
    for (const QuestItem& item : quests_) ids.insert(item.id);
    return ids;
}

// --- Fields

std::pair<int, int> QuestSystem::parseRange(const std::string& text) {
    // "5-8" gives 5 and 8, and a single "7" gives 7 and 7, which dayInRange takes as exactly that
    // day.
    const auto dash = text.find('-');
    if (dash == std::string::npos) return {stringToInt(text), stringToInt(text)};
    return {stringToInt(text.substr(0, dash)), stringToInt(text.substr(dash + 1))};
}

// Removes the sign before the numbers are read: ">10" sets GREATER and returns 10 and 10.
std::pair<int, int> QuestSystem::parseDay(std::string text, QuestComparisonRule& rule) {
    rule = QuestComparisonRule::EQUAL;
    if (replace(text, ">", ""))
        rule = QuestComparisonRule::GREATER;
    else if (replace(text, "<", ""))
        rule = QuestComparisonRule::LESS;
    return parseRange(text);
}

// "funds<1000" becomes the name "funds", LESS and 1000. The signs are tried in the order of the
// list, not of the text, so a field should hold just one: ">=" would be split at "=" and leave ">"
// in the name.
ConditionType QuestSystem::parseConditionRule(const std::string& text) {
    constexpr std::pair<char, QuestComparisonRule> signs[] = {
        {'=', QuestComparisonRule::EQUAL}, {'>', QuestComparisonRule::GREATER}, {'<', QuestComparisonRule::LESS}};
    for (const auto& [sign, rule] : signs) {
        const auto place = text.find(sign);
        if (place != std::string::npos) return {text.substr(0, place), rule, stringToInt(text.substr(place + 1))};
    }
    // Without a sign the text serves as both name and value: a plain "2" in the visits column
    // means exactly two visits.
    return {text, QuestComparisonRule::EQUAL, stringToInt(text)};
}

// Words other than the three tested here count as "during", so "during,first" gives DURING_FIRST.
// The part after the comma is ignored for "pre", "post" and "first".
QuestAppearenceTime QuestSystem::parseDayTime(const std::string& text) {
    const auto comma = text.find(',');
    const std::string time = text.substr(0, comma);
    if (time == "pre") return QuestAppearenceTime::PRE;
    if (time == "post") return QuestAppearenceTime::POST;
    if (time == "first") return QuestAppearenceTime::FIRST;
    const bool first = comma != std::string::npos && text.substr(comma + 1) == "first";
    return first ? QuestAppearenceTime::DURING_FIRST : QuestAppearenceTime::DURING;
}

// Replaces the first bracketed number by a random one from 1 up to it: "hello_[3]" becomes
// "hello_1", "hello_2" or "hello_3". Text without brackets, or with nothing between them, comes
// back unchanged.
std::string QuestSystem::parsePhraseID(const std::string& text) {
    const auto open = text.find('['), close = text.find(']');
    if (open == std::string::npos || close == std::string::npos || close < open + 2) return text;
    // At least 1, so that "[0]" still leaves randomBelow something to choose from.
    const int choices = std::max(stringToInt(text.substr(open + 1, close - open - 1)), 1);
    const std::uint32_t chosen = engine::randomBelow(std::uint32_t(choices)) + 1;
    return text.substr(0, open) + std::to_string(chosen) + text.substr(close + 1);
}

std::vector<PizzaDefinition> QuestSystem::parseOrder(const std::string& text) {
    return parseOrderText(text);
}

std::vector<PizzaDefinition> QuestSystem::evalMacrosForOrder(const std::vector<PizzaDefinition>& order,
                                                             const std::set<Topping>& kitchenToppings) {
    return expandOrder(order, kitchenToppings);
}

// --- Skins

bool QuestSystem::canUseSkin(const std::string& skin) const {
    for (const std::string& taken : skinsHistory_) {
        if (taken.find(skin) != std::string::npos) return false;  // `taken` may be the same person in a costume
        // Works one way: while "DeliveryMan" is in the history, "m038" is refused, but "m038"
        // doesn't keep "DeliveryMan" out.
        for (const Lookalike& lookalike : lookalikes)
            if (taken == lookalike.special && skin == lookalike.ordinary) return false;
    }
    return true;
}
