// Lack of money never ends the story: a rich man helps a player who can't pay tonight's bills or a new topping. How
// much he gives is in the quests table, in the rows whose conditions helpNeeded() returns.
#pragma once

#include <string>
#include <vector>

// Returns the conditions that bring the rich man this evening; none when the player needs no help.
std::vector<std::string> helpNeeded(int day, bool infested);
