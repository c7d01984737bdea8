/*
 * Makes the dog's four sounds from the same throat model that the customers use, with rougher and
 * breathier settings for barks and growl. A bark and a whine are small building blocks, which the
 * recipes overlay at chosen times and gains. Each call has its own seed, so repeated barks do not
 * sound copied.
 */
#include "Recipe.h"
#include "Synth/Sources.h"
#include "Voices/Throat.h"

namespace sounds {

namespace {

Wave bark(double hz, unsigned seed) {
    const Throat dog{1.05, 0.35, 0.09, seed};
    // The mouth snaps open and shut: "woof".
    return utter(dog,
                 {{0.02, 350, 800, 2200, 0.5, 0.2},
                  {0.07, 900, 1450, 2600, 1, 0.5},
                  {0.06, 550, 1000, 2300, 0.7, 0.5},
                  {0.05, 350, 800, 2200, 0, 0.1}},
                 {{0, hz * 0.7}, {0.04, hz * 1.25}, {0.09, hz}, {0.17, hz * 0.55}});
}

// The last fifth names no voice, so the sound fades as the mouth closes. The pitch points scale
// with the length.
Wave whine(double seconds) {
    return utter({1.5, 0.05, 0.01, 4}, {{seconds * 0.8, 500, 1500, 2600, 0.5, 0.02}, {seconds * 0.2, 400, 1300, 2600}},
                 {{0, 620}, {seconds * 0.35, 880}, {seconds * 0.6, 820}, {seconds, 560}});
}

// The order is ignored, so the length comes from the barks: 0.36 + 0.2 = 0.56 s. The lambda
// returns a Wave by value, which matters because add hands back a reference to a temporary.
const Recipe barksTwice("Audio/dog01", [](const Order&) { return bark(330, 1).add(bark(310, 2), 0.36); });

// The bark is halved before the whine is added, so the whine keeps its own gain of 0.7.
const Recipe barksAndWhines("Audio/dog02",
                            [](const Order&) { return bark(340, 3).times(0.5).add(whine(0.45), 0.3, 0.7); });

// The parts add up to 0.1 s plus 85 percent of the order, which is 0.95 s for an order of 1 s.
const Recipe growlsKindly("Audio/dog03", [](const Order& order) {
    const double end = order.seconds;
    return utter({0.95, 0.3, 0.16, 5},
                 {{0.1, 320, 800, 2200, 0.6, 0.1},
                  {end * 0.45, 420, 950, 2200, 0.9, 0.15},
                  {end * 0.25, 560, 1150, 2300, 1, 0.15},
                  {end * 0.15, 380, 900, 2200}},
                 {{0, 78}, {end * 0.5, 96}, {end * 0.8, 135}, {end, 100}});
});

const Recipe barksFast("Audio/dog04",
                       [](const Order&) { return bark(360, 6).add(bark(380, 7), 0.23, 0.9).add(bark(400, 8), 0.46); });

}  // namespace

}  // namespace sounds
