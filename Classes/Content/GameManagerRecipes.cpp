// Pizzas that have a name.
#include <algorithm>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Shell/I18N.h"

namespace {

struct Recipe {
    const char* key;
    const char* title;
    const char* order;       // null: built from what the shop has
    const char* nameInNote;  // as the translators' note calls it
};

constexpr Recipe recipes[] = {
    {"cheese", "Cheese", "[sa, ch]", "Cheese"},
    {"pepperoni", "Pepperoni", "[sa, ch, pe]", "Pepperoni"},
    {"sausage", "Sausage", "[sa, ch, sg]", "Sausage"},
    {"mushroom", "Mushroom", "[sa, ch, mu]", "Mushroom"},
    {"olive", "Olive", "[sa, ch, ol]", "Olive"},
    {"onion", "Onion", "[sa, ch, on]", "Onion"},
    {"pepper", "Bell Pepper", "[sa, ch, bp]", "Bell Pepper"},
    {"classic_meats", "Classic Meat", "[sa, ch, pe, sg]", "Classic Meat"},
    {"vegetarian", "Vegetarian", nullptr, "Vegetarian"},
    {"vegan", "Vegan", nullptr, "Vegan"},
    {"supreme", "Supreme", "[sa, ch, pe, sg, mu, ol, on, bp]", "Combo"},
    {"bacon", "Bacon", "[sa, ch, bn]", "Bacon"},
    {"pineapple", "Pineapple", "[sa, ch, pi]", "Pineapple"},
    {"anchovy", "Anchovy", "[sa, ch, an]", "Anchovy"},
    {"ham", "Ham", "[sa, ch, hm]", "Ham"},
    {"basil", "Basil", "[sa, ch, bl]", "Basil"},
    {"meat_lovers", "Meat Lovers", "[sa, ch, pe, sg, hm, bn]", "Meat Lovers"},
    {"green_dream", "Green Dream", "[sa, ch, bp, bl]", "Green Dream"},
    {"salty_sailor", "Salty Sailor", "[sa, ch, ol, an]", "Salty Sailor"},
    {"fruity_pig", "Fruity Pig", "[sa, ch, pe, sg, hm, bn, bp, pi, ol]", "Fruity Pig"},
    {"stinky_pete", "Stinky Pete", "[sa, ch, on, an]", "Stinky Pete"},
    {"shrimp", "Shrimp", "[sa, ch, sh]", "Shrimp"},
    {"corn", "Corn", "[sa, ch, co]", "Corn"},
    {"chicken", "Chicken", "[sa, ch, ck]", "Chicken"},
};

// The same toppings, each as often, in any order.
bool sameToppings(std::vector<Topping> left, std::vector<Topping> right) {
    std::sort(left.begin(), left.end());
    std::sort(right.begin(), right.end());
    return left == right;
}

}  // namespace

std::vector<RecipeDescription> GameManager::getPizzaRecipes() {
    std::string green;  // what else the shop has for them
    for (const auto& [topping, category] : getToppingCategoryPair()) {
        const bool plant = category == Topping::FRUITS || category == Topping::VEGGIES;
        if (plant && topping != Topping::OLIVE && toppingAvailable(topping))
            green += ", " + getCodeFromTopping(topping);
    }
    std::vector<RecipeDescription> list;
    for (const Recipe& recipe : recipes) {
        const std::string note = "Pizza's title for " + std::string(recipe.nameInNote) + " Pizza for HowTo dialog";
        const bool vegan = std::string_view(recipe.key) == "vegan";
        list.push_back({recipe.key, I18N::_x(recipe.title, note),
                        recipe.order ? recipe.order : (vegan ? "[sa, mu, ol" : "[sa, ch, mu, ol") + green + "]"});
    }
    return list;
}

std::vector<RecipeDescription> GameManager::getPizzaRecipesAvailable() {
    std::vector<RecipeDescription> list = getPizzaRecipes();
    std::erase_if(list, [this](const RecipeDescription& recipe) {
        for (const PizzaDefinition& pizza : parseOrderText(recipe.order))
            for (const auto* half : {&pizza.toppings, &pizza.secondHalfToppings})
                for (const Topping topping : *half)
                    if (!toppingAvailable(topping)) return true;
        return false;
    });
    return list;
}

std::string GameManager::pizzaOrderForTitle(const std::string& title) {
    for (const RecipeDescription& recipe : getPizzaRecipes())
        if (recipe.title == title) return recipe.order;
    return "";
}

std::string GameManager::getRecipeTitle(const std::string& order) {
    for (const RecipeDescription& recipe : getPizzaRecipes())
        if (recipe.order == order) return recipe.title;
    return "";
}

RecipeDescription GameManager::getRecipeByOrder(const std::string& order) {
    const std::vector<PizzaDefinition> ordered = parseOrderText(order);
    if (ordered.empty()) return {};
    const PizzaDefinition& pizza = ordered.front();
    for (const RecipeDescription& recipe : getPizzaRecipes()) {
        if (recipe.order == order) return recipe;
        const PizzaDefinition wanted = parseOrderText(recipe.order).front();
        if (wanted.wheatDough == pizza.wheatDough && sameToppings(wanted.toppings, pizza.toppings) &&
            sameToppings(wanted.secondHalfToppings, pizza.secondHalfToppings))
            return recipe;
    }
    return {};
}
