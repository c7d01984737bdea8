// The book of all pizzas that the player knows.
#pragma once

#include "Widgets/PopupView.h"

class RecipeBook : public PopupView {
public:
    // To be pushed, over a picture of the screen below.
    static engine::Scene* createScene(engine::Node* background) {
        return engine::make<RecipeBook>()->inScene(background);
    }
    bool init() override;
    using PopupView::init;
};
