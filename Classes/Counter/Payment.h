// What a customer pays, what he complains about, and what he wants back. Amounts in cents; scores from 0 to 100.
#pragma once

#include <string>
#include <vector>

#include "Content/CustomerDetails.h"
#include "Pizza/PizzaRating.h"

// `PizzaCounter::startOrder` applies the money multiplier to this price.
int orderPrice(const CustomerDetails& customer, bool free);

float meanScore(const std::vector<PizzaRating>& ratings);  // 0 without ratings
// What a customer says about the worst mistake on his pizzas; empty without one.
std::string complaintAbout(const std::vector<PizzaRating>& ratings);
// The same, but later in the game some customers keep it to themselves: then it is empty.
std::string spokenComplaint(const std::vector<PizzaRating>& ratings, int day);
// What the customer adds to his praise if a pizza wasn't quite what he had asked for; else empty.
std::string forgottenWish(const std::vector<PizzaRating>& ratings, int day);

// ======== What he wants back
int refundFor(int price, float score);

// ======== The courier
constexpr int costOfWastedTrip = 700;  // cents that the shop pays a courier who gets no pizza

struct CourierAnswer {
    std::string line;  // its id in the dialogue table
    int pay = 0;       // below 0: the shop pays him
    float score = 0;
    int mood = 0;  // 0 as it was, 1 irritated, 2 mad
};
// `coldWarmer`: the pizzas come from a neglected warmer. `scooter`: the courier came on a scooter, which one of his
// lines mentions.
CourierAnswer courierAnswer(const std::vector<PizzaRating>& ratings, int price, int goodScore, bool coldWarmer,
                            bool scooter);
