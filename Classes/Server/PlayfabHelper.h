// The saved game in the cloud. After every Play Games sign-in the cloud's copy and the game on this device are
// compared: one of them wins, or the player is asked. From then on the newest save goes up, at most every 15 seconds.
//
// The game on this device is replaced only where a GameSwap stands, and never during a business day.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "Platform/CloudBackend.h"
#include "Profile/KeyValueStorage.h"
#include "Shell/GameCenter.h"

class PlayerProfile;
struct GamesAtHand;
struct StoredGame;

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
    // While the game was put away another device may have played on: saves wait until the cloud has answered anew.
    void forgetAnswer();

    // The newest save, to be uploaded.
    void syncData(const DataBuffer& save) override;
    // Once a frame.
    void update();

    // Both saves have something that the other lacks: the player has to choose.
    bool hasConflict() const { return state == State::asking; }
    SaveDataInto getRemoteDataInfo() const { return remoteInfo; }
    void solveConflict(bool takeRemote);
    void setDisplayName(const std::string& name);
    // The player has opted out: his copy goes at once, or as soon as he signs in again.
    void removeCopy();
    // An answer that would have replaced the game elsewhere waits for the title. Until then days may be played in vain.
    bool awaitsTitle() const { return state == State::answered; }
    void onTitleShown() { ProcessRemoteData(); }

    // What the box for received money tells.
    static BoughtMoneyInfo lastBoughtMoneyPack;

private:
    using Login = platform::CloudBackend::Login;

    // How far this device and the cloud have got with each other.
    enum class State {
        apart,     // nobody has signed in, or the cloud hasn't answered him yet
        outdated,  // it has answered too long ago: the next save asks it again
        asked,     // again, and saves wait for the answer
        answered,  // the copy has come, but it hasn't been decided yet which game wins
        asking,    // the player has to decide
        inStep     // every save goes up
    };
    void enter(State next);

    PlayfabHelper();
    void LoginWithPlayFab();
    void OnLoginSuccess(const Login& answer);
    void OnLoginFail(const std::string& error);
    void ProcessRemoteData();
    bool isSomebodyElses(const PlayerProfile& profile) const;
    bool comesAfter(const PlayerProfile& game, const DataBuffer& copy) const;
    // Without progress when there is none, or a damaged one.
    StoredGame getCopy() const;
    GamesAtHand compare(const StoredGame& copy, const StoredGame& kept) const;
    // Decides which game goes on.
    void ProcessSyncData(const StoredGame& copy);
    void ApplyRemoteData(const StoredGame& game);
    void correctDisplayName();
    // Ours counts as the newer one from now on.
    void uploadOurs();
    void keepOurs(bool upload);
    // Of the account that has logged in.
    void eraseAccount();
    // Not at once after an upload, nor after a login that failed: the title saves when it hears of that.
    bool mayCall() const;
    // False: there was nothing to send, or it isn't time yet.
    bool upload();
    void OnGeneralDataUpdated(std::uint32_t version, std::uint32_t checksum);

    State state = State::apart;
    std::string player;           // who has signed in last
    bool hasLoginFailed = false;  // while apart: the next save signs in again, once
    int absences = 0;             // what was asked before the last one is answered too late
    bool isOldQuestion = false;   // the player was away while it was open
    Login login;                  // the cloud's last answer to him
    SaveDataInto remoteInfo;
    std::unique_ptr<DataBuffer> pendingUpload;  // the newest save that the cloud doesn't have yet
    std::int64_t lastCallTime = 0;
};
