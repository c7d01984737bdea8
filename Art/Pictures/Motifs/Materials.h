// Surfaces that fill a shape and draw its outline, and small parts such as screws: many things are made of them.
#pragma once

#include "Style/Canvas.h"

namespace art {

// Brushed metal, such as steel or gold. Plain enough for large plates.
void metal(Canvas& canvas, const Shape& shape, Ink base = palette::steel, const Look& look = {});
// Boards with grain, lying across or standing upright.
void planks(Canvas& canvas, const Shape& shape, int boards, bool upright, Ink wood = palette::wood, unsigned seed = 1,
            const Look& look = {});
void bricks(Canvas& canvas, const Shape& shape, double width, double height, Ink brick = palette::brick,
            Ink mortar = ink(0xE8CDB0), const Look& look = {});
void screw(Canvas& canvas, double x, double y, double radius, Ink base = palette::steel);
// A round lamp or button with light from within.
void bulb(Canvas& canvas, double x, double y, double radius, Ink ink, bool lit = true);

}  // namespace art
