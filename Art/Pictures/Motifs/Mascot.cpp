/*
 * Draws one frame of a dancing figure from the numbers in a MascotPose and keeps nothing between
 * calls, so movement comes from the poses passed in. mascot() sets the scale, then drawMascot()
 * paints from back to front: shadow, legs, and last the parts that lean with the body. Without a
 * sign the right arm goes behind the suit; with one it is painted after the face, so that hand and
 * sign lie in front.
 */
#include "Motifs/Mascot.h"

#include <cmath>

#include "Motifs/WholePizza.h"

namespace art {

static void drawMascot(Canvas& c, const MascotPose& pose) {
    double ground = 115, hip = 91 - pose.hop;
    c.fill(ellipse(45, 116, 24 - pose.hop * 0.5, 3.2), faded(palette::black, 0.25));
    // Draws the same line twice: the outline is 3.6 wider, which leaves a dark edge of 1.8 on both
    // sides of the colour.
    auto limb = [&](const Shape& shape, Ink ink, double width) {
        c.draw(shape, palette::outline, width + 3.6);
        c.draw(shape, ink, width);
    };
    // The legs stay outside the leaning part below, so the feet keep their place while the body
    // tilts about the hip.
    for (double side : {-1.0, 1.0}) {
        bool left = side < 0;
        double x = 45 + side * 8 + (left ? pose.leftFoot : pose.rightFoot),
               y = ground - pose.hop - (left ? pose.leftLift : pose.rightLift);
        limb(curve({{45 + side * 7, hip - 6}, {(45 + side * 7 + x) / 2 + side * 1.5, (hip + y) / 2 - 1}, {x, y - 3}}),
             ink(0x4F6FB0), 5.5);
        c.body(ellipse(x + pose.look * 2.5, y - 1, 6.5, 3.8), palette::tomato, {.line = 2, .depth = 1.5});
    }
    c.at(45, hip, 1, pose.lean, [&] {
        auto arm = [&](double side, double raise) {
            // Mirrors the angle: a raise of 40 turns the right arm to 140 and the left one to
            // -140. The forearm is raised 18 degrees more, which bends the elbow.
            double turn = side * (180 - raise);
            Point shoulder{side * 19, -40}, elbow = around(shoulder.x, shoulder.y, 10, turn),
                                            hand = around(elbow.x, elbow.y, 10, turn - side * 18);
            limb(curve({shoulder, elbow, hand}), ink(0xF2E3D0), 5);
            c.body(circle(hand.x, hand.y, 4.4), palette::white, {.line = 2, .depth = 1.2});
            return hand;
        };
        arm(-1, pose.leftArm);
        if (pose.sign < 0) arm(1, pose.rightArm);
        // The suit: crust over the head, tip between the knees.
        Shape slice = polygon({{-29, -62}, {29, -62}, {0, 13}}, 7);
        c.body(slice, Fill::downwards(slice, ink(0xFFDF86), ink(0xF6BC4A)), {.line = 2.6, .depth = 4});
        for (Point at : {Point{-17, -52}, Point{16, -25}, Point{-4, -8}})
            c.body(circle(at.x, at.y, 5), palette::tomato, {.line = 1.8, .depth = 1.5});
        Shape crust = curve({{-27, -63}, {0, -69}, {27, -63}});
        c.draw(crust, palette::outline, 14.5);
        c.draw(crust, palette::crust, 9.5);
        c.draw(crust.moved(-0.5, -2.2), ink(0xF7CB80), 2.4);
        Shape hole = ellipse(0, -39, 13.5, 13);
        c.body(hole, ink(0xF7C9A0), {.line = 2.4, .shade = 0.15, .light = 0, .depth = 2});
        double x = pose.look * 4;
        for (double side : {-1.0, 1.0}) {
            c.fill(ellipse(x + side * 4.6, -41.5, 1.6, 2.4), palette::outline);
            c.fill(ellipse(x + side * 8, -36.5, 2.2, 1.5), faded(ink(0xF07A6A), 0.6));
        }
        Shape smile = Shape()
                          .moveTo({x - 4.5, -35.5})
                          .curveTo({x - 2, -34}, {x + 2, -34}, {x + 4.5, -35.5})
                          .curveTo({x + 3, -29}, {x - 3, -29}, {x - 4.5, -35.5})
                          .close();
        c.fill(smile, ink(0x8E2430));
        if (pose.sign < 0) return;
        Point hand = arm(1, pose.rightArm);
        // The cosine gives the turning sign's visible width: 1 at the start, 0 after a quarter
        // turn, -1 after half a turn, when the cream back shows. Edge on, half stops at 1.5, so
        // the sign doesn't vanish.
        double wide = std::cos(pose.sign * 2 * M_PI);
        c.at(hand.x, hand.y, 1, 6, [&] {
            limb(line({{0, 8}, {0, -16}}), palette::wood, 2.6);
            double half = std::max(1.5, std::abs(wide) * 13);
            c.body(box(-half, -35, half * 2, 21, 3), wide > 0 ? palette::tomato : palette::cream,
                   {.line = 2.2, .depth = 2});
            if (half > 5) c.at(0, -23.5, half / 13, 1, 0, [&] { pizzaSlice(c, 16); });
        });
    });
}

// The nested shifts scale about the feet: 45, 118 stays in place, while 0, 0 lands near 7, 19.
void mascot(Canvas& c, const MascotPose& pose) {
    // Smaller than the canvas, which leaves room for arms, hops and the sign.
    c.at(45, 118, 0.84, 0, [&] { c.at(-45, -118, 1, 0, [&] { drawMascot(c, pose); }); });
}

}  // namespace art
