// Plays the game by written commands, for whoever sees it only in screenshots. Each command is one line and gets one
// line as its answer; time stands still in between. Places are pixels of the screenshots, counted from the upper left
// corner.
#pragma once

#include <istream>
#include <ostream>
#include <string>

#include "Engine/Testing/Pilot.h"

namespace engine {

class Console {
public:
    Console(Pilot& pilot, std::ostream& answers) : pilot_(pilot), answers_(answers) {}

    // Obeys until "quit", the end of the input or of the game.
    void listen(std::istream& commands);
    // Carries out one command and returns the answer. A wrong command changes nothing, and the answer says so.
    std::string obey(const std::string& line);

    static const char* help();

private:
    Pilot& pilot_;
    std::ostream& answers_;
    bool holding_ = false, over_ = false;
    Vec2 finger_;
};

}  // namespace engine
