// How long a day is, what it costs and what can go wrong: the numbers that a designer tunes.
#pragma once

#include <algorithm>
#include <cstdint>

namespace tuning {

constexpr int doughPrice = 700;  // what a customer pays, in cents
constexpr int doughCost = 400;   // what it costs the shop
constexpr int pestControlFine = 3000;
constexpr float patienceSeconds = 120;
constexpr float happyPatienceSeconds = 138;

// A player who comes back after more than three days, to a new version of the game, gets better tips for half an hour.
constexpr int extraTipsPercent = 50;
constexpr std::int64_t extraTipsSeconds = 30 * 60;

// In chapter 1 it rains on fixed days, later by chance.
constexpr bool rainsInChapter1(int day) {
    return day == 16 || day == 19 || day == 20 || (day >= 25 && day <= 27);
}
constexpr std::uint32_t rainChance = 15;  // in a hundred

constexpr float businessDaySeconds(int day, bool longerDays) {
    const int growth = std::min(day, 30) * 233 / 30;
    return float(std::clamp(114 + 2 * growth, 180, 420) + (longerDays ? 60 : 0));
}

// Wear, by days since the last repair.
constexpr int ovenHealth(int days) {
    days = std::clamp(days, 1, 11);
    return days <= 2 ? 100 : 120 - 10 * days;
}
constexpr float ovenSpeed(int days, bool oiled) {
    constexpr float speeds[] = {1.0f, 1.0f, 0.95f, 0.89f, 0.84f, 0.77f, 0.71f, 0.63f, 0.55f, 0.45f, 0.32f};
    days = std::clamp(days, 1, 11);
    return oiled ? (days >= 6 ? 1.0f : 1.2f) : speeds[days - 1];
}
constexpr int warmerHealth(int days) {
    return 4 - std::clamp(days, 0, 8) / 2;
}

// From day 33 on pests may come in every second week, unless the shop was sprayed in the last seven days.
constexpr float infestationChance(int day, int lastSprayDay) {
    constexpr float chances[] = {0.1f, 0.25f, 0.35f, 0.45f, 0.65f, 0.75f, 0.0f};
    if (day < 33 || day - lastSprayDay < 7) return 0;
    const int place = (day - 33) % 14;
    return place < 7 ? chances[place] : 0;
}

// The locks hold up to a certain day, up to a later one with one repair, and for ever with two.
constexpr float breakInChance(int day, int lockRepairs) {
    constexpr float chances[] = {0.1f, 0.25f, 0.5f, 0.75f, 1.0f};
    if (lockRepairs >= 2) return 0;
    const int late = day - (lockRepairs < 1 ? 11 : 22);
    return late < 1 ? 0 : chances[std::min(late, 5) - 1];
}

constexpr int rent(int day, int overallRating) {
    constexpr int rents[] = {1500, 1250, 1000, 750, 500};
    return day <= 33 ? 1000 : rents[std::clamp(overallRating, 1, 5) - 1];
}

constexpr float ratingBooster(int rating) {
    return rating >= 1 && rating <= 4 ? float(5 - rating) * 2.5f : 0;
}

}  // namespace tuning
