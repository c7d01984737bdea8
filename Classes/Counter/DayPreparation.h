// What each morning brings before the shop opens.
#pragma once

#include <string>

#include "Shop/ShopInteriorController.h"

// Things that the player gets at the latest on a certain day: on that day the delivery man brings them, later they are
// just there.
void giveWhatIsDue(int day);

// The music's file, without extension.
std::string musicOfDay(int day, bool raining);

// What the other side of the street looks like.
BackgroundType streetOfDay(int day, int chapter3Progress, bool earnedBears);

// True for a day after a won night in the castle: the chalice stands in place of the tips jar.
bool hasChalice();
