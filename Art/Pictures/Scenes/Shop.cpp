// Previews of the furnished shop, for those who paint it; the game doesn't use them.
#include <string>
#include <tuple>
#include <vector>

#include "Workshop/Scene.h"

namespace art {

namespace {
// What may differ between two previews; a scene names just the fields that depart from these
// defaults. Designated initializers must follow the order of declaration here, so moving a field
// breaks the scenes below.
struct Furnishing {
    std::string street = "backwall_bg", wall = "wall_cream", floor = "floor_pinkcheckers", window = "backwall_frame",
                counter = "counter_default", tables = "tables_wood", onTables = "";
    // Drawn in the order listed, so a later name covers an earlier one where they overlap: a
    // screen picture has to follow its television.
    std::vector<std::string> decoration = {}, onCounter = {};
    bool plant = true;
};

// Puts five numbered pictures, set1 to set5, on the tables. Each table style has its own spots,
// and any name other than the festive or round one takes kOther. Both coordinates are fractions of
// the width, 1024, not of width and height: the first round spot, 0.214 and 0.277, becomes x
// 219.1, y 283.6.
void tableSets(Canvas& c, const std::string& tables, const std::string& sheet, const std::string& set) {
    constexpr Point kFestive[] = {{0.203, 0.303}, {0.431, 0.295}, {0.499, 0.349}, {0.664, 0.283}, {0.781, 0.344}},
                    kRound[] = {{0.214, 0.277}, {0.408, 0.275}, {0.499, 0.321}, {0.676, 0.27}, {0.778, 0.334}},
                    kOther[] = {{0.212, 0.298}, {0.438, 0.287}, {0.5, 0.349}, {0.667, 0.277}, {0.779, 0.341}};
    const Point* places = tables == "tables_festive" ? kFestive : tables == "tables_round" ? kRound : kOther;
    for (int i = 0; i < 5; ++i)
        show(c, sheet, set + std::to_string(i + 1), places[i].x * 1024, places[i].y * 1024, {.anchorX = 0.5});
}

// Paints from back to front, so the order of the calls decides what hides what: street, floor,
// window, walls, tables, decoration, customers, counter and at last the things on it.
void shop(Canvas& c, const Furnishing& look) {
    const std::string sheet = "Interior Sprites";
    auto whole = [&](const std::string& name) { show(c, sheet, name, 0, 0, {.anchorY = 1}); };
    // A slash in the street's name selects the Winter sheet, as with winter/backwall_bg; a plain
    // name is looked up among the interior sprites.
    show(c, look.street.find('/') == std::string::npos ? sheet : "Winter", look.street, 0, 0, {.anchorY = 1});
    whole("backwall_hydrant");
    // Heights are given as a share measured up from the lower edge, while y runs down, hence the
    // subtraction: 768 - 0.663 * 768 gives y 258.8.
    show(c, "PizzaMascot", "pizzasuit_dance_A02", 0.6 * 1024, 768 - 0.663 * 768, {.anchorX = 0.5});
    show(c, "", "HD/" + look.floor + ".png", 0, 0.272 * 1024, {.anchorY = 1});
    whole(look.window);
    show(c, "", "HD/" + look.wall + ".png", 0, 0, {.anchorY = 1});
    // The same wall picture serves again, mirrored, from the other edge.
    show(c, "", "HD/" + look.wall + ".png", 1024, 0, {.anchorY = 1, .mirrored = true});
    whole("lights-part02");
    whole("lights-part03");
    // An empty name leaves the tables out. The sets on them depend on onTables alone, so clear
    // both for a shop without tables.
    if (!look.tables.empty()) whole(look.tables);
    if (!look.onTables.empty()) tableSets(c, look.tables, sheet, look.onTables);
    for (const std::string& name : look.decoration) whole(name);
    // These two parts of the lights come after the decoration, the other two before it, so that
    // decoration hangs between them.
    whole("lights-part01");
    whole("lights-part04");
    // Two customers: the first is being served, the second waits.
    for (const auto& [skin, place, size] :
         {std::tuple<std::string, double, double>{"f012", 0.262, 0.96}, {"m010", 0.162, 1}}) {
        // The three pictures of a customer share one spot and size and must be drawn in this
        // order, the bare skin name first, then the eyes and the overlay.
        for (const char* part : {"", "_BlinkNormal_01", "_overlay"})
            show(c, skin, skin + part, place * 1024, 768 - 0.424 * 330, {.anchorX = 0.5, .scale = size});
    }
    // Follows the customers so that it covers them where they reach below its top; the jar and the
    // box come after it to stand in front.
    show(c, sheet, look.counter, 0, 768);
    show(c, sheet, "TipJar_03", 0.171 * 1024, 768 - 0.462 * 330, {.anchorX = 0.5, .scale = 0.95});
    show(c, "pizzabox_classic", "counterbox", 0.303 * 1024, 768 - 0.478 * 330, {.anchorX = 0.5, .anchorY = 0.5});
    // This switch also governs the device on the counter, not just the plant. The pot is drawn
    // first and the eggplant over it at the same point.
    if (look.plant) {
        for (const char* part : {"Eggplant/pot", "Eggplant/eggplant_03"})
            show(c, sheet, part, 0.584 * 1024, 768 - 1.05 * 330, {.anchorX = 0.5, .anchorY = 0.5});
        show(c, "Counter Sprites", "ZaVid/zavid_device", 0.74 * 1024, 768 - 0.78 * 330,
             {.anchorX = 0.5, .anchorY = 0.5});
    }
    // All of these get the same point as the counter, so nothing here keeps two of them apart;
    // their places have to be part of the pictures.
    for (const std::string& name : look.onCounter) show(c, sheet, name, 0, 768);
}
}  // namespace

// Keeps the default wooden tables but sets nothing on them, because onTables stays empty.
static const Scene firstDay("shop", 1024, 768, [](Canvas& c) {
    shop(c, {.decoration = {"opensign_neon"}, .onCounter = {"register_red"}, .plant = false});
});

static const Scene wealthy("shop-bought", 1024, 768, [](Canvas& c) {
    shop(c, {.wall = "wall_mint",
             .floor = "floor_bluetiles",
             .window = "window_blue",
             .counter = "counter_marble",
             .tables = "tables_round",
             .onTables = "tableitems_flowers",
             .decoration = {"opensign_neon", "plant_flatcacti", "poster_pepperoni", "poster_slice", "tv_wall",
                            "tv_wall_news01", "cat_shelf", "object_easel", "object_jukebox", "gold_pig", "derovoz_cup",
                            "dorere_plaque"},
             .onCounter = {"register_red", "cat_lucky", "anubis"}});
});

// Has round tables without sets, so tableSets() isn't called and the round spots go unused here.
static const Scene saved("shop-saved", 1024, 768, [](Canvas& c) {
    shop(c, {.wall = "wall_slices",
             .floor = "floor_wood",
             .counter = "counter_gold",
             .tables = "tables_round",
             .decoration = {"opensign_neon", "poster_moon", "object_ducks", "object_knight", "object_aquarium",
                            "object_discoball"},
             .onCounter = {"register_red", "object_lavalamp", "object_musicbox"},
             .plant = false});
});

// The castle's tables have no list of spots of their own, so the candelabra stand at those of
// kOther.
static const Scene castle("shop-castle", 1024, 768, [](Canvas& c) {
    shop(c, {.wall = "wall_dracula",
             .floor = "floor_dracula",
             .tables = "tables_dracula",
             .onTables = "tableitems_candelabra",
             .decoration = {"dracula_curtains", "dracula_portrait", "dracula_organ", "dracula_throne",
                            "dracula_chandelier"},
             .onCounter = {"register_red", "dracula_spellbook", "dracula_potion"}});
});

// The three lamppost pictures are listed from back to front and must stay in that order.
static const Scene winter("shop-winter", 1024, 768, [](Canvas& c) {
    shop(c, {.street = "winter/backwall_bg",
             .wall = "wall_festive",
             .floor = "floor_wood",
             .tables = "tables_festive",
             .onTables = "tableitems_festive",
             .decoration = {"frostywindows", "festive_wreath", "festive_sled", "festive_train", "festive_tree",
                            "festive_fireplace", "festive_lamppost_behind", "festive_lamppost",
                            "festive_lamppost_front", "festive_lights"},
             .onCounter = {"register_red", "festive_globe"}});
});

}  // namespace art
