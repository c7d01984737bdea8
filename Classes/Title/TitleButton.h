// The title's buttons: wooden boxes that stand in the lower corners, or hang from the upper edge of screens with a
// notch.
#pragma once

#include <functional>
#include <string>

#include "Widgets/AdvButton.h"

AdvButton* titleButton(const std::string& icon, std::function<void()> tapped);
// The scale of the title's buttons, tiles and logo: a little smaller on nearly square screens.
float titleScale();
