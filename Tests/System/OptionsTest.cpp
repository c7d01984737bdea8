/*
 * Turns command lines into Options and plays the accepted ones offscreen. Options::read gives
 * nothing for words it can't use, so each test checks the result before calling play(). What a run
 * did is then judged by the files it leaves in a temporary folder.
 */
#include "Engine/Program/Options.h"

#include <gtest/gtest.h>

#include "Engine/Graphics/Image.h"
#include "Engine/System/Files.h"
#include "Engine/Testing/TemporaryFolder.h"

namespace {

using engine::Options;

std::optional<Options> read(std::vector<const char*> words) {
    // The first word of a command line is the program's own name, so the tests leave it out and it
    // is put in front here.
    words.insert(words.begin(), "finecrust");
    return Options::read(int(words.size()), words.data());
}

TEST(OptionsTest, NonsenseIsRefused) {
    EXPECT_TRUE(read({}));
    // Values are missing, zero, negative or followed by letters, as in "3s". "--offscreen" takes
    // no value, so its "3" is a word too many.
    const std::vector<std::vector<const char*>> nonsense = {
        {"--help"},        {"--frame", "3"},    {"--frames"},        {"--frames", "0"}, {"--frames", "3s"},
        {"--size", "800"}, {"--size", "800x0"}, {"--size", "x600"},  {"--seed", "-1"},  {"--clock", "noon"},
        {"--save", ""},    {"--day", "0"},      {"--offscreen", "3"}};
    for (const auto& words : nonsense) EXPECT_FALSE(read(words)) << testing::PrintToString(words);
}

TEST(OptionsTest, TheLastFrameBecomesAPicture) {
    const engine::TemporaryFolder folder;
    const std::string file = folder.path() + "last frame.png";
    const auto options = read({"--offscreen", "--frames", "3", "--size", "80x60", "--screenshot", file.c_str()});
    ASSERT_TRUE(options);
    EXPECT_EQ(options->play(), 0);
    const engine::Image picture = engine::Image::load(file);
    EXPECT_EQ(picture.width(), 80);
    EXPECT_EQ(picture.height(), 60);
}

TEST(OptionsTest, WhoOnlyLooksPlaysACopyOfTheSavedGame) {
    const engine::TemporaryFolder folder;
    ASSERT_TRUE(engine::files.write(folder.path() + "game", {1}));
    auto options = read({"--offscreen", "--size", "80x60", "--save", folder.path().c_str(), "--screen", "any"});
    ASSERT_TRUE(options);
    // Deletes the save in the folder that the running game writes to. The file in the --save
    // folder must survive this, which it does only if the two folders differ.
    options->openScreen = [](const std::string&, int) {
        return engine::files.remove(engine::files.writableFolder() + "game");
    };
    EXPECT_EQ(options->play(), 0);
    EXPECT_TRUE(engine::files.exists(folder.path() + "game"));
}

}  // namespace
