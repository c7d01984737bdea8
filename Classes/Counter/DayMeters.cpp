/*
 * Builds the meters on the HUD and changes them when the counter reports a new mood, patience or
 * coins. Money and coins have meter widgets of their own; patience is a face and a label on one
 * frame. Flying coins live in the running scene, above everything, and reach the profile through
 * `receiveCoin` as they land. The tablet is optional, so its methods return early when it wasn't
 * built.
 */
#include "Counter/DayMeters.h"

#include <algorithm>
#include <array>
#include <string>

#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Counter/CounterHud.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Widgets/AdvButton.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {

constexpr int aboveEverything = 1000;
// In the order of the moods: `showMood` uses its argument as the index here, so 1 picks the second
// face.
constexpr std::array faces = {"Counter/UI2_happiness_happy", "Counter/UI2_happiness_meh", "Counter/UI2_happiness_mad"};

std::string tabletPicture() {
    // Gives the common start of the tablet's frame names. A design adds its own folder in front;
    // without one the name starts at "ui/", with no stray slash.
    const std::string design = decoration::tabletCase();
    return design + (design.empty() ? "" : "/") + "ui/kitchen_zavid_";
}

bool hasTabletNews() {
    GameManager* game = GameManager::getInstance();
    return game->getPieChartNotifications() > 0 || game->getDoRereNotifications() > 0 ||
           game->getQuestNotifications() > 0 || game->getAchievementNotifications() > 0;
}

Vec2 middle(const Node* node) {
    return node->toWorld(node->size() * 0.5f);
}

}  // namespace

DayMeters* DayMeters::create(CounterHud* hud, Taps taps) {
    return make<DayMeters>(hud, std::move(taps));
}

bool DayMeters::init(CounterHud* hud, Taps taps) {
    if (!Node::init()) return false;
    hud->add(this);
    addPatience(hud);
    money_ = MoneyMeter::create();
    money_->onTap(std::move(taps.money));
    hud->addRight(money_);
    coins_ = CoinMeter::create();
    coins_->onTap(std::move(taps.coins));
    hud->addRight(coins_);
    // Without this upgrade `tablet_` and `tabletNews_` stay null for as long as these meters
    // exist, since nothing else calls `addTablet`.
    if (PlayerProfile::getInstance()->isUpgradeItemActivated("ZaVid")) addTablet(hud, std::move(taps.tablet));
    return true;
}

// ======== Patience

void DayMeters::addPatience(CounterHud* hud) {
    Sprite* frame = Sprite::fromFrame("Counter/UI2_happiness_frame");
    hud->addLeft(frame);
    yieldToTouch(frame);
    face_ = Sprite::fromFrame(faces[0]);
    face_->setAnchor({});
    frame->add(face_);
    const Size plate = frame->size();
    patience_ = addGameLabel(frame, "100%", kTextColorPinkLight, closeTextFactor() * 0.45f * face_->size().height,
                             {0.74f * plate.width, 0.57f * plate.height});
    patience_->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    patience_->setOverflow(Label::Overflow::shrink);
    patience_->setTextBox({0.44f * plate.width, 0});
    patience_->setShadow(kTextColorBrown, {0, -4});
}

void DayMeters::showMood(int mood) {
    // The lower bound is tested before the cast, which would turn -1 into a huge index.
    if (mood >= 0 && mood < int(faces.size())) face_->setFrame(faces[std::size_t(mood)]);
}

void DayMeters::showPatience(float left) {
    // The cast cuts the fraction off, so 0.999 shows as 99%; the full 100% needs a whole 1.
    patience_->setText(std::to_string(int(left * 100)) + "%");
}

// ======== Coins

void DayMeters::flyCoins(int count, Vec2 from) {
    Scene* screen = stage.runningScene();
    // Both ends of the way are in world space. Only the starting position is converted for the
    // scene, further down.
    const Vec2 way = middle(coins_->getLabel()) - from;
    for (int i = 0; i < count; ++i) {
        // Spreads the arrivals, the more so the longer the way up or down. For half the screen's
        // height the random part is at most 0.001 * 399 * 0.5, so a coin takes between 0.8 and
        // about 1 second.
        const float seconds = 0.8f + 0.001f * float(engine::randomBelow(400)) * std::abs(way.y) / screen->size().height;
        Sprite* coin = Sprite::fromFrame("ui/achievement/coin");
        coin->setPosition(screen->fromWorld(from));
        screen->add(coin, aboveEverything);
        // Two movements run side by side: an even one across and an eased one up or down, which
        // together bend the path into a curve. They share `seconds`, so both end at the meter.
        coin->run(moveBy(seconds, {way.x, 0}));
        coin->run(sequence(
            {easeOut(Curve::quartic, moveBy(seconds, {0, way.y})), call([this] { receiveCoin(); }), removeSelf()}));
    }
}

void DayMeters::receiveCoin() {
    PlayerProfile::getInstance()->addCoins(1);
    coins_->updateMeter();
    Label* label = coins_->getLabel();
    // Coins may land faster than the label shrinks back. Stopping the old animation lets each coin
    // start a new pulse from 1.2, with no two scalings at work at once.
    label->stopAll();
    label->setScale(1.2f);
    label->run(scaleTo(0.1f, 1));
}

Vec2 DayMeters::coinsPlace() const {
    return coins_->position();
}

Vec2 DayMeters::moneyPlace() const {
    return money_->position();
}

// ======== The tablet

void DayMeters::addTablet(CounterHud* hud, std::function<void()> tapped) {
    const std::string picture = tabletPicture();
    tablet_ = AdvButton::create(picture + "button", picture + "button_pressed", picture + "button", 0.1f, false);
    tablet_->setSelectAnimationType(AdvButton::AnimationType::shrink);
    tablet_->setPosition(tablet_->size() * 0.5f);
    tablet_->addTapCallback(std::move(tapped));
    hud->kitchenOnly()->add(tablet_);
    tabletNews_ = Sprite::fromFrame(picture + "notification");
    tabletNews_->setPosition(tablet_->size() * 0.5f);
    tablet_->add(tabletNews_);
    updateTabletNews();
}

void DayMeters::updateTabletNews() {
    if (!tablet_) return;
    const bool news = hasTabletNews();
    tabletNews_->setVisible(news);
    // A wiggle may be cut off in mid-swing, so the button is set upright before it rests or starts
    // again. This also keeps repeated calls from piling up wiggles.
    tablet_->stopAll();
    tablet_->setRotation(0);
    if (news) tablet_->run(wiggle());
}

void DayMeters::updateTabletCase() {
    if (!tablet_) return;
    const std::string picture = tabletPicture();
    tablet_->setFrames(picture + "button", picture + "button_pressed", picture + "button");
    tabletNews_->setFrame(picture + "notification");
}
