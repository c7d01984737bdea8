// An upgrade becomes the player's, whether he buys it or the server sends it: it is in use, and brings along what
// belongs to it.
#pragma once

#include "Content/Records.h"

// `day`: since when it is new, for those that wear out.
void takeUpgrade(const UpgradeItemEntry& upgrade, int day);
