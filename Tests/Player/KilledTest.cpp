// A phone may kill the game at any moment. The player then finds the morning of his day again, or the evening with all
// that he has bought, and goes on.
//
// To kill the game a hundred times, printing a line each time:
//
//     KILLS=100 build/test/Tests/test_Player --gtest_filter=Killed*
//
// PLAYER, CHAPTER, CLOCK and SEED work as in StoryTest.cpp. SAVED=folder/ goes on with the game saved in that folder.
#include <signal.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "Engine/System/Files.h"
#include "Engine/System/Random.h"
#include "Platform/StatisticsServer.h"
#include "PlayedGame.h"
#include "Player.h"
#include "Server/SyncConflictLayer.h"
#include "Shell/BuildSettings.h"
#include "Title/IntroLayer.h"

using namespace engine;

namespace {

// Room for the text in shared memory, its closing zero included.
constexpr std::size_t longestPlace = 200;

// `usual` stands in only for a variable that isn't set; text that isn't a number counts as 0.
std::int64_t wish(const char* name, std::int64_t usual) {
    const char* value = std::getenv(name);
    return value ? std::atoll(value) : usual;
}

// What a player would miss, or be glad to have twice.
using Belongings = std::map<std::string, std::string>;

Belongings belongingsIn(const lanternwise::KeyValueStorage& game) {
    constexpr std::string_view kinds[] = {"PIZZA_TOPPING", "PIZZA_UPGRADE", "PIZZA_UNLOCKED", "PIZZA_CHARACTER",
                                          "ach_",          "daily_quest",   "recipe_",        "chapter_3_"};
    constexpr std::string_view single[] = {"day", "funds", "coins", "halloween_coins", "RECENTLY_PURCHASED_ITEMS"};
    Belongings belongings;
    const auto data = game.packData();
    data->reset();
    for (std::uint32_t count = data->readUnsignedInt(); count > 0; --count) {
        const std::string key = data->readString(), value = data->readString();
        // `kinds` match the start of a key, `single` the whole key. The value has been read by now
        // even if the key is skipped, because the next key comes after it in the data.
        if (std::ranges::any_of(kinds, [&](std::string_view kind) { return key.starts_with(kind); }) ||
            std::ranges::find(single, key) != std::end(single))
            belongings[key] = value;
    }
    return belongings;
}

Belongings saved() {
    return belongingsIn(lanternwise::KeyValueStorage("profile.dat"));
}

Belongings inHand() {
    const auto data = PlayerProfile::getInstance()->getSyncProgressData();
    // Steps over the start of the sync data; the rest is read as the same kind of storage that
    // saved() opens from the disk.
    data->seekTo(1);
    return belongingsIn(lanternwise::KeyValueStorage(data.get()));
}

// Looks both ways, so that lost, new and changed entries show. A changed one appears twice: funds
// going from 5 to 7 give a `before` line with 5 and an `after` line with 7. Callers take an empty
// text to mean that nothing differs.
std::string difference(const Belongings& before, const Belongings& after) {
    std::string text;
    for (const auto& [key, value] : before)
        if (!after.contains(key) || after.at(key) != value) text += "\n  before: " + key + " = " + value;
    for (const auto& [key, value] : after)
        if (!before.contains(key) || before.at(key) != value) text += "\n  after:  " + key + " = " + value;
    return text;
}

// One life of the game, in a process of its own.
class Life {
public:
    Life(const std::string& folder, int number, char* place) : place_(place) {
        for (const char* key : {"ads.google.adult", "ads.google.child"}) setBuildSetting(key, "desktop");
        setBuildSetting("statistics.url", server_.url());
        Pilot::Settings settings;
        settings.dataFolder = GAME_DATA_DIR;
        settings.writableFolder = folder;
        // Each life gets a seed of its own that a rerun repeats: with SEED=1, life 2 gets 1002.
        settings.seed = std::uint64_t(1000 * wish("SEED", 1) + number);
        settings.clock = wish("CLOCK", settings.clock) + 3600 * number;
        pilot_.emplace(settings);
        forgetLastGame();
    }

    [[noreturn]] void play() {
        // Opened before the game starts, to hold what the last life left and not what this one
        // writes.
        const lanternwise::KeyValueStorage left("profile.dat");
        int saves = 0;
        // Counts each question about space for profile.dat as one save, until the title appears.
        // hasComeFromCloud() needs that number. The answer is as large as can be, so space never
        // runs short.
        files.setDiskSpace([&saves](const std::string& path) {
            saves += path.ends_with("profile.dat");
            return SIZE_MAX;
        });
        AppDelegate::enter();
        pilot_->start();
        if (!pilot_->runUntil([this] { return pilot_->find<IntroLayer>(); })) giveUp("there is no title");
        files.setDiskSpace(nullptr);
        // CHAPTER counts only while nothing is saved, so it can't overwrite a game that goes on.
        if (left.isEmpty()) {
            if (const auto chapter = wish("CHAPTER", 1); chapter > 1) beginWith(int(chapter));
        } else if (!hasComeFromCloud(left, saves) && left.getIntValue("funds", 0) >= 0) {
            const std::string change = difference(belongingsIn(left), inHand());
            if (!change.empty()) giveUp("the game has changed while it was off:" + change);
        }
        // The first look comes after the comparison above; from then on look() posts itself again.
        look();
        const char* kind = std::getenv("PLAYER");
        Player player(*pilot_, playerKind(kind ? kind : "usual"));
        // Being killed in here is the only good end. When play() returns false, the life reports a
        // failure.
        while (player.play(1)) {
        }
        giveUp("no way on: " + player.whereHeIs());
    }

private:
    // True when the game was killed after its newest save had reached the cloud, but not yet the disk: the cloud's game
    // goes on.
    static bool hasComeFromCloud(const lanternwise::KeyValueStorage& left, int savesSince) {
        // Without the saves made since the start, this is the counter that the game came up with.
        // If the disk was left at 40 and 2 saves followed, 42 means the disk's game, since 40
        // isn't more than 40; 45 gives 43 and means the cloud's.
        const std::uint32_t now = PlayerProfile::getInstance()->getLocalSavedCounter();
        return now - std::uint32_t(savesSince) > left.getUIntValue("local_saved_counter", 0);
    }

    void beginWith(int chapter) {
        PlayerProfile::getInstance()->setIntroSceneCompleted(true);
        PlayerProfile::getInstance()->setDraculaCastleInvited(true);
        GameManager::getInstance()->setProgressToChapterStart(chapter);
        GameManager::getInstance()->gotoStartScene();
    }

    // Called after every frame.
    void look() {
        const PlayerProfile* profile = PlayerProfile::getInstance();
        std::string place = "day " + std::to_string(profile->getCurrentDay());
        for (const auto& node : stage.runningScene()->children()) place += ", " + Ref::className(*node);
        // copy() adds no closing zero, so the next line does. Of a text of 250 characters 199 are
        // kept, with the zero at index 199. The memory is shared, so the test can still read the
        // text once this process is dead.
        place.copy(place_, longestPlace - 1);
        place_[std::min(place.size(), longestPlace - 1)] = 0;

        // While the day is open, the disk may lag behind: a kill then takes the player back to the
        // morning. At other times, whatever he has must be on the disk already, as the kill may
        // come next.
        if (!profile->isDayOpen())
            if (const std::string change = difference(saved(), inHand()); !change.empty())
                giveUp("what he has isn't saved:" + change);
        if (pilot_->find<SyncConflictLayer>()) giveUp("he is asked which game is his");
        if (!pilot_->errors().empty()) giveUp(pilot_->errors().front());
        stage.post([this] { look(); });
    }

    // Leaves at once, without destructors or exit handlers, which in this forked process would be
    // copies of the test's own. The test notices because the process has exited instead of dying
    // by a signal.
    [[noreturn]] void giveUp(const std::string& reason) {
        std::fprintf(stderr, "%s\n%s\n", place_, reason.c_str());
        std::_Exit(1);
    }

    const platform::StatisticsServer server_;
    std::optional<Pilot> pilot_;
    char* place_;
};

TEST(KilledGame, GoesOnFromTheMorningOrTheEvening) {
    const TemporaryFolder temporary;
    const char* kept = std::getenv("SAVED");
    // All lives share this folder, so each goes on from what the one before had saved.
    const std::string folder = kept ? kept : temporary.path();
    // Seen by both processes.
    char* place =
        static_cast<char*>(::mmap(nullptr, longestPlace, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    ASSERT_NE(place, MAP_FAILED);
    // Makes the times of the kills below the same in each run with the same SEED.
    Random::seed(std::uint64_t(wish("SEED", 1)));
    const int kills = int(wish("KILLS", 3));
    for (int number = 1; number <= kills; ++number) {
        // Otherwise a life killed before its first look() would show the place of the life before.
        place[0] = 0;
        const pid_t game = ::fork();
        // play() never returns, so the child can't run on into this loop and fork lives of its
        // own.
        if (game == 0) Life(folder, number, place).play();
        // The kill comes 1000 to 5999 ms after the fork: a random 7000 leaves 2000, so the wait is
        // 3000 ms, times 1000 for usleep(), which takes microseconds.
        constexpr int shortest = 1000, longest = 6000;  // milliseconds
        ::usleep(1000 * (shortest + Random::next32() % (longest - shortest)));
        ::kill(game, SIGKILL);
        int status = 0;
        ::waitpid(game, &status, 0);
        // A life that gave up has exited before the kill, and waitpid() still reports that exit,
        // so the test fails here.
        ASSERT_TRUE(WIFSIGNALED(status)) << "life " << number << " ended by itself";
        std::printf("ended on %s\n", place);
    }
    Random::seed({});
    ::munmap(place, longestPlace);
}

}  // namespace
