// Tonight's news: which stories are told, and which misfortunes of the coming day they announce.
#pragma once

#include <vector>

#include "Content/Records.h"
#include "Content/SceneFactories.h"

struct Broadcast {
    std::vector<NewsStory> stories;  // none: no broadcast tonight
    bool robbed = false, infested = false;
    bool dogNews = false;  // a dog reads the news
};

// Also picks the misfortunes of the coming day at random. The profile remembers the stories that are told only once.
Broadcast chooseBroadcast(BroadcastType type);
// Keeps only one story of each group, if possible one that hasn't been told lately.
void pruneRandomNewsStoryAlternatives(std::vector<NewsStory>& stories);
