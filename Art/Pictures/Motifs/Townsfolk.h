// Little people for streets and scenes, about 100 pixels high. They stand with their feet on 0, 0.
#pragma once

#include "Style/Canvas.h"

namespace art {

struct Townsperson {
    enum class View { Front, Back, Left };
    enum class Hair { Short, Long, Bun, Curls, Bald };
    enum class Hat { None, Chef, Cap, Beret, Wool };
    enum class Feeling { Glad, Cheering, Shy, Grim };

    View view = View::Front;
    Ink skin = ink(0xF7C9A0), hair = ink(0x6A3A24), top = palette::tomato, legs = ink(0x4F6FB0), shoes = ink(0x5A3A3C);
    Hair hairCut = Hair::Short;
    Hat hat = Hat::None;
    Ink hatInk = palette::leaf;
    Feeling feeling = Feeling::Glad;
    bool apron = false, moustache = false, coat = false;
    double leftArm = 12, rightArm = 12;   // degrees: 0 hangs down, 180 points straight up
    double leftFoot = -8, rightFoot = 8;  // from the middle, pixels to the right
    double leftLift = 0, rightLift = 0;   // pixels up
    double lean = 0, hop = 0;
};

void townsperson(Canvas& canvas, const Townsperson& person);
// Stands behind a counter or a window: only from the waist up, the waist at 0, 0.
void townspersonBust(Canvas& canvas, const Townsperson& person);

// The baker of the shop: white hat, apron, moustache.
Townsperson baker();

}  // namespace art
