// The game's name.
#include <cmath>

#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Writes letters along an arc, each turned to follow it. The arc's middle lies `rise` pixels above its ends.
void archedLetters(Canvas& c, const std::string& text, double x, double y, double rise, const Lettering& look) {
    cairo_select_font_face(c.pen(), look.face, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
    cairo_set_font_size(c.pen(), look.size);
    auto width = [&](const std::string& part) {
        cairo_text_extents_t extents;
        cairo_text_extents(c.pen(), part.c_str(), &extents);
        return extents.x_advance;
    };
    double all = width(text), half = all / 2;
    std::vector<double> middles;
    for (size_t i = 0; i < text.size(); ++i)
        middles.push_back(width(text.substr(0, i)) + width(text.substr(i, 1)) / 2 - half);
    // All outlines first, so no letter cuts into its neighbour.
    for (bool outline : {true, false}) {
        for (size_t i = 0; i < text.size(); ++i) {
            double along = middles[i] / half;
            c.at(x + middles[i], y - rise * (1 - along * along), 1, std::atan(2 * rise * along / half) * 180 / M_PI,
                 [&] {
                     Lettering letter = look;
                     if (!outline) letter.line = 0;
                     c.write(text.substr(i, 1), 0, 0, letter);
                     if (!outline) return;
                     letter.line += 6;
                     letter.outline = letter.ink = palette::outline;
                     c.write(text.substr(i, 1), 0, 4, letter);
                     c.write(text.substr(i, 1), 0, 0, look);
                 });
        }
    }
}
}  // namespace

static const Painter logo("", "HD/Title_logo.png", [](Canvas& c, const Picture&) {
    // The lower part of the picture stays clear, or the logo would hide the banner over the shop's door.
    Point middle{350, 146};
    c.shadow(circle(middle.x, middle.y, 139), 0, 7, 7, 0.4);
    c.at(middle.x, middle.y, 1, 0, [&] { wholePizza(c, 143, "pe", 9); });
    Lettering big{.size = 104, .ink = ink(0xFFF4D6), .line = 5, .outline = palette::tomato};
    archedLetters(c, "FINE CRUST,", 350, 118, 34, {.size = 84, .ink = big.ink, .line = 5, .outline = ink(0x54814A)});
    archedLetters(c, "GRAND CRUST!", 350, 230, 22, {.size = 92, .ink = big.ink, .line = 5, .outline = palette::tomato});
});

}  // namespace art
