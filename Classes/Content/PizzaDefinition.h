// What customers order: PizzaDefinition is one pizza, PizzaOrder a row of the order table.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Content/Topping.h"

struct PizzaDefinition {
    static constexpr std::uint8_t usualSlices = 6;

    // On the whole pizza, or, if it is half-and-half, on its first half.
    std::vector<Topping> toppings;
    // A pizza is half-and-half exactly when this isn't empty.
    std::vector<Topping> secondHalfToppings;
    std::string patternLabel;  // the picture that the toppings must follow
    std::uint8_t slices = usualSlices;
    bool wellDone = false;
    bool wheatDough = false;
    bool anyCuts = false;
    std::int32_t bonusPoints = 0;
    // True: the order's own text asks for a well-done pizza. An extra wish sets only `wellDone`.
    bool wellDoneOrdered = false;

    PizzaDefinition() = default;
    PizzaDefinition(std::vector<Topping> toppings, std::vector<Topping> secondHalfToppings, std::uint8_t slices,
                    bool wellDone, bool wheatDough, std::string patternLabel, bool anyCuts, std::int32_t bonusPoints)
        : toppings(std::move(toppings)),
          secondHalfToppings(std::move(secondHalfToppings)),
          patternLabel(std::move(patternLabel)),
          slices(slices),
          wellDone(wellDone),
          wheatDough(wheatDough),
          anyCuts(anyCuts),
          bonusPoints(bonusPoints),
          wellDoneOrdered(wellDone) {}

    bool isHalfAndHalf() const { return !secondHalfToppings.empty(); }
    // The pizza in the notation of the order table: "[sa, ch, pe, 8]".
    std::string getOrderString() const;

    bool operator==(const PizzaDefinition&) const = default;
};

struct PizzaOrder {
    std::string firstLine;          // as the customer first says it
    std::string secondLine;         // ... and when he is asked again
    std::string category;           // becomes the customer's `customerType`; mostly empty
    std::int32_t orderNumber = -1;  // -1: no order
    std::int32_t baseWeight = 0;    // the greater, the sooner somebody orders it
    // The interval of random numbers that pick this order for the day's pool, both ends included.
    std::int32_t weightStart = 0;
    std::int32_t weightEnd = 0;
    std::int32_t kind = 0;  // 1, 2: also for the castle's early and late guests; 3: popular during the convention
    std::int32_t customerNumber = 0;
    std::vector<PizzaDefinition> pizzas;
    std::string orderText;
    std::int32_t rowNumber = 0;  // in the order table, counted from 1

    static const PizzaOrder EMPTY;
};
