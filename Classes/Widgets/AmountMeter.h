// A framed bar that shows an amount, such as the player's money, for the top right corner of a screen. The bar updates
// itself.
#pragma once

#include <functional>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"
#include "Engine/Widgets/Widget.h"

class AdvButton;

class AmountMeter : public engine::Sprite {
public:
    // `menu`: by day, in the store and the decoration menus.
    enum class Look { day, menu, night };

    void updateMeter();
    void update(float seconds) override { updateMeter(); }
    // `tapped` is called by a tap on the plus; without a plus, by one anywhere on the bar.
    void onTap(std::function<void()> tapped);
    engine::Label* getLabel() const { return amountLabel_; }

protected:
    // `labelX`: where the amount begins, as a multiple of the bar's height.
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
