/*
 * Decides what follows when a guest has left and gathers the figures of the night. noteScore() and
 * guestLeft() set flags that next() uses up, so each consequence comes once and in a fixed order:
 * failure, debts, remark, pumpkin. Scores, purchases and times collect in record_, which end()
 * hands out a single time.
 */
#include "Castle/CastleNight.h"

#include <algorithm>
#include <utility>

#include "Engine/System/Random.h"

namespace {

constexpr std::uint32_t castleEvent = 1;
constexpr float lowestScore = 90;
constexpr float hours = 6;
constexpr std::uint32_t remarkChance = 6;  // times in 10

constexpr std::pair<const char*, const char*> remarks[] = {
    {"Werewolf", "dracula_after_werewolf"}, {"Skeleton", "dracula_after_skeleton"},
    {"BatCat", "dracula_after_cat"},        {"Witch", "dracula_after_witch"},
    {"Zombie", "dracula_after_zombie"},     {"Monster Frankenstein", "dracula_after_frankenstein"}};

// Indexed by the value of CastleBooster, so the order must follow the enum.
constexpr const char* boosterNames[] = {"TIPS_JAR", "MOONLIGHT_POTION", "OMNI_AUTO_BUDDY"};

void append(std::string& list, const std::string& separator, const std::string& word) {
    list += (list.empty() ? "" : separator) + word;
}

}  // namespace

CastleNight::CastleNight(int guests, std::int64_t begin) : guests_(guests) {
    record_.value1 = castleEvent;
    record_.value3 = std::uint32_t(begin);
}

// ======== Guests

void CastleNight::noteScore(const std::string& name, float score, int slot) {
    if (slot >= 1) {
        // Grows the list to the guest's slot and leaves 0 for slots without a score. Slots must
        // come in rising order, as a lower one would cut off those after it.
        record_.values.resize(std::size_t(slot));
        record_.values.back() = std::uint32_t(score + 0.5f);
    }
    // The unrounded score decides: 89.6 is recorded as 90 and still fails.
    if (name != castleHost && score < lowestScore) failed_ = true;
}

void CastleNight::guestLeft(const std::string& name, bool served) {
    guest_ = name;
    justLeft_ = true;
    if (name == castleHost) return;
    ++gone_;
    if (served)
        ++served_;
    else
        failed_ = true;
}

AfterGuest CastleNight::next(int coins, bool planIsOver) {
    const bool over = planIsOver || gone_ >= float(guests_);
    // Both flags are cleared as they are read, so the next call skips this block and goes on to
    // the pumpkin or the next guest.
    if (std::exchange(justLeft_, false)) {
        if (std::exchange(failed_, false)) return AfterGuest::encouragement;
        if (coins < 0) return AfterGuest::outOfCoins;
        if (!over && !remark().empty() && engine::randomBelow(10) < remarkChance) return AfterGuest::remark;
    }
    if (pumpkins_ != served_) {
        pumpkins_ = served_;
        return AfterGuest::pumpkin;
    }
    return over ? AfterGuest::closingVisit : AfterGuest::nextGuest;
}

std::string CastleNight::remark() const {
    for (const auto& [name, line] : remarks)
        if (guest_ == name) return line;
    return "";
}

// ======== The clock

float CastleNight::elapsedShare() const {
    return guests_ > 0 ? std::min(1.0f, gone_ / float(guests_)) : 0;
}

std::string CastleNight::time() const {
    // The cut to int rounds down: a share of 0.46 gives 11.04, so 11 quarters or "2:45". At 0.5
    // the minutes are 0, and ":0" makes it "3:00".
    const int quarters = int(elapsedShare() * hours * 4);
    const int minutes = quarters % 4 * 15;
    return std::to_string(quarters / 4) + (minutes ? ":" : ":0") + std::to_string(minutes);
}

// ======== Bought

void CastleNight::noteContinue(int slot) {
    append(record_.text1, ",", std::to_string(slot));
}

bool CastleNight::add(CastleBooster booster) {
    if (has(booster)) return false;
    boosters_ |= 1u << unsigned(booster);
    append(record_.text2, ", ", boosterNames[unsigned(booster)]);
    return true;
}

std::optional<EventStatsInfo> CastleNight::end(Result result, std::int64_t time) {
    if (hasEnded()) return {};
    // Results begin at 1, so any value2 but 0 marks the night as ended.
    record_.value2 = std::uint32_t(result);
    record_.value4 = std::uint32_t(time);
    return record_;
}
