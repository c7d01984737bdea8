// Plays by written commands, for whoever sees the game only in pictures: one command a line, each answered by a line.
// Time stands still between them. Places are pixels of the pictures, counted from the upper left corner.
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
    // The answer; an unknown or wrong command changes nothing and says so.
    std::string obey(const std::string& line);

    static const char* help();

private:
    Pilot& pilot_;
    std::ostream& answers_;
    bool holding_ = false, over_ = false;
    Vec2 finger_;
};

}  // namespace engine
