// What happens when the player wants more than he can pay.
#pragma once

// Tells him that he has too little money. On a phone it also offers him the money store.
void showNoFunds(int storeMode);
void showNoCoins();
