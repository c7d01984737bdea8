#include "Server/ServerSync.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/AppliedSave.h"
#include "Server/GameSwap.h"
#include "Server/KeptGames.h"
#include "Server/SaveText.h"
#include "Server/ServerConnection.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenter.h"
#include "Shell/GameEvents.h"

using engine::events;

namespace {

constexpr std::string_view cloudCountries[] = {"AU", "JP", "US", "RU", "KR", "MX"};
constexpr int uploadAge = 16;
constexpr float mostFunds = 2e9f;  // what a save can hold, in cents

void send(const ServerMessage& message, ServerConnection::ReplyCallback reply) {
    ServerConnection::getInstance()->sendMessage(message, Analytics::getInstance(), std::move(reply), nullptr,
                                                 ServerConnection::usualTimeout);
}

bool handOn(ServerMessage* answer) {
    return Analytics::getInstance()->callback(answer);
}

}  // namespace

ServerSync* ServerSync::getInstance() {
    static ServerSync* sync = new ServerSync;
    return sync;
}

ServerSync::ServerSync() {
    // In the next frame: tonight's receipt still reckons with the game of the day.
    events.listen(gameEvents::dayClosed, [this] { engine::stage.post([this] { lookAtCopy(); }); });
}

bool ServerSync::isUsed() const {
    const std::string country = getCountry();
    return !isEUCountry(country) &&
           std::find(std::begin(cloudCountries), std::end(cloudCountries), country) == std::end(cloudCountries);
}

bool ServerSync::maySave() const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    return isUsed() && profile->getPlayerAge() >= uploadAge && !profile->getDataCollectionOptOut();
}

// ======== From here to there

void ServerSync::save() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string player = GameCenter::getSyncPlayerID(), platformCode = getPlatformCode();
    // Another device would take an evening in debt for a morning.
    if (!maySave() || player.empty() || profile->getFunds() < 0) return;
    // As long as we don't know what the server keeps for him, it may be his real game: after a reinstall, say, or from
    // another phone.
    if (!isAnswered()) return fetch();
    if (state_ != State::settled || player != profile->getGameCenterSyncID() ||
        platformCode != profile->getGameCenterPlatform())
        return;
    ServerSave save;
    save.day = std::uint32_t(profile->getCurrentDay());
    save.funds = float(profile->getFunds());
    save.progress = packSaveText(*profile->getSyncProgressData(), "Progress");
    if (save.progress.size() > DataBuffer::longestText) {
        // Half a save would be worse than yesterday's.
        engine::Log::error("Server", "The save is too long for the server: %zu letters", save.progress.size());
        return;
    }
    save.reviews = packReviewsText();
    save.savedCounter = profile->getLocalSavedCounter();
    send(SYNC_SAVE(Analytics::getInstance()->getUserID(), platformCode, player, std::move(save)), handOn);
}

// ======== From there to here

bool ServerSync::isAnswered() const {
    return state_ != State::unknown && player_ == GameCenter::getSyncPlayerID();
}

void ServerSync::forgetAnswer() {
    ++absences_;
    isOldQuestion_ = state_ == State::asking;
    if (!isOldQuestion_) state_ = State::unknown;
}

void ServerSync::fetch() {
    const std::string player = GameCenter::getSyncPlayerID();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // The question to whoever was here before goes.
    if (player != player_ && std::exchange(state_, State::unknown) == State::asking)
        events.send(gameEvents::progressSyncConflict);
    if (!isUsed() || player.empty() || profile->getDataCollectionOptOut()) return;
    const std::string owner = profile->getLastPlayer();
    // Nobody would keep the running game for its player.
    if (!owner.empty() && owner != player && !maySave()) return;
    send(SYNC_LOAD(getPlatformCode(), player), [this, player, before = absences_](ServerMessage* answer) {
        const auto* copy = dynamic_cast<SYNC_LOAD_RESULT*>(answer);
        if (!copy) return handOn(answer);
        // Somebody else may have signed in since. We have asked for his game, too.
        if (player != GameCenter::getSyncPlayerID() || before != absences_) return true;
        copy_ = *copy;
        player_ = player;
        const bool wasAsking = std::exchange(state_, State::fetched) == State::asking;
        isOldQuestion_ = false;
        lookAtCopy();
        // The open question goes, if nothing is left to be asked.
        if (wasAsking && state_ != State::asking) events.send(gameEvents::progressSyncConflict);
        return true;
    });
}

void ServerSync::onTitleShown() {
    if (state_ == State::fetched)
        lookAtCopy();
    else if (maySave() && (isOldQuestion_ || !isAnswered()))
        fetch();  // he has signed in, or slept over the question, before the title was there
}

void ServerSync::lookAtCopy() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Tonight the day's own copy would be written over whatever we took from the server now.
    if (state_ != State::fetched || profile->isDayOpen()) return;
    if (!isUsed() || player_ != GameCenter::getSyncPlayerID() || profile->getDataCollectionOptOut()) {
        state_ = State::unknown;
        return;
    }
    const std::string owner = profile->getLastPlayer();
    if (owner.empty() ? keptGames::of(player_).has_value() : owner != player_) return changePlayer();

    const bool isLinked = profile->getGameCenterSyncID() == player_;
    const std::uint32_t ours = profile->getLocalSavedCounter(), theirs = copy_.save.savedCounter;
    const int theirDay = int(copy_.save.day);
    const bool fromOtherPlatform = isLinked && profile->getGameCenterPlatform() != getPlatformCode();
    // A copy that this very install has sent is ours, too, and so is one of the game that he has erased.
    const std::uint32_t user = Analytics::getInstance()->getUserID();
    const bool isOurs =
        !copy_.hasSave() || isLinked || (user != 0 && copy_.userID == user) || profile->isErasedGame(theirDay, theirs);
    // The counters of two different games say little: then the longer one is worth more.
    const bool isNewer = ours >= theirs && !fromOtherPlatform && (isOurs || profile->getCurrentDay() > theirDay);
    if (!copy_.hasSave() || isNewer) {
        // Nobody else keeps a game without an account. When it is the longer one both stay.
        if (!isOurs) {
            state_ = State::settled;
            return;
        }
        settle();
        if (!isLinked) profile->Save(false);
        if (!copy_.hasSave() || ours > theirs) save();
        return;
    }
    if (!GameSwap::isWelcome()) return;
    if (theirDay < profile->getCurrentDay()) {
        state_ = State::asking;
        events.send(gameEvents::progressSyncConflict);
        return;
    }
    if (load(copy_)) return;
    outrunCopy();  // a damaged copy would lead to the title every evening
    settle();
    save();
}

int ServerSync::serversFunds() const {
    return std::abs(copy_.save.funds) < mostFunds ? int(copy_.save.funds) : 0;
}

void ServerSync::solveConflict(bool takeServers) {
    // Only the cloud has asked. The server may just have been given the game that he has turned down.
    if (state_ != State::asking) return save();
    const bool isTaken = takeServers && load(copy_);
    if (!isTaken) {
        outrunCopy();
        settle();
        PlayerProfile::getInstance()->Save(true);
    }
    if (std::exchange(isOldQuestion_, false)) state_ = State::unknown;
    if (!isTaken) save();
}

// The running game belongs to somebody else, or to nobody while his own waits.
void ServerSync::changePlayer() {
    if (!GameSwap::isWelcome() || !maySave()) return;
    const auto kept = keptGames::of(player_);
    if (!keptGames::makeRoomFor(player_)) return;
    if (kept && isWorthMore(*kept->progress)) return takeKeptGame(*kept);
    if (copy_.hasSave()) {
        // The running game isn't his because his own is damaged.
        if (!load(copy_)) state_ = State::settled;
        return;
    }
    const bool wasLinked = !PlayerProfile::getInstance()->getGameCenterSyncID().empty();
    settle();
    // Without a link he goes on with the running game, as in the cloud.
    if (!wasLinked) {
        PlayerProfile::getInstance()->Save(false);
        return save();
    }
    GameManager::getInstance()->resetGameData(false);
    GameManager::getInstance()->loadCustomers(false);  // the guests from the old game's castle go with it
    Analytics::getInstance()->reset();
    events.send(gameEvents::progressUpdatedRemotely);
}

bool ServerSync::isWorthMore(const DataBuffer& save) const {
    const GameAge copy{int(copy_.save.day), copy_.save.savedCounter};
    return !copy_.hasSave() || ageOf(save) > copy || PlayerProfile(save).isErasedGame(copy.day, copy.saves);
}

void ServerSync::takeKeptGame(const keptGames::Game& game) {
    const bool isTaken = takeOver(*game.progress, nullptr, game.reviews.get(), [this](PlayerProfile&) {
        outrunCopy();
        settle();
    });
    if (isTaken) save();
}

bool ServerSync::load(const SYNC_LOAD_RESULT& answer) {
    const auto progress = isUsed() ? unpackSaveText(answer.save.progress) : nullptr;
    if (!progress) return false;
    auto reviews = unpackSaveText(answer.save.reviews);
    if (!reviews) reviews = std::make_unique<DataBuffer>();
    const auto achievements = unpackSaveText(answer.save.achievements);
    const PlayerProfile replaced = keptGames::replacedFor(player_);
    return takeOver(*progress, achievements.get(), reviews.get(), [&](PlayerProfile& profile) {
        profile.setAnalyticsUserID(answer.userID);
        profile.setCurrentDay(int(answer.save.day));
        // On the way cents are rounded to what a short float holds; the save knows them all.
        const float funds = answer.save.funds;
        if (float(profile.getFunds()) != funds && std::abs(funds) < mostFunds) profile.setFunds(std::int64_t(funds));
        profile.setLocalSavedCounter(answer.save.savedCounter);
        if (state_ != State::settled) settle();
        profile.inheritUploads(replaced);
    });
}

void ServerSync::settle() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->passTo(player_);
    profile->setGameCenterPlatform(getPlatformCode());
    profile->setGameCenterSyncID(player_);
    keptGames::forget(player_);
    state_ = State::settled;
}

void ServerSync::outrunCopy() const {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::uint32_t theirs = copy_.hasSave() ? copy_.save.savedCounter : 0;
    const std::uint32_t next = theirs == std::numeric_limits<std::uint32_t>::max() ? theirs : theirs + 1;
    profile->setLocalSavedCounter(std::max(profile->getLocalSavedCounter(), next));
}
