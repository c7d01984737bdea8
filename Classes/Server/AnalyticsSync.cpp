// A second copy of the save, at the statistics server. The higher save counter wins; the player isn't asked.
#include <algorithm>

#include "Engine/Input/Events.h"
#include "Engine/System/Log.h"
#include "Pizza/Pizza.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/AppliedSave.h"
#include "Server/SaveMessages.h"
#include "Server/SaveText.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameCenter.h"
#include "Shell/GameCenterHelper.h"

namespace {

constexpr std::string_view cloudCountries[] = {"AU", "JP", "US", "RU", "KR", "MX"};
constexpr int uploadAge = 16;

}  // namespace

bool Analytics::shouldUseOwnSync() const {
    const std::string country = getCountry();
    return !isEUCountry(country) &&
           std::find(std::begin(cloudCountries), std::end(cloudCountries), country) == std::end(cloudCountries);
}

void Analytics::SyncFetch() {
    const std::string syncID = GameCenter::getSyncPlayerID();
    if (shouldUseOwnSync() && !syncID.empty()) send(SYNC_LOAD(getPlatformCode(), syncID));
}

void Analytics::SyncSave() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string syncID = GameCenter::getSyncPlayerID();
    if (!shouldUseOwnSync() || profile->getPlayerAge() < uploadAge || syncID.empty() ||
        profile->getDataCollectionOptOut())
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
    send(SYNC_SAVE(userID, getPlatformCode(), syncID, std::move(save)));
}

void Analytics::decide(const SYNC_LOAD_RESULT& answer) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->isDayOpen()) {
        // Tonight the day's own copy would be written over it.
        waitingSave = answer.copy();
        return;
    }
    const std::string platformCode = getPlatformCode(), syncID = GameCenter::getSyncPlayerID();
    const std::string linkedID = profile->getGameCenterSyncID();
    const bool sameAccount = syncID == linkedID && platformCode == profile->getGameCenterPlatform();
    if (answer.hasSave()) {
        const std::uint32_t ours = profile->getLocalSavedCounter(), theirs = answer.save.savedCounter;
        if (!sameAccount || ours < theirs) {
            // The link must not move on when the game didn't.
            if (!SyncLoad(answer)) return;
        } else if (ours > theirs) {
            SyncSave();
        }
    } else if (sameAccount || linkedID.empty()) {
        SyncSave();
    } else {
        profile->setDefaults(false);
        reset();
        engine::events.send("PROGRESS_UPDATED_REMOTELY");
    }
    profile->setGameCenterPlatform(platformCode);
    profile->setGameCenterSyncID(syncID);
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
    if (float(profile->getFunds()) != answer.save.funds) profile->setFunds(std::int64_t(answer.save.funds));
    profile->setLocalSavedCounter(answer.save.savedCounter);
    profile->Save(false);
    followLanguage(language);

    if (const auto achievements = unpackSaveText(answer.save.achievements)) {
        GameCenterHelper::getInstance()->initWithCache(achievements.get());
        GameCenterHelper::getInstance()->SaveData();
    }
    auto reviews = unpackSaveText(answer.save.reviews);
    if (!reviews) reviews = std::make_unique<DataBuffer>();
    Pizza::initReviewsWithCache(reviews.get());
    Pizza::SaveReviewsCache();
    engine::events.send("PROGRESS_UPDATED_REMOTELY");
    return true;
}

void Analytics::onTitleShown() {
    if (const auto answer = std::exchange(waitingSave, nullptr)) callback(answer.get());
}
