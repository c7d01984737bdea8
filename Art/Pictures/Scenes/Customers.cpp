// Everybody who comes to the counter, side by side: --scene customers.
#include "Workshop/Lists.h"
#include "Workshop/Scene.h"

namespace art {

static const Scene customers("customers", 2400, 1960, [](Canvas& c) {
    c.fill(box(0, 0, c.width(), c.height()), ink(0xB8D0C0));
    int place = 0;
    for (const Sheet& sheet : readSheets(ART_DIR "/Lists")) {
        if (sheet.pictures.empty() || sheet.pictures.front().pattern != "<skin>") continue;
        constexpr const char* moods[] = {"_BlinkNormal_01", "_BlinkMad_01", "_BlinkRegret_01", "_BlinkNormal_01"};
        const double x = 80 + place % 16 * 150, y = 240 + place / 16 * 270;
        for (const std::string& part : {std::string(), std::string(moods[place % 4]), std::string("_overlay")})
            show(c, sheet.name, sheet.name + part, x, y, {.anchorX = 0.5, .scale = 0.44});
        if (place % 4 == 3) {
            const std::string mouth = sheet.name + "_Dialogue_0" + std::to_string(place / 4 % 6 + 1);
            show(c, sheet.name, mouth, x, y, {.anchorX = 0.5, .scale = 0.44});
            show(c, sheet.name, sheet.name + "_overlay", x, y, {.anchorX = 0.5, .scale = 0.44});
        }
        c.write(sheet.name, x, y + 12, {.size = 16});
        ++place;
    }
});

}  // namespace art
