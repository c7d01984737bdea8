// A customer's feelings, shown by eyes, brows and mouth, and the mouths for speaking.
#include "Motifs/CustomerParts.h"

namespace art {

using Kind = Customer::Kind;

namespace {

// The head's middle line is x = 0, so the eyes lie at 27 to either side. customerHead puts the
// skull's sockets at the same 27 and 113; change them together.
constexpr double eyeX = 27, eyeY = 113, mouthY = 152;

struct Feeling {
    const char* name;
    double browInner, browOuter,
        browArch;  // pixels: how far each end of the brow is raised, and how far its middle rises above the ends
    double lidInner, lidOuter;  // pixels down from the top of the eye
    double mouth, mouthWidth;   // how far its middle hangs below the corners; half its width
};
// Mood names must match exactly. As y grows downwards, raises are subtracted: Mad puts the inner
// brow end at 88 + 13 = 101 and the outer at 90 - 7 = 83, slanting down to the nose.
constexpr Feeling feelings[] = {{"Normal", 0, 0, 7, 0, 0, 9, 17},
                                {"Irritated", -4, 0, 2, 10, 10, -2, 13},
                                {"Mad", -13, 7, 1, 12, 2, -9, 15},
                                {"Regret", 10, -5, 3, 0, 7, -6, 10}};

// The skull's eyes lie on dark sockets, so they need a light ink to stand out.
Ink lineInk(const Customer& p) {
    return p.kind == Kind::Skull ? ink(0xFFE08A) : palette::outline;
}

Ink browInk(const Customer& p) {
    return p.kind == Kind::Human && p.hair != Customer::Hair::Bald ? darker(p.hairInk, 0.35) : palette::outline;
}

void brow(Canvas& c, const Customer& p, const Feeling& feeling, double side) {
    const double usual = p.roomForHat ? 93 : 88;
    const Point inner{side * 15, usual - feeling.browInner}, outer{side * 42, usual + 2 - feeling.browOuter};
    const Point middle{side * 28, (inner.y + outer.y) / 2 - feeling.browArch};
    // With a hat the clip starts at hatEdge: Regret's inner end lies at 93 - 10 = 83, where a pen
    // 7 wide would otherwise reach up to 79.5.
    c.inside(box(-100, p.roomForHat ? hatEdge : 0, 200, 200), [&] {
        c.draw(Shape().moveTo(inner).curveTo({side * 20, middle.y - 1}, {side * 34, middle.y - 2}, outer), browInk(p),
               p.woman ? 5 : 7);
    });
}

void closedEye(Canvas& c, const Customer& p, const Feeling& feeling, double x, double side) {
    // Irritated and mad eyes are squeezed shut, the others close softly.
    const double drop = 6 - feeling.lidInner / 2;
    // x is already mirrored; side only tells which way is outwards. Normal sags with a drop of 6,
    // while Mad has a drop of 0 and an inner end 3 pixels lower.
    c.draw(Shape()
               .moveTo({x - side * 11, eyeY + feeling.lidInner / 4})
               .curveTo({x - side * 5, eyeY + drop}, {x + side * 5, eyeY + drop}, {x + side * 11, eyeY}),
           lineInk(p), 5);
    if (p.woman) c.draw(line({{x + side * 10, eyeY}, {x + side * 17, eyeY - 4}}), lineInk(p), 4);
}

void openEye(Canvas& c, const Customer& p, const Feeling& feeling, double x, double side) {
    constexpr double width = 9, height = 13;
    const double top = eyeY - height;
    const Point inner{x - side * 13, top + feeling.lidInner}, outer{x + side * 13, top + feeling.lidOuter};
    // The region under the slanted lid. Clipping to it cuts the eye off at the lid; its floor at
    // 150 lies well below the eye's lowest point, 126.
    const Shape below = polygon({inner, outer, {outer.x, 150}, {inner.x, 150}});
    c.inside(below, [&] {
        c.fill(ellipse(x, eyeY, width, height), lineInk(p));
        // This leaves only the lambda, so a skull still gets its lid line below.
        if (p.kind == Kind::Skull) return;
        // The highlights are not mirrored by side, so both eyes catch the light from the same
        // direction.
        c.fill(circle(x - 3, eyeY - 4, 3.8), palette::white);
        c.fill(circle(x + 3, eyeY + 6, 2), faded(palette::white, 0.75));
    });
    if (feeling.lidInner > 0 || feeling.lidOuter > 0) c.draw(line({inner, outer}), lineInk(p), 4);
    if (!p.woman) return;
    // A lowered lid already has its line; only a fully open eye needs this lash line.
    if (feeling.lidInner == 0 && feeling.lidOuter == 0)
        c.draw(Shape()
                   .moveTo({x - side * 9, eyeY - 10})
                   .curveTo({x - 4, top - 3}, {x + 4, top - 3}, {x + side * 10, eyeY - 8}),
               lineInk(p), 4);
    for (const double lift : {0.0, 7.0})
        c.draw(line({{x + side * 9, eyeY - 6 - lift / 2}, {x + side * 17, eyeY - 9 - lift}}), lineInk(p), 3.5);
}

}  // namespace

// Draws brows, eyes and closed mouth from the row named by mood. An unknown mood draws nothing.
void customerFace(Canvas& c, const Customer& p, const std::string& mood, bool eyesClosed) {
    for (const Feeling& feeling : feelings) {
        if (mood != feeling.name) continue;
        for (const double side : {-1.0, 1.0}) {
            brow(c, p, feeling, side);
            (eyesClosed ? closedEye : openEye)(c, p, feeling, side * eyeX, side);
        }
        // For Normal the corners lie at 147.5 and the control points at 161, so the curve sinks to
        // about 157.6. A negative mouth turns this into an arch.
        const double width = feeling.mouthWidth, corner = mouthY - feeling.mouth / 2, middle = mouthY + feeling.mouth;
        c.draw(
            Shape().moveTo({-width, corner}).curveTo({-width * 0.55, middle}, {width * 0.55, middle}, {width, corner}),
            palette::outline, 5);
        if (feeling.mouth > 0)
            for (const double side : {-1.0, 1.0})
                c.draw(line({{side * (width + 2), corner - 3}, {side * (width - 2), corner + 1}}), palette::outline, 4);
    }
}

void customerMouthSkin(Canvas& c, const Customer& p) {
    // Animals get the same lighter tint as the muzzle in customerHead, so the patch blends in.
    const bool muzzle = p.kind != Kind::Human && p.kind != Kind::Skull;
    const Shape around = p.beard ? ellipse(0, 159, 25, 13) : ellipse(0, 155, 28, 16.5);
    c.fill(around, muzzle ? lighter(p.skin, 0.5) : p.skin);
}

void customerMouth(Canvas& c, const Customer& p, int step, bool angry) {
    // Half the width, how far the jaw drops, how much of the teeth shows.
    constexpr struct {
        double width, drop, teeth;
    } mouths[] = {{14, 8, 0}, {17, 14, 4}, {18, 20, 4}, {9, 17, 0}, {21, 13, 7}, {16, 10, 3}, {8, 9, 0}, {13, 5, 0}};

    customerMouthSkin(c, p);
    // step counts from 1 and must not be lower; step 9 starts over with the first mouth.
    const auto& mouth = mouths[(step - 1) % 8];
    const double upper = 146, corner = angry ? 4 : -2;
    const Shape opening =
        Shape()
            .moveTo({-mouth.width, upper + corner})
            .curveTo({-mouth.width / 2, upper}, {mouth.width / 2, upper}, {mouth.width, upper + corner})
            .curveTo({mouth.width, upper + mouth.drop * 1.3}, {-mouth.width, upper + mouth.drop * 1.3},
                     {-mouth.width, upper + corner})
            .close();
    c.fill(opening, ink(0x7A1F2A));
    // The tongue reaches below the jaw and the teeth begin above the lip, so both are cut to the
    // opening.
    c.inside(opening, [&] {
        c.fill(ellipse(0, upper + mouth.drop * 1.05, mouth.width * 0.7, mouth.drop * 0.45), ink(0xF07A6A));
        c.fill(box(-40, upper - 10, 80, 10 + mouth.teeth), palette::white);
    });
    c.draw(opening, palette::outline, 4.5);
}

}  // namespace art
