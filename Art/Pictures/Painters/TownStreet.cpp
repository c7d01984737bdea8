// The shop's street as a backdrop: for the splash screen, the title through the year, and the night.
#include "Motifs/Spooky.h"
#include "Motifs/Street.h"
#include "Motifs/Townsfolk.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The left edge of the shop. The opening banner, from 530 to 915, hangs in the middle of it.
constexpr double kShop = 507;

// The origin is the middle of the flat underside: the base spans -90 to 90 and the three puffs
// stop short of y 0, so a cloud is placed by its bottom edge.
void cloud(Canvas& c, double x, double y, double size) {
    c.at(x, y, size, 0, [&] {
        Shape puffs = box(-90, -26, 180, 26, 13);
        // The puffs join the base in one shape, which is filled once at 0.95. Filled one by one,
        // the overlaps would show through as denser patches.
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
    nightStars(c, 60, 420);
    c.at(200, 130, 1, 0, [&] { moon(c, 70); });
    // The street gets a pointer to these lights, so they have to be declared before townStreet and
    // live through the layer below.
    Lights lights(ink(0x2A0E48, 0.6));
    townStreet(c, {.lights = &lights}, kShop);
    lights.layer(c, [&] {
        constexpr Point kPumpkins[] = {{90, 700},  {150, 712},  {330, 690},  {420, 700}, {566, 686},
                                       {884, 686}, {1010, 700}, {1180, 712}, {1262, 700}};
        // Every third pumpkin is larger: 0, 3 and 6 take 1.1, the rest 0.8. The 9 has to match the
        // array above.
        for (int i = 0; i < 9; ++i) {
            c.at(kPumpkins[i].x, kPumpkins[i].y, i % 3 ? 0.8 : 1.1, 0, [&] {
                carvedPumpkin(c);
                // The glow goes down before the face, so the face stays crisp on top of it.
                lights.keep(c, [](Canvas& on) {
                    on.glow(ellipse(0, -20, 20, 12), faded(ink(0xFFB040), 0.45), 26);
                    pumpkinFace(on, ink(0xFFE46B));
                });
            });
        }
    });
    constexpr Point kBats[] = {{330, 90}, {430, 150}, {1010, 110}, {1120, 60}, {1230, 170}, {90, 240}};
    // Sizes cycle through 0.8, 1.15 and 1.5, so bats 0 and 3 are equally small.
    for (int i = 0; i < 6; ++i) c.at(kBats[i].x, kBats[i].y, 0.8 + i % 3 * 0.35, 0, [&] { bat(c); });
});

static const Painter night("", "HD/nightexterior.png", [](Canvas& c, const Picture&) {
    Shape sky = box(0, 0, c.width(), c.height());
    c.fill(sky, Fill::downwards(sky, ink(0x171440), ink(0x4A4A94)));
    nightStars(c, 130, 420);
    c.at(1120, 110, 1, 0, [&] { moon(c, 52); });
    Lights lights(ink(0x1C1450, 0.62));
    // The shop stands at 468 here, 39 to the left of kShop.
    townStreet(c, {.lights = &lights}, 468);
});

static const Painter splash("Splash", "splash_screen", [](Canvas& c, const Picture&) {
    Shape sky = box(0, 0, c.width(), c.height());
    c.fill(sky, Fill::downwards(sky, ink(0x74C4E8), ink(0xE4F7F2)));
    // Twelve rays start 30 degrees apart and are 14 wide, leaving gaps of 16. They fade to nothing
    // at 420, and the disc comes last to cover the point where they meet.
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
    // The baker stands in the foreground and waves.
    Townsperson chef = baker();
    chef.feeling = Townsperson::Feeling::Cheering;
    chef.rightArm = 152;
    chef.leftArm = 46;
    // Drawn after the street, so the chef covers whatever lies behind.
    c.at(930, 706, 3.5, 0, [&] { townsperson(c, chef); });
});

}  // namespace art
