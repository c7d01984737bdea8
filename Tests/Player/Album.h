// What a player reads, for whoever reads it again: a picture of every sentence, as soon as all its letters stand.
#pragma once

#include <map>
#include <set>
#include <string>

#include "Engine/Testing/Pilot.h"
#include "Engine/Text/Label.h"

// Its last letter can be seen.
bool isWhole(engine::Label* text);

class Album {
public:
    // `folder`: must exist.
    Album(engine::Pilot& pilot, std::string folder) : pilot_(pilot), folder_(std::move(folder)) {}
    // Called after every frame.
    void look();

private:
    engine::Pilot& pilot_;
    std::string folder_;
    std::set<std::string> known_;
    std::map<std::string, int> fresh_;  // and on how many looks in a row
    int frames_ = 0, pictures_ = 0;
};
