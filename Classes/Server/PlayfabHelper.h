// The saved game in the cloud. After every Play Games sign-in the cloud's copy and the game on this device are
// compared: one of them wins, or the player is asked. From then on the newest save goes up, at most every 15 seconds.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "Platform/CloudBackend.h"
#include "Profile/KeyValueStorage.h"
#include "Shell/GameCenter.h"

class PlayfabHelper : public GameCenter::GameCenterListener, public lanternwise::CloudSave {
public:
    // The cloud's copy, as the question to the player shows it.
    struct SaveDataInto {
        int day = 0;
        std::uint32_t revision = 0;
        int funds = 0;  // cents
        std::string displayName;
    };
    struct BoughtMoneyInfo {
        int amount = 0;
        std::string currency;
    };

    static PlayfabHelper* getInstance();

    void onGameCenterLoggedIn() override;
    void onGameCenterLoggedOut() override {}

    // The newest save, to be uploaded.
    void syncData(const DataBuffer& save) override;
    // Once a frame.
    void update();

    // Both saves have something that the other lacks: the player has to choose.
    bool hasConflict() const { return conflictPending; }
    SaveDataInto getRemoteDataInfo() const { return remoteInfo; }
    void solveConflict(bool takeRemote);
    void setDisplayName(const std::string& name);
    // An answer that came during a business day waits until then.
    void onTitleShown();

    // What the box for received money tells.
    static BoughtMoneyInfo lastBoughtMoneyPack;

private:
    using Login = platform::CloudBackend::Login;

    PlayfabHelper();
    void LoginWithPlayFab();
    void OnLoginSuccess(const Login& login);
    void OnLoginFail(const std::string& error);
    void onRegistered();
    void ProcessRemoteData(const Login& login);
    void ProcessSyncData();
    void ApplyRemoteData();
    void OnGeneralDataUpdated(std::uint32_t version);
    // Our save stays; the account is his from now on.
    void keepLocalSave();
    void tellAccount();
    void finishSync();

    bool loggedIn = false;
    bool uploadsEnabled = false;  // once it is clear which save wins
    bool conflictPending = false;
    bool forceReload = false;  // another account than last time: its game wins
    std::int64_t lastUploadTime = 0;
    std::unique_ptr<DataBuffer> pendingUpload;
    std::unique_ptr<DataBuffer> remoteProgress, remoteAchievements, remoteReviews;
    SaveDataInto remoteInfo;
    std::string playfabId;
    std::string player;  // who has signed in last
    std::optional<Login> waitingLogin;
};
