// Small signs that many screens show: faces, badges, ticks.
#pragma once

#include "Style/Canvas.h"

namespace art {

enum class Mood { Happy, Meh, Mad };

// A round face in the colour of its mood.
void moodFace(Canvas& canvas, double x, double y, double radius, Mood mood);
// A round badge with an exclamation mark: there is something new, or something to do.
void badge(Canvas& canvas, double x, double y, double radius, Ink ink = palette::alert);
void tick(Canvas& canvas, double x, double y, double size, Ink ink = palette::leaf);

}  // namespace art
