// Games of players who have signed out on this device. Each lies in a file of its own until its player comes back: no
// cloud may have seen its last days.
#pragma once

#include <string>

#include "Server/AppliedSave.h"

namespace keptGames {

// Call it before the running game is passed to `player`, or replaced by his own: keeps a copy for the present owner.
// False: the disk doesn't take it, and the running game has to stay.
bool makeRoomFor(const std::string& player);
// The game that is kept for `player`. Its `progress` is null when there is none, or when the running game has no owner
// and has come further: that may be his. A file that can't be read is put beside the damaged ones: forget() would
// delete it.
StoredGame of(const std::string& player);
// The game that a copy from elsewhere would replace: the one kept for `player`, or the running one.
PlayerProfile replacedFor(const std::string& player);
// Saves the running game, and only then deletes the one kept for `player`.
void forget(const std::string& player);

}  // namespace keptGames
