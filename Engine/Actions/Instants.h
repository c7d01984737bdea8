// The small actions that take no time.
#pragma once

#include <functional>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Geometry.h"

namespace engine {

InstantAction* place(Vec2 position);
InstantAction* show();
InstantAction* hide();
// Flips a sprite horizontally.
InstantAction* mirror(bool flipped);
InstantAction* call(std::function<void()> function);
// In a sequence, the instant steps directly after it still run; later ones don't.
InstantAction* removeSelf();

}  // namespace engine
