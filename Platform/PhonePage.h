// Pages that a phone lays over the game: a sponsor's film, achievements, a ranking, and where a photo was saved. The
// texts come from the game, which knows the player's language and what he has done.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Text/Label.h"

namespace platform {

struct Notice {
    std::string title;
    std::vector<std::pair<std::string, std::string>> rows;  // what on the left, how much on the right
    std::string ending;
};

struct Film {
    std::string sponsor, promise, truth;  // `truth` shows a little later than the rest
    std::vector<std::string> pictures;    // played over and over; a single one swells and shrinks
    int way = 0;                          // 1: the picture crosses to the right, -1: to the left, 0: it stays
    std::shared_ptr<const void> sheet;    // keeps the pictures loaded
};

class PhoneTexts {
public:
    virtual ~PhoneTexts() = default;
    virtual engine::Label* label(const std::string& text) const = 0;
    virtual std::string okay() const = 0;
    virtual Notice achievements() const = 0;
    virtual Notice ranking() const = 0;
    // `path`: empty when the photo couldn't be saved.
    virtual Notice photo(const std::string& path) const = 0;
    virtual Film film() const = 0;
};
// Until this is called, or when `texts` is null, no page shows and a film counts as seen.
void setPhoneTexts(const PhoneTexts* texts);

// Both pages open in a later frame.
void showNotice(std::function<Notice(const PhoneTexts&)> notice);
void showFilm(std::function<void(bool seenToItsEnd)> over);

}  // namespace platform
