// What the courier fetches, and when.
#include "Content/DeliveryManager.h"
#include "PlayedGame.h"

namespace {

using State = DeliveryItem::State;

// Follows the courier's orders from the plan of the day to their completion. The fixture is itself
// a listener and strings the events together in heard, which shows both their order and that none
// comes twice. Times are parts of the day from 0 to 1, and update only has to be told how far the
// day has come.
class Deliveries : public PlayedGame, public DeliveryEventListener {
protected:
    void SetUp() override { launch(); }
    void onDeliveryTime(int id) override { heard += "due" + std::to_string(id) + " "; }
    void onDeliveryReminder(int id) override { heard += "soon" + std::to_string(id) + " "; }
    void onDeliveryAccepted(int id) override { heard += "accepted" + std::to_string(id) + " "; }

    // Sorts the states by order id, whatever order the manager keeps them in. at() throws for an
    // id beyond the three.
    std::vector<State> states() const {
        std::vector<State> states(3);
        for (const DeliveryItem& order : manager->getDeliveryData()) states.at(std::size_t(order.id)) = order.state;
        return states;
    }

    DeliveryManager* manager = DeliveryManager::getInstance();
    std::string heard;
};

}  // namespace

TEST_F(Deliveries, AreSpreadOverTheDay) {
    // Pizzas and prices are drawn by chance, hence the many runs. The times are the same in each.
    for (int run = 0; run < 200; ++run) {
        const auto orders = planDeliveries(300, 9, 3, game->getPizzaRecipesAvailable());
        ASSERT_EQ(orders.size(), 3u);
        for (std::size_t i = 0; i < 3; ++i) {
            EXPECT_FLOAT_EQ(orders[i].pickupTime, 0.4f + 0.2f * float(i));
            // The reminder comes 33 seconds before the pickup: the first order is due at 0.4 * 300
            // = 120 seconds and announced at 87.
            EXPECT_FLOAT_EQ(orders[i].reminderTime, float(87 + 60 * i) / 300);
            EXPECT_TRUE(orders[i].pizzas.size() >= 1 && orders[i].pizzas.size() <= 3);
            // The least price grows with the order, so two pizzas bring 1900 or more.
            EXPECT_GE(orders[i].price, 500 + 700 * int(orders[i].pizzas.size()));
        }
    }
    // An order gets no further pizza after one that is full of toppings.
    const RecipeDescription full{"full", "Everything", "[sa, ch, pe, sg, mu, ol, on, bp, bn, pi, an, hm]"};
    for (const DeliveryItem& order : planDeliveries(300, 9, 50, {full})) EXPECT_EQ(order.pizzas.size(), 1u);
    EXPECT_TRUE(planDeliveries(300, 9, 3, {}).empty()) << "nothing can be made";
    // Recipes without a topping count as nothing to make.
    EXPECT_TRUE(planDeliveries(300, 9, 3, {{"empty", "Nothing", "[]"}, {"", "", ""}}).empty());
}

TEST_F(Deliveries, NameOnlyWhatTheCookbookShows) {
    for (const Topping topping : {Topping::PEPPERONI, Topping::SAUSAGE, Topping::ONION}) game->unlockTopping(topping);
    for (int day = 0; day < 100; ++day) {
        manager->setupSystem(300, 3);
        // Takes the three orders in turn, so that each place in the plan is looked at.
        manager->setOrderActive(day % 3);
        for (const RecipeDescription& recipe : game->getPizzaRecipes())
            for (const std::string& pizza : manager->getCurrentDelivery()->pizzas)
                EXPECT_TRUE(pizza != recipe.title || profile->isRecipeUnlocked(recipe.key)) << pizza;
    }
    for (const RecipeDescription& recipe : game->getPizzaRecipesAvailable())
        EXPECT_TRUE(profile->isRecipeUnlocked(recipe.key)) << "nobody wants " << recipe.title;
    EXPECT_TRUE(profile->getHasNewRecipe());
}

TEST_F(Deliveries, OneAtATime) {
    using enum DeliveryItem::State;
    manager->setupSystem(300, 3);
    manager->setOrderActive(1);
    EXPECT_EQ(states(), (std::vector{unavailable, accepted, unavailable}));
    // Order 1 is announced at 0.49 and due at 0.6. So 0.3 brings nothing, 0.5 the reminder, 0.55
    // no second one, and at 0.6 it is not yet due.
    for (const float time : {0.3f, 0.5f, 0.55f, 0.6f}) manager->update(time);
    EXPECT_EQ(heard, "accepted1 soon1 ");
    EXPECT_FALSE(manager->getWaitingDelivery());
    manager->completeCurrentOrder();
    EXPECT_TRUE(manager->getCurrentDelivery()) << "nobody can fetch it before its time";
    manager->update(0.61f);
    manager->update(0.62f);
    EXPECT_EQ(heard, "accepted1 soon1 due1 ");
    ASSERT_TRUE(manager->getWaitingDelivery());
    manager->completeCurrentOrder();
    // The next update opens the choice again. Order 0 was due at 0.4 and is lost, while order 2,
    // due at 0.8, is offered.
    manager->update(0.62f);
    EXPECT_EQ(states(), (std::vector{unavailable, done, offered}));
    manager->setOrderActive(7);
    EXPECT_EQ(states(), (std::vector{unavailable, done, offered})) << "there is no such order";
}
