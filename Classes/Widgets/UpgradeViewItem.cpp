/*
 * Builds a list row that can be tapped, and switches one spot at its right between a price, an
 * owned sign and a check mark. init creates these parts once; setChecked then picks the visible
 * one from `selected` and `owned_`. Pressing shifts the contents and releasing shifts them back,
 * while a finished touch goes to the caller's callback. The row doesn't check itself on a tap:
 * that is left to the callback. A countdown can be added later and is refreshed on a schedule.
 */
#include "Widgets/UpgradeViewItem.h"

#include "Engine/Actions/Actions.h"
#include "Shell/AmountText.h"
#include "Shell/Clock.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using engine::Label;
using engine::Sprite;
using engine::Vec2;

namespace {
constexpr Vec2 pressedShare{0, -0.061f};   // how far a pressed row's contents move, as a fraction of the row's size
constexpr float titleSize = 0.3f * 0.85f;  // as a fraction of the row's height
constexpr float smallText = 0.75f;
}  // namespace

UpgradeViewItem* UpgradeViewItem::create(const std::string& normal, const std::string& pressed, const std::string& icon,
                                         const std::string& title, const std::string& description,
                                         const std::string& price, bool selected, bool owned) {
    return engine::make<UpgradeViewItem>(normal, pressed, icon, title, description, price, selected, owned);
}

// The anchor is the middle of the left edge: x is where the text begins, y its centre line.
Label* UpgradeViewItem::addLabel(const std::string& text, float fontSize, Vec2 position) {
    return addGameLabel(this, text, kTextColorBlueDark, fontSize, position, {0, 0.5f});
}

bool UpgradeViewItem::init(const std::string& normal, const std::string& pressed, const std::string& icon,
                           const std::string& title, const std::string& description, const std::string& price,
                           bool selected, bool owned) {
    if (!Button::init(normal, pressed, normal)) return false;
    onTouch([this](engine::Ref* sender, engine::TouchPhase phase) { itemButtonPressed(sender, phase); });
    owned_ = owned;

    const float width = size().width, height = size().height;
    if (!icon.empty()) {
        icon_ = Sprite::fromFrame("icons/" + icon);
        // At rest the icon stands higher by the share that a press takes away: in a row 100 high
        // it is at 52.9, and at 46.8 while pressed.
        icon_->setPosition({0.471f * height, 0.468f * height + 0.061f * height});
        add(icon_);
    }
    const float fontSize = height * titleSize, lift = fontSize * 0.2f;
    title_ = addLabel(title, fontSize, {height, lift + 0.5f * height});
    title_->setWrapping(false);
    title_->setTextBox({0.55f * width, 0.5f * height});
    title_->setOverflow(Label::Overflow::shrink);
    title_->setAlign(Label::Align::left, Label::VerticalAlign::centre);

    price_ = addLabel(price, 0, {0.863f * width, lift + 0.5f * height});
    // Replaces the left anchor from addLabel, so that the price is centred on the spot which the
    // two signs share.
    price_->setAnchor({0.5f, 0.5f});
    price_->setAlign(Label::Align::centre);
    price_->setMaxWidth(float(int(1.5f * height)));
    checkMark_ = Sprite::fromFrame("Check");
    ownedSign_ = Sprite::fromFrame("equip_plus");
    for (Sprite* sign : {checkMark_, ownedSign_}) {
        sign->setPosition(price_->position());
        add(sign);
    }
    ownedSign_->setVisible(false);

    // With a second line the title leaves the middle and moves up to two thirds of the height.
    if (!description.empty()) {
        description_ = addLabel(description, smallText * fontSize, {height, lift + height / 3});
        description_->setTextBox({0.55f * width, 0.36f * height});
        description_->setLineSpacing(-0.2f * description_->lineHeight());
        description_->setOverflow(Label::Overflow::shrink);
        title_->setPosition({height, 2 * height / 3});
    }
    // Has to come after the price and both signs exist, because it uses them without a check.
    setChecked(selected, false);
    setBright(true);
    return true;
}

// Shows exactly one of the three: the check mark if selected, even for an owned row, otherwise the
// owned sign or the price. A selected row is disabled until it is unchecked.
void UpgradeViewItem::setChecked(bool selected, bool animate) {
    price_->setVisible(!owned_ && !selected);
    checkMark_->setVisible(selected);
    ownedSign_->setVisible(owned_ && !selected);
    // What is owned no longer expires. Without the timer and a description the title can return to
    // the middle.
    if (timer_) {
        timer_->setVisible(!owned_);
        if (owned_ && !description_) title_->setY(0.5f * size().height + 0.2f * title_->fontSize());
    }
    setEnabled(!selected);
    if (!selected || !animate) return;
    checkMark_->setScale(0.3f);
    checkMark_->run(engine::easeOut(engine::Curve::back, engine::scaleTo(0.3f, 1)));
}

// Reaches only direct children of the same parent and skips other kinds of node. The `true`
// animates nothing, as setChecked returns early when it unchecks.
void UpgradeViewItem::uncheckSiblings() {
    if (!parent()) return;
    for (const auto& sibling : parent()->children()) {
        auto* row = dynamic_cast<UpgradeViewItem*>(sibling.get());
        if (row && row != this) row->setChecked(false, true);
    }
}

void UpgradeViewItem::shiftItems(bool pressed) {
    // The shift is relative, so a repeated notice of the same state would push the contents
    // further each time.
    if (pressed == pressedShift_) return;
    pressedShift_ = pressed;
    const Vec2 shift = Vec2(pressedShare.x * size().width, pressedShare.y * size().height) * (pressed ? 1.0f : -1.0f);
    for (engine::Node* part : std::initializer_list<engine::Node*>{price_, title_, icon_, description_, timer_})
        if (part) part->setPosition(part->position() + shift);
    checkMark_->setPosition(price_->position());
    ownedSign_->setPosition(price_->position());
}

void UpgradeViewItem::itemButtonPressed(engine::Ref* sender, engine::TouchPhase phase) {
    // The copy stays valid even if the callback replaces `callback_` or removes the row.
    const Callback callback = callback_;
    if (phase == engine::TouchPhase::ended && callback) callback(sender, phase);
}

// Ignores a time that has passed and a row that is owned. A second call replaces the earlier
// label.
void UpgradeViewItem::setExpireTimer(std::uint32_t endTime) {
    const std::uint32_t now = std::uint32_t(unixTime());
    if (now >= endTime || owned_) return;
    expireTime_ = endTime;
    const float height = size().height, fontSize = height * titleSize;
    if (timer_) timer_->removeFromParent();
    timer_ = addLabel(getTimeString(endTime - now), smallText * fontSize, {height, 0.2f * fontSize + height / 3});
    timer_->setWrapping(false);
    title_->setPosition({height, 2 * height / 3});
    schedule("COUNTDOWN_TIMER", 30, [this](float) { updateTimer(); });
}

void UpgradeViewItem::updateTimer() {
    const std::uint32_t now = std::uint32_t(unixTime());
    // The times are unsigned, so the comparison must come before the subtraction: 100 - 105 would
    // wrap round to more than four billion seconds.
    timer_->setText(getTimeString(owned_ || now >= expireTime_ ? 0 : expireTime_ - now));
}

std::string UpgradeViewItem::getTimeString(std::uint32_t seconds) {
    return getLongTimeString(seconds);
}
