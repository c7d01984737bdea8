// The wooden boxes at the edges of the title. Beside a notch they hang from the upper edge, else they stand in the
// lower corners.
#pragma once

#include <functional>
#include <string>

#include "Widgets/AdvButton.h"

AdvButton* titleButton(const std::string& icon, std::function<void()> tapped);
// The title's things are a little smaller on nearly square screens.
float titleScale();
