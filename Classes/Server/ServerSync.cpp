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
constexpr float mostFunds = 2e9f;  // what a saved game can hold, in cents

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
    // Waits for the next frame: in this one the night's receipt is still being made from the running game.
    events.listen(gameEvents::dayClosed, [this] { engine::stage.post([this] { lookAtCopy(); }); });
}

bool ServerSync::isUsed() const {
    const std::string country = getCountry();
    return !isEUCountry(country) &&
           std::find(std::begin(cloudCountries), std::end(cloudCountries), country) == std::end(cloudCountries);
}

bool ServerSync::maySave() const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    return isUsed() && profile->isGrownUp() && !profile->getDataCollectionOptOut();
}

// ======== From this device to the server

void ServerSync::save() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string player = GameCenter::getSyncPlayerID(), platformCode = getPlatformCode();
    // A game in debt isn't uploaded: the player will start his day over, and only this device has that morning's save.
    if (!maySave() || player.empty() || profile->getFunds() < 0) return;
    // Asks for the server's copy first: it may be the player's real game, after a reinstall, say, or from another
    // phone.
    if (!isAnswered()) return fetch();
    if (verdict_ == Verdict::wait || hasConflict() || player != profile->getGameCenterSyncID() ||
        platformCode != profile->getGameCenterPlatform())
        return;
    ServerSave save;
    save.day = std::uint32_t(profile->getCurrentDay());
    save.funds = float(profile->getFunds());
    save.progress = packSaveText(*profile->getSyncProgressData(), "Progress");
    if (save.progress.size() > DataBuffer::longestText) {
        // Sends nothing: half a save would be worse than yesterday's whole one.
        engine::Log::error("Server", "The save is too long for the server: %zu letters", save.progress.size());
        return;
    }
    save.reviews = packReviewsText();
    save.savedCounter = profile->getLocalSavedCounter();
    send(SYNC_SAVE(Analytics::getInstance()->getUserID(), platformCode, player, std::move(save)), handOn);
}

// ======== From the server to this device

bool ServerSync::isAnswered() const {
    return verdict_ && player_ == GameCenter::getSyncPlayerID();
}

void ServerSync::forgetAnswer() {
    ++absences_;
    isOldQuestion_ = hasConflict();
    if (!isOldQuestion_) verdict_.reset();
}

void ServerSync::fetch() {
    const std::string player = GameCenter::getSyncPlayerID();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // The previous player was still being asked which game goes on: closes that popup.
    if (player != player_ && std::exchange(verdict_, std::nullopt) == Verdict::ask)
        events.send(gameEvents::progressSyncConflict);
    if (!isUsed() || player.empty() || profile->getDataCollectionOptOut()) return;
    const std::string owner = profile->getLastPlayer();
    // Somebody else's running game isn't replaced if the server isn't allowed to keep it: a child's, for example.
    if (!owner.empty() && owner != player && !maySave()) return;
    send(SYNC_LOAD(getPlatformCode(), player), [this, player, before = absences_](ServerMessage* answer) {
        const auto* copy = dynamic_cast<SYNC_LOAD_RESULT*>(answer);
        if (!copy) return handOn(answer);
        // Ignores an answer that comes too late: somebody else has signed in since, or the player was away.
        if (player != GameCenter::getSyncPlayerID() || before != absences_) return true;
        copy_ = *copy;
        player_ = player;
        const bool wasAsking = std::exchange(verdict_, Verdict::wait) == Verdict::ask;
        isOldQuestion_ = false;
        lookAtCopy();
        // An open question closes when nothing is left to be asked.
        if (wasAsking && !hasConflict()) events.send(gameEvents::progressSyncConflict);
        return true;
    });
}

void ServerSync::onTitleShown() {
    if (verdict_ == Verdict::wait)
        lookAtCopy();
    else if (maySave() && (isOldQuestion_ || !isAnswered()))
        fetch();  // the player signed in, or came back to an open question, before the title was shown
}

GamesAtHand ServerSync::compare(const StoredGame& kept) const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string owner = profile->getLastPlayer();
    const GameAge copy{int(copy_.save.day), copy_.save.savedCounter};
    const std::uint32_t user = Analytics::getInstance()->getUserID();
    const bool isLinked = profile->getGameCenterSyncID() == player_;
    const bool fromOtherPlatform = isLinked && profile->getGameCenterPlatform() != getPlatformCode();
    GamesAtHand games;
    // If a game is kept for this player, a running one without an owner isn't his.
    games.isSomebodyElses = owner.empty() ? kept.progress != nullptr : owner != player_;
    games.isNewer = profile->getLocalSavedCounter() >= copy.saves && !fromOtherPlatform;
    games.isLonger = profile->getCurrentDay() > copy.day;
    games.hasCopy = copy_.hasSave();
    // The copy also counts as the same game if this very install has sent it, or if it is of a game that the player has
    // erased here.
    games.isSameGame = isLinked || (user != 0 && copy_.userID == user) || profile->isErasedGame(copy.day, copy.saves);
    games.isKeptWorthMore = kept.progress && (!copy_.hasSave() || ageOf(*kept.progress) > copy ||
                                              PlayerProfile(*kept.progress).isErasedGame(copy.day, copy.saves));
    games.maySwap = GameSwap::isWelcome() && (!games.isSomebodyElses || maySave());
    return games;
}

void ServerSync::lookAtCopy() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // While a day is being played, the server's copy has to wait: tonight the day would be saved over it.
    if (verdict_ != Verdict::wait || profile->isDayOpen()) return;
    if (!isUsed() || player_ != GameCenter::getSyncPlayerID() || profile->getDataCollectionOptOut())
        return verdict_.reset();

    // Calls keptGames::of() only if the kept game may come back now, because it moves away any file that it can't read.
    const bool mayComeBack = profile->getLastPlayer().empty() || (GameSwap::isWelcome() && maySave());
    const StoredGame kept = mayComeBack ? keptGames::of(player_) : StoredGame();
    const GamesAtHand games = compare(kept);
    verdict_ = winningGame(games);
    if (verdict_ != Verdict::wait && !keptGames::makeRoomFor(player_)) verdict_ = Verdict::wait;
    switch (*verdict_) {
        case Verdict::keep:
            return keepRunningGame(games.isSomebodyElses);
        case Verdict::takeCopy:
            // Even if his copy is damaged, this player doesn't get somebody else's game.
            if (load(copy_) || games.isSomebodyElses) return;
            outrunCopy();  // or the copy would send the player to the title every evening
            return save();
        case Verdict::takeKept:
            if (takeOver(kept, [this](PlayerProfile&) { outrunCopy(); })) save();
            return;
        case Verdict::ask:
            return events.send(gameEvents::progressSyncConflict);
        case Verdict::keepBoth:  // there may be no other copy of the running game: nothing replaces it
        case Verdict::wait:
            return;
    }
}

void ServerSync::keepRunningGame(bool wasSomebodyElses) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string account = profile->getGameCenterSyncID();
    // Must be worked out before settle(), which may save the game and so raise its counter.
    const bool isAhead = !copy_.hasSave() || profile->getLocalSavedCounter() > copy_.save.savedCounter;
    settle();
    if (wasSomebodyElses && !account.empty()) {
        GameManager::getInstance()->resetGameData(false);
        GameManager::getInstance()->loadCustomers(false);  // the old game's castle guests no longer come
        Analytics::getInstance()->reset();
        return events.send(gameEvents::progressUpdatedRemotely);
    }
    if (account != player_) profile->Save(false);
    if (isAhead) save();
}

int ServerSync::serversFunds() const {
    return std::abs(copy_.save.funds) < mostFunds ? int(copy_.save.funds) : 0;
}

void ServerSync::solveConflict(bool takeServers) {
    // If only the cloud has asked the player, sends the game that he chose: the server may still have the other one.
    if (!hasConflict()) return save();
    const bool isTaken = takeServers && load(copy_);
    if (!isTaken) {
        verdict_ = Verdict::keep;
        outrunCopy();
        PlayerProfile::getInstance()->Save(true);
    }
    if (std::exchange(isOldQuestion_, false)) verdict_.reset();
    if (!isTaken) save();
}

bool ServerSync::load(const SYNC_LOAD_RESULT& answer) {
    if (!isUsed()) return false;
    StoredGame game{unpackSaveText(answer.save.progress), unpackSaveText(answer.save.achievements),
                    unpackSaveText(answer.save.reviews)};
    if (!game.progress) return false;
    if (!game.reviews) game.reviews = std::make_unique<DataBuffer>();
    const PlayerProfile replaced = keptGames::replacedFor(player_);
    return takeOver(game, [&](PlayerProfile& profile) {
        profile.setAnalyticsUserID(answer.userID);
        profile.setCurrentDay(int(answer.save.day));
        // Keeps the save's own funds if they match the message, which rounds large amounts to a float.
        const float funds = answer.save.funds;
        if (float(profile.getFunds()) != funds && std::abs(funds) < mostFunds) profile.setFunds(std::int64_t(funds));
        profile.setLocalSavedCounter(answer.save.savedCounter);
        verdict_ = Verdict::takeCopy;
        settle();
        profile.inheritUploads(replaced);
    });
}

void ServerSync::settle() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->passTo(player_);
    profile->setGameCenterPlatform(getPlatformCode());
    profile->setGameCenterSyncID(player_);
    keptGames::forget(player_);
}

void ServerSync::outrunCopy() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::uint32_t theirs = copy_.hasSave() ? copy_.save.savedCounter : 0;
    const std::uint32_t next = theirs == std::numeric_limits<std::uint32_t>::max() ? theirs : theirs + 1;
    profile->setLocalSavedCounter(std::max(profile->getLocalSavedCounter(), next));
    settle();
}
