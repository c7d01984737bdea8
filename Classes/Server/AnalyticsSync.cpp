// A second copy of the save, at the statistics server. The higher save counter wins; the player isn't asked.
#include <algorithm>
#include <cmath>

#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/AppliedSave.h"
#include "Server/SaveMessages.h"
#include "Server/SaveText.h"
#include "Server/ServerConnection.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenter.h"
#include "Shell/GameEvents.h"

namespace {

constexpr std::string_view cloudCountries[] = {"AU", "JP", "US", "RU", "KR", "MX"};
constexpr int uploadAge = 16;
constexpr float mostFunds = 2e9f;  // what a save can hold, in cents

}  // namespace

bool Analytics::shouldUseOwnSync() const {
    const std::string country = getCountry();
    return !isEUCountry(country) &&
           std::find(std::begin(cloudCountries), std::end(cloudCountries), country) == std::end(cloudCountries);
}

void Analytics::SyncFetch() {
    const std::string player = GameCenter::getSyncPlayerID();
    if (!shouldUseOwnSync() || player.empty()) return;
    ServerConnection::getInstance()->sendMessage(
        SYNC_LOAD(getPlatformCode(), player), this,
        [this, player](ServerMessage* answer) {
            const auto* save = dynamic_cast<SYNC_LOAD_RESULT*>(answer);
            if (!save) return callback(answer);
            decide(*save, player);
            return true;
        },
        nullptr, ServerConnection::usualTimeout);
}

bool Analytics::maySyncSave() const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    return shouldUseOwnSync() && profile->getPlayerAge() >= uploadAge && !profile->getDataCollectionOptOut();
}

void Analytics::SyncSave() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string player = GameCenter::getSyncPlayerID(), platformCode = getPlatformCode();
    if (!maySyncSave() || player.empty()) return;
    // As long as we don't know what the server keeps for him, it may be his real game: after a reinstall, say.
    if (waitingDecision || player != profile->getGameCenterSyncID() || platformCode != profile->getGameCenterPlatform())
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
    send(SYNC_SAVE(userID, platformCode, player, std::move(save)));
}

void Analytics::decide(const SYNC_LOAD_RESULT& answer, const std::string& player) {
    // Somebody else has signed in since. We have asked for his game, too.
    if (player != GameCenter::getSyncPlayerID()) return;
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->isDayOpen()) {
        // Tonight the day's own copy would be written over it.
        waitingDecision = [this, answer, player] { decide(answer, player); };
        return;
    }
    waitingDecision = nullptr;
    const std::string platformCode = getPlatformCode(), linkedPlayer = profile->getGameCenterSyncID();
    const bool isUnlinked = linkedPlayer.empty();
    // A copy that this very install has sent is ours, too.
    const bool sameAccount = isUnlinked ? userID != 0 && answer.userID == userID
                                        : player == linkedPlayer && platformCode == profile->getGameCenterPlatform();
    const std::uint32_t ours = profile->getLocalSavedCounter(), theirs = answer.save.savedCounter;
    const auto link = [&] {
        profile->setGameCenterPlatform(platformCode);
        profile->setGameCenterSyncID(player);
    };
    if (answer.hasSave() && (!sameAccount || ours < theirs)) {
        // Nobody else keeps a game without an account. When it is the longer one both stay.
        if (isUnlinked && ours >= theirs) return;
        // Another player's game isn't his because his own is damaged.
        if (SyncLoad(answer) || isUnlinked) link();
        return;
    }
    link();
    if (sameAccount || isUnlinked) {
        if (!answer.hasSave() || ours > theirs) SyncSave();
    } else if (maySyncSave()) {  // else nobody keeps the old game: it stays
        // To the cloud the new game is older than any that it has.
        profile->setDataVersion(0);
        GameManager::getInstance()->resetGameData(false);
        reset();
        engine::events.send(gameEvents::progressUpdatedRemotely);
    }
}

bool Analytics::SyncLoad(const SYNC_LOAD_RESULT& answer) {
    if (!shouldUseOwnSync()) return false;
    const auto progress = unpackSaveText(answer.save.progress);
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string language = profile->getLanguage();
    if (!progress || !applySave(*progress)) return false;

    ChangeUserID(answer.userID);
    profile->setCurrentDay(int(answer.save.day));
    // On the way cents are rounded to what a short float holds; the save itself knows them all.
    const float funds = answer.save.funds;
    if (float(profile->getFunds()) != funds && std::abs(funds) < mostFunds) profile->setFunds(std::int64_t(funds));
    profile->setLocalSavedCounter(answer.save.savedCounter);
    profile->Save(false);
    profile->MakeBackup();  // the one of the game before would bring that one back
    followLanguage(language);

    auto reviews = unpackSaveText(answer.save.reviews);
    if (!reviews) reviews = std::make_unique<DataBuffer>();
    applyCaches(unpackSaveText(answer.save.achievements).get(), reviews.get());
    engine::events.send(gameEvents::progressUpdatedRemotely);
    return true;
}

void Analytics::onTitleShown() {
    if (const auto decideNow = std::exchange(waitingDecision, nullptr))
        decideNow();
    else if (maySyncSave() && PlayerProfile::getInstance()->getGameCenterSyncID().empty())
        SyncFetch();  // he has signed in before the title was there
}
