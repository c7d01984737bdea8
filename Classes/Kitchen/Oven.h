// The conveyor oven. A pizza dropped at its entry rides through it, browns on the way and waits at the exit. The oven
// gets slower from day to day until it is repaired; oil makes it fast for a while.
#pragma once

#include <deque>
#include <functional>
#include <string>

#include "Engine/Nodes/Sprite.h"
#include "Kitchen/OilOvenLayer.h"
#include "Pizza/Pizza.h"

struct DroppedPizza;
struct Kitchen;

class Oven {
public:
    // `left`: the oven's left edge in the kitchen.
    void build(Kitchen& kitchen, float left);
    // The whole oven on the floor, entry and exit included.
    const engine::Rect& box() const { return box_; }
    const engine::Rect& entryArea() const { return entry_; }
    // The entry with enough of the oven to tell what it leads into.
    engine::Rect entrance() const { return {entry_.origin, {1.25f * entry_.size.width, entry_.size.height}}; }
    const engine::Rect& exitArea() const { return exit_; }
    const engine::Rect& insideArea() const { return inside_; }
    // Where a pizza in this state lies: entering, baking or waiting at the exit.
    engine::Vec2 placeFor(Pizza::State state) const;

    bool take(const DroppedPizza& dropped);
    // For a pizza that was to be boxed when its customer left: it waits at the exit again.
    void takeBack(Pizza* pizza);
    // Baked through, and its edge shows: the player can already take it.
    bool comesOut(const Pizza* pizza) const;
    // Ends a pizza's ride, at the exit or in the player's hand.
    void finish(Pizza* pizza);
    std::function<void()> pizzaDone;
    // On its way out, and its edge shows: the player knows where it will lie. `ahead`, in radii of the pizza: true also
    // if the edge has only so far to go until it shows.
    bool shows(const Pizza* pizza, float ahead = 0) const;
    // Call it in every frame.
    void updateOven(float seconds);

    // Shows `health` on the gauge, from 0 to 100.
    void setOvenHealth(int health);
    // Null in the castle.
    AdvButton* boosterButton() const { return boosterButton_; }
    // Called when the offer of oil is closed, with or without a deal.
    std::function<void()> boosterClosed;
    void doOilOven(OilOvenLayer::OilViewResult result);
    void oilOven();
    // Makes sparks fly out of a worn oven every few seconds, for the rest of the day.
    void startOvenBreakdown();
    void fixOvenBreakdown();

private:
    void buildBody(float left);
    void buildBottom();
    void buildBelt();
    void buildBoosterButton(const std::string& plateFrame);
    void addAnalogIndicators();
    void randomRotateArrow(engine::Node* needle);
    void openBooster();

    float speed(bool oiled) const;
    void moveBelt(float seconds);
    void bake(Pizza* pizza, float seconds);
    // The first pizza is at the exit, or may come back there: no other can come out.
    bool isJammed() const;
    // The x where `newcomer` will lie: at the entry, or right behind the last pizza.
    float nextPlace(const Pizza* newcomer) const;
    // The point lies behind the oven's front.
    bool hides(engine::Vec2 point) const { return point.x > front_.minX() && point.x < front_.maxX(); }
    void forgetPizzasThatLeft();

    Kitchen* kitchen_ = nullptr;
    bool gold_ = false, castle_ = false;
    engine::Rect box_, entry_, exit_, inside_, front_;
    engine::Sprite* body_ = nullptr;
    engine::Sprite* bottom_ = nullptr;
    engine::Sprite* gauge_ = nullptr;
    engine::Sprite* oilBar_ = nullptr;
    engine::Sprite* goldBlink_ = nullptr;
    engine::Node* belt_ = nullptr;
    engine::RefPtr<engine::Sprite> bolt_;
    AdvButton* boosterButton_ = nullptr;

    // Pizzas on the belt, the oldest first. One taken from the exit stays in the queue until it has a new place.
    std::deque<engine::RefPtr<Pizza>> queue_;
    float landing_ = 0;    // where the pizza that is still sliding to the belt will lie
    float beltStep_ = 0;   // from one bar to the next
    float beltSpeed_ = 0;  // points per second
    float beltShift_ = 0;
    float beltTime_ = 0;
    bool blinkPhase_ = false;
    float boosterTimeLeft_ = 0;
};

// The colour of a gauge that shows how much is left: green, yellow or red. `percent`: from 0 to 100.
engine::Colour gaugeColour(int percent);
