// Asks the player which game to go on with: the one on this device or the one in the cloud. The question stays until he
// has chosen. "The cloud" is whichever of our two services keeps the other game.
#pragma once

#include <functional>

#include "Widgets/PopupView.h"

class SyncConflictLayer : public PopupView {
public:
    // Shows the question that is waiting for an answer, if there is one, and removes an older one from `screen`.
    static void askOn(engine::Node* screen);

    // Creates the popup with the question that is waiting for an answer.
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
