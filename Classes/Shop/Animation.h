// Movements and frame animations for the things in the shop.
#pragma once

#include <string>
#include <vector>

#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Sprite.h"

// "bear_01", "bear_02" ... for "bear_0".
std::vector<std::string> frameNames(const std::string& prefix, int count);
engine::Action* playForever(const std::string& prefix, int count, float secondsEach);

// Moves the anchor to the middle of the visible picture's lower edge without moving the picture, which can then be
// squashed or grow with its foot in place.
void standOnFoot(engine::Sprite* sprite);

// A puff of smoke that hides how something appears. Returns how long it lasts.
float addSmoke(engine::Node* parent, engine::Vec2 place, int z, float width);
// Hides the node, and after `delay` seconds drops it into its place. Returns the seconds until it stands there.
float dropIntoPlace(engine::Node* node, float delay, float height);
