/*
 * Runs engine::Files against a real temporary folder and Base64 against known pairs. The fixture
 * gives each file test its own folder and its own Files object, so disk space, data root and
 * search paths set in one test don't reach the next. Disk space is faked through a callback, and
 * the tests then check both the returned value and what really lies in the folder.
 */
#include "Engine/System/Files.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "Engine/System/Base64.h"
#include "Engine/Testing/TemporaryFolder.h"

namespace {

using engine::Bytes;

class FilesTest : public testing::Test {
protected:
    const engine::TemporaryFolder temporary;
    // Refers into temporary, which must therefore be declared first. File names are simply
    // appended, so the path has to end with a separator.
    const std::string& folder = temporary.path();
    engine::Files files;
};

TEST_F(FilesTest, AFullDiskNeverCostsTheOldSave) {
    const std::string save = folder + "save.dat";
    const Bytes old(100, 'a'), next(200, 'b');
    ASSERT_TRUE(files.write(save, old));
    // The new save needs 200 bytes, so 199 is the largest room that must still fail. Room for 100
    // would be enough for the old save only.
    for (std::size_t space : {0, 1, 100, 199}) {
        files.setDiskSpace([space](const std::string&) { return space; });
        EXPECT_FALSE(files.write(save, next)) << "room for " << space << " bytes";
        EXPECT_EQ(files.read(save), old);
        // The one entry is save.dat. A partly written second file would make it two.
        EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1) << "half a file was left";
    }
    files.setDiskSpace([](const std::string&) { return 200; });
    EXPECT_TRUE(files.write(save, next));
    EXPECT_EQ(files.read(save), next);
    files.setDiskSpace(nullptr);
    EXPECT_FALSE(files.write(folder + "nowhere/save.dat", next));
    // No file can be written where a folder already has its name.
    std::filesystem::create_directory(folder + "taken");
    EXPECT_FALSE(files.write(folder + "taken", next));
    // A failed write also has to clear away the ".new" file next to its target.
    EXPECT_FALSE(files.exists(folder + "taken.new"));
}

TEST_F(FilesTest, DataIsFoundThroughTheSearchPaths) {
    std::filesystem::create_directories(folder + "HD/Fonts");
    files.setDataRoot(folder);
    files.setSearchPaths({"HD", "HD/Fonts/"});
    ASSERT_TRUE(files.write(folder + "HD/Fonts/both.txt", {'f'}));
    ASSERT_TRUE(files.write(folder + "HD/both.txt", {'h'}));
    ASSERT_TRUE(files.write(folder + "both.txt", {'r'}));
    ASSERT_TRUE(files.write(folder + "root only.TXT", {}));

    // The first search path wins: HD holds "h", HD/Fonts "f" and the root "r". "Fonts/both.txt" is
    // joined to HD and so reaches the "f".
    EXPECT_EQ(files.readText("both.txt"), "h");
    EXPECT_EQ(files.readText("Fonts/both.txt"), "f");
    EXPECT_EQ(files.readText("root only.TXT"), "") << "an empty file is there, too";
    EXPECT_EQ(files.fullPath("HD"), "") << "a folder is no file";
    EXPECT_EQ(files.read("gone.txt"), std::nullopt);
    // Only the failed read is listed. "HD" isn't, although its lookup came back empty too.
    EXPECT_EQ(files.missing(), std::vector<std::string>{"gone.txt"});
    EXPECT_EQ(engine::Files::extension("Fonts.old/root only.TXT"), ".txt");
    // The dot belongs to the folder's name, so it starts no extension.
    EXPECT_EQ(engine::Files::extension("Fonts.old/plain"), "");
}

TEST(Base64Test, BytesAndTextMatch) {
    // The last two pairs reach the letters for 62 and 63: fb e0 is 111110 111110 0000, filled up
    // with two zero bits to 62, 62, 0, which gives "++A=".
    const std::pair<std::string, std::string> pairs[] = {{"", ""},
                                                         {"f", "Zg=="},
                                                         {"fo", "Zm8="},
                                                         {"foo", "Zm9v"},
                                                         {"foob", "Zm9vYg=="},
                                                         {"\xff\xfe\xfb", "//77"},
                                                         {"\xfb\xe0", "++A="}};
    for (const auto& [plain, text] : pairs) {
        const Bytes bytes(plain.begin(), plain.end());
        EXPECT_EQ(engine::encodeBase64(bytes), text);
        EXPECT_EQ(engine::decodeBase64(text), bytes) << text;
    }
    // Refused are absent, misplaced or surplus "=" signs, a line break, and the "-" of the URL
    // alphabet.
    for (const char* damaged : {"Zg", "Zg=", "Z===", "====", "Zg==Zg==", "Zm9\n", "Zm9-", "=Zm9"})
        EXPECT_EQ(engine::decodeBase64(damaged), std::nullopt) << damaged;
}

}  // namespace
