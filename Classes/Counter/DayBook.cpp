/*
 * Adds each amount to a running sum and changes the player's funds in the same call, so that
 * receipt and funds stay in step.
 */
#include "Counter/DayBook.h"

#include "Profile/PlayerProfile.h"

DayBook::DayBook() {
    for (int topping = 0; topping <= toInt(Topping::NONE); ++topping) supplies_[Topping(topping)] = 0;
}

void DayBook::book(Line line, int cents) {
    sums_[std::size_t(line)] += cents;
    PlayerProfile::getInstance()->addFunds(cents);
}

void DayBook::bookSupplies(Topping topping, int cents) {
    supplies_[topping] += cents;
    PlayerProfile::getInstance()->addFunds(-cents);
}

DayResultsType DayBook::results() const {
    DayResultsType results;
    // Costs are summed below 0 but listed above 0: a refund booked as -500 appears as 500.
    results.income = sum(Line::income) + sum(Line::tip);
    results.tips = sum(Line::tip);
    results.refunds = -sum(Line::refund);
    results.theft = -sum(Line::theft);
    results.invested = -sum(Line::invested);
    results.hireCost = -sum(Line::hire);
    results.suppliesByTopping = supplies_;
    return results;  // without `pestFine`: the night works that out itself
}

int theftFrom(int funds) {
    return funds > 0 ? funds / 10 : 0;
}
