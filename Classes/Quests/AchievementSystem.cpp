/*
 * Keeps the achievement table in memory and compares it with the player's profile. initialize()
 * must fill the table first; until then the lists are empty. The profile decides about variables
 * and states, while state and progress in achievements_ are a copy that refresh() renews.
 * TrackVariableValue() stores a reported value and tests at once the rows that use it;
 * CheckAchievementsUnlocked() goes through the whole table and so also catches values that are
 * worked out on demand. unlock() records and announces a reached achievement, and report() passes
 * progress on to Play Games.
 */
#include "Quests/AchievementSystem.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/I18N.h"
#include "Shell/PlayGamesIds.h"
#include "Widgets/NotificationPopup.h"

namespace {

// Left out of the count: with 5 decorations unlocked, 2 count as purchased.
constexpr int decorationOfNewShop = 3;
constexpr const char* dailyVariables[] = {AchievementVariable::DAY_CUSTOMERS_SERVED};

std::uint32_t purchasedDecoration() {
    const auto items = GameManager::getInstance()->getDecorElements();
    const auto owned = std::count_if(items.begin(), items.end(), [](const InteriorItem& item) {
        return PlayerProfile::getInstance()->isDecorItemUnlocked(item.id);
    });
    // The difference is signed: 2 owned give -1, which becomes 0. Cast without this limit, it
    // would be 4294967295 and reach every target.
    return std::uint32_t(std::max<std::ptrdiff_t>(owned - decorationOfNewShop, 0));
}

std::uint32_t hasFiveStars() {
    const auto& reviews = Pizza::getReviewsCache();
    // Becomes 1 or 0, so progress by this variable can't reach a target above 1.
    return std::any_of(reviews.begin(), reviews.end(), [](const auto& review) { return review.stars == 5; });
}

// Variables worked out instead of saved.
struct ComputedVariable {
    const char* name;
    std::uint32_t (*value)();
};
// getVariableValue() looks here before it asks the profile, so a number saved under one of these
// names doesn't show as progress.
constexpr ComputedVariable computedVariables[] = {
    {AchievementVariable::CURRENT_DAY,
     [] { return std::uint32_t(std::max(PlayerProfile::getInstance()->getCurrentDay() - 1, 0)); }},
    {AchievementVariable::PURCHASE_DECOR, purchasedDecoration},
    {AchievementVariable::TOTAL_UPGRADES,
     [] { return std::uint32_t(GameManager::getInstance()->getUpgradesUnlocked(GameManager::anyChapter)); }},
    {AchievementVariable::TOPPINGS_UNLOCKED,
     [] { return std::uint32_t(GameManager::getInstance()->getToppingsUnlocked(GameManager::anyChapter)); }},
    {AchievementVariable::RATING_STARS, hasFiveStars},
    {AchievementVariable::VIP_CUSTOMER_VISITS,
     [] { return std::uint32_t(PlayerProfile::getInstance()->getCollectibleCharacterCounter()); }},
};

float share(const AchievementItem& item) {
    // A target of 0 is taken as 1, or this would divide by zero.
    return float(item.progress) / float(std::max(item.target, 1u));
}

bool goesBefore(const AchievementItem& a, const AchievementItem& b) {
    if (a.state != b.state)
        return a.state == AchievementItem::completed ||
               (a.state == AchievementItem::open && b.state == AchievementItem::ready);
    // Two shares of 0 don't tell the items apart, so the higher sortOrder goes first: 20 before
    // 10.
    if (a.progress == 0 && b.progress == 0) return a.sortOrder > b.sortOrder;
    // Shares are compared, not plain progress: 2 of 10 (0.2) goes before 1 of 2 (0.5).
    return share(a) < share(b);
}

}  // namespace

AchievementSystem* AchievementSystem::getInstance() {
    static AchievementSystem system;
    return &system;
}

void AchievementSystem::initialize(const std::string& fileName) {
    achievements_.clear();
    for (TableReader table(fileName, 11); table.next();) {
        // Every number must be given, except `dependsOn`.
        bool complete = true;
        // A negative number becomes 0. After the first bad number, `complete` stays false and the
        // row's other numbers are not read, since the row is dropped anyway.
        const auto number = [&table, &complete](std::size_t column, bool optional = false) {
            int value = 0;
            if (table.text(column).empty() && !optional) {
                table.complain("a number is missing");
                complete = false;
            }
            complete = complete && table.readNumber(column, value);
            return std::uint32_t(std::max(value, 0));
        };
        AchievementItem item;
        item.id = number(0);
        item.sortOrder = number(1);
        item.title = table.text(2);
        item.description = table.text(3);
        item.target = number(4);
        item.variable = table.text(5);
        item.dependsOn = number(6, true);
        item.hiddenDescription = table.text(7) == "1";
        item.hiddenUntilUnlocked = table.text(8) == "1";
        item.minChapter = number(9);
        item.icon = table.text(10);
        // A table without this column gives no coins. Where the column exists, a row that leaves
        // it empty is dropped.
        item.coins = table.hasColumn(11) ? number(11) : 0;
        item.gameCenterKey = table.text(12);
        // A later row with the same id replaces the earlier one.
        if (complete) achievements_.insert_or_assign(item.id, std::move(item));
    }
}

// --- What the profile says

void AchievementSystem::refresh(AchievementItem& item) const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    item.state = profile->isAchievementCompleted(item.id)  ? AchievementItem::completed
                 : profile->isAchievementUnlocked(item.id) ? AchievementItem::ready
                                                           : AchievementItem::open;
    // A reached achievement shows its full target, so its progress doesn't fall when its variable
    // goes back to 0.
    item.progress = item.state == AchievementItem::open ? getVariableValue(item.variable) : item.target;
}

bool AchievementSystem::isReachable(const AchievementItem& item) const {
    // Being ready is not enough for the dependency: until the player has claimed its coins, the
    // next achievement stays out of reach.
    return int(item.minChapter) <= GameManager::getInstance()->getCurrentChapter() &&
           (item.dependsOn == 0 || PlayerProfile::getInstance()->isAchievementCompleted(item.dependsOn));
}

bool AchievementSystem::isListed(const AchievementItem& item) const {
    return isReachable(item) &&
           (!item.hiddenUntilUnlocked || PlayerProfile::getInstance()->isAchievementUnlocked(item.id));
}

std::vector<AchievementItem> AchievementSystem::getActiveAchievements() {
    std::vector<AchievementItem> list;
    for (auto& [id, item] : achievements_) {
        if (!isListed(item)) continue;
        // Must come before the copy: goesBefore() sorts the copies by state and progress.
        refresh(item);
        list.push_back(item);
    }
    // Stable, so that equal items keep the order of their ids, in which the map is walked.
    std::stable_sort(list.begin(), list.end(), goesBefore);
    return list;
}

AchievementItem AchievementSystem::getAchievement(std::uint32_t id) const {
    const auto found = achievements_.find(id);
    // An unknown id gives an item with id 0. State and progress are as old as the last refresh()
    // or unlock() of the item.
    return found == achievements_.end() ? AchievementItem() : found->second;
}

// The lowest id wins. The pointer leads into achievements_ and is good only until initialize()
// clears it. An id of 0 would match achievements that depend on none.
AchievementItem* AchievementSystem::getDependedAchievement(std::uint32_t id) {
    for (auto& [ownId, item] : achievements_)
        if (item.dependsOn == id && int(item.minChapter) <= GameManager::getInstance()->getCurrentChapter())
            return &item;
    return nullptr;
}

int AchievementSystem::getAchievementsReadyAmount() {
    const auto list = getActiveAchievements();
    return int(std::count_if(list.begin(), list.end(),
                             [](const AchievementItem& item) { return item.state == AchievementItem::ready; }));
}

// Asks the profile about every row, even those of later chapters, and doesn't renew the stored
// items.
int AchievementSystem::getAchievementsUnlockedAmount() const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    return int(std::count_if(achievements_.begin(), achievements_.end(),
                             [profile](const auto& entry) { return profile->isAchievementUnlocked(entry.first); }));
}

// --- Counting

std::uint32_t AchievementSystem::getVariableValue(const std::string& variable) const {
    for (const ComputedVariable& computed : computedVariables)
        if (variable == computed.name) return computed.value();
    return PlayerProfile::getInstance()->getAchievementVariable(variable);
}

void AchievementSystem::TrackVariableIncrement(const std::string& variable, std::uint32_t amount) {
    // Adds to the saved number, not to the one getVariableValue() may work out: a saved 4 and an
    // amount of 2 give 6.
    TrackVariableValue(variable, PlayerProfile::getInstance()->getAchievementVariable(variable) + amount);
}

void AchievementSystem::TrackVariableValue(const std::string& variable, std::uint32_t value) {
    PlayerProfile::getInstance()->setAchievementVariable(variable, value);
    for (auto& [id, item] : achievements_) {
        // A value of 10 reaches targets of 5 and 10, but not 20. An achievement that is hidden
        // until unlocked isn't listed yet, so it waits for CheckAchievementsUnlocked().
        if (item.variable != variable || item.target > value || !isListed(item) ||
            PlayerProfile::getInstance()->isAchievementUnlocked(id))
            continue;
        unlock(item, nullptr);
        // Must follow unlock(), which sets the progress that is sent.
        report(item);
    }
}

void AchievementSystem::ResetDailyVariables() {
    // Only the counts go back to 0. Achievements reached with them stay reached, because the
    // profile is asked for that separately.
    for (const char* variable : dailyVariables) PlayerProfile::getInstance()->setAchievementVariable(variable, 0);
}

// Doesn't test whether the achievement was unlocked before; callers do. The profile is told first,
// so the achievement counts even when no scene is running to show the notice.
void AchievementSystem::unlock(AchievementItem& item, engine::Node* parent) {
    PlayerProfile::getInstance()->setAchievementUnlocked(item.id, true);
    item.progress = item.target;
    item.state = AchievementItem::ready;
    if (!parent) parent = engine::stage.runningScene();
    if (!parent) return;
    NotificationPopup::create(I18N::_x("Achievement Unlocked", "Notification title for unlocked achievement"),
                              item.title, engine::Sprite::fromFrame("ui/achievement_icon"))
        ->show(parent);
}

void AchievementSystem::ForceUnlockAchievement(std::uint32_t id) {
    const auto found = achievements_.find(id);
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (found == achievements_.end() || profile->isAchievementUnlocked(id)) return;
    AchievementItem& item = found->second;
    // Raises the variable but doesn't lower it: with a target of 10, a saved 4 becomes 10 and a
    // saved 12 stays. Chapter and dependency are not asked here.
    profile->setAchievementVariable(item.variable,
                                    std::max(profile->getAchievementVariable(item.variable), item.target));
    unlock(item, nullptr);
    report(item);
}

bool AchievementSystem::CheckAchievementsUnlocked(engine::Node* parent) {
    bool news = false;
    for (auto& [id, item] : achievements_) {
        if (!isReachable(item)) continue;
        refresh(item);
        // Progress is fresh from refresh(), so an achievement whose variable passed the target
        // before its chapter or dependency allowed it is caught here.
        if (item.state != AchievementItem::open || item.progress < item.target) continue;
        unlock(item, parent);
        news = true;
    }
    // One save after the loop covers all new achievements; it happens without news, too.
    PlayerProfile::getInstance()->Save(true);
    return news;
}

// --- Play Games

void AchievementSystem::report(const AchievementItem& item) {
    if (!item.gameCenterKey.empty())
        GameCenterHelper::getInstance()->PostAchievement(playGamesId(item.gameCenterKey), item.target, item.progress);
}

void AchievementSystem::UpdateVariableByGCValue(const std::string& gameCenterKey, std::uint32_t value) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // These are copies. The stored items learn of a change at their next refresh().
    for (const AchievementItem& item : getActiveAchievements()) {
        if (item.gameCenterKey != gameCenterKey) continue;
        // The higher number wins: 7 from the service replaces a saved 5, while 3 leaves it alone.
        if (profile->getAchievementVariable(item.variable) < value)
            profile->setAchievementVariable(item.variable, value);
        // Only an open achievement becomes ready, or its coins could be claimed twice.
        if (item.state == AchievementItem::open && value >= item.target) profile->setAchievementUnlocked(item.id, true);
        return;
    }
}

void AchievementSystem::syncAchievementsWithService() {
    for (auto& [id, item] : achievements_) {
        if (item.gameCenterKey.empty()) continue;
        // Open achievements are sent with their progress so far, and unlisted ones are sent as
        // well.
        refresh(item);
        report(item);
    }
}
