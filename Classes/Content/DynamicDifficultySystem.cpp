/*
 * Turns one strictness level into the score limits for good and fair orders, and keeps the level
 * in step with the player's profile. A change is clamped and stored at once, while the limits are
 * worked out afresh on each call, so no limit is ever out of date.
 */
#include "Content/DynamicDifficultySystem.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Profile/PlayerProfile.h"

namespace {
constexpr int firstStrictDay = 8;

// Rises from `lowest` with the level: fast at first, then ever more slowly.
int band(int level, int span, int lowest) {
    // The cast drops the fraction: for goodScore() at level 50, sin(45°) * 15 + 70 = 80.6 becomes
    // 80.
    return int(std::sin(double(float(level) * 0.01f) * std::numbers::pi / 2) * span + lowest);
}
}  // namespace

DynamicDifficultySystem* DynamicDifficultySystem::getInstance() {
    static DynamicDifficultySystem* system = [] {
        auto* created = new DynamicDifficultySystem;
        created->readLevel();
        return created;
    }();
    return system;
}

void DynamicDifficultySystem::readLevel() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    level = profile->getCurrentDay() < firstStrictDay ? 0 : profile->getDifficulty();
}

void DynamicDifficultySystem::increaseDifficulty(int amount) {
    level = std::clamp(level + amount, 0, 100);
    PlayerProfile::getInstance()->setDifficulty(level);
}

int DynamicDifficultySystem::goodScore() const {
    return band(level, 15, 70);
}

int DynamicDifficultySystem::fairScore() const {
    return band(level, 25, 50);
}
