// The host of a kitchen: the shop's counter by day, the castle's by night. The kitchen tells what it uses up and hands
// over, and asks for what only the host knows. Money in cents.
#pragma once

#include <string>
#include <vector>

#include "Content/Topping.h"
#include "Pizza/PizzaRating.h"

namespace engine {
class Node;
}

// How the mouse pointer should look, though no host draws it. `topping` plus a topping's number stands for that
// topping.
enum class MousePointerType : int { normal = 0, grabbing = 2, topping = 3 };

class KitchenDelegate {
public:
    // Charges one piece or dab at its usual price; NONE: one dough.
    virtual void addToppingToRunningCosts(Topping topping) = 0;
    // Charges `cents` instead of the usual price; below 0: pays them back.
    virtual void addToppingToRunningCosts(Topping topping, int cents) = 0;
    virtual void ChangeMousePointer(MousePointerType pointer) = 0;
    // Called when the boxes have left the kitchen, or the courier has been served from the warmer. There is one rating
    // for each ordered pizza, but only a single one if the courier got nothing at all. The host must then call
    // KitchenLayer::clearOrder().
    virtual void transferPizzasFromKitchen(std::vector<PizzaRating> ratings) = 0;
    virtual void addFunds(int cents, bool countAsIncome) = 0;
    virtual void updateTablet() {}
    // Called when the kitchen refuses what the player tries to do, because the customer has ordered something else:
    // points to where the order is written.
    virtual void remindOfOrder() {}
    // The whole screen as a picture; null: none.
    virtual engine::Node* takeScreenShot() { return nullptr; }
    virtual int getCurrentBoxColor() { return 3; }
    virtual MousePointerType getCurrentMousePointer() const = 0;
    // The day's first customer hasn't left yet.
    virtual bool isFirstCustomer() = 0;
    // The drawer stands open, and neither the menu nor the order's big ticket lies over it.
    virtual bool isKitchenInFront() const { return true; }
    // Starts or stops the day's clock.
    virtual void setTimeRunning(bool running) = 0;
    // Lessons hide the host's interface and speak in a banner. Texts are translated already.
    virtual void showUI() = 0;
    virtual void hideUI() = 0;
    // `small`: at the upper edge, half as high, and it asks for no tap.
    virtual void addDialogBanner(const std::string& text, bool small = false) = 0;
    virtual void removeDialogBanner() = 0;
    virtual std::string getCurrentCustomerGender() { return "m"; }

protected:
    ~KitchenDelegate() = default;
};
