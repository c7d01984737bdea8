// Cuts the game's bitmap fonts. See README.md.
#include <algorithm>
#include <atomic>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

#include "Alphabet.h"
#include "FontCutter.h"
#include "Hands.h"
#include "Line.h"

using namespace letters;

namespace {

// One row of the list: the font file, relative to the data folder, and the languages it must
// serve.
struct Font {
    std::string file;  // "HD/Fonts/ChalkboardSE-Regular.fnt"
    std::vector<std::string> languages;
};

// Takes the file from the first column and the languages, parted by blanks, from the second;
// further columns are ignored. A list that can't be opened gives no fonts.
std::vector<Font> readList() {
    std::vector<Font> fonts;
    std::ifstream in(PROJECT_DIR "/Art/Lists/fonts.tsv");
    std::string line;
    std::getline(in, line);  // skips the heading
    while (std::getline(in, line)) {
        std::istringstream columns(line);
        Font font;
        std::string languages;
        std::getline(columns, font.file, '\t');
        std::getline(columns, languages, '\t');
        std::istringstream words(languages);
        for (std::string language; words >> language;) font.languages.push_back(language);
        fonts.push_back(font);
    }
    return fonts;
}

// A file that can't be opened gives "", so a missing note doesn't match the key of any alphabet
// that has letters.
std::string readFile(const std::filesystem::path& file) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

// Cuts the font unless it already holds exactly the `wanted` letters and is newer than this program. Reports a letter
// that a text shows (`shown`) and no face has.
bool bringUpToDate(const Font& font, const Alphabet& wanted, const Alphabet& shown, const std::string& dataFolder,
                   const std::filesystem::path& program) {
    const std::filesystem::path file = dataFolder + "/" + font.file;
    // The note records which letters the font was cut for. It lies beside the program and is named
    // by the font's stem alone, so two fonts in the list must not share a stem, even in different
    // folders.
    const std::filesystem::path note = program.parent_path() / (file.stem().string() + ".letters");
    std::string key;
    // The set is sorted, so equal alphabets give equal keys: A and B become "65\n66\n".
    for (char32_t letter : wanted) key += std::to_string(static_cast<unsigned>(letter)) + "\n";
    std::error_code none;
    if (readFile(note) == key && std::filesystem::exists(file) &&
        std::filesystem::last_write_time(note, none) > std::filesystem::last_write_time(program, none)) {
        return true;
    }
    Cut cut = cutFont(handFor(font.file), wanted);
    // Letters that come only from basicLetters may be missing without a message.
    for (char32_t letter : cut.missing) {
        if (shown.contains(letter)) {
            std::fprintf(stderr, "%s: no face has U+%04X, which a text shows\n", font.file.c_str(),
                         static_cast<unsigned>(letter));
        }
    }
    if (!writeFont(cut, file)) return false;
    // Written last, so that a cut that fails or throws leaves the old note and is tried again on
    // the next run.
    std::ofstream(note) << key;
    return true;
}

bool cutAll(const std::string& dataFolder, const std::filesystem::path& program) {
    const std::vector<Font> fonts = readList();
    std::vector<std::string> languages;
    // A language may occur several times here, which does no harm, because languageOf returns at
    // the first match.
    for (const Font& font : fonts) languages.insert(languages.end(), font.languages.begin(), font.languages.end());
    // Read once, before the threads start; they only read it.
    const auto texts = readTexts(PROJECT_DIR, languages);

    std::filesystem::create_directories(dataFolder + "/HD/Fonts");
    std::filesystem::copy_file(vectorFace, dataFolder + "/HD/Fonts/Arial.ttf",
                               std::filesystem::copy_options::update_existing);
    // Atomic because several threads may set it at once.
    std::atomic<bool> failed = false;
    std::vector<std::thread> hands;
    for (const Font& font : fonts) {
        // Captures by reference: the fonts, texts and folder stay alive because every thread is
        // joined before the function returns.
        hands.emplace_back([&] {
            Alphabet shown;
            for (const auto& [language, alphabet] : texts) {
                // Texts under "" go into every font, the others only into fonts that list their
                // language.
                if (language.empty() || std::ranges::find(font.languages, language) != font.languages.end()) {
                    shown.insert(alphabet.begin(), alphabet.end());
                }
            }
            Alphabet wanted = basicLetters(font.languages);
            wanted.insert(shown.begin(), shown.end());
            // An exception that left the thread would end the whole program. Caught here, it marks
            // the run as failed while the other fonts are still cut.
            try {
                if (!bringUpToDate(font, wanted, shown, dataFolder, program)) failed = true;
            } catch (const std::exception& error) {
                std::fprintf(stderr, "%s: %s\n", font.file.c_str(), error.what());
                failed = true;
            }
        });
    }
    for (std::thread& hand : hands) hand.join();
    return !failed;
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string> words(arguments + 1, arguments + count);
    // The command line names the picture first, while writeLine takes it last.
    if (words.size() == 4 && words[0] == "--write") return writeLine(words[2], words[3], words[1]) ? 0 : 1;
    if (words.size() == 1 && !words[0].starts_with("--")) {
        // On Linux this link leads to the running program. Its real path gives the folder for the
        // notes and the time they are compared with, so a rebuilt program cuts all fonts again.
        return cutAll(words[0], std::filesystem::canonical("/proc/self/exe")) ? 0 : 1;
    }
    std::fputs(
        "paint_letters FOLDER                     cut the fonts that lack a letter into the game's data folder\n"
        "paint_letters --write FILE FONT TEXT     a text as a picture, written with a finished font\n",
        stderr);
    // 2 stands for a wrong call, 1 for work that failed.
    return 2;
}
