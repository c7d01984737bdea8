// Asks the player something, or tells him something: a message with up to two buttons. If he closes the popup without
// tapping either, there is no answer.
#pragma once

#include "Widgets/PopupView.h"

class PromptLayer : public PopupView {
public:
    using Answer = std::function<void(bool yes)>;

    // An empty label makes no button, an empty `pictureFile` no picture. `size` 0: the usual size.
    static PromptLayer* create(const std::string& message, const std::string& yesLabel, const std::string& noLabel,
                               Answer callback, bool closeVisible, const std::string& pictureFile, engine::Size size,
                               float textScale);
    virtual bool init(const std::string& message, const std::string& yesLabel, const std::string& noLabel,
                      Answer callback, bool closeVisible, const std::string& pictureFile, engine::Size size,
                      float textScale);
    using PopupView::init;

    // A heading above the message; roomy: with space between the two.
    void setTitle(const std::string& text, float scale, bool roomy);

private:
    AdvButton* addAnswerButton(const std::string& colour, const std::string& label, float x, bool yes);
    void answer(bool yes);

    AdvButton* noButton_ = nullptr;
    AdvButton* yesButton_ = nullptr;
    engine::Label* messageLabel_ = nullptr;
    engine::Rect messageArea_;
    Answer callback_;
};
