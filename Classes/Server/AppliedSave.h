// What follows when a save from elsewhere takes the place of the game on this device.
#pragma once

#include <string>

#include "Profile/DataBuffer.h"

// Takes the save over. False, and the old game stays, when it is damaged.
bool applySave(DataBuffer& save);
// The Play Games progress and the reviews that came with it. Null: this device keeps its own.
void applyCaches(DataBuffer* achievements, DataBuffer* reviews);
// The language may be another one now.
void followLanguage(const std::string& previous);
