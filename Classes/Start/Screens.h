// Every screen by its name, so that anybody can look at it without playing up to it: ./play --screen night --day 12
#pragma once

#include <string>
#include <vector>

std::vector<std::string> screenNames();

// On that day of the present game, which is set up like one that has come so far; day 0: as it is. "list" prints the
// names. False when there is no such screen. An empty name is the title. "counter:farmer_come" brings the visitor who
// begins with that line of the stories table, "pizza:[sa, ch, mu]" shows what that order asks for.
bool openScreen(const std::string& name, int day);
