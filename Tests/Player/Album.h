// For those who check the texts: keeps a picture of every sentence a player reads, once all its letters are shown.
#pragma once

#include <map>
#include <set>
#include <string>

#include "Engine/Testing/Pilot.h"
#include "Engine/Text/Label.h"

// True when the text's last letter can be seen.
bool isWhole(engine::Label* text);

class Album {
public:
    // `folder`: must exist.
    Album(engine::Pilot& pilot, std::string folder) : pilot_(pilot), folder_(std::move(folder)) {}
    // Call it after every frame.
    void look();

private:
    engine::Pilot& pilot_;
    std::string folder_;
    std::set<std::string> known_;
    std::map<std::string, int> fresh_;  // new sentences, and how many looks have found them
    int frames_ = 0, pictures_ = 0;
};
