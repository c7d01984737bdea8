// The pizza without its toppings, seen from above, centred at 0, 0. The game turns these pictures to any angle, so
// their light comes from straight above.
#pragma once

#include "Style/Canvas.h"

namespace art {

constexpr double kPizzaRadius = 187;

enum class Baked { Raw, Cooked, WellDone };

// The outline is the same for all stages of baking, because the game fades from one to the next.
Shape crustOutline(double radius = kPizzaRadius);
void crust(Canvas& canvas, bool wheat, Baked baked, double radius = kPizzaRadius);
// Layers as large as the crust: the game scales them to 0.9, so the crust's rim shows.
void sauce(Canvas& canvas, bool baked);
void cheese(Canvas& canvas, bool baked);
// The outline of one dab: many of them make up a layer.
Shape sauceDab(double radius, unsigned seed = 1);

// A ball of dough, lit from the upper left.
void doughBall(Canvas& canvas, double width, double height, bool wheat, int shape);

}  // namespace art
