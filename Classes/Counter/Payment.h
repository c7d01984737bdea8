// What a customer pays, what he complains about, and what he wants back. Cents; scores from 0 to 100.
// None of it knows the money multiplier: whoever books an amount applies it.
#pragma once

#include <string>
#include <vector>

#include "Content/CustomerDetails.h"
#include "Pizza/PizzaRating.h"

int orderPrice(const CustomerDetails& customer, bool free);

float meanScore(const std::vector<PizzaRating>& ratings);  // 0 without any
// The gravest fault of all the pizzas, or else their largest flaw; empty when there is none.
std::string complaintAbout(const std::vector<PizzaRating>& ratings);
// What he says about it: later in the game some keep it to themselves.
std::string spokenComplaint(const std::vector<PizzaRating>& ratings, int day);
// Behind praise for a pizza that still wasn't all he had asked for; else empty.
std::string forgottenWish(const std::vector<PizzaRating>& ratings, int day);

// ======== What he wants back
int refundFor(int price, float score);

// ======== The courier
constexpr int costOfWastedTrip = 700;  // that the shop pays when there is nothing for him

struct CourierAnswer {
    std::string line;  // of the dialogue table
    int pay = 0;       // below 0: the shop pays him
    float score = 0;
    int mood = 0;  // 0 as it was, 1 irritated, 2 mad
};
// `coldWarmer`: the pizzas come from a neglected one. `scooter`: two of his lines are only for those who ride one.
CourierAnswer courierAnswer(const std::vector<PizzaRating>& ratings, int price, int goodScore, bool coldWarmer,
                            bool scooter);
