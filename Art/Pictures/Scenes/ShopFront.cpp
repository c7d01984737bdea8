// The shop seen from the street, in two versions. Together they show everything that can be bought for the front.
#include <string>

#include "Workshop/Scene.h"

namespace art {

static const Scene fronts("shopfront", 1366, 1536, [](Canvas& c) {
    constexpr const char* kPieces[2][5] = {
        {"wall_red", "awning_striped", "billboard_slice", "banner_fresh", "plant_boxes"},
        {"wall_green", "awning_blue", "billboard_neon", "banner_stars", "plant_olive"}};
    c.fill(box(0, 0, c.width(), c.height()), ink(0xD6FFF6));
    for (int way = 0; way < 2; ++way) {
        for (const char* part : {"titlescreen_backdrop", "titlescreen_buildings"})
            show(c, "Exterior", std::string("exterior/") + part, 0, way * 768.0, {.anchorY = 1});
        for (const char* piece : kPieces[way])
            show(c, "Exterior", std::string("exterior/") + piece, 0, way * 768.0, {.anchorY = 1});
    }
});

}  // namespace art
