// Who and what moves in the street behind the shop window: cars, couriers, bears, people, rain and snow.
#include <algorithm>
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Paints what passes in the street, as frames of short animations chosen by the step in the
// picture's name. The car by the window is split into three pictures, base, body and shirt, which
// share carGlass() so that they fit when laid over each other. The courier's vehicles and the van
// put their whole shape into one frame and draw just the moving parts in the others. Bear and
// walkers get their gait from sine and cosine of the step, and the crowd gets its looks from
// remainders of a running number. Wheels, puffs and snowflakes are shared helpers without state.
void wheel(Canvas& c, double x, double y, double radius, int step, Ink hub = palette::steelLight) {
    c.body(circle(x, y, radius), ink(0x3B3440), {.line = 2.6, .light = 0.2, .depth = 2});
    c.body(circle(x, y, radius * 0.55), hub, {.line = 2, .depth = 1.2});
    for (int i = 0; i < 3; ++i) {
        // Each line is a full diameter, so three of them make six spokes, 60 degrees apart. A step
        // turns them by 20 degrees, and after three steps the wheel looks the same again.
        double turn = i * 60 + step * 20;
        c.draw(line({around(x, y, radius * 0.45, turn), around(x, y, radius * 0.45, turn + 180)}), palette::outline,
               1.4);
    }
}

void puffs(Canvas& c, double x, double y, int step) {
    for (int i = 0; i < 3; ++i) {
        // Age is 0, 1 or 2, and it sets place, size and strength together. At age 2 a puff lies 10
        // to the left and 5 up, with radius 5.2 and strength 0.41.
        double age = std::fmod(i + step, 3.0);
        c.fill(circle(x - age * 5, y - age * 2.5, 2.4 + age * 1.4), faded(ink(0xF4F0EA), 0.85 - age * 0.22));
    }
}

// The windows are holes in the car's painted body: the game tints the body, but not what is behind them.
Shape carGlass() {
    // Rear pane and front pane, with the door post between x = 98 and x = 105. Base, body and
    // shirt all use this shape, so a change here must suit the three pictures at once.
    return polygon({{62, 16}, {98, 14}, {98, 38}, {52, 38}}, 5)
        .add(polygon({{105, 14}, {122, 16}, {138, 38}, {105, 38}}, 5));
}
}  // namespace

static const Painter carBase("Interior Sprites", "Car_Base_?", [](Canvas& c, const Picture& p) {
    c.fill(ellipse(90, 81, 82, 3), faded(palette::black, 0.25));
    Shape glass = carGlass();
    c.fill(glass, ink(0xBFE4EC));
    // Reflection and driver are cut off at the edge of the glass, so the head can be drawn whole
    // without spilling over the post or the door.
    c.inside(glass, [&] {
        c.fill(polygon({{70, 10}, {84, 10}, {66, 42}, {52, 42}}), faded(palette::white, 0.5));
        // The driver looks ahead; the shirt is a picture of its own.
        c.body(circle(112, 24, 8.5), ink(0xF2BE94), {.line = 2, .light = 0, .depth = 1.5});
        c.body(ellipse(110, 18, 9, 5), ink(0x5A3524), {.line = 1.8, .light = 0, .depth = 1});
        c.fill(circle(116, 25, 1.3), palette::outline);
    });
    // The bumpers reach from x = 3 to x = 177, while the painted body runs from about 10 to 170.
    // So some 7 units stay in sight at both ends when the body lies on top.
    c.body(box(3, 57, 18, 9, 3), palette::steel, {.line = 2.4, .depth = 1.5});
    c.body(box(159, 57, 18, 9, 3), palette::steel, {.line = 2.4, .depth = 1.5});
    for (double x : {42.0, 138.0}) wheel(c, x, 67, 14.5, p.step());
});

static const Painter carBody("Interior Sprites", "Car_Body_?", [](Canvas& c, const Picture& p) {
    // Step 2 lifts the body by one unit, and the other steps leave it at rest. The shirt picture
    // uses the same rule, so keep the two alike or the driver will slip against the car.
    double shake = p.step() == 2 ? -1 : 0;
    c.at(0, shake, 1, 0, [&] {
        Shape body = Shape()
                         .moveTo({10, 62})
                         .curveTo({8, 44}, {16, 40}, {40, 38})
                         .curveTo({52, 14}, {60, 8}, {84, 7})
                         .curveTo({116, 6}, {128, 12}, {146, 38})
                         .curveTo({168, 41}, {172, 48}, {170, 62})
                         .close();
        Shape holes = carGlass();
        // The arches have the same centres as the wheels in the base picture, 42 and 138 at y =
        // 67. With radius 18 against 14.5 they leave a gap of 3.5 around the tyre.
        Shape arches = circle(42, 67, 18).add(circle(138, 67, 18));
        // Painting outside both shapes keeps the arches and windows empty, so that the base
        // picture shows through them. The trim, the door line and the handle are drawn in here too
        // and are cut in the same way.
        c.outside(arches, [&] {
            c.outside(holes, [&] {
                c.body(body, palette::white, {.line = 3, .shade = 0.3, .light = 0, .depth = 5});
                c.fill(box(14, 50, 152, 4, 2), faded(palette::outline, 0.18));
                c.draw(line({{101, 40}, {101, 60}}), faded(palette::outline, 0.5), 2);
                c.fill(box(106, 44, 9, 3, 1.5), palette::outline);
            });
        });
        // The arch circles reach down to y = 85, well below the body's lower edge at 62. Keeping
        // the stroke inside the body leaves just the curved part over the wheels.
        c.inside(body, [&] { c.draw(arches, palette::outline, 3); });
        c.draw(holes, palette::outline, 2.6);
    });
});

static const Painter carShirt("Interior Sprites", "Car_Shirt_?", [](Canvas& c, const Picture& p) {
    double shake = p.step() == 2 ? -1 : 0;
    c.inside(carGlass(), [&] {
        // The shoulders move with the car, but the lower corners stay at y = 46. That is below the
        // glass, which ends at 38, so the cut hides the lower edge at any shake.
        c.body(polygon({{104, 32 + shake}, {118, 32 + shake}, {124, 46}, {102, 46}}, 3), palette::white,
               {.line = 1.8, .light = 0, .depth = 2});
    });
});

static const Painter courierCar("Interior Sprites", "dorere/car_?", [](Canvas& c, const Picture& p) {
    // Step 1 holds the shadow, the body and the load. The later steps hold wheels and smoke alone,
    // so they read as a car just when they lie over the picture of step 1.
    if (p.step() == 1) {
        c.fill(ellipse(100, 107, 92, 3), faded(palette::black, 0.25));
        Shape body = Shape()
                         .moveTo({10, 92})
                         .lineTo({10, 48})
                         .curveTo({10, 28}, {22, 24}, {50, 24})
                         .lineTo({112, 24})
                         .curveTo({132, 24}, {142, 40}, {154, 56})
                         .curveTo({184, 60}, {194, 68}, {192, 92})
                         .close();
        c.body(body, Fill::downwards(body, ink(0xFFDE6A), ink(0xF6B13B)), {.line = 3.2, .depth = 6});
        c.body(polygon({{92, 33}, {112, 33}, {134, 57}, {92, 57}}, 5), ink(0xBFE4EC),
               {.line = 2.8, .light = 0.3, .depth = 3});
        // Head and cap come after the window, because they are drawn on top of the glass and not
        // clipped to it.
        c.body(circle(106, 47, 8), ink(0xF2BE94), {.line = 2, .light = 0, .depth = 1});
        c.body(Shape().moveTo({97, 44}).curveTo({97, 34}, {115, 34}, {115, 44}).close(), palette::tomato,
               {.line = 2, .depth = 1});
        c.body(circle(48, 58, 20), palette::cream, {.line = 2.6, .depth = 2});
        c.at(48, 58, 1, 0, [&] { wholePizza(c, 16, "pe", 6); });
        // The roof is at y = 24 and the sign ends at 26, so it sits on the car without a gap. Its
        // middle is 58, 19, where the word is written; move both together.
        c.body(box(30, 12, 56, 14, 4), palette::tomato, {.line = 2.8, .depth = 2});
        c.write("PIZZA", 58, 19, {.size = 12, .ink = palette::white});
        c.body(ellipse(186, 74, 5, 7), ink(0xFFF6CE), {.line = 2.4, .depth = 1});
        c.body(box(4, 86, 194, 8, 3), palette::steel, {.line = 2.6, .depth = 2});
    }
    // The wheels come after the body and the lower strip, so they cover both.
    for (double x : {46.0, 154.0}) wheel(c, x, 92, 15, p.step());
    if (p.step() > 1) puffs(c, 8, 96, p.step());
});

static const Painter scooter("Interior Sprites", "dorere/scooter_?", [](Canvas& c, const Picture& p) {
    // The whole scooter is told by the last character of the name, and its frame is 0, not 1 as
    // for the car. The pattern ends in the frame's character, so the name is not empty here, as
    // back() requires.
    bool whole = p.name.back() == '0';
    if (whole) {
        c.fill(ellipse(55, 107, 48, 3), faded(palette::black, 0.25));
        // The steering column goes in before the body and the wheels, which cover its lower part.
        c.draw(line({{84, 32}, {94, 92}}), palette::outline, 9);
        c.draw(line({{84, 32}, {94, 92}}), palette::steel, 5);
        Shape body = Shape()
                         .moveTo({12, 84})
                         .curveTo({10, 62}, {24, 58}, {46, 60})
                         .lineTo({54, 80})
                         .lineTo({74, 80})
                         .lineTo({76, 44})
                         .curveTo({86, 42}, {90, 50}, {90, 84})
                         .curveTo({70, 96}, {40, 92}, {12, 84})
                         .close();
        c.body(body, Fill::downwards(body, ink(0xFFDE6A), ink(0xF6B13B)), {.line = 3, .depth = 4});
        c.body(box(24, 53, 32, 9, 4), ink(0x6A3A30), {.line = 2.6, .depth = 2});
        c.body(box(4, 18, 42, 38, 4), palette::tomato, {.line = 3, .depth = 4});
        c.body(circle(25, 37, 12), palette::cream, {.line = 2.2, .depth = 1.5});
        // The slice stands at 25, 37, the middle of the delivery box, which spans 4 to 46 across
        // and 18 to 56 down.
        c.at(25, 37, 1, 0, [&] { pizzaSlice(c, 16); });
        c.body(box(72, 26, 24, 7, 3), ink(0x3B3440), {.line = 2.4, .depth = 1.5});
        c.body(circle(90, 40, 6), ink(0xFFF6CE), {.line = 2.4, .depth = 1});
    }
    wheel(c, 26, 93, 13, p.step());
    wheel(c, 94, 93, 13, p.step());
    if (!whole) puffs(c, 10, 92, p.step());
});

static const Painter giftVan("Interior Sprites", "jingles_van_0?", [](Canvas& c, const Picture& p) {
    if (p.step() == 1) {
        c.fill(ellipse(120, 147, 112, 3), faded(palette::black, 0.25));
        Shape body = Shape()
                         .moveTo({8, 128})
                         .lineTo({8, 42})
                         .curveTo({8, 30}, {16, 26}, {28, 26})
                         .lineTo({164, 26})
                         .curveTo({186, 28}, {192, 54}, {202, 74})
                         .curveTo({226, 78}, {234, 92}, {232, 128})
                         .close();
        c.body(body, Fill::downwards(body, ink(0xE8473A), ink(0xB92A24)), {.line = 3.6, .depth = 7});
        // A ribbon around the van, as on a gift.
        c.inside(body, [&] {
            c.body(box(70, 20, 18, 112), palette::gold, {.line = 2.8, .depth = 2});
            c.body(box(0, 78, 160, 14), palette::gold, {.line = 2.8, .depth = 2});
        });
        // The bands cover the inner half of the van's outline, so it is stroked once more over
        // them.
        c.draw(body, palette::outline, 3.6);
        // The bow sits where the bands cross: their middles are x = 79 and y = 85, which is where
        // the knot goes. The loops lie 14 to either side and are turned by opposite angles.
        for (double side : {-1.0, 1.0})
            c.body(ellipse(79 + side * 14, 80, 15, 9).turned(side * -24), ink(0xFFD76A), {.line = 2.6, .depth = 2});
        c.body(circle(79, 85, 7), palette::gold, {.line = 2.4, .depth = 1.5});
        c.body(polygon({{150, 38}, {168, 38}, {186, 74}, {150, 74}}, 6), ink(0xBFE4EC),
               {.line = 3, .light = 0.3, .depth = 3});
        c.body(ellipse(226, 98, 5, 8), ink(0xFFF6CE), {.line = 2.6, .depth = 1});
        c.body(box(4, 122, 232, 9, 4), palette::steel, {.line = 3, .depth = 2});
        for (double x : {56.0, 86.0, 116.0}) {
            Shape bell = Shape()
                             .moveTo({x - 12, 24})
                             .curveTo({x - 9, 20}, {x - 10, 6}, {x, 5})
                             .curveTo({x + 10, 6}, {x + 9, 20}, {x + 12, 24})
                             .close();
            // The clapper is drawn before its bell, so the bell hides the upper part. It reaches
            // down to y = 28.4 and the bell ends at 24, so about 4.4 units hang out.
            c.body(circle(x, 25, 3.4), palette::woodDark, {.line = 2, .depth = 1});
            c.body(bell, palette::gold, {.line = 2.6, .depth = 3});
        }
    }
    for (double x : {54.0, 184.0}) wheel(c, x, 130, 17, p.step(), palette::gold);
});

static const Painter bear("Interior Sprites", "bear_0?", [](Canvas& c, const Picture& p) {
    // One step is 60 degrees, so six steps make a full stride and the seventh would equal the
    // first. The hop is 0 at steps 1 and 4 and about 1.3 at the others.
    double stride = (p.step() - 1) * M_PI / 3, hop = std::abs(std::sin(stride)) * 1.5;
    Ink fur = ink(0x9A623A);
    auto leg = [&](double x, double swing, Ink ink) {
        // The foot swings 5 to either side of the hip by the sine and is raised by the cosine
        // while that is positive. So it is in the air as it moves forward, to the right, and on
        // the ground as it moves back. At step 1 a leg with swing 0 is lifted by 2.5, and one with
        // swing M_PI stands.
        double foot = x + 5 * std::sin(stride + swing), lift = std::max(0.0, std::cos(stride + swing)) * 2.5;
        c.draw(line({{x, 32}, {foot, 43 - lift}}), palette::outline, 10.5);
        c.draw(line({{x, 32}, {foot, 43 - lift}}), ink, 7);
    };
    c.fill(ellipse(27, 46, 22, 2), faded(palette::black, 0.25));
    // The far legs are darker and go behind the body; the near ones follow after it. Diagonal legs
    // share a phase: the far front leg and the near hind leg have 0, the other two M_PI.
    leg(18, M_PI, darker(fur, 0.25));
    leg(37, 0, darker(fur, 0.25));
    c.body(ellipse(26, 28 - hop, 19, 12), fur, {.line = 2.2, .depth = 3});
    c.body(circle(7, 24 - hop, 3.4), fur, {.line = 2, .depth = 1});
    leg(14, 0, fur);
    leg(33, M_PI, fur);
    for (double x : {35.0, 46.0}) c.body(circle(x, 8 - hop, 3.8), fur, {.line = 2, .depth = 1});
    c.body(ellipse(41, 17 - hop, 11, 10), fur, {.line = 2.2, .depth = 2.5});
    c.body(ellipse(47, 20 - hop, 6, 4.6), ink(0xE9C79A), {.line = 1.8, .light = 0, .depth = 1});
    c.fill(ellipse(50, 18 - hop, 2.2, 1.7), palette::outline);
    for (double x : {39.0, 46.0}) c.fill(circle(x, 13.5 - hop, 1.4), palette::outline);
});

static const Painter walkers("Interior Sprites", "people/p?/p?_0?", [](Canvas& c, const Picture& p) {
    // One step is 45 degrees, so a stride takes eight steps. At step 1 swing is 1: the feet are 12
    // to either side and both are down. At step 3 swing is 0: the feet pass each other, the left
    // one is raised by 7 and the body is at its highest.
    double stride = (p.step() - 1) * M_PI / 4, swing = std::cos(stride);
    // The folder in the name decides who walks. A name without /p1/ gets the man with the cap.
    bool woman = p.nameHas("/p1/");
    Townsperson who{.view = Townsperson::View::Left,
                    .leftArm = 10 + 12 * swing,
                    .rightArm = 10 - 12 * swing,
                    .leftFoot = swing * 12,
                    .rightFoot = -swing * 12,
                    .leftLift = std::max(0.0, std::sin(stride)) * 7,
                    .rightLift = std::max(0.0, -std::sin(stride)) * 7,
                    .hop = 2 * std::abs(std::sin(stride))};
    if (woman) {
        who.hair = ink(0xB9703A);
        who.hairCut = Townsperson::Hair::Long;
        who.coat = true;
        who.legs = ink(0x5A4660);
    } else {
        who.top = ink(0xE9C36A);
        who.hat = Townsperson::Hat::Cap;
        who.hatInk = ink(0x5E9A4E);
        who.skin = ink(0xD9A272);
        who.hair = ink(0x3A2A30);
    }
    c.at(22, 82, 0.76, 0, [&] { townsperson(c, who); });
});

// Three people in a row, seen from behind. Each picture shows different people.
static const Painter crowd("Interior Sprites", "crowd?", [](Canvas& c, const Picture& p) {
    using Hair = Townsperson::Hair;
    using Hat = Townsperson::Hat;
    constexpr Ink kTops[] = {palette::tomato,      palette::blue, palette::leaf, palette::gold,
                             palette::purpleLight, ink(0x4FA39A), palette::pink};
    constexpr Ink kHair[] = {ink(0x5A3524), ink(0x2E2430), ink(0xC98A3F), ink(0xB9502E), ink(0xA9A4A8)};
    constexpr Ink kSkin[] = {ink(0xF7C9A0), ink(0xD9A272), ink(0x9A6440)};
    constexpr Hair kCuts[] = {Hair::Short, Hair::Long, Hair::Bun, Hair::Curls, Hair::Bald};
    constexpr Hat kHats[] = {Hat::None, Hat::Cap, Hat::None, Hat::Wool, Hat::Beret, Hat::None, Hat::None};
    constexpr double kPlaces[] = {18, 72, 45};
    for (int i = 0; i < 3; ++i) {
        // Each person is a number: step 1 shows 3, 4 and 5, step 2 shows 6, 7 and 8. Number 4 gets
        // skin 1, hair 4, top 4, curls, a beret and a hat in colour 0.
        int who = p.step() * 3 + i;
        // The remainders 3, 5 and 7 are the lengths of the lists above. Whoever adds an entry must
        // change the remainder too: left alone it ignores the new entry, and after a removal it
        // would read past the end.
        Townsperson person{.view = Townsperson::View::Back,
                           .skin = kSkin[who % 3],
                           .hair = kHair[who % 5],
                           .top = kTops[who % 7],
                           .legs = who % 2 ? ink(0x4F6FB0) : ink(0x6A5A6A),
                           .hairCut = kCuts[(who * 2) % 5],
                           .hat = kHats[who % 7],
                           .hatInk = kTops[(who + 3) % 7]};
        // Three numbers in a row hold at most one with this remainder, so no picture has two
        // raised arms. At step 1 it is number 5.
        if (who % 4 == 1) person.rightArm = 165;
        // The third person stands in the middle, at x = 45. Drawn last, a little lower and larger,
        // that one appears nearest.
        c.at(kPlaces[i], i == 2 ? 82 : 79, i == 2 ? 0.72 : 0.68, 0, [&] { townsperson(c, person); });
    }
});

static const Painter barrier("Interior Sprites", "barrier", [](Canvas& c, const Picture&) {
    for (double x : {10.0, 54.0}) c.body(box(x - 8, 43, 16, 4, 2), palette::steelDark, {.line = 1.8, .depth = 1});
    // Six bars, from x = 14 to x = 50; the next would be at 57.2 and ends the loop. They come
    // before the rails, which cover their ends.
    for (double x = 14; x < 56; x += 7.2) {
        c.draw(line({{x, 12}, {x, 36}}), palette::outline, 3.6);
        c.draw(line({{x, 12}, {x, 36}}), palette::steel, 1.6);
    }
    for (double y : {10.0, 37.0}) {
        c.draw(line({{5, y}, {59, y}}), palette::outline, 6);
        c.draw(line({{5, y}, {59, y}}), palette::steelLight, 3.2);
    }
    for (double x : {6.0, 58.0}) {
        c.draw(line({{x, 10}, {x, 43}}), palette::outline, 6);
        c.draw(line({{x, 10}, {x, 43}}), palette::steelLight, 3.2);
    }
});

static const Painter rainStreak("Interior Sprites", "rain", [](Canvas& c, const Picture&) {
    // The streak runs from nothing at the top to 0.9 at the bottom, so the tail fades out behind
    // the falling drop.
    c.fill(drop(2, 20, 3, 39), Fill::along({0, 0}, {0, 40}, {faded(ink(0xE6F4FB), 0), faded(ink(0xE6F4FB), 0.9)}));
});

static const Painter rainSplash("Interior Sprites", "Rain_animation_?", [](Canvas& c, const Picture& p) {
    int step = p.step();
    double width = 2 + step * 2.6;
    // The ring widens and grows weaker: half its width is 4.6 at step 1 and 12.4 at step 4, while
    // its strength falls from 0.9 to 0.3.
    c.draw(ellipse(13, 13, width, 1 + step * 0.4), faded(ink(0xE6F4FB), 1.1 - step * 0.2), 1.6);
    // The last step shows the ring alone, without drops.
    if (step == 4) return;
    // The middle drop rises faster than its neighbours. At step 3 it is at y = 3.2 and they are at
    // 5.9, 7.8 to either side.
    for (double side : {-1.0, 0.0, 1.0})
        c.fill(drop(13 + side * step * 2.6, 11 - step * (side == 0 ? 2.6 : 1.7), 2.4, 4.4), faded(ink(0xF2FAFE), 0.95));
});

namespace {
void snowflake(Canvas& c, const Picture& p) {
    // Half the width serves as the middle in both directions, so the picture must be square. Arms
    // and twigs are measured from it, which lets one function serve flakes of different sizes.
    double middle = c.width() / 2;
    // Step 1 is a soft dot of fixed size, step 2 has plain arms, and step 3 adds twigs and a round
    // middle.
    if (p.step() == 1)
        return c.fill(circle(middle, middle, 4),
                      Fill::round({middle, middle}, 4.6, {palette::white, faded(palette::white, 0.25)}));
    // The margin of 1.2 is more than half of the thickest stroke, 0.9, so the tips of the arms
    // stay within the picture.
    double reach = middle - 1.2;
    for (int arm = 0; arm < 6; ++arm) {
        Point tip = around(middle, middle, reach, arm * 60.0), joint = around(middle, middle, reach * 0.6, arm * 60.0);
        c.draw(line({{middle, middle}, tip}), palette::white, p.step() == 2 ? 1.6 : 1.8);
        if (p.step() == 3) {
            for (double side : {-42.0, 42.0})
                c.draw(line({joint, around(joint.x, joint.y, reach * 0.38, arm * 60 + side)}), palette::white, 1.5);
        }
    }
    if (p.step() == 3) c.fill(circle(middle, middle, 2.6), palette::white);
}
}  // namespace

static const Painter shopSnow("Interior Sprites", "snowflake_?", snowflake);
static const Painter titleSnow("Intro Sprites", "snow_?", snowflake);

}  // namespace art
