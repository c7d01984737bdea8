/*
 * Shows three buttons in a row and passes their taps on to the callbacks it was given. One
 * sequence on the node fades the row in, waits and hides it; a tap starts that sequence again, and
 * a pause stops it so that the row stays.
 */
#include "Night/NewsControls.h"

#include "Engine/Actions/Actions.h"

using namespace engine;

namespace {
constexpr float secondsShown = 2, secondsAfterTap = 1;
}

NewsControls* NewsControls::create(Actions actions) {
    return make<NewsControls>(std::move(actions));
}

bool NewsControls::init(Actions actions) {
    if (!Node::init()) return false;
    actions_ = std::move(actions);
    setCascadeOpacity(true);
    setVisible(false);
    pause_ = addButton("ruz_controls_pause", -1, [this] { setPaused(!paused_); });
    pause_->setName("pause");
    next_ = addButton("ruz_controls_forward", 0, [this] {
        goAfter(secondsAfterTap);
        actions_.next();
    });
    next_->setName("next");
    addButton("ruz_controls_skip", 1, [this] {
        // Ends the pause first, or the callback would jump ahead in a broadcast that stands still.
        if (paused_) setPaused(false);
        goAfter(secondsAfterTap);
        // Comes last, because the callback may remove these controls from the screen.
        actions_.skip();
    })->setName("skip");
    return true;
}

AdvButton* NewsControls::addButton(const std::string& picture, int place, std::function<void()> tapped) {
    AdvButton* button = AdvButton::create(picture, picture, picture, 0.1f, false);
    button->setSelectAnimationType(AdvButton::AnimationType::grow);
    button->setSoundEffect("Audio/Button Forward", 1);
    button->setCascadeOpacity(true);
    button->setX(1.5f * float(place) * button->size().width);
    button->addTapCallback(std::move(tapped));
    add(button);
    return button;
}

void NewsControls::appear() {
    // A touch while the buttons are visible doesn't prolong their stay.
    if (isVisible()) return;
    setVisible(true);
    setOpacity(0);
    goAfter(secondsShown);
}

void NewsControls::goAfter(float seconds) {
    stopAll();
    run(sequence({fadeIn(0.25f), wait(seconds), fadeOut(0.1f), hide()}));
}

void NewsControls::setPaused(bool paused) {
    paused_ = paused;
    const std::string picture = paused ? "ruz_controls_play" : "ruz_controls_pause";
    pause_->setFrames(picture, picture, picture);
    next_->setEnabled(!paused);
    next_->setOpacity(paused ? 127 : 255);
    goAfter(secondsAfterTap);
    if (paused) {
        // Cancels the hiding that goAfter has just begun, and the next line undoes a fade already
        // under way.
        stopAll();
        setOpacity(255);
    }
    actions_.pause(paused);
}
