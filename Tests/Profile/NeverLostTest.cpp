// Whatever happens to the files, the game starts with the newest state that is intact.
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "SavedGame.h"

namespace {

// Gives each test a known pair of files: profile.bak with the morning and profile.dat with the
// night. The two differ in day and funds, so a summary tells which of them a start has used.
class NeverLostTest : public SavedGame {
protected:
    // Leaves a morning's backup of day 5 and a night's save of day 6.
    void playADay() {
        PlayerProfile profile;
        profile.setCurrentDay(5);
        profile.setFunds(4000);
        profile.setShopTitle("Grand Crust");
        profile.setToppingUnlocked("PEPPERONI", true);
        profile.Save(false);
        // The order matters. The backup has to be made before day 6 is set, or both files would
        // hold the same evening; the changes after it go to the day's copy and reach profile.dat
        // only with the commit at the end.
        profile.SwitchToShadowCopy();
        profile.MakeBackup();
        profile.setCurrentDay(6);
        profile.setFunds(5250);
        profile.SwitchToGeneral(true);
    }

    // Everything that matters to a player.
    static std::string summary(const PlayerProfile& profile) {
        return "day " + std::to_string(profile.getCurrentDay()) + ", funds " + std::to_string(profile.getFunds()) +
               ", " + profile.getShopTitle() + (profile.getToppingUnlocked("PEPPERONI") ? ", pepperoni" : "");
    }
    // These two texts must follow the values set in playADay.
    const std::string morning = "day 5, funds 4000, Grand Crust, pepperoni";
    const std::string night = "day 6, funds 5250, Grand Crust, pepperoni";
};

TEST_F(NeverLostTest, AFileCutAnywhereGivesWayToTheBackup) {
    playADay();
    // Makes sure that the uncut file gives the night, so that a morning further down can only come
    // from the backup.
    ASSERT_EQ(summary(PlayerProfile()), night);
    const engine::Bytes whole = read("profile.dat");
    // Begins with an empty file, which counts as damaged and not as missing: it too is put aside
    // as profile.damaged.
    for (std::size_t size = 0; size < whole.size(); ++size) {
        const engine::Bytes cut(whole.begin(), whole.begin() + std::ptrdiff_t(size));
        write("profile.dat", cut);
        ASSERT_EQ(summary(PlayerProfile()), morning) << "cut after " << size << " bytes";
        ASSERT_EQ(read("profile.damaged"), cut);
        // Frees the name for the next round, as a second damaged file would have to go elsewhere.
        std::filesystem::remove(folder + "profile.damaged");
        ASSERT_EQ(summary(PlayerProfile()), morning) << "and once more, from the restored file";
    }
}

TEST_F(NeverLostTest, AChangedByteNeverChangesTheGame) {
    playADay();
    const engine::Bytes whole = read("profile.dat");
    for (std::size_t i = 0; i < whole.size(); ++i) {
        // The smallest change can turn 5250 into 4250: nothing but the checksum can tell.
        engine::Bytes changed = whole;
        // Flips the lowest bit only. Night is allowed as an answer because a changed byte need not
        // spoil what is read, but a mixture of values is not.
        changed[i] ^= 1;
        write("profile.dat", changed);
        const std::string found = summary(PlayerProfile());
        ASSERT_TRUE(found == night || found == morning) << "byte " << i << ": " << found;
    }
}

TEST_F(NeverLostTest, WithoutABackupWhatCanBeReadIsKept) {
    playADay();
    const engine::Bytes whole = read("profile.dat");
    for (const char* backup : {"missing", "damaged"}) {
        // Five bytes less at the end make the file unsound, yet leave the values of the summary
        // readable. With no usable backup these count for more than a new game.
        write("profile.dat", engine::Bytes(whole.begin(), whole.end() - 5));
        if (backup == std::string("missing"))
            std::filesystem::remove(folder + "profile.bak");
        else
            write("profile.bak", {1, 2, 3});
        PlayerProfile profile;
        EXPECT_EQ(summary(profile), night) << "backup " << backup;
        // With no space the save fails, and the damaged file must still be there for the next
        // start.
        engine::files.setDiskSpace([](const std::string&) { return 0; });
        profile.Save(false);
        engine::files.setDiskSpace(nullptr);
        EXPECT_EQ(summary(PlayerProfile()), night) << "a full disk must not cost it either";
        // Now there is room: the damaged file has to be put aside before the new one takes its
        // name.
        profile.Save(false);
        EXPECT_EQ(read("profile.damaged").size(), whole.size() - 5) << "the save must not write over the only copy";
    }
}

TEST_F(NeverLostTest, AFileThatCantBeReadAtTheMomentIsKept) {
    playADay();
    const engine::Bytes whole = read("profile.dat");
    // Occupies the first name for kept files, so that the unreadable game has to go to
    // profile.damaged2.
    write("profile.damaged", {1});
    // Lets no file be opened, as if the disk had failed: the system finds the game, but can't read it.
    rlimit usual;
    ::getrlimit(RLIMIT_NOFILE, &usual);
    // A new descriptor must be below the limit, and 0 to 2 are the standard streams, so with 3 no
    // further file can be opened. The hard limit stays as it is; otherwise the usual one could not
    // be set again.
    const rlimit few{3, usual.rlim_max};
    ::setrlimit(RLIMIT_NOFILE, &few);
    PlayerProfile profile;
    // The profile has not seen the saved game and must not replace the good backup with what it
    // holds instead.
    profile.MakeBackup();
    ::setrlimit(RLIMIT_NOFILE, &usual);
    EXPECT_EQ(summary(PlayerProfile()), night) << "nothing has been written yet";

    // This profile still lacks what the file holds, though the disk works again. Its first save
    // must therefore move the old file away whole.
    profile.setFunds(1);
    profile.Save(false);
    EXPECT_EQ(read("profile.damaged2"), whole);
    EXPECT_EQ(read("profile.damaged"), engine::Bytes{1}) << "a kept game is never written over";
    std::filesystem::remove(folder + "profile.dat");
    EXPECT_EQ(summary(PlayerProfile()), morning) << "the backup is still there";
}

TEST_F(NeverLostTest, AFileThatCantBeLookedAtIsNotMissing) {
    playADay();
    std::filesystem::remove(folder + "profile.dat");
    std::filesystem::create_symlink("profile.dat", folder + "profile.dat");  // a link to itself can't be read
    // Opening such a link fails with another error than that of a missing file. Something is
    // there, so it has to be put aside and not simply written over.
    EXPECT_EQ(summary(PlayerProfile()), morning);
    EXPECT_TRUE(std::filesystem::is_symlink(folder + "profile.damaged"));
}

TEST_F(NeverLostTest, ABackupThatCantBeReadWhenItIsNeededIsKept) {
    playADay();
    const engine::Bytes backup = read("profile.bak");
    for (const char* game : {"damaged", "missing"}) {
        // Clears what the round before has left, so that each round begins with free names.
        std::filesystem::remove(folder + "profile.damaged");
        std::filesystem::remove(folder + "profile.damaged2");
        std::filesystem::remove(folder + "profile.dat");
        if (game == std::string("damaged")) write("profile.dat", {1, 2, 3});
        std::filesystem::remove(folder + "profile.bak");
        std::filesystem::create_symlink("profile.bak", folder + "profile.bak");  // a link to itself can't be read
        PlayerProfile profile;
        // The backup becomes readable only after the profile has failed to read it. The profile
        // must remember that failure, because the file now looks like any other backup that may be
        // replaced.
        std::filesystem::remove(folder + "profile.bak");
        write("profile.bak", backup);

        profile.setDefaults(true);
        profile.MakeBackup();
        EXPECT_NE(read("profile.bak"), backup);
        // A second backup shows that the copy was moved to a name of its own and doesn't vanish
        // with the next morning.
        profile.MakeBackup();
        // Which name it gets depends on the round: a damaged game may already have taken
        // profile.damaged.
        const bool isKept = read("profile.damaged") == backup || read("profile.damaged2") == backup;
        EXPECT_TRUE(isKept) << "the game was " << game << ": this was the only whole copy";
    }
}

TEST_F(NeverLostTest, ADamagedBackupThatWasNeededIsKept) {
    for (const std::string game : {"missing", "damaged"}) {
        playADay();
        const engine::Bytes whole = read("profile.bak"), backup(whole.begin(), whole.end() - 5);
        write("profile.bak", backup);
        std::filesystem::remove(folder + "profile.dat");
        if (game == "damaged") write("profile.dat", {1, 2, 3});
        // One start of the game up to the point where the morning's backup would replace the
        // damaged one.
        const auto startDay = [] {
            PlayerProfile profile;
            profile.Save(false);
            profile.SwitchToShadowCopy();
            profile.MakeBackup();
        };
        engine::files.setDiskSpace([](const std::string&) { return 0; });
        // Several starts in a row, because each of them tries to save and to back up, and none may
        // leave another kept copy behind.
        for (int starts = 0; starts < 3; ++starts) startDay();
        engine::files.setDiskSpace(nullptr);
        EXPECT_EQ(read("profile.bak"), backup) << "the next start needs it again";

        PlayerProfile().Save(false);
        startDay();  // the game is whole again, and its morning is backed up
        EXPECT_NE(read("profile.bak"), backup);
        std::vector<engine::Bytes> kept;
        // Looks for one name more than the two that may be in use, so that a copy kept twice would
        // be found.
        for (const char* name : {"profile.damaged", "profile.damaged2", "profile.damaged3"}) {
            if (exists(name)) kept.push_back(read(name));
            std::filesystem::remove(folder + name);
        }
        EXPECT_EQ(std::count(kept.begin(), kept.end(), backup), 1) << "the game was " << game;
        // The damaged game of three bytes is kept beside the backup, which makes two files; a
        // missing game leaves the backup alone.
        EXPECT_EQ(kept.size(), game == "damaged" ? 2u : 1u) << "each once, however often the full disk was tried";
    }
}

TEST_F(NeverLostTest, AFullDiskKeepsTheOldSave) {
    playADay();
    PlayerProfile profile;
    profile.setFunds(1);
    std::vector<std::string> lines;
    engine::Log::setLevel(engine::LogLevel::info);
    engine::Log::setListener(
        [&](engine::LogLevel, const std::string&, const std::string& line) { lines.push_back(line); });
    // From no space at all to some that still doesn't hold a save: each time Save must say so and
    // leave the old file as it was.
    for (const std::size_t space : {0, 1, 50}) {
        engine::files.setDiskSpace([space](const std::string&) { return space; });
        EXPECT_FALSE(profile.Save(false));
        EXPECT_EQ(summary(PlayerProfile()), night);
    }
    // Removed before the save that succeeds, so the count below concerns the failed ones alone.
    engine::Log::setListener(nullptr);
    EXPECT_EQ(std::count(lines.begin(), lines.end(), "[KVS] Saved"), 0) << "a save that failed isn't one";
    engine::files.setDiskSpace(nullptr);
    EXPECT_TRUE(profile.Save(false));
    EXPECT_EQ(PlayerProfile().getFunds(), 1);
}

TEST_F(NeverLostTest, AMorningThatTheDiskDidNotTakeComesBackAllTheSame) {
    const auto full = [](const std::string&) { return 0; };
    for (const bool isRestarted : {false, true}) {
        playADay();
        write("reviews.bak", {1});
        PlayerProfile profile;
        profile.SwitchToShadowCopy();
        // From here the backup can't be written, and profile.bak still holds day 5. The morning to
        // come back to is day 6, the state in which this day began.
        engine::files.setDiskSpace(full);
        profile.MakeBackup();
        EXPECT_FALSE(exists("reviews.bak")) << "they are of an older morning";
        profile.setFunds(-1);
        if (isRestarted) engine::files.setDiskSpace(nullptr);  // the player has made room
        profile.SwitchToGeneral(true);
        engine::files.setDiskSpace(nullptr);
        // A new object knows only what is on disk, so by now the morning must have got there
        // together with the debt.
        if (isRestarted) profile = PlayerProfile();
        EXPECT_EQ(profile.getFunds(), -1);
        profile.RestoreFromBackup();
        EXPECT_EQ(summary(profile), night);
    }
}

TEST_F(NeverLostTest, AGameEndedInTheMiddleOfASaveStartsWithTheLastWholeOne) {
    for (int round = 0; round < 25; ++round) {
        int reports[2];
        ASSERT_EQ(::pipe(reports), 0);
        const pid_t player = ::fork();
        if (player == 0) {
            PlayerProfile profile;
            // Goes on from the day that the last round left, so the days rise through all rounds.
            // Funds always equal the day, which would give away a mixture of two saves.
            for (int day = profile.getCurrentDay() + 1;; ++day) {
                profile.setCurrentDay(day);
                profile.setFunds(day);
                // The day is reported only after its save has returned. The child leaves by _exit,
                // so it runs none of the test program's own cleaning up.
                if (!profile.Save(false) || ::write(reports[1], &day, sizeof day) != sizeof day) ::_exit(1);
            }
        }
        int savedDay = 0, day = 0;
        // Waits for the first finished save, then lets the child run 0 to 3288 microseconds more,
        // so that the kills fall on different moments. The parent closes its own writing end
        // before it reads the rest, as the pipe would otherwise never report its end.
        ASSERT_EQ(::read(reports[0], &savedDay, sizeof savedDay), ssize_t(sizeof savedDay));
        ::usleep(useconds_t(round * 137));
        ::kill(player, SIGKILL);
        ::waitpid(player, nullptr, 0);
        ::close(reports[1]);
        while (::read(reports[0], &day, sizeof day) == ssize_t(sizeof day)) savedDay = day;
        ::close(reports[0]);

        const PlayerProfile profile;
        // The kill may fall between a save and its report: with 41 reported last, the file may
        // already hold 42, but nothing older than 41 and nothing newer than 42.
        EXPECT_GE(profile.getCurrentDay(), savedDay);
        EXPECT_LE(profile.getCurrentDay(), savedDay + 1);
        EXPECT_EQ(profile.getFunds(), profile.getCurrentDay()) << "half of one save and half of another";
    }
    EXPECT_FALSE(exists("profile.damaged"));
}

TEST_F(NeverLostTest, AReceivedGameIsTakenWholeOrNotAtAll) {
    playADay();
    PlayerProfile profile;
    const auto sent = profile.getSyncProgressData();
    profile.setCurrentDay(7);
    for (std::uint32_t size = 0; size < sent->getSize(); ++size) {
        DataBuffer part(sent->getData(), size);
        // Passes over the byte that stands before the packed data, as the whole buffer does
        // further down. For the empty part the position stays at 0.
        part.seekTo(1);
        ASSERT_FALSE(profile.reinit(&part)) << size << " bytes";
        // Day 7 differs from the day that was sent, so even a partly taken game would show.
        ASSERT_EQ(profile.getCurrentDay(), 7);
    }
    sent->seekTo(1);
    EXPECT_TRUE(profile.reinit(sent.get()));
    EXPECT_EQ(summary(profile), night);
    EXPECT_TRUE(profile.Save(false)) << "it still knows its file";
    EXPECT_EQ(summary(PlayerProfile()), night);
}

TEST_F(NeverLostTest, ADamagedBackupDoesNotReplaceTheGame) {
    playADay();
    PlayerProfile profile;
    // An empty file exists but holds no game, so the restoring has to leave both memory and disk
    // alone.
    write("profile.bak", {});
    profile.RestoreFromBackup();
    EXPECT_EQ(summary(profile), night);
    EXPECT_EQ(summary(PlayerProfile()), night);
}

}  // namespace
