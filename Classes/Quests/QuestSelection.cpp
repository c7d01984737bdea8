// Which visitors come on a day.
#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestSystem.h"

namespace {

constexpr char steward[] = "Steward";
constexpr char rematchVisitor[] = "Zovozazizo";

// These come even when the shop can't make what they want.
bool comesRegardless(const QuestItem& item) {
    return item.skin == "Botanist" || item.skin == "Food_Critic";
}

// Turns categories in the order, such as "meats", into toppings. False when the shop has nothing from a category.
bool expandOrders(QuestItem& item) {
    // A visitor who orders nothing is fine. This must be asked before the expansion, because
    // afterwards an empty order means that it failed.
    if (item.orders.empty()) return true;
    item.orders = QuestSystem::evalMacrosForOrder(item.orders, {});
    return !item.orders.empty();
}

}  // namespace

// Reads as "left rule right": 3 visits against a count of 2 pass GREATER and fail LESS. A negative
// right side means no limit and has to be caught before the comparison.
bool QuestSystem::execRule(int left, int right, QuestComparisonRule rule) {
    if (right < 0) return true;
    switch (rule) {
        case QuestComparisonRule::GREATER:
            return left > right;
        case QuestComparisonRule::EQUAL:
            return left == right;
        case QuestComparisonRule::LESS:
            return left < right;
    }
    return false;
}

// May give different answers for the same day, since a range under EQUAL is drawn anew at each
// call.
bool QuestSystem::dayInRange(int day, std::pair<int, int> range, QuestComparisonRule rule) {
    const auto [first, last] = range;
    if (first == 0 && last == 0) return true;
    // GREATER and LESS look at the first day alone: ">10" is stored as 10 and 10 and holds from
    // day 11 on.
    if (rule != QuestComparisonRule::EQUAL) return rule == QuestComparisonRule::GREATER ? day > first : day < first;
    if (day < first || day > last) return false;
    // For days 5 to 8, each of the four days has a chance of one in four, so the visitor may come
    // on several of them or on none. The check above keeps the span at 1 or more.
    return first == last || first + int(engine::randomBelow(std::uint32_t(last - first + 1))) == day;
}

// Days 5 to 8 or ">7" make a random visitor, who competes in addRandomVisit; exactly day 7, or 0
// and 0, a fixed one for addFixedVisits.
bool QuestSystem::isRandomCharacter(const QuestItem& item) {
    return item.lastDay > 0 && !(item.firstDay == item.lastDay && item.dayRule == QuestComparisonRule::EQUAL);
}

// Works on a copy, so the item in quests_ keeps its brackets and the next visit draws again. Each
// field draws its own number.
QuestItem QuestSystem::applyRandomForFields(QuestItem item) {
    for (std::string* field : {&item.orderDialogue, &item.voice, &item.skin}) *field = parsePhraseID(*field);
    return item;
}

// An item without orders passes, since there is no topping to fail.
bool QuestSystem::isToppingsAvailableForOrder(const QuestItem& item) {
    const auto available = [](Topping topping) {
        return topping == Topping::ANY || GameManager::getInstance()->toppingAvailable(topping);
    };
    return std::all_of(item.orders.begin(), item.orders.end(), [&available](const PizzaDefinition& pizza) {
        return std::all_of(pizza.toppings.begin(), pizza.toppings.end(), available) &&
               std::all_of(pizza.secondHalfToppings.begin(), pizza.secondHalfToppings.end(), available);
    });
}

bool QuestSystem::isDue(const QuestItem& item, const std::vector<std::string>& tags) const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (item.id == steward && profile->getStewardsStoryOver()) return false;
    return execRule(profile->getSpecialCharacterCounter(item.id), item.visitCount, item.visitRule) &&
           conditionPassed(item.condition, tags);
}

std::vector<QuestItem> QuestSystem::getQuestsForDay(int day, QuestAppearenceTime time,
                                                    const std::vector<std::string>& tags) {
    std::vector<QuestItem> visits;
    if (time == QuestAppearenceTime::PRE) addForcedVisit(tags, visits);
    // A forced customer named by his dialogue has the day to himself: the other times return an
    // empty list here. It has to follow addForcedVisit, which puts him into PRE.
    if (comesAlone()) return visits;
    if (time != QuestAppearenceTime::PRE && time != QuestAppearenceTime::POST) addRandomVisit(day, time, tags, visits);
    addFixedVisits(day, time, tags, visits);
    // Comes last because the judges of the derovoz day are inserted at the front, ahead of the
    // visits gathered so far.
    if (time == QuestAppearenceTime::DURING) addConventionCrowd(visits);
    return visits;
}

void QuestSystem::addRandomVisit(int day, QuestAppearenceTime time, const std::vector<std::string>& tags,
                                 std::vector<QuestItem>& visits) const {
    // One throw for all items: with luck 30, a chance of 31 passes and one of 30 doesn't. A chance
    // of 100 passes every throw, 0 none.
    const int luck = int(engine::randomBelow(100));
    std::vector<QuestItem> candidates;
    for (const QuestItem& item : quests_) {
        if (!isRandomCharacter(item) || item.appearance != time ||
            !dayInRange(day, {item.firstDay, item.lastDay}, item.dayRule) || luck >= item.chance || !isDue(item, tags))
            continue;
        QuestItem visit = item;
        if (expandOrders(visit) && (visit.dialogRow != 0 || isToppingsAvailableForOrder(visit)))
            candidates.push_back(std::move(visit));
    }
    if (candidates.empty()) return;
    // A player who has lost to the chef from the city plays the day again: it must bring the chef again.
    const auto rematch = std::find_if(candidates.begin(), candidates.end(), [](const QuestItem& visit) {
        return visit.id == rematchVisitor && PlayerProfile::getInstance()->getZovozazizoFailedFlag();
    });
    // Candidates are equally likely here, whatever their chance was; at most one random visitor
    // comes per call.
    const std::size_t drawn = engine::randomBelow(std::uint32_t(candidates.size()));
    visits.push_back(applyRandomForFields(rematch != candidates.end() ? *rematch : candidates[drawn]));
}

// Looks at the dialogue only. A forced customer named by id leaves the rest of the day as it is.
bool QuestSystem::comesAlone() const {
    return !forcedCustomer_.empty() && std::ranges::any_of(quests_, [this](const QuestItem& item) {
        return item.orderDialogue == forcedCustomer_;
    });
}

void QuestSystem::addForcedVisit(const std::vector<std::string>& tags, std::vector<QuestItem>& visits) const {
    for (const QuestItem& item : quests_) {
        // Named by id, he must be due; named by dialogue, he comes whatever his visit count or
        // condition. Day, chance and time of day don't matter in either case.
        const bool named = item.id == forcedCustomer_ && isDue(item, tags);
        if (forcedCustomer_.empty() || (!named && item.orderDialogue != forcedCustomer_)) continue;
        QuestItem visit = applyRandomForFields(item);
        if (expandOrders(visit)) visits.push_back(std::move(visit));
    }
}

void QuestSystem::addFixedVisits(int day, QuestAppearenceTime time, const std::vector<std::string>& tags,
                                 std::vector<QuestItem>& visits) const {
    for (const QuestItem& item : quests_) {
        if (item.appearance != time || isRandomCharacter(item)) continue;
        if (item.id == "Dadad Slice" && !PlayerProfile::getInstance()->isGrownUp()) continue;
        if (!dayInRange(day, {item.firstDay, item.lastDay}, item.dayRule) || !isDue(item, tags)) continue;
        QuestItem visit = applyRandomForFields(item);
        if (!expandOrders(visit) || (!isToppingsAvailableForOrder(visit) && !comesRegardless(item))) continue;
        visits.push_back(std::move(visit));
        // Set after the last check, so a visitor who stays away doesn't count.
        if (isSpecialContent(item.condition)) GameManager::getInstance()->setHadSpecialContentToday(true);
    }
}

// Matches the condition's name only and doesn't ask whether the condition holds, nor for the day
// or visit count. A visitor whose order can't be expanded stays in the list with an empty order.
std::vector<QuestItem> QuestSystem::getQuestsForCondition(QuestAppearenceTime time,
                                                          const std::set<std::string>& names) const {
    std::vector<QuestItem> visits;
    for (const QuestItem& item : quests_) {
        if (item.appearance != time || !names.count(item.condition.name)) continue;
        visits.push_back(applyRandomForFields(item));
        expandOrders(visits.back());
    }
    return visits;
}

// Checks the visit count but not the day, chance, condition or time of day. Unlike
// isRandomCharacter, it leaves out days such as ">7", where first and last are equal.
std::vector<QuestItem> QuestSystem::getRandomQuests() const {
    std::vector<QuestItem> visits;
    for (const QuestItem& item : quests_) {
        const int count = PlayerProfile::getInstance()->getSpecialCharacterCounter(item.id);
        if (item.firstDay == item.lastDay || item.lastDay == 0 || !execRule(count, item.visitCount, item.visitRule))
            continue;
        QuestItem visit = applyRandomForFields(item);
        if (expandOrders(visit)) visits.push_back(std::move(visit));
    }
    return visits;
}

// Takes the ids from quests_, so the table must have been loaded by initialize; an id found only
// among judges or attendees keeps its counter.
void QuestSystem::resetQuestData() {
    for (const std::string& id : getQuestsIDs()) PlayerProfile::getInstance()->resetSpecialCharacterCounter(id);
}
