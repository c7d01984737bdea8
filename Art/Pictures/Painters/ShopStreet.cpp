// The street outside the shop window, in summer and under snow. What stands opposite changes with the story.
#include "Motifs/Materials.h"
#include "Motifs/ShopRoom.h"
#include "Motifs/Street.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Heights down the picture, growing downwards: buildings stand on 198, the far pavement ends at
// 214 and the near one begins at 250. The rival's shop, the tent, the hall, the lane marks and the
// paving joints repeat such heights as plain numbers, so moving one of these constants means
// moving those by hand as well.
constexpr double kFronts = 198, kFarKerb = 214, kNearKerb = 250;
// The edges of the convention hall's entrance. The game lets a crowd wait on either side.
constexpr double kEntranceLeft = 471, kEntranceRight = 588;

// The season comes from the picture's name alone, so one paint function can serve both the summer
// and the winter entry of a scene.
Season seasonOf(const Picture& p) {
    return {.snow = p.nameHas("winter/")};
}

// Paints the backdrop, which has to come first because everything else lies over it. With middle
// false, the houses at 414 and 515 are left out, and the gap up to 626 is free for the park and
// whatever stands there.
void skyAndHouses(Canvas& c, const Season& season, bool middle) {
    Shape sky = box(250, 36, 524, 240);
    c.fill(sky, season.snow ? Fill::downwards(sky, ink(0xBFD6E6), ink(0xF0F5F8))
                            : Fill::downwards(sky, ink(0x86CDEC), ink(0xDDF4F2)));
    // Clouds belong to the summer sky only. Each is three overlapping ellipses with the middle one
    // raised by 7, so the cloud at 56 has its top puff centred on 49.
    if (!season.snow) {
        for (Point at : {Point{330, 56}, Point{545, 62}, Point{716, 50}}) {
            for (double x : {-20.0, 0.0, 22.0})
                c.fill(ellipse(at.x + x, at.y - (x == 0 ? 7 : 0), 22, 9), faded(palette::white, 0.9));
        }
    }
    // House widths are given before the scale of 0.44, and each x is the previous x plus the
    // scaled width, to within about a unit. The bakery starts at 320 and takes 212 * 0.44 = 93.3,
    // so its neighbour starts at 414. A changed width therefore shifts every house to its right.
    auto put = [&](double x, const House& what) { c.at(x, kFronts, 0.44, 0, [&] { house(c, what, season); }); };
    put(236, {.width = 190, .wall = ink(0xF3B7A6), .roof = ink(0x7A6A9A), .kind = Roof::Steep, .seed = 7});
    put(320, {.width = 212, .wall = ink(0xF7D58E), .entrance = GroundFloor::Bakery, .seed = 12});
    if (middle) {
        put(414, {.width = 230,
                  .floors = 2,
                  .wall = ink(0xB8D6B4),
                  .roof = ink(0x6F7F96),
                  .kind = Roof::Flat,
                  .entrance = GroundFloor::Shop,
                  .seed = 5});
        put(515,
            {.width = 250, .wall = ink(0xF4C9A0), .roof = ink(0xA8644A), .entrance = GroundFloor::Door, .seed = 21});
    }
    put(626, {.width = 176,
              .wall = ink(0xAFCFE0),
              .roof = ink(0x8C5A6A),
              .kind = Roof::Steep,
              .entrance = GroundFloor::Shop,
              .seed = 8});
    put(704, {.width = 190, .wall = ink(0xF6E2B4), .roof = ink(0xB9573F), .entrance = GroundFloor::Door, .seed = 9});
}

// Lays the street as bands from far to near: pavement 198 to 214, kerb to 218, road to 250, kerb
// to 255, then the near pavement. The bands run from 240 to 784, ten beyond the clip on both
// sides, so their end outlines stay out of sight.
void ground(Canvas& c, const Season& season) {
    Ink stone = season.snow ? ink(0xF2F6FA) : ink(0xE9DCC6), road = season.snow ? ink(0xC6CEDA) : ink(0xA19EAA);
    c.body(box(240, kFronts, 544, kFarKerb - kFronts), stone, {.line = 2.4, .shade = 0, .light = 0});
    c.body(box(240, kFarKerb, 544, 4), darker(stone, 0.16), {.line = 2, .shade = 0, .light = 0});
    c.body(box(240, kFarKerb + 4, 544, kNearKerb - kFarKerb - 4), road, {.line = 2.4, .shade = 0, .light = 0});
    // Nine lane marks, at 262, 324 and so on to 758. The last reaches 790 and is cut off by the
    // clip at 774. They are painted in both seasons, since the snow branch comes later.
    for (double x = 262; x < 780; x += 62)
        c.fill(polygon({{x, 230}, {x + 32, 230}, {x + 30, 234}, {x - 3, 234}}), faded(palette::cream, 0.8));
    c.body(box(240, kNearKerb, 544, 5), darker(stone, 0.16), {.line = 2, .shade = 0, .light = 0});
    c.body(box(240, kNearKerb + 5, 544, 30), stone, {.line = 2.4, .shade = 0, .light = 0});
    if (season.snow) {
        // The plough has left heaps along the kerb.
        for (Point at : {Point{350, kFarKerb + 4}, Point{700, kFarKerb + 4}})
            snowOn(c, {at.x - 30, at.y}, {at.x + 30, at.y}, 8, 3);
        for (Point at : {Point{290, kNearKerb + 4}, Point{470, kNearKerb + 5}, Point{660, kNearKerb + 4}})
            snowOn(c, {at.x - 44, at.y}, {at.x + 44, at.y}, 11, 4);
        // Leaving here keeps the paving joints below out of the winter picture, where the
        // pavements are an even white.
        return;
    }
    // Joints on the far pavement stay between its edges, 198 and 214. The near ones are spaced
    // wider and lean further, 10 instead of 4, which makes that pavement look closer.
    for (double x = 256; x < 780; x += 30) c.draw(line({{x, 200}, {x - 4, 212}}), faded(palette::outline, 0.2), 1.6);
    for (double x = 256; x < 790; x += 46) c.draw(line({{x, 256}, {x - 10, 276}}), faded(palette::outline, 0.2), 2);
}

// A rival's shop in violet, out of business.
void closedRival(Canvas& c, const Season& season) {
    // The front spans 414 to 626, the very gap that the two missing houses leave, and its foot is
    // at 86 + 112 = 198, level with the neighbours.
    Shape front = box(414, 86, 212, 112);
    c.body(front, Fill::downwards(front, ink(0xA08AB8), ink(0x86709E)), {.line = 2.6, .depth = 4});
    c.body(box(408, 78, 224, 12, 3), ink(0x5E4272), {.line = 2.4, .depth = 2});
    c.body(box(434, 96, 172, 26, 4).turned(-3), ink(0x431C42), {.line = 2.4, .depth = 2});
    // The origin is the middle of the signboard, 434 + 172 / 2 = 520 across and 96 + 26 / 2 = 109
    // down, and the turn of -3 is the board's own. Move or turn the board and this line has to
    // follow, or the lettering slides off it.
    c.at(520, 109, 1, -3, [&] {
        c.write("PIZZA", 0, 0, {.size = 21, .ink = ink(0xC6A3D7)});
        c.draw(line({{-44, -12}, {-30, 2}, {-38, 12}}), ink(0xE8D8F0), 1.8);
    });
    c.body(box(500, 134, 40, 64, 3), ink(0x5E4272), {.line = 2.4, .depth = 2});
    for (double x : {426.0, 552.0}) c.body(box(x, 136, 62, 42, 3), ink(0x3C3048), {.line = 2.4, .depth = 2});
    // Two boards for each window and two for the door, the upper one listed first. The points are
    // the middles of the boards.
    for (Point at :
         {Point{457, 150}, Point{457, 166}, Point{583, 148}, Point{583, 166}, Point{520, 158}, Point{520, 178}}) {
        // Within a pair the boards tilt opposite ways, and the height tells upper from lower: 150
        // gives -8 and 166 gives 9. A window is 62 wide, so a board of 72 sticks out by 5 on both
        // sides.
        Shape board = box(at.x - 36, at.y - 5, 72, 10, 2).turned(at.y > 155 ? 9 : -8);
        // The door is narrower and its pair hangs lower, so it gets shorter boards and its own
        // dividing height. With the 155 used for the windows, both 158 and 178 would tilt the same
        // way.
        if (at.x == 520) board = box(at.x - 27, at.y - 5, 54, 10, 2).turned(at.y > 165 ? -12 : 10);
        c.body(board, palette::wood, {.line = 2.2, .depth = 1.5});
        for (double side : {-20.0, 20.0}) c.fill(circle(at.x + side, at.y, 1.4), palette::outline);
    }
    // The notice comes after the boards, so it hangs in front of them. The word is placed on its
    // middle, 505 + 15 and 140 + 7.
    c.body(box(505, 140, 30, 14, 2).turned(4), palette::paper, {.line = 1.8, .shade = 0, .light = 0});
    c.write("CLOSED", 520, 147, {.size = 8, .ink = palette::tomato});
    if (season.snow) snowOn(c, {408, 78}, {632, 78}, 9, 3);
}

void tent(Canvas& c, const Season& season) {
    // The y given is the top of the mast, which is 18 long. The call with 44 thus ends at 62,
    // exactly on the peak of the roof.
    auto pole = [&](double x, double y) {
        c.draw(line({{x, y}, {x, y + 18}}), palette::outline, 3);
        c.body(polygon({{x, y}, {x + 18, y + 5}, {x, y + 10}}, 1), palette::gold, {.line = 2, .depth = 1});
    };
    constexpr int kStripes = 10;
    // Ten wall stripes of 19.4 run from 432 to 626. The ten roof panels of 21.8 run from 420 to
    // 638, so both are centred on 529 and the roof overhangs by 12 on either side. Changing the
    // stripe count without the widths would break that.
    for (int i = 0; i < kStripes; ++i) {
        double left = 432 + i * 19.4, right = left + 19.4;
        c.body(polygon({{left, 128}, {right, 128}, {right, 198}, {left, 198}}),
               i % 2 ? palette::cream : palette::tomato, {.line = 2.2, .depth = 2});
    }
    Shape door = Shape()
                     .moveTo({498, 198})
                     .curveTo({502, 160}, {512, 140}, {529, 134})
                     .curveTo({546, 140}, {556, 160}, {560, 198})
                     .close();
    c.body(door, ink(0x5C1838), {.line = 2.6, .shade = 0.2, .light = 0});
    // The panels all meet at the peak and end in a scallop that dips to about 134, so they must
    // follow the walls, whose upper edge at 128 they hide. The colours alternate the other way
    // round from the wall stripes.
    for (int i = 0; i < kStripes; ++i) {
        double left = 420 + i * 21.8, right = left + 21.8;
        c.body(Shape().moveTo({529, 62}).lineTo({right, 126}).curveTo({right, 137}, {left, 137}, {left, 126}).close(),
               i % 2 ? palette::tomato : palette::cream, {.line = 2.2, .depth = 2});
    }
    pole(529, 44);
    // The stewards' sign is a drop of sauce.
    c.body(circle(529, 112, 17), palette::cream, {.line = 2.6, .depth = 2});
    c.body(drop(529, 111, 17, 25), palette::tomato, {.line = 2.2, .depth = 2});
    // The banner posts stand clear of the roof on both sides. A wide dark line under a narrower
    // wooden one gives the post its outline: (5 - 2.4) / 2 leaves 1.3 showing along each edge.
    for (double x : {398.0, 660.0}) {
        c.draw(line({{x, 112}, {x, 198}}), palette::outline, 5);
        c.draw(line({{x, 112}, {x, 198}}), palette::wood, 2.4);
        c.body(polygon({{x - 12, 118}, {x + 12, 118}, {x + 12, 162}, {x, 154}, {x - 12, 162}}, 1), palette::wine,
               {.line = 2.2, .depth = 2});
        c.fill(drop(x, 135, 11, 18), palette::tomato);
    }
    if (season.snow) snowOn(c, {470, 92}, {590, 92}, 12, 3);
}

// The only scene painted over the ground instead of under it, because the torn pennants and red
// spots lie on the far pavement. They stay above the kerb at 214: the lowest pennant corner is 208
// + 4 = 212.
void brokenTent(Canvas& c, const Season& season) {
    Shape heap = blob(
        {{420, 197}, {436, 172}, {470, 178}, {496, 142}, {530, 168}, {566, 156}, {600, 178}, {634, 180}, {646, 197}});
    c.body(heap, palette::cream, {.line = 2.6, .depth = 4});
    // The slanting stripes are drawn longer than the heap is high and cut to its shape. They cover
    // the inner half of its outline, which is why the outline is drawn once more afterwards.
    c.inside(heap, [&] {
        for (int i = 0; i < 6; ++i) {
            double x = 428 + i * 40;
            c.body(polygon({{x, 200}, {x + 20, 200}, {x + 34, 130}, {x + 20, 130}}, 3), palette::tomato,
                   {.line = 2, .depth = 2});
        }
    });
    c.draw(heap, palette::outline, 2.6);
    for (const auto& [from, to] : {std::pair<Point, Point>{{490, 196}, {508, 112}}, {{586, 196}, {626, 130}}}) {
        c.draw(line({from, to}), palette::outline, 6);
        c.draw(line({from, to}), palette::wood, 3);
    }
    c.body(polygon({{508, 113}, {538, 122}, {532, 146}, {522, 134}, {504, 138}}, 1), palette::wine,
           {.line = 2.2, .depth = 2});
    for (Point at : {Point{404, 206}, Point{668, 207}, Point{556, 208}}) {
        c.body(polygon({{at.x - 20, at.y - 4}, {at.x + 16, at.y - 6}, {at.x + 22, at.y + 2}, {at.x - 14, at.y + 4}}, 1),
               palette::wine, {.line = 2, .depth = 1.5});
        c.fill(drop(at.x, at.y - 1, 6, 7), palette::tomato);
    }
    for (double x : {448.0, 612.0}) c.fill(ellipse(x, 204, 14, 3), faded(palette::tomato, 0.8));
    if (season.snow) snowOn(c, {450, 172}, {610, 176}, 10, 3);
}

// The new house opposite, where the convention is.
void hall(Canvas& c, const Season& season, bool open) {
    Shape front = box(408, 92, 244, 106);
    c.body(front, Fill::downwards(front, ink(0xFBE6C0), ink(0xF2CE98)), {.line = 2.8, .depth = 4});
    c.body(polygon({{398, 94}, {530, 48}, {662, 94}}, 3), ink(0x4F8F8A), {.line = 2.8, .depth = 4});
    c.body(circle(530, 76, 14), ink(0x356A68), {.line = 2.4, .depth = 2});
    c.at(530, 76, 1, 0, [&] { wholePizza(c, 11, "pe", 5); });
    c.body(box(402, 92, 256, 9, 2), palette::cream, {.line = 2.4, .depth = 1.5});
    // The x values are offsets for the shafts, which run from x - 2 to x + 12. The inner pair
    // leaves 462 to 596 free for the entrance and its open doors.
    for (double x : {420.0, 450.0, 598.0, 628.0}) {
        c.body(box(x - 2, 104, 14, 94, 2), palette::white, {.line = 2.4, .depth = 2});
        c.body(box(x - 5, 102, 20, 6, 2), palette::cream, {.line = 2, .depth = 1});
    }
    // The doorway sits 4 inside the entrance edges, so it runs from 475 to 584, is 109 wide and
    // has its middle at 529.5. Guests, bunting and doors are all placed from these values.
    double left = kEntranceLeft + 4, width = kEntranceRight - kEntranceLeft - 8;
    Shape opening = Shape()
                        .moveTo({left, 198})
                        .lineTo({left, 132})
                        .curveTo({left + 20, 108}, {left + width - 20, 108}, {left + width, 132})
                        .lineTo({left + width, 198})
                        .close();
    c.body(opening, open ? Fill::downwards(opening, ink(0xFFD88A), ink(0xFFF0C0)) : Fill(ink(0xB9573F)),
           {.line = 3, .shade = open ? 0 : 0.22, .light = 0, .depth = 3});
    double mid = left + width / 2;
    if (open) {
        c.inside(opening, [&] {
            constexpr Ink kTops[] = {palette::tomato, palette::blue, palette::leaf, palette::gold};
            // The loop count must match the number of colours in kTops. Guests stand 23 apart,
            // every second one 4 higher as if further inside, and the first and last face the
            // street while the middle two turn their backs.
            for (int i = 0; i < 4; ++i) {
                Townsperson guest{.hair = i % 2 ? ink(0x3A2A30) : ink(0xB9703A), .top = kTops[i]};
                guest.view = i % 3 ? Townsperson::View::Back : Townsperson::View::Front;
                guest.hairCut = i % 2 ? Townsperson::Hair::Long : Townsperson::Hair::Short;
                c.at(left + 20 + i * 23, 199 - (i % 2) * 4, 0.46, 0, [&] { townsperson(c, guest); });
            }
            // Five pennants share the width, 109 / 5 = 21.8 each, so the row always fills the
            // doorway from edge to edge.
            for (int i = 0; i < 5; ++i) {
                double x = left + i * width / 5;
                c.body(polygon({{x, 116}, {x + width / 5, 116}, {x + width / 10, 132}}, 1),
                       i % 2 ? palette::tomato : palette::leaf, {.line = 1.6, .depth = 1});
            }
        });
        // The opened doors swing out beyond the doorway and so have to be drawn outside its clip.
        // The hinges fall on its edges, 529.5 - 54.5 = 475 on the left, and the outer edge is
        // taller because it is nearer to the viewer.
        for (double side : {-1.0, 1.0}) {
            double hinge = mid + side * width / 2;
            c.body(polygon({{hinge, 134}, {hinge + side * 13, 128}, {hinge + side * 13, 204}, {hinge, 198}}, 1),
                   ink(0xB9573F), {.line = 2.4, .depth = 2});
        }
    } else {
        c.inside(opening, [&] {
            c.draw(line({{mid, 100}, {mid, 200}}), palette::outline, 2.8);
            // Mirrors one door onto the other. Each pane is 34 wide and centred 27 from the seam,
            // which leaves about 10 free both at the seam and at the outer edge.
            for (double side : {-1.0, 1.0}) {
                c.body(box(mid + side * 27 - 17, 134, 34, 24, 3), ink(0xCFE9EE),
                       {.line = 2.2, .shade = 0.1, .light = 0});
                c.draw(box(mid + side * 27 - 17, 166, 34, 24, 3), faded(palette::outline, 0.6), 2);
                c.fill(circle(mid + side * 5, 166, 2.6), palette::gold);
            }
        });
        // The seam runs past the doorway and is cut by the clip, so the outline is drawn again to
        // cover its ends.
        c.draw(opening, palette::outline, 3);
    }
    if (season.snow) {
        snowOn(c, {398, 93}, {530, 48}, 9, 3);
        snowOn(c, {530, 48}, {662, 93}, 9, 4);
    }
}

// Houses is the plain street with its row complete. Every other value opens the gap and brings in
// the park behind it.
enum class Opposite { Houses, ClosedRival, Tent, BrokenTent, HallOpen, HallShut };

// Builds the paint function for one scene. The choice is captured by value, so the function stays
// valid after this call returns, while the season is worked out anew for every picture painted.
// The order inside is strictly back to front.
Painter::Paint street(Opposite what) {
    return [what](Canvas& c, const Picture& p) {
        Season season = seasonOf(p);
        // The same rectangle as the sky, 250 to 774 across and 36 to 276 down. Houses, road and
        // pavement overrun it and rely on this clip.
        c.inside(box(250, 36, 524, 240), [&] {
            skyAndHouses(c, season, what == Opposite::Houses);
            if (what != Opposite::Houses) {
                // Trees of the park, behind whatever stands in the gap between the houses.
                for (double x : {420.0, 476.0, 590.0, 642.0})
                    c.at(x, 200, 1, 0, [&] { tree(c, 120, season, unsigned(x)); });
                Shape hedge = blob({{398, 210},
                                    {402, 180},
                                    {440, 176},
                                    {480, 181},
                                    {530, 175},
                                    {580, 181},
                                    {620, 176},
                                    {654, 181},
                                    {656, 210}});
                c.body(hedge, season.snow ? ink(0xF2F6FA) : ink(0x7DB04E), {.line = 2.4, .depth = 4});
            }
            if (what == Opposite::ClosedRival) closedRival(c, season);
            if (what == Opposite::Tent) tent(c, season);
            if (what == Opposite::HallOpen || what == Opposite::HallShut) hall(c, season, what == Opposite::HallOpen);
            // The pavement covers whatever reaches below 198, such as the hedge, which goes down
            // to 210. That gives the buildings and the park a clean foot, so anything meant to lie
            // on the ground has to come after this call.
            ground(c, season);
            if (what == Opposite::BrokenTent) brokenTent(c, season);
            c.at(300, 212, 0.44, 0, [&] { streetLamp(c, 200, season); });
            c.at(742, 212, 0.44, 0, [&] { streetLamp(c, 200, season); });
        });
    };
}

// A picture of its own with no street behind it. The origin is the foot of the hydrant, set on the
// far kerb at 214, so the parts have negative heights. The side caps come first, letting the
// barrel cover their inner ends.
void hydrant(Canvas& c, const Picture& p) {
    c.at(330, 214, 1, 0, [&] {
        c.fill(ellipse(0, 0, 11, 2.6), faded(palette::outline, 0.3));
        for (double side : {-9.0, 9.0}) c.body(box(side - 3.5, -17, 7, 7, 2), ink(0xB92A24), {.line = 2, .depth = 1});
        c.body(box(-6.5, -23, 13, 22, 2), palette::tomato, {.line = 2.2, .depth = 2});
        c.body(Shape().moveTo({-8, -22}).curveTo({-8, -33}, {8, -33}, {8, -22}).close(), palette::tomato,
               {.line = 2.2, .depth = 2});
        c.body(box(-8.5, -4, 17, 5, 1.5), ink(0xB92A24), {.line = 2, .depth = 1});
        c.body(circle(0, -13, 3), palette::gold, {.line = 1.6, .depth = 1});
        if (p.nameHas("winter/")) snowOn(c, {-8, -28}, {8, -28}, 7, 2);
    });
}
}  // namespace

static const Painter houses("Interior Sprites", "backwall_bg", street(Opposite::Houses));
static const Painter rival("Interior Sprites", "voreravabg_dead", street(Opposite::ClosedRival));
static const Painter stewards("Interior Sprites", "stewardsbg", street(Opposite::Tent));
static const Painter defeated("Interior Sprites", "saucesayer_broke", street(Opposite::BrokenTent));
static const Painter hallOpen("Interior Sprites", "door_opened", street(Opposite::HallOpen));
static const Painter hallShut("Interior Sprites", "door_closed", street(Opposite::HallShut));
static const Painter hydrants("Interior Sprites", "backwall_hydrant", hydrant);

// The "winter/" in these names is more than a label: seasonOf and hydrant look for it, and without
// it the same functions would paint summer.
static const Painter snowyHouses("Winter", "winter/backwall_bg", street(Opposite::Houses));
static const Painter snowyRival("Winter", "winter/voreravabg_dead", street(Opposite::ClosedRival));
static const Painter snowyStewards("Winter", "winter/stewardsbg", street(Opposite::Tent));
static const Painter snowyDefeated("Winter", "winter/saucesayer_broke", street(Opposite::BrokenTent));
static const Painter snowyHallOpen("Winter", "winter/door_opened", street(Opposite::HallOpen));
static const Painter snowyHallShut("Winter", "winter/door_closed", street(Opposite::HallShut));
static const Painter snowyHydrant("Winter", "winter/backwall_hydrant", hydrant);

static const Painter snowman("Winter", "winter/foreground_snowman", [](Canvas& c, const Picture&) {
    // The origin is the foot of the snowman, on the near pavement below the kerb that ends at 255.
    c.at(690, 262, 1.1, 0, [&] {
        Ink snow = ink(0xF8FBFE);
        c.fill(ellipse(0, 0, 24, 4), faded(ink(0x6A7FA8), 0.4));
        // The arms go first so that the balls hide where they begin. The inner end, 12 across and
        // 6 below the top ring's height of -38, is 13.4 from the middle of the second ball, just
        // within its radius of 13.5.
        for (double side : {-1.0, 1.0}) c.draw(line({{side * 12, -32}, {side * 30, -42}}), palette::woodDark, 3);
        c.body(circle(0, -15, 18), snow, {.line = 2.6, .depth = 4});
        c.body(circle(0, -38, 13.5), snow, {.line = 2.6, .depth = 3});
        c.body(circle(0, -57, 10.5), snow, {.line = 2.6, .depth = 3});
        for (double side : {-3.5, 3.5}) c.fill(circle(side, -59, 1.5), palette::outline);
        c.body(polygon({{-1, -57}, {11, -54}, {-1, -53}}, 1), palette::orange, {.line = 1.6, .depth = 1});
        for (double y : {-42.0, -35.0}) c.fill(circle(0, y, 1.8), palette::outline);
        c.draw(curve({{-10, -48}, {0, -45}, {10, -48}}), palette::outline, 7);
        c.draw(curve({{-10, -48}, {0, -45}, {10, -48}}), palette::tomato, 4);
        // A slice turned by 176, almost upside down, serves as the hat. It comes last so that it
        // lies over the head.
        c.at(0, -76, 1, 176, [&] { pizzaSlice(c, 26); });
    });
});

}  // namespace art
