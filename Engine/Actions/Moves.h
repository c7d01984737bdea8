// The small actions that take time. Several moves at the same time add up. Of any other actions that change the same
// value, the later one wins.
#pragma once

#include <string>
#include <vector>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Colour.h"
#include "Engine/Base/Geometry.h"

namespace engine {

class Frame;

TimedAction* moveTo(float seconds, Vec2 position);
TimedAction* moveBy(float seconds, Vec2 distance);
TimedAction* scaleTo(float seconds, float scale);
TimedAction* scaleTo(float seconds, float x, float y);
TimedAction* rotateTo(float seconds, float degrees);  // turns the shorter way round
TimedAction* rotateBy(float seconds, float degrees);
// Starts from the current opacity: to make a node appear, set its opacity to 0 first.
TimedAction* fadeIn(float seconds);
TimedAction* fadeOut(float seconds);
TimedAction* fadeTo(float seconds, int opacity);
TimedAction* tintTo(float seconds, Colour colour);
TimedAction* wait(float seconds);
// Plays pictures on a sprite; the last one stays. Names that aren't loaded are skipped.
TimedAction* animate(const std::vector<std::string>& frameNames, float secondsEach);
TimedAction* animate(const std::vector<Frame*>& frames, float secondsEach);
// Changes the percentage of a ProgressSprite.
TimedAction* progress(float seconds, float from, float to);

}  // namespace engine
