// A made pizza as plain facts, without its pictures: all that its rating needs.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Content/Topping.h"
#include "Engine/Base/Geometry.h"

struct MadePizza {
    struct Cut {
        float rotation = 0;  // degrees, clockwise; every cut is a line through the centre
    };

    // Where pieces, or strokes of sauce and cheese, lie, measured from the pizza's centre.
    std::map<Topping, std::vector<engine::Vec2>> pieces;
    float radius = 1;
    int bakeStage = 0;  // 0 raw, 1 baked, 2 and more: baked again
    bool wheat = false;
    std::vector<Cut> cuts;

    const std::vector<engine::Vec2>& of(Topping topping) const;
    std::vector<engine::Vec2>& of(Topping topping) { return pieces[topping]; }
};

// What the achievements count. A pizza with one topping has that topping's number as its kind.
enum class PizzaKind : int { cheese = 1, blank = 17, supreme = 18, mixed = 29 };
PizzaKind kindOf(const MadePizza& pizza);

// Writes a pizza in the notation of orders, such as "[sa,ch,pe]". The halves of an uncut pizza are told apart as if it
// were cut from top to bottom.
std::string orderText(const MadePizza& pizza);

// Where the pieces of a topping belong: 18 places in two rings. With a `direction` other than (0, 0) only the 9 places
// in the half to its left.
std::vector<engine::Vec2> standardToppingPositions(engine::Vec2 direction, float radius);
