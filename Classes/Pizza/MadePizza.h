// What can be seen of a made pizza without drawing it: all that its rating needs.
#pragma once

#include <array>
#include <vector>

#include "Content/Topping.h"
#include "Engine/Base/Geometry.h"

struct MadePizza {
    struct Cut {
        float rotation = 0;      // degrees; every cut is a line through the centre
        bool reference = false;  // an invisible line: the pizza was never cut
    };

    // By topping, from the pizza's centre; strokes for sauce and cheese.
    std::array<std::vector<engine::Vec2>, 17> pieces;
    float radius = 1;
    int bakeStage = 0;  // 0 raw, 1 baked, 2 and more: baked again
    bool wheat = false;
    std::vector<Cut> cuts;

    const std::vector<engine::Vec2>& of(Topping topping) const { return pieces[std::size_t(toInt(topping))]; }
    std::vector<engine::Vec2>& of(Topping topping) { return pieces[std::size_t(toInt(topping))]; }
};

// Where the pieces of a topping belong: 18 places in two rings. A direction asks for the 9 of one half, the one
// counter-clockwise of it.
std::vector<engine::Vec2> standardToppingPositions(engine::Vec2 direction, float radius);
