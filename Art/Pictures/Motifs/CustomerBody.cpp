// Clothes and arms of a customer. The counter hides everything below y = 455.
#include <algorithm>
#include <cmath>

#include "Motifs/CustomerParts.h"

namespace art {

using Arms = Customer::Arms;
using Print = Customer::Print;
using Wear = Customer::Wear;

namespace {

// Lower than the canvas, which is 520 high, so the bottom outline of the clothes never shows.
constexpr double hem = 560;

// Runs up the left side, across the neck opening at y = 196 and down the right side with the same
// numbers mirrored. The control points on both sides of the waist share its x, which keeps the
// contour smooth there; keep that when changing a curve.
Shape torso(const CustomerFrame& f) {
    Shape shape = Shape().moveTo({-f.hip, hem});
    shape.curveTo({-f.hip, 460}, {-f.waist, 430}, {-f.waist, 372})
        .curveTo({-f.waist, 330}, {-f.shoulder, 290}, {-f.shoulder, 254});
    shape.curveTo({-f.shoulder + 2, 218}, {-42, 212}, {-24, 196}).lineTo({24, 196});
    shape.curveTo({42, 212}, {f.shoulder - 2, 218}, {f.shoulder, 254})
        .curveTo({f.shoulder, 290}, {f.waist, 330}, {f.waist, 372});
    return shape.curveTo({f.waist, 430}, {f.hip, 460}, {f.hip, hem}).close();
}

void print(Canvas& c, const Customer& p) {
    switch (p.print) {
        case Print::Plain:
            break;
        case Print::Stripes:
            // The prints spread wider than any torso and rely on the caller to clip them to the
            // clothes or a sleeve.
            for (double y = 236; y < hem; y += 42) c.fill(box(-180, y, 360, 19), p.second);
            break;
        case Print::Dots:
            // Nine dots to a row, with every other row shifted by half a gap. Dot 10 is column 1
            // of row 1: x = -170 + 42 + 21 = -107, y = 222 + 34 = 256.
            for (int i = 0; i < 90; ++i)
                c.fill(circle(-170 + i % 9 * 42 + i / 9 % 2 * 21, 222 + i / 9 * 34, 6.5), p.second);
            break;
        case Print::Checks:
            for (int i = 0; i < 9; ++i) {
                c.fill(box(-176.0 + i * 42, 190, 12, 400), faded(p.second, 0.55));
                c.fill(box(-180, 222.0 + i * 42, 360, 12), faded(p.second, 0.55));
            }
            break;
        case Print::Flowers:
            for (int i = 0; i < 48; ++i) {
                // Seven flowers to a row, odd rows shifted by 27, half of the 54 between
                // neighbours. Five petals, 72 degrees apart, go round each centre, which is
                // painted last to cover where they meet.
                const double x = -168 + i % 7 * 54 + i / 7 % 2 * 27, y = 226 + i / 7 * 44;
                for (int leaf = 0; leaf < 5; ++leaf) {
                    const Point at = around(x, y, 6.5, leaf * 72);
                    c.fill(circle(at.x, at.y, 4.6), p.second);
                }
                c.fill(circle(x, y, 3.6), palette::gold);
            }
            break;
    }
}

// ======== Arms

// Adds half a circle, which rounds off the arm at the shoulder.
void shoulderCap(std::vector<Point>& points, Point middle, Point start) {
    const Point reach{start.x - middle.x, start.y - middle.y};
    for (int i = 1; i < 8; ++i) {
        const double turn = M_PI * i / 8;
        points.push_back({middle.x + reach.x * std::cos(turn) - reach.y * std::sin(turn),
                          middle.y + reach.x * std::sin(turn) + reach.y * std::cos(turn)});
    }
}

// Follows a quadratic curve and collects points on both sides of it. `bend` only pulls the curve
// and does not lie on it: halfway, the curve is a quarter `from`, half `bend` and a quarter `to`.
Shape limb(Point from, Point bend, Point to, double width, double endWidth) {
    constexpr int steps = 16;
    std::vector<Point> left, right;
    for (int i = 0; i <= steps; ++i) {
        const double t = double(i) / steps, s = 1 - t;
        const Point at{s * s * from.x + 2 * s * t * bend.x + t * t * to.x,
                       s * s * from.y + 2 * s * t * bend.y + t * t * to.y};
        const Point along{s * (bend.x - from.x) + t * (to.x - bend.x), s * (bend.y - from.y) + t * (to.y - bend.y)};
        // Half the width at this place, already divided by the length of `along`, so that
        // multiplying by `along` gives the right offset. From 40 to 30 wide, the middle is 35, or
        // 17.5 to each side. The lower limit of 1 prevents a division by zero when points
        // coincide.
        const double half = (width + (endWidth - width) * t) / 2 / std::max(1.0, std::hypot(along.x, along.y));
        left.push_back({at.x + along.y * half, at.y - along.x * half});
        right.push_back({at.x - along.y * half, at.y + along.x * half});
    }
    // The right side is added backwards, so the outline goes down one side and up the other
    // without crossing itself. That leaves `right.front()` as the last point, as `shoulderCap`
    // requires.
    left.insert(left.end(), right.rbegin(), right.rend());
    shoulderCap(left, from, right.front());
    return polygon(left);
}

bool bareArms(const Customer& p) {
    return p.wear == Wear::Tee || (p.wear == Wear::Dress && !p.old);
}

// Under a vest, `top` is the colour of the vest itself, so the sleeves take the shirt's colour
// from `second`.
Ink sleeveInk(const Customer& p) {
    return p.wear == Wear::Vest ? p.second : p.top;
}

void part(Canvas& c, const Customer& p, const Shape& shape, bool bare) {
    c.body(shape, bare ? p.skin : sleeveInk(p), {.line = 4.5, .depth = 5});
    // Skin and plain cloth are finished here. Otherwise print and pattern go on inside the shape,
    // and the outline is repeated because they cover its inner half.
    if (bare || (p.print == Print::Plain && !p.pattern)) return;
    c.inside(shape, [&] {
        print(c, p);
        if (p.pattern) p.pattern(c);
    });
    c.draw(shape, palette::outline, 4.5);
}

void hand(Canvas& c, Ink skin, Point at, double size, double side) {
    // The thumb comes first so that the palm covers its root. It points to the body's middle: for
    // the right hand, `side` 1, it lies to the left.
    c.body(ellipse(at.x - side * size * 0.5, at.y - size * 0.55, size * 0.34, size * 0.55).turned(side * 30), skin,
           {.line = 4, .depth = 2});
    c.body(circle(at.x, at.y, size), skin, {.line = 4.5, .depth = 4});
    for (const double y : {-0.2, 0.3})
        c.draw(line({{at.x - size * 0.1, at.y + size * y}, {at.x + size * 0.5, at.y + size * y}}),
               faded(palette::outline, 0.45), 3);
}

void openHand(Canvas& c, Ink skin, Point at, double size) {
    Shape fingers;
    for (const double turn : {-62.0, -14.0, 8.0, 30.0})
        fingers.add(box(at.x - size * 0.27, at.y - size * 1.7, size * 0.54, size * 1.6, size * 0.27).turned(turn, at));
    // Outline of the fingers, then the palm, then the fingers' fill: the last step wipes out the
    // palm's outline at their roots, so hand and fingers become one shape.
    c.draw(fingers, palette::outline, 8.5);
    c.body(circle(at.x, at.y, size), skin, {.line = 4.5, .depth = 4});
    c.fill(fingers, skin);
}

// Gives a vector of length 1. Two equal points give 0, 0 instead of a division by zero, because
// the length is at least 0.001.
Point direction(Point from, Point to) {
    const double length = std::max(0.001, std::hypot(to.x - from.x, to.y - from.y));
    return {(to.x - from.x) / length, (to.y - from.y) / length};
}

struct Reach {
    Point shoulder, elbow, hand;
    bool bent, inFront;  // `bent`: has a corner at the elbow; `inFront`: the lower arm lies over the body
};

Reach reach(const CustomerFrame& f, Arms arms, bool holds, double side) {
    // How far the elbow must stay out to clear the body at its widest. A usual man has max(79 + 6,
    // 68 + 12) = 85; a stout one, whose waist decides, has max(96, 118) = 118.
    const double out = std::max(f.shoulder + 6, f.waist + 12);
    const Point shoulder{side * (f.shoulder - f.arm * 0.42), 250};
    // Holding something overrides the chosen pose. The hand's place, 74, 398, is tied to the
    // origin 72, 380 in `lowerArm`: the difference is the 2, 18 that the held things are drawn
    // for. Change both together.
    if (holds) return {shoulder, {side * (out + 10), 436}, {side * 74, 398}, true, true};
    switch (arms) {
        case Arms::Hip:
            // One-sided poses apply to the right arm only; the left one leaves the switch and
            // hangs down.
            if (side < 0) break;
            [[fallthrough]];
        case Arms::Hips:
            // The hand ends 12 inside the waist and `inFront` is false, so the clothes cover it
            // and no hand is drawn.
            return {shoulder, {side * (out + 32), 356}, {side * (f.waist - 12), 424}, true, false};
        case Arms::Folded:
            return {shoulder, {side * (out + 8), 424}, {side * 15, 428}, true, true};
        case Arms::Strap:
            if (side < 0) break;
            return {shoulder, {side * (out + 12), 404}, {side * 45, 312}, true, true};
        case Arms::Wave:
            if (side < 0) break;
            return {shoulder, {side * (out + 28), 338}, {side * (out + 44), 224}, true, true};
        default:
            break;
    }
    // A hanging arm runs down to the hem, out of the picture, which is why it needs no hand
    // either.
    return {shoulder, {side * (out + 6), 400}, {side * std::max(out, f.hip + 10), hem}, false, false};
}

// A straight upper arm, a round elbow, a straight lower arm.
Shape bentArm(const Reach& r, double width, double endWidth) {
    const Point upper = direction(r.shoulder, r.elbow), lower = direction(r.elbow, r.hand);
    const double half = width / 2, endHalf = endWidth / 2;
    // 1 when the arm bends clockwise: seen from the shoulder, the elbow's outer side is on the left then.
    const double outer = upper.x * lower.y - upper.y * lower.x > 0 ? 1 : -1;
    // A positive `distance` is always the elbow's outer side, whichever way the arm bends, so the
    // points below need no separate cases for left and right.
    const auto beside = [&](Point at, Point along, double distance) {
        return Point{at.x + along.y * distance * outer, at.y - along.x * distance * outer};
    };
    std::vector<Point> points{beside(r.shoulder, upper, half)};
    // Eleven points fan out from the upper arm's direction to the lower arm's, each made length 1
    // again, so the elbow is rounded at a constant distance of `half`.
    for (int i = 0; i <= 10; ++i) {
        const double t = i / 10.0;
        const Point mix{upper.x * (1 - t) + lower.x * t, upper.y * (1 - t) + lower.y * t};
        points.push_back(beside(r.elbow, direction({0, 0}, mix), half));
    }
    points.push_back(beside(r.hand, lower, endHalf));
    points.push_back(beside(r.hand, lower, -endHalf));
    // The inner corner at the elbow, at a limited distance: on a sharply bent arm it would lie far away.
    const Point inner = direction({0, 0}, {lower.x - upper.x, lower.y - upper.y});
    const double sine = std::abs(upper.x * inner.y - upper.y * inner.x);
    // The two inner edges meet at `half` divided by the sine of half the elbow's angle. At a right
    // angle that is half / 0.707, about 1.41 times `half`. The limit of 1.8 takes over once the
    // sine falls below about 0.56.
    const double corner = std::min(half / std::max(sine, 0.3), half * 1.8);
    points.push_back({r.elbow.x + inner.x * corner, r.elbow.y + inner.y * corner});
    points.push_back(beside(r.shoulder, upper, -half));
    // `shoulderCap` turns one way only. With `outer` at -1 the last point is on the opposite side,
    // and the half circle would run into the arm instead of around the shoulder.
    if (outer > 0) shoulderCap(points, r.shoulder, points.back());
    return polygon(points);
}

Point between(Point a, Point b, double share) {
    return {a.x + (b.x - a.x) * share, a.y + (b.y - a.y) * share};
}

void arm(Canvas& c, const Customer& p, const CustomerFrame& f, const Reach& r) {
    const bool bare = bareArms(p);
    // A bare arm is thinner than a sleeve, so the short sleeve drawn over it stands off: for an
    // arm of 38, skin about 31 wide under cloth that widens from 38 to 47.5.
    const double width = bare ? f.arm * 0.82 : f.arm;
    part(c, p, r.bent ? bentArm(r, width, width * 0.84) : limb(r.shoulder, r.elbow, r.hand, width, width * 0.92), bare);
    if (!bare) return;
    // The sleeve ends halfway to the elbow. Its bend is the midpoint of its own line, which keeps
    // it straight.
    const Point end = between(r.shoulder, r.elbow, 0.5);
    part(c, p, limb(r.shoulder, between(r.shoulder, end, 0.5), end, f.arm, f.arm * 1.25), false);
}

// Draws the arm once more, over the clothes, but only what lies beyond the elbow; then the hand and what it holds.
void lowerArm(Canvas& c, const Customer& p, const CustomerFrame& f, const Reach& r, double side, bool holds) {
    const Point toShoulder = direction(r.elbow, r.shoulder), toHand = direction(r.elbow, r.hand);
    // The line that halves the elbow's angle, and the side of it on which the hand is.
    const Point half = direction({0, 0}, {toShoulder.x + toHand.x, toShoulder.y + toHand.y});
    const double turn = half.x * toHand.y - half.y * toHand.x > 0 ? 1 : -1;
    const auto at = [&](double along, double across) {
        return Point{r.elbow.x + half.x * along - half.y * across * turn,
                     r.elbow.y + half.y * along + half.x * across * turn};
    };
    const double left = std::min(r.elbow.x, r.hand.x) - f.arm, right = std::max(r.elbow.x, r.hand.x) + f.arm,
                 top = std::min(r.elbow.y, r.hand.y) - f.arm;
    // The box keeps the repeat near the lower arm, and the half plane inside it cuts along the
    // elbow's line. Drawing the whole `arm` again with the same arguments makes both copies match
    // exactly, prints included.
    c.inside(box(left, top, right - left, hem - top), [&] {
        c.inside(polygon({at(-300, 0), at(300, 0), at(300, 400), at(-300, 400)}), [&] { arm(c, p, f, r); });
    });
    // Painted between the arm and the hand, so the fingers close over the thing held.
    if (holds) c.at(72, 380, 1, 0, [&] { p.holds(c); });
    const Ink skin = p.gloves ? palette::white : p.skin;
    // Thin arms still get a visible hand: a child's 28 * 0.46 is about 12.9 and is raised to 15.
    const double size = std::max(15.0, f.arm * 0.46);
    if (p.arms == Arms::Wave && !holds && side > 0) return openHand(c, skin, r.hand, size);
    hand(c, skin, r.hand, size, side);
}

// ======== Clothes

void collar(Canvas& c, Ink ink) {
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{0, 218}, {side * 28, 190}, {side * 44, 214}, {side * 20, 244}}, 4), ink,
               {.line = 4, .depth = 3});
}

void neckline(Canvas& c, Ink ink, double depth) {
    // The curve sinks three quarters of `depth`: 26 brings the middle to y = 219.5, and 40, for a
    // dress, to 230.
    const Shape line = Shape().moveTo({-31, 200}).curveTo({-20, 200 + depth}, {20, 200 + depth}, {31, 200});
    c.draw(line, palette::outline, 15);
    c.draw(line, ink, 7);
}

// Draws the front of a jacket or suit, and what is worn under it.
void lapels(Canvas& c, const Customer& p, const CustomerFrame& f) {
    const bool suit = p.wear == Wear::Suit;
    // A suit closes at y = 340, below which a seam and two buttons follow. A jacket stays open
    // down to the hem, by 0.4 of the waist but at most 30 to each side: 27.2 for a waist of 68.
    const double open = suit ? 0 : std::min(30.0, f.waist * 0.4), end = suit ? 340 : hem;
    c.body(polygon({{-26, 194}, {26, 194}, {open + 2, end}, {-open - 2, end}}, 2), p.second, {.line = 4, .depth = 4});
    if (suit) {
        if (!p.bowTie)
            c.body(polygon({{-9, 210}, {9, 210}, {6, 226}, {12, 296}, {0, 312}, {-12, 296}, {-6, 226}}, 2),
                   ink(0xB92A3A), {.line = 3.5, .depth = 3});
        c.draw(line({{0, 340}, {0, hem}}), palette::outline, 4);
        for (const double y : {362.0, 402.0}) c.fill(circle(9, y, 4.5), palette::outline);
    } else {
        neckline(c, lighter(p.second, 0.2), 22);
    }
    for (const double side : {-1.0, 1.0}) {
        const Shape lapel = polygon(
            {{side * 24, 192}, {side * 50, 214}, {side * 46, 258}, {side * (open + 3), 342}, {side * 20, 244}}, 4);
        c.body(lapel, lighter(p.top, 0.12), {.line = 4, .depth = 4});
        // The lapels are fresh cloth over the finished body, so the pattern must be put on them
        // again, and their outline after it.
        if (p.pattern) {
            c.inside(lapel, [&] { p.pattern(c); });
            c.draw(lapel, palette::outline, 4);
        }
        c.draw(line({{side * (open + 16), 408}, {side * (f.waist - 12), 402}}), palette::outline, 4);
    }
    if (!p.bowTie) return;
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{0, 217}, {side * 36, 202}, {side * 36, 244}, {0, 229}}, 5), palette::alert, customerLook);
    c.body(circle(0, 223, 9), palette::alert, {.line = 4, .depth = 2});
}

// Expects to run inside the torso's clip: several shapes here, such as the apron's ties and the
// trousers, are deliberately wider than the body and get their side edges from it.
void overTheFront(Canvas& c, const Customer& p, const CustomerFrame& f) {
    switch (p.wear) {
        case Wear::Overalls: {
            // Narrow shoulders shrink the bib: a child's 54 gives 38, a usual man's 79 reaches the
            // limit of 58.
            const double width = std::min(58.0, f.shoulder - 16);
            c.body(box(-width, 296, width * 2, 290, 12), p.second, customerLook);
            c.body(box(-f.hip - 20, 410, f.hip * 2 + 40, 200, 6), p.second, customerLook);
            // Covers the upper outline of the trousers at y = 410 where it would cross the bib, so
            // that both look like one piece.
            c.fill(box(-width + 3, 396, width * 2 - 6, 40), p.second);
            c.draw(box(-26, 326, 52, 44, 8), faded(palette::outline, 0.7), 4);
            for (const double side : {-1.0, 1.0}) {
                const Shape strap = line({{side * (width - 16), 310}, {side * (width - 12), 190}});
                c.draw(strap, palette::outline, 25);
                c.draw(strap, p.second, 16);
                c.body(circle(side * (width - 16), 312, 8), palette::gold, {.line = 3, .depth = 2});
            }
            break;
        }
        case Wear::Apron: {
            const double width = std::min(60.0, f.waist - 6);
            for (const double side : {-1.0, 1.0}) {
                c.draw(line({{side * (width - 12), 276}, {side * 26, 196}}), palette::outline, 18);
                c.draw(line({{side * (width - 12), 276}, {side * 26, 196}}), p.second, 10);
            }
            // The ties lie at y = 372, the height of the waist, and come before the apron's front,
            // which then hides their middle.
            c.draw(line({{-130, 372}, {130, 372}}), palette::outline, 16);
            c.draw(line({{-130, 372}, {130, 372}}), p.second, 8);
            c.body(box(-width, 268, width * 2, 310, 16), p.second, customerLook);
            c.draw(box(-34, 388, 68, 70, 10), faded(palette::outline, 0.65), 4);
            break;
        }
        case Wear::Vest:
            for (double y = 300; y < hem; y += 40)
                for (int i = -2; i <= 2; ++i)
                    c.draw(polygon({{i * 42.0, y - 14}, {i * 42.0 + 13, y}, {i * 42.0, y + 14}, {i * 42.0 - 13, y}}),
                           faded(lighter(p.top, 0.6), 0.5), 4);
            break;
        case Wear::Fur:
            for (int i = 0; i < 18; ++i) {
                const double x = -76 + i % 5 * 38 + i / 5 % 2 * 19, y = 252 + i / 5 * 52;
                c.draw(curve({{x - 8, y}, {x, y + 12}, {x + 8, y}}), faded(palette::outline, 0.45), 4);
            }
            c.fill(ellipse(0, 360, f.waist * 0.62, 120), faded(lighter(p.top, 0.5), 0.55));
            break;
        case Wear::Dress:
            c.draw(curve({{-f.waist - 4, 368}, {0, 378}, {f.waist + 4, 368}}), palette::outline, 15);
            c.draw(curve({{-f.waist - 4, 368}, {0, 378}, {f.waist + 4, 368}}), darker(p.top, 0.25), 7);
            // Three folds, at the left, middle and right. Scaling x by the waist at the top and by
            // the hip at the bottom makes them spread with the skirt.
            for (const double x : {-0.5, 0.0, 0.5})
                c.draw(curve({{x * f.waist, 392}, {x * f.waist * 1.15, 430}, {x * f.hip * 1.3, 520}}),
                       faded(palette::outline, 0.35), 4);
            break;
        default:
            break;
    }
}

// Runs after the torso's clip has ended, because collars may stand out past the clothes: the
// cape's reaches up to y = 152, while the torso begins at 196.
void collars(Canvas& c, const Customer& p, const CustomerFrame& f) {
    switch (p.wear) {
        case Wear::Suit:
        case Wear::Jacket:
            lapels(c, p, f);
            break;
        case Wear::Shirt:
            for (const double x : {-7.0, 7.0}) c.draw(line({{x, 240}, {x, hem}}), faded(palette::outline, 0.35), 3);
            for (const double y : {262.0, 306.0, 350.0, 394.0, 438.0}) c.fill(circle(0, y, 4.5), palette::outline);
            if (!p.woman) {
                c.draw(Shape()
                           .moveTo({22, 292})
                           .lineTo({54, 292})
                           .lineTo({54, 324})
                           .lineTo({38, 334})
                           .lineTo({22, 324})
                           .close(),
                       faded(palette::outline, 0.6), 3.5);
            }
            collar(c, p.second);
            break;
        case Wear::Apron:
        case Wear::Overalls:
            // Here `second` is the colour of the apron or overalls, so the shirt's collar is
            // derived from `top`.
            collar(c, lighter(p.top, 0.25));
            break;
        case Wear::Vest:
            c.body(polygon({{-30, 194}, {30, 194}, {0, 286}}, 3), p.second, {.line = 4.5, .depth = 4});
            collar(c, p.second);
            break;
        case Wear::Hood:
            c.body(blob({{-46, 202}, {-30, 190}, {0, 214}, {30, 190}, {46, 202}, {34, 236}, {0, 246}, {-34, 236}}),
                   darker(p.top, 0.14), {.line = 4.5, .depth = 5});
            for (const double side : {-1.0, 1.0}) {
                c.draw(line({{side * 15, 240}, {side * 17, 284}}), palette::outline, 8);
                c.draw(line({{side * 15, 240}, {side * 17, 282}}), p.second, 4);
            }
            c.draw(Shape().moveTo({-46, 460}).lineTo({-34, 404}).lineTo({34, 404}).lineTo({46, 460}),
                   faded(palette::outline, 0.7), 4);
            break;
        case Wear::Robe:
            c.body(polygon({{-34, 192}, {34, 192}, {13, 290}, {13, hem}, {-13, hem}, {-13, 290}}, 3), p.second,
                   {.line = 4, .depth = 3});
            // A patch of skin laid over the robe's front panel makes the open neck; it has to come
            // after the panel.
            c.body(polygon({{-20, 190}, {20, 190}, {0, 232}}, 2), darker(p.skin, 0.08), {.line = 4, .depth = 3});
            for (const double side : {-1.0, 1.0})
                c.draw(curve({{side * f.waist * 0.6, 330}, {side * f.waist * 0.56, 410}, {side * f.hip * 0.64, 520}}),
                       faded(palette::outline, 0.35), 4);
            break;
        case Wear::Cape:
            c.body(polygon({{-24, 194}, {24, 194}, {12, 300}, {-12, 300}}, 3), palette::white, {.line = 4, .depth = 3});
            for (const double side : {-1.0, 1.0})
                c.body(polygon({{side * 8, 232}, {side * 66, 152}, {side * 92, 236}, {side * 40, 264}}, 7), p.second,
                       customerLook);
            c.body(circle(0, 240, 12), palette::gold, {.line = 4, .depth = 3});
            break;
        case Wear::Dress:
        case Wear::Tee:
        case Wear::Jumper:
            neckline(c, p.second, p.wear == Wear::Dress ? 40 : 26);
            break;
        case Wear::Fur:
            c.draw(curve({{-34, 204}, {0, 226}, {34, 204}}), palette::outline, 18);
            c.draw(curve({{-34, 204}, {0, 226}, {34, 204}}), p.second, 10);
            c.body(circle(0, 238, 10), palette::gold, {.line = 3.5, .depth = 2});
            break;
    }
}

// Cloth, print, pattern and front pieces are built up inside the outline, which is then drawn
// again over their cut edges. Collars come last, unclipped.
void clothes(Canvas& c, const Customer& p, const CustomerFrame& f) {
    const Shape body = torso(f);
    c.body(body, p.top, {.line = 4.5, .depth = 11});
    c.inside(body, [&] {
        print(c, p);
        if (p.pattern) p.pattern(c);
        overTheFront(c, p, f);
    });
    c.draw(body, palette::outline, 4.5);
    collars(c, p, f);
}

}  // namespace

void customerBody(Canvas& c, const Customer& p) {
    const CustomerFrame f = customerFrame(p);
    // Only the right arm can hold something, so the left is always placed by the pose alone.
    const Reach left = reach(f, p.arms, false, -1), right = reach(f, p.arms, p.holds != nullptr, 1);
    // Whole arms go behind the clothes, which hide the shoulder joints and the foot of the neck.
    // Hair falls over the clothes, and lower arms that cross the body are repeated on top of
    // everything.
    arm(c, p, f, left);
    arm(c, p, f, right);
    c.body(box(-21, 160, 42, 56, 14), darker(p.skin, 0.12), {.line = 4.5, .depth = 5});
    clothes(c, p, f);
    if (p.onChest) p.onChest(c);
    onCustomersHead(c, p, [&] { customerHairOnShoulders(c, p); });
    if (left.inFront) lowerArm(c, p, f, left, -1, false);
    if (right.inFront) lowerArm(c, p, f, right, 1, p.holds != nullptr);
}

void customerSuit(Canvas& c, const Customer& p) {
    // Works on a copy, dressed in a plain suit. Build, hair and bow tie stay the customer's, so
    // the layer still fits the same person.
    Customer reader = p;
    reader.wear = Wear::Suit;
    reader.top = ink(0x46548C);
    reader.second = palette::white;
    reader.print = Print::Plain;
    reader.pattern = nullptr;
    // The suit is a little wider than the customer's own clothes, to hide them.
    CustomerFrame f = customerFrame(p);
    for (double* width : {&f.shoulder, &f.waist, &f.hip}) *width += 5;
    f.arm += 8;
    // `customer` moves the whole drawing down by `lower`, so it is subtracted here to keep the
    // desk at y = 403 of the picture. For a child, `desk` is 403 - 24 = 379.
    const double out = std::max(f.shoulder + 6, f.waist + 12), desk = 403 - f.lower;
    // The clothes end at the desk, but a little lower between the arms, where the hands cover them.
    const Shape aboveDesk = polygon(
        {{-200, 0}, {200, 0}, {200, desk}, {60, desk}, {60, desk + 16}, {-60, desk + 16}, {-60, desk}, {-200, desk}});
    c.inside(aboveDesk, [&] {
        for (const double side : {-1.0, 1.0})
            part(c, reader,
                 limb({side * (f.shoulder - 16), 250}, {side * (out + 2), 340}, {side * (out + 8), 440}, f.arm, f.arm),
                 false);
        clothes(c, reader, f);
        onCustomersHead(c, p, [&] { customerHairOnShoulders(c, p); });
    });
    c.shadow(box(-out - 16, desk + 4, 2 * out + 32, 44, 22), 2, 5, 5, 0.25);
    for (const double side : {-1.0, 1.0}) {
        const double edge = out + 5 + f.arm / 2;
        // The path is left open on purpose of the drawing order: filling covers the whole sleeve,
        // but the stroke leaves no line between the last point and the first, where the forearm
        // joins the upper arm.
        const Shape lying = Shape()
                                .moveTo({side * edge, desk - 2})
                                .curveTo({side * (edge + 4), desk + 34}, {side * (edge - 10), desk + 46},
                                         {side * (edge - 40), desk + 46})
                                .lineTo({side * 40, desk + 46})
                                .lineTo({side * 40, desk - 8})
                                .lineTo({side * (edge - f.arm), desk - 22});
        c.fill(lying, reader.top);
        c.draw(lying, palette::outline, 4.5);
        // The cuff spans x = 35 to 49 and covers the sleeve's end at 40.
        c.body(box(side * 42 - 7, desk - 10, 14, 58, 4), palette::white, {.line = 4, .depth = 3});
    }
    // Centres at 16 to each side with a radius of 21 make the hands overlap by 10 in the middle.
    // They are drawn last, over cuffs and clothes, and the right one lies on top.
    for (const double side : {-1.0, 1.0}) hand(c, p.skin, {side * 16, desk + 20}, 21, -side);
}

}  // namespace art
