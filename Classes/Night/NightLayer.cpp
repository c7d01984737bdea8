/*
 * Turns the flags into a Night, settles the day if it is a real night, and builds the screens from
 * the result. After that, control goes back and forth: the receipt's callback leads to openShop(),
 * the shop's callback back to the receipt, and showReceipt() makes sure that just one of the two
 * is visible. The decoration menu has no receipt and receipt_ stays null there, so showReceipt()
 * is for real nights only.
 */
#include "Night/NightLayer.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "Content/Backdrop.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Night/DayAccounts.h"
#include "NightShop/NextDayButton.h"
#include "Pizza/Pizza.h"
#include "Popups/GotFundsInformer.h"
#include "Popups/RateUsLayer.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

constexpr int popupsZ = 100;
constexpr FunnelPointsType shopOpened[] = {
    FunnelPointsType::GOTO_SHOP_SCREEN_PRESSED, FunnelPointsType::GOTO_SHOP_SCREEN_PRESSED_2,
    FunnelPointsType::GOTO_SHOP_SCREEN_PRESSED_3, FunnelPointsType::GOTO_SHOP_SCREEN_PRESSED_4};

}  // namespace

Scene* NightLayer::createScene(int flags, const DayResultsType& results) {
    return Scene::with(create(flags, results));
}

NightLayer* NightLayer::create(int flags, const DayResultsType& results) {
    return make<NightLayer>(results, flags);
}

Scene* NightLayer::createDecorationScene(int flags) {
    return Scene::with(createDecorationMenu(flags));
}

NightLayer* NightLayer::createDecorationMenu(int flags) {
    return create(flags, {});
}

bool NightLayer::init(const DayResultsType& results, int flags) {
    if (!Layer::init()) return false;
    night_.decorationOnly = flags & decorationMenu;
    // The two origins count only together with `decorationMenu`; without it they are ignored.
    night_.fromCounter = night_.decorationOnly && (flags & openedFromCounter);
    night_.fromTitle = night_.decorationOnly && (flags & openedFromTitle);
    night_.results = results;
    const int today = PlayerProfile::getInstance()->getCurrentDay();
    // From the title the shop belongs to the evening before: if today is day 8, the night is that
    // of day 7. From the counter it is today's. For a real night closeDay() sets the day anew.
    night_.day = night_.fromTitle ? std::max(1, today - 1) : today;
    // Closing the day brings in money that the server has granted meanwhile: a popup tells the player.
    listen(gameEvents::gotFundsInform, [this] {
        // When a store covers the decoration menu, the store shows what was granted.
        if (isRunning() || !night_.decorationOnly) add(GotFundsInformer::create(), popupsZ);
    });
    // Has to come after listen(), or the news of granted money would be missed, and before the
    // children are created, because they are given night_ with its final day and results. The
    // layer isn't running yet at this moment, which is why the listener above lets a real night
    // through without that condition.
    if (!night_.decorationOnly) closeDay();

    addBackdrop(this, night_.decorationOnly ? "titlescreen_backdrop.png" : "nightexterior.png");
    add(hud_ = NightHud::create(night_, [this] { goBack(); }), 2);
    add(shop_ = NightShop::create(night_, [this] { showReceipt(true); }), 1);
    if (!night_.decorationOnly) {
        add(receipt_ = ReceiptScreen::create(night_, [this] { openShop(); }));
        showReceipt(true);
    }

    AudioManager* audio = AudioManager::getInstance();
    audio->setMusicVolume(PlayerProfile::getInstance()->getMusicEnabled() ? 1 : 0);
    // The decoration menu leaves the music as it is, as does a night on which the player listens
    // to music of his own.
    if (!night_.decorationOnly && !isOtherMusicPlaying()) audio->PlayBackgroundMusic("Audio/Night Theme");
    listenForKeys();
    setUpdating(true);
    return true;
}

// Settles the day just played and saves at once: a player who quits the game now must not start tomorrow with the rent
// unpaid. The counter has already turned the calendar.
void NightLayer::closeDay() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (night_.results.theft > 0) profile->incrementBreakins();
    // Set before the profit is calculated, since rent and fines are worked out for this day. On
    // day 1 it stays 1, so the day is never 0.
    night_.day = std::max(1, profile->getCurrentDay() - 1);
    // Fills in night_.results itself. countDay() below and the receipt are then given the finished
    // numbers.
    calculateProfit(night_.results, true);
    profile->setLocalSavedCounter(profile->getLocalSavedCounter() + 1);
    countDay(night_.results, night_.day);
    profile->SwitchToGeneral(true);
    Pizza::SaveReviewsCache();
    // Comes last, so that everything changed above is in the save.
    Analytics::getInstance()->SyncSave();
}

// The leading :: is essential: without it the call would find this very method, the day would turn
// into `apply`, and the method would call itself without end. With `apply` false it only
// calculates, so it may be repeated.
void NightLayer::calculateProfit(DayResultsType& results, bool apply) {
    ::calculateProfit(results, night_.day);
    if (apply) settleDay(results, night_.day);
}

void NightLayer::onEnter() {
    Layer::onEnter();
    if (!night_.decorationOnly) askForRating();
    // onEnter() can come again, for example when a scene on top of this one closes. exchange()
    // sets the start to 0, so the time is logged only once.
    if (const auto since = std::exchange(loadingSince_, 0))
        Log::info("Night", "Loading time: %lld ms", static_cast<long long>(timeMillisecs() - since));
}

// Asks the player to rate the game, only on good evenings.
void NightLayer::askForRating() {
    constexpr int evenings[] = {7, 14, 30};
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // The order matters: showSystemReviewRequest() comes last because it may itself put a request
    // on the screen, which must not happen unless all the other conditions hold. If it does, the
    // game's own popup is left out.
    if (std::find(std::begin(evenings), std::end(evenings), night_.day) == std::end(evenings) ||
        night_.results.profit <= 0 || profile->getFunds() < 0 || !profile->isGrownUp() ||
        !RateUsLayer::shouldShow(night_.day) || showSystemReviewRequest())
        return;
    RateUsLayer::create()->show(this);
}

void NightLayer::showReceipt(bool shown) {
    receipt_->setVisible(shown);
    shop_->setVisible(!shown);
}

void NightLayer::openShop() {
    // In debt, the receipt stays visible and the shop closed, and no event is sent.
    if (PlayerProfile::getInstance()->getFunds() < 0) return showBankruptcy(this, night_.day);
    showReceipt(false);
    shop_->welcome();
    // Day 1 sends the first event, day 4 the fourth, later days none.
    if (night_.day <= int(std::size(shopOpened))) Analytics::getInstance()->SendFunnelEvent(shopOpened[night_.day - 1]);
}

void NightLayer::goBack() {
    // The shop is asked first; the scene is left only if it answers false.
    if (!shop_->leaveDecorations()) stage.popToRoot();
}

void NightLayer::onKeyPressed(KeyCode code, KeyEvent& event) {
    if (code != KeyCode::back) return;
    event.stop();
    if (night_.decorationOnly)
        goBack();
    else
        showQuitPrompt(scene(), [] { GameManager::getInstance()->gotoStartScene(); });
}

void NightLayer::update(float seconds) {
    Analytics::getInstance()->Update(seconds);
    PlayfabHelper::getInstance()->update();
}
