// Every screen by its name, so anybody can look at it without playing up to it: ./play --screen night --day 12
#pragma once

#include <string>
#include <vector>

std::vector<std::string> screenNames();

// Opens the screen on that day, with the saved game set up as if the player had come that far. Day 0 leaves the saved
// game as it is. An empty name is the title, "list" prints all names. Some names take a detail after a colon, as in
// "counter:farmer_come": Screens.cpp tells which. False when there is no such screen.
bool openScreen(const std::string& name, int day);
