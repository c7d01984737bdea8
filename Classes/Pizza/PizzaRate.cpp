// The pizza in front of its judge, PizzaRules.
#include <cstdio>

#include "Pizza/Pizza.h"
#include "Pizza/PizzaRules.h"
#include "Widgets/GameLabel.h"

using namespace engine;

PizzaRating Pizza::rateRegularPizza(std::vector<Topping> toppings, int slices, bool wellDone, bool wheat,
                                    std::string patternLabel, bool rateCuts) {
    return rateRegular(facts(), toppings, slices, wellDone, wheat, patternLabel, rateCuts);
}

PizzaRating Pizza::rateHalfAndHalfPizza(std::pair<std::vector<Topping>, std::vector<Topping>> halves, int slices,
                                        bool wellDone, bool wheat, bool rateCuts) {
    return rateHalfAndHalf(facts(), halves, slices, wellDone, wheat, rateCuts);
}

PizzaRating Pizza::rate(const PizzaDefinition& ordered, bool rateCuts) {
    // With `anyCuts`, the cuts stay unrated even if the caller asks for them.
    const bool withCuts = rateCuts && !ordered.anyCuts;
    // The way for halves takes no pattern label, so patterns count on whole pizzas only.
    if (ordered.isHalfAndHalf())
        return rateHalfAndHalfPizza({ordered.toppings, ordered.secondHalfToppings}, ordered.slices, ordered.wellDone,
                                    ordered.wheatDough, withCuts);
    return rateRegularPizza(ordered.toppings, ordered.slices, ordered.wellDone, ordered.wheatDough,
                            ordered.patternLabel, withCuts);
}

void Pizza::debugRateSystem(bool on, const std::vector<PizzaDefinition>& orders) {
    testing_ = on;
    testOrders_ = orders;
    // The old label goes first, so switching on twice leaves one label and switching off leaves
    // none, which preRatePizza checks for.
    if (testLabel_) testLabel_->removeFromParent();
    testLabel_ = nullptr;
    if (!on) return;
    testLabel_ = gameLabel("Rating: 0", Colour{0, 255, 0});
    testLabel_->setFontSize(0.25f * made_.radius);
    testLabel_->setAnchor({0, 1});
    testLabel_->setPosition({-made_.radius, -made_.radius});
    add(testLabel_, testLabelZ);
}

// Shows the score for the test order that the pizza fits best. The rules leave `bonus` at 0, so it
// is filled in here: a demerit of 12.5 with 5 bonus points scores 92.5. Without orders, the label
// shows 0.00%.
void Pizza::preRatePizza() {
    float best = 0;
    for (const PizzaDefinition& ordered : testOrders_) {
        PizzaRating rating = rate(ordered, true);
        rating.bonus = ordered.bonusPoints;
        best = std::max(best, rating.score());
    }
    if (!testLabel_) return;
    // The score is capped at 100 and `best` starts at 0, so the longest text is "Rating: 100.00%",
    // well within 32 characters.
    char text[32];
    std::snprintf(text, sizeof text, "Rating: %.02f%%", double(best));
    testLabel_->setText(text);
}
