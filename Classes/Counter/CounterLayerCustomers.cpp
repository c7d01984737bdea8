// Who comes to the counter, and what happens when he leaves it.
#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Counter/CounterLayer.h"
#include "Counter/DayMenu.h"
#include "Counter/DayMeters.h"
#include "Counter/VisitorDetails.h"
#include "Customers/Character.h"
#include "Engine/System/Log.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shop/ShopInteriorController.h"

namespace {

constexpr float fadeSeconds = 0.75f;
constexpr float waitedInLine = 0.2f;  // fraction of his patience that is gone when he reaches the counter
constexpr char rival[] = "Vorerava";
constexpr char rivalMusic[] = "Audio/Rival Theme";

// The convention's crowd: while somebody is served, others stand in line behind him.
constexpr std::size_t longestLine = 5;
constexpr float rushEnds = 0.75f, betweenTwo = 0.015f;  // fractions of the day
constexpr std::uint32_t rushChance = 75;                // in a hundred

constexpr std::pair<const char*, FunnelPointsType> milestones[] = {
    {"landlord_come_day3", FunnelPointsType::LANDLADY_SHOWED},
    {"landlord_come_day3_end", FunnelPointsType::LANDLADY_LEFT},
    {"oven_booster_order", FunnelPointsType::OVEN_GUY_SHOWED},
    {"oven_booster_reaction", FunnelPointsType::OVEN_GUY_LEFT}};

// The visitor gets an ordinary customer's order and words.
void orderLikeAnybody(CustomerDetails& visitor, int day) {
    DialogueSystem* lines = DialogueSystem::getInstance();
    const CustomerDetails anybody = GameManager::getInstance()->getCustomer(day, true, 0);
    visitor.pizzas = anybody.pizzas;
    lines->overrideDialogItemText(visitor.dialogueId, lines->getDialogueText(anybody.dialogueId));
}

bool decideCompetition() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const bool won = profile->getChapter3ZovirArezizeTotalScore() > chapter3::derovozWinningScore;
    profile->setChapter3ZovirArezizeWin(won);
    if (!won) return false;
    profile->setChapter3Ranking(1);
    AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::DORUZIV_POSITION, 1);
    return true;
}

}  // namespace

// ======== Coming

void CounterLayer::callNextCustomer() {
    scheduleOnce(nextCustomer, GameManager::getInstance()->getCustomerDelayForDay(day_), [this](float) {
        // The day ends with the last judge.
        const bool allJudged =
            GameManager::getInstance()->ch3FinaleContender &&
            PlayerProfile::getInstance()->getChapter3ZovirArezizeJudgeCount() == chapter3::derovozJudges;
        allJudged ? endDay() : receive(visitors_.next(clock_, true));
    });
}

// Chooses what the visitor says, depending on how the story stands. False: he has no reason to come.
bool CounterLayer::fitsStory(CustomerDetails& details) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    std::string& line = details.dialogueId;
    if (line == "hobo2_come5")
        line = profile->getHobo2DataCollected() ? "hobo2_come5_yes4" : "hobo2_come5_no4";
    else if (line == "derovoz_judge_visit")
        line = decideCompetition() ? "derovoz_judge_visit_win" : "derovoz_judge_visit_fail";
    else if (line == "cook_off_judge_visit")
        line = profile->getChapter3CookOffTie() ? "cook_off_judge_visit_tie" : "cook_off_judge_visit_fail";
    else if (line == "derovoz_zez_visit_after_match")
        return profile->getChapter3ZovirArezizeWin();
    else if (line == "valentine_girl_intro")
        profile->increaseSpecialCharacterCounter(details.questId);
    else if (line == "valentine2_drummer_visit")
        orderLikeAnybody(details, day_);
    for (const auto& [opening, point] : milestones)
        if (line == opening) Analytics::getInstance()->SendFunnelEvent(point);
    return true;
}

void CounterLayer::receive(CustomerDetails details) {
    if (!fitsStory(details)) return endDay();
    Character* guest = Character::create(details, this);
    if (!guest) {
        engine::Log::error("Counter", "%s can't come", details.skin.c_str());
        return isClosingTime() ? endDay() : callNextCustomer();
    }
    if (details.questId == rival && !isOtherMusicPlaying())
        AudioManager::getInstance()->PlayBackgroundMusic(rivalMusic);
    if (details.isCourier()) {
        shop()->addDorereCharacter(guest, details.skin.ends_with("2"));
    } else {
        shop()->attachCustomer(guest, false, false);
        // Jingles comes in his van. If he has to stand in line, there is no room for it.
        if (details.dialogueId == "jingles_visit" && customer() == guest) {
            guest->hide();
            shop()->jinglesVanComingAnimation();
            return;
        }
        if (details.questId == "Delivery Man" && needsBigParcel()) shop()->showBigBox();
        letIn(guest, afterFailure_);
    }
    if (customer() == guest) onCustomerMoodChanged(int(guest->getMood()));
}

void CounterLayer::callFurtherCustomer() {
    const bool isRush = chapter3::isConventionOpen(PlayerProfile::getInstance()->getChapter3Progress());
    if (!isRush || shop()->getCustomers().size() >= longestLine) return;
    const float now = clock_.elapsedShare();
    const Character* front = customer();
    if (now >= rushEnds || now <= furtherCustomerAt_ + betweenTwo || !front || !front->isWaiting() ||
        front->isSpeaking())
        return;
    furtherCustomerAt_ = now;
    if (engine::randomBelow(100) < rushChance) receive(visitors_.next(clock_, false));
}

// Also called for people further back in line, but the meter only shows the mood of the customer in front.
void CounterLayer::onCustomerMoodChanged(int) {
    if (meters_ && customer()) meters_->showMood(int(customer()->getMood()));
}

void CounterLayer::sayAtCounter(const std::string& line) {
    if (Character* guest = customer()) guest->say(DialogueSystem::getInstance()->getDialogueItem(line));
}

// ======== Going

void CounterLayer::dismissCustomer(bool) {
    sendAway([this, guest = engine::RefPtr<Character>(customer())] { customerGone(*guest); });
}

void CounterLayer::customerGone(Character& guest) {
    if (stage_ == Stage::gone) return;
    // A lesson ends when the customer who gives it leaves: otherwise its last step would send the next customer away.
    TutorialSystem::getInstance()->end();
    clock_.customerLeft(visitors_.visitStep());
    if (guest.getMood() != CustomerMood::normal) everybodyHappy_ = false;
    menu_->updateCollection();
    updateTablet();
    letNextIn();
    // After the rival the day's music comes back, unless he was the day's last visitor.
    if (guest.details().questId == rival && stage_ < Stage::closing) fadeMusicTo(music_, fadeSeconds);
}

void CounterLayer::letNextIn() {
    if (const auto courier = visitors_.courier()) return receive(*courier);
    if (!customer()) return isClosingTime() ? endDay() : callNextCustomer();
    shop()->showNextCustomer();
    customer()->setWaitTime(waitedInLine);
    onCustomerMoodChanged(int(customer()->getMood()));
}
