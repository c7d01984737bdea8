// A framed bar with an amount on it, for the top right corner of a screen. It follows the amount by itself.
#pragma once

#include <functional>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Engine/Widgets/Widget.h"

class AdvButton;

class AmountMeter : public engine::Sprite {
public:
    // `menu`: for the store, and for decoration menus by day.
    enum class Look { day, menu, night };

    void updateMeter();
    void update(float seconds) override { updateMeter(); }
    // `tapped` is called by a tap on the plus; without a plus, by one anywhere on the bar.
    void onTap(std::function<void()> tapped);
    engine::Label* getLabel() const { return amountLabel_; }

protected:
    // `labelX`: where the amount begins, in heights of the bar.
    bool initBar(const std::string& frame, float labelX);
    // Puts a plus at the bar's right end.
    void addPlus(Look look);
    virtual std::string amount() const = 0;
    virtual engine::Colour colour() const = 0;

private:
    engine::Label* amountLabel_ = nullptr;
    engine::Widget* area_ = nullptr;
    AdvButton* plus_ = nullptr;
};

class MoneyMeter : public AmountMeter {
public:
    static MoneyMeter* create(Look look = Look::day);
    bool init(Look look);
    using AmountMeter::init;

protected:
    std::string amount() const override;
    engine::Colour colour() const override;

private:
    Look look_ = Look::day;
};

class CoinMeter : public AmountMeter {
public:
    static CoinMeter* create(Look look = Look::day);
    bool init(Look look);
    using AmountMeter::init;

protected:
    std::string amount() const override;
    engine::Colour colour() const override;

private:
    Look look_ = Look::day;
};
