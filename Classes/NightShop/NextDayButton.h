// The way out of the night: "Next Day", or "Bankrupt" while the player is in debt. Stays hidden until he has done
// tonight's errands, but never waits for one that he can't do.
#pragma once

#include <optional>

#include "NightShop/Night.h"
#include "Widgets/AdvButton.h"

enum class NextStop { bankruptcy, title, news };
// Where the next-day button leads in the night after `day`.
NextStop nextStop(int day);
// Asks the player who is in debt whether he adds funds or starts his day again.
void showBankruptcy(engine::Node* screen, int day);

class NextDayButton : public AdvButton {
public:
    static NextDayButton* create(const Night& night, float scale);
    bool init(const Night& night, float scale);
    using AdvButton::init;

    // Checks the player's funds and tonight's errands; called automatically when the funds change. When nothing is left
    // to wait for, the button pops in, with a hand on it.
    void refresh();
    // Call it when the button has come up where another one was just pressed: a double tap must not skip the evening.
    void ignoreDoubleTap();
    // The player has an errand to do first.
    bool isWaiting() const { return waiting_; }

private:
    void showFunds();
    void popIn();
    void goOn();

    int day_ = 1;
    float scale_ = 1;
    bool waiting_ = false;  // for an errand
    std::optional<int> funds_;
};
