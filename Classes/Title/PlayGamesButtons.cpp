/*
 * Keeps the title's game service buttons in step with the player's sign-in: either the sign-in
 * button is visible, or the leaderboard and achievements are. show() sets the state at once, while
 * the login and logout callbacks slide one group out and the other in. signedIn_ remembers the
 * last known state, so a repeated callback moves nothing. Signing in also delivers achievements
 * that are still owed, and saves the profile if that changed it.
 */
#include "Title/PlayGamesButtons.h"

#include <utility>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"
#include "Title/TitleButton.h"
#include "Widgets/PromptLayer.h"

using namespace engine;

namespace {

constexpr float slideSeconds = 0.5f;
// Seconds until the new buttons come: the old ones are gone by then.
constexpr float changeDelay = 0.65f;

// Counts the achievements of chapter 3 that older versions missed. False: that was done before.
bool catchUpAchievements() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->getChapter3AchievementsUpdateCheck()) return false;
    const auto visits = [profile](const char* name) { return profile->getSpecialCharacterCounter(name); };
    // An entry without a third value reports 1. The Math Student entry reports the count itself: 5
    // visits are reported as 5.
    const struct {
        bool reached;
        const char* variable;
        int value = 1;
    } steps[] = {
        {visits("Magician") > 2, AchievementVariable::SERVE_MAGICIAN},
        {visits("World Traveler") > 3, AchievementVariable::SERVE_TRAVELER, 4},
        {visits("Fire Fighter") > 0, AchievementVariable::SERVE_FIREMAN},
        {visits("Vampire") > 0, AchievementVariable::SERVE_VAMPIRE},
        {!profile->getChapter3FitnessGuyFailedFlag(), AchievementVariable::SERVE_ATHLETE},
        {profile->getChapter3ZovirArezizeWin() && profile->getChapter3Ranking() == 1,
         AchievementVariable::DORUZIV_POSITION},
        {visits("Dog") > 0, AchievementVariable::SEE_DOG},
        {visits("Poet") > 3, AchievementVariable::HELP_POET},
        {visits("Math Student") > 0, AchievementVariable::HELP_MATH_STUDENT, visits("Math Student")},
        {visits("Weird") > 3, AchievementVariable::MAKE_PIZZA_ART},
        {profile->getDatersFlags() > 14, AchievementVariable::HELP_DATERS},
    };
    for (const auto& step : steps)
        if (step.reached)
            AchievementSystem::getInstance()->TrackVariableValue(step.variable, std::uint32_t(step.value));
    // Only sets the flag; the caller has to save the profile, or the work is repeated after the
    // next start.
    profile->setChapter3AchievementsUpdateCheck(true);
    return true;
}

// Reports what was won while nobody was signed in. False: nothing was reported.
bool reportLateAchievements() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // While nobody is signed in the flag stays set, so a later call tries again.
    if (!profile->getOutOfSyncAchievements() || !GameCenter::isEnabled()) return false;
    AchievementSystem::getInstance()->syncAchievementsWithService();
    profile->setOutOfSyncAchievements(false);
    return true;
}

}  // namespace

PlayGamesButtons* PlayGamesButtons::create(float lowest) {
    return make<PlayGamesButtons>(lowest);
}

bool PlayGamesButtons::init(float lowest) {
    if (!Layer::init()) return false;
    setCascadeOpacity(true);
    lowest_ = lowest;
    // Still a success, but all three buttons stay null. The other methods test signIn_ to learn
    // whether there are any.
    if (isAmazonVersion()) return true;
    const bool isApple = getPlatformCode() == "ios";
    signIn_ =
        titleButton(isApple ? "UI2_title_applegameicon" : "UI2_title_googlegameicon", [] { GameCenter::login(); });
    leaderboard_ = titleButton("UI2_title_leadericon", [] { GameCenter::showScores(); });
    achievements_ = titleButton("UI2_title_achieveicon", [] { GameCenter::showAchievements(); });
    for (AdvButton* button : {signIn_, leaderboard_, achievements_}) {
        // On a screen with cutouts the buttons hang from the top by their upper edge; on others
        // they are placed by their lower left corner.
        button->setAnchor({0, hasCutouts() ? 1.0f : 0.0f});
        // placeOf recognises a button by comparing it with the members, so all three must be
        // assigned before this loop.
        button->setPosition(placeOf(button).home);
        button->setVisible(false);
        add(button);
    }
    return true;
}

// Gives a button's resting place and the place just off the screen where it slides to. Sign-in and
// leaderboard share the first spot, as they are never meant to be seen together; achievements
// takes the second. Without cutouts, with lowest_ at 100 and buttons 80 high, these are at heights
// 100 and 190, and they leave to the left. With cutouts the two stand side by side, starting at
// the safe area's edge, and leave upwards.
PlayGamesButtons::Place PlayGamesButtons::placeOf(const AdvButton* button) const {
    const Size box = button->size();
    const bool second = button == achievements_;
    if (!hasCutouts()) {
        const float y = lowest_ + (second ? 1.125f * box.height : 0);
        return {{0, y}, {-box.width, y}};
    }
    const float x = stage.safeArea().origin.x + (second ? 1.2f * box.width : 0);
    const float top = size().height + (button == signIn_ ? 0.04f * box.height : 0);
    return {{x, top}, {x, top + box.height}};
}

void PlayGamesButtons::show() {
    if (!signIn_) return;
    signedIn_ = GameCenter::isEnabled();
    signIn_->setVisible(!signedIn_);
    leaderboard_->setVisible(signedIn_);
    achievements_->setVisible(signedIn_);
    // Needed here, too: the splash screen may have signed the player in before the buttons could listen.
    if (reportLateAchievements()) PlayerProfile::getInstance()->Save(true);
}

// The old buttons slide out from 0 to 0.5 seconds, the new ones slide in from 0.65 to 1.15.
void PlayGamesButtons::change(const std::vector<AdvButton*>& going, const std::vector<AdvButton*>& coming) {
    const auto sound = [](const char* name) { AudioManager::getInstance()->PlaySoundEffect(name); };
    sound("Audio/Pizza Box Disappear");
    for (AdvButton* button : going) {
        // Ends a slide still running from an earlier change, which would otherwise pull the button
        // the other way or hide it later.
        button->stopAll();
        button->run(sequence({easeIn(Curve::exponential, moveTo(slideSeconds, placeOf(button).outside)), hide()}));
    }
    for (AdvButton* button : coming) {
        const Place place = placeOf(button);
        button->stopAll();
        // The button may still be in view if the player's state changed back in mid-slide.
        button->setVisible(false);
        button->setPosition(place.outside);
        button->run(sequence(
            {wait(changeDelay), engine::show(), easeOut(Curve::exponential, moveTo(slideSeconds, place.home))}));
    }
    // Drops the sound an earlier change may still have waiting. These actions run on the layer
    // itself, so the buttons' slides go on.
    stopAll();
    run(sequence({wait(changeDelay), call([sound] { sound("Audio/Pizza Box Appear"); })}));
}

// The exchange stores the new state and yields the old one, so the buttons change only on the step
// from signed out to signed in. The rest runs on each call, even without buttons.
void PlayGamesButtons::onGameCenterLoggedIn() {
    // Also called when the player comes back to the game after a while: the buttons then stay as they are.
    if (!std::exchange(signedIn_, true) && signIn_) change({signIn_}, {leaderboard_, achievements_});
    Analytics::getInstance()->SyncFetch();
    // Runs first and keeps its result, so that what it counts is there before the report, and
    // neither call is skipped by the || below. One save then covers both.
    const bool hasCaughtUp = catchUpAchievements();
    if (reportLateAchievements() || hasCaughtUp) PlayerProfile::getInstance()->Save(true);
}

void PlayGamesButtons::onGameCenterLoggedOut() {
    if (std::exchange(signedIn_, false) && signIn_) change({leaderboard_, achievements_}, {signIn_});
}

// Tells the player where to sign in, from the second day on. The flag lives in GameManager, not in
// this layer, so a title built anew doesn't repeat the notice.
void PlayGamesButtons::onUserActionNeeded() {
    GameManager* game = GameManager::getInstance();
    if (game->getCurrentDay() < 2 || game->gameCenterNoticeShown) return;
    game->gameCenterNoticeShown = true;
    PromptLayer* notice = PromptLayer::create(
        I18N::_x("Now to login via Game Center you should go to Settings application, Game Center category and log-in.",
                 "Message for user if GameCenter disabled"),
        I18N::__("Okay"), "", {}, false, "", {}, 0.75f);
    notice->setTitle(I18N::_x("Looks like you disabled Game Center.", "Title of prompt to user if GameCenter disabled"),
                     0.9f, true);
    notice->show(scene());
}
