/*
 * Paints small signs from plain shapes, each sized by its radius or size so that it can be shown
 * at different scales. Each is a single call and keeps nothing between calls.
 */
#include "Motifs/Signs.h"

#include <algorithm>

namespace art {

void moodFace(Canvas& c, double x, double y, double radius, Mood mood) {
    Ink base = mood == Mood::Happy ? ink(0x8CCB5E) : mood == Mood::Meh ? ink(0xFBCB4F) : ink(0xE9564A);
    // The face is laid out for a radius of 44: the circle's 42 plus half of its line of 4. The
    // scale turns that into the radius asked for, lines included.
    c.at(x, y, radius / 44, 0, [&] {
        c.body(circle(0, 0, 42), Fill::round({-10, -12}, 62, {lighter(base, 0.4), base, darker(base, 0.14)}),
               {.line = 4, .depth = 6});
        double eyes = mood == Mood::Mad ? -4 : -7;
        for (double side : {-1.0, 1.0}) {
            c.fill(ellipse(side * 14, eyes, 5, mood == Mood::Meh ? 5 : 7.5), palette::outline);
            c.fill(circle(side * 14 - 1.5, eyes - 3, 1.9), palette::white);
            // The brows' inner ends are 8 lower than the outer ones, which makes the frown.
            if (mood == Mood::Mad) c.draw(line({{side * 24, -20}, {side * 7, -12}}), palette::outline, 5);
            if (mood == Mood::Happy) c.fill(ellipse(side * 24, 6, 6, 4), faded(ink(0xF07A6A), 0.5));
        }
        if (mood == Mood::Happy) {
            Shape mouth = Shape()
                              .moveTo({-17, 9})
                              .curveTo({-8, 13}, {8, 13}, {17, 9})
                              .curveTo({14, 30}, {-14, 30}, {-17, 9})
                              .close();
            c.fill(mouth, ink(0x7A1F2A));
            c.inside(mouth, [&] { c.fill(ellipse(0, 27, 10, 7), ink(0xF07A6A)); });
            // Drawn after the tongue, which would otherwise cover part of the lip.
            c.draw(mouth, palette::outline, 3.4);
        } else if (mood == Mood::Meh) {
            c.draw(line({{-13, 17}, {13, 17}}), palette::outline, 5);
        } else {
            c.draw(curve({{-15, 23}, {0, 13}, {15, 23}}), palette::outline, 5);
        }
    });
}

void badge(Canvas& c, double x, double y, double radius, Ink base) {
    double line = std::max(2.0, radius * 0.11);
    // Half the line lies outside the circle, so the circle shrinks by that much: a radius of 20
    // gives a line of 2.2 and a circle of 18.9, and the badge ends at 20.
    c.body(circle(x, y, radius - line / 2), base, {.line = line, .depth = radius * 0.16});
    c.fill(polygon({{x - radius * 0.17, y - radius * 0.6},
                    {x + radius * 0.17, y - radius * 0.6},
                    {x + radius * 0.1, y + radius * 0.14},
                    {x - radius * 0.1, y + radius * 0.14}},
                   radius * 0.08),
           palette::white);
    c.fill(circle(x, y + radius * 0.42, radius * 0.15), palette::white);
}

void tick(Canvas& c, double x, double y, double size, Ink base) {
    Shape mark = line(
        {{x - size * 0.34, y + size * 0.02}, {x - size * 0.08, y + size * 0.28}, {x + size * 0.34, y - size * 0.28}});
    // The wider dark stroke leaves a rim of 0.05 * size on both sides of the coloured one.
    c.draw(mark, palette::outline, size * 0.27);
    c.draw(mark, base, size * 0.17);
    c.draw(mark.moved(-size * 0.015, -size * 0.03), faded(palette::white, 0.4), size * 0.045);
}

}  // namespace art
