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
constexpr std::size_t pieceSize = 10000;  // the longest text the cloud takes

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
    // Waits for the next frame: in this one the night's receipt is still being made from the running game.
    events.listen(gameEvents::dayClosed, [this] { engine::stage.post([this] { ProcessRemoteData(); }); });
    // Drops the save that is still waiting: it belongs to the replaced game.
    events.listen(gameEvents::progressUpdatedRemotely, [this] { pendingUpload.reset(); });
}

void PlayfabHelper::enter(State next) {
    const bool wasAsking = std::exchange(state, next) == State::asking;
    const bool wasOldQuestion = std::exchange(isOldQuestion, false);
    if (next == State::apart) pendingUpload.reset();
    // The screen shows the new question, or closes an old one that has settled itself.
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
    // Makes a new player's saves wait for the cloud's answer, or they would go to the previous player's account.
    if (std::exchange(player, newPlayer) != newPlayer) enter(State::apart);
    if (canCollectData()) return LoginWithPlayFab();
    enter(State::apart);
    // A player who has opted out is signed in to the cloud only to have his copy deleted there.
    if (!player.empty() && player == PlayerProfile::getInstance()->getCloudErasurePlayer()) LoginWithPlayFab();
    events.send(gameEvents::playfabDisabled);
}

void PlayfabHelper::forgetAnswer() {
    ++absences;
    // A question that is on the screen stays, and the player's choice is about the copy shown there. A login that is
    // still waiting for its answer counts as failed.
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
    // False when the answer comes too late: somebody else has signed in since, or the player was away.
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
    // While a day is being played, the cloud's copy has to wait: tonight the day would be saved over it.
    if (profile->isDayOpen()) return;
    ProcessSyncData(getCopy());
}

StoredGame PlayfabHelper::getCopy() const {
    std::string text;
    for (int piece = 0; login.data.contains(pieceKey(piece)); ++piece) text += login.data.at(pieceKey(piece));
    StoredGame copy{unpackSaveText(text), unpackSaveText(valueOf(login.data, "achievements")),
                    unpackSaveText(valueOf(login.data, "reviews"))};
    // Older versions didn't upload long reviews. Without reviews in the copy, those on this device stay only if the
    // running game belongs to the same account.
    if (!copy.reviews && PlayerProfile::getInstance()->getPlayfabID() != login.playerId)
        copy.reviews = std::make_unique<DataBuffer>();
    return copy;
}

bool PlayfabHelper::isSomebodyElses(const PlayerProfile& profile) const {
    const std::string account = profile.getPlayfabID(), owner = profile.getLastPlayer();
    return (!account.empty() && account != login.playerId) || (!owner.empty() && owner != player);
}

// True: no other device has changed the cloud's copy since `game` was uploaded. So `game` is newer, even with fewer
// days: the player may have started a new game.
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
    games.isSameGame = true;  // always true here: `isNewer` can be trusted, as each revision has a number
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
            // A new account gets the game of this device.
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
    state = State::answered;  // not by enter(), which would tell the screens to ask again
    PlayerProfile* profile = PlayerProfile::getInstance();
    const StoredGame copy = getCopy();
    if (copy.progress && takeRemote) {
        // The statistics server may still have the game that the player turns down: it must not come back.
        profile->noteErasedGame();
        ApplyRemoteData(copy);
        return keepOurs(false);
    }
    // Raises our save counter to the copy's: the statistics server may have that copy, too, and would ask the player
    // again. Also links our game to the player: ServerSync uploads only linked games.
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
        profile.passTo(player);  // the game may have begun on somebody else's phone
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

// ======== After an opt-out

void PlayfabHelper::removeCopy() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    std::string owner = profile->getLastPlayer();
    // A game may have no owner before its first evening with a network. Then the copy is the signed-in player's.
    if (owner.empty() && profile->getPlayfabID().empty()) owner = player;
    profile->setCloudErasurePlayer(owner);
    profile->Save(false);
    // Uses the current login. A second one might be refused: the sign-in's code may be good only once.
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
    // Signs in again, but only in the next frame, once the save has been written. If the player leaves before that, he
    // is signed in when he comes back.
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
    // Below 0 when the player has turned his clock back.
    const std::int64_t sinceLast = unixTime() - lastCallTime;
    return sinceLast < 0 || sinceLast >= callInterval;
}

bool PlayfabHelper::upload() {
    if (state != State::inStep || !pendingUpload || pendingUpload->getSize() == 0 || !mayCall()) return false;
    if (!canCollectData()) {  // the player has just opted out
        pendingUpload.reset();
        return false;
    }
    // Takes the day and the funds from this save, not from the running game: that may be in debt by now, and debts
    // aren't uploaded.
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
    for (const auto& [key, part] : values) login.data.try_emplace(key);  // an opt-out deletes the keys listed here
    // Notes the save's checksum: the cloud may have this save even if no answer comes. The profile's next save writes
    // the note down.
    PlayerProfile::getInstance()->addUnansweredUpload(checksum);
    // Also deletes the piece after the last one: it may be left from a longer save.
    cloudBackend.updateData(values, {"achievements", pieceKey(pieces)},
                            [this, account = login.playerId, checksum](std::uint32_t version) {
                                // The answer is ignored after a login to another account, which has versions of its
                                // own.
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
