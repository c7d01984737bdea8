// A save as a text that a server can keep: compressed, then Base64.
#pragma once

#include <memory>
#include <string>

#include "Profile/DataBuffer.h"

// What a cloud takes.
constexpr std::size_t longestReviewsText = 5000;

// Empty when there is nothing to pack. The name stands in the log.
std::string packSaveText(const DataBuffer& bytes, const char* name);
// Null when the text is empty or damaged.
std::unique_ptr<DataBuffer> unpackSaveText(const std::string& text);
// The reviews of this device without the oldest that don't fit. A new game's empty list is a text, too: it takes the
// place of the old one.
std::string packReviewsText(std::size_t longest = longestReviewsText);
