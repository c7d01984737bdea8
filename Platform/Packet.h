// Whole numbers and texts one after another, lowest byte first: what the statistics server speaks and what the
// cloud's file holds.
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
    // With its length in front: 16 bits unless told otherwise.
    template <class Length = std::uint16_t>
    PacketWriter& text(const std::string& value) {
        const std::size_t length = std::min<std::size_t>(value.size(), std::numeric_limits<Length>::max());
        number(Length(length));
        bytes.insert(bytes.end(), value.begin(), value.begin() + std::ptrdiff_t(length));
        return *this;
    }

    engine::Bytes bytes;
};

// What is missing at the end reads as 0 and "".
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
        const std::size_t told = number<Length>();  // read first: left() counts what comes after it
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
