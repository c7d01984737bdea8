// The person in the pizza slice suit who dances in front of the shop, 90 x 120, feet at 45, 118.
#pragma once

#include "Style/Canvas.h"

namespace art {

struct MascotPose {
    double hop = 0, lean = 0;            // pixels up, degrees
    double leftArm = 40, rightArm = 40;  // degrees: 0 hangs down, 180 points straight up
    double leftFoot = 0, rightFoot = 0;  // pixels to the right
    double leftLift = 0, rightLift = 0;  // pixels up
    double sign = -1;                    // how much of a full turn the right hand's sign has made, 0 to 1; -1: no sign
    double look = 0;                     // the face looks left (-1), ahead (0) or right (1)
};

void mascot(Canvas& canvas, const MascotPose& pose);

}  // namespace art
