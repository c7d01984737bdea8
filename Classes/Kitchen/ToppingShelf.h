// The toppings' containers, and which topping is in the player's hand.
#pragma once

#include <functional>
#include <map>
#include <set>
#include <vector>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Kitchen/Kitchen.h"

class PrepareTable;

class ToppingShelf {
public:
    // Toppings with a container here: the shop's and `forced`, unless a mode excludes them.
    static std::set<Topping> shownToppings(const Kitchen& kitchen, const std::set<Topping>& forced);
    void build(Kitchen& kitchen, const PrepareTable& table, const std::set<Topping>& forced);

    // NONE: the hand is empty.
    Topping getSelectedTopping() const { return selected_; }
    void selectTopping(Topping topping);
    void deselectTopping();
    // True when a container was hit, even if there was nothing to take.
    bool onTap(engine::Vec2 point);
    // The topping whose container is there, or NONE.
    Topping toppingAt(engine::Vec2 point) const;
    bool covers(engine::Vec2 point) const { return toppingAt(point) != Topping::NONE; }
    // True: the topping in the hand comes from the container at `point`.
    bool isTakenFrom(engine::Vec2 point) const { return containerArea(selected_).contains(point); }
    // Call it when a dough has landed: the dough gets the guides for the topping in the hand.
    void pizzaAdded(Pizza* pizza);

    // In the kitchen's space; empty without a container.
    engine::Rect containerArea(Topping topping) const;
    // Frame and picture together: what a lesson lifts above the shroud.
    engine::Node* container(Topping topping) const;

    // Called when the player taps the locked pepperoni.
    std::function<void()> lockTapped;
    // Calls `then` after the lock's animation; at once if the pepperoni aren't locked.
    void unlockPepperoni(std::function<void()> then);
    void updateEggplantContainerMeter();

    // Called when a topping is taken that isn't in the hand already.
    std::function<void(Topping)> toppingSelected;

private:
    struct Container {
        engine::Sprite* picture = nullptr;
        engine::Rect area;
    };

    engine::Sprite* pictureIn(Topping topping) const;  // null: it has no container
    bool canBeTaken(Topping topping) const;
    void addContainer(Topping topping, engine::Vec2 corner);
    void addMeter(engine::Node* frame);
    void lockPepperoni();
    void showName(Topping topping);
    void enableToppingGuide(bool on);

    Kitchen* kitchen_ = nullptr;
    std::set<Topping> forced_;
    Topping selected_ = Topping::NONE;
    std::map<Topping, Container> containers_;
    std::vector<engine::Sprite*> meterBars_;
    engine::Sprite* lock_ = nullptr;
    engine::RefPtr<engine::Label> nameLabel_;
    bool pepperoniLocked_ = false;
};
