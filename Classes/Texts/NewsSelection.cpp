// Which stories of the news table suit an evening. The broadcast decides when to tell them.
#include <algorithm>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"
#include "Texts/NewsTag.h"

using namespace chapter3;

namespace {

// Keys of the news table: a day, or one of these.
constexpr int firstBreakin = -3;
constexpr int laterBreakin = -4;
constexpr int signoff = -5;
constexpr int noNews = -9;
constexpr int dogNews = -10;
constexpr int zovozazizoComes = -19;
constexpr int zovozazizoWins = -20;
constexpr int halfHalfDay = -21;

// Used in chapter 3 when the progress has no key of its own.
constexpr int chapter3Ordinary = -300;
// Searched for an equal progress, so the order of the entries doesn't matter. Steps whose news
// depends on more than the progress are handled in chapter3Key() before this table is read.
constexpr struct {
    Chapter3Progress progress;
    int key;
} chapter3Keys[] = {
    {begins, -318},         {deliveriesAnnounced, -301}, {deliveriesBegin, -317}, {invited, -302},
    {attendeesCome, -303},  {shrimpAnnounced, -304},     {shrimpOnMenu, -305},    {cornAndChickenForSale, -306},
    {cornPraised, -307},    {chickenPraised, -308},      {athleteContent, -319},  {cookOff, -309},
    {conventionDay1, -321}, {conventionDay3, -320},
};

// Later tellings count as the second, so they get the same stories again.
constexpr int mostAppearances = 2;
// The names under which the profile counts how often such news was told.
constexpr std::pair<NewsTag, const char*> countedNews[] = {
    {NewsTag::INFESTED, "INFESTED"},           {NewsTag::BASIL_FEST, "BASIL_FEST"},
    {NewsTag::PORK_FEST, "PORK_FEST"},         {NewsTag::ANCHOVY_FEST, "ANCHOVY_FEST"},
    {NewsTag::WHEAT_FEST, "WHEAT_FEST"},       {NewsTag::PINEAPPLE_FEST, "PINEAPPLE_FEST"},
    {NewsTag::HAWAIIAN_FEST, "HAWAIIAN_FEST"},
};

int chapter3Key(const PlayerProfile& profile) {
    const Chapter3Progress progress = profile.getChapter3Progress();
    // The news of three evenings depends on how the player has done.
    if (progress == cookOffResult) return profile.getChapter3CookOffTie() ? -311 : -310;
    if (progress == eveOfDerovoz) return profile.getChapter3Ranking() == 2 ? -312 : -313;
    // The vial matters only after a win; a defeat gives -314 either way.
    if (progress == derovozResult) {
        if (!profile.getChapter3ZovirArezizeWin()) return -314;
        return profile.getChapter3VialUse() ? -315 : -316;
    }
    for (const auto& entry : chapter3Keys)
        if (entry.progress == progress) return entry.key;
    return chapter3Ordinary;
}

// Copies the matching rows in the order of the table, so callers may change what they get. `suits`
// is asked only about rows with the right key. The result is empty if nothing matches.
template <class Suits>
std::vector<NewsStory> storiesOf(const std::vector<NewsStory>& table, int key, const Suits& suits) {
    std::vector<NewsStory> chosen;
    std::copy_if(table.begin(), table.end(), std::back_inserter(chosen),
                 [&](const NewsStory& story) { return story.key == key && suits(story); });
    return chosen;
}
std::vector<NewsStory> storiesOf(const std::vector<NewsStory>& table, int key) {
    return storiesOf(table, key, [](const NewsStory&) { return true; });
}

}  // namespace

// Until chapter 3 has started, the day itself is the key: day 12 finds the rows with key 12. From
// then on the day is ignored and the progress of the story decides.
std::vector<NewsStory> GameManager::getNewsStories(int day) {
    const PlayerProfile& profile = *PlayerProfile::getInstance();
    return storiesOf(newsStories_, profile.getChapter3StartedDay() != 0 ? chapter3Key(profile) : day);
}

// An average review is chosen by its stars alone and ignores `number`. A critic's review must
// match both: 3 stars and number 2 find only rows with 3 stars and variant 2.
std::vector<NewsStory> GameManager::getNewsReviews(int stars, bool average, int number) {
    return storiesOf(newsStories_, int(average ? NewsTag::AVERAGE_REVIEW : NewsTag::CRITIC_REVIEW),
                     [&](const NewsStory& story) {
                         return story.reviewStars == stars && (average || story.reviewVariant == number);
                     });
}

std::vector<NewsStory> GameManager::getNoNews() {
    return storiesOf(newsStories_, noNews);
}

std::vector<NewsStory> GameManager::getDogNews() {
    std::vector<NewsStory> stories = storiesOf(newsStories_, dogNews);
    // Changes the copy, not the table. The check is needed because back() must not be called on an
    // empty vector.
    if (!stories.empty()) stories.back().visual = -1;
    return stories;
}

// Takes the first sign-off in the table. Without one it falls back on the last row, and with an
// empty table on a default story.
NewsStory GameManager::getNewsSignoff() {
    for (const NewsStory& story : newsStories_)
        if (story.key == signoff) return story;
    return newsStories_.empty() ? NewsStory() : newsStories_.back();
}

std::vector<NewsStory> GameManager::getHalfHalfDayStories() {
    return storiesOf(newsStories_, halfHalfDay);
}

std::vector<NewsStory> GameManager::getBreakingStories(int earlierBreakins) {
    return storiesOf(newsStories_, earlierBreakins == 0 ? firstBreakin : laterBreakin);
}

// Counts one more telling and returns which one it is: a saved 0 gives 1, a saved 1 gives 2, and a
// saved 2 stays 2. Tags that aren't in `countedNews` return 0 and save nothing.
int GameManager::increaseSpecialStoriesAppearance(NewsTag tag) {
    for (const auto& [news, counter] : countedNews) {
        if (news != tag) continue;
        PlayerProfile& profile = *PlayerProfile::getInstance();
        const int times = std::min(profile.getSpecialStoryAppearance(counter) + 1, mostAppearances);
        profile.setSpecialStoryAppearance(counter, times);
        return times;
    }
    return 0;
}

// Variant 0 suits every appearance, a positive one only the appearance with its number, and a
// negative one none. With appearance 0, only rows of variant 0 are left.
std::vector<NewsStory> GameManager::getSpecialStories(NewsTag tag, int appearance) {
    return storiesOf(newsStories_, int(tag), [&](const NewsStory& story) {
        return story.reviewVariant == 0 || (story.reviewVariant > 0 && story.reviewVariant == appearance);
    });
}

// A row with rating -1 suits every shop, a positive one only a shop with exactly that rating. A
// row with 0 is never chosen.
std::vector<NewsStory> GameManager::getZovozazizoStories() {
    const int rating = PlayerProfile::getInstance()->getOverallRating();
    return storiesOf(newsStories_, zovozazizoComes, [&](const NewsStory& story) {
        return story.overallRating == -1 || (story.overallRating > 0 && story.overallRating == rating);
    });
}

std::vector<NewsStory> GameManager::getZovozazizoWinStories() {
    return storiesOf(newsStories_, zovozazizoWins);
}
