// What happens when the player wants more than he can pay.
#pragma once

// Tells the player that he has too little money and, except on Windows, offers him the money store.
void showNoFunds(int storeMode);
void showNoCoins();
