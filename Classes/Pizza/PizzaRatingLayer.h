// Every line of a rating, for those who tune the rules.
#pragma once

#include "Pizza/PizzaRating.h"
#include "Widgets/PopupView.h"

class PizzaRatingLayer : public PopupView {
public:
    static PizzaRatingLayer* create(std::vector<PizzaRating> ratings);
    bool init(std::vector<PizzaRating> ratings);
    using PopupView::init;

private:
    void buildLayer(const std::vector<PizzaRating>& ratings);
};
