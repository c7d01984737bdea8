// Advertising: the game studio's other games, and the films of the town's sponsors.
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/Spooky.h"
#include "Motifs/Thumbnail.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The noodle rider's body and catHead both use kCat, so head and body match. kMuzzle also colours
// the bears' inner ears and bare bellies.
constexpr Ink kFur = ink(0xA8683C), kMuzzle = ink(0xE8C49A), kCat = ink(0xF2A04A);

// The scene is passed as a function because it must be painted between two steps: after the
// rounded page is set as the limit, and before the title. Scenes are laid out for a page 700 wide,
// which is why the title is centred on 350.
void page(Canvas& c, const char* title, Ink ribbon, const std::function<void()>& scene) {
    Shape all = box(3, 3, c.width() - 6, c.height() - 6, 26);
    c.inside(all, [&] {
        scene();
        // The title is written twice. The dark copy, 4 lower and with a wider line, stays visible
        // as a rim and shadow around the coloured one.
        c.write(title, 350, 52, {.size = 62, .ink = palette::white, .line = 13, .outline = palette::outline});
        c.write(title, 350, 48, {.size = 62, .ink = ribbon, .line = 6, .outline = palette::white});
    });
    // The frame is drawn outside the limit, so its full width shows and covers the edge of the
    // scene.
    c.draw(all, palette::outline, 5);
}

// Seen from the front, feet at 0, 0, about 150 high.
void bear(Canvas& c, Ink fur, double leftArm, double rightArm, bool isBaker) {
    for (double side : {-1.0, 1.0}) c.body(ellipse(side * 18, -7, 17, 11), darker(fur, 0.1), {.line = 3.6, .depth = 4});
    for (double side : {-1.0, 1.0}) {
        // An arm of 0 hangs straight down and 180 points straight up. A right arm of 140 gives 180
        // - 140 = 40 degrees from the top, and side mirrors the angle for the left.
        Point hand = around(side * 34, -62, 32, side * (180 - (side < 0 ? leftArm : rightArm)));
        Shape arm = line({{side * 34, -62}, hand});
        // The wide dark stroke leaves a rim of 3.5 around the fur, close to the 3.6 lines of the
        // other parts. The body follows later and hides the shoulders.
        c.draw(arm, palette::outline, 25);
        c.draw(arm, fur, 18);
    }
    c.body(ellipse(0, -42, 41, 40), fur, {.line = 3.6, .depth = 7});
    if (isBaker) {
        c.body(polygon({{-22, -66}, {22, -66}, {30, -14}, {-30, -14}}, 9), palette::white, {.line = 3.2, .depth = 4});
        c.fill(heart(0, -38, 18, 17), palette::tomato);
    } else {
        c.fill(ellipse(0, -36, 24, 25), kMuzzle);
    }
    // The ears come before the head, which covers their lower parts.
    for (double side : {-1.0, 1.0}) {
        c.body(circle(side * 30, -126, 13), fur, {.line = 3.6, .depth = 3});
        c.fill(circle(side * 30, -125, 6), kMuzzle);
    }
    c.body(ellipse(0, -102, 42, 36), fur, {.line = 3.6, .depth = 7});
    c.body(ellipse(0, -90, 19, 15), kMuzzle, {.line = 0, .shade = 0.12, .depth = 3});
    c.fill(ellipse(0, -98, 7.5, 5.5), palette::outline);
    // Two lower half circles of radius 4.5 meet at x 0 and form the mouth.
    for (double x : {-4.5, 4.5}) c.draw(arc(x, -88, 4.5, 90, 270), palette::outline, 3);
    for (double side : {-1.0, 1.0}) {
        c.fill(ellipse(side * 18, -107, 4.2, 5.6), palette::outline);
        // The glint is shifted left in both eyes instead of being mirrored, so the light seems to
        // come from one side.
        c.fill(circle(side * 18 - 1.4, -109, 1.6), palette::white);
        c.fill(ellipse(side * 28, -93, 6, 4), faded(ink(0xF07A6A), 0.5));
    }
    // From here on everything belongs to the baker's hat.
    if (!isBaker) return;
    Shape puff = circle(-13, -150, 13);
    puff.add(circle(13, -150, 13)).add(circle(0, -156, 15));
    // Each circle is outlined on its own, then the joined shape is filled over them. That hides
    // the lines inside the hat and leaves only the outer half of each stroke. The band below
    // covers the lower edge.
    for (const Shape& part : {circle(-13, -150, 13), circle(13, -150, 13), circle(0, -156, 15)})
        c.draw(part, palette::outline, 7);
    c.fill(puff, palette::white);
    c.body(box(-19, -148, 38, 18, 4), palette::white, {.line = 3.4, .depth = 3});
}

// The point x, y is the middle of the loaf's underside, so y can be the height of the shelf it
// stands on.
void loaf(Canvas& c, double x, double y, double size) {
    c.at(x, y, size, 0, [&] {
        c.body(blob({{-26, 0}, {-24, -16}, {0, -23}, {24, -16}, {26, 0}}), palette::crust, {.line = 3, .depth = 4});
        for (double cut : {-11.0, 1.0, 13.0}) c.draw(line({{cut, -7}, {cut - 5, -17}}), palette::dough, 3.6);
    });
}

// The head is centred on 0, 0. The caller places and scales it: 1.3 for the noodle rider, 0.98 for
// the round badge.
void catHead(Canvas& c) {
    for (double side : {-1.0, 1.0}) {
        c.body(polygon({{side * 36, -10}, {side * 34, -46}, {side * 6, -26}}, 5), kCat, {.line = 4, .depth = 4});
        c.fill(polygon({{side * 30, -18}, {side * 29, -35}, {side * 15, -25}}, 3), palette::pink);
    }
    c.body(ellipse(0, 0, 41, 33), kCat, {.line = 4, .depth = 6});
    for (double x : {-10.0, 0.0, 10.0}) c.draw(line({{x, -31}, {x * 0.8, -20}}), darker(kCat, 0.35), 4);
    c.fill(ellipse(0, 13, 16, 11), palette::cream);
    c.fill(polygon({{-5, 6}, {5, 6}, {0, 11}}, 2), ink(0xE86A7A));
    for (double x : {-5.0, 5.0}) c.draw(arc(x, 12, 5, 90, 270), palette::outline, 3);
    for (double side : {-1.0, 1.0}) {
        // Only the upper half of each circle is drawn, so the eyes look happily closed.
        c.draw(arc(side * 18, 0, 7, -80, 80), palette::outline, 4);
        // The upper whisker rises from 8 to 8 * 1.4 - 6 = 5.2, while the lower one stays level at
        // 15.
        for (double y : {8.0, 15.0}) c.draw(line({{side * 27, y}, {side * 47, y * 1.4 - 6}}), palette::outline, 2.6);
    }
}

void cloud(Canvas& c, double x, double y, double size) {
    c.at(x, y, size, 0, [&] {
        // The puffs are joined before they are filled. The white is slightly see-through, so
        // filling them one by one would show where they overlap.
        Shape puffs = box(-64, -22, 128, 24, 12);
        puffs.add(circle(-26, -26, 24)).add(circle(14, -34, 32));
        c.fill(puffs, faded(palette::white, 0.92));
    });
}
}  // namespace

static const Painter bakery("", "HD/moregames_page1.png", [](Canvas& c, const Picture&) {
    page(c, "Bears & Buns", palette::tomato, [&] {
        c.fill(box(0, 0, 700, 430), ink(0xFBE3B8));
        for (int i = 0; i < 18; ++i) c.fill(box(i * 40, 0, 20, 300), faded(ink(0xF4C48A), 0.5));
        for (double y : {140.0, 204.0}) {
            for (int i = 0; i < 4; ++i) {
                // The sizes alternate, and the right shelf starts with the larger loaf, so the two
                // sides mirror each other.
                loaf(c, 60 + i * 62.0, y, 1 + i % 2 * 0.1);
                loaf(c, 454 + i * 62.0, y, 1.1 - i % 2 * 0.1);
            }
            // The boards follow the loaves and cover their lower edges. They end at x 286 and
            // begin again at 414, exactly at the oven's sides.
            for (double x : {20.0, 414.0})
                planks(c, box(x, y, 266, 13, 3), 1, false, palette::wood, 2, {.line = 3.4, .depth = 3});
        }
        Shape oven = box(286, 116, 128, 184, 60);
        c.body(oven, palette::brick, {.line = 4, .depth = 8});
        Shape mouth = box(310, 170, 80, 92, 38);
        c.body(mouth, Fill::downwards(mouth, ink(0x7A2A20), ink(0xFFA43C)), {.line = 4, .shade = 0, .light = 0});
        c.at(160, 366, 1.06, 0, [&] { bear(c, kFur, 30, 140, true); });
        c.at(350, 372, 1.2, 0, [&] { bear(c, ink(0xC98A56), 132, 132, true); });
        c.at(540, 366, 1.06, 0, [&] { bear(c, ink(0x8A5638), 140, 30, true); });
        loaf(c, 232, 270, 1.3);
        loaf(c, 468, 270, 1.3);
        // The counter starts at y 340, while the bears' feet are at 366 and 372. Painted after
        // them, it makes them stand behind it.
        planks(c, box(-10, 340, 720, 110, 4), 3, false, ink(0xD89B5A), 4, {.line = 4.5, .depth = 5});
        for (int i = 0; i < 9; ++i) loaf(c, 52 + i * 75.0, 370 + i % 2 * 8, 1.25);
    });
});

static const Painter noodle("", "HD/moregames_page2.png", [](Canvas& c, const Picture&) {
    page(c, "Noodle Rider", palette::orange, [&] {
        c.fill(box(0, 0, 700, 430), Fill::along({0, 0}, {0, 430}, {ink(0x6FC4EC), ink(0xE6F6EE)}));
        cloud(c, 110, 150, 1.2);
        cloud(c, 590, 170, 1.4);
        cloud(c, 330, 400, 1.8);
        cloud(c, 60, 372, 1.1);
        cloud(c, 640, 380, 1.2);
        // The first pass draws the noodle 18 lower in a darker colour, and the second lays the
        // bright one on top. Swapping the values would put the shaded strand in front.
        for (double shift : {18.0, 0.0}) {
            std::vector<Point> way{{-30, 330}, {80, 270}, {190, 330}, {310, 322}, {430, 290}, {530, 326}};
            // Ten more points wind the end into a coil. The radius shrinks with the angle, from
            // 61.5 at 150 degrees to about 12.5 at -138, where the loop stops.
            for (double turn = 150; turn > -170; turn -= 32) way.push_back(around(592, 256, 36 + turn * 0.17, turn));
            Shape strand = curve(way).moved(0, shift);
            c.draw(strand, palette::outline, 33);
            c.draw(strand, shift > 0 ? ink(0xE8B85A) : ink(0xFBDD8A), 24);
            c.draw(strand.moved(-2, -6), faded(palette::white, 0.55), 4);
        }
        // Everything in here is placed around the rider's own 0, 0 and leans with him by -6
        // degrees. Parts at the back come first: tail, scarf, body, arm, sticks, and the head
        // last.
        c.at(340, 300, 1, -6, [&] {
            Shape tail = curve({{-44, -16}, {-84, -26}, {-88, -66}, {-66, -74}});
            c.draw(tail, palette::outline, 21);
            c.draw(tail, kCat, 13);
            // The scarf flies behind.
            c.body(polygon({{-10, -86}, {-94, -112}, {-80, -92}, {-98, -78}, {-10, -66}}, 5), palette::tomato,
                   {.line = 4, .depth = 4});
            c.body(ellipse(0, -34, 44, 46), kCat, {.line = 4, .depth = 8});
            c.fill(ellipse(10, -30, 22, 30), palette::cream);
            for (double x : {-22.0, 24.0}) c.body(ellipse(x, 6, 19, 12), kCat, {.line = 4, .depth = 4});
            Shape arm = line({{22, -52}, {70, -76}});
            c.draw(arm, palette::outline, 22);
            c.draw(arm, kCat, 14);
            // The sticks are 9 apart at the near end and 27 at the far end, because the tilt
            // counts three times there. The hand at 70, -76 lies between them.
            for (double tilt : {0.0, 9.0}) {
                Shape stick = line({{52, -58 - tilt}, {142, -122 - tilt * 3}});
                c.draw(stick, palette::outline, 10);
                c.draw(stick, palette::tomato, 4.5);
            }
            c.body(box(-34, -88, 68, 22, 10), palette::tomato, {.line = 4, .depth = 4});
            c.at(0, -116, 1.3, 0, [&] { catHead(c); });
        });
    });
});

static const Painter lighthouse("", "HD/moregames_page3.png", [](Canvas& c, const Picture&) {
    page(c, "Little Light", palette::gold, [&] {
        c.fill(box(0, 0, 700, 430), Fill::along({0, 0}, {0, 330}, {ink(0x1C1850), ink(0x6A5AA8)}));
        nightStars(c, 80, 300);
        c.at(112, 150, 1, 0, [&] { moon(c, 38); });
        // The beams fade from 0.8 to nothing on their way out. They are painted before the tower
        // and the lamp, which cover the ends where they begin.
        for (double side : {-1.0, 1.0})
            c.fill(polygon({{350 + side * 16, 150}, {350 + side * 380, 76}, {350 + side * 380, 236}}),
                   Fill::along({350, 150}, {350 + side * 340, 150}, {ink(0xFFF0A0, 0.8), ink(0xFFF0A0, 0)}));
        c.fill(box(0, 326, 700, 110), Fill::along({0, 326}, {0, 430}, {ink(0x3F5A9C), ink(0x24306A)}));
        c.body(blob({{210, 350}, {262, 306}, {350, 290}, {452, 308}, {506, 352}, {350, 372}}), ink(0x6A7A58),
               {.line = 4, .depth = 8});
        Shape tower = polygon({{318, 176}, {382, 176}, {400, 320}, {300, 320}}, 4);
        c.body(tower, palette::cream, {.line = 4, .depth = 8});
        c.inside(tower, [&] {
            // The stripes are wider than the tower at its foot, 120 against 100, and are cut to
            // its slanting sides.
            for (double y : {200.0, 254.0, 306.0}) c.fill(box(290, y, 120, 26), palette::tomato);
        });
        // The tower is painted a second time with a fully transparent fill. This brings back the
        // outline and shading over the stripes without hiding them.
        c.body(tower, faded(palette::cream, 0), {.line = 4, .depth = 8});
        c.body(box(339, 284, 24, 37, 11), ink(0x5A3A3C), {.line = 3.4, .depth = 3});
        Shape lamp = box(330, 128, 40, 44, 4);
        c.glow(lamp, faded(ink(0xFFF0A0), 0.9), 22);
        c.body(lamp, ink(0xFFF6C8), {.line = 4, .shade = 0, .light = 0});
        c.draw(line({{350, 130}, {350, 170}}), palette::outline, 3);
        c.body(box(308, 168, 84, 13, 4), ink(0x5A4A6A), {.line = 4, .depth = 3});
        c.body(polygon({{322, 130}, {378, 130}, {350, 98}}, 4), palette::tomato, {.line = 4, .depth = 5});
        // A sailing boat finds home.
        c.at(148, 366, 1, -4, [&] {
            c.draw(line({{0, -2}, {0, -66}}), palette::outline, 6);
            c.body(polygon({{5, -64}, {5, -12}, {46, -12}}, 3), palette::cream, {.line = 3.4, .depth = 4});
            c.body(polygon({{-44, -4}, {48, -4}, {32, 20}, {-30, 20}}, 5), palette::wood, {.line = 4, .depth = 5});
        });
        Dice dice(8);
        for (int i = 0; i < 34; ++i) {
            // The ripples keep to y 352 to 424, inside the sea that begins at 326. They come last,
            // so some may cross the island's foot or the boat.
            double x = dice.between(0, 690), y = dice.between(352, 424), width = dice.between(12, 32);
            c.draw(curve({{x, y}, {x + width / 2, y - 5}, {x + width, y}}), faded(ink(0xB8D0F4), 0.6), 3);
        }
    });
});

static const Painter promoBear("", "HD/promo_left.png", [](Canvas& c, const Picture&) {
    c.body(circle(65, 65, 60), Fill::round({50, 44}, 90, {ink(0xC4E8A8), ink(0x7ABF5E)}), {.line = 5, .depth = 6});
    c.draw(circle(65, 65, 51), faded(palette::white, 0.6), 3);
    c.fill(ellipse(65, 98, 36, 5), faded(palette::black, 0.2));
    // The bear is a picture from another sheet, so this badge changes whenever that picture does.
    thumbnail(c, "UI Sprites", "ui/bears/bear_02", 64, 66, 86, 68);
});

static const Painter promoCat("", "HD/promo_right.png", [](Canvas& c, const Picture&) {
    c.body(circle(65, 65, 60), Fill::round({50, 44}, 90, {ink(0xB8E4F8), ink(0x62A8DC)}), {.line = 5, .depth = 6});
    c.draw(circle(65, 65, 51), faded(palette::white, 0.6), 3);
    // This badge repeats the circles of the bear's badge in blue but draws the cat directly.
    c.at(65, 71, 0.98, 0, [&] { catHead(c); });
});

// ======== The sponsors' films: things of the game, painted large

static void enlarged(Canvas& c, const std::string& sheet, const std::string& name) {
    // If no picture is found, nothing is painted and the film's picture stays empty. Otherwise one
    // factor, taken from the heights, scales both directions: a picture 100 high on a canvas 500
    // high grows five times, and its width may then not fill the canvas.
    const Picture* small = findPicture(sheet, name);
    if (small) c.at(0, 0, c.height() / small->height, 0, [&] { paintPicture(c, *small); });
}

static const Painter filmScooter("Film Sprites", "film/scooter_?", [](Canvas& c, const Picture& p) {
    // The picture numbered 0 is the base for every step, and the step's own picture goes over it.
    enlarged(c, "Interior Sprites", "dorere/scooter_0");
    enlarged(c, "Interior Sprites", "dorere/scooter_" + std::to_string(p.step()));
});

// Waddles and waves.
static const Painter filmBear("Film Sprites", "film/bear_?", [](Canvas& c, const Picture& p) {
    // Steps 1 to 4 give 1, 0, -1 and 0. The bear leans by 4, 0, -4 and 0 degrees while its raised
    // arm goes through 152, 138, 124 and 138.
    const double swing = std::sin(p.step() * M_PI / 2);
    c.fill(ellipse(c.width() / 2, c.height() - 16, 130, 11), faded(palette::black, 0.2));
    c.at(c.width() / 2, c.height() - 24, 2.8, 4 * swing, [&] { bear(c, kFur, 30, 138 + 14 * swing, false); });
});

static const Painter filmBed("Film Sprites", "film/bed",
                             [](Canvas& c, const Picture&) { enlarged(c, "UI Sprites", "ui/quests/noquest"); });

static const Painter filmJar("Film Sprites", "film/jar_?", [](Canvas& c, const Picture& p) {
    // The step is added straight after the 0, so the jar's names fit only while it has one digit.
    enlarged(c, "Interior Sprites", "TipJar_0" + std::to_string(p.step()));
});

}  // namespace art
