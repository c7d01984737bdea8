// Picks one line of text at random, all equally likely: the same may come twice in a row.
#pragma once

#include <cstdint>
#include <iterator>

#include "Engine/System/Random.h"
#include "Shell/Clock.h"

// `lines` must not be empty.
template <class List>
const auto& anyLine(const List& lines) {
    return lines[engine::randomBelow(std::uint32_t(std::size(lines)))];
}
