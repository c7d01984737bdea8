// Want of money never ends the story: a rich man pays for who can't pay tonight's bills. What he gives stands in the
// table of visits, by the conditions that are named here.
#pragma once

#include <string>
#include <vector>

// The conditions for his visits this evening; none for who can pay.
std::vector<std::string> helpNeeded(int day, bool infested);
