// The pizza kitchen behind the counter: dough, toppings, oven, cutting table, boxes and warmer in one long row. A host
// gives it one order at a time and gets the boxes back with their ratings.
//
// It builds its stations, holds them together and passes on what others call. A topic's own class does the work.
#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

#include "Content/ToppingAmountListener.h"
#include "Content/TutorialSystem.h"
#include "Engine/Nodes/Layer.h"
#include "Kitchen/Kitchen.h"

class KitchenLayer : public engine::Layer, public ToppingAmountListener, public TutorialSystem::TutorialListener {
public:
    // `forcedToppings` are there whatever the shop owns. Modes: Kitchen::Mode. Null without a host.
    static KitchenLayer* create(KitchenDelegate* host, std::set<Topping> forcedToppings, std::uint8_t modes);
    bool init(KitchenDelegate* host, std::set<Topping> forcedToppings, std::uint8_t modes);
    using Layer::init;
    ~KitchenLayer() override;

    // --- One order
    void addNewOrder(std::vector<PizzaDefinition> pizzas, KitchenRules rules = {});
    // The customer has his boxes, or has gone without them.
    void clearOrder();
    // The player carries a cut pizza: the customer stays.
    bool isCustomerLocked() const { return kitchen_.customerLocked; }
    void lockCustomer() { kitchen_.customerLocked = true; }
    void unlockCustomer() { kitchen_.customerLocked = false; }
    // The courier stands at the counter.
    void onDorereDeliveryTime();

    // --- The day's pizzas
    int getPizzasMadeTodayAmount() const;
    // Null when none was rated today.
    const Pizza::PizzaProfile* getLastPizzaProfile() const;
    // Of the last pizza, in the words of this customer.
    void forceCurrentPizzaReview(int stars, const std::string& tag, const std::string& gender, int number);
    // Chooses the pizza that the reviews will be about.
    void endDay();

    // --- Equipment
    void startOvenBreakdown();
    // Helps with every topping and cuts.
    void setOmniBuddy(bool on);
    // "floor_pinkcheckers"
    void setFloor(const std::string& name);

    // --- Lessons
    void setTutorial(bool on);
    void setPepperoniTutorialActive(bool active);
    void setHalfAndHalfTutorialPending(bool pending);
    // The dough is paid back.
    void removePizzasFromPrepareTable();
    void addDorereIntroPizza();
    void pointToBoosterButton() override;

    // --- The drawer
    void setOpenStatus(bool open) { kitchen_.open = open; }
    void onKitchenOpen();
    // What neither the kitchen nor a drag wanted. In the kitchen's space.
    void onTap(engine::Vec2 point);
    void gotoDefaultPosition();
    // Cutting table and warmer in the middle.
    void gotoCutterPosition();

    void onToppingAmountChanged(Topping topping) override;

private:
    Kitchen kitchen_;
};
