// The gettext template with every text a player can read: those of the program and those of the tables.
#pragma once

#include <filesystem>
#include <string>

// Finds the code's texts in calls of _x, __, Text and textList. They must be literals; their notes may be constants.
std::string writeTemplate(const std::filesystem::path& project);
