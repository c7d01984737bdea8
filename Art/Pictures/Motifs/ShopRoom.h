// The room of the shop as seen from behind the counter, in the game's shop view of 1024 x 768: whatever lies on its
// floor or hangs on its side walls takes its perspective from here. One unit is a floor tile, 72 pixels at the back.
#pragma once

#include <functional>

#include "Style/Canvas.h"

namespace art {

// Across from -4 (left wall) to 4, near from 0 (back wall) to 7 (lower edge).
Point onFloor(double across, double near);
// On the left wall, up from the floor; near 5.5 is the picture's edge. Mirror it for the right one.
Point onWall(double near, double up);
// How much larger things are there than at the back wall.
double nearness(double near);

// Flat things that hang on a side wall: 0, 0 lies at x, y there, and all slants away with the wall.
void hungOnWall(Canvas& canvas, double x, double y, const std::function<void()>& call);

// Where the shop's two large pictures hang: on the right wall, since the line of customers covers the left one.
constexpr Point firstPicture{846, 124}, secondPicture{955, 132};

// While it lives, what hangs on the walls is drawn as one standing before it sees it: for the cards of the shop.
class SeenFromFront {
public:
    SeenFromFront();
    ~SeenFromFront();
    SeenFromFront(const SeenFromFront&) = delete;
    SeenFromFront& operator=(const SeenFromFront&) = delete;
};

// A board on the sill of the shop window; its top is at 40 down, from 372 to 652 across.
void onWindowsill(Canvas& canvas, const std::function<void()>& call);

// The shop window: behind it lies the street.
Shape windowHole();

}  // namespace art
