// Nothing can be bought with money that isn't there.
#pragma once

// Tells the player so, and shows him the way to the store where it has something for him.
void showNoFunds(int storeMode);
void showNoCoins();
