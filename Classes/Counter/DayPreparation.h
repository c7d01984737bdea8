// What each morning brings before the shop opens.
#pragma once

#include <string>

#include "Shop/ShopInteriorController.h"

// Gives the player what he should own by this day, if he hasn't got it yet. Some of it is brought by the delivery man
// on the very day it is due; the rest is simply there.
void giveWhatIsDue(int day);

// The music's file, without extension.
std::string musicOfDay(int day, bool raining);

// What the other side of the street looks like.
BackgroundType streetOfDay(int day, int chapter3Progress, bool earnedBears);

// True for 24 real hours after the player has won a night in the castle: the chalice then stands in place of the tips
// jar.
bool hasChalice();
