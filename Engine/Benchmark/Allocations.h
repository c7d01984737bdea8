#pragma once

#include <cstddef>

// Counts every `new` of the program.
extern std::size_t allocations;
