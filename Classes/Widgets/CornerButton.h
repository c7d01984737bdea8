// The round-cornered button in one of the screen's upper corners: back on the left, the menu on the right.
#pragma once

#include <string>

#include "Widgets/AdvButton.h"

enum class Corner { left, right };

// Returns a button already placed in its corner, for a parent that fills the screen. If there is a notch, the button
// hangs from the upper edge beside it.
AdvButton* cornerButton(Corner corner, bool night, const std::string& icon, std::function<void()> tapped);
