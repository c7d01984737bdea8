// What the talks at the counter lead to: presents, challenges, love stories and the convention.
#include "Content/GameManager.h"
#include "Counter/CounterLayer.h"
#include "Counter/EventButtons.h"
#include "Counter/VisitorDetails.h"
#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/KitchenLayer.h"
#include "Popups/DerovozWinLayer.h"
#include "Profile/PlayerProfile.h"
#include "Quests/EventSystem.h"
#include "Quests/QuestSystem.h"
#include "Server/Analytics.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Shop/CounterPlant.h"
#include "Shop/ShopInteriorController.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

constexpr char loveStoryWon[] = "valentines_win";
constexpr std::size_t fullLine = 5;
constexpr int competitionPrize = 20000;  // cents
constexpr unsigned competitionCup = 116;
constexpr int lastTalkativeDay = 3, dayOfHisTip = 2;  // the delivery man's last chat; the day of his advice

}  // namespace

// ======== Challenges

void CounterLayer::repeatDay(void (PlayerProfile::*setFailed)(bool)) {
    if (stage_ == Stage::gone) return;
    stage_ = Stage::gone;
    clock_.close();
    unscheduleAll();
    darken(255, [this, setFailed] {
        PlayerProfile* profile = PlayerProfile::getInstance();
        (profile->*setFailed)(true);
        // On the repeated day the burglar doesn't come again. The night counts break-ins by the day's books, so he has
        // to be counted here.
        if (robbed_) profile->incrementBreakins();
        GameManager::getInstance()->gotoGameScene(false, infested_);
    });
}

void CounterLayer::onStewardsChallengeFailed() {
    repeatDay(&PlayerProfile::setStewardsFailedFlag);
}

void CounterLayer::onZovozazizoChallengeFailed() {
    repeatDay(&PlayerProfile::setZovozazizoFailedFlag);
}

void CounterLayer::onCustomerForceReview(int stars, std::string name, std::string gender, int number) {
    kitchen()->forceCurrentPizzaReview(stars, name, gender, number);
}

// ======== The convention

void CounterLayer::onPizzaConInvitationAccepted() {
    events_->revealRanking();
}

void CounterLayer::onChapter3RankingChanged() {
    events_->showRankingNews();
}

void CounterLayer::onDerovozWon() {
    const auto pay = [this] {
        PlayerProfile::getInstance()->unlockDecorItem(competitionCup, StoreMode::current);
        PlayerProfile::getInstance()->activateDecorItem(competitionCup, StoreMode::current);
        events.send(gameEvents::interiorReload);  // first, as this also replaces the cash register that takes the money
        addFunds(competitionPrize, true);
        shop()->registerIncomeAnimation(competitionPrize);
        Analytics::getInstance()->logRewardReceived(competitionPrize);
    };
    stage.push(DerovozWinLayer::createScene(pay, takeScreenShot()));
}

// ======== Love stories

// While the player reads a popup, the customer may leave and the next one come.
std::function<void()> CounterLayer::ifStillHere(std::function<void()> then) const {
    return [this, guest = RefPtr<Character>(customer()), then = std::move(then)] {
        if (guest && guest == customer()) then();
    };
}

// Tells the player something important, in a popup.
void CounterLayer::tell(const std::string& line, const std::string& picture, std::function<void()> closed) {
    const std::string text = DialogueSystem::getInstance()->getDialogueText(line);
    PromptLayer* prompt =
        PromptLayer::create(text, I18N::__("Okay"), "", nullptr, false, picture, stage.inPoints({760, 600}), 1);
    prompt->whenClosed(std::move(closed));
    prompt->show(this);
}

void CounterLayer::onStoryAppUnlocked() {
    tell("story_app_unlocked", "", nullptr);
}

void CounterLayer::onValentinesEventQuit() {
    const EventSystemItem* story = EventSystem::getInstance()->getActiveEvent();
    // Without a story there is nothing to ask, and the customer would wait for ever.
    if (!story) return dismissCustomer(false);
    const DialogueSystem* lines = DialogueSystem::getInstance();
    const auto stays = std::make_shared<bool>(true);
    PromptLayer* prompt = PromptLayer::create(
        lines->getDialogueText(story->quitPromptDialogue), I18N::__("No"), I18N::__("Yes"),
        [stays](bool no) { *stays = no; }, false, "", {}, 1);
    prompt->whenClosed(ifStillHere([this, stays, goOn = story->quitNoDialogue, giveUp = story->quitYesDialogue] {
        sayAtCounter(*stays ? goOn : giveUp);
    }));
    prompt->show(this);
}

// The story's last visitor comes soon. If people already stand in line, and there is room, he steps in behind the first
// of them.
void CounterLayer::onValentinesEventWin() {
    for (const QuestItem& visit :
         QuestSystem::getInstance()->getQuestsForDay(day_, QuestAppearenceTime::DURING, {loveStoryWon})) {
        if (visit.condition.name != loveStoryWon) continue;
        visitors_.bringForward();
        const std::size_t inLine = shop()->getCustomers().size();
        if (inLine < 2 || inLine >= fullLine) {
            visitors_.putFirst(visit);
        } else if (Character* guest = Character::create(customerForVisit(visit), this)) {
            shop()->attachCustomer(guest, true, true);
            letIn(guest, afterFailure_);
        }
    }
}

// ======== The eggplant

void CounterLayer::onGetEggplant() {
    if (CounterPlant* plant = shop()->getCounterPlant()) plant->showWithAnimation();
}

void CounterLayer::onLoseEggplant() {
    if (CounterPlant* plant = shop()->getCounterPlant()) plant->hideWithAnimation();
}

void CounterLayer::onNeedToWaterEggplant(std::function<void()> done) {
    if (CounterPlant* plant = shop()->getCounterPlant()) plant->waitingForWater(std::move(done));
}

void CounterLayer::onNeedToHarvestEggplant(std::function<void()> done) {
    if (CounterPlant* plant = shop()->getCounterPlant()) plant->waitingForHarvest(std::move(done));
}

void CounterLayer::onBlockInteractionEggplant() {
    if (CounterPlant* plant = shop()->getCounterPlant()) plant->plantManHasCome();
}

// ======== Parcels and presents

void CounterLayer::leaveLater(float seconds) {
    if (Character* guest = customer())
        guest->run(sequence({wait(seconds), call([this, guest] {
                                 if (guest == customer()) dismissCustomer(false);
                             })}));
}

void CounterLayer::onGetDelivery(bool bigBox, bool unbox) {
    shop()->showDeliveryBox(bigBox, unbox, [this](float seconds) {
        if (day_ > lastTalkativeDay) return leaveLater(seconds);
        // On day 2 the delivery man's goodbye is advice for the kitchen, even if he already came the evening before.
        const std::string goodbye = day_ == dayOfHisTip ? "delivery_guy_leave1" : "delivery_guy_leave2";
        if (Character* guest = customer())
            guest->run(sequence({wait(seconds), call([this, goodbye] { sayAtCounter(goodbye); })}));
    });
}

void CounterLayer::onGetItemGift(int id) {
    PlayerProfile::getInstance()->unlockDecorItem(id, StoreMode::current);
    shop()->animateGiftedItem(id, [this](float seconds) { leaveLater(seconds); });
}

void CounterLayer::onDraculaInvitationReceived() {
    // Dracula has given his invitation and leaves, even if the popup is closed unread.
    tell("dracula_invite_explanation", "invitation_letters.png", ifStillHere([this] { onCustomerWillDismiss(true); }));
}

// ======== The winter's gift box

void CounterLayer::showGiftBoxButton(std::function<void()> done) {
    // Without the gift box there is no lesson, so the customer leaves.
    if (!events_->giftBox()) return dismissCustomer(false);
    events_->revealGiftBox(std::move(done));
}

void CounterLayer::showGiftBoxPopupAndButton() {
    events_->openGiftBox([this] { events_->revealGiftBox(nullptr); });
}
