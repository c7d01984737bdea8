// The words on the pages that the phone lays over the game: sponsors' films, achievements, the ranking, and where a
// photo was saved.
#pragma once

#include "Platform/PhonePage.h"

class PhoneWords : public platform::PhoneTexts {
public:
    engine::Label* label(const std::string& text) const override;
    std::string okay() const override;
    platform::Notice achievements() const override;
    platform::Notice ranking() const override;
    platform::Notice photo(const std::string& path) const override;
    // The town's sponsors take turns.
    platform::Film film() const override;
};
