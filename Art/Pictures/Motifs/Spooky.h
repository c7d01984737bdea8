// Halloween things for many pictures, with the middle at 0, 0 unless a comment says otherwise.
#pragma once

#include "Style/Canvas.h"

namespace art {

constexpr Ink kCandleWax = ink(0xFFF3D8), kNightBlack = ink(0x2B1A3C);

// 72 wide.
Shape batShape();
void bat(Canvas& canvas, Ink ink = kNightBlack);
// Stands on 0, 0. The pumpkin is 74 wide and 52 high.
void carvedPumpkin(Canvas& canvas, Ink skin = palette::orange);
// The pumpkin's eyes and mouth alone, to shine in the dark.
void pumpkinFace(Canvas& canvas, Ink light);
void nightStars(Canvas& canvas, int count, double lowest);
void moon(Canvas& canvas, double radius);
// The candle reaches down from `wick`. It has no flame yet: the game adds one, or `flame` does.
void candle(Canvas& canvas, double x, double wick, double height, double width = 10);
void flame(Canvas& canvas, double x, double wick, double size = 1, double lean = 0);
// A quarter of a web, its corner at 0, 0, spreading to the right and down.
void cobweb(Canvas& canvas, double reach, Ink thread);

}  // namespace art
