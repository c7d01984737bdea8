/*
 * Shows a chapter tile whose label, chapter line, padlock and added nodes sink together under a
 * press. applyLook() works out their places from the raised ones each time instead of moving them
 * by a step, so repeated calls cannot make them drift. Locking is kept apart from pressing: a
 * locked tile's label says "Locked", while its real text waits in savedLabelText_ until unlock()
 * puts it back. create() runs subInit() only after init, as the padlock's place depends on the
 * tile's size and lift.
 */
#include "Widgets/ChapterButton.h"

#include <cstdio>

#include "Engine/Actions/Actions.h"
#include "Shell/I18N.h"

using engine::Vec2;

namespace {

constexpr float labelHeight = 0.43f;
constexpr float chapterLabelHeight = 0.82f;
constexpr int unlockFrames = 12;

// Pads to two digits: 1 gives "ui/unlock01", 12 gives "ui/unlock12".
std::string unlockFrame(int number) {
    char name[16];
    std::snprintf(name, sizeof name, "ui/unlock%02d", number);
    return name;
}

}  // namespace

ChapterButton* ChapterButton::create(const std::string& normal, const std::string& pressed, const std::string& disabled,
                                     float labelLift, bool selectable) {
    auto* button = engine::make<ChapterButton>(normal, pressed, disabled, labelLift);
    if (!button) return nullptr;
    button->selectable_ = selectable;
    button->subInit();
    return button;
}

void ChapterButton::subInit() {
    lockSprite_ = engine::Sprite::fromFrame(unlockFrame(1));
    // This is the raised place, lift included. On a tile of 200 by 100 with a lift of 0.1, the
    // padlock stands at (17, 105) and sinks to y = 95.
    lockSprite_->setPosition({0.085f * size().width, (0.95f + labelLift_) * size().height});
    add(lockSprite_);
    // Must follow setPosition(), because the position is recorded here as the raised one.
    addChildDecors(lockSprite_);
    // Every new tile starts locked. There is no label yet, so the text is saved later, by
    // setLabel().
    setLocked();
}

void ChapterButton::addChildDecors(engine::Node* node) {
    decors_.push_back({node, node->position()});
}

void ChapterButton::setLocked() {
    // Stops an unlock animation that may still be running, as its last step would hide the padlock
    // again.
    lockSprite_->stopAll();
    lockSprite_->setFrame(unlockFrame(1));
    lockSprite_->setVisible(true);
    // A second showLocked() would save the word "Locked" as if it were the tile's real text.
    if (locked_) return;
    locked_ = true;
    showLocked();
}

void ChapterButton::showLocked() {
    if (!getLabel()) return;
    savedLabelText_ = getLabel()->text();
    getLabel()->setText(I18N::_x("Locked", "Caption for Start button for main game, if function unavailable"));
}

void ChapterButton::setLabel(const std::string& text, float sizeFactor, const std::string& font, engine::Colour4 colour,
                             engine::Colour4 selectedColour, Vec2 box) {
    AdvButton::setLabel(text, sizeFactor, font, colour, selectedColour, box);
    // The new text has just gone into the label, so it is saved and covered again until the tile
    // is unlocked.
    if (locked_) showLocked();
    applyLook(false);
}

void ChapterButton::setChapterLabel(const std::string& text, float sizeFactor, const std::string& font,
                                    engine::Colour4 colour, Vec2 box) {
    if (chapterLabel_) chapterLabel_->removeFromParent();
    chapterLabel_ = engine::Label::create(font, text, size().height * sizeFactor);
    // Without a label the tile simply has no chapter line; the other methods check for that.
    if (!chapterLabel_) return;
    chapterLabel_->setTextColour(colour);
    chapterLabel_->setOverflow(engine::Label::Overflow::shrink);
    chapterLabel_->setWrapping(false);
    chapterLabel_->setAlign(engine::Label::Align::centre, engine::Label::VerticalAlign::centre);
    chapterLabel_->setTextBox({box.x * size().width, 0.25f * size().height});
    chapterLabel_->setPosition({size().width / 2, chapterLabelHeight * size().height});
    add(chapterLabel_);
    applyLook(false);
}

void ChapterButton::unlock(bool animated) {
    if (!locked_) return;
    locked_ = false;
    if (getLabel()) getLabel()->setText(savedLabelText_);
    if (!animated) {
        lockSprite_->setVisible(false);
        return;
    }
    std::vector<std::string> frames;
    for (int i = 1; i <= unlockFrames; ++i) frames.push_back(unlockFrame(i));
    // The padlock waits 1 second, plays 12 frames of 0.1 seconds and is gone after 2.2 seconds.
    // isLocked() is false from the start of this.
    lockSprite_->run(engine::sequence({engine::wait(1), engine::animate(frames, 0.1f), engine::hide()}));
}

void ChapterButton::setOpacity(int opacity) {
    AdvButton::setOpacity(opacity);
    if (chapterLabel_) chapterLabel_->setOpacity(opacity);
    if (getLabel()) getLabel()->setOpacity(opacity);
    applyLook(false);
}

void ChapterButton::onPressStateChangedToPressed() {
    applyLook(true);
}
void ChapterButton::onPressStateChangedToNormal() {
    applyLook(false);
}

// With a height of 100, a lift of 0.1 and no baseline shift, the label goes from 53 to 43 and the
// chapter line from 82 to 72. The label's constant is its sunken place, the chapter line's its
// raised one, hence the opposite signs.
void ChapterButton::applyLook(bool pressed) {
    const float height = size().height, lift = labelLift_ * height;
    if (getLabel()) {
        getLabel()->setY(labelHeight * height + (pressed ? 0 : lift) + baselineShift_);
        getLabel()->setTextColour(pressed ? selectedLabelColor_ : labelColor_);
    }
    if (chapterLabel_) chapterLabel_->setY(chapterLabelHeight * height - (pressed ? lift : 0));
    for (const Decor& decor : decors_) decor.node->setPosition(decor.raised - Vec2(0, pressed ? lift : 0));
    showIcon(pressed);
}
