// One of several lines, all equally likely, without memory of the last one.
#pragma once

#include <cstdint>
#include <iterator>

#include "Engine/System/Random.h"
#include "Shell/Clock.h"

// The list isn't empty.
template <class List>
const auto& drawLine(const List& lines) {
    return lines[engine::randomBelow(std::uint32_t(std::size(lines)))];
}
