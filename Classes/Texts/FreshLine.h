// Picks lines that the player hasn't heard lately, because jokes wear out when they are repeated.
#pragma once

#include <functional>
#include <string>

// `draw` picks one of several lines at random. freshLine() returns one that was never told or, if all have been, the
// one told longest ago among a few picks.
std::string freshLine(const std::function<std::string()>& draw);
