// Lack of money never ends the story: a rich man helps a player who can't pay tonight's bills or a new topping. What he
// gives stands in the quests table, by these conditions.
#pragma once

#include <string>
#include <vector>

// The conditions for his visits this evening; none when the player needs no help.
std::vector<std::string> helpNeeded(int day, bool infested);
