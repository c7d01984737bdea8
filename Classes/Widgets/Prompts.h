// Popups that ask a question on top of a running screen.
#pragma once

#include <functional>
#include <string>

#include "Widgets/PromptLayer.h"

// An empty `yes` or `no` makes no button. If the player closes the popup without tapping either, `answer` isn't called.
PromptLayer* showPrompt(engine::Node* screen, const std::string& message, const std::string& yes, const std::string& no,
                        std::function<void(bool yes)> answer, bool closeVisible = false);
// "Are you sure?" for a player who leaves a screen. In the middle of a day it says what that costs.
PromptLayer* showQuitPrompt(engine::Node* screen, std::function<void()> quit);
// In the middle of a day, adds to `question` the warning that the day will start over. In the castle, another question
// replaces both.
std::string withLossOfDay(const std::string& question);
