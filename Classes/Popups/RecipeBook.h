// The cookbook: the left page shows the named pizzas, six at a time, the right page what belongs on the one touched.
// Pizzas that the player doesn't know yet appear as "???".
#pragma once

#include <vector>

#include "Content/LoadedSheet.h"
#include "Content/Records.h"
#include "Content/Topping.h"
#include "Widgets/PopupView.h"

class Pizza;

class RecipeBook : public PopupView {
public:
    static RecipeBook* create() { return engine::make<RecipeBook>(); }
    static engine::Scene* createScene(engine::Node* background) { return create()->inScene(background); }
    bool init() override;
    using PopupView::init;

private:
    // The page with the first recipe that is new, else with the first that is known.
    int firstPage() const;
    void addBanner();
    void addArrow(float x, int step);
    void turnTo(int page);
    void addPageNumber();
    void addRecipe(const RecipeDescription& recipe, engine::Vec2 place);

    // Null: no recipe was touched, or it isn't known yet.
    void showDetails(const RecipeDescription* recipe);
    void addToppings(const std::vector<Topping>& toppings);
    void addBasics(const std::vector<Topping>& toppings);

    // The text stays on one line.
    engine::Label* addLine(const std::string& text, float size, engine::Vec2 place, engine::Vec2 box);
    // Null when the recipe's order describes no pizza.
    Pizza* addPizza(const RecipeDescription& recipe, engine::Node* page, engine::Vec2 place, float diameter);
    void addUnknown(engine::Vec2 place, float diameter);

    const LoadedSheet sheet_{"RecipeBook"};
    std::vector<RecipeDescription> recipes_;
    int page_ = 0, pageCount_ = 0;
    engine::Node *left_ = nullptr, *right_ = nullptr;
    engine::Sprite* outline_ = nullptr;
};
