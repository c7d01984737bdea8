// Pizzas with a name.
#include <algorithm>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Shell/I18N.h"

namespace {

// Keeps the named pizzas as order texts and finds them by title, by text or by toppings. Each
// lookup builds the list afresh through getPizzaRecipes, because titles are translated and two of
// the recipes grow with the toppings the shop has. Look-ups return the first match, so the
// sequence of the table matters when two recipes agree.
struct Recipe {
    const char* key;
    Text title;
    const char* order;  // null: built from what the shop has
};

constexpr Recipe recipes[] = {
    {"cheese", Text("Cheese", "Pizza's title for Cheese Pizza for HowTo dialog"), "[sa, ch]"},
    {"pepperoni", Text("Pepperoni", "Pizza's title for Pepperoni Pizza for HowTo dialog"), "[sa, ch, pe]"},
    {"sausage", Text("Sausage", "Pizza's title for Sausage Pizza for HowTo dialog"), "[sa, ch, sg]"},
    {"mushroom", Text("Mushroom", "Pizza's title for Mushroom Pizza for HowTo dialog"), "[sa, ch, mu]"},
    {"olive", Text("Olive", "Pizza's title for Olive Pizza for HowTo dialog"), "[sa, ch, ol]"},
    {"onion", Text("Onion", "Pizza's title for Onion Pizza for HowTo dialog"), "[sa, ch, on]"},
    {"pepper", Text("Bell Pepper", "Pizza's title for Bell Pepper Pizza for HowTo dialog"), "[sa, ch, bp]"},
    {"classic_meats", Text("Classic Meat", "Pizza's title for Classic Meat Pizza for HowTo dialog"),
     "[sa, ch, pe, sg]"},
    {"vegetarian", Text("Vegetarian", "Pizza's title for Vegetarian Pizza for HowTo dialog"), nullptr},
    {"vegan", Text("Vegan", "Pizza's title for Vegan Pizza for HowTo dialog"), nullptr},
    {"supreme", Text("Supreme", "Pizza's title for Combo Pizza for HowTo dialog"), "[sa, ch, pe, sg, mu, ol, on, bp]"},
    {"bacon", Text("Bacon", "Pizza's title for Bacon Pizza for HowTo dialog"), "[sa, ch, bn]"},
    {"pineapple", Text("Pineapple", "Pizza's title for Pineapple Pizza for HowTo dialog"), "[sa, ch, pi]"},
    {"anchovy", Text("Anchovy", "Pizza's title for Anchovy Pizza for HowTo dialog"), "[sa, ch, an]"},
    {"ham", Text("Ham", "Pizza's title for Ham Pizza for HowTo dialog"), "[sa, ch, hm]"},
    {"basil", Text("Basil", "Pizza's title for Basil Pizza for HowTo dialog"), "[sa, ch, bl]"},
    {"meat_lovers", Text("Meat Lovers", "Pizza's title for Meat Lovers Pizza for HowTo dialog"),
     "[sa, ch, pe, sg, hm, bn]"},
    {"green_dream", Text("Green Dream", "Pizza's title for Green Dream Pizza for HowTo dialog"), "[sa, ch, bp, bl]"},
    {"salty_sailor", Text("Salty Sailor", "Pizza's title for Salty Sailor Pizza for HowTo dialog"), "[sa, ch, ol, an]"},
    {"fruity_pig", Text("Fruity Pig", "Pizza's title for Fruity Pig Pizza for HowTo dialog"),
     "[sa, ch, pe, sg, hm, bn, bp, pi, ol]"},
    {"stinky_pete", Text("Stinky Pete", "Pizza's title for Stinky Pete Pizza for HowTo dialog"), "[sa, ch, on, an]"},
    {"shrimp", Text("Shrimp", "Pizza's title for Shrimp Pizza for HowTo dialog"), "[sa, ch, sh]"},
    {"corn", Text("Corn", "Pizza's title for Corn Pizza for HowTo dialog"), "[sa, ch, co]"},
    {"chicken", Text("Chicken", "Pizza's title for Chicken Pizza for HowTo dialog"), "[sa, ch, ck]"},
};

// True: both lists hold the same toppings, each equally often, in any order.
bool sameToppings(std::vector<Topping> left, std::vector<Topping> right) {
    // Both lists are copies, so sorting them leaves the callers' pizzas alone.
    std::sort(left.begin(), left.end());
    std::sort(right.begin(), right.end());
    return left == right;
}

}  // namespace

std::vector<RecipeDescription> GameManager::getPizzaRecipes() {
    std::string green;  // further toppings for the vegetarian and the vegan pizza
    for (const auto& [topping, category] : getToppingCategoryPair()) {
        const bool plant = category == Topping::FRUITS || category == Topping::VEGGIES;
        // Olive is left out because both base texts below already contain it.
        if (plant && topping != Topping::OLIVE && toppingAvailable(topping))
            green += ", " + getCodeFromTopping(topping);
    }
    std::vector<RecipeDescription> list;
    for (const Recipe& recipe : recipes) {
        // The key decides whether cheese is in the base, so renaming this key in the table would
        // put cheese on the vegan pizza.
        const bool vegan = std::string_view(recipe.key) == "vegan";
        // If `green` is ", on, bp", the vegan pizza becomes "[sa, mu, ol, on, bp]" and the
        // vegetarian one "[sa, ch, mu, ol, on, bp]". The base texts are left open for this, and
        // the bracket is added last.
        list.push_back({recipe.key, I18N::_x(recipe.title),
                        recipe.order ? recipe.order : (vegan ? "[sa, mu, ol" : "[sa, ch, mu, ol") + green + "]"});
    }
    return list;
}

std::vector<RecipeDescription> GameManager::getPizzaRecipesAvailable() {
    std::vector<RecipeDescription> list = getPizzaRecipes();
    // One missing topping on either half drops the recipe. The extra toppings of the vegetarian
    // and vegan pizzas were chosen as available, so only their base can fail here.
    std::erase_if(list, [this](const RecipeDescription& recipe) {
        for (const PizzaDefinition& pizza : parseOrderText(recipe.order))
            for (const auto* half : {&pizza.toppings, &pizza.secondHalfToppings})
                for (const Topping topping : *half)
                    if (!toppingAvailable(topping)) return true;
        return false;
    });
    return list;
}

// Compares with the title as it is translated now, so pass one taken from the current list. An
// unknown title gives an empty text.
std::string GameManager::pizzaOrderForTitle(const std::string& title) {
    for (const RecipeDescription& recipe : getPizzaRecipes())
        if (recipe.title == title) return recipe.order;
    return "";
}

// Compares the text character by character: "[sa, ch, sg, pe]" finds nothing, although
// getRecipeByOrder recognises it. The texts of the vegetarian and vegan pizzas change with each
// new plant topping, so a stored one may stop matching.
std::string GameManager::getRecipeTitle(const std::string& order) {
    for (const RecipeDescription& recipe : getPizzaRecipes())
        if (recipe.order == order) return recipe.title;
    return "";
}

RecipeDescription GameManager::getRecipeByOrder(const std::string& order) {
    const std::vector<PizzaDefinition> ordered = parseOrderText(order);
    // front() below needs at least one pizza, so an order that parses to none ends here.
    if (ordered.empty()) return {};
    // Only the first pizza of the order is looked at.
    const PizzaDefinition& pizza = ordered.front();
    for (const RecipeDescription& recipe : getPizzaRecipes()) {
        // Equal texts need no parsing.
        if (recipe.order == order) return recipe;
        // Relies on each recipe's text parsing to at least one pizza; a new table row has to keep
        // to that.
        const PizzaDefinition wanted = parseOrderText(recipe.order).front();
        // "[sa, ch, sg, pe]" still finds "classic_meats", since the sequence of toppings doesn't
        // count. The dough does, and so does the half a topping lies on: swapped halves don't
        // match. Slices and baking are ignored.
        if (wanted.wheatDough == pizza.wheatDough && sameToppings(wanted.toppings, pizza.toppings) &&
            sameToppings(wanted.secondHalfToppings, pizza.secondHalfToppings))
            return recipe;
    }
    return {};
}
