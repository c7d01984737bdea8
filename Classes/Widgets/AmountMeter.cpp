#include "Widgets/AmountMeter.h"

#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"
#include "Widgets/AdvButton.h"
#include "Widgets/GameLabel.h"

using engine::Label;

bool AmountMeter::initBar(const std::string& frame, engine::Colour colour, float labelX) {
    if (!initWithFrame(frame)) return false;
    const std::string language = gameLanguage();
    const float height = size().height, factor = language == "ja" || language == "ko" ? 0.9f : 1.0f;
    setAnchor({1, 1});
    setScale(0.75f);
    amountLabel_ =
        addGameLabel(this, amount(), colour, factor * height * 0.42f, {labelX * height, 0.57f * height}, {0, 0.5f});
    amountLabel_->setWrapping(false);
    amountLabel_->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    return true;
}

void AmountMeter::updateMeter() {
    if (amountLabel_) amountLabel_->setText(amount());
}

MoneyMeter* MoneyMeter::create() {
    return engine::make<MoneyMeter>();
}

bool MoneyMeter::init() {
    if (!initBar("ui/money_day_frame", {58, 90, 53}, 1.18f)) return false;
    auto* addFunds =
        AdvButton::create("ui/addfunds_day_normal", "ui/addfunds_day_pressed", "ui/addfunds_day_normal", 0, false);
    addFunds->setPosition({size().width - addFunds->size().width / 2, size().height / 2});
    add(addFunds);
    return true;
}

std::string MoneyMeter::amount() const {
    return getMoneyString(PlayerProfile::getInstance()->getFunds(), false);
}

CoinMeter* CoinMeter::create() {
    return engine::make<CoinMeter>();
}

bool CoinMeter::init() {
    return initBar("ui/coin_bar", {133, 81, 33}, 1.077f);
}

std::string CoinMeter::amount() const {
    return std::to_string(PlayerProfile::getInstance()->getCoins());
}
