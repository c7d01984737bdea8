#include "Server/PlayfabHelper.h"

#include <algorithm>

#include "Content/TextTable.h"
#include "Engine/Base/Hash.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Server/AppliedSave.h"
#include "Server/GameSwap.h"
#include "Server/KeptGames.h"
#include "Server/SaveText.h"
#include "Server/WinningGame.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"

using engine::events;
using engine::Log;
using platform::cloudBackend;

namespace {

constexpr char logTag[] = "Playfab";
constexpr int callInterval = 15;          // seconds
constexpr std::size_t pieceSize = 10000;  // the longest text that the cloud takes

std::string pieceKey(int number) {
    return number == 0 ? "progress" : "progress" + std::to_string(number);
}

std::string valueOf(const platform::CloudBackend::Data& data, const std::string& key) {
    const auto found = data.find(key);
    return found == data.end() ? std::string() : found->second;
}

std::uint32_t checksumOf(const DataBuffer& save) {
    return std::uint32_t(engine::hash({save.getData(), save.getSize()}));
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
    // In the next frame: tonight's receipt still reckons with the game of the day.
    events.listen(gameEvents::dayClosed, [this] { engine::stage.post([this] { ProcessRemoteData(); }); });
    // What waits was made of the game that is gone.
    events.listen(gameEvents::progressUpdatedRemotely, [this] { pendingUpload.reset(); });
}

void PlayfabHelper::enter(State next) {
    const bool wasAsking = std::exchange(state, next) == State::asking;
    const bool wasOldQuestion = std::exchange(isOldQuestion, false);
    if (next == State::apart) pendingUpload.reset();
    // The open question goes, if nothing is left to be asked.
    if (next == State::asking || wasAsking) events.send(gameEvents::progressSyncConflict);
    if (next != State::inStep) return;
    if (wasOldQuestion) state = State::outdated;
    update();
    events.send(gameEvents::playfabSynced);
}

// ======== After the sign-in

void PlayfabHelper::onGameCenterLoggedIn() {
    hasLoginFailed = false;
    const std::string newPlayer = GameCenter::getSyncPlayerID();
    // Until the cloud knows him, it would take his game for that of whoever was here before.
    if (std::exchange(player, newPlayer) != newPlayer) enter(State::apart);
    if (canCollectData()) return LoginWithPlayFab();
    enter(State::apart);
    // Nobody who has opted out is signed in to the cloud, but for his wish to be forgotten there.
    if (!player.empty() && player == PlayerProfile::getInstance()->getCloudErasurePlayer()) LoginWithPlayFab();
    events.send(gameEvents::playfabDisabled);
}

void PlayfabHelper::forgetAnswer() {
    ++absences;
    // An open question stays, and its answer holds for the copy that it shows. A login without an answer has failed.
    if (state == State::asking)
        isOldQuestion = true;
    else if (state == State::apart)
        hasLoginFailed = true;
    else
        enter(State::outdated);
}

void PlayfabHelper::LoginWithPlayFab() {
    const std::string authCode = GameCenter::getPlayerID();
    if (authCode.empty()) return OnLoginFail("The sign-in has brought no code");
    if (state == State::outdated) enter(State::asked);
    cloudBackend.setTitleId(buildSetting("cloud.title"));
    // Meanwhile somebody else may have signed in. He gets an answer of his own.
    const auto isAwaited = [this, asker = player, before = absences] { return asker == player && before == absences; };
    cloudBackend.login(
        authCode, canCollectData(),
        [this, isAwaited](const Login& answer) {
            if (isAwaited()) OnLoginSuccess(answer);
        },
        [this, isAwaited](const std::string& error) {
            if (isAwaited()) OnLoginFail(error);
        });
}

void PlayfabHelper::OnLoginFail(const std::string& error) {
    Log::warning(logTag, "Playfab: ERROR: %s", error.c_str());
    if (state == State::asked) enter(State::outdated);
    hasLoginFailed = state == State::apart;
    lastCallTime = unixTime();
    events.send(gameEvents::playfabSynced);
}

void PlayfabHelper::OnLoginSuccess(const Login& answer) {
    Log::info(logTag, "Playfab: OnLogin: SUCCESS!");
    login = answer;
    remoteInfo = {stringToInt(valueOf(login.data, "day")), login.dataVersion, stringToInt(valueOf(login.data, "funds")),
                  login.displayName};
    enter(State::answered);
    ProcessRemoteData();
}

void PlayfabHelper::ProcessRemoteData() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (state != State::answered) return;
    if (!canCollectData()) {
        if (player == profile->getCloudErasurePlayer()) eraseAccount();
        return enter(State::apart);
    }
    // Tonight the day's own copy would be written over whatever we took from the cloud now.
    if (profile->isDayOpen()) return;
    ProcessSyncData(getCopy());
}

StoredGame PlayfabHelper::getCopy() const {
    std::string text;
    for (int piece = 0; login.data.contains(pieceKey(piece)); ++piece) text += login.data.at(pieceKey(piece));
    StoredGame copy{unpackSaveText(text), unpackSaveText(valueOf(login.data, "achievements")),
                    unpackSaveText(valueOf(login.data, "reviews"))};
    // Older versions sent no long ones. Those on this device are then his, or somebody else's.
    if (!copy.reviews && PlayerProfile::getInstance()->getPlayfabID() != login.playerId)
        copy.reviews = std::make_unique<DataBuffer>();
    return copy;
}

bool PlayfabHelper::isSomebodyElses(const PlayerProfile& profile) const {
    const std::string account = profile.getPlayfabID(), owner = profile.getLastPlayer();
    return (!account.empty() && account != login.playerId) || (!owner.empty() && owner != player);
}

// Nobody else has played on since: the shorter one may be a new game, after the old one was erased.
bool PlayfabHelper::comesAfter(const PlayerProfile& game, const DataBuffer& copy) const {
    return game.getDataVersion() >= remoteInfo.revision || game.isUnansweredUpload(checksumOf(copy));
}

GamesAtHand PlayfabHelper::compare(const StoredGame& copy, const StoredGame& kept) const {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    GamesAtHand games;
    games.isKeptWorthMore = kept.progress != nullptr;
    games.maySwap = GameSwap::isWelcome();
    if (!copy.progress) return games;  // an account without a game takes the running one at once, whoever has played it
    games.hasCopy = true;
    games.isSomebodyElses = isSomebodyElses(*profile);
    games.isSameGame = true;  // the account's revisions tell which game came after which
    games.isNewer = comesAfter(*profile, *copy.progress);
    games.isLonger = profile->getCurrentDay() > remoteInfo.day;
    games.isKeptWorthMore = kept.progress && (comesAfter(PlayerProfile(*kept.progress), *copy.progress) ||
                                              ageOf(*kept.progress) > ageOf(*copy.progress));
    return games;
}

void PlayfabHelper::ProcessSyncData(const StoredGame& copy) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const StoredGame kept = keptGames::of(player);
    const GamesAtHand games = compare(copy, kept);
    const Verdict verdict = winningGame(games);
    if (verdict == Verdict::wait || !keptGames::makeRoomFor(player)) return;
    switch (verdict) {
        case Verdict::keep:
            if (copy.progress) return profile->getDataVersion() >= remoteInfo.revision ? keepOurs(false) : uploadOurs();
            profile->passTo(player);
            profile->forgetUnansweredUploads();
            // A new account takes the game of this device with it.
            login.isNew ? uploadOurs() : keepOurs(false);
            return correctDisplayName();
        case Verdict::takeCopy:
            Log::info(logTag, games.isSomebodyElses ? "Playfab: forced" : "Playfab: remote revision is higher");
            ApplyRemoteData(copy);
            return keepOurs(false);
        case Verdict::takeKept:
            ApplyRemoteData(kept);
            return uploadOurs();
        case Verdict::ask:
            Log::info(logTag, "Playfab: remote revision is higher");
            return enter(State::asking);
        case Verdict::keepBoth:
        case Verdict::wait:
            return;
    }
}

void PlayfabHelper::solveConflict(bool takeRemote) {
    if (state != State::asking) return;
    state = State::answered;  // by the player: nobody has to look at the question again
    PlayerProfile* profile = PlayerProfile::getInstance();
    const StoredGame copy = getCopy();
    if (copy.progress && takeRemote) {
        // The server may still have the game that he turns down.
        profile->noteErasedGame();
        ApplyRemoteData(copy);
        return keepOurs(false);
    }
    // The server has the copy, too, and would ask him the same again. Nor would it take a game that isn't linked to
    // him.
    if (copy.progress)
        profile->setLocalSavedCounter(std::max(profile->getLocalSavedCounter(), ageOf(*copy.progress).saves));
    profile->setGameCenterPlatform(getPlatformCode());
    profile->setGameCenterSyncID(player);
    uploadOurs();
}

void PlayfabHelper::uploadOurs() {
    PlayerProfile::getInstance()->setDataVersion(remoteInfo.revision);
    keepOurs(true);
}

void PlayfabHelper::keepOurs(bool upload) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->passTo(player);
    profile->setPlayfabID(login.playerId);
    profile->Save(upload);
    keptGames::forget(player);
    Analytics::getInstance()->RegisterPlayfabID(login.playerId);
    if (upload || remoteInfo.displayName.empty()) correctDisplayName();
    enter(State::inStep);
}

void PlayfabHelper::ApplyRemoteData(const StoredGame& game) {
    const PlayerProfile replaced = keptGames::replacedFor(player);
    const bool isTaken = takeOver(game, [&](PlayerProfile& profile) {
        profile.passTo(player);  // it may have begun on somebody else's phone
        profile.inheritErasedGame(replaced);
        profile.setPlayfabID(login.playerId);
        profile.setDataVersion(remoteInfo.revision);
        profile.forgetUnansweredUploads();
        if (profile.getCurrentDay() > 1) profile.setFreshInstall(false);
    });
    if (isTaken) correctDisplayName();
}

void PlayfabHelper::correctDisplayName() {
    if (remoteInfo.displayName != ownDisplayName()) setDisplayName(ownDisplayName());
}

void PlayfabHelper::setDisplayName(const std::string& name) {
    if (state == State::apart || !canCollectData()) return;
    cloudBackend.setDisplayName(name);
    remoteInfo.displayName = name;
}

// ======== Who has opted out

void PlayfabHelper::removeCopy() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    std::string owner = profile->getLastPlayer();
    // On his first day the cloud's answer still waits for the evening, or for a network.
    if (owner.empty() && profile->getPlayfabID().empty()) owner = player;
    profile->setCloudErasurePlayer(owner);
    profile->Save(false);
    // A second login might be refused: the sign-in's code may be good only once.
    if (state != State::apart && player == owner) eraseAccount();
    enter(State::apart);
}

void PlayfabHelper::eraseAccount() {
    std::vector<std::string> keys;
    for (const auto& [key, text] : login.data) keys.push_back(key);
    cloudBackend.setDisplayName("");
    cloudBackend.updateData({}, keys, [asker = player](std::uint32_t) {
        PlayerProfile* profile = PlayerProfile::getInstance();
        if (profile->getCloudErasurePlayer() != asker) return;
        Log::info(logTag, "The cloud's copy is gone");
        profile->setCloudErasurePlayer("");
        profile->Save(false);
    });
}

// ======== Uploads

void PlayfabHelper::syncData(const DataBuffer& save) {
    // In the next frame: the save isn't written yet. If the game is put away first, whoever comes back signs in anyway.
    if ((state == State::outdated || hasLoginFailed) && mayCall())
        engine::stage.post([this, before = absences] {
            const bool isDue = state == State::outdated || (hasLoginFailed && canCollectData());
            if (before == absences && isDue && GameCenter::loginAgain()) hasLoginFailed = false;
        });
    pendingUpload = std::make_unique<DataBuffer>(save.getData(), save.getSize());
    upload();
}

void PlayfabHelper::update() {
    if (upload()) PlayerProfile::getInstance()->Save(false);
}

bool PlayfabHelper::mayCall() const {
    // Players turn their clocks back, too.
    const std::int64_t sinceLast = unixTime() - lastCallTime;
    return sinceLast < 0 || sinceLast >= callInterval;
}

bool PlayfabHelper::upload() {
    if (state != State::inStep || !pendingUpload || pendingUpload->getSize() == 0 || !mayCall()) return false;
    if (!canCollectData()) {  // he has just opted out
        pendingUpload.reset();
        return false;
    }
    // Of this very save: an evening in debt has come after it and stays here.
    platform::CloudBackend::Data values = PlayerProfile(*pendingUpload).getKeys({"funds", "day"});
    if (values.empty()) return false;
    lastCallTime = unixTime();
    const std::string text = packSaveText(*pendingUpload, "Progress");
    if (text.empty()) return false;
    const std::uint32_t checksum = checksumOf(*std::exchange(pendingUpload, nullptr));

    int pieces = 0;
    for (std::size_t start = 0; start < text.size(); start += pieceSize)
        values[pieceKey(pieces++)] = text.substr(start, pieceSize);
    const std::string reviews = packReviewsText();
    if (!reviews.empty()) values["reviews"] = reviews;
    Log::info(logTag, "Playfab: Total Data Size: %zu", text.size() + reviews.size());
    for (const auto& [key, part] : values) login.data.try_emplace(key);  // whoever opts out wants all of them gone
    // Without an answer the cloud may have it all the same. The next save of the profile writes that down.
    PlayerProfile::getInstance()->addUnansweredUpload(checksum);
    // The piece after the last one may be left from a longer save.
    cloudBackend.updateData(values, {"achievements", pieceKey(pieces)},
                            [this, account = login.playerId, checksum](std::uint32_t version) {
                                // The other accounts count on their own.
                                if (account == login.playerId) OnGeneralDataUpdated(version, checksum);
                            });
    return true;
}

void PlayfabHelper::OnGeneralDataUpdated(std::uint32_t version, std::uint32_t checksum) {
    Log::info(logTag, "UPDATED!");
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setDataVersion(version);
    profile->confirmUpload(checksum);
    profile->Save(false);
}
