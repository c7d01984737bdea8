// The day's money. Book here whatever is earned, paid or lost at the counter: the funds change at once, and tonight's
// receipt lists it. Amounts in cents; what the shop pays is below 0, but above 0 in `bookSupplies`.
#pragma once

#include <array>
#include <map>
#include <vector>

#include "Content/DayResultsType.h"

class DayBook {
public:
    enum class Line { income, tip, refund, theft, invested, hire, pestFine };

    DayBook();

    // Tips count as income, too: book them only once, as `Line::tip`.
    void book(Line line, int cents);
    // `topping`: `NONE` stands for dough. `cents`: what it has cost; below 0 when the money is paid back.
    void bookSupplies(Topping topping, int cents);
    int tips() const { return sum(Line::tip); }
    DayResultsType results() const;

private:
    int sum(Line line) const { return sums_[std::size_t(line)]; }

    std::array<int, 7> sums_{};
    std::map<Topping, int> supplies_;
};

// What a burglar takes. Nothing when the shop has no money.
int theftFrom(int funds);
