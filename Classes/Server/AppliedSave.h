// What follows when a save from elsewhere takes the place of the game on this device.
#pragma once

#include <compare>
#include <cstdint>
#include <functional>
#include <memory>

#include "Profile/DataBuffer.h"

class PlayerProfile;

// A game that lies elsewhere, with what this device keeps in files of its own.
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

// Takes the game over, in the language that it is played in, writes it down and tells everybody. `adjust` sets what the
// sender knows better than the save. False, and the old game stays, when the save is damaged.
bool takeOver(const StoredGame& game, const std::function<void(PlayerProfile& profile)>& adjust);
