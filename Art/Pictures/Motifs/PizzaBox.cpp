/*
 * Draws a pizza box in its printed designs, as separate layers that the caller stacks. boxInks()
 * turns a design's name into colours for all the pieces, and boxCover() paints the print on a
 * square of 412 at 0, 0. boxLid() and boxOnCounter() shift and squash that print to fit their
 * view, then add the outline, which boxCover() leaves out. Tray, lip and lid share one set of
 * coordinates, with the hinge at 203 from the top and the tray's front edge at 615.
 */
#include "Motifs/PizzaBox.h"

#include "Motifs/WholePizza.h"

namespace art {

namespace {
constexpr double kSize = 412;
// Where lid and tray of the open box meet, in pixels from the top.
constexpr double kHinge = 203;

void slice(Canvas& c, double x, double y, double size, double turn = 0) {
    c.at(x, y, 1, turn, [&] { pizzaSlice(c, size * 1.1); });
}

// Drawn in units where each wing reaches 98 from the middle, so size is roughly the length of one
// wing: 128 gives about 125 pixels to either side.
void bat(Canvas& c, double x, double y, double size, Ink ink) {
    c.at(x, y, size / 100, 0, [&] {
        Shape half = Shape()
                         .moveTo({0, 26})
                         .curveTo({-10, 10}, {-22, 10}, {-28, 22})
                         .curveTo({-36, 8}, {-50, 8}, {-58, 20})
                         .curveTo({-66, 6}, {-82, 0}, {-98, 4})
                         .curveTo({-84, -30}, {-50, -38}, {-26, -14})
                         .lineTo({-12, -14})
                         .lineTo({-11, -34})
                         .lineTo({0, -24})
                         .close();
        c.fill(half, ink);
        c.fill(half.mirrored(0), ink);
        // Covers the seam where the two mirrored halves meet, which could otherwise show as a hair
        // line.
        c.fill(box(-2, -24, 4, 48), ink);
        for (double side : {-1.0, 1.0}) c.fill(ellipse(side * 5, -10, 2.6, 3.6), palette::alert);
    });
}

void flake(Canvas& c, double x, double y, double size, Ink ink) {
    for (int i = 0; i < 6; ++i) {
        double turn = i * 60;
        c.draw(line({{x, y}, around(x, y, size, turn)}), ink, size * 0.1);
        for (double far : {0.5, 0.75}) {
            Point joint = around(x, y, size * far, turn);
            for (double side : {-50.0, 50.0}) {
                // Twigs get shorter towards the tip: on an arm of 100, those at 50 are 28 long and
                // those at 75 are 21.
                c.draw(line({joint, around(joint.x, joint.y, size * (0.42 - far * 0.28), turn + side)}), ink,
                       size * 0.08);
            }
        }
    }
}

// A silhouette in a single ink, facing right. It is drawn around 0, 0 in units of a hundredth of
// size, and the tyres reach down to 48.
void scooter(Canvas& c, double x, double y, double size, Ink ink) {
    c.at(x, y, size / 100, 0, [&] {
        for (double wheel : {-42.0, 40.0}) c.draw(circle(wheel, 30, 14), ink, 8);
        c.draw(line({{40, 28}, {26, -34}, {14, -38}}), ink, 8);
        c.draw(curve({{30, 6}, {18, 26}, {-4, 24}, {-18, 22}}), ink, 10);
        c.fill(blob({{-58, 18}, {-54, -6}, {-18, -10}, {-10, 22}}), ink);
        c.fill(box(-66, -44, 40, 32, 5), ink);
    });
}
}  // namespace

// A new design needs a branch both here and in boxCover(); a name that matches none gets plain
// brown cardboard here and the red frames there. The prefix test lets all names that begin with
// pizzabox_dracula share their colours.
BoxInks boxInks(const std::string& design) {
    if (design == "pizzabox_blue") return {ink(0x4C8FD6), ink(0x35679F), ink(0xE9D2AE)};
    if (design == "pizzabox_gold") return {ink(0xFFC93C), ink(0xD9922A), ink(0xFFF0BC)};
    if (design == "pizzabox_heart") return {ink(0xE2374A), ink(0xA92338), ink(0xFFDCD4)};
    if (design == "pizzabox_snowflake") return {ink(0xF7FBFF), ink(0xC4D6E8), ink(0xE6EEF4)};
    if (design.starts_with("pizzabox_dracula")) return {ink(0x4A2A63), ink(0x301840), ink(0x8A6AA2)};
    if (design == "dorere") return {ink(0xFFC83A), ink(0xE39A2A), ink(0xFFEBB4)};
    if (design == "gift") return {ink(0xD8382B), ink(0x9C2430), ink(0xFFE3B8)};
    return {ink(0xD2A065), ink(0xA8743F), ink(0xEBCB98)};
}

void boxCover(Canvas& c, const std::string& design) {
    BoxInks inks = boxInks(design);
    Shape all = box(0, 0, kSize, kSize, 12);
    double m = kSize / 2;
    c.fill(all, inks.outside);
    // Waves, rays and ribbons run past the edges on purpose; this clipping trims them to the
    // rounded square.
    c.inside(all, [&] {
        if (design == "pizzabox_blue") {
            for (int row = 0; row < 7; ++row) {
                std::vector<Point> wave;
                // Points from -44 to 440 carry each wave past both edges. The sum i + row flips
                // the swing from row to row: at x = 0 the first row is at 34 - 13 = 21 and the
                // second at 92 + 13 = 105. The remainder of -1 is -1, which still counts as odd.
                for (int i = -1; i < 11; ++i) wave.push_back({i * 44.0, 34.0 + row * 58 + ((i + row) % 2 ? 13 : -13)});
                c.draw(curve(wave), faded(palette::white, 0.85), 9);
            }
            c.body(circle(m, m, 100), palette::white, {.line = 5, .light = 0, .depth = 7});
            slice(c, m, m - 4, 118, 14);
        } else if (design == "pizzabox_gold") {
            // Twelve rays of 15 degrees with equal gaps. The radius of 320 is more than the 291
            // from the middle to a corner, so no ray ends inside the square.
            for (int i = 0; i < 24; i += 2) c.fill(pie(m, m, 320, i * 15, i * 15 + 15), faded(ink(0xFFE88A), 0.8));
            c.draw(box(22, 22, kSize - 44, kSize - 44, 16), ink(0xB8741E), 5);
            c.body(star(m, m, 122, 62, 5), ink(0xFFF2B0), {.line = 5, .depth = 9, .outline = ink(0x9A5A18)});
            slice(c, m, m + 4, 78);
            for (Point at : {Point{86, 92}, Point{322, 108}, Point{330, 318}, Point{76, 306}})
                c.fill(star(at.x, at.y, 22, 6, 4), palette::white);
        } else if (design == "pizzabox_heart") {
            for (int i = 0; i < 22; ++i)
                c.fill(heart(40 + i % 5 * 84 + i / 5 % 2 * 42, 40 + i / 5 * 84, 26, 24), faded(ink(0xFF8A8E), 0.6));
            c.body(heart(m, m + 6, 250, 226), ink(0xFFD9DC), {.line = 6, .depth = 10});
            slice(c, m, m - 4, 96);
        } else if (design == "pizzabox_snowflake") {
            constexpr Point kPlaces[] = {{80, 84},  {330, 70},  {350, 330}, {70, 336},
                                         {206, 56}, {206, 362}, {46, 210},  {366, 206}};
            // The first four places, near the corners, get the large flakes; the four along the
            // edges get the small ones.
            for (int i = 0; i < 8; ++i) flake(c, kPlaces[i].x, kPlaces[i].y, i < 4 ? 44 : 24, ink(0x8FC1E8));
            flake(c, m, m, 104, ink(0x4C8FD6));
        } else if (design.starts_with("pizzabox_dracula")) {
            c.draw(box(20, 20, kSize - 40, kSize - 40, 16), ink(0x8A5AB0), 5, {2, 14});
            // Names that end in "text" also carry the word. Disc and bat then move up by 34, so
            // the disc ends at 276 and leaves room for the letters.
            c.body(circle(m, m - (design.ends_with("text") ? 34 : 0), 104), ink(0xF2C14A), {.line = 5, .depth = 8});
            bat(c, m, m - (design.ends_with("text") ? 34 : 0), 128, ink(0x24102F));
            if (design.ends_with("text"))
                c.write("PIZZA", m, 326, {.size = 92, .ink = ink(0xF2C14A), .line = 5, .outline = ink(0x24102F)});
        } else if (design == "dorere") {
            c.fill(polygon({{0, 290}, {kSize, 190}, {kSize, 268}, {0, 368}}), ink(0xF07A2E));
            c.body(circle(m, 178, 104), palette::white, {.line = 5, .light = 0, .depth = 7});
            scooter(c, m + 4, 178, 128, ink(0xC53A2E));
            c.write("PIZZA", m, 344, {.size = 74, .ink = palette::wine, .line = 4, .outline = palette::cream});
        } else if (design == "gift") {
            for (int i = 0; i < 40; ++i)
                c.fill(star(30 + i % 7 * 60 + i / 7 % 2 * 30, 30 + i / 7 * 66, 12, 5), faded(ink(0xFFD24A), 0.75));
            // The lying ribbon comes first and the upright one crosses over it. Both stick out by
            // 9 at each end, so the outlines of their ends are cut off and the ribbons seem to go
            // round the box.
            for (bool upright : {false, true}) {
                c.body(upright ? box(m - 26, -9, 52, kSize + 18) : box(-9, m - 26, kSize + 18, 52), palette::gold,
                       {.line = 4, .depth = 5});
            }
            for (double side : {-1.0, 1.0}) {
                c.body(ellipse(m + side * 48, m - 18, 50, 27).turned(side * -24), ink(0xFFD24A),
                       {.line = 4.5, .depth = 7});
                c.fill(ellipse(m + side * 50, m - 18, 26, 9).turned(side * -24), faded(palette::outline, 0.35));
            }
            // The knot comes last, because it hides the inner ends of the two loops.
            c.body(circle(m, m, 23), ink(0xFFE68A), {.line = 4.5, .depth = 5});
        } else {
            c.draw(box(24, 24, kSize - 48, kSize - 48, 18), palette::tomato, 6);
            c.draw(box(36, 36, kSize - 72, kSize - 72, 12), palette::tomato, 2.5);
            slice(c, m, 172, 176);
            c.write("PIZZA", m, 332, {.size = 78, .ink = palette::tomato});
        }
        // Cardboard catches the light in one broad band.
        c.fill(polygon({{60, -10}, {170, -10}, {-10, 250}, {-10, 90}}),
               faded(palette::white, design == "pizzabox_gold" ? 0.4 : 0.14));
    });
}

// Must be drawn before boxLip(), whose area it would cover. The floor lies 15 inside the outer
// edge, and its middle, 210, 409, is also the centre of the round paper.
void boxTray(Canvas& c, const std::string& design) {
    BoxInks inks = boxInks(design);
    Shape outer = box(4, kHinge, kSize, 412, 12);
    c.shadow(outer, 0, 3, 3, 0.35);
    c.body(outer, inks.side, {.line = 4, .light = 0});
    Shape floor = box(19, kHinge + 15, kSize - 30, 374, 8);
    c.body(floor, Fill::round({210, 409}, 260, {lighter(inks.inside, 0.3), inks.inside, darker(inks.inside, 0.1)}),
           {.line = 3, .shade = 0, .light = 0});
    // Strips along the back and left walls darken the floor, as if the walls kept the light off
    // it.
    c.inside(floor, [&] {
        c.fill(box(19, kHinge + 15, kSize - 30, 13), faded(palette::outline, 0.25));
        c.fill(box(19, kHinge + 15, 9, 380), faded(palette::outline, 0.15));
        // Greaseproof paper.
        c.fill(circle(210, 409, 181), faded(palette::white, 0.35));
    });
    // Joins the outer back corners to those of the floor, 4 to 19 on the left and 416 to 401 on
    // the right, so the walls seem to have height.
    for (double x : {4.0, 416.0})
        c.draw(line({{x, kHinge + 2}, {x < 100 ? 19.0 : 401.0, kHinge + 15}}), palette::outline, 3);
}

// The tray's front wall, a layer of its own. It starts at 585, above the floor's end at 592, and
// so overlaps whatever already lies on the last few pixels of the floor.
void boxLip(Canvas& c, const std::string& design) {
    BoxInks inks = boxInks(design);
    Shape lip = polygon({{14, 585}, {406, 585}, {416, 614}, {4, 614}}, 6);
    c.body(lip, Fill::downwards(lip, lighter(inks.side, 0.25), inks.side), {.line = 4, .depth = 3});
    c.body(box(178, 589, 64, 14, 6), darker(inks.side, 0.35), {.line = 2.5, .light = 0, .depth = 2});
}

// Folds the lid down in steps: 1 and 2 show it open, 3 nearly down, 4 closed. Any other number is
// drawn like 2.
void boxLid(Canvas& c, const std::string& design, int step) {
    BoxInks inks = boxInks(design);
    if (step == 4) {
        Shape lid = box(4, kHinge, kSize, 412, 12);
        // At full size the print covers the tray exactly, from 4, 203 to 416, 615.
        c.at(4, kHinge, 1, 0, [&] { boxCover(c, design); });
        c.body(lid, faded(inks.outside, 0), {.line = 4.5, .depth = 8});
        c.fill(box(14, 603, 392, 5, 2.5), faded(palette::outline, 0.25));
        return;
    }
    if (step == 3) {
        // The lid is nearly down: its print looks flattened, and its front edge comes towards us.
        Shape lid = polygon({{8, kHinge}, {412, kHinge}, {418, 486}, {2, 486}}, 8);
        c.fill(polygon({{10, 480}, {410, 480}, {402, 520}, {18, 520}}), faded(palette::outline, 0.2));
        // The print is stretched to 420 wide and squashed to 284 high. It then reaches from 0 to
        // 420 and from 203 to 487, just past the lid's edges on all sides, so no gap shows inside
        // the outline.
        c.inside(lid, [&] { c.at(0, kHinge, 420 / kSize, 284 / kSize, 0, [&] { boxCover(c, design); }); });
        c.body(lid, faded(inks.outside, 0), {.line = 4.5, .depth = 7});
        Shape rim = polygon({{2, 478}, {418, 478}, {414, 506}, {6, 506}}, 5);
        c.body(rim, inks.side, {.line = 4, .depth = 3});
        return;
    }
    // Open: we look at the lid's plain inner side, which leans back further in the first picture. The lid stays below
    // the meters at the screen's upper edge.
    double top = step == 1 ? 62 : 112, lean = step == 1 ? 12 : 2;
    Shape lid = polygon({{4, kHinge + 6}, {416, kHinge + 6}, {416 - lean, top}, {4 + lean, top}}, 10);
    c.body(lid, Fill::downwards(lid, lighter(inks.inside, 0.25), darker(inks.inside, 0.08)), {.line = 4, .depth = 5});
    double in = 17;
    Shape fold = polygon(
        {{4 + in, kHinge - 6}, {416 - in, kHinge - 6}, {416 - lean - in, top + in}, {4 + lean + in, top + in}}, 6);
    c.draw(fold, faded(inks.side, 0.65), 3);
    c.draw(line({{8, kHinge + 4}, {412, kHinge + 4}}), faded(palette::outline, 0.65), 4);
    if (step == 1) {
        c.together(0.3, [&] { c.write("BUON APPETITO", 210, 136, {.size = 36, .ink = inks.side}); });
        c.body(box(178, top - 4, 64, 14, 6), inks.side, {.line = 3, .depth = 2});
    }
}

void boxOnCounter(Canvas& c, const std::string& design) {
    BoxInks inks = boxInks(design);
    Shape top = polygon({{14, 4}, {136, 4}, {147, 55}, {3, 55}}, 4);
    // The print is seen at a low angle: flattened, and narrower at the back.
    c.inside(top, [&] {
        // The print below spans 8 to 142, but the front edge runs from 3 to 147. This fill colours
        // the strips of 5 that the print leaves at both front corners.
        c.fill(top, inks.outside);
        c.at(8, 3, 134 / kSize, 53 / kSize, 0, [&] { boxCover(c, design); });
    });
    c.body(top, faded(inks.outside, 0), {.line = 3, .depth = 2});
    // Starts at 54, one pixel above the end of the lid, and is drawn after it, so that no gap
    // opens between the two.
    Shape front = box(3, 54, 144, 15, 3);
    c.body(front, inks.side, {.line = 3, .depth = 2});
    c.fill(box(62, 57, 26, 5, 2.5), faded(palette::outline, 0.45));
}

}  // namespace art
