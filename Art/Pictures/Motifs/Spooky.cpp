/*
 * Paints Halloween things around their own origin, so callers place them by moving the canvas
 * first; the candle, the flame and the stars take positions in the space of the caller instead.
 * Nothing is kept between calls, and the stars come from a fixed seed.
 */
#include "Motifs/Spooky.h"

namespace art {

Shape batShape() {
    // Runs from the middle of the belly round the left wing and the ears, then back along the
    // right wing with the same numbers mirrored. Change both halves together.
    return Shape()
        .moveTo({0, 6})
        .curveTo({-8, 0}, {-14, 2}, {-18, 9})
        .curveTo({-22, 2}, {-30, 2}, {-36, 8})
        .curveTo({-34, -8}, {-22, -14}, {-6, -6})
        .lineTo({-5, -14})
        .lineTo({0, -9})
        .lineTo({5, -14})
        .lineTo({6, -6})
        .curveTo({22, -14}, {34, -8}, {36, 8})
        .curveTo({30, 2}, {22, 2}, {18, 9})
        .curveTo({14, 2}, {8, 0}, {0, 6})
        .close();
}

void bat(Canvas& c, Ink ink) {
    c.body(batShape(), ink, {.line = 2, .light = 0.2, .depth = 2});
    for (double side : {-2.5, 2.5}) c.fill(circle(side, -5, 1.4), palette::lemon);
}

void pumpkinFace(Canvas& c, Ink light) {
    for (double side : {-1.0, 1.0}) c.fill(polygon({{side * 7, -24}, {side * 19, -24}, {side * 14, -33}}, 1), light);
    c.fill(polygon({{-20, -18}, {-8, -14}, {0, -17}, {8, -14}, {20, -18}, {10, -6}, {0, -9}, {-10, -6}}, 1), light);
}

void carvedPumpkin(Canvas& c, Ink skin) {
    c.fill(ellipse(0, 0, 34, 5), faded(palette::black, 0.35));
    c.body(box(-4, -52, 8, 14, 3), ink(0x5A7A3A), {.line = 3, .depth = 2});
    // The middle rib comes last, to lie over the two outer ones. These reach 20 + 17 = 37 to each
    // side, hence the width of 74.
    for (double side : {-20.0, 20.0, 0.0}) c.body(ellipse(side, -22, 17, 22), skin, {.line = 3, .depth = 4});
    // Four shifted copies in a dark orange stick out around the bright face that follows and look
    // like the cut edge of the skin.
    for (Point rim : {Point{-1.6, 0}, Point{1.6, 0}, Point{0, -1.8}, Point{0, 1}})
        c.at(rim.x, rim.y, 1, 0, [&] { pumpkinFace(c, ink(0xA8481E)); });
    pumpkinFace(c, ink(0xFFE46B));
}

void nightStars(Canvas& c, int count, double lowest) {
    // The same count, width and lowest give the same sky at each painting.
    Dice dice(21);
    for (int i = 0; i < count; ++i) {
        double x = dice.next() * c.width(), y = dice.next() * lowest, size = dice.between(1.2, 3);
        c.fill(dice.chance(0.15) ? star(x, y, size * 3, size * 0.8, 4) : circle(x, y, size),
               faded(ink(0xFFF6D8), dice.between(0.4, 1)));
    }
}

void moon(Canvas& c, double radius) {
    c.glow(circle(0, 0, radius), faded(ink(0xFFF3C0), 0.4), radius * 0.9);
    c.body(circle(0, 0, radius), ink(0xFFF3C8), {.line = 0, .shade = 0.2, .light = 0.4, .depth = radius * 0.12});
    for (Point at : {Point{-0.3, -0.2}, Point{0.35, 0.1}, Point{-0.05, 0.45}})
        c.fill(circle(at.x * radius, at.y * radius, radius * 0.15), faded(ink(0xE0C88A), 0.5));
}

void candle(Canvas& c, double x, double wick, double height, double width) {
    // The wax starts 5 below the wick's tip, which leaves room for the wick, and ends at wick +
    // height.
    c.body(box(x - width / 2, wick + 5, width, height - 5, 2), kCandleWax, {.line = 2.4, .depth = 2});
    c.fill(drop(x + width * 0.3, wick + 12, width * 0.4, height * 0.3), ink(0xFFFAEC));
    c.draw(line({{x, wick + 1}, {x, wick + 5}}), palette::outline, 2);
}

void flame(Canvas& c, double x, double wick, double size, double lean) {
    // The origin lies on the wick, so a larger or leaning flame stays on its candle.
    c.at(x, wick, size, lean, [&] {
        c.body(drop(0, -13, 13, 26), Fill::round({0, -7}, 16, {ink(0xFFFBE0), ink(0xFFD95A), ink(0xFF9A2E)}),
               {.line = 1.8, .shade = 0, .light = 0, .outline = ink(0xD8602A)});
    });
}

void cobweb(Canvas& c, double reach, Ink thread) {
    // 22.5 has an exact binary form, so the sum reaches 180 exactly and the fifth thread is drawn.
    for (double turn = 90; turn <= 180; turn += 22.5) c.draw(line({{0, 0}, around(0, 0, reach, turn)}), thread, 1.8);
    for (double ring : {0.35, 0.6, 0.85}) {
        for (double turn = 90; turn < 180; turn += 22.5) {
            Point from = around(0, 0, reach * ring, turn), to = around(0, 0, reach * ring, turn + 22.5);
            // Both control points lie at 0.86 of the ring's radius, halfway between two spokes,
            // which pulls the thread in towards the corner.
            Point sag = around(0, 0, reach * ring * 0.86, turn + 11.25);
            c.draw(Shape().moveTo(from).curveTo(sag, sag, to), thread, 1.6);
        }
    }
}

}  // namespace art
