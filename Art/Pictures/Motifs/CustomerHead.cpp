// A customer's head without a face, and all ways to wear hair. The middle of the head is at 0, 110.
#include "Motifs/CustomerParts.h"

namespace art {

using Face = Customer::Face;
using Hair = Customer::Hair;
using Kind = Customer::Kind;
using Nose = Customer::Nose;

namespace {

// Builds the closed outline clockwise from the crown at 0, 38. Control points lie level with the
// crown and chin and straight above and below the cheeks, so the four curves join without corners.
Shape headShape(const Customer& p) {
    // Half the width at the cheeks; two values that bend the line from cheek to chin; y at the tip of the chin.
    struct Jaw {
        double cheeks, side, low, chin;
    };
    // Indexed by the number of p.face, so the rows must stay in the order of the Face values.
    constexpr Jaw jaws[] = {{66, 152, 37, 182}, {61, 160, 34, 188}, {65, 170, 50, 184}, {67, 142, 26, 185}};
    const Jaw& jaw = jaws[int(p.face)];
    Shape head = Shape().moveTo({0, 38});
    head.curveTo({jaw.cheeks * 0.56, 38}, {jaw.cheeks, 66}, {jaw.cheeks, 108});
    head.curveTo({jaw.cheeks, jaw.side}, {jaw.low, jaw.chin}, {0, jaw.chin});
    head.curveTo({-jaw.low, jaw.chin}, {-jaw.cheeks, jaw.side}, {-jaw.cheeks, 108});
    return head.curveTo({-jaw.cheeks, 66}, {-jaw.cheeks * 0.56, 38}, {0, 38}).close();
}

// Draws both ears, or nothing for a skull. customerHead decides whether they come before or after
// the head, which settles what covers what.
void ears(Canvas& c, const Customer& p) {
    for (const double side : {-1.0, 1.0}) {
        if (p.kind == Kind::Human) {
            // The ear spans 52 to 78 from the middle, while the cheeks reach 61 to 67, so the head
            // drawn later hides its inner part.
            c.body(ellipse(side * 65, 118, 13, 17), p.skin, {.line = 4.5, .depth = 4});
            c.draw(curve({{side * 64, 111}, {side * 70, 116}, {side * 66, 125}}), faded(palette::outline, 0.5), 3);
        } else if (p.kind == Kind::Dog) {
            const Shape ear =
                blob({{side * 40, 48}, {side * 76, 54}, {side * 96, 110}, {side * 84, 156}, {side * 62, 118}});
            c.body(ear, darker(p.skin, 0.3), customerLook);
        } else if (p.kind != Kind::Skull) {
            // Pointed ears for the remaining kinds. The tip at y = 6 stands well above the crown
            // at 38.
            const Shape ear = polygon({{side * 18, 48}, {side * 60, 6}, {side * 68, 76}}, 9);
            c.body(ear, p.skin, customerLook);
            c.fill(ear.scaled(0.5), ink(0xF0A8A0));
        }
    }
}

void nose(Canvas& c, const Customer& p) {
    // Mixed mostly from the skin colour, so that the nose looks softer than the outlines.
    const Ink line = mixed(darker(p.skin, 0.45), palette::outline, 0.25);
    switch (p.nose) {
        case Nose::Button:
            c.draw(Shape().moveTo({-6, 129}).curveTo({-5, 136}, {5, 136}, {6, 129}), line, 4);
            break;
        case Nose::Broad:
            c.fill(ellipse(0, 128, 13, 9), darker(p.skin, 0.12));
            c.draw(Shape().moveTo({-13, 127}).curveTo({-10, 137}, {10, 137}, {13, 127}), line, 4);
            break;
        case Nose::Long:
            c.draw(Shape().moveTo({3, 108}).curveTo({4, 120}, {18, 134}, {-4, 136}), line, 4);
            break;
        case Nose::Pointed:
            c.draw(Shape().moveTo({1, 117}).lineTo({8, 133}).lineTo({-3, 134}), line, 4);
            break;
    }
}

// The order matters: the beard covers parts of the cheeks and wrinkles beneath it, and the nose
// comes last so that the beard cannot cover it.
void humanFeatures(Canvas& c, const Customer& p) {
    for (const double side : {-1.0, 1.0}) {
        c.fill(ellipse(side * 44, 139, 12, 8), faded(ink(0xF07A6A), 0.38));
        // The four places are given for one cheek and mirrored by side.
        if (p.freckles)
            for (const Point at : {Point{36, 131}, Point{46, 128}, Point{41, 137}, Point{52, 135}})
                c.fill(circle(side * at.x, at.y, 2.4), faded(ink(0xA85A34), 0.75));
        if (p.old) {
            c.draw(curve({{side * 45, 122}, {side * 52, 126}, {side * 55, 123}}), faded(palette::outline, 0.35), 3);
            c.draw(curve({{side * 26, 138}, {side * 32, 146}, {side * 32, 156}}), faded(palette::outline, 0.3), 3);
        }
    }
    if (p.old && p.hair == Hair::Bald)
        for (const double y : {66.0, 75.0})
            c.draw(curve({{-20, y}, {0, y - 3}, {20, y}}), faded(palette::outline, 0.3), 3);
    if (p.beard) {
        // The upper edge runs from ear to ear and dips below the nose to 140. The lower edge
        // reaches 210, past the longest chin at 188, so the beard hides the jaw whatever the face.
        const Shape beard = Shape()
                                .moveTo({-66, 106})
                                .curveTo({-61, 132}, {-56, 148}, {-42, 147})
                                .curveTo({-30, 146}, {-20, 133}, {0, 140})
                                .curveTo({20, 133}, {30, 146}, {42, 147})
                                .curveTo({56, 148}, {61, 132}, {66, 106})
                                .curveTo({74, 168}, {46, 208}, {0, 210})
                                .curveTo({-46, 208}, {-74, 168}, {-66, 106})
                                .close();
        c.body(beard, p.hairInk, customerLook);
        // x shrinks on the way down, for instance from -30 to -27 to -22.5, so the strands draw
        // together towards the tip.
        for (const double x : {-30.0, -10.0, 12.0, 32.0})
            c.draw(curve({{x, 180}, {x * 0.9, 190}, {x * 0.75, 196}}), faded(palette::outline, 0.4), 3.5);
    }
    nose(c, p);
}

// ======== Hair

void strand(Canvas& c, const Shape& shape) {
    c.draw(shape, faded(palette::outline, 0.4), 3.5);
}

// Many locks with one outline around them.
void locks(Canvas& c, const std::vector<Point>& places, double radius, Ink ink) {
    // All outlines come first, then all fills. Each fill covers the outlines that run through its
    // circle, so only the rim around the whole group is left. Doing both in one loop would leave
    // lines between the locks.
    for (const Point at : places) c.draw(circle(at.x, at.y, radius), palette::outline, 9);
    for (const Point at : places) c.fill(circle(at.x, at.y, radius), ink);
    // A third pass, because the fills of neighbouring locks would cover these arcs if they were
    // drawn earlier.
    for (const Point at : places) {
        c.draw(arc(at.x, at.y, radius * 0.62, -80, 20), faded(lighter(ink, 0.5), 0.7), 3.5);
        c.draw(arc(at.x, at.y, radius * 0.9, 100, 170), faded(palette::outline, 0.35), 3);
    }
}

// Spreads count points over part of an ellipse around 0, 104, both ends included. count must be at
// least 2, because the step is divided by count - 1. From -78 to 78 with 8 points the step is 156
// / 7, about 22.3 degrees.
std::vector<Point> along(double radius, double height, double from, double to, int count) {
    std::vector<Point> places;
    for (int i = 0; i < count; ++i) {
        // The point is first found on a circle of radius 1, then stretched separately in width and
        // height.
        const Point at = around(0, 0, 1, from + (to - from) * i / (count - 1));
        places.push_back({at.x * radius, 104 + at.y * height});
    }
    return places;
}

// The outline of the hair from ear to ear, over the skull. The caller adds the hairline.
Shape scalp(double ear, double height = 20) {
    // Runs from the left ear to the right one, so a hairline must lead back from 69, ear to -69,
    // ear. At 69 the hair lies just outside the widest cheeks, 67, and covers the edge of the
    // head. height is the y of the top, so a smaller value gives taller hair.
    return Shape()
        .moveTo({-69, ear})
        .curveTo({-82, height + 14}, {-42, height}, {0, height})
        .curveTo({42, height}, {82, height + 14}, {69, ear});
}

void shine(Canvas& c, const Shape& hair, Ink ink) {
    c.inside(hair, [&] {
        c.draw(curve({{-48, 54}, {-34, 40}, {-12, 33}}), faded(lighter(ink, 0.6), 0.55), 7);
        c.draw(line({{2, 31}, {8, 31}}), faded(lighter(ink, 0.6), 0.55), 7);
    });
}

// Finishes a cap of hair: closes the caller's own shape in place, fills it, then lays the shine on
// top, clipped to the hair. The hairline must be complete before this call.
void cap(Canvas& c, Shape& hair, Ink ink) {
    hair.close();
    c.body(hair, ink, customerLook);
    shine(c, hair, ink);
}

}  // namespace

// Must be drawn before customerHead: the large shapes here also fill the area of the face, which
// the head then covers.
void customerHairBehind(Canvas& c, const Customer& p) {
    const Ink ink = p.hairInk;
    switch (p.hair) {
        case Hair::Long:
            c.body(blob({{-72, 60}, {0, 18}, {72, 60}, {86, 160}, {88, 268}, {0, 280}, {-88, 268}, {-86, 160}}), ink,
                   customerLook);
            break;
        case Hair::Waves:
            c.body(blob({{-72, 60},
                         {0, 18},
                         {72, 60},
                         {92, 118},
                         {82, 164},
                         {100, 212},
                         {84, 262},
                         {0, 250},
                         {-84, 262},
                         {-100, 212},
                         {-82, 164},
                         {-92, 118}}),
                   ink, customerLook);
            break;
        case Hair::Bob:
            c.body(blob({{-72, 60}, {0, 20}, {72, 60}, {87, 134}, {78, 194}, {0, 200}, {-78, 194}, {-87, 134}}), ink,
                   customerLook);
            break;
        case Hair::Tail: {
            // The tail hangs on one side only, so unlike most hair here it is not mirrored.
            const Shape tail =
                blob({{44, 40}, {84, 28}, {118, 74}, {112, 140}, {126, 186}, {92, 172}, {78, 120}, {64, 70}});
            c.body(tail, ink, customerLook);
            strand(c, curve({{84, 52}, {98, 92}, {98, 140}}));
            break;
        }
        case Hair::Curls:
            // Twelve locks over 256 degrees lie about 30 pixels apart; with a radius of 23 they
            // overlap and leave no gaps between neighbours.
            locks(c, along(74, 73, -128, 128, 12), 23, ink);
            break;
        case Hair::Cloud:
            locks(c, along(80, 72, -116, 116, 13), 27, ink);
            // Fills the hollow inside the ring of locks and covers the outlines that point
            // inwards. It has no outline of its own, so the cloud stays one mass.
            c.fill(ellipse(0, 98, 82, 74), ink);
            break;
        case Hair::Bun:
            // The bun spans y = -5 to 45, so the head, whose crown is at 38, hides its lowest
            // part.
            c.body(circle(0, 20, 25), ink, customerLook);
            strand(c, arc(0, 20, 14, -60, 160));
            break;
        // The other styles have nothing behind the head.
        default:
            break;
    }
}

// Adds the hair that falls in front, starting at y = 150 beside the jaw. It has to follow the
// body, which would otherwise cover it. Styles other than these three add nothing.
void customerHairOnShoulders(Canvas& c, const Customer& p) {
    for (const double side : {-1.0, 1.0}) {
        if (p.hair == Hair::Long) {
            const Shape lock =
                blob({{side * 50, 150}, {side * 78, 150}, {side * 82, 230}, {side * 70, 296}, {side * 52, 250}});
            c.body(lock, p.hairInk, customerLook);
            strand(c, curve({{side * 66, 190}, {side * 70, 232}, {side * 66, 266}}));
        } else if (p.hair == Hair::Waves) {
            const Shape lock = blob({{side * 48, 150},
                                     {side * 80, 150},
                                     {side * 74, 198},
                                     {side * 90, 236},
                                     {side * 66, 286},
                                     {side * 58, 238},
                                     {side * 46, 200}});
            c.body(lock, p.hairInk, customerLook);
            strand(c, curve({{side * 64, 176}, {side * 60, 204}, {side * 74, 236}, {side * 68, 260}}));
        } else if (p.hair == Hair::Plaits) {
            // Each link is 32 high but only 25 below the one before, so it overlaps that link by 7
            // and the plait looks woven. The links also move outwards by 2 and get narrower by 1
            // on each side.
            for (int i = 0; i < 4; ++i) {
                const double x = side * (70 + i * 2), y = 158 + i * 25;
                c.body(ellipse(x, y, 18 - i, 16), p.hairInk, {.line = 4.5, .depth = 4});
                strand(c, curve({{x - 9, y - 5}, {x, y + 5}, {x + 9, y - 5}}));
            }
            c.body(
                polygon({{side * 78 - 9, 262}, {side * 78 + 9, 262}, {side * 78 + 13, 284}, {side * 78 - 13, 284}}, 5),
                p.hairInk, {.line = 4, .depth = 3});
            // The last link ends at 249 and the tuft starts at 262. The band spans 249 to 265, so
            // it bridges the gap and must be drawn after both.
            c.body(ellipse(side * 77, 257, 13, 8), palette::alert, {.line = 4, .depth = 2});
        }
    }
}

// Paints from back to front: ears, skull, then the features for the kind. Eyes, brows and mouth
// are left to customerFace, and hair to the hair functions.
void customerHead(Canvas& c, const Customer& p) {
    // These three styles hang over the ears, so the ears are left out. Dogs keep theirs in any
    // style.
    const bool hidden = p.hair == Hair::Long || p.hair == Hair::Waves || p.hair == Hair::Bob;
    if (p.kind != Kind::Dog && !hidden) ears(c, p);
    c.body(headShape(p), p.skin, {.line = 4.5, .depth = 9});
    // A dog's ears hang down over the sides of the head, so they come after it.
    if (p.kind == Kind::Dog) ears(c, p);
    if (p.kind == Kind::Human) {
        humanFeatures(c, p);
        // The beard has just covered the mouth area; this gives the closed mouth bare skin to lie
        // on.
        if (p.beard) customerMouthSkin(c, p);
    } else if (p.kind == Kind::Skull) {
        // Sockets of 20 by 22 around the eye centres leave a dark rim around the 9 by 13 eyes from
        // openEye.
        for (const double side : {-1.0, 1.0}) c.fill(ellipse(side * 27, 113, 20, 22), ink(0x3A2A3A));
        c.fill(polygon({{0, 126}, {7, 139}, {-7, 139}}, 2), ink(0x3A2A3A));
    } else {
        // The muzzle must contain the patch from customerMouthSkin, which uses the same tint, or a
        // speaking mouth would show a pale edge.
        c.fill(ellipse(0, 150, 36, 26), lighter(p.skin, 0.5));
        c.body(blob({{-14, 126}, {0, 121}, {14, 126}, {0, 138}}), ink(0x3A2028), {.line = 2, .depth = 2});
    }
}

// Draws the hair on top of the skull, so it must follow customerHead. Most styles build an outline
// from ear to ear, add the hairline back to the start and hand it to cap; the strands come after
// cap, which would paint over them.
void customerHair(Canvas& c, const Customer& p) {
    const Ink ink = p.hairInk;
    Shape hair;
    switch (p.hair) {
        case Hair::Bald:
            c.gloss(-26, 56, 26, 12, -32, 0.5);
            return;
        case Hair::Ring:
            for (const double side : {-1.0, 1.0})
                c.body(blob({{side * 58, 62}, {side * 78, 80}, {side * 80, 112}, {side * 66, 124}, {side * 60, 92}}),
                       ink, customerLook);
            c.gloss(-24, 54, 26, 12, -32, 0.5);
            return;
        case Hair::Slick:
            hair = scalp(108, 22);
            // The hairline runs back from the right ear to the parting at -34, 60, where the first
            // strand below begins.
            hair.curveTo({64, 78}, {52, 66}, {34, 64}).curveTo({6, 62}, {-20, 66}, {-34, 60});
            hair.curveTo({-50, 68}, {-62, 82}, {-69, 108});
            cap(c, hair, ink);
            strand(c, curve({{-34, 60}, {-30, 44}, {-20, 32}}));
            strand(c, curve({{0, 56}, {24, 52}, {46, 60}}));
            return;
        case Hair::Quiff:
            // Has its own outline instead of scalp, because the front sweeps up past the usual top
            // and leans to one side.
            hair = Shape().moveTo({-69, 108}).curveTo({-80, 60}, {-70, 34}, {-48, 30});
            hair.curveTo({-46, 4}, {10, -4}, {58, 8}).curveTo({50, 14}, {52, 20}, {60, 26});
            hair.curveTo({74, 44}, {74, 76}, {69, 108}).curveTo({64, 84}, {56, 74}, {48, 68});
            hair.curveTo({20, 76}, {-20, 74}, {-46, 64}).curveTo({-58, 74}, {-64, 88}, {-69, 108});
            cap(c, hair, ink);
            strand(c, curve({{-34, 56}, {-16, 30}, {22, 18}}));
            strand(c, curve({{-6, 60}, {12, 42}, {40, 32}}));
            return;
        case Hair::Messy:
            // Straight pieces between the curves make the sharp tips, both along the top and in
            // the fringe, whose points hang to about 90.
            hair = Shape().moveTo({-69, 108}).curveTo({-82, 76}, {-80, 50}, {-66, 44}).lineTo({-76, 26});
            hair.curveTo({-60, 30}, {-50, 26}, {-42, 22}).lineTo({-34, 4}).curveTo({-20, 12}, {-6, 14}, {0, 16});
            hair.lineTo({20, 2}).curveTo({26, 12}, {36, 18}, {44, 22}).lineTo({66, 16});
            hair.curveTo({62, 28}, {66, 38}, {70, 48}).curveTo({80, 68}, {76, 90}, {69, 108});
            hair.curveTo({66, 92}, {60, 84}, {54, 78}).lineTo({40, 90}).lineTo({28, 72}).lineTo({8, 92});
            hair.lineTo({-8, 70}).lineTo({-30, 90}).lineTo({-42, 72}).curveTo({-56, 80}, {-64, 92}, {-69, 108});
            cap(c, hair, ink);
            return;
        case Hair::Long:
        case Hair::Waves:
            // The hairline meets in a parting at 6, 44, slightly off the middle. The ends reach
            // down to 134, where the hair from customerHairBehind carries on.
            hair = scalp(134).curveTo({66, 100}, {46, 86}, {6, 44}).curveTo({-14, 76}, {-62, 92}, {-69, 134});
            cap(c, hair, ink);
            strand(c, curve({{6, 44}, {4, 34}, {8, 24}}));
            return;
        case Hair::Plaits:
            hair = scalp(134).curveTo({64, 96}, {34, 84}, {0, 46}).curveTo({-34, 84}, {-64, 96}, {-69, 134});
            cap(c, hair, ink);
            strand(c, line({{0, 46}, {0, 23}}));
            return;
        case Hair::Bun:
        case Hair::Tail:
            // Combed back without a fringe; the strands run up towards the crown, and
            // customerHairBehind adds the bun or the tail.
            hair = scalp(112).curveTo({64, 84}, {44, 60}, {14, 58}).curveTo({-18, 56}, {-60, 78}, {-69, 112});
            cap(c, hair, ink);
            strand(c, curve({{-44, 70}, {-30, 44}, {-6, 26}}));
            strand(c, curve({{42, 66}, {34, 44}, {14, 26}}));
            return;
        case Hair::Bob:
            // The fringe hangs between 82 at its ends and about 89.5 in the middle, since the
            // curve covers three quarters of the way to its control points at 92.
            hair = scalp(140).curveTo({64, 112}, {60, 92}, {54, 82}).curveTo({20, 92}, {-20, 92}, {-54, 82});
            hair.curveTo({-60, 92}, {-64, 112}, {-69, 140});
            cap(c, hair, ink);
            for (const double x : {-26.0, 0.0, 26.0}) strand(c, line({{x, 84}, {x * 0.92, 70}}));
            return;
        case Hair::Curls:
        case Hair::Cloud:
            // A second, smaller arc of locks over the forehead, in front of the larger ones from
            // customerHairBehind.
            locks(c, along(54, 54, -78, 78, 8), p.hair == Hair::Curls ? 19 : 21, ink);
            return;
        case Hair::Short:
            hair = scalp(108).curveTo({64, 84}, {54, 74}, {42, 66}).curveTo({12, 88}, {-22, 80}, {-42, 64});
            hair.curveTo({-56, 74}, {-64, 88}, {-69, 108});
            cap(c, hair, ink);
            strand(c, curve({{42, 66}, {30, 56}, {10, 52}}));
            return;
    }
}

}  // namespace art
