// The player spreads sauce or cheese over one pizza or several. If he goes on to the oven, he pulls a ready pizza
// along, or any by its board.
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
    // False: a key has put something else into the hand, or the table has been cleared.
    bool canSpread() const;
    void comeTo(Pizza* pizza);
    void findPizza();
    Next pull();
    Next letGoFarAway();
    // Goes on with another pizza, if the finger has come well into it.
    void goToNext();
    // The finger is too far to the right to spread, or to the left if it began on the board. Without the board it may
    // go on to another pizza on the left.
    bool isFarAway() const;
    // The finger rests at the screen's edge: it pulls the pizza.
    bool waits() const;
    // The finger began on the board, and stays or is lifted far away: so it carries the board. If it only swings out,
    // it comes back to spread more.
    bool carriesBoard() const;

    Ladle ladle_;
    engine::RefPtr<Pizza> pizza_;  // null: the finger has only crossed one that is ready
    engine::RefPtr<Pizza> board_;  // the finger began on its board, and may still carry it
    Arrival arrival_;
    bool several_;    // the finger has come to more than one pizza, or passed one
    float away_ = 0;  // seconds of isFarAway()
};
