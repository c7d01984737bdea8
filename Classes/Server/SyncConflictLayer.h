// Asks the player which game goes on: the one on this device or the one in the cloud. It stays until he has chosen.
#pragma once

#include "Widgets/PopupView.h"

class SyncConflictLayer : public PopupView {
public:
    static SyncConflictLayer* create();
    bool init();

private:
    void buildLayer();
    void addButton(bool takeRemote, const std::string& title, int day, int funds, float x);

    bool chosen_ = false;
};
