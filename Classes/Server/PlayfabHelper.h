// Keeps the saved game in the cloud. After every Play Games sign-in the cloud's copy and the game on this device are
// compared: one wins, or the player has to choose. From then on the newest save is uploaded, at most every 15 seconds.
//
// The game on this device is replaced only on the splash screen and on the title (see GameSwap.h).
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
    // The cloud's copy: the player sees the day and the funds when he has to choose.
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
    // Call it when the player comes back: he may have played on another device. No save is uploaded until the cloud has
    // answered again.
    void forgetAnswer();

    // Takes the newest save, to be uploaded.
    void syncData(const DataBuffer& save) override;
    // Call it once a frame.
    void update();

    // True: the cloud's copy is newer, but the running game has come further, so the player has to choose.
    bool hasConflict() const { return state == State::asking; }
    SaveDataInto getRemoteDataInfo() const { return remoteInfo; }
    void solveConflict(bool takeRemote);
    void setDisplayName(const std::string& name);
    // Call it when the player has opted out: deletes his copy at once, or as soon as he signs in again.
    void removeCopy();
    // True: the cloud's copy has come and waits for the title, where it may replace the running game. Days played until
    // then may be lost.
    bool awaitsTitle() const { return state == State::answered; }
    void onTitleShown() { ProcessRemoteData(); }

    // What the popup for received money shows.
    static BoughtMoneyInfo lastBoughtMoneyPack;

private:
    using Login = platform::CloudBackend::Login;

    // How far this device and the cloud have got in agreeing on one game.
    enum class State {
        apart,     // nobody has signed in, or the cloud hasn't answered the player yet
        outdated,  // the cloud's answer is too old: the next save asks for a new one
        asked,     // the cloud was asked again, and saves wait for its answer
        answered,  // the cloud's copy has come, but it hasn't been decided yet which game wins
        asking,    // the player has to decide
        inStep     // new saves are uploaded
    };
    void enter(State next);

    PlayfabHelper();
    void LoginWithPlayFab();
    void OnLoginSuccess(const Login& answer);
    void OnLoginFail(const std::string& error);
    void ProcessRemoteData();
    bool isSomebodyElses(const PlayerProfile& profile) const;
    bool comesAfter(const PlayerProfile& game, const DataBuffer& copy) const;
    // The cloud's copy. `progress` is null when there is no copy, or only a damaged one.
    StoredGame getCopy() const;
    GamesAtHand compare(const StoredGame& copy, const StoredGame& kept) const;
    // Decides which game goes on.
    void ProcessSyncData(const StoredGame& copy);
    void ApplyRemoteData(const StoredGame& game);
    void correctDisplayName();
    // Uploads the running game, which counts as newer than the cloud's copy from now on.
    void uploadOurs();
    void keepOurs(bool upload);  // the running game goes on, and belongs to `player`
    // Deletes what the cloud keeps for the account that has logged in.
    void eraseAccount();
    // False for 15 seconds after an upload or a failed login: the title may save the game then, and without this pause
    // that would log in again.
    bool mayCall() const;
    // False: there was nothing to send, or it isn't time yet.
    bool upload();
    void OnGeneralDataUpdated(std::uint32_t version, std::uint32_t checksum);

    State state = State::apart;
    std::string player;           // who has signed in last
    bool hasLoginFailed = false;  // only in State::apart: the next save will try to sign in again
    int absences = 0;             // how often the player has been away: answers requested before that are ignored
    bool isOldQuestion = false;   // the player was away while he was being asked which game goes on
    Login login;                  // the cloud's last answer to `player`
    SaveDataInto remoteInfo;
    std::unique_ptr<DataBuffer> pendingUpload;  // the newest save that the cloud doesn't have yet
    std::int64_t lastCallTime = 0;
};
