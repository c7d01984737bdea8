#include "Server/WinningGame.h"

Verdict winningGame(const GamesAtHand& games) {
    if (!games.isSomebodyElses && !games.isKeptWorthMore) {
        if (!games.hasCopy || (games.isNewer && games.isSameGame)) return Verdict::keep;
        if (games.isNewer && games.isLonger) return Verdict::keepBoth;
    }
    // From here on the running game may be replaced, or get another owner.
    if (!games.maySwap) return Verdict::wait;
    if (games.isKeptWorthMore) return Verdict::takeKept;
    if (!games.hasCopy) return Verdict::keep;
    return games.isLonger && !games.isSomebodyElses ? Verdict::ask : Verdict::takeCopy;
}
