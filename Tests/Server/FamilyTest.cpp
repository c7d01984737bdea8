// A family shares a phone and a tablet. Whatever happens to the two devices, nobody loses a day of his game unless he
// gives it up himself. To play 2000 random histories:
//
//     HISTORIES=2000 build/test/Tests/test_Server --gtest_filter=Family.*
#include <filesystem>
#include <random>

#include "Engine/System/Clock.h"
#include "Pizza/Pizza.h"
#include "Platform/Packet.h"
#include "Server/Desk.h"

using platform::cloudBackend;

namespace {

constexpr int usualHistories = 45, eventsEach = 30;
constexpr int onceWentWrong[] = {12438, 16692};  // histories that once brought back a game its player had given up

class Family : public Desk {
protected:
    // What a device knew when it was put away: the device's game stays in memory, and hears nothing newer from the
    // cloud.
    struct Memory {
        std::optional<engine::Bytes> cloud;
        std::uint32_t version = 0;  // of the cloud's copy, as the device knows it
        bool isAway = false;
    };
    struct Device {
        std::string name, folder;
        std::string player;                 // who has signed in last
        std::map<std::string, int> days;    // the day of each player's game here; "" is for a game without an owner
        std::map<std::string, int> erased;  // the day of the game that each player has erased here, or 0
        bool isInStep = false;              // cloud and server have answered the running game's last sign-in
        std::optional<Memory> asleep = {};
    };
    enum class Network { fine, deaf, none };  // deaf: everything arrives, but no answer comes back

    void TearDown() override {
        cloudBackend.setError("");
        cloudBackend.holdAnswers(false);
        Desk::TearDown();
    }

    int below(int end) { return int(chance() % unsigned(end)); }
    void tell(const std::string& event) {
        story += event + " (day " + std::to_string(profile->getCurrentDay()) + ")\n";
    }

    void begin(int seed) {
        if (device) goHome();
        chance.seed(unsigned(seed));
        story = "History " + std::to_string(seed) + ":\n";
        copies.clear();
        gaveUp.clear();
        inCloud.clear();
        setNetwork(Network::fine);
        givesUpGames = true;
        device = nullptr;
        for (Device& each : devices) {
            each = {each.name, "", people[0], {{"", 1}}, {}, false, {}};
            each.folder = pilot->writableFolder() + each.name + std::to_string(seed) + "/";
            std::filesystem::create_directories(each.folder);
            start(each);
            game->resetGameData(false);
            profile->setPlayerAge(20);
            profile->Save(false);
        }
    }

    // Ends the game that is running, and starts the one on the device `next`.
    void start(Device& next) {
        if (device) goHome();
        use("");
        GameCenter::onGameCenterLogin();
        analytics->SyncFetch();
        cloudBackend.loseAnswers();
        failAll();
        const auto accounts = device ? cloud() : std::optional<engine::Bytes>();
        device = &next;
        device->isInStep = false;
        device->asleep.reset();
        engine::files.setWritableFolder(next.folder);
        setCloud(accounts);
        *profile = PlayerProfile();
        Pizza::LoadReviewsCache();
        tell("The game starts on the " + device->name);
    }

    static std::optional<engine::Bytes> cloud() {
        return engine::files.read(engine::files.writableFolder() + "cloud.bin");
    }
    static void setCloud(const std::optional<engine::Bytes>& accounts) {
        if (accounts) engine::files.write(engine::files.writableFolder() + "cloud.bin", *accounts);
    }

    // The day of the player's game in the cloud, which a new phone would get.
    static int dayInCloud(const std::string& player) {
        const auto accounts = cloud();
        if (!accounts) return 0;
        platform::PacketReader file(*accounts);
        file.number<std::uint32_t>();
        int day = 0;
        while (file.left() > 0) {
            const bool isHis = file.text().ends_with("/" + player);
            file.text();
            file.number<std::uint32_t>();
            for (auto count = file.number<std::uint32_t>(); count > 0 && file.left() > 0; --count) {
                const std::string name = file.text(), value = file.text();
                if (isHis && name == "day") day = std::stoi(value);
            }
        }
        return day;
    }

    // Puts the device away in the middle of its game, and picks up the other one.
    void putAway() {
        if (!device->isInStep || network != Network::fine) return;
        engine::App::current()->background();
        letBothAnswer();
        engine::App::current()->foreground();
        Device* sleeping = device;
        const Memory memory{cloud(), profile->getDataVersion(), isAway};
        tell("The " + device->name + " is put away");
        start(device == &devices[0] ? devices[1] : devices[0]);
        sleeping->asleep = memory;
        signIn(sleeping->player);
        play(1 + below(9));
    }

    void wake(Device& next) {
        const Memory memory = *next.asleep;
        const std::string player = next.player;
        start(next);
        // This process holds only one game. So the sleeping game is rebuilt here, with the cloud as it was when the
        // device was put away.
        const auto cloudNow = cloud();
        const auto copiesNow = std::exchange(copies, {});
        const Network networkNow = network;
        setCloud(memory.cloud);
        setNetwork(Network::fine);
        use(player);
        GameCenter::onGameCenterLogin();
        analytics->SyncFetch();
        letBothAnswer();
        PlayfabHelper::getInstance()->solveConflict(false);  // the player has already settled this conflict
        letBothAnswer();
        // Saves without a network, as if the device's last saves had never reached the cloud.
        setNetwork(Network::none);
        engine::Clock::advance(16);
        profile->Save(true);
        engine::App::current()->background();
        letBothAnswer();
        // All this has raised the game's version: undo that.
        profile->setDataVersion(std::min(profile->getDataVersion(), memory.version));
        setCloud(cloudNow);
        copies = copiesNow;
        setNetwork(networkNow);
        tell("The " + device->name + " wakes up");

        engine::Clock::advance(120);
        if (memory.isAway) {
            isAway = true;
            leaveTitle();
            comeBack();
            letBothAnswer();
        } else {
            signIn(player, true);
        }
        play(1);
    }

    void comeBack() {
        engine::App::current()->foreground();
        PlayfabHelper::getInstance()->update();
        pilot->step(3);  // the game signs in by itself
    }

    void use(const std::string& player) {
        platform::bridge.provide(java::activity, "getServerAuthCode", player);
        platform::bridge.provide(java::activity, "getGameCenterID", player);
    }

    void setNetwork(Network next) {
        network = next;
        cloudBackend.setError(next == Network::none ? "no network" : "");
        cloudBackend.holdAnswers(true);
        story += next == Network::fine   ? "The network is back\n"
                 : next == Network::deaf ? "Answers get lost\n"
                                         : "There is no network\n";
    }

    void letTheServerAnswer() {
        while (!letters.empty()) {
            if (const auto* save = sent<SYNC_SAVE>()) {
                if (network != Network::none) {
                    SYNC_LOAD_RESULT& copy = copies[save->syncPlayerID];
                    copy.status = 1;
                    copy.userID = save->userID;
                    copy.save = save->save;
                }
                failToAnswer<SYNC_SAVE>();
            } else if (const auto* load = sent<SYNC_LOAD>(); load && network == Network::fine) {
                answer<SYNC_LOAD>(SYNC_LOAD_RESULT(copies[load->syncPlayerID]));
            } else {
                failAll();
            }
        }
    }

    void letBothAnswer() {
        if (below(2) == 0) letTheServerAnswer();
        if (network == Network::fine)
            cloudBackend.holdAnswers(false);
        else
            cloudBackend.loseAnswers();
        pilot->step(3);
        cloudBackend.holdAnswers(true);
        letTheServerAnswer();
    }

    void signIn(const std::string& player, bool wakesUp = false) {
        goHome();
        const std::string owner = profile->getLastPlayer();
        int least = device->days[player];
        const int most = std::max({devices[0].days[player], devices[1].days[player], profile->getCurrentDay()});
        if (owner.empty()) least = std::max(least, profile->getCurrentDay());
        // Only a player without a game on this device is sure to get the server's copy. Otherwise the higher save
        // counter wins, not the longer game.
        const int atServer = device->days[player] == 0 ? int(copies[player].save.day) : 0;
        use(device->player = player);
        wakesUp ? comeBack() : GameCenter::onGameCenterLogin();
        // Asks the server at once or, as after a sign-in on the splash screen, only when the title is shown.
        below(2) == 0 ? analytics->SyncFetch() : analytics->onTitleShown();
        letBothAnswer();
        device->isInStep = network == Network::fine;
        if (!device->isInStep) return tell(player + " tries to sign in");
        const int inCloud = PlayfabHelper::getInstance()->getRemoteDataInfo().day;
        for (const int copy : {atServer, inCloud})
            if (copy > gaveUp[player]) least = std::max(least, copy);
        if (const std::optional<int> chosen = answerConflicts()) least = *chosen;
        tell(player + " signs in");
        story += "   cloud " + std::to_string(inCloud) + ", server " + std::to_string(atServer) + "\n";
        EXPECT_EQ(profile->getLastPlayer(), player) << story;
        EXPECT_GE(profile->getCurrentDay(), least) << story;
        if (profile->getCurrentDay() <= device->erased[player]) {
            EXPECT_LE(profile->getCurrentDay(), most) << "an erased game has come back. " << story;
        }
        device->days[player] = profile->getCurrentDay();
    }

    // Chooses for the player where two games conflict. Returns the day of the other device's game if he takes that one
    // and gives up the running one, otherwise nothing.
    std::optional<int> answerConflicts() {
        PlayfabHelper* cloud = PlayfabHelper::getInstance();
        ServerSync* server = ServerSync::getInstance();
        const bool isCloud = cloud->hasConflict();
        std::optional<int> chosen;
        if (givesUpGames && (isCloud || server->hasConflict()) && below(4) == 0) {
            chosen = isCloud ? cloud->getRemoteDataInfo().day : server->serversDay();
            const std::string& player = device->player;
            gaveUp[player] = std::max(gaveUp[player], profile->getCurrentDay());
        }
        cloud->solveConflict(isCloud && chosen);
        server->solveConflict(!isCloud && chosen);
        if (chosen) {
            EXPECT_EQ(profile->getCurrentDay(), *chosen) << story;
            tell("The other device's game is chosen");
            // The player looks at the chosen game for a while: long enough for a waiting save to go up to the cloud.
            engine::Clock::advance(16);
            cloud->update();
        }
        letBothAnswer();
        return chosen;
    }

    // Returns to the title, where a waiting answer from the cloud or the server may bring another game.
    void goHome() {
        if (!isAway) return;
        isAway = false;
        const int day = profile->getCurrentDay();
        const std::string owner = profile->getLastPlayer();
        showTitle();
        letBothAnswer();
        const int least = answerConflicts().value_or(day);
        if (profile->getLastPlayer() == owner) {
            EXPECT_GE(profile->getCurrentDay(), least) << story;
        }
        device->days[profile->getLastPlayer()] = profile->getCurrentDay();
    }

    void play(int days) {
        if (!std::exchange(isAway, true)) leaveTitle();
        profile->SwitchToShadowCopy();
        profile->MakeBackup();
        profile->setCurrentDay(profile->getCurrentDay() + days);
        // Rounds the counter up, so that both devices often come to the same number of saves.
        profile->setLocalSavedCounter(profile->getLocalSavedCounter() / 20 * 20 + 20);
        profile->SwitchToGeneral(true);
        analytics->SyncSave();
        engine::Clock::advance(16);
        PlayfabHelper::getInstance()->update();
        letBothAnswer();
        device->days[profile->getLastPlayer()] = profile->getCurrentDay();
        tell("Days are played");
    }

    void erase() {
        goHome();
        const std::string owner = profile->getLastPlayer();
        // Remembers the erased game only if it's the first that its player gives up. Later there are too many copies to
        // check that none comes back.
        for (Device& each : devices)
            each.erased[owner] = &each == device && gaveUp[owner] == 0 ? profile->getCurrentDay() : 0;
        gaveUp[owner] = std::max(gaveUp[owner], profile->getCurrentDay());
        profile->noteErasedGame();
        game->resetGameData(true);
        analytics->reset();
        letBothAnswer();
        device->days[owner] = 1;
        tell("The game is erased");
    }

    // Checks that a shorter game replaces a longer one in the cloud only if its player has given up the longer one.
    void watchCloud() {
        for (const std::string& player : people) {
            const int before = std::exchange(inCloud[player], dayInCloud(player));
            if (before > gaveUp[player]) {
                EXPECT_GE(inCloud[player], before) << player << "'s game has become shorter in the cloud. " << story;
            }
        }
    }

    std::mt19937 chance;
    const std::string people[3] = {"The mother", "The father", "The daughter"};
    Device devices[2] = {{"phone", "", "", {}, {}}, {"tablet", "", "", {}, {}}};
    Device* device = nullptr;
    Network network = Network::fine;
    bool isAway = false;  // in the shop, where no other game can take the place of the running one
    bool givesUpGames = true;
    std::map<std::string, SYNC_LOAD_RESULT> copies;  // at the statistics server
    std::map<std::string, int> gaveUp;               // the longest game that each player has given up, in days
    std::map<std::string, int> inCloud;              // the day of each player's copy
    std::string story;
};

TEST_F(Family, LosesNoDayThatNobodyGaveUp) {
    // HISTORIES=400 in the environment plays that many, HISTORIES=140-140 only number 140.
    int first = 1, last = usualHistories;
    std::vector<int> seeds;
    if (const char* wanted = std::getenv("HISTORIES"); !wanted)
        seeds.assign(std::begin(onceWentWrong), std::end(onceWentWrong));
    else if (std::sscanf(wanted, "%d-%d", &first, &last) == 1)
        last = std::exchange(first, 1);
    for (int seed = first; seed <= last; ++seed) seeds.push_back(seed);
    for (const int seed : seeds) {
        if (HasFailure()) return;
        begin(seed);
        for (int event = 0; event < eventsEach && !HasFailure(); ++event) {
            Device& other = device == &devices[0] ? devices[1] : devices[0];
            switch (below(11)) {
                case 0:
                case 1:
                case 2:
                    start(devices[below(2)]);
                    if (below(4) > 0) signIn(device->player);
                    break;
                case 3:
                    signIn(people[below(3)]);
                    break;
                case 4:
                    setNetwork(Network(below(3)));
                    break;
                case 5:
                    if (below(3) == 0) erase();
                    break;
                case 6:
                case 7:
                    other.asleep ? wake(other) : putAway();
                    break;
                default:
                    play(1 + below(9));
            }
            watchCloud();
        }
        // In the end everybody sees his longest game again, wherever he played it.
        setNetwork(Network::fine);
        givesUpGames = false;
        for (const std::string& player : people) {
            const int longest = std::max(devices[0].days[player], devices[1].days[player]);
            for (Device* each : {&devices[0], &devices[1]}) {
                if (HasFailure()) return;
                start(*each);
                signIn(player);
                play(1);
            }
            EXPECT_GE(profile->getCurrentDay(), longest) << story;
        }
    }
}

}  // namespace
