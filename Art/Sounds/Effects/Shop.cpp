// Buttons, money, the drawer of the kitchen and everything else that clicks and rings.
#include <cmath>

#include "Recipe.h"
#include "Synth/Sources.h"

namespace sounds {

namespace {

// The tone glides from hz to hz * bend over the whole length: 620 with a bend of 0.55 ends at 341.
// A 12 ms puff of noise around 2.5 times the pitch gives the tap its edge. The length must exceed
// 3 ms, because the points of a curve have to be in order of time.
Wave click(double hz, double length, double bend = 1) {
    Wave wave = tone(length, {{0, hz}, {length, hz * bend}}, {1, 0.25}).times({{0, 0}, {0.003, 1}, {length, 0}});
    return wave.add(bandPass(noise(0.012, 3), hz * 2.5, 1).fade(0.001, 0.008), 0, 0.3);
}

Wave coin(double hz, double ring = 0.35) {
    return struck(
        ring * 1.6,
        {{hz, 0.6, ring}, {hz * 1.51, 0.4, ring * 0.8}, {hz * 2.42, 0.3, ring * 0.5}, {hz * 3.3, 0.15, ring * 0.3}});
}

// Air that rushes past: the pitch follows the curve.
Wave swoosh(double seconds, const Curve& hz, const Curve& strength, std::uint32_t seed = 4) {
    // A curve keeps its last value, so `strength` must end at 0, or the noise goes on at that
    // strength until `seconds` are over.
    return bandPass(noise(seconds, seed), hz, 1.4).times(strength);
}

// `Recipe::find` compares the whole name with its folder, so the same click needs a recipe for
// each folder. Without a star, this one doesn't catch "Audio/Button Back".
const Recipe button("Audio/Button", [](const Order& o) { return click(720, o.seconds); });
const Recipe buttonToo("Sounds/Button", [](const Order& o) { return click(720, o.seconds); });
const Recipe back("Audio/Button Back", [](const Order& o) { return click(620, o.seconds, 0.55); });
const Recipe forward("Audio/Button Forward", [](const Order& o) { return click(660, o.seconds, 1.7); });
const Recipe customerUp("Audio/customer_up", [](const Order& o) { return click(300, o.seconds, 2.3); });
const Recipe customerDown("Audio/customer_down", [](const Order& o) { return click(560, o.seconds, 0.42); });

const Recipe woodTick(
    "Audio/WoodTick",
    [](const Order& o) {
        return struck(o.seconds, {{1800, 1, 0.03}, {2900, 0.4, 0.02}, {760, 0.3, 0.02}});
    },
    -8);

const Recipe money("Audio/Receiving Money", [](const Order& o) {
    // A coin with a ring of 0.2 lasts 0.32 s, so the five overlap and the last ends at 0.62 s. If
    // the order is shorter, `add` lengthens the wave and `master` cuts it again.
    Wave coins(o.seconds);
    Chance chance(12);
    for (const double at : {0.0, 0.07, 0.13, 0.22, 0.3})
        coins.add(coin(chance.between(2600, 4200), 0.2), at, chance.between(0.5, 1));
    return coins;
});
const Recipe threeCoins("Audio/three-coins", [](const Order& o) {
    Wave coins(o.seconds);
    for (int i = 0; i < 3; ++i) coins.add(coin(2400 * std::pow(1.19, i), 0.4), i * 0.13);
    return coins;
});
const Recipe upgrade("Audio/Buying upgrades", [](const Order& o) {
    Wave sale(o.seconds);
    sale.add(struck(0.15, {{210, 1, 0.08}, {480, 0.5, 0.05}}));
    // The rush of air lasts from 0.04 to 0.2 s and so ends just where the first coin rings.
    sale.add(swoosh(0.16, {{0, 500}, {0.16, 1400}}, {{0, 0}, {0.08, 0.5}, {0.16, 0}}), 0.04);
    sale.add(coin(2093, 0.55), 0.2, 0.8);
    return sale.add(coin(2637, 0.6), 0.28, 0.8);
});

const Recipe camera("Audio/Camera", [](const Order& o) {
    Wave shutter(o.seconds);
    for (const double at : {0.02, 0.17}) {
        // Both clicks use the same noise; only the second, at 0.17 s, is filtered and struck
        // lower.
        shutter.add(bandPass(noise(0.03, 7), at > 0.1 ? 2100 : 3000, 1).fade(0.001, 0.02), at);
        shutter.add(struck(0.05, {{at > 0.1 ? 720.0 : 940.0, 0.5, 0.03}}), at);
    }
    return shutter;
});

const Recipe slide("Audio/Closing the kitchen tab - slide", [](const Order& o) {
    // The rollers are added after `times`, so they don't fade with the noise. They stop 0.1 s
    // before the end, which leaves room for the last knock of 0.04 s.
    Wave drawer = lowPass(noise(o.seconds, 21), {{0, 500}, {0.3, 1100}, {o.seconds, 700}}, 0.8)
                      .times({{0, 0}, {0.15, 0.8}, {1.1, 0.7}, {1.3, 0}});
    // Rollers on a rail.
    for (double at = 0.05; at < o.seconds - 0.1; at += 0.062)
        drawer.add(struck(0.04, {{240, 0.22, 0.02}, {1250, 0.06, 0.015}}), at);
    return drawer;
});
const Recipe bonk("Audio/Closing the kitchen tab - bonk", [](const Order& o) {
    Wave bump = struck(o.seconds, {{118, 1, 0.14}, {196, 0.6, 0.1}, {430, 0.25, 0.05}, {910, 0.12, 0.03}});
    return bump.add(lowPass(noise(0.02, 2), 900).fade(0.001, 0.015), 0, 0.5);
});

const Recipe boxIn("Audio/Pizza Box Appear", [](const Order& o) {
    return swoosh(o.seconds, {{0, 350}, {0.35, 1900}}, {{0, 0}, {0.22, 1}, {0.35, 0}});
});
const Recipe boxOut("Audio/Pizza Box Disappear", [](const Order& o) {
    return swoosh(o.seconds, {{0, 1900}, {0.4, 300}}, {{0, 0}, {0.08, 1}, {0.4, 0}});
});
const Recipe boxClose("Audio/Pizza Box Close", [](const Order& o) {
    Wave lid = swoosh(0.09, 900, {{0, 0}, {0.08, 0.5}, {0.09, 0}});
    lid.add(struck(0.12, {{260, 1, 0.05}, {540, 0.6, 0.03}, {1180, 0.3, 0.02}}), 0.085);
    lid.add(bandPass(noise(0.05, 6), 1500, 0.8).fade(0.001, 0.04), 0.085, 0.7);
    lid.samples.resize(std::size_t(o.seconds * rate));
    return lid;
});

const Recipe printer("Audio/typereceipt*", [](const Order& o) {
    // The last character of the name must be a digit, though the star accepts anything. It chooses
    // the rhythm, the noise and the hum: 3 gives seed 3 for the rhythm, seed 6 for the noise and
    // 170 + 60 = 230 Hz.
    const auto number = std::uint32_t(o.name.back() - '0');
    Wave line(o.seconds);
    Chance chance(number);
    for (double at = 0; at < o.seconds - 0.02; at += chance.between(0.012, 0.026))
        line.add(bandPass(noise(0.008, number + 3), chance.between(2200, 3600), 2).fade(0.001, 0.005), at);
    return line.add(tone(o.seconds, 170.0 + 20 * number, {1, 0.6, 0.4}), 0, 0.12);
});

const Recipe alarm("Audio/endtimer", [](const Order& o) {
    Wave bell(o.seconds);
    for (double at = 0; at < 1.05; at += 0.045)
        bell.add(struck(0.2, {{2140, 0.5, 0.16}, {3380, 0.3, 0.1}, {5120, 0.2, 0.06}}), at,
                 int(at / 0.045) % 2 ? 0.8 : 1);
    return bell;
});

const Recipe thunder("Audio/lightning", [](const Order& o) {
    Wave clap = highPass(noise(0.14, 31), 900).times({{0, 0}, {0.004, 1}, {0.14, 0}});
    Wave rolling = lowPass(noise(o.seconds, 32), {{0, 900}, {0.4, 260}, {2, 110}}, 0.9);
    Wave storm(o.seconds);
    storm.add(clap);
    return storm.add(rolling.times({{0, 1}, {0.3, 0.8}, {0.55, 1}, {0.9, 0.5}, {1.2, 0.7}, {2, 0}}), 0, 7);
});

Wave motor(double seconds, const Curve& hz) {
    // The filter dulls only the top of the glide: at 420 Hz the sixth harmonic lies at 2520, at 70
    // Hz at a mere 420.
    return lowPass(tone(seconds, hz, {1, 0.7, 0.5, 0.35, 0.25, 0.2}), 2400);
}
const Recipe powerUp("Audio/powerup", [](const Order& o) {
    return motor(o.seconds, {{0, 70}, {0.9, 420}}).times({{0, 0}, {0.1, 0.7}, {0.8, 1}, {0.9, 0}});
});
const Recipe powerDown("Audio/powerdown", [](const Order& o) {
    return motor(o.seconds, {{0, 420}, {0.9, 50}}).times({{0, 0}, {0.03, 1}, {0.6, 0.6}, {0.9, 0}});
});

}  // namespace

}  // namespace sounds
