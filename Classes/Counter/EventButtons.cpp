/*
 * Builds the column of event buttons once, from a static table whose rows say when an offer is on,
 * what a tap does and how much time is left. add() turns a row into a button; a row with a
 * deadline also gets an entry in countdowns_, which a timer checks every 0.4 seconds and drops
 * together with the button. Two rows keep their button in giftBox_ and ranking_, so that it can be
 * revealed, marked or made to pulse later; both are null while their offer is off. Popups and
 * pages rely on what the caller put into screen_.
 */
#include "Counter/EventButtons.h"

#include <algorithm>
#include <cstdint>
#include <numeric>
#include <string>

#include "Content/Chapter3Story.h"
#include "Content/DayTuning.h"
#include "Content/GameManager.h"
#include "Content/SceneFactories.h"
#include "Content/Season.h"
#include "Content/TutorialSystem.h"
#include "Counter/CounterHud.h"
#include "Counter/DayMeters.h"
#include "Counter/DayPreparation.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Popups/WinterEventNotificationView.h"
#include "Profile/PlayerProfile.h"
#include "Quests/Ch3LeaderboardLayer.h"
#include "Quests/GiftBoxView.h"
#include "Server/RemoteConfig.h"
#include "Shell/AmountText.h"
#include "Shell/Clock.h"
#include "Shell/I18N.h"
#include "Widgets/AdvButton.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/NewsMark.h"
#include "Widgets/PromptLayer.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {

constexpr std::int64_t hour = 3600, day = 24 * hour;
// Used for the countdown as well as for the number in the popup's text, so that both agree.
constexpr std::int64_t boosterHours = 24;
constexpr int firstGiftDay = 3;
constexpr int jinglesVisits = 2;  // after this many visits the player has the gift box
constexpr float small = 0.825f;
// The name by which the news mark is found on a button. reveal() looks it up without a null check,
// so it may only be given buttons that addMark() has decorated.
constexpr char mark[] = "new";
constexpr char countdown[] = "COUNTDOWN_TIMER";

// Returns -1 for a date that has passed. Such a date is read as next year's, so whatever is nearly a year away counts
// as passed.
std::int64_t secondsUntil(const char* date) {
    // A deadline that passed an hour ago comes back as 364 days and 23 hours in an ordinary year.
    // That is above the limit, so the result is -1 and the countdown ends.
    const std::int64_t left = timeStampInFuture(RemoteConfig::getStringVar(date)) - unixTime();
    return left > 0 && left <= 364 * day ? left : -1;
}

bool isInvitedToCastle() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    return profile->getDraculaCastleInvited() && !profile->getDraculaCastleCompleted() && seasons::castleEvent.isOpen();
}

bool hasWinterGifts() {
    GameManager* game = GameManager::getInstance();
    return game->getCurrentDay() >= firstGiftDay && seasons::christmas.isOpen() &&
           !game->getAvailableEventItems("CHRISTMAS_19").empty();
}

bool isOnWayToConvention() {
    const int progress = PlayerProfile::getInstance()->getChapter3Progress();
    return progress >= chapter3::invited && progress < chapter3::over;
}

// `width` and `y` are fractions of the button's size, so the text keeps its place on pictures of
// different sizes; `size` is the font size itself.
Label* addText(AdvButton* button, const std::string& text, Colour colour, float size, float width, float y) {
    Label* label = gameLabel(text, colour, true);
    label->setFontSize(size);
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    label->setWrapping(false);
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox({width * button->size().width, 0});
    label->setPosition({0.5f * button->size().width, y * button->size().height});
    button->add(label, 2);
    return label;
}

// Lets the button grow from nothing to its size. Until then it can't be touched: a tap would cut the growing short, and
// `shown` would never be called.
void reveal(AdvButton* button, std::function<void()> shown) {
    const float size = button->getBaseScaleForHoverEffect();
    button->child(mark)->setVisible(false);
    button->setVisible(true);
    button->setTouchable(false);
    button->stopAll();
    button->setScale(0);
    // For this half second nothing else may call stopAll() on the button, as updateGiftBox() and
    // showRankingNews() do: it would stay small and untouchable. Touch comes back before `shown`
    // runs, so `shown` finds a button that is ready for use.
    button->run(sequence({easeOut(Curve::back, scaleTo(0.5f, size)), call([button, shown = std::move(shown)] {
                              button->setTouchable(true);
                              shown();
                          })}));
}

}  // namespace

// ======== The table

struct EventButtons::Offer {
    const char* picture;
    bool (*isOn)();
    void (EventButtons::*tapped)();  // null: only to be looked at
    bool inKitchen = false;          // shown over the kitchen, too
    float scale = 1;
    void (EventButtons::*decorate)(AdvButton*) = nullptr;
    // The member that receives the button, for methods that need it again after init().
    AdvButton* EventButtons::*kept = nullptr;
    // Returns less than 0 when the offer is over. Null: no countdown.
    std::int64_t (*secondsLeft)() = nullptr;
    // Must be set wherever `secondsLeft` is: updateCountdowns() calls it without a check.
    std::string (*write)(std::uint32_t seconds) = nullptr;
};

// The table is built once and stays in memory. Tap callbacks and countdowns_ refer to its rows, so
// callers must not work on a copy. The rows that are on fill the column from top to bottom in this
// order.
const std::vector<EventButtons::Offer>& EventButtons::offers() {
    static const std::vector<Offer> table = {
        {.picture = "ui/extra_tips_icon",
         .isOn = [] { return GameManager::getInstance()->getGiveExtraTips(); },
         .scale = small,
         .decorate = &EventButtons::addPercent,
         .secondsLeft =
             [] {
                 return PlayerProfile::getInstance()->getExtraTipStartedTime() + tuning::extraTipsSeconds - unixTime();
             },
         .write = getCountDownTimeString},
        {.picture = "ui/dracula_event_icon",
         .isOn = isInvitedToCastle,
         .tapped = &EventButtons::tapCastle,
         .inKitchen = true,
         .secondsLeft = [] { return secondsUntil(seasons::castleEvent.end); },
         .write = getTimeString},
        {.picture = "ui/dracula_booster_icon",
         .isOn = hasChalice,
         .tapped = &EventButtons::tapBoosters,
         .secondsLeft =
             [] {
                 // If the castle was completed 23 hours ago, 86400 - 82800 = 3600 seconds are
                 // left. After 24 hours the result falls below 0, which removes the button.
                 return PlayerProfile::getInstance()->getDraculaCastleCompletedTime() + boosterHours * hour -
                        unixTime();
             },
         .write = getShortTimeString},
        {.picture = "ui/giftbox_icon",
         .isOn = [] { return seasons::beforeChristmas.isOpen(); },
         .tapped = &EventButtons::tapWinterNotice,
         .inKitchen = true,
         .secondsLeft = [] { return secondsUntil(seasons::christmas.start); },
         .write = getTimeString},
        {.picture = "ui/giftbox_icon",
         .isOn = hasWinterGifts,
         .tapped = &EventButtons::openGiftBoxView,
         .decorate = &EventButtons::addMark,
         .kept = &EventButtons::giftBox_,
         .secondsLeft = [] { return secondsUntil(seasons::christmas.end); },
         .write = getTimeString},
        {.picture = "ui/doruziv_icon",
         .isOn = isOnWayToConvention,
         .tapped = &EventButtons::tapRanking,
         .scale = small,
         .decorate = &EventButtons::addMark,
         .kept = &EventButtons::ranking_},
    };
    return table;
}

// ======== The column

EventButtons* EventButtons::create(CounterHud* hud, Screen screen) {
    return make<EventButtons>(hud, std::move(screen));
}

bool EventButtons::init(CounterHud* hud, Screen screen) {
    if (!Node::init()) return false;
    hud_ = hud;
    hud_->add(this);
    screen_ = std::move(screen);
    next_ = hud_->belowMenu();
    // Each offer is asked only here. One that begins later gets no button in this column, while
    // one that ends is taken away by its countdown.
    for (const Offer& offer : offers())
        if (offer.isOn()) add(offer);
    // Fills the labels at once instead of after the first 0.4 seconds. It may already remove a
    // button whose time is up, so giftBox_ has to be checked for null after this.
    updateCountdowns();
    schedule(countdown, 0.4f, [this](float) { updateCountdowns(); });

    const PlayerProfile* profile = PlayerProfile::getInstance();
    updateGiftBox();
    // Must follow updateGiftBox(), which ignores a hidden button. Until the player has had enough
    // visits the box stays hidden but keeps its place in the column, and revealGiftBox() shows it.
    if (giftBox_) giftBox_->setVisible(profile->getSpecialCharacterCounter("Jingles") >= jinglesVisits);
    if (!ranking_) return true;
    // The numbers 1 to 9 in random order. They are shuffled here and not on each tap, so that the
    // ranking looks the same whenever it is opened.
    rivals_.resize(9);
    std::iota(rivals_.begin(), rivals_.end(), 1);
    std::shuffle(rivals_.begin(), rivals_.end(), Random());
    // At the step `invited` itself the button exists but is hidden, until revealRanking() lets it
    // grow.
    ranking_->setVisible(profile->getChapter3Progress() > chapter3::invited);
    ranking_->child(mark)->setVisible(false);
    if (profile->getChapter3PlayerLastCheckedRanking() != profile->getChapter3Ranking()) showRankingNews();
    return true;
}

// next_ is the upper edge of the free space. A picture 100 high at scale 0.825 takes 82.5: its
// centre goes 41.25 below next_, and next_ moves down by 82.5 plus the gap. Hidden buttons take up
// space, too, so nothing shifts when they are revealed.
void EventButtons::add(const Offer& offer) {
    AdvButton* button = AdvButton::create(offer.picture, offer.picture, offer.picture, 0.04f, false);
    button->enableHoverEffect(false);
    button->setBaseScale(offer.scale);
    const float height = offer.scale * button->size().height;
    button->setPosition(next_ - Vec2(0, height / 2));
    next_.y -= height + hud_->gap();
    if (offer.tapped) {
        button->setSoundEffect("Audio/Button Forward", 0.75f);
        button->addTapCallback([this, &offer] { (this->*offer.tapped)(); });
    }
    // The mark has to exist before init() goes on to look for it on the kept buttons.
    if (offer.decorate) (this->*offer.decorate)(button);
    if (offer.kept) this->*offer.kept = button;
    if (offer.secondsLeft) {
        Sprite* plate = Sprite::fromFrame("ui/countdown_plate");
        plate->setPosition({button->size().width / 2, 0.1f * button->size().height});
        button->add(plate, 1);
        Label* label = addText(button, "", Colour::white, 0.75f * plate->size().height, 0.85f, 0.1f);
        countdowns_.push_back({button, label, &offer});
    }
    (offer.inKitchen ? static_cast<Node*>(this) : hud_->shopOnly())->add(button);
}

// The button and its entry must go in the same step, or the next tick would use a button that has
// been removed. Exactly 0 seconds still counts as running.
void EventButtons::updateCountdowns() {
    std::erase_if(countdowns_, [this](const Countdown& counting) {
        if (!counting.button->isTouchable()) return false;  // it is still growing, and a lesson waits for it
        const std::int64_t left = counting.offer->secondsLeft();
        if (left >= 0) {
            counting.label->setText(counting.offer->write(std::uint32_t(left)));
            return false;
        }
        // The other methods test giftBox_ for null to learn whether there is a box, so it must not
        // outlive the button. The ranking needs no such line, as its row has no countdown.
        if (counting.button == giftBox_) giftBox_ = nullptr;
        counting.button->removeFromParent();
        return true;
    });
}

// ======== The offers

void EventButtons::addPercent(AdvButton* button) {
    const std::string text = I18N::_x("+%d%%", "%d is extra tip amount as update reward, initialy was set to 50");
    const Size size = button->size();
    addGameLabel(button, withNumber(text, tuning::extraTipsPercent), Colour::white, 0.3f * size.height,
                 {0.5f * size.width, 0.42f * size.height})
        ->setShadow(kTextColorBrown, {0, -3});
}

void EventButtons::addMark(AdvButton* button) {
    addNewsMark(button, {0.1f, 0.7f})->setName(mark);
}

// Only the popup's closing lets the day go on, so the callback is set before the popup is shown.
void EventButtons::open(PopupView* popup) {
    setStill(screen_.layer, true);
    popup->whenClosed([this] { setStill(screen_.layer, false); });
    popup->show(screen_.layer);
}

void EventButtons::tapCastle() {
    // Without a factory for the castle's entry the tap does nothing, and the day isn't stopped.
    if (const auto& entry = sceneFactories().castleEntry) open(entry());
}

void EventButtons::tapBoosters() {
    const std::string text = I18N::_x(
        "Dracula has lent you these magical items as a Halloween Gift, but only for %d hours! Use them before they "
        "disappear!",
        "Description in Halloween booster prizes popup, %d is time in hours.");
    const Size size = stage.inPoints({760, 640});
    open(PromptLayer::create(withNumber(text, int(boosterHours)), I18N::__("Okay"), "", nullptr, true,
                             "dracula_boosters.png", size, 0.9f));
}

void EventButtons::tapWinterNotice() {
    open(WinterEventNotificationView::create());
}

void EventButtons::openGiftBoxView() {
    // Keeps the lesson's pointing hand out of the screenshot behind the page.
    TutorialSystem* lesson = TutorialSystem::getInstance();
    if (lesson->getState() == TutorialSystem::giftBox) lesson->removeStateNodes();
    // The gift may have been taken on the page, so the mark and the pulse are worked out again
    // when it closes.
    openGiftBox([this] { updateGiftBox(); });
    screen_.giftBoxOpened();
}

void EventButtons::tapRanking() {
    ranking_->child(mark)->setVisible(false);
    ranking_->stopAll();
    // Stopping the pulse can leave the button at any size in between, hence the reset to the scale
    // from its row.
    ranking_->setScale(small);
    stage.push(Ch3LeaderboardLayer::createScene(rivals_, screen_.backdrop()));
}

// ======== Gift box and ranking

void EventButtons::updateGiftBox() {
    // A hidden box is left alone; revealGiftBox() calls this again once the box is visible.
    if (!giftBox_ || !giftBox_->isVisible()) return;
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // If the last gift was taken on day 12, nothing waits for the rest of day 12, and the mark
    // returns on day 13.
    const bool waits = profile->getLastXmasGiftDay() < profile->getCurrentDay();
    giftBox_->child(mark)->setVisible(waits);
    // Ends the previous pulse first: this method runs repeatedly, and pulses would pile up.
    giftBox_->stopAll();
    giftBox_->setScale(1);
    if (waits) giftBox_->run(pulse());
}

void EventButtons::revealGiftBox(std::function<void()> shown) {
    if (!giftBox_) return;
    // reveal() has hidden the mark and stopped the pulse, so both are restored before `shown` is
    // called. `shown` may be empty.
    reveal(giftBox_, [this, shown = std::move(shown)] {
        updateGiftBox();
        if (shown) shown();
    });
}

// Doesn't report to giftBoxOpened and doesn't refresh the button: openGiftBoxView() adds both for
// a tap, other callers have to do it in their own way.
void EventButtons::openGiftBox(std::function<void()> closed) {
    const DayMeters* meters = screen_.meters;
    stage.push(
        GiftBoxView::createScene(meters->coinsPlace(), meters->moneyPlace(), std::move(closed), screen_.backdrop()));
}

void EventButtons::revealRanking() {
    if (ranking_) reveal(ranking_, [this] { showRankingNews(); });
}

void EventButtons::showRankingNews() {
    if (!ranking_) return;
    ranking_->child(mark)->setVisible(true);
    ranking_->stopAll();
    ranking_->setScale(small);
    // The pulse gets the reduced scale, or the button would swing around its full size.
    ranking_->run(pulse(small));
}
