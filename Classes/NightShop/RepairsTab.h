// What has worn out, and what keeps thieves and pests away. Bought at once, without a question.
#pragma once

class CardShelf;
class NightShop;

void stockRepairs(CardShelf* shelf, NightShop* shop);

// `day`: the one just played.
bool isAnyRepairDue(int day);
