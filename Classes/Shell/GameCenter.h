// Play Games: sign-in, achievements, leaderboards and events. What needs a signed-in player does nothing without one.
#pragma once

#include <string>

#include "Shell/ListenerList.h"

class GameCenter {
public:
    class GameCenterListener {
    public:
        GameCenterListener() { registerListener(this); }
        GameCenterListener(const GameCenterListener&) = delete;
        GameCenterListener& operator=(const GameCenterListener&) = delete;
        virtual ~GameCenterListener() { unregisterListener(this); }

        virtual void onGameCenterLoggedIn() = 0;
        virtual void onGameCenterLoggedOut() = 0;
        virtual void onUserActionNeeded() {}
    };

    static bool isInstalled();
    static bool isEnabled();  // signed in
    // The answer comes through the listeners.
    static void login();
    // Signs the player in again. Does nothing and returns false if he isn't signed in, or without a network, where
    // trying would sign him out.
    static bool loginAgain();
    static void logout();
    // Despite the name not the player's id, but a code with which a server can ask Play Games for that id. Never log
    // the code.
    static std::string getPlayerID();
    // The player's id, under which the game's own server keeps his save.
    static std::string getSyncPlayerID();

    static bool showAchievements();
    static bool showScores();
    static void postAchievement(const std::string& id, int percent);
    static void postScore(const std::string& leaderboard, int value);
    static void sendEvent(const std::string& id, int count);
    static void clearAllAchievements() {}
    static void clearAllScores() {}
    static void didEnterBackground();

    static void registerListener(GameCenterListener* listener) { listeners().add(listener); }
    static void unregisterListener(GameCenterListener* listener) { listeners().remove(listener); }

    // Called by the Java side.
    static void onGameCenterLogin();
    static void onGameCenterLogout();
    static void onUserActionNeeded();

private:
    static ListenerList<GameCenterListener>& listeners();
};
