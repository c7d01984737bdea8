// A second copy of the saved game, at the statistics server, for players in some countries. The higher save counter
// wins, but no longer game gives way to a shorter one unless its player says so.
//
// Other parts of the game know it through Analytics.
#pragma once

#include <optional>
#include <string>

#include "Server/SaveMessages.h"
#include "Server/WinningGame.h"

struct StoredGame;

class ServerSync {
public:
    static ServerSync* getInstance();

    // Whether players in this country have such a copy.
    bool isUsed() const;
    void fetch();
    void save();
    // Call it when the player comes back: he may have played on another device. The next save asks for the copy first.
    void forgetAnswer();
    // False: the copy is damaged, and the game on this device stays.
    bool load(const SYNC_LOAD_RESULT& answer);
    // Now a copy that has waited for the title may replace the running game. If none has come yet, asks for it.
    void onTitleShown();
    bool awaitsTitle() const { return verdict_ == Verdict::wait && maySave(); }

    // The copy is newer, but the running game has come further: the player has to choose.
    bool hasConflict() const { return verdict_ == Verdict::ask; }
    int serversDay() const { return int(copy_.save.day); }
    int serversFunds() const;  // cents
    void solveConflict(bool takeServers);

private:
    ServerSync();
    bool maySave() const;
    // Whether we know what the server keeps for the player who is signed in.
    bool isAnswered() const;
    void lookAtCopy();
    GamesAtHand compare(const StoredGame& kept) const;
    // If the running game is linked to another account, it stays with that, and the player begins a new one.
    void keepRunningGame(bool wasSomebodyElses);
    // From now on the running game belongs to `player_`.
    void settle();
    // As settle(), and the running game counts as newer than the copy from now on.
    void outrunCopy();

    std::optional<Verdict> verdict_;  // none: the server hasn't answered yet, or too long ago
    SYNC_LOAD_RESULT copy_;
    std::string player_;          // for whom the copy was fetched
    int absences_ = 0;            // how often the player was away: answers to earlier requests don't count
    bool isOldQuestion_ = false;  // the player was away while he was being asked which game goes on
};
