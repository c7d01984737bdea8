// The sign on a button that leads to something new.
#pragma once

#include "Engine/Nodes/Sprite.h"

namespace engine {
class Widget;
}

// `place`: the mark's centre, in shares of the button, over whose edge it sticks out. A touch of the mark presses the
// button.
engine::Sprite* addNewsMark(engine::Widget* button, engine::Vec2 place = {0, 0.5f});
