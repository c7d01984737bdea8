#include "Profile/PlayerProfile.h"

#include <algorithm>
#include <utility>

#include "Engine/Input/Events.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Shell/GameEvents.h"

using lanternwise::KeyValueStorage;

namespace {

constexpr char logTag[] = "profile";
constexpr char saveFile[] = "profile.dat";
constexpr char backupFile[] = "profile.bak";
constexpr char damagedFile[] = "profile.damaged";
// The pizzas' reviews lie in a file of their own, which is backed up with the game.
constexpr char reviewsFile[] = "reviews.dat";
constexpr char reviewsBackup[] = "reviews.bak";
constexpr int mostKept = 1000;  // how many names to try: in an unreadable folder every name seems to be taken

constexpr std::size_t longestUnanswered = 4000;  // letters; enough for the checksums of some hours without a network

constexpr int firstDay = 1;
constexpr int startingFunds = 4000;

// Older versions kept the reviews of each day in a file of its own, such as "review33.dat". A new game deletes these
// files.
constexpr int firstReviewFile = 33;
constexpr int lastReviewFile = 100;

std::string inWritableFolder(const std::string& name) {
    return engine::files.writableFolder() + name;
}

bool copyFile(const std::string& from, const std::string& to) {
    if (!engine::files.exists(inWritableFolder(from))) return false;
    const auto bytes = engine::files.read(inWritableFolder(from));
    return bytes && engine::files.write(inWritableFolder(to), *bytes);
}

void copyWhatOutlives(SavedValues::Outlives end, const KeyValueStorage& from, KeyValueStorage& to) {
    for (const auto* game : std::initializer_list<const KeyValueStorage*>{&from, &to})
        for (const std::string& key : game->getKeys()) {
            if (!(SavedValues::find(key).outlives & end)) continue;
            const std::string text = from.getStringValue(key, "");
            if (text != to.getStringValue(key, "")) to.setStringValue(key, text);
        }
}

std::string listed(std::uint32_t checksum) {
    return " " + std::to_string(checksum) + " ";
}

}  // namespace

PlayerProfile* PlayerProfile::getInstance() {
    static PlayerProfile profile;
    return &profile;
}

void PlayerProfile::setStartingContent(StartingContent* content) {
    startingContent_ = content;
}

PlayerProfile::PlayerProfile(const DataBuffer& save) {
    DataBuffer values = save;
    values.seekTo(1);  // skips the first byte, which belongs to the file and not to the values
    general_ = current_ = std::make_shared<Storage>(&values);
}

void PlayerProfile::Load() {
    shadow_ = nullptr;
    general_ = current_ = std::make_shared<Storage>(saveFile);
    if (general_->isSoundSave()) return;

    auto backup = std::make_shared<Storage>(backupFile);
    const bool hasBackup = backup->isSoundSave();
    const bool isMissing = general_->getLastError() == Storage::fileMissing;
    if (!isMissing) damaged_.push_back(saveFile);
    if (!hasBackup && backup->getLastError() != Storage::fileMissing) damaged_.push_back(backupFile);
    if (isMissing) return RestoreFromBackup();

    engine::Log::warning(logTag, "The saved game is %s. %s",
                         general_->getLastError() == Storage::fileUnreadable ? "unreadable" : "damaged",
                         hasBackup ? "Taking the backup" : "There is no backup");
    if (hasBackup) takeBackup(std::move(backup), 0);
}

bool PlayerProfile::keepBeside(const std::string& name) {
    const std::string file = inWritableFolder(name);
    for (int n = 1; n <= mostKept; ++n) {
        const std::string kept = inWritableFolder(damagedFile + (n == 1 ? "" : std::to_string(n)));
        if (!engine::files.exists(kept)) return engine::files.keepAs(file, kept);
        // Doesn't keep the same file twice: an earlier start may have kept it, but then found no room on the disk for a
        // new save.
        const auto bytes = engine::files.read(file);
        if (bytes && bytes == engine::files.read(kept)) return true;
    }
    return false;
}

void PlayerProfile::keepDamaged() {
    std::erase_if(damaged_, keepBeside);
}

bool PlayerProfile::Save(bool sync) {
    keepDamaged();
    setLocalSavedCounter(getLocalSavedCounter() + 1);
    writeMorning();
    const bool isSaved = general_->Save(sync && general_->getLongValue(saved.funds.key, 0) >= 0);
    engine::events.send(gameEvents::gameSaved, isSaved);
    return isSaved;
}

void PlayerProfile::SwitchToShadowCopy(bool inCastle) {
    if (shadow_) return;
    inCastle_ = inCastle;
    shadow_ = current_ = general_->Clone();
}

void PlayerProfile::SwitchToGeneral(bool commit) {
    if (!shadow_) return;
    if (commit) general_ = shadow_;
    current_ = general_;
    shadow_ = nullptr;
    if (commit) Save(true);
    engine::events.send(gameEvents::dayClosed);
}

void PlayerProfile::MakeBackup() {
    if (Storage(backupFile).getLastError() == Storage::fileUnreadable) {
        engine::Log::warning(logTag, "The backup can't be read at the moment. It stays");
        return;
    }
    keepDamaged();
    for (const Value& value : {saved.grantedFunds, saved.carriedOutCommands})
        if (!text(value).empty()) setText(value, "");  // cleared: the new backup has all that was given so far
    unwrittenMorning_ = general_->Clone();
    writeMorning();
    // If either copy fails, removes the old backup of the reviews: better none than that of another morning.
    if (unwrittenMorning_ || !copyFile(reviewsFile, reviewsBackup))
        engine::files.remove(inWritableFolder(reviewsBackup));
}

void PlayerProfile::writeMorning() {
    if (unwrittenMorning_ && unwrittenMorning_->SaveAs(inWritableFolder(backupFile), false, false))
        unwrittenMorning_ = nullptr;
}

void PlayerProfile::RestoreFromBackup() {
    auto backup = std::make_shared<Storage>(backupFile);
    if (unwrittenMorning_) backup = unwrittenMorning_->Clone();
    if (backup->getLastError() != Storage::noError) return;
    if (!backup->isSoundSave() && !general_->isEmpty()) {
        engine::Log::warning(logTag, "The backup is damaged. The game stays as it is");
        return;
    }
    if (!general_->isEmpty()) {
        copyWhatOutlives(SavedValues::bankruptDay, *general_, *backup);
        giveAgain(*backup);
    }
    takeBackup(std::move(backup), general_->getUIntValue(saved.dataVersion.key, 0));
}

void PlayerProfile::giveAgain(Storage& morning) const {
    if (const std::int64_t funds = general_->getLongValue(saved.grantedFunds.key, 0); funds != 0)
        morning.setLongValue(saved.funds.key, bounded(morning.getLongValue(saved.funds.key, 0) + funds));
    if (const std::string commands = general_->getStringValue(saved.carriedOutCommands.key, ""); !commands.empty())
        morning.setStringValue(saved.waitingCommands.key,
                               commands + "\n" + general_->getStringValue(saved.waitingCommands.key, ""));
}

void PlayerProfile::takeBackup(std::shared_ptr<Storage> backup, std::uint32_t replacedVersion) {
    keepDamaged();
    backup->setUIntValue(saved.dataVersion.key, replacedVersion + 1);
    backup->SaveAs(inWritableFolder(saveFile), true, false);
    copyFile(reviewsBackup, reviewsFile);
    if (current_ == general_) current_ = backup;
    general_ = std::move(backup);
}

void PlayerProfile::setDefaults(bool) {
    const auto before = current_->Clone();
    current_->eraseStorage();
    copyWhatOutlives(SavedValues::newGame, *before, *current_);
    setCurrentDay(firstDay);
    setFunds(startingFunds);
    setOverallRating(0);
    setIntroSceneCompleted(false);
    disableShopRewardedVideo(true);

    for (int n = firstReviewFile; n <= lastReviewFile; ++n) {
        const std::string path = inWritableFolder("review" + std::to_string(n) + ".dat");
        if (engine::files.exists(path)) engine::files.remove(path);
    }

    for (const auto& item :
         startingContent_ ? startingContent_->defaultDecor() : std::vector<StartingContent::Decor>()) {
        if (item.type == "PIZZABOX") {
            setCurrentPizzaboxID(item.id);
        } else if (item.type == "FLOOR") {
            setCurrentFloorID(item.id);
        } else if (item.type == "WALL") {
            setCurrentWallID(item.id);
        } else if (item.type != "TABLE") {
            unlockDecorItem(item.id, StoreMode::current);
            activateDecorItem(item.id, StoreMode::current);
            engine::Log::info(logTag, "Default decor activated: %s", item.picture.c_str());
        }
    }
    Save(true);
}

bool PlayerProfile::reinit(DataBuffer* packedData) {
    Storage received(packedData);
    if (!received.isSoundSave()) {
        engine::Log::warning(logTag, "The received game is damaged. Ours stays as it is");
        return false;
    }
    // What the player has forbidden on this device stays forbidden.
    const bool optOut = getDataCollectionOptOut(), erasure = getErasureRequested();
    const std::uint32_t erasedUser = getErasureUserID();
    const std::string erasedPlayer = getCloudErasurePlayer();
    general_->takeOver(received);
    if (optOut) setDataCollectionOptOut(true);
    if (erasure) setErasureRequested(true, erasedUser);
    if (!erasedPlayer.empty()) setCloudErasurePlayer(erasedPlayer);
    return true;
}

std::unique_ptr<DataBuffer> PlayerProfile::getSyncProgressData() const {
    return current_->getSyncProgressData();
}

std::map<std::string, std::string> PlayerProfile::getKeys(const std::vector<std::string>& keys) const {
    std::map<std::string, std::string> texts;
    for (const std::string& key : keys)
        if (std::string value = general_->getStringValue(key, ""); !value.empty())
            texts.insert_or_assign(key, std::move(value));
    return texts;
}

// --- Copies on their way to the cloud

bool PlayerProfile::isUnansweredUpload(std::uint32_t checksum) const {
    return text(saved.unansweredUploads).find(listed(checksum)) != std::string::npos;
}

void PlayerProfile::addUnansweredUpload(std::uint32_t checksum) {
    if (isUnansweredUpload(checksum)) return;
    std::string all = text(saved.unansweredUploads);
    if (all.empty()) all = " ";
    all += listed(checksum).substr(1);
    if (all.size() > longestUnanswered) all.erase(0, all.find(' ', all.size() - longestUnanswered));
    setText(saved.unansweredUploads, all);
}

void PlayerProfile::confirmUpload(std::uint32_t checksum) {
    const std::string all = text(saved.unansweredUploads);
    if (const auto found = all.find(listed(checksum)); found != std::string::npos)
        setText(saved.unansweredUploads, all.substr(found + listed(checksum).size() - 1));
}

void PlayerProfile::forgetUnansweredUploads() {
    setText(saved.unansweredUploads, "");
}

void PlayerProfile::noteErasedGame() {
    if (getLastPlayer().empty()) return;  // a game without an owner has no copies elsewhere
    // Keeps the later day: a game erased before this one may still lie on the server.
    setSignedNumber(saved.erasedDay, std::max(getCurrentDay(), signedNumber(saved.erasedDay)));
    setNumber(saved.erasedSaves, getLocalSavedCounter());
}

// True if a copy has neither more saves than the erased game nor a later day. With more saves, it is a copy of the new
// game. With a later day, another device has played on.
bool PlayerProfile::isErasedGame(int day, std::uint32_t saves) const {
    return day <= signedNumber(saved.erasedDay) && saves <= std::uint32_t(number(saved.erasedSaves));
}

void PlayerProfile::inheritErasedGame(const PlayerProfile& replaced) {
    const int day = replaced.signedNumber(saved.erasedDay);
    if (day <= 0 || replaced.getLastPlayer() != getLastPlayer()) return;
    const std::uint32_t saves = replaced.number(saved.erasedSaves);
    setSignedNumber(saved.erasedDay, std::max(day, signedNumber(saved.erasedDay)));
    setNumber(saved.erasedSaves, std::max(saves, std::uint32_t(number(saved.erasedSaves))));
    // With a lower count the server's copy of the erased game would pass for the newer one.
    setLocalSavedCounter(std::max(getLocalSavedCounter(), replaced.getLocalSavedCounter()));
}

void PlayerProfile::inheritUploads(const PlayerProfile& replaced) {
    if (replaced.getLastPlayer() != getLastPlayer()) return;
    setDataVersion(std::max(getDataVersion(), replaced.getDataVersion()));
    setText(saved.unansweredUploads, replaced.text(saved.unansweredUploads) + text(saved.unansweredUploads));
}

void PlayerProfile::forgetErasedGame() {
    setText(saved.erasedDay, "");
    setText(saved.erasedSaves, "");
}
