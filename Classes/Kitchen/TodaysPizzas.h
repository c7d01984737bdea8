// What was made today, and which of it is reviewed in the evening.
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
    // The one whose review was asked for, else any.
    Pizza::PizzaProfile* getRandomPizzaProfile();

    // A particular review of the pizza that was made last, from a customer (`tag`) on his n-th visit.
    void forceCurrentPizzaReview(int stars, const std::string& tag, const std::string& gender, int number);
    // Chooses the day's review and saves it.
    void endDay();

private:
    void publishOne();
    static bool isMascotDue();
    void letMascotReview(Pizza::PizzaProfile& profile);

    std::vector<Pizza::PizzaProfile> profiles_;
    std::optional<std::size_t> forced_;
};

// The shop's stars are the average of its last reviews. Answers them; 0 without reviews: then nothing changes.
int settleOverallRating();
