// How the game goes on from day to day, and from scene to scene.
#include <algorithm>
#include <cstdio>

#include "Content/Chapter3Story.h"
#include "Content/DayResultsType.h"
#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Quests/EventSystem.h"
#include "Quests/QuestSystem.h"
#include "Shell/DeviceInfo.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/GameCenterHelper.h"
#include "Widgets/FadeTransitionScene.h"

namespace {

constexpr float fadeSeconds = 1;
constexpr int daysToChapter3 = 3;  // after Zovozazizo's gift

// Moves the story of chapter 3 on for the new day. Until the chapter has begun it waits for the
// gift: with a win on day 40, days 41 and 42 change nothing and day 43 starts the chapter. That
// day ends here, so nextChapter3Step() is first asked a day later.
void advanceChapter3(PlayerProfile& profile) {
    GameManager* game = GameManager::getInstance();
    const int today = profile.getCurrentDay();
    if (profile.getChapter3StartedDay() == 0) {
        const int winDay = profile.getZovozazizoWinDay();
        if (winDay == 0 || today < winDay + daysToChapter3) return;
        profile.setChapter3StartedDay(today);
        profile.setChapter3Progress(chapter3::begins);
        return;
    }
    Chapter3Day day;
    day.progress = profile.getChapter3Progress();
    day.rank = profile.getChapter3Ranking();
    day.shrimpAvailable = game->toppingAvailable(Topping::SHRIMP);
    day.chickenAvailable = game->toppingAvailable(Topping::CHICKEN);
    day.cornAvailable = game->toppingAvailable(Topping::CORN);
    day.fitnessGuyFailed = profile.getChapter3FitnessGuyFailedFlag();
    day.cookOffTie = profile.getChapter3CookOffTie();
    day.todaysAverageScore = profile.getTodaysAverageScore();
    const Chapter3Step step = nextChapter3Step(day);
    if (step.progress != day.progress) profile.setChapter3Progress(step.progress);
    if (step.rank != day.rank) profile.setChapter3Ranking(step.rank);
    // Lets the player unlock the topping from now on, but doesn't unlock it.
    if (step.offersShrimp) profile.setToppingCanUnlock("SHRIMP", true);
    if (step.offersCornAndChicken)
        for (const char* topping : {"CORN", "CHICKEN"}) profile.setToppingCanUnlock(topping, true);
    if (step.judgesChange) QuestSystem::getInstance()->resetPJSkins();
}

engine::Scene* createTitle() {
    return sceneFactories().title ? sceneFactories().title() : engine::Scene::create();
}

// A screen that nobody has registered yet leads to the title.
engine::Scene* orTitle(engine::Scene* scene, const char* name) {
    if (scene) return scene;
    engine::Log::warning("Days", "There is no %s scene: on to the title", name);
    return createTitle();
}

engine::Scene* createCounter(bool robbed, bool infested) {
    const auto& create = sceneFactories().counter;
    return orTitle(create ? create(robbed, infested) : nullptr, "counter");
}

void fadeTo(FadeTransitionScene::Factory factory) {
    // Also closes a screen that the player has opened in this very frame: otherwise only that one would be replaced,
    // and the one below it would stay for ever.
    engine::stage.popToRoot();
    // The factory is handed on rather than called, so that the old scene can go before the new one
    // is made.
    engine::stage.replace(FadeTransitionScene::createScene(std::move(factory), fadeSeconds));
}

}  // namespace

// The day goes up first, because the report to Firebase and advanceChapter3() both read the new
// number. Resets that were put off until now happen once, as their flags are cleared right after.
void GameManager::advanceDay() {
    PlayerProfile& profile = *PlayerProfile::getInstance();
    profile.setCurrentDay(profile.getCurrentDay() + 1);
    FirebaseWrapper::LogFirebaseLevelUp(profile.getCurrentDay());
    if (averageScoreResetPending_) profile.resetAverageScore();
    if (criticScoreResetPending_) profile.resetLastCriticReview();
    averageScoreResetPending_ = criticScoreResetPending_ = false;
    hadSpecialContentToday_ = false;
    advanceChapter3(profile);
}

void GameManager::setCurrentDay(int day) {
    PlayerProfile::getInstance()->setCurrentDay(day);
}

bool GameManager::bearsVisibleToday(int day) {
    return day == 27 && PlayerProfile::getInstance()->playerEarnedBears();
}

void GameManager::gotoNewsScene(BroadcastType type) {
    fadeTo([type] {
        const auto& create = sceneFactories().news;
        // Without news, or without a news screen, the day goes straight to the counter, neither
        // robbed nor infested.
        engine::Scene* news = create ? create(type) : nullptr;
        return news ? news : createCounter(false, false);
    });
}

void GameManager::gotoGameScene(bool robbed, bool infested) {
    fadeTo([robbed, infested] { return createCounter(robbed, infested); });
}

void GameManager::gotoNightScene(const DayResultsType& results) {
    // The results are copied into the factory, which may run after the caller's own are gone.
    fadeTo([results] {
        const auto& create = sceneFactories().night;
        return orTitle(create ? create(results) : nullptr, "night");
    });
}

void GameManager::gotoStartScene() {
    fadeTo([this] {
        // Drops the open day only after the counter's screen has gone: until then that screen would write into the
        // saved game.
        dropOpenDay();
        return createTitle();
    });
}

// Leaves a day before its end. The profile switches first; then the scores are read again, the
// tutorial ends and the events start afresh, so that nothing of the day lives on beside the
// profile.
void GameManager::dropOpenDay() {
    PlayerProfile::getInstance()->SwitchToGeneral(false);
    GameCenterHelper::getInstance()->readScores();  // the dropped day's customers don't count: they come again
    hadSpecialContentToday_ = ch3FinaleContender = false;
    TutorialSystem::getInstance()->end();
    EventSystem::getInstance()->initialize();
}

// Puts the profile back to the backup before anything else, then has the scores, reviews,
// difficulty and events read again, which would otherwise keep what the day has changed.
void GameManager::bringMorningBack() {
    PlayerProfile::getInstance()->RestoreFromBackup();
    GameCenterHelper::getInstance()->readScores();
    Pizza::LoadReviewsCache();
    DynamicDifficultySystem::getInstance()->readLevel();
    EventSystem::getInstance()->initialize();
}

// Pushes the pause on top instead of fading to it, so the scene below stays and can go on
// afterwards.
void GameManager::gotoPauseScene(engine::Node* backdrop) {
    const auto& create = sceneFactories().pause;
    if (create)
        engine::stage.push(create(backdrop));
    else
        engine::Log::warning("Days", "There is no pause scene yet");
}

// Writes a new game over the old one. The order matters: the profile leaves the open day before it
// gets its defaults, and the save and the backup come last, when all values are in place.
void GameManager::resetGameData(bool flag) {
    QuestSystem::getInstance()->resetQuestData();
    Pizza::ResetReviewsCache();
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->SwitchToGeneral(false);
    profile->setDefaults(flag);
    forgetOldGame();
    // Keeps the next start from switching on all helpers, also those whom the player has sent home.
    profile->setHasMigratedAutoBuddies(true);
    profile->setCurrentVersion(getAppVersion());
    profile->Save(true);
    // Replaces the backup, so the old game's morning can never come back into the new game.
    profile->MakeBackup();
}

// Clears what is kept outside the profile and so outlives setDefaults(). A pending reset, for one,
// would otherwise strike at the new game's first advanceDay().
void GameManager::forgetOldGame() {
    DynamicDifficultySystem::getInstance()->level = 0;
    averageScoreResetPending_ = criticScoreResetPending_ = hadSpecialContentToday_ = false;
    deliveriesAppSeen = questAppSeen = achievementsAppSeen = false;
}

// --- A profile as at the start of a chapter, for those who test the game

namespace {

void startChapter1(PlayerProfile& profile) {
    profile.setCurrentDay(1);
    profile.setSpecialCharacterCounter("Hobo1", 0);
}

// Without this a profile that has been in chapter 3 would stay there, and the chapter would never begin again.
void forgetChapter3(PlayerProfile& profile) {
    profile.setSpecialCharacterCounter("Zovozazizo", 0);
    // advanceChapter3() takes 0 to mean that the chapter hasn't begun.
    profile.setChapter3StartedDay(0);
    profile.setChapter3Progress(chapter3::notBegun);
    profile.setChapter3Ranking(30);
    profile.setChapter3PlayerLastCheckedRanking(30);
    profile.setChapter3GoodShrimpPizzas(0);
    profile.setChapter3FitnessGuyFailedFlag(true);
    profile.setChapter3CookOffTie(false);
    profile.setChapter3ZovirArezizeJudgeCount(0);
    profile.setChapter3ZovirArezizeTotalScore(0);
    profile.setChapter3ZovirArezizeWin(false);
    profile.setChapter3RefusedVialUse(false);
    profile.setChapter3VialUse(false);
    // Late toppings can't be unlocked until the story offers them again.
    for (const ToppingEntry& entry : toppingTable)
        if (isLate(entry.topping)) profile.setToppingCanUnlock(entry.item.profileKey, false);
}

void startChapter2(PlayerProfile& profile) {
    profile.setCurrentDay(GameManager::lastDayOfChapter1 + 1);
    profile.setSpecialCharacterCounter("Hobo1", 6);
    for (const char* upgrade : {"TipsJar", "ZaVid"}) {
        profile.setUpgradeUnlocked(upgrade, true);
        profile.activateUpgradeItem(upgrade);
    }
}

// Fills in what a player would have gathered by day 81. forgetChapter3() must have run before, as
// it would wipe out the visits, the starting day and the progress set here.
void startChapter3(PlayerProfile& profile) {
    constexpr int day = 81;
    constexpr std::pair<const char*, int> festivalDays[] = {{"WHEAT", 43},   {"HAWAIIAN", 50},  {"PORK", 57},
                                                            {"ANCHOVY", 64}, {"PINEAPPLE", 71}, {"BASIL", 78}};
    constexpr std::pair<const char*, int> visits[] = {{"Dadad Slice", 1},    {"Delivery Man", 1}, {"Baseball Team", 1},
                                                      {"Math Student", 2},   {"Botanist", 2},     {"Magician", 5},
                                                      {"Fitness Person", 5}, {"Vampire", 5},      {"World Traveler", 5},
                                                      {"Zovozazizo", 4}};  // he has won, and has said thank you
    profile.setCurrentDay(day);
    // 81 - 3 = 78, the latest win that lets the chapter begin on day 81.
    profile.setZovozazizoWinDay(day - daysToChapter3);
    profile.setStewardsStoryOver(true);
    profile.setStewardsGiftDay(day - 3);
    profile.setUpgradeUnlocked("SpeedyOven", true);
    for (const Topping topping :
         {Topping::WHEAT_DOUGH, Topping::HAM, Topping::ANCHOVY, Topping::BASIL, Topping::BACON, Topping::PINEAPPLE})
        GameManager::getInstance()->unlockTopping(topping);
    // forgetChapter3() takes away the chance to unlock these; one that is already unlocked has to
    // be locked here.
    for (const ToppingEntry& entry : toppingTable)
        if (isLate(entry.topping)) profile.setToppingUnlocked(entry.item.profileKey, false);
    for (const auto& [festival, festivalDay] : festivalDays) profile.setFestivalDay(festival, festivalDay);
    for (const auto& [name, count] : visits) profile.setSpecialCharacterCounter(name, count);
    profile.setPlantHasReceived("eggplant", true);
    profile.setPlantState("eggplant", 0);
    profile.setPlantWithered("eggplant", false);
    profile.setPlantHasSeenTutorial("eggplant", true);
    profile.setChapter3StartedDay(day);
    profile.setChapter3Progress(chapter3::begins);
}

// Goes on from startChapter3(): the chapter still began on day 81, but the day, the progress and
// the late toppings are those of its end.
void endChapter3(PlayerProfile& profile) {
    profile.setCurrentDay(151);
    for (const ToppingEntry& entry : toppingTable)
        if (isLate(entry.topping)) GameManager::getInstance()->unlockTopping(entry.topping);
    profile.setChapter3Progress(chapter3::over);
    profile.setChapter3Ranking(1);
    profile.setChapter3ZovirArezizeWin(true);
}

}  // namespace

// Sets up the chapters on top of each other: chapter 4, the time after chapter 3, runs
// startChapter2(), forgetChapter3(), startChapter3() and endChapter3() in this order. A number
// outside 1 to 4 changes nothing.
void GameManager::setProgressToChapterStart(int chapter) {
    if (chapter < 1 || chapter > 4) return;
    PlayerProfile& profile = *PlayerProfile::getInstance();
    chapter == 1 ? startChapter1(profile) : startChapter2(profile);
    // startChapter3() sets these three again, so they must be cleared before it.
    profile.setZovozazizoWinDay(0);
    profile.setStewardsStoryOver(false);
    profile.setStewardsGiftDay(0);
    forgetChapter3(profile);
    if (chapter >= 3) startChapter3(profile);
    if (chapter == 4) endChapter3(profile);
    // Both take the day, so they wait until the chapter has set it.
    profile.repairOven(profile.getCurrentDay());
    profile.useBugSpray(profile.getCurrentDay());
    // A player who goes back in time may do again what he has done on a later day.
    const int yesterday = profile.getCurrentDay() - 1;
    // If the plant was last watered on day 120 and the player goes back to day 81, 80 is stored.
    // An earlier day stays as it is.
    profile.setPlantLastWateredDay("eggplant", std::min(profile.getPlantLastWateredDay("eggplant"), yesterday));
    profile.setLastXmasGiftDay(std::min(profile.getLastXmasGiftDay(), yesterday));
    // Repairs the locks three times for each chapter set up above: chapter 3 builds on 2, and 4 on both.
    const int repairs = 3 * (chapter < 3 ? 1 : chapter - 1);
    // 3 rounds for chapters 1 and 2, 6 for chapter 3 and 9 for chapter 4.
    for (int i = 0; i < repairs; ++i) profile.repairLocks();
    profile.Save(true);
}

int GameManager::getDayHours() {
    return isUpgradeAvailable("LongerDays") ? 10 : 9;
}

// `fraction` is the part of the day that has passed. The clock starts at 12:00 and is rounded down
// to quarters of an hour: half of a 9-hour day is 4.5 hours, hour 4 and quarter 2, so "4:30". Hour
// 0 is written as 12, so 0.05 gives 0.45 hours and "12:15".
std::string GameManager::getDayTime(float fraction) {
    const float hours = float(getDayHours()) * fraction;
    const int hour = int(hours), quarter = int((hours - float(hour)) * 4);
    char text[16];
    std::snprintf(text, sizeof text, "%d:%02d", hour == 0 ? 12 : hour, quarter * 15);
    return text;
}
