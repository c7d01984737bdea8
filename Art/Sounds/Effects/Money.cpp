/*
 * Makes the sounds of money by adding several coins at set times, with seeds fixed so that they
 * fall the same way each time.
 */
#include "Effects/Matter.h"
#include "Recipe.h"

namespace sounds {

namespace {

const Recipe coins(
    "Audio/Receiving Money",
    [](const Order&) {
        Wave wave;
        Chance chance(3);
        for (double at : {0.0, 0.08, 0.13, 0.22, 0.27, 0.36}) {
            // Later coins are quieter: the last, at 0.36, has a gain of about 0.42. Times must
            // stay below 0.625 to keep it positive.
            wave.add(coin(chance.between(2300, 3300), 0.25), at, 1 - at * 1.6);
        }
        return wave;
    },
    -2);

// The pitches climb, and the last coin rings longer to close the figure.
const Recipe threeCoins(
    "Audio/three-coins", [](const Order&) { return coin(2200).add(coin(2470), 0.16).add(coin(2930, 0.5), 0.32); }, -2);

const Recipe buying("Audio/Buying upgrades", [](const Order&) {
    // The drawer springs open, its coins jump, the bell rings.
    Wave drawer = thud(900, 0.05).times(0.8);
    drawer.add(struck(0.12, {{190, 0.5, 0.1}, {340, 0.35, 0.08}, {1250, 0.15, 0.04}}));
    drawer.add(scattered(0.1, 45, 2, [](Chance& chance) { return coin(chance.between(2500, 3500), 0.06); }), 0.04,
               0.18);
    const Wave bell = struck(0.65, {{2093, 0.5, 0.8}, {3136, 0.3, 0.6}, {4186, 0.2, 0.4}, {5274, 0.08, 0.2}});
    return drawer.add(bell, 0.13, 0.55);
});

}  // namespace

}  // namespace sounds
