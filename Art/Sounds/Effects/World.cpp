// Weather, plants and clocks.
#include "Effects/Matter.h"
#include "Recipe.h"

namespace sounds {

namespace {

const Recipe lightning(
    "Audio/lightning",
    [](const Order& order) {
        // Three claps follow each other at 0, 0.07 and 0.16 s, the later ones softer.
        Wave clap = lowPass(noise(0.5, 1), {{0, 5000}, {0.1, 1500}, {0.5, 300}}).dieAway(0.45);
        clap.add(lowPass(noise(0.3, 2), 2500).dieAway(0.2), 0.07, 0.7)
            .add(lowPass(noise(0.3, 3), 1600).dieAway(0.25), 0.16, 0.6);
        Wave rolling = lowPass(noise(order.seconds, 4), {{0, 500}, {order.seconds, 140}}, 0.8);
        rolling.times({{0, 0}, {0.15, 1}, {0.4, 0.6}, {0.6, 0.95}, {0.9, 0.45}, {1.1, 0.6}, {1.5, 0.22}, {2, 0}});
        // The factor comes before `add`, so it raises only the rolling and not the clap.
        return rolling.times(1.3).add(clap);
    },
    4);

// The pieces have fixed lengths whatever the order says; `master` fills up or cuts the rest.
const Recipe harvest("Audio/plant_harvest", [](const Order&) {
    Wave pluck = tone(0.12, {{0, 240}, {0.05, 690}}, {1, 0.2}).dieAway(0.14);
    pluck.add(bandPass(noise(0.1, 1), {{0, 900}, {0.1, 2600}}, 1.4).dieAway(0.12), 0, 0.5);
    return pluck.add(bubble(820, 0.05), 0.06, 0.4);
});

const Recipe watering(
    "Audio/plant_water",
    [](const Order& order) {
        Wave stream = bandPass(noise(order.seconds, 1), 1500, 0.6).times(0.1);
        stream.add(lowPass(noise(order.seconds, 2), 350), 0, 0.15);  // water on the earth
        const Wave drops = scattered(order.seconds - 0.1, 55, 3, [](Chance& chance) {
            return bubble(chance.between(450, 2100), chance.between(0.02, 0.06));
        });
        // This curve comes last, so the stream, the deep noise and the drops swell and fade
        // together. Its times are fixed: everything after 3.5 s is silent.
        return stream.add(drops, 0, 0.4).times({{0, 0}, {0.3, 1}, {2.7, 0.9}, {3.5, 0}});
    },
    -4);

// A hammer between two bells.
const Recipe alarmClock(
    "Audio/endtimer",
    [](const Order& order) {
        // Starts empty and grows with each stroke. The strokes stop 0.25 s before the end, the
        // length of one stroke, so the last one still fits.
        Wave ringing;
        int stroke = 0;
        for (double at = 0; at < order.seconds - 0.25; at += 1 / 21.0) {
            const double hz = stroke++ % 2 == 0 ? 1710 : 1905;
            ringing.add(struck(0.25, {{hz, 0.4, 0.35}, {hz * 2.41, 0.2, 0.2}, {hz * 3.9, 0.08, 0.08}}), at);
        }
        return ringing;
    },
    -3);

}  // namespace

}  // namespace sounds
