// The actions that a talk can set off, such as "do:place_order". The dialogue table and the visitors' reactions name
// them where a line could stand. Each kind of action has its own file.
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
