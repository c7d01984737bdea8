// What the game's server may order for one player: grants of money and things, another day, or a file to look at.
#pragma once

#include <vector>

#include "Server/SaveMessages.h"

// One after the other, then the game is saved. What we don't know, or what makes no sense, is named in the log and
// changes nothing. While a day is open all of it waits for the day's end: a dropped day would take it along.
void applyServerCommands(const std::vector<ServerCommand>& commands);
// What still waits from a day in the middle of which the game was ended.
void applyWaitingCommands();
