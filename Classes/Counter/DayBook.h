// The day's money. Whatever is earned, paid or lost at the counter passes through here: at once into the funds, and
// onto one line of tonight's receipt. Amounts in cents, as the funds feel them: what is paid is below 0.
#pragma once

#include <array>
#include <map>
#include <vector>

#include "Content/DayResultsType.h"

class DayBook {
public:
    enum class Line { income, tip, refund, theft, invested, hire, pestFine };

    DayBook();

    // A tip is income, too.
    void book(Line line, int cents);
    // What it has cost; below 0 when it is given back. NONE: dough.
    void bookSupplies(Topping topping, int cents);
    int tips() const { return sum(Line::tip); }
    DayResultsType results() const;

private:
    int sum(Line line) const { return sums_[std::size_t(line)]; }

    std::array<int, 7> sums_{};
    std::map<Topping, int> supplies_;
};

// What a burglar finds. Who has no money keeps it.
int theftFrom(int funds);
