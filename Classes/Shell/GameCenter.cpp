/*
 * Connects the game with Google Play Games. Requests go out to Java through the bridge, and the
 * on...() functions bring news back in, update `signedIn` and tell the listeners. That flag guards
 * the screens, achievements, scores and events, which do nothing while it is false.
 */
#include "Shell/GameCenter.h"

#include "Platform/Bridge.h"
#include "Shell/DeviceInfo.h"
#include "Shell/JavaClasses.h"

using platform::bridge;

namespace {
bool signedIn = false;
}

ListenerList<GameCenter::GameCenterListener>& GameCenter::listeners() {
    static auto* list = new ListenerList<GameCenterListener>;  // never freed: listeners may unregister even at exit
    return *list;
}

bool GameCenter::isInstalled() {
    // The last argument is the fallback: without an answer from Java, the service counts as
    // installed.
    return bridge.callBool(java::activity, "isGooglePlayGamesInstalled", java::asksBool, {}, true);
}

bool GameCenter::isEnabled() {
    return signedIn;
}
void GameCenter::login() {
    // Just sends the request; `signedIn` changes when onGameCenterLogin() is called.
    bridge.call(java::activity, "loginGooglePlay", java::nothing);
}
bool GameCenter::loginAgain() {
    // True means that a new request was sent, not that it succeeded.
    if (!signedIn || !isInternedConnectionAvailable()) return false;
    login();
    return true;
}
void GameCenter::logout() {
    bridge.call(java::activity, "logoutGooglePlay", java::nothing);
}

std::string GameCenter::getPlayerID() {
    // Returns the server auth code, whereas getSyncPlayerID() returns the Game Center id. The two
    // aren't interchangeable.
    return bridge.callText(java::activity, "getServerAuthCode", java::asksText);
}
std::string GameCenter::getSyncPlayerID() {
    return bridge.callText(java::activity, "getGameCenterID", java::asksText);
}

bool GameCenter::showAchievements() {
    return signedIn && bridge.callBool(java::activity, "showAchievements", java::asksBool);
}

bool GameCenter::showScores() {
    return signedIn && bridge.callBool(java::activity, "showLeaderboard", java::asksBool);
}

void GameCenter::postAchievement(const std::string& id, int percent) {
    if (signedIn) bridge.call(java::activity, "postAchievement", java::takesTextAndInt, {id, std::to_string(percent)});
}

void GameCenter::postScore(const std::string& leaderboard, int value) {
    // Java takes the number first here, unlike in postAchievement() and submitEvent(), so the
    // arguments are turned round as well.
    if (signedIn)
        bridge.call(java::activity, "postScore", "(ILjava/lang/String;)V", {std::to_string(value), leaderboard});
}

void GameCenter::sendEvent(const std::string& id, int count) {
    if (signedIn) bridge.call(java::activity, "submitEvent", java::takesTextAndInt, {id, std::to_string(count)});
}

void GameCenter::didEnterBackground() {
    // Listeners aren't told. Posting and showing stay off until the next onGameCenterLogin().
    signedIn = false;
}

void GameCenter::onGameCenterLogin() {
    // Set before the listeners are told, so that one of them can post a score at once.
    signedIn = true;
    listeners().tell([](GameCenterListener& listener) { listener.onGameCenterLoggedIn(); });
}

void GameCenter::onGameCenterLogout() {
    signedIn = false;
    listeners().tell([](GameCenterListener& listener) { listener.onGameCenterLoggedOut(); });
}

void GameCenter::onUserActionNeeded() {
    listeners().tell([](GameCenterListener& listener) { listener.onUserActionNeeded(); });
}
