// Pictures for particular popups, shown above the text: what went wrong, what was won, whose story begins.
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/Spooky.h"
#include "Motifs/Street.h"
#include "Motifs/Thumbnail.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The pig's tints are derived from kPig with lighter and darker, so a change here recolours the
// whole animal. kLove is shared by the two love stories below.
constexpr Ink kPig = ink(0xF4A3B4), kLove = ink(0xE8455F);

// Cuts the scene to a card with round corners.
void card(Canvas& c, const std::function<void()>& scene) {
    // The line is 5 wide and lies half on each side of the edge, so an inset of 3 keeps it half a
    // pixel inside the canvas.
    Shape all = box(3, 3, c.width() - 6, c.height() - 6, 22);
    // Scenes may draw past the card, as the curtains and brick walls do: the clip cuts them off.
    // The outline has to come after it, or the scene would cover its inner half.
    c.inside(all, scene);
    c.draw(all, palette::outline, 5);
}

// Drawn around its own centre in units of a hundredth of the size: size 112 gives a scale of 1.12,
// so the crust of 104 comes out about 116 wide. Each smaller heart leaves a border of the one
// beneath.
void heartPizza(Canvas& c, double size) {
    c.at(0, 0, size / 100, 0, [&] {
        c.body(heart(0, 0, 104, 94), palette::crust, {.line = 4, .depth = 6});
        c.fill(heart(0, 1, 82, 72), palette::tomato);
        c.fill(heart(0, 1, 75, 65), palette::cheese);
        for (Point at : {Point{-19, -14}, Point{19, -14}, Point{0, 10}})
            c.body(circle(at.x, at.y, 9.5), palette::tomato, {.line = 3, .depth = 2.5});
    });
}

void guitarCase(Canvas& c) {
    Shape body = ellipse(0, 0, 19, 20);
    Shape waist = ellipse(0, -24, 15, 15), neck = box(-6, -84, 12, 60, 4), head = box(-9, -94, 18, 22, 5);
    // All four outlines come before the first fill. The fills then cover the lines where the parts
    // overlap, and the case reads as one shape. Outlining and filling part by part would leave
    // seams.
    for (const Shape& part : {body, waist, neck, head}) c.draw(part, palette::outline, 6);
    constexpr Ink leather = ink(0x7A4A8A);
    for (const Shape& part : {body, waist, neck, head}) c.fill(part, leather);
    c.draw(arc(0, 0, 13, -160, -20), lighter(leather, 0.5), 3);
    c.body(star(0, 3, 8, 3.6), palette::lemon, {.line = 2, .depth = 1});
    // The height picks the width of the clasp: at -24 it crosses the waist and is 30 wide, at -52
    // it crosses the neck and is 14 wide, 1 more than the neck on each side.
    for (double y : {-24.0, -52.0}) c.fill(box(y < -40 ? -7 : -15, y, y < -40 ? 14 : 30, 4, 1), lighter(leather, 0.3));
}

// The thin light line lies 3 right of and 2 below the dark one, which makes the crack look like a
// cut with a lit edge.
void crack(Canvas& c, const std::vector<Point>& way) {
    c.draw(line(way), palette::outline, 6);
    c.draw(line(way).moved(3, 2), faded(palette::lemon, 0.8), 2);
}
}  // namespace

// Tail, legs and ears come before the body, which hides the places where they join it. The face,
// the slot and the gloss lie on top.
static const Painter pig("", "HD/bankrupt_popup_pig.png", [](Canvas& c, const Picture&) {
    c.fill(ellipse(134, 220, 92, 11), faded(palette::black, 0.2));
    Shape tail = curve({{222, 132}, {240, 120}, {232, 106}, {222, 116}, {244, 130}});
    // The same curve twice: 10 wide in dark, then 4.5 in pink, which leaves an edge of 2.75 on
    // each side.
    c.draw(tail, palette::outline, 10);
    c.draw(tail, kPig, 4.5);
    for (double x : {64.0, 170.0}) c.body(box(x, 172, 36, 46, 10), darker(kPig, 0.12), {.line = 4, .depth = 5});
    Shape body = ellipse(134, 136, 96, 70);
    // Both ears use the same offsets from x and are not mirrored, so they lean the same way. Their
    // lower corners end inside the body.
    for (double x : {60.0, 118.0})
        c.body(polygon({{x - 16, 104}, {x - 20, 48}, {x + 26, 82}}, 8), darker(kPig, 0.06), {.line = 4, .depth = 5});
    c.body(body, Fill::along({60, 70}, {200, 200}, {lighter(kPig, 0.3), kPig}), {.line = 4.5, .depth = 11});
    // Without shade and light the slot looks like an opening and not like something raised.
    c.body(box(142, 70, 54, 11, 5.5).turned(13), ink(0x6A2A3A), {.line = 3, .shade = 0, .light = 0});
    // A moth flies out of the empty piggy bank: nothing else was left in it.
    c.draw(curve({{170, 62}, {186, 52}, {178, 36}, {196, 28}}), faded(palette::outline, 0.5), 3, {1, 8});
    c.at(216, 22, 1, 20, [&] {
        for (double side : {-1.0, 1.0})
            c.body(ellipse(side * 10, -3, 11, 8).turned(side * -26), ink(0xD8C4A8), {.line = 2.6, .depth = 2});
        c.body(box(-3, -9, 6, 19, 3), ink(0x9A7A5A), {.line = 2.2, .depth = 1});
    });
    // The side mirrors the eyes around x 98, to 62 and 134. Each brow starts near the snout at y
    // 104 and drops to 111 on the outside, which gives the worried look. The white glints are not
    // mirrored, because both eyes are lit from the same side.
    for (double side : {-1.0, 1.0}) {
        double x = 98 + side * 36;
        c.fill(ellipse(x, 124, 7, 9.5), palette::outline);
        c.fill(circle(x - 2, 120, 3), palette::white);
        c.draw(line({{x - side * 8, 104}, {x + side * 11, 111}}), palette::outline, 4.5);
    }
    c.body(ellipse(98, 146, 28, 20), lighter(kPig, 0.25), {.line = 4, .depth = 4});
    for (double x : {88.0, 108.0}) c.fill(ellipse(x, 146, 4.5, 7), ink(0x9A3A52));
    // Heights grow downwards: the ends at 184 lie below the middle at 175, so the mouth is a
    // frown.
    c.draw(curve({{82, 184}, {98, 175}, {114, 184}}), palette::outline, 4.5);
    c.body(drop(144, 150, 14, 24), palette::sky, {.line = 3, .depth = 2});
    c.gloss(178, 92, 34, 12, 24, 0.6);
});

// The ribbons and the knob come first, and the disc covers their lower ends. The cracks come last,
// because they must run through the rim, the dots and the tomato drop alike.
static const Painter medallion("", "HD/stewardfail_medallion.png", [](Canvas& c, const Picture&) {
    // Multiplying by the side mirrors the ribbon around x 110: its upper end spans 164 to 190 on
    // the right and 30 to 56 on the left.
    for (double side : {-1.0, 1.0})
        c.body(polygon({{110 + side * 6, 44}, {110 + side * 54, 4}, {110 + side * 80, 4}, {110 + side * 26, 60}}, 2),
               palette::red, {.line = 4, .depth = 4});
    c.body(circle(110, 40, 14), palette::gold, {.line = 4, .depth = 3});
    Shape disc = circle(110, 130, 84);
    metal(c, disc, palette::gold, {.line = 5, .depth = 9});
    c.draw(circle(110, 130, 66), faded(palette::outline, 0.45), 4);
    // 24 steps of 15 degrees close the circle, so the two numbers must change together. Radius 74
    // lies between the inner ring at 66 and the edge at 84.
    for (int i = 0; i < 24; ++i) {
        Point dot = around(110, 130, 74, i * 15.0);
        c.fill(circle(dot.x, dot.y, 2.6), faded(palette::outline, 0.4));
    }
    c.body(drop(110, 128, 62, 88), palette::tomato, {.line = 4.5, .depth = 8});
    c.gloss(94, 140, 26, 10, -70);
    crack(c, {{140, 50}, {124, 82}, {142, 104}, {116, 136}, {134, 158}, {104, 184}, {112, 213}});
    // The two branches start at (142, 104) and (116, 136), which are corners of the long crack. If
    // that one moves, these starts must move with it.
    crack(c, {{142, 104}, {168, 112}, {180, 104}});
    crack(c, {{116, 136}, {84, 144}, {70, 164}});
});

// From back to front: light, loudspeakers, microphone, stage, curtains, girl. The stage comes
// after the microphone stand and hides its foot.
static const Painter fan("", "HD/story_biggestfan.png", [](Canvas& c, const Picture&) {
    card(c, [&] {
        c.fill(box(0, 0, 300, 220), Fill::along({0, 0}, {0, 170}, {ink(0x3A2260), ink(0x8A4A9A)}));
        // Each beam is 16 wide at the top and 88 at the bottom, and its foot moves halfway towards
        // the middle at 150. The lamp at 70 therefore shines on 66 to 154. Where beams overlap,
        // the faint fills add up and look brighter.
        for (double x : {70.0, 150.0, 230.0})
            c.fill(polygon({{x - 8, 0}, {x + 8, 0}, {x + (150 - x) * 0.5 + 44, 168}, {x + (150 - x) * 0.5 - 44, 168}}),
                   faded(ink(0xFFF0A0), 0.22));
        for (double x : {66.0, 234.0}) {
            c.body(box(x - 21, 90, 42, 66, 5), ink(0x33283E), {.line = 3.4, .depth = 4});
            for (const auto& [y, radius] : {std::pair(106.0, 8.0), std::pair(133.0, 14.0)})
                c.body(circle(x, y, radius), ink(0x7A6A86), {.line = 3, .depth = 3});
        }
        c.draw(line({{196, 156}, {196, 92}}), palette::outline, 7);
        c.draw(line({{196, 156}, {196, 92}}), palette::steel, 3);
        c.body(ellipse(196, 88, 8, 11), ink(0x5A5266), {.line = 3, .depth = 2});
        planks(c, box(-10, 154, 320, 30, 2), 2, false, palette::wood, 3, {.line = 3.6, .depth = 3});
        c.fill(box(0, 184, 300, 40), ink(0x2E1C48));
        for (double side : {0.0, 300.0}) {
            // The folds run from the edge inwards, each 17 further in, 10 shorter and drawn over
            // the one before. The fold % 2 darkens just the middle one, so that neighbours stand
            // apart.
            for (int fold = 0; fold < 3; ++fold) {
                double x = side > 0 ? 300 - fold * 17 : fold * 17;
                c.body(box(x - 14, -10, 28, 178 - fold * 10, 12), darker(palette::red, fold % 2 * 0.2),
                       {.line = 3.2, .depth = 5});
            }
        }
        Townsperson girl;
        girl.hairCut = Townsperson::Hair::Long;
        girl.hair = ink(0xE8A83C);
        girl.top = ink(0x4FB0A8);
        girl.feeling = Townsperson::Feeling::Cheering;
        girl.leftArm = 24;
        girl.rightArm = 140;
        c.at(122, 216, 1.3, 0, [&] {
            // The case is drawn before the girl and so hangs behind her. It sits in her
            // coordinates and grows with her: 0.86 times 1.3 gives about 1.12.
            c.at(-34, -22, 0.86, -8, [&] { guitarCase(c); });
            townsperson(c, girl);
        });
    });
});

// The pizza is drawn before the man, so he covers the part of it that he overlaps, as if he hid it
// behind him.
static const Painter crush("", "HD/story_secretcrush.png", [](Canvas& c, const Picture&) {
    card(c, [&] {
        c.fill(box(0, 0, 300, 220), Fill::round({150, 110}, 190, {ink(0xFFE8E4), ink(0xF8B4BE)}));
        constexpr Point kHearts[] = {{36, 40},  {88, 24},   {262, 38}, {216, 22},
                                     {30, 120}, {272, 112}, {58, 176}, {246, 174}};
        // The 8 must match the length of kHearts. The i % 3 makes the widths run through 18, 24
        // and 30, so the pattern looks scattered.
        for (int i = 0; i < 8; ++i)
            c.fill(heart(kHearts[i].x, kHearts[i].y, 18 + i % 3 * 6, 16 + i % 3 * 6), faded(kLove, 0.22));
        c.fill(box(0, 190, 300, 40), ink(0xEBC8B4));
        c.draw(line({{0, 190}, {300, 190}}), palette::outline, 3.4);
        c.at(184, 132, 1, 14, [&] { heartPizza(c, 112); });
        Townsperson man;
        man.feeling = Townsperson::Feeling::Shy;
        man.top = ink(0x6FA8DC);
        man.legs = ink(0x6A5A7A);
        man.leftArm = 22;
        man.rightArm = 34;
        man.lean = -4;
        c.at(136, 208, 1.75, 0, [&] { townsperson(c, man); });
    });
});

// Wall and pavement come first, then the door in the middle at x 210, the windows on both sides,
// and last the garland, which hangs in front of them all.
static const Painter valentine("", "HD/valentines_image.png", [](Canvas& c, const Picture&) {
    card(c, [&] {
        bricks(c, box(-10, -10, 440, 216), 44, 22, ink(0xD0715A), ink(0xEFD2B4), {.line = 0, .shade = 0, .light = 0});
        c.fill(box(0, 204, 420, 40), ink(0xE9DCC6));
        c.draw(line({{0, 204}, {420, 204}}), palette::outline, 4);
        c.body(box(144, 32, 132, 174, 8), palette::cream, {.line = 4, .depth = 5});
        c.body(box(156, 44, 108, 162, 6), ink(0x4F8F7A), {.line = 4, .depth = 6});
        Shape pane = box(172, 60, 76, 78, 6);
        c.body(pane, Fill::downwards(pane, ink(0xFFEFB8), ink(0xFFD98C)), {.line = 3.4, .shade = 0, .light = 0});
        c.body(heart(210, 100, 48, 44), kLove, {.line = 3.4, .depth = 5});
        c.body(circle(252, 154, 5.5), palette::gold, {.line = 2.6, .depth = 1.5});
        // The windows mirror each other around the door: the left one spans 18 to 116, the right
        // one 304 to 402, each 94 from the centre at its inner edge.
        for (double x : {18.0, 304.0}) {
            Shape glass = box(x, 66, 98, 92, 6);
            houseWindow(c, glass, {}, 2, 1);
            // The height is scaled by 0.6, so the round pizzas look as if they lay flat on the
            // sill.
            for (int i = 0; i < 2; ++i) c.at(x + 28 + i * 42, 146, 1, 0.6, 0, [&] { wholePizza(c, 18, "pe", 5); });
        }
        Shape cord = curve({{-6, 20}, {60, 46}, {136, 18}, {210, 38}, {284, 18}, {360, 46}, {426, 20}});
        c.draw(cord, palette::outline, 5);
        constexpr Ink kPaper[] = {kLove, palette::pink, palette::white};
        for (int i = 0; i < 13; ++i) {
            // The cosine follows the cord without reading its points. It is deepest at x 60, 210
            // and 360, where the cord sags too: at 60 it gives 34 + 12 = 46, the height of the
            // cord there. Whoever changes the curve must change this as well.
            double x = 18 + i * 32, y = 34 + std::cos((x - 60) / 150 * 2 * M_PI) * 12;
            c.body(heart(x, y + 6, 28, 27).turned(i % 2 ? 9 : -9), kPaper[i % 3], {.line = 3, .depth = 3.5});
        }
    });
});

static const Painter invitation("", "HD/invitation_letters.png", [](Canvas& c, const Picture&) {
    // Three cards fan out to the right, each 46 further, 17 lower and turned 17 degrees more than
    // the last: 66, 83 and 100. The letter is drawn afterwards and covers what lies beneath it.
    for (int i = 0; i < 3; ++i) {
        c.at(326 + i * 46, 102 + i * 17, 1, 66 + i * 17,
             [&] { thumbnail(c, "UI Sprites", "ui/invitation", 0, 0, 156, 112); });
    }
    c.at(146, 122, 1, -6, [&] {
        Shape letter = box(-126, -86, 252, 172, 12);
        c.shadow(letter, 4, 7, 5);
        c.body(letter, ink(0x33243F), {.line = 5, .light = 0.3, .depth = 8});
        c.draw(box(-114, -74, 228, 148, 6), faded(palette::gold, 0.85), 3);
        Shape flap = polygon({{-122, -82}, {122, -82}, {0, 30}}, 10);
        c.body(flap, ink(0x46325A), {.line = 4, .light = 0.3, .depth = 7});
        // The seal has its centre at y 22 and a radius of about 36, so it covers the tip of the
        // flap at y 30. Move the two together.
        c.body(circle(0, 22, 36).wobbly(4, 3, 22), palette::tomato, {.line = 4.5, .depth = 6});
        c.draw(circle(0, 22, 25), darker(palette::tomato, 0.35), 3);
        c.at(0, 25, 0.58, 0, [&] { c.fill(batShape(), darker(palette::tomato, 0.6)); });
        c.gloss(-16, 4, 16, 7, -40);
    });
});

// The item names are completed to picture names of the castle popup, whose painters stand in
// Popups.cpp. Renaming a picture there breaks this list.
static const Painter lentItems("", "HD/dracula_boosters.png", [](Canvas& c, const Picture&) {
    constexpr const char* kItems[] = {"chalice", "potion", "book"};
    for (int i = 0; i < 3; ++i) {
        double x = 92 + i * 168;
        // The glow fades to nothing at its edge. The circles are 184 wide but only 168 apart, and
        // the fade hides where they overlap.
        c.fill(circle(x, 110, 92), Fill::round({x, 110}, 92, {faded(palette::lilac, 0.85), faded(palette::lilac, 0)}));
        c.fill(ellipse(x, 196, 56, 9), faded(palette::black, 0.25));
        thumbnail(c, "Popup Dracula Castle", std::string("Dracula Castle/") + kItems[i], x, 110, 136, 172);
        for (double turn : {-52.0, 38.0}) {
            Point at = around(x, 104, 84, turn);
            c.fill(star(at.x, at.y, 12, 3.6, 4), palette::white);
        }
    }
});

static const Painter oiledOven("", "HD/oilbooster_illustration.png", [](Canvas& c, const Picture&) {
    Shape oven = box(20, 112, 222, 100, 16);
    c.glow(oven, faded(ink(0xFFB040), 0.75), 16);
    metal(c, oven, palette::steel, {.line = 4.5, .depth = 8});
    metal(c, box(8, 102, 246, 22, 10), palette::steelLight, {.line = 4.5, .depth = 4});
    Shape glass = box(42, 134, 178, 54, 14);
    c.body(glass, Fill::downwards(glass, ink(0xFFE07A), ink(0xF8682E)), {.line = 4, .shade = 0, .light = 0});
    c.inside(glass, [&] {
        // Tall and short flames take turns, 50 and 38 high. The centre is set at 188 less half the
        // height, so that all of them stand on the lower edge of the glass.
        for (int i = 0; i < 7; ++i) {
            double x = 54 + i * 26, height = i % 2 ? 50 : 38;
            c.fill(drop(x, 188 - height / 2, 32, height), ink(0xFFF0A0, 0.75));
        }
        c.at(131, 182, 1, 0.34, 0, [&] { wholePizza(c, 58, "pe", 6); });
    });
    // Drawn once more, because the flames and the pizza have covered the inner half of the line.
    c.draw(glass, palette::outline, 4);
    for (double x : {70.0, 131.0, 192.0}) c.body(circle(x, 200, 5), palette::tomato, {.line = 2.4, .depth = 1.5});
    // The oil runs from the spout and spreads over the top of the oven.
    Shape puddle = blob(
        {{100, 106}, {136, 98}, {196, 98}, {226, 106}, {218, 122}, {202, 114}, {186, 136}, {172, 116}, {132, 114}});
    Shape stream = curve({{194, 58}, {178, 62}, {170, 78}, {168, 102}});
    // Both dark shapes come before both golden ones, so no line parts the stream from the puddle.
    // The edges match: 19 less 12 leaves 3.5 on each side of the stream, and half of the 7 shows
    // around the puddle.
    c.draw(puddle, palette::outline, 7);
    c.draw(stream, palette::outline, 19);
    c.draw(stream, palette::gold, 12);
    c.fill(puddle, palette::gold);
    c.draw(stream.moved(-2, 0), palette::lemon, 3.5);
    c.gloss(142, 106, 34, 6, -4);
    // The bottle comes last and covers the upper end of the stream, so the oil seems to come out
    // of it.
    c.at(286, 72, 1, -38, [&] { thumbnail(c, "UI Sprites", "ui/quests/zavid_oil_booster", 0, 0, 148, 148); });
});

static const Painter ratingHeader("", "HD/rateus_header.png", [](Canvas& c, const Picture&) {
    Townsperson her, him;
    her.hairCut = Townsperson::Hair::Bun;
    her.hair = ink(0xB9573F);
    her.top = ink(0x7A6AC0);
    him.hat = Townsperson::Hat::Cap;
    him.hatInk = palette::leaf;
    him.top = palette::orange;
    him.skin = ink(0xB5774C);
    // The loop goes over pointers, so the mood and the arms are set in her and him themselves and
    // not in copies.
    for (Townsperson* guest : {&her, &him}) {
        guest->feeling = Townsperson::Feeling::Cheering;
        guest->leftArm = 146;
        guest->rightArm = 146;
    }
    c.at(321, 172, 1.25, -4, [&] { townspersonBust(c, her); });
    c.at(439, 172, 1.25, 4, [&] { townspersonBust(c, him); });
    // The stars hang in a bow, highest in the middle: i squared times 11 gives y 88, 55, 44, 55
    // and 88. They lean outwards by 7 degrees a step and are drawn last, in front of the guests.
    for (int i = -2; i <= 2; ++i) {
        double x = 380 + i * 118, y = 44 + i * i * 11;
        c.glow(circle(x, y, 24), faded(palette::lemon, 0.6), 12);
        c.body(star(x, y, 41, 19.5, 5, i * 7), Fill::along({x, y - 40}, {x, y + 40}, {palette::lemon, palette::gold}),
               {.line = 4.5, .depth = 6});
    }
});

}  // namespace art
