/*
 * Looks through the labels on the stage every few frames and takes one screenshot when a new
 * sentence has stayed long enough. Sentences wait in fresh_ with their count of looks, then move
 * to known_, so none sets off a second picture.
 */
#include "Album.h"

#include <algorithm>
#include <cctype>
#include <cstdio>

using namespace engine;

namespace {

constexpr int framesBetweenLooks = 5;
constexpr int looksUntilStill = 2;  // by then a text that slides in has arrived

// Not prices, hours and counts: they change all day.
bool isSentence(const std::string& text) {
    const auto plain = std::ranges::count_if(text, [](unsigned char c) { return !std::isdigit(c) && c > ' '; });
    // "7 days" has five such characters after a digit and is left out.
    return plain > 3 && !(std::isdigit(static_cast<unsigned char>(text.front())) && plain < 6);
}

}  // namespace

bool isWhole(Label* label) {
    for (int i = label->length() - 1; i >= 0; --i)
        if (const Label::Letter* letter = label->letter(i)) return letter->opacity > 0;
    return false;
}

void Album::look() {
    if (++frames_ % framesBetweenLooks != 0) return;
    std::map<std::string, int> fresh;
    for (Label* label : pilot_.findAll<Label>())
        if (label->isShown() && isSentence(label->text()) && isWhole(label) && !known_.contains(label->text()))
            fresh[label->text()] = fresh_[label->text()] + 1;
    // Drops texts missing from this look, so their count starts again.
    fresh_ = fresh;
    if (std::ranges::none_of(fresh_, [](const auto& text) { return text.second > looksUntilStill; })) return;
    // The picture shows the newer ones too, so they needn't wait for their own.
    for (const auto& [text, looks] : fresh_) known_.insert(text);
    fresh_.clear();
    char name[16];
    std::snprintf(name, sizeof name, "/%04d.png", ++pictures_);
    pilot_.screenshot(folder_ + name);
}
