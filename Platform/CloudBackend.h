// Stands in for the cloud that keeps players' saved games. No server is behind it: the accounts lie in a file beside
// the saved game, so they are still there when a desktop player comes back.
//
// Every answer arrives in a later frame, on the main thread.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace platform {

class CloudBackend {
public:
    using Data = std::map<std::string, std::string>;

    struct Login {
        std::string playerId;
        bool isNew = false;  // this login has made the account
        std::string displayName;
        Data data;
        std::uint32_t dataVersion = 0;  // goes up with every change of the data
    };
    using LoggedIn = std::function<void(const Login&)>;
    using Failed = std::function<void(const std::string& error)>;
    using Updated = std::function<void(std::uint32_t dataVersion)>;

    // Sets which game the accounts belong to. Call it before logging in.
    void setTitleId(const std::string& id) { titleId_ = id; }

    // `authCode` is the player's: the same code finds the same account.
    void login(const std::string& authCode, bool createAccount, LoggedIn loggedIn, Failed failed);
    // These two change the account that logged in last. If that fails, `updated` is never called.
    void updateData(const Data& values, const std::vector<std::string>& removed, Updated updated);
    void setDisplayName(const std::string& name);

    // For tests. With an error text every call fails. Answers on hold wait until holdAnswers(false) sends them or
    // loseAnswers() drops them.
    void setError(const std::string& error) { error_ = error; }
    void holdAnswers(bool hold);
    void loseAnswers() { held_.clear(); }

private:
    struct Account;
    using Accounts = std::map<std::string, Account>;  // keyed by title ID and `authCode`
    // Nothing when the file exists but can't be read: it must not be written over.
    std::optional<Accounts> load() const;
    bool save(const Accounts& accounts) const;
    void answer(std::function<void()> function);

    std::string titleId_;
    std::string current_;  // key of the account that has logged in
    std::string error_;
    bool holding_ = false;
    std::vector<std::function<void()>> held_;
};

extern CloudBackend& cloudBackend;

}  // namespace platform
