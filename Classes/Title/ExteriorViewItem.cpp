/*
 * Builds one card of the shop front's menu: a framed icon with a price below it that gives way to
 * a check mark. The card decides nothing about money or ownership. It hands each finished tap to
 * the callback it was made with, and shows what its owner tells it through setSelected and
 * setPurchased.
 */
#include "Title/ExteriorViewItem.h"

#include "Engine/Stage/Stage.h"
#include "Engine/Text/Label.h"
#include "Shell/AudioManager.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

ExteriorViewItem* ExteriorViewItem::create(const InteriorItem& item, Callback tapped) {
    return make<ExteriorViewItem>(item, std::move(tapped));
}

bool ExteriorViewItem::init(const InteriorItem& item, Callback tapped) {
    if (!Button::init("ui/pink-round-rect", "", "")) return false;
    item_ = item;
    const Size size = stage.inPoints({140, 190});
    setNineSlice(true);
    setSize(size);
    setAnchor({0, 0.5f});

    // The icon sits in a square as wide as the card, at its top: on a card of 140 by 190 its
    // centre is at 70, 120.
    const Vec2 middle{size.width / 2, size.height - size.width / 2};
    Sprite* icon = Sprite::fromFrame("exterior/icons/" + item.sprite);
    // Both frames take their size from the same picture, so the selection frame exactly covers the
    // plain one. It is added after the icon and therefore lies on top of it.
    const auto addFrame = [&](const char* picture) {
        NineSlice* frame = NineSlice::fromFrame(picture);
        frame->setPreferredSize(icon->size() + frames.get("ui/rect-frame-t1")->size() * 0.25f);
        frame->setPosition(middle);
        add(frame);
        return frame;
    };
    const Size frame = addFrame("ui/rect-frame-t1")->size();
    icon->setPosition(middle);
    add(icon);
    selection_ = addFrame("ui/selection-frame");
    selection_->setVisible(false);

    const Vec2 below{size.width / 2, 0.15f * size.height};
    // Prices are in cents and the division drops the rest: 1250 is shown as $12.
    Label* price = addGameLabel(this, "$" + std::to_string(item.price / 100), kTextColorBrown, 0, below);
    price->setWrapping(false);
    price->setTextBox({0.9f * size.width, 0.8f * (size.height - frame.height)});
    price->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    price->setOverflow(Label::Overflow::shrink);
    price_ = price;
    tick_ = Sprite::fromFrame("ui/small-green-check-mark");
    tick_->setPosition(below);
    add(tick_);
    // Needs both tick_ and price_, so it comes after they are built.
    setPurchased(false);

    onTouch([this, tapped = std::move(tapped)](Ref*, TouchPhase phase) {
        if (phase == TouchPhase::began) AudioManager::getInstance()->PlaySoundEffect("Audio/Button Forward");
        if (phase == TouchPhase::ended) tapped(this, item_);
    });
    return true;
}

void ExteriorViewItem::setPurchased(bool purchased) {
    tick_->setVisible(purchased);
    price_->setVisible(!purchased);
}
