// A save as a text that a server can keep: compressed, then Base64.
#pragma once

#include <memory>
#include <string>

#include "Profile/DataBuffer.h"

// The longest text of reviews that is uploaded, in letters.
constexpr std::size_t longestReviewsText = 5000;

// Empty when there is nothing to pack. `name` is for the log.
std::string packSaveText(const DataBuffer& bytes, const char* name);
// Null when the text is empty or damaged.
std::unique_ptr<DataBuffer> unpackSaveText(const std::string& text);
// Packs this device's reviews, without the oldest if they don't all fit. Even an empty list gives a text, which
// replaces the old game's reviews.
std::string packReviewsText(std::size_t longest = longestReviewsText);
