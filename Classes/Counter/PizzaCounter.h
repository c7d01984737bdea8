// What the shop's day and the castle's night have in common: a view of the shop, a kitchen in a drawer, one customer in
// front and his order. The two screens say who comes, what he pays and how his order ends; they call the steps below.
//
// The steps of an order: startOrder, the kitchen works, closeKitchen and showBoxes, finishOrder. The customer may leave
// before the end.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Counter/CounterOrder.h"
#include "Customers/CharacterDelegate.h"
#include "Engine/Nodes/Layer.h"
#include "Kitchen/Kitchen.h"
#include "Kitchen/KitchenDelegate.h"
#include "Shell/Clock.h"
#include "Shell/IronSourceWrapper.h"
#include "Widgets/NotificationPopup.h"

class Character;
class CounterHud;
class DialogBanner;
class DrawerLayer;
class KitchenLayer;
class PromptLayer;
class ShopInteriorController;

class PizzaCounter : public engine::Layer,
                     public KitchenDelegate,
                     public CharacterDelegate,
                     public NotificationPopup::Host,
                     public IronSourceWrapper::AdsControllerListener {
public:
    // --- KitchenDelegate. Lessons may hide the HUD twice: showing it once is enough.
    void showUI() override;
    void hideUI() override;
    void addDialogBanner(const std::string& text, bool small) override;
    void removeDialogBanner() override;
    void addToppingToRunningCosts(Topping topping) override;
    void addToppingToRunningCosts(Topping topping, int cents) override;
    // Closes the kitchen and shows the boxes.
    void transferPizzasFromKitchen(std::vector<PizzaRating> ratings) override;
    engine::Node* takeScreenShot() override;
    int getCurrentBoxColor() override;
    std::string getCurrentCustomerGender() override;
    bool isFirstCustomer() override { return firstCustomer_; }
    bool isKitchenInFront() const override;
    void remindOfOrder() override;
    // The mouse pointer always looks the same.
    void ChangeMousePointer(MousePointerType) override {}
    MousePointerType getCurrentMousePointer() const override { return MousePointerType::normal; }

    // --- CharacterDelegate
    // False: the customer must stay, because a pizza is on its way to him. If he leaves without his pizzas, he gets his
    // money back.
    bool onCustomerWillDismiss(bool served) override;
    void onActivateDecorItem(int id) override;

    // The back key folds the ticket, closes the menu, or offers to quit.
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;
    void onEnter() override;
    // Counts the order's seconds, and lets statistics and cloud work: call it from your own `update`.
    void update(float seconds) override;

    void visit(engine::Renderer& renderer, const engine::Transform& transform, float opacity,
               engine::Colour colour) override;

    // None while an order is under way or the kitchen is open: the player wouldn't read a notice.
    std::optional<Room> roomForNotice() const override;

    void onVideoStarted() override;
    void onVideoEnded() override;

    // The menu's camera: a flash, then the page that shares the picture.
    void takePhoto();

protected:
    // --- To be overridden, beside KitchenDelegate's addFunds and setTimeRunning
    virtual void paySupplies(Topping topping, int cents) = 0;
    virtual void finishOrder() = 0;  // called when the customer gets his boxes, or learns that there are none
    virtual void dismissCustomer(bool unserved) = 0;
    virtual PromptLayer* showQuitPopup() = 0;

    // --- Steps to call
    // Asks whether to quit. Until the player has answered, no time passes and nobody loses patience.
    void askToQuit();
    // Adds the screen's own shop, kitchen and HUD. The kitchen's drawer is made here.
    void furnish(ShopInteriorController* shop, KitchenLayer* kitchen, CounterHud* hud);
    // The order is paid at once. `free`: it costs nothing, unless the quests table has set a price.
    void startOrder(const KitchenRules& rules, bool free);
    // Opens the drawer without starting an order, for lessons and couriers. `open` is called when the drawer stands
    // open.
    void openKitchen(std::function<void()> open = {});
    void closeKitchen(std::function<void()> closed = {});  // slides the ticket out, too
    // Shows a box for each pizza made. The helper "Cashier" hands them over by himself. A courier's order isn't
    // accepted at the counter: it begins here.
    void showBoxes(std::vector<PizzaRating> ratings, bool courier);
    // Ends the order and hands it to you to settle; empty when there is none. The boxes disappear, and from now on the
    // customer may leave.
    std::optional<CounterOrder> takeOrder();
    // Clears the counter, closes the kitchen and lets the customer leave, unless he still has something to say. `gone`
    // is called when he has left the line. Does nothing if he is already leaving.
    void sendAway(std::function<void()> gone);
    // The customer rises into view, and begins to talk when it is his turn.
    void letIn(Character* guest, bool afterFailure = false);
    // An empty name: silence.
    void fadeMusicTo(const std::string& name, float seconds, const std::string& sound = "");
    // `cents` times the game's money multiplier.
    static int scaled(int cents);
    // Opens the page that shares pictures, with one of the bare shop: without HUD, kitchen and customer.
    void shareInterior();

    // Seconds since the order was accepted; 0 without one.
    float orderSeconds() const { return order_ ? order_->seconds : 0; }
    // The customer in front, or null.
    Character* customer() const;
    ShopInteriorController* shop() const { return shop_; }
    KitchenLayer* kitchen() const { return kitchen_; }
    DrawerLayer* drawer() const { return drawer_; }
    CounterHud* hud() const { return hud_; }

private:
    void clearCounter();
    engine::Node* addLastMadePizzaForScreenShot();

    ShopInteriorController* shop_ = nullptr;
    KitchenLayer* kitchen_ = nullptr;
    DrawerLayer* drawer_ = nullptr;
    CounterHud* hud_ = nullptr;
    bool hidesUI_ = false;  // true from hideUI to showUI: meanwhile the HUD stays hidden after a photo, too
    DialogBanner* banner_ = nullptr;
    std::optional<CounterOrder> order_;
    const Character* leaving_ = nullptr;  // only for comparing: he may have been deleted already
    bool firstCustomer_ = true;
    std::int64_t loadingSince_ = timeMillisecs();  // 0: the loading time is in the log already
};
