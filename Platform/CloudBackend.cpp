/*
 * Keeps accounts in one file and answers logins and changes from it. Each operation loads the
 * whole file, changes its own copy and saves that, so leaving early keeps nothing of a change.
 * login() picks the account, and its answer sets current_, which updateData() and setDisplayName()
 * then work on. Answers go through answer(), which posts them to the stage or holds them back.
 */
#include "Platform/CloudBackend.h"

#include <utility>

#include "Engine/Base/Hash.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Platform/Packet.h"

namespace platform {

CloudBackend& cloudBackend = *new CloudBackend;

namespace {

constexpr std::size_t longestValue = 10000;  // bytes; the cloud refuses longer values
constexpr std::uint32_t fileVersion = 1;

std::string path() {
    return engine::files.writableFolder() + "cloud.bin";
}

}  // namespace

// What the file holds for one account, after its key: the name, the version, the number of data
// entries, then each key and value. load() and save() must agree on this order.
struct CloudBackend::Account {
    std::string displayName;
    std::uint32_t dataVersion = 0;
    Data data;
};

std::optional<CloudBackend::Accounts> CloudBackend::load() const {
    Accounts accounts;
    if (!engine::files.exists(path())) return accounts;
    const auto bytes = engine::files.read(path());
    if (!bytes) return std::nullopt;
    PacketReader file(*bytes);
    // A file too short for a version reads as 0, so it is turned down as well.
    if (file.number<std::uint32_t>() != fileVersion) {
        engine::Log::error("cloud", "%s is no file of accounts", path().c_str());
        return std::nullopt;
    }
    while (file.left() > 0) {
        Account& account = accounts[file.text()];
        account.displayName = file.text();
        account.dataVersion = file.number<std::uint32_t>();
        // The check of left() ends the loop when the file is cut short, however large the count
        // claims to be.
        for (auto count = file.number<std::uint32_t>(); count > 0 && file.left() > 0; --count) {
            const std::string key = file.text();
            account.data[key] = file.text();
        }
    }
    return accounts;
}

bool CloudBackend::save(const Accounts& accounts) const {
    PacketWriter file;
    file.number(fileVersion);
    for (const auto& [key, account] : accounts) {
        file.text(key).text(account.displayName).number(account.dataVersion);
        file.number(std::uint32_t(account.data.size()));
        for (const auto& [name, value] : account.data) file.text(name).text(value);
    }
    return engine::files.write(path(), file.bytes);
}

void CloudBackend::answer(std::function<void()> function) {
    if (holding_)
        held_.push_back(std::move(function));
    else
        engine::stage.post(std::move(function));
}

void CloudBackend::holdAnswers(bool hold) {
    holding_ = hold;
    if (hold) return;
    for (auto& function : std::exchange(held_, {})) engine::stage.post(std::move(function));
}

void CloudBackend::login(const std::string& authCode, bool createAccount, LoggedIn loggedIn, Failed failed) {
    const std::string key = titleId_ + "/" + authCode;
    const auto loaded = load();
    Accounts accounts = loaded.value_or(Accounts());
    const bool isNew = !accounts.contains(key);
    std::string error = error_;
    // The first error found stays. An unreadable file must stop the login here, before the save
    // below could replace it with an almost empty one.
    if (error.empty() && !loaded) error = "the accounts can't be read";
    if (error.empty() && authCode.empty()) error = "no player's code";
    if (error.empty() && isNew && !createAccount) error = "no such account";
    if (error.empty() && isNew) {
        accounts[key].dataVersion = 0;
        if (!save(accounts)) error = "the account can't be kept";
    }
    if (!error.empty()) {
        answer([failed, error] {
            if (failed) failed(error);
        });
        return;
    }
    const Account& account = accounts[key];
    const Login login{engine::hashText(key), isNew, account.displayName, account.data, account.dataVersion};
    // The account becomes current only when the answer arrives. Until then changes go to the
    // account before it, and if the answer is dropped, this login never takes effect.
    answer([this, key, loggedIn, login] {
        current_ = key;
        if (loggedIn) loggedIn(login);
    });
}

void CloudBackend::updateData(const Data& values, const std::vector<std::string>& removed, Updated updated) {
    // An unreadable file gives an empty map, so the search fails and the function returns before
    // it can save over the file.
    Accounts accounts = load().value_or(Accounts());
    const auto found = accounts.find(current_);
    if (!error_.empty() || found == accounts.end()) return;
    Account& account = found->second;
    // Removal comes first: a key that is both removed and set ends up with its new value.
    for (const std::string& key : removed) account.data.erase(key);
    for (const auto& [key, value] : values) {
        // One value that is too long discards the whole update, including the removals, because
        // only the local copy has changed so far.
        if (value.size() > longestValue) {
            engine::Log::error("cloud", "%s is too long: %zu bytes", key.c_str(), value.size());
            return;
        }
        account.data[key] = value;
    }
    const std::uint32_t version = ++account.dataVersion;
    if (!save(accounts)) return;
    answer([updated, version] {
        if (updated) updated(version);
    });
}

void CloudBackend::setDisplayName(const std::string& name) {
    Accounts accounts = load().value_or(Accounts());
    const auto found = accounts.find(current_);
    if (!error_.empty() || found == accounts.end()) return;
    found->second.displayName = name;
    save(accounts);
}

}  // namespace platform
