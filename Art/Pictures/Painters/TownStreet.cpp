// The street of the shop as the start of the game shows it, through the year and by night.
#include <cmath>

#include "Motifs/Street.h"
#include "Motifs/Townsfolk.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The opening banner hangs from 530 to 915: so does the shop stand.
constexpr double kShop = 507;

void stars(Canvas& c, int count) {
    Dice dice(21);
    for (int i = 0; i < count; ++i) {
        double x = dice.next() * c.width(), y = dice.next() * 420, size = dice.between(1.2, 3);
        c.fill(dice.chance(0.15) ? star(x, y, size * 3, size * 0.8, 4) : circle(x, y, size),
               faded(ink(0xFFF6D8), dice.between(0.4, 1)));
    }
}

void moon(Canvas& c, double x, double y, double radius) {
    c.glow(circle(x, y, radius), faded(ink(0xFFF3C0), 0.4), 60);
    c.body(circle(x, y, radius), ink(0xFFF3C8), {.line = 0, .shade = 0.2, .light = 0.4, .depth = 8});
    for (Point at : {Point{-0.3, -0.2}, Point{0.35, 0.1}, Point{-0.05, 0.45}})
        c.fill(circle(x + at.x * radius, y + at.y * radius, radius * 0.15), faded(ink(0xE0C88A), 0.5));
}

void bat(Canvas& c, double x, double y, double size) {
    c.at(x, y, size, 0, [&] {
        Shape wings = Shape()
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
        c.body(wings, ink(0x2B1A3C), {.line = 2, .light = 0.2, .depth = 2});
        for (double side : {-2.5, 2.5}) c.fill(circle(side, -5, 1.4), palette::lemon);
    });
}

void pumpkin(Canvas& c, double x, double y, double size, Lights& lights) {
    c.at(x, y, size, 0, [&] {
        c.fill(ellipse(0, 0, 34, 5), faded(palette::black, 0.35));
        c.body(box(-4, -52, 8, 14, 3), ink(0x5A7A3A), {.line = 3, .depth = 2});
        for (double side : {-20.0, 20.0, 0.0})
            c.body(ellipse(side, -22, 17, 22), palette::orange, {.line = 3, .depth = 4});
        auto cut = [](Canvas& on) {
            for (double side : {-1.0, 1.0})
                on.fill(polygon({{side * 7, -24}, {side * 19, -24}, {side * 14, -33}}, 1), ink(0xFFE46B));
            on.fill(polygon({{-20, -18}, {-8, -14}, {0, -17}, {8, -14}, {20, -18}, {10, -6}, {0, -9}, {-10, -6}}, 1),
                    ink(0xFFE46B));
        };
        cut(c);
        lights.keep(c, [cut](Canvas& on) {
            on.glow(ellipse(0, -20, 20, 12), faded(ink(0xFFB040), 0.45), 26);
            cut(on);
        });
    });
}

void cloud(Canvas& c, double x, double y, double size) {
    c.at(x, y, size, 0, [&] {
        Shape puffs = box(-90, -26, 180, 26, 13);
        puffs.add(circle(-44, -34, 30)).add(circle(6, -48, 42)).add(circle(52, -30, 26));
        c.fill(puffs, faded(palette::white, 0.95));
        c.fill(box(-80, -12, 160, 10, 5), faded(ink(0x9AC8E0), 0.3));
    });
}
}  // namespace

static const Painter day("", "HD/titlescreen_backdrop.png",
                         [](Canvas& c, const Picture&) { townStreet(c, {}, kShop); });

static const Painter winter("", "HD/titlescreen_backdrop_winter.png",
                            [](Canvas& c, const Picture&) { townStreet(c, {.snow = true}, kShop); });

static const Painter halloween("", "HD/titlescreen_backdrop_dracula.png", [](Canvas& c, const Picture&) {
    Shape sky = box(0, 0, c.width(), c.height());
    c.fill(sky, Fill::downwards(sky, ink(0x2A1240), ink(0x8A3F78)));
    stars(c, 60);
    moon(c, 200, 130, 70);
    Lights lights(ink(0x2A0E48, 0.6));
    townStreet(c, {.lights = &lights}, kShop);
    lights.layer(c, [&] {
        constexpr Point kPumpkins[] = {{90, 700},  {150, 712},  {330, 690},  {420, 700}, {566, 686},
                                       {884, 686}, {1010, 700}, {1180, 712}, {1262, 700}};
        for (int i = 0; i < 9; ++i) pumpkin(c, kPumpkins[i].x, kPumpkins[i].y, i % 3 ? 0.8 : 1.1, lights);
    });
    constexpr Point kBats[] = {{330, 90}, {430, 150}, {1010, 110}, {1120, 60}, {1230, 170}, {90, 240}};
    for (int i = 0; i < 6; ++i) bat(c, kBats[i].x, kBats[i].y, 0.8 + i % 3 * 0.35);
});

static const Painter night("", "HD/nightexterior.png", [](Canvas& c, const Picture&) {
    Shape sky = box(0, 0, c.width(), c.height());
    c.fill(sky, Fill::downwards(sky, ink(0x171440), ink(0x4A4A94)));
    stars(c, 130);
    moon(c, 1120, 110, 52);
    Lights lights(ink(0x1C1450, 0.62));
    townStreet(c, {.lights = &lights}, 468);
});

static const Painter splash("Splash", "splash_screen", [](Canvas& c, const Picture&) {
    Shape sky = box(0, 0, c.width(), c.height());
    c.fill(sky, Fill::downwards(sky, ink(0x74C4E8), ink(0xE4F7F2)));
    c.at(1010, 130, 1, 0, [&] {
        for (int i = 0; i < 12; ++i)
            c.fill(pie(0, 0, 420, i * 30.0, i * 30.0 + 14),
                   Fill::round({0, 0}, 420, {faded(ink(0xFFF3B0), 0.35), faded(ink(0xFFF3B0), 0)}));
        c.body(circle(0, 0, 62), ink(0xFFE06A), {.line = 0, .shade = 0.12, .light = 0.6, .depth = 8});
    });
    cloud(c, 330, 150, 1.1);
    cloud(c, 760, 100, 0.7);
    cloud(c, 1180, 230, 0.9);
    townStreet(c, {}, 400);
    // The baker stands nearest and greets.
    Townsperson chef = baker();
    chef.feeling = Townsperson::Feeling::Cheering;
    chef.rightArm = 152;
    chef.leftArm = 46;
    c.at(930, 706, 3.5, 0, [&] { townsperson(c, chef); });
});

}  // namespace art
