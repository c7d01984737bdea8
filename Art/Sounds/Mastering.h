// The last step of every sound: its length, soft ends, and that none is louder than its neighbours.
#pragma once

#include "Recipe.h"

namespace sounds {

void master(Recording& recording, const Order& order, double loudness);

// In decibels, 0 being full scale, as ears weigh it. `whole`: the mean of the whole sound, for music and speech; else
// its loudest tenth of a second.
double loudnessOf(const Recording& recording, bool whole);

}  // namespace sounds
