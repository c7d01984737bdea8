// How a night in the castle stands: guests, failures, what was bought and what follows when somebody has left. It knows
// no screen.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Server/EventMessages.h"

enum class AfterGuest { encouragement, outOfCoins, remark, pumpkin, nextGuest, closingVisit };
enum class CastleBooster { chalice, potion, spellbook };

constexpr char castleHost[] = "Dracula";  // he is no guest

class CastleNight {
public:
    enum class Result : std::uint32_t { won = 1, lost = 2 };

    CastleNight() = default;
    CastleNight(int guests, std::int64_t begin);

    // --- Guests
    // Below 90 the night has failed, unless the host himself has eaten it. `slot`: of the plan, from 1.
    void noteScore(const std::string& name, float score, int slot);
    void fail() { failed_ = true; }
    void guestLeft(const std::string& name, bool served);
    // Asked again after each of them. A guest gets each at most once.
    AfterGuest next(int coins, bool planIsOver);
    // What the host says about him; empty: nothing.
    std::string remark() const;
    int served() const { return served_; }
    int pumpkins() const { return pumpkins_; }  // that are lit

    // --- The clock: from 0 to 6 in as many steps as there are guests.
    float elapsedShare() const;
    std::string time() const;  // in quarters: "2:45"
    void jumpTo(float share) { gone_ = share * float(guests_); }

    // --- Going on after a failure
    // How often it was offered before.
    int offerContinue() { return continues_++; }
    void noteContinue(int slot);

    // --- Boosters last for the night.
    // False: it has it already.
    bool add(CastleBooster booster);
    bool has(CastleBooster booster) const { return boosters_ & 1u << unsigned(booster); }

    // The record for the statistics. Nothing when the night has ended before.
    std::optional<EventStatsInfo> end(Result result, std::int64_t time);
    bool hasEnded() const { return record_.value2 != 0; }

private:
    int guests_ = 0;
    float gone_ = 0;  // a whole number, but for a clock that was set
    int served_ = 0, pumpkins_ = 0, continues_ = 0;
    std::string guest_;  // the last who left, until something has followed
    bool failed_ = false, justLeft_ = false;
    unsigned boosters_ = 0;  // a bit for each
    EventStatsInfo record_;
};
