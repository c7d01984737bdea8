/*
 * Checks the keyed store beneath the saves: what its files and packed bytes look like, how numbers
 * become texts and come back, and how it treats damaged input. Values are set under keys, packed
 * into a buffer or saved to a file, and read again by a second storage built from that file or
 * buffer. A storage built from bad data still exists, so isSoundSave or getLastError has to be
 * asked how the reading went.
 */
#include "Profile/KeyValueStorage.h"

#include "SavedGame.h"

namespace {

using lanternwise::KeyValueStorage;
using namespace std::string_literals;

class KeyValueStorageTest : public SavedGame {};

// Takes two digits for each byte, so "018A" becomes 0x01, 0x8A. The digits must be hexadecimal and
// even in number: std::stoi throws where a pair begins with anything else, and an odd last digit
// would become a byte of its own.
engine::Bytes fromHex(const std::string& digits) {
    engine::Bytes bytes;
    for (std::size_t i = 0; i < digits.size(); i += 2)
        bytes.push_back(std::uint8_t(std::stoi(digits.substr(i, 2), nullptr, 16)));
    return bytes;
}

TEST_F(KeyValueStorageTest, GamesSavedByOlderVersionsAreRead) {
    // Whole files as they lay on disk. Making them anew with the present code would only prove
    // that it can read itself.
    const char* const files[] = {
        "018AC83555FFAA4BA61D205B23C79CD74D973846655987C69BAF7726CE6E99F08F38855FEB70438429DB326F3504ADE8ABC6904620FA7A"
        "D615A66C41B671042EE67C8F38FE676A02636C736E98FC08",
        // Saved by an old version that knows no checksums, but has copied the one from a newer version's save.
        "018BC83555F4AA4CAF0141306180F4C72BD3621B2F64BED290A37E0CFF2FC2ABCA64F152FE65248F18AE450E3D15E3CFAAB7E31F1BCF3E"
        "B578B0775AA743004D9221DF03CE1028533D38632DEA897B768D9AE41C9703235170D79A7B56E480A765DA1204B82616B90FCB93"};
    for (const char* file : files) {
        write("old.dat", fromHex(file));
        const KeyValueStorage storage("old.dat");
        EXPECT_TRUE(storage.isSoundSave());
        // The defaults passed here differ from the saved values, so a key that was not found can't
        // pass for one that was read.
        EXPECT_EQ(storage.getIntValue("day", 0), 12);
        EXPECT_EQ(storage.getLongValue("funds", 0), -250);
        EXPECT_EQ(storage.getStringValue("shop_title", ""), "Grand Crust");
        EXPECT_EQ(storage.getTimestamp(), 1'500'000'000u);
    }
}

TEST_F(KeyValueStorageTest, PackedValuesLieInTheOrderOfTheirKeys) {
    KeyValueStorage storage;
    const auto empty = storage.getSyncProgressData();
    EXPECT_EQ(std::string(empty->getData(), empty->getData() + empty->getSize()), "\1\0\0\0\0\0\0\0\0"s);
    for (const char* key : {"b", "a", "ab"}) storage.setBoolValue(key, true);
    // Packed are the number of values in four bytes, then each key and its text behind two-byte
    // lengths, then the number of storages within. The keys were set as b, a, ab and come out as
    // a, ab, b. In the literal, \0001 is a zero byte followed by the digit 1.
    const auto packed = storage.packData();
    EXPECT_EQ(std::string(packed->getData(), packed->getData() + packed->getSize()),
              "\3\0\0\0\1\0a\1\0001\2\0ab\1\0001\1\0b\1\0001\0\0\0\0"s);
}

TEST_F(KeyValueStorageTest, NumbersAreTexts) {
    KeyValueStorage storage;
    storage.setUIntValue("unsigned", 4294967295);
    storage.setByteValue("byte", -1);
    storage.setFloatValue("float", 0.5f);
    storage.setULongLongValue("huge", 18446744073709551615u);
    EXPECT_EQ(storage.getStringValue("unsigned", ""), "4294967295");
    EXPECT_EQ(storage.getUIntValue("unsigned", 0), 4294967295u);
    EXPECT_EQ(storage.getByteValue("byte", 0), -1);
    EXPECT_EQ(storage.getStringValue("float", ""), "0.500000");
    EXPECT_EQ(storage.getFloatValue("float", 0), 0.5f);
    EXPECT_EQ(storage.getULongLong("huge", 0), 18446744073709551615u);

    // A number is read as far as it goes and stops at the ends of an int. Text without any digits
    // gives 0, while an empty text gives the caller's default of 5.
    const std::pair<const char*, int> texts[] = {
        {"12abc", 12}, {"abc", 0}, {" +7", 7}, {"-3", -3}, {"99999999999", INT32_MAX}, {"-99999999999", INT32_MIN},
        {"", 5}};
    for (const auto& [text, number] : texts) {
        storage.setStringValue("text", text);
        EXPECT_EQ(storage.getIntValue("text", 5), number) << '"' << text << '"';
    }
    // Relies on the last row above, which has left an empty text under this key.
    EXPECT_EQ(storage.getStringValue("text", "default"), "") << "an empty text is one";
    EXPECT_EQ(storage.getStringValue("missing", "default"), "default");
}

TEST_F(KeyValueStorageTest, StoragesWithinAreSavedAndCopied) {
    KeyValueStorage storage("nested.dat");
    EXPECT_EQ(storage.getLastError(), KeyValueStorage::fileMissing);
    storage.getCollection("friends")->getCollection("best")->setStringValue("name", "Zez");
    ASSERT_TRUE(storage.Save(false));

    KeyValueStorage loaded("nested.dat");
    EXPECT_TRUE(loaded.isSoundSave());
    const auto copy = loaded.Clone();
    // Empties the original after copying: had the copy shared the inner storages, the name would
    // be gone from it too.
    loaded.getCollection("friends")->eraseStorage();
    EXPECT_EQ(copy->getCollection("friends")->getCollection("best")->getStringValue("name", ""), "Zez");
    EXPECT_TRUE(loaded.removeCollection("friends")->isEmpty());
    EXPECT_EQ(loaded.removeCollection("friends"), nullptr);
}

TEST_F(KeyValueStorageTest, EndlessNestingIsRefused) {
    DataBuffer data;
    // Each level takes ten bytes: no values, one storage within, and an empty name. A reader that
    // went down all 20,000 levels by recursion could run out of stack, so the depth has to be
    // limited while reading.
    for (int i = 0; i < 20'000; ++i) {
        data.writeInt(0);
        data.writeInt(1);
        data.writeString("");
    }
    data.reset();
    EXPECT_FALSE(KeyValueStorage(&data).isSoundSave());
}

TEST_F(KeyValueStorageTest, ADamagedFileNeverTakesTheSavesPlace) {
    KeyValueStorage storage("game.dat");
    storage.setIntValue("day", 3);
    storage.Save(false);
    // Taken between the two saves, so it holds day 3 while the file goes on to day 4.
    const auto file = storage.getDataFile();
    storage.setIntValue("day", 4);
    storage.Save(false);
    DataBuffer half(file->getData(), file->getSize() / 2);
    EXPECT_FALSE(storage.reinitWithData(&half));
    EXPECT_EQ(KeyValueStorage("game.dat").getIntValue("day", 0), 4);
    EXPECT_TRUE(storage.reinitWithData(file.get()));
    EXPECT_EQ(storage.getIntValue("day", 0), 3);
}

TEST_F(KeyValueStorageTest, TheLogDoesNotTellWhoPlays) {
    std::string lines;
    engine::Log::setLevel(engine::LogLevel::debug);
    engine::Log::setListener(
        [&lines](engine::LogLevel, const std::string&, const std::string& line) { lines += line + "\n"; });
    KeyValueStorage storage;
    storage.setStringValue("playfab_id", "C0FFEE");
    storage.setUIntValue("player_age", 77);
    storage.setIntValue("day", 5);
    // The listener writes into a local string and must be gone before that string is.
    engine::Log::setListener(nullptr);
    EXPECT_EQ(lines,
              "[KVS] set key: playfab_id, to: (hidden)\n"
              "[KVS] set key: player_age, to: (hidden)\n"
              "[KVS] set key: day, to: 5\n");
}

}  // namespace
