// A screen with this node lets another game take the place of the running one. Only the splash screen and the title
// have it: every other screen shows numbers of the game that would be gone.
#pragma once

#include "Engine/Nodes/Node.h"

class GameSwap : public engine::Node {
public:
    static GameSwap* create() { return engine::make<GameSwap>(); }
    static bool isWelcome() { return places_ > 0; }

    void onEnter() override {
        Node::onEnter();
        ++places_;
    }
    void onExit() override {
        --places_;
        Node::onExit();
    }

private:
    inline static int places_ = 0;
};
