// What follows when another saved game takes the place of the running one.
#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <memory>

#include "Profile/DataBuffer.h"

class PlayerProfile;

// A saved game that isn't running, with the data that the game keeps in separate files.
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

// Replaces the running game with `game`, switches to its language, saves it and sends PROGRESS_UPDATED_REMOTELY.
// `adjust` may correct values before that save. False: `game` is damaged, and the running one stays.
bool takeOver(const StoredGame& game, const std::function<void(PlayerProfile& profile)>& adjust);
