// A counter without a shop around it: it has a kitchen in a drawer, and notes what the kitchen tells it.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Content/LoadedSheet.h"
#include "Kitchen/DrawerLayer.h"
#include "Kitchen/KitchenDelegate.h"
#include "Kitchen/KitchenLayer.h"

class TestCounter : public engine::Layer, public KitchenDelegate {
public:
    static TestCounter* create(std::set<Topping> forcedToppings = {}, std::uint8_t modes = 0) {
        return engine::make<TestCounter>(std::move(forcedToppings), modes);
    }
    bool init(std::set<Topping> forcedToppings, std::uint8_t modes) {
        if (!Layer::init()) return false;
        kitchen = KitchenLayer::create(this, std::move(forcedToppings), modes);
        drawer = DrawerLayer::create(size(), kitchen);
        add(drawer);
        return true;
    }

    KitchenLayer* kitchen = nullptr;
    DrawerLayer* drawer = nullptr;

    // --- What it was told
    std::map<Topping, int> pieces;  // NONE: dough
    int strokeCents = 0;
    int funds = 0;
    std::vector<std::vector<PizzaRating>> handedOver;
    bool timeRunning = true;
    bool interfaceShown = true;
    std::string banner;  // empty: none
    bool firstCustomer = false;

    void addToppingToRunningCosts(Topping topping) override { ++pieces[topping]; }
    void addToppingToRunningCosts(Topping, int cents) override { strokeCents += cents; }
    void ChangeMousePointer(MousePointerType pointer) override { pointer_ = pointer; }
    MousePointerType getCurrentMousePointer() const override { return pointer_; }
    void transferPizzasFromKitchen(std::vector<PizzaRating> ratings) override {
        handedOver.push_back(std::move(ratings));
        kitchen->clearOrder();
    }
    void addFunds(int cents, bool) override { funds += cents; }
    bool isFirstCustomer() override { return firstCustomer; }
    void setTimeRunning(bool running) override { timeRunning = running; }
    void showUI() override { interfaceShown = true; }
    void hideUI() override { interfaceShown = false; }
    void addDialogBanner(const std::string& text) override { banner = text; }
    void removeDialogBanner() override { banner.clear(); }

private:
    const LoadedSheet interface_{"UI Sprites"};
    const LoadedSheet tab_{"Counter Sprites"};
    const LoadedSheet box_{"pizzabox_classic"};
    MousePointerType pointer_ = MousePointerType::normal;
};
