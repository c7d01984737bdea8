// Pictures for particular popups: achievements, the age question, gifts, the ranking, the store, the picture wall.
#include <cmath>
#include <map>

#include "Motifs/Controls.h"
#include "Motifs/Materials.h"
#include "Motifs/Signs.h"
#include "Motifs/Spooky.h"
#include "Motifs/Thumbnail.h"
#include "Motifs/Toppings.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"
#include "Workshop/Scene.h"

namespace art {

namespace {

// Makes a paint function for the tables below, so that plain panels need no lambda of their own.
// The values are captured by copy, since the function runs long after this call has returned.
Painter::Paint plate(Ink ink, double corner, double line = 3, Ink outline = palette::outline) {
    return [=](Canvas& c, const Picture&) { panel(c, ink, corner, line, outline); };
}
// Shows a picture of another sheet, fitted into this canvas with 2 pixels free on each side. Only
// the two pointers are kept, so the names must outlive the painter, as string literals do. The
// other picture is asked for when painting and not when the painter is made, so the order in which
// the static painters are set up does not matter here.
Painter::Paint smaller(const char* sheet, const char* name) {
    return [=](Canvas& c, const Picture&) {
        thumbnail(c, sheet, name, c.middle().x, c.middle().y, c.width() - 4, c.height() - 4);
    };
}
// Shared by the event popup and the coin popup. The coordinates are fixed and do not follow the
// size of the canvas.
Painter::Paint arrowRight() {
    return [](Canvas& c, const Picture&) {
        c.body(polygon({{4, 18}, {24, 18}, {24, 6}, {46, 25}, {24, 44}, {24, 32}, {4, 32}}, 3), ink(0xF0708E),
               {.line = 3.5, .depth = 4});
    };
}

// ======== Achievements

void badgeOf(Canvas& c, Ink ink, const std::function<void()>& sign) {
    // Twelve beads, 30 degrees apart, form the scalloped edge. They reach 48 from the centre, and
    // the disc of 42 drawn over them leaves about 6 of each visible.
    for (int i = 0; i < 12; ++i)
        c.fill(circle(around(48, 48, 40, i * 30).x, around(48, 48, 40, i * 30).y, 8), palette::gold);
    c.body(circle(47.5, 47.5, 42), palette::gold, {.line = 3.5, .depth = 5});
    c.body(circle(47.5, 47.5, 33), Fill::round({38, 36}, 50, {lighter(ink, 0.4), ink}),
           {.line = 3, .shade = 0.1, .light = 0});
    // The sign comes last, on top of the finished badge. It draws in the badge's coordinates,
    // whose centre is near 48, 48.
    sign();
}

// Paints all the icons of the achievements. The last part of the picture's name picks a ground
// colour and a sign from the table, and badgeOf puts them together.
void medal(Canvas& c, const Picture& p) {
    // "achievements/icons/bear" becomes "bear". A name without a slash stays whole, because rfind
    // then gives npos, and npos + 1 is 0.
    const std::string name = p.name.substr(p.name.rfind('/') + 1);
    const auto small = [&](const char* sheet, const char* picture, double size = 50) {
        // Sheet, picture and size are copied, because they are parameters of small and gone once
        // it returns. The canvas may be held by reference: the signs are used before medal ends.
        return [&c, sheet, picture, size] { thumbnail(c, sheet, picture, 47.5, 47.5, size, size); };
    };
    constexpr char ui[] = "UI Sprites";
    // The table is built anew for each medal, because its functions hold this call's canvas.
    // Building it draws nothing: only the chosen sign is run.
    const std::map<std::string, std::pair<Ink, std::function<void()>>> signs = {
        {"bear", {palette::mint, small(ui, "ui/bears/bear_01")}},
        {"castle", {palette::purple, small(ui, "ui/dracula_event_icon", 46)}},
        {"days",
         {palette::sky,
          [&] {
              c.body(box(28, 28, 40, 40, 5), palette::white, {.line = 3, .depth = 3});
              c.fill(box(28, 28, 40, 12, 4), palette::tomato);
              c.write("7", 48, 54, {.size = 24});
          }}},
        {"decor", {palette::pink, small("Interior Sprites", "plant_flatcacti_counter", 46)}},
        {"delivery", {palette::cheese, small("Interior Sprites", "dorere/scooter_0")}},
        {"gift", {palette::leaf, small(ui, "ui/giftbox_icon", 48)}},
        {"heart",
         {palette::pinkLight, [&] { c.body(heart(47.5, 49, 40, 36), palette::alert, {.line = 3, .depth = 4}); }}},
        {"money", {palette::sage, small(ui, "ui/money_icon_2", 46)}},
        {"photo", {palette::sky, small(ui, "ui/buttonicons_camera", 48)}},
        {"pizza", {palette::cheese, [&] { c.at(47.5, 47.5, 1, 0, [&] { wholePizza(c, 25, "pe", 6); }); }}},
        {"stars",
         {palette::blue,
          [&] {
              // Five stars at steps of 72 degrees, a full circle of radius 19. With their own
              // radius of 11 they reach 30, and so stay within the coloured disc of 33.
              for (int i = 0; i < 5; ++i) {
                  const Point at = around(47.5, 48, 19, i * 72);
                  c.body(star(at.x, at.y, 11, 5), palette::gold, {.line = 2, .depth = 2});
              }
          }}},
        {"tips", {palette::mint, small(ui, "ui/quests/tipjar", 48)}},
        {"toppings",
         {palette::lemon,
          [&] {
              constexpr const char* codes[] = {"pe", "mu", "ol"};
              // The count must match the codes, and 120 degrees is a third of the circle.
              for (int i = 0; i < 3; ++i) {
                  const Point at = around(47.5, 48, 15, i * 120);
                  c.at(at.x, at.y, 0.5, 0, [&] { topping(c, codes[i], 1); });
              }
          }}},
        {"trophy", {palette::lilac, small(ui, "ui/derovoz_win_cup", 48)}},
        {"upgrades", {palette::orange, small("Night Sprites", "icons/upgrade_ovenfix", 52)}},
        {"vip", {palette::red, small(ui, "ui/char_collection_Icon", 40)}},
    };
    // A name that is not in the table makes at() throw std::out_of_range, so a new icon in this
    // folder needs an entry above. The two references point into signs, which lives until the end
    // of the call.
    const auto& [ink, sign] = signs.at(name);
    badgeOf(c, ink, sign);
}

// ======== Faces in frames

void headOf(Canvas& c, const char* sheet, double x, double y, double scale, const char* mood = "_BlinkNormal_01") {
    // A head is three pictures of one sheet laid on each other: for "m010" these are "m010",
    // "m010_BlinkNormal_01" and "m010_overlay". The order matters, because the face must lie on
    // the head and the overlay on both. Another mood is chosen by its suffix.
    const std::string name = sheet;
    for (const std::string& part : {name, name + mood, name + "_overlay"})
        c.at(x, y, scale, 0, [&] {
            // The offset puts the point 180, 110 of the picture on x, y, and scaling happens
            // around that point. The source is set inside at(), since cairo fixes its position by
            // the transformation in force at that moment.
            cairo_set_source_surface(c.pen(), painted(name, part), -180, -110);
            cairo_paint(c.pen());
        });
}

// Draws a head on a plain ground of 110 by 110. The defaults suit most of the rivals; a smaller y
// moves the head up, a smaller scale shrinks it.
Painter::Paint avatar(const char* sheet, Ink ground, double y = 56, double scale = 0.52) {
    return [=](Canvas& c, const Picture&) {
        c.fill(box(0, 0, 110, 110), ground);
        headOf(c, sheet, 55, y, scale);
    };
}

// One function serves both states of a famous guest: the name of the picture tells at painting
// time whether the guest is still locked. Then a dark silhouette on grey replaces the face.
Painter::Paint portrait(const char* sheet) {
    return [=](Canvas& c, const Picture& p) {
        const Shape wall = box(22, 22, 146, 186, 6);
        const bool locked = p.nameHas("_locked");
        c.fill(wall, locked ? ink(0x8A8494) : ink(0xD8ECE4));
        // The clip keeps the head within the opening of the frame.
        c.inside(wall, [&] {
            if (locked)
                c.at(95, 100, 0.72, 0, [&] {
                    // The mask uses only the opacity of the picture, so the whole head turns into
                    // one flat colour and no features show. The base picture is enough for that.
                    // Offset, place and scale are those of headOf, so the guest does not jump when
                    // unlocked.
                    cairo_set_source_rgba(c.pen(), 0.16, 0.12, 0.2, 1);
                    cairo_mask_surface(c.pen(), painted(sheet, sheet), -180, -110);
                });
            else
                headOf(c, sheet, 95, 100, 0.72);
        });
        const Shape outer = box(4, 4, 182, 222, 12);
        // Only the ring between the two boxes is filled, so the gold leaves the portrait
        // untouched. Both lines come afterwards and cover the edges of the fill.
        c.fillBetween(outer, wall, Fill::along({0, 0}, {190, 230}, {palette::lemon, palette::gold, ink(0xD8902C)}));
        c.draw(outer, palette::outline, 4);
        c.draw(wall, palette::outline, 3.5);
        // The studs sit in the middle of the frame's bars: the left bar runs from 4 to 22, which
        // gives 13, the right one from 168 to 186, which gives 177.
        for (const double x : {13.0, 177.0})
            for (const double y : {13.0, 217.0}) c.body(circle(x, y, 6), palette::lemon, {.line = 2, .depth = 2});
    };
}

// ======== Gifts

void present(Canvas& c, Ink wrap, Ink bow) {
    // Box, lid, ribbon, bow and knot are built up in this order around x 130. The lid is 14 wider
    // than the box on each side, and the ribbon must follow both, because it runs over them from
    // top to bottom.
    c.body(box(36, 110, 188, 132, 12), wrap, {.line = 6, .depth = 14});
    c.body(box(22, 76, 216, 46, 12), lighter(wrap, 0.12), {.line = 6, .depth = 9});
    c.body(box(112, 78, 36, 162, 3), bow, {.line = 5, .depth = 6});
    // The side mirrors place and turn of the loop. The loops nearly meet in the middle, and the
    // knot drawn next covers that spot.
    for (const double side : {-1.0, 1.0})
        c.body(ellipse(130 + side * 40, 56, 42, 24).turned(side * -20), bow, {.line = 6, .depth = 8});
    c.body(circle(130, 66, 19), lighter(bow, 0.2), {.line = 5, .depth = 5});
}
// The lowest 40 pixels stay clear: there the popup may say what the box held.
void snowyNight(Canvas& c, bool grey) {
    const Ink shaded = grey ? ink(0xD8D6DA) : ink(0xDCEAF8);
    const Shape sky = circle(280, 156, 152);
    c.fill(sky, Fill::downwards(sky, grey ? ink(0x8A8890) : ink(0x2E3A78), grey ? ink(0xB8B6BC) : ink(0x6A8AC8)));
    // Stars and hills are cut to the round sky. The stars are spread over a rectangle, so the clip
    // also removes those that fall outside the circle.
    c.inside(sky, [&] {
        Dice dice(4);
        for (int i = 0; i < 26; ++i)
            c.fill(star(dice.between(130, 430), dice.between(10, 180), 5, 1.8, 4), palette::white);
        c.fill(ellipse(190, 306, 180, 74), shaded);
        c.fill(ellipse(400, 312, 160, 74), palette::white);
    });
    // The box is wider than the sky's lower end, and needs ground to stand on.
    c.fill(ellipse(280, 298, 190, 21), shaded);
    // The white lies a little higher and further right than the shaded ground, which leaves a
    // shaded rim to the left and below.
    c.fill(ellipse(292, 292, 160, 17), palette::white);
}

// ======== People who explain something

void counterTalk(Canvas& c, bool sharing) {
    // One scene for two pictures: without sharing, two people talk and a heart stands in a bubble
    // between them; with sharing, other guests appear and a pizza lies on the counter. Only the
    // card follows the size of the canvas, the rest has fixed places.
    const Shape card = box(6, 6, c.width() - 12, c.height() - 12, 26);
    c.body(card, Fill::downwards(card, ink(0xFFF0D0), ink(0xF8D8A8)), {.line = 4, .depth = 5});
    c.inside(card, [&] {
        for (int i = 0; i < 7; ++i) c.fill(box(14 + i * 40, 0, 20, 180), faded(ink(0xF2B878), 0.35));
        // The picture on the wall comes before the heads, so that they stand in front of it.
        c.body(box(112, 64, 50, 62, 4), palette::woodLight, {.line = 3.4, .depth = 3});
        c.fill(box(119, 71, 36, 48, 2), ink(0xBFE4EE));
        c.at(137, 95, 1, 0, [&] { pizzaSlice(c, 32); });
        headOf(c, sharing ? "f002" : "m010", 82, 104, 0.52);
        headOf(c, sharing ? "m019" : "newsguy", 192, 104, 0.52);
        // The counter comes after the heads and hides whatever reaches below its top edge at y
        // 164. Drawn earlier, it would lie behind the guests.
        planks(c, box(-10, 168, 300, 80), 3, false, palette::wood, 5, {.line = 4, .depth = 6});
        c.body(box(-10, 164, 300, 16, 4), palette::woodLight, {.line = 4, .depth = 4});
        // The inner at() presses the height to 0.55, so the pizza lies flat: 50 to each side, but
        // only 27.5 up and down. It comes after the counter, to lie on it.
        if (sharing) c.at(137, 158, 1, 0, [&] { c.at(0, 0, 1, 0.55, 0, [&] { wholePizza(c, 50); }); });
    });
    // Outside the clip and after it, so the bubble lies over both heads and the wall.
    if (!sharing) {
        c.body(box(104, 14, 72, 40, 18), palette::white, {.line = 3.5, .depth = 3});
        c.fill(heart(140, 34, 24, 21), palette::alert);
    }
}

// ======== The store and friends

void shirt(Canvas& c, double x, Ink ink, const std::function<void()>& print) {
    // Moves the origin to the middle of the shirt, so each print can be drawn around 0, 0 wherever
    // the shirt hangs. The shirt reaches 130 to each side. The callers place the three shirts 290
    // apart, which leaves 30 between them if the pictures are laid over one another.
    c.at(x, 150, 1, 0, [&] {
        c.body(polygon({{-40, -120},
                        {40, -120},
                        {118, -80},
                        {130, -18},
                        {84, -6},
                        {76, -30},
                        {78, 128},
                        {-78, 128},
                        {-76, -30},
                        {-84, -6},
                        {-130, -18},
                        {-118, -80}},
                       12),
               ink, {.line = 5, .depth = 12});
        // The collar is a darker tone of the shirt's own ink and fits any colour. The print comes
        // after it, on top of the cloth.
        c.fill(ellipse(0, -118, 32, 14), darker(ink, 0.3));
        print();
    });
}

}  // namespace

// The star covers the whole folder, and medal finds out by the name which icon is wanted.
static const Painter medals("Achievements", "achievements/icons/*", medal);
// Uses the same badge as the medals but needs no entry in their table, because the slice is passed
// directly.
static const Painter medalPlain("Achievements", "ui/achievement_icon", [](Canvas& c, const Picture&) {
    badgeOf(c, palette::lemon, [&] { c.at(48, 48, 1, 0, [&] { pizzaSlice(c, 46); }); });
});
static const Painter achievementCoin("Achievements", "ui/achievement/coin", smaller("UI Sprites", "ui/coin_icon"));
static const Painter coinPanel("Achievements", "ui/achievement/coin_panel", plate(ink(0xFFF0B8), 9, 2, ink(0xE8C060)));
static const Painter blueTile("Achievements", "ui/achievement/innerbg_bluechecker",
                              [](Canvas& c, const Picture&) { checkers(c, ink(0xD8ECFA), ink(0xCCE4F6)); });
// A line width of 0 gives both parts of the bar plain shapes without an outline. The fill has a
// slightly smaller corner than the back.
static const Painter barBack("Achievements", "ui/achievement/progressbar_dark", plate(ink(0x3E4A7C), 10, 0));
static const Painter barFill("Achievements", "ui/achievement/progressbar_green", plate(ink(0x8CE05A), 8, 0));
static const Painter row("Achievements", "ui/achievement/whitepanel", [](Canvas& c, const Picture&) {
    // The same box 4 lower in faded blue: only its lower edge stays visible under the white one
    // and looks like a soft shadow.
    c.fill(box(1, 5, 58, 106, 16), faded(ink(0x6A7A9C), 0.35));
    c.fill(box(1, 1, 58, 106, 16), palette::white);
});

// ======== The year of birth

static const Painter digits("AgeGate", "AgeGate/big_digits*", [](Canvas& c, const Picture& p) {
    // The digit to write is the last character of the picture's name, so "AgeGate/big_digits7"
    // shows a 7. A name that ends in something else would show that instead.
    c.write(p.name.substr(p.name.size() - 1), 20, 28, {.size = 60});
});
static const Painter wheelArrow("AgeGate", "AgeGate/agecheck_*", [](Canvas& c, const Picture& p) {
    // Direction and state both come from the name. Every name without "_up_" counts as the arrow
    // down.
    const bool pressed = p.nameHas("_pressed"), up = p.nameHas("_up_");
    roundButton(c, ink(0xF08BA6), pressed);
    // There is one polygon, and it points up; a height scale of -1 turns it over for the other
    // direction. Pressed, it is placed 3 lower, so that it sinks together with the button.
    c.body(polygon({{-17, 10}, {0, -14}, {17, 10}}, 5).moved(40, pressed ? 37 : 34).scaled(1, up ? 1 : -1),
           palette::white, {.line = 3, .depth = 3});
});
static const Painter year("AgeGate", "AgeGate/agecheck_numberframe",
                          [](Canvas& c, const Picture&) { rim(c, ink(0xF08BA6), 9, 24, 2); });
static const Painter wideButton("AgeGate", "AgeGate/greenbutton_*", [](Canvas& c, const Picture& p) {
    buttonFace(c, ink(0x8CCB5E), p.nameHas("_pressed"), 26, 9);
});
// On both sides of the chosen year; on the right it runs between the arrows.
static const Painter yearLine("AgeGate", "AgeGate/line", [](Canvas& c, const Picture&) {
    c.fill(box(0, 0, 100, 4, 2), faded(palette::wood, 0.6));
});

// ======== The picture wall

static const Painter newTag("Character Collection", "famous/new_tag", [](Canvas& c, const Picture&) {
    c.body(box(2, 2, c.width() - 4, c.height() - 4, 12), palette::red, {.line = 3.5, .light = 0.3, .depth = 4});
});

// Day and night share the bricks and differ only in their colours. Five bricks of 70 fill a width
// of 350, twenty rows of 32 a height of 640.
static const Painter brickWall("Character Collection", "famous/brickwall_*", [](Canvas& c, const Picture& p) {
    const bool night = p.nameHas("night");
    // The mortar: each brick leaves 4 free to the next one, and this ground shows through.
    c.fill(box(-2, -2, 354, 644), night ? ink(0x3A3050) : ink(0xE8D0B8));
    for (int line = 0; line < 20; ++line)
        for (int brick = -1; brick < 6; ++brick)
            c.fill(box(brick * 70 + (line % 2 ? 35 : 0) + 2, line * 32 + 2, 66, 28, 4),
                   (brick * 7 + line * 3) % 4 == 0 ? (night ? ink(0x5A4A74) : ink(0xF0BC9A))
                                                   : (night ? ink(0x4E4068) : ink(0xF4C8A8)));
});
// Each pattern ends in a star and so takes in the locked portrait too, which the painter
// recognises by the name. The last argument is the sheet with the guest's head, and it also serves
// as the name of the base picture there.
static const Painter portraits[] = {
    {"Character Collection", "famous/frame_bramo_*", portrait("Bramo")},
    {"Character Collection", "famous/frame_felmar_*", portrait("Felmar")},
    {"Character Collection", "famous/frame_odric_vale_*", portrait("OdricVale")},
    {"Character Collection", "famous/frame_orin_vask_*", portrait("OrinVask")},
    {"Character Collection", "famous/frame_tavernel_*", portrait("Tavernel")},
    {"Character Collection", "famous/frame_valdre_*", portrait("Valdre")},
    {"Character Collection", "famous/frame_vorlaine_*", portrait("Vorlaine")},
};

// ======== Gifts

static const Painter gift("Gift Box Sprites", "giftbox_image",
                          [](Canvas& c, const Picture&) { present(c, palette::tomato, palette::gold); });
// The same box in greys. Both gifts use present, so a change of its shape shows in the two of them
// and in the box with the question mark.
static const Painter greyGift("Gift Box Sprites", "giftbox_image_grey",
                              [](Canvas& c, const Picture&) { present(c, ink(0xA8A4AA), ink(0xD8D6DA)); });
static const Painter giftGround("Gift Box Sprites", "giftbox_snowy_bg*",
                                [](Canvas& c, const Picture& p) { snowyNight(c, p.nameHas("grey")); });
static const Painter seasonEnd("Gift Box Sprites", "season_event_end", [](Canvas& c, const Picture&) {
    // The tree in the middle comes first, so the pieces around it lie in front where they touch
    // it.
    thumbnail(c, "Interior Sprites", "festive_tree", 280, 166, 240, 310);
    thumbnail(c, "Interior Sprites", "festive_fireplace", 92, 236, 170, 170);
    thumbnail(c, "Interior Sprites", "festive_globe", 452, 262, 110, 120);
    thumbnail(c, "Interior Sprites", "festive_wreath", 96, 78, 120, 120);
    thumbnail(c, "Interior Sprites", "festive_train", 460, 110, 170, 110);
});
static const Painter seasonStart("Gift Box Sprites", "season_event_start_illustration", [](Canvas& c, const Picture&) {
    // Each tree is raised by half its height, so all the feet stand at y 232 whatever the size.
    // The snow drawn next reaches higher than that at all three places and covers the feet.
    for (const auto& [x, height] : {std::pair(96.0, 150.0), std::pair(404.0, 170.0), std::pair(466.0, 130.0)})
        c.at(x, 232, 1, 0, [&] { thumbnail(c, "Interior Sprites", "festive_tree", 0, -height / 2, 120, height); });
    c.fill(ellipse(270, 250, 262, 40), ink(0xE4F0FA));
    // The arms come before the snowballs: they start inside the middle ball, which hides their
    // inner ends. The thin brown line over the thick dark one leaves an outline.
    for (const double side : {-1.0, 1.0}) {
        const Shape arm = line({{300 + side * 34, 128}, {300 + side * 74, 96}});
        c.draw(arm, palette::outline, 10);
        c.draw(arm, palette::wood, 4.5);
    }
    // From the lowest ball to the head, each overlapping the one below: the middle ball reaches
    // down to 176, while the lowest begins at 158.
    for (const auto& [y, radius] : {std::pair(208.0, 50.0), std::pair(138.0, 38.0), std::pair(84.0, 29.0)})
        c.body(circle(300, y, radius), palette::white, {.line = 4, .depth = 8});
    for (const double y : {134.0, 154.0, 196.0, 220.0}) c.fill(circle(300, y, 4.5), palette::outline);
    c.body(polygon({{318, 112}, {338, 110}, {344, 158}, {324, 160}}, 3), palette::tomato, {.line = 3.5, .depth = 3});
    c.body(box(270, 102, 60, 15, 7), palette::tomato, {.line = 3.5, .depth = 3});
    for (const double x : {289.0, 309.0}) c.fill(circle(x, 78, 4), palette::outline);
    c.draw(arc(299, 84, 12, 115, 245), palette::outline, 3.4);
    c.body(polygon({{298, 82}, {332, 88}, {298, 93}}, 2), palette::orange, {.line = 2.5, .depth = 2});
    // The order makes the hat: first the crown, then the red band on it, then the brim, which
    // covers the lower edge of both.
    c.body(box(278, 22, 44, 36, 4), ink(0x3A3040), {.line = 3.5, .light = 0.3, .depth = 4});
    c.fill(box(280, 44, 40, 8), palette::tomato);
    c.body(box(266, 54, 68, 10, 5), ink(0x3A3040), {.line = 3.5, .light = 0.3, .depth = 3});
    c.at(170, 250, 1.7, 0, [&] {
        Townsperson cook = baker();
        cook.feeling = Townsperson::Feeling::Cheering;
        cook.rightArm = 80;
        cook.leftArm = 150;
        townsperson(c, cook);
    });
    thumbnail(c, "UI Sprites", "ui/bears/bear_02", 424, 226, 110, 82);
    thumbnail(c, "UI Sprites", "ui/bears/bear_04", 70, 236, 92, 68);
});
static const Painter itemPlate("Gift Box Info Sprites", "backer", [](Canvas& c, const Picture&) {
    c.body(circle(160, 160, 150), ink(0xFFF8EA),
           {.line = 8, .shade = 0.1, .light = 0, .depth = 14, .outline = ink(0xE0C49A)});
});
static const Painter question("Gift Box Info Sprites", "giftbox_image_with_question_mark",
                              [](Canvas& c, const Picture&) {
                                  // Scaling moves the middle of the box from 130 to about 114,
                                  // because it happens around the corner at 0, 0. The mark is
                                  // therefore written at 115 and not at 130. It stays outside the
                                  // scaling and keeps its full size.
                                  c.at(0, 0, 0.88, 0, [&] { present(c, palette::tomato, palette::gold); });
                                  c.write("?", 115, 150,
                                          {.size = 120, .ink = palette::white, .line = 8, .outline = palette::outline});
                              });
// ======== The ranking

static const Painter rivals[] = {
    {"Leaderboard Sprites", "Leaderboard/avatar_1", avatar("f012", palette::mint)},
    {"Leaderboard Sprites", "Leaderboard/avatar_2", avatar("m010", palette::cheese)},
    {"Leaderboard Sprites", "Leaderboard/avatar_3", avatar("b001", palette::pink, 46)},
    {"Leaderboard Sprites", "Leaderboard/avatar_4", avatar("Botanist", palette::sky)},
    {"Leaderboard Sprites", "Leaderboard/avatar_5", avatar("m034", palette::lilac)},
    {"Leaderboard Sprites", "Leaderboard/avatar_6", avatar("f010", palette::sage, 46)},
    {"Leaderboard Sprites", "Leaderboard/avatar_7", avatar("WealthyMan", palette::gold)},
    {"Leaderboard Sprites", "Leaderboard/avatar_8", avatar("f034", palette::mint, 45, 0.44)},
    {"Leaderboard Sprites", "Leaderboard/avatar_9",
     [](Canvas& c, const Picture& p) {
         // avatar gives back a function, which is run at once to paint the ordinary tile. The
         // glasses are then drawn over the finished face.
         avatar("m024", palette::orange)(c, p);
         c.draw(line({{25, 55}, {85, 55}}), palette::outline, 4);
         // The lenses lie at 41 and 69, 14 to each side of the tile's middle. They cover the dark
         // line drawn before, of which the bridge and the side pieces remain.
         for (const double x : {41.0, 69.0}) {
             c.body(box(x - 12, 49, 24, 17, 7), ink(0x3E3650), {.line = 3, .depth = 2});
             c.gloss(x - 4, 55, 8, 3);
         }
     }},
    {"Leaderboard Sprites", "Leaderboard/avatar_zez", avatar("Zez", palette::purpleLight)},
    {"Leaderboard Sprites", "Leaderboard/avatar_player",
     [](Canvas& c, const Picture&) {
         c.fill(box(0, 0, 110, 110), palette::cheese);
         // The baker's origin lies at 190, 80 below the lower edge of the ground, so only the
         // upper part of the figure falls on the tile.
         c.at(55, 190, 1.6, 0, [&] { townsperson(c, baker()); });
     }},
};
// The first three panels are filled, the last two are only a line around nothing. The mask has the
// same corner as the panels but no outline. The red versions must keep the measures of the blue
// ones, so that one can take the place of the other.
static const Painter rankPanels[] = {
    {"Leaderboard Sprites", "Leaderboard/panel_withbg", plate(palette::white, 20, 5, ink(0x6FA8DC))},
    {"Leaderboard Sprites", "Leaderboard/panel_withbg_mask", plate(palette::white, 20, 0)},
    {"Leaderboard Sprites", "Leaderboard/panel_withbg_red_outline", plate(palette::white, 20, 5, palette::alert)},
    {"Leaderboard Sprites", "Leaderboard/panel_withoutbg",
     [](Canvas& c, const Picture&) { c.draw(box(3, 3, 84, 84, 20), ink(0x6FA8DC), 5); }},
    {"Leaderboard Sprites", "Leaderboard/panel_withoutbg_red_outline",
     [](Canvas& c, const Picture&) { c.draw(box(3, 3, 84, 84, 20), palette::alert, 5); }},
};
static const Painter rankWindow("Leaderboard Sprites", "Leaderboard/ranking_bg", [](Canvas& c, const Picture&) {
    // All boxes are derived from the canvas, so the window keeps its margins at any size: 3 to the
    // outer edge, 15 to the pale field.
    const double width = c.width(), height = c.height();
    c.body(box(3, 3, width - 6, height - 6, 40), ink(0x5AA0DC), {.line = 5, .depth = 5});
    c.fill(box(15, 15, width - 30, height - 30, 30), ink(0xC8E4F8));
    c.draw(box(15, 15, width - 30, height - 30, 30), palette::outline, 3.5);
});
static const Painter crown("Leaderboard Sprites", "Leaderboard/ranking_crown", [](Canvas& c, const Picture&) {
    const double width = c.width(), height = c.height();
    // The points follow the canvas in proportion, while the margins of 5 and 6 stay fixed. On a
    // canvas of 100 by 80 the side tips lie at y 24, the notches at 28 and 72 with y 44.8, and the
    // middle tip at 50, 5.
    c.body(polygon({{5, height - 6},
                    {5, height * 0.3},
                    {width * 0.28, height * 0.56},
                    {width / 2, 5},
                    {width * 0.72, height * 0.56},
                    {width - 5, height * 0.3},
                    {width - 5, height - 6}},
                   3),
           palette::gold, {.line = 3.5, .depth = 5});
});

// ======== Explanations

static const Painter eventArrow("Popup Events Info", "Event Info/arrow", arrowRight());
// Shows the gift of another sheet and not a copy of the drawing, so the two always look alike.
static const Painter eventGift("Popup Events Info", "Event Info/giftbox", smaller("Gift Box Sprites", "giftbox_image"));
// The two story pictures are one scene, told apart by the flag alone.
static const Painter telling("Popup Events Info", "Event Info/storiesinfo1",
                             [](Canvas& c, const Picture&) { counterTalk(c, false); });
static const Painter sharing("Popup Events Info", "Event Info/storiesinfo2",
                             [](Canvas& c, const Picture&) { counterTalk(c, true); });
static const Painter coinArrow("Popup Illustration Sprites", "Pizza Coin Info/arrow", arrowRight());
// The oven stands at the back, the baker in front of it, and the pizza comes last, over both. Its
// height is halved, so it is seen at a slant.
static const Painter coinStep1("Popup Illustration Sprites", "Pizza Coin Info/pcoin1", [](Canvas& c, const Picture&) {
    thumbnail(c, "Night Sprites", "icons/upgrade_speedyoven", 160, 96, 170, 150);
    c.at(70, 214, 1.6, 0, [&] { townsperson(c, baker()); });
    c.at(154, 176, 1, 0, [&] { c.at(0, 0, 1, 0.5, 0, [&] { wholePizza(c, 48); }); });
});
static const Painter coinStep2("Popup Illustration Sprites", "Pizza Coin Info/pcoin2", [](Canvas& c, const Picture&) {
    thumbnail(c, "Night Sprites", "icons/pizzabox_classic", 125, 60, 190, 110);
    // The box is already drawn, so the coins lie on it and on each other in the order of this
    // list.
    for (const auto& [x, y] :
         {std::pair(60, 130), std::pair(120, 150), std::pair(182, 134), std::pair(92, 186), std::pair(156, 192)})
        thumbnail(c, "UI Sprites", "ui/coin_icon", x, y, 44, 44);
});
static const Painter coinStep3("Popup Illustration Sprites", "Pizza Coin Info/pcoin3", [](Canvas& c, const Picture&) {
    thumbnail(c, "Night Sprites", "icons/upgrade_tables", 76, 74, 140, 110);
    thumbnail(c, "Night Sprites", "icons/upgrade_speedyoven", 168, 146, 150, 120);
    // The coins are 44 wide and their centres 44 apart, so they stand edge to edge.
    for (const int x : {44, 88}) thumbnail(c, "UI Sprites", "ui/coin_icon", x, 178, 44, 44);
});

// ======== The count's castle

static const Painter castleColumn("Popup Dracula Castle", "Dracula Castle/beige_panel",
                                  plate(ink(0xF4E4C8), 18, 4, ink(0x8A6A9C)));
// Book, chalice and potion are only fitted here from the interior sheet. The painter of
// dracula_boosters in turn shows these three by name, so their names and proportions matter there
// as well.
static const Painter castleBook("Popup Dracula Castle", "Dracula Castle/book",
                                smaller("Interior Sprites", "dracula_spellbook"));
static const Painter castleChalice("Popup Dracula Castle", "Dracula Castle/chalice",
                                   smaller("Interior Sprites", "dracula_chalice"));
static const Painter castlePotion("Popup Dracula Castle", "Dracula Castle/potion",
                                  smaller("Interior Sprites", "dracula_potion"));
static const Painter castleTick("Popup Dracula Castle", "Dracula Castle/check_mark",
                                [](Canvas& c, const Picture&) { tick(c, 45, 40, 88, ink(0x6CC24A)); });
static const Painter castleGuests(
    "Popup Dracula Castle", "Dracula Castle/event_monsters", [](Canvas& c, const Picture&) {
        constexpr const char* guests[] = {"Werewolf", "Witch", "Dracula", "Skeleton", "MonsterFrankenstein"};
        // The heads are cut off at y 200. The table drawn afterwards begins at 176 and hides the
        // cut, so it must not be moved below 200.
        c.inside(box(0, 0, 600, 200), [&] {
            for (int i = 0; i < 5; ++i) headOf(c, guests[i], 70 + i * 115, 90, 0.62);
        });
        c.body(box(4, 176, 592, 58, 10), ink(0x5A3A5C), {.line = 4, .depth = 8});
        // The plates use the same 70 + i * 115 as the heads, so that each guest has one in front:
        // x 70, 185, 300, 415 and 530.
        for (int i = 0; i < 5; ++i)
            c.body(ellipse(70 + i * 115, 182, 40, 11), palette::steelLight, {.line = 3, .depth = 3});
    });
static const Painter castlePrizes("Popup Dracula Castle", "Dracula Castle/event_prizes", [](Canvas& c, const Picture&) {
    // The device is itself painted further below, from the bat case. That works because thumbnail
    // is called when the picture is painted, not while the painters are being set up.
    thumbnail(c, "Bat Case", "Bat Case/ZaVid/zavid_device", 110, 140, 180, 180);
    thumbnail(c, "Interior Sprites", "dracula_throne", 300, 130, 180, 244);
    thumbnail(c, "Night Sprites", "icons/pizzabox_dracula", 486, 160, 200, 130);
});
static const Painter stopwatch("Popup Dracula Castle", "Dracula Castle/stopwatch", [](Canvas& c, const Picture&) {
    // The ring comes first, and the case covers its lower edge. Dark 13 under steel 6 leaves an
    // outline of 3.5 on each side.
    c.draw(circle(100, 24, 15), palette::outline, 13);
    c.draw(circle(100, 24, 15), palette::steel, 6);
    c.body(circle(100, 126, 86), ink(0x4A3A6C), {.line = 6, .depth = 12});
    c.body(circle(100, 126, 64), ink(0xFFF0C8), {.line = 4, .depth = 5});
    c.fill(circle(100, 152, 18), palette::blueLight);
    // A circle in the colour of the dial covers most of the blue one and leaves a crescent at the
    // lower left. If the dial changes its ink, this one must follow.
    c.fill(circle(108, 148, 15), ink(0xFFF0C8));
    // One line through the centre at 100, 126 makes both hands: 46 upwards and 30 to the right,
    // which reads as three o'clock.
    c.draw(line({{100, 80}, {100, 126}, {130, 126}}), palette::outline, 8);
});

// ======== The tablet's black case with wings

namespace {
constexpr Ink leather = ink(0x3A3040), stitches = ink(0xA57BD0);
void batSign(Canvas& c, double x, double y, double size) {
    // A size of 40 is the bat at its own scale, so 54 gives 1.35 and 20 gives 0.5. The shape is
    // narrowed first, around 0, 0 so that it does not wander, and then moved down by 3.
    c.at(x, y, size / 40, 0, [&] { c.fill(batShape().scaled(0.62, 0.95, {0, 0}).moved(0, 3), stitches); });
}
// The wing is drawn to the right of its root. A negative width scale mirrors it, so it spreads to
// the left of x instead; the height keeps its sign, or the wing would stand on its head.
void wing(Canvas& c, double x, double y, double scale, bool mirrored) {
    c.at(x, y, mirrored ? -scale : scale, scale, 0, [&] {
        // Fingers spread from the wrist, skin hangs between them.
        constexpr Point wrist{72, 18}, fingers[] = {{240, 34}, {204, 112}, {136, 158}};
        // The edge runs from the root over the wrist to the three finger tips and back, hanging
        // inwards between the tips. It uses the same points as the stitched bones below, so the
        // bones end exactly at the corners of the skin.
        const Shape skin = Shape()
                               .moveTo({8, 178})
                               .curveTo({0, 110}, {26, 48}, wrist)
                               .curveTo({120, 2}, {190, 8}, fingers[0])
                               .curveTo({206, 50}, {198, 80}, fingers[1])
                               .curveTo({172, 104}, {146, 122}, fingers[2])
                               .curveTo({104, 132}, {66, 142}, {8, 178})
                               .close();
        // Dividing by the root of the scale keeps the outline from getting too thin on small
        // wings: at 0.26 it is 7.8 in the drawing, about 2 pixels after scaling, where a plain 4
        // would leave 1.
        c.body(skin, leather, {.line = 4 / std::sqrt(scale), .depth = 8});
        for (const Point tip : fingers)
            c.draw(curve({wrist, {(wrist.x + tip.x) / 2 + 8, (wrist.y + tip.y) / 2 - 9}, tip}), stitches, 5);
        c.draw(curve({{12, 168}, {22, 80}, wrist}), stitches, 5);
    });
}
}  // namespace
static const Painter batCase[] = {
    {"Bat Case", "Bat Case/ui/wing", [](Canvas& c, const Picture&) { wing(c, 4, 4, 1, false); }},
    {"Bat Case", "Bat Case/ZaVid/zavid_device",
     [](Canvas& c, const Picture&) {
         // The wings come before the case, which covers their roots. The mirrored one starts at 68
         // and spreads left to about 6, the other starts at 122 and spreads right to about 184.
         for (const bool mirrored : {false, true}) wing(c, mirrored ? 68 : 122, 2, 0.26, mirrored);
         c.body(box(7, 24, 176, 148, 18), leather, {.line = 4, .depth = 6});
         c.draw(box(14, 30, 162, 135, 13), stitches, 2, {6, 6});
         c.fill(box(22, 37, 146, 108, 8), ink(0x8AE0D0));
         batSign(c, 95, 155, 20);
     }},
    {"Bat Case", "Bat Case/ui/kitchen_zavid_button*",
     [](Canvas& c, const Picture& p) {
         // Pressing moves the whole button 6 down, since everything is drawn inside this at():
         // leather, stitches, screen and bat stay together. The turn of -14 applies to them all as
         // well.
         c.at(58, 70 + (p.nameHas("pressed") ? 6 : 0), 1, -14, [&] {
             c.body(box(-66, -48, 142, 116, 20), leather, {.line = 4, .depth = 7});
             c.draw(box(-58, -40, 126, 100, 15), stitches, 2.5, {7, 7});
             c.fill(box(-46, -28, 102, 84, 9), ink(0x8AE0D0));
             batSign(c, 6, 14, 60);
         });
     }},
    {"Bat Case", "Bat Case/ui/kitchen_zavid_notification", smaller("UI Sprites", "ui/kitchen_zavid_notification")},
    {"Bat Case", "Bat Case/ui/zavid_bg",
     [](Canvas& c, const Picture&) {
         c.body(box(3, 3, 234, 174, 32), leather, {.line = 5, .depth = 6});
         c.draw(box(13, 13, 214, 154, 24), stitches, 3);  // no dashes, because the game stretches this picture
     }},
    {"Bat Case", "Bat Case/ui/zavid_homebutton",
     [](Canvas& c, const Picture&) {
         roundButton(c, leather, false);
         batSign(c, 42, 40, 54);
     }},
    {"Bat Case", "Bat Case/ui/zavid_innerbg",
     [](Canvas& c, const Picture&) {
         c.fill(box(0, 0, 180, 150, 18), ink(0x2A2038));
         // Rounded on all corners, this strip would also curve at its lower edge. The next box
         // fills its lower half from 17 to 34 with straight corners, so only the top stays round.
         c.fill(box(0, 0, 180, 34, 17), ink(0x1A1226));
         c.fill(box(0, 17, 180, 17), ink(0x1A1226));
     }},
};

// ======== Store, sharing, shirts, update gift

static const Painter storeRibbon("Store Sprites", "Store/banner", [](Canvas& c, const Picture&) {
    // The small dark triangle below the ribbon is its end folded back. It comes first, so that the
    // outline of the ribbon lies over their common edge at y 32.
    c.fill(polygon({{1, 32}, {8, 32}, {8, 41}}), ink(0x7A1F2A));
    c.body(polygon({{2, 3}, {137, 3}, {128, 17}, {137, 32}, {2, 32}}, 2), palette::tomato, {.line = 3, .depth = 3});
});
static const Painter storeVideo("Store Sprites", "Store/shopadbutton_vidicon", smaller("UI Sprites", "ui/watch_icon"));
static const Painter storeButton("Store Sprites", "Store/shopbutton_*", [](Canvas& c, const Picture& p) {
    buttonFace(c, ink(0xFBCB4F), p.nameHas("_pressed"), 16, 6);
});
// Day and night frames share their measures and change only the ink, so the game can swap them
// without moving the contents.
static const Painter storeFrame("Store Sprites", "Store/shopframe*", [](Canvas& c, const Picture& p) {
    rim(c, p.nameHas("night") ? ink(0x6A5AA8) : ink(0xF08BA6), 26, 34, 4);
});
static const Painter storePicture("Store Sprites", "Store/shopimage_01", [](Canvas& c, const Picture&) {
    thumbnail(c, "UI Sprites", "ui/watch_icon", 44, 22, 50, 40);
    thumbnail(c, "UI Sprites", "ui/money_icon", 106, 22, 60, 36);
});
static const Painter storeTile("Store Sprites", "Store/shopitem", [](Canvas& c, const Picture&) {
    const Shape tile = box(3, 3, 184, 184, 18);
    c.fill(tile, palette::white);
    // The green strip has square corners and is wider than the tile; the clip rounds it off. The
    // outline comes last, because the fills cover its inner half.
    c.inside(tile, [&] { c.fill(box(0, 0, 190, 42), ink(0xDDF0C2)); });
    c.draw(tile, palette::outline, 4);
});

static const Painter networks("Share Sprites", "share/sharebutton_*", [](Canvas& c, const Picture& p) {
    // The network is read from the name: "_fb_" gives the group of friends, "_gram_" the camera.
    // Any other name falls through to the speech bubble, so a new network needs a test of its own.
    const bool pressed = p.nameHas("_pressed"), friends = p.nameHas("_fb_"), photos = p.nameHas("_gram_");
    roundButton(c, friends ? ink(0x5A7CC8) : photos ? ink(0xE0609A) : ink(0x6FC0E8), pressed);
    // The sign moves 4 down with the pressed button; its parts are placed around 0, 0 and need not
    // know the state.
    c.at(55, pressed ? 57 : 53, 1, 0, [&] {
        if (friends) {
            // The two friends at the sides come first and are smaller, at 0.8. The one in the
            // middle has x 0, gets the full size and is drawn last, in front of them.
            for (const Point at : {Point{-19, -4}, Point{19, -4}, Point{0, 0}}) {
                const double size = at.x == 0 ? 1 : 0.8;
                c.at(at.x, at.y, size, 0, [&] {
                    c.body(Shape().moveTo({-19, 26}).curveTo({-19, 0}, {19, 0}, {19, 26}).close(), palette::white,
                           {.line = 3.5, .depth = 2});
                    c.body(circle(0, -8, 12), palette::white, {.line = 3.5, .depth = 2});
                });
            }
        } else if (photos) {
            c.body(box(-26, -18, 52, 40, 10), palette::white, {.line = 3.5, .depth = 3});
            // A dark circle with a smaller white one on it leaves a ring 6 wide for the lens.
            c.fill(circle(0, 2, 12), palette::outline);
            c.fill(circle(0, 2, 6), palette::white);
        } else {
            c.body(box(-28, -22, 56, 36, 14), palette::white, {.line = 3.5, .depth = 3});
            for (const double x : {-13.0, 0.0, 13.0}) c.fill(circle(x, -4, 4.5), palette::outline);
        }
    });
});

static const Painter shop("Shirts Sprites", "shirts/UI2_shirtad_amazon", [](Canvas& c, const Picture&) {
    // The width limit of 190 belongs to the wording: a longer text has to fit into the same space.
    c.write("ONLINE SHOP", 100, 30, {.size = 32, .maxWidth = 190});
});
static const Painter shirts[] = {
    {"Shirts Sprites", "shirts/UI2_shirtad_shirt01",
     [](Canvas& c, const Picture&) {
         // The print is drawn around the middle of the shirt, here 20 below it. The 160 places
         // shirt and print together.
         shirt(c, 160, palette::tomato, [&] { c.at(0, 20, 1, 0, [&] { pizzaSlice(c, 110); }); });
     }},
    {"Shirts Sprites", "shirts/UI2_shirtad_shirt02",
     [](Canvas& c, const Picture&) {
         shirt(c, 450, palette::white, [&] { thumbnail(c, "UI Sprites", "ui/bears/bear_01", 0, 10, 120, 100); });
     }},
    {"Shirts Sprites", "shirts/UI2_shirtad_shirt03",
     [](Canvas& c, const Picture&) {
         shirt(c, 740, ink(0x5AA0DC), [&] { c.at(0, 14, 1.9, 0, [&] { topping(c, "ol", 1); }); });
     }},
};
namespace {
// Shared by the corner of the shirt popup and by the update gift, which differ only in place and
// scale.
void pizzaBoy(Canvas& c, double x, double y, double scale) {
    Townsperson boy;
    boy.feeling = Townsperson::Feeling::Cheering;
    boy.hat = Townsperson::Hat::Cap;
    boy.hatInk = palette::tomato;
    boy.top = palette::cheese;
    boy.leftArm = 150;
    c.at(x, y, scale, 0, [&] {
        townsperson(c, boy);
        // The pizza is placed in the boy's coordinates, so it stays with him at any scale: at 1.9
        // it lies 38 right of and about 68 above his origin, with a radius of about 30. Drawn
        // after him, it is in front.
        c.at(20, -36, 0.44, 0, [&] { wholePizza(c, 36, "pe", 6); });
    });
}
}  // namespace
static const Painter cornerBoy("Shirts Sprites", "shirts/tshirt_pizzaboycorner",
                               [](Canvas& c, const Picture&) { pizzaBoy(c, 84, 236, 1.9); });
static const Painter updateBoy("Update Reward Sprites", "UpdateReward/pizzaboy",
                               [](Canvas& c, const Picture&) { pizzaBoy(c, 56, 154, 1.34); });
static const Painter updateLine("Update Reward Sprites", "UpdateReward/dottedline", [](Canvas& c, const Picture&) {
    // Marks of 0.1 with gaps of 11 repeat every 11.1 pixels, so about 53 of them fit between 4 and
    // 596.
    c.draw(line({{4, 3}, {596, 3}}), ink(0xC9975B), 4, {0.1, 11});
});
// The same two colours as the coin panel of the achievements, with a larger corner and a thicker
// line. They are written out in both places, so a change must be made twice.
static const Painter updatePanel("Update Reward Sprites", "UpdateReward/panel",
                                 plate(ink(0xFFF0B8), 18, 3, ink(0xE8C060)));
static const Painter updateJar("Update Reward Sprites", "UpdateReward/tipjar",
                               smaller("UI Sprites", "ui/extra_tips_icon"));

}  // namespace art
