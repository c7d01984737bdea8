#include "Title/Homecoming.h"

#include <algorithm>
#include <optional>
#include <string>
#include <utility>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementVariable.h"
#include "Server/Analytics.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"

namespace {

constexpr int plainWindow = 136, valentineDecor = 73;
constexpr std::int64_t longAbsence = 3 * 24 * 60 * 60;  // seconds
constexpr char neverStored[] = "N/A";

std::optional<std::string> versionBefore;

bool isFirstRun(PlayerProfile& profile) {
    if (profile.getIntroSceneCompleted()) return false;
    // A player past the first day has seen the opening, whatever the save says: his game must not be reset.
    if (profile.getCurrentDay() > 1) {
        profile.setIntroSceneCompleted(true);
        return false;
    }
    // Begins a new game, unless an earlier start did so and only its opening was interrupted.
    if (profile.getCurrentVersion().empty()) GameManager::getInstance()->resetGameData(true);
    return true;
}

// Helpers who work without ever having been hired go home.
void dismissHelpers(PlayerProfile& profile) {
    for (const std::string& helper : GameManager::getInstance()->getHelpers())
        if (profile.isUpgradeItemActivated(helper) && !profile.getUpgradeUnlocked(helper))
            profile.deactivateUpgradeItem(helper);
}

void glazeWindow(PlayerProfile& profile) {
    const auto windows = GameManager::getInstance()->getInteriorItemsByTypes({"WINDOW"}, false);
    if (std::any_of(windows.begin(), windows.end(),
                    [&](const InteriorItem& window) { return profile.isDecorItemActivated(window.id); }))
        return;
    profile.unlockDecorItem(plainWindow, StoreMode::current);
    profile.activateDecorItem(plainWindow, StoreMode::current);
}

// Starts chapter 3 in games that were played to their end before it existed.
void startChapter3(PlayerProfile& profile) {
    if (!profile.getStewardsStoryOver() || profile.getZovozazizoWinDay() != 0) return;
    // Not while Zovozazizo is on his way to his prize: then he begins the chapter himself.
    const int visits = profile.getSpecialCharacterCounter("Zovozazizo");
    if (visits >= 1 && visits <= 3) return;
    const int today = profile.getCurrentDay();
    profile.setZovozazizoWinDay(today - 2);
    profile.setChapter3StartedDay(today);
    profile.setChapter3Progress(chapter3::begins);
}

// Undoes two faults of older versions. A day without a network could end Kevin's story before it was won or given up.
// And a gang member who had been fed never came back, so that the player couldn't refuse him.
void reopenStories(PlayerProfile& profile) {
    constexpr char crush[] = "PIZZA_MY_HEART", afterIt[] = "YOUR_BIGGEST_FAN";
    constexpr int failsToGiveUp = 3;
    if (profile.getEventEndDay(crush) != 0 && !profile.getEventStarted(afterIt) &&
        profile.getEventFailCounter(crush) < failsToGiveUp)
        profile.setEventEndDay(crush, 0);
    if (profile.getAchievementVariable(AchievementVariable::IGNORE_GANG_MEMBER) == 0)
        profile.resetSpecialCharacterCounter("Gang Member");
}

// True: the player gets a gift for coming back after a long absence and an update.
bool noteVersion(PlayerProfile& profile) {
    const std::string before = std::exchange(versionBefore, std::nullopt).value_or(profile.getPrevAppVersion());
    if (before == getAppVersion()) return false;
    if (profile.isGrownUp()) Analytics::getInstance()->ReactivateApp();
    profile.writeAppVersion();
    // A player who left the game when he was asked for his age is still new.
    const bool isNew = before == neverStored || (profile.getPlayerAge() == 0 && !profile.getIntroSceneCompleted());
    profile.setFreshInstall(isNew);
    if (isNew || unixTime() <= profile.getLastPlayedTime() + longAbsence) return false;
    profile.setExtraTipStartedTime(unixTime());
    return true;
}

bool giveValentine(PlayerProfile& profile) {
    if (!GameManager::getInstance()->isValentinesDay() || profile.getCurrentDay() < 2 ||
        !profile.isValentinePopupEnabled())
        return false;
    profile.unlockDecorItem(valentineDecor, StoreMode::current);
    profile.activateDecorItem(valentineDecor, StoreMode::current);
    profile.disableValentinePopup(true);
    return true;
}

// True: a notice of the winter festival is due. One comes before the festival, one when it begins. Despite their names
// the getters are true until the notice has been seen.
bool noticeWinter(PlayerProfile& profile) {
    if (seasons::beforeChristmas.isOpen()) {
        if (!profile.getHasSeenChristmasEventPreviewPopup()) return false;
        profile.setHasSeenChristmasEventPreviewPopup(true);
        return true;
    }
    if (!seasons::christmas.isOpen() || !profile.getHasSeenChristmasEventStartPopup()) return false;
    profile.setHasSeenChristmasEventStartPopup(true);
    return true;
}

}  // namespace

void rememberVersion() {
    versionBefore = PlayerProfile::getInstance()->getPrevAppVersion();
}

Homecoming comeHome() {
    PlayerProfile& profile = *PlayerProfile::getInstance();
    Homecoming visit;
    if (profile.getFunds() < 0) GameManager::getInstance()->bringMorningBack();
    visit.firstRun = isFirstRun(profile);
    profile.disableShopRewardedVideo(visit.firstRun);
    dismissHelpers(profile);
    glazeWindow(profile);
    if (!visit.firstRun) GameManager::getInstance()->forceCh1Toppings();
    startChapter3(profile);
    reopenStories(profile);

    visit.asksForAge = profile.getPlayerAge() == 0 && profile.getFreshInstall();
    visit.updateGift = noteVersion(profile);
    profile.setLastPlayedTime(unixTime());
    visit.justInvited = profile.getDraculaCastleJustAcceptedInvitation();
    profile.setDraculaCastleJustAcceptedInvitation(false);
    profile.Save(true);
    return visit;
}

SeasonsGreeting giveSeasonsGreeting() {
    PlayerProfile& profile = *PlayerProfile::getInstance();
    const SeasonsGreeting greeting{.valentineGift = giveValentine(profile), .winterNotice = noticeWinter(profile)};
    if (greeting.valentineGift || greeting.winterNotice) profile.Save(true);
    return greeting;
}
