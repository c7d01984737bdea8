// Tonight's news: which stories are told, and what they tell of the coming day.
#pragma once

#include <vector>

#include "Content/Records.h"
#include "Content/SceneFactories.h"

struct Broadcast {
    std::vector<NewsStory> stories;  // none: no broadcast tonight
    bool robbed = false, infested = false;
    bool dogNews = false;  // the anchor is a dog
};

// Draws the misfortunes of the coming day, and marks in the profile what is told only once.
Broadcast chooseBroadcast(BroadcastType type);
// Of the stories of one group one is told, and not the one of last night.
void pruneRandomNewsStoryAlternatives(std::vector<NewsStory>& stories);
