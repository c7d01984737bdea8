// What differs from build to build and from store to store: identifiers, keys and addresses. They stand in the file
// "Settings.txt" of the game's data, a "name = value" a line, "#" before a remark.
#pragma once

#include <string>

std::string buildSetting(const std::string& name, const std::string& otherwise = "");

// For this run only.
void setBuildSetting(const std::string& name, const std::string& value);
