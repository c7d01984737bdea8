/*
 * Implements a button that draws one of three nine-slice pictures, and a check box built from two
 * child sprites. Both take their look from Widget: the button picks its picture anew at each draw,
 * while the check box sets its frames when its look or selection changes. A button's size follows
 * its normal picture until nine-slice mode is switched on; from then on the size given from
 * outside counts.
 */
#include "Engine/Widgets/Button.h"

namespace engine {

namespace {
// The order matters: normalFrame() and pressedFrame() read names_ by the fixed indices 0 and 1.
enum { normalPicture, pressedPicture, disabledPicture };
}

Button::Button() = default;

Button* Button::create(const std::string& normal, const std::string& pressed, const std::string& disabled) {
    return make<Button>(normal, pressed, disabled);
}

bool Button::init(const std::string& normal, const std::string& pressed, const std::string& disabled) {
    if (!Widget::init()) return false;
    setFrames(normal, pressed, disabled);
    return true;
}

void Button::setFrames(const std::string& normal, const std::string& pressed, const std::string& disabled) {
    showFrame(normalPicture, normal);
    showFrame(pressedPicture, pressed);
    showFrame(disabledPicture, disabled);
}

void Button::setNormalFrame(const std::string& name) {
    showFrame(normalPicture, name);
}
void Button::setDisabledFrame(const std::string& name) {
    showFrame(disabledPicture, name);
}

void Button::showFrame(int which, const std::string& name) {
    names_[which] = name;
    pictures_[which] = name.empty() ? nullptr : NineSlice::fromFrame(name);
    if (!pictures_[which]) return;
    // Insets given earlier also apply to a picture that is set later.
    if (insets_) pictures_[which]->setInsets(*insets_);
    // Only the normal picture determines the size. Widget::setSize() is called directly because
    // the button's own setSize() ignores requests while a plain button has a picture.
    if (which == normalPicture && !nineSlice_) Widget::setSize(pictures_[which]->originalSize());
}

void Button::setNineSlice(bool on) {
    nineSlice_ = on;
    if (!on && pictures_[normalPicture]) Widget::setSize(pictures_[normalPicture]->originalSize());
}

void Button::setNineSlice(Insets insets) {
    setNineSlice(true);
    insets_ = insets;
    for (const auto& picture : pictures_)
        if (picture) picture->setInsets(insets);
}

void Button::setMiddle(const Rect& middle) {
    const RefPtr<NineSlice> normal = pictures_[normalPicture];
    // Without a normal picture there is nothing to measure the middle against, so only the mode
    // changes and `middle` is dropped.
    if (!normal) return setNineSlice(true);
    normal->setMiddle(middle);
    // The normal picture turns the middle into insets, which then go to all three pictures.
    setNineSlice(normal->insets());
}

Insets Button::insets() const {
    return pictures_[normalPicture] ? pictures_[normalPicture]->insets() : Insets();
}

void Button::setSize(Size size) {
    // A plain button is as large as its picture. A button without a picture is a touchable area of any size.
    if (nineSlice_ || !pictures_[normalPicture]) Widget::setSize(size);
}

void Button::setFlippedX(bool flipped) {
    flippedX_ = flipped;
}

NineSlice* Button::picture() const {
    NineSlice* shown = nullptr;
    if (look() == Look::pressed) shown = pictures_[pressedPicture];
    if (look() == Look::disabled) shown = pictures_[disabledPicture];
    // A look without a picture of its own falls back to the normal one, which may be null too.
    return shown ? shown : pictures_[normalPicture].get();
}

void Button::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    NineSlice* shown = picture();
    if (!shown) return;
    const Size shownSize = nineSlice_ ? size() : shown->originalSize();
    shown->setSize(shownSize);
    shown->setFlipX(flippedX_);
    // Centres a picture whose size differs from the button's. In a plain button of 100 x 40, a
    // pressed picture of 90 x 36 is moved by 5 and 2.
    const Size margin = (size() - shownSize) * 0.5f;
    shown->draw(renderer, Transform{1, 0, 0, 1, margin.width, margin.height}.then(transform), opacity, colour);
}

void Button::lookChanged(Look look) {
    switch (look) {
        case Look::normal:
            onPressStateChangedToNormal();
            break;
        case Look::pressed:
            onPressStateChangedToPressed();
            break;
        case Look::disabled:
            onPressStateChangedToDisabled();
            break;
    }
}

CheckBox* CheckBox::create(const Frames& frames) {
    return make<CheckBox>(frames);
}

bool CheckBox::init(const Frames& frames) {
    if (!Widget::init()) return false;
    frames_ = frames;
    back_ = Sprite::fromFrame(frames.back);
    // The back determines the size of the box, so it must be set before both sprites are centred.
    setSize(back_->size());
    back_->setPosition(size() * 0.5f);
    add(back_);
    mark_ = Sprite::fromFrame(frames.mark);
    mark_->setPosition(size() * 0.5f);
    add(mark_);
    showState();
    return true;
}

void CheckBox::setSelected(bool selected) {
    selected_ = selected;
    showState();
}

void CheckBox::lookChanged(Look) {
    showState();
}

void CheckBox::showState() {
    // A change of look or selection may come before init() has made the sprites. init() shows the
    // state at its end.
    if (!back_) return;
    const bool disabled = look() == Look::disabled;
    const auto shown = [](const std::string& wanted, const std::string& usual) {
        return wanted.empty() ? usual : wanted;
    };
    // Disabled goes before selected: a selected box that is disabled shows disabledBack, with its
    // mark still visible.
    back_->setFrame(disabled    ? shown(frames_.disabledBack, frames_.back)
                    : selected_ ? shown(frames_.selectedBack, frames_.back)
                                : frames_.back);
    mark_->setFrame(disabled ? shown(frames_.disabledMark, frames_.mark) : frames_.mark);
    mark_->setVisible(selected_);
}

void CheckBox::touchEnded(Touch& touch) {
    // Must be worked out before Widget::touchEnded(), which ends the press. It is false if a
    // scroll view has taken the touch over, since that cancels the press.
    const bool tapped = isPressed() && isEnabled() && holds(touch);
    // Toggles first, so that the click callback in Widget::touchEnded() already sees the new
    // state.
    if (tapped) setSelected(!selected_);
    Widget::touchEnded(touch);
    const auto changed = changed_;
    if (tapped && changed) changed(this, selected_);
}

}  // namespace engine
