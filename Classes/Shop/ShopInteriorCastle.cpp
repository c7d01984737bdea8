// The candle-lit hall of the castle night.
#include "Engine/Actions/Actions.h"
#include "Shop/CounterTop.h"
#include "Shop/CustomerLine.h"
#include "Shop/PlacedDecor.h"
#include "Shop/ShopInteriorController.h"
#include "Shop/ShopLook.h"

using namespace engine;

namespace {

constexpr int pumpkinCount = 13;
constexpr Candle candles[] = {
    {{0.4218f, 0.7029f}, 0.9f}, {{0.4422f, 0.7229f}, 0.8f}, {{0.4714f, 0.7365f}, 0.8f}, {{0.486f, 0.7435f}, 0.9f},
    {{0.5168f, 0.7595f}, 1},    {{0.5296f, 0.7309f}, 0.7f}, {{0.5552f, 0.7387f}, 0.8f}, {{0.58f, 0.724f}, 1},
    {{0.72f, 0.7699f}, 1},      {{0.7458f, 0.8093f}, 1},    {{0.7678f, 0.7797f}, 1},
};

}  // namespace

// Runs initDraculaCastle() in place of init(), so there is no street, window, floor or wall.
// Methods that use street_ without checking it, such as setWeather(), are for the ordinary shop
// only, and `items` must not contain a window.
ShopInteriorController* ShopInteriorController::createDraculaCastle(const std::string& pizzaBoxSheet,
                                                                    PizzaBoxBaseColor boxColor,
                                                                    const std::vector<InteriorItem>& items) {
    const Look look{
        .pizzaBoxSheet = pizzaBoxSheet, .boxColor = boxColor, .floorFile = "", .wallsFile = "", .items = items};
    auto* castle = new ShopInteriorController();
    castle->initDraculaCastle(look);
    Pool::add(castle);
    return castle;
}

bool ShopInteriorController::initDraculaCastle(const Look& look) {
    boxColor_ = look.boxColor;
    for (const char* sheet : {"Dracula Castle Sprites", "Interior Sprites", "Flame Sprites"}) load(sheet);
    loadBoxes(look.pizzaBoxSheet);

    hall_ = Sprite::fromFrame("castle_bg");
    // Sets the size of this node, from which the next lines hang the hall at the upper edge.
    setPictureSize(hall_->size());
    hall_->setAnchor({0, 1});
    hall_->setPosition({0, size().height});
    hall_->setCascadeOpacity(true);
    add(hall_);

    // Hangs a picture on the hall's upper left corner, invisible at first, so that it can be faded
    // in later.
    const auto cover = [this](const std::string& picture) {
        Sprite* sprite = Sprite::fromFrame(picture);
        sprite->setAnchor({0, 1});
        sprite->setPosition({0, hall_->size().height});
        sprite->setOpacity(0);
        hall_->add(sprite);
        return sprite;
    };
    cover("ceiling_lights")->run(sequence({wait(1), fadeIn(0.5f)}));
    lightCandles(hall_, candles, hall_->size(), 40);
    lightFireplace(hall_, {0.4782f, 0.5784f}, hall_->size(), 1);
    for (int i = 1; i <= pumpkinCount; ++i) {
        // The names have two digits: 9 gives "pumpkin09", 10 gives "pumpkin10". The first one gets
        // index 0 in lightPumpkin().
        Sprite* pumpkin = cover((i < 10 ? "pumpkin0" : "pumpkin") + std::to_string(i));
        pumpkin->setColour({251, 247, 190});
        pumpkins_.push_back(pumpkin);
    }

    addCounter("dracula_counter", look.items, true);
    // addCounter() may have moved the counter to bring it into view. The hall moves by the
    // counter's position, so this has to come after it.
    hall_->setPosition(hall_->position() + counter_->position());
    return true;
}

// `lit` is called in any case: at once if there is no such pumpkin, otherwise when it has faded in
// after half a second. An empty function is replaced, as it couldn't be called.
void ShopInteriorController::lightPumpkin(int index, std::function<void()> lit) {
    if (!lit) lit = [] {};
    if (index < 0 || index >= int(pumpkins_.size())) return lit();
    pumpkins_[std::size_t(index)]->run(sequence({fadeIn(0.5f), call(std::move(lit))}));
}
