#include "Content/DynamicDifficultySystem.h"

#include <algorithm>

#include "Profile/PlayerProfile.h"

namespace {
constexpr int firstStrictDay = 8;
}

DynamicDifficultySystem* DynamicDifficultySystem::getInstance() {
    static DynamicDifficultySystem* system = [] {
        auto* created = new DynamicDifficultySystem;
        const PlayerProfile* profile = PlayerProfile::getInstance();
        created->level = profile->getCurrentDay() < firstStrictDay ? 0 : profile->getDifficulty();
        return created;
    }();
    return system;
}

void DynamicDifficultySystem::increaseDifficulty(int amount) {
    level = std::clamp(level + amount, 0, 100);
    PlayerProfile::getInstance()->setDifficulty(level);
}
