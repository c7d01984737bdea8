// The rival's entrance after the grand opening: twelve pictures that flicker by, most of them at half size.
#include "Motifs/Spooky.h"
#include "Motifs/Street.h"
#include "Motifs/Thumbnail.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// All scenes are laid out in this space of 1366 x 768, whatever the picture's real size; the
// painter at the end scales it.
constexpr double kWidth = 1366, kHeight = 768, kShop = 507;
// Serves as the figure's name and as the beginning of each part's name, so "_overlay" becomes
// "Vorerava_overlay".
const std::string kRival = "Vorerava";

// Paints sky and street over the whole scene, so it has to come before any figure. The lights are
// a local object handed over by address and are valid only until this function returns.
void street(Canvas& c, Ink top, Ink bottom, Ink darkness) {
    Shape sky = box(0, 0, kWidth, kHeight);
    c.fill(sky, Fill::downwards(sky, top, bottom));
    Lights lights(darkness);
    townStreet(c, {.lights = &lights}, kShop);
}

// The brighter of the two standard backgrounds, with a darkness of 0.5 against the night's 0.7.
void dusk(Canvas& c) {
    street(c, ink(0x3A2A66), ink(0xD87A6A), ink(0x2A1850, 0.5));
}

void night(Canvas& c) {
    street(c, ink(0x120C2E), ink(0x3F3476), ink(0x140C3A, 0.7));
}

// The figure's lower end is at x, y.
void rival(Canvas& c, double x, double y, double height, const std::string& eyes, const std::string& mouth = "") {
    // The order of the parts is kept: figure, eyes, a mouth only if one is asked for, and the
    // overlay at the end.
    std::vector<std::string> parts{kRival, kRival + eyes};
    if (!mouth.empty()) parts.push_back(kRival + mouth);
    parts.push_back(kRival + "_overlay");
    thumbnail(c, Original{kRival, parts}, x, y - height / 2, height, height);
}

// Converts the lower end into a middle exactly as rival does, so the same x, y and height make
// both coincide. The shadow in scene 5 depends on this.
void shape(Canvas& c, double x, double y, double height, Ink ink) {
    silhouette(c, kRival, kRival, x, y - height / 2, height, height, ink);
}

void bolt(Canvas& c, double x, double size) {
    c.at(x, 0, size, 0, [&] {
        // Starts 10 above the upper border so that no gap shows there. At size 1.5 the tip comes
        // down to 438.
        Shape flash = polygon({{0, -10}, {46, -10}, {14, 108}, {56, 108}, {-20, 292}, {0, 160}, {-38, 160}});
        c.glow(flash, faded(ink(0xB8C8FF), 0.6), 26);
        c.fill(flash, palette::white);
    });
}

// Clear in the middle and darkest outside. The corners are about 784 from the centre, within the
// radius of 860, so they stay a little short of full strength. Call it after everything that
// should be darkened.
void darkEdges(Canvas& c, double strength) {
    c.fill(box(0, 0, kWidth, kHeight), Fill::round({kWidth / 2, kHeight / 2}, 860,
                                                   {faded(palette::black, 0), faded(palette::black, strength * 0.3),
                                                    faded(palette::black, strength)}));
}

void raisedArm(Canvas& c, double x, double y, double size) {
    c.at(x, y, size, 0, [&] {
        Shape sleeve = polygon({{-40, 6}, {20, 48}, {38, -62}, {66, -54}, {54, 84}, {32, 96}, {-40, 50}}, 8);
        c.body(sleeve, ink(0x584A5C), {.line = 4, .light = 0.25, .depth = 5});
        // Four fingers 20 apart, and a thumb further off at 62. The palm is painted last and hides
        // where they start.
        for (double turn : {-30.0, -10.0, 10.0, 30.0, 62.0}) {
            Point tip = around(54, -74, 30, turn);
            c.draw(line({{54, -72}, tip}), palette::outline, 14);
            c.draw(line({{54, -72}, tip}), palette::white, 8);
        }
        c.body(circle(54, -72, 14), palette::white, {.line = 4, .light = 0, .depth = 3});
    });
}

void fallingLeaf(Canvas& c) {
    // The dashed trail ends at 742, 500, right beside the leaf; move both together.
    c.draw(curve({{780, 330}, {700, 380}, {820, 440}, {742, 500}}), faded(palette::cream, 0.35), 4, {14, 18});
    c.at(736, 514, 1.5, 40, [&] {
        c.body(blob({{0, 22}, {-16, 4}, {0, -24}, {16, 4}}), palette::orange, {.line = 3, .depth = 4});
        c.draw(line({{0, 30}, {0, -14}}), palette::outline, 2.4);
    });
}

// Each case paints from back to front: background, then figure or lightning, and in most cases the
// dark edges. Every case returns by itself, and a number without a case of its own gets the last
// scene with the leaf.
void scene(Canvas& c, int number) {
    switch (number) {
        case 1:
            dusk(c);
            return darkEdges(c, 0.6);
        case 2:
            dusk(c);
            c.at(1040, 640, 1, 0, [&] { shape(c, 0, 0, 420, faded(palette::black, 0.6)); });
            // The shadow starts at the feet, 1000 to 1080 at 640, and falls forward to the left as
            // far as the lower border.
            c.fill(polygon({{1000, 640}, {1080, 640}, {900, 768}, {720, 768}}), faded(palette::black, 0.45));
            return darkEdges(c, 0.7);
        case 3:
            night(c);
            shape(c, 1010, 696, 420, ink(0x0E0818));
            // A silhouette has a single ink, so the eyes are separate and placed by hand. They
            // must be moved whenever the figure's place or height changes, here and in the next
            // scene.
            for (double x : {996.0, 1022.0}) c.fill(ellipse(x, 374, 6, 4), palette::lemon);
            return darkEdges(c, 0.7);
        case 4:
            night(c);
            shape(c, 860, 768, 600, ink(0x0E0818));
            for (double x : {838.0, 878.0}) c.fill(ellipse(x, 296, 10, 6), palette::lemon);
            return darkEdges(c, 0.7);
        case 5:
            night(c);
            // The top is at 1560 - 1480 = 80, so only the upper part of him fits. The shadow below
            // repeats these numbers to lie exactly on him. It is laid twice, 7 apart, which gives
            // its edge a soft step.
            rival(c, 683, 1560, 1480, "_BlinkIrritated_01");
            // The street's lamp lights one side of him: the shadow's edge runs over forehead, nose and chin.
            for (const double soft : {0.0, 7.0})
                c.inside(blob({{760 + soft, -80},
                               {744 + soft, 150},
                               {712 + soft, 260},
                               {688 + soft, 340},
                               {703 + soft, 392},
                               {684 + soft, 430},
                               {712 + soft, 540},
                               {690 + soft, 800},
                               {1500, 900},
                               {1500, -80}}),
                         [&] { shape(c, 683, 1560, 1480, faded(ink(0x0E0818), 0.45)); });
            return darkEdges(c, 0.85);
        case 6:
            night(c);
            // The arm comes before the figure, whose body then covers the shoulder end of the
            // sleeve.
            raisedArm(c, 760, 420, 1.5);
            // The figure has a hand on its hip. That arm is cut off: the raised one takes its place.
            c.inside(polygon({{0, -10},
                              {1366, -10},
                              {1366, 455},
                              {744, 455},
                              {739, 500},
                              {733, 555},
                              {728, 640},
                              {727, 778},
                              {0, 778}}),
                     [&] { rival(c, 640, 860, 760, "_BlinkMad_01"); });
            return darkEdges(c, 0.6);
        case 7: {
            c.fill(box(0, 0, kWidth, kHeight), ink(0x0A0716));
            // The pair's type is spelled out for the first entry because the bare braces after it
            // cannot settle the list's type.
            for (const auto& [x, size] : {std::pair<double, double>{240, 1.5}, {1060, 1.9}, {820, 0.9}})
                bolt(c, x, size);
            // Only the outline is seen: the figure in white, moved to all sides, and in black on top.
            for (double x : {-5.0, 5.0})
                for (double y : {-5.0, 5.0}) shape(c, 640 + x, 800 + y, 700, palette::white);
            // The same ink as the background, so nothing but a white rim of about 5 remains of the
            // four copies underneath.
            return shape(c, 640, 800, 700, ink(0x0A0716));
        }
        case 8: {
            c.fill(box(0, 0, kWidth, kHeight), ink(0xC8DCFF));
            // Enlarged by 1.5 and moved, so that only the street between about x 227 and 1137 is
            // seen. The blue over it tints the whole scene, and the bolt follows later to stay
            // white.
            c.at(-340, -420, 1.5, 0, [&] { townStreet(c, {}, kShop); });
            c.fill(box(0, 0, kWidth, kHeight), faded(ink(0x3A5AD8), 0.5));
            bolt(c, 150, 1.2);
            return darkEdges(c, 0.5);
        }
        case 9:
            street(c, ink(0x1A1440), ink(0x6A5AA8), ink(0x1C1450, 0.55));
            bolt(c, 1100, 1.5);
            return rival(c, 640, 900, 860, "_BlinkMad_02", "_Dialogue_03");
        case 10:
            c.fill(box(0, 0, kWidth, kHeight), ink(0x1A1230));
            // The closest view: 2900 high with the top at -340, so far less than a third of the
            // figure is in the picture.
            rival(c, 683, 2560, 2900, "_BlinkMad_01", "_Dialogue_05");
            return darkEdges(c, 0.8);
        case 11:
            night(c);
            shape(c, 930, 700, 470, ink(0x1C1428));
            // The folds fan out from the origin at his feet: the outer ones go from 16 off the
            // middle at the top to about 42 at the bottom.
            c.at(930, 700, 1, 0, [&] {
                for (double x : {-32.0, 0.0, 32.0})
                    c.draw(curve({{x * 0.5, -300}, {x, -140}, {x * 1.3, -6}}), ink(0x3A3050), 4);
            });
            return darkEdges(c, 0.7);
        default:
            dusk(c);
            fallingLeaf(c);
            return darkEdges(c, 0.5);
    }
}
}  // namespace

static const Painter scenes("titlePan", "titlePan_*", [](Canvas& c, const Picture& p) {
    // Only the width decides the scale, so a picture 683 wide is painted at 0.5 and its height has
    // to be in the same proportion.
    c.at(0, 0, c.width() / kWidth, 0, [&] { scene(c, p.step()); });
});

}  // namespace art
