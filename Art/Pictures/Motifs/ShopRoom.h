// The room of the shop as seen from behind the counter, in the game's shop view of 1024 x 768: whatever lies on its
// floor or hangs on its side walls takes its perspective from here. One unit is a floor tile, 72 pixels at the back.
#pragma once

#include <functional>

#include "Style/Canvas.h"

namespace art {

// `across`: -4 (left wall) to 4; `near`: 0 (back wall) to 7 (lower edge).
Point onFloor(double across, double near);
// A point on the left wall, `up` from the floor; `near` 5.5 is the picture's edge. Mirror it for the right wall.
Point onWall(double near, double up);
// How much larger things at `near` look than at the back wall.
double nearness(double near);

// For flat things that hang on a side wall. Within the call, 0, 0 lies at x, y, and everything slants with the wall.
void hungOnWall(Canvas& canvas, double x, double y, const std::function<void()>& call);

// Where the shop's two large pictures hang: on the right wall, since the line of customers covers the left one.
constexpr Point firstPicture{846, 124}, secondPicture{955, 132};

// While an object of this class exists, things on the walls are drawn from the front, for the night shop's cards.
class SeenFromFront {
public:
    SeenFromFront();
    ~SeenFromFront();
    SeenFromFront(const SeenFromFront&) = delete;
    SeenFromFront& operator=(const SeenFromFront&) = delete;
};

// Draws a board on the sill of the shop window, then what the call puts onto the board. In the call, the board's top is
// at y = 40, from x = 372 to 652.
void onWindowsill(Canvas& canvas, const std::function<void()>& call);

// The shop window: behind it lies the street.
Shape windowHole();

}  // namespace art
