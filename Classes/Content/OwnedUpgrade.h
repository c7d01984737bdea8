// Makes an upgrade the player's, whether he buys it or the server sends it: it is in use (the tips jar from tomorrow),
// and brings along what belongs to it.
#pragma once

#include "Content/Records.h"

// `day`: when a new oven's wear begins.
void takeUpgrade(const UpgradeItemEntry& upgrade, int day);
