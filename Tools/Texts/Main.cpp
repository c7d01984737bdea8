// For translators: writes the template of all texts, writes the tables in another language, and checks translations.
#include <exception>
#include <fstream>
#include <iostream>
#include <string_view>

#include "Texts/Catalogue.h"
#include "Texts/Check.h"
#include "Texts/Tables.h"
#include "Texts/Template.h"

namespace fs = std::filesystem;

namespace {

// Writes the tables of Resources/Dialog in the catalogue's language, as dialog_de.csv and so on.
void writeTables(const fs::path& catalogue, const fs::path& english, const fs::path& target) {
    // The template lists the tables' texts without a note, so a translation that has one belongs
    // to a text in the code and is left out here. Otherwise it could take the place of the table's
    // own translation, as the dictionary is keyed by the English text alone.
    Dictionary translations;
    for (const TranslatedText& translation : readCatalogue(catalogue))
        if (translation.note.empty()) translations.emplace(translation.english, translation.text);
    for (const TextTable& table : textTables) {
        const std::string name = table.name;
        // The catalogue's file name supplies the language: de.mo turns items.csv into
        // items_de.csv.
        std::ofstream file(target / (name + "_" + catalogue.stem().string() + ".csv"), std::ios::binary);
        file << translateTable(table, readTable(english / (name + ".csv")), translations);
        // A stream keeps quiet about a failed opening or writing. Flushing first brings out errors
        // that would otherwise occur in the destructor, where nobody sees them. Tables written
        // before the failure stay in the folder.
        if (!file.flush()) throw std::runtime_error("can't write the table " + name);
    }
}

// Prints what is wrong with the translations; false when anything is.
bool check(const fs::path& catalogue) {
    const std::vector<TranslatedText> texts = readCatalogue(catalogue);
    // readCatalogue returns the same empty list for a missing file and for one that isn't a
    // catalogue. Without this line, both would pass as zero faults.
    if (texts.empty()) throw std::runtime_error("no translations in " + catalogue.string());
    std::size_t faulty = 0;
    for (const TranslatedText& text : texts) {
        // The file must be named after its language code, since faultsOf picks the greatest length
        // by it: zh-TW.mo is measured as "zh-TW".
        const std::vector<std::string> faults = faultsOf(text, catalogue.stem());
        faulty += !faults.empty();
        if (faults.empty()) continue;
        std::cout << text.english << "\n  " << text.text << '\n';
        for (const std::string& fault : faults) std::cout << "  " << fault << '\n';
    }
    std::cout << catalogue.stem().string() << ": " << texts.size() << " translations, " << faulty << " with faults\n";
    return faulty == 0;
}

}  // namespace

// The exit code is 0 on success, 1 when translations have faults or an exception ends the run, and
// 2 when the arguments fit no command. Scripts can thus tell a wrong call from a bad translation.
int main(int count, char** arguments) try {
    const std::string_view command = count > 1 ? arguments[1] : "";
    if (command == "template" && count == 3)
        std::cout << writeTemplate(arguments[2]);
    else if (command == "tables" && count == 5)
        writeTables(arguments[2], arguments[3], arguments[4]);
    else if (command == "check" && count == 3)
        return check(arguments[2]) ? 0 : 1;
    else {
        std::cerr << "texts template PROJECT            writes the gettext template of all texts\n"
                     "texts check DE.MO                 tells what is wrong with translations\n"
                     "texts tables DE.MO DIALOG TARGET  writes the tables of DIALOG in this language into TARGET\n";
        return 2;
    }
    return 0;
} catch (const std::exception& fault) {
    std::cerr << "texts: " << fault.what() << '\n';
    return 1;
}
