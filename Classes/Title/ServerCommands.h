// What the game's server may tell the game to do for one player: grant money and things, set another day, or send a
// file.
#pragma once

#include <vector>

#include "Server/SaveMessages.h"

// Carries out the commands in order, then saves the game. Commands that we don't know, or that make no sense, change
// nothing. While a day is open all commands wait for its end: if the player quit that day, what the commands gave would
// be lost.
void applyServerCommands(const std::vector<ServerCommand>& commands);
// Carries out the commands that have waited for the end of a day.
void applyWaitingCommands();
