// A kitchen without customers: for looking at it and trying things out. Whatever is made costs nothing.
#pragma once

#include "Content/LoadedSheet.h"
#include "Content/OrderText.h"
#include "Kitchen/DrawerLayer.h"
#include "Kitchen/KitchenLayer.h"

// Plays the counter's part for a kitchen: it gives the kitchen an order and, when pizzas come
// back, clears it and gives the same order again, so there is always something to make. The
// delegate's calls for money, time, banners and the mouse pointer do nothing or answer with a
// fixed value. init() makes the kitchen first, since the drawer is built on it and order() needs
// it.
class BareCounter : public engine::Layer, public KitchenDelegate {
public:
    static BareCounter* create() { return engine::make<BareCounter>(); }
    bool init() override {
        if (!Layer::init()) return false;
        GameManager::getInstance()->unlockTopping(Topping::PEPPERONI);
        kitchen_ = KitchenLayer::create(this, {}, 0);
        DrawerLayer* drawer = DrawerLayer::create(size(), kitchen_);
        add(drawer);
        drawer->open({});
        order();
        return true;
    }

    // The ratings aren't looked at: whatever was made, the next order follows.
    void transferPizzasFromKitchen(std::vector<PizzaRating>) override {
        kitchen_->clearOrder();
        order();
    }
    void addToppingToRunningCosts(Topping) override {}
    void addToppingToRunningCosts(Topping, int) override {}
    void ChangeMousePointer(MousePointerType) override {}
    MousePointerType getCurrentMousePointer() const override { return MousePointerType::normal; }
    void addFunds(int, bool) override {}
    bool isFirstCustomer() override { return false; }
    void setTimeRunning(bool) override {}
    void showUI() override {}
    void hideUI() override {}
    void addDialogBanner(const std::string&, bool) override {}
    void removeDialogBanner() override {}

private:
    void order() { kitchen_->addNewOrder(parseOrderText("[sa, ch, pe]")); }

    const LoadedSheet counter_{"Counter Sprites"};
    const LoadedSheet boxes_{"pizzabox_classic"};
    KitchenLayer* kitchen_ = nullptr;
};
