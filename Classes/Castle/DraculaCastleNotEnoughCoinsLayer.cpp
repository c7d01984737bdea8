/*
 * Offers the store when the castle coins have run out, and watches the balance until there are
 * some again. `init` hands the answer to the base popup and starts the updates; `update` stops
 * them and agrees.
 */
#include "Castle/DraculaCastleNotEnoughCoinsLayer.h"

#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"

DraculaCastleNotEnoughCoinsLayer* DraculaCastleNotEnoughCoinsLayer::create(engine::Vec2 coinBar,
                                                                           std::function<void(bool)> answer) {
    return engine::make<DraculaCastleNotEnoughCoinsLayer>(coinBar, std::move(answer));
}

bool DraculaCastleNotEnoughCoinsLayer::init(engine::Vec2 coinBar, std::function<void(bool)> answer) {
    if (!initOffer("bankrupt_popup_pig.png",
                   I18N::_x("You are out of Doderaru Doduv! Buy more to continue!",
                            "Description for player to choose to or not to purchase doderaru doduv to continue."),
                   coinBar, std::move(answer)))
        return false;
    addOfferButton(I18N::_x("Buy Now", "Button label for dracula castle popup, going to store"),
                   [this] { openStore(); });
    setUpdating(true);
    return true;
}

void DraculaCastleNotEnoughCoinsLayer::update(float) {
    // A balance of 1 is enough. Zero or a debt keeps the popup waiting.
    if (PlayerProfile::getInstance()->getHalloweenCoins() < 1) return;
    // Stopped before agreeing, so that a later update can't agree a second time.
    setUpdating(false);
    agree();
}
