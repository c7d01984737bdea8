// Flames for the candles and logs painted into the pictures.
#pragma once

#include <span>
#include <vector>

#include "Engine/Nodes/Node.h"

// `place`: the upper left corner of the flame at its full size, in shares of the shop picture, counted from the bottom
// left.
struct Candle {
    engine::Vec2 place;
    float scale = 1;
};

// `glow`: opacity of the light around each flame.
void lightCandles(engine::Node* parent, std::span<const Candle> candles, engine::Size picture, int glow);
void lightFireplace(engine::Node* parent, engine::Vec2 place, engine::Size picture, int z);

// Lights the castle set and the winter set of decoration when they are complete.
class CandleLight {
public:
    // Looks which of the two sets are complete now. `lamppost` of the winter set may be null.
    void refresh(engine::Node* view, engine::Node* lamppost);
    void putOut();

private:
    engine::Node* group(engine::Node* parent, int z);

    std::vector<engine::RefPtr<engine::Node>> groups_;
};
