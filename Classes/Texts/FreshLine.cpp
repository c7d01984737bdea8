#include "Texts/FreshLine.h"

#include <limits>

#include "Engine/Base/Hash.h"
#include "Profile/PlayerProfile.h"

std::string freshLine(const std::function<std::string()>& draw) {
    constexpr int draws = 200;  // enough to come across every line of a list
    // Once all lines have been told, the one told longest ago among this many draws is next. Choosing from all lines
    // would always give the same order.
    constexpr int choice = 6;
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Saved, and read again when the player goes on with his game on another phone.
    const auto codeOf = [](const std::string& line) { return engine::hashText(line).substr(11); };
    std::string freshest;
    std::size_t told = std::numeric_limits<std::size_t>::max();
    for (int i = 0; i < draws && told > 0; ++i) {
        std::string line = draw();
        const std::size_t when = profile->getJokeTold(codeOf(line));
        if (when >= told || (i >= choice && when > 0)) continue;
        told = when;
        freshest = std::move(line);
    }
    if (!freshest.empty()) profile->setJokeTold(codeOf(freshest));
    return freshest;
}
