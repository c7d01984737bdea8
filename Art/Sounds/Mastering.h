// The last hand on every sound: its length, soft ends, and that none is louder than its neighbours.
#pragma once

#include "Recipe.h"

namespace sounds {

void master(Recording& recording, const Order& order, double loudness);

// In decibels below full scale, as ears weigh it: the loudest stretch of an effect, the mean of music and speech.
double loudnessOf(const Recording& recording, bool whole);

}  // namespace sounds
