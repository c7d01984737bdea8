// Toppings that the shop doesn't stock yet.
#pragma once

#include "Content/Records.h"
#include "NightShop/Price.h"

class CardShelf;
class NightShop;

void stockToppings(CardShelf* shelf, NightShop* shop);

// In the night after this day: once, Vorerava gives away what is missing of the first chapter.
Price toppingPrice(const ToppingItem& item, int day);
