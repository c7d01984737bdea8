/*
 * Shows the daily quest on a small device and passes taps on to the counter's screen.
 * updateTabletInfo() does the main work: it clears the device, chooses between news, progress and
 * an empty display, and compares the quest's amount with lastAmount_ to animate only a change. It
 * runs on creation, on entering the stage and when the owner calls it. A tap opens something only
 * after both setCounterScreen() and show(true).
 */
#include "Shop/CounterQuestTablet.h"

#include "Content/Decoration.h"
#include "Content/TextTable.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Text/Label.h"
#include "Quests/QuestManager.h"
#include "Shell/AmountText.h"
#include "Shell/GameEvents.h"
#include "Shop/CounterScreen.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PointingHand.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {

// Only the figure that floats up in showReward(). Nothing is paid here.
constexpr int rewardCents = 2000;
constexpr int lastDayWithHand = 7;
constexpr float newsHop = 7;

struct QuestPicture {
    QuestType type;
    const char* picture;
    float scale;
};
constexpr QuestPicture questPictures[] = {{QuestType::EARN_TIP, "TipJar_06", 0.8f},
                                          {QuestType::OVEN_BOOSTER, "ZaVid/zavid_oil_booster", 0.7f}};
constexpr QuestPicture otherQuests{QuestType::NONE, "ZaVid/zavid_pizza", 1};

// A type without an entry in the table, such as NONE, gets the general picture, so a new type
// works without one.
const QuestPicture& pictureOf(QuestType type) {
    for (const QuestPicture& each : questPictures)
        if (each.type == type) return each;
    return otherQuests;
}

// For quests and the story a negative number counts as news too, for the others only a positive
// one.
bool hasNews() {
    GameManager* game = GameManager::getInstance();
    return game->getPieChartNotifications() > 0 || game->getDoRereNotifications() > 0 ||
           game->getQuestNotifications() != 0 || game->getAchievementNotifications() > 0 ||
           game->getStoryNotifications() != 0;
}

}  // namespace

CounterQuestTablet* CounterQuestTablet::create() {
    return make<CounterQuestTablet>();
}

bool CounterQuestTablet::init() {
    QuestManager* quests = QuestManager::getInstance();
    // Makes sure there is a quest before its amount is read below.
    if (!quests->getQuestExists()) quests->createQuest(QuestType::NONE);
    setCascadeOpacity(true);

    device_ = Sprite::fromFrame("ZaVid/zavid_device");
    const Size size = device_->size();
    setSize(size);
    // The foot is the fixed point when the device wiggles or is squashed. updateTabletInfo() sets
    // the same height again and must match.
    device_->setAnchor({0.5f, 0});
    device_->setY(-size.height / 2);
    device_->setCascadeOpacity(true);
    add(device_);
    const auto onScreen = [&](const std::string& picture, float x, float y) {
        Sprite* sprite = Sprite::fromFrame(picture);
        sprite->setPosition({x * size.width, y * size.height});
        sprite->setCascadeOpacity(true);
        device_->add(sprite);
        return sprite;
    };
    icon_ = onScreen(otherQuests.picture, 0.51f, 0.63f);
    banner_ = onScreen("ZaVid/zavid_banner", 0.49f, 0.31f);
    progress_ = addGameLabel(banner_, "", kTextColorBrown, 0.7f * banner_->size().height,
                             {0.52f * banner_->size().width, 0.58f * banner_->size().height});
    progress_->setRotation(3);
    tick_ = onScreen("ZaVid/zavid_check_mark", 0.53f, 0.64f);
    tick_->run(pulse());
    badge_ = onScreen("ZaVid/zavid_task", 0.51f, 0.54f);

    changeCase();
    setVisible(false);
    // Set before the first update, so that progress made earlier doesn't count as a change and
    // sets off no squash or reward.
    lastAmount_ = quests->getQuestCurrentAmount();
    updateTabletInfo();

    const Size touched{0.734f * size.width, 0.7f * size.height};
    const Rect field({-touched.width / 2, -touched.height / 2 - 0.082f * size.height}, touched);
    listen(TouchListener{.began =
                             [this, field](Touch& touch) {
                                 if (!isShown() || !field.contains(fromWorld(touch.location()))) return false;
                                 // The touch is used up even if open() does nothing, so it doesn't
                                 // reach what lies behind the tablet.
                                 open("");
                                 return true;
                             },
                         .swallow = true});
    listen(gameEvents::zavidSkinChanged, [this] { changeCase(); });
    listen(gameEvents::openZavidAchievement, [this] {
        if (PlayerProfile::getInstance()->isUpgradeItemActivated("ZaVid")) openAchievement();
    });
    return true;
}

void CounterQuestTablet::onEnter() {
    Node::onEnter();
    // The quest or the news may have changed while the tablet was off the stage.
    updateTabletInfo();
}

void CounterQuestTablet::changeCase() {
    const std::string name = decoration::tabletCase();
    // The new sheet is loaded before the frame is set, and the old one is let go only afterwards,
    // so the device doesn't show a picture from a released sheet. Without a case the name has no
    // prefix and no extra sheet is held.
    auto sheet = name.empty() ? nullptr : std::make_unique<LoadedSheet>(name);
    device_->setFrame((name.empty() ? "" : name + "/") + "ZaVid/zavid_device");
    caseSheet_ = std::move(sheet);
}

void CounterQuestTablet::show(bool tappable) {
    setVisible(true);
    tappable_ = tappable;
}

void CounterQuestTablet::open(const std::string& app) {
    if (tappable_ && screen_) screen_->openTablet(app);
}

void CounterQuestTablet::updateTabletInfo() {
    const QuestManager* quests = QuestManager::getInstance();
    removeHand();
    // A wiggle or squash may be stopped halfway, so rotation, scale and height are put back by
    // hand. Otherwise the device would stay crooked.
    device_->stopAll();
    device_->setRotation(0);
    device_->setScale(1);
    device_->setY(-device_->size().height / 2);
    badge_->stopAll();
    for (Sprite* part : {badge_, tick_, icon_, banner_}) part->setVisible(false);
    // News takes precedence: while there is some, the progress, the tick and the hand stay hidden.
    if (hasNews()) {
        announceNews();
    } else if (quests->getQuestAccepted() && !quests->getQuestCollectedToday()) {
        showProgress();
    }

    const int amount = quests->getQuestCurrentAmount();
    // A rise from 3 to 4 squashes the device, and an unchanged 4 does nothing. A fall to 0 shows
    // the reward only if the total is 0 too, so a new quest that starts at 0 with a goal shows
    // none.
    if (amount == lastAmount_) return;
    lastAmount_ = amount;
    if (amount >= 1) {
        device_->run(squash());
    } else if (quests->getQuestTotalAmount() == 0) {
        showReward();
    }
}

void CounterQuestTablet::announceNews() {
    device_->run(wiggle(newsHop));
    badge_->setVisible(true);
    badge_->setOpacity(255);
    badge_->run(forever(sequence({fadeOut(0.3f), wait(0.2f), fadeIn(0.4f), wait(1.6f)})));
}

void CounterQuestTablet::showProgress() {
    const QuestManager* quests = QuestManager::getInstance();
    const QuestType type = quests->getQuestCurrentType();
    const int amount = quests->getQuestCurrentAmount(), total = quests->getQuestTotalAmount();
    // The division drops the rest: 499 of 500 cents shows as "4/5". The tick depends on the
    // undivided amounts, so it appears only at 500.
    const int unit = type == QuestType::EARN_TIP ? 100 : 1;  // tips are counted in cents
    const QuestPicture& picture = pictureOf(type);
    icon_->setFrame(picture.picture);
    icon_->setScale(picture.scale);
    icon_->setVisible(true);
    banner_->setVisible(true);
    progress_->setText(std::to_string(amount / unit) + "/" + std::to_string(total / unit));
    if (amount < total) return;
    tick_->setVisible(true);
    if (GameManager::getInstance()->getCurrentDay() > lastDayWithHand) return;
    // The device's position is its foot, so half its height leads to its middle.
    hand_ = PointingHand::tapping(device_->position() + Vec2(0, device_->size().height / 2));
    add(hand_, 3);
}

void CounterQuestTablet::showReward() {
    // Asks for the previous type, because the current quest is no longer the collected one. Types
    // other than these three show no amount.
    const QuestType collected = QuestManager::getInstance()->getQuestPreviousType();
    if (collected != QuestType::ANY_PIZZA && collected != QuestType::EARN_TIP && collected != QuestType::OVEN_BOOSTER)
        return;
    device_->run(squash());
    addPlate(floatingAmount(this, getMoneyString(rewardCents, false), kTextColorGreenLight, {},
                            0.1f * device_->size().height));
}

void CounterQuestTablet::removeHand() {
    if (hand_) hand_->removeFromParent();
    hand_ = nullptr;
}
