// What stands on a day's receipt. Its amounts add up to the profit, and the individual supplies to the line "Supplies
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
// The lines that add up to "Supplies Used". Dough always comes first, even if none was used.
std::vector<ReceiptLine> supplyLines(const DayResultsType& results);
// Advice for the coming day; empty after the first weeks, when the player knows his trade.
std::string dailyAdvice(int comingDay);
