// The broadcast between two days.
#include <algorithm>
#include <map>
#include <set>

#include "Content/Chapter3Story.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Random.h"
#include "Evening.h"
#include "Night/Broadcast.h"
#include "Night/NewsLayer.h"
#include "Night/NewsStudio.h"
#include "Night/SponsorPage.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"
#include "Texts/NewsTag.h"

using namespace engine;
using Way = std::vector<std::string>;

// Checks which stories a broadcast gets and how the news screen plays them. One group of tests
// sets up the profile and looks at what chooseBroadcast() returns. The other hands a broadcast to
// open(), which shows the news without the night screen before it, and then taps buttons through
// the pilot. Screens that follow are noted in `way`, so a single entry there means that the shop
// was opened exactly once.
class NewsTest : public Evening {
protected:
    NewsStory firstOf(NewsTag kind) {
        for (const NewsStory& story : game->getNewsTable())
            if (story.key == int(kind)) return story;
        // A kind without a story gives an empty one, not a failure.
        return {};
    }
    void open(const Broadcast& broadcast) {
        stage.replace(Scene::with(NewsLayer::create(broadcast)));
        pilot->step(3);
    }
};

TEST_F(NewsTest, OfEachGroupOneStoryIsTold) {
    const auto story = [](int key, int group) {
        NewsStory made;
        made.key = key;
        made.alternativeGroup = group;
        made.text = "Story " + std::to_string(key);
        return made;
    };
    // Indexed by the keys 1 to 4; entry 0 stays unused.
    bool told[5] = {};
    for (int i = 0; i < 100; ++i) {
        // The groups alternate, so one story of each must go whatever is drawn: keys 2 and 3 may
        // be left, but never 1 and 3.
        std::vector<NewsStory> stories{story(1, 7), story(2, 8), story(3, 7), story(4, 8)};
        pruneRandomNewsStoryAlternatives(stories);
        ASSERT_EQ(stories.size(), 2u);
        EXPECT_LT(stories[0].key, stories[1].key) << "their order stays";
        EXPECT_NE(stories[0].alternativeGroup, stories[1].alternativeGroup);
        for (const NewsStory& left : stories) told[left.key] = true;
    }
    // With 100 draws, a story that can be chosen at all is all but sure to turn up.
    EXPECT_TRUE(told[1] && told[2] && told[3] && told[4]);
}

TEST_F(NewsTest, FromTheThirdDayOnThereIsAlwaysSomethingToTell) {
    for (int day = 1; day <= 120; ++day) {
        profile->setCurrentDay(day);
        const Broadcast broadcast = chooseBroadcast(BroadcastType::regular);
        // Checks both ways: the first two days must have no stories, and all later ones at least
        // one.
        EXPECT_EQ(broadcast.stories.empty(), day < 3) << "day " << day;
        for (const NewsStory& story : broadcast.stories) EXPECT_FALSE(story.text.empty()) << "day " << day;
    }
}

TEST_F(NewsTest, TheNewsTellWhatTheMorningBrings) {
    constexpr int firstBreakin = -3, laterBreakin = -4, signoff = -5, quietDay = -9, dogReads = -10, victory = -20;
    // One break-in lies behind the player, so the story of a first one may not come any more.
    profile->setPreviousBreakins(1);
    profile->setZovozazizoWinDay(60);
    profile->setFestivalDay("PORK", 50);
    profile->setDogNewsChance(100);
    std::map<int, int> robbed, infested;  // number of days on which it happened (1) or didn't (0)
    int dogNews = 0;
    // Five times 68 days, 340 broadcasts from one profile, so that chance brings days with and
    // without a robbery or an infestation.
    for (int round = 0; round < 5; ++round)
        for (int day = 3; day <= 70; ++day) {
            SCOPED_TRACE(day);
            profile->setCurrentDay(day);
            const Broadcast broadcast = chooseBroadcast(BroadcastType::regular);
            const auto tells = [&](int kind) {
                return std::any_of(broadcast.stories.begin(), broadcast.stories.end(),
                                   [kind](const NewsStory& story) { return story.key == kind; });
            };
            EXPECT_FALSE(tells(firstBreakin));
            EXPECT_EQ(tells(laterBreakin), broadcast.robbed);
            EXPECT_EQ(tells(int(NewsTag::INFESTED)), broadcast.infested);
            EXPECT_EQ(tells(victory), day == 61);
            // An implication: the day before the festival must announce it, while other days are
            // free to mention it or not.
            EXPECT_TRUE(tells(int(NewsTag::PORK_FEST)) || day != 49);
            // Exactly one side is true: a broadcast ends with a goodbye or has one of the special
            // stories, never both and never neither.
            EXPECT_NE(tells(signoff), tells(quietDay) || tells(dogReads) || tells(int(NewsTag::RARE)));
            ++robbed[broadcast.robbed];
            ++infested[broadcast.infested];
            dogNews += broadcast.dogNews;
        }
    EXPECT_TRUE(robbed[true] && robbed[false] && infested[true] && infested[false]);
    // The chance was set to 100, and still only one of the 340 broadcasts has it.
    EXPECT_EQ(dogNews, 1) << "a joke is told once";
}

TEST_F(NewsTest, TheReaderSaysGoodbyeInOtherWordsEveryDayOfAWeek) {
    std::multiset<std::string> goodbyes;
    for (int day = 31; day <= 37; ++day) {
        profile->setCurrentDay(day);
        const NewsStory last = chooseBroadcast(BroadcastType::regular).stories.back();
        if (NewsTag(last.key) == NewsTag::SIGNOFF) goodbyes.insert(last.text);
    }
    // Some of the seven days may end with another kind of story, so only four goodbyes are asked
    // for, all of them different.
    EXPECT_GE(goodbyes.size(), 4u);
    for (const std::string& goodbye : goodbyes) EXPECT_EQ(goodbyes.count(goodbye), 1u) << goodbye;
}

TEST_F(NewsTest, WhatIsToldDependsOnTheShop) {
    // Day 26 has a story for a player who has met the hobo often enough, and one for all others.
    const auto fromTheHobo = [&] {
        profile->setCurrentDay(26);
        for (const NewsStory& story : chooseBroadcast(BroadcastType::regular).stories)
            if (story.hoboVisits >= 0) return story.hoboVisits;
        // No story of that day asks for visits.
        return -1;
    };
    profile->setSpecialCharacterCounter("Hobo1", 5);
    EXPECT_EQ(fromTheHobo(), 0);
    // The sixth visit is the limit: with 5 the story for all others is told, with 6 the one that
    // asks for 6.
    profile->setSpecialCharacterCounter("Hobo1", 6);
    EXPECT_EQ(fromTheHobo(), 6);

    profile->setCurrentDay(5);
    // The last amount below the limit and the first one on it. A condition of -1 suits any funds,
    // 0 those below 10000 and 1 those from there on.
    for (const int funds : {9999, 10000}) {
        profile->setFunds(funds);
        for (const NewsStory& story : chooseBroadcast(BroadcastType::regular).stories)
            EXPECT_TRUE(story.fundsCondition == -1 || story.fundsCondition == (funds >= 10000)) << funds;
    }

    // On day 9 the news announces a review. The review follows, with the stars of the average score.
    profile->setCurrentDay(9);
    profile->addScoreToAverage(91);
    const Broadcast reviewed = chooseBroadcast(BroadcastType::regular);
    const auto review = std::find_if(reviewed.stories.begin(), reviewed.stories.end(), [](const NewsStory& story) {
        return NewsTag(story.key) == NewsTag::AVERAGE_REVIEW;
    });
    ASSERT_NE(review, reviewed.stories.end());
    EXPECT_EQ(review->reviewStars, 4);
}

TEST_F(NewsTest, NobodyReviewsTheShopBesideHerself) {
    std::string gender;
    for (std::size_t customer = 0; customer < 2 * game->getCustomerSkins().size(); ++customer) {
        const std::string reader = game->getRandomPreviousCharacter();
        EXPECT_NE(NewsStudio::reviewerFor(reader), reader);
        // Called only for its effect, to bring in another customer before the next turn; the
        // result isn't used.
        game->getRandomCustomerSkin(gender);
    }
}

TEST_F(NewsTest, TheShopOpensOnceWhateverThePlayerPresses) {
    Broadcast broadcast;
    broadcast.stories = {firstOf(NewsTag::INFESTED), firstOf(NewsTag::CRITIC_REVIEW), firstOf(NewsTag::AVERAGE_REVIEW),
                         firstOf(NewsTag::INFESTED)};
    broadcast.infested = true;
    profile->setCurrentDay(5);
    for (int game = 0; game < 12; ++game) {
        SCOPED_TRACE(game);
        way.clear();
        // Every second round has a sponsor's video ready, so the way with the offer and the way
        // without it are both played.
        const bool sponsored = game % 2;
        platform::bridge.provide("com/quillfen/ovenmerchants/IronSourceWrapper", "isRewardedVideoReady",
                                 sponsored ? "true" : "false");
        open(broadcast);
        // From 20 frames in the first round to 130 in the last, so the taps hit quick and slow
        // moments of the show.
        const int patience = 20 + 10 * game;  // frames between two taps
        for (int taps = 0; way.empty() && taps < 400; ++taps) {
            pilot->touch({30, 400});
            pilot->step(8);
            const char* const names[] = {"pause", "next", "next", "skip", "pause", "Later", "Watch"};
            const std::string name = names[engine::randomBelow(7)];
            Node* button = pilot->findName(name);
            // Some buttons are found by their name, others only by their label; then the label's
            // parent is the button.
            if (Node* text = button ? nullptr : pilot->findText(name)) button = text->parent();
            if (button && button->isShown()) pilot->touch(button->toWorld({button->size().width / 2, 30}));
            pilot->step(patience);
        }
        // Gives a second opening the time to show up in `way`, where it would be another entry.
        wait();
        EXPECT_EQ(way, Way{"counter infested"});
    }
}

TEST_F(NewsTest, WhoIsImpatientWithTheCriticMissesNoOtherStory) {
    profile->setCurrentDay(5);
    NewsStory other;
    other.text = "And now the weather";
    open({{firstOf(NewsTag::CRITIC_REVIEW), other}});
    pilot->step(110);
    pilot->touch({30, 400});
    pilot->step(12);
    // Three quick taps while the critic's review is on: the surplus ones mustn't skip the story
    // after it.
    for (int taps = 0; taps < 3; ++taps) {
        tap("next");
        pilot->step(2);
    }
    pilot->step(90);
    EXPECT_TRUE(pilot->findText(other.text));
}

TEST_F(NewsTest, LeftAloneItEndsByItself) {
    profile->setCurrentDay(5);
    // Without a video no sponsor's offer comes between the news and the shop.
    platform::bridge.provide("com/quillfen/ovenmerchants/IronSourceWrapper", "isRewardedVideoReady", "false");
    open(chooseBroadcast(BroadcastType::regular));
    EXPECT_TRUE(pilot->runUntil([this] { return !way.empty(); }, 6000));
    wait();
    EXPECT_EQ(way.size(), 1u);
}

TEST_F(NewsTest, DuringAPauseNothingMoves) {
    profile->setCurrentDay(5);
    open({{firstOf(NewsTag::CRITIC_REVIEW)}});
    pilot->step(110);
    pilot->touch({30, 400});
    pilot->step(12);
    tap("pause");
    pilot->step(2);
    const auto picture = [&] {
        std::vector<float> all;
        pilot->find([&](Node* node) {
            all.insert(all.end(), {node->position().x, node->position().y, node->scaleY(), float(node->isVisible())});
            // Returning false keeps the search going, so each node is visited and adds its place,
            // scale and visibility.
            return false;
        });
        return all;
    };
    const auto before = picture();
    pilot->step(300);
    EXPECT_EQ(picture(), before);
    tap("pause");
    pilot->step(30);
    // Proves that the comparison can notice movement, without which the check during the pause
    // would mean little.
    EXPECT_NE(picture(), before);

    // Nothing moves either while the player is asked whether he wants to leave.
    pilot->key(KeyCode::back);
    // Far longer than the single story lasts if nobody stops it.
    pilot->step(30 * 60);
    EXPECT_TRUE(way.empty());
    tap("Resume");
    EXPECT_TRUE(pilot->runUntil([this] { return pilot->findText("Later") != nullptr; }));
    tap("Later");
    wait();
    EXPECT_EQ(way, Way{"counter"});
}

TEST_F(NewsTest, WhoHasNoWarmerInUseGetsOneThatWorks) {
    profile->setCurrentDay(50);
    profile->setChapter3Progress(chapter3::deliveriesBegin);
    for (const char* before : {"left in the shop", "switched off"}) {
        open({{firstOf(NewsTag::INFESTED)}});
        EXPECT_TRUE(game->isUpgradeAvailable("PizzaWarmer")) << before << ": the courier never introduces himself";
        EXPECT_EQ(game->getWarmerHealth(50), 4);
        // Asks a new PlayerProfile, not the one that the test holds, so the change must have been
        // stored.
        EXPECT_TRUE(PlayerProfile().isUpgradeItemActivated("PizzaWarmer"));
        // Prepares the second round, where the player owns the warmer but has it switched off.
        profile->deactivateUpgradeItem("PizzaWarmer");
    }
}

TEST_F(NewsTest, ASponsorPaysWhatSuitsThePlayer) {
    // The reward has a floor of 300, even for a player in debt, and the last line shows 800 for a
    // rich one.
    EXPECT_EQ(sponsorReward(-500), 300);
    EXPECT_EQ(sponsorReward(5000), 300);
    EXPECT_EQ(sponsorReward(12345), 600);
    EXPECT_EQ(sponsorReward(1000000), 800);

    profile->setCurrentDay(5);
    profile->setFunds(12345);
    open({{firstOf(NewsTag::INFESTED)}});
    pilot->step(100);
    pilot->touch({30, 400});
    pilot->step(12);
    tap("next");
    pilot->step(30);
    tap("Watch");
    wait();
    EXPECT_EQ(PlayerProfile().getFunds(), 12345 + 600);
    EXPECT_EQ(way, Way{"counter"});

    // The same day again: after "next" the shop opens directly, without anybody choosing "Later".
    way.clear();
    open({{firstOf(NewsTag::INFESTED)}});
    pilot->step(100);
    pilot->touch({30, 400});
    pilot->step(12);
    tap("next");
    wait();
    EXPECT_EQ(way, Way{"counter"}) << "once a morning";
}

TEST_F(NewsTest, WhoWatchesForMoneySeesNoOtherAdvertisement) {
    constexpr char videos[] = "com/quillfen/ovenmerchants/IronSourceWrapper";
    platform::bridge.provide(videos, "isRewardedVideoReady", "false");
    platform::bridge.provide(videos, "isInterstitialVideoReady", "true");
    profile->setCurrentDay(8);
    for (const bool recently : {true, false}) {
        way.clear();
        // On day 8 a video watched on day 4 is recent enough to spare him the advertisement, one
        // from day 3 isn't. The advertisement never reports its end here, so `way` stays empty.
        profile->setLastRVWatchedDay(recently ? 4 : 3);
        open({{firstOf(NewsTag::INFESTED)}});
        pilot->step(100);
        pilot->touch({30, 400});
        pilot->step(12);
        tap("next");
        wait();
        EXPECT_EQ(way, recently ? Way{"counter"} : Way{});
    }
    // Some phones never report that the video has ended: the shop opens a while after the player is back.
    engine::events.send(gameEvents::appReturned);
    // The wait after his return is longer than 180 steps, but over by 300.
    pilot->step(6 * 30);
    EXPECT_EQ(way, Way{});
    pilot->step(4 * 30);
    EXPECT_EQ(way, Way{"counter"});
}

TEST_F(NewsTest, TheMakersCanSetTheGameDuringTheNews) {
    setBuildSetting("tests", "on");
    platform::bridge.provide("com/quillfen/ovenmerchants/IronSourceWrapper", "isRewardedVideoReady", "false");
    profile->setCurrentDay(1);
    profile->setFunds(30000);
    NewsStory story;
    story.key = int(NewsTag::TEST_PANEL);
    story.visual = 1;
    story.text = "Cheats?";
    open({{story}});
    pilot->step(90);
    tap("I Want Use Cheats!");
    // Without the panel the news would go on by itself in the meantime.
    pilot->step(30 * 20);
    EXPECT_TRUE(way.empty()) << "the panel has all the time in the world";
    for (const char* arrow : {"dayL", "dayR", "moneyL", "coinR", "visitorL", "visitorR", "chapterL"}) {
        tap(arrow);
        pilot->step(5);
    }
    // Day 1 is the lowest: dayL changes nothing there, and dayR then leads to 2.
    EXPECT_EQ(profile->getCurrentDay(), 2);
    EXPECT_EQ(profile->getFunds(), 100);
    EXPECT_EQ(profile->getCoins(), 50);
    EXPECT_TRUE(pilot->findText("none"));
    tap("Let's GO!");
    wait();
    // The setting outlives this test's objects, so it is taken back before the last checks.
    setBuildSetting("tests", "");
    EXPECT_EQ(way, Way{"counter"});
    EXPECT_GT(profile->getChapter3StartedDay(), 0) << "chapter 4 begins late in the third";
}
