/*
 * Reads the settings file once, at the first question or change, into a map that is never freed.
 * Both public functions go through settings(), so a value set by code replaces the file's and
 * isn't overwritten by a later read. If the file can't be read, the map starts empty.
 */
#include "Shell/BuildSettings.h"

#include <map>
#include <sstream>

#include "Engine/System/Files.h"

namespace {

std::string trimmed(const std::string& text) {
    // The "\r" is there for files with Windows line ends.
    const auto first = text.find_first_not_of(" \t\r");
    if (first == std::string::npos) return "";
    return text.substr(first, text.find_last_not_of(" \t\r") - first + 1);
}

std::map<std::string, std::string>& settings() {
    static auto* all = [] {
        auto* read = new std::map<std::string, std::string>;
        std::istringstream lines(engine::files.readText("Settings.txt").value_or(""));
        for (std::string line; std::getline(lines, line);) {
            // The first "=" divides the line, so "a = b=c" gives "b=c". If a name comes twice, the
            // last value stays.
            const auto equals = line.find('=');
            if (equals != std::string::npos && trimmed(line)[0] != '#')
                (*read)[trimmed(line.substr(0, equals))] = trimmed(line.substr(equals + 1));
        }
        return read;
    }();
    return *all;
}

}  // namespace

std::string buildSetting(const std::string& name, const std::string& otherwise) {
    const auto found = settings().find(name);
    // A name with nothing after its "=" counts as found and returns "", not `otherwise`.
    return found == settings().end() ? otherwise : found->second;
}

void setBuildSetting(const std::string& name, const std::string& value) {
    settings()[name] = value;
}
