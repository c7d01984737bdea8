// The app "Pie Chart": what customers write about the shop, and how many stars it has. The player can rename the shop
// here.
#pragma once

#include "Engine/Nodes/NineSlice.h"
#include "Pizza/Pizza.h"
#include "Tablet/TabletApp.h"

class ReviewsApp : public TabletApp {
public:
    static ReviewsApp* create(engine::Size area, Ways ways);
    bool init(engine::Size area, Ways ways);
    using TabletApp::init;

private:
    static engine::Node* createReview(const Pizza::PizzaProfile& review);
    static engine::Node* createPizzaWindow(const Pizza::PizzaProfile& review, float width);
    // Average, shop's name, and what else there is to know.
    static engine::Node* createRatingCard(int stars, int reviews);
    static void addMap(engine::NineSlice* card);
    static void addFacts(engine::NineSlice* card, int reviews);
};
