// What the shop's day and the castle's night have in common: a view of the shop, a kitchen in a drawer, one customer in
// front and his order. The scenes say who comes, what he pays and how it ends; they call the steps below, and are
// called back in the few places that they must have.
//
// An order: startOrder, the kitchen works, closeKitchen and showBoxes, finishOrder. Or the customer leaves before.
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
    // --- KitchenDelegate. Lessons hide the HUD, also twice, and show it once.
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
    // Nothing is drawn for it.
    void ChangeMousePointer(MousePointerType) override {}
    MousePointerType getCurrentMousePointer() const override { return MousePointerType::normal; }

    // --- CharacterDelegate
    // False while the kitchen holds him. Whoever leaves without his pizzas gets his money back.
    bool onCustomerWillDismiss(bool served) override;
    void onActivateDecorItem(int id) override;

    // The back key asks whether to quit.
    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;
    void onEnter() override;
    // Counts the order's seconds, and lets statistics and cloud work: call it from your own.
    void update(float seconds) override;

    void visit(engine::Renderer& renderer, const engine::Transform& transform, float opacity,
               engine::Colour colour) override;

    // Nobody reads it while he makes pizzas.
    std::optional<Room> roomForNotice() const override;

    void onVideoStarted() override;
    void onVideoEnded() override;

    // The menu's camera: a flash, then the page that shares the picture.
    void takePhoto();

protected:
    // --- Yours, beside KitchenDelegate::addFunds, which is the purse
    virtual void paySupplies(Topping topping, int cents) = 0;
    virtual void finishOrder() = 0;  // the boxes have reached the customer
    virtual void dismissCustomer(bool unserved) = 0;
    virtual PromptLayer* showQuitPopup() = 0;

    // --- Steps to call
    // Nobody waits behind the question, and no time passes.
    void askToQuit();
    // The scene makes them, each its own kind; the drawer is made here. Meters belong into the HUD before.
    void furnish(ShopInteriorController* shop, KitchenLayer* kitchen, CounterHud* hud);
    // The price is paid at once. `free`: only a preset price counts.
    void startOrder(const KitchenRules& rules, bool free);
    // Only the drawer, for lessons. `open` runs when it stands open.
    void openKitchen(std::function<void()> open = {});
    void closeKitchen(std::function<void()> closed = {});  // the ticket goes, too
    // One for each made pizza. The "Cashier" hands them over by himself. A courier, who has never said yes, gets his
    // order here.
    void showBoxes(std::vector<PizzaRating> ratings, bool courier);
    // Whoever takes it settles it: the boxes go, and the kitchen lets the customer go. Empty the second time, and
    // without a customer.
    std::optional<CounterOrder> takeOrder();
    // Clears the counter and lets him leave; `gone` runs when he has also left the line. Nothing when he is leaving
    // already, or when he still has something to say.
    void sendAway(std::function<void()> gone);
    // He rises, and begins to talk when it is his turn.
    void letIn(Character* guest, bool afterFailure = false);
    // An empty name: silence.
    void fadeMusicTo(const std::string& name, float seconds, const std::string& sound = "");
    // By the game's money multiplier.
    static int scaled(int cents);
    // The bare shop, without HUD, kitchen and customer, goes to the page that shares pictures.
    void shareInterior();

    // Since he has said yes; 0 without an order.
    float orderSeconds() const { return order_ ? order_->seconds : 0; }
    // The front one; null when there is none.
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
    bool hidesUI_ = false;  // a photo hides the HUD, too, but only for a moment
    DialogBanner* banner_ = nullptr;
    std::optional<CounterOrder> order_;
    const Character* leaving_ = nullptr;  // only to compare with
    bool firstCustomer_ = true;
    std::int64_t loadingSince_ = timeMillisecs();  // 0: it has been told
};
