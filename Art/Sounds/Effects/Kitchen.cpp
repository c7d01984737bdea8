/*
 * Builds the sounds of food, boxes, the oven and kitchen machines out of noise, struck modes and
 * tones. A recipe's function receives an Order: some take their length from its seconds, others
 * pick a variant from the last character of its name. Many small grains come from scattered, while
 * larger events are added at set times. The seeds are fixed by the recipe and the order, so
 * variants differ in a repeatable way.
 */
#include <algorithm>

#include "Effects/Matter.h"
#include "Recipe.h"

namespace sounds {

namespace {

// Takes the last character as a digit, so "Placing toppings 3" gives 3. The name must not be empty
// and has to end in a digit.
unsigned variantOf(const Order& order) {
    return static_cast<unsigned>(order.name.back() - '0');
}

const Recipe dough("Audio/Placing Dough", [](const Order&) {
    return thud(900, 0.12)
        .add(pat(1000), 0, 1.5)
        .add(struck(0.25, {{112, 0.8, 0.2}, {187, 0.5, 0.14}, {330, 0.2, 0.07}}))
        .add(bandPass(noise(0.2, 3), {{0, 2600}, {0.2, 1200}}).dieAway(0.25), 0.01, 0.12);  // flour
});

const Recipe cheese(
    "Audio/Painting toppings 01",
    [](const Order& order) {
        return scattered(order.seconds - 0.05, 130, 1,
                         [](Chance& chance) {
                             // Each grain draws its own seed; with a shared one, they would all be
                             // cut from the same noise.
                             return bandPass(noise(0.014, static_cast<unsigned>(chance.below(9999))),
                                             chance.between(1800, 4200), 2)
                                 .dieAway(0.014);
                         })
            .fade(0.02, 0.1);
    },
    -5);

const Recipe sauce(
    "Audio/Painting toppings 02",
    [](const Order& order) {
        // The band sweeps up and back down like one stroke of a spoon, while the bubbles below
        // cover only its first 0.2 seconds.
        Wave smear = bandPass(noise(order.seconds, 2), {{0, 420}, {0.1, 1050}, {0.25, 520}}, 2.2);
        smear.add(scattered(0.2, 28, 5, [](Chance& chance) { return bubble(chance.between(350, 700), 0.03); }), 0,
                  0.35);
        return smear.fade(0.04, 0.12);
    },
    -5);

const Recipe topping(
    "Audio/Placing toppings *",
    [](const Order& order) {
        const unsigned variant = variantOf(order);
        // A higher variant raises all the layers together: variant 2 has modes from 209 Hz, a thud
        // at 800 and a pat at 1120.
        const double hz = 165 + 22.0 * variant;
        return thud(620 + 90.0 * variant, 0.06, variant)
            .add(pat(1000 + 60.0 * variant, variant), 0, 1.2)
            .add(struck(0.12, {{hz, 0.5, 0.09}, {hz * 1.8, 0.3, 0.06}}))
            .add(bubble(hz * 2.2, 0.04), 0.008, 0.15);
    },
    -3);

// The cutter goes through the crust, with crumbs, down to the board.
const Recipe slicing("Audio/slicing the pizza *", [](const Order& order) {
    const unsigned variant = variantOf(order);
    Wave cut = scattered(0.2, 150 + 25.0 * variant, variant, [&](Chance& chance) {
        const double hz = chance.between(900, 3600);
        return bandPass(noise(0.02, static_cast<unsigned>(chance.below(9999))), hz, 2.5).dieAway(0.02);
    });
    // The loudest moment moves with the variant, to 0.12 seconds for variant 2. Variants up to 5
    // keep the curve's points in rising order.
    cut.times({{0, 0.3}, {0.08 + 0.02 * variant, 1}, {0.2, 0.2}});
    cut.add(bandPass(noise(0.2, variant + 10), {{0, 1400}, {0.2, 700}}).fade(0.05, 0.1), 0, 0.15);
    // The blade meets the board at 0.2, just where the crumbs stop.
    return cut.add(struck(0.12, {{240.0 + 20 * variant, 0.4, 0.09}, {510, 0.25, 0.05}}), 0.2)
        .add(thud(900, 0.03), 0.2, 0.5);
});

const Recipe boxAppears(
    "Audio/Pizza Box Appear",
    [](const Order& order) {
        // Pitch and loudness swell together. The curves count in seconds, so the loudness reaches
        // zero at 0.35 whatever length is ordered.
        return bandPass(noise(order.seconds, 1), {{0, 350}, {0.25, 1500}, {0.35, 1100}}, 1.3)
            .times({{0, 0}, {0.22, 1}, {0.35, 0}});
    },
    -4);

const Recipe boxDisappears(
    "Audio/Pizza Box Disappear",
    [](const Order& order) {
        // The reverse of the box appearing: an early peak, then a long fall.
        return bandPass(noise(order.seconds, 2), {{0, 1200}, {0.08, 1500}, {0.4, 320}}, 1.3)
            .times({{0, 0}, {0.08, 1}, {0.4, 0}});
    },
    -4);

const Recipe boxCloses("Audio/Pizza Box Close", [](const Order&) {
    const auto flap = [](double hz, unsigned seed) {
        return bandPass(noise(0.06, seed), hz * 4, 0.8)
            .dieAway(0.05)
            .add(struck(0.12, {{hz, 0.5, 0.06}, {hz * 1.7, 0.35, 0.05}, {hz * 2.9, 0.2, 0.03}}));
    };
    // The second flap is the lid's rebound: higher, 0.07 seconds later and less than half as loud.
    return flap(230, 1).add(flap(300, 2), 0.07, 0.45);
});

const Recipe ovenBell("Audio/Stove Ding", [](const Order&) {
    // The first two modes lie 5 Hz apart and so beat five times a second, which makes the bell
    // shimmer.
    return struck(0.8, {{1568, 0.6, 1.1}, {1573, 0.3, 1.1}, {3760, 0.2, 0.5}, {6350, 0.08, 0.2}});
});

const Recipe spark(
    "Audio/Stove Spark *",
    [](const Order& order) {
        // An ending other than L or M counts as the small spark.
        const double size = order.name.back() == 'L' ? 1 : order.name.back() == 'M' ? 0.6 : 0.3;
        const double length = order.seconds - 0.04;
        // The size sets both density and seed: L has 150 crackles a second and seed 10, the small
        // one 87 and seed 3.
        Wave crackle = scattered(length, 60 + 90 * size, static_cast<unsigned>(size * 10), [](Chance& chance) {
            const double hz = chance.between(1800, 6500);
            return bandPass(noise(0.012, static_cast<unsigned>(chance.below(9999))), hz, 1.2).dieAway(0.012);
        });
        // The electric arc itself hums like the mains.
        const Wave arc = bandPass(tone(length, 100, std::vector<double>(70, 0.1)), 1900, 0.9);
        // A bigger spark also hums louder, since the arc is scaled by the size.
        return crackle.add(arc, 0, 0.25 * size).times({{0, 1}, {length * 0.6, 0.7}, {length, 0}});
    },
    -3);

const Recipe bin("Audio/Throwing pizza away", [](const Order&) {
    const auto tin = [](double ring) {
        return struck(0.4, {{212, 0.5, ring},
                            {347, 0.4, ring},
                            {563, 0.35, ring * 0.8},
                            {911, 0.2, ring * 0.6},
                            {1480, 0.14, ring * 0.5},
                            {2290, 0.08, ring * 0.3}});
    };
    // The rush of air before the landing, which comes at 0.1 seconds.
    Wave wave = bandPass(noise(0.12, 1), {{0, 500}, {0.12, 900}}).fade(0.06, 0.03).times(0.15);
    // The tin sounds twice, the second time with a shorter ring and at 0.3 of the loudness, like a
    // bounce.
    return wave.add(thud(700, 0.1), 0.1).add(tin(0.3), 0.1).add(tin(0.12), 0.29, 0.3);
});

// The hum of a small machine. The game stops it when the machine has done its work.
Wave machine(double seconds, double hz) {
    // Starts at 60% of its speed and gets there in 0.12 seconds: from 58.8 to 98 Hz for the cheese
    // machine.
    Wave hum = lowPass(tone(seconds, {{0, hz * 0.6}, {0.12, hz}}, {0.5, 0.5, 0.3, 0.3, 0.15, 0.15, 0.1}), 1200);
    return hum.fade(0.04, 0.15);
}

const Recipe cheeseMachine(
    "Audio/autocheese",
    [](const Order& order) {
        Wave wave = machine(order.seconds, 98).times(0.35);
        // Eleven strokes a second. Stopping 0.15 seconds early lets the last one, 0.075 long, end
        // within the hum.
        for (double at = 0.08; at < order.seconds - 0.15; at += 1 / 11.0) {
            // The seed is the start in milliseconds, 80 and then 170, so that the strokes differ.
            const Wave stroke =
                bandPass(noise(0.075, static_cast<unsigned>(at * 1000)), {{0, 1700}, {0.07, 2700}}, 1.2);
            wave.add(Wave(stroke).fade(0.02, 0.04), at, 0.55);
        }
        return wave;
    },
    -5);

const Recipe sauceMachine(
    "Audio/autosauce",
    [](const Order& order) {
        Wave wave = machine(order.seconds, 74).times(0.25);
        // Bubbles begin at 0.08 and last at most 0.08 seconds, so taking off 0.2 has the last one
        // gone 0.04 before the end.
        return wave.add(
            scattered(order.seconds - 0.2, 17, 8,
                      [](Chance& chance) { return bubble(chance.between(320, 900), chance.between(0.04, 0.08)); }),
            0.08, 0.7);
    },
    -5);

}  // namespace

}  // namespace sounds
