// Machines, tables and helpers: whatever makes the shop better for good.
#pragma once

#include "Content/Records.h"

class CardShelf;
class NightShop;

void stockUpgrades(CardShelf* shelf, NightShop* shop);

// Shows the upgrade and its price; a player who agrees has bought it.
void offerUpgrade(NightShop* shop, const UpgradeItemEntry& upgrade);
