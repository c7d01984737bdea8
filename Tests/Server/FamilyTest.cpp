// A family shares a phone and a tablet. Whatever happens to them, nobody loses a day that he hasn't given up himself.
#include <filesystem>
#include <random>

#include "Engine/System/Clock.h"
#include "Pizza/Pizza.h"
#include "Server/Desk.h"

using platform::cloudBackend;

namespace {

constexpr int histories = 40, eventsEach = 30;

class Family : public Desk {
protected:
    struct Device {
        std::string name, folder;
        std::map<std::string, int> days;  // how far everybody's game has come on it; "" is who never signed in
    };
    enum class Network { fine, deaf, none };  // deaf: everything arrives, but no answer comes back

    void TearDown() override {
        cloudBackend.setError("");
        cloudBackend.holdAnswers(false);
        Desk::TearDown();
    }

    int below(int end) { return int(chance() % unsigned(end)); }
    const std::string& somebody() { return people[std::size_t(below(int(people.size())))]; }
    void tell(const std::string& event) {
        story += event + " (day " + std::to_string(profile->getCurrentDay()) + ")\n";
    }

    void begin(int seed) {
        chance.seed(unsigned(seed));
        story = "History " + std::to_string(seed) + ":\n";
        copies.clear();
        gaveUp.clear();
        setNetwork(Network::fine);
        const std::string family = " " + std::to_string(seed);  // accounts last longer than a history
        people = {"mother" + family, "father" + family, "daughter" + family};
        for (Device& each : devices) {
            each.days.clear();
            each.folder = pilot->writableFolder() + each.name + family + "/";
            std::filesystem::create_directories(each.folder);
            start(each);
            game->resetGameData(false);
            profile->setPlayerAge(20);
            profile->Save(false);
            each.days[""] = 1;
        }
    }

    // Ends the game wherever it runs.
    void start(Device& next) {
        use("");
        GameCenter::onGameCenterLogin();
        analytics->SyncFetch();
        cloudBackend.loseAnswers();
        failAll();
        const auto accounts = engine::files.read(engine::files.writableFolder() + "cloud.bin");
        device = &next;
        engine::files.setWritableFolder(next.folder);
        if (accounts) engine::files.write(next.folder + "cloud.bin", *accounts);
        *profile = PlayerProfile();
        Pizza::LoadReviewsCache();
    }

    void use(const std::string& player) {
        platform::bridge.provide(java::activity, "getServerAuthCode", player);
        platform::bridge.provide(java::activity, "getGameCenterID", player);
    }

    void setNetwork(Network next) {
        network = next;
        cloudBackend.setError(next == Network::none ? "no network" : "");
        cloudBackend.holdAnswers(true);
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

    void signIn(const std::string& player) {
        const std::string owner = profile->getLastPlayer();
        int least = device->days[player];
        if (owner.empty()) least = std::max(least, profile->getCurrentDay());
        const int atServer = int(copies[player].save.day);
        use(player);
        GameCenter::onGameCenterLogin();
        analytics->SyncFetch();
        letBothAnswer();
        if (network != Network::fine) return tell(player + " tries to sign in");
        const int inCloud = PlayfabHelper::getInstance()->getRemoteDataInfo().day;
        for (const int copy : {atServer, inCloud})
            if (copy > gaveUp[player]) least = std::max(least, copy);
        answerConflicts();
        tell(player + " signs in");
        story += "   cloud " + std::to_string(inCloud) + ", server " + std::to_string(atServer) + "\n";
        EXPECT_EQ(profile->getLastPlayer(), player) << story;
        EXPECT_GE(profile->getCurrentDay(), least) << story;
        device->days[player] = profile->getCurrentDay();
    }

    void answerConflicts() {
        if (PlayfabHelper::getInstance()->hasConflict()) PlayfabHelper::getInstance()->solveConflict(false);
        if (ServerSync::getInstance()->hasConflict()) ServerSync::getInstance()->solveConflict(false);
        letBothAnswer();
    }

    void playADay() {
        profile->SwitchToShadowCopy();
        profile->MakeBackup();
        profile->setCurrentDay(profile->getCurrentDay() + 1);
        profile->setLocalSavedCounter(profile->getLocalSavedCounter() + 1);
        profile->SwitchToGeneral(true);
        analytics->SyncSave();
        engine::Clock::advance(16);
        PlayfabHelper::getInstance()->update();
        letBothAnswer();
        answerConflicts();
        device->days[profile->getLastPlayer()] = profile->getCurrentDay();
    }

    void erase() {
        const std::string owner = profile->getLastPlayer();
        gaveUp[owner] = std::max(gaveUp[owner], profile->getCurrentDay());
        profile->noteErasedGame();
        game->resetGameData(true);
        analytics->reset();
        letBothAnswer();
        device->days[owner] = 1;
    }

    std::mt19937 chance;
    std::vector<std::string> people;
    Device devices[2] = {{"phone", "", {}}, {"tablet", "", {}}};
    Device* device = nullptr;
    Network network = Network::fine;
    std::map<std::string, SYNC_LOAD_RESULT> copies;  // at the statistics server
    std::map<std::string, int> gaveUp;               // the last day of the games that somebody has erased
    std::string story;
};

TEST_F(Family, LosesNoDayThatNobodyGaveUp) {
    for (int seed = 1; seed <= histories && !HasFailure(); ++seed) {
        begin(seed);
        for (int event = 0; event < eventsEach && !HasFailure(); ++event) {
            switch (below(8)) {
                case 0:
                case 1:
                    start(devices[below(2)]);
                    tell("The game starts on the " + device->name);
                    break;
                case 2:
                case 3:
                    signIn(somebody());
                    break;
                case 4:
                    setNetwork(Network(below(3)));
                    story += "The network is " +
                             std::string(network == Network::fine   ? "fine"
                                         : network == Network::deaf ? "deaf"
                                                                    : "gone") +
                             "\n";
                    break;
                case 5:
                    if (below(3) > 0) break;
                    erase();
                    tell("The game is erased");
                    break;
                default:
                    for (int days = 1 + below(9); days > 0; --days) playADay();
                    tell("Days are played on the " + device->name);
            }
        }
        // In the end everybody sees his longest game again, wherever he played it.
        setNetwork(Network::fine);
        for (const std::string& player : people) {
            const int longest = std::max(devices[0].days[player], devices[1].days[player]);
            for (Device* each : {&devices[0], &devices[1], &devices[0]}) {
                if (HasFailure()) break;
                start(*each);
                tell("The game starts on the " + device->name);
                signIn(player);
                playADay();
            }
            EXPECT_GE(profile->getCurrentDay(), longest) << story;
        }
    }
}

}  // namespace
