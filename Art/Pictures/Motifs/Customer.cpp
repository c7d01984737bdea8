/*
 * Assembles a customer from parts drawn elsewhere and decides, from the picture's name, which
 * layer to paint. `customer` returns the painter; each layer goes through the same shift and, for
 * what belongs to the head, the same head transform, so that separately painted faces and mouths
 * land on the body's head. `customerFrame` supplies the measures for both.
 */
#include "Motifs/CustomerParts.h"

namespace art {

// The numbers are given by position, so they must keep the order of the fields in `CustomerFrame`.
// `Broad` and `Child` make no difference between women and men.
CustomerFrame customerFrame(const Customer& p) {
    switch (p.build) {
        case Customer::Build::Thin:
            return p.woman ? CustomerFrame{58, 48, 58, 29, 2, 0.93, 1} : CustomerFrame{66, 56, 58, 33, 2, 0.93, 1.01};
        case Customer::Build::Stout:
            return p.woman ? CustomerFrame{80, 88, 104, 40, 4, 1.04, 0.98}
                           : CustomerFrame{90, 106, 112, 44, 4, 1.06, 1};
        case Customer::Build::Broad:
            return {104, 86, 84, 50, 0, 1, 1};
        case Customer::Build::Child:
            return {54, 50, 56, 28, 24, 0.93, 0.92};
        default:
            return p.woman ? CustomerFrame{65, 54, 70, 32, 4, 0.97, 0.98} : CustomerFrame{79, 68, 72, 38, 0, 1, 1};
    }
}

void onCustomersHead(Canvas& c, const Customer& p, const std::function<void()>& call) {
    const CustomerFrame frame = customerFrame(p);
    constexpr double neck = 184;
    // Moving to the neck, scaling and tilting there, then moving back leaves the point 0, 184
    // where it was. The head turns on the neck, and `call` still draws in ordinary figure
    // coordinates.
    c.at(0, neck, frame.headWidth, frame.headHeight, p.tilt, [&] { c.at(0, -neck, 1, 0, call); });
}

// Under a hat no hair shows above the brim.
static void hair(Canvas& c, const Customer& p, void (*draw)(Canvas&, const Customer&)) {
    if (p.roomForHat)
        c.inside(box(-200, 60, 400, 500), [&] { draw(c, p); });
    else
        draw(c, p);
}

static void figure(Canvas& c, const Customer& p) {
    if (p.behind) p.behind(c);
    // Hair behind the head must come before the body, which covers it; the face side of the head
    // and the hat follow after the body.
    onCustomersHead(c, p, [&] { hair(c, p, customerHairBehind); });
    customerBody(c, p);
    onCustomersHead(c, p, [&] {
        customerHead(c, p);
        hair(c, p, customerHair);
        if (p.onHead) p.onHead(c);
    });
}

static void overlay(Canvas& c, const Customer& p) {
    if (p.moustache)
        for (const double side : {-1.0, 1.0}) {
            const Shape half = Shape()
                                   .moveTo({0, 134})
                                   .curveTo({side * 12, 126}, {side * 28, 134}, {side * 38, 148})
                                   .curveTo({side * 26, 152}, {side * 10, 150}, {0, 143})
                                   .close();
            c.body(half, p.hairInk, {.line = 3.5, .light = 0.3, .depth = 3});
        }
    if (p.glasses) {
        for (const double side : {-1.0, 1.0}) {
            c.fill(circle(side * 27, 112, 21), faded(palette::white, 0.1));
            c.draw(circle(side * 27, 112, 21), palette::outline, 5);
            c.draw(line({{side * 48, 108}, {side * 62, 104}}), palette::outline, 4.5);
        }
        c.draw(curve({{-7, 110}, {0, 107}, {7, 110}}), palette::outline, 4.5);
    }
    if (p.overFace) p.overFace(c);
}

Painter::Paint customer(const Customer& looks) {
    return [looks](Canvas& c, const Picture& picture) {
        // The name must begin with the design's name; what is left selects the layer, and nothing
        // left means the whole figure.
        const std::string part = picture.name.substr(picture.design.size());
        const std::string blink = "_Blink";
        c.at(180, customerFrame(looks).lower, 1, 0, [&] {
            if (part.empty()) return figure(c, looks);
            if (part == "_suit") return customerSuit(c, looks);
            onCustomersHead(c, looks, [&] {
                if (part == "_overlay") return overlay(c, looks);
                if (part.starts_with(blink))
                    return customerFace(c, looks, part.substr(blink.size(), part.rfind('_') - blink.size()),
                                        picture.step() == 2);
                customerMouth(c, looks, picture.step(), picture.nameHas("Irritated"));
            });
        });
    };
}

}  // namespace art
