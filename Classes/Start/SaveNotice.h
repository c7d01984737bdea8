// When the disk takes no saves, the player hears of it while he can still do something, but only once until a save
// succeeds.
#pragma once

void watchSaves();
