/*
 * Asks a question in a popup with up to two answer buttons and an optional picture. init() works
 * from the edges inwards: buttons below, picture above, and the message in the room left between
 * them, kept as messageArea_. A tap goes through answer(), which reports to the callback and then
 * closes the popup by way of its close button. setTitle() may follow init(); it rearranges the
 * message made there to fit a heading above it.
 */
#include "Widgets/PromptLayer.h"

#include "Engine/Stage/Stage.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Label;
using engine::Size;

PromptLayer* PromptLayer::create(const std::string& message, const std::string& yesLabel, const std::string& noLabel,
                                 Answer callback, bool closeVisible, const std::string& pictureFile, Size size,
                                 float textScale) {
    return engine::make<PromptLayer>(message, yesLabel, noLabel, std::move(callback), closeVisible, pictureFile, size,
                                     textScale);
}

bool PromptLayer::init(const std::string& message, const std::string& yesLabel, const std::string& noLabel,
                       Answer callback, bool closeVisible, const std::string& pictureFile, Size size, float textScale) {
    // An empty size stands for the usual one.
    if (size == Size()) size = engine::stage.inPoints({760, 480});
    if (!PopupView::init(size, "", closeVisible, "ui/ui_window")) return false;
    callback_ = std::move(callback);
    setAnchor({});
    // Starts invisible; show() fades it in.
    setOpacity(0);

    const float width = window->size().width, height = window->size().height;
    const float closeHeight = closeButton->size().height;
    if (!noLabel.empty()) noButton_ = addAnswerButton("ui/redbutton", noLabel, 0.71f * width, false);
    if (!yesLabel.empty()) yesButton_ = addAnswerButton("ui/greenbutton", yesLabel, 0.289f * width, true);
    // A button without a partner moves to the middle. With two buttons, or none, this is null and
    // nothing moves.
    AdvButton* const only = yesButton_ && noButton_ ? nullptr : yesButton_ ? yesButton_ : noButton_;
    if (only) only->setX(width / 2);
    const AdvButton* const any = yesButton_ ? yesButton_ : noButton_;
    // The message starts two button heights above the window's lower edge. In a window 480 high a
    // button has about 62 points, so bottom is about 124; with a close button of 60, room is 480 -
    // 30 - 124 = 326.
    const float bottom = any ? 2 * any->size().height : closeHeight / 2;

    float room = height - closeHeight / 2 - bottom;
    if (!pictureFile.empty()) {
        if (auto* picture = engine::Sprite::fromFile(pictureFile)) {
            picture->setPosition({width / 2, height - 0.55f * picture->size().height - closeHeight / 2});
            window->add(picture, 1);
            // The picture costs its height plus a tenth as margin: one of 200 points leaves 106 of
            // those 326.
            room -= 1.1f * picture->size().height;
        }
    }
    messageArea_ = {0, bottom, width, room};

    messageLabel_ = gameLabel(message, kTextColorBrown);
    messageLabel_->setScale(textScale);
    messageLabel_->setPosition(messageArea_.centre());
    messageLabel_->setOverflow(Label::Overflow::shrink);
    // The label is scaled, so its box is divided by the scale to keep its size in the window: for
    // a width of 760 and a scale of 0.8, a box of 807.5 covers 646 points.
    messageLabel_->setTextBox({0.85f * width / textScale, room / textScale});
    messageLabel_->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    window->add(messageLabel_);
    return true;
}

AdvButton* PromptLayer::addAnswerButton(const std::string& colour, const std::string& label, float x, bool yes) {
    const Size size{0.34f * window->size().width, 0.1292f * window->size().height};
    AdvButton* button = AdvButton::withText(colour, size, label);
    button->setPosition({x, 1.3f * size.height});
    button->addTapCallback([this, yes] { answer(yes); });
    window->add(button);
    return button;
}

void PromptLayer::answer(bool yes) {
    // The callback runs while the popup is still open. Closing it by the close button or the back
    // key doesn't come through here, so the callback hears nothing then.
    if (callback_) callback_(yes);
    closeButton->Activate();
}

// Needs init() to have run, because it uses messageLabel_ and messageArea_.
void PromptLayer::setTitle(const std::string& text, float scale, bool roomy) {
    Label* title = gameLabel(text, kTextColorBrown);
    title->setOverflow(Label::Overflow::shrink);
    title->setTextBox({0.8f * window->size().width / scale, 0});
    title->setWrapping(false);
    title->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    title->setScale(scale);
    window->add(title);

    messageLabel_->setAlign(Label::Align::centre, Label::VerticalAlign::top);
    // Keeps the width but gives up the fixed height, because the sums below need the height of the
    // text itself.
    messageLabel_->setTextBox({messageLabel_->size().width, 0});
    messageLabel_->setAnchor({0.5f, 1});

    const float titleHeight = title->size().height, gap = roomy ? 1.0f : 0.5f;
    // Centres title and message as one block on the message area; `base` is where they meet. With
    // midY 287, heights of 40 and 100 and a scale of 1, base is 317. A roomy title then sits at
    // 337 with the message 20 points under its lower end; otherwise it sits at 327 and the message
    // follows directly at 307.
    const float base =
        messageArea_.midY() + (titleHeight + messageLabel_->size().height) / 2 * scale - titleHeight * scale;
    title->setPosition({window->size().width / 2, base + gap * titleHeight * scale / 2});
    messageLabel_->setY(base - gap * titleHeight * scale / 2);
}
