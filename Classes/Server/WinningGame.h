// Decides which game goes on when a player signs in: the running one, his copy in the cloud or on the server, or a game
// of his that was kept on this device when he signed out.
//
// PlayfabHelper (for the cloud) and ServerSync (for the server) both call winningGame(). Each has its own way to tell
// which game is newer.
#pragma once

struct GamesAtHand {
    // The first three are about the running game. "Longer" means that it has more days than the copy.
    bool isSomebodyElses = false;
    bool isNewer = false;
    bool isLonger = false;
    bool hasCopy = false;
    bool isSameGame = false;       // `isNewer` can be trusted, because the copy comes from the running game
    bool isKeptWorthMore = false;  // a game was kept here for the player, and it should win over any copy
    bool maySwap = false;          // the running game may be replaced: no screen is showing its day or money
};

enum class Verdict {
    keep,      // the running game, now this player's; ServerSync may start a new one if it was another's
    keepBoth,  // the running game and the copy are unrelated: neither replaces the other
    takeCopy,
    takeKept,
    ask,  // the copy is newer, but the running game has come further
    wait  // until the title is shown
};

Verdict winningGame(const GamesAtHand& games);
