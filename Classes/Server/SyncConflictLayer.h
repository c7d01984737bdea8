// Asks the player which game goes on: the one on this device or the one in the cloud. It stays until he has chosen.
// "The cloud" is whichever of our two services keeps the other game.
#pragma once

#include <functional>

#include "Widgets/PopupView.h"

class SyncConflictLayer : public PopupView {
public:
    // Asks what waits to be decided, if anything does, in place of an older question.
    static void askOn(engine::Node* screen);

    // The question that waits.
    static SyncConflictLayer* create();
    // The day and the money (in cents) of the other game, and who wants to know the answer.
    static SyncConflictLayer* create(int day, int funds, std::function<void(bool takeRemote)> answered);
    bool init(int day, int funds, std::function<void(bool takeRemote)> answered);
    using PopupView::init;

    void onKeyPressed(engine::KeyCode code, engine::KeyEvent& event) override;

private:
    void buildLayer(int remoteDay, int remoteFunds);
    void addButton(bool takeRemote, const std::string& title, int day, int funds, float x);

    // Empty once he has chosen.
    std::function<void(bool)> answered_;
};
