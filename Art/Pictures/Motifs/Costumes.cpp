#include "Motifs/Costumes.h"

namespace art {

using Draw = Customer::Draw;

Draw cap(Ink ink) {
    return [=](Canvas& c) {
        c.body(Shape().moveTo({-70, 70}).curveTo({-76, 4}, {76, 4}, {70, 70}).close(), ink, lined);
        c.body(ellipse(14, 72, 74, 13), darker(ink, 0.15), lined);
        c.body(circle(0, 20, 6), ink, {.line = 3, .depth = 2});
    };
}

Draw brimHat(Ink ink, Ink band, double crown) {
    return [=](Canvas& c) {
        c.body(Shape().moveTo({-50, 68}).curveTo({-56, 68 - crown * 1.3}, {56, 68 - crown * 1.3}, {50, 68}).close(),
               ink, lined);
        c.fill(box(-47, 50, 94, 14), band);
        c.body(ellipse(0, 70, 102, 15), ink, lined);
    };
}

Draw pointedHat(Ink ink) {
    return [=](Canvas& c) {
        c.body(polygon({{-52, 66}, {10, -6}, {52, 66}}, 6), ink, lined);
        c.fill(box(-44, 50, 88, 12), palette::orange);
        c.body(ellipse(0, 68, 100, 14), ink, lined);
    };
}

Draw topHat(Ink ink) {
    return [=](Canvas& c) {
        c.body(polygon({{-46, 66}, {-52, 4}, {52, 4}, {46, 66}}, 5), ink, lined);
        c.fill(box(-45, 48, 90, 12), palette::red);
        c.body(ellipse(0, 67, 84, 13), ink, lined);
    };
}

Draw chefHat(Ink ink) {
    return [=](Canvas& c) {
        for (const Point at : {Point{-38, 28}, Point{38, 28}, Point{0, 20}})
            c.body(circle(at.x, at.y, 30), ink, {.line = 4, .depth = 5});
        c.fill(ellipse(0, 40, 44, 22), ink);
        c.body(polygon({{-54, 46}, {54, 46}, {56, 76}, {-56, 76}}, 6), ink, lined);
    };
}

Draw helmet(Ink ink) {
    return [=](Canvas& c) {
        c.body(Shape().moveTo({-76, 88}).curveTo({-84, -6}, {84, -6}, {76, 88}).close(), ink, lined);
        c.body(box(-10, 14, 20, 60, 8), lighter(ink, 0.35), {.line = 3, .depth = 3});
        c.body(box(-84, 76, 168, 17, 8), darker(ink, 0.12), lined);
    };
}

Draw goggles(Ink ink) {
    return [=](Canvas& c) {
        c.draw(curve({{-68, 70}, {0, 58}, {68, 70}}), palette::outline, 18);
        c.draw(curve({{-68, 70}, {0, 58}, {68, 70}}), ink, 10);
        for (const double side : {-1.0, 1.0}) c.body(circle(side * 26, 60, 22), palette::sky, {.line = 7, .depth = 5});
    };
}

Draw catEars() {
    return [](Canvas& c) {
        for (const double side : {-1.0, 1.0})
            c.body(polygon({{side * 20, 38}, {side * 58, -4}, {side * 66, 60}}, 6), ink(0x4A3A4C), lined);
    };
}

void batWings(Canvas& c) {
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 60, 250},
                        {side * 172, 176},
                        {side * 166, 280},
                        {side * 140, 262},
                        {side * 134, 330},
                        {side * 104, 300},
                        {side * 84, 360}},
                       6),
               ink(0x4A3A5C), lined);
}

Draw held(Ink skin, Draw thing) {
    return [=](Canvas& c) {
        c.at(72, 380, 1, 0, [&] { thing(c); });
        c.body(circle(74, 396, 19), skin, {.line = 4, .depth = 4});
    };
}

void camera(Canvas& c) {
    c.body(box(-46, -50, 92, 62, 12), ink(0x4A4452), lined);
    c.body(circle(0, -20, 21), palette::sky, {.line = 6, .depth = 5});
}

Draw both(Draw first, Draw second) {
    return [=](Canvas& c) {
        first(c);
        second(c);
    };
}

}  // namespace art
