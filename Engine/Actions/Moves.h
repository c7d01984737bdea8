// The small actions that take time. Moves add up when several run at once; everything else writes its value,
// and the later action wins.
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
TimedAction* rotateTo(float seconds, float degrees);  // the shorter way
TimedAction* rotateBy(float seconds, float degrees);
// Starts from the present opacity: to let a node appear, set that to 0 first.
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
