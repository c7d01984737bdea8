// Dough, sauce, cheese and the oven.
#include <cmath>

#include "Recipe.h"
#include "Synth/Sources.h"

namespace sounds {

namespace {

std::uint32_t variantOf(const Order& order) {
    return std::uint32_t(order.name.back() - '0');
}

// Something soft that lands: a low thump and a little air.
Wave pat(double seconds, double hz, double brightness, std::uint32_t seed) {
    Wave landing =
        tone(seconds, {{0, hz * 1.5}, {0.03, hz}, {seconds, hz * 0.8}}).times({{0, 0}, {0.004, 1}, {seconds, 0}});
    return landing.add(
        lowPass(noise(seconds * 0.6, seed), brightness).times({{0, 0}, {0.004, 0.8}, {seconds * 0.6, 0}}));
}

Wave grains(double seconds, double every, double hz, std::uint32_t seed) {
    Wave falling(seconds);
    Chance chance(seed);
    for (double at = 0; at < seconds - 0.02; at += chance.between(every * 0.4, every * 1.6))
        falling.add(bandPass(noise(0.012, seed + std::uint32_t(at * 1000)), hz * chance.between(0.7, 1.4), 1.5)
                        .fade(0.001, 0.009),
                    at, chance.between(0.3, 1));
    return falling;
}

Wave crackle(double seconds, double density, std::uint32_t seed) {
    Wave sparks(seconds);
    Chance chance(seed);
    for (double at = 0; at < seconds - 0.03; at += chance.between(0.002, density))
        sparks.add(
            highPass(noise(chance.between(0.002, 0.012), seed + std::uint32_t(at * 5000)), 1400).fade(0.0005, 0.001),
            at, chance.between(0.2, 1));
    const Wave hum = tone(seconds, 100, {1, 0, 0.8, 0, 0.6, 0, 0.5, 0, 0.4});
    return sparks.add(highPass(hum, 250), 0, 0.12).times({{0, 1}, {seconds, 0.2}});
}

const Recipe cheese("Audio/Painting toppings 01", [](const Order& o) { return grains(o.seconds, 0.011, 3800, 5); });
const Recipe sauce("Audio/Painting toppings 02", [](const Order& o) {
    Wave smear =
        bandPass(noise(o.seconds, 8), {{0, 500}, {0.12, 1100}, {0.25, 450}}, 2.5).times({{0, 0}, {0.06, 1}, {0.25, 0}});
    return smear.add(tone(0.12, {{0, 190}, {0.12, 330}}).fade(0.03, 0.05), 0.05, 0.25);
});
const Recipe topping("Audio/Placing toppings *", [](const Order& o) {
    return pat(o.seconds, 150 + 22 * variantOf(o), 900 + 160 * variantOf(o), variantOf(o));
});
const Recipe dough("Audio/Placing Dough", [](const Order& o) {
    Wave slap = pat(o.seconds, 95, 1500, 3);
    return slap.add(struck(0.12, {{230, 0.5, 0.08}, {520, 0.2, 0.04}}));
});

const Recipe cut("Audio/slicing the pizza *", [](const Order& o) {
    Wave crust = grains(o.seconds, 0.014, 1700 + 250 * variantOf(o), variantOf(o) * 7);
    crust.add(
        bandPass(noise(o.seconds, variantOf(o)), {{0, 900}, {0.35, 2400}}, 1).times({{0, 0}, {0.1, 0.5}, {0.35, 0}}));
    return crust.add(struck(0.2, {{3100, 0.12, 0.15}, {4700, 0.07, 0.1}}));
});

const Recipe ding("Audio/Stove Ding", [](const Order& o) {
    return struck(o.seconds, {{1976, 1, 0.8}, {3951, 0.35, 0.5}, {5430, 0.25, 0.3}, {7900, 0.1, 0.15}});
});
const Recipe sparkSmall(
    "Audio/Stove Spark S", [](const Order& o) { return crackle(o.seconds, 0.05, 3); }, -4);
const Recipe sparkMiddle(
    "Audio/Stove Spark M", [](const Order& o) { return crackle(o.seconds, 0.03, 4); }, -2);
const Recipe sparkLarge("Audio/Stove Spark L", [](const Order& o) { return crackle(o.seconds, 0.016, 5); });

const Recipe bin("Audio/Throwing pizza away", [](const Order& o) {
    Wave thud = pat(0.2, 90, 700, 2);
    thud.add(struck(0.55, {{310, 0.5, 0.35}, {530, 0.4, 0.3}, {870, 0.3, 0.22}, {1420, 0.15, 0.12}}), 0.02);
    thud.samples.resize(std::size_t(o.seconds * rate));
    return thud;
});

Wave helper(double seconds, double hz) {
    Wave engine = lowPass(tone(seconds, {{0, hz * 0.6}, {0.15, hz}, {seconds, hz}}, {1, 0.6, 0.5, 0.3, 0.2}), 1500);
    const Wave turning = tone(seconds, 13);
    for (std::size_t i = 0; i < engine.size(); ++i) engine[i] *= 0.8f + 0.2f * turning[i];
    return engine;
}
const Recipe grater("Audio/autocheese", [](const Order& o) {
    return helper(o.seconds, 130).times(0.5).add(grains(o.seconds, 0.016, 3000, 11), 0, 0.8);
});
const Recipe ladle("Audio/autosauce", [](const Order& o) {
    Wave machine = helper(o.seconds, 105).times(0.5);
    Chance chance(6);
    for (double at = 0.1; at < o.seconds - 0.15; at += chance.between(0.08, 0.2)) {
        const double hz = chance.between(320, 620);
        machine.add(tone(0.09, {{0, hz}, {0.09, hz * 1.9}}).times({{0, 0}, {0.01, 1}, {0.09, 0}}), at, 0.6);
    }
    return machine;
});

const Recipe harvest("Audio/plant_harvest", [](const Order& o) {
    Wave pluck = tone(0.12, {{0, 240}, {0.05, 620}, {0.12, 480}}, {1, 0.3}).times({{0, 0}, {0.01, 1}, {0.12, 0}});
    pluck.add(grains(0.14, 0.02, 1500, 9), 0.03, 0.7);
    pluck.samples.resize(std::size_t(o.seconds * rate));
    return pluck;
});
const Recipe water("Audio/plant_water", [](const Order& o) {
    Wave stream = bandPass(noise(o.seconds, 14), 1300, 0.6).times(0.35);
    Chance chance(15);
    for (double at = 0; at < o.seconds - 0.1; at += chance.between(0.012, 0.05)) {
        const double hz = chance.between(500, 1500);
        stream.add(tone(0.045, {{0, hz}, {0.045, hz * 1.5}}).times({{0, 0}, {0.006, 1}, {0.045, 0}}), at,
                   chance.between(0.1, 0.45));
    }
    return stream.times({{0, 0}, {0.3, 1}, {o.seconds - 0.6, 1}, {o.seconds, 0}});
});

}  // namespace

}  // namespace sounds
