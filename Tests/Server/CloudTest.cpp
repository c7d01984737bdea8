// The cloud never costs anybody his game: whichever save wins, no days are lost by accident.
#include <filesystem>

#include "Content/DynamicDifficultySystem.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Files.h"
#include "Engine/System/Random.h"
#include "NightShop/NextDayButton.h"
#include "Pizza/Pizza.h"
#include "Server/Desk.h"
#include "Server/SaveText.h"
#include "Server/ServerSync.h"
#include "Server/SyncConflictLayer.h"
#include "Shell/GameCenter.h"
#include "Shell/GameEvents.h"

using platform::cloudBackend;

namespace {

// A text that can hardly be compressed.
std::string noise(std::size_t letters) {
    // With randomBelow(95) giving 0 to 94, the letters run from 32 to 126, the printable ASCII
    // characters. Random text has hardly any repetition, so a save that contains it stays about as
    // long as the text itself.
    std::string text(letters, ' ');
    for (char& letter : text) letter = char(' ' + engine::randomBelow(95));
    return text;
}

// The fixture for the cloud tests. SetUp() leaves somebody of age 20 signed in. The helpers then
// play both sides: upload() puts a game into the cloud, setRunningGame() gives this phone a
// different one, and the next signIn() makes the two meet.
class Cloud : public Desk {
protected:
    void SetUp() override {
        Desk::SetUp();
        setCountry("US");
        profile->setPlayerAge(20);
        signIn("somebody");
        // This comes after the sign-in because CanFail counts PLAYFAB_SYNCED and expects exactly
        // one, from its own failed login.
        engine::events.record(false);
        engine::events.record(true);
    }
    void TearDown() override {
        // The backend is one object shared by the tests. An error or held answers left over from
        // one test would spoil the sign-in in the next SetUp().
        cloudBackend.setError("");
        cloudBackend.holdAnswers(false);
        Desk::TearDown();
    }

    // Changes only what the platform reports about the player; no login starts.
    // HasTheEveningOnWhichItAnswersAtLast needs that, to change the player or his code at a chosen
    // moment. The code and the ID get the same text, so one name identifies a player to the cloud
    // and to the statistics server.
    void setPlayer(const std::string& code) {
        platform::bridge.provide(java::activity, "getServerAuthCode", code);
        platform::bridge.provide(java::activity, "getGameCenterID", code);
    }
    void signIn(const std::string& code) {
        setPlayer(code);
        GameCenter::onGameCenterLogin();
        pilot->step(3);
    }
    // Saves the game and gives it time to reach the cloud.
    void upload(int day, int funds) {
        // The day and the funds must be set before Save(true), and the clock must move on before
        // update(). The steps at the end let the answer arrive, unless a test holds the answers
        // back. Nothing here checks that the upload worked: some tests call this with an error set
        // or without a network.
        profile->setCurrentDay(day);
        profile->setFunds(funds);
        profile->Save(true);
        engine::Clock::advance(16);
        PlayfabHelper::getInstance()->update();
        pilot->step(3);
    }
    std::string dayInCloud() {
        std::string day;
        // Asks the backend directly, past PlayfabHelper, so that looking doesn't change the
        // running game. The callback writes into a local variable, so the answer has to come
        // within the three steps: release held answers before calling this. The account must have
        // a "day", since at() throws for a missing key.
        cloudBackend.login(
            "somebody", false, [&](const auto& login) { day = login.data.at("day"); }, nullptr);
        pilot->step(3);
        return day;
    }
    void setNetwork(const char* there) { platform::bridge.provide(java::activity, "isConnectedToInternet", there); }
    // Gives the running game this day and money, and makes it miss the last `revisionsBehind` uploads, as if another
    // phone had made them.
    void setRunningGame(int day, int funds, int revisionsBehind) {
        profile->setCurrentDay(day);
        profile->setFunds(funds);
        // The data version is unsigned, so revisionsBehind must not exceed it. Passing the whole
        // version, as BringsNoErasedGameBackAfterTheServersAnswer does, gives 0.
        profile->setDataVersion(profile->getDataVersion() - std::uint32_t(revisionsBehind));
        profile->Save(false);
    }
    // What the statistics server answers when it has this game, too.
    SYNC_LOAD_RESULT serversCopy() const {
        // A snapshot of the profile as it is now: set day, funds and counter before calling. Day,
        // funds and counter stand beside the packed progress, so a test that changes
        // copy.save.savedCounter later doesn't change the packed game. Status 1 means that there
        // is a copy; 0 means none.
        SYNC_LOAD_RESULT copy;
        copy.status = 1;
        copy.save = {std::uint32_t(profile->getCurrentDay()),
                     float(profile->getFunds()),
                     packSaveText(*profile->getSyncProgressData(), "Test"),
                     "",
                     "",
                     profile->getLocalSavedCounter()};
        return copy;
    }
};

}  // namespace

TEST_F(Cloud, KeepsTheNewerGameAndAsksWhenBothHaveSomething) {
    upload(20, 7000);
    struct Case {
        int day, revisionsBehind, dayAfterwards;
        bool conflict;
    };
    // A phone that missed an upload gives way if it has no more days than the cloud (19 or 20
    // against 20). With no upload missed, its 25 days simply stay. Only 21 days and a missed
    // upload leave something to lose on both sides, so the player is asked and the phone's game
    // stays meanwhile. The conflict must be the last case, because the lines after the loop solve
    // it.
    for (const Case& each :
         {Case{19, 1, 20, false}, Case{20, 1, 20, false}, Case{25, 0, 25, false}, Case{21, 1, 21, true}}) {
        SCOPED_TRACE("day " + std::to_string(each.day) + " on this phone, day 20 in the cloud");
        setRunningGame(each.day, 100, each.revisionsBehind);
        signIn("somebody");
        EXPECT_EQ(profile->getCurrentDay(), each.dayAfterwards);
        EXPECT_EQ(PlayfabHelper::getInstance()->hasConflict(), each.conflict);
        // Puts day 20 back into the cloud as this phone's own latest upload, so that the next case
        // starts from the same state. After a conflict this would disturb the question that is
        // still open.
        if (!each.conflict) upload(20, 7000);
    }
    EXPECT_EQ(PlayfabHelper::getInstance()->getRemoteDataInfo().day, 20);
    // True takes the cloud's game. The funds tell the two apart: 7000 came from the cloud, 100 was
    // on this phone.
    PlayfabHelper::getInstance()->solveConflict(true);
    EXPECT_EQ(profile->getCurrentDay(), 20);
    EXPECT_EQ(profile->getFunds(), 7000);
    EXPECT_FALSE(PlayfabHelper::getInstance()->hasConflict());
}

// Before anything is uploaded, the cloud is asked once more: somebody may have played on with another device.
TEST_F(Cloud, TakesTheAnswerOfAPlayerWhoSleptOverTheQuestion) {
    for (const bool takesRemote : {true, false}) {
        upload(20, 7000);
        setRunningGame(25, 100, 1);
        signIn("somebody");
        // The network goes only after the question has come up. The break of 120 must not lose the
        // question, although the cloud can't be asked again on waking up.
        setNetwork("false");
        engine::App::current()->background();
        engine::Clock::advance(120);
        engine::App::current()->foreground();
        pilot->step(3);
        ASSERT_TRUE(PlayfabHelper::getInstance()->hasConflict());
        PlayfabHelper::getInstance()->solveConflict(takesRemote);
        const int day = takesRemote ? 20 : 25;
        EXPECT_EQ(profile->getCurrentDay(), day);
        // Without a network this save stays on the phone and the cloud keeps day 20, whichever
        // answer was given. Once the network is back, the next evening goes up without a second
        // question: day 22 if the cloud's game was taken (20 + 2), day 27 if the phone's was kept
        // (25 + 2).
        upload(day + 1, 100);
        EXPECT_EQ(dayInCloud(), "20");
        setNetwork("true");
        upload(day + 2, 100);
        EXPECT_EQ(dayInCloud(), std::to_string(day + 2));
        EXPECT_EQ(profile->getCurrentDay(), day + 2);
    }
}

TEST_F(Cloud, AsksNothingThatHasSettledItself) {
    otherGames->listen(gameEvents::progressSyncConflict, [this] { SyncConflictLayer::askOn(otherGames); });
    upload(20, 7000);
    for (const char* next : {"somebody", "sister"}) {
        setRunningGame(25, 100, 1);
        signIn("somebody");
        ASSERT_TRUE(pilot->find<SyncConflictLayer>());
        // Takes back the missed upload, so the phone is no longer behind and its day 25 simply
        // counts as newer. When somebody signs in again, the question must vanish. For the sister
        // it must vanish too, because it was about another player's game.
        profile->setDataVersion(profile->getDataVersion() + 1);
        signIn(next);
        EXPECT_FALSE(pilot->find<SyncConflictLayer>()) << next;
    }

    // The cloud and the server ask the same, and the player answers once.
    game->loadSpritesheet("UI Sprites");
    // The Cloud tests in which the statistics server answers move to BR first; the fixture itself
    // starts in US.
    setCountry("BR");
    upload(20, 7000);
    SYNC_LOAD_RESULT copy = serversCopy();
    // Puts the server's copy 100 saves ahead of this phone, with day 20 against 25. More saves but
    // fewer days is what makes the server ask, so both questions are open at the same time.
    copy.save.savedCounter += 100;
    setRunningGame(25, 100, 1);
    failAll();
    signIn("sister");
    analytics->SyncFetch();
    answer<SYNC_LOAD>(copy);
    ASSERT_TRUE(PlayfabHelper::getInstance()->hasConflict() && ServerSync::getInstance()->hasConflict());
    pilot->step(60);
    // One tap has to settle both conflicts. If only the cloud's were solved, the server's would
    // bring the layer up again within the next 30 steps.
    tap("Local");
    pilot->step(30);
    EXPECT_FALSE(pilot->find<SyncConflictLayer>());
}

TEST_F(Cloud, IsAskedOnceMoreAfterEachLoginThatFailed) {
    upload(20, 7000);
    // The title saves whenever it hears that the cloud has answered, or can't.
    otherGames->listen(gameEvents::playfabSynced, [this] { profile->Save(true); });
    // Counts the calls of loginGooglePlay that are added while the given number of evenings pass.
    // Each evening moves the clock, adds a day and saves twice, so that a login per save would
    // show up as too many.
    const auto signInsDuring = [this](int evenings) {
        const auto count = [] {
            const auto& calls = platform::bridge.calls();
            return std::count_if(calls.begin(), calls.end(),
                                 [](const auto& call) { return call.method == "loginGooglePlay"; });
        };
        const auto before = count();
        for (; evenings > 0; --evenings) {
            engine::Clock::advance(16);
            profile->setCurrentDay(profile->getCurrentDay() + 1);
            profile->Save(true);
            profile->Save(true);
            pilot->step(20);
        }
        return int(count() - before);
    };
    // Both logins fail. Going through the sister makes the login of somebody a new one, so no
    // earlier answer of the cloud still counts for him.
    const auto start = [this] {
        cloudBackend.setError("out of order");
        signIn("sister");
        signIn("somebody");
    };
    start();
    // Three evenings with a failing cloud give three attempts, one each in spite of two saves.
    // Without a network none is made. When the cloud works again, the first evening's login
    // succeeds and the second evening needs no other, so two evenings give one.
    EXPECT_EQ(signInsDuring(3), 3);
    setNetwork("false");
    EXPECT_EQ(signInsDuring(2), 0);
    setNetwork("true");
    cloudBackend.setError("");
    EXPECT_EQ(signInsDuring(2), 1);
    // Seven evenings have passed since day 20: 3 with the error, 2 without a network and 2 after
    // the repair. The days that couldn't go up at the time are in the cloud's game now.
    EXPECT_EQ(dayInCloud(), "27");
    cloudBackend.setError("out of order");
    PlayfabHelper::getInstance()->forgetAnswer();
    EXPECT_LE(signInsDuring(1), 2) << "after a break";

    // From here on saves must not lead to a login at all: first because the player has opted out,
    // then because nobody is signed in. The start() in between brings back the failed login,
    // without which a count of 0 would prove little.
    start();
    profile->setDataCollectionOptOut(true);
    PlayfabHelper::getInstance()->removeCopy();
    EXPECT_EQ(signInsDuring(2), 0);
    profile->setDataCollectionOptOut(false);
    start();
    GameCenter::onGameCenterLogout();
    EXPECT_EQ(signInsDuring(2), 0) << "nobody is signed in";
}

// The evening's save must be uploaded as soon as the cloud answers: the phone may be lost in the same night.
TEST_F(Cloud, HasTheEveningOnWhichItAnswersAtLast) {
    // Four ways in which the login has no answer when the evening is saved: it has failed, it is
    // still on its way, the app slept without a network while it was on its way, or the platform
    // had no code for it.
    enum Login { fails, isSlow, isCutShortInATunnel, hasNoCode };
    int day = 20;
    upload(day, 7000);
    for (const Login login : {fails, isSlow, isCutShortInATunnel, hasNoCode}) {
        cloudBackend.setError(login == fails ? "out of order" : "");
        cloudBackend.holdAnswers(login != fails);
        // The sister comes first, so that the login of somebody is a change of player and has to
        // wait for a new answer.
        signIn("sister");
        setPlayer("somebody");
        if (login == hasNoCode) platform::bridge.provide(java::activity, "getServerAuthCode", "");
        GameCenter::onGameCenterLogin();
        pilot->step(3);
        // Gives the code back after the login has been tried without one. For the other three
        // cases this changes nothing.
        setPlayer("somebody");
        if (login == isCutShortInATunnel) {
            setNetwork("false");
            engine::App::current()->background();
            engine::Clock::advance(120);
            engine::App::current()->foreground();
            setNetwork("true");
        }
        // The order matters: the evening is saved while the answers are still held, and only then
        // are they released. The save itself must therefore be remembered and go up when the login
        // succeeds, without another Save() or update() from the test. The days expected are 21,
        // 22, 23 and 24.
        cloudBackend.setError("");
        engine::Clock::advance(16);
        profile->setCurrentDay(++day);
        profile->Save(true);
        pilot->step(5);
        cloudBackend.holdAnswers(false);
        pilot->step(5);
        EXPECT_EQ(dayInCloud(), std::to_string(day)) << login;
    }
}

TEST_F(Cloud, KeepsAShortGameApartFromALongerOneBefore) {
    // The first upload carries a title of 50000 letters that hardly shrinks, the second a very
    // short one. If remains of the long save got mixed into the short one, day 21 couldn't be read
    // back.
    profile->setShopTitle(noise(50000));
    upload(20, 7000);
    profile->setShopTitle("Grand Crust");
    upload(21, 7100);
    setRunningGame(5, 100, 1);
    // The backup is made of the day 5 game, which the sign-in then replaces with day 21. Restoring
    // must not put the old day 5 under the new game.
    profile->MakeBackup();
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 21);
    profile->RestoreFromBackup();
    EXPECT_EQ(profile->getCurrentDay(), 21) << "a bankrupt gets no morning of the other game";
}

TEST_F(Cloud, DoesNotTouchABusinessDay) {
    upload(20, 7000);
    setRunningGame(5, 100, 1);
    // Between SwitchToShadowCopy() and SwitchToGeneral() a business day is running. The cloud's
    // game would win here (day 20 against 5, one upload missed), but it has to wait, or the day
    // would end in another game than it began. The evening is even saved as day 6; only
    // onTitleShown() brings day 20.
    profile->SwitchToShadowCopy();
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 5);
    profile->setCurrentDay(6);
    profile->SwitchToGeneral(true);
    EXPECT_EQ(profile->getCurrentDay(), 6);
    PlayfabHelper::getInstance()->onTitleShown();
    EXPECT_EQ(profile->getCurrentDay(), 20);
}

TEST_F(Cloud, IsHeardAfterALongBreakInTheMiddleOfADay) {
    upload(20, 7000);
    setRunningGame(5, 100, 1);
    profile->SwitchToShadowCopy();
    signIn("somebody");
    profile->setCurrentDay(6);
    engine::App::current()->background();
    engine::Clock::advance(21601);
    engine::App::current()->foreground();
    // The test ends neither the business day nor calls onTitleShown(): waking up after the long
    // break must lead to the cloud's game by itself. The upload and the sign-in after it show that
    // the phone then counts as up to date, so its own day 21 stays.
    EXPECT_TRUE(pilot->runUntil([&] { return profile->getCurrentDay() == 20; }, 60));
    upload(21, 100);
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 21);
}

TEST_F(Cloud, GivesEveryAccountItsOwnGame) {
    upload(20, 7000);
    signIn("sister");  // a new account gets the game of this phone
    upload(21, 100);
    // Somebody gets his day 20 although the phone is running day 21. Games of different accounts
    // aren't weighed against each other, and so there is no question either.
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 20);
    signIn("sister");
    EXPECT_EQ(profile->getCurrentDay(), 21);
}

TEST_F(Cloud, DoesNotMixUpTwoPlayersWhileItIsSlow) {
    upload(20, 7000);
    signIn("sister");
    upload(21, 100);
    signIn("somebody");
    cloudBackend.holdAnswers(true);
    signIn("sister");
    // The sister's login has no answer yet, so the running game is still that of somebody. His day
    // 22 must not go up into her account: when the answer comes, she gets her own day 21.
    upload(22, 7000);
    cloudBackend.holdAnswers(false);
    pilot->step(3);
    EXPECT_EQ(profile->getCurrentDay(), 21);

    // The answer that came for one player during the day doesn't count when the other has signed in since.
    profile->SwitchToShadowCopy();
    signIn("somebody");
    profile->SwitchToGeneral(false);
    signIn("sister");
    PlayfabHelper::getInstance()->onTitleShown();
    EXPECT_EQ(profile->getCurrentDay(), 21);
}

TEST_F(Cloud, GivesBackWhatOnlyThisPhoneHad) {
    upload(20, 7000);
    signIn("sister");
    upload(5, 100);
    signIn("somebody");
    // The upload of day 30 fails, so the cloud still has day 20 for somebody and only this phone
    // knows the later days. The error goes away before the sister signs in: the change of players
    // has to keep his game by itself.
    cloudBackend.setError("no network");
    upload(30, 9000);
    cloudBackend.setError("");
    Pizza::PizzaProfile pizza;  // its review is too long for the cloud
    for (int i = 0; i < 5000; ++i)
        pizza.toppingPositions[Topping::HAM].emplace_back(engine::randomBelow(100), engine::randomBelow(100));
    Pizza::saveProfile(&pizza);
    signIn("sister");
    EXPECT_EQ(profile->getCurrentDay(), 5);
    // The reviews belong to the game they were bought in. The sister must not see them, and they
    // must come back with the day 30 game, although the cloud couldn't take this one.
    EXPECT_TRUE(Pizza::getReviewsCache().empty());
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 30) << "ten days played in a train";
    EXPECT_EQ(profile->getFunds(), 9000);
    EXPECT_EQ(Pizza::getReviewsCache().size(), 1u);

    // From now on the cloud has the ten days, too, and a game that was turned down never comes back.
    engine::Clock::advance(16);
    PlayfabHelper::getInstance()->update();
    pilot->step(3);
    // Day 40 against the cloud's 30, with one upload missed, raises the question, and the player
    // takes the cloud's. Signing in as the sister and back again goes through the game kept on
    // this phone, which must by now be the day 30 one and not the 40 that was turned down.
    setRunningGame(40, 100, 1);
    signIn("somebody");
    ASSERT_TRUE(PlayfabHelper::getInstance()->hasConflict());
    PlayfabHelper::getInstance()->solveConflict(true);
    EXPECT_EQ(profile->getCurrentDay(), 30);
    signIn("sister");
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 30);
}

// The player erases his game without a network. The cloud has another phone's game, and the server still has the erased
// one.
TEST_F(Cloud, BringsNoErasedGameBackFromTheServer) {
    setCountry("BR");
    for (const bool sisterPlays : {false, true}) {
        SCOPED_TRACE(sisterPlays ? "his sister has signed in meanwhile" : "he plays alone");
        upload(11, 7000);
        setRunningGame(29, 9000, 1);
        const SYNC_LOAD_RESULT erased = serversCopy();
        // Called while the profile still holds the game to be erased; setDefaults() then
        // overwrites it.
        profile->noteErasedGame();
        profile->setDefaults(true);
        if (sisterPlays) signIn("sister");
        signIn("somebody");
        EXPECT_EQ(profile->getCurrentDay(), 11);
        failAll();
        analytics->SyncFetch();
        answer<SYNC_LOAD>(erased);
        EXPECT_EQ(profile->getCurrentDay(), 11);
        ASSERT_TRUE(sent<SYNC_SAVE>());
        // The server decides by the counter, so refusing its copy once isn't enough. The save sent
        // in reply needs a higher counter than the erased game, or that game would win at the next
        // fetch.
        EXPECT_GT(sent<SYNC_SAVE>()->save.savedCounter, erased.save.savedCounter);
        failAll();
    }
}

// On the splash screen the player takes the cloud's game. The server, which has the one he turned down, answers later.
TEST_F(Cloud, BringsNoGameBackThatWasTurnedDown) {
    setCountry("BR");
    upload(20, 7000);
    setRunningGame(25, 100, 1);
    const SYNC_LOAD_RESULT turnedDown = serversCopy();
    signIn("somebody");
    ASSERT_TRUE(PlayfabHelper::getInstance()->hasConflict());
    failAll();
    PlayfabHelper::getInstance()->solveConflict(true);
    // For the server, false keeps the running game, which since the line before is the cloud's day
    // 20. The server's late answer with day 25 must then change nothing, and day 20 is sent to
    // replace it.
    ServerSync::getInstance()->solveConflict(false);
    answer<SYNC_LOAD>(turnedDown);
    EXPECT_EQ(profile->getCurrentDay(), 20);
    ASSERT_TRUE(sent<SYNC_SAVE>());
    EXPECT_EQ(sent<SYNC_SAVE>()->save.day, 20u);
}

// On the splash screen the player chooses this phone's game, begun without a network. The server has the cloud's copy,
// too.
TEST_F(Cloud, AsksOnlyOnce) {
    setCountry("BR");
    profile->setCurrentDay(20);
    // The counter is 900 only while the copies for the server and the cloud are made, and 40 for
    // this phone's game. With 900 saves but only day 20 against 25, the server's copy would by
    // itself be a reason to ask. The player has already refused the same game from the cloud, so
    // his choice stands and day 25 is sent.
    profile->setLocalSavedCounter(900);
    const SYNC_LOAD_RESULT copy = serversCopy();
    upload(20, 7000);
    profile->setLocalSavedCounter(40);
    profile->setGameCenterSyncID("");
    setRunningGame(25, 100, 1);
    signIn("somebody");
    ASSERT_TRUE(PlayfabHelper::getInstance()->hasConflict());
    PlayfabHelper::getInstance()->solveConflict(false);
    failAll();
    analytics->SyncFetch();
    answer<SYNC_LOAD>(copy);
    EXPECT_FALSE(ServerSync::getInstance()->hasConflict());
    EXPECT_EQ(profile->getCurrentDay(), 25);
    ASSERT_TRUE(sent<SYNC_SAVE>());
    EXPECT_EQ(sent<SYNC_SAVE>()->save.day, 25u);
}

// The cloud still has the erased game. The server has a shorter one, and answers first.
TEST_F(Cloud, BringsNoErasedGameBackAfterTheServersAnswer) {
    setCountry("BR");
    for (const bool isUploadAnswered : {true, false}) {
        SCOPED_TRACE(isUploadAnswered ? "the cloud answered" : "the cloud's last answer got lost");
        const std::uint32_t revision = profile->getDataVersion();
        // Goes back by the whole revision, so the server's copy is packed with data version 0 and
        // knows nothing of this phone's uploads. The real version is put back below, before day 17
        // goes up.
        setRunningGame(12, 100, int(revision));
        SYNC_LOAD_RESULT played = serversCopy();
        played.save.savedCounter = 100000;
        profile->setDataVersion(revision);
        cloudBackend.holdAnswers(!isUploadAnswered);
        upload(17, 7000);
        // In the second round the cloud has taken day 17, but the phone never hears of it. It must
        // still recognize that game later as the erased one.
        cloudBackend.loseAnswers();
        cloudBackend.holdAnswers(false);
        cloudBackend.setError("no network");
        profile->noteErasedGame();
        profile->setDefaults(true);
        cloudBackend.setError("");
        failAll();
        analytics->SyncFetch();
        answer<SYNC_LOAD>(played);
        // After the erasure the server's shorter game is taken. The cloud's day 17 is longer and
        // is seen at the sign-in, as getRemoteDataInfo() shows, but it is the erased game and
        // neither replaces day 12 nor raises a conflict that would matter.
        EXPECT_EQ(profile->getCurrentDay(), 12);
        signIn("somebody");
        EXPECT_EQ(PlayfabHelper::getInstance()->getRemoteDataInfo().day, 17);
        EXPECT_EQ(profile->getCurrentDay(), 12);
        upload(12, 100);
        // Taking the server's copy brought its high counter along. The next round needs a phone
        // that is behind the 100000 of the copy again.
        profile->setLocalSavedCounter(1);
    }
}

// The newest reviews arrive, as many as the cloud takes.
TEST_F(Cloud, BringsTheReviewsToANewPhone) {
    constexpr int bought = 10, pieces = 250;
    Pizza::ResetReviewsCache();
    for (int day = 1; day <= bought; ++day) {
        Pizza::PizzaProfile pizza;
        // The name is the day of the review, so the test can tell which ones arrived. Ten reviews
        // of 250 random positions each are more than the cloud takes: between 5 and 9 are to come
        // back, with number 10 as the last, so the oldest are the ones left out.
        pizza.reviewerName = std::to_string(day);
        for (int i = 0; i < pieces; ++i)
            pizza.toppingPositions[Topping::HAM].emplace_back(engine::randomBelow(100), engine::randomBelow(100));
        Pizza::saveProfile(&pizza);
    }
    // Plays the new phone: the upload takes the reviews along, then the cache is started without
    // them, and a day 1 game that has missed an upload signs in. What is in the cache afterwards
    // came with the cloud's game, so the upload has to come first.
    const auto arrive = [&] {
        upload(20, 7000);
        Pizza::initReviewsWithCache(nullptr);
        setRunningGame(1, 100, 1);
        signIn("somebody");
        EXPECT_EQ(profile->getCurrentDay(), 20);
        return Pizza::getReviewsCache().size();
    };
    const std::size_t arrived = arrive();
    EXPECT_TRUE(arrived >= 5 && arrived < bought) << arrived;
    EXPECT_EQ(Pizza::getReviewsCache().back().reviewerName, "10");
    Pizza::ResetReviewsCache();
    EXPECT_EQ(arrive(), 0u) << "those of the erased game are gone";
}

TEST_F(Cloud, DeletesNoKeptGameThatCantBeRead) {
    upload(20, 7000);
    signIn("sister");
    upload(5, 100);
    namespace fs = std::filesystem;
    const fs::path folder = engine::files.writableFolder();
    // Finds the file in which the sister's sign-in has put aside the game of somebody. An empty
    // path means that there is none, which the assertion below catches before the file is cut.
    const auto keptFile = [&folder] {
        for (const auto& file : fs::directory_iterator(folder))
            if (file.path().filename().string().starts_with("kept-")) return file.path();
        return fs::path();
    };
    const fs::path kept = keptFile();
    ASSERT_FALSE(kept.empty());
    // Five bytes less make the file unreadable. Its remaining bytes are read now, because the
    // sign-in moves them away: they must turn up unchanged as profile.damaged, while the game
    // itself comes from the cloud.
    fs::resize_file(kept, fs::file_size(kept) - 5);
    const auto damaged = engine::files.read(kept);
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 20) << "the cloud has it, too";
    EXPECT_FALSE(fs::exists(kept));
    EXPECT_EQ(engine::files.read(folder / "profile.damaged"), damaged);
}

TEST_F(Cloud, KnowsAnUploadWhoseAnswerGotLost) {
    upload(20, 7000);
    cloudBackend.holdAnswers(true);
    // The cloud stores day 21, but its answer is lost, so the phone doesn't know that the upload
    // worked. After the restart the cloud's copy looks newer than expected. It is the phone's own,
    // though, and mustn't undo the shopping: funds of 7000 would mean that it did.
    upload(21, 7000);
    cloudBackend.loseAnswers();
    cloudBackend.holdAnswers(false);
    profile->setFunds(100);  // the evening's shopping
    profile->Save(false);
    *profile = PlayerProfile();
    signIn("somebody");
    EXPECT_EQ(profile->getFunds(), 100);
    engine::Clock::advance(16);
    PlayfabHelper::getInstance()->update();
    pilot->step(3);

    // Now the running game is older than the cloud's, as if another phone had played on: the cloud's wins.
    setRunningGame(3, 1, 1);
    signIn("somebody");
    EXPECT_EQ(profile->getFunds(), 100);
}

TEST_F(Cloud, KnowsItsUploadsFromThoseOfAnotherPhone) {
    upload(20, 7000);
    // Remembered so that the other phone's upload can be made with the same number of saves as
    // this phone's lost one. An equal counter alone must not make the phone take day 60 for its
    // own upload.
    const std::uint32_t saves = profile->getLocalSavedCounter();
    cloudBackend.holdAnswers(true);
    upload(25, 100);
    cloudBackend.loseAnswers();
    cloudBackend.holdAnswers(false);
    const auto ours = profile->getSyncProgressData();

    profile->setLocalSavedCounter(saves);  // the other phone has saved as often as this one
    upload(60, 9000);
    // Puts this phone's day 25 game back after the profile has played the other phone. It still
    // waits for the answer that was lost, which is when the two uploads could be confused.
    ours->seekTo(1);
    profile->reinit(ours.get());
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 60);
}

TEST_F(Cloud, ReplacesNoGameBelowARunningScreen) {
    upload(20, 7000);
    // Away from the title a running game is never exchanged. First the phone's own game is the
    // newer one: it stays, the event is sent so that nobody waits, and the next evening leads to
    // the news as usual.
    leaveTitle();
    profile->SwitchToShadowCopy();
    signIn("somebody");
    profile->setCurrentDay(21);
    profile->SwitchToGeneral(true);
    pilot->step(3);
    EXPECT_GE(heard("PLAYFAB_SYNCED"), 1) << "ours stays: there is nothing to wait for";
    engine::Clock::advance(16);
    PlayfabHelper::getInstance()->update();
    pilot->step(3);

    EXPECT_EQ(nextStop(20), NextStop::news);
    setRunningGame(3, 100, 1);
    signIn("somebody");
    // Now the cloud's game is the newer one, but day 3 stays until the title is there. nextStop()
    // sends the player to the title at once, and showTitle() makes the exchange. Day 21 also
    // proves that the update() above uploaded the evening.
    EXPECT_EQ(profile->getCurrentDay(), 3);
    EXPECT_EQ(nextStop(2), NextStop::title) << "the next day would be played in vain";
    showTitle();
    EXPECT_EQ(profile->getCurrentDay(), 21) << "the evening's save went up";
}

TEST_F(Cloud, HearsNothingOfAPlayerWhoHasOptedOut) {
    upload(20, 7000);
    profile->setDataCollectionOptOut(true);
    upload(21, 100);
    profile->setDataCollectionOptOut(false);
    // A phone on day 1 that has missed an upload takes whatever the cloud has. Day 20 therefore
    // shows that the 21 saved during the opt-out never went up.
    setRunningGame(1, 100, 1);
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 20);
}

TEST_F(Cloud, ForgetsWhoeverOptsOut) {
    PlayfabHelper* cloud = PlayfabHelper::getInstance();
    // Looks into the backend without PlayfabHelper. The false asks for no new account: for an
    // unknown code the answer keeps an empty playerId, which is how the sister's missing account
    // is seen below.
    const auto account = [this](const std::string& code) {
        platform::CloudBackend::Login answer;
        cloudBackend.login(
            code, false, [&](const auto& login) { answer = login; }, nullptr);
        pilot->step(3);
        return answer;
    };
    for (const bool hasNetwork : {true, false}) {
        profile->setDataCollectionOptOut(false);
        signIn("somebody");
        upload(20, 7000);
        ASSERT_FALSE(account("somebody").data.empty());
        // Without a network the copy can't be removed yet. The wish has to survive the restart and
        // be carried out when somebody signs in again, but not at the sister's sign-in, which
        // comes first.
        if (!hasNetwork) cloudBackend.setError("no network");
        profile->setDataCollectionOptOut(true);
        cloud->removeCopy();
        pilot->step(3);
        cloudBackend.setError("");
        upload(21, 100);
        if (!hasNetwork) {
            *profile = PlayerProfile();  // as at the next start
            signIn("sister");
            EXPECT_FALSE(account("somebody").data.empty()) << "it isn't her wish";
            signIn("somebody");
        }
        EXPECT_TRUE(account("somebody").data.empty());
        EXPECT_EQ(account("somebody").displayName, "");
        EXPECT_EQ(account("sister").playerId, "") << "nobody makes accounts for those who have opted out";
        // Reads the profile anew: once the erasure has been carried out, the note about whom to
        // erase must be gone from the saved game too.
        EXPECT_EQ(PlayerProfile().getCloudErasurePlayer(), "");
    }
}

// On a new phone the game learns its account only in the evening. A player who opts out before that is forgotten all
// the same.
TEST_F(Cloud, ForgetsWhoeverOptsOutOnHisFirstDay) {
    upload(20, 7000);
    // Makes the phone forget whose game this is. As a business day is running, the sign-in's
    // answer is put off, and the player opts out before the profile has learned the account. The
    // account itself remains, but without data.
    profile->passTo("");
    profile->setPlayfabID("");
    profile->SwitchToShadowCopy();
    signIn("somebody");
    profile->setDataCollectionOptOut(true);
    PlayfabHelper::getInstance()->removeCopy();
    pilot->step(3);
    platform::CloudBackend::Login account;
    cloudBackend.login(
        "somebody", false, [&](const auto& login) { account = login; }, nullptr);
    pilot->step(3);
    EXPECT_NE(account.playerId, "");
    EXPECT_TRUE(account.data.empty());
}

TEST_F(Cloud, CanFail) {
    upload(20, 7000);
    cloudBackend.setError("no network");
    signIn("somebody");
    // The event comes after a failed login too, so that those who wait for it can go on.
    EXPECT_EQ(heard("PLAYFAB_SYNCED"), 1);
    EXPECT_EQ(profile->getCurrentDay(), 20);
    cloudBackend.setError("");
    // Writes straight into the backend, as no upload would produce such a text. The phone is
    // behind on purpose: if the copy could be read, it would win against day 3.
    cloudBackend.updateData({{"progress", "!damaged!"}}, {}, nullptr);
    setRunningGame(3, 100, 2);
    signIn("somebody");
    EXPECT_EQ(profile->getCurrentDay(), 3) << "a damaged copy is no copy";

    // A file of accounts that can't be read is left as it is: somebody may still repair it.
    const std::string accounts = engine::files.writableFolder() + "cloud.bin";
    engine::files.write(accounts, {9, 9, 9, 9, 9});
    signIn("sister");
    EXPECT_EQ(engine::files.read(accounts), engine::Bytes({9, 9, 9, 9, 9}));
}

TEST(SaveTexts, OfAnyLengthComeBack) {
    // A row of equal letters is the opposite of noise(): it shrinks a lot, so the text is far
    // shorter than the save it has to give back. Besides, a text that isn't a save must give
    // nothing rather than an empty save.
    for (const std::uint32_t size : {1u, 15u, 50u, 1000u, 300000u}) {
        const std::vector<std::uint8_t> dull(size, 'x');
        const DataBuffer bytes(dull.data(), size);
        const auto back = unpackSaveText(packSaveText(bytes, "Test"));
        ASSERT_TRUE(back) << size;
        EXPECT_EQ(back->getSize(), size);
    }
    EXPECT_FALSE(unpackSaveText(""));
    EXPECT_FALSE(unpackSaveText("no save"));
}

// ======== The copy at the statistics server

TEST_F(Desk, TheServersCopyWinsByItsCounter) {
    platform::bridge.provide(java::activity, "getGameCenterID", "somebody");
    profile->setPlayerAge(20);
    profile->setGameCenterSyncID("somebody");
    profile->setGameCenterPlatform(getPlatformCode());
    profile->setCurrentDay(20);
    // This is 2^24 + 1, and a float rounds it to 16777216. The save has a float beside the packed
    // progress, so getting the exact number back below proves that the funds are taken from the
    // progress.
    profile->setFunds(16777217);  // a float can't hold that exactly
    profile->setLocalSavedCounter(40);
    analytics->SyncFetch();
    answer<SYNC_LOAD>(SYNC_LOAD_RESULT());
    ASSERT_TRUE(sent<SYNC_SAVE>());
    SYNC_LOAD_RESULT stored;
    stored.status = 1;
    stored.save = sent<SYNC_SAVE>()->save;
    failAll();

    // Sets the running game to day 3, while the stored one has day 20, so the day tells which of
    // them won. The counters alone decide: 41 against 40 sends ours, 40 against 40 does nothing,
    // and 39 against 40 takes the server's.
    const auto fetch = [&](std::uint32_t ours, std::uint32_t theirs) {
        profile->setCurrentDay(3);
        profile->setLocalSavedCounter(ours);
        stored.save.savedCounter = theirs;
        analytics->SyncFetch();
        answer<SYNC_LOAD>(stored);
    };
    fetch(41, 40);
    EXPECT_TRUE(sent<SYNC_SAVE>());
    EXPECT_EQ(profile->getCurrentDay(), 3);
    failAll();
    fetch(40, 40);
    EXPECT_FALSE(sent<SYNC_SAVE>());
    EXPECT_EQ(profile->getCurrentDay(), 3);
    fetch(39, 40);
    EXPECT_EQ(profile->getCurrentDay(), 20);
    EXPECT_EQ(profile->getFunds(), 16777217);

    // A damaged copy, then none at all.
    stored.save.progress = "AAAA";
    // The counter speaks for the server, 50 against 1, but a copy that can't be unpacked must not
    // replace day 3.
    fetch(1, 50);
    EXPECT_EQ(profile->getCurrentDay(), 3);
    stored.status = 0;
    fetch(1, 0);
    EXPECT_EQ(profile->getCurrentDay(), 3);
    EXPECT_TRUE(sent<SYNC_SAVE>());
    profile->passTo("sister");
    profile->setGameCenterSyncID("sister");
    fetch(1, 0);
    EXPECT_EQ(profile->getCurrentDay(), 1) << "a new player starts anew";
}

TEST_F(Desk, TheServerGetsAWholeSaveOrNone) {
    platform::bridge.provide(java::activity, "getGameCenterID", "somebody");
    profile->setPlayerAge(20);
    profile->setGameCenterSyncID("somebody");
    profile->setGameCenterPlatform(getPlatformCode());
    analytics->SyncFetch();
    answer<SYNC_LOAD>(SYNC_LOAD_RESULT());
    // The answer without a copy makes the phone send its save. That one has to be out of the way,
    // or sent() below would find it instead of the one under test.
    failAll();
    // The long title comes first: its save doesn't fit and nothing is sent, not even a part. The
    // short one then shows that the refusal doesn't stop later saves.
    for (const std::size_t letters : {60000, 100}) {
        profile->setShopTitle(noise(letters));
        analytics->SyncSave();
        EXPECT_EQ(sent<SYNC_SAVE>() != nullptr, letters == 100) << letters;
    }
}

TEST_F(Desk, TheServersCopyIsSafeUntilWeKnowIt) {
    const auto signIn = [](const char* player) { platform::bridge.provide(java::activity, "getGameCenterID", player); };
    signIn("somebody");
    profile->setPlayerAge(20);
    profile->setCurrentDay(50);
    SYNC_LOAD_RESULT stored;
    stored.status = 1;
    stored.save = {50, 4000, packSaveText(*profile->getSyncProgressData(), "Test"), "", "", 900};

    // A new phone without a network, later with a slow one.
    profile->setCurrentDay(1);
    analytics->SyncFetch();
    failToAnswer<SYNC_LOAD>();
    // As long as the server's copy is unknown, no save may go out: the day 1 of this new phone
    // would overwrite day 50. This holds after a failed answer and also after one that came during
    // a business day and still waits for the title.
    analytics->SyncSave();
    EXPECT_FALSE(sent<SYNC_SAVE>());
    profile->SwitchToShadowCopy();
    answer<SYNC_LOAD>(stored);
    profile->setCurrentDay(2);
    profile->SwitchToGeneral(true);
    analytics->SyncSave();
    EXPECT_FALSE(sent<SYNC_SAVE>());
    EXPECT_EQ(profile->getCurrentDay(), 2);
    analytics->onTitleShown();
    EXPECT_EQ(profile->getCurrentDay(), 50);

    // The next run: the player has signed in before the title was there, and another phone has played on.
    signIn("");
    analytics->SyncFetch();
    signIn("somebody");
    analytics->SyncSave();
    EXPECT_FALSE(sent<SYNC_SAVE>());
    failAll();
    analytics->onTitleShown();
    SYNC_LOAD_RESULT later = stored;
    later.save.day = 52;
    later.save.savedCounter = 950;
    answer<SYNC_LOAD>(later);
    EXPECT_EQ(profile->getCurrentDay(), 52);

    // The answer for one player comes after another has signed in: it doesn't count.
    profile->setCurrentDay(51);
    analytics->SyncFetch();
    signIn("sister");
    // With 2000 saves this copy would win if it counted. The game and its owner must stay as they
    // are.
    stored.save.savedCounter = 2000;
    answer<SYNC_LOAD>(stored);
    EXPECT_EQ(profile->getCurrentDay(), 51);
    EXPECT_EQ(profile->getGameCenterSyncID(), "somebody");

    // The running game is a child's, which the server may not keep: another player's game mustn't replace it.
    profile->setPlayerAge(15);
    analytics->SyncFetch();
    EXPECT_FALSE(sent<SYNC_LOAD>());

    // A long game of somebody who signs in for the first time isn't replaced either.
    profile->setPlayerAge(20);
    profile->passTo("");
    // The game now belongs to nobody and has 3000 saves against the copy's 2000. A higher counter
    // normally sends ours, but here it would destroy a copy the player may want, so neither game
    // replaces the other.
    profile->setLocalSavedCounter(3000);
    analytics->onTitleShown();
    answer<SYNC_LOAD>(stored);
    analytics->SyncSave();
    EXPECT_EQ(profile->getCurrentDay(), 51);
    EXPECT_FALSE(sent<SYNC_SAVE>());
}

TEST_F(Desk, TheServersCopyNeverEndsALongerGameUnasked) {
    platform::bridge.provide(java::activity, "getGameCenterID", "somebody");
    profile->setPlayerAge(20);
    profile->setCurrentDay(10);
    // The difficulty is packed with the copy, while the running game plays at level 90. Taking the
    // copy must bring the level back to 40 along with the day, and keeping ours must leave it at
    // 90.
    profile->setDifficulty(40);
    SYNC_LOAD_RESULT stored;
    stored.status = 1;
    stored.save = {10, 4000, packSaveText(*profile->getSyncProgressData(), "Test"), "", "", 900};
    for (const bool takesServers : {false, true}) {
        profile->setGameCenterSyncID("somebody");
        profile->setGameCenterPlatform(getPlatformCode());
        profile->setCurrentDay(45);
        // With 40 saves against 900 the server's copy would win by the counter, but it would cost
        // 35 days (45 against 10), so the player is asked. If he keeps his game, it is sent with a
        // counter above 900, or the same question would come at the next fetch.
        profile->setLocalSavedCounter(40);
        DynamicDifficultySystem::getInstance()->level = 90;
        analytics->SyncFetch();
        answer<SYNC_LOAD>(stored);
        ASSERT_TRUE(ServerSync::getInstance()->hasConflict());
        EXPECT_EQ(ServerSync::getInstance()->serversDay(), 10);
        EXPECT_EQ(profile->getCurrentDay(), 45);
        ServerSync::getInstance()->solveConflict(takesServers);
        EXPECT_EQ(profile->getCurrentDay(), takesServers ? 10 : 45);
        EXPECT_EQ(DynamicDifficultySystem::getInstance()->level, takesServers ? 40 : 90);
        EXPECT_EQ(sent<SYNC_SAVE>() != nullptr, !takesServers);
        if (!takesServers) {
            EXPECT_GT(sent<SYNC_SAVE>()->save.savedCounter, 900u);
        }
        failAll();
    }
}

TEST_F(Desk, TheServersQuestionIsAskedAnewAfterALongSleep) {
    platform::bridge.provide(java::activity, "getGameCenterID", "somebody");
    profile->setPlayerAge(20);
    profile->setCurrentDay(45);
    SYNC_LOAD_RESULT copy;
    copy.status = 1;
    copy.save = {10, 4000, packSaveText(*profile->getSyncProgressData(), "Test"), "", "", 900};
    // Asks the player, as the title does.
    otherGames->listen(gameEvents::progressSyncConflict, [this] { SyncConflictLayer::askOn(otherGames); });
    analytics->SyncFetch();
    answer<SYNC_LOAD>(copy);
    ASSERT_TRUE(ServerSync::getInstance()->hasConflict());
    analytics->onTitleShown();
    EXPECT_FALSE(sent<SYNC_LOAD>());
    ServerSync::getInstance()->forgetAnswer();
    analytics->onTitleShown();
    // Only the day beside the packed progress changes. serversDay() reads that one, which is why
    // the packed day 45 doesn't matter here.
    copy.save.day = 12;  // another device has played on
    answer<SYNC_LOAD>(copy);
    EXPECT_EQ(ServerSync::getInstance()->serversDay(), 12);
    EXPECT_TRUE(pilot->find<SyncConflictLayer>());

    // Now this phone's game has more saves than the server's: nothing is left to ask.
    profile->setLocalSavedCounter(950);
    analytics->SyncFetch();
    answer<SYNC_LOAD>(copy);
    EXPECT_FALSE(ServerSync::getInstance()->hasConflict());
    EXPECT_FALSE(pilot->find<SyncConflictLayer>()) << "its Cloud button would do nothing";

    profile->setLocalSavedCounter(40);
    analytics->SyncFetch();
    answer<SYNC_LOAD>(copy);
    ASSERT_TRUE(pilot->find<SyncConflictLayer>());
    platform::bridge.provide(java::activity, "getGameCenterID", "sister");
    // The question must go as soon as another player fetches, before any answer: a tap in between
    // would decide about a game that isn't hers.
    analytics->SyncFetch();
    EXPECT_FALSE(pilot->find<SyncConflictLayer>()) << "it isn't her game";
}

// The server's copy takes over only on the title, so the next evening leads there: days played before that would be
// lost.
TEST_F(Desk, TheServersCopyLeadsToTheTitleOnce) {
    platform::bridge.provide(java::activity, "getGameCenterID", "somebody");
    profile->setPlayerAge(20);
    profile->setCurrentDay(50);
    SYNC_LOAD_RESULT copy;
    copy.status = 1;
    copy.save = {50, 4000, packSaveText(*profile->getSyncProgressData(), "Test"), "", "", 900};
    for (const bool isDamaged : {false, true}) {
        SCOPED_TRACE(isDamaged ? "a damaged copy" : "another phone's game");
        if (isDamaged) copy.save.progress = "AAAA";
        profile->setCurrentDay(20);
        profile->setLocalSavedCounter(40);
        // One evening away from the title: the app sleeps and wakes, the server answers, and the
        // result tells where the next day leads. The copy must not replace the running game here,
        // only change the way.
        const auto nextStopAfterASleep = [&] {
            leaveTitle();
            engine::App::current()->background();
            engine::Clock::advance(120);
            engine::App::current()->foreground();
            answer<SYNC_LOAD>(copy);
            return nextStop(20);
        };
        EXPECT_EQ(nextStopAfterASleep(), NextStop::title);
        EXPECT_EQ(profile->getCurrentDay(), 20);
        showTitle();
        EXPECT_EQ(profile->getCurrentDay(), isDamaged ? 20 : 50);
        EXPECT_EQ(sent<SYNC_SAVE>() != nullptr, isDamaged) << "the server has no other game of his";
        // The same copy comes again and must not lead to the title a second time. Otherwise the
        // player would be sent back each evening, and with a damaged copy to no end, since the
        // title can't take it.
        EXPECT_EQ(nextStopAfterASleep(), NextStop::news);
        showTitle();
        failAll();
    }
}

TEST_F(Desk, TheServerKeepsTwoPlayersOfAPhoneApart) {
    const auto signIn = [&](const char* player, const SYNC_LOAD_RESULT& copy) {
        platform::bridge.provide(java::activity, "getGameCenterID", player);
        analytics->SyncFetch();
        answer<SYNC_LOAD>(copy);
    };
    profile->setPlayerAge(20);
    profile->setCurrentDay(50);
    signIn("brother", {});
    EXPECT_EQ(profile->getCurrentDay(), 50);
    failAll();
    signIn("sister", {});
    // The sister has no copy at the server, and the brother's day 50 isn't handed to her. It is
    // kept on the phone until he comes back.
    EXPECT_EQ(profile->getCurrentDay(), 1) << "a new player starts anew";
    SYNC_LOAD_RESULT old;
    old.status = 1;
    old.save = {1, 4000, packSaveText(*profile->getSyncProgressData(), "Test"), "", "", 900};
    failAll();
    // The server has only a day 1 game for the brother, but with 900 saves. The day 50 kept on
    // this phone comes back all the same, and is sent with a higher counter so that it also wins
    // at the server.
    signIn("brother", old);
    EXPECT_EQ(profile->getCurrentDay(), 50);
    ASSERT_TRUE(sent<SYNC_SAVE>());
    EXPECT_GT(sent<SYNC_SAVE>()->save.savedCounter, 900u);
}
