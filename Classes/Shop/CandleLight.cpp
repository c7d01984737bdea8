/*
 * Lays animated flames, their glow and a fire over the shop picture, at places given as fractions
 * of its size. refresh() clears what it lit before and asks GameManager about each set on its own,
 * so both may burn at once. The flames hang in group nodes that set their depth, and groups_
 * remembers these so that putOut() can remove them whole.
 */
#include "Shop/CandleLight.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/System/Random.h"
#include "Shop/Animation.h"

using namespace engine;

namespace {

// The castle set: the two rows of its chandelier, and the tables.
constexpr Candle chandelierBack[] = {
    {{0.4232f, 0.9336f}, 0.9f}, {{0.4886f, 0.9397f}, 1}, {{0.554f, 0.9384f}, 1}, {{0.6082f, 0.9301f}, 0.9f}};
constexpr Candle chandelierFront[] = {
    {{0.4624f, 0.8957f}, 0.8f}, {{0.5202f, 0.8997f}, 0.8f}, {{0.574f, 0.8955f}, 0.8f}};
constexpr Candle castleTables[] = {{{0.1992f, 0.7245f}, 0.8f},
                                   {{0.425f, 0.7384f}, 0.8f},
                                   {{0.487f, 0.6763f}, 1},
                                   {{0.654f, 0.7528f}, 0.8f},
                                   {{0.7662f, 0.6872f}, 1}};
constexpr Candle winterTables[] = {{{0.1906f, 0.6739f}, 0.8f},
                                   {{0.4192f, 0.6776f}, 0.8f},
                                   {{0.486f, 0.6173f}, 1},
                                   {{0.652f, 0.6952f}, 0.8f},
                                   {{0.7696f, 0.6224f}, 1}};
constexpr Candle lantern[] = {{{0.7492f, 0.9869f}, 0.8f}};

// No two candles flicker alike.
Sprite* flickering(const std::string& prefix) {
    std::vector<std::string> steps = frameNames(prefix, 5);
    // The order is drawn once for each sprite and then repeats every 0.5 seconds. Flame and light
    // are shuffled separately.
    std::shuffle(steps.begin(), steps.end(), Random());
    Sprite* sprite = Sprite::fromFrame(prefix + "1");
    sprite->run(forever(animate(steps, 0.1f)));
    return sprite;
}

}  // namespace

void lightCandles(Node* parent, std::span<const Candle> candles, Size picture, int glow) {
    for (const Candle& candle : candles) {
        Sprite* flame = flickering("flame");
        Sprite* light = flickering("flicker");
        const Size size = flame->size();
        // Goes from the upper left corner to the middle by the unscaled size, so that `scale`
        // shrinks the flame around its middle. In a picture of 1000 x 500, a flame of 20 x 40 at
        // {0.5, 0.5} is centred on (510, 230).
        const Vec2 middle{candle.place.x * picture.width + size.width / 2,
                          candle.place.y * picture.height - size.height / 2};
        for (Sprite* each : {light, flame}) {
            each->setPosition(middle);
            each->setScale(candle.scale);
        }
        light->setOpacity(glow);
        parent->add(light, 1);
        parent->add(flame, 2);
    }
}

void lightFireplace(Node* parent, Vec2 place, Size picture, int z) {
    Sprite* fire = Sprite::fromFrame("fireplace1");
    // With the anchor in the upper left corner, `place` needs no shift by half the size as it does
    // for candles.
    fire->setAnchor({0, 1});
    fire->setPosition({place.x * picture.width, place.y * picture.height});
    fire->run(playForever("fireplace", 11, 0.1f));
    parent->add(fire, z);
}

void CandleLight::refresh(Node* view, Node* lamppost) {
    // Without this, a second call would lay new flames over the old ones.
    putOut();
    const Size picture = view->size();
    if (GameManager::getInstance()->isDraculaSetActivated()) {
        constexpr int glow = 10;
        lightCandles(group(view, 42), chandelierBack, picture, glow);
        lightCandles(group(view, 40), chandelierFront, picture, glow);
        lightCandles(group(view, 62), castleTables, picture, glow);
    }
    if (GameManager::getInstance()->isWinter19SetActivated()) {
        constexpr int glow = 20;
        lightCandles(group(view, 62), winterTables, picture, glow);
        lightFireplace(group(view, 41), {0.8754f, 0.66f}, picture, 0);
        // The fractions still refer to the shop picture's size, though the group hangs on the
        // lamppost.
        if (lamppost) lightCandles(group(lamppost, -1), lantern, picture, glow);
    }
}

void CandleLight::putOut() {
    for (const auto& each : groups_) each->removeFromParent();
    groups_.clear();
}

Node* CandleLight::group(Node* parent, int z) {
    Node* node = Node::create();
    node->setCascadeOpacity(true);
    parent->add(node, z);
    groups_.push_back(node);
    return node;
}
