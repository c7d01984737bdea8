#pragma once

#include <optional>
#include <string>

#include "Engine/System/Files.h"

namespace engine {

// The standard alphabet with padding.
std::string encodeBase64(const Bytes& bytes);
// Nothing when the text isn't Base64.
std::optional<Bytes> decodeBase64(const std::string& text);

}  // namespace engine
