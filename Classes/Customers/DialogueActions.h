// What the player's answers in a talk set off beside the next line, such as "do:place_order": the vocabulary of the
// dialogue table and of the visitors' reactions. A file for each kind.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "Customers/Visit.h"

struct DialogueAction {
    std::string_view name;
    void (*run)(Visit& visit);
    bool letsGo = false;  // true: doesn't keep a customer who is about to leave
};

using DialogueActionTable = std::span<const DialogueAction>;

extern const DialogueActionTable orderActions;
extern const DialogueActionTable rewardActions;
extern const DialogueActionTable lessonActions;
extern const DialogueActionTable challengeActions;
extern const DialogueActionTable valentineActions;
extern const DialogueActionTable conventionActions;
extern const DialogueActionTable castleActions;

// True for an action, known or not; false for a line's id.
bool isDialogueAction(std::string_view step);
// Null when there is none of that name.
const DialogueAction* findDialogueAction(std::string_view name);
std::vector<std::string_view> dialogueActionNames();
