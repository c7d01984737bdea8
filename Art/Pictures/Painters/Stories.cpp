// Loose pictures that popups show: little stories, prizes, mishaps and other games.
#include <algorithm>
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
// A scene in a frame with round corners.
void framed(Canvas& c, Ink top, Ink bottom, const std::function<void()>& call) {
    // The border is 5 wide and lies centred on this shape, so it reaches 2.5 outwards. The inset
    // of 3 keeps it within the canvas.
    Shape all = box(3, 3, c.width() - 6, c.height() - 6, 22);
    // The scene is clipped to the frame, so callers may let floors, beams and clouds run over the
    // edge. They draw in the coordinates of the whole canvas, not of the frame.
    c.inside(all, [&] {
        c.fill(all, Fill::downwards(all, top, bottom));
        call();
    });
    // The border comes last and outside the clipping: otherwise its outer half would be cut off
    // and the scene would cover the rest.
    c.draw(all, palette::outline, 5);
}

// A cat that sits and looks at us, about 100 high, on 0, 0.
void cat(Canvas& c, Ink fur) {
    // The tail comes first so that the body hides its root. The strokes of 15 and 9 leave an
    // outline of 3 on each side.
    Shape tail = curve({{20, -10}, {48, -14}, {44, -44}, {58, -56}});
    c.draw(tail, palette::outline, 15);
    c.draw(tail, fur, 9);
    c.body(blob({{-26, 0}, {-22, -34}, {0, -50}, {22, -34}, {26, 0}}), fur, {.line = 3, .depth = 5});
    for (double side : {-1.0, 1.0}) {
        c.body(ellipse(side * 10, -3, 8, 6), lighter(fur, 0.4), {.line = 2.6, .depth = 1.5});
        // Ears before the head, whose circle then covers their lower corners.
        c.body(polygon({{side * 6, -84}, {side * 25, -98}, {side * 27, -70}}, 3), fur, {.line = 3, .depth = 2});
    }
    c.body(ellipse(0, -64, 29, 24), fur, {.line = 3, .depth = 5});
    for (double side : {-1.0, 1.0}) {
        c.fill(ellipse(side * 11, -66, 3.6, 5.4), palette::outline);
        // The offset of -1 isn't multiplied by side: the light falls into both eyes from the same
        // direction, so the highlights must not be mirrored.
        c.fill(circle(side * 11 - 1, -68, 1.5), palette::white);
        for (double y : {-58.0, -53.0})
            c.draw(line({{side * 18, y}, {side * 35, y - 2}}), faded(palette::outline, 0.7), 1.8);
    }
    c.fill(ellipse(0, -58, 3.2, 2.4), ink(0xD8606A));
    c.draw(curve({{-6, -52}, {-3, -50}, {0, -54}, {3, -50}, {6, -52}}), palette::outline, 2.2);
}

// Builds the sprite's name from the step: 4 gives "bear_04". The 0 is fixed, so only steps of one
// digit fit this pattern. The width serves as the height too.
void bear(Canvas& c, double x, double y, double width, int step = 2) {
    thumbnail(c, "Interior Sprites", "bear_0" + std::to_string(step), x, y, width, width);
}

// The parameter hides the function ink() in here, so a colour has to be mixed by the caller. Names
// that are too long are held to a width of 600.
void gameName(Canvas& c, const std::string& text, double y, Ink ink) {
    c.write(text, 350, y, {.size = 56, .ink = palette::white, .line = 6, .outline = ink, .maxWidth = 600});
}
}  // namespace

static const Painter piggyBank("", "HD/bankrupt_popup_pig.png", [](Canvas& c, const Picture&) {
    Ink pink = ink(0xF4A9B4);
    c.shadow(ellipse(134, 214, 96, 13), 0, 0, 8, 0.4);
    // The legs start at y = 176, well inside the belly. The body is painted over them, so just the
    // feet show.
    for (double x : {84.0, 176.0}) c.body(box(x - 17, 176, 34, 38, 9), darker(pink, 0.12), {.line = 4, .depth = 4});
    Shape tail = curve({{222, 128}, {240, 116}, {232, 102}, {246, 100}});
    c.draw(tail, palette::outline, 9);
    c.draw(tail, pink, 4.4);
    c.body(ellipse(136, 140, 92, 64), Fill::downwards(ellipse(136, 140, 92, 64), ink(0xFBC6CC), pink),
           {.line = 4.5, .depth = 10});
    // Without shade and light the slot stays flat and looks like a hole rather than something
    // lying on the back.
    c.body(box(122, 76, 46, 9, 4), ink(0x6A2A3A), {.line = 3, .shade = 0, .light = 0});
    for (double side : {-1.0, 1.0})
        c.body(polygon({{78 + side * 14, 84}, {78 + side * 44, 72}, {78 + side * 42, 104}}, 6), pink,
               {.line = 4, .depth = 3});
    // The head covers the inner corners of the ears and the front of the body, so it has to come
    // after both.
    c.body(circle(78, 122, 47), pink, {.line = 4.5, .depth = 8});
    c.body(ellipse(74, 134, 21, 16), ink(0xFBC6CC), {.line = 3.6, .depth = 3});
    // Nostrils and eyes have different middles, 74 and 77, because the head is turned slightly.
    // The brows are higher at their inner ends, 94 against 99, which makes the pig look worried.
    for (double side : {-1.0, 1.0}) {
        c.fill(ellipse(74 + side * 7, 134, 3.6, 5.4), palette::outline);
        c.fill(ellipse(77 + side * 20, 108, 4.6, 6), palette::outline);
        c.draw(line({{77 + side * 12, 94}, {77 + side * 27, 99}}), palette::outline, 4);
    }
    c.draw(arc(75, 167, 11, -60, 60), palette::outline, 4);
    c.body(drop(47, 132, 12, 20), ink(0x7CC4EC), {.line = 2.4, .depth = 2});
    // A fly is all that comes out.
    c.draw(curve({{146, 74}, {158, 56}, {142, 44}, {166, 28}}), faded(palette::outline, 0.6), 3, {5, 8});
    // The wings tilt in opposite directions because side also turns the sign of the angle. The
    // fly's body comes afterwards and covers the place where they meet.
    for (double side : {-1.0, 1.0})
        c.body(ellipse(172 + side * 8, 18, 9, 5).turned(side * -30), faded(ink(0xDCF0F8), 0.9),
               {.line = 2, .shade = 0, .light = 0});
    c.fill(ellipse(172, 24, 5, 7), palette::outline);
});

static const Painter helpers("", "HD/dracula_boosters.png", [](Canvas& c, const Picture&) {
    constexpr double kPlaces[] = {92, 260, 428};
    // Belongs to kPlaces by index: the first thing stands at 92, the next at 260, the last at 428.
    // Another helper needs an entry in both lists and a higher limit in the loop. The compiler
    // can't check the sprite names, so renaming a sprite means changing it here too.
    const char* things[] = {"dracula_chalice", "dracula_potion", "dracula_spellbook"};
    for (int i = 0; i < 3; ++i) {
        c.glow(circle(kPlaces[i], 112, 44), faded(ink(0xB08AE0), 0.4), 44);
        thumbnail(c, "Interior Sprites", things[i], kPlaces[i], 112, 148, 184);
    }
});

static const Painter invitation("", "HD/invitation_letters.png", [](Canvas& c, const Picture&) {
    // Three tickets look out from behind the letter.
    for (int i = 0; i < 3; ++i) {
        // Each ticket moves 34 to the right and 6 down and turns 14 degrees further, so they fan
        // out at 4, 18 and 32 degrees, with the last one on top.
        c.at(306 + i * 34, 126 + i * 6, 0.94, 4 + i * 14, [&] {
            // The ticket isn't centred on 0: it runs from -40 to 64, so its middle is x = 12. The
            // bat and the text are placed there.
            Shape ticket = box(-40, -88, 104, 168, 8);
            c.shadow(ticket, 2, 5, 4);
            c.body(ticket, i % 2 ? ink(0x9A6AC4) : ink(0xF0A040), {.line = 4, .depth = 5});
            c.draw(box(-31, -79, 86, 150, 6), faded(palette::cream, 0.7), 2.6, {8, 6});
            c.at(12, -34, 1.05, 0, [&] { bat(c); });
            c.write("ADMIT 1", 12, 34, {.size = 20, .ink = palette::cream, .line = 2, .outline = palette::outline});
        });
    }
    // The letter is painted after the tickets so that it covers the left edge of the first one.
    c.at(150, 126, 0.86, -7, [&] {
        Shape letter = box(-150, -92, 300, 184, 8);
        c.shadow(letter, 3, 8, 6, 0.4);
        c.body(letter, ink(0x3A2E4A), {.line = 4.5, .light = 0.25, .depth = 7});
        for (double side : {-1.0, 1.0}) c.draw(line({{side * 148, 90}, {side * 24, 4}}), faded(palette::black, 0.6), 4);
        // The flap comes after the two folds and hides their inner ends: at y = 4 it is still
        // about 30 wide on each side, and the folds end at 24.
        c.body(polygon({{-149, -91}, {149, -91}, {0, 28}}, 7), ink(0x4A3C5E), {.line = 4.5, .light = 0.25, .depth = 5});
        // The wax covers the tip of the flap at y = 28. Its points are uneven on purpose of shape,
        // so that it looks pressed and not like a plain circle.
        c.body(blob({{-35, 8}, {-26, -20}, {2, -28}, {30, -16}, {34, 14}, {16, 36}, {-16, 37}}), ink(0xC4203A),
               {.line = 4, .depth = 5});
        c.draw(circle(0, 4, 21), faded(palette::outline, 0.45), 3);
        c.at(0, 5, 0.52, 0, [&] { c.body(batShape(), ink(0x8A1428), {.line = 2, .depth = 1}); });
    });
});

static const Painter oil("", "HD/oilbooster_illustration.png", [](Canvas& c, const Picture&) {
    Ink red = ink(0xD8503A);
    c.shadow(ellipse(238, 204, 126, 10), 0, 0, 7, 0.4);
    c.glow(box(140, 100, 200, 90, 20), faded(ink(0xFF9A3A), 0.5), 34);
    c.body(box(116, 88, 248, 114, 20), Fill::downwards(box(116, 88, 248, 114), lighter(red, 0.15), red),
           {.line = 4.5, .depth = 8});
    Shape mouth = box(148, 112, 156, 66, 10);
    c.body(mouth, Fill::downwards(mouth, ink(0xFFB23A), ink(0xFFE48A)), {.line = 4, .shade = 0, .light = 0});
    // The flames stand at y = 182, below the mouth's edge at 178, so the clipping cuts off their
    // feet. They alternate between sizes 1.7 and 2.2 and lean by -8, 0 and 8 in turn.
    c.inside(mouth, [&] {
        for (int i = 0; i < 6; ++i) flame(c, 164 + i * 25.0, 182, 1.7 + i % 2 * 0.5, i % 3 * 8 - 8);
    });
    // The flames have painted over the inner half of the edge, so it is drawn once more.
    c.draw(mouth, palette::outline, 4);
    for (double y : {124.0, 148.0}) c.body(circle(334, y, 8), palette::gold, {.line = 3, .depth = 2});
    c.body(box(226, 72, 66, 20, 6), palette::steel, {.line = 4, .depth = 3});
    // The oil is drawn after the steel opening and ends at y = 78, inside its height of 72 to 92,
    // so it seems to run into it. The last stroke is a thin light, moved up and to the left.
    Shape pour = curve({{172, 52}, {214, 44}, {248, 56}, {256, 78}});
    c.draw(pour, palette::outline, 17);
    c.draw(pour, palette::gold, 10);
    c.draw(pour.moved(-1, -2), ink(0xFFF0B0), 3);
    // The nested moves mirror the bottle around its own middle. The sprite's 47, 62 is shifted by
    // -94 to -47, mirrored to 47 and then moved by -47, -62 to 0, 0. It thus ends up at 92, 62,
    // and the turn by 42 degrees goes around that point. Changing one of these numbers alone would
    // move the bottle away from the oil.
    c.at(92, 62, 1.15, 42, [&] {
        c.at(-47, -62, -1, 1, 0, [&] {
            c.at(-94, 0, 1, 0, [&] { thumbnail(c, "Counter Sprites", "ZaVid/zavid_oil_booster", 47, 62, 100, 112); });
        });
    });
});

static const Painter medallion("", "HD/stewardfail_medallion.png", [](Canvas& c, const Picture&) {
    c.shadow(circle(110, 112, 98), 0, 6, 7, 0.4);
    metal(c, circle(110, 108, 100), palette::gold, {.line = 5, .depth = 9});
    c.body(circle(110, 108, 77), ink(0xE8A838), {.line = 4, .depth = 6});
    // Sixteen steps of 22.5 degrees make a full circle. The radius of 89 lies halfway across the
    // rim, between the inner disc at 77 and the edge at 100.
    for (int i = 0; i < 16; ++i) {
        Point at = around(110, 108, 89, i * 22.5);
        c.fill(circle(at.x, at.y, 4.4), ink(0xFFEFB0));
    }
    c.body(drop(110, 104, 62, 96), palette::tomato, {.line = 4.5, .depth = 8});
    c.gloss(92, 122, 12, 32, 12, 0.6);
    // The corners at 148, 84, at 112, 112 and at 92, 168 are repeated below as the starting points
    // of the branches. If the crack moves, they have to move with it.
    Shape crack = line({{158, 14}, {132, 54}, {148, 84}, {112, 112}, {128, 146}, {92, 168}, {98, 206}});
    c.draw(crack, palette::outline, 9);
    c.draw(crack, ink(0x6A3A1E), 3);
    for (const auto& branch :
         {line({{148, 84}, {182, 96}}), line({{112, 112}, {78, 96}}), line({{92, 168}, {62, 158}})})
        c.draw(branch, palette::outline, 4.4);
});

static const Painter fan("", "HD/story_biggestfan.png", [](Canvas& c, const Picture&) {
    framed(c, ink(0x4A2C7A), ink(0xB05A9A), [&] {
        // Inside this loop the name ink is the colour of the beam and hides the function ink().
        for (const auto& [x, ink] :
             {std::pair<double, Ink>{60, palette::gold}, {150, palette::pink}, {240, palette::mint}}) {
            // Each beam widens from 16 at the top to 124 at y = 170 and fades on the way from 0.6
            // to 0.1. The stage comes later and covers the lower end.
            c.fill(polygon({{x - 8, 0}, {x + 8, 0}, {x + 62, 170}, {x - 62, 170}}),
                   Fill::along({0, 0}, {0, 170}, {faded(ink, 0.6), faded(ink, 0.1)}));
        }
        // The boards start at -6 and run past the frame, so that their side edges are cut off and
        // the stage seems to go on.
        c.body(box(-6, 142, 312, 30), palette::wood, {.line = 4, .depth = 3});
        c.body(box(-6, 170, 312, 60), ink(0x3A2450), {.line = 4, .shade = 0, .light = 0});
        c.body(box(20, 88, 34, 54, 4), ink(0x3A3040), {.line = 3, .depth = 3});
        for (double y : {102.0, 124.0}) c.body(circle(37, y, 9), ink(0x8A7A94), {.line = 2.6, .depth = 2});
        c.draw(line({{212, 142}, {212, 74}}), palette::outline, 5);
        c.body(circle(212, 70, 9), palette::steel, {.line = 3, .depth = 2});
        // The case with her guitar on the back, the girl in front of it.
        c.at(132, 212, 1.5, 0, [&] {
            // Painted before the girl and tilted by 24 degrees, so that she hides part of the case
            // and its neck sticks out beside her.
            c.at(24, -40, 1, 24, [&] {
                Shape guitar = blob({{-15, 26},
                                     {-17, 8},
                                     {-10, -4},
                                     {-12, -16},
                                     {-5, -24},
                                     {-4, -58},
                                     {4, -58},
                                     {5, -24},
                                     {12, -16},
                                     {10, -4},
                                     {17, 8},
                                     {15, 26},
                                     {0, 34}});
                c.body(guitar, ink(0x6A3A2A), {.line = 2.6, .depth = 4});
                c.draw(guitar.scaled(0.72), faded(palette::gold, 0.8), 1.6);
            });
            Townsperson girl{.hair = ink(0xC4502E), .top = palette::mint, .legs = ink(0x3F5A9A)};
            // The arm is raised after the feeling is set. Only the left one is given here; the
            // right one keeps what the figure has by itself.
            girl.hairCut = Townsperson::Hair::Long;
            girl.feeling = Townsperson::Feeling::Cheering;
            girl.leftArm = 150;
            townsperson(c, girl);
        });
        for (Point at : {Point{70, 60}, Point{256, 44}, Point{244, 108}})
            c.fill(star(at.x, at.y, 9, 3, 4), palette::lemon);
    });
});

static const Painter crush("", "HD/story_secretcrush.png", [](Canvas& c, const Picture&) {
    framed(c, ink(0xFBC8CE), ink(0xF2919E), [&] {
        for (const auto& [x, y, size] :
             {std::tuple<double, double, double>{44, 48, 30}, {256, 60, 36}, {222, 24, 20}, {36, 132, 20}})
            c.fill(heart(x, y, size, size * 0.92), faded(palette::white, 0.6));
        // The heart goes before the man, so he stands in front of it. All its parts share one turn
        // of 14 degrees and stay lined up.
        c.at(172, 138, 1, 14, [&] {
            Shape pizza = heart(0, 0, 106, 98);
            c.body(pizza, palette::crust, {.line = 4, .depth = 5});
            // The cheese is smaller than the crust, 82 against 106, which leaves a rim of about 12
            // at the sides. Its outline is tomato-coloured and serves as the sauce.
            Shape middle = heart(0, 0, 82, 75);
            c.body(middle, palette::cheese, {.line = 2.6, .shade = 0.1, .light = 0, .outline = palette::tomato});
            for (Point at : {Point{-20, -14}, Point{20, -12}, Point{0, 10}})
                c.body(circle(at.x, at.y, 9), palette::tomato, {.line = 2.6, .depth = 2});
        });
        Townsperson man{.hair = ink(0x4A3024), .top = ink(0x5A8AC0), .legs = ink(0x5A4A5A)};
        man.feeling = Townsperson::Feeling::Shy;
        man.rightArm = 58;
        man.lean = -4;
        c.at(128, 214, 1.72, 0, [&] { townsperson(c, man); });
        c.at(74, 46, 1, 0, [&] { c.write("...", 0, 0, {.size = 40, .ink = palette::tomato, .line = 3}); });
    });
});

static const Painter valentine("", "HD/valentines_image.png", [](Canvas& c, const Picture&) {
    framed(c, ink(0xFBD0D4), ink(0xF6A8B0), [&] {
        c.at(-20, 232, 1.07, 0, [&] { pizzaShop(c, {}); });
        // The cord sags once every 105: it hangs at 26 for x = 0, at 48 for x = 52.5 and at 26
        // again for x = 105. It only works for x from 0 up, since fmod keeps the sign and the cord
        // would bend upwards to the left of 0.
        auto cord = [](double x) { return 26 + 22 * std::sin(std::fmod(x / 105, 1.0) * M_PI); };
        std::vector<Point> points;
        // Steps of 15 fit seven times into 105, so the points where the cord is fastened are
        // always hit exactly.
        for (double x = 0; x <= 420; x += 15) points.push_back({x, cord(x)});
        c.draw(curve(points), palette::outline, 6);
        c.draw(curve(points), palette::pink, 2.6);
        for (int i = 0; i < 9; ++i) {
            double x = 24 + i * 46.5;
            // Hearts ask the same function for the height, so they follow the cord: the second
            // one, at x = 70.5, finds it at about 45 and hangs 20 lower.
            c.body(heart(x, cord(x) + 20, 42, 39), i % 2 ? ink(0xF0708A) : palette::tomato, {.line = 3.6, .depth = 4});
            c.gloss(x - 9, cord(x) + 12, 11, 6);
        }
    });
});

static const Painter cheer("", "HD/rateus_header.png", [](Canvas& c, const Picture&) {
    // The person is passed by value, so the changes to arms and feeling stay inside this lambda.
    auto guest = [&](double x, Townsperson person) {
        person.feeling = Townsperson::Feeling::Cheering;
        person.leftArm = person.rightArm = 152;
        c.at(x, 172, 1.5, 0, [&] { townspersonBust(c, person); });
    };
    Townsperson woman{.hair = ink(0xB9602E), .top = palette::leaf},
        man{.skin = ink(0xB5774C), .hair = ink(0x2E2430), .top = palette::blue};
    woman.hairCut = Townsperson::Hair::Bun;
    // The guests stand 296 to the left and right of the middle star at 380.
    guest(84, woman);
    guest(676, man);
    // The stars form an arch: from the middle outwards they sink from 92 to 101 and 110 and shrink
    // from 54 to 50 and 46. Each glow comes before its own star.
    for (int i = -2; i <= 2; ++i) {
        double x = 380 + i * 98.0, y = 92 + std::abs(i) * 9;
        c.glow(star(x, y, 34, 16), faded(palette::lemon, 0.5), 16);
        c.body(star(x, y, 54 - std::abs(i) * 4, 25), palette::gold, {.line = 4.5, .depth = 6});
    }
});

// Other games of the house.
static const Painter bakery("", "HD/moregames_page1.png", [](Canvas& c, const Picture&) {
    framed(c, ink(0x9AD8F0), ink(0xF6F0D8), [&] {
        c.at(36, 372, 1.15, 0, [&] {
            house(c, {.width = 250, .floors = 2, .wall = ink(0xF7D58E), .entrance = GroundFloor::Bakery, .seed = 12},
                  {});
        });
        c.at(610, 372, 1, 0, [&] { tree(c, 250, {}, 4); });
        // The lawn begins at 366, but house and tree stand at 372. Painted after them, it covers
        // their lowest edge, so they look rooted in the grass.
        c.body(box(-10, 366, 720, 80), ink(0xB8D890), {.line = 4, .shade = 0, .light = 0});
        c.body(box(350, 286, 210, 84, 8), palette::wood, {.line = 4, .depth = 6});
        c.body(box(338, 274, 234, 18, 6), palette::woodLight, {.line = 4, .depth = 3});
        for (int i = 0; i < 4; ++i)
            c.body(ellipse(376 + i * 52.0, 264, 24, 14), palette::crust, {.line = 3.4, .depth = 4});
        bear(c, 420, 200, 130);
        bear(c, 250, 354, 120, 4);
        bear(c, 560, 374, 110, 5);
        // The hat's middle puff is 6 higher and comes last, in front of the outer two. The band
        // then covers the lower edges of all three.
        c.at(464, 166, 0.9, 8, [&] {
            for (double puff : {-12.0, 12.0, 0.0})
                c.body(circle(puff, -20 - (puff == 0 ? 6 : 0), 13), palette::white, {.line = 3, .depth = 2});
            c.body(box(-17, -18, 34, 17, 3), palette::white, {.line = 3, .depth = 2});
        });
        gameName(c, "BEARS & BUNS", 52, palette::woodDark);
    });
});

static const Painter noodle("", "HD/moregames_page2.png", [](Canvas& c, const Picture&) {
    framed(c, ink(0xF6A0B8), ink(0xFFE0A8), [&] {
        for (const auto& [x, y] : {std::pair<double, double>{120, 150}, {590, 190}, {330, 390}, {90, 350}}) {
            // Three ellipses make a cloud, the middle one raised by 14. They are slightly
            // see-through, so they look denser where they overlap.
            for (double puff : {-44.0, 0.0, 40.0})
                c.fill(ellipse(x + puff, y - (puff == 0 ? 14 : 0), 44, 24), faded(palette::white, 0.85));
        }
        for (int i = 0; i < 2; ++i) {
            Shape pasta = curve({{60, 330 + i * 26.0},
                                 {170, 276 + i * 26.0},
                                 {280, 322 + i * 26.0},
                                 {400, 286 + i * 26.0},
                                 {520, 316 + i * 26.0},
                                 {640, 250 + i * 26.0}});
            // The outline of 34 is wider than the 26 between the two noodles, so the second one
            // overlaps the first and they lie against each other without a gap.
            c.draw(pasta, palette::outline, 34);
            c.draw(pasta, palette::cheese, 25);
            c.draw(pasta.moved(0, -6), ink(0xFFF0B8), 5);
        }
        // At 1.9 the cat is about 190 high and its feet are at y = 300, on the noodles, which
        // therefore come first.
        c.at(356, 300, 1.9, 0, [&] { cat(c, ink(0xF0A050)); });
        // The loose end streams out to the left behind the cat. The band around the neck is
        // painted afterwards and covers its start at 344, 232.
        Shape scarf = curve({{344, 232}, {300, 220}, {256, 240}, {206, 222}});
        c.draw(scarf, palette::outline, 21);
        c.draw(scarf, palette::tomato, 14);
        c.draw(curve({{324, 224}, {356, 235}, {390, 224}}), palette::outline, 19);
        c.draw(curve({{324, 224}, {356, 235}, {390, 224}}), palette::tomato, 12);
        for (double y : {210.0, 244.0}) c.draw(line({{60, y}, {130, y - 6}}), palette::white, 7);
        gameName(c, "NOODLE CAT", 52, ink(0xC4406A));
    });
});

static const Painter lighthouse("", "HD/moregames_page3.png", [](Canvas& c, const Picture&) {
    framed(c, ink(0x1C1A4A), ink(0x5A5AA4), [&] {
        nightStars(c, 70, 280);
        c.at(590, 110, 1, 0, [&] { moon(c, 36); });
        // Both beams start at 350, 150, in the middle of the lamp, and end outside the frame. They
        // are painted before the tower, which hides their common tip. The right one is narrower
        // and paler.
        c.fill(polygon({{350, 150}, {-40, 60}, {-40, 250}}),
               Fill::along({350, 0}, {0, 0}, {faded(ink(0xFFF0A8), 0.85), faded(ink(0xFFF0A8), 0.1)}));
        c.fill(polygon({{350, 150}, {740, 130}, {740, 290}}),
               Fill::along({350, 0}, {700, 0}, {faded(ink(0xFFF0A8), 0.7), faded(ink(0xFFF0A8), 0.05)}));
        c.body(box(-10, 352, 720, 100), ink(0x2F4F9A), {.line = 4, .shade = 0, .light = 0});
        // Odd rows are shifted by 43, half of the 86 between two waves, so that the crests don't
        // stand in columns. The rock is painted later and covers the waves behind it.
        for (int row = 0; row < 3; ++row) {
            for (int i = 0; i < 9; ++i)
                c.draw(arc(i * 86 + row % 2 * 43.0, 388 + row * 20, 17, -70, 70), faded(palette::white, 0.4), 4);
        }
        c.body(blob({{210, 372}, {250, 336}, {350, 322}, {450, 338}, {494, 372}, {350, 384}}), ink(0x6A5A78),
               {.line = 4, .depth = 6});
        Shape tower = polygon({{312, 172}, {388, 172}, {408, 338}, {292, 338}}, 3);
        c.body(tower, palette::cream, {.line = 4.5, .depth = 7});
        // The stripes are plain boxes from 280 to 420, wider than the tower at its foot. The
        // clipping gives them its slanting sides, and the outline is renewed afterwards.
        c.inside(tower, [&] {
            for (double y : {196.0, 262.0}) c.fill(box(280, y, 140, 32), palette::tomato);
        });
        c.draw(tower, palette::outline, 4.5);
        c.body(box(334, 300, 32, 40, 12), palette::woodDark, {.line = 3.6, .depth = 3});
        c.glow(box(326, 130, 48, 36), faded(ink(0xFFF0A8), 0.8), 30);
        c.body(box(322, 126, 56, 42, 4), ink(0xFFF3B8), {.line = 4, .shade = 0, .light = 0});
        // The gallery covers the joint between the lamp, which ends at 168, and the tower, which
        // begins at 172. The roof overlaps the top of the lamp in the same way.
        c.body(box(302, 166, 96, 12, 4), ink(0x4A4A68), {.line = 4, .depth = 3});
        c.body(polygon({{310, 128}, {350, 90}, {390, 128}}, 4), palette::tomato, {.line = 4, .depth = 4});
        gameName(c, "LITTLE LIGHT", 46, ink(0x2A2A6A));
    });
});

static const Painter bearBadge("", "HD/promo_left.png", [](Canvas& c, const Picture&) {
    c.body(circle(65, 65, 61), ink(0x8CCBE4), {.line = 5, .depth = 6});
    // The clipping radius of 58 stays just inside the rim, whose stroke of 5 on a radius of 61
    // reaches in to 58.5. The picture can't touch it, so the rim needn't be drawn again.
    c.inside(circle(65, 65, 58), [&] {
        c.fill(box(0, 92, 130, 40), ink(0x9CC46A));
        bear(c, 67, 72, 94, 3);
    });
    c.draw(circle(65, 65, 54), faded(palette::white, 0.7), 3);
});

static const Painter catBadge("", "HD/promo_right.png", [](Canvas& c, const Picture&) {
    c.body(circle(65, 65, 61), ink(0xF6A0B8), {.line = 5, .depth = 6});
    // The cat's feet at y = 124 lie just below the clipped circle, which ends at 123, so the badge
    // cuts it off at the bottom. Its ears reach up to about 14.
    c.inside(circle(65, 65, 58), [&] { c.at(62, 124, 1.12, 0, [&] { cat(c, ink(0xF0A050)); }); });
    c.draw(circle(65, 65, 54), faded(palette::white, 0.7), 3);
});

}  // namespace art
