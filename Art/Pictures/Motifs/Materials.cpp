/*
 * Paints materials into shapes of any outline. The patterned ones, planks() and bricks(), work in
 * three steps: a plain ground, details clipped to the shape, and a last body() call with a fully
 * transparent fill, which puts outline and shading over the details without hiding them. Their
 * variety comes from dice created anew in each call, so it doesn't depend on what was drawn
 * before. metal(), screw() and bulb() use no dice.
 */
#include "Motifs/Materials.h"

#include <algorithm>
#include <cmath>

namespace art {

// The gradient runs aslant, from the top left corner to a point 40% along the bottom edge. Its
// tones go from light to the base, lighter again and then dark, which reads as a reflection on a
// flat plate.
void metal(Canvas& c, const Shape& shape, Ink base, const Look& look) {
    double left = shape.left(), top = shape.top(), width = shape.width(), height = shape.height();
    c.body(shape,
           Fill::along({left, top}, {left + width * 0.4, top + height},
                       {mixed(base, palette::white, 0.45), mixed(base, palette::white, 0.18), base,
                        mixed(base, palette::white, 0.2), mixed(base, ink(0x3A3450), 0.14)}),
           look);
}

void planks(Canvas& c, const Shape& shape, int boards, bool upright, Ink wood, unsigned seed, const Look& look) {
    double left = shape.left(), top = shape.top(), width = shape.width(), height = shape.height();
    double size = (upright ? width : height) / boards, length = upright ? height : width;
    Ink dark = mixed(wood, palette::outline, 0.45);
    c.fill(shape, wood);
    c.inside(shape, [&] {
        Dice dice(seed);
        // A point on a board, measured along and across it.
        auto at = [&](int board, double along, double across) {
            // Lets the code below ignore the direction: with boards 40 wide, 10 across board 2 is
            // 90 from the left edge if upright, or 90 from the top if lying.
            double side = board * size + across;
            return upright ? Point{left + side, top + along} : Point{left + along, top + side};
        };
        for (int board = 0; board < boards; ++board) {
            Ink tone = dice.chance(0.5) ? lighter(wood, dice.between(0, 0.22)) : darker(wood, dice.between(0, 0.12));
            // Boards run 5 past both ends, so only the clipping decides where they stop.
            c.fill(
                polygon({at(board, -5, 0), at(board, length + 5, 0), at(board, length + 5, size), at(board, -5, size)}),
                tone);
            // One line of grain for each 9 pixels of board, but at least two. A board 40 wide gets
            // 4, around 5, 15, 25 and 35 across, each shifted a little by the dice.
            int lines = std::max(2, static_cast<int>(size / 9));
            for (int i = 0; i < lines; ++i) {
                double across = size * (i + 0.5) / lines + dice.about(2);
                std::vector<Point> points;
                double from = dice.between(-0.2, 0.5) * length, to = from + dice.between(0.25, 0.8) * length;
                for (double along = from; along < to; along += 46)
                    points.push_back(at(board, along, across + dice.about(2.4)));
                c.draw(curve(points), faded(dark, dice.between(0.18, 0.42)), dice.between(1.2, 2.4));
            }
            // The knot is stretched along the grain, and boards of 24 or less are too narrow for
            // one.
            if (dice.chance(0.45) && size > 24) {
                Point knot = at(board, dice.between(0.15, 0.85) * length, size * dice.between(0.35, 0.65));
                double rx = upright ? 4 : 8, ry = upright ? 8 : 4;
                c.draw(ellipse(knot.x, knot.y, rx + 4, ry + 4), faded(dark, 0.3), 1.6);
                c.fill(ellipse(knot.x, knot.y, rx, ry), faded(dark, 0.5));
            }
            if (board > 0) c.draw(line({at(board, -5, 0), at(board, length + 5, 0)}), faded(dark, 0.85), 2.4);
            c.draw(line({at(board, -5, 3), at(board, length + 5, 3)}), faded(ink(0xFFE9C0), 0.35), 1.8);
        }
    });
    c.body(shape, faded(wood, 0), look);
}

void bricks(Canvas& c, const Shape& shape, double width, double height, Ink brick, Ink mortar, const Look& look) {
    c.fill(shape, mortar);
    c.inside(shape, [&] {
        Dice dice(4);
        int row = 0;
        for (double y = shape.top() - height / 2; y < shape.bottom(); y += height, ++row) {
            // Odd rows start half a brick further left. With bricks 40 wide and the left edge at
            // 0, even rows start at -20 and odd ones at -40, so the joints alternate. Width and
            // height must be above 4: each brick gives up 2 on every side for the mortar, and a
            // step of 0 would never reach the far edge.
            for (double x = shape.left() - (row % 2 ? width : width / 2); x < shape.right(); x += width) {
                Ink tone =
                    dice.chance(0.5) ? lighter(brick, dice.between(0, 0.16)) : darker(brick, dice.between(0, 0.2));
                Shape one = box(x + 2, y + 2, width - 4, height - 4, std::min(height * 0.2, 5.0));
                c.fill(one, tone);
                c.draw(line({{x + 6, y + 4.5}, {x + width * 0.6, y + 4.5}}), faded(palette::cream, 0.25), 1.8);
            }
        }
    });
    c.body(shape, faded(brick, 0), look);
}

void screw(Canvas& c, double x, double y, double radius, Ink base) {
    c.body(circle(x, y, radius), lighter(base, 0.2), {.line = std::max(1.4, radius * 0.35), .depth = radius * 0.3});
    // The slot's angle comes from the position, so neighbouring screws differ but a screw looks
    // the same in each picture: at 10, 20 it is 270 degrees.
    double turn = x * 13 + y * 7;
    c.draw(line({around(x, y, radius * 0.55, turn), around(x, y, radius * 0.55, turn + 180)}), palette::outline,
           radius * 0.3);
}

void bulb(Canvas& c, double x, double y, double radius, Ink colour, bool lit) {
    // The glow goes first, so the bulb covers its middle and only the halo around it shows.
    if (lit) c.glow(circle(x, y, radius * 0.9), faded(colour, 0.5), radius * 0.8);
    Ink base = lit ? colour : mixed(colour, ink(0x4A3038), 0.62);
    c.body(circle(x, y, radius),
           Fill::round({x - radius * 0.2, y - radius * 0.25}, radius * 1.2, {lighter(base, lit ? 0.8 : 0.25), base}),
           {.line = std::max(1.4, radius * 0.25), .light = 0, .depth = radius * 0.25});
    c.gloss(x - radius * 0.32, y - radius * 0.38, radius * 0.6, radius * 0.34, -35, lit ? 0.9 : 0.4);
}

}  // namespace art
