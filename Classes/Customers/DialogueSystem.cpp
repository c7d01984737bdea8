/*
 * Keeps the lines customers speak in a map by id and hands out copies of them. Loading replaces
 * the whole map, then warns of buttons that lead neither to an action nor to a line with text.
 * Phrases made up during the game join the same map under ids of their own, so they are looked up
 * like the rest. An unknown id gives an empty line or text, not an error.
 */
#include "Customers/DialogueSystem.h"

#include "Content/TextTable.h"
#include "Customers/DialogueActions.h"
#include "Engine/System/Log.h"

namespace {

struct ButtonWord {
    const char* word;
    DialogueButton button;
};
constexpr char generatedPhrase[] = "genphrase";
constexpr ButtonWord buttonWords[] = {{"YES", DialogueButton::YES},
                                      {"NO", DialogueButton::NO},
                                      {"KEEP IT", DialogueButton::KEEP_IT},
                                      {"TUTORIAL", DialogueButton::TUTORIAL},
                                      {"OKAY", DialogueButton::OKAY},
                                      {"WHAT", DialogueButton::WHAT},
                                      {"WHAT_ON_FAIL", DialogueButton::WHAT_ON_FAIL},
                                      {"WHAT_AUTO", DialogueButton::WHAT_AUTO},
                                      {"FREE", DialogueButton::FREE}};

}  // namespace

DialogueSystem* DialogueSystem::getInstance() {
    static DialogueSystem system;
    return &system;
}

// The word must match exactly, capitals included; anything else becomes NONE.
DialogueButton DialogueSystem::parseButtonID(const std::string& word) {
    for (const ButtonWord& entry : buttonWords)
        if (word == entry.word) return entry.button;
    return DialogueButton::NONE;
}

void DialogueSystem::initialize(const std::string& fileName) {
    lines_.clear();
    // Columns 0 and 1 hold id and text. The first button takes columns 2, 4 and 6, the second 3, 5
    // and 7; a button without a word is left out.
    for (TableReader table(fileName, 5); table.next();) {
        DialogueItem line{table.text(0), table.text(1), {}};
        for (const std::size_t button : {0, 1})
            if (const std::string& word = table.text(2 + button); !word.empty())
                line.buttons.emplace_back(parseButtonID(word), table.text(4 + button), table.text(6 + button));
        // If an id occurs twice, the later row wins.
        lines_.insert_or_assign(table.text(0), std::move(line));
    }
    // Done after the last row, as a button may lead to a line further down the table.
    checkTargets();
}

// Only warns: the button stays in its line. A target whose line exists but has no text is reported
// too.
void DialogueSystem::checkTargets() const {
    for (const auto& [id, line] : lines_)
        for (const DialogueButtonItem& button : line.buttons)
            if (!isDialogueAction(button.target) && getDialogueText(button.target).empty())
                engine::Log::warning("Dialogues", "Broken dialog ID found: %s, parent: %s", button.target.c_str(),
                                     id.c_str());
}

DialogueItem DialogueSystem::getDialogueItem(const std::string& id) const {
    const auto found = lines_.find(id);
    return found == lines_.end() ? DialogueItem() : found->second;
}

std::string DialogueSystem::getDialogueText(const std::string& id) const {
    const auto found = lines_.find(id);
    return found == lines_.end() ? "" : found->second.text;
}

std::string DialogueSystem::addGeneratedPhrase(const std::string& text, const DialogueButtonItem& first,
                                               const DialogueButtonItem& second) {
    // Gives genphrase1, genphrase2 and so on. Loading removes the phrases but doesn't reset the
    // counter, so an old id is not given out again.
    const std::string id = generatedPhrase + std::to_string(++generated_);
    DialogueItem& line = lines_[id];
    line = {id, text, {}};
    // A button with neither a kind nor a target is dropped, so callers pass {} for one they don't
    // want.
    for (const DialogueButtonItem* button : {&first, &second})
        if (button->kind != DialogueButton::NONE || !button->target.empty()) line.buttons.push_back(*button);
    return id;
}

// Changes the text alone and keeps the buttons. An unknown id is ignored, and the next initialize
// discards the change.
void DialogueSystem::overrideDialogItemText(const std::string& id, const std::string& text) {
    const auto found = lines_.find(id);
    if (found != lines_.end()) found->second.text = text;
}
