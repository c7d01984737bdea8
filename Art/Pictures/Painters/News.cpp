// The evening news: the studio, its television and the RUZ station.
#include "Motifs/Controls.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {

// Draws the sprites of the evening news. Static Painter objects tie a sheet and a picture name, or
// a pattern ending in *, to a function that paints on a Canvas. Two colours, station and studio,
// are shared, so a change to either recolours several pictures together. Within a picture the
// order of calls matters, as later shapes cover earlier ones.
constexpr Ink station = ink(0xF6B93B), studio = ink(0x7A2438);

void lettering(Canvas& c, double x, double y, double size, Ink ink, double line) {
    c.write("RUZ", x, y, {.size = size, .ink = ink, .line = line, .outline = palette::outline});
}

// The buttons' signs, around 0, 0: up to 50 wide and 36 high.
void playSign(Canvas& c, double x = 0) {
    c.fill(polygon({{x - 13, -18}, {x + 17, 0}, {x - 13, 18}}, 3), palette::white);
}
void sign(Canvas& c, const Picture& p) {
    // The first match wins, and a name with neither "play" nor "pause" gets the double arrow, so a
    // new control also ends up there.
    if (p.nameHas("play")) {
        playSign(c);
    } else if (p.nameHas("pause")) {
        for (const double x : {-15.0, 5.0}) c.fill(box(x, -17, 10, 34, 3), palette::white);
    } else {
        // The arrows span -27 to 30 and overlap by 3, and the bar reaches 37. That is 64 wide, and
        // 0.78 brings it to about 50.
        c.at(0, 0, 0.78, 0, [&] {
            playSign(c, -14);
            playSign(c, 13);
            if (p.nameHas("skip")) c.fill(box(29, -18, 8, 36, 3), palette::white);
        });
    }
}

}  // namespace

static const Painter logo("News Sprites", "RUZ_logo01", [](Canvas& c, const Picture&) {
    // As the news begins, the logo lies on a whole pizza, and this ring makes the pizza look like a planet.
    const Shape ring = ellipse(210, 130, 196, 64).turned(-19);
    // The dark stroke must come first: the lighter one, 11 of its 20 wide, leaves a rim of 4.5 on
    // both sides. The plate then covers the ring's middle, so the ring seems to pass behind it.
    c.draw(ring, palette::outline, 20);
    c.draw(ring, station, 11);
    c.body(box(62, 66, 296, 128, 30), studio, {.line = 7, .depth = 8});
    c.draw(box(74, 78, 272, 104, 20), station, 4);
    lettering(c, 210, 131, 112, station, 0);
});
static const Painter logoGlow("News Sprites", "RUZ_logo02", [](Canvas& c, const Picture&) {
    c.fill(ellipse(240, 155, 236, 152),
           Fill::round({240, 155}, 236, {ink(0xFFE8A0, 0.85), ink(0xFFC060, 0.4), ink(0xFFA040, 0)}));
});
static const Painter pizza("News Sprites", "RUZ_pizza01", [](Canvas& c, const Picture&) {
    c.at(160, 160, 1, 0, [&] { wholePizza(c, 154, "pe", 9); });
});
static const Painter pizzaGlow("News Sprites", "RUZ_pizza02", [](Canvas& c, const Picture&) {
    // Cutting out the inner circle keeps the glow's source a thin band, not a whole disc.
    c.glow(circle(185, 185, 166).without(circle(185, 185, 156)), faded(palette::lemon, 0.9), 12);
    c.draw(circle(185, 185, 162), palette::lemon, 9);
});
static const Painter pattern("News Sprites", "SM_RUZ",
                             [](Canvas& c, const Picture&) { lettering(c, 45, 25, 34, faded(station, 0.45), 0); });
static const Painter screen("News Sprites", "TV_frame", [](Canvas& c, const Picture&) {
    const Shape opening = box(18, 18, 264, 264, 12);
    // The opening stays unpainted, so whatever lies behind the frame shows through.
    c.fillBetween(box(-4, -4, 308, 308), opening, ink(0x2E2838));
    c.draw(opening, palette::outline, 3);
});
static const Painter lines("News Sprites", "TV_scanline", [](Canvas& c, const Picture&) {
    // Two rows are tinted and two left free, 256 times down to 1024.
    for (int y = 0; y < 1024; y += 4) c.fill(box(0, y, 8, 2), faded(palette::black, 0.16));
});
static const Painter wall("News Sprites", "news_bg", [](Canvas& c, const Picture&) {
    c.fill(box(-2, -2, 404, 570), Fill::along({0, 0}, {0, 566}, {studio, darker(studio, 0.4)}));
    for (int y = 40; y < 566; y += 90) c.fill(box(-2, y, 404, 34), faded(palette::white, 0.05));
});
static const Painter desk("News Sprites", "news_counter", [](Canvas& c, const Picture&) {
    // The desk's front stays plain and dark: the game writes the stories there, in yellow.
    c.fill(box(-4, 26, 408, 200), Fill::along({0, 26}, {0, 215}, {ink(0x5E2836), ink(0x3C1826)}));
    c.fill(box(-4, 34, 408, 9), station);
    c.fill(box(-4, 4, 408, 30), ink(0xF0B078));
    // These edges come last because they straddle the seams between the front, the stripe and the
    // top.
    for (const double y : {4.0, 34.0, 44.0}) c.fill(box(-4, y - 2, 408, 4), palette::outline);
});
static const Painter television("News Sprites", "news_frame", [](Canvas& c, const Picture&) {
    const Shape shell = box(3, 3, 464, 354, 22), opening = box(25, 25, 420, 310, 8);
    c.fillBetween(shell, opening, Fill::along({0, 0}, {0, 360}, {ink(0x5A4A5C), ink(0x3A2E40)}));
    c.draw(shell, palette::outline, 5);
    c.draw(opening, palette::outline, 4);
});
static const Painter controls("News Sprites", "ruz_controls_*", [](Canvas& c, const Picture& p) {
    roundButton(c, station, false);
    // Signs are drawn around 0, 0, so the origin moves to the button's middle first.
    c.at(48, 46, 1, 0, [&] { sign(c, p); });
});

}  // namespace art
