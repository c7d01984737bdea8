// Popups, cards, strips and tiles: what lies behind texts and pictures.
#include <algorithm>

#include "Motifs/Controls.h"
#include "Motifs/Thumbnail.h"
#include "Workshop/Painter.h"

namespace art {

namespace {

// Ties names of UI pictures, given in full or with wildcards, to functions that draw them onto a
// canvas. Simple pictures get such a function ready made from plate, tile or nothing, which keeps
// the chosen inks and sizes inside it. The others draw in a lambda of their own, and share
// windowPanel, bar, coin and banknote where pictures have a part in common. Where a pattern covers
// several variants, the lambda may pick its inks by a word in the picture's name. Later strokes
// cover earlier ones, so the order of the calls matters throughout.
constexpr Ink warm = ink(0xFFF1D6), rimBrown = ink(0xC9834B), pinkLine = ink(0xF0A8B8);

// The values are captured by copy, because the returned function outlives this call: the static
// painters below keep it. A line of 0 is used for plates without a rim, such as mapMask.
Painter::Paint plate(Ink ink, double corner, double line = 3, Ink outline = palette::outline) {
    return [=](Canvas& c, const Picture&) { panel(c, ink, corner, line, outline); };
}
Painter::Paint tile(Ink one, Ink other, int squares = 2) {
    return [=](Canvas& c, const Picture&) { checkers(c, one, other, squares); };
}
// For pictures that must exist but show nothing: the canvas stays as it came.
Painter::Paint nothing() {
    return [](Canvas&, const Picture&) {};
}

// The width serves for both directions, so the canvas has to be square. The thickness counts from
// the canvas edge, not from the rim, which starts at 3: a thickness of 17 leaves a rim 14 wide.
void windowPanel(Canvas& c, double thickness) {
    const double side = c.width();
    const Shape outer = box(3, 3, side - 6, side - 6, 46);
    c.body(outer, rimBrown, {.line = 5, .depth = 5});
    const Shape inner = box(thickness, thickness, side - 2 * thickness, side - 2 * thickness, 34);
    c.fill(inner, Fill::downwards(inner, ink(0xFFF8E6), warm));
    // Drawn after the fill, which would otherwise hide part of the line.
    c.draw(inner, palette::outline, 3.5);
}

// The field for the amount reaches under the coin or note. It lies a little above the bar's middle, where the game
// writes.
void bar(Canvas& c, Ink plate, Ink field, double right, double fieldRight) {
    // The value right is an x position, not a width: with 196 the plate is 182 wide and runs from
    // 14 to 196.
    c.body(box(14, 10, right - 14, 56, 24), plate, {.line = 4, .depth = 5});
    // With fieldRight at 178 the field is 120 wide. It spans 14 to 54 in height, so its middle is
    // 34, against 38 for the plate.
    c.fill(box(58, 14, fieldRight - 58, 40, 16), field);
}

void coin(Canvas& c, double x, double y, double radius) {
    // The light sits up and to the left by 0.3 of the radius each way. The far edge is then about
    // 1.42 radii away, so a gradient of 1.4 radii spreads its three inks over nearly the whole
    // coin.
    c.body(
        circle(x, y, radius),
        Fill::round({x - radius * 0.3, y - radius * 0.3}, radius * 1.4, {palette::lemon, palette::gold, ink(0xE0952C)}),
        {.line = 3, .depth = radius * 0.15});
    // The slice has its tip half a radius below the coin's middle and reaches 0.6 of a radius
    // above it.
    c.body(pie(x, y + radius * 0.5, radius * 1.1, -26, 26), ink(0xFFF0B0), {.line = 2, .depth = 2});
    // One number sets both offsets of a dot. At radius 34 the left one lies about 4.8 left and 2
    // up, the right one about 5.4 right and 12.2 up, so they don't stand level.
    for (const double side : {-0.14, 0.16})
        c.fill(circle(x + side * radius, y - radius * (0.2 + side), radius * 0.13), palette::tomato);
}

// The note is centred on x, y. The inner frame is inset by a fixed 5 on each side, so the height
// must stay above 10, which means a width of more than about 17.
void banknote(Canvas& c, double x, double y, double width) {
    const double height = width * 0.6;
    c.body(box(x - width / 2, y - height / 2, width, height, 4), ink(0x8CCB7A), {.line = 3, .depth = 4});
    c.draw(circle(x, y, height * 0.27), ink(0x3E7A4A), 3);
    c.draw(box(x - width / 2 + 5, y - height / 2 + 5, width - 10, height - 10, 2), faded(ink(0x3E7A4A), 0.6), 2);
}

}  // namespace

static const Painter cookbookWindow("UI Sprites", "ui/frames/howto_frame", nothing());
static const Painter reviewFrames("UI Sprites", "ui/yelp/review_*base", nothing());
// This name also fits the review_pizzawindow_* pattern further down, which paints a coloured
// panel; the exact name has to win for the frame to stay empty.
static const Painter pizzaFrame("UI Sprites", "ui/yelp/review_pizzawindow_frame", nothing());
static const Painter mapFrame("UI Sprites", "ui/yelp/exterior_frame", nothing());

static const Painter window("UI Sprites", "ui/ui_window", [](Canvas& c, const Picture&) { windowPanel(c, 17); });
static const Painter thickWindow("UI Sprites", "ui/ui_window_thicker", [](Canvas& c, const Picture&) {
    // The panel goes first, because the studs overlap its inner outline.
    windowPanel(c, 26);
    for (const double x : {34.0, c.width() - 34})
        for (const double y : {34.0, c.height() - 34}) c.body(circle(x, y, 9), palette::gold, {.line = 3, .depth = 3});
});
static const Painter ribbon("UI Sprites", "ui/ui_ribbon", [](Canvas& c, const Picture&) {
    constexpr Ink pink = ink(0xF0708E);
    // Each tail is drawn for the right side and mirrored about x = 110, the middle of the band, by
    // a horizontal scale of -1.
    for (const double side : {-1.0, 1.0})
        c.at(110, 0, side, 1, 0, [&] {
            // From 50 to 106 beside the middle, with a notch cut in to 94. The inner part, up to
            // 76, lies behind the band.
            c.body(polygon({{50, 28}, {106, 28}, {94, 56}, {106, 86}, {50, 86}}, 3), darker(pink, 0.18),
                   {.line = 4, .depth = 4});
            // The dark fold closes the step between the band's lower edge at 70 and the tail's at
            // 86, and ends at 76, right under the band's end.
            c.fill(polygon({{50, 70}, {76, 70}, {50, 86}}), palette::outline);
        });
    // Comes last, to cover the inner ends of both tails.
    const Shape band = box(34, 6, 152, 64, 10);
    c.body(band, Fill::downwards(band, lighter(pink, 0.2), pink), {.line = 4, .depth = 5});
});
static const Painter shirtRibbon("UI Sprites", "ui/tshirt_popupribbon", [](Canvas& c, const Picture&) {
    // Both ends are notched by 22: the right one in to 272, the left one in to 28.
    const Shape band = polygon({{6, 20}, {294, 20}, {272, 80}, {294, 140}, {6, 140}, {28, 80}}, 6);
    c.body(band, Fill::downwards(band, ink(0x8CC8F0), ink(0x5AA0DC)), {.line = 4, .depth = 7});
});
static const Painter lessonBanner("UI Sprites", "dialog_banner", [](Canvas& c, const Picture&) {
    c.fill(box(0, 4, 240, 112), palette::cream);
    c.fill(box(0, 3, 240, 6), palette::outline);
    c.fill(box(0, 111, 240, 10), palette::outline);  // down to the screen's edge
});

// The game stretches the bubble until its words fit; the tail lies in a corner that keeps its size.
static const Painter bubble("UI Sprites", "ui/dialogue_box", [](Canvas& c, const Picture&) {
    Shape shape = box(8, 4, 288, 126, 17);
    // The tail starts well inside the box, so the two overlap and no gap can open between them.
    shape.add(polygon({{8, 70}, {34, 70}, {34, 128}, {6, 175}}, 4));
    // The outline goes under the fill. The white then hides its inner half and also the lines
    // where box and tail cross, which leaves one rim around both.
    c.draw(shape, palette::outline, 8);
    c.fill(shape, palette::white);
});

static const Painter notice("UI Sprites", "ui/beige_panel", plate(ink(0xF8E4C0), 16, 3, ink(0xC9975B)));
static const Painter reminder("UI Sprites", "ui/reminder-panel", plate(palette::cream, 14));
static const Painter greenSlot("UI Sprites", "ui/green-panel", plate(ink(0xC4E4A4), 18, 4, ink(0x7DAF52)));
static const Painter purpleSlot("UI Sprites", "ui/purple-panel", plate(ink(0xD8C4EC), 18, 4, ink(0xA078B2)));
static const Painter pinkCell("UI Sprites", "ui/pink-round-rect", plate(ink(0xFCE0E6), 14, 2, pinkLine));
static const Painter whiteCard("UI Sprites", "ui/whitebgpanel", plate(palette::white, 20, 3, ink(0xE8D8C8)));
static const Painter cookieCard("UI Sprites", "ui/quests/innerpanel", plate(palette::cream, 18, 3, ink(0xE0C49A)));
static const Painter runningQuest("UI Sprites", "ui/quests/inprogresspanel",
                                  plate(ink(0xFFF6F2), 13, 2, ink(0xE58A7A)));
static const Painter deliveryGrey("UI Sprites", "ui/dorere/disabledpanel", plate(ink(0xE2E0DE), 11, 2, ink(0xBDB7B0)));
static const Painter deliveryBlue("UI Sprites", "ui/dorere/innerbluebg", plate(ink(0xC8E8F8), 9, 0));
static const Painter deliveryReward("UI Sprites", "ui/dorere/rewardpanel", plate(ink(0xD4F0C0), 11, 2, ink(0x8CCB5E)));
static const Painter deliveryCardGrey("UI Sprites", "ui/dorere/innerpanel_grey",
                                      plate(ink(0xDAD6D2), 18, 3, ink(0xB0A8A0)));
static const Painter deliveryCard("UI Sprites", "ui/dorere/innerpanel_white",
                                  plate(palette::white, 18, 3, ink(0xC8E0EC)));
static const Painter reviewCard("UI Sprites", "ui/yelp/review_frame", plate(palette::white, 16, 2.5, pinkLine));

static const Painter thinFrame("UI Sprites", "ui/rect-frame-t1",
                               [](Canvas& c, const Picture&) { rim(c, palette::white, 9, 16); });
static const Painter chosenFrame("UI Sprites", "ui/selection-frame",
                                 [](Canvas& c, const Picture&) { rim(c, ink(0x7CE04A), 12, 20, 2); });
static const Painter mapRim("UI Sprites", "ui/yelp/playerexterior_panel",
                            [](Canvas& c, const Picture&) { rim(c, ink(0xF0A8B8), 7, 14); });
static const Painter mapMask("UI Sprites", "ui/yelp/exterior_mask", plate(palette::white, 14, 0));
static const Painter wallMask("UI Sprites", "ui/char_collection_panelmask",
                              [](Canvas& c, const Picture&) { c.fill(box(16, 16, 148, 148, 18), palette::white); });
static const Painter wallFrame("UI Sprites", "ui/char_collection_panelframe",
                               [](Canvas& c, const Picture&) { rim(c, palette::wood, 22, 26, 4); });
static const Painter pizzaWindow("UI Sprites", "ui/yelp/review_pizzawindow_*", [](Canvas& c, const Picture& p) {
    // The words are looked for in the picture's name, so none of them may occur in the part that
    // all these names share.
    constexpr std::pair<const char*, Ink> inks[] = {
        {"black", ink(0x4A3E48)}, {"blue", ink(0x7CB8E4)},   {"brown", ink(0xB98556)}, {"gold", ink(0xF0C048)},
        {"green", ink(0x8CC46A)}, {"orange", ink(0xF2A050)}, {"pink", ink(0xF2A7B5)},  {"purple", ink(0xA882C4)},
        {"red", ink(0xE0604C)},   {"white", ink(0xF6F0E8)},  {"yellow", ink(0xFAD860)}};
    // The loop doesn't stop at a match: a name with two of the words gets both panels, the later
    // entry on top, and a name with none gets only the faint line below. Within the loop, ink is
    // the entry's colour and hides the function of that name.
    for (const auto& [name, ink] : inks)
        if (p.nameHas(name)) panel(c, ink, 18, 4);
    c.draw(box(12, 12, 166, 166, 12), faded(palette::white, 0.3), 2);
});

static const Painter pinkTile("UI Sprites", "ui/pink_checkers", tile(ink(0xFFF4F2), ink(0xF9C9D2), 4));
static const Painter purpleTile("UI Sprites", "ui/purple_checkers", tile(ink(0x5A4488), ink(0x503C7C), 4));
static const Painter softPink("UI Sprites", "ui/innerbg_pinkchecker", tile(ink(0xFDE6EA), ink(0xFBDDE3)));
static const Painter softYellow("UI Sprites", "ui/dorere/innerbg_yellowchecker", tile(ink(0xFFF3CC), ink(0xFFEDB8)));
static const Painter softPurple("UI Sprites", "ui/quests/innerbg_purplechecker", tile(ink(0xE8DCF4), ink(0xE0D0F0)));
static const Painter hearts("UI Sprites", "ui/story/innerbg", [](Canvas& c, const Picture&) {
    // Reaches 2 beyond 0 and 64 on each side, so that no soft edge shows where tiles meet.
    c.fill(box(-2, -2, 68, 68), ink(0xD8ECF8));
    // At a tile size of 64, hearts at 16 and 48 keep a step of 32 across the seam as well.
    for (const Point at : {Point{16, 16}, Point{48, 48}}) c.fill(heart(at.x, at.y, 15, 13), ink(0xC4E0F2));
});
static const Painter storyCard("UI Sprites", "ui/story/frame", [](Canvas& c, const Picture&) {
    panel(c, palette::white, 20, 3, ink(0xF0A8B8));
    // The hearts lie out on the rim, to leave room for the words.
    for (const double x : {10.0, 110.0})
        for (const double y : {10.0, 110.0}) c.fill(heart(x, y, 16, 14), ink(0xF07A8E));
});

static const Painter menuStrip("UI Sprites", "ui/exterior_back", [](Canvas& c, const Picture&) {
    c.fill(box(0, 8, 150, 192), palette::cream);
    c.fill(box(0, 3, 150, 12), ink(0xF08BA6));
    // Each line is centred on an edge of the pink band, at 3 and 15, and so covers the place where
    // it meets the cream.
    for (const double y : {3.0, 15.0}) c.fill(box(0, y - 1.5, 150, 3), palette::outline);
});
static const Painter tabs("UI Sprites", "ui/*-tab", [](Canvas& c, const Picture& p) {
    const Shape tab = box(4, 4, 112, 120, 24);
    c.body(tab, p.nameHas("pink") ? ink(0xF5B0C0) : palette::cream, {.line = 4, .depth = 4});
});

static const Painter card("UI Sprites", "ui/nightmenu_board_bg", [](Canvas& c, const Picture&) {
    c.body(box(4, 12, 112, 104, 18), palette::cream, {.line = 4, .depth = 3});
    // A steel rail. Its ends keep their size, its middle grows with the card.
    c.body(box(22, 2, 76, 20, 8), palette::steel, {.line = 3, .depth = 3});
    // The rivets sit 10 in from the rail's ends at 22 and 98, so they belong to the parts that are
    // not stretched.
    for (const double x : {32.0, 88.0}) c.fill(circle(x, 12, 3), palette::outline);
});
static const Painter sideBar("UI Sprites", "ui/nightmenu_sidebar", plate(ink(0x3A2A66), 22, 4));
static const Painter sideFrame("UI Sprites", "ui/nightmenu_sideframe",
                               [](Canvas& c, const Picture&) { rim(c, ink(0x7A4A34), 15, 22, 3); });
static const Painter edgeShadow("UI Sprites", "ui/nightmenu_right_edge_shadow", [](Canvas& c, const Picture&) {
    // Both ends have the same ink and differ only in opacity, from 0 to 0.45, so the fade brings
    // in no other tint.
    c.fill(box(0, 0, 24, 100), Fill::along({0, 0}, {24, 0}, {ink(0x1E1218, 0), ink(0x1E1218, 0.45)}));
});

// ======== Bars for money and coins

static const Painter coinBar("UI Sprites", "ui/coin_bar*", [](Canvas& c, const Picture& p) {
    // Both variants share their measures; only the inks differ, so the amount fits either.
    if (p.nameHas("night"))
        bar(c, ink(0x4B3A7C), ink(0x33265A), 196, 178);
    else
        bar(c, ink(0xF6C048), faded(palette::white, 0.84), 196, 178);
    // The coin reaches to x = 72 and covers the first 14 of the field, which starts at 58.
    coin(c, 38, 38, 34);
});
// This name fits the coin_bar* pattern above too, and the exact name has to win. One plate carries
// two fields, from 80 to 170 and from 272 to 362.
static const Painter castleBar("UI Sprites", "ui/coin_bar_halloween", [](Canvas& c, const Picture&) {
    const Shape plate = box(14, 10, 366, 56, 24);
    c.body(plate, ink(0x6A4A9C), {.line = 4, .depth = 5});
    for (const double x : {80.0, 272.0}) c.fill(box(x, 18, 90, 40, 16), ink(0x33265A));
    // The place and size match the plain coin: centre 38, 38 and twice the radius of 34.
    thumbnail(c, "UI Sprites", "ui/crescentcoin", 38, 38, 68, 68);
    c.body(box(204, 20, 44, 34, 5).turned(-10), ink(0x3A2A4A), {.line = 3, .depth = 3});
    c.fill(circle(226, 37, 8), palette::tomato);
});
static const Painter moneyBar("UI Sprites", "ui/money_*_frame", [](Canvas& c, const Picture& p) {
    // The field ends at 214 and the plate at 276, which leaves 62 of bare plate on the right,
    // against 18 on the coin bar.
    if (p.nameHas("night"))
        bar(c, ink(0x4B3A7C), ink(0x33265A), 276, 214);
    else
        bar(c, ink(0x6CB46A), faded(palette::white, 0.84), 276, 214);
    c.at(44, 38, 1, -8, [&] { banknote(c, 0, 0, 62); });
});
static const Painter coinIcon("UI Sprites", "ui/coin_icon", [](Canvas& c, const Picture&) { coin(c, 19, 19, 17); });
static const Painter moneyIcon("UI Sprites", "ui/money_icon",
                               [](Canvas& c, const Picture&) { banknote(c, 20, 17, 36); });
static const Painter moneyStack("UI Sprites", "ui/money_icon_2", [](Canvas& c, const Picture&) {
    // From the bottom up, at 30, 22 and 14: each note covers all but the lower edge of the one
    // before.
    for (int i = 0; i < 3; ++i) banknote(c, 25, 30 - i * 8, 42);
});

}  // namespace art
