// The notation of orders, read and written.
#include "Content/OrderText.h"

#include "Shop.h"

namespace {

class OrderText : public Shop {
protected:
    // The pizzas one after the other, with what getOrderString() leaves out.
    static std::string describe(const std::vector<PizzaDefinition>& pizzas) {
        std::string text;
        for (const PizzaDefinition& pizza : pizzas) {
            text += pizza.getOrderString();
            // Both flags are needed: baked well done and also ordered so.
            if (pizza.wellDone && pizza.wellDoneOrdered) text += " well done";
            if (pizza.anyCuts) text += " any cuts";
            if (pizza.bonusPoints != 0) text += " bonus " + std::to_string(pizza.bonusPoints);
        }
        return text;
    }
};

}  // namespace

TEST_F(OrderText, IsRead) {
    struct Case {
        const char* text;
        const char* pizzas;
        // How many lines the parser logs about tokens it doesn't know. Some bad input is dropped
        // without a line, such as 19 slices or a bonus of "abc".
        int wrongTokens = 0;
    };
    // Words outside brackets and a bracket that is never closed give no pizza. Of several slice
    // counts the last one holds. A blank before a comma belongs to the token, so "pe " is unknown.
    // Well done and wheat hold for the whole pizza, whichever half names them.
    const Case cases[] = {
        {"", ""},
        {"pepperoni", ""},
        {"[pe] some words [mu]", "[pe][mu]"},
        {"[pe][mu, ", "[pe]"},
        {"[]", "[]", 1},
        {"[pe|]", "[pe]", 1},
        {"[pe, mu,]", "[pe, mu]"},
        {"[pe,,mu]", "[pe, mu]", 1},
        {"[pe , mu]", "[mu]", 1},
        {"[pe, pe, 4, 8]", "[pe, pe, 8]"},
        {"[pe, 0]", "[pe, 0]"},
        {"[pe, 19]", "[pe]"},
        {"[pe, 99999999999]", "[pe]", 1},
        {"[pe, -1]", "[pe, , 1]"},  // "-" isn't a minus here but means "without", and 1 is the number of slices
        {"[pe, wd|mu, wt]", "[pe|mu, wt] well done"},
        {"[pe|mu|on]", "[pe]", 1},
        {"[pe, anycuts, %5, @smile]", "[pe, @smile] any cuts bonus 5"},
        {"[pe, %abc, %-3]", "[pe] bonus -3"},
        {"[ch|pe, sg, wt, 8]", "[ch|pe, sg, wt, 8]"},
    };
    // Takes away what was logged before. Each call counts just the lines since the last one;
    // otherwise the 1 of "[]" would be counted again for "[pe|]".
    logged("");
    for (const Case& order : cases) {
        EXPECT_EQ(describe(parseOrderText(order.text)), order.pizzas) << order.text;
        EXPECT_EQ(logged("Wrong topping -> "), order.wrongTokens) << order.text;
    }
}

TEST_F(OrderText, OffersWhatTheShopHas) {
    struct Case {
        // Unlocked in addition to pepperoni, which every case has.
        std::vector<Topping> shop;
        const char* order;
        // An empty set sets no limit. With nothing but pepperoni in it, shrimp drops out of
        // "[seafood]", and eggplant or wheat dough is refused. Olives in it are offered even
        // though the shop hasn't unlocked them.
        std::set<Topping> kitchen;
        const char* pizzas;
    };
    const std::vector<Topping> meats = {Topping::HAM}, sea = {Topping::ANCHOVY, Topping::SHRIMP},
                               fruit = {Topping::PINEAPPLE}, plants = {Topping::PINEAPPLE, Topping::MUSHROOM};
    // One pizza that can't be made empties the whole order, as "[pe][ep][pe]" shows. A group word
    // shrinks to what is there, and gives nothing if too little is left: pineapple alone doesn't
    // make a vegan pizza, but with mushrooms it does, and sauce is added.
    const Case cases[] = {
        {meats, "[meats]", {}, "[pe, hm]"},
        {meats, "[meats, -pe]", {}, "[hm]"},
        {meats, "[pe, mu, -pe]", {}, "[mu]"},
        {meats, "[pe, -]", {}, "[pe]"},
        {meats, "[seafood]", {}, ""},
        {sea, "[seafood]", {}, "[an, sh]"},
        {sea, "[seafood]", {Topping::PEPPERONI}, "[an]"},
        {fruit, "[vegan]", {}, ""},
        {plants, "[vegan, wd, 8]", {}, "[sa, mu, pi, 8] well done"},
        {meats, "[pe, ep]", {}, "[pe, ep]"},
        {meats, "[pe][ep][pe]", {Topping::PEPPERONI}, ""},
        {meats, "[pe, wt]", {Topping::PEPPERONI}, ""},
        {meats, "[pe, wt]", {Topping::WHEAT_DOUGH}, "[pe, wt]"},
        {meats, "[pe|fruits]", {Topping::OLIVE}, "[pe|ol]"},
    };
    for (const Case& order : cases) {
        // Without the reset the toppings of one case would still be unlocked in the next.
        game->resetGameData(false);
        game->unlockTopping(Topping::PEPPERONI);
        for (const Topping topping : order.shop) game->unlockTopping(topping);
        EXPECT_EQ(describe(expandOrder(parseOrderText(order.order), order.kitchen)), order.pizzas) << order.order;
    }
}
