// The way out of the night: "Next Day", or "Bankrupt" as long as the player is in debt. Waits hidden for what tonight's
// lesson wants bought, but never for something that he can't buy.
#pragma once

#include <optional>

#include "NightShop/Night.h"
#include "Widgets/AdvButton.h"

enum class NextStop { bankruptcy, title, news };
// Where the way leads from the night of this day.
NextStop nextStop(int day);
// Asks the player who is in debt whether he adds funds or starts his day again.
void showBankruptcy(engine::Node* screen, int day);

class NextDayButton : public AdvButton {
public:
    static NextDayButton* create(const Night& night, float scale);
    bool init(const Night& night, float scale);
    using AdvButton::init;

    // Looks at the player's funds and tonight's errands; does so by itself when the funds change. A button that comes
    // late pops in, with a hand on it.
    void refresh();
    // It has come up where another button was just pressed: a double tap must not skip the evening.
    void ignoreDoubleTap();
    // Something has to be bought first.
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
