// Flames for the candles and logs painted into the pictures.
#pragma once

#include <span>
#include <vector>

#include "Engine/Nodes/Node.h"

// `place`: the upper left corner of the flame at full size, as fractions of the shop picture's width and height, from
// its bottom left.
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
    // Checks which of the two sets are complete now, and lights them. `lamppost` belongs to the winter set and may be
    // null.
    void refresh(engine::Node* view, engine::Node* lamppost);
    void putOut();

private:
    engine::Node* group(engine::Node* parent, int z);

    std::vector<engine::RefPtr<engine::Node>> groups_;
};
