// Somebody signs in while a game is running. Which game goes on: the running one, the copy in the cloud or at the
// server, or the one that this phone has kept for him?
#include "Server/Desk.h"
#include "Server/KeptGames.h"
#include "Server/SaveText.h"
#include "Server/ServerSync.h"
#include "Shell/BuildSettings.h"
#include "Shell/DeviceInfo.h"

using platform::cloudBackend;

namespace {

constexpr int none = 0, shorter = 10, running = 20, longer = 30;
enum class Owner { himself, himselfButUnlinked, nobody, sister, sisterButUnlinked };

struct Case {
    Owner owner;                 // of the running game
    int copy;                    // the day of the copy in the cloud or at the server
    bool isCopyNewer;            // the copy is newer than the games on this phone
    int kept;                    // the day of the game that this phone has kept for the player who signs in
    const char *cloud, *server;  // the game that goes on if the copy lies in the cloud, or at the server
};

constexpr Case cases[] = {
    {Owner::himself, shorter, false, none, "running", "running"},
    {Owner::himself, longer, false, none, "running", "running"},
    {Owner::himself, longer, true, none, "longer", "longer"},
    {Owner::nobody, longer, true, none, "longer", "longer"},
    {Owner::himself, shorter, true, none, "ask", "ask"},
    {Owner::nobody, shorter, true, none, "ask", "ask"},
    {Owner::himself, none, false, none, "running", "running"},
    {Owner::nobody, none, false, none, "running", "running"},
    {Owner::himselfButUnlinked, longer, false, none, "running", "longer"},
    {Owner::nobody, longer, false, none, "running", "longer"},
    {Owner::himselfButUnlinked, shorter, false, none, "running", "both stay"},
    {Owner::nobody, shorter, false, none, "running", "both stay"},

    {Owner::sister, shorter, true, none, "shorter", "shorter"},
    {Owner::sister, longer, false, none, "longer", "longer"},
    {Owner::sister, shorter, true, longer, "longer", "longer"},
    {Owner::sister, shorter, false, longer, "longer", "longer"},
    {Owner::sister, longer, true, shorter, "longer", "longer"},
    {Owner::sister, longer, false, shorter, "shorter", "longer"},
    {Owner::sister, none, false, shorter, "shorter", "shorter"},
    {Owner::sister, none, false, none, "running", "new"},
    {Owner::sisterButUnlinked, none, false, none, "running", "running"},

    // The saved game and its backup were damaged, and somebody has begun a new game: this player or another.
    {Owner::nobody, none, false, longer, "longer", "longer"},
    {Owner::nobody, none, false, shorter, "running", "running"},
    {Owner::nobody, shorter, true, longer, "longer", "longer"},
    {Owner::nobody, shorter, false, longer, "longer", "longer"},
    {Owner::nobody, longer, true, shorter, "longer", "longer"},
};

class TwoGames : public Desk {
protected:
    void SetUp() override {
        Desk::SetUp();
        profile->setPlayerAge(20);
    }

    // `age` sets both the number of saves, by which the server tells which game is newer, and the revision, by which
    // the cloud does.
    void play(const std::string& player, bool isLinked, int day, std::uint32_t age) {
        profile->setGameCenterSyncID("");
        profile->passTo(player);
        if (isLinked) profile->setGameCenterSyncID(player);
        profile->setGameCenterPlatform(getPlatformCode());
        profile->setCurrentDay(day);
        profile->setLocalSavedCounter(age);
        profile->setDataVersion(age);
    }
    // Makes the kept game and the running one. Returns the copy for the cloud or the server.
    std::string setUp(const Case& each, const std::string& player) {
        constexpr std::uint32_t old = 0, young = 900;
        const std::uint32_t age = each.isCopyNewer ? old : young;
        play("", false, each.copy, 100);
        const std::string copy = packSaveText(*profile->getSyncProgressData(), "Test");
        if (each.kept != none) {
            play(player, true, each.kept, age);
            keptGames::makeRoomFor("sister of " + player);
        }
        const bool isHis = each.owner == Owner::himself || each.owner == Owner::himselfButUnlinked;
        const bool isLinked = each.owner == Owner::himself || each.owner == Owner::sister;
        play(isHis ? player : each.owner == Owner::nobody ? "" : "sister of " + player, isLinked, running, age);
        platform::bridge.provide(java::activity, "getServerAuthCode", player);
        platform::bridge.provide(java::activity, "getGameCenterID", player);
        return copy;
    }
    std::string whatRuns() const {
        switch (profile->getCurrentDay()) {
            case shorter:
                return "shorter";
            case running:
                return "running";
            case longer:
                return "longer";
            default:
                return "new";
        }
    }

    std::string signInToCloud(const Case& each, const std::string& player) {
        const std::string copy = setUp(each, player);
        if (each.copy != none) {
            cloudBackend.setTitleId(buildSetting("cloud.title"));
            cloudBackend.login(player, true, nullptr, nullptr);
            pilot->step(2);
            cloudBackend.updateData({{"progress", copy}, {"day", std::to_string(each.copy)}, {"funds", "5"}}, {},
                                    nullptr);
            pilot->step(3);
        }
        GameCenter::onGameCenterLogin();
        pilot->step(3);
        PlayfabHelper* cloud = PlayfabHelper::getInstance();
        if (!cloud->hasConflict()) return whatRuns();
        cloud->solveConflict(false);
        return "ask";
    }

    std::string signInToServer(const Case& each, const std::string& player) {
        SYNC_LOAD_RESULT answered;
        answered.save.progress = setUp(each, player);
        answered.status = each.copy != none;
        answered.save.day = std::uint32_t(each.copy);
        answered.save.savedCounter = 100;
        analytics->SyncFetch();
        answer<SYNC_LOAD>(answered);
        const bool goesUp = sent<SYNC_SAVE>() != nullptr;
        failAll();
        ServerSync* server = ServerSync::getInstance();
        if (server->hasConflict()) {
            server->solveConflict(false);
            failAll();
            return "ask";
        }
        const std::string runs = whatRuns();
        return runs == "running" && !goesUp ? "both stay" : runs;
    }
};

TEST_F(TwoGames, OneGoesOnAndNoLongerOneIsLost) {
    int number = 0;
    for (const Case& each : cases) {
        const std::string player = "player " + std::to_string(++number);
        setCountry("BR");
        EXPECT_EQ(signInToServer(each, player), each.server) << "server, row " << number;
        setCountry("US");
        EXPECT_EQ(signInToCloud(each, player + " in the cloud"), each.cloud) << "cloud, row " << number;
    }
}

}  // namespace
