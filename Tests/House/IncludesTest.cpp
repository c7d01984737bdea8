// Checks the includes in Classes, whose folders are floors: a file may use its own floor and those below.
// Classes/README.md lists the floors from the lowest up.
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <string>
#include <vector>

namespace {

namespace fs = std::filesystem;
// Found from the folder of the test files, which is set at compile time, so the working directory
// doesn't matter.
const fs::path classes = fs::path(TEST_FILES_DIR) / "../../Classes";

// Folders that still use one above them, against the rule. The list may only get shorter.
const std::set<std::string> exceptions = {
    "Content > Server", "Quests > Pizza", "Quests > Server", "Shell > Content", "Shell > Profile", "Shell > Quests",
};

// Takes the folder names from the first column of the README's table, in the order of its rows.
// Without a README the list is empty, and the test then stops at the first source file.
std::vector<std::string> floorsFromTheLowestUp() {
    std::vector<std::string> floors;
    std::ifstream readme(classes / "README.md");
    const std::regex folders("`(\\w+)/`");
    for (std::string line; std::getline(readme, line);) {
        if (!line.starts_with("| `")) continue;
        // The search starts at 1 to skip the bar that opens the row. From "| `A/`, `B/` | text"
        // this leaves "| `A/`, `B/` ", which gives A and then B.
        const std::string names = line.substr(0, line.find('|', 1));
        for (std::sregex_iterator name(names.begin(), names.end(), folders), end; name != end; ++name)
            if (fs::is_directory(classes / name->str(1))) floors.push_back(name->str(1));
    }
    return floors;
}

TEST(Includes, PointDown) {
    const std::vector<std::string> floors = floorsFromTheLowestUp();
    std::map<std::string, int> place;
    // The size before the insertion is the floor's number, so A, B, C become 0, 1, 2. A name that
    // turns up twice keeps its lower place.
    for (const std::string& floor : floors) place.emplace(floor, int(place.size()));
    // A copy from which each exception that is met gets struck out; what remains at the end is out
    // of date.
    std::set<std::string> unused = exceptions;
    const std::regex include("#include \"(\\w+)/([^\"]+)\"");
    for (const auto& entry : fs::recursive_directory_iterator(classes)) {
        const std::string ending = entry.path().extension();
        if ((ending != ".h" && ending != ".cpp") || entry.path().string().find("/Benchmark/") != std::string::npos)
            continue;
        // The first part of the relative path: "A/b/c.h" is in room A.
        const std::string room = fs::relative(entry.path(), classes).begin()->string();
        ASSERT_TRUE(place.contains(room)) << "Classes/README.md doesn't tell on which floor " << room << " is";
        std::ifstream file(entry.path());
        std::smatch found;
        for (std::string line; std::getline(file, line);) {
            // Includes whose first folder is no floor are ignored.
            if (!std::regex_search(line, found, include) || !place.contains(found[1])) continue;
            if (place[found[1]] <= place[room]) continue;
            const std::string way = room + " > " + found[1].str();
            EXPECT_TRUE(exceptions.contains(way)) << entry.path().filename() << " uses " << found[1] << "/" << found[2];
            unused.erase(way);
        }
    }
    EXPECT_EQ(unused, std::set<std::string>()) << "these are no exceptions any more: take them off the list";
}

}  // namespace
