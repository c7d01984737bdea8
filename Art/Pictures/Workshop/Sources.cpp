/*
 * Computes a sheet's key from its list rows and from the source text behind its pictures. keyOf()
 * finds the painter of each picture, sourceKey() hashes that painter's file with what gather()
 * reaches through its includes, and all of it goes into one hash. Source keys are cached without a
 * lock, so keyOf() has to run before the painting threads start, as it does in Workshop's
 * constructor.
 */
#include "Workshop/Sources.h"

#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

#include "Workshop/Painter.h"

namespace art {

namespace {
const std::string kFolder = ART_DIR "/Pictures/";

class Hash {
public:
    void add(const std::string& text) {
        // The line break ends each text, so "ab" and "c" give another hash than "a" and "bc".
        for (unsigned char letter : text + '\n') value_ = (value_ ^ letter) * 1099511628211ull;
    }
    std::string text() const {
        char text[20];
        std::snprintf(text, sizeof text, "%016llx", static_cast<unsigned long long>(value_));
        return text;
    }

private:
    std::uint64_t value_ = 14695981039346656037ull;
};

// Collects the file, what it includes from our own folders, and the .cpp of each such header.
void gather(const std::string& file, std::map<std::string, std::string>& found) {
    if (found.count(file)) return;
    std::ifstream in(file);
    if (!in) return;
    std::stringstream text;
    text << in.rdbuf();
    // Has to be stored before the includes are followed: a .cpp includes its header, which leads
    // back to the .cpp, and the check at the top ends that circle.
    found[file] = text.str();
    for (std::string line; std::getline(text, line);) {
        if (!line.starts_with("#include \"")) continue;
        std::string header = kFolder + line.substr(10, line.find('"', 10) - 10);
        gather(header, found);
        // A thumbnail may show any painter's picture, so it depends on all of them.
        if (header.ends_with("Motifs/Thumbnail.h"))
            for (const auto& painter : std::filesystem::directory_iterator(kFolder + "Painters"))
                gather(painter.path().string(), found);
        gather(header.substr(0, header.rfind('.')) + ".cpp", found);
    }
}

const std::string& sourceKey(const std::string& file) {
    static std::map<std::string, std::string> keys;
    std::string& key = keys[file];
    if (key.empty()) {
        std::map<std::string, std::string> sources;
        gather(kFolder + file, sources);
        if (sources.empty()) std::fprintf(stderr, "%s: not found, changes there go unnoticed\n", file.c_str());
        Hash hash;
        // The map is sorted by path, so the order in which files were found doesn't matter. Only
        // the text is hashed, not the path.
        for (const auto& [name, text] : sources) hash.add(text);
        key = hash.text();
    }
    return key;
}
}  // namespace

std::string keyOf(const Sheet& sheet) {
    Hash hash;
    // The atlas code shapes the output whoever paints it, so it is part of each key. The set
    // counts a source once, however many pictures it paints.
    std::set<std::string> sources{"Workshop/Atlas.cpp"};
    for (const Picture& picture : sheet.pictures) {
        hash.add(picture.name + " " + picture.shows + " " + std::to_string(picture.width) + " " +
                 std::to_string(picture.height));
        const Painter* painter = Painter::find(picture);
        sources.insert(painter ? painter->source() : "Workshop/Painter.cpp");
    }
    for (const std::string& source : sources) hash.add(sourceKey(source));
    return hash.text();
}

}  // namespace art
