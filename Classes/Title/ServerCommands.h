// What the game's server may tell the game to do for one player: grant money and things, set another day, or send a
// file.
#pragma once

#include <vector>

#include "Server/SaveMessages.h"

// Carries them out one after the other, then saves the game. What we don't know, or what makes no sense, is named in
// the log and changes nothing. While a day is open all commands wait for its end: they would be lost with a dropped
// day.
void applyServerCommands(const std::vector<ServerCommand>& commands);
// Carries out the commands that have waited for the end of a day.
void applyWaitingCommands();
