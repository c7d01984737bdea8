// Gives the player an upgrade that he has bought or that the server sends. The upgrade is in use at once (the tips jar
// from tomorrow), and brings along what belongs to it.
#pragma once

#include "Content/Records.h"

// `day`: when a new oven's wear begins.
void takeUpgrade(const UpgradeItemEntry& upgrade, int day);
