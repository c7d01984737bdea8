// A throat and a mouth: buzzing vocal cords and breath behind three moving resonances.
#pragma once

#include <vector>

#include "Synth/Wave.h"

namespace sounds {

// What the mouth does for a moment. It glides from one moment to the next.
struct Mouth {
    double seconds;
    double first, second, third;  // resonances in Hz, of a grown man; they make the vowel
    double voice = 0;             // how much the cords buzz
    double breath = 0;            // air that passes the throat
    double hiss = 0, hissHz = 0;  // air squeezed between teeth or lips
};

struct Throat {
    double resonance = 1;  // a factor on the resonances, higher for a smaller body: a woman 1.17, a child 1.3
    double breathy = 0.03;
    double rough = 0.01;  // how unevenly the cords buzz
    unsigned seed = 1;
};

Wave utter(const Throat& throat, const std::vector<Mouth>& moments, const Curve& pitch);

}  // namespace sounds
