// The strip at the screen's lower edge in which lessons speak to the player.
#pragma once

#include <string>

#include "Engine/Nodes/NineSlice.h"

class DialogBanner : public engine::NineSlice {
public:
    // An arrow in the corner means "tap to go on". `small`: half as high, and without the arrow. The banner is already
    // placed for a parent that fills the screen.
    static DialogBanner* create(const std::string& text, bool small = false);
    bool init(const std::string& text, bool small);
    using NineSlice::init;

private:
    void addGoOnSign();
};
