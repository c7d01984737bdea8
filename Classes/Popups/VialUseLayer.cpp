/*
 * Asks a question with two answers, and brings the parts in one after another: the bottle, the
 * question, the buttons. init stores the callback and buildLayer sets up the timed actions. Either
 * button ends in answer, which removes the popup and passes true or false to the callback, once at
 * most.
 */
#include "Popups/VialUseLayer.h"

#include "Engine/Engine.h"
#include "Engine/Stage/Stage.h"
#include "Shell/I18N.h"

using namespace engine;

namespace {
constexpr float buttonProportion = 2.3f;  // width to height
constexpr float fadeSeconds = 0.25f;
}  // namespace

VialUseLayer* VialUseLayer::create(std::function<void(bool)> callback) {
    return make<VialUseLayer>(std::move(callback));
}

bool VialUseLayer::init(std::function<void(bool)> callback) {
    const Size frame = stage.inPoints({860, 600});
    // The window takes a part of the frame: 860 by 600 becomes 688 by 540 before conversion to
    // points.
    if (!PopupView::init({0.8f * frame.width, 0.9f * frame.height}, "", false, "ui/ui_window")) return false;
    callback_ = std::move(callback);
    buildLayer();
    return true;
}

void VialUseLayer::buildLayer() {
    const Size size = window->size();
    Sprite* bottle = addPicture("ui/dust_bottle", {0.5f, 0.5f});
    bottle->setOpacity(0);
    // The bottle fades in, rests and rises, which ends after 1 second. The question's fade begins
    // then, and the buttons follow at 1.75 seconds. Change these times together. moveTo gets a
    // place in the window's units, so the shares are multiplied by its size.
    bottle->run(
        sequence({fadeIn(fadeSeconds), wait(0.5f), moveTo(fadeSeconds, {0.5f * size.width, 0.7f * size.height})}));

    Label* question = addText(
        I18N::_x("Use the dust to enhance your pizza?", "Description for player to choose to or not to use the dust."),
        0.06f, {0.5f, 0.42f}, {0.65f, 0.2f});
    question->setOpacity(0);
    question->run(sequence({wait(1), fadeIn(fadeSeconds)}));

    addAnswer("ui/greenbutton", I18N::_x("Yes", "Button Label for Vial Use"), 0.28f, true);
    addAnswer("ui/redbutton", I18N::_x("No", "Button Label for Vial Use"), 0.72f, false);
}

void VialUseLayer::addAnswer(const std::string& picture, const std::string& text, float x, bool use) {
    const Size size = window->size();
    const float height = frames.get(picture + "_normal")->size().height;
    // The picture's height sets the width, and both are turned into shares of the window. A
    // picture 80 high gives a button 184 wide; in a window of 688 by 540 the shares are about 0.27
    // and 0.15.
    AdvButton* button =
        addButton(picture, text, {x, 0.19f}, {buttonProportion * height / size.width, height / size.height},
                  [this, use] { answer(use); });
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->setCascadeOpacity(true);
    button->setOpacity(0);
    button->setVisible(false);
    button->run(sequence({wait(1.75f), engine::show(), fadeIn(fadeSeconds)}));
}

void VialUseLayer::answer(bool use) {
    // Removal from the parent may drop the last other reference to this popup, and callback_ is
    // still needed after it.
    const RefPtr<VialUseLayer> alive(this);
    removeFromParent();
    // callback_ is emptied before the call, so a second answer finds nothing to call.
    if (const auto callback = std::exchange(callback_, nullptr)) callback(use);
}
