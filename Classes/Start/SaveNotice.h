// When the disk takes no saves, the player hears of it while he can still do something: once, until one succeeds again.
#pragma once

void watchSaves();
