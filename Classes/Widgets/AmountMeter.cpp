/*
 * Keeps a framed bar's text in step with the player's profile by reading the amount again at each
 * update, so nobody has to report a change. initBar() builds the frame and the label and switches
 * updating on; updateMeter() then asks the subclass for amount() and colour(). A subclass must
 * store its look before it calls initBar(), because colour() is already needed there. Taps go to
 * the plus if addPlus() has made one, otherwise to an invisible area over the bar.
 */
#include "Widgets/AmountMeter.h"

#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/AudioManager.h"
#include "Widgets/AdvButton.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

bool AmountMeter::initBar(const std::string& frame, float labelX) {
    if (!initWithFrame(frame)) return false;
    const float height = size().height;
    setAnchor({1, 1});
    setScale(0.75f);
    amountLabel_ = addGameLabel(this, amount(), colour(), closeTextFactor() * height * 0.42f,
                                {labelX * height, 0.57f * height}, {0, 0.5f});
    amountLabel_->setWrapping(false);
    amountLabel_->setAlign(Label::Align::left, Label::VerticalAlign::centre);
    setUpdating(true);
    return true;
}

// Does nothing until initBar() has made the label.
void AmountMeter::updateMeter() {
    if (!amountLabel_) return;
    amountLabel_->setText(amount());
    amountLabel_->setTextColour(colour());
}

void AmountMeter::addPlus(Look look) {
    // Look::menu takes the day picture, but below it shares the lower volume of the night.
    const std::string picture = look == Look::night ? "ui/addfunds_night" : "ui/addfunds_day";
    plus_ = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_normal", 0, false);
    // On a bar 300 wide, a plus 60 wide gets x = 300 - 30 = 270, so its right edge meets the
    // bar's.
    plus_->setPosition({size().width - plus_->size().width / 2, size().height / 2});
    plus_->setName("funds");
    plus_->setSoundEffect("Audio/Button Forward", look == Look::day ? 1 : 0.75f);
    // The plus can be tapped only after onTap() has been called.
    plus_->setTouchable(false);
    add(plus_);
}

void AmountMeter::onTap(std::function<void()> tapped) {
    if (plus_) {
        plus_->setTouchable(true);
        return plus_->addTapCallback(std::move(tapped));
    }
    // The area is made once, and later calls reuse it. The empty anchor puts its lower left corner
    // on the bar's, so it covers the whole frame.
    if (!area_) {
        area_ = make<Widget>();
        area_->setSize(size());
        area_->setAnchor({});
        add(area_);
    }
    area_->onClick([tapped = std::move(tapped)](Ref*) {
        // The plus brings its own sound, but the bare area has none, so it is played here.
        AudioManager::getInstance()->PlaySoundEffect("Audio/Button Forward", 0.75f);
        tapped();
    });
}

MoneyMeter* MoneyMeter::create(Look look) {
    return make<MoneyMeter>(look);
}

bool MoneyMeter::init(Look look) {
    look_ = look;
    if (!initBar(look == Look::night ? "ui/money_night_frame" : "ui/money_day_frame", 1.18f)) return false;
    addPlus(look);
    return true;
}

std::string MoneyMeter::amount() const {
    return getMoneyString(PlayerProfile::getInstance()->getFunds(), false);
}

Colour MoneyMeter::colour() const {
    // Debt outranks the look: -1 is red on every bar, while 0 still has the look's own colour.
    if (PlayerProfile::getInstance()->getFunds() < 0) return kTextColorRed;
    return look_ == Look::night ? kTextColorPinkLight : look_ == Look::menu ? kTextColorBrown : Colour{58, 90, 53};
}

CoinMeter* CoinMeter::create(Look look) {
    return make<CoinMeter>(look);
}

bool CoinMeter::init(Look look) {
    look_ = look;
    return initBar(look == Look::night ? "ui/coin_bar_night" : "ui/coin_bar", 1.077f);
}

Colour CoinMeter::colour() const {
    return look_ == Look::night ? kTextColorPinkLight : Colour{133, 81, 33};
}

std::string CoinMeter::amount() const {
    return std::to_string(PlayerProfile::getInstance()->getCoins());
}
