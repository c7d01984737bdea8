// The day's money. Whatever is earned, paid or lost at the counter passes through here: at once into the funds, and
// onto one line of tonight's receipt. Amounts in cents; what the shop pays is below 0.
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
    // `topping`: `NONE` stands for dough. `cents`: what it has cost; below 0 when it is given back.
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
