/*
 * Builds a night-shop card and keeps its lower part in step with the state of its ware. Nodes that
 * depend on the state are listed in parts_, each with the one CardState that shows it, and shown_
 * holds the state now on display. init() comes first, subclasses then add their own parts, and
 * setWare() connects the callbacks. After that the card notices a change only when updateButtons()
 * is called.
 */
#include "NightShop/NMVItem.h"

#include <algorithm>

#include "Content/TextTable.h"
#include "Engine/Actions/Actions.h"
#include "Shell/AmountText.h"
#include "Shell/Clock.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr float textSize = 0.057f;        // of the card's height
constexpr float buttonWidth = 2.56f;      // times the height of the button's picture
constexpr Vec2 buttonPlace{0.5f, 0.12f};  // fractions of the card's size, like all places below
constexpr Vec2 iconPlace{0.5f, 0.78f};
constexpr Vec2 timerPlace{0.5f, 0.285f};  // between a decoration's name and its price
constexpr float longName = 1.4f;          // times the width that a name may fill: longer ones get two lines

void centre(Label* label, Size box) {
    label->setOverflow(Label::Overflow::shrink);
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    label->setTextBox(box);
}

}  // namespace

bool NMVItem::init(const std::string& icon, const std::string& title, const std::string& description,
                   const Price& price) {
    if (!initWithFrame("ui/nightmenu_board_bg")) return false;
    title_ = title;
    const Size card = cardSize();
    setPreferredSize(card);

    if (!icon.empty()) {
        icon_ = Sprite::fromFrame("icons/" + icon);
        icon_->setPosition({iconPlace.x * card.width, iconPlace.y * card.height});
        add(icon_);
    }
    nameplate_ = Sprite::fromFrame("nightmenu_board_name_background");
    const Size plate = nameplate_->size();
    nameplate_->setPosition({card.width / 2, (card.height + plate.height) / 2});
    add(nameplate_);
    Label* name = addGameLabel(nameplate_, title, kTextColorBlueDark, textSize * card.height,
                               {plate.width / 2, plate.height / 2});
    // Wrapping is off while the name is measured, so that its width is that of the whole name on
    // one line. On a plate 200 wide, `room` is 164 and the limit 229.6: a name of 200 stays on one
    // line and is shrunk by centre(), one of 240 is wrapped.
    name->setWrapping(false);
    const float room = 0.82f * plate.width;
    const bool isLong = name->size().width > longName * room;
    if (isLong) {
        name->setWrapping(true);
        name->setLineSpacing(-0.2f * name->lineHeight());
    }
    centre(name, {room, (isLong ? 0.85f : 1) * plate.height});

    if (!description.empty()) addText(description, 1 / 3.0f + 0.012f, 0.31f);

    AdvButton* buy = addStateButton(CardState::forSale, "ui/nightmenu_board_purple_button", "");
    buy->setName("buy");
    price.writeOn(buy);
    return true;
}

void NMVItem::addText(const std::string& text, float y, float room) {
    const Size card = size();
    centre(addGameLabel(this, text, kTextColorBlueDark, textSize * card.height, {card.width / 2, y * card.height}),
           {0.7f * card.width, room * card.height});
}

AdvButton* NMVItem::addStateButton(CardState state, const std::string& picture, const std::string& text, bool down) {
    // A button that is `down` has the pressed picture in both positions, but still passes its taps
    // to tapped_.
    const std::string up = picture + (down ? "_pressed" : "_normal");
    AdvButton* button = AdvButton::create(up, picture + "_pressed", up, down ? 0 : 0.1f, false);
    button->setNineSlice(true);
    button->setSize({buttonWidth * button->size().height, button->size().height});
    button->setPosition({buttonPlace.x * size().width, buttonPlace.y * size().height});
    button->setLabel(text, 0.45f, gameFont(), kTextColorBlueDark, kTextColorBlueDark, {0.9f, 0.9f});
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->addTapCallback([this] {
        // The copy keeps the function alive while it runs, even if it calls setWare() and so
        // replaces tapped_. Before the first setWare() a tap does nothing.
        const auto tapped = tapped_;
        if (tapped) tapped();
    });
    add(button);
    buttons_.push_back(button);
    showOnlyWhen(state, button);
    return button;
}

void NMVItem::addCheckmark(CardState state) {
    checkmark_ = Sprite::fromFrame("nightmenu_checkmark");
    checkmark_->setPosition({buttonPlace.x * size().width, buttonPlace.y * size().height});
    add(checkmark_);
    showOnlyWhen(state, checkmark_);
}

void NMVItem::showOnlyWhen(CardState state, Node* node) {
    // shown_ starts as forSale, so parts added before setWare() appear as for a ware on sale;
    // later ones follow the current state at once.
    parts_.push_back({state, node});
    node->setVisible(state == shown_);
}

void NMVItem::setWare(std::function<CardState()> state, std::function<void()> tapped) {
    // state_ is empty while the new callback is asked for the first time, so an updateButtons()
    // reached from inside it returns at once. `state` itself must not be empty, as it is called
    // unchecked.
    state_ = nullptr;
    tapped_ = std::move(tapped);
    shown_ = state();
    for (const Part& part : parts_) part.node->setVisible(part.state == shown_);
    state_ = std::move(state);
}

void NMVItem::updateButtons() {
    if (!state_) return;
    const CardState now = state_();
    // Without a change nothing is touched, so repeated calls don't restart the checkmark's
    // animation.
    if (now == shown_) return;
    shown_ = now;
    for (const Part& part : parts_) part.node->setVisible(part.state == now);
    if (!checkmark_ || !checkmark_->isVisible()) return;
    checkmark_->setScale(0.3f);
    checkmark_->run(easeOut(Curve::back, scaleTo(0.3f, 1)));
}

AdvButton* NMVItem::actionButton() const {
    // Searches the buttons made by addStateButton() and takes the first visible one. A state that
    // has just a checkmark gives null.
    const auto button =
        std::find_if(buttons_.begin(), buttons_.end(), [](const AdvButton* b) { return b->isVisible(); });
    return button == buttons_.end() ? nullptr : *button;
}

void NMVItem::askForAttention() {
    if (sign_) return;
    sign_ = Sprite::fromFrame("ui/notify_icon");
    sign_->setPosition({size().width - sign_->size().width / 2, size().height - sign_->size().height / 2});
    sign_->setScale(0.5f);
    // One round lasts 2 seconds, the wait included, and ends at the scale of 0.5 it began with, so
    // the loop runs without a jump.
    sign_->run(forever(sequence({scaleTo(1 / 6.0f, 0.575f), scaleTo(0.5f, 0.6f), scaleTo(1 / 6.0f, 0.575f),
                                 scaleTo(0.25f, 0.475f), scaleTo(0.25f, 0.5f), wait(2 / 3.0f)})));
    add(sign_);
    showOnlyWhen(CardState::forSale, sign_);
}

bool NMVItem::needsAttention() const {
    return sign_ && sign_->isVisible();
}

void NMVItem::setExpireTimer(std::uint32_t endTime) {
    if (timer_ || unixTime() >= endTime) return;
    endTime_ = endTime;
    timer_ = addGameLabel(this, "", kTextColorBlueDark, 0.1275f * size().width,
                          {timerPlace.x * size().width, timerPlace.y * size().height});
    timer_->setWrapping(false);
    centre(timer_, {0.7f * size().width, 0.2f * size().height});
    showOnlyWhen(CardState::forSale, timer_);
    countDown();
    schedule("COUNTDOWN_TIMER", 30, [this](float) { countDown(); });
}

void NMVItem::countDown() {
    const auto now = unixTime();
    // Compared before subtracting, because the result is unsigned: 10 seconds after the end, the
    // difference would otherwise turn into a huge time instead of 0.
    timer_->setText(getTimeString(now < endTime_ ? std::uint32_t(endTime_ - now) : 0));
}
