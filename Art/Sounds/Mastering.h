// The last step for every sound: cuts it to length, softens its ends unless it loops, and makes it as loud as others of
// its kind.
#pragma once

#include "Recipe.h"

namespace sounds {

void master(Recording& recording, const Order& order, double loudness);

// How loud the sound seems to the ear, in decibels; 0 is full scale. `whole`: the mean of the whole sound, for music
// and speech; otherwise its loudest tenth of a second.
double loudnessOf(const Recording& recording, bool whole);

}  // namespace sounds
