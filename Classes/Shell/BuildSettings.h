// What differs between builds and between stores: identifiers, keys and addresses. They are read from "Settings.txt" in
// the game's data, which has one "name = value" per line. Lines that begin with "#" are comments.
#pragma once

#include <string>

std::string buildSetting(const std::string& name, const std::string& otherwise = "");

// For this run only.
void setBuildSetting(const std::string& name, const std::string& value);
