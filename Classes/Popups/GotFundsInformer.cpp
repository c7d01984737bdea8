/*
 * Shows the amount and currency of PlayfabHelper::lastBoughtMoneyPack in a closed box over a
 * darkened screen. init() builds the scene and takes all touches. The first one calls openBox(),
 * which stops the box's breathing, plays the lid's frames and starts the countdown to the node's
 * own removal. Until then the informer stays.
 */
#include "Popups/GotFundsInformer.h"

#include <algorithm>

#include "Content/TextTable.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Stage.h"
#include "Server/PlayfabHelper.h"
#include "Shell/AmountText.h"
#include "Shell/AudioManager.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int dimming = 216;
constexpr float secondsToRead = 4, fadeSeconds = 0.3f;
// Where the gift lies in the box, which swells and shrinks about this point.
constexpr Vec2 boxMiddle{0.5f, 0.334f};

// What the server calls each gift, and how it looks.
constexpr struct {
    const char *currency, *picture;
    bool isMoney;
} gifts[] = {
    {"VM", "ui/doubled_tips", true},
    {"HC", "ui/crescentcoin_pack", true},
    {"ET", "ui/tickets_pack", false},
};

// Stretches one axis while it squeezes the other, with smaller swings each time, for 0.62 seconds,
// and then rests for two. It repeats until openBox() stops it.
Action* breathe() {
    const auto to = [](float seconds, float x, float y) { return scaleTo(seconds, x, y); };
    return forever(
        sequence({easeOut(Curve::sine, to(0.3f, 1.1f, 0.9f)), easeInOut(Curve::sine, to(0.15f, 0.9f, 1.1f)),
                  easeInOut(Curve::sine, to(0.1f, 1.05f, 0.95f)), easeInOut(Curve::sine, to(0.07f, 1, 1)), wait(2)}));
}

}  // namespace

bool GotFundsInformer::init() {
    if (!Node::init()) return false;
    // Opacity is passed down through table_ and box_ too, so that the one fadeOut() in openBox()
    // reaches the whole picture.
    setCascadeOpacity(true);
    const Size screen = stage.visibleSize();
    auto* dark = ColourLayer::create({0, 0, 0, dimming});
    add(dark);

    box_ = Sprite::fromFrame("pizzabox_gotfunds/Box_bottom");
    const Size size = box_->size();
    table_ = Node::create();
    table_->setCascadeOpacity(true);
    table_->setPosition(screen * 0.5f);
    // Shrinks a box that is too tall but doesn't enlarge a small one: 1000 high on a screen of
    // 900, it gets 0.81. This scale and the later move belong to table_, so they don't clash with
    // the scaling actions on box_.
    table_->setScale(std::min(1.0f, 0.9f * screen.height / size.height));
    add(table_);
    box_->setAnchor(boxMiddle);
    box_->setCascadeOpacity(true);
    box_->run(breathe());
    table_->add(box_);
    buildGift();
    // The lid comes after the gift so as to cover it. lid_ ends up as the last part, Box_close_04,
    // which is the one openBox() animates.
    for (const char* part : {"Box_lip", "Box_close_04"}) {
        lid_ = Sprite::fromFrame(std::string("pizzabox_gotfunds/") + part);
        lid_->setPosition(size * 0.5f);
        box_->add(lid_);
    }

    TouchListener everything;
    everything.began = [this](Touch&) {
        openBox();
        return true;
    };
    everything.swallow = true;
    listen(std::move(everything));
    return true;
}

void GotFundsInformer::buildGift() {
    // Read while the informer is being built, so the pack must be stored before create().
    const auto& [amount, currency] = PlayfabHelper::lastBoughtMoneyPack;
    const auto gift =
        std::find_if(std::begin(gifts), std::end(gifts), [&](const auto& each) { return each.currency == currency; });
    const bool known = gift != std::end(gifts);
    const Size size = box_->size();
    const Vec2 middle{boxMiddle.x * size.width, boxMiddle.y * size.height};

    // Stays 0 for a currency that isn't in the table: the number and caption then close up around
    // the middle, without a picture.
    float half = 0;
    if (known) {
        Sprite* picture = Sprite::fromFrame(gift->picture);
        picture->setPosition(middle);
        half = picture->size().height / 2;
        box_->add(picture);
    }
    // `known` is tested first because `gift` may be the end of the table, which mustn't be read.
    Label* number = gameLabel(known && gift->isMoney ? getMoneyString(amount, true) : std::to_string(amount),
                              kTextColorGreenDeep, true);
    number->setFontSize(0.125f * size.width);
    number->setPosition(middle - Vec2(0, 0.45f * number->size().height + half));
    box_->add(number);

    Label* caption = addGameLabel(box_, I18N::_x("You just got:", "You just got: coins number"), kTextColorBrown,
                                  0.1f * size.width, middle);
    caption->setWrapping(false);
    caption->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    caption->setOverflow(Label::Overflow::shrink);
    caption->setTextBox({0.55f * size.width, 0.1f * size.height});
    caption->setPosition(middle + Vec2(0, caption->size().height + half));
}

void GotFundsInformer::openBox() {
    // Later touches still arrive here but mustn't start the actions again.
    if (std::exchange(opened_, true)) return;
    box_->stopAll();
    box_->run(easeOut(Curve::sine, scaleTo(0.1f, 1)));
    // Moves the box down: the opening lid needs room above.
    table_->run(easeInOut(Curve::sine, moveBy(0.3f, {0, -0.16f * stage.visibleSize().height})));
    const std::string lid = "pizzabox_gotfunds/Box_close_0";
    lid_->run(sequence({animate({lid + "4", lid + "3", lid + "2", lid + "1"}, 0.1f),
                        call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/Receiving Money"); })}));
    run(sequence({wait(secondsToRead), fadeOut(fadeSeconds), removeSelf()}));
}
