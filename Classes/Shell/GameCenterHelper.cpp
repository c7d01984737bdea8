/*
 * Keeps two maps in memory, leaderboard scores and achievement progress, and passes changes on to
 * GameCenter. Scores are also written into PlayerProfile at every change and read back from it by
 * LoadData() and after remote progress, while achievement progress isn't written to the profile
 * here. readScores() files scores under the ids that playGamesId() returns, so callers have to
 * pass those same ids to reach them.
 */
#include "Shell/GameCenterHelper.h"

#include <algorithm>
#include <array>
#include <optional>

#include "Engine/Input/Events.h"
#include "Engine/System/Files.h"
#include "Profile/DataBuffer.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Shell/GameCenter.h"
#include "Shell/GameEvents.h"
#include "Shell/PlayGamesIds.h"

namespace {

constexpr char cacheFile[] = "gamecache.dat";
constexpr std::string_view leaderboards[] = {customersLeaderboard, dayEndLeaderboard, daysLeaderboard};

// Reads a text and the numbers after it. If the data end before the record does, returns nothing and skips the rest.
template <std::size_t count>
std::optional<std::pair<std::string, std::array<std::uint32_t, count>>> readRecord(DataBuffer& cache) {
    // Taken before the length is read, so it includes the two length bytes: a record with a 5-byte
    // text and one number needs 2 + 5 + 4 = 11.
    const std::uint32_t left = cache.getSize() - cache.getPosition();
    const std::uint16_t length = cache.readUnsignedWord();
    if (left < 2 + length + 4 * count) {
        // Moving to the end keeps the rest of a broken record from being taken for the count of
        // the next list.
        cache.seekTo(std::int32_t(cache.getSize()));
        return {};
    }
    // readString() reads the length itself, so the position goes back over it.
    cache.seekBy(-2);
    std::pair<std::string, std::array<std::uint32_t, count>> record;
    record.first = cache.readString();
    for (std::uint32_t& number : record.second) number = cache.readUnsignedInt();
    return record;
}

}  // namespace

GameCenterHelper* GameCenterHelper::getInstance() {
    // Created on the first call, which is also when it starts to listen for remote progress.
    static GameCenterHelper helper;
    return &helper;
}

GameCenterHelper::GameCenterHelper() {
    // The running game has been replaced, maybe by another player's: his leaderboards must not go on from the old
    // scores.
    engine::events.listen(gameEvents::progressUpdatedRemotely, [this] { readScores(); });
}

// Uses find(), because operator[] would insert a zero that SaveData() then writes into the
// profile.
std::uint32_t GameCenterHelper::score(const std::string& leaderboard) const {
    const auto found = scores_.find(leaderboard);
    return found == scores_.end() ? 0 : found->second;
}

// An unknown id gives target 0, for which report() posts nothing.
std::pair<std::uint32_t, std::uint32_t> GameCenterHelper::achievement(const std::string& id) const {
    const auto found = achievements_.find(id);
    return found == achievements_.end() ? std::pair<std::uint32_t, std::uint32_t>() : found->second;
}

void GameCenterHelper::IncrementScore(const std::string& leaderboard, std::uint32_t amount) {
    scores_[leaderboard] += amount;
    SaveData();  // into the profile, for the next save
    GameCenter::postScore(leaderboard, int(scores_[leaderboard]));
}

// The new value replaces the known one even if it is lower; only posting depends on the
// comparison. With 50 known, 30 is stored but not posted, and a later 40 is posted because it
// beats 30.
void GameCenterHelper::AddScore(const std::string& leaderboard, std::uint32_t value) {
    const auto known = scores_.find(leaderboard);
    // Has to be decided before the next line overwrites the value that `known` points to.
    const bool better = known == scores_.end() || known->second < value;
    scores_[leaderboard] = value;
    SaveData();
    if (better) GameCenter::postScore(leaderboard, int(value));
}

void GameCenterHelper::store(const std::string& id, std::uint32_t target, std::uint32_t progress) {
    // The cap keeps the reported percentage at 100 or below.
    achievements_[id] = {target, std::min(progress, target)};
}

void GameCenterHelper::report(const std::string& id) const {
    // Rounds down: 3 of 8 is 300 / 8 = 37 percent.
    const auto [target, progress] = achievement(id);
    // 64 bits, because large counters times 100 don't fit into 32. Without a target there is no percentage to post.
    if (target > 0) GameCenter::postAchievement(id, int(std::uint64_t(progress) * 100 / target));
}

void GameCenterHelper::PostAchievement(const std::string& id, std::uint32_t target, std::uint32_t progress) {
    store(id, target, progress);
    if (GameCenter::isEnabled())
        report(id);
    else
        PlayerProfile::getInstance()->setOutOfSyncAchievements(true);
}

// Adds to the stored progress, which counts as 0 for a new id. With 9 of 10 stored, an increment
// of 5 is kept as 10 and reported as 100 percent.
void GameCenterHelper::IncrementAchievement(const std::string& id, std::uint32_t target, std::uint32_t increment) {
    store(id, target, achievement(id).second + increment);
    report(id);
}

// Brings the stored progress into line with Play Games. Ids without stored progress are skipped,
// as their target isn't known here.
void GameCenterHelper::onAchievementsReceived(const std::map<std::string, bool>& unlocked) {
    for (const auto& [id, isUnlocked] : unlocked) {
        const auto known = achievements_.find(id);
        if (known == achievements_.end()) continue;
        // These are references into the map, so the changes below are stored. A finished but still
        // locked 10 of 10 becomes 9, and the next increment reports 100 percent again. Progress 0
        // is left alone because the unsigned number would wrap around.
        auto& [target, progress] = known->second;
        if (isUnlocked)
            progress = target;
        else if (progress != 0 && progress >= target)
            --progress;  // incomplete: Play Games hasn't unlocked the achievement
    }
}

void GameCenterHelper::SaveData() {
    for (const auto& [leaderboard, value] : scores_)
        PlayerProfile::getInstance()->setScoreTable(leaderboard, int(value));
}

std::unique_ptr<DataBuffer> GameCenterHelper::getCacheData() {
    const auto bytes = engine::files.read(engine::files.writableFolder() + cacheFile);
    if (!bytes || bytes->empty()) return nullptr;
    return std::make_unique<DataBuffer>(bytes->data(), std::uint32_t(bytes->size()));
}

// The data hold two lists, each with its count first: a text and a score per leaderboard, then a
// text, target and progress per achievement. Records read before a break are kept.
void GameCenterHelper::initWithCache(DataBuffer* cache) {
    if (!cache) return;
    cache->reset();
    scores_.clear();
    for (std::uint32_t count = cache->readUnsignedInt(); count > 0; --count) {
        const auto record = readRecord<1>(*cache);
        if (!record) break;
        scores_[record->first] = record->second[0];
        PlayerProfile::getInstance()->setScoreTable(record->first, int(record->second[0]));
    }
    achievements_.clear();
    for (std::uint32_t count = cache->readUnsignedInt(); count > 0; --count) {
        const auto record = readRecord<2>(*cache);
        if (!record) break;
        const auto& [id, numbers] = *record;
        achievements_[id] = {numbers[0], numbers[1]};
        // AchievementSystem is addressed by key, but the cache holds ids, so the key is found by
        // comparing ids.
        for (const std::string_view key : gameCenterAchievementKeys)
            if (playGamesId(key) == id)
                AchievementSystem::getInstance()->UpdateVariableByGCValue(std::string(key), int(numbers[1]));
    }
}

// The import comes first because it puts its scores into the profile, from which readScores() then
// reads. If saving fails, the file stays and is imported again next time.
void GameCenterHelper::LoadData() {
    if (const auto cache = getCacheData()) {
        initWithCache(cache.get());
        // The file can be removed once its scores are in the saved game.
        if (PlayerProfile::getInstance()->Save(false)) engine::files.remove(engine::files.writableFolder() + cacheFile);
    }
    readScores();
}

void GameCenterHelper::readScores() {
    for (const std::string_view leaderboard : leaderboards) {
        const std::string id = playGamesId(leaderboard);
        scores_[id] = std::uint32_t(PlayerProfile::getInstance()->getScoreTable(id));
    }
}
