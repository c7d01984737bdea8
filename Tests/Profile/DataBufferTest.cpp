/*
 * Pins down the byte layout of the buffer that carries the saves, its answers at and beyond its
 * ends, and the cipher's result for a known text. The buffer tests write values, go back with
 * reset and read them in the same order, because one position serves both reading and writing. A
 * read of another width than its write would put all later values out of step.
 */
#include "Profile/DataBuffer.h"

#include <gtest/gtest.h>

#include "Profile/RC4.h"

namespace {

TEST(DataBufferTest, NumbersComeBackAndLieLowByteFirst) {
    DataBuffer buffer;
    // 2018 is 0x07E2 and 21061983 is 0x0141615F, which gives the six bytes expected below, each
    // number's lowest byte first.
    buffer.writeWord(std::uint16_t(2018));
    buffer.writeInt(21061983);
    EXPECT_EQ(std::vector(buffer.getData(), buffer.getData() + 6),
              (std::vector<std::uint8_t>{0xE2, 0x07, 0x5F, 0x61, 0x41, 0x01}));
    buffer.writeByte(200);
    buffer.writeWord(std::int16_t(-2));
    buffer.writeLong(std::int64_t(-3'000'000'000));
    buffer.writeLong(std::uint64_t(1) << 63);
    buffer.writeFloat(0.1f);
    buffer.writeDouble(-0.1);
    buffer.reset();
    EXPECT_EQ(buffer.readUnsignedWord(), 2018);
    EXPECT_EQ(buffer.readInt(), 21061983);
    EXPECT_EQ(buffer.readByte(), 200);
    EXPECT_EQ(buffer.readWord(), -2);
    EXPECT_EQ(buffer.readLong(), -3'000'000'000);
    EXPECT_EQ(buffer.readUnsignedLong(), std::uint64_t(1) << 63);
    EXPECT_EQ(buffer.readFloat(), 0.1f);
    EXPECT_EQ(buffer.readDouble(), -0.1);
    EXPECT_EQ(buffer.getPosition(), buffer.getSize());
}

TEST(DataBufferTest, MissingBytesReadAsNothingAndMoveNothing) {
    DataBuffer buffer("abc", 3);
    // An int needs four bytes and only three are there: the answer is 0 and the position stays, so
    // 'a' can still be read further down.
    EXPECT_EQ(buffer.readInt(), 0);
    EXPECT_EQ(buffer.readDouble(), 0.0);
    char four[4] = "xyz";
    EXPECT_FALSE(buffer.readBytes(four, 4));
    EXPECT_STREQ(four, "xyz");
    EXPECT_EQ(buffer.readByte(), 'a');

    DataBuffer broken("\5\0abc", 5);
    EXPECT_EQ(broken.readString(), "");
    EXPECT_EQ(broken.getPosition(), 2u) << "behind the length";
}

TEST(DataBufferTest, TextsEndAtAZeroByteButAreReadWhole) {
    DataBuffer buffer;
    buffer.writeString("");
    // The length counts all four bytes, so the next text starts at 2 + 2 + 4 = 8, though only "ab"
    // is returned.
    buffer.writeString(std::string_view("ab\0c", 4));
    buffer.writeString(std::string(70000, 'x'));
    buffer.writeString("next");
    buffer.reset();
    EXPECT_EQ(buffer.readString(), "");
    EXPECT_EQ(buffer.getPosition(), 2u);
    EXPECT_EQ(buffer.readString(), "ab");
    EXPECT_EQ(buffer.getPosition(), 8u);
    EXPECT_EQ(buffer.readString().size(), DataBuffer::longestText);
    EXPECT_EQ(buffer.readString(), "next") << "a text too long must not spoil what follows";
}

TEST(DataBufferTest, GrowsInStepsAndStaysWithinItsEnds) {
    DataBuffer buffer;
    const std::string kilobyte(1024, 'k');
    buffer.writeBytes(kilobyte.data(), 1024);
    EXPECT_EQ(buffer.getCapacity(), 1024u);
    buffer.writeByte('+');
    EXPECT_EQ(buffer.getCapacity(), 2048u);
    buffer.seekTo(-3);
    EXPECT_EQ(buffer.getPosition(), 0u);
    buffer.writeByte('K');
    EXPECT_EQ(buffer.getSize(), 1025u) << "writing in the middle adds nothing";
    // Stops at the size of 1025, not at the capacity of 2048.
    buffer.seekBy(5000);
    EXPECT_EQ(buffer.getPosition(), 1025u);
    buffer.seekBy(-5000);
    EXPECT_EQ(buffer.readByte(), 'K');

    DataBuffer given("0123456789", 10);
    EXPECT_EQ(given.getCapacity(), 10u);
    given.seekTo(10);
    // Ten bytes grow to 1024 and not to 1034: the capacity goes up to a whole step.
    given.writeByte('!');
    EXPECT_EQ(given.getCapacity(), 1024u);
}

TEST(RC4Test, IsThePublishedCipher) {
    std::string text = "Plaintext";
    RC4 cipher("Key");
    // The same cipher object encrypts in the first round and decrypts in the second, so each call
    // must begin the key stream anew.
    for (const std::string& expected :
         {std::string("\xBB\xF3\x16\xE8\xD9\x40\xAF\x0A\xD3"), std::string("Plaintext")}) {
        cipher.Encode(reinterpret_cast<std::uint8_t*>(text.data()), std::int64_t(text.size()));
        EXPECT_EQ(text, expected);
    }
}

}  // namespace
