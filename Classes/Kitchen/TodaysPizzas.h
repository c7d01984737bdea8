// The pizzas made today, and which of them is reviewed in the evening.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Pizza/Pizza.h"

class TodaysPizzas {
public:
    void add(const std::vector<Pizza::PizzaProfile>& profiles);
    int getPizzasMadeTodayAmount() const { return int(profiles_.size()); }
    // Null when nothing was made yet.
    const Pizza::PizzaProfile* getLastPizzaProfile() const;
    // The pizza that a customer insists on reviewing, else one picked at random. Null when nothing was made yet.
    Pizza::PizzaProfile* getRandomPizzaProfile();

    // Lets the customer `tag` review the pizza made last, on his visit `number`.
    void forceCurrentPizzaReview(int stars, const std::string& tag, const std::string& gender, int number);
    // Publishes the day's review, if any, and updates the shop's stars.
    void endDay();

private:
    void publishOne();
    static bool isMascotDue();
    void letMascotReview(Pizza::PizzaProfile& profile);

    std::vector<Pizza::PizzaProfile> profiles_;
    std::optional<std::size_t> forced_;
};

// Sets the shop's stars to the average of its last reviews, and returns them; 0 without reviews: then nothing changes.
int settleOverallRating();
