// A player who signs in may have three games: the one that runs on this device, the copy that lies elsewhere, and the
// one kept here since he signed out. Which one goes on?
//
// PlayfabHelper (the cloud) and ServerSync both ask this. Each knows in its own way which game is newer.
#pragma once

struct GamesAtHand {
    // The first three: the running game, compared with the copy.
    bool isSomebodyElses = false;
    bool isNewer = false;
    bool isLonger = false;
    bool hasCopy = false;
    bool isSameGame = false;       // the copy was made of the running one: only then does "newer" say much
    bool isKeptWorthMore = false;  // a game has been kept for the player, and the copy doesn't outdo it
    bool maySwap = false;          // no screen shows numbers of the running game
};

enum class Verdict {
    keep,      // the running game, which belongs to the player from now on
    keepBoth,  // two games that know nothing of each other: neither takes the other's place
    takeCopy,
    takeKept,
    ask,  // the copy is newer, but the running game has come further
    wait  // until the title is shown
};

Verdict winningGame(const GamesAtHand& games);
