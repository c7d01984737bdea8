/*
 * Puts together the list of stories for one evening. chooseBroadcast starts from the day's
 * stories, filters them by the state of the profile and the funds, adds a review, and keeps one
 * story of each group of alternatives. Misfortunes, special events and festival previews are
 * appended after that, and only an evening that is still empty gets a filler. Several steps draw
 * random numbers or change counters and chances kept elsewhere, so choosing twice for the same day
 * can give different news and moves those counters again.
 */
#include "Night/Broadcast.h"

#include <algorithm>
#include <iterator>
#include <map>

#include "Content/GameManager.h"
#include "Engine/System/Random.h"
#include "Pizza/PizzaRating.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestSystem.h"
#include "Texts/FreshLine.h"
#include "Texts/NewsTag.h"

using Stories = std::vector<NewsStory>;
using engine::Random;

namespace {

constexpr int firstBroadcast = 3;
constexpr int halfAndHalfNewsDay = 4;
constexpr int someMoney = 10000;

// When rare news is told. Chances are in percent.
constexpr float marioChanceOnceSeen = 0.2f;
constexpr int chapter2RarityChance = 5;
constexpr int firstRarityDay = 31;
// The rare tags count downwards: FIRST has the higher number. If FIRST were -10 and LAST -14,
// there would be 5 of them, and addFiller would subtract 0 to 4 from FIRST.
constexpr int chapter2Rarities = int(NewsTag::RARE_CHAPTER2_FIRST) - int(NewsTag::RARE_CHAPTER2_LAST) + 1;

constexpr struct {
    Festival festival;
    NewsTag news;
} previews[] = {
    {Festival::BASIL, NewsTag::BASIL_FEST},         {Festival::ANCHOVY, NewsTag::ANCHOVY_FEST},
    {Festival::PORK, NewsTag::PORK_FEST},           {Festival::WHEAT, NewsTag::WHEAT_FEST},
    {Festival::PINEAPPLE, NewsTag::PINEAPPLE_FEST}, {Festival::HAWAIIAN, NewsTag::HAWAIIAN_FEST},
};
constexpr int earlyPreviewDays[] = {3, 4, 5};

// The list must not be empty, because its size is the divisor. The result refers into the list, so
// it must not outlive it.
template <class T>
const T& oneOf(const std::vector<T>& list) {
    return list[Random::next32() % list.size()];
}

// Prunes the new stories only among themselves. Their group numbers are not compared with those of
// the stories already chosen.
void append(Stories& stories, Stories more) {
    pruneRandomNewsStoryAlternatives(more);
    stories.insert(stories.end(), more.begin(), more.end());
}

// Some stories about the bears wait until the hobo has come often enough, and then replace the other bear stories.
void keepWhatTheHoboHasSeen(Stories& stories) {
    int latest = -1;
    for (const NewsStory& story : stories) latest = std::max(latest, story.hoboVisits);
    if (latest < 0) return;
    // A negative hoboVisits marks a story without this condition, which stays either way. With
    // stories for 0 and 3 visits, a hobo who came twice leaves the story for 0, and one who came
    // three times leaves the story for 3.
    const bool reached = PlayerProfile::getInstance()->getSpecialCharacterCounter("Hobo1") >= latest;
    std::erase_if(stories, [&](const NewsStory& story) {
        return reached ? story.hoboVisits >= 0 && story.hoboVisits < latest : story.hoboVisits == latest;
    });
}

void keepWhatSuitsTheShop(Stories& stories) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // Holds the condition that doesn't fit tonight: 1 marks stories for funds of at least
    // someMoney, 0 those for less. At 9999 the stories with 1 go, at 10000 those with 0. Other
    // values pass.
    const int otherFunds = GameManager::getInstance()->getCurrentFunds() < someMoney ? 1 : 0;
    std::erase_if(stories, [&](const NewsStory& story) {
        return story.fundsCondition == otherFunds ||
               (story.rizuzuvodaCondition == 0 && profile->getHobo2RizuzuvodaInvested()) ||
               (story.dorereCondition == 0 && profile->getHobo2DoRereInvested());
    });
}

// Inserts a review after the first story that announces one.
void insertReview(Stories& stories) {
    // Runs after the two filters, so a story that they removed brings no review and schedules no
    // reset. If a story announces both kinds, the average review wins.
    const auto announced = std::find_if(stories.begin(), stories.end(), [](const NewsStory& story) {
        return story.averageReviewFollows || story.criticReviewFollows;
    });
    if (announced == stories.end()) return;
    GameManager* game = GameManager::getInstance();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    Stories reviews;
    if (announced->averageReviewFollows) {
        reviews = game->getNewsReviews(PizzaRating::starsForScore(profile->getAverageScore()), true, 1);
        game->scheduleAverageScoreReset();
    } else {
        const float score = profile->getLastCriticReview();
        // A score of 0 or less skips starsForScore and asks for the reviews with 0 stars.
        const int stars = score <= 0 ? 0 : PizzaRating::starsForScore(score);
        reviews = game->getNewsReviews(stars, false, announced->reviewVariant);
        game->scheduleCriticScoreReset();
    }
    if (!reviews.empty()) stories.insert(announced + 1, oneOf(reviews));
}

const NewsTag* previewOf(Festival festival) {
    for (const auto& preview : previews)
        if (preview.festival == festival) return &preview.news;
    return nullptr;
}

void addFestivalPreview(Stories& stories, int today) {
    GameManager* game = GameManager::getInstance();
    const Festival tomorrow = game->getFestival(today + 1);
    // A festival tomorrow ends the search even if it has no preview, so a later one isn't
    // announced on the same evening.
    if (tomorrow != Festival::NONE) {
        if (const NewsTag* news = previewOf(tomorrow)) append(stories, game->getSpecialStories(*news, 2));
        return;
    }
    // A festival further ahead is announced only once.
    for (const int days : earlyPreviewDays) {
        const NewsTag* news = previewOf(game->getFestival(today + days));
        // The call raises the count each time it is reached, and only a result of 1 lets the story
        // through. For a festival on day 20, day 15 is the first evening that finds it; on days 16
        // and 17 the count is already higher. Day 18 finds nothing, and day 19 tells the story for
        // tomorrow.
        if (!news || game->increaseSpecialStoriesAppearance(*news) != 1) continue;
        append(stories, game->getSpecialStories(*news, 1));
        return;
    }
}

// The newsreader's goodbyes take turns.
NewsStory goodbye(int today) {
    GameManager* game = GameManager::getInstance();
    Stories all = game->getSpecialStories(NewsTag::SIGNOFF, 1);
    all.insert(all.begin(), game->getNewsSignoff());
    // With three goodbyes, days 3, 4 and 5 use numbers 0, 1 and 2, and day 6 starts again at 0.
    // The list holds at least the standard sign-off, and `today` must not be before
    // firstBroadcast.
    return all[std::size_t(today - firstBroadcast) % all.size()];
}

// Fills an evening without news. True: the broadcast ends with the usual sign-off.
bool addFiller(Broadcast& broadcast, int today) {
    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
    Stories& stories = broadcast.stories;
    const auto chance = [](float percent) { return 100 * Random::unit() < percent; };
    if (chance(float(profile->getDogNewsChance())) && !(stories = game->getDogNews()).empty()) {
        broadcast.dogNews = true;
        profile->setDogNewsChance(0);
        profile->Save(true);
        return false;
    }
    if (chance(profile->getMarioNewsChance()) && !(stories = game->getSpecialStories(NewsTag::RARE, 1)).empty()) {
        // From now on this news has a chance of 0.2 percent, or 1 in 500.
        profile->setMarioNewsChance(marioChanceOnceSeen);
        profile->Save(true);
        return false;
    }
    if (today >= firstRarityDay && chance(chapter2RarityChance)) {
        const int which = int(Random::next32() % chapter2Rarities);
        stories = game->getSpecialStories(NewsTag(int(NewsTag::RARE_CHAPTER2_FIRST) - which), 1);
        if (!stories.empty()) return true;
    }
    if (const Stories quiet = game->getNoNews(); !quiet.empty()) {
        // freshLine works on texts, so the chosen text is matched to its story afterwards. This
        // relies on getting back a text that the lambda offered.
        const std::string text = freshLine([&quiet] { return oneOf(quiet).text; });
        stories = {
            *std::find_if(quiet.begin(), quiet.end(), [&](const NewsStory& story) { return story.text == text; })};
    }
    return false;
}

}  // namespace

void pruneRandomNewsStoryAlternatives(Stories& stories) {
    // Holds copies of the texts, because the loop below erases from `stories` while it still needs
    // them. Any two stories with the same number count as alternatives; a group of one is left
    // alone.
    std::map<int, std::vector<std::string>> groups;
    for (const NewsStory& story : stories) groups[story.alternativeGroup].push_back(story.text);
    for (const auto& [group, texts] : groups) {
        if (texts.size() < 2) continue;
        const std::string told = freshLine([&texts] { return oneOf(texts); });
        std::erase_if(stories,
                      [&](const NewsStory& story) { return story.alternativeGroup == group && story.text != told; });
    }
}

Broadcast chooseBroadcast(BroadcastType type) {
    GameManager* game = GameManager::getInstance();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const int today = game->getCurrentDay();
    Broadcast broadcast;
    if (today < firstBroadcast) return broadcast;
    Stories& stories = broadcast.stories;
    const bool regular = type == BroadcastType::regular;

    // Other types start with an empty list and skip the misfortunes, but can still get the
    // Zovozazizo stories, a festival preview or a filler.
    if (regular) stories = game->getNewsStories(today);
    keepWhatTheHoboHasSeen(stories);
    keepWhatSuitsTheShop(stories);
    insertReview(stories);
    pruneRandomNewsStoryAlternatives(stories);
    if (regular && today == halfAndHalfNewsDay) append(stories, game->getHalfHalfDayStories());

    if (regular && Random::unit() < game->getBreakInChance(today)) {
        broadcast.robbed = true;
        append(stories, game->getBreakingStories(profile->getPreviousBreakins()));
    }
    if (regular && Random::unit() < game->getInfestationChance(today)) {
        broadcast.infested = true;
        // The raised count also selects the stories, so a repeated infestation asks for the next
        // set.
        append(stories,
               game->getSpecialStories(NewsTag::INFESTED, game->increaseSpecialStoriesAppearance(NewsTag::INFESTED)));
    }

    // The chef Zovozazizo announces himself on the day after the third festival of chapter 2.
    const int announcement = QuestSystem::getNDayFromFestival(3, 1);
    if (announcement > 0 && today == announcement) append(stories, game->getZovozazizoStories());
    const int victory = profile->getZovozazizoWinDay();
    if (victory > 0 && today == victory + 1) append(stories, game->getZovozazizoWinStories());
    addFestivalPreview(stories, today);

    // addFiller must run only when there is no news: it overwrites the list and can use up the
    // chances for the dog and Mario. If it finds nothing either, the list stays empty and gets no
    // goodbye.
    const bool signsOff = !stories.empty() || addFiller(broadcast, today);
    if (signsOff && !stories.empty()) stories.push_back(goodbye(today));
    return broadcast;
}
