/*
 * Paints the town's street: houses, the pizza shop, the ground, trees, lamps and benches, for a
 * season that may bring snow and, at night, lights. Things paint themselves as by day and hand
 * whatever shines to Lights::keep. Lights::layer then darkens the finished layer and paints the
 * kept things over it, in full brightness. townStreet does this twice, for the houses and for what
 * stands before them. Shapes stand on y = 0 of their own space and grow upwards, into negative y.
 */
#include "Motifs/Street.h"

#include <algorithm>
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/WholePizza.h"

namespace art {

// `shining` runs only at the end of the layer, after its caller has returned, so it must hold
// copies of what it needs; hence the [=] captures in this file. It gets the canvas as an argument
// for the same reason.
void Lights::keep(Canvas& c, std::function<void(Canvas&)> shining) {
    Kept kept{{}, std::move(shining)};
    // By the time the painting runs, the caller's c.at has ended. The stored matrix brings its
    // position and scale back; a clip that was in force here is not stored.
    cairo_get_matrix(c.pen(), &kept.place);
    kept_.push_back(std::move(kept));
}

// Call keep from within `call`: a light kept outside would show up in whichever layer comes next.
void Lights::layer(Canvas& c, const std::function<void()>& call) {
    c.together(1, [&] {
        call();
        cairo_save(c.pen());
        // ATOP paints only where the layer already has paint. The darkness thus follows the
        // outlines of the houses and trees, and what lies behind the layer is not darkened through
        // the gaps.
        cairo_set_operator(c.pen(), CAIRO_OPERATOR_ATOP);
        cairo_set_source_rgba(c.pen(), darkness_.r, darkness_.g, darkness_.b, darkness_.a);
        cairo_paint(c.pen());
        // A kept painting must not call keep itself, since that would change kept_ in the middle
        // of this loop. The operator has to go back to OVER, or the glow around a lamp would be
        // cut off at the layer's shapes.
        for (const Kept& kept : kept_) {
            cairo_set_matrix(c.pen(), &kept.place);
            cairo_set_operator(c.pen(), CAIRO_OPERATOR_OVER);
            kept.draw(c);
        }
        cairo_restore(c.pen());
    });
    // Without this, the next layer would paint these lights again, on top of its own things.
    kept_.clear();
}

void Season::layer(Canvas& c, const std::function<void()>& call) const {
    // By day `lights` is null, and the call paints straight onto the canvas.
    lights ? lights->layer(c, call) : call();
}

// Builds a closed outline: along the top from `from` to `to`, then back along the underside.
// `thickness` must be above 0, as it divides the length.
void snowOn(Canvas& c, Point from, Point to, double thickness, unsigned seed) {
    Dice dice(seed);
    double length = std::hypot(to.x - from.x, to.y - from.y);
    // One part for each 1.8 thicknesses, within 3 to 9. The sill of a window 36 wide is 56 long;
    // with a thickness of 8 that is 56 / 14.4 = 3.9, so 3 parts and 8 points.
    int parts = std::clamp(static_cast<int>(length / (thickness * 1.8)), 3, 9);
    std::vector<Point> points;
    for (int i = 0; i <= parts; ++i) {
        double share = double(i) / parts, rise = std::sin(share * M_PI);
        // The sine is 0 at both ends and 1 in the middle, so the heap rises from 0.35 to 0.85 of
        // the thickness, give or take the dice.
        points.push_back({from.x + (to.x - from.x) * share,
                          from.y + (to.y - from.y) * share - thickness * (0.35 + 0.5 * rise) + dice.about(1)});
    }
    for (int i = parts; i >= 0; --i) {
        double share = double(i) / parts;
        // Odd points hang 0.55 of the thickness below the line and even ones 0.12, which gives
        // drips. Going backwards keeps the outline from crossing itself.
        points.push_back(
            {from.x + (to.x - from.x) * share, from.y + (to.y - from.y) * share + thickness * (i % 2 ? 0.55 : 0.12)});
    }
    c.body(blob(points), ink(0xFBFDFF), {.line = 3, .shade = 0.12, .light = 0, .depth = thickness * 0.3});
}

void houseWindow(Canvas& c, const Shape& glass, const Season& season, int columns, int rows) {
    double x = glass.left(), y = glass.top(), w = glass.width(), h = glass.height();
    // Takes its canvas as an argument and copies the measures, because it runs twice: now, and
    // again when the lights are painted.
    auto bars = [=](Canvas& on) {
        for (int i = 1; i < columns; ++i) {
            // The bars split the glass evenly: 3 columns on a width of 72 put them at 24 and 48.
            // One column or row gives no bar.
            double at = x + w * i / columns;
            on.draw(line({{at, y}, {at, y + h}}), palette::outline, 6);
            on.draw(line({{at, y}, {at, y + h}}), palette::cream, 2.6);
        }
        for (int i = 1; i < rows; ++i) {
            double at = y + h * i / rows;
            on.draw(line({{x, at}, {x + w, at}}), palette::outline, 6);
            on.draw(line({{x, at}, {x + w, at}}), palette::cream, 2.6);
        }
    };
    c.body(box(x - 5, y - 5, w + 10, h + 10, 4), palette::cream, {.line = 3.4, .depth = 2.5});
    c.body(glass, Fill::downwards(glass, ink(0x8CCBE0), ink(0xCDEBF0)), {.line = 3, .shade = 0, .light = 0});
    c.inside(glass, [&] {
        c.fill(polygon({{x + w * 0.5, y}, {x + w * 0.8, y}, {x + w * 0.3, y + h}, {x, y + h}}),
               faded(palette::white, 0.35));
        c.fill(box(x, y, w, h * 0.08 + 2), faded(palette::outline, 0.2));
    });
    bars(c);
    c.body(box(x - 10, y + h + 4, w + 20, 7, 3), palette::cream, {.line = 3, .depth = 2});
    if (season.snow) snowOn(c, {x - 10, y + h + 4}, {x + w + 10, y + h + 4}, 8);
    if (!season.lights) return;
    // The lit glass covers the whole pane, bars included, so the bars have to follow it once more.
    season.lights->keep(c, [=](Canvas& on) {
        on.glow(glass, faded(ink(0xFFC45A), 0.35), 14);
        on.body(glass, Fill::downwards(glass, ink(0xFFE79A), ink(0xFFB648)), {.line = 3, .shade = 0, .light = 0});
        bars(on);
    });
}

void awning(Canvas& c, double x, double y, double width, double depth, Ink first, Ink second, int stripes) {
    double step = width / stripes, slant = depth * 0.18;
    c.fill(box(x + 4, y + depth * 0.8, width - 8, depth * 0.5), faded(palette::outline, 0.18));
    for (int i = 0; i < stripes; ++i) {
        double left = x + i * step, right = left + step;
        // Spreads the lower edge like a fan: the middle stays, and each end moves out by `slant`.
        // With a depth of 46 that is 8.28 on either side.
        auto foot = [&](double at) { return at + (at - x - width / 2) / width * slant * 2; };
        Shape cloth = Shape()
                          .moveTo({left, y})
                          .lineTo({right, y})
                          .lineTo({foot(right), y + depth * 0.76})
                          .curveTo({foot(right), y + depth * 1.08}, {foot(left), y + depth * 1.08},
                                   {foot(left), y + depth * 0.76})
                          .close();
        c.body(cloth, i % 2 ? second : first, {.line = 3.2, .depth = std::max(2.0, step * 0.1)});
    }
    c.body(box(x - 3, y - 4, width + 6, 8, 4), palette::cream, {.line = 3, .depth = 2});
}

namespace {
void pots(Canvas& c, double x, double width, const Season& season, unsigned seed) {
    // Dice of its own, so that planting flowers takes no numbers from the house's dice.
    Dice dice(seed);
    constexpr Ink kFlowers[] = {palette::tomato, palette::pink, palette::gold, palette::white, palette::lilac};
    if (!season.snow) {
        // A box of 52, as houses use, gets seven plants, at 4, 11 and so on to 46. They come
        // before the box, which hides their lower parts.
        for (double at = x + 4; at < x + width - 2; at += 7) {
            double y = -18 - dice.next() * 6;
            c.fill(circle(at, y + 4, 6.5), dice.chance(0.5) ? palette::basil : palette::leaf);
            c.body(circle(at + dice.about(2), y, 4), kFlowers[dice.below(5)], {.line = 1.6, .depth = 1});
        }
    }
    c.body(box(x, -15, width, 15, 3), ink(0xB9653F), {.line = 3, .depth = 2.5});
    if (season.snow) snowOn(c, {x, -15}, {x + width, -15}, 9, seed);
}

// `x` is the left edge of the door leaf; the frame stands out 6 beyond it and the step 12.
void houseDoor(Canvas& c, double x, double width, double height, Ink paint, const Season& season) {
    c.body(box(x - 6, -height - 6, width + 12, height + 6, 5), palette::cream, {.line = 3.4, .depth = 3});
    Shape leaf = box(x, -height, width, height, 4);
    c.body(leaf, paint, {.line = 3.4, .depth = 4});
    Shape glass = box(x + width * 0.2, -height * 0.9, width * 0.6, height * 0.34, 4);
    c.body(glass, ink(0xBFE4EC), {.line = 3, .shade = 0.15, .light = 0, .depth = 3});
    c.draw(box(x + width * 0.2, -height * 0.46, width * 0.6, height * 0.34, 4), faded(palette::outline, 0.55), 2.6);
    c.body(circle(x + width * 0.84, -height * 0.48, 3.6), palette::gold, {.line = 2, .depth = 1});
    c.body(box(x - 12, -7, width + 24, 9, 3), ink(0xD9CDBE), {.line = 3, .depth = 2});
    if (!season.lights) return;
    season.lights->keep(c, [=](Canvas& on) { on.body(glass, ink(0xFFD070), {.line = 3, .shade = 0, .light = 0}); });
}
}  // namespace

void house(Canvas& c, const House& h, const Season& season) {
    // The seed settles the chimney, the marks on the wall, the paint, the shutters and the flower
    // boxes. No draw depends on the season, so a house stays the same in snow and at night. An
    // added or moved draw changes what the later ones yield, and so the look of houses already in
    // use.
    Dice dice(h.seed);
    // Each floor is 118 high, and 26 are left above the top one: two floors make 262, three make
    // 380.
    double w = h.width, floor = 118, body = floor * h.floors + 26;
    Shape wall = box(0, -body, w, body);
    double eaves = 12;
    if (h.kind == Roof::Gable || h.kind == Roof::Steep) {
        // `in` is how far the roof's upper corners lie from the sides. For a gable both meet at
        // half the width in a peak; a steep roof 200 wide keeps a ridge from 32 to 168.
        double rise = h.kind == Roof::Gable ? 70 : 96, in = h.kind == Roof::Gable ? w * 0.5 : w * 0.16;
        if (dice.chance(0.7)) {
            double x = w * dice.between(0.62, 0.74);
            // Painted before the roof, which then hides the chimney's foot.
            Shape chimney = box(x, -body - rise - 6, 26, rise);
            bricks(c, chimney, 13, 8, ink(0xA85A45), ink(0xD8B498), {.line = 3.4, .depth = 3});
            c.body(box(x - 5, -body - rise - 12, 36, 10, 2), ink(0x8C4A3C), {.line = 3.2, .depth = 2});
            if (season.snow) snowOn(c, {x - 5, -body - rise - 12}, {x + 31, -body - rise - 12}, 10);
        }
        Shape roof =
            polygon({{-eaves, -body + 4}, {in, -body - rise}, {w - in, -body - rise}, {w + eaves, -body + 4}}, 5);
        c.body(roof, h.roof, {.line = 4, .depth = 6});
        c.inside(roof, [&] {
            int row = 0;
            for (double y = -body - rise + 8; y < -body; y += 15, ++row) {
                // Odd rows start 11 further left, half a tile, so that the joints do not line up.
                for (double x = -eaves - (row % 2) * 11.0; x < w + eaves; x += 22)
                    c.draw(arc(x + 11, y - 4, 12, 130, 230), faded(darker(h.roof, 0.5), 0.55), 2.4);
            }
            if (season.snow) {
                // The cover is larger than the roof at the top and the sides, and the roof's shape
                // cuts it off. Only its wavy lower edge is seen, a little above the eaves.
                Shape cover = blob({{-30, -body - rise - 40},
                                    {w + 30, -body - rise - 40},
                                    {w + 14, -body - 22},
                                    {w * 0.8, -body - 12},
                                    {w * 0.6, -body - 30},
                                    {w * 0.36, -body - 14},
                                    {w * 0.16, -body - 26},
                                    {-16, -body - 10}});
                c.body(cover, ink(0xFBFDFF), {.line = 3, .shade = 0.1, .light = 0, .depth = 8});
            }
        });
        // Tiles and snow have run over the outline by now, so it is drawn again.
        c.draw(roof, palette::outline, 4);
    }
    // The wall comes after the roof and covers the last 4 of it, so no gap opens between them.
    c.body(wall, Fill::downwards(wall, lighter(h.wall, 0.16), h.wall), {.line = 4, .light = 0.2, .depth = 6});
    for (int i = 0; i < 9; ++i) {
        double x = dice.between(8, w - 30), y = -dice.between(20, body - 20);
        c.fill(box(x, y, dice.between(12, 22), 6, 2), faded(darker(h.wall, 0.4), 0.28));
    }
    if (h.kind == Roof::Flat) {
        c.body(box(-8, -body - 12, w + 16, 22, 4), h.roof, {.line = 4, .depth = 4});
        for (double x = 4; x < w - 8; x += 20) c.body(box(x, -body + 8, 9, 9, 1), h.roof, {.line = 2.4, .depth = 1.5});
        if (season.snow) snowOn(c, {-8, -body - 12}, {w + 8, -body - 12}, 14);
    } else {
        c.fill(box(0, -body + 3, w, 9), faded(palette::outline, 0.22));
    }
    int columns = w > 190 ? 3 : 2;
    double pane = 36, gap = w / columns;
    constexpr Ink kPaints[] = {ink(0x4F8F7A), ink(0xB9573F), ink(0x4F7FB0), ink(0x8A5AA0)};
    // One colour for the whole house: shutters, door and awning share it.
    Ink paint = kPaints[dice.below(4)];
    // Shutters need room between the windows. A house 170 wide has two columns of 85 and may get
    // them; one of 196 has three of 65 and does not.
    bool shutters = gap > 74 && dice.chance(0.6), boxes = dice.chance(0.6);
    // Starts at 1, as the ground floor has its own windows and door below. A house of one floor
    // gets none here.
    for (int story = 1; story < h.floors; ++story) {
        for (int i = 0; i < columns; ++i) {
            // Centres the pane in its column. On story 1 the glass starts at -118 * 2 + 22 = -214
            // and ends at -160.
            double x = gap * (i + 0.5) - pane / 2, y = -floor * (story + 1) + 22;
            if (shutters) {
                for (double side : {x - 22, x + pane + 7}) {
                    c.body(box(side, y - 3, 15, 62, 2), paint, {.line = 3, .depth = 2});
                    for (int bar = 0; bar < 5; ++bar)
                        c.draw(line({{side + 4, y + 6 + bar * 11}, {side + 11, y + 6 + bar * 11}}),
                               faded(palette::outline, 0.5), 2);
                }
            }
            houseWindow(c, box(x, y, pane, 54, 3), season);
            // The seed differs by column, so neighbouring windows have different flowers, while
            // those above each other have the same.
            if (boxes) c.at(0, y + 74, 1, 0, [&] { pots(c, x - 8, pane + 16, season, h.seed + unsigned(i)); });
        }
    }
    if (h.entrance == GroundFloor::Door) {
        houseDoor(c, w * 0.5 - 24, 48, 92, paint, season);
        // The windows are centred at 0.2 and 0.8 of the width. At 150 or less they are left out,
        // for want of room beside the door.
        for (double x : {w * 0.25 - 16 - w * 0.05, w * 0.75 - 16 + w * 0.05})
            if (w > 150) houseWindow(c, box(x, -84, 32, 46, 3), season);
        return;
    }
    // What is left for the shop window beside the door. A width of 196 gives 110: glass from 16 to
    // 126, then the door from 140 to 180.
    double shop = w - 34 - 52;
    houseWindow(c, box(16, -90, shop, 62, 3), season, 2, 1);
    if (h.entrance == GroundFloor::Bakery) {
        // Spreads four loaves over the window's width: for 110 they lie at 30, 58, 86 and 114, the
        // outer ones just inside the glass. The plants below are spread in the same way.
        for (int i = 0; i < 4; ++i)
            c.body(ellipse(30 + i * (shop - 26) / 3, -36, 10, 6), palette::crust, {.line = 2.2, .depth = 2});
    } else {
        for (int i = 0; i < 3; ++i) {
            double x = 34 + i * (shop - 36) / 2;
            c.body(box(x - 6, -44, 12, 14, 3), ink(0xB9653F), {.line = 2.2, .depth = 1.5});
            c.body(circle(x, -50, 9), i % 2 ? palette::leaf : palette::basil, {.line = 2.2, .depth = 2});
        }
    }
    houseDoor(c, w - 56, 40, 88, paint, season);
    // `| 1` makes the count odd, so that both outer stripes have the same colour: 196 / 22 gives
    // 8, which becomes 9. The awning comes last, as it hangs before the window and the door.
    awning(c, 4, -118, w - 8, 34, paint, palette::cream, std::max(6, int(w / 22) | 1));
    if (season.snow) snowOn(c, {2, -120}, {w - 2, -120}, 11, h.seed);
}

void tree(Canvas& c, double height, const Season& season, unsigned seed) {
    // `top` is the middle of the crown, not its upper end: a height of 250 gives a radius of 75
    // and a middle at -175. The trunk starts half a radius below that, hidden by the leaves.
    double r = height * 0.3, top = -height + r;
    c.fill(ellipse(0, 0, height * 0.13, 5), faded(palette::outline, 0.25));
    Shape trunk = polygon(
        {{-height * 0.035, top + r * 0.5}, {height * 0.035, top + r * 0.5}, {height * 0.05, 0}, {-height * 0.05, 0}},
        3);
    c.body(trunk, ink(0x9A6238), {.line = 3.6, .depth = 3});
    Dice dice(seed);
    std::vector<Point> crown;
    // Nine points, 40 degrees apart, make one full turn; the uneven radius keeps the crown from
    // being a plain circle.
    for (int i = 0; i < 9; ++i) crown.push_back(around(0, top, r * dice.between(0.92, 1.12), i * 40.0));
    Shape leaves = blob(crown);
    c.body(leaves, Fill::round({-r * 0.3, top - r * 0.4}, r * 1.7, {ink(0xA5CF6A), ink(0x7DB04E), ink(0x5A8E46)}),
           {.line = 4, .light = 0.25, .depth = 8});
    c.inside(leaves, [&] {
        for (int i = 0; i < 12; ++i) {
            // The square root spreads the marks evenly over the disc. Without it they would crowd
            // in the middle. The factor 0.85 keeps them off the rim.
            Point at = around(0, top, r * std::sqrt(dice.next()) * 0.85, dice.next() * 360);
            c.draw(arc(at.x, at.y, r * 0.14, -70, 70), faded(ink(0x3F6E38), 0.45), 3);
        }
        if (season.snow) {
            c.body(blob({{-r * 1.3, top - r * 1.4},
                         {r * 1.3, top - r * 1.4},
                         {r * 0.95, top - r * 0.1},
                         {r * 0.5, top - r * 0.35},
                         {r * 0.1, top - r * 0.02},
                         {-r * 0.4, top - r * 0.3},
                         {-r * 0.95, top + r * 0.02}}),
                   ink(0xFBFDFF), {.line = 3, .shade = 0.1, .light = 0, .depth = 8});
        }
    });
    c.draw(leaves, palette::outline, 4);
}

void streetLamp(Canvas& c, double height, const Season& season) {
    Ink iron = ink(0x3F5A5E);
    c.fill(ellipse(0, 0, 16, 4), faded(palette::outline, 0.3));
    c.body(box(-4, -height + 38, 8, height - 40, 3), iron, {.line = 3.2, .depth = 2});
    c.body(polygon({{-7, -26}, {7, -26}, {12, 0}, {-12, 0}}, 3), iron, {.line = 3.2, .depth = 3});
    c.body(box(-9, -height + 38, 18, 7, 3), iron, {.line = 3, .depth = 2});
    Shape glass = polygon({{-15, -height + 8}, {15, -height + 8}, {9, -height + 38}, {-9, -height + 38}}, 2);
    c.body(glass, ink(0xFFF0B4), {.line = 3.2, .depth = 3});
    // The hat's tip reaches 10 above `height`: a lamp of 216 ends at -226.
    Shape hat = polygon({{-19, -height + 9}, {0, -height - 10}, {19, -height + 9}}, 3);
    c.body(hat, iron, {.line = 3.2, .depth = 3});
    if (season.snow) snowOn(c, {-15, -height + 2}, {15, -height + 2}, 11);
    if (!season.lights) return;
    season.lights->keep(c, [=](Canvas& on) {
        on.glow(glass, faded(ink(0xFFD070), 0.6), 46);
        on.body(glass, ink(0xFFF6C8), {.line = 3.2, .shade = 0, .light = 0});
    });
}

void bench(Canvas& c, const Season& season) {
    for (double x : {-34.0, 34.0}) c.body(box(x - 4, -22, 8, 22, 2), ink(0x4A4A58), {.line = 3, .depth = 2});
    for (double y : {-46.0, -35.0, -22.0}) c.body(box(-46, y, 92, 8, 3), palette::wood, {.line = 3, .depth = 2});
    // Snow lies on the seat only, the lowest of the three boards.
    if (season.snow) snowOn(c, {-44, -22}, {44, -22}, 10, 4);
}

// Laid out in a fixed space 430 wide, with 215 as its middle; the windows, stars and small pizzas
// mirror each other around that line.
void pizzaShop(Canvas& c, const Season& season) {
    Shape wall = box(0, -400, 430, 400);
    bricks(c, wall, 40, 20, ink(0xD0715A), ink(0xEFD2B4), {.line = 4.5, .light = 0.2, .depth = 8});
    // The parapet, with a big pizza in front.
    c.body(box(-12, -410, 454, 26, 6), palette::cream, {.line = 4.5, .depth = 5});
    if (season.snow) snowOn(c, {-10, -410}, {440, -410}, 16, 3);
    c.body(circle(215, -386, 62), ink(0x9C4436), {.line = 4.5, .depth = 5});
    c.at(215, -386, 1, 0, [&] { wholePizza(c, 54, "pe", 7); });
    if (season.snow) snowOn(c, {168, -432}, {262, -432}, 18, 5);
    for (double x : {40.0, 318.0}) houseWindow(c, box(x, -366, 72, 52, 4), season, 3, 1);
    // On the title screen, the rolled-up banner and the game's name hide the board's upper half, the open banner all of
    // it.
    c.body(box(14, -296, 402, 86, 8), ink(0x54814A), {.line = 4.5, .depth = 6});
    c.draw(box(24, -286, 382, 66, 6), faded(palette::cream, 0.7), 3);
    for (int i = -3; i <= 3; ++i) c.fill(star(215 + i * 44, -270, 8, 3.6), palette::gold);
    c.write("PIZZA", 215, -236, {.size = 42, .ink = palette::cream, .line = 3, .outline = palette::outline});
    for (double x : {112.0, 318.0}) c.at(x, -237, 1, 0, [&] { wholePizza(c, 13, "pe", 5); });
    awning(c, 6, -208, 418, 46, palette::tomato, palette::cream, 13);
    for (double x : {24.0, 290.0}) {
        Shape glass = box(x, -150, 116, 96, 5);
        houseWindow(c, glass, season, 2, 1);
        for (int i = 0; i < 3; ++i) {
            // Squashed to 0.6 of their height, the pizzas look as if they lay flat on a shelf.
            c.at(x + 24 + i * 34, -68, 1, 0.6, 0, [&] { wholePizza(c, 14, i % 2 ? "ol" : "pe", 5); });
        }
    }
    Shape frame = box(160, -162, 110, 162, 6);
    c.body(frame, palette::cream, {.line = 4, .depth = 4});
    Shape leaf = box(170, -152, 90, 152, 5);
    c.body(leaf, ink(0x4F8F7A), {.line = 4, .depth = 5});
    Shape pane = box(184, -138, 62, 76, 5);
    c.body(pane, Fill::downwards(pane, ink(0xFFEFB8), ink(0xFFD98C)), {.line = 3.4, .shade = 0, .light = 0});
    c.inside(pane, [&] {
        c.fill(polygon({{216, -138}, {236, -138}, {206, -62}, {186, -62}}), faded(palette::white, 0.5));
    });
    c.body(box(190, -104, 50, 22, 4), palette::cream, {.line = 2.6, .depth = 2});
    c.write("OPEN", 215, -93, {.size = 17, .ink = palette::tomato});
    c.body(circle(250, -52, 5), palette::gold, {.line = 2.4, .depth = 1.5});
    c.body(box(150, -8, 130, 10, 3), ink(0xD9CDBE), {.line = 3.4, .depth = 2});
    if (!season.lights) return;
    season.lights->keep(c, [=](Canvas& on) {
        on.glow(pane, faded(ink(0xFFC45A), 0.4), 20);
        on.body(pane, ink(0xFFE08A), {.line = 3.4, .shade = 0, .light = 0});
        // The pizza and the name shine too. They repeat the arguments from above, and must go on
        // matching them, or the darkened ones would peep out from behind.
        on.at(215, -386, 1, 0, [&] { wholePizza(on, 54, "pe", 7); });
        on.write("PIZZA", 215, -236, {.size = 42, .ink = ink(0xFFF6D0), .line = 3, .outline = palette::tomato});
    });
}

static void townGround(Canvas& c, const Season& season) {
    Ink stone = season.snow ? ink(0xF4F8FC) : ink(0xE9DCC6), road = season.snow ? ink(0xC4CCD8) : ink(0x9A97A4);
    Shape pavement = box(-10, 634, 1386, 64);
    c.body(pavement, Fill::downwards(pavement, stone, darker(stone, 0.08)), {.line = 4, .shade = 0, .light = 0});
    if (!season.snow) {
        // The joints are 62 apart at the top and 70 at the bottom, counted from the middle at 683,
        // so they fan out towards the viewer. The one for i = 11 is upright.
        for (int i = -2; i < 24; ++i)
            c.draw(line({{683 + (i - 11) * 62.0, 636}, {683 + (i - 11) * 70.0, 696}}), faded(palette::outline, 0.2),
                   2.6);
        c.draw(line({{-10, 662}, {1376, 662}}), faded(palette::outline, 0.2), 2.6);
    }
    Shape kerb = box(-10, 694, 1386, 13);
    c.body(kerb, season.snow ? ink(0xE4ECF4) : ink(0xC9BCB0), {.line = 4, .shade = 0, .light = 0});
    Shape street = box(-10, 707, 1386, 80);
    c.body(street, Fill::downwards(street, darker(road, 0.1), road), {.line = 4, .shade = 0, .light = 0});
    for (int i = 0; i < 9; ++i)
        c.fill(polygon({{i * 170.0 + 20, 736}, {i * 170.0 + 104, 736}, {i * 170.0 + 100, 746}, {i * 170.0 + 10, 746}}),
               faded(palette::cream, 0.75));
    if (season.snow) {
        for (double x : {40.0, 430.0, 900.0, 1290.0}) snowOn(c, {x - 90, 706}, {x + 90, 706}, 22, 4);
    }
}

// The houses stand wall to wall, each starting where the one before ends: -66 + 170 = 104, 104 +
// 196 = 300. Whoever changes a width must move the houses after it. From shopX - 4 to shopX + 434
// the row stays open for the shop.
static void townNeighbours(Canvas& c, const Season& season, double shopX) {
    auto put = [&](double x, const House& what) { c.at(x, 640, 1, 0, [&] { house(c, what, season); }); };
    put(-66, {.width = 170,
              .floors = 3,
              .wall = ink(0xE7A98C),
              .roof = ink(0x8C5A6A),
              .kind = Roof::Flat,
              .entrance = GroundFloor::Shop,
              .seed = 3});
    put(104, {.width = 196,
              .floors = 2,
              .wall = ink(0xF7D58E),
              .roof = ink(0xB9573F),
              .kind = Roof::Gable,
              .entrance = GroundFloor::Bakery,
              .seed = 12});
    // This house and the one right of the shop take up the room that is left, so shopX has to lie
    // well between 304 and 650. With 500, they are 196 and 150 wide.
    put(300, {.width = shopX - 304,
              .floors = 3,
              .wall = ink(0xB8D6B4),
              .roof = ink(0x6F7F96),
              .kind = Roof::Steep,
              .entrance = GroundFloor::Door,
              .seed = 5});
    double right = shopX + 434;
    put(right, {.width = 1084 - right,
                .floors = 2,
                .wall = ink(0xF3B7A6),
                .roof = ink(0x7A6A9A),
                .kind = Roof::Steep,
                .entrance = GroundFloor::Door,
                .seed = 7});
    put(1084, {.width = 184,
               .floors = 3,
               .wall = ink(0xAFCFE0),
               .roof = ink(0xA8644A),
               .kind = Roof::Gable,
               .entrance = GroundFloor::Shop,
               .seed = 8});
    put(1268, {.width = 180,
               .floors = 2,
               .wall = ink(0xF6E2B4),
               .roof = ink(0xB9573F),
               .kind = Roof::Flat,
               .entrance = GroundFloor::Bakery,
               .seed = 9});
}

void townStreet(Canvas& c, const Season& season, double shopX, bool withShop) {
    // The houses need a layer of their own: in a shared one, their lit windows would be painted
    // after the trees and lamps and shine through them.
    season.layer(c, [&] {
        townNeighbours(c, season, shopX);
        if (withShop) c.at(shopX, 640, 1, 0, [&] { pizzaShop(c, season); });
    });
    season.layer(c, [&] {
        // The pavement starts at 634 and the houses stand at 640, so it covers their lowest edge.
        townGround(c, season);
        // The position doubles as the seed, which gives the two trees different crowns.
        for (double x : {70.0, 1310.0}) c.at(x, 682, 1, 0, [&] { tree(c, 250, season, unsigned(x)); });
        for (double x : {268.0, 1120.0}) c.at(x, 686, 1, 0, [&] { streetLamp(c, 216, season); });
        for (double x : {172.0, 1216.0}) c.at(x, 688, 1, 0, [&] { bench(c, season); });
    });
}

}  // namespace art
