/*
 * Joins the seven tables of actions into one list on first use and searches it by name.
 */
#include "Customers/DialogueActions.h"

#include <algorithm>

namespace {

std::vector<DialogueAction> allActions() {
    std::vector<DialogueAction> all;
    for (const DialogueActionTable& table : {orderActions, rewardActions, lessonActions, challengeActions,
                                             valentineActions, conventionActions, castleActions})
        all.insert(all.end(), table.begin(), table.end());
    return all;
}

const std::vector<DialogueAction>& actions() {
    static const std::vector<DialogueAction> all = allActions();
    return all;
}

}  // namespace

// A bare "do:" with nothing after it doesn't count as an action.
bool isDialogueAction(std::string_view step) {
    return step.size() > 3 && step.starts_with("do:");
}

// Compares the full name, prefix included: "do:show_boosters", not "show_boosters". If two tables
// share a name, the earlier one wins. The pointer stays valid, as the list never changes once
// built.
const DialogueAction* findDialogueAction(std::string_view name) {
    const auto found = std::find_if(actions().begin(), actions().end(),
                                    [name](const DialogueAction& action) { return action.name == name; });
    return found == actions().end() ? nullptr : &*found;
}

std::vector<std::string_view> dialogueActionNames() {
    std::vector<std::string_view> names;
    for (const DialogueAction& action : actions()) names.push_back(action.name);
    return names;
}
