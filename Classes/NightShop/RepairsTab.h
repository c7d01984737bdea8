// The repairs tab: mends what has worn out, and keeps thieves and pests away. A tap buys at once, without a question.
#pragma once

class CardShelf;
class NightShop;

void stockRepairs(CardShelf* shelf, NightShop* shop);

// `day`: the one just played.
bool isAnyRepairDue(int day);
