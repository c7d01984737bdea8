// A second copy of the saved game, on the statistics server, for players in some countries. Of two copies of the same
// game the one with more saves wins, but the player is asked before a shorter one replaces his running game.
//
// Most other parts of the game reach this class through Analytics.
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
    // Now a copy that has waited for the title may replace the running game. If none has come yet, asks the server for
    // one.
    void onTitleShown();
    bool awaitsTitle() const { return verdict_ == Verdict::wait && maySave(); }

    // True: the copy is newer, but the running game has come further, so the player has to choose.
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
    // If the running game is linked to another account, that account keeps it, and the player begins a new game.
    void keepRunningGame(bool wasSomebodyElses);
    // Makes `player_` the owner of the running game, and deletes the game kept for him.
    void settle();
    // As settle(), and the running game counts as newer than the copy from now on.
    void outrunCopy();

    std::optional<Verdict> verdict_;  // none: the server hasn't answered yet, or its answer is too old
    SYNC_LOAD_RESULT copy_;
    std::string player_;          // for whom the copy was fetched
    int absences_ = 0;            // how often the player has been away: an answer requested before he left is ignored
    bool isOldQuestion_ = false;  // the player was away while he was being asked which game goes on
};
