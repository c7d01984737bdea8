// Tells the statistics server what happens in the game. Events wait in two queues, also kept in files, until the server
// has confirmed them. The main queue is sent every seven minutes. The other one, the funnel, tells how far new players
// get and is sent a few seconds after its last event.
//
// Once a player has opted out, nothing about him is kept or sent except his wish to be forgotten.
#pragma once

#include <memory>
#include <string>

#include "Content/FunnelPoints.h"
#include "Engine/Base/Ref.h"
#include "Pizza/PizzaRating.h"
#include "Server/BatchMessages.h"
#include "Server/EventMessages.h"
#include "Server/ServerSync.h"

class Analytics : public engine::Ref {
public:
    using EventStatsInfo = ::EventStatsInfo;
    using EventValentineStatsInfo = ::EventValentineStatsInfo;

    static Analytics* getInstance();

    void init();
    // 0: the server doesn't know this install yet.
    std::uint32_t getUserID() const { return userID; }
    void ActivateApp();    // asks for a user number
    void ReactivateApp();  // tells the server that the game has been updated
    void SetABTestGroup(const std::string& group);
    // Call it once a frame, from every screen that runs for long.
    void Update(float seconds);
    // Takes the statistics server's answers.
    bool callback(ServerMessage* answer);

    void SendCache();
    void SendFastCache();
    void SaveCache() { save(cache); }
    void SaveFastCache() { save(fastCache); }
    void LoadCache();
    void LoadFastCache();
    // Call it when the running game has become another user's: drops the events of the main queue.
    void ChangeUserID(std::uint32_t newID);
    // Forgets the user and begins as in a fresh install.
    void reset();

    // ======== The business day (AnalyticsEvents.cpp). Money is in cents.
    // Begins the day's record. If the same day starts again, its record goes on.
    void logNewDayStarted(int day, int funds, int coins);
    void logDayCompleted();
    void logDayCancelled() { dayStats.reset(); }
    void logRevenueReceived(int amount);
    void logTipsReceived(int amount, bool);
    void logRefundReceived(int amount);
    void logExpensesReceived(int amount);
    void logRewardReceived(int amount);
    void logCustomerServed();
    void logCoinsReceived(int amount, bool byAchievement);
    void logOilOvenUse(int value);
    void logUpgradeBought(int price, bool paidWithCoins, const std::string& name);
    void logToppingBought(int price, bool paidWithCoins, const std::string& name);
    void logRepairBought(int price, bool paidWithCoins, const std::string& name);
    void logDecorBought(int price, bool paidWithCoins, const std::string& name);
    void logPizzaMade(int score, int orderValue, int cuts, bool wellDone, std::uint32_t duration,
                      const std::string& language, const std::string& systemLanguage);

    // ======== Single events (AnalyticsEvents.cpp)
    void SendFunnelEvent(FunnelPointsType point);
    void SendGenericEvent(const std::string& name);
    void SendEventStats(const EventStatsInfo& info);
    void SendValentineEventStats(const EventValentineStatsInfo& info);
    void LogChapter3Progress(std::uint32_t progress);
    void LogCrossPromotionRKGirl(std::uint32_t choice);
    void RegisterPlayfabID(const std::string& id);
    // Logs a pizza's scores, but only for some of the player's first pizzas. `number` counts his pizzas from 1.
    void LogDetailedPizzaScore(int number, const PizzaRating& rating);

    // ======== Sent at once (AnalyticsEvents.cpp)
    void SetTutorialCutResponseTime(float seconds);
    // These two send files for us to look at: the waiting statistics and the saved game.
    void PostCache();
    void PostProfile();
    void removeAllUserDataFromServers();

    // Another statistics service, on the phone's Java side.
    static void initFlurry();
    static void LogFlurryEvent(const std::string& name, int number);

    // ======== The save at the statistics server, for players in some countries: see ServerSync
    bool shouldUseOwnSync() const { return ServerSync::getInstance()->isUsed(); }
    void SyncFetch() { ServerSync::getInstance()->fetch(); }
    void SyncSave() { ServerSync::getInstance()->save(); }
    bool SyncLoad(const SYNC_LOAD_RESULT& answer) { return ServerSync::getInstance()->load(answer); }
    void onTitleShown() { ServerSync::getInstance()->onTitleShown(); }

private:
    struct Queue {
        const char* name;
        const char* file;
        std::unique_ptr<AdvConsolidatedAnalyticsMessage> collecting;
        std::unique_ptr<AdvConsolidatedAnalyticsMessage> inFlight;
        float timer = 0;
    };

    Analytics();
    std::unique_ptr<AdvConsolidatedAnalyticsMessage> newBatch() const;
    void add(Queue& queue, std::unique_ptr<ServerMessage> event);
    // Sends nothing after an opt-out.
    void send(const ServerMessage& message);
    void send(Queue& queue);
    void finish(Queue& queue, bool confirmed);
    void save(const Queue& queue) const;
    // False: the file is missing or can't be opened.
    bool load(Queue& queue) const;
    // Forgets the waiting events, on the disk too.
    void drop(Queue& queue);
    void closeDay();
    // Adds the amount to `net` and `balance` in the day's record.
    void earn(std::int64_t amount);
    void logPurchase(ItemCategory category, std::int32_t DayStatsEvent::*spent, int price, bool paidWithCoins,
                     const std::string& name);
    void postFile(const char* label, const char* fileName);
    // Asks the server to forget a player who has opted out, and asks again at every start until the server has
    // confirmed it.
    void askForErasure();

    std::uint32_t userID = 0;
    Queue cache{"cache", "analytics.bin"};
    Queue fastCache{"fast cache", "funnels.bin"};
    std::unique_ptr<DayStatsEvent> dayStats;  // of the day being played
    float untilActivation = 0;                // seconds until an error may make us ask for a user number again
};
