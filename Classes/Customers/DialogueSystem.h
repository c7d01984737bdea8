// Everything said at the counter: the lines of the dialogue table, and those that the game makes up.
#pragma once

#include <map>
#include <string>
#include <vector>

enum class DialogueButton : int {
    YES = 0,
    NO = 1,
    KEEP_IT = 2,
    TUTORIAL = 3,
    OKAY = 4,
    WHAT = 5,          // asks the customer what he means; usually costs patience
    WHAT_ON_FAIL = 6,  // shown only after a failed challenge
    WHAT_AUTO = 7,     // like WHAT, but costs no patience; after a failed challenge the talk starts with its target
    SKIP = 8,
    FREE = 9,
    // 10 to 27 have no names: see their words in SpeechBubble.cpp.
    NONE = 28,  // no button; if it is a line's first answer, its target follows when the line has been read
};

struct DialogueButtonItem {
    DialogueButton kind = DialogueButton::NONE;
    std::string target;     // a line, or an action: "do:place_order"
    std::string extraText;  // on the button instead of its usual words

    DialogueButtonItem() = default;
    DialogueButtonItem(DialogueButton kind, std::string target, std::string extraText)
        : kind(kind), target(std::move(target)), extraText(std::move(extraText)) {}
};

struct DialogueItem {
    std::string id;  // empty: there is no such line
    std::string text;
    std::vector<DialogueButtonItem> buttons;
};

class DialogueSystem {
public:
    static DialogueSystem* getInstance();

    // Replaces all lines. Targets that lead nowhere are logged.
    void initialize(const std::string& fileName);
    static DialogueButton parseButtonID(const std::string& word);

    DialogueItem getDialogueItem(const std::string& id) const;
    std::string getDialogueText(const std::string& id) const;
    // Adds a line and returns its id.
    std::string addGeneratedPhrase(const std::string& text, const DialogueButtonItem& first,
                                   const DialogueButtonItem& second);
    void overrideDialogItemText(const std::string& id, const std::string& text);

private:
    void checkTargets() const;

    std::map<std::string, DialogueItem> lines_;
    int generated_ = 0;
};
