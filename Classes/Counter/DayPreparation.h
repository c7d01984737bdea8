// What each morning brings before the shop opens, whoever plays it.
#pragma once

#include <string>

#include "Shop/ShopInteriorController.h"

// Things that the player gets at the latest on a certain day: on that day the delivery man brings them, later they are
// just there.
void giveWhatIsDue(int day);

// Without extension.
std::string musicOfDay(int day, bool raining);

// The other side of the street.
BackgroundType streetOfDay(int day, int chapter3Progress, bool earnedBears);

// Won in the castle: for a day it stands in the place of the tips jar.
bool hasChalice();
