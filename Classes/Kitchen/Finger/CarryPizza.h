// The player carries a pizza to the oven, the cutting table, a box ...
#pragma once

#include "Kitchen/Finger/Carry.h"

class CarryPizza : public Carry {
public:
    // `pulledWith`: the topping that was in the hand when the finger pulled the pizza. The player gets the topping back
    // if the pizza returns to its spot.
    CarryPizza(Hand& hand, Pizza* pizza, engine::Vec2 point, Topping pulledWith = Topping::NONE);

    void begin() override;

private:
    void lift() override;
    void drop() override;
    void giveBack() override;
    float half() const override { return reach(pizza_); }
    bool isGoalAhead() const override;
    bool mayStillThrow() const override;
    void pullView(float way) override;
    void showOven();
    // Nothing is left to do but to box the pizza.
    bool isDone() const;
    // Where the pizza goes from here: into the oven, to the cutting table, into its box, or on to the warmer or the
    // bin.
    engine::Vec2 nextPlace() const;
    // The pizza goes on to its next station: the player has let it go at the screen's right edge, where he can't aim,
    // or has thrown it too far.
    bool isSent() const;
    void send();
    // A good pizza that needn't be cut by hand goes from the oven into its box at once. A bad one doesn't: the player
    // may want to throw it away.
    bool skipsTable() const;
    // The raw pizza is past the table's last spot: beyond it there is only the oven.
    bool isPastLastSpot() const;
    bool isForWarmer() const;  // only the courier has ordered such a pizza
    // The courier's pizza mustn't fall into the customer's box on its way. But a player who doesn't throw it can put it
    // there, or into the bin.
    bool isSentToWarmer() const;
    // Where the player aims: where his finger was before the view has just ridden on.
    engine::Vec2 aim() const;
    bool isOverBox() const;     // the pizza or the finger is
    bool isAimedAtBox() const;  // the finger is over the box
    // The finger is over the warmer or a bin, or has carried the pizza on past the boxes.
    bool isPastBox() const;
    // A quick stroke, or a cut that has led too far, has taken the pizza off the cutting table, though it isn't done.
    // It mustn't fall into the box, which can't be opened again, nor into something that is out of sight.
    bool isMissedCut() const;
    void letGo(const std::function<void()>& move);

    Pizza* const pizza_;
    const Topping pulledWith_;
    engine::Vec2 goal_;  // nextPlace() when the touch began: finding it may rate the pizza, which is slow
    bool hasShownOven_ = false;
    float begunAt_ = 0;  // seconds after the finger came down: it may have been cutting the pizza before
};

// Begins to carry a pizza that the finger pulls. Helpers who are at work on it finish at once. Null: the pizza is still
// sliding, and can't be taken yet.
Gesture::Next pullPizza(Hand& hand, Pizza* pizza, engine::Vec2 grip);
// The finger has moved to the screen's right edge, or to the left one if `right` is false, and rests there: the player
// wants to take the pizza further.
bool waitsAtEdge(const Hand& hand, const Pizza* pizza, bool right);
