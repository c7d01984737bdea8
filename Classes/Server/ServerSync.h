// A second copy of the save, at the statistics server, for players in some countries. The higher save counter wins, but
// no longer game gives way to a shorter one unless its player says so.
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

    // Whether his country has such a copy.
    bool isUsed() const;
    void fetch();
    void save();
    // While the game was put away another device may have played on: the next save asks for the copy first.
    void forgetAnswer();
    // False: the copy is damaged, and the game on this device stays.
    bool load(const SYNC_LOAD_RESULT& answer);
    // A copy that would have replaced the game elsewhere has waited for the title. Without one it is asked for.
    void onTitleShown();
    bool awaitsTitle() const { return verdict_ == Verdict::wait && maySave(); }

    // The copy is the newer one, but ours has come further: the player has to choose.
    bool hasConflict() const { return verdict_ == Verdict::ask; }
    int serversDay() const { return int(copy_.save.day); }
    int serversFunds() const;  // cents
    void solveConflict(bool takeServers);

private:
    ServerSync();
    bool maySave() const;
    // Whether we know what the server keeps for whoever has signed in.
    bool isAnswered() const;
    void lookAtCopy();
    GamesAtHand compare(const StoredGame& kept) const;
    void keepRunningGame(bool wasSomebodyElses);  // one that is linked to another account stays there: he begins anew
    // The running game belongs to whom the copy was fetched for.
    void settle();
    // So it does, and counts as the newer one from now on.
    void outrunCopy();

    std::optional<Verdict> verdict_;  // none: the server hasn't answered yet in this run
    SYNC_LOAD_RESULT copy_;
    std::string player_;          // for whom it was fetched
    int absences_ = 0;            // what was asked before the last one is answered too late
    bool isOldQuestion_ = false;  // the player was away while it was open
};
