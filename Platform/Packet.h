// Numbers and texts one after another, lowest byte first: the format of the statistics server's messages and of the
// cloud's file.
#pragma once

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <limits>
#include <string>

#include "Engine/System/Files.h"

namespace platform {

class PacketWriter {
public:
    template <class Number>
    PacketWriter& number(Number value) {
        const auto* start = reinterpret_cast<const std::uint8_t*>(&value);
        bytes.insert(bytes.end(), start, start + sizeof value);
        return *this;
    }
    // Writes the text's length first, in 16 bits unless `Length` is another type.
    template <class Length = std::uint16_t>
    PacketWriter& text(const std::string& value) {
        const std::size_t length = std::min<std::size_t>(value.size(), std::numeric_limits<Length>::max());
        number(Length(length));
        bytes.insert(bytes.end(), value.begin(), value.begin() + std::ptrdiff_t(length));
        return *this;
    }

    engine::Bytes bytes;
};

// Numbers and texts that are missing at the end of the packet read as 0 and "".
class PacketReader {
public:
    explicit PacketReader(const engine::Bytes& bytes, std::size_t start = 0) : bytes_(bytes), next_(start) {}

    std::size_t left() const { return bytes_.size() - std::min(next_, bytes_.size()); }

    template <class Number>
    Number number() {
        Number value{};
        if (left() >= sizeof value) std::memcpy(&value, bytes_.data() + next_, sizeof value);
        next_ += sizeof value;
        return value;
    }
    template <class Length = std::uint16_t>
    std::string text() {
        const std::size_t told = number<Length>();  // read first: left() must not count the length's own bytes
        const std::size_t length = std::min(told, left());
        const auto start = bytes_.begin() + std::ptrdiff_t(std::min(next_, bytes_.size()));
        next_ += length;
        return {start, start + std::ptrdiff_t(length)};
    }

private:
    const engine::Bytes& bytes_;
    std::size_t next_;
};

}  // namespace platform
