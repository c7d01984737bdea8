/*
 * Keeps one tablet quest going from offer to reward, with all its state in the player profile and
 * none in the manager. createQuest fills the slot with a type and a target, setQuestAccepted opens
 * it for counting, and shop events then reach incrementQuestBy, which ignores them unless the
 * accepted quest is of their type. collectQuest empties the slot and pays without looking at the
 * count, so getQuestCompleted has to be asked first. onDayEnded may empty the slot too, without a
 * reward.
 */
#include "Quests/QuestManager.h"

#include <algorithm>
#include <ctime>

#include "Content/GameManager.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Random.h"

namespace {

constexpr int slot = 0, slots = 4;
constexpr int snowFlakeBox = 22;
// createQuest draws from these until the type differs from the previous one, so there must be at
// least two different entries or the loop might not end.
constexpr QuestType randomTypes[] = {QuestType::ANY_PIZZA, QuestType::EARN_TIP, QuestType::OVEN_BOOSTER};

struct QuestTerms {
    QuestType type;
    int target;
    int reward;  // cents
};
constexpr QuestTerms terms[] = {{QuestType::ANY_PIZZA, 12, 2000},
                                {QuestType::EARN_TIP, 5000, 2000},
                                {QuestType::OVEN_BOOSTER, 3, 2000},
                                {QuestType::OPEN_DAYS, 3, 3000}};

// A type without an entry, such as PIZZA_BOX_SNOW_FLAKE, has reward 0, and collectQuest then
// leaves the funds alone.
QuestTerms termsOf(QuestType type) {
    for (const QuestTerms& entry : terms)
        if (entry.type == type) return entry;
    return {type, 0, 0};
}

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

}  // namespace

QuestManager* QuestManager::getInstance() {
    static QuestManager* manager = new QuestManager;
    return manager;
}

int QuestManager::getQuestCurrentIndex() const {
    return profile().getQuestCurrentIndex();
}
void QuestManager::setQuestCurrentIndex(int index) {
    profile().setQuestCurrentIndex(index);
}
QuestType QuestManager::getQuestCurrentType() const {
    return profile().getQuestType(slot);
}
void QuestManager::setQuestCurrentType(QuestType type) {
    profile().setQuestType(slot, type);
}
QuestType QuestManager::getQuestPreviousType() const {
    return profile().getQuestPreviousType(slot);
}
void QuestManager::setQuestPreviousType(QuestType type) {
    profile().setQuestPreviousType(slot, type);
}
bool QuestManager::getQuestExists() const {
    return getQuestCurrentType() != QuestType::NONE;
}
// An empty slot has count 0 and target 0, so without the test for a quest it would pass as
// completed.
bool QuestManager::getQuestCompleted() const {
    return getQuestExists() && getQuestCurrentAmount() >= getQuestTotalAmount();
}
int QuestManager::getQuestCurrentAmount() const {
    return profile().getQuestCurrentAmount(slot);
}
int QuestManager::getQuestTotalAmount() const {
    return profile().getQuestTotalAmount(slot);
}
int QuestManager::getQuestReward() const {
    return termsOf(getQuestCurrentType()).reward;
}
bool QuestManager::getQuestAccepted() const {
    return profile().getQuestAccepted(slot);
}
void QuestManager::setQuestAccepted(bool accepted) {
    profile().setQuestAccepted(slot, accepted);
}
bool QuestManager::getQuestCollected() const {
    return profile().getQuestFinishDate(slot) != 0;
}

// Goes by the local calendar, not by 24 hours: a reward taken at 23:59 is no longer today's at
// 00:01. The year is compared too, since tm_yday repeats.
bool QuestManager::getQuestCollectedToday() const {
    if (!getQuestCollected()) return false;
    const std::time_t then = std::time_t(profile().getQuestFinishDate(slot)),
                      now = std::time_t(engine::Clock::seconds());
    std::tm thenDate{}, nowDate{};
    localtime_r(&then, &thenDate);
    localtime_r(&now, &nowDate);
    return thenDate.tm_year == nowDate.tm_year && thenDate.tm_yday == nowDate.tm_yday;
}

void QuestManager::createQuest(QuestType type) {
    const bool random = type == QuestType::NONE;
    while (random && (type == QuestType::NONE || type == getQuestPreviousType()))
        type = randomTypes[engine::randomBelow(std::size(randomTypes))];
    profile().setQuestType(slot, type);
    profile().setQuestTotalAmount(slot, termsOf(type).target);
    profile().setQuestCurrentAmount(slot, 0);
    setQuestAccepted(false);
    setQuestCurrentIndex(slot);
}

void QuestManager::collectQuest() {
    // Read before the slot is cleared, as the previous type, the pizza box and the reward depend
    // on it.
    const QuestType type = getQuestCurrentType();
    profile().setQuestType(slot, QuestType::NONE);
    profile().setQuestCurrentAmount(slot, 0);
    profile().setQuestTotalAmount(slot, 0);
    setQuestAccepted(false);
    profile().setQuestFinishDate(slot, engine::Clock::seconds());
    setQuestPreviousType(type);
    if (type == QuestType::PIZZA_BOX_SNOW_FLAKE) profile().unlockPizzabox(snowFlakeBox);
    GameManager* game = GameManager::getInstance();
    if (const int reward = termsOf(type).reward) game->setCurrentFunds(game->getCurrentFunds() + reward);
}

void QuestManager::resetQuests() {
    for (int i = 0; i < slots; ++i) {
        profile().setQuestType(i, QuestType::NONE);
        profile().setQuestCurrentAmount(i, 0);
        profile().setQuestTotalAmount(i, 0);
        profile().setQuestAccepted(i, false);
        profile().setQuestFinishDate(i, 0);
    }
}

void QuestManager::onPizzaMade(int count) {
    incrementQuestBy(QuestType::ANY_PIZZA, count);
    incrementQuestBy(QuestType::PIZZA_BOX_SNOW_FLAKE, count);
}

void QuestManager::onDayEnded() {
    // Counts the day first: an accepted OPEN_DAYS quest then stands at 1 at least and isn't
    // dropped below.
    incrementQuestBy(QuestType::OPEN_DAYS, 1);
    if (!getQuestExists() || getQuestCompleted() || getQuestCurrentAmount() > 0) return;
    // Keeps a quest that came after today's reward. The tablet doesn't show it until the next real day, so the player
    // couldn't do anything for it.
    if (getQuestCollectedToday()) return;
    // Remembers the dropped type, so that the next random quest is of another kind.
    setQuestPreviousType(getQuestCurrentType());
    setQuestCurrentType(QuestType::NONE);
    profile().setQuestTotalAmount(slot, 0);
    setQuestAccepted(false);
}

void QuestManager::incrementQuestBy(QuestType type, int amount) {
    if (!getQuestAccepted() || getQuestCurrentType() != type) return;
    // Stops at the target: with 11 of 12 pizzas made, 3 more give min(12, 14) = 12.
    profile().setQuestCurrentAmount(slot, std::min(getQuestTotalAmount(), getQuestCurrentAmount() + amount));
}
