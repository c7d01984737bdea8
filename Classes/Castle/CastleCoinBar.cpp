/*
 * Shows the castle coins through AmountMeter, which gets them from amount() and colour(), and adds
 * a second label for the tickets. initBar() must come first, since the ticket label takes its
 * place and text size from the bar's height. Each update() rewrites the ticket text, so tickets
 * spent or gained elsewhere show up by themselves.
 */
#include "Castle/CastleCoinBar.h"

#include "Castle/CastleTickets.h"
#include "Content/TextTable.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

CastleCoinBar* CastleCoinBar::create(Look look) {
    return make<CastleCoinBar>(look);
}

bool CastleCoinBar::init(Look look) {
    if (!initBar("ui/coin_bar_halloween", 1.57f)) return false;
    const float height = size().height;
    const auto centre = [](Label* label) {
        label->setAnchor({0.5f, 0.5f});
        label->setWrapping(false);
        label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    };
    centre(getLabel());
    tickets_ = addGameLabel(this, castleTickets::text(), colour(), closeTextFactor() * 0.42f * height,
                            {4.17f * height, 0.57f * height});
    centre(tickets_);
    addPlus(look);
    return true;
}

void CastleCoinBar::update(float seconds) {
    AmountMeter::update(seconds);
    tickets_->setText(castleTickets::text());
}

std::string CastleCoinBar::amount() const {
    return getMoneyString(PlayerProfile::getInstance()->getHalloweenCoins(), false);
}

Colour CastleCoinBar::colour() const {
    return kTextColorPinkLight;
}
