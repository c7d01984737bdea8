// Games of players who have signed out on this device. Each is kept in a file of its own until its player comes back,
// because its last days may not have reached any cloud.
#pragma once

#include <string>

#include "Server/AppliedSave.h"

namespace keptGames {

// Call it before the running game is passed to `player`, or replaced by his own: keeps a copy for its current owner.
// False: the copy couldn't be written, and the running game has to stay.
bool makeRoomFor(const std::string& player);
// The game kept for `player`. Its `progress` is null when none is kept, and when the running game has no owner and has
// come further: that game may be his. A file that can't be read is put with the damaged ones, because forget() would
// delete it.
StoredGame of(const std::string& player);
// The game that a copy from elsewhere would replace: the one kept for `player`, or the running one.
PlayerProfile replacedFor(const std::string& player);
// Deletes the game kept for `player`, but only after saving the running one.
void forget(const std::string& player);

}  // namespace keptGames
