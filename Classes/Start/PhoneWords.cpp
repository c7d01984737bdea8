/*
 * Puts together the contents of the phone's pages at the moment they are asked for, from the
 * game's shared managers and the player's profile. The achievements, the ranking and the photo
 * page each come back as a notice with a title, rows and an ending, while a film also carries the
 * sheet with its pictures. Page texts go through the translation, with a remark that tells
 * translators where the words appear. Nothing is stored in the object: the one thing that lasts
 * between calls is the counter that picks the next film.
 */
#include "Start/PhoneWords.h"

#include <algorithm>
#include <filesystem>
#include <memory>

#include "Content/GameManager.h"
#include "Content/LoadedSheet.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/I18N.h"
#include "Shell/PlayGamesIds.h"
#include "Widgets/GameLabel.h"

using I18N::_x;
using platform::Film;
using platform::Notice;

namespace {

// steps("film/bear_", {1, 2}) gives "film/bear_1" and "film/bear_2". A number may come twice, so a
// sequence can also run backwards.
std::vector<std::string> steps(const std::string& picture, std::initializer_list<int> order) {
    std::vector<std::string> names;
    for (const int step : order) names.push_back(picture + std::to_string(step));
    return names;
}

}  // namespace

engine::Label* PhoneWords::label(const std::string& text) const {
    return gameLabel(text);
}

std::string PhoneWords::okay() const {
    return I18N::__("Okay");
}

Notice PhoneWords::achievements() const {
    std::vector<std::pair<int, std::string>> all;  // percent and title
    for (const AchievementItem& item : AchievementSystem::getInstance()->getActiveAchievements()) {
        const bool isReached = item.state != AchievementItem::open;
        // The product is made in 64 bits, as 100 times a large progress could overflow 32. A
        // target of 0 counts as 1, which avoids a division by zero. Progress 2 of 3 gives 200 / 3
        // = 66.
        const auto share = int(100 * std::uint64_t(item.progress) / std::max(item.target, 1u));
        // An achievement that isn't reached shows 99% at most, even if its progress has passed the
        // target. So 100 always means reached, and the choice of the ending below relies on that.
        all.emplace_back(isReached ? 100 : std::min(share, 99), item.title);
    }
    // Highest percentage first. The sort is stable, so achievements with equal percentages keep
    // the order in which the system lists them.
    std::stable_sort(all.begin(), all.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
    Notice notice{_x("Achievements", "Title of a phone page"), {}, ""};
    for (const auto& [percent, title] : all) notice.rows.emplace_back(title, std::to_string(percent) + "%");
    // After the sort the first row has the highest percentage, so looking at it alone tells
    // whether anything is reached. The test for an empty list must come first, as front() needs an
    // element.
    notice.ending = !all.empty() && all.front().first == 100
                        ? _x("Your grandma would print this page.", "Under the list of achievements")
                        : _x("Everybody starts with an empty shelf.", "Under the list of achievements");
    if (GameManager::getInstance()->isUpgradeAvailable("ZaVid"))
        notice.ending += "\n" + _x("The full list, with prizes, is on your tablet.", "Under the list of achievements");
    return notice;
}

Notice PhoneWords::ranking() const {
    const std::uint32_t happy = GameCenterHelper::getInstance()->score(playGamesId(customersLeaderboard));
    // The shop's own title is the first row and has no value beside it. Numbers are turned into
    // text here, because rows are pairs of strings.
    return {_x("Ranking", "Title of a phone page"),
            {{"1. " + GameManager::getInstance()->getShopTitle(), ""},
             {_x("Great pizzas", "Row on the ranking page"), std::to_string(happy)},
             {_x("Days", "Row on the ranking page"), std::to_string(PlayerProfile::getInstance()->getCurrentDay())}},
            _x("First place! Nobody else plays on this computer.", "Under the ranking")};
}

Notice PhoneWords::photo(const std::string& path) const {
    if (path.empty())
        return {_x("No photo", "Title of a phone page"),
                {},
                _x("The photo couldn’t be saved. Is the disk full of pizza?", "The player wanted to share a photo")};
    // Shows only the folder and the file's name: that's how people say where a picture is.
    const std::filesystem::path file = path;
    // "/home/me/Pictures/pizza.png" becomes "Pictures/pizza.png". A path without a folder gives
    // just the file's name.
    const std::string place = (file.parent_path().filename() / file.filename()).string();
    return {
        _x("Your photo is saved!", "Title of a phone page"),
        {},
        place + "\n\n" + _x("Nothing was posted. Show it to whoever you like.", "The player wanted to share a photo")};
}

Film PhoneWords::film() const {
    const auto sheet = std::make_shared<const LoadedSheet>("Film Sprites");
    // Shared by all calls while the program runs, so the films come in the order of the cases and
    // then start again. When the counter overflows it wraps to 0, and as 4 divides its range, the
    // order isn't disturbed.
    static unsigned next = 0;
    switch (next++ % 4) {
        case 0:
            return {_x("DoRere", "DoRere icon caption, keep it short as possible"),
                    _x("Your pizza, at your door, the right way up.", "Sponsor's film, DoRere"),
                    _x("Mostly.", "Sponsor's film, DoRere, after a pause"),
                    steps("film/scooter_", {1, 2, 3}),
                    1,
                    sheet};
        case 1:
            return {_x("Visit the Woods", "Sponsor in a film: the tourist office"),
                    _x("Fresh air. Quiet paths. Very nice bears.", "Sponsor's film, the woods"),
                    _x("This film was made by the bears.", "Sponsor's film, the woods, after a pause"),
                    steps("film/bear_", {1, 2, 3, 4}),
                    -1,
                    sheet};
        case 2:
            return {_x("Crust & Blanket Beds", "Sponsor in a film: a shop that sells beds"),
                    _x("You stand all day. So do our beds.", "Sponsor's film, beds"),
                    _x("They never complain.", "Sponsor's film, beds, after a pause"),
                    {"film/bed"},
                    0,
                    sheet};
        default:
            // The jar's pictures climb to 6 and come back to 2, not 1, so a repeat from the start
            // wouldn't show picture 1 twice in a row.
            return {_x("The Jar Bank", "Sponsor in a film: a bank, its picture is a tips jar"),
                    _x("Coins go in. Coins come out.", "Sponsor's film, bank"),
                    _x("We’re still finding out how.", "Sponsor's film, bank, after a pause"),
                    steps("film/jar_", {1, 2, 3, 4, 5, 6, 5, 4, 3, 2}),
                    0,
                    sheet};
    }
}
