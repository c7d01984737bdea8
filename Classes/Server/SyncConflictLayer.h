// Asks the player which game goes on: the one on this device or the one in the cloud. It stays until he has chosen.
// "The cloud" is whichever of our two services keeps the other game.
#pragma once

#include <functional>

#include "Widgets/PopupView.h"

class SyncConflictLayer : public PopupView {
public:
    // Shows the question that waits to be decided, if there is one, in place of an older one.
    static void askOn(engine::Node* screen);

    // Makes the question that waits to be decided.
    static SyncConflictLayer* create();
    // `day` and `funds` (in cents) are the other game's. `answered` is called with the player's choice.
    static SyncConflictLayer* create(int day, int funds, std::function<void(bool takeRemote)> answered);
    bool init(int day, int funds, std::function<void(bool takeRemote)> answered);
    using PopupView::init;

    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

private:
    void buildLayer(int remoteDay, int remoteFunds);
    void addButton(bool takeRemote, const std::string& title, int day, int funds, float x);

    // Empty once the player has chosen.
    std::function<void(bool)> answered_;
};
