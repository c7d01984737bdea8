// Every screen by its name, so anybody can look at it without playing up to it: ./play --screen night --day 12
#pragma once

#include <string>
#include <vector>

std::vector<std::string> screenNames();

// Opens the screen on that day of the present game, which is set up like one that has come so far; day 0: as it is.
// "list" prints the names. False when there is no such screen. An empty name is the title. Some names may go on, as in
// "counter:farmer_come": Screens.cpp tells how.
bool openScreen(const std::string& name, int day);
