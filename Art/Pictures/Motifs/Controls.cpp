/*
 * Paints flat interface pieces as stacked fills, sized from the canvas so that one function serves
 * buttons of different sizes. The two buttons paint a dark base, then a shaded face, and show a
 * press by moving and darkening the face. No state is kept between calls.
 */
#include "Motifs/Controls.h"

#include <algorithm>

namespace art {

void buttonFace(Canvas& c, Ink ink, bool pressed, double corner, double rim) {
    const double width = c.width() - 4, height = c.height() - 4;
    // Pressing lowers only the upper edge: with `rim` 10 it goes from y = 2 to 11 while the height
    // shrinks by 9, so the button keeps its foot.
    const Shape whole = box(2, pressed ? 2 + rim - 1 : 2, width, pressed ? height - rim + 1 : height, corner);
    c.fill(whole, palette::outline);
    const Ink face = pressed ? darker(ink, 0.12) : ink;
    if (!pressed) c.fill(box(5, 5, width - 6, height - 6, corner - 3), darker(ink, 0.34));
    const double top = pressed ? 5 + rim - 1 : 5, faceHeight = height - 6 - rim + (pressed ? 1 : 0);
    const Shape plate = box(5, top, width - 6, faceHeight, corner - 3);
    c.fill(plate, Fill::downwards(plate, lighter(face, 0.22), face));
    c.inside(plate,
             [&] { c.draw(box(7, top + 2, width - 10, faceHeight + 8, corner - 5), faded(palette::white, 0.4), 3); });
}

void roundButton(Canvas& c, Ink ink, bool pressed) {
    const double radius = std::min(c.width(), c.height()) / 2 - 2;
    const Point at = c.middle();
    const Ink face = pressed ? darker(ink, 0.18) : ink;
    if (!pressed) c.fill(circle(at.x, at.y + 1, radius + 1), palette::outline);
    c.body(circle(at.x, pressed ? at.y + 1 : at.y - 1, radius - (pressed ? 0 : 1)),
           Fill::round({at.x - radius * 0.3, at.y - radius * 0.4}, radius * 1.5, {lighter(face, 0.3), face}),
           {.line = 3, .depth = pressed ? 2 : radius * 0.14});
}

void panel(Canvas& c, Ink ink, double corner, double line, Ink outline) {
    // Strokes are centred on their path, so a `line` of 3 needs an edge of 2 to stay half a unit
    // inside the canvas.
    const double edge = line / 2 + 0.5;
    const Shape plate = box(edge, edge, c.width() - 2 * edge, c.height() - 2 * edge, corner);
    c.fill(plate, ink);
    if (line > 0) c.draw(plate, outline, line);
}

void rim(Canvas& c, Ink ink, double width, double corner, double line) {
    const Shape outer = box(line / 2 + 1, line / 2 + 1, c.width() - line - 2, c.height() - line - 2, corner);
    // The inner stroke ends exactly at `width`: 20 with a line of 4 puts its centre at 18.
    const double in = width - line / 2;
    const Shape inner = box(in, in, c.width() - 2 * in, c.height() - 2 * in, std::max(2.0, corner - width * 0.6));
    c.fillBetween(outer, inner, ink);
    if (line <= 0) return;
    c.draw(outer, palette::outline, line);
    c.draw(inner, palette::outline, line);
}

void checkers(Canvas& c, Ink one, Ink other, int squares) {
    // Rows use the width's measure too, so the canvas must be square. An even `squares` lets the
    // colours alternate across the seams.
    const double side = c.width() / squares;
    c.fill(box(-2, -2, c.width() + 4, c.height() + 4), one);
    for (int row = 0; row < squares; ++row)
        for (int column = row % 2; column < squares; column += 2)
            c.fill(box(column * side, row * side, side, side), other);
}

}  // namespace art
