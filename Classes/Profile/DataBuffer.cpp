/*
 * Keeps bytes in a vector and moves one position through them. Numbers pass through the write and
 * read templates, which take them apart and put them together by shifts, so the layout doesn't
 * depend on the processor's byte order. Signed numbers and fractions are first turned into
 * unsigned numbers of the same size. After writing, the position stands behind the new bytes, so
 * call reset or seekTo before reading them back.
 */
#include "Profile/DataBuffer.h"

#include <algorithm>
#include <bit>
#include <cstdio>
#include <cstring>

DataBuffer::DataBuffer() {
    bytes_.reserve(growth);
}

// Copies the bytes and leaves the position at 0: reads start at the front, and so would writes,
// over the copied data.
DataBuffer::DataBuffer(const void* bytes, std::uint32_t count)
    : bytes_(static_cast<const std::uint8_t*>(bytes), static_cast<const std::uint8_t*>(bytes) + count) {}

void DataBuffer::extendIfNeeded(std::uint32_t count) {
    const std::size_t needed = std::size_t(position_) + count;
    // Rounds up to whole steps of 1024: 1024 needed bytes stay 1024, and 1025 become 2048. Only
    // the capacity changes, not the size.
    if (needed > bytes_.capacity()) bytes_.reserve((needed + growth - 1) / growth * growth);
}

bool DataBuffer::writeBytes(const void* bytes, std::uint32_t count) {
    // An empty text may come with a null pointer, which must not reach memcpy.
    if (count == 0) return true;
    extendIfNeeded(count);
    // Grows just when the write passes the end. With 10 bytes and the position at 8, writing 4
    // overwrites two and adds two.
    if (bytes_.size() < std::size_t(position_) + count) bytes_.resize(std::size_t(position_) + count);
    std::memcpy(bytes_.data() + position_, bytes, count);
    position_ += count;
    return true;
}

bool DataBuffer::readBytes(void* destination, std::uint32_t count) {
    // The position is never beyond the size, so this difference can't wrap around, as a sum of
    // position and count could. A failed read leaves the position where it was.
    if (getSize() - position_ < count) return false;
    if (count > 0) std::memcpy(destination, bytes_.data() + position_, count);
    position_ += count;
    return true;
}

template <class Number>
bool DataBuffer::write(Number value) {
    std::uint8_t bytes[sizeof(Number)];
    // Takes the lowest byte, then shifts the next one down: 0x1234 is stored as 0x34, 0x12.
    for (std::uint8_t& byte : bytes) {
        byte = std::uint8_t(value);
        value = Number(std::uint64_t(value) >> 8);
    }
    return writeBytes(bytes, sizeof bytes);
}

template <class Number>
Number DataBuffer::read() {
    std::uint8_t bytes[sizeof(Number)];
    if (!readBytes(bytes, sizeof bytes)) return 0;
    std::uint64_t value = 0;
    // Each byte is widened before the shift, as an int can't be shifted by 32 bits or more. 0x34
    // and 0x12 give 0x1234 again.
    for (std::size_t i = 0; i < sizeof bytes; ++i) value |= std::uint64_t(bytes[i]) << (8 * i);
    return Number(value);
}

bool DataBuffer::writeByte(std::uint8_t value) {
    return write(value);
}

bool DataBuffer::writeWord(std::uint16_t value) {
    return write(value);
}

bool DataBuffer::writeWord(std::int16_t value) {
    return write(std::uint16_t(value));
}

bool DataBuffer::writeInt(std::uint32_t value) {
    return write(value);
}

bool DataBuffer::writeInt(std::int32_t value) {
    return write(std::uint32_t(value));
}

bool DataBuffer::writeLong(std::uint64_t value) {
    return write(value);
}

bool DataBuffer::writeLong(std::int64_t value) {
    return write(std::uint64_t(value));
}

bool DataBuffer::writeFloat(float value) {
    // Stores the bits and not a rounded number: 1.0 is 0x3F800000, and reads back exactly.
    return write(std::bit_cast<std::uint32_t>(value));
}

bool DataBuffer::writeDouble(double value) {
    return write(std::bit_cast<std::uint64_t>(value));
}

bool DataBuffer::writeString(std::string_view text) {
    // Without the cut the length would wrap around: 65536 would be written as 0, and its letters
    // would be read as the next records.
    text = text.substr(0, longestText);
    return writeWord(std::uint16_t(text.size())) && writeBytes(text.data(), std::uint32_t(text.size()));
}

std::uint8_t DataBuffer::readByte() {
    return read<std::uint8_t>();
}

std::uint16_t DataBuffer::readUnsignedWord() {
    return read<std::uint16_t>();
}

std::int16_t DataBuffer::readWord() {
    return std::int16_t(read<std::uint16_t>());
}

std::uint32_t DataBuffer::readUnsignedInt() {
    return read<std::uint32_t>();
}

std::int32_t DataBuffer::readInt() {
    return std::int32_t(read<std::uint32_t>());
}

std::uint64_t DataBuffer::readUnsignedLong() {
    return read<std::uint64_t>();
}

std::int64_t DataBuffer::readLong() {
    return std::int64_t(read<std::uint64_t>());
}

float DataBuffer::readFloat() {
    return std::bit_cast<float>(read<std::uint32_t>());
}

double DataBuffer::readDouble() {
    return std::bit_cast<double>(read<std::uint64_t>());
}

std::string DataBuffer::readString() {
    std::string text(readUnsignedWord(), '\0');
    if (!readBytes(text.data(), std::uint32_t(text.size()))) return "";
    // Without a zero byte find returns the greatest number, and min keeps the whole text.
    text.resize(std::min(text.find('\0'), text.size()));
    return text;
}

void DataBuffer::seekTo(std::int32_t position) {
    position_ = std::uint32_t(std::clamp<std::int64_t>(position, 0, getSize()));
}

void DataBuffer::seekBy(std::int32_t distance) {
    // Adds in 64 bits with a sign, so that 4 and a step of -10 give -6, which is held at 0.
    position_ = std::uint32_t(std::clamp<std::int64_t>(std::int64_t(position_) + distance, 0, getSize()));
}

void DataBuffer::test() {
    DataBuffer buffer;
    buffer.writeByte(66);
    buffer.writeWord(std::uint16_t(2018));
    buffer.writeInt(std::uint32_t(21061983));
    buffer.writeLong(std::uint64_t(34));
    // Back to the start, as the reads must meet the numbers in the order they were written.
    buffer.reset();
    std::printf("Char val: %hhu\n", buffer.readByte());
    std::printf("Short val: %hu\n", buffer.readUnsignedWord());
    std::printf("Int val: %u\n", buffer.readUnsignedInt());
    std::printf("Long val: %llu\n", static_cast<unsigned long long>(buffer.readUnsignedLong()));
}
