// What follows when a save from elsewhere takes the place of the game on this device.
#pragma once

#include <compare>
#include <cstdint>
#include <functional>

#include "Profile/DataBuffer.h"

class PlayerProfile;

// How far a game has come.
struct GameAge {
    int day = 0;
    std::uint32_t saves = 0;
    auto operator<=>(const GameAge&) const = default;
};
GameAge ageOf(const DataBuffer& save);

// Takes the save over, in the language that it is played in, and writes it down. `adjust` sets what the sender knows
// better than the save. False, and the old game stays, when it is damaged.
bool applySave(DataBuffer& save, const std::function<void(PlayerProfile& profile)>& adjust);
// The Play Games progress and the reviews that came with it. Null: this device keeps its own.
void applyCaches(DataBuffer* achievements, DataBuffer* reviews);
