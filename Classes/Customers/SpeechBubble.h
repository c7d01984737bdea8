// What a customer says, letter by letter, and what the player can answer.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Customers/DialogueSystem.h"
#include "Engine/Actions/Action.h"
#include "Widgets/AdvButton.h"

class SpeechBubble : public AdvButton {
public:
    // How the bubble tells the customer what to do.
    struct Speaker {
        std::function<void()> speak;
        std::function<void()> pause;  // in the middle of a line, for effect
        std::function<void()> stop;
        // Called when the player has pressed `answer`, with the `words` on its button. The bubble may be removed inside
        // this call.
        std::function<void(const DialogueButtonItem& answer, const std::string& words)> answered;
        // Called when a line without answers has been read.
        std::function<void()> finished;
    };

    // `text`: the line as it is shown. `answers`: up to three. `room`: for both; a long text shrinks.
    static SpeechBubble* create(const std::string& text, const std::vector<DialogueButtonItem>& answers,
                                engine::Size room, Speaker speaker);
    bool init(const std::string& text, const std::vector<DialogueButtonItem>& answers, engine::Size room,
              Speaker speaker);
    using AdvButton::init;

    // Ignores answers for a moment: a player who has just tapped the previous line away can't have read this one.
    void holdAnswers();
    // If the answers lie on `thing`, they move aside, towards the speaker.
    void keepAnswersClearOf(const engine::Node& thing);

    bool hasAnswers() const { return !answers_.empty(); }
    // True while last words are being read: no time passes in the shop.
    bool lingers() const { return lingers_; }
    // True while the line is being said, and for some seconds after it, as the player may still answer. Closing time
    // waits for that.
    bool isFresh() const { return fresh_; }

    // The usual words of an answer.
    static std::string getButtonCaption(DialogueButton button);

private:
    void fitText(const std::string& text, engine::Size room, bool hasAnswers);
    void type(const std::string& text, bool hasAnswers);
    void stand(int letters);
    void finish();
    AdvButton* answerButton(const DialogueButtonItem& answer);
    void addAnswers(const std::vector<DialogueButtonItem>& answers);

    Speaker speaker_;
    engine::Label* text_ = nullptr;
    std::vector<AdvButton*> answers_;
    engine::RefPtr<engine::Speed> typing_;
    float textScale_ = 1;
    bool isRead_ = false, lingers_ = false, fresh_ = true;
};
