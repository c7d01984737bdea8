// Remembers the last known leaderboard scores and achievement progress, so nothing is lost while the player isn't
// signed in. The scores are saved in the profile.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>

class DataBuffer;

class GameCenterHelper {
public:
    static GameCenterHelper* getInstance();
    virtual ~GameCenterHelper() = default;

    void IncrementScore(const std::string& leaderboard, std::uint32_t amount);
    // Submits the score only if it beats the last known one.
    void AddScore(const std::string& leaderboard, std::uint32_t value);
    void PostAchievement(const std::string& id, std::uint32_t target, std::uint32_t progress);
    void IncrementAchievement(const std::string& id, std::uint32_t target, std::uint32_t increment);
    void onAchievementsReceived(const std::map<std::string, bool>& unlocked);

    // Imports the cache file of an older version, if there still is one, and then reads the profile's scores.
    void LoadData();
    void SaveData();
    // Reads the scores from the saved game that is being played.
    void readScores();
    std::unique_ptr<DataBuffer> getCacheData();
    // Reads as many complete records as there are.
    void initWithCache(DataBuffer* cache);

    std::uint32_t score(const std::string& leaderboard) const;
    // Target and progress.
    std::pair<std::uint32_t, std::uint32_t> achievement(const std::string& id) const;

private:
    GameCenterHelper();
    void store(const std::string& id, std::uint32_t target, std::uint32_t progress);
    void report(const std::string& id) const;

    std::map<std::string, std::uint32_t> scores_;
    std::map<std::string, std::pair<std::uint32_t, std::uint32_t>> achievements_;
};
