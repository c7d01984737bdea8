// Every listed picture has been built, lies in its sheet if it belongs to one, and has the size that the screens'
// layouts rely on.
#include <gtest/gtest.h>

#include <array>
#include <map>

#include "Lists.h"

namespace {

const std::string kPictures = GAME_DATA_DIR "/HD/";

// Both sides are 0 until something has been read. A missing or short picture therefore shows up as
// 0 x 0 in a comparison, and no test has to check first whether the file exists.
struct Size {
    int width = 0, height = 0;
    bool operator==(const Size&) const = default;
};

std::ostream& operator<<(std::ostream& out, Size size) {
    return out << size.width << " x " << size.height;
}

// Reads 24 bytes instead of decoding the picture: a PNG has its width at byte 16 and its height at
// byte 20, behind the signature and the head of its first chunk.
Size sizeOfPng(const std::string& file) {
    std::ifstream in(file, std::ios::binary);
    std::array<unsigned char, 24> head{};
    if (!in.read(reinterpret_cast<char*>(head.data()), head.size())) return {};
    // The four bytes come highest first: 0, 0, 8, 0 make 8 << 8 = 2048.
    auto number = [&](std::size_t at) {
        return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
    };
    return {number(16), number(20)};
}

// readList drops an empty column at the end of a line, so a row may be shorter than the index
// asked for.
std::string column(const std::vector<std::string>& row, std::size_t index) {
    return index < row.size() ? row[index] : "";
}

// Each frame's full size, by sheet and name. A <skin> or <topping> in frames.tsv stands for each one in designs.tsv.
using Sheets = std::map<std::string, std::map<std::string, Size>>;

Sheets listedFrames() {
    std::map<std::string, std::vector<std::string>> designs;
    for (const auto& row : readList("designs.tsv")) designs[row[0]].push_back(row[1]);
    Sheets sheets;
    for (const auto& row : readList("frames.tsv")) {
        const Size size{std::stoi(row[2]), std::stoi(row[3])};
        const bool manySheets = row[0][0] == '<';
        const std::size_t open = row[1].find('<');
        if (!manySheets && open == std::string::npos) {
            sheets[row[0]][row[1]] = size;
            continue;
        }
        // Keeps the angle brackets, as the designs are looked up with them: in "a/<skin>/b" the
        // characters 2 to 7 are taken, "<skin>".
        const std::string pattern = manySheets ? row[0] : row[1].substr(open, row[1].find('>') + 1 - open);
        // The blanks on both sides let find match whole names: " red " isn't found in " darkred ".
        // They also make sure that only[1] exists when the column is empty.
        const std::string only = " " + column(row, 6) + " ";
        for (const std::string& design : designs[pattern]) {
            const bool named = only.find(" " + design + " ") != std::string::npos;
            const bool barred = only.find(" -" + design + " ") != std::string::npos;
            // The first entry decides how the column is read: "a b" takes a and b alone, "-a"
            // takes all but a, and an empty column takes every design.
            if (barred || (!named && only.find_first_not_of(' ') != std::string::npos && only[1] != '-')) continue;
            std::string frame = row[1];
            // A row for many sheets needn't repeat the placeholder in its frame name. The frame
            // then has the same name in each of them.
            const std::size_t at = frame.find(pattern);
            if (at != std::string::npos) frame.replace(at, pattern.size(), design);
            sheets[manySheets ? design : row[0]][frame] = size;
        }
    }
    return sheets;
}

// How many textures each sheet has, from the game's own index.
std::map<std::string, int> sheetCounts() {
    std::map<std::string, int> counts;
    std::ifstream in(GAME_DATA_DIR "/spritesheetCounts.csv");
    for (std::string line; std::getline(in, line);) {
        counts[line.substr(0, line.find(','))] = std::stoi(line.substr(line.rfind(',') + 1));
    }
    return counts;
}

}  // namespace

TEST(Pictures, EverySheetHoldsItsFramesInFullSize) {
    const Sheets listed = listedFrames();
    const std::map<std::string, int> counts = sheetCounts();
    ASSERT_GT(listed.size(), 100u);
    // Together with the search in the loop this also finds a sheet that is in the index but not in
    // the list.
    EXPECT_EQ(counts.size(), listed.size());
    for (const auto& [sheet, frames] : listed) {
        ASSERT_TRUE(counts.contains(sheet)) << sheet << " is missing in the index";
        std::map<std::string, Size> built;
        for (int part = 0; part < counts.at(sheet); ++part) {
            const std::string name = sheet + "#" + std::to_string(part);
            std::ifstream in(kPictures + name + ".plist");
            std::string texture, line;
            Size whole;
            ASSERT_TRUE(std::getline(in, texture, '\t') && in >> whole.width >> whole.height) << name;
            EXPECT_EQ(texture, name + ".png");
            EXPECT_EQ(sizeOfPng(kPictures + texture), whole) << texture;
            EXPECT_LE(std::max(whole.width, whole.height), 2048) << texture;
            // Skips the rest of the first line, where reading the height has stopped.
            std::getline(in, line);
            while (std::getline(in, line)) {
                std::istringstream columns(line);
                std::string frame;
                int x, y, width, height, turned, left, bottom;
                Size full;
                std::getline(columns, frame, '\t');
                columns >> x >> y >> width >> height >> turned >> left >> bottom >> full.width >> full.height;
                ASSERT_TRUE(columns) << name << ": " << line;
                EXPECT_TRUE(x >= 0 && y >= 0 && x + width <= whole.width && y + height <= whole.height) << frame;
                EXPECT_TRUE(left >= 0 && bottom >= 0 && left + width <= full.width && bottom + height <= full.height)
                    << frame;
                EXPECT_TRUE(width > 1 || !frame.starts_with("icons/")) << "the card of " << frame << " is blank";
                built[frame] = full;
            }
        }
        // A frame that was in none of the parts is created here as 0 x 0, and so fails against its
        // listed size.
        for (const auto& [frame, size] : frames) EXPECT_EQ(built[frame], size) << sheet << ": " << frame;
    }
}

TEST(Pictures, LoosePicturesHaveTheirSize) {
    for (const auto& row : readList("pictures.tsv")) {
        // Without the outer brackets the macro would take the comma between the two sides for one
        // of its own.
        EXPECT_EQ(sizeOfPng(GAME_DATA_DIR "/" + row[0]), (Size{std::stoi(row[1]), std::stoi(row[2])})) << row[0];
    }
}
