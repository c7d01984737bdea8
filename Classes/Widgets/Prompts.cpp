/*
 * Puts the game's yes/no questions on screen through PromptLayer, and words the question of
 * leaving so that it names what an unfinished day would cost.
 */
#include "Widgets/Prompts.h"

#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"

namespace {
constexpr float textScale = 1.1f;
}

PromptLayer* showPrompt(engine::Node* screen, const std::string& message, const std::string& yes, const std::string& no,
                        std::function<void(bool yes)> answer, bool closeVisible) {
    PromptLayer* prompt =
        PromptLayer::create(message, yes, no, std::move(answer), closeVisible, "", engine::Size(), textScale);
    // A prompt that couldn't be created comes back as null, so check the result before using it.
    if (prompt) prompt->show(screen);
    return prompt;
}

std::string withLossOfDay(const std::string& question) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (!profile->isDayOpen()) return question;
    // The castle counts only while a day is open. Its text already asks the question, so
    // `question` is dropped here.
    if (profile->isCastleOpen())
        return I18N::_x("Are you sure you want to quit? Event progress will be reset.",
                        "Dialog shown if the player selects an upgrade that they cannot afford");
    return question + "\n" + I18N::_x("The day will start over.", "What quitting in the middle of a day costs");
}

PromptLayer* showQuitPrompt(engine::Node* screen, std::function<void()> quit) {
    const std::string question =
        I18N::_x("Are you sure you want to quit?", "Confirmation dialog for exit to main menu");
    // Resume takes the yes place and Quit the no place, so only false runs `quit`.
    return showPrompt(
        screen, withLossOfDay(question), I18N::_x("Resume", "Title for negative button in confirmation popup"),
        I18N::_x("Quit", "Title for positive button in confirmation popup"), [quit = std::move(quit)](bool stay) {
            if (!stay) quit();
        });
}
