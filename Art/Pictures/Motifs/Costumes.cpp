/*
 * Builds costume pieces as drawing functions that a `Customer` can carry and that run later, when
 * the picture is painted. The functions with an ink parameter return a lambda holding copies of
 * their arguments, so it can outlive the call; the others draw at once and can be handed over as
 * they are. Most hats follow one order: crown, band clipped to the crown, outline again, then a
 * brim or edge that hides the crown's foot. Pieces that come in pairs are drawn in a loop over -1
 * and 1, which mirrors x.
 */
#include "Motifs/Costumes.h"

#include "Motifs/CustomerParts.h"

namespace art {

using Draw = Customer::Draw;

static constexpr Look lined = customerLook;

Draw cap(Ink ink) {
    return [=](Canvas& c) {
        c.body(Shape().moveTo({-72, 74}).curveTo({-78, 2}, {78, 2}, {72, 74}).close(), ink, lined);
        c.draw(Shape().moveTo({-26, 72}).curveTo({-24, 44}, {-14, 28}, {0, 22}), faded(palette::outline, 0.4), 3.5);
        c.body(Shape()
                   .moveTo({-58, 72})
                   .curveTo({-30, 54}, {60, 54}, {98, 76})
                   .curveTo({60, 84}, {-20, 82}, {-58, 72})
                   .close(),
               darker(ink, 0.12), lined);
        // The crown's curve peaks at a quarter of 74 plus three quarters of 2, which is y = 20, so
        // the button sits right on top.
        c.body(circle(0, 20, 7), ink, {.line = 4, .depth = 2});
    };
}

// Draws a brim over the crown's lower edge, at y = 70. No brim comes lower than `hatEdge`, or it would hide the brows,
// which show what a customer feels.
static void brim(Canvas& c, Ink ink, double reach) {
    // The control points pull the lower edge only three quarters of the way to 84, so the brim's
    // path ends at about y = 80.5.
    c.body(Shape()
               .moveTo({-reach, 70})
               .curveTo({-reach * 0.6, 52}, {reach * 0.6, 52}, {reach, 70})
               .curveTo({reach * 0.6, 84}, {-reach * 0.6, 84}, {-reach, 70})
               .close(),
           ink, lined);
}

Draw brimHat(Ink ink, Ink band, double crown) {
    return [=](Canvas& c) {
        // A curve covers three quarters of the way to its control points, hence the factor 1.33.
        // The crown's top comes out near 67.5 - `crown`: for 52, `top` is about -3 and the visible
        // peak about 15.5.
        const double top = 66 - crown * 1.33;
        const Shape hat = Shape().moveTo({-62, 72}).curveTo({-66, top}, {66, top}, {62, 72}).close();
        c.body(hat, ink, lined);
        c.inside(hat, [&] { c.fill(box(-80, 46, 160, 14), band); });
        // The band has painted over the inner half of the outline, so the outline is drawn again
        // before the brim covers the lower edge.
        c.draw(hat, palette::outline, 4.5);
        brim(c, ink, 104);
    };
}

Draw pointedHat(Ink ink) {
    return [=](Canvas& c) {
        const Shape hat = Shape()
                              .moveTo({-62, 70})
                              .curveTo({-40, 56}, {-18, 26}, {-2, 6})
                              .curveTo({10, 2}, {24, 8}, {34, 20})
                              .curveTo({24, 18}, {20, 20}, {22, 26})
                              .curveTo({32, 46}, {44, 60}, {62, 70})
                              .close();
        c.body(hat, ink, lined);
        c.inside(hat, [&] { c.fill(box(-80, 46, 160, 13), palette::orange); });
        c.draw(hat, palette::outline, 4.5);
        brim(c, ink, 106);
    };
}

Draw topHat(Ink ink) {
    return [=](Canvas& c) {
        const Shape hat = polygon({{-58, 72}, {-62, 5}, {62, 5}, {58, 72}}, 6);
        c.body(hat, ink, lined);
        c.inside(hat, [&] { c.fill(box(-80, 44, 160, 14), palette::red); });
        c.draw(hat, palette::outline, 4.5);
        brim(c, ink, 90);
    };
}

Draw chefHat(Ink ink) {
    return [=](Canvas& c) {
        const std::vector<Point> puffs = {{-46, 36}, {46, 36}, {-17, 30}, {17, 30}};
        // All outlines come first and all fills after them, so the lines between overlapping puffs
        // vanish and only the outer contour stays.
        for (const Point at : puffs) c.draw(circle(at.x, at.y, 25), palette::outline, 9);
        for (const Point at : puffs) c.fill(circle(at.x, at.y, 25), ink);
        for (const Point at : puffs) c.draw(arc(at.x, at.y, 17, -80, 10), faded(lighter(ink, 0.6), 0.8), 4);
        c.body(polygon({{-68, 46}, {68, 46}, {70, 78}, {-70, 78}}, 8), ink, lined);
        for (const double x : {-34.0, 0.0, 34.0}) c.draw(line({{x, 54}, {x, 68}}), faded(palette::outline, 0.4), 4);
    };
}

Draw helmet(Ink ink) {
    return [=](Canvas& c) {
        c.body(Shape().moveTo({-76, 78}).curveTo({-84, 0}, {84, 0}, {76, 78}).close(), ink, lined);
        c.body(box(-10, 14, 20, 60, 8), lighter(ink, 0.35), {.line = 3, .depth = 3});
        // Drawn last, from y = 65 to 81, to cover the lower ends of both the crest at 74 and the
        // dome at 78.
        c.body(box(-84, 65, 168, 16, 8), darker(ink, 0.12), lined);
    };
}

Draw goggles(Ink ink) {
    return [=](Canvas& c) {
        // The same curve twice, 18 wide and then 10, leaves a dark border of 4 on either side of
        // the strap.
        c.draw(curve({{-68, 70}, {0, 58}, {68, 70}}), palette::outline, 18);
        c.draw(curve({{-68, 70}, {0, 58}, {68, 70}}), ink, 10);
        for (const double side : {-1.0, 1.0}) c.body(circle(side * 26, 60, 22), palette::sky, {.line = 7, .depth = 5});
    };
}

void catEars(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        const Shape ear = polygon({{side * 16, 42}, {side * 60, 4}, {side * 68, 66}}, 7);
        c.body(ear, ink(0x4A3A4C), lined);
        c.fill(ear.scaled(0.5), palette::pink);
    }
}

Draw beret(Ink ink) {
    return [=](Canvas& c) {
        c.body(ellipse(-10, 40, 86, 32).turned(-8), ink, lined);
        c.body(box(-18, 2, 9, 14, 3), ink, {.line = 4, .depth = 2});
    };
}

void twirledMoustache(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        const Shape hair =
            Shape().moveTo({side * 2, 138}).curveTo({side * 14, 146}, {side * 44, 154}, {side * 50, 132});
        const Shape tip = arc(side * 43, 132, 7, side > 0 ? 90 : -90, side > 0 ? -140 : 140);
        // Both parts get their dark stroke before either gets its colour, or the tip's outline
        // would cut across the hair where they meet.
        for (const Shape& part : {hair, tip}) c.draw(part, palette::outline, 11);
        for (const Shape& part : {hair, tip}) c.draw(part, ink(0x4A3A48), 4);
    }
}

void batWings(Canvas& c) {
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 60, 250},
                        {side * 172, 176},
                        {side * 166, 280},
                        {side * 140, 262},
                        {side * 134, 330},
                        {side * 104, 300},
                        {side * 84, 360}},
                       6),
               ink(0x4A3A5C), lined);
}

// Both functions must be set, as calling an empty `std::function` throws. The result is a `Draw`
// itself, so calls can be nested to combine three or more pieces.
Draw both(Draw first, Draw second) {
    return [=](Canvas& c) {
        first(c);
        second(c);
    };
}

}  // namespace art
