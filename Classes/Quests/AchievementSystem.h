// What the player has achieved. Screens use named variables to report what happens. Only the achievement table says
// which achievements a variable counts for, and what value each of them needs.
//
// An achievement is open until it is reached, then ready, and completed when the player has claimed its coins on the
// tablet.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Quests/AchievementVariable.h"

namespace engine {
class Node;
}

struct AchievementItem {
    enum State { open = 0, ready = 1, completed = 2 };

    std::uint32_t id = 0;
    std::string title;
    std::string description;
    std::string variable;
    std::string icon;
    std::string gameCenterKey;  // empty: not reported to Play Games
    std::uint32_t target = 0;
    std::uint32_t progress = 0;
    std::uint32_t dependsOn = 0;  // the achievement that must be completed first; 0: none
    std::uint32_t coins = 0;
    std::int32_t state = open;
    std::uint32_t minChapter = 1;
    std::uint32_t sortOrder = 0;
    bool hiddenDescription = false;
    bool hiddenUntilUnlocked = false;
};

class AchievementSystem {
public:
    static AchievementSystem* getInstance();
    virtual ~AchievementSystem() = default;

    void initialize(const std::string& fileName);

    // --- Counting
    void TrackVariableIncrement(const std::string& variable, std::uint32_t amount);
    void TrackVariableValue(const std::string& variable, std::uint32_t value);
    std::uint32_t getVariableValue(const std::string& variable) const;
    void ResetDailyVariables();
    void ForceUnlockAchievement(std::uint32_t id);
    // Looks for newly reached achievements, and saves the game. Notices appear on `parent`; null: on the running scene.
    // True: there was a new one.
    bool CheckAchievementsUnlocked(engine::Node* parent);

    // --- Lists
    // Completed achievements first, then the open ones by their progress, and last those whose reward is ready: the
    // tablet stacks them from the bottom up.
    std::vector<AchievementItem> getActiveAchievements();
    AchievementItem getAchievement(std::uint32_t id) const;
    // The first achievement that depends on this one, or null. Later chapters don't count.
    AchievementItem* getDependedAchievement(std::uint32_t id);
    int getAchievementsReadyAmount();
    int getAchievementsUnlockedAmount() const;

    // --- Play Games
    void UpdateVariableByGCValue(const std::string& gameCenterKey, std::uint32_t value);
    void syncAchievementsWithService();

private:
    void refresh(AchievementItem& item) const;
    bool isListed(const AchievementItem& item) const;
    bool isReachable(const AchievementItem& item) const;
    void unlock(AchievementItem& item, engine::Node* parent);
    static void report(const AchievementItem& item);

    std::map<std::uint32_t, AchievementItem> achievements_;
};
