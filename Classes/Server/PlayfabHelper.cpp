#include "Server/PlayfabHelper.h"

#include "Content/TextTable.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/AppliedSave.h"
#include "Server/SaveText.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"

using engine::events;
using engine::Log;
using platform::cloudBackend;

namespace {

constexpr char logTag[] = "Playfab";
constexpr int uploadInterval = 15;        // seconds
constexpr std::size_t pieceSize = 10000;  // the longest text that the cloud takes

std::string pieceKey(int number) {
    return number == 0 ? "progress" : "progress" + std::to_string(number);
}

std::string valueOf(const platform::CloudBackend::Data& data, const std::string& key) {
    const auto found = data.find(key);
    return found == data.end() ? std::string() : found->second;
}

std::string ownDisplayName() {
    return std::to_string(std::int32_t(Analytics::getInstance()->getUserID()));
}

}  // namespace

PlayfabHelper::BoughtMoneyInfo PlayfabHelper::lastBoughtMoneyPack;

PlayfabHelper* PlayfabHelper::getInstance() {
    static PlayfabHelper* helper = new PlayfabHelper;
    return helper;
}

PlayfabHelper::PlayfabHelper() {
    lanternwise::KeyValueStorage::setCloudSave(this);
}

// ======== After the sign-in

void PlayfabHelper::onGameCenterLoggedIn() {
    const std::string newPlayer = GameCenter::getSyncPlayerID();
    if (std::exchange(player, newPlayer) != newPlayer) {
        // Until the cloud knows him, it would take his game for that of whoever was here before.
        uploadsEnabled = false;
        waitingLogin.reset();
    }
    if (canCollectData())
        LoginWithPlayFab();
    else
        events.send(gameEvents::playfabDisabled);
}

void PlayfabHelper::LoginWithPlayFab() {
    const std::string authCode = GameCenter::getPlayerID();
    if (authCode.empty()) return;
    cloudBackend.setTitleId(buildSetting("cloud.title"));
    cloudBackend.login(
        authCode, true, [this](const Login& login) { OnLoginSuccess(login); },
        [this](const std::string& error) { OnLoginFail(error); });
}

void PlayfabHelper::OnLoginFail(const std::string& error) {
    Log::warning(logTag, "Playfab: ERROR: %s", error.c_str());
    events.send(gameEvents::playfabSynced);
}

void PlayfabHelper::OnLoginSuccess(const Login& login) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->isDayOpen()) {
        // Tonight the day's own copy would be written over whatever we took from the cloud now.
        waitingLogin = login;
        uploadsEnabled = false;
        return;
    }
    waitingLogin.reset();
    conflictPending = false;
    Log::info(logTag, "Playfab: OnLogin: SUCCESS!");
    const std::string stored = profile->getPlayfabID();
    const std::string previous = stored.empty() ? playfabId : stored;
    playfabId = login.playerId;
    forceReload = !previous.empty() && previous != playfabId;
    if (forceReload) Log::info(logTag, "Playfab: force reloading");
    loggedIn = true;
    if (login.isNew) {
        uploadsEnabled = true;
        onRegistered();
        return;
    }
    if (previous.empty()) profile->Save(false);
    ProcessRemoteData(login);
}

void PlayfabHelper::onTitleShown() {
    if (const auto login = std::exchange(waitingLogin, std::nullopt)) OnLoginSuccess(*login);
}

void PlayfabHelper::onRegistered() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setDataVersion(1);
    profile->setPlayfabID(playfabId);
    profile->Save(true);
    tellAccount();
    setDisplayName(ownDisplayName());
    finishSync();
}

void PlayfabHelper::tellAccount() {
    Analytics::getInstance()->RegisterPlayfabID(playfabId);
}

void PlayfabHelper::finishSync() {
    uploadsEnabled = true;
    events.send(gameEvents::playfabSynced);
}

void PlayfabHelper::ProcessRemoteData(const Login& login) {
    Log::info(logTag, "RECEIVED!");
    uploadsEnabled = false;
    remoteInfo.displayName = login.displayName;

    std::string text;
    for (int piece = 0; login.data.contains(pieceKey(piece)); ++piece) text += login.data.at(pieceKey(piece));
    remoteProgress = unpackSaveText(text);
    if (!remoteProgress) {
        PlayerProfile::getInstance()->setPlayfabID(playfabId);
        tellAccount();
        setDisplayName(ownDisplayName());
        finishSync();
        return;
    }
    remoteInfo.revision = login.dataVersion;
    remoteInfo.day = stringToInt(valueOf(login.data, "day"));
    remoteInfo.funds = stringToInt(valueOf(login.data, "funds"));
    remoteAchievements = unpackSaveText(valueOf(login.data, "achievements"));
    remoteReviews = unpackSaveText(valueOf(login.data, "reviews"));
    ProcessSyncData();
}

void PlayfabHelper::ProcessSyncData() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (forceReload) {
        Log::info(logTag, "Playfab: forced");
        forceReload = false;
        ApplyRemoteData();
    } else if (profile->getDataVersion() < remoteInfo.revision) {
        Log::info(logTag, "Playfab: remote revision is higher");
        if (profile->getCurrentDay() <= remoteInfo.day) {
            ApplyRemoteData();
        } else {
            conflictPending = true;
            events.send(gameEvents::progressSyncConflict);
        }
    } else {
        keepLocalSave();
    }
}

void PlayfabHelper::keepLocalSave() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setPlayfabID(playfabId);
    tellAccount();
    profile->Save(false);
    if (remoteInfo.displayName.empty()) setDisplayName(ownDisplayName());
    finishSync();
}

void PlayfabHelper::ApplyRemoteData() {
    if (!remoteProgress) return;
    PlayerProfile* profile = PlayerProfile::getInstance();
    const std::string language = profile->getLanguage();
    const bool wasActivated = profile->getAnalyticsUserID() != 0;
    if (!applySave(*std::exchange(remoteProgress, nullptr))) {
        keepLocalSave();
        return;
    }
    profile->setPlayfabID(playfabId);
    profile->setDataVersion(remoteInfo.revision);
    // It may have begun on somebody else's phone. The statistics server would end it for that.
    if (profile->getGameCenterSyncID() != player) profile->setGameCenterSyncID("");
    profile->Save(false);
    profile->MakeBackup();  // the one of the game before would bring that one back

    applyCaches(std::exchange(remoteAchievements, nullptr).get(), std::exchange(remoteReviews, nullptr).get());
    if (wasActivated) Analytics::getInstance()->ChangeUserID(profile->getAnalyticsUserID());
    tellAccount();
    if (remoteInfo.displayName != ownDisplayName()) setDisplayName(ownDisplayName());
    followLanguage(language);

    events.send(gameEvents::progressUpdatedRemotely);
    finishSync();
    if (profile->getCurrentDay() > 1) profile->setFreshInstall(false);
    pendingUpload.reset();  // it was made of the game that is gone
}

void PlayfabHelper::solveConflict(bool takeRemote) {
    if (!conflictPending) return;
    conflictPending = false;
    if (takeRemote) {
        ApplyRemoteData();
        return;
    }
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setPlayfabID(playfabId);
    // Ours counts as the newer one from now on.
    profile->setDataVersion(remoteInfo.revision);
    uploadsEnabled = true;
    profile->Save(true);
    tellAccount();
    setDisplayName(ownDisplayName());
    remoteProgress.reset();
    finishSync();
}

void PlayfabHelper::setDisplayName(const std::string& name) {
    if (loggedIn) cloudBackend.setDisplayName(name);
}

// ======== Uploads

void PlayfabHelper::syncData(const DataBuffer& save) {
    if (!uploadsEnabled) return pendingUpload.reset();  // what waits is out of date now
    pendingUpload = std::make_unique<DataBuffer>(save.getData(), save.getSize());
    update();
}

void PlayfabHelper::update() {
    if (!uploadsEnabled || !pendingUpload || pendingUpload->getSize() == 0) return;
    // Players turn their clocks back, too.
    const std::int64_t sinceLast = unixTime() - lastUploadTime;
    if (sinceLast >= 0 && sinceLast < uploadInterval) return;
    if (!canCollectData()) return pendingUpload.reset();  // he has just opted out
    platform::CloudBackend::Data values = PlayerProfile::getInstance()->getKeys({"funds", "day"});
    if (values.empty()) return;
    lastUploadTime = unixTime();
    const std::string text = packSaveText(*pendingUpload, "Progress");
    if (text.empty()) return;
    pendingUpload.reset();

    int pieces = 0;
    for (std::size_t start = 0; start < text.size(); start += pieceSize)
        values[pieceKey(pieces++)] = text.substr(start, pieceSize);
    const std::string reviews = packReviewsText();
    if (!reviews.empty()) values["reviews"] = reviews;
    Log::info(logTag, "Playfab: Total Data Size: %zu", text.size() + reviews.size());
    // The piece after the last one may be left from a longer save.
    cloudBackend.updateData(values, {"achievements", pieceKey(pieces)},
                            [this, account = playfabId](std::uint32_t version) {
                                // The other accounts count on their own.
                                if (account == playfabId) OnGeneralDataUpdated(version);
                            });
}

void PlayfabHelper::OnGeneralDataUpdated(std::uint32_t version) {
    Log::info(logTag, "UPDATED!");
    PlayerProfile::getInstance()->setDataVersion(version);
    PlayerProfile::getInstance()->Save(false);
}
