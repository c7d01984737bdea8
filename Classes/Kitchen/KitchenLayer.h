// The pizza kitchen behind the counter: dough, toppings, oven, cutting table, boxes and warmer in one long row. A host
// gives the kitchen one order at a time and gets the boxes back with their ratings.
//
// KitchenLayer builds the stations and passes calls on to them. The stations' own classes do the work.
#pragma once

#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Content/LoadedSheet.h"
#include "Content/ToppingAmountListener.h"
#include "Content/TutorialSystem.h"
#include "Engine/Nodes/Layer.h"
#include "Kitchen/BoosterLesson.h"
#include "Kitchen/CuttingTable.h"
#include "Kitchen/DeliveryLesson.h"
#include "Kitchen/DustVial.h"
#include "Kitchen/Finger/Finger.h"
#include "Kitchen/FirstPizzaLesson.h"
#include "Kitchen/Kitchen.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/OrderBoxes.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/Teacher.h"
#include "Kitchen/TodaysPizzas.h"
#include "Kitchen/ToppingLessons.h"
#include "Kitchen/ToppingShelf.h"
#include "Kitchen/TrashBins.h"
#include "Kitchen/WarmerCorner.h"

class KitchenLayer : public engine::Layer, public ToppingAmountListener, public TutorialSystem::TutorialListener {
public:
    // `forcedToppings` are there whatever the shop owns. `modes`: values of Kitchen::Mode, combined. Returns null if
    // `host` is null.
    static KitchenLayer* create(KitchenDelegate* host, std::set<Topping> forcedToppings, std::uint8_t modes);
    bool init(KitchenDelegate* host, std::set<Topping> forcedToppings, std::uint8_t modes);
    using Layer::init;
    ~KitchenLayer() override;

    // --- One order
    void addNewOrder(std::vector<PizzaDefinition> pizzas, KitchenRules rules = {});
    // Call it when the boxes have left for the counter, or the customer goes without them.
    void clearOrder();
    // The customer can't leave: his pizza is being carried from the cutting table, lies in its box, or stands on the
    // counter.
    bool isCustomerLocked() const { return kitchen_.customerLocked; }
    void lockCustomer() { kitchen_.customerLocked = true; }
    void unlockCustomer() { kitchen_.customerLocked = false; }
    // Call it when the courier is at the counter.
    void onDorereDeliveryTime() { warmer_.onDorereDeliveryTime(); }

    // --- The day's pizzas
    int getPizzasMadeTodayAmount() const { return today_.getPizzasMadeTodayAmount(); }
    // Null when none was rated today.
    const Pizza::PizzaProfile* getLastPizzaProfile() const { return today_.getLastPizzaProfile(); }
    // Lets a certain customer review the last pizza: see TodaysPizzas.
    void forceCurrentPizzaReview(int stars, const std::string& tag, const std::string& gender, int number) {
        today_.forceCurrentPizzaReview(stars, tag, gender, number);
    }
    // Publishes the day's review: see TodaysPizzas.
    void endDay() { today_.endDay(); }

    // --- Equipment
    void startOvenBreakdown() { oven_.startOvenBreakdown(); }
    // A helper who does everything.
    void setOmniBuddy(bool on);
    // Such as "floor_pinkcheckers".
    void setFloor(const std::string& name);

    // --- Lessons
    // True: a lesson's shroud hides what the player needs, so time should stand still.
    bool isDark() const { return teacher_.isDark(); }
    void setTutorial(bool on) { firstPizza_.setTutorial(on); }
    void setPepperoniTutorialActive(bool active) { toppingLessons_.setPepperoniTutorialActive(active); }
    void setHalfAndHalfTutorialPending(bool pending) { toppingLessons_.setHalfAndHalfTutorialPending(pending); }
    // The dough is paid back.
    void removePizzasFromPrepareTable() { table_.removePizzasFromPrepareTable(); }
    void addDorereIntroPizza() { deliveryLesson_.addDorereIntroPizza(cutting_.cuttingArea().centre()); }
    void pointToBoosterButton() override { boosterLesson_.pointToBoosterButton(); }

    // --- The drawer
    void setOpenStatus(bool open);
    void onKitchenOpen();
    // Call it for a tap that nothing else has used. `point`: in the kitchen's space.
    void onTap(engine::Vec2 point);
    void gotoDefaultPosition();
    // Turns the view to the cutting table and the warmer. Does nothing without a warmer.
    void gotoCutterPosition();
    // Moves the view on after the player has flung it. `x`: the kitchen's left edge in its drawer.
    void flyTo(float x) { camera_.flyTo(x); }
    // Called when a finger starts to work in the kitchen, or the view turns to the next pizza: stop whatever else is
    // moving the view.
    std::function<void()> viewTaken;
    // True: the finger has stopped a gliding view, and is still down or was lifted just now.
    bool hasStoppedView() const { return camera_.isPaused(); }
    // `listener` gets a touch that began as a gesture here, but turns out to drag the view.
    void setViewDrag(engine::TouchListener listener) { hand_.viewDrag = std::move(listener); }

    void update(float seconds) override;
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;
    void onKeyReleased(engine::KeyCode code, engine::KeyEvent& event) override;
    void onToppingAmountChanged(Topping topping) override;

    // --- For those who look closely: lessons and tests
    const Kitchen& state() const { return kitchen_; }
    const PrepareTable& table() const { return table_; }
    const ToppingShelf& shelf() const { return shelf_; }
    const Oven& oven() const { return oven_; }
    const CuttingTable& cuttingTable() const { return cutting_; }
    const OrderBoxes& boxes() const { return boxes_; }
    const WarmerCorner& warmer() const { return warmer_; }
    const TrashBins& bins() const { return bins_; }
    const FirstPizzaLesson& firstPizzaLesson() const { return firstPizza_; }

private:
    void buildKitchen(const std::set<Topping>& forcedToppings);
    void buildLessons();
    void setupEventListener();
    void addFloor();
    void pizzaDropped(const DroppedPizza& dropped);
    bool giveToStation(const DroppedPizza& dropped);  // false: no station takes the pizza
    void slideHome(Pizza* pizza);
    void followPizza(const Pizza* pizza);
    void stayHere();
    void followAfterRest();
    void showBoxAfterRest();
    void showOvensExit(float seconds);
    void showWood(float seconds);  // the whole cutting table, with the boxes
    void leadToOven();
    void showOven();
    void lookForNextPizza();
    // The view hasn't turned to this order yet, or the player is a beginner.
    bool mustShowOrder() const;
    void answerOven(float seconds);
    // The order wants more pizzas than are baked or baking for it.
    bool isDoughWanted() const;
    void ratePizzas(const std::vector<PizzaDefinition>& ordered, const std::vector<engine::RefPtr<Pizza>>& made,
                    bool withCuts);
    void takeDough(bool wheat);

    Kitchen kitchen_;
    const LoadedSheet kitchenSheet_{"Kitchen Sprites"}, pizzaSheet_{"Pizza"};
    std::optional<LoadedSheet> courierSheet_;
    bool shiftHeld_ = false;
    int shownOrder_ = 0;  // number of the last order that the view has turned to
    bool ovenHasRung_ = false;
    // The topping in the hand was taken while a lesson's text was shown.
    bool tookWhileReading_ = false;
    bool wasBusy_ = false;   // the player was busy when a pizza was done
    float rest_ = 0;         // seconds without a touch
    float touchedView_ = 0;  // the kitchen's left edge when the last touch began
    engine::Node* floor_ = nullptr;

    TrashBins bins_;
    PrepareTable table_;
    ToppingShelf shelf_;
    Oven oven_;
    CuttingTable cutting_;
    OrderBoxes boxes_;
    WarmerCorner warmer_;
    KitchenCamera camera_;
    Hand hand_{kitchen_, table_, shelf_, oven_, cutting_, boxes_, warmer_, bins_, camera_};
    Finger finger_{hand_};
    TodaysPizzas today_;

    Teacher teacher_;
    FirstPizzaLesson firstPizza_;
    ToppingLessons toppingLessons_;
    DeliveryLesson deliveryLesson_;
    BoosterLesson boosterLesson_;
    DustVial vial_;
};
