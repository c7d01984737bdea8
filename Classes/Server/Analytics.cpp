/*
 * Moves events through two queues: add() puts them into a queue's `collecting` batch, send(Queue&)
 * turns that batch into `inFlight`, and finish() lets go of it once it's confirmed or puts it back
 * in front of the newer events. Update() sets the pace, and at most one batch of both queues is on
 * its way at a time. init() has to load both queues before events can be added, since load()
 * creates the batches. callback() takes over the user number, without which the main queue isn't
 * sent.
 */
#include "Server/Analytics.h"

#include <algorithm>

#include "Engine/Input/Events.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Server/AccountMessages.h"
#include "Server/ServerConnection.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"

using engine::Log;

namespace {

constexpr char logTag[] = "Analytics";
constexpr float cacheInterval = 420;            // seconds
constexpr float fastCacheInterval = 6;          // seconds after the last funnel point (how far a new player got)
constexpr std::uint32_t longestQueue = 200000;  // bytes in a queue's file; beyond that the oldest events are left out
// Seconds between two requests for a user number: a server that gives none mustn't be asked in every frame.
constexpr float activationInterval = 300;

bool hasOptedOut() {
    return PlayerProfile::getInstance()->getDataCollectionOptOut();
}

}  // namespace

Analytics* Analytics::getInstance() {
    // Never freed: answers may come until the very end.
    static Analytics* analytics = new Analytics;
    return analytics;
}

Analytics::Analytics() {
    init();
}

void Analytics::init() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->isGrownUp()) {
        userID = profile->getAnalyticsUserID();
        // Not in the EU: there ActivateApp() only stores the new version, which the title does anyway.
        if (userID == 0 && !isEUCountry(getCountry())) ActivateApp();
    }
    LoadCache();
    LoadFastCache();
    askForErasure();
}

void Analytics::ActivateApp() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Read before writeAppVersion() stores the current version.
    const std::string previous = profile->getPrevAppVersion();
    const std::int64_t installed = profile->getInstallDate();
    profile->writeAppVersion();
    const std::string country = getCountry();
    if (isEUCountry(country)) return;
    send(StatisticsActivate(getPlatformCode(), getAppVersion(), previous.empty() ? "N/A" : previous,
                            std::uint32_t(installed == 0 ? unixTime() : installed), country));
}

void Analytics::ReactivateApp() {
    if (!isEUCountry(getCountry())) send(StatisticsReActivate(userID, getPlatformCode(), getAppVersion()));
}

void Analytics::SetABTestGroup(const std::string& group) {
    send(StatisticsSetTestGroup(userID, group));
}

void Analytics::Update(float seconds) {
    cache.timer += seconds;
    fastCache.timer += seconds;
    untilActivation -= seconds;
    // If both are due in one frame, the main queue goes first and the funnel follows in the next
    // frame. The timers restart even if send() refuses because a batch is on its way: the funnel
    // then tries again after six seconds, the main queue after seven minutes.
    if (cache.timer > cacheInterval) {
        cache.timer = 0;
        SendCache();
    } else if (fastCache.timer > fastCacheInterval) {
        fastCache.timer = 0;
        SendFastCache();
    }
}

// Gets the answers to single messages and to batches. Null and types without a branch here change
// nothing.
bool Analytics::callback(ServerMessage* answer) {
    if (const auto* activated = dynamic_cast<StatisticsActivateResult*>(answer)) {
        if (activated->getPlayerID() == 0) return true;
        // Set before the calls below, which send this number along.
        userID = activated->getPlayerID();
        PlayerProfile* profile = PlayerProfile::getInstance();
        profile->setAnalyticsUserID(userID);
        Log::info(logTag, "*** App Activated, User ID: (hidden) ***");
        // If the player has opted out meanwhile, the server has to forget his new number, too.
        if (hasOptedOut()) return removeAllUserDataFromServers(), true;
        SetABTestGroup(profile->getABTestGroup());
        engine::events.send(gameEvents::appActivated);
    } else if (const auto* error = dynamic_cast<ErrorMessage*>(answer)) {
        Log::warning(logTag, "!!! Request Error !!!");
        // `untilActivation` starts at 0, so the first such error asks for a new number at once.
        // Later ones do so only after Update() has counted down the 300 seconds.
        if (error->getType() == ErrorMessageType::unknownUser && untilActivation <= 0) {
            untilActivation = activationInterval;
            ActivateApp();
        }
    } else if (const auto* result = dynamic_cast<StatisticsResult*>(answer)) {
        Log::info(logTag, result->getResult() ? "*** Analytics Sent ***" : "!!! Analytics Error !!!");
    }
    return true;
}

// For single messages. They pass by the queues, so nothing here keeps them for a second try.
void Analytics::send(const ServerMessage& message) {
    if (hasOptedOut()) return;
    ServerConnection::getInstance()->sendMessage(
        message, this, [this](ServerMessage* answer) { return callback(answer); }, nullptr,
        ServerConnection::usualTimeout);
}

// ======== The queues

std::unique_ptr<AdvConsolidatedAnalyticsMessage> Analytics::newBatch() const {
    return std::make_unique<AdvConsolidatedAnalyticsMessage>(userID, getPlatformCode(), getAppVersion());
}

// Takes ownership: after an opt-out the event is destroyed here.
void Analytics::add(Queue& queue, std::unique_ptr<ServerMessage> event) {
    if (!hasOptedOut()) queue.collecting->addMessage(std::move(event));
}

void Analytics::SendCache() {
    // Without a user number the events go on waiting. The funnel has no such condition.
    if (userID != 0) send(cache);
}

void Analytics::SendFastCache() {
    // Only how far the player got matters.
    const MessageList& points = fastCache.collecting->getMessages();
    // Merges only when no batch is on its way, as send() would refuse otherwise. Points 3, 7 and 5
    // become a single 7.
    if (points.size() > 1 && !cache.inFlight && !fastCache.inFlight) {
        std::uint8_t furthest = 0;
        for (const auto& message : points)
            if (const auto* point = dynamic_cast<FunnelPointsEvent*>(message.get()))
                furthest = std::max(furthest, point->point);
        fastCache.collecting->clear();
        fastCache.collecting->addMessage(std::make_unique<FunnelPointsEvent>(userID, furthest));
    }
    send(fastCache);
}

void Analytics::send(Queue& queue) {
    if (cache.inFlight || fastCache.inFlight || queue.collecting->getMessages().empty() || hasOptedOut()) return;
    // Events reported during the request go into the fresh batch, so the one being sent doesn't
    // change.
    queue.inFlight = std::exchange(queue.collecting, newBatch());
    // The batch may have been started before the server gave out the user number.
    queue.inFlight->updatePlayerDetails(userID, getPlatformCode(), getAppVersion());
    ServerConnection::getInstance()->sendMessage(
        *queue.inFlight, this,
        [this, &queue, sent = queue.inFlight.get()](ServerMessage* answer) {
            // The queue may have been dropped meanwhile.
            if (queue.inFlight.get() == sent) finish(queue, dynamic_cast<ConsolidatedAnalyticsResult*>(answer));
            return callback(answer);
        },
        nullptr, ServerConnection::usualTimeout);
}

void Analytics::finish(Queue& queue, bool confirmed) {
    // Emptied first, so that save() leaves the confirmed events out of the file and the next
    // send() isn't refused.
    auto batch = std::move(queue.inFlight);
    if (confirmed) {
        Log::info(logTag, "!!! Analytics: %s Sent !!!", &queue == &cache ? "Cache" : "Fast Cache");
        save(queue);
        return;
    }
    // The batch that failed holds the older events, so the newer ones go behind it. save() relies
    // on this order when it cuts from the front.
    for (auto& message : queue.collecting->messages) batch->addMessage(std::move(message));
    queue.collecting = std::move(batch);
}

void Analytics::save(const Queue& queue) const {
    if (hasOptedOut()) return;
    AdvConsolidatedAnalyticsMessage all(queue.collecting->userID, getPlatformCode(), getAppVersion());
    // Also saves the batch that is being sent: it may yet get lost.
    if (queue.inFlight)
        for (const auto& message : queue.inFlight->getMessages()) all.addMessage(message->copy());
    for (const auto& message : queue.collecting->getMessages()) all.addMessage(message->copy());
    // Also saves the record of the day being played, which goes on after a restart.
    if (&queue == &cache && dayStats) all.addMessage(dayStats->copy());

    auto payload = all.pack();
    // Cuts about a tenth from the front each time: 10 of 95 messages, then 9 of the remaining 85.
    // The + 1 removes one even from a list of fewer than ten, or the loop would never end. The
    // day's record stands last, so it's the last to go.
    while (payload->getSize() > longestQueue) {
        all.messages.erase(all.messages.begin(), all.messages.begin() + std::ptrdiff_t(all.messages.size() / 10 + 1));
        payload = all.pack();
    }
    const auto envelope = MessageContainer().pack(*payload);
    const std::string path = engine::files.writableFolder() + queue.file;
    if (engine::files.write(path, {envelope->getData(), envelope->getData() + envelope->getSize()}))
        Log::info(logTag, "*** Analytics %s saved ***", queue.name);
    else
        Log::error(logTag, "Unable to write analytics cache to '%s'", path.c_str());
}

void Analytics::LoadCache() {
    const bool loaded = load(cache);
    // The unfinished day becomes the current record again, so that logNewDayStarted() can go on
    // with it. This has to come before SendCache(), which swaps `collecting` for an empty batch.
    if (auto day = cache.collecting->getIncompleteDayStats()) dayStats = std::move(day);
    if (loaded) SendCache();
}

void Analytics::LoadFastCache() {
    load(fastCache);
}

bool Analytics::load(Queue& queue) const {
    // Comes first, so that the queue has a batch to collect in even if the file is missing or
    // can't be parsed.
    queue.collecting = newBatch();
    const std::string path = engine::files.writableFolder() + queue.file;
    if (!engine::files.exists(path)) return false;
    const auto bytes = engine::files.read(path);
    if (!bytes) return false;
    DataBuffer file(bytes->data(), std::uint32_t(bytes->size()));
    const MessageContainer envelope(&file);
    if (!envelope.isError() && envelope.getData() && envelope.getData()->getSize() > 0) {
        // The version comes from the envelope, as the file may have been written before the game
        // was updated.
        const auto message = ServerMessage::parse(envelope.getData(), envelope.getVersionAPI());
        if (auto* batch = dynamic_cast<AdvConsolidatedAnalyticsMessage*>(message.get()))
            queue.collecting->messages = std::move(batch->messages);
        else if (auto* older = dynamic_cast<ConsolidatedAnalyticsMessage*>(message.get()))
            queue.collecting->messages = std::move(older->messages);
    }
    Log::info(logTag, "*** Analytics %s loaded ***", queue.name);
    return true;
}

void Analytics::drop(Queue& queue) {
    // An answer that still comes then fails the comparison in send(), so the dropped events aren't
    // put back.
    queue.inFlight.reset();
    queue.collecting = newBatch();
    engine::files.remove(engine::files.writableFolder() + queue.file);
}

void Analytics::ChangeUserID(std::uint32_t newID) {
    if (userID == 0 || userID == newID) return;
    userID = newID;
    // Otherwise send() would put the new number on the old user's events.
    drop(cache);
}

void Analytics::reset() {
    userID = 0;
    // Has to come before init(), which reads the number back from the profile and asks for a new
    // one only if it's 0.
    PlayerProfile::getInstance()->setAnalyticsUserID(0);
    drop(cache);
    dayStats.reset();
    init();
}
