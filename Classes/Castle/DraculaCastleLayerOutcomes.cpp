// How a night goes on after a failure, and how it ends.
#include "Castle/DraculaCastleBoosterLayer.h"
#include "Castle/DraculaCastleLayer.h"
#include "Castle/DraculaCastleLoseLayer.h"
#include "Castle/DraculaCastleNotEnoughCoinsLayer.h"
#include "Castle/DraculaCastlePayToContinueLayer.h"
#include "Castle/DraculaCastleWinLayer.h"
#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Customers/Character.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/I18N.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

// Dracula's presents for a won night: tablet case, throne and pizza boxes. The shop shows them straight away.
constexpr std::pair<const char*, unsigned> prizes[] = {{"ZAVID_CASE", 134}, {"DECOR", 135}, {"PIZZABOX", 23}};

// How long `askForCoins` waits before the night is lost.
constexpr float popupFades = 0.5f;  // seconds

}  // namespace

// The active boosters are listed as chalice, potion, spellbook, whatever order they were gained
// in. The list is empty if there are none.
void DraculaCastleLayer::onShowBoosters() {
    DraculaCastleBoosterLayer::Boosters active;
    for (const CastleBooster booster : {CastleBooster::chalice, CastleBooster::potion, CastleBooster::spellbook})
        if (night_.has(booster)) active.push_back(booster);
    stage.push(DraculaCastleBoosterLayer::createScene(coinBar_->position(), active, takeScreenShot()));
}

// ======== Going on

void DraculaCastleLayer::onDraculaShowPayToContinueLayer() {
    // The popup has already taken the coins when it answers true. Here the answer only chooses
    // Dracula's reply: "dracula_event_lose_continue_yes_1" or "_2" after paying, otherwise one of
    // the two "no" lines.
    const auto answer = [this](bool paid) {
        showDracula(std::string("dracula_event_lose_continue_") + (paid ? "yes_" : "no_") +
                    std::to_string(1 + engine::randomBelow(2)));
    };
    // The count from `offerContinue` sets the price: 0 asks for 5000, 1 for 10000.
    stage.push(DraculaCastlePayToContinueLayer::createScene(coinBar_->position(), night_.offerContinue(), answer,
                                                            takeScreenShot()));
}

// The continue is noted with the plan's position before the night moves on. A guest still at the
// counter has to leave first, so `goOn` then waits for `sendAway`; with an empty counter it runs
// at once.
void DraculaCastleLayer::onDraculaContinueToNextCustomer() {
    night_.noteContinue(plan_.used());
    if (!customer()) return goOn();
    sendAway([this] { goOn(); });
}

// Reached from `goOn` when the coins have run out. No coins means the night is lost; new coins
// lead back to `goOn`, which decides afresh what comes next.
void DraculaCastleLayer::askForCoins() {
    const auto answer = [this](bool hasCoins) {
        // Waits until the popup has faded: it mustn't be in the picture that `lose` takes.
        if (!hasCoins) return scheduleOnce("lose", popupFades, [this](float) { lose(); });
        // However this popup is closed, the night goes on.
        showPrompt(this,
                   I18N::_x("Great! Now you have enough Doderaru Doduv!",
                            "Dialog shown if the player has enough doderaru doduv to continue"),
                   I18N::__("Continue"), "", {})
            ->whenClosed([this] { goOn(); });
    };
    DraculaCastleNotEnoughCoinsLayer::create(coinBar_->position(), answer)->show(this);
}

// ======== Lost

void DraculaCastleLayer::onDraculaChallengeFailed() {
    // Marks the failure and stops the clock, but stays in the castle. The losing screen comes
    // separately, through `onDraculaShowLoseLayer`.
    night_.fail();
    timeRunning_ = false;
}

void DraculaCastleLayer::onDraculaShowLoseLayer() {
    report(CastleNight::Result::lost);
    lose();
}

// The picture is taken first, while the castle is still on the stage, and becomes the background
// of the scene that replaces it.
void DraculaCastleLayer::lose() {
    Node* castle = takeScreenShot();
    PlayerProfile::getInstance()->SwitchToGeneral(true);
    stage.replace(DraculaCastleLoseLayer::createScene(castle));
}

// `end` may give no record, and then nothing is sent.
void DraculaCastleLayer::report(CastleNight::Result result) {
    if (const auto record = night_.end(result, unixTime())) Analytics::getInstance()->SendEventStats(*record);
}

// ======== Won

void DraculaCastleLayer::onDraculaShowWinLayer() {
    // `report` below ends the night through `night_.end`, so a second call stops here.
    if (night_.hasEnded()) return;  // nobody gets presents twice
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setDraculaCastleCompleted(true);
    profile->setDraculaCastleCompletedTime(unixTime());
    for (const auto& [type, id] : prizes) {
        const InteriorItem prize = GameManager::getInstance()->getInteriorItemByID(type, id);
        // An id of 0 marks a present that wasn't found. It is left out and the others are still
        // given.
        if (!prize.id) continue;
        decoration::own(prize);
        decoration::putUp(prize);
    }
    // The balance can be below zero; a debt then counts as nothing. With 1200 left the player's
    // funds grow by 1200, with -250 by 0.
    const int coinsLeft = std::max(0, profile->getHalloweenCoins());
    profile->addFunds(coinsLeft);
    AchievementSystem* achievements = AchievementSystem::getInstance();
    achievements->TrackVariableValue(AchievementVariable::HALLOWEEN_EVENT_COMPLETED, 1);
    achievements->CheckAchievementsUnlocked(nullptr);
    // Comes after the presents, the coins and the achievement, so that they are written while the
    // night's copy is still in use.
    profile->SwitchToGeneral(true);
    report(CastleNight::Result::won);
    // Runs after the win popup. If Dracula is at the counter he says his final words, and
    // `onDraculaEventEnd` can follow from them. If he couldn't come, the counter is empty and the
    // game goes straight to the title.
    const auto sayGoodbye = [this] {
        customer() ? showDracula("dracula_event_final_words") : GameManager::getInstance()->gotoStartScene();
    };
    stage.push(DraculaCastleWinLayer::createScene(coinsLeft, sayGoodbye, takeScreenShot()));
}

void DraculaCastleLayer::onDraculaEventEnd() {
    AudioManager::getInstance()->PlaySoundEffect("Audio/End Of The Day");
    GameManager::getInstance()->gotoStartScene();
}
