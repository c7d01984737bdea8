// The sign on a button that leads to something new.
#pragma once

#include "Engine/Nodes/Sprite.h"

namespace engine {
class Widget;
}

// `place`: in shares of the button, at whose edge it sticks out. A touch there is meant for the button.
engine::Sprite* addNewsMark(engine::Widget* button, engine::Vec2 place = {0, 0.5f});
