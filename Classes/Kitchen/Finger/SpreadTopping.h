// The player spreads sauce or cheese over one pizza or several. A finger that came down on a ready pizza, or on any
// pizza's board, pulls the pizza along if it goes on to the oven after only a few dabs.
#pragma once

#include "Kitchen/Finger/Ladle.h"
#include "Kitchen/Finger/TouchPizza.h"

class SpreadTopping : public Gesture {
public:
    // `passedOne`: the finger has already crossed another pizza.
    SpreadTopping(Hand& hand, Pizza* pizza, const Arrival& arrival, bool passedOne = false);

    void begin() override;
    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;

private:
    // False: by keyboard the player has taken a topping that isn't spread, or the table has been cleared.
    bool canSpread() const;
    void comeTo(Pizza* pizza);
    void findPizza();
    Next pull();
    Next letGoFarAway();
    // Goes on with another pizza, if the finger has come to one. At the first change of pizzas, brushing the new one's
    // rim isn't enough.
    void goToNext();
    // The finger is so far to the right of the pizza that it can't be spreading there any more. On the left, only a
    // finger that began on the board counts as far away: any other may be on its way to another pizza.
    bool isFarAway() const;
    // True: the finger has moved to the screen's edge and rests there, so the player wants to take the pizza further.
    bool waits() const;
    // The finger began on the board, and has stayed or been lifted far away: so the player means to carry the pizza.
    // Players who only swing out as they spread soon come back.
    bool carriesBoard() const;

    Ladle ladle_;
    // The pizza that the finger spreads on. Null: the finger has crossed a ready pizza and hasn't reached another yet.
    engine::RefPtr<Pizza> pizza_;
    engine::RefPtr<Pizza> touchedByBoard_;  // the finger began on this pizza's board, and may still carry the pizza
    Arrival arrival_;
    bool several_;    // the finger has come to more than one pizza, or passed one
    float away_ = 0;  // for how many seconds isFarAway() has been true
};
