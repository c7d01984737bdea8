// The round-cornered button in one of the screen's upper corners: back on the left, the menu on the right.
#pragma once

#include <string>

#include "Widgets/AdvButton.h"

enum class Corner { left, right };

// Stands in its corner of a parent that fills the screen. Beside a notch it hangs from the upper edge instead.
AdvButton* cornerButton(Corner corner, bool night, const std::string& icon, std::function<void()> tapped);
