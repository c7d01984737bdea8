// The people at the counter side by side (--scene customers), and the four newsreaders at their desk (--scene news).
#include <string>

#include "Workshop/Lists.h"
#include "Workshop/Scene.h"

namespace art {

// Neighbours are in different moods, and every second one speaks.
static const Scene customers("customers", 3200, 2700, [](Canvas& c) {
    c.fill(box(0, 0, c.width(), c.height()), ink(0xF4E4C8));
    constexpr const char* moods[] = {"Normal", "Irritated", "Mad", "Normal", "Regret"};
    int place = 0;
    for (const Sheet& sheet : allSheets()) {
        // The empty check must come first, as front() on an empty list is undefined.
        if (sheet.pictures.empty() || sheet.pictures.front().listedSheet != "<skin>") continue;
        // Sixteen to a row. `place` counts only the people shown, so skipped sheets leave no gaps:
        // place 17 stands at 300, 730.
        const double x = 100 + place % 16 * 200, y = 350 + place / 16 * 380;
        const Placing placing{.anchorX = 0.5, .scale = 0.64};
        show(c, sheet.name, sheet.name, x, y, placing);
        show(c, sheet.name, sheet.name + "_Blink" + moods[place % 5] + "_01", x, y, placing);
        // Odd places speak. Halving the place first lets them run through all six mouths: 1, 3 and
        // 5 give 1, 2 and 3, and 13 starts again at 1.
        if (place % 2)
            show(c, sheet.name, sheet.name + "_Dialogue_0" + std::to_string(place / 2 % 6 + 1), x, y, placing);
        show(c, sheet.name, sheet.name + "_overlay", x, y, placing);
        // The board hides the lower edge of the figure and carries the name.
        c.fill(box(x - 100, y - 42, 200, 42), palette::woodLight);
        c.write(sheet.name, x, y - 20, {.size = 22});
        ++place;
    }
});

static const Scene news("news", 1600, 800, [](Canvas& c) {
    c.fill(box(0, 0, c.width(), c.height()), palette::wine);
    double x = 200;
    // The loop variable is a std::string so that `skin + part` joins text; the empty part yields
    // the plain figure.
    for (const std::string skin : {"f001", "f025", "newsguy", "Dog"}) {
        for (const char* part : {"", "_BlinkNormal_01", "_overlay"})
            show(c, skin, skin + part, x, 705, {.anchorX = 0.5});
        show(c, "News Sprites", "news_counter", x - 200, 800);
        show(c, skin, skin + "_suit", x, 800, {.anchorX = 0.5});
        x += 400;
    }
});

}  // namespace art
