// Buttons and drawers, customers who pop up and down, and small machines.
#include "Effects/Matter.h"
#include "Recipe.h"

namespace sounds {

namespace {

// Used plain by both button sounds, and as the quieter first touch of back and forward.
Wave click() {
    return struck(0.1, {{540, 0.5, 0.06}, {1150, 0.35, 0.04}, {2350, 0.15, 0.02}}).add(thud(1800, 0.012), 0, 0.5);
}

const Recipe button(
    "Audio/Button", [](const Order&) { return click(); }, -4);
const Recipe sameButton(
    "Sounds/Button", [](const Order&) { return click(); }, -4);
const Recipe woodTick(
    "Audio/WoodTick",
    [](const Order&) {
        return struck(0.05, {{950, 0.4, 0.04}, {1900, 0.5, 0.03}, {3100, 0.2, 0.02}});
    },
    -5);

const Recipe back(
    "Audio/Button Back",
    [](const Order&) {
        // Back falls in pitch while forward rises, so the ear can tell them apart though they
        // share the click.
        const Wave step = tone(0.14, {{0, 560}, {0.09, 300}}, {1, 0.2, 0.06}).dieAway(0.16);
        return Wave(click()).times(0.4).add(step, 0, 0.6);
    },
    -3);

const Recipe forward(
    "Audio/Button Forward",
    [](const Order&) {
        const Wave step = tone(0.14, {{0, 620}, {0.07, 1080}}, {1, 0.25, 0.1}).dieAway(0.17);
        return Wave(click()).times(0.5).add(step, 0, 0.5);
    },
    -3);

const Recipe comesUp(
    "Audio/customer_up",
    [](const Order&) {
        // Rises where its counterpart below falls, over nearly the same range.
        return tone(0.22, {{0, 260}, {0.1, 640}}, {1, 0.15}).dieAway(0.26).add(thud(700, 0.02), 0, 0.5);
    },
    -3);

const Recipe goesDown(
    "Audio/customer_down",
    [](const Order&) {
        return tone(0.24, {{0, 600}, {0.14, 240}}, {1, 0.15}).dieAway(0.28).add(thud(500, 0.02), 0, 0.5);
    },
    -3);

const Recipe drawerBump("Audio/Closing the kitchen tab - bonk", [](const Order&) {
    // The low modes are the drawer's body, and pat adds a part that small speakers can play. The
    // last, weaker knock comes 0.07 seconds later as a rebound.
    return struck(0.3, {{135, 0.7, 0.2}, {228, 0.6, 0.18}, {415, 0.35, 0.1}, {890, 0.15, 0.05}})
        .add(thud(500, 0.08), 0, 0.8)
        .add(pat(1100), 0, 1.6)
        .add(struck(0.1, {{310, 0.15, 0.08}, {620, 0.1, 0.05}}), 0.07);
});

const Recipe drawerSlide(
    "Audio/Closing the kitchen tab - slide",
    [](const Order& order) {
        // Rollers that run over joints in the rail.
        Wave rolling = lowPass(noise(order.seconds, 2), 420, 0.9).times(0.9);
        // The layers use seeds 2, 3 and 4, so that they don't repeat the same random numbers.
        rolling.add(bandPass(noise(order.seconds, 3), 1500, 1.2), 0, 0.12);
        // The clacks stop starting 0.1 seconds before the end. Each lasts 0.07, so the last one
        // finishes within the slide.
        rolling.add(scattered(order.seconds - 0.1, 15, 4, [](Chance& chance) {
            return struck(0.07, {{chance.between(170, 230), 0.35, 0.06}, {chance.between(600, 800), 0.1, 0.03}});
        }));
        return rolling.fade(0.05, 0.25);
    },
    -4);

const Recipe camera("Audio/Camera", [](const Order&) {
    // The modes are multiples of `hz`, so both strokes of the shutter sound like one mechanism at
    // two pitches.
    const auto shutter = [](double hz, unsigned seed) {
        return struck(0.07, {{hz, 0.3, 0.04}, {hz * 2.3, 0.3, 0.03}, {hz * 3.9, 0.15, 0.02}})
            .add(bandPass(noise(0.03, seed), 3500, 0.7).dieAway(0.03), 0, 0.9);
    };
    Wave wave = shutter(850, 1);
    // Whirs between the two strokes, which fall at 0 and 0.11 seconds.
    wave.add(bandPass(noise(0.1, 2), 2200, 1.5).fade(0.02, 0.03), 0.02, 0.15);
    return wave.add(shutter(620, 3), 0.11, 0.9);
});

// `speed` gives the hum's pitch in Hz. Both curves count in seconds, not in shares of the length,
// so callers must fit them to the sound they want.
Wave motor(double seconds, const Curve& speed, const Curve& strength) {
    const Wave hum = tone(seconds, speed, {0.6, 0.5, 0.35, 0.3, 0.1, 0.2, 0.1, 0.15, 0.05, 0.08});
    return lowPass(hum, 1800).times(strength);
}

const Recipe powerUp("Audio/powerup", [](const Order& order) {
    return motor(order.seconds, {{0, 55}, {0.65, 210}, {0.9, 225}}, {{0, 0.2}, {0.5, 1}, {0.7, 0.9}, {0.9, 0}});
});
const Recipe powerDown("Audio/powerdown", [](const Order& order) {
    return motor(order.seconds, {{0, 220}, {0.2, 190}, {0.9, 45}}, {{0, 1}, {0.4, 0.7}, {0.9, 0}});
});

// The print head runs over the paper, then the paper moves on by a line.
const Recipe printerLine(
    "Audio/typereceipt*",
    [](const Order& order) {
        // The name must end in a digit. A 3 gives a pace of 83 strikes a second at 2440 Hz.
        const auto variant = static_cast<unsigned>(order.name.back() - '0');
        const double pace = 62 + 7.0 * variant, hz = 1900 + 180.0 * variant;
        Wave wave(order.seconds);
        Chance chance(variant);
        // At a pace of 83 this makes 11 strikes. The last begins before 0.125 and lasts 0.02
        // seconds, so it is over when the paper moves at 0.145.
        for (double at = 0; at < 0.125; at += 1 / pace) {
            wave.add(struck(0.02, {{hz, 0.4, 0.012}, {hz * 1.9, 0.25, 0.008}}), at, chance.between(0.5, 1));
        }
        return wave.add(thud(1200, 0.03, variant), 0.145, 0.7);
    },
    -5);

}  // namespace

}  // namespace sounds
