// The interface put together: the title screen, popups, cards and the tablet, with frames stretched as in the game.
#include <cmath>

#include "Workshop/Scene.h"

namespace art {

namespace {
// Puts together sample screens of the interface to show how its pictures look in use. Frames go
// through stretched(), which cuts a picture into nine pieces at the caps and enlarges only what
// lies between the corners; button() and window() build on it and add text and ornaments.
// Fixed-size pictures go through put(), which centres them on a point. The caps are measured in
// pixels of the source picture and are kept at that size on the canvas.
struct Caps {
    double left, top, right, bottom;
};

// The corners keep their size, what lies between them grows. Without `caps` each corner is a third of the picture.
void stretched(Canvas& c, const char* name, double x, double y, double width, double height, Caps caps = {}) {
    cairo_surface_t* picture = painted("UI Sprites", name);
    const double fullWidth = cairo_image_surface_get_width(picture),
                 fullHeight = cairo_image_surface_get_height(picture);
    const double thirdX = std::round(fullWidth / 3), thirdY = std::round(fullHeight / 3);
    // A left cap of 0 stands for "none given" and replaces all four values, so caps with a real
    // left of 0 cannot be passed.
    if (caps.left == 0) caps = {thirdX, thirdY, thirdX, thirdY};
    const double fromX[] = {0, caps.left, fullWidth - caps.right, fullWidth};
    const double fromY[] = {0, caps.top, fullHeight - caps.bottom, fullHeight};
    // The frame must be wider than its left and right caps together and higher than top and
    // bottom, or the middle turns inside out. A ribbon 380 wide with caps of 88 is cut at 0, 88,
    // 292 and 380.
    const double toX[] = {0, caps.left, width - caps.right, width}, toY[] = {0, caps.top, height - caps.bottom, height};
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column) {
            const double wide = fromX[column + 1] - fromX[column], high = fromY[row + 1] - fromY[row];
            // In the corners both spans are equal and the factor is 1. The caps must leave some of
            // the picture between them, as that span is the divisor for the middle.
            c.at(x + toX[column], y + toY[row], (toX[column + 1] - toX[column]) / wide,
                 (toY[row + 1] - toY[row]) / high, 0, [&] {
                     // Set inside c.at because cairo ties a source to the transformation in force
                     // at that moment. The negative offset brings the piece's own corner to 0,0.
                     cairo_set_source_surface(c.pen(), picture, -fromX[column], -fromY[row]);
                     // The filter belongs to the source pattern, so it has to be set anew after
                     // each cairo_set_source_surface. Nearest keeps pixels of the neighbouring
                     // piece from bleeding in at the cuts.
                     cairo_pattern_set_filter(cairo_get_source(c.pen()), CAIRO_FILTER_NEAREST);
                     // With smoothing, two pieces meeting on a fraction of a pixel would both
                     // cover it partly and leave a visible seam.
                     cairo_set_antialias(c.pen(), CAIRO_ANTIALIAS_NONE);
                     cairo_rectangle(c.pen(), 0, 0, wide, high);
                     cairo_fill(c.pen());
                 });
        }
    }
}

void put(Canvas& c, const char* name, double x, double y, double scale = 1) {
    show(c, "UI Sprites", name, x, y, {.anchorX = 0.5, .anchorY = 0.5, .scale = scale});
}

void button(Canvas& c, const char* name, const char* text, double x, double y, double width, double height) {
    stretched(c, name, x, y, width, height);
    // The state is read from the picture's name: the label sits 4 above the middle, or 4 below it
    // when pressed.
    const double sunk = std::string(name).ends_with("_pressed") ? 4 : -4;
    c.write(text, x + width / 2, y + height / 2 + sunk, {.size = 30, .maxWidth = width - 24});
}

// The ribbon starts 64 above y and hangs 28 into the frame, so leave that room above the window.
// It is drawn after the frame to lie over its edge.
void window(Canvas& c, const char* title, double x, double y, double width, double height) {
    stretched(c, "ui/ui_window", x, y, width, height);
    stretched(c, "ui/ui_ribbon", x + width / 2 - 190, y - 64, 380, 92, {88, 30, 88, 30});
    c.write(title, x + width / 2, y - 28, {.size = 34, .ink = palette::white});
    put(c, "ui/xbutton_normal", x + width - 22, y + 14);
}
}  // namespace

static const Scene title("title", 1366, 768, [](Canvas& c) {
    constexpr char kSheet[] = "Intro Sprites";
    c.fill(box(0, 0, c.width(), c.height()), ink(0xD6FFF6));
    // Clouds come before the backdrop, which covers whatever part of them lies behind it.
    show(c, kSheet, "Cloud2", 700, 190);
    show(c, kSheet, "Cloud1", 60, 250);
    show(c, "", "HD/titlescreen_backdrop.png", 0, 768);
    show(c, kSheet, "bannerL_09", 0, 768);
    show(c, "", "HD/Title_logo.png", 683, 384, {.anchorX = 0.5, .anchorY = 0.2});
    // `sunk` moves both lines of text down with the pressed button, whose face lies lower in its
    // picture.
    const auto tile = [&](const char* name, const char* chapter, const char* text, double x, double sunk) {
        show(c, kSheet, name, x, 664, {.anchorX = 0.5});
        c.write(chapter, x, 664 - 123 + sunk, {.size = 27, .ink = ink(0x5E8047)});
        c.write(text, x, 664 - 79 + sunk, {.size = 44, .ink = ink(0x431C42)});
    };
    tile("gamestart_normal", "Chapter 1", "Day 7", 530, 0);
    tile("gamestart_pressed", "Chapter 2", "Locked", 836, 15);
    put(c, "ui/unlock01", 730, 664 - 142);
    const auto corner = [&](const char* icon, double x, double y) {
        show(c, kSheet, "UI2_title_boxbutton_normal", x, y, {.anchorX = 0.5, .anchorY = 0.5});
        show(c, kSheet, icon, x, y, {.anchorX = 0.5, .anchorY = 0.5});
    };
    corner("UI2_title_settingsicon", 64, 690);
    corner("UI2_title_leadericon", 64, 566);
    corner("UI2_title_achieveicon", 64, 442);
    corner("title_decorationicon", 1302, 690);
    corner("UI2_title_socialicon", 1302, 566);
});

static const Scene menus("menus", 1900, 1240, [](Canvas& c) {
    c.fill(box(0, 0, c.width(), c.height()), ink(0xF0C9A0));
    window(c, "More Cheese!", 40, 90, 760, 480);
    c.write("Would you like to hire somebody", 420, 250, {.size = 38});
    c.write("who grates all day long?", 420, 300, {.size = 38});
    button(c, "ui/redbutton_normal", "No", 120, 420, 260, 88);
    button(c, "ui/greenbutton_pressed", "Yes", 460, 420, 260, 88);

    stretched(c, "ui/dialogue_box", 860, 40, 520, 210, {35, 31, 21, 70});
    c.write("A small one with olives, please.", 1120, 104, {.size = 32});
    // The second answer is shown pressed, so both states can be compared side by side.
    for (int i = 0; i < 2; ++i)
        button(c, i ? "ui/dialogue_button_pressed" : "ui/dialogue_button_normal", i ? "What?" : "Okay",
               1000 + i * 190.0, 270, 170, 80);
    put(c, "ui/money_day_frame", 1620, 80);
    c.write("142.50", 1625, 80, {.size = 30});
    put(c, "ui/addfunds_day_normal", 1734, 80);
    put(c, "ui/coin_bar", 1575, 170);
    c.write("12", 1606, 170, {.size = 30});
    put(c, "ui/money_night_frame", 1620, 260);
    put(c, "ui/addfunds_night_pressed", 1734, 260);
    constexpr const char* kRound[] = {"ui/arrow_normal", "ui/info_button", "ui/oilbutton_normal",
                                      "ui/preview_iconbutton", "ui/xbutton_pressed"};
    for (int i = 0; i < 5; ++i) put(c, kRound[i], 900 + i * 100, 420);

    // The night shop.
    stretched(c, "ui/nightmenu_sidebar", 860, 500, 1000, 700);
    constexpr const char* kCards[] = {"icons/object_jukebox", "icons/upgrade_bugs", "icons/buddy_ol"};
    constexpr const char* kNames[] = {"Jukebox", "Pest Control", "Olive Buddy"};
    for (int i = 0; i < 3; ++i) {
        // Cards are 290 wide and 315 apart, which leaves 25 between them. The middle one differs:
        // it is priced in coins and has the yellow button, and the tab above it is pressed.
        const double x = 890 + i * 315;
        stretched(c, "ui/nightmenu_board_bg", x, 620, 290, 460);
        show(c, "Night Sprites", kCards[i], x + 145, 800, {.anchorX = 0.5, .anchorY = 0.5, .scale = 1.3});
        c.write(kNames[i], x + 145, 690, {.size = 30});
        button(c, i == 1 ? "ui/nightmenu_board_yellow_button_normal" : "ui/nightmenu_board_purple_button_normal",
               i == 1 ? "5 coins" : "75.00", x + 60, 990, 169, 66);
        button(c, i == 1 ? "ui/nightmenu_bluebutton_pressed" : "ui/nightmenu_bluebutton_normal",
               i == 1 ? "Upgrades"
               : i    ? "Toppings"
                      : "Decoration",
               x + 45, 520, 199, 76);
    }
    button(c, "ui/nextday_green_normal", "Next Day", 1580, 1100, 249, 80);

    // The tablet on its own.
    stretched(c, "ui/zavid_bg", 10, 640, 830, 570);
    stretched(c, "ui/zavid_innerbg", 30, 666, 717, 518, {59, 99, 61, 21});
    constexpr const char* kApps[] = {"achievement", "dorere", "piechart", "quest", "story"};
    // Three apps to a row: the fifth (i = 4) lands at 350, 1000. The joined name is a temporary
    // that lives until put() returns, which is long enough for c_str().
    for (int i = 0; i < 5; ++i)
        put(c, (std::string("ui/zavid_appicon_") + kApps[i]).c_str(), 140 + i % 3 * 210, 820 + i / 3 * 180);
    // Sits at the upper right of the second app, whose middle is at 350, 820.
    put(c, "ui/zavid_notification", 396, 768);
    put(c, "ui/zavid_wifi", 650, 684);
    put(c, "ui/zavid_battery", 702, 684);
    // Centred in the margin between the inner screen, which ends at 747, and the tablet's edge at
    // 840.
    put(c, "ui/zavid_homebutton", 793, 925);
});

}  // namespace art
