// What follows when another saved game takes the place of the running one.
#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <memory>

#include "Profile/DataBuffer.h"

class PlayerProfile;

// A saved game that isn't running, with what lies in files of its own beside it.
struct StoredGame {
    std::unique_ptr<DataBuffer> progress;  // null: there is no such game
    // The Play Games progress and the reviews. Null: this device keeps its own.
    std::unique_ptr<DataBuffer> achievements, reviews;
};

// How far a game has come.
struct GameAge {
    int day = 0;
    std::uint32_t saves = 0;
    auto operator<=>(const GameAge&) const = default;
};
GameAge ageOf(const DataBuffer& save);

// Puts this game in place of the running one, with its language, saves it and sends PROGRESS_UPDATED_REMOTELY. Before
// it is saved `adjust` may correct its values. False, and the running game stays, when this one is damaged.
bool takeOver(const StoredGame& game, const std::function<void(PlayerProfile& profile)>& adjust);
