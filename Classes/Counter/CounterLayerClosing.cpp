// From closing time into the night.
//
// After closing time an empty counter leads to endDay, which lets the last visitors in, one by one: the courier, those
// who have no other day, those who come in the evening. When nobody is left, the shop and the day's books are closed,
// once.
#include <algorithm>

#include "Content/GameManager.h"
#include "Content/Rent.h"
#include "Counter/CounterLayer.h"
#include "Counter/FriendInNeed.h"
#include "Counter/Tip.h"
#include "Customers/Character.h"
#include "Customers/DialogueSystem.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Kitchen/KitchenLayer.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/QuestManager.h"
#include "Quests/QuestSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/GameCenter.h"
#include "Shell/PlayGamesIds.h"
#include "Shop/ShopInteriorController.h"

using namespace engine;

namespace {

constexpr int aboveShop = 3;
constexpr float fadeSeconds = 1, darkening = 1.8f, lightsOn = 2, flicker = 0.1f;
constexpr int emptyShop = 215;  // out of 255: dark, but the sign must still hang in a room, not in nothing
constexpr float excellentScore = 90;
constexpr int dayWithoutAdvertisement = 7;
constexpr char challenger[] = "Zovozazizo";

}  // namespace

void CounterLayer::closeShop() {
    unschedule(nextCustomer);
    shop()->removeOtherCustomers();
    Character* guest = customer();
    // A customer who has begun to speak may still place his order; one who hasn't leaves. Some stay in any case: the
    // courier has an appointment, some visitors have no other day, and a challenge would count as lost.
    const bool stays = !guest || guest->isOrderAccepted() || guest->isSayingGoodbye() || guest->details().isCourier() ||
                       guest->details().questId == challenger || visitors_.hasOnlyToday(guest->details().questId);
    if (!stays) {
        if (guest->hasSpoken()) return waitForLastOrder(RefPtr(guest));
        guest->clearFollowUp();
        if (guest->details().dialogueId == "jingles_visit") shop()->jinglesVanLeavingAnimation();
        return dismissCustomer(true);
    }
    AudioManager::getInstance()->PlaySoundEffect("Audio/endtimer");
    if (!guest) endDay();
}

void CounterLayer::waitForLastOrder(const RefPtr<Character>& guest) {
    if (customer() != guest || guest->isOrderAccepted() || guest->isSayingGoodbye()) return;
    constexpr float glance = 0.25f;
    // Closing time waits while the customer talks or hands over a present, while a finger is on an answer, and while a
    // lesson is beginning.
    const bool isGiving = guest->actionCount() > 0;
    if (guest->isTelling() || isGiving || input.isTouching() || TutorialSystem::getInstance()->isActive())
        return scheduleOnce("last order", glance, [this, guest](float) { waitForLastOrder(guest); });
    guest->clearFollowUp();
    sayAtCounter("closing_time");
}

void CounterLayer::endDay() {
    if (stage_ >= Stage::closing) return;
    clock_.close();
    unschedule(nextCustomer);
    if (stage_ == Stage::open) {
        Log::info("Counter", "end day");
        stage_ = Stage::missedVisits;
        settleDeliveries();
    }
    if (customer()) return;
    if (const auto courier = visitors_.courier()) return receive(*courier);
    if (const auto visitor = visitors_.nextMissed()) return receive(*visitor);
    if (stage_ == Stage::missedVisits) {
        stage_ = Stage::lateVisits;
        for (std::string& need : helpNeeded(day_, infested_)) tags_.push_back(std::move(need));
        visitors_.addLate(QuestSystem::getInstance()->getQuestsForDay(day_, QuestAppearenceTime::POST, tags_));
    }
    if (const auto visitor = visitors_.nextLate()) return receive(*visitor);

    stage_ = Stage::closing;
    GameManager* game = GameManager::getInstance();
    if (game->needsToShowInterstitial() && IronSourceWrapper::IsInterstitialVideoReady() &&
        day_ != dayWithoutAdvertisement)
        IronSourceWrapper::ShowInterstitialVideo("InterstitialEndDay");
    AchievementSystem* achievements = AchievementSystem::getInstance();
    if (everybodyHappy_ && day_ >= 2) achievements->TrackVariableIncrement(AchievementVariable::ALL_CUSTOMERS_HAPPY, 1);
    if (ordersServed_ == 0) achievements->TrackVariableValue(AchievementVariable::LAZY_DAY, 1);
    GameCenter::postScore(playGamesId(daysLeaderboard), day_);
    QuestManager::getInstance()->onDayEnded();
    AudioManager::getInstance()->PlaySoundEffect("Audio/End Of The Day");
    fadeMusicTo("", fadeSeconds);
    closeKitchen([this] {
        kitchen()->endDay();
        endDayAnimation();
    });
}

// Makes the day's delivery due. The last competition of chapter 3 ends the day early: then the courier doesn't come for
// pizzas that nobody had time to bake.
void CounterLayer::settleDeliveries() {
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    deliveries->update(1);
    if (clock_.elapsedShare() < 1 && !kitchen()->warmer().hasForCourier()) deliveries->completeCurrentOrder();
}

void CounterLayer::darken(int opacity, std::function<void()> done) {
    ColourLayer* dark = ColourLayer::create();
    dark->setOpacity(0);
    // Takes all touches, or the tablet and the plant would still react.
    dark->listen(TouchListener{.began = [](Touch&) { return true; }, .swallow = true});
    add(dark, aboveShop);
    dark->run(sequence({easeInOut(Curve::sine, fadeTo(darkening, opacity)), call(std::move(done))}));
}

// The shop goes dark; only its lights and open sign still shine. Then they go out, too, the sign with a flicker.
void CounterLayer::endDayAnimation() {
    darken(emptyShop, [] {});
    hideUI();

    Sprite* sign = shop()->createOpenSignSprite();
    if (Node* bright = shop()->createBrightItemsNode()) {
        bright->setCascadeOpacity(true);
        add(bright, aboveShop);
        bright->run(sequence({wait(lightsOn), fadeOut(flicker), hide()}));
    }
    if (!sign) return goIntoNight();
    add(sign, aboveShop);
    sign->run(sequence({wait(lightsOn), hide(), wait(flicker), show(), wait(flicker), hide(), wait(flicker), show(),
                        wait(flicker), hide(), call([this] { goIntoNight(); })}));
}

// Adds to the day's books what is settled only in the evening, so that receipt and funds agree.
void CounterLayer::closeBooks() {
    GameManager* game = GameManager::getInstance();
    if (const int tips = tipsOfOtherGuests(book_.tips(), game->isUpgradeAvailable("PizzaMascot"),
                                           game->isUpgradeUnlocked("MoreTables")))
        book_.book(DayBook::Line::tip, tips);
    if (const int hires = priceOfDayHires()) book_.book(DayBook::Line::hire, -hires);
    if (infested_) book_.book(DayBook::Line::pestFine, -game->getPestControlFine());
}

void CounterLayer::goIntoNight() {
    if (stage_ == Stage::gone) return;
    stage_ = Stage::gone;
    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
    // A warmer that isn't used doesn't wear: the day of its last repair moves on.
    if (const int repaired = profile->getLastRepairWarmerDay(); repaired && !game->isUpgradeAvailable("PizzaWarmer"))
        profile->repairWarmer(repaired + 1);
    closeBooks();
    profile->addScoresToTodaysAverage(scores_);
    Analytics::LogFlurryEvent("LEVEL_END", day_);
    const auto excellent =
        std::count_if(scores_.begin(), scores_.end(), [](float score) { return score >= excellentScore; });
    if (excellent > 0) GameCenter::postScore(playGamesId(dayEndLeaderboard), int(excellent));
    game->advanceDay();
    // Must come after `advanceDay`, which may reset the average.
    profile->addScoresToAverage(scores_);

    DayResultsType results = book_.results();
    results.infested = infested_;
    game->gotoNightScene(results);
}
