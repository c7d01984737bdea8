// The toppings that the night shop sells, bought already or not.
#pragma once

#include "Content/Records.h"
#include "NightShop/Price.h"

class CardShelf;
class NightShop;

void stockToppings(CardShelf* shelf, NightShop* shop);

// The price in the night after this day. On one night Vorerava gives away the toppings of the first chapter.
Price toppingPrice(const ToppingItem& item, int day);
