// What a customer thinks of one ordered pizza: a demerit, lower is better, and the lines that explain it.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "Content/Topping.h"

// What a line of a rating gives the customer to complain about.
enum class PizzaDemerit : std::int32_t {
    BadSpread = 0,  // or a pattern not followed
    TooLittle = 1,  // too little or none of an ordered topping
    Unrequested = 2,
    HalvesMixed = 3,
    UnevenCuts = 4,
    NotCut = 5,
    WrongCutCount = 6,
    NotWellDone = 7,
    NotWheatDough = 8,
    NotRegularDough = 9,
    None = 10,
    // No rating contains these two: the game only uses them to choose what a customer says.
    TooFewPieces = 11,  // there are some, but a whole pizza has room for more
    CutAcross = 12,     // two tidy halves, and no cut where they meet
};

enum class RatingLine : std::int32_t {
    amount = 1,
    spread = 2,
    slicing = 3,
    sauceCover = 4,
    cheeseCover = 5,
    unrequested = 6,
    separation = 7,
    toppingOverall = 8,
    toppingsAverage = 9,
    total = 10,
    happyFolks = 11,
    finalTotal = 12,
    penalty = 13,
};

struct PizzaDemeritEntry {
    // A demerit from 0 to 100. On `penalty` and `happyFolks` lines, the difference from 100 is added to the total.
    float value = 0;
    RatingLine type = RatingLine::total;
    PizzaDemerit fault = PizzaDemerit::None;
    std::string name;
    Topping topping = Topping::NONE;  // NONE: the line is about the whole pizza
    bool onHalf = false;
    std::int32_t level = 0;  // 0: measured by one of the rules; 1 to 4: a step from there to the final total
};

struct PizzaRating {
    float demerit = 0;
    // 1: this ordered pizza wasn't made. Equal to `orderedCount`: no pizza was made, and this is the only rating.
    std::int32_t missingCount = 0;
    std::int32_t orderedCount = 0;
    std::int32_t bonus = 0;
    std::string orderedText;
    std::string madeText;
    bool uncut = false;  // not cut at all, though `madeText` says two slices
    std::vector<PizzaDemeritEntry> entries;
    // For eggplant that the customer didn't order: a random number of cents. The average over his pizzas is added to
    // his tip.
    std::int32_t eggplantRoll = 0;
    // Cut, but not into as many slices as ordered; the penalties forgive small differences.
    bool otherSliceCount = false;
    // Ordered toppings that have room for more pieces. On a half-and-half pizza also those that are missing altogether.
    std::vector<Topping> tooFew;
    // How far pieces lie on the wrong half, in radii: added up for each topping that belongs on one half only, then
    // averaged over these toppings.
    float strayed = 0;  // as the pizza is cut
    float mixed = 0;    // had it been cut in the best place

    float score() const { return std::min(100.0f, 100 - demerit + float(bonus)); }
    int stars() const { return starsForScore(score()); }
    static int starsForScore(float score) {
        return score >= 95 ? 5 : score >= 90 ? 4 : score >= 80 ? 3 : score >= 70 ? 2 : 1;
    }
};
