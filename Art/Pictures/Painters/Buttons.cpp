// The faces of most buttons. What stands on them is mostly text or a picture from Icons.cpp.
#include "Motifs/Controls.h"
#include "Workshop/Painter.h"

namespace art {

namespace {

// The state comes from the picture's name alone, so one wildcard pattern can serve both the normal
// and the pressed picture.
bool isPressed(const Picture& p) {
    return p.nameHas("_pressed");
}

// The returned function runs later than this call, so it captures ink, corner and rim by value.
// Capturing by reference would leave it with dead parameters.
Painter::Paint face(Ink ink, double corner = 24, double rim = 10) {
    return [=](Canvas& c, const Picture& p) { buttonFace(c, ink, isPressed(p), corner, rim); };
}

// Signs are drawn round 0, 0 for a button 84 wide and scaled from there, so a width of 42 halves
// them. A pressed button moves its sign 2 down. Without a sign the disc stays plain, and the test
// is needed because calling an empty std::function throws.
Painter::Paint disc(Ink ink, std::function<void(Canvas&)> sign = nullptr) {
    return [=](Canvas& c, const Picture& p) {
        roundButton(c, ink, isPressed(p));
        if (sign) c.at(c.middle().x, c.middle().y + (isPressed(p) ? 2 : 0), c.width() / 84, 0, [&] { sign(c); });
    };
}

// A button at the screen's upper edge. Without `hangs`, it fills the upper right corner.
Painter::Paint cornerButton(Ink ink, bool hangs) {
    return [=](Canvas& c, const Picture& p) {
        const double width = c.width(), height = c.height(), sunk = isPressed(p) ? 7 : 0, left = hangs ? 8 : 6;
        // Without `hangs` the right edge lies 40 beyond the picture, which leaves the lower left
        // corner as the one rounded corner in view. Pressing raises the lower edge by 7: at a
        // height of 100 it goes from 95 to 88.
        const double right = hangs ? width - 8 : width + 40, bottom = height - 5 - sunk;
        // The box starts 60 above the picture, more than either corner radius, so its upper
        // corners are cut off and the button seems to come out of the screen's edge.
        const Shape whole = box(left, -60, right - left, bottom + 60, hangs ? 44 : 50);
        const Ink face = isPressed(p) ? darker(ink, 0.15) : ink;
        c.fill(whole.moved(0, 4), faded(palette::outline, 0.35));
        c.body(whole, Fill::along({0, 0}, {0, height}, {face, lighter(face, 0.2)}), {.line = 4, .depth = 7});
    };
}

// Both bars are turned about 0, 0 and not about a corner, which keeps their crossing in the middle
// of the disc.
void cross(Canvas& c) {
    for (const double turn : {45.0, -45.0}) c.fill(box(-25, -6, 50, 12, 6).turned(turn, {0, 0}), palette::white);
}
void plus(Canvas& c) {
    for (const double turn : {0.0, 90.0}) c.fill(box(-22, -6, 44, 12, 5).turned(turn, {0, 0}), palette::white);
}
// The tip reaches 24 to the right but the back only 14 to the left, because a triangle's weight
// lies near its back. This makes it look centred.
void arrow(Canvas& c) {
    c.body(polygon({{-14, -24}, {24, 0}, {-14, 24}}, 7), palette::white, {.line = 3, .depth = 4});
}
// Dot and stem together run from -27.5 to 25, so the letter is roughly centred on the disc.
void letterI(Canvas& c) {
    c.fill(circle(0, -20, 7.5), palette::white);
    c.fill(box(-6, -7, 12, 32, 6), palette::white);
}
void oilDrop(Canvas& c) {
    c.body(drop(0, 0, 34, 50), palette::gold, {.line = 3, .depth = 5});
    c.gloss(-6, 6, 12, 5, -60);
}

constexpr Ink green = ink(0x8CCB5E), red = ink(0xEE6352), yellow = ink(0xFBCB4F), rose = ink(0xF08BA6);
constexpr Ink night = ink(0x6A5AA8), violet = ink(0x8A6CC0), blue = ink(0x6FB4E4), purple = ink(0xA57BD0);

}  // namespace

// Nothing below refers to these objects by name. Each one passes its sheet, its name pattern and
// its paint function to the Painter constructor.
static const Painter greenButton("UI Sprites", "ui/greenbutton_*", face(green));
// This name also fits the wildcard pattern of the green button, so a change to either pattern has
// to take the other into account.
static const Painter greyButton("UI Sprites", "ui/greenbutton_disabled", face(ink(0xBDB7B0)));
static const Painter redButton("UI Sprites", "ui/redbutton_*", face(red));
static const Painter yellowButton("UI Sprites", "ui/yellowbutton_*", face(yellow));
static const Painter paleButton("UI Sprites", "ui/lightyellowbutton_*", face(palette::lemon));
static const Painter pinkButton("UI Sprites", "ui/pink_button_*", face(rose, 44));
static const Painter nextDay("UI Sprites", "ui/nextday_green_*", face(ink(0x6CC25A), 26));
static const Painter bankrupt("UI Sprites", "ui/night_bankruptbutton_*", face(ink(0xDA4A48), 26));
static const Painter result("UI Sprites", "ui/result_*", face(ink(0x5AA0DC), 26));
// The tabs show their state by colour alone: the pressed one turns pale, and the fixed false keeps
// buttonFace from painting it as pressed.
static const Painter blueTab("UI Sprites", "ui/nightmenu_bluebutton_*", [](Canvas& c, const Picture& p) {
    buttonFace(c, isPressed(p) ? ink(0xF4FBFF) : blue, false, 22, 7);
});
static const Painter purpleTab("UI Sprites", "ui/nightmenu_purplebutton_*", [](Canvas& c, const Picture& p) {
    buttonFace(c, isPressed(p) ? ink(0xD4B8F0) : purple, false, 22, 7);
});
static const Painter price("UI Sprites", "ui/nightmenu_board_purple_button_*", face(violet, 18, 7));
static const Painter priceYellow("UI Sprites", "ui/nightmenu_board_yellow_button_*", face(yellow, 18, 7));
static const Painter answer("UI Sprites", "ui/dialogue_button_*", face(palette::cream, 26, 9));

static const Painter close("UI Sprites", "ui/xbutton_*", disc(red, cross));
static const Painter next("UI Sprites", "ui/arrow_*", disc(rose, arrow));
static const Painter addByDay("UI Sprites", "ui/addfunds_day_*", disc(ink(0x6CC25A), plus));
static const Painter addByNight("UI Sprites", "ui/addfunds_night_*", disc(violet, plus));
static const Painter info("UI Sprites", "ui/info_button*", disc(blue, letterI));
static const Painter oil("UI Sprites", "ui/oilbutton_*", disc(palette::tomato, oilDrop));
// The cream stroke is 6 narrower than the dark one below it, which leaves an outline of 3 on the
// inner and the outer edge of the ring.
static const Painter lessonRing("UI Sprites", "ui/lesson_ring", [](Canvas& c, const Picture&) {
    c.draw(circle(100, 100, 88), palette::outline, 15);
    c.draw(circle(100, 100, 88), palette::cream, 9);
});
// These three pass no sign and give plain discs.
static const Painter preview("UI Sprites", "ui/preview_iconbutton*", disc(palette::cream));
static const Painter menuPurple("UI Sprites", "ui/dropdown_purple_buttons*", disc(rose));
static const Painter menuViolet("UI Sprites", "ui/dropdown_violet_buttons*", disc(night));
// The wedge starts at its tip at 0, 16 and opens upwards over 48 degrees. Both dots have to stay
// inside it: the first is about 28 from the tip, well within the radius of 40.
static const Painter home("UI Sprites", "ui/zavid_homebutton", disc(ink(0x8E2F45), [](Canvas& c) {
                              c.body(pie(0, 16, 40, -24, 24), palette::cheese, {.line = 3, .depth = 4});
                              for (const Point at : {Point{-5, -12}, Point{6, -4}})
                                  c.fill(circle(at.x, at.y, 4.5), palette::tomato);
                          }));
// Uses fixed coordinates and ignores the picture's name, so it has no pressed state.
static const Painter plainDisc("UI Sprites", "ui/hudbutton_circle", [](Canvas& c, const Picture&) {
    c.fill(circle(50, 50, 50), rose);
    c.draw(circle(50, 50, 44), faded(palette::white, 0.35), 3);
});

// The day patterns for corner and top also match the night names, which begin the same way.
static const Painter cornerByDay("UI Sprites", "ui/hudbutton_corner_*", cornerButton(rose, false));
static const Painter cornerByNight("UI Sprites", "ui/hudbutton_corner_night_*", cornerButton(night, false));
static const Painter topByDay("UI Sprites", "ui/hudbutton_top_*", cornerButton(rose, true));
static const Painter topByNight("UI Sprites", "ui/hudbutton_top_night_*", cornerButton(night, true));

}  // namespace art
