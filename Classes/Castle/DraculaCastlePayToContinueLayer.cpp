/*
 * Sells the player a way past a failed guest, at a price that depends on how many offers came
 * before. The price is fixed when `init` builds the button, while the balance is checked on each
 * press. A press either opens the store or takes the coins, saves and agrees, in that order.
 */
#include "Castle/DraculaCastlePayToContinueLayer.h"

#include <cstdint>
#include <limits>

#include "NightShop/Price.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"

engine::Scene* DraculaCastlePayToContinueLayer::createScene(engine::Vec2 coinBar, int offers,
                                                            std::function<void(bool)> answer,
                                                            engine::Node* background) {
    return create(coinBar, offers, std::move(answer))->inScene(background);
}

DraculaCastlePayToContinueLayer* DraculaCastlePayToContinueLayer::create(engine::Vec2 coinBar, int offers,
                                                                         std::function<void(bool)> answer) {
    return engine::make<DraculaCastlePayToContinueLayer>(coinBar, offers, std::move(answer));
}

// `offers` mustn't be negative. 0 gives 5000, 1 gives 10000 and 18 gives 1310720000. The next
// doubling, 2621440000, would exceed the largest int, 2147483647, so from 19 on the price stays at
// that largest value.
int DraculaCastlePayToContinueLayer::priceOf(int offers) {
    constexpr std::int64_t firstPrice = 5000;
    constexpr int dearest = std::numeric_limits<std::int32_t>::max();
    constexpr int doublings = 18;  // more don't fit into an int
    return offers > doublings ? dearest : int(firstPrice << offers);
}

bool DraculaCastlePayToContinueLayer::init(engine::Vec2 coinBar, int offers, std::function<void(bool)> answer) {
    if (!initOffer("Dracula Castle/stopwatch",
                   I18N::_x("Use the Dark Moon Pocket Watch to pass this customer and continue the event!",
                            "Description for player to choose to or not to use the pocket watch."),
                   coinBar, std::move(answer)))
        return false;
    const Price price{Price::castleCoins, priceOf(offers)};
    AdvButton* button = addOfferButton("", [this, price] {
        if (!price.isPayable()) return openStore();
        PlayerProfile::getInstance()->addHalloweenCoins(-price.amount);
        // Saved before `agree`, so the payment is stored by the time the night goes on.
        PlayerProfile::getInstance()->Save(true);
        agree();
    });
    button->setName("continue");
    price.writeOn(button);
    return true;
}
