// Sauce or cheese over one pizza or several. Whoever goes on to the oven pulls the pizza along.
#pragma once

#include "Kitchen/Finger/Ladle.h"
#include "Kitchen/Finger/TouchPizza.h"

class SpreadTopping : public Gesture {
public:
    // `passedOne`: that was ready.
    SpreadTopping(Hand& hand, Pizza* pizza, const Arrival& arrival, bool passedOne = false);

    void begin() override;
    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;

private:
    // A key may have put something else into the hand, or the table has been cleared.
    bool canSpread() const;
    void comeTo(Pizza* pizza);
    void findPizza();
    Next pull();
    Next letGoFarAway();
    // The ladle has come well into another pizza: it goes on with that one.
    void goToNext();
    // So far to the right nobody spreads anything. Nor to the left, where he has begun on the board: else he may go on
    // to another pizza there.
    bool isFarAway() const;
    // At the picture's edge.
    bool waits() const;
    // Whoever has begun on the wood and stays or lets go far aside has carried it, whatever he has crossed on his way.
    // Who only swings out comes back to spread more.
    bool carriesBoard() const;

    Ladle ladle_;
    engine::RefPtr<Pizza> pizza_;  // null: he has only crossed one that is ready
    engine::RefPtr<Pizza> board_;  // he has begun on its wood, and may still carry it
    Arrival arrival_;
    bool several_;    // has come to more than one pizza, or passed one that was ready
    float away_ = 0;  // seconds that it has been far aside
};
