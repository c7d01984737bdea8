/*
 * Paints the layers of a pizza and the ball of dough it starts from, each centred on 0, 0. Crust,
 * sauce and baked cheese get their colours point by point from layered noise, which smooth turns
 * into soft borders between inks; scattered spots from seeded dice follow on top. The crust scales
 * with its radius, while sauce and cheese have fixed sizes. Layers are partly see-through, so they
 * must be drawn from the bottom up: crust, sauce, cheese.
 */
#include "Motifs/Dough.h"

#include <algorithm>
#include <cmath>

namespace art {

namespace {
// Gives 0 at from, 1 at to and an eased curve between, flat at both ends; a quarter of the way
// gives about 0.16. from may be larger than to, which makes the result rise as value falls, but
// the two must differ.
double smooth(double from, double to, double value) {
    double share = std::clamp((value - from) / (to - from), 0.0, 1.0);
    return share * share * (3 - 2 * share);
}

// An uneven surface: coarse hills with finer ones on them, each layer turned so that no grid shows.
double ground(double x, double y, double size, unsigned seed) {
    // The shares are 0.62, 0.30 and 0.14, together about 1.06, so the first and coarsest layer
    // dominates.
    double sum = 0, share = 0.62;
    for (int i = 0; i < 3; ++i) {
        // 0.8 and 0.6 form a pure turn without stretching. As x and y keep the result times 2.03,
        // each layer is turned further and about twice as fine as the last.
        double u = x * 0.8 - y * 0.6, v = x * 0.6 + y * 0.8;
        x = u * 2.03;
        y = v * 2.03;
        sum += hills(u / size, v / size, seed + static_cast<unsigned>(i) * 9) * share;
        share *= 0.48;
    }
    return sum;
}

struct CrustInks {
    Ink base, rim, crest, valley, line;
};

// Chooses the set by flour and baking. Whatever is neither Raw nor Cooked gets the darkest inks,
// those of a well done pizza.
CrustInks crustInks(bool wheat, Baked baked) {
    if (baked == Baked::Raw) {
        return wheat ? CrustInks{ink(0xE0BC88), ink(0xD9B07A), ink(0xEFD3A6), ink(0xBE925C), ink(0x8A5A3C)}
                     : CrustInks{ink(0xFAEBCB), ink(0xF8E4BD), ink(0xFFF7E4), ink(0xE3C594), ink(0xA87850)};
    }
    if (baked == Baked::Cooked) {
        return wheat ? CrustInks{ink(0xCE9A5C), ink(0xB9793C), ink(0xDDAA68), ink(0x965A2C), ink(0x6A3822)}
                     : CrustInks{ink(0xF6D795), ink(0xE9A94F), ink(0xF9D58C), ink(0xC57C34), ink(0x8A4A28)};
    }
    return wheat ? CrustInks{ink(0xA9713D), ink(0x83502C), ink(0xA87344), ink(0x5C3220), ink(0x45211A)}
                 : CrustInks{ink(0xDDA658), ink(0xB36C30), ink(0xD2924C), ink(0x7A4221), ink(0x552A1C)};
}
}  // namespace

Shape crustOutline(double radius) {
    // Half of the 3 pixel pen lies outside the path, so drawing 1.5 further in keeps the line
    // within radius.
    return circle(0, 0, radius - 1.5);
}

void crust(Canvas& c, bool wheat, Baked baked, double radius) {
    CrustInks inks = crustInks(wheat, baked);
    double unit = radius / kPizzaRadius;
    Shape outline = crustOutline(radius);
    c.texture(outline, [&](double x, double y) {
        // Back to the coordinates of a full-size pizza, so that the fixed distances below and the
        // pattern fit any radius.
        double px = x / unit, py = y / unit, far = std::hypot(px, py);
        double bumps = ground(px, py, 34, 5);
        // The raised edge begins a little further in at some places than at others, as if shaped by hand.
        double start = 157 + hills(px / 42, py / 42, 3) * 4;
        // With start at 157, a point 171 from the middle gives 0.5. Values below 0 belong to the
        // flat middle.
        double across = (far - start) / (185 - start);  // 0 at the inner foot of the edge, 1 at the outer
        if (across < 0) {
            // Flat middle with soft dents; a shade where it meets the edge.
            Ink colour = mixed(inks.base, bumps > 0 ? inks.crest : inks.valley, std::abs(bumps) * 0.3);
            // The shade fades in over roughly the last 12 pixels before the edge.
            return mixed(colour, inks.valley, 0.6 * smooth(-0.42, -0.02, across));
        }
        // Half a sine wave gives the edge a round profile, highest near across = 0.48. The limit
        // of 1 keeps the sine from going negative at the outer rim.
        double height = std::sin(std::min(1.0, across * 1.05) * M_PI) + bumps * 0.35;
        // The limits are reversed: the lower the surface, the more valley colour, up to 0.75.
        Ink colour = mixed(inks.rim, inks.valley, smooth(0.75, 0.0, height) * 0.75);
        colour = mixed(colour, inks.crest, smooth(0.72, 0.98, height) * 0.85);
        if (baked != Baked::Raw) {
            // The shifted place and other seed keep the brown patches from following the bumps.
            double toast = ground(px + 300, py, 26, 31);
            colour = mixed(colour, inks.valley, smooth(0.12, 0.5, toast) * 0.65);
        }
        return colour;
    });
    // All marks below share one row of throws, so adding or removing a throw changes every mark
    // after it.
    Dice dice(wheat ? 12 : 7);
    if (wheat) {
        for (int i = 0; i < 230; ++i) {
            // The root spreads the specks evenly over the area: a throw of 0.25 lands at half the
            // radius, and a quarter of the disc lies within that. Without it they would crowd in
            // the middle.
            Point at = around(0, 0, std::sqrt(dice.next()) * 180 * unit, dice.next() * 360);
            c.fill(ellipse(at.x, at.y, 1.8 * unit, 1.1 * unit).turned(dice.next() * 180), faded(inks.line, 0.45));
        }
    }
    if (baked != Baked::Raw) {
        // Blisters on the edge; on a well done pizza they are burnt.
        int count = baked == Baked::Cooked ? 26 : 46;
        Ink brown = baked == Baked::Cooked ? ink(0xA85C28) : ink(0x3E1C17);
        for (int i = 0; i < count; ++i) {
            // Each blister gets its own slice, 360 / 26 or about 13.8 degrees when cooked, and is
            // shifted within reach of it, so they spread all round without looking regular.
            double turn = (i + dice.about(0.5)) * 360.0 / count;
            Point at = around(0, 0, (dice.between(160, 178)) * unit, turn);
            double size = dice.between(3, baked == Baked::Cooked ? 6.5 : 9) * unit;
            Shape spot = ellipse(at.x, at.y, size * 1.5, size * 0.8).turned(turn).wobbly(2 * unit, 4, 9 * unit);
            c.fill(spot, faded(brown, 0.35));
            c.fill(spot.scaled(0.6), faded(brown, 0.5));
        }
        // Faint scorch marks on the flat part: 145 stays inside the foot of the edge at about 157.
        for (int i = 0; i < (baked == Baked::Cooked ? 9 : 24); ++i) {
            Point at = around(0, 0, std::sqrt(dice.next()) * 145 * unit, dice.next() * 360);
            double size = dice.between(4, 10) * unit;
            c.fill(ellipse(at.x, at.y, size, size * 0.8).wobbly(3 * unit, 6, 12 * unit), faded(brown, 0.16));
        }
    } else {
        // Flour.
        for (int i = 0; i < 60; ++i) {
            Point at = around(0, 0, std::sqrt(dice.next()) * 178 * unit, dice.next() * 360);
            double size = dice.between(1, 3.2) * unit;
            c.fill(circle(at.x, at.y, size), faded(palette::white, 0.5));
        }
    }
    // Last, so that the line covers the rims of the marks above.
    c.draw(outline, mixed(inks.line, palette::outline, 0.5), 3);
}

Shape sauceDab(double radius, unsigned seed) {
    std::vector<Point> points;
    Dice dice(seed);
    // Fourteen points, about 25.7 degrees apart, each pulled in by up to a tenth of the radius,
    // give a round but uneven dab.
    for (int i = 0; i < 14; ++i) points.push_back(around(0, 0, radius * dice.between(0.9, 1), i * 360 / 14.0));
    return blob(points);
}

void sauce(Canvas& c, bool baked) {
    Ink base = baked ? ink(0xB92E1C) : ink(0xDD3B26), dark = baked ? ink(0x8C1E16) : ink(0xBE2A1E);
    Ink bright = baked ? ink(0xD14B29) : ink(0xF0603A);
    Shape all = sauceDab(184, 3).wobbly(3, 5, 30);
    c.texture(all, [&](double x, double y) {
        // atan2 jumps by a full turn on the left side; the whole factor 2 makes that two full sine
        // periods, so no seam shows. A fraction there would draw one.
        double far = std::hypot(x, y), turn = std::atan2(y, x);
        // The spiral left by the ladle, made uneven by `ground`.
        double spiral = std::sin(far / 7.5 - turn * 2 + ground(x, y, 45, 8) * 4);
        double lumps = ground(x, y, 22, 2);
        Ink colour = mixed(base, spiral > 0 ? bright : dark, std::abs(spiral) * 0.34);
        colour = mixed(colour, dark, smooth(0.1, 0.5, lumps) * 0.5);
        return mixed(colour, dark, smooth(165, 184, far) * 0.6);
    });
    Dice dice(5);
    for (int i = 0; i < 130; ++i) {
        Point at = around(0, 0, std::sqrt(dice.next()) * 172, dice.next() * 360);
        // Every third fleck is green in both states; the rest are light streaks when raw and dark
        // dots when baked.
        if (i % 3 == 0) {
            c.fill(ellipse(at.x, at.y, dice.between(2, 4), 1.3).turned(dice.next() * 180), faded(ink(0x4A6B2C), 0.75));
        } else if (!baked) {
            c.fill(ellipse(at.x, at.y, dice.between(3, 8), 2).turned(dice.next() * 180), faded(ink(0xFFB08C), 0.35));
        } else {
            c.fill(circle(at.x, at.y, dice.between(2, 5)), faded(ink(0x6E1712), 0.35));
        }
    }
}

void cheese(Canvas& c, bool baked) {
    Dice dice(21);
    Shape all = circle(0, 0, 183);
    if (!baked) {
        // Grated: what lies below shines through the gaps.
        auto shred = [&](double x, double y, double length, Ink colour) {
            double turn = dice.next() * 360, bend = dice.about(6);
            // The ends lie opposite each other around x, y, and the middle is pushed sideways by
            // bend, which makes the shred curved.
            Point from = around(x, y, length / 2, turn), to = around(x, y, length / 2, turn + 180);
            Shape strand = curve({from, around(x, y, bend, turn + 90), to});
            // Shadow, strand and highlight are drawn per shred, so each one also casts its shadow
            // on those below.
            c.draw(strand.moved(0.6, 1.4), faded(ink(0xB8742E), 0.3), 7.6);
            c.draw(strand, colour, 6.6);
            c.draw(strand.moved(-0.8, -1), faded(palette::white, 0.4), 1.6);
        };
        constexpr Ink kInks[] = {ink(0xFFF1C6), ink(0xFFE9AC), ink(0xFFDF8E), ink(0xFFEDBA), ink(0xFCD678)};
        // A shred centred at 182 can reach 13 pixels further, so the clip keeps the edge round at
        // 183.
        c.inside(all, [&] {
            c.fill(all, faded(ink(0xF9DC8E), 0.6));
            for (int i = 0; i < 1900; ++i) {
                Point at = around(0, 0, std::sqrt(dice.next()) * 182, dice.next() * 360);
                shred(at.x, at.y, dice.between(12, 26), kInks[dice.below(5)]);
            }
        });
        return;
    }
    Ink base = ink(0xFFD873), bright = ink(0xFFEDB0), deep = ink(0xF0A93C), brown = ink(0xC97428);
    c.texture(all, [&](double x, double y) {
        double bubbles = ground(x, y, 40, 14), spots = ground(x + 500, y, 30, 41);
        Ink colour = mixed(base, bubbles > 0 ? bright : deep, std::min(1.0, std::abs(bubbles) * 1.3) * 0.75);
        colour = mixed(colour, brown, smooth(0.3, 0.62, spots) * 0.7);
        colour = mixed(colour, deep, smooth(160, 183, std::hypot(x, y)) * 0.6);
        // Where the cheese has spread thin, the sauce shimmers through.
        double thin = smooth(0.34, 0.56, -ground(x, y + 700, 36, 77));
        // At its thinnest the cheese keeps 0.38 of its cover, so the sauce must already be
        // painted.
        return faded(colour, 1 - thin * 0.62);
    });
    for (int i = 0; i < 46; ++i) {
        Point at = around(0, 0, std::sqrt(dice.next()) * 165, dice.next() * 360);
        double size = dice.between(4, 11);
        Shape bubble = ellipse(at.x, at.y, size, size * 0.85).wobbly(2, 5, 10);
        c.fill(bubble, faded(bright, 0.55));
        c.draw(bubble, faded(deep, 0.55), 1.6);
        c.gloss(at.x - size * 0.3, at.y - size * 0.3, size * 0.7, size * 0.4, -35, 0.7);
    }
}

void doughBall(Canvas& c, double width, double height, bool wheat, int shape) {
    Ink base = wheat ? ink(0xD3A670) : ink(0xFBEACB);
    // Leaves 2 pixels on each side, room for the outer half of the 3 pixel outline: a width of 100
    // gives w = 48.
    double w = width / 2 - 2, h = height / 2 - 2;
    // Only shape 2 gets the first outline; any other number gets the second. The fold below is
    // mirrored to match.
    Shape ball = shape == 2 ? blob({{0, -h},
                                    {w * 0.72, -h * 0.72},
                                    {w, h * 0.1},
                                    {w * 0.7, h * 0.85},
                                    {0, h},
                                    {-w * 0.78, h * 0.8},
                                    {-w, 0},
                                    {-w * 0.62, -h * 0.78}})
                            : blob({{w * 0.1, -h},
                                    {w * 0.8, -h * 0.6},
                                    {w, h * 0.25},
                                    {w * 0.6, h * 0.92},
                                    {-w * 0.1, h},
                                    {-w * 0.82, h * 0.72},
                                    {-w, -h * 0.1},
                                    {-w * 0.55, -h * 0.85}});
    Ink outline = mixed(palette::outline, base, wheat ? 0.12 : 0.3);
    c.body(ball, Fill::round({-w * 0.25, -h * 0.3}, w * 1.5, {lighter(base, 0.5), base, darker(base, 0.16)}),
           {.line = 3, .shade = 0.25, .light = 0.6, .depth = height * 0.1, .outline = outline});
    // The fold where the ball was closed.
    double side = shape == 2 ? -1 : 1;
    c.draw(curve({{side * w * 0.1, h * 0.1}, {side * w * 0.35, h * 0.02}, {side * w * 0.55, h * 0.22}}),
           faded(outline, 0.55), 2.2);
    c.draw(curve({{side * w * 0.3, h * 0.3}, {side * w * 0.42, h * 0.24}}), faded(outline, 0.4), 2);
    c.gloss(-w * 0.4, -h * 0.5, w * 0.5, h * 0.26, -25, 0.7);
    if (wheat) {
        // The seed is the shape's number, so each shape keeps its own pattern of bran specks.
        Dice dice(static_cast<unsigned>(shape));
        for (int i = 0; i < 26; ++i) {
            // Thrown within 0.85 of a unit circle and then stretched by w and h, so the specks
            // follow the ball's proportions and keep clear of its rim.
            Point at = around(0, 0, std::sqrt(dice.next()) * 0.85, dice.next() * 360);
            c.fill(circle(at.x * w, at.y * h, width * 0.011), faded(ink(0x7A4A2C), 0.6));
        }
    }
}

}  // namespace art
