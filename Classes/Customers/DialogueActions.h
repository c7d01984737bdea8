// What the answers of a talk set off beside the next line: "do:place_order" and 117 others, the vocabulary of the
// dialogue table and of the visitors' reactions. A file for each kind.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "Customers/Visit.h"

struct DialogueAction {
    std::string_view name;
    void (*run)(Visit& visit);
    bool letsGo = false;  // done when he is about to leave, it doesn't keep him
};

using DialogueActionTable = std::span<const DialogueAction>;

extern const DialogueActionTable orderActions;
extern const DialogueActionTable rewardActions;
extern const DialogueActionTable lessonActions;
extern const DialogueActionTable challengeActions;
extern const DialogueActionTable valentineActions;
extern const DialogueActionTable conventionActions;
extern const DialogueActionTable castleActions;

// An action, known or not, rather than a line.
bool isDialogueAction(std::string_view step);
// Null when there is none of that name.
const DialogueAction* findDialogueAction(std::string_view name);
std::vector<std::string_view> dialogueActionNames();
