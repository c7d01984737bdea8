// The gettext template with every text that a player can read: those of the program and those of the tables.
#pragma once

#include <filesystem>
#include <string>

// Texts in the code stand in calls of _x, __, Text and textList, as literals. Notes may be constants.
std::string writeTemplate(const std::filesystem::path& project);
