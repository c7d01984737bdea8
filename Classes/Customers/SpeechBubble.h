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
    // Who speaks, as the bubble sees him.
    struct Speaker {
        std::function<void()> speak;
        std::function<void()> pause;  // in the middle of a line, for effect
        std::function<void()> stop;
        // With the words on the button. The bubble may be removed from inside this.
        std::function<void(const DialogueButtonItem& answer, const std::string& words)> answered;
        // There was nothing to answer.
        std::function<void()> finished;
    };

    // `text`: the line as it is shown, up to three answers below it. `room`: for both; a long text shrinks.
    static SpeechBubble* create(const std::string& text, const std::vector<DialogueButtonItem>& answers,
                                engine::Size room, Speaker speaker);
    bool init(const std::string& text, const std::vector<DialogueButtonItem>& answers, engine::Size room,
              Speaker speaker);
    using AdvButton::init;

    // Who has just tapped the last line away hasn't seen yet what is asked: for a moment no answer counts.
    void holdAnswers();
    // The answers move aside, towards the speaker, if they lie on it.
    void keepAnswersClearOf(const engine::Node& thing);

    bool hasAnswers() const { return !answers_.empty(); }
    // Last words that are still being read: no time passes in the shop.
    bool lingers() const { return lingers_; }
    // Being said, or so lately that an answer may still come: at closing time it is heard out.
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
