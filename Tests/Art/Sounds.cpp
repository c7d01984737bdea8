#include <gtest/gtest.h>

#include <filesystem>

#include "Art/Lists.h"

TEST(Sounds, EverySoundOfTheListIsMade) {
    const auto rows = readList("sounds.tsv");
    ASSERT_FALSE(rows.empty());
    for (const auto& row : rows) {
        const std::filesystem::path file = std::string(GAME_DATA_DIR) + "/" + row.at(0) + ".ogg";
        std::error_code missing;
        // An empty recording would be smaller.
        EXPECT_GT(std::filesystem::file_size(file, missing), 3500u) << file << ": " << missing.message();
    }
}
