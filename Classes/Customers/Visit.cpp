/*
 * Carries out what a dialogue action asks of a customer: lines go through sayLine(), which looks
 * them up by id, while orders and visits are passed on to the character, his scene and the
 * player's profile.
 */
#include "Customers/Visit.h"

#include "Customers/CharacterDelegate.h"
#include "Profile/PlayerProfile.h"

namespace {

void sayLine(Character& customer, const std::string& id) {
    DialogueItem line = DialogueSystem::getInstance()->getDialogueItem(id);
    line.id = id;  // so that the log can name a line that is missing
    customer.say(std::move(line));
}

}  // namespace

CharacterDelegate& Visit::scene() const {
    static struct : CharacterDelegate {
    } nobody;
    return character_.scene_ ? *character_.scene_ : nobody;
}

int Visit::countVisit() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->increaseSpecialCharacterCounter(customer().questId);
    return profile->getSpecialCharacterCounter(customer().questId);
}

void Visit::say(const std::string& line) {
    sayLine(character_, line);
}

void Visit::answer(const std::string& line) {
    if (reaction_) *reaction_ = line;
}

std::function<void()> Visit::sayLater(const std::string& line) const {
    // Holds the character, not this Visit, which is gone by then. Whether he is still here is
    // checked only when the function is called.
    return [customer = engine::RefPtr<Character>(&character_), line] {
        if (!customer->leaving_ && customer->parent()) sayLine(*customer, line);
    };
}

void Visit::acceptOrder(bool free, bool startPatience) {
    character_.orderAccepted_ = true;
    if (startPatience) character_.startWaiting();
    scene().onOrderAccepted(free);
}
