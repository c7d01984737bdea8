// Jokes wear out when they are repeated: what was said lately waits until the others have had their turn.
#pragma once

#include <functional>
#include <string>

// `draw` answers one of several lines at random. One that was never told comes first; after that, of a few draws, the
// one that hasn't been heard for the longest time.
std::string freshLine(const std::function<std::string()>& draw);
