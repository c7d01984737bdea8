// The game as a program: what happens when it starts, goes into the background and comes back.
#pragma once

#include <cstdint>
#include <string>

#include "Engine/Stage/App.h"

class AppDelegate : public engine::App {
public:
    // Makes a new AppDelegate the current App, and deletes the one before.
    static void enter();

    void contextAttributes() override;
    bool launch() override;
    void background() override;
    void foreground() override;

private:
    std::int64_t backgroundTime_ = 0;
    bool inBackground_ = false;
    std::string language_;  // the language that the game speaks, even if the phone's has changed
};
