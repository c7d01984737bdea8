// Statistics survive a bad network and a restart, and none are sent against the player's will.
#include "Platform/StatisticsServer.h"
#include "Server/Desk.h"
#include "Server/RemoteConfig.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"

namespace {

using Batch = AdvConsolidatedAnalyticsMessage;

// Plays the server's part by hand: the tests log events, let the cache be sent, saved or loaded,
// and answer or fail the waiting requests, then look at which events a batch carries. SetUp()
// makes a grown-up player whom the server knows as number 77 and leaves no request waiting. The
// two tests on Desk at the end go without this preparation: one talks to a running statistics
// server, the other follows the remote settings and the server's clock.
class Statistics : public Desk {
protected:
    void SetUp() override {
        Desk::SetUp();
        // The age has to be set before reset(), which asks for no activation for a child; the
        // answer below needs that request.
        profile->setPlayerAge(20);
        analytics->reset();
        StatisticsActivateResult known;
        known.setPlayerID(77);
        answer<StatisticsActivate>(known);
        // Clears away whatever else is waiting, so that tests can count their own letters.
        failAll();
    }
    // Names of the generic events in their order in the batch. Messages of other types are passed
    // over, so a batch without generic events gives an empty list.
    static std::vector<std::string> events(const Batch& batch) {
        std::vector<std::string> names;
        for (const auto& message : batch.getMessages())
            if (const auto* event = dynamic_cast<GenericEvent*>(message.get())) names.push_back(event->eventName);
        return names;
    }
    // The answer is read from bytes, as one from the network would be, rather than put together by
    // hand. Should read() make another type of result, the cast to a reference throws instead of
    // giving null.
    static ConsolidatedAnalyticsResult received() {
        DataBuffer ok;
        ok.writeByte(1);
        ok.reset();
        return dynamic_cast<ConsolidatedAnalyticsResult&>(*ConsolidatedAnalyticsResult::read(ok, 15));
    }
};

}  // namespace

TEST_F(Statistics, SurviveALostAnswerAndAnotherRun) {
    EXPECT_EQ(analytics->getUserID(), 77u);
    analytics->SendGenericEvent("one");
    analytics->SendCache();
    ASSERT_TRUE(sent<Batch>());
    analytics->SendGenericEvent("two");
    // "one" is on its way and "two" still waits when the phone is switched off.
    analytics->SaveCache();
    // The answer to "one" is lost, so the next batch must carry it again, ahead of "two".
    failToAnswer<Batch>();
    analytics->SendCache();
    ASSERT_TRUE(sent<Batch>());
    EXPECT_EQ(events(*sent<Batch>()), (std::vector<std::string>{"one", "two"}));
    failAll();

    // Saving and loading stand for a restart. LoadCache() has to send what it finds, as nothing
    // here calls SendCache() before the batch is looked for.
    analytics->SaveCache();
    analytics->LoadCache();
    ASSERT_TRUE(sent<Batch>());
    EXPECT_EQ(events(*sent<Batch>()), (std::vector<std::string>{"one", "two"}));
    failAll();
    // The events kept so far belong to number 77 and mustn't go out under 78.
    analytics->ChangeUserID(78);
    analytics->SendCache();
    EXPECT_FALSE(sent<Batch>()) << "another user's statistics";
}

TEST_F(Statistics, WithoutANetworkTheOldestMakeRoom) {
    for (int i = 0; i < 10000; ++i) analytics->SendGenericEvent("event " + std::to_string(i));
    analytics->SaveCache();
    analytics->LoadCache();
    ASSERT_TRUE(sent<Batch>());
    const auto kept = events(*sent<Batch>());
    // The exact limit is left open: it may lie anywhere between these bounds. That the last event
    // is the newest shows that older ones were dropped.
    EXPECT_LT(kept.size(), 10000u);
    EXPECT_GT(kept.size(), 1000u);
    EXPECT_EQ(kept.back(), "event 9999");
    failAll();
}

TEST_F(Statistics, OfABatchHearOnlyItsOwnAnswer) {
    analytics->SendGenericEvent("one");
    analytics->SendCache();
    analytics->PostCache();
    analytics->SetABTestGroup("A");
    // The failure of this other request mustn't be taken for the batch's answer. If it were, "one"
    // would count as failed and go out again together with "two" while its batch is still on the
    // way.
    failToAnswer<StatisticsSetTestGroup>();
    analytics->SendGenericEvent("two");
    analytics->SendCache();
    EXPECT_EQ(events(*sent<Batch>()), std::vector<std::string>{"one"}) << "sent twice";
    // Now that its own answer has come, "one" is done with, and the next batch holds "two" alone.
    answer<Batch>(received());
    analytics->SendCache();
    ASSERT_TRUE(sent<Batch>());
    EXPECT_EQ(events(*sent<Batch>()), std::vector<std::string>{"two"});
}

TEST_F(Statistics, TellHowFarANewPlayerGot) {
    // The points are reported out of order on purpose. One event comes of them, with the furthest
    // point, 24, and not the latest, 10.
    for (const int point : {3, 24, 10}) analytics->SendFunnelEvent(FunnelPointsType(point));
    // Funnel points are held back for a while: after 5 nothing has been sent, after 5 + 2 = 7 the
    // event has.
    analytics->Update(5);
    EXPECT_FALSE(sent<Batch>());
    analytics->Update(2);
    ASSERT_TRUE(sent<Batch>());
    ASSERT_EQ(sent<Batch>()->getMessages().size(), 1u);
    EXPECT_EQ(dynamic_cast<FunnelPointsEvent&>(*sent<Batch>()->getMessages()[0]).point, 24);
}

TEST_F(Statistics, FollowTheMoneyOfADay) {
    analytics->logNewDayStarted(7, 5000, 3);
    analytics->logRevenueReceived(1200);
    analytics->logToppingBought(300, false, "Olives");
    analytics->logDecorBought(2, true, "Cactus");
    analytics->SaveCache();
    analytics->LoadCache();  // the day goes on after a restart
    analytics->logTipsReceived(100, false);
    analytics->logDayCompleted();
    analytics->SendCache();
    ASSERT_TRUE(sent<Batch>());
    const auto& day = dynamic_cast<DayStatsEvent&>(*sent<Batch>()->getMessages().back());
    // Money: 1200 earned + 100 in tips - 300 for olives = 1000 net, and 5000 + 1000 = 6000 in
    // hand. The cactus is paid for in coins, 3 - 2 = 1, so it leaves the net alone but still
    // counts as a purchase.
    EXPECT_EQ(day.net, 1000);
    EXPECT_EQ(day.balance, 6000);
    EXPECT_EQ(day.upgradesSpent, 300);
    EXPECT_EQ(day.coinBalance, 1);
    EXPECT_EQ(day.purchases.size(), 2u);
    EXPECT_TRUE(day.completed);
}

TEST_F(Statistics, StopWhenThePlayerWantsIt) {
    analytics->SendGenericEvent("before");
    profile->setDataCollectionOptOut(true);
    analytics->removeAllUserDataFromServers();
    analytics->SendGenericEvent("after");
    analytics->SendFunnelEvent(FunnelPointsType::GAME_START);
    analytics->Update(500);
    analytics->Update(500);
    analytics->ReactivateApp();
    analytics->SetTutorialCutResponseTime(2);
    analytics->PostCache();
    // Each call above might have sent something. The one letter is the request for erasure, so
    // even "before", logged while it was still allowed, stays unsent.
    ASSERT_EQ(letters.size(), 1u);
    EXPECT_TRUE(sent<RemoveAllUserDataRequest>());
    analytics->logNewDayStarted(7, 5000, 3);
    analytics->SaveCache();
    EXPECT_FALSE(engine::files.exists(engine::files.writableFolder() + "analytics.bin"));
}

TEST_F(Statistics, AreErasedHoweverOftenItTakesToSaySo) {
    // Compares the packed bytes of the waiting request with those of a request made for this user,
    // so the number itself is checked. False when no such request is waiting.
    const auto asksFor = [this](std::uint32_t user) {
        const auto* request = sent<RemoveAllUserDataRequest>();
        if (!request) return false;
        const auto asked = request->pack(), expected = RemoveAllUserDataRequest(user).pack();
        return std::equal(asked->getData(), asked->getData() + asked->getSize(), expected->getData());
    };
    profile->setDataCollectionOptOut(true);
    analytics->removeAllUserDataFromServers();
    // A failed request mustn't settle the matter: the wish has to outlast both the loss of the
    // game's data and the new start, and be sent again.
    failToAnswer<RemoveAllUserDataRequest>();
    game->resetGameData(true);
    analytics->reset();  // as at the next start
    EXPECT_TRUE(asksFor(77));
    // A game from the cloud knows nothing of the player's wish to be forgotten, and mustn't undo it.
    lanternwise::KeyValueStorage other;
    other.setTimestamp(5);
    DataBuffer received = *other.getSyncProgressData();
    received.seekTo(1);
    ASSERT_TRUE(profile->reinit(&received));
    EXPECT_TRUE(profile->getDataCollectionOptOut() && profile->getErasureRequested());
    answer<RemoveAllUserDataRequest>(RemoveAllUserDataResult());
    // Asked of a newly made profile rather than the one in use, so it isn't enough that the
    // running game knows of the erasure.
    EXPECT_FALSE(PlayerProfile().getErasureRequested());

    // Meanwhile the server has given the player a new user number: the data under that number must be erased, too.
    StatisticsActivateResult late;
    late.setPlayerID(78);
    analytics->callback(&late);
    EXPECT_TRUE(asksFor(78));
    EXPECT_EQ(letters.size(), 1u);
}

TEST_F(Statistics, DontPesterAServerThatKnowsNobody) {
    ErrorMessage unknown(ErrorMessageType::unknownUser, "");
    // Five complaints in a row may cause one letter, not five.
    for (int i = 0; i < 5; ++i) analytics->callback(&unknown);
    EXPECT_EQ(letters.size(), 1u);
    failAll();
    analytics->Update(301);
    // Drops whatever Update() may have sent, so the activation found below comes from the new
    // complaint. By then the pause between attempts must be over.
    failAll();
    analytics->callback(&unknown);
    EXPECT_TRUE(sent<StatisticsActivate>());
}

TEST_F(Statistics, AreNotForChildrenNorForEurope) {
    profile->setPlayerAge(15);
    analytics->reset();
    EXPECT_FALSE(sent<StatisticsActivate>());
    // Old enough again, so that the country alone decides the second case.
    profile->setPlayerAge(20);
    setCountry("DE");
    analytics->reset();
    EXPECT_FALSE(sent<StatisticsActivate>());
}

TEST_F(Desk, TheDesktopsServerUnderstandsTheGame) {
    // Without a responder the requests go out to the server made below, which answers in its own
    // time. That is why this test waits with runUntil() instead of answering by hand.
    engine::http.setResponder(nullptr);
    const platform::StatisticsServer server;
    setBuildSetting("statistics.url", server.url());
    profile->setPlayerAge(20);
    profile->setGameCenterSyncID("somebody");
    profile->setGameCenterPlatform(getPlatformCode());
    platform::bridge.provide(java::activity, "getGameCenterID", "somebody");
    analytics->reset();
    EXPECT_TRUE(pilot->runUntil([&] { return analytics->getUserID() != 0; }));
    analytics->SendGenericEvent("one");
    analytics->SendCache();
    profile->setCurrentDay(9);
    analytics->SyncSave();
    const auto arrived = [&](int id) {
        const auto messages = server.received();
        return std::any_of(messages.begin(), messages.end(), [id](const auto& message) { return message.id == id; });
    };
    EXPECT_TRUE(pilot->runUntil([&] { return arrived(Batch::messageId) && arrived(SYNC_SAVE::messageId); }));
    // The day is changed and the marks of the earlier save are removed, so day 9 can come back
    // only from the server.
    profile->setCurrentDay(2);
    profile->setGameCenterSyncID("");  // a new phone
    profile->setLocalSavedCounter(0);
    analytics->SyncFetch();
    EXPECT_TRUE(pilot->runUntil([&] { return profile->getCurrentDay() == 9; }));
    // The server ends with this test, so its address mustn't stay in the settings. An ASSERT
    // further up would return early and skip this line.
    setBuildSetting("statistics.url", "");
}

TEST_F(Desk, SeasonsComeFromTheServerAndFollowItsClock) {
    std::vector<bool> updates;
    RemoteConfig* config = RemoteConfig::getInstance();
    const auto ask = [&] { config->updateFromServer([&updates](bool updated) { updates.push_back(updated); }); };
    config->reset();
    EXPECT_FALSE(RemoteConfig::getBoolVar("XMAS_EVENT_ENABLED"));
    RemoteConfigData data;
    data.variables = {{"XMAS_EVENT_ENABLED", "1", "bool"}, {"XMAS_CONTENT_START_DATE", "12/1", "string"}};
    // The server's clock is an hour ahead, and the game's clock must follow it: unixTime() jumps
    // by 3600, give or take the two seconds that the test may need.
    data.serverTime = std::uint32_t(unixTime() + 3600);
    const std::int64_t before = unixTime();
    ask();
    answer<GetRemoteConfig>(data);
    EXPECT_NEAR(double(unixTime() - before), 3600, 2);
    EXPECT_EQ(RemoteConfig::getStringVar("XMAS_CONTENT_START_DATE"), "12/1");
    // The next answer lacks the start date. It must replace the earlier settings as a whole, so
    // the old date mustn't linger.
    data.variables.pop_back();
    data.serverTime = std::uint32_t(before);
    ask();
    answer<GetRemoteConfig>(data);
    EXPECT_EQ(RemoteConfig::getStringVar("XMAS_CONTENT_START_DATE"), "");
    ask();
    // An answer of the wrong type counts as a failure, just like none at all: both report false,
    // and the settings received before stay in force.
    answer<GetRemoteConfig>(StatisticsResult());
    ask();
    failToAnswer<GetRemoteConfig>();
    EXPECT_EQ(updates, (std::vector<bool>{true, true, false, false}));
    EXPECT_TRUE(RemoteConfig::getBoolVar("XMAS_EVENT_ENABLED"));

    // The latest request has failed: every evening asks again, until there is an answer.
    for (const bool inTunnel : {true, false}) {
        profile->SwitchToShadowCopy();
        profile->SwitchToGeneral(true);
        ASSERT_TRUE(sent<GetRemoteConfig>());
        if (inTunnel)
            failToAnswer<GetRemoteConfig>();
        else
            answer<GetRemoteConfig>(data);
    }
    // Four reports from the requests above and one from each of the two evenings, which reach the
    // same callback. After the second evening's answer, a third one asks no more.
    EXPECT_EQ(updates.size(), 6u);
    EXPECT_TRUE(updates.back());
    profile->SwitchToShadowCopy();
    profile->SwitchToGeneral(true);
    EXPECT_FALSE(sent<GetRemoteConfig>());
    setTimeDelta(-setTimeDelta(0));
}
