// What stands on a day's receipt. Its amounts add up to the profit, and the single supplies to the line "Supplies
// Used".
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Content/DayResultsType.h"

struct ReceiptLine {
    enum class Kind { revenue, tips, theft, pestFine, invested, hires, rent, refunds, supplies, supply };
    Kind kind;
    std::string text;
    std::optional<int> cents;  // costs are below 0
    std::string note;          // in place of an amount
};

// Call calculateProfit() on the results first.
std::vector<ReceiptLine> receiptLines(const DayResultsType& results, int day);
// What the supplies line is made of. The dough comes first, and always.
std::vector<ReceiptLine> supplyLines(const DayResultsType& results);
// Advice for the coming day; empty once the player knows his trade.
std::string dailyAdvice(int comingDay);
