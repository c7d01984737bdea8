/*
 * Stacks a dark layer, the sub-buttons and the main button, in this order from back to front. A
 * tap on the main button, or beside the column while the dark layer shows, runs through toggle()
 * to setSelected(), which starts expand() or fold() and then records the new state. Folded
 * sub-buttons wait hidden behind the main button. subButtonVisible_ holds whether a button is
 * wanted in the open menu, since its own visibility also changes with folding.
 */
#include "Widgets/ExpandMenuButton.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Shell/AudioManager.h"
#include "Widgets/NewsMark.h"

using namespace engine;

namespace {
constexpr float unfoldingSeconds = 0.5f;
// The black layer's alpha: 127 of 255 is about half dark.
constexpr int dimming = 127;
}  // namespace

ExpandMenuButton* ExpandMenuButton::create(const std::string& normalFrame, const std::string& pressedFrame,
                                           float columnLength, float maxGap) {
    return make<ExpandMenuButton>(normalFrame, pressedFrame, columnLength, maxGap);
}

bool ExpandMenuButton::init(const std::string& normalFrame, const std::string& pressedFrame, float columnLength,
                            float maxGap) {
    columnLength_ = columnLength;
    maxGap_ = maxGap;
    if (!Node::init()) return false;

    mainButton_ = Button::create(normalFrame, pressedFrame);
    const Size size = mainButton_->size();
    mainButton_->setName("menu");
    mainButton_->setPosition(size * 0.5f);
    mainButton_->onTouch([this](Ref*, TouchPhase phase) {
        if (phase == TouchPhase::began) AudioManager::getInstance()->PlaySoundEffect("Audio/Button Forward");
        if (phase == TouchPhase::ended) toggle();
    });
    add(mainButton_, 2);
    setSize(size);
    setAnchor({1, 1});
    setCascadeOpacity(true);

    Sprite* icon = Sprite::fromFrame("ui/icon_menu");
    icon->setPosition({0.5f * size.width, 0.53f * size.height});
    mainButton_->add(icon);
    newMark_ = addNewsMark(mainButton_);
    newMark_->setVisible(false);

    subButtonLayer_ = Node::create();
    add(subButtonLayer_, 1);

    blockLayer_ = ColourLayer::create({0, 0, 0, dimming});
    blockLayer_->setAnchor({});
    blockLayer_->setVisible(false);
    add(blockLayer_, 0);
    TouchListener beside;
    beside.swallow = true;
    beside.began = [this](Touch&) {
        // The listener stays in place while the layer is hidden, so it must let touches pass then.
        if (!blockLayer_->isVisible()) return false;
        if (isExpanded_) toggle();
        return true;
    };
    blockLayer_->listen(std::move(beside));
    return true;
}

void ExpandMenuButton::addSubButton(Widget* button) {
    if (!button) return;
    subButtons_.push_back(button);
    // Has to be read before the button is hidden below. A button added to an open menu also stays
    // hidden until the next expand(), unless setSubButtonVisibility() shows it.
    subButtonVisible_[button] = button->isVisible();
    button->setPosition({size().width * subItemsPosX, size().height * 0.5f});
    button->setVisible(false);
    subButtonLayer_->add(button);
}

void ExpandMenuButton::setSubButtonVisibility(Widget* button, bool visible) {
    if (!button) return;
    subButtonVisible_[button] = visible;
    if (isExpanded_) button->setVisible(visible);
}

void ExpandMenuButton::setBaseScale(float scale) {
    baseScale_ = scale;
    setScale(scale);
}

void ExpandMenuButton::setSelected(bool expanded, bool animated) {
    if (expanded == isExpanded_) return;
    // Ends actions on the menu itself; expand() and fold() stop those of the sub-buttons.
    stopAll();
    const float seconds = animated ? unfoldingSeconds : 0;
    expanded ? expand(seconds) : fold(seconds);
    isExpanded_ = expanded;
}

void ExpandMenuButton::toggle() {
    input.ignoreDoubleClick();
    setSelected(!isExpanded_, true);
}

void ExpandMenuButton::expand(float seconds) {
    // An empty menu unfolds nothing and darkens nothing, yet setSelected() still counts it as
    // expanded.
    if (subButtons_.empty()) return;
    const float height = subButtons_.front()->size().height;
    const float count = float(subButtons_.size());
    // Four buttons of height 100 at scale 1 in a column of 460 leave (460 - 400) / 3 = 20 for each
    // gap, unless maxGap_ is smaller. Hidden buttons count too, so hiding one doesn't widen the
    // gaps. A single button has no gap to share out, and would mean dividing by zero.
    const float gap = count > 1 ? std::min(maxGap_, (columnLength_ - count * height * scale()) / (count - 1)) : maxGap_;
    int slot = 0;
    for (Widget* button : subButtons_) {
        // Skipped buttons take no slot, so the visible ones close up.
        if (!subButtonVisible_[button]) continue;
        ++slot;
        // With a menu button 100 high, sub-buttons of 100 and a gap of 20, the middles are at y =
        // -70 and -190: 20 below the menu button, then 20 below each other.
        const Vec2 target(size().width * subItemsPosX,
                          size().height - float(slot) * (gap + height) - 0.5f * button->size().height);
        // A fold still under way would end by hiding the button.
        button->stopAll();
        button->setVisible(true);
        if (seconds == 0)
            button->setPosition(target);
        else
            button->run(sequence({wait(seconds / 5), easeOut(Curve::back, moveTo(seconds, target))}));
    }
    if (!blockLayerEnabled_) return;
    blockLayer_->setVisible(true);
    // The layer inherits the menu's scale, so it is scaled the other way: by 2 for a base scale of
    // 0.5.
    blockLayer_->setScale(1 / baseScale_);
    // The menu may have moved since the last opening, so the visible area's corner is converted
    // anew.
    blockLayer_->setPosition(fromWorld(stage.visibleOrigin()));
}

void ExpandMenuButton::fold(float seconds) {
    const Vec2 home(size().width * subItemsPosX, size().height * 0.5f);
    for (Widget* button : subButtons_) {
        button->stopAll();
        button->run(sequence({easeIn(Curve::back, moveTo(seconds, home)), hide()}));
    }
    // The layer goes at once, so the screen behind takes touches while the buttons are still
    // travelling.
    if (blockLayerEnabled_) blockLayer_->setVisible(false);
}
