/*
 * Leads the player out of the night, to the news of the next day, to the title screen or into the
 * question of what to do about his debt. nextStop() makes that choice afresh at every tap, while
 * the button's look follows the funds through the fundsChanged event. The same event makes the
 * button check its errands again, and once none is left it appears for good.
 */
#include "NightShop/NextDayButton.h"

#include <iterator>
#include <string>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "NightShop/NightErrands.h"
#include "NightShop/NightMeasures.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Server/ServerSync.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Store/StoreLayer.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PointingHand.h"
#include "Widgets/PromptLayer.h"

using namespace engine;
using I18N::_x;

namespace {

constexpr float secondsAfterOpening = 1.2f;

constexpr FunnelPointsType pressed[] = {FunnelPointsType::NEXT_DAY_PRESSED, FunnelPointsType::NEXT_DAY_PRESSED_2,
                                        FunnelPointsType::NEXT_DAY_PRESSED_3, FunnelPointsType::NEXT_DAY_PRESSED_4};

// Starts the day over, with its news. Without a backup of that morning the game stays as it is, and the player in debt.
void restartDay() {
    // This has to come first: the event below adds its grants to the restored morning, and
    // restoring afterwards would undo them.
    GameManager::getInstance()->bringMorningBack();
    // Grants again what the server has given since that morning, except money: bringMorningBack() has returned that
    // already.
    events.send(gameEvents::dayClosed);
    GameManager::getInstance()->gotoNewsScene(BroadcastType::regular);
}

}  // namespace

NextStop nextStop(int day) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // Debt is checked before everything else, so neither news nor a new chapter leads past it.
    // Funds of exactly 0 are no debt.
    if (profile->getFunds() < 0) return NextStop::bankruptcy;
    const bool somethingNew = profile->getDraculaCastleJustAcceptedInvitation() ||
                              profile->getChapter3Progress() == chapter3::begins ||
                              PlayfabHelper::getInstance()->awaitsTitle() || ServerSync::getInstance()->awaitsTitle();
    // `||` binds tighter than `?:`, so either condition leads to the title screen. The last day of
    // chapter 1 goes there even if nothing new is waiting.
    return somethingNew || day == GameManager::lastDayOfChapter1 ? NextStop::title : NextStop::news;
}

void showBankruptcy(Node* screen, int day) {
    AudioManager::getInstance()->PlaySoundEffect("Audio/Button Back");
    constexpr char note[] = "Dialog shown if the player does not have enough money to continue playing";
    const bool hasStore = getPlatformCode() != "win32";
    std::string message = hasStore ? _x("Add funds to continue or restart day %d.", note)
                                   : _x("You are a bankrupt! Would you like to restart day %d?", note);
    // The day is filled in after the translation, which is looked up with its %d. For day 5 the
    // English text ends in "restart day 5".
    replace(message, "%d", std::to_string(day));
    PromptLayer* prompt = PromptLayer::create(
        message, hasStore ? _x("Add Funds", "Button label to add funds (goto store menu)") : "",
        _x("Restart",
           "Button label to restart from last day if the player does not have enough money to continue playing"),
        [](bool addFunds) {
            if (addFunds)
                stage.push(StoreLayer::createScene(StoreLayer::fromNight));
            else
                restartDay();
        },
        true, "bankrupt_popup_pig.png", stage.inPoints({720, 620}), 0.8f);
    prompt->setTitle(_x("You are out of funds!",
                        "Title of dialog shown if the player does not have enough money to continue playing"),
                     1.05f, false);
    prompt->show(screen);
}

NextDayButton* NextDayButton::create(const Night& night, float scale) {
    return make<NextDayButton>(night, scale);
}

bool NextDayButton::init(const Night& night, float scale) {
    if (!AdvButton::init("ui/nextday_green_normal", "ui/nextday_green_pressed", "ui/nextday_green_normal", 0.1f))
        return false;
    // day_ must be set before hasToShopFirst() and showFunds() below, which both use it.
    day_ = night.day;
    scale_ = scale;
    const float height = size().height;
    setNineSlice(true);
    setSize({NightMeasures::buttonWidth * height, height});
    setBaseScale(scale);
    setSoundEffect("Audio/Button Back", 1);
    setName("next day");
    addTapCallback([this] { goOn(); });
    waiting_ = hasToShopFirst(day_);
    setVisible(!waiting_);
    showFunds();
    listen(gameEvents::fundsChanged, [this] { refresh(); });
    return true;
}

void NextDayButton::refresh() {
    showFunds();
    // waiting_ goes from true to false once and never back. The button therefore pops in a single
    // time and isn't hidden again, even if a later change of funds makes another errand possible.
    if (!waiting_ || hasToShopFirst(day_)) return;
    waiting_ = false;
    popIn();
}

void NextDayButton::ignoreDoubleTap() {
    setTouchable(false);
    scheduleOnce("touchable", secondsAfterOpening, [this](float) { setTouchable(true); });
}

void NextDayButton::showFunds() {
    const int funds = PlayerProfile::getInstance()->getFunds();
    // funds_ is empty at first and then equals no number, so the call from init() always sets
    // picture and label, even with funds of 0. Later calls go on only if the amount has changed.
    if (funds_ == funds) return;
    funds_ = funds;
    const bool bankrupt = funds < 0;
    const std::string day = "DAY_" + std::to_string(day_);
    Analytics::getInstance()->SendGenericEvent(day + "_ENDED");
    if (bankrupt) Analytics::getInstance()->SendGenericEvent(day + "_FAILED");

    const std::string picture = bankrupt ? "ui/night_bankruptbutton" : "ui/nextday_green";
    setFrames(picture + "_normal", picture + "_pressed", picture + "_normal");
    const std::string text =
        bankrupt
            ? _x("Bankrupt",
                 "Button label to close the pizza shop if the player does not have enough money to continue playing")
            : _x("Next Day", "Button label to continue to the next day");
    setLabel(text, 0.45f, gameFont(), kTextColorBlueDark, kTextColorBlueDark, {0.9f, 0.9f});
    getLabel()->setWrapping(false);
}

void NextDayButton::popIn() {
    // All scales are multiples of scale_. With 0.8 the button starts at 0.52, still hidden, shows
    // after 0.3 seconds, grows to 1.008 and settles at 0.8, which takes 0.68 seconds in all.
    setScale(0.65f * scale_);
    run(sequence({wait(0.3f), show(), easeOut(Curve::quartic, scaleTo(0.15f, 1.26f * scale_)),
                  easeInOut(Curve::sine, scaleTo(0.23f, scale_))}));
    // As a child of the button, the hand stays hidden with it until show() has run.
    add(PointingHand::fromAbove({{}, size()}), 100);
}

void NextDayButton::goOn() {
    GameManager* game = GameManager::getInstance();
    // Asked at the moment of the tap, as funds and story may have changed since the button was
    // made.
    const NextStop stop = nextStop(day_);
    if (stop == NextStop::bankruptcy) return showBankruptcy(nullptr, day_);
    if (stop == NextStop::title) return game->gotoStartScene();
    // Reports the first four days, and only when the way leads to the news: day 4 uses pressed[3],
    // day 5 sends nothing. The lower bound keeps day 0 from reading before the array.
    if (day_ >= 1 && day_ <= int(std::size(pressed))) Analytics::getInstance()->SendFunnelEvent(pressed[day_ - 1]);
    game->gotoNewsScene(BroadcastType::regular);
}
