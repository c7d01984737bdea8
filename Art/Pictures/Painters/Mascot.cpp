/*
 * Paints the mascot's two dances and its walk, one picture for each step. Every painter turns the
 * step number into an angle, takes its sine or cosine, and hands the resulting pose to mascot(),
 * which does the drawing. Step 1 gives the angle 0.
 */
#include "Motifs/Mascot.h"

#include <cmath>

#include "Workshop/Painter.h"

namespace art {

// Six steps make a full circle. Step 2 has a swing of 0.87, which raises the left arm to 133,
// lowers the right to 77 and lifts only the left foot.
static const Painter waving("PizzaMascot", "pizzasuit_dance_A0?", [](Canvas& c, const Picture& p) {
    double beat = (p.step() - 1) * M_PI / 3, swing = std::sin(beat);
    mascot(c, {.hop = 6 * std::abs(std::sin(beat)),
               .lean = swing * 8,
               .leftArm = 105 + swing * 32,
               .rightArm = 105 - swing * 32,
               .leftFoot = -2,
               .rightFoot = 2,
               .leftLift = std::max(0.0, swing) * 6,
               .rightLift = std::max(0.0, -swing) * 6});
});

// The sign advances by a sixth each step, in time with the arm.
static const Painter signTurning("PizzaMascot", "pizzasuit_dance_B0?", [](Canvas& c, const Picture& p) {
    double beat = (p.step() - 1) * M_PI / 3, swing = std::sin(beat);
    mascot(c, {.hop = 3 * std::abs(swing),
               .lean = -8 + swing * 4,
               .leftArm = 60 + swing * 25,
               .rightArm = 84,
               .leftFoot = -3 + swing * 3,
               .rightFoot = 3,
               .sign = (p.step() - 1) / 6.0});
});

// Eight steps make a full stride. At step 3 the sine is 1, so the hop and the left foot's lift are
// highest.
static const Painter walking("PizzaMascot", "pizzasuit_walk0?", [](Canvas& c, const Picture& p) {
    double stride = (p.step() - 1) * M_PI / 4;
    mascot(c, {.hop = 2.5 * std::abs(std::sin(stride)),
               .lean = -4 + 2 * std::sin(stride),
               .leftArm = 35 + 28 * std::cos(stride),
               .rightArm = 35 - 28 * std::cos(stride),
               .leftFoot = 6 + 10 * std::cos(stride),
               .rightFoot = -6 - 10 * std::cos(stride),
               .leftLift = std::max(0.0, std::sin(stride)) * 6,
               .rightLift = std::max(0.0, -std::sin(stride)) * 6,
               .look = -1});
});

}  // namespace art
