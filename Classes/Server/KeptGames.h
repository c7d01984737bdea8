// Games of players who have signed out on this device. Each lies in a file of its own until its player comes back: no
// cloud may have seen its last days.
#pragma once

#include <string>

#include "Server/AppliedSave.h"

namespace keptGames {

// Before the running game passes to that player or gives way to his: writes it down for whoever it belongs to. False:
// the disk doesn't take it, and the game has to stay.
bool makeRoomFor(const std::string& player);
// Nothing when he has none here. One that can't be read is put aside beside the damaged ones, or it would be forgotten.
// After his own was damaged the running game may be nobody's: then the longer one is his.
StoredGame of(const std::string& player);
// What a copy from elsewhere replaces: the game that waits for him, or the running one.
PlayerProfile replacedFor(const std::string& player);
// Once the running game has been written down.
void forget(const std::string& player);

}  // namespace keptGames
