/*
 * Extends the engine's Button with a label, one icon for each state, a sound, a press animation, a
 * badge for news and a selection shared among siblings. Touches arrive in itemButtonPressed(),
 * which plays the sound, selects the button and then calls the user's callback. Changes of the
 * pressed state arrive separately and alter only the looks. Setters for icon and label end in
 * updateLayout(), which computes all positions from the button's size, so the size should be set
 * first.
 */
#include "Widgets/AdvButton.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Shell/AudioManager.h"
#include "Shell/Crashlytics.h"
#include "Shell/Translation.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Colour4;
using engine::Size;
using engine::Sprite;
using engine::TouchPhase;
using engine::Vec2;

namespace {

constexpr float grown = 1.05f;
constexpr float shrunk = 0.95f;
constexpr float squareLettersShift = -0.02f;
constexpr float lineSpacing = -0.2f;

void placeIf(engine::Node* node, Vec2 position) {
    if (node) node->setPosition(position);
}

}  // namespace

AdvButton* AdvButton::create(const std::string& normal, const std::string& pressed, const std::string& disabled,
                             float labelLift, bool selectable) {
    auto* button = engine::make<AdvButton>(normal, pressed, disabled, labelLift);
    if (button) button->selectable_ = selectable;
    return button;
}

AdvButton* AdvButton::withText(const std::string& picture, Size size, const std::string& text) {
    // The disabled state uses the normal picture.
    AdvButton* button = create(picture + "_normal", picture + "_pressed", picture + "_normal", 0.1f, false);
    button->setNineSlice(true);
    // Must come before setLabel(), which takes the font size and the text box from the button's
    // height and width: a height of 100 gives letters of 45.
    button->setSize(size);
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    const Colour4 brown = kTextColorBrown;
    button->setLabel(text, 0.45f, gameFont(), brown, brown, {0.9f, 0.8f});
    return button;
}

bool AdvButton::init(const std::string& normal, const std::string& pressed, const std::string& disabled,
                     float labelLift) {
    if (!Button::init(normal, pressed, disabled)) return false;
    labelLift_ = labelLift;
    onTouch([this](engine::Ref* sender, TouchPhase phase) { itemButtonPressed(sender, phase); });
    setCascadeOpacity(true);
    return true;
}

void AdvButton::addTapCallback(std::function<void()> tapped) {
    addCallback([tapped = std::move(tapped)](engine::Ref*, TouchPhase phase) {
        // Other phases, such as a cancelled touch, do not count as a tap.
        if (phase == TouchPhase::ended) tapped();
    });
}

void AdvButton::setSoundEffect(const std::string& name, float volume) {
    soundEffect_ = name;
    soundVolume_ = volume;
}

void AdvButton::itemButtonPressed(engine::Ref* sender, TouchPhase phase) {
    if (phase == TouchPhase::began && !soundEffect_.empty())
        AudioManager::getInstance()->PlaySoundEffect(soundEffect_, soundVolume_);
    // Selection comes before the callback, so the callback finds the button already selected.
    if (phase == TouchPhase::ended && selectable_) setSelected(true);
    const Callback callback = callback_;  // a copy, as `callback_` may be replaced while it runs
    if (callback) callback(sender, phase);
}

// Does what the end of a tap does for the callback, but plays no sound and does not select the
// button.
void AdvButton::Activate() {
    const Callback callback = callback_;
    if (callback) callback(this, TouchPhase::ended);
}

// --- Looks while pressed

void AdvButton::showIcon(bool selected) {
    // With only one icon there is nothing to swap, so it stays visible while the button is down.
    if (!icon_ || !selectedIcon_) return;
    icon_->setVisible(!selected);
    selectedIcon_->setVisible(selected);
}

void AdvButton::showLabel(bool down) {
    if (!label_) return;
    // The label drops to the middle while the button is down: with a height of 100 and a lift of
    // 0.1 it goes from 60 to 50, plus the baseline shift.
    label_->setY(size().height * (down ? 0.5f : labelLift_ + 0.5f) + baselineShift_);
    label_->setTextColour(down ? selectedLabelColor_ : labelColor_);
}

void AdvButton::onPressStateChangedToPressed() {
    // `animating_` keeps a repeated press from saving the shifted position as the one to return
    // to.
    if (animationType_ != AnimationType::none && !animating_) {
        const float factor = animationType_ == AnimationType::grow ? grown : shrunk;
        // With the anchor at the left edge, a width of 200 and a scale going from 1 to 1.05, the
        // shift is -5, so the button gains 5 on either side.
        const float before = getBaseScaleForHoverEffect(), after = before * factor;
        // The button grows or shrinks about its centre, whatever its anchor is.
        const Vec2 shift((anchor().x - 0.5f) * (after - before) * size().width,
                         (anchor().y - 0.5f) * (after - before) * size().height);
        animating_ = true;
        savedPosition_ = position();
        setPosition(savedPosition_ + shift);
        setScale(after);
    }
    showLabel(true);
    showIcon(true);
}

void AdvButton::endPressAnimation() {
    if (!animating_) return;
    animating_ = false;
    // Goes back to the position saved at the press, so a move made while the button is down is
    // lost.
    setPosition(savedPosition_);
    setScale(getBaseScaleForHoverEffect());
}

void AdvButton::onPressStateChangedToNormal() {
    endPressAnimation();
    showLabel(false);
    showIcon(false);
}

void AdvButton::setBaseScale(float scale) {
    baseScale_ = scale;
    setScale(scale);
}

// --- Icon and label

void AdvButton::setIcon(const std::string& icon, const std::string& selectedIcon, float offset) {
    iconOffset_ = offset;
    // Loops over the addresses of the fields, so that the fields themselves are cleared and not
    // just copies. An empty name then leaves that icon null.
    for (Sprite** old : {&icon_, &selectedIcon_}) {
        if (*old) (*old)->removeFromParent();
        *old = nullptr;
    }
    if (!icon.empty()) add(icon_ = Sprite::fromFrame(icon));
    if (!selectedIcon.empty()) {
        add(selectedIcon_ = Sprite::fromFrame(selectedIcon));
        selectedIcon_->setVisible(false);
    }
    updateLayout();
}

// Moves the icons only until the next updateLayout(), which places them anew.
void AdvButton::addIconOffset(Vec2 distance) {
    for (Sprite* icon : {icon_, selectedIcon_})
        if (icon) icon->setPosition(icon->position() + distance);
}

void AdvButton::setLabel(const std::string& text, float sizeFactor, const std::string& font, Colour4 colour,
                         Colour4 selectedColour, Vec2 box) {
    // The old label goes first, so if the new one cannot be created the button has none.
    if (label_) label_->removeFromParent();
    label_ = nullptr;
    labelBox_ = box;
    labelColor_ = colour;
    selectedLabelColor_ = selectedColour;

    const std::string language = gameLanguage();
    const float fontSize = size().height * sizeFactor;
    engine::Label* label = engine::Label::create(font, text, fontSize);
    if (!label) {
        Crashlytics::log("Fail label creation: " + font + ", text: " + text);
        return;
    }
    baselineShift_ = label->isBitmap() ? 0 : Translation::languageNeedsBaselineShift(language) * fontSize;
    // Replaces the shift from the line above, for bitmap fonts too. At a height of 100 it is -2.
    if (hasSquareLetters(language)) baselineShift_ = squareLettersShift * size().height;
    label->setTextColour(colour);
    breakLinesByLanguage(label);
    label->setWrapping(Translation::languageNeedsForcedNewlines(language));
    label->setOverflow(engine::Label::Overflow::shrink);
    label->setLineSpacing(lineSpacing * size().height);
    add(label_ = label);
    updateLayout();
}

void AdvButton::removeLabel() {
    if (label_) label_->removeFromParent();
    label_ = nullptr;
    // Without a label, the icon moves to the middle of the button.
    updateLayout();
}

void AdvButton::updateLayout() {
    using Align = engine::Label::Align;
    using VerticalAlign = engine::Label::VerticalAlign;
    const float width = size().width, height = size().height;
    const float labelY = baselineShift_ + height * (labelLift_ + 0.5f);
    const float iconY = height * (labelLift_ + 0.5f + iconOffset_);
    // Without `labelLift_`: the selected icon is shown only while the button is down.
    const float selectedIconY = height * (iconOffset_ + 0.5f);
    const bool hasIcon = icon_ || selectedIcon_;

    if (!hasIcon) {
        if (!label_) return;
        label_->setAnchor({0.5f, 0.5f});
        label_->setPosition({width / 2, labelY});
        label_->setTextBox({width * labelBox_.x, height * labelBox_.y});
        label_->setAlign(Align::centre, VerticalAlign::centre);
        return;
    }
    // The wider of the two icons counts, so the label keeps its place when they are swapped.
    const float iconWidth =
        std::max(icon_ ? icon_->size().width : 0.0f, selectedIcon_ ? selectedIcon_->size().width : 0.0f);
    float iconX = width / 2;
    if (label_ && !centerLayout_) {
        // Icon on the left, text beside it. With a button of 300 x 100, an icon 80 wide and a box
        // share of 0.9, the icon's centre is at 50, and the text starts at 100 and is 185 wide,
        // which leaves 15 free on the right.
        iconX = std::max(height / 2, 0.55f * iconWidth);
        label_->setAnchor({0, 0.5f});
        label_->setPosition({2 * iconX, labelY});
        label_->setTextBox({width - 2 * iconX - width * (1 - labelBox_.x) / 2, height * labelBox_.y});
        label_->setAlign(Align::left, VerticalAlign::centre);
    } else if (label_) {
        const float space = label_->fontSize() * 0.5f;
        // The fixed box is dropped so that the label takes the width of its text. That width can
        // only be read after setMaxWidth() has limited it.
        label_->setTextBox({});
        label_->setMaxWidth(width * labelBox_.x - iconWidth - space);
        const float labelWidth = label_->size().width + space;
        const float nudge = 0.1f * (icon_ ? icon_ : selectedIcon_)->size().width;
        // With a width of 300, an icon of 60, a text of 100, a space of 20 and no extra space, the
        // gap is 3 and the nudge 6. The label's centre comes to 177 and the icon's to 81.
        const float gap = extraSpace_ + (width - labelWidth - iconWidth) * 0.025f;
        label_->setAnchor({0.5f, 0.5f});
        label_->setAlign(Align::centre);
        label_->setPosition({width / 2 + iconWidth / 2 - nudge + gap, labelY});
        iconX = width / 2 - labelWidth / 2 - nudge - gap;
    }
    placeIf(icon_, {iconX, iconY});
    placeIf(selectedIcon_, {iconX, selectedIconY});
}

void AdvButton::centerIconAndLabel(float offset) {
    // The flag stays set, so later calls of setIcon() and setLabel() keep the centred layout.
    centerLayout_ = true;
    iconOffset_ = offset;
    updateLayout();
}

void AdvButton::compactIconAndLabelForNewNightMenu() {
    // Overrides the positions from updateLayout() and has to be called after the last setter that
    // runs it. An icon 100 wide gets its x at 70 and the label at 120.
    for (Sprite* icon : {icon_, selectedIcon_}) {
        if (!icon) continue;
        icon->setX(0.7f * icon->size().width);
        icon->setScale(0.85f);
    }
    if (label_ && icon_) label_->setX(1.2f * icon_->size().width);
}

// --- Selection and news

void AdvButton::setSelected(bool selected) {
    // Unlike showIcon(), this switches each icon by itself, so a button with only `icon_` shows
    // none while selected.
    if (icon_) icon_->setVisible(!selected);
    if (selectedIcon_) selectedIcon_->setVisible(selected);
    showLabel(selected);
    // A selected button cannot be tapped again until a neighbour's selection releases it.
    setEnabled(!selected);
    if (selected) {
        // The badge goes only when the button becomes selected, so `isSelected_` must still hold
        // the old value here.
        if (!isSelected_) enableNewBadge(false);
        deselectNeighbors();
    }
    isSelected_ = selected;
}

void AdvButton::deselectNeighbors() {
    if (!parent()) return;
    for (const auto& sibling : parent()->children()) {
        auto* button = dynamic_cast<AdvButton*>(sibling.get());
        // Selectable buttons under one parent form a group with one choice, so separate groups
        // need separate parents. Passing false does not lead back into this method, so the calls
        // end here.
        if (button && button != this && button->selectable_) button->setSelected(false);
    }
}

void AdvButton::enableNewBadge(bool enabled) {
    using engine::scaleTo;
    // Removing the old badge first keeps repeated calls from stacking badges.
    if (newBadge_) newBadge_->removeFromParent();
    newBadge_ = nullptr;
    if (!enabled) return;
    newBadge_ = Sprite::fromFrame("ui/notify_icon");
    // The top right corner at this moment; updateLayout() does not move the badge if the size
    // changes later.
    newBadge_->setPosition(size());
    newBadge_->setScale(0.8f);
    add(newBadge_);
    // One heartbeat in two seconds.
    newBadge_->run(
        engine::forever(engine::sequence({scaleTo(1 / 6.0f, 0.92f), scaleTo(0.5f, 0.96f), scaleTo(1 / 6.0f, 0.92f),
                                          scaleTo(0.25f, 0.76f), scaleTo(0.25f, 0.8f), engine::wait(2 / 3.0f)})));
}
