// Questions over a running screen.
#pragma once

#include <functional>
#include <string>

#include "Widgets/PromptLayer.h"

// An empty word makes no button. Closed without a button there is no answer.
PromptLayer* showPrompt(engine::Node* screen, const std::string& message, const std::string& yes, const std::string& no,
                        std::function<void(bool yes)> answer, bool closeVisible = false);
// "Are you sure?" for whoever leaves a screen. In the middle of a day it says what that costs.
PromptLayer* showQuitPrompt(engine::Node* screen, std::function<void()> quit);
// The same for other questions that end the day when the answer is yes.
std::string withLossOfDay(const std::string& question);
