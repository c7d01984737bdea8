/*
 * Fills a screen with a plain colour and a centred picture, both far below the other nodes;
 * without the picture the colour remains.
 */
#include "Content/Backdrop.h"

#include <algorithm>

#include "Content/Season.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"

using namespace engine;

namespace {
constexpr Colour4 sky{214, 255, 246, 255};
constexpr int belowEverything = -10;
}  // namespace

void addBackdrop(Node* screen, const std::string& file, bool seasonal) {
    screen->add(ColourLayer::create(sky), belowEverything);
    Sprite* picture =
        Sprite::fromFile(seasonal && seasons::castleEvent.isOpen() ? "titlescreen_backdrop_dracula.png" : file);
    if (!picture) return;
    const Size room = screen->size(), size = picture->size();
    picture->setPosition({room.width / 2, room.height / 2});
    // The larger ratio leaves no gap: 1000 x 600 over 500 x 400 gives max(2, 1.5) = 2, and the
    // height overflows.
    picture->setScale(std::max(room.width / size.width, room.height / size.height));
    screen->add(picture, belowEverything);
}
