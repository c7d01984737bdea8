// The player's castle coins and tickets, for the top right corner of the castle and of whatever opens over it. Both
// numbers keep themselves up to date.
#pragma once

#include "Widgets/AmountMeter.h"

class CastleCoinBar : public AmountMeter {
public:
    // `Look::night` is for the castle's store. onTap() sets what a tap on the plus button does.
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
