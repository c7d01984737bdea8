// Keeps track of a night in the castle: guests, failures, purchases, and what follows when a guest has left. The screen
// is DraculaCastleLayer's job.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Server/EventMessages.h"

enum class AfterGuest { encouragement, outOfCoins, remark, pumpkin, nextGuest, closingVisit };
enum class CastleBooster { chalice, potion, spellbook };

constexpr char castleHost[] = "Dracula";  // doesn't count as a guest

class CastleNight {
public:
    enum class Result : std::uint32_t { won = 1, lost = 2 };

    CastleNight() = default;
    CastleNight(int guests, std::int64_t begin);

    // --- Guests
    // Notes the score of the guest's pizzas, from 0 to 100. Below 90 the night has failed, unless the host himself has
    // eaten the pizzas. `slot`: the guest's place in the plan, from 1.
    void noteScore(const std::string& name, float score, int slot);
    void fail() { failed_ = true; }
    void guestLeft(const std::string& name, bool served);
    // What comes next. Call it again when that is over: nothing is repeated for the same guest.
    AfterGuest next(int coins, bool planIsOver);
    // What the host says about the guest who has left; empty: nothing.
    std::string remark() const;
    int served() const { return served_; }
    int pumpkins() const { return pumpkins_; }  // how many are lit

    // --- The clock: from 0 to 6, one step for each guest.
    float elapsedShare() const;
    std::string time() const;  // rounded down to a quarter of an hour: "2:45"
    void jumpTo(float share) { gone_ = share * float(guests_); }

    // --- Going on after a failure
    // Counts an offer to go on. Returns how many there were before.
    int offerContinue() { return continues_++; }
    void noteContinue(int slot);

    // --- Boosters: each lasts for the whole night.
    // False: this booster is already in effect.
    bool add(CastleBooster booster);
    bool has(CastleBooster booster) const { return boosters_ & 1u << unsigned(booster); }

    // Ends the night. Returns its record for the statistics, or nothing if the night had ended already.
    std::optional<EventStatsInfo> end(Result result, std::int64_t time);
    bool hasEnded() const { return record_.value2 != 0; }

private:
    int guests_ = 0;
    float gone_ = 0;  // guests who have left; not always a whole number after `jumpTo`
    int served_ = 0, pumpkins_ = 0, continues_ = 0;
    std::string guest_;  // who left last
    bool failed_ = false, justLeft_ = false;
    unsigned boosters_ = 0;  // a bit for each booster
    EventStatsInfo record_;
};
