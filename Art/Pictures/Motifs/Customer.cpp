#include "Motifs/Customer.h"

#include <cmath>

namespace art {

using Build = Customer::Build;
using Hair = Customer::Hair;
using Wear = Customer::Wear;
using Kind = Customer::Kind;

namespace {

constexpr double headY = 110, headWidth = 66, headHeight = 72, eyeX = 26, eyeY = 112, mouthY = 150;
constexpr Look drawn{.line = 4, .depth = 7};

double shoulders(const Customer& p) {
    constexpr double widths[] = {80, 96, 124, 74};
    return widths[int(p.build)];
}

// ======== The body

Shape torso(double width) {
    return Shape()
        .moveTo({-width, 530})
        .curveTo({-width - 4, 400}, {-width + 2, 300}, {-width + 4, 262})
        .curveTo({-width + 14, 214}, {-50, 208}, {-28, 198})
        .lineTo({28, 198})
        .curveTo({50, 208}, {width - 14, 214}, {width - 4, 262})
        .curveTo({width - 2, 300}, {width + 4, 400}, {width, 530})
        .close();
}

void sleeves(Canvas& c, double width) {
    for (const double side : {-1.0, 1.0})
        c.draw(curve({{side * (width - 30), 292}, {side * (width - 33), 380}, {side * (width - 27), 530}}),
               palette::outline, 4);
}

void lapels(Canvas& c, const Customer& p) {
    c.body(polygon({{-24, 198}, {24, 198}, {0, 330}}, 2), p.second, {.line = 3.5, .depth = 4});
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 28, 196}, {side * 52, 214}, {side * 40, 262}, {0, 340}, {side * 20, 250}}, 3),
               lighter(p.top, 0.1), {.line = 3.5, .depth = 4});
    if (p.wear == Wear::Suit)
        c.body(polygon({{-8, 212}, {8, 212}, {10, 290}, {0, 306}, {-10, 290}}, 2), ink(0xB92A3A),
               {.line = 3, .depth = 3});
}

void clothes(Canvas& c, const Customer& p) {
    const double width = shoulders(p);
    const Shape body = torso(width);
    c.body(body, p.top, {.line = 4.5, .depth = 12});
    c.inside(body, [&] {
        if (p.stripes)
            for (double y = 236; y < 530; y += 44) c.fill(box(-160, y, 320, 20), p.second);
        if (p.pattern) p.pattern(c);
        if (p.wear == Wear::Apron) {
            c.body(box(-54, 268, 108, 280, 16), p.second, drawn);
            for (const double side : {-1.0, 1.0}) c.draw(line({{side * 40, 270}, {side * 34, 200}}), p.second, 12);
            c.draw(box(-32, 400, 64, 60, 8), faded(palette::outline, 0.6), 3);
        }
        if (p.wear == Wear::Overalls) {
            c.body(box(-58, 300, 116, 260, 12), p.second, drawn);
            for (const double side : {-1.0, 1.0}) {
                c.draw(line({{side * 42, 312}, {side * 50, 196}}), palette::outline, 24);
                c.draw(line({{side * 42, 312}, {side * 50, 196}}), p.second, 16);
                c.body(circle(side * 42, 316, 7), palette::gold, {.line = 2.5, .depth = 2});
            }
        }
        if (p.wear == Wear::Fur)
            for (int i = 0; i < 14; ++i)
                c.draw(curve({{-70.0 + i % 5 * 35, 250.0 + i * 19},
                              {-62.0 + i % 5 * 35, 262.0 + i * 19},
                              {-54.0 + i % 5 * 35, 248.0 + i * 19}}),
                       faded(palette::outline, 0.5), 3);
    });
    c.draw(body, palette::outline, 4.5);
    sleeves(c, width);
    switch (p.wear) {
        case Wear::Suit:
        case Wear::Jacket:
            lapels(c, p);
            c.draw(line({{0, 336}, {0, 530}}), palette::outline, 3.5);
            break;
        case Wear::Shirt:
            for (const double side : {-1.0, 1.0})
                c.body(polygon({{0, 222}, {side * 34, 194}, {side * 46, 222}, {side * 18, 244}}, 3), p.second,
                       {.line = 3.5, .depth = 3});
            for (const double y : {270.0, 320.0, 370.0}) c.fill(circle(0, y, 4.5), palette::outline);
            break;
        case Wear::Robe:
            c.body(polygon({{-30, 194}, {30, 194}, {8, 300}, {8, 530}, {-8, 530}, {-8, 300}}, 3), p.second,
                   {.line = 3.5, .depth = 3});
            break;
        case Wear::Cape:
            for (const double side : {-1.0, 1.0})
                c.body(polygon({{side * 20, 214}, {side * 62, 160}, {side * 84, 232}, {side * 40, 262}}, 6), p.second,
                       drawn);
            c.body(circle(0, 236, 11), palette::gold, {.line = 3, .depth = 3});
            break;
        case Wear::Dress:
            c.draw(curve({{-34, 202}, {0, 250}, {34, 202}}), palette::outline, 10);
            c.draw(curve({{-34, 202}, {0, 250}, {34, 202}}), p.second, 4.5);
            break;
        default:
            c.draw(curve({{-30, 200}, {0, 222}, {30, 200}}), palette::outline, 14);
            c.draw(curve({{-30, 200}, {0, 222}, {30, 200}}), p.second, 7);
            break;
    }
}

// ======== The head

void hairBehind(Canvas& c, const Customer& p) {
    switch (p.hair) {
        case Hair::Long:
            c.body(blob({{-74, 60}, {0, 18}, {74, 60}, {92, 180}, {86, 292}, {0, 300}, {-86, 292}, {-92, 180}}),
                   p.hairInk, drawn);
            break;
        case Hair::Bob:
            c.body(blob({{-72, 60}, {0, 20}, {72, 60}, {88, 140}, {74, 200}, {0, 206}, {-74, 200}, {-88, 140}}),
                   p.hairInk, drawn);
            break;
        case Hair::Curls: {
            for (int turn = -125; turn <= 125; turn += 25) {
                const Point at = around(0, headY, 74, turn);
                c.body(circle(at.x, at.y, 25), p.hairInk, {.line = 4, .depth = 6});
            }
            break;
        }
        case Hair::Bun:
            c.body(circle(0, 24, 25), p.hairInk, {.line = 4, .depth = 6});
            break;
        case Hair::Plaits:
            for (const double side : {-1.0, 1.0}) {
                for (int i = 0; i < 4; ++i)
                    c.body(ellipse(side * (74 + i * 3), 156 + i * 26, 17, 16), p.hairInk, {.line = 4, .depth = 4});
                c.body(ellipse(side * 86, 256, 12, 9), palette::alert, {.line = 3, .depth = 2});
            }
            break;
        default:
            break;
    }
}

void hairInFront(Canvas& c, const Customer& p) {
    if (p.hair == Hair::Bald) return;
    const bool deep = p.hair == Hair::Bob || p.hair == Hair::Long;
    Shape cap = Shape()
                    .moveTo({-70, deep ? 128.0 : 108.0})
                    .curveTo({-84, 20}, {-30, 22}, {0, 22})
                    .curveTo({30, 22}, {84, 20}, {70, deep ? 128.0 : 108.0});
    switch (p.hair) {
        case Hair::Slick:
            cap.curveTo({62, 74}, {40, 62}, {8, 66}).curveTo({-30, 62}, {-60, 74}, {-70, 108});
            break;
        case Hair::Messy:
            cap.lineTo({56, 78}).lineTo({40, 92}).lineTo({26, 72}).lineTo({6, 94}).lineTo({-12, 70});
            cap.lineTo({-32, 92}).lineTo({-44, 74}).lineTo({-58, 92});
            break;
        case Hair::Long:
        case Hair::Plaits:
        case Hair::Bun:
            cap.curveTo({60, 84}, {30, 74}, {0, 46}).curveTo({-30, 74}, {-60, 84}, {-70, 128});
            break;
        case Hair::Bob:
            cap.curveTo({62, 96}, {58, 88}, {54, 84})
                .curveTo({20, 92}, {-20, 92}, {-54, 84})
                .curveTo({-58, 88}, {-62, 96}, {-70, 128});
            break;
        default:
            cap.curveTo({62, 86}, {50, 74}, {38, 70})
                .curveTo({10, 88}, {-24, 78}, {-40, 66})
                .curveTo({-56, 76}, {-62, 88}, {-70, 108});
            break;
    }
    c.body(cap.close(), p.hairInk, {.line = 4, .depth = 6});
}

Ink aroundMouth(const Customer& p) {
    if (p.beard) return p.hairInk;
    return p.kind == Kind::Human || p.kind == Kind::Skull ? p.skin : lighter(p.skin, 0.5);
}

void ears(Canvas& c, const Customer& p) {
    for (const double side : {-1.0, 1.0}) {
        if (p.kind == Kind::Human) {
            c.body(ellipse(side * 66, 118, 12, 16), p.skin, {.line = 4, .depth = 4});
        } else if (p.kind == Kind::Dog) {
            c.body(ellipse(side * 74, 106, 20, 50).turned(side * -14), darker(p.skin, 0.3), drawn);
        } else if (p.kind != Kind::Skull) {
            const Shape ear = polygon({{side * 22, 46}, {side * 62, -2}, {side * 68, 72}}, 8);
            c.body(ear, p.skin, drawn);
            c.fill(ear.scaled(0.5), ink(0xF0A8A0));
        }
    }
}

void head(Canvas& c, const Customer& p) {
    if (p.kind != Kind::Dog) ears(c, p);
    c.body(ellipse(0, headY, headWidth, headHeight), p.skin, {.line = 4.5, .depth = 9});
    if (p.kind == Kind::Dog) ears(c, p);
    if (p.beard) {
        Shape beard = Shape()
                          .moveTo({-65, 118})
                          .curveTo({-46, 136}, {-30, 130}, {0, 130})
                          .curveTo({30, 130}, {46, 136}, {65, 118})
                          .curveTo({66, 186}, {40, 212}, {0, 212})
                          .curveTo({-40, 212}, {-66, 186}, {-65, 118})
                          .close();
        c.body(beard, p.hairInk, {.line = 4, .depth = 7});
    }
    if (p.kind == Kind::Human) {
        c.fill(ellipse(0, 130, 8, 6), darker(p.skin, 0.16));
        if (!p.beard)
            for (const double side : {-1.0, 1.0}) c.fill(ellipse(side * 42, 138, 11, 7), faded(ink(0xF07A6A), 0.35));
    } else if (p.kind == Kind::Skull) {
        for (const double side : {-1.0, 1.0}) c.fill(ellipse(side * eyeX, eyeY, 19, 21), ink(0x3A2A3A));
        c.fill(polygon({{0, 124}, {7, 138}, {-7, 138}}, 2), ink(0x3A2A3A));
    } else {
        c.fill(ellipse(0, 148, 34, 25), aroundMouth(p));
        c.body(ellipse(0, 130, 13, 9), ink(0x3A2028), {.line = 2, .depth = 2});
    }
}

void figure(Canvas& c, const Customer& p) {
    if (p.behind) p.behind(c);
    hairBehind(c, p);
    c.body(box(-22, 160, 44, 56, 14), darker(p.skin, 0.08), {.line = 4, .depth = 5});
    clothes(c, p);
    head(c, p);
    hairInFront(c, p);
    if (p.onTop) p.onTop(c);
    if (p.inFront) p.inFront(c);
}

// ======== The face

struct Feeling {
    const char* name;
    double browInner, browOuter;  // heights against the usual
    double lid;                   // how far it hangs into the eye, 0 to 1
    double mouth;                 // up 1, down -1
};
constexpr Feeling feelings[] = {
    {"Normal", 0, 0, 0, 1}, {"Irritated", 5, 3, 0.42, -0.2}, {"Mad", 12, -5, 0.2, -1}, {"Regret", -7, 6, 0.12, -0.75}};

void eyes(Canvas& c, const Customer& p, const Feeling& feeling, bool closed) {
    const Ink dark = p.kind == Kind::Skull ? ink(0xFFE08A) : palette::outline;
    for (const double side : {-1.0, 1.0}) {
        const double x = side * eyeX;
        c.draw(curve({{x - side * 13, 86 + feeling.browInner},
                      {x, 82 + (feeling.browInner + feeling.browOuter) / 2},
                      {x + side * 14, 87 + feeling.browOuter}}),
               p.kind == Kind::Human && p.hair != Hair::Bald ? darker(p.hairInk, 0.35) : palette::outline, 6);
        if (closed) {
            c.draw(curve({{x - 10, eyeY}, {x, eyeY + 5}, {x + 10, eyeY}}), dark, 5);
        } else {
            const Shape eye = ellipse(x, eyeY, 8, 12);
            c.inside(box(x - 14, eyeY - 12 + feeling.lid * 24, 28, 40), [&] {
                c.fill(eye, dark);
                if (p.kind != Kind::Skull) c.fill(circle(x - 2.5, eyeY - 4, 3.2), palette::white);
            });
            if (feeling.lid > 0) {
                const double y = eyeY - 12 + feeling.lid * 24;
                c.draw(line({{x - 11, y}, {x + 11, y}}), dark, 4);
            }
        }
        if (p.lashes) c.draw(line({{x + side * 9, eyeY - 4}, {x + side * 17, eyeY - 11}}), dark, 3.5);
    }
}

void closedMouth(Canvas& c, double mood) {
    c.draw(curve({{-18, mouthY - 5 * mood}, {0, mouthY + 5 * mood}, {18, mouthY - 5 * mood}}), palette::outline, 5);
}

// Width, height, and how much of the teeth shows.
constexpr struct {
    double width, height, teeth;
} mouths[] = {{15, 5, 0},     {18, 11, 0.3}, {21, 17, 0.3}, {11, 14, 0},
              {24, 12, 0.55}, {17, 8, 0.3},  {9, 7, 0},     {13, 3, 0}};

void speakingMouth(Canvas& c, const Customer& p, int step, bool angry) {
    c.fill(ellipse(0, mouthY + 3, 28, 20), aroundMouth(p));
    const auto& mouth = mouths[(step - 1) % 8];
    const double bend = angry ? -0.5 : 0.5;
    const Shape opening =
        Shape()
            .moveTo({-mouth.width, mouthY - mouth.height * bend})
            .curveTo({-mouth.width / 2, mouthY - mouth.height}, {mouth.width / 2, mouthY - mouth.height},
                     {mouth.width, mouthY - mouth.height * bend})
            .curveTo({mouth.width, mouthY + mouth.height * 1.3}, {-mouth.width, mouthY + mouth.height * 1.3},
                     {-mouth.width, mouthY - mouth.height * bend})
            .close();
    c.fill(opening, ink(0x7A1F2A));
    c.inside(opening, [&] {
        c.fill(ellipse(0, mouthY + mouth.height * 1.1, mouth.width * 0.6, mouth.height * 0.6), ink(0xF07A6A));
        if (mouth.teeth > 0)
            c.fill(box(-40, mouthY - mouth.height - 2, 80, mouth.height * mouth.teeth + 2), palette::white);
    });
    c.draw(opening, palette::outline, 4);
}

void overlay(Canvas& c, const Customer& p) {
    if (p.moustache)
        for (const double side : {-1.0, 1.0})
            c.body(ellipse(side * 15, 138, 18, 7.5).turned(side * 14), p.hairInk, {.line = 3, .light = 0, .depth = 3});
    if (p.glasses) {
        for (const double side : {-1.0, 1.0}) {
            c.fill(circle(side * eyeX, eyeY, 20), faded(palette::white, 0.25));
            c.draw(circle(side * eyeX, eyeY, 20), palette::outline, 5);
        }
        c.draw(line({{-6, eyeY - 2}, {6, eyeY - 2}}), palette::outline, 5);
    }
    if (p.overFace) p.overFace(c);
}

// What a news reader wears over his own clothes, his arms on the desk.
void suit(Canvas& c, const Customer& p) {
    Customer reader = p;
    reader.wear = Wear::Suit;
    reader.top = ink(0x3E4A7C);
    reader.second = palette::white;
    reader.stripes = false;
    clothes(c, reader);
    for (const double side : {-1.0, 1.0}) {
        const Shape arm = curve({{side * 106, 330}, {side * 116, 460}, {side * 60, 500}});
        c.draw(arm, palette::outline, 58);
        c.draw(arm, reader.top, 50);
        c.body(ellipse(side * 28, 506, 27, 17), p.skin, {.line = 4, .depth = 5});
    }
}

}  // namespace

Painter::Paint customer(const Customer& looks) {
    return [looks](Canvas& c, const Picture& p) {
        const std::string part = p.name.substr(p.design.size());
        const auto drawPart = [&] {
            if (part.empty()) return figure(c, looks);
            if (part == "_overlay") return overlay(c, looks);
            if (part == "_suit") return suit(c, looks);
            if (p.nameHas("Dialogue")) return speakingMouth(c, looks, p.step(), p.nameHas("Irritated"));
            for (const Feeling& feeling : feelings)
                if (p.nameHas(std::string("Blink") + feeling.name)) {
                    eyes(c, looks, feeling, p.step() == 2);
                    closedMouth(c, feeling.mouth);
                }
        };
        c.at(180, 0, 1, 0, drawPart);
    };
}

}  // namespace art
