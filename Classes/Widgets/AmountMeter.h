// A framed bar with an amount of something on it, for the top right corner of a screen. Written anew only when told.
#pragma once

#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class AmountMeter : public engine::Sprite {
public:
    void updateMeter();

protected:
    // `labelX`: in heights of the bar.
    bool initBar(const std::string& frame, engine::Colour colour, float labelX);
    virtual std::string amount() const = 0;

private:
    engine::Label* amountLabel_ = nullptr;
};

// The player's money.
class MoneyMeter : public AmountMeter {
public:
    static MoneyMeter* create();
    bool init() override;

protected:
    std::string amount() const override;
};

// The player's pizza coins.
class CoinMeter : public AmountMeter {
public:
    static CoinMeter* create();
    bool init() override;

protected:
    std::string amount() const override;
};
