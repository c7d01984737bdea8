// The sign on a button that leads to something new.
#pragma once

#include "Engine/Nodes/Sprite.h"

namespace engine {
class Widget;
}

// `place`: the mark's centre, as a fraction of the button's size. The mark may stick out over the button's edge;
// touching it presses the button.
engine::Sprite* addNewsMark(engine::Widget* button, engine::Vec2 place = {0, 0.5f});
