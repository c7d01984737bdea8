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

// Takes the save over, in the language that it is played in, writes it down and tells everybody. `adjust` sets what the
// sender knows better than the save. The Play Games progress and the reviews came with it; null: this device keeps its
// own. False, and the old game stays, when the save is damaged.
bool takeOver(DataBuffer& save, DataBuffer* achievements, DataBuffer* reviews,
              const std::function<void(PlayerProfile& profile)>& adjust);
