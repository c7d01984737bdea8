// A counter without a screen: it has a kitchen and customers, and notes what they tell it.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Customers/CharacterDelegate.h"
#include "Kitchen/KitchenLayer.h"

// Stands in for the counter by implementing both delegate interfaces and turning what it hears
// into plain state that a test reads afterwards. Calls from the kitchen change sums, flags and
// lists, while those from a customer mostly become short strings in told, in the order they
// arrive. Its own answers come from public fields, so a test sets these before the kitchen or a
// customer asks. A hand-over is the one call that goes back into the kitchen.
class TestCounter : public KitchenDelegate, public CharacterDelegate {
public:
    // --- What the kitchen tells
    void addToppingToRunningCosts(Topping topping) override { ++portions[topping]; }
    // Counts the portion as well as its price: two calls with 15 cents give 2 portions and 30
    // spent. Reporting the same portion through the other overload too would count it twice.
    void addToppingToRunningCosts(Topping topping, int cents) override {
        ++portions[topping];
        spent[topping] += cents;
    }
    void ChangeMousePointer(MousePointerType pointer) override { this->pointer = pointer; }
    // The ratings are stored before the kitchen is called, and they are kept even if no kitchen is
    // set.
    void transferPizzasFromKitchen(std::vector<PizzaRating> ratings) override {
        handOvers.push_back(std::move(ratings));
        if (kitchen) kitchen->clearOrder();
        if (kitchen) kitchen->unlockCustomer();
    }
    void addFunds(int cents, bool) override { funds += cents; }
    MousePointerType getCurrentMousePointer() const override { return pointer; }
    bool isFirstCustomer() override { return firstCustomer; }
    void setTimeRunning(bool running) override { timeRunning = running; }
    void showUI() override { uiShown = true; }
    void hideUI() override { uiShown = false; }
    void addDialogBanner(const std::string& text, bool) override { banner = text; }
    void removeDialogBanner() override { banner.clear(); }
    void remindOfOrder() override { ++reminders; }

    // Not owned: whoever sets it must keep the layer alive for as long as pizzas may be handed
    // over.
    KitchenLayer* kitchen = nullptr;
    std::map<Topping, int> portions, spent;
    std::vector<std::vector<PizzaRating>> handOvers;
    MousePointerType pointer = MousePointerType::normal;
    int funds = 0, reminders = 0;
    bool firstCustomer = false, timeRunning = true, uiShown = true, pests = false;
    std::string banner;  // empty: none

    // --- What a customer tells
    void onOrderAccepted(bool free) override { note(free ? "order accepted, free" : "order accepted"); }
    // The note is taken whatever the answer, so a customer held back by letsGo = false is in told
    // as well.
    bool onCustomerWillDismiss(bool served) override {
        note(served ? "leaves served" : "leaves");
        return letsGo;
    }
    void onCustomerMoodChanged(int mood) override { note("mood " + std::to_string(mood)); }
    void onCustomerGiveReward(int cents) override { note("reward " + std::to_string(cents)); }
    void onCustomerGiveTips(int cents) override { note("tip " + std::to_string(cents)); }
    void onCustomerGetInvested(int cents) override { note("invested " + std::to_string(cents)); }
    bool hasPests() const override { return pests; }
    void onCustomerForceReview(int stars, std::string name, std::string, int number) override {
        note(std::to_string(stars) + " stars from " + name + ", visit " + std::to_string(number));
    }
    void onStewardsChallengeFailed() override { note("stewards' challenge failed"); }
    void onZovozazizoChallengeFailed() override { note("Zovozazizo's challenge failed"); }
    void onDraculaShowPayToContinueLayer() override { note("pay to continue"); }
    void onChapter3RankingChanged() override { note("new ranking"); }
    void onStoryAppUnlocked() override { note("stories unlocked"); }
    void onValentinesEventWin() override { note("riddle"); }
    void onValentinesEventQuit() override { note("give up?"); }
    void showGiftBoxButton(std::function<void()>) override { note("gift box"); }
    void onNeedToCompleteDorereOrder() override { note("courier waits"); }

    // Nothing here empties it; a test that cares only about later events has to clear it first.
    std::vector<std::string> told;
    bool letsGo = true;

protected:
    void note(std::string what) { told.push_back(std::move(what)); }
};
