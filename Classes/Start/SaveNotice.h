// When the disk takes no saves, the player is told while he can still do something about it, but only once until a save
// succeeds.
#pragma once

void watchSaves();
