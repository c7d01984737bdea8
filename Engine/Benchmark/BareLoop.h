// The cheapest way to draw moving sprites: arrays, one shader, one call. The engine is measured against this loop.
#pragma once

#include <vector>

#include "Engine/Graphics/Texture.h"

class BareLoop {
public:
    BareLoop(const engine::Texture* texture, int count, float side, engine::Size window);
    ~BareLoop();
    void frame();  // moves and draws all sprites

private:
    struct Sprite {
        float x, y, speedX, speedY;
    };
    struct Vertex {
        float x, y, u, v;
        std::uint8_t tint[4];
    };
    std::vector<Sprite> sprites_;
    std::vector<Vertex> vertices_;
    const engine::Texture* texture_;
    float side_;
    engine::Size window_;
    unsigned program_, buffers_[2];
    int projection_;
};
