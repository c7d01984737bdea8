// Small pictures of all decoration: for the cards of the night shop and for the winter gift box.
#include <cmath>

#include "Motifs/ShopRoom.h"
#include "Motifs/ShopTable.h"
#include "Motifs/Street.h"
#include "Motifs/Thumbnail.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The sheet from which shop things are taken, unless a floor or wall reads its own picture file.
const std::string kShop = "Interior Sprites";

// "icons/tv_wall" shows "tv_wall".
std::string thingOf(const Picture& p) {
    // A name without a slash comes back whole: find then gives npos, and adding 1 wraps it to 0.
    return p.name.substr(p.name.find('/') + 1);
}

// Things whose card shows only a part of them, or other things together with them.
struct Excerpt {
    // The names are pictures to be shown together, the four numbers the part to cut out of them. A
    // row may leave the numbers out, and they are 0 then.
    const char* thing;
    std::vector<std::string> names;
    double left = 0, top = 0, width = 0, height = 0;
};
// The first text is compared with the whole name, not with its beginning. Frame and window use the
// same piece of wall, 580 by 284, so their cards match. Where several names are listed, what lies
// behind comes first, such as the wall before its window.
const Excerpt kExcerpts[] = {
    {"backwall_frame", {"backwall_bg", "backwall_frame"}, 222, 0, 580, 284},
    {"window_blue", {"backwall_bg", "window_blue"}, 222, 0, 580, 284},
    {"counter_marble", {"counter_marble"}, 330, 120, 240, 200},
    {"counter_gold", {"counter_gold"}, 266, 120, 240, 200},
    {"object_ducks", {"object_ducks"}, 446, 206, 152, 70},
    {"door_hearts", {"door_hearts"}, 254, 0, 262, 120},
    {"heart_lights", {"heart_lights"}, 252, 0, 176, 80},
    {"festive_lights", {"festive_lights"}, 202, 0, 156, 80},
    {"festive_lamppost", {"festive_lamppost_behind", "festive_lamppost", "festive_lamppost_front"}, 740, 0, 90, 220},
    {"festive_train", {"festive_train"}, 456, 206, 142, 70},
    {"tableitems_festive", {"tableitems_festive1"}},
    {"tv_wall", {"tv_wall", "tv_wall_news02"}}};

// Passes on only the middle and the size of the room, so its rounded corners have no effect here;
// tile clips for that reason.
void fitted(Canvas& c, const Original& original, const Shape& room) {
    thumbnail(c, original, room.middle().x, room.middle().y, room.width(), room.height());
}

// Shows a square piece of a floor or wall file. On a card, whose room is 144 by 118, the square
// has sides of 118 and is centred, which leaves 13 free at the left and right.
void tile(Canvas& c, const Shape& room, const std::string& file, double left, double top, double size) {
    double side = std::min(room.width(), room.height());
    Shape square = box(room.middle().x - side / 2, room.middle().y - side / 2, side, side, side * 0.12);
    c.inside(square, [&] { fitted(c, {"", {file}, left, top, size, size}, square); });
    // The filling is fully faded, so this adds the edge and leaves the picture visible. It has to
    // follow the picture, which would cover it otherwise.
    c.body(square, faded(palette::white, 0), {.line = 4, .depth = side * 0.04});
}

// The panes are half transparent, so the window's silhouette shows them, too.
void frostyWindow(Canvas& c, const Shape& room) {
    // The window is drawn around 0 in a space of 200 by 180, and the tighter side decides the
    // scale: 118 / 180, about 0.66, on a card and 210 / 200 = 1.05 for a gift.
    c.at(room.middle().x, room.middle().y, std::min(room.width() / 200, room.height() / 180), 0, [&] {
        Shape frame = box(-86, -86, 172, 160, 8);
        for (const double side : {-1.0, 1.0}) {
            for (const double up : {-1.0, 1.0}) {
                // The outer corner of the pane. The signs mirror one pane into four, with bars 10
                // wide between them and a border of 12 around them.
                const Point corner{side * 74, up * 68 - 6};
                const Shape pane =
                    polygon({corner, {side * 5, corner.y}, {side * 5, up * 5 - 6}, {corner.x, up * 5 - 6}}, 3);
                // Cuts the pane out of the wood, so that the frame drawn after the loop does not
                // cover glass and frost.
                frame = frame.without(pane);
                c.fill(pane, faded(ink(0xBFE4F4), 0.55));
                c.inside(pane, [&] {
                    c.fill(circle(corner.x, corner.y, 30), faded(palette::white, 0.9));
                    for (const double turn : {0.2, 0.78, 1.36}) {
                        // A point at this distance from the corner. The minus signs turn the way
                        // towards the middle of the window in all four panes: from corner (74,
                        // 62), turn 0.78 and length 56 lead to about (34, 23).
                        const auto along = [&](double length, double bend) {
                            return Point{corner.x - side * length * std::cos(turn + bend),
                                         corner.y - up * length * std::sin(turn + bend)};
                        };
                        c.draw(line({corner, along(56, 0)}), palette::white, 3.5);
                        // Two twigs leave the branch at 38 of its 56 and end at 49, turned 0.22
                        // radians to either side.
                        for (const double bend : {-0.22, 0.22})
                            c.draw(line({along(38, 0), along(49, bend)}), palette::white, 3);
                    }
                });
            }
        }
        c.body(frame, palette::woodLight, {.line = 5, .depth = 5});
        c.body(box(-98, 70, 196, 18, 5), palette::woodLight, {.line = 5, .depth = 4});
        snowOn(c, {-92, 71}, {92, 71}, 14, 3);
    });
}

// The first test that fits decides: drawn window, tiles, tables, table items, excerpts, and last
// the sprite of the same name. A thing that needs special treatment must be caught before that
// last line.
void decoration(Canvas& c, const std::string& name, const Shape& room) {
    if (name == "frostywindows") return frostyWindow(c, room);
    // Nothing reads this variable; what counts is that it lives until the method returns and so
    // spans the drawing below.
    SeenFromFront front;
    auto starts = [&](const char* word) { return name.starts_with(word); };
    if (starts("floor_")) return tile(c, room, "HD/" + name + "_tile.png", 0, 0, 276);
    if (starts("wall_")) return tile(c, room, "HD/" + name + ".png", 30, 40, 180);
    if (starts("tables_")) {
        return c.at(room.middle().x, room.middle().y - room.width() * 0.06, room.width() / 176, 0,
                    [&] { shopTable(c, name); });
    }
    // The festive items are left out here because they have their own row in kExcerpts.
    if (starts("tableitems_") && name != "tableitems_festive") {
        // The middle item comes last and may overlap its neighbours. It also gets the full height,
        // while the outer two lose 14 percent: on a card about 16.5 of 118, half of it at the top.
        for (int i : {0, 2, 1}) {
            double width = room.width() / 3, lower = i == 1 ? 0 : room.height() * 0.14;
            fitted(c, {kShop, {name + std::to_string(i + 1)}},
                   box(room.left() + i * width, room.top() + lower / 2, width, room.height() - lower));
        }
        return;
    }
    for (const Excerpt& excerpt : kExcerpts) {
        if (name == excerpt.thing)
            return fitted(c, {kShop, excerpt.names, excerpt.left, excerpt.top, excerpt.width, excerpt.height}, room);
    }
    fitted(c, {kShop, {name}}, room);
}

void card(Canvas& c, const Picture& p) {
    decoration(c, thingOf(p), box(8, 6, 144, 118));
}

void gift(Canvas& c, const Picture& p) {
    decoration(c, thingOf(p), box(30, 30, 210, 210));
}

// What has not been won yet: one dark shape.
void unknownGift(Canvas& c, const Picture& p) {
    // Paints the gift into a separate group, so that its opacity can serve as a stencil. Push and
    // pop must stay paired.
    cairo_push_group(c.pen());
    gift(c, p);
    cairo_pattern_t* shape = cairo_pop_group(c.pen());
    Ink dark = ink(0x5A4A66);
    cairo_set_source_rgba(c.pen(), dark.r, dark.g, dark.b, 1);
    // Spreads the dark colour wherever the gift is opaque; half transparent parts become half
    // dark.
    cairo_mask(c.pen(), shape);
    // A wall's silhouette would be a plain square, so its pattern stays visible.
    if (thingOf(p).starts_with("wall_")) {
        // Takes the brightness from the gift and keeps the hue of the dark colour, at half
        // strength.
        cairo_set_operator(c.pen(), CAIRO_OPERATOR_HSL_LUMINOSITY);
        cairo_set_source(c.pen(), shape);
        cairo_paint_with_alpha(c.pen(), 0.5);
        // Back to the normal operator, or whatever is painted next would be blended the same way.
        cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
    }
    // The popped pattern belongs to this method, and it is still needed for the walls above.
    cairo_pattern_destroy(shape);
}
}  // namespace

// Helpers and upgrades, on the same sheet, are painted in NightShop.cpp.
static const Painter cards[] = {
    {"Night Sprites", "icons/anubis", card},          {"Night Sprites", "icons/backwall_frame", card},
    {"Night Sprites", "icons/band_vinyl", card},      {"Night Sprites", "icons/cat_*", card},
    {"Night Sprites", "icons/counter_*", card},       {"Night Sprites", "icons/derovoz_cup", card},
    {"Night Sprites", "icons/door_hearts", card},     {"Night Sprites", "icons/dorere_plaque", card},
    {"Night Sprites", "icons/dracula_*", card},       {"Night Sprites", "icons/festive_*", card},
    {"Night Sprites", "icons/floor_*", card},         {"Night Sprites", "icons/frostywindows", card},
    {"Night Sprites", "icons/gold_pig", card},        {"Night Sprites", "icons/heart_lights", card},
    {"Night Sprites", "icons/object_*", card},        {"Night Sprites", "icons/opensign_neon", card},
    {"Night Sprites", "icons/plant_flatcacti", card}, {"Night Sprites", "icons/poster_*", card},
    {"Night Sprites", "icons/register_red", card},    {"Night Sprites", "icons/tableitems_*", card},
    {"Night Sprites", "icons/tables_*", card},        {"Night Sprites", "icons/tv_wall", card},
    {"Night Sprites", "icons/wall_*", card},          {"Night Sprites", "icons/window_blue", card}};

static const Painter gifts("Gift Box Info Sprites", "gift_icons/*", gift);
// Uses the same room as the visible gifts, so shape and picture match in place and size.
static const Painter hiddenGifts("Gift Box Info Sprites", "gift_icons_silhouette/*", unknownGift);

}  // namespace art
