// The whole game from the first start on, played by touches.
//
// `./test` lets a usual player play the first four days. From the folder of the game, for the whole story and some days
// more, with a line printed for each day:
//
//     PLAYER=careless DAYS=150 build/test/Tests/test_Player --gtest_filter=*FirstStart*
//
// That takes minutes; in a release build (-DCMAKE_BUILD_TYPE=Release) half a minute.
//
// PLAYER   perfect, usual, careless, idle, mischievous
// SEED     2, 3 ...: other luck
// CHAPTER  2 or 3: begins there
// CLOCK    begins on that date. 1796205600: December 2026 (the winter box), 1800871200: January (the new moon),
//          1802253600: February (two love stories), 1823594400: October 2027 (the castle)
// LATER    10:1799488800,15:...: after ten days the clock jumps to 1799488800 (the winter has ended), and
//          after fifteen to the next date
// TALK     1: prints what customers and popups say, how each pizza is rated, and what is bought
// LOG      debug: prints every value that is written into the saved game. The same SEED gives the same lines, so two
//          versions of the game can be compared. Leave out the lines with milliseconds: 2>&1 | grep -v " ms"
// ALBUM    a folder: keeps a picture there of every sentence that the player meets, for translators and their readers
// SPEAKS   de, pt-BR ...: the game's language
// WINDOW   1600x720 ...: the window's size. Without it, that of a small tablet, which shows the least at once
#include <cstdio>
#include <cstdlib>
#include <memory>
#include <sstream>

#include "Album.h"
#include "Content/SceneFactories.h"
#include "Content/TutorialSystem.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "PlayedGame.h"
#include "Player.h"
#include "Title/IntroLayer.h"

using namespace engine;

namespace {

std::string wish(const char* name, const char* usual) {
    const char* value = std::getenv(name);
    return value ? value : usual;
}

void print(const DiaryEntry& day) {
    std::printf(
        "day %3d: funds %8.2f  coins %4d  toppings %2d  helpers %2d  profit %8.2f  customers %2d  %4.1f min  bought %d "
        " "
        "chapter %d.%d\n",
        day.day, day.funds / 100.0, day.coins, day.toppings, day.helpers, day.profit / 100.0, day.customers,
        day.minutes, day.purchases, day.chapter, day.step);
    std::fflush(stdout);
}

// Opens the seasons on the dates that the game's server sends.
void openSeasons() {
    struct Dates {
        const char *isOn, *content, *start, *end;
    };
    constexpr Dates seasons[] = {{"HALLOWEEN_EVENT_ENABLED", "HALLOWEEN_EVENT", "10/10", "11/8"},
                                 {"HALLOWEEN_EVENT_ENABLED", "HALLOWEEN_CONTENT", "10/10", "11/8"},
                                 {"XMAS_EVENT_ENABLED", "XMAS_CONTENT", "12/1", "1/8"},
                                 {"LUNA_NEW_YEAR_ENABLED", "LUNA_NEW_YEAR_CONTENT", "1/20", "2/6"},
                                 {"VALENTINES_CONTENT_ENABLED", "VALENTINES_CONTENT", "2/7", "2/22"}};
    std::unordered_map<std::string, Value> variables{{"XMAS_CONTENT_PREVIEW_DATE", "11/24"}};
    for (const auto& [isOn, content, start, end] : seasons) {
        variables[isOn] = true;
        variables[std::string(content) + "_START_DATE"] = start;
        variables[std::string(content) + "_END_DATE"] = end;
    }
    RemoteConfig::getInstance()->setVariables(variables);
    GameManager::getInstance()->reloadSeasons();
}

}  // namespace

TEST_F(PlayedGame, StoryFromTheFirstStartOn) {
    Pilot::Settings settings;
    settings.seed = std::strtoull(wish("SEED", "1").c_str(), nullptr, 10);
    if (const char* clock = std::getenv("CLOCK")) settings.clock = std::atoll(clock);
    settings.language = wish("SPEAKS", "en");
    std::sscanf(wish("WINDOW", "1024x768").c_str(), "%dx%d", &settings.width, &settings.height);
    const char* folder = std::getenv("ALBUM");
    if (folder) settings.mode = Stage::Mode::offscreen;
    if (wish("LOG", "info") == "debug") Log::setLevel(LogLevel::debug);
    launch(settings);
    if (folder) {
        stage.setDrawing(false);  // except for the album's pictures
        pilot->setWatcher([album = std::make_shared<Album>(*pilot, folder)] { album->look(); });
    }
    openSeasons();
    for (const char* file : {"profile.dat", "profile.bak"}) files.remove(files.writableFolder() + file);
    *profile = PlayerProfile();
    for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites"}) game->loadSpritesheet(sheet);
    if (const char* chapter = std::getenv("CHAPTER")) {
        game->resetGameData(true);  // gives the first day's walls, floor and boxes
        game->setProgressToChapterStart(std::atoi(chapter));
    }
    stage.replace(IntroLayer::createScene());

    Player player(*pilot, playerKind(wish("PLAYER", "usual")));
    const int days = std::atoi(wish("DAYS", "4").c_str());
    std::istringstream later(wish("LATER", ""));
    int changes = -1;
    std::int64_t date = 0;
    char mark = 0;
    for (int day = 0; day < days; ++day) {
        if (changes < day) later >> changes >> mark >> date >> mark;
        if (changes == day) {
            Clock::set(date);
            game->reloadSeasons();
        }
        ASSERT_TRUE(player.play(1)) << "no way on: " << player.whereHeIs();
        print(player.diary().back());
        ASSERT_TRUE(pilot->errors().empty()) << pilot->errors().front();
    }
    Log::setLevel(LogLevel::info);
    stage.setDrawing(true);
    TutorialSystem::getInstance()->end();  // a lesson may just have begun
    EXPECT_GT(player.diary().back().customers, 2);
}

// All stewards come at once and overlap: whichever is given the boxes takes them.
TEST_F(PlayedGame, StoryOfTheLastFestival) {
    launch();
    for (const char* sheet : {"UI Sprites", "Achievements", "Pizza", "Interior Sprites"}) game->loadSpritesheet(sheet);
    game->setProgressToChapterStart(2);
    for (const Topping topping : {Topping::HAM, Topping::BACON, Topping::PINEAPPLE}) game->unlockTopping(topping);
    constexpr int day = 50;
    profile->setCurrentDay(day);
    profile->setFestivalDay("HAWAIIAN", day);
    stage.replace(sceneFactories().counter(false, false));
    Player player(*pilot, playerKind("perfect"));
    EXPECT_TRUE(player.play(1)) << player.whereHeIs();
    TutorialSystem::getInstance()->end();
}
