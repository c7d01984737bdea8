// Movements that many things of the shop share.
#pragma once

#include <string>

#include "Engine/Actions/Action.h"
#include "Engine/Base/Colour.h"
#include "Engine/Base/Geometry.h"

namespace engine {
class Label;
class Node;
}  // namespace engine

// Breathes for ever. `scale`: the thing's size at rest.
engine::Action* pulse(float scale = 1);
// Once down and up again, like dough.
engine::TimedAction* squash(float scale = 1);
// Squashes a thing that rests, as a finger would.
void poke(engine::Node* thing);
// Gives way under a finger, for things that do nothing else.
void yieldToTouch(engine::Node* thing);
// Shakes for a moment, then pauses, for ever: there is news. `hop`: how high it jumps meanwhile.
engine::Action* wiggle(float hop = 0);
// Stops everything that moves in a picture, or lets it go on.
void setStill(engine::Node* picture, bool still);
// An amount that has just come in rises, with its sound, and goes.
engine::Label* floatingAmount(engine::Node* parent, const std::string& text, engine::Colour colour, engine::Vec2 place,
                              float rise);
// Makes a light text readable where the shop behind it is colourful.
void addPlate(engine::Label* text);
