// What happens in the game, told to its statistics server. Events wait in two queues, and in two files beside the saved
// game, until the server has confirmed them: the main one leaves every seven minutes, the funnel (how far new players
// get) a few seconds after its last point.
//
// A player who has opted out is left alone: nothing about him is kept or sent but the wish to be forgotten.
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
    void ActivateApp();
    void ReactivateApp();  // a new version of the game
    void SetABTestGroup(const std::string& group);
    // Once a frame, from every screen that runs for long.
    void Update(float seconds);
    // Answers to everything that is sent here.
    bool callback(ServerMessage* answer);

    void SendCache();
    void SendFastCache();
    void SaveCache() { save(cache); }
    void SaveFastCache() { save(fastCache); }
    void LoadCache();
    void LoadFastCache();
    // The save belongs to somebody else now.
    void ChangeUserID(std::uint32_t newID);
    // Starts anew as if just installed.
    void reset();

    // ======== The business day (AnalyticsEvents.cpp). Money in cents.
    // A day that is played again goes on with its record.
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
    // Only of some pizzas of the first days.
    void LogDetailedPizzaScore(int number, const PizzaRating& rating);

    // ======== Sent at once (AnalyticsEvents.cpp)
    void SetTutorialCutResponseTime(float seconds);
    // Files for us to look at.
    void PostCache();
    void PostProfile();
    void removeAllUserDataFromServers();

    // The phone's own event tool.
    static void initFlurry();
    static void LogFlurryEvent(const std::string& name, int number);

    // ======== The save at the statistics server, for players in some countries: see there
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
    // Not after an opt-out.
    void send(const ServerMessage& message);
    void send(Queue& queue);
    void finish(Queue& queue, bool confirmed);
    void save(const Queue& queue) const;
    // False: there is no file.
    bool load(Queue& queue) const;
    // Forgets what waits, on the disk too.
    void drop(Queue& queue);
    void closeDay();
    // Moves the day's money.
    void earn(std::int64_t amount);
    void logPurchase(ItemCategory category, std::int32_t DayStatsEvent::*spent, int price, bool paidWithCoins,
                     const std::string& name);
    void postFile(const char* label, const char* fileName);
    // Again and again, until the server has confirmed it.
    void askForErasure();

    std::uint32_t userID = 0;
    Queue cache{"cache", "analytics.bin"};
    Queue fastCache{"fast cache", "funnels.bin"};
    std::unique_ptr<DayStatsEvent> dayStats;  // of the day that is being played
    float untilActivation = 0;                // before that no error makes us activate the install again
};
