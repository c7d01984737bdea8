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
// Stretches and squashes a thing once, like dough.
engine::TimedAction* squash(float scale = 1);
// Squashes a thing, as a finger would, unless it is moving already.
void poke(engine::Node* thing);
// From now on a touch squashes the thing. For things that don't react otherwise.
void yieldToTouch(engine::Node* thing);
// Shakes for a moment and pauses, again and again: a sign of news. `hop`: how high it jumps meanwhile.
engine::Action* wiggle(float hop = 0);
// Stops everything that moves in a node, or lets it go on.
void setStill(engine::Node* node, bool still);
// Shows an amount that has just been earned or spent: the text floats off, with the sound of money, and fades.
engine::Label* floatingAmount(engine::Node* parent, const std::string& text, engine::Colour colour, engine::Vec2 place,
                              float rise);
// Lays a plate behind a light text, which is hard to read where the shop behind it is colourful.
void addPlate(engine::Label* text);
