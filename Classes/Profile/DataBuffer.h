// Bytes on their way to or from a file or a server. Reading and writing share one position.
//
// Numbers are stored low byte first. A text is its length in two bytes, then its letters. A read that finds too few
// bytes returns 0, "" or false, so damaged data can be read to its end.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

class DataBuffer {
public:
    static constexpr std::uint32_t growth = 1024;
    // A text's length is written in two bytes. Longer texts are cut.
    static constexpr std::size_t longestText = 65535;

    DataBuffer();
    DataBuffer(const void* bytes, std::uint32_t count);

    bool writeByte(std::uint8_t value);
    bool writeWord(std::uint16_t value);
    bool writeWord(std::int16_t value);
    bool writeInt(std::uint32_t value);
    bool writeInt(std::int32_t value);
    bool writeLong(std::uint64_t value);
    bool writeLong(std::int64_t value);
    bool writeFloat(float value);
    bool writeDouble(double value);
    bool writeString(std::string_view text);
    bool writeBytes(const void* bytes, std::uint32_t count);

    std::uint8_t readByte();
    std::uint16_t readUnsignedWord();
    std::int16_t readWord();
    std::uint32_t readUnsignedInt();
    std::int32_t readInt();
    std::uint64_t readUnsignedLong();
    std::int64_t readLong();
    float readFloat();
    double readDouble();
    // Reads a text, but returns only what comes before its first zero byte. If the data ends before the text does,
    // returns "" and skips only the length stored in front of it.
    std::string readString();
    bool readBytes(void* destination, std::uint32_t count);

    // seekTo and seekBy stop at the ends of the data.
    void seekTo(std::int32_t position);
    void seekBy(std::int32_t distance);
    void reset() { position_ = 0; }

    std::uint32_t getPosition() const { return position_; }
    std::uint32_t getSize() const { return std::uint32_t(bytes_.size()); }
    // The pointer is valid until the next write.
    std::uint8_t* getData() { return bytes_.data(); }
    const std::uint8_t* getData() const { return bytes_.data(); }

    void extendIfNeeded(std::uint32_t count);
    std::uint32_t getCapacity() const { return std::uint32_t(bytes_.capacity()); }

    // Writes one number of each size, reads them back and prints them: a quick check of a new device.
    static void test();

private:
    template <class Number>
    bool write(Number value);
    template <class Number>
    Number read();

    std::vector<std::uint8_t> bytes_;
    std::uint32_t position_ = 0;
};
