// The player's castle coins and tickets, for the top right corner of the castle and of what opens over it. Both follow
// the saved game by themselves.
#pragma once

#include "Widgets/AmountMeter.h"

class CastleCoinBar : public AmountMeter {
public:
    // `Look::night`: for the castle's store. `onTap`: the plus button was tapped.
    static CastleCoinBar* create(Look look = Look::day);
    bool init(Look look);
    using AmountMeter::init;
    void update(float seconds) override;

protected:
    std::string amount() const override;
    engine::Colour colour() const override;

private:
    engine::Label* tickets_ = nullptr;
};
