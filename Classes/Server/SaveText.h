// A save as a text that a server can keep: compressed, then Base64.
#pragma once

#include <memory>
#include <string>

#include "Profile/DataBuffer.h"

// In letters: a cloud gets no more.
constexpr std::size_t longestReviewsText = 5000;

// Empty when there is nothing to pack. `name` is for the log.
std::string packSaveText(const DataBuffer& bytes, const char* name);
// Null when the text is empty or damaged.
std::unique_ptr<DataBuffer> unpackSaveText(const std::string& text);
// The reviews of this device without the oldest that don't fit. Even an empty list gives a text: it replaces the old
// game's reviews.
std::string packReviewsText(std::size_t longest = longestReviewsText);
