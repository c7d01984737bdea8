/*
 * Builds one offer of the store: a picture of the goods, the amount above it and a button below.
 * No countdown is stored anywhere. A timer calls refresh(), which works out the remaining wait
 * from the profile's timestamp and the clock, then hands over to showReady() or showWait(). Both
 * remember in `shown_` which look the button has, so that its caption and icon are rebuilt only
 * when the look changes.
 */
#include "Store/ShopViewItem.h"

#include <cstdio>

#include "Profile/PlayerProfile.h"
#include "Shell/Clock.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/SponsorVideo.h"

using namespace engine;

namespace {

// All relative to the frame's width.
constexpr float smallHeight = 0.77f, fullHeight = 1.585f, titleHeight = 0.208f, pictureBottom = 0.324f;
constexpr Colour buttonColour{96, 30, 61};
constexpr int faint = 128;  // an opacity
constexpr char videoIcon[] = "Store/shopadbutton_vidicon";

}  // namespace

ShopViewItem* ShopViewItem::create(const std::string& title, const std::string& picture, std::function<void()> pressed,
                                   bool small) {
    return make<ShopViewItem>(title, picture, std::move(pressed), small);
}

bool ShopViewItem::init(const std::string& title, const std::string& picture, std::function<void()> pressed,
                        bool small) {
    if (!Button::init("Store/shopitem", "Store/shopitem", "")) return false;
    // The width comes from the frame's picture and has to be read before setSize(); all other
    // measures follow from it.
    const float width = size().width;
    setNineSlice(true);
    setSize({width, width * (small ? smallHeight : fullHeight)});
    const float height = size().height;

    auto* goods = Sprite::fromFrame(picture);
    // Centres the goods between the button's area and the title. A small item 100 wide is 77 high:
    // the free space runs from 32.4 to 77 - 20.8 = 56.2, so the middle is at 44.3.
    goods->setPosition({width / 2, (pictureBottom * width + height - titleHeight * width) / 2});
    add(goods);
    addTitle(title);

    button_ = AdvButton::create("Store/shopbutton_normal", "Store/shopbutton_pressed", "Store/shopbutton_normal", 0.1f,
                                false);
    button_->setPosition({width / 2, 0.19f * width});
    button_->setSoundEffect("Audio/Button Forward", 0.75f);
    button_->setName("watch");
    button_->setCascadeOpacity(true);
    // Refreshes right after the press, so that a change made by `pressed` shows at once and not at
    // the timer's next run.
    button_->addTapCallback([this, pressed = std::move(pressed)] {
        pressed();
        refresh();
    });
    add(button_);
    schedule("countdown", 0.5f, [this](float) { refresh(); });
    // Without this call the button would have no caption until the timer first runs.
    refresh();
    return true;
}

// The amount with its banknote, centred together.
void ShopViewItem::addTitle(const std::string& title) {
    const float width = size().width, band = titleHeight * width;
    auto* icon = Sprite::fromFrame("ui/money_icon");
    Label* label = addGameLabel(this, title, kTextColorGreenDeep, 0.8f * band, {});
    label->setWrapping(false);
    const float space = 0.2f * icon->size().width;
    // Half of what icon, space and label leave free. With a width of 200, an icon of 20, a space
    // of 4 and a label of 56, `left` is 60: the label runs from 84 to 140, and 60 remain on the
    // right too. The label's width must be final by now, hence no wrapping.
    const float left = (width - icon->size().width - space - label->size().width) / 2, y = size().height - 0.68f * band;
    icon->setPosition({left + icon->size().width / 2, y});
    label->setAnchor({0, 0.5f});
    label->setPosition({left + icon->size().width + space, y});
    add(icon);
}

void ShopViewItem::addBanner(const std::string& text) {
    if (banner_) banner_->removeFromParent();
    banner_ = Sprite::fromFrame("Store/banner");
    const Size size = banner_->size();
    constexpr float fold = 0.047f;
    // The anchor puts the fold on the item's left edge, so 4.7% of the ribbon's width sticks out
    // to the left.
    banner_->setAnchor({fold, 0.5f});
    banner_->setPosition({0, 0.315f * this->size().height});
    add(banner_, 2);
    Label* label = addGameLabel(banner_, text, Colour::white, 0, {fold * size.width, 0.55f * size.height}, {0, 0.5f});
    label->setWrapping(false);
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox({0.9f * size.width, 0.75f * size.height});
    label->setShadow(kTextColorPupleMedium, {0, -0.05f * size.height});
}

void ShopViewItem::refresh() {
    // With a video watched at 1000 and the clock at 1100, 200 seconds are left, shown as 03:20.
    // Exactly 300 seconds after the video `left` is 0 and the button still waits; one second later
    // it is ready.
    const std::int64_t left = PlayerProfile::getInstance()->getRewardedVideoTimer() + waitSeconds - unixTime();
    // Longer than `waitSeconds`: the phone's date was ahead when the last video was watched.
    if (left < 0 || left > waitSeconds)
        showReady();
    else
        showWait(left);
}

// Whether a video is there can change while the look stays the same. So the button's state is set
// on each call, before the early return that spares the caption and icon.
void ShopViewItem::showReady() {
    const bool isThere = SponsorVideo::isReady();
    button_->setEnabled(isThere);
    button_->setOpacity(isThere ? 255 : faint);
    if (shown_ == Shown::ready) return;
    shown_ = Shown::ready;
    button_->setLabel(I18N::_x("Watch", "Label for a watch rewarded video button in Shop menu"), 0.45f, gameFont(),
                      buttonColour, buttonColour, {0.9f, 0.9f});
    button_->setIcon(videoIcon, videoIcon, -0.05f);
}

// refresh() passes 0 to 300 seconds, so two digits for the minutes are enough. After the first
// call only the text changes.
void ShopViewItem::showWait(std::int64_t seconds) {
    char text[32];
    std::snprintf(text, sizeof text, "%02d:%02d", int(seconds / 60), int(seconds % 60));
    if (shown_ == Shown::wait) return button_->getLabel()->setText(text);
    shown_ = Shown::wait;
    button_->setEnabled(false);
    // showReady() may have left the button faint; the countdown should be easy to read.
    button_->setOpacity(255);
    button_->removeIcon();
    button_->setLabel(text, 0.5f, gameFont(), kTextColorPurpleDark, kTextColorPurpleDark, {0.9f, 0.9f});
}
