// What the player presses and what lies behind it: button faces, panels, tiles. All of them fill the whole canvas.
#pragma once

#include "Style/Canvas.h"

namespace art {

// A button with a thick lower rim, onto which the face sinks when pressed. A `corner` of half the height makes the ends
// round.
void buttonFace(Canvas& canvas, Ink ink, bool pressed, double corner = 24, double rim = 10);
// A flat disc, on which the caller may draw a sign.
void roundButton(Canvas& canvas, Ink ink, bool pressed);
// A plate with a thin outline, which the game stretches.
void panel(Canvas& canvas, Ink ink, double corner, double line = 3, Ink outline = palette::outline);
// A frame with an open middle.
void rim(Canvas& canvas, Ink ink, double width, double corner, double line = 0);
// A seamless chequered tile, `squares` squares wide and high.
void checkers(Canvas& canvas, Ink one, Ink other, int squares = 2);

}  // namespace art
