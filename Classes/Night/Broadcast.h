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

// Also draws the misfortunes of the coming day. A story told only once gets marked in the profile.
Broadcast chooseBroadcast(BroadcastType type);
// Leaves one story of each group, if possible one that hasn't been told lately.
void pruneRandomNewsStoryAlternatives(std::vector<NewsStory>& stories);
