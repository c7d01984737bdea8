/*
 * Answers from one currency and amount whether the player can pay, and how the price looks on a
 * button. A free price is settled first in each case, so its currency doesn't matter.
 */
#include "NightShop/Price.h"

#include "Content/TextTable.h"
#include "Engine/Graphics/Frames.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/I18N.h"
#include "Widgets/AdvButton.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

bool Price::isPayable() const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (isFree()) return true;
    // Having exactly the amount is enough.
    if (currency == money) return profile->getFunds() >= amount;
    if (currency == castleCoins) return profile->getHalloweenCoins() >= amount;
    return currency == coins && profile->getCoins() >= amount;
}

std::string Price::text() const {
    if (isFree()) return I18N::_x("Free!", "Label for an upgrade that is available at no cost to the user ($0.00)");
    if (currency == money || currency == castleCoins) return getMoneyString(amount, true);
    return currency == coins ? std::to_string(amount) : "";
}

std::string Price::icon() const {
    if (isFree()) return "";
    constexpr const char* icons[] = {"ui/money_icon", "ui/coin_icon", "ui/crescentcoin"};
    // The currency is a plain int, so it is checked before it serves as an index: 3 gives no icon
    // instead of reading past the array.
    return currency >= money && currency <= castleCoins ? icons[currency] : "";
}

void Price::writeOn(AdvButton* button, const std::string& words) const {
    // A label already there keeps its colour.
    const engine::Colour4 colour = button->getLabel() ? button->getLabel()->textColour() : kTextColorBlueDark;
    button->setLabel(words.empty() ? text() : words, 0.45f, gameFont(), colour, colour, {0.9f, 0.9f});
    if (icon().empty()) return;
    button->setIcon(icon(), icon(), 0);
    button->centerIconAndLabel(-0.04f);
}

engine::Size agreeButton(engine::Size window) {
    const float height = engine::frames.get("ui/greenbutton_normal")->size().height;
    // Each side is divided by its own window side: a picture 80 high in a 640 by 420 window gives
    // about {0.32, 0.19}.
    return {2.56f * height / window.width, height / window.height};
}
