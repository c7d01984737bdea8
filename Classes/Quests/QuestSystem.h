// The story's visitors: reads them from the quests table and picks those who come today.
//
// The functions are in QuestSystem.cpp (the table), QuestSelection.cpp (who comes on a day), QuestConditions.cpp (what
// the story waits for) and QuestConvention.cpp (the pizza convention's crowd).
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "Quests/QuestItem.h"
#include "Quests/ShuffledStack.h"

class QuestSystem {
public:
    static QuestSystem* getInstance();
    virtual ~QuestSystem() = default;

    // --- The table
    void initialize(const std::string& fileName);
    const std::vector<QuestItem>& getQuests() const { return quests_; }
    std::set<std::string> getQuestsIDs() const;
    static std::pair<int, int> parseDay(std::string text, QuestComparisonRule& rule);
    static std::pair<int, int> parseRange(const std::string& text);
    static ConditionType parseConditionRule(const std::string& text);
    static QuestAppearenceTime parseDayTime(const std::string& text);
    // "talk_[3]" becomes "talk_1", "talk_2" or "talk_3".
    static std::string parsePhraseID(const std::string& text);
    // See Content/OrderText.h.
    static std::vector<PizzaDefinition> parseOrder(const std::string& text);
    static std::vector<PizzaDefinition> evalMacrosForOrder(const std::vector<PizzaDefinition>& order,
                                                           const std::set<Topping>& kitchenToppings);

    // --- Today's visits, as copies. Tags are conditions that hold for this call.
    std::vector<QuestItem> getQuestsForDay(int day, QuestAppearenceTime time, const std::vector<std::string>& tags);
    std::vector<QuestItem> getQuestsForCondition(QuestAppearenceTime time, const std::set<std::string>& names) const;
    std::vector<QuestItem> getRandomQuests() const;
    // For testing: makes this visitor come before the shop opens. Given by name, he must be due. Given by his first
    // line, he comes even if he isn't due, and no other planned visitor comes that day.
    void setForcedCustomer(const std::string& idOrLine) { forcedCustomer_ = idOrLine; }
    bool comesAlone() const;
    static QuestItem applyRandomForFields(QuestItem item);
    static bool isToppingsAvailableForOrder(const QuestItem& item);
    // True: the visitor is picked at random, at most one for each time of the day. All others come when they are due.
    static bool isRandomCharacter(const QuestItem& item);
    static bool dayInRange(int day, std::pair<int, int> range, QuestComparisonRule rule);
    static bool execRule(int left, int right, QuestComparisonRule rule);
    // Forgets past visits, for a new game.
    void resetQuestData();

    // --- Conditions
    bool conditionPassed(const ConditionType& condition, const std::vector<std::string>& tags) const;
    // True: the story moves on tomorrow, so a visit with this condition can only happen today.
    static bool holdsOnlyToday(const ConditionType& condition);
    // The day of the n-th weekly festival plus the offset; 0 without such a festival.
    static int getNDayFromFestival(int n, int offset);

    // --- Judges (PJ) and attendees (PA) of the pizza convention
    QuestItem getRandomPJ();
    // With `filterByOrder`, prefers attendees who order pizzas or, if `wantsOrder` is false, those who don't.
    QuestItem getRandomPA(bool filterByOrder, bool wantsOrder);
    void resetPJSkins() { judges_.reset(); }

    // --- Skins that no ordinary customer may wear today
    void resetSkinsHistory() { skinsHistory_.clear(); }
    void addSkinToHistory(const std::string& skin) { skinsHistory_.insert(skin); }
    bool canUseSkin(const std::string& skin) const;

private:
    QuestSystem();
    void readRow(const class TableReader& table, bool winter, bool lunarNewYear);
    // True: special content. At most one such visit comes on a day, not counting random ones.
    static bool isSpecialContent(const ConditionType& condition);
    bool isDue(const QuestItem& item, const std::vector<std::string>& tags) const;
    void addRandomVisit(int day, QuestAppearenceTime time, const std::vector<std::string>& tags,
                        std::vector<QuestItem>& visits) const;
    void addForcedVisit(const std::vector<std::string>& tags, std::vector<QuestItem>& visits) const;
    void addFixedVisits(int day, QuestAppearenceTime time, const std::vector<std::string>& tags,
                        std::vector<QuestItem>& visits) const;
    void addConventionCrowd(std::vector<QuestItem>& visits);

    std::vector<QuestItem> quests_;
    std::set<std::string> skinsHistory_;
    std::string forcedCustomer_;
    ShuffledStack<QuestItem> judges_, attendees_;
    ShuffledStack<std::string> judgeSkins_, attendeeSkins_;
    ShuffledStack<int> goodReactions_, mediocreReactions_, badReactions_;
};
