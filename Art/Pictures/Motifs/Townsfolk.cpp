/*
 * Paints one small figure from a Townsperson description, either whole or from the waist up. The
 * helpers share one coordinate space with the feet at 0, 0 and y growing downwards, so the skull
 * sits round y = -76. Nothing is kept between calls: depth comes purely from the order of
 * painting, with shadow and legs first, then trunk and head, and the arms before or after them
 * depending on the pose. Moving a call therefore changes what covers what.
 */
#include "Motifs/Townsfolk.h"

#include <algorithm>
#include <cmath>

namespace art {

using View = Townsperson::View;
using Hair = Townsperson::Hair;
using Hat = Townsperson::Hat;
using Feeling = Townsperson::Feeling;

namespace {
constexpr double kLine = 2.4;

// Strokes the same curve twice, first in the outline ink and 3.84 wider, so that a dark rim of
// 1.92 stays visible on both sides of the coloured stroke.
void limb(Canvas& c, const std::vector<Point>& points, Ink ink, double width) {
    Shape shape = curve(points);
    c.draw(shape, palette::outline, width + kLine * 1.6);
    c.draw(shape, ink, width);
}

// The side is -1 for the picture's left and 1 for its right. The raise is turned into an angle
// measured from straight up, and the forearm runs 14 degrees further into the raise than the upper
// arm. A right arm at 12 gives 168 for the upper arm and 154 for the forearm, which bends the hand
// slightly outwards.
void arm(Canvas& c, const Townsperson& p, double side) {
    double raise = side < 0 ? p.leftArm : p.rightArm, turn = side * (180 - raise);
    Point shoulder{side * 11.5, -56}, elbow = around(shoulder.x, shoulder.y, 12, turn),
                                      hand = around(elbow.x, elbow.y, 12, turn - side * 14);
    limb(c, {shoulder, elbow, hand}, p.top, 7);
    c.body(circle(hand.x, hand.y, 4.4), p.skin, {.line = kLine, .light = 0, .depth = 1.2});
}

// Expects the skull to be painted already. The left view shifts the features by -6 and adds a nose
// just where the skull ends; the front view has no nose.
void face(Canvas& c, const Townsperson& p) {
    double x = p.view == View::Left ? -6 : 0;
    Ink dark = palette::outline;
    bool grim = p.feeling == Feeling::Grim;
    for (double side : {-1.0, 1.0}) {
        double eye = x + side * 5.6;
        if (p.feeling == Feeling::Cheering) {
            c.draw(arc(eye, -75, 2.8, -80, 80), dark, 2);
        } else {
            c.fill(ellipse(eye, -76.5, 1.7, 2.7), dark);
        }
        c.fill(ellipse(x + side * 10, -71, 2.8, 1.9), faded(ink(0xF07A6A), p.feeling == Feeling::Shy ? 0.9 : 0.5));
        // The inner end of the brow is 2 lower than the outer one, and multiplying by side mirrors
        // this for the other eye.
        if (grim) c.draw(line({{eye - side * 2.5, -80.5}, {eye + side * 3, -82.5}}), dark, 2);
    }
    if (p.view == View::Left) c.body(ellipse(-17, -74, 3, 2.6), p.skin, {.line = 2, .light = 0, .depth = 1});
    // A moustache takes the place of the mouth. With it, Shy and Glad look alike apart from the
    // cheeks, and Cheering adds an open mouth below.
    if (p.moustache) {
        for (double side : {-1.0, 1.0})
            c.body(ellipse(x + side * 4.4, -70, 5, 2.4).turned(side * 14), p.hair,
                   {.line = 1.6, .light = 0, .depth = 1});
        if (p.feeling == Feeling::Cheering) c.fill(ellipse(x, -65.5, 3, 2.2), ink(0x8E2430));
    } else if (grim) {
        c.draw(curve({{x - 4, -67}, {x, -69}, {x + 4, -67}}), dark, 2);
    } else if (p.feeling == Feeling::Shy) {
        c.draw(curve({{x - 2.5, -68.5}, {x, -67.5}, {x + 2.5, -68.5}}), dark, 2);
    } else {
        // This moves the control points of the lower lip. The curve covers three quarters of the
        // way to them, so a Glad mouth reaches down to -66.75 and a Cheering one to -65.25.
        double open = p.feeling == Feeling::Cheering ? 6.5 : 4.5;
        Shape smile = Shape()
                          .moveTo({x - 4.5, -70.5})
                          .curveTo({x - 2, -69.3}, {x + 2, -69.3}, {x + 4.5, -70.5})
                          .curveTo({x + 3.4, -70 + open}, {x - 3.4, -70 + open}, {x - 4.5, -70.5})
                          .close();
        c.fill(smile, ink(0x8E2430));
        c.draw(smile, dark, 1.4);
    }
}

void hat(Canvas& c, const Townsperson& p) {
    Look look{.line = kLine, .depth = 2.5};
    switch (p.hat) {
        case Hat::Chef: {
            Shape puff = ellipse(0, -107, 18, 9);
            puff.add(circle(-11, -103, 9)).add(circle(11, -103, 9)).add(circle(0, -109, 10));
            // The bulges are stroked one by one before the joined white shape is filled, so the
            // fill hides the lines where they overlap and leaves a single contour.
            for (const Shape& part : {circle(-11, -104, 9), circle(11, -104, 9), circle(0, -108, 11)})
                c.draw(part, palette::outline, kLine * 2);
            c.fill(puff, palette::white);
            c.draw(arc(-6, -104, 7, 20, 80), faded(palette::outline, 0.25), 1.8);
            c.draw(arc(8, -103, 7, -70, -10), faded(palette::outline, 0.25), 1.8);
            c.body(polygon({{-14, -101}, {14, -101}, {13, -88}, {-13, -88}}, 2), palette::white, look);
            break;
        }
        case Hat::Cap:
            c.body(Shape().moveTo({-16, -84}).curveTo({-17, -102}, {17, -102}, {16, -84}).close(), p.hatInk, look);
            // The peak points where the person looks: to the left in the side view, forwards in
            // the front view, and out of sight from behind.
            if (p.view != View::Back)
                c.body(ellipse(p.view == View::Left ? -16 : 0, -84, 13, 3.6), darker(p.hatInk, 0.2), look);
            break;
        case Hat::Beret:
            c.body(ellipse(3, -93, 19, 8).turned(-8), p.hatInk, look);
            c.body(circle(5, -101, 2.2), p.hatInk, {.line = 1.8, .depth = 1});
            break;
        case Hat::Wool:
            c.body(Shape().moveTo({-16, -86}).curveTo({-16, -106}, {16, -106}, {16, -86}).close(), p.hatInk, look);
            c.body(box(-18, -90, 36, 8, 4), lighter(p.hatInk, 0.4), look);
            c.body(circle(0, -104, 5), palette::white, look);
            break;
        case Hat::None:
            break;
    }
}

// Works from back to front: hair behind the head, ears, skull, face, fringe, hat. The back view
// leaves early, since it needs neither ears nor face.
void head(Canvas& c, const Townsperson& p) {
    Look look{.line = kLine, .light = 0.25, .depth = 3};
    if (p.hairCut == Hair::Long)
        c.body(blob({{-18, -84}, {0, -95}, {18, -84}, {20, -66}, {15, -54}, {-15, -54}, {-20, -66}}), p.hair, look);
    if (p.hairCut == Hair::Bun) c.body(circle(p.view == View::Left ? 13 : 0, -97, 7), p.hair, look);
    if (p.hairCut == Hair::Curls) {
        // Eleven curls, 24 degrees apart, run from -120 to 120 round the top and leave the chin
        // free. The skull painted later covers their inner halves.
        for (int i = -5; i <= 5; ++i) {
            Point at = around(0, -77, 17, i * 24.0);
            c.body(circle(at.x, at.y, 6.5), p.hair, {.line = kLine, .light = 0.2, .depth = 1.5});
        }
    }
    Shape skull = ellipse(0, -76, 16.5, 16);
    if (p.view == View::Back) {
        // From behind, the skull itself takes the hair colour. Short hair then gets a patch of
        // skin at the neck, and long hair a second layer that falls over the trunk.
        c.body(skull, p.hairCut == Hair::Bald ? p.skin : p.hair, look);
        if (p.hairCut == Hair::Short)
            c.inside(skull, [&] { c.body(ellipse(0, -60, 9, 6), p.skin, {.line = 1.8, .shade = 0, .light = 0}); });
        if (p.hairCut == Hair::Long)
            c.body(blob({{-17, -82}, {0, -92}, {17, -82}, {18, -62}, {12, -50}, {-12, -50}, {-18, -62}}), p.hair, look);
        return hat(c, p);
    }
    for (double side : {-1.0, 1.0})
        if (p.view == View::Front)
            c.body(circle(side * 16.5, -74, 3.4), p.skin, {.line = kLine, .light = 0, .depth = 1});
    c.body(skull, p.skin, {.line = kLine, .shade = 0.14, .light = 0.25, .depth = 3});
    face(c, p);
    if (p.hairCut != Hair::Bald) {
        // The clip is 5 percent larger than the skull so that the hair can cover its edge. That
        // also hides the outline, which is why it is stroked again afterwards.
        c.inside(skull.scaled(1.05), [&] {
            Shape fringe = p.view == View::Left
                               ? blob({{-8, -100}, {22, -100}, {22, -62}, {11, -62}, {8, -78}, {-6, -86}, {-15, -88}})
                               : blob({{-22, -100}, {22, -100}, {20, -76}, {12, -84}, {0, -87}, {-8, -83}, {-19, -76}});
            c.body(fringe, p.hair, {.line = kLine, .light = 0.2, .depth = 2});
        });
        c.draw(skull, palette::outline, kLine);
    }
    hat(c, p);
}

// A coat replaces the shirt and lowers the hem from -27 to -17, over the tops of the legs. The
// trunk has to come after the legs for this to work.
void trunk(Canvas& c, const Townsperson& p) {
    Shape shirt = polygon({{-12, -62}, {12, -62}, {14.5, -27}, {-14.5, -27}}, 5);
    if (p.coat) shirt = polygon({{-12, -62}, {12, -62}, {18, -17}, {-18, -17}}, 5);
    c.body(shirt, p.top, {.line = kLine, .depth = 3});
    // The coat's front edge and the apron are on the chest, so neither shows from behind.
    if (p.view == View::Back) return;
    if (p.coat) {
        c.draw(line({{p.view == View::Left ? -8.0 : 0.0, -60}, {p.view == View::Left ? -10.0 : 0.0, -18}}),
               faded(palette::outline, 0.6), 1.8);
    }
    if (p.apron) {
        c.body(polygon({{-8, -54}, {8, -54}, {12, -26}, {-12, -26}}, 3), palette::white, {.line = 2, .depth = 2});
        c.body(box(-5, -40, 10, 8, 2), palette::cream, {.line = 1.4, .shade = 0, .light = 0});
    }
}
// Hanging arms are drawn behind the body, raised ones in front of the head.
void aboveTheLegs(Canvas& c, const Townsperson& p) {
    // Each arm is judged separately, and exactly 90 degrees still counts as hanging.
    if (p.leftArm <= 90) arm(c, p, -1);
    if (p.rightArm <= 90) arm(c, p, 1);
    trunk(c, p);
    head(c, p);
    if (p.leftArm > 90) arm(c, p, -1);
    if (p.rightArm > 90) arm(c, p, 1);
}

}  // namespace

void townspersonBust(Canvas& c, const Townsperson& p) {
    // Moving the figure down by 29 brings its waist from y = -29 to 0. The clip ends at -29 too
    // and sits inside the leaning space, so the cut tilts with the body. Legs, feet and hop play
    // no part here.
    c.at(0, 29, 1, p.lean, [&] { c.inside(box(-80, -200, 160, 171), [&] { aboveTheLegs(c, p); }); });
}

void townsperson(Canvas& c, const Townsperson& p) {
    // The shadow stays on the ground during a hop and narrows: a hop of 10 takes its half-width
    // from 21 to 17. The hop has to stay below 52.5 for a positive width.
    c.fill(ellipse(0, 0, 21 - p.hop * 0.4, 3), faded(palette::black, 0.25));
    bool sideways = p.view == View::Left;
    auto leg = [&](double side) {
        double x = side < 0 ? p.leftFoot : p.rightFoot, y = -p.hop - (side < 0 ? p.leftLift : p.rightLift) - 2;
        // From the side the hips nearly coincide. The knee lies halfway between hip and foot,
        // pushed 1 outwards, or 2 to the left in the side view. The default right leg has its hip
        // at 6.5 and its foot at 8, so its knee is at 8.25, -16.
        double hip = sideways ? side * 2 : side * 6.5;
        limb(c, {{hip, -30 - p.hop}, {(hip + x) / 2 + (sideways ? -2 : side), (y - 30 - p.hop) / 2}, {x, y - 2}},
             p.legs, 8);
        c.body(ellipse(x + (sideways ? -3 : side * 1.5), y - 0.5, 6.5, 3.4), p.shoes, {.line = kLine, .depth = 1.4});
    };
    leg(1);
    leg(-1);
    // The lean applies to the upper body alone, so the feet stay planted. The legs have already
    // subtracted the hop themselves.
    c.at(0, -p.hop, 1, p.lean, [&] {
        if (sideways) {
            // Arms are built with shoulders at -11.5 and 11.5. These shifts bring them to -3.5 and
            // 2.5, near the middle of a body seen from the side. One arm goes behind the trunk and
            // the other over everything, whatever their angles.
            c.at(8, 0, 1, 0, [&] { arm(c, p, -1); });
            trunk(c, p);
            head(c, p);
            c.at(-9, 0, 1, 0, [&] { arm(c, p, 1); });
            return;
        }
        aboveTheLegs(c, p);
    });
}

// Designated initialisers must keep the order in which the fields are declared; the fields left
// out keep their defaults.
Townsperson baker() {
    return {.hair = ink(0x5A3524),
            .top = palette::cream,
            .legs = ink(0x7A5A6A),
            .hat = Hat::Chef,
            .apron = true,
            .moustache = true};
}

}  // namespace art
