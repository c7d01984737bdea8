#include "Content/Chapter3Story.h"

#include <algorithm>

namespace {

// Some places up the leaderboard, but never above a floor, and never down.
int risen(int rank, int places, int floor) {
    return std::min(rank, std::max(rank - places, floor));
}

constexpr float scoreOfGoodDay = 90;

}  // namespace

Chapter3Step nextChapter3Step(const Chapter3Day& day) {
    Chapter3Step step;
    step.progress = day.progress;
    step.rank = day.rank;
    // Judges lift good bakers. All others climb by a place a night, so that the story goes on for them, too.
    const auto waitForRank = [&](int rank, int next) {
        if (day.rank <= rank)
            step.progress = next;
        else
            step.rank = day.rank - 1;
    };
    switch (day.progress) {
        case 1:
        case 2:
        case 3:
        case 4:
        case 5:
        case 8:
        case 10:
        case 14:
        case 16:
        case 20:
        case 22:
        case 24:
        case 25:
        case 31:
        case 32:
            step.progress = day.progress + 1;
            break;
        case 6:
            step.progress = 7;
            step.offersShrimp = true;
            break;
        case 7:
            // Not "bought today": whoever has shrimps already can't buy any, and the story would wait for ever.
            if (day.shrimpAvailable) step.progress = 8;
            break;
        case 9:
            waitForRank(20, 10);
            break;
        case 11:
            step.progress = 12;
            step.offersCornAndChicken = true;
            break;
        case 12:
            step.progress = day.chickenAvailable ? 16 : day.cornAvailable ? 14 : 13;
            break;
        case 15:
            step.progress = day.chickenAvailable ? 18 : 13;
            break;
        case 17:
            step.progress = day.cornAvailable ? 18 : 13;
            break;
        case 18:
            step.progress = day.fitnessGuyFailed ? 19 : 20;
            if (!day.fitnessGuyFailed) step.rank = risen(day.rank, 8, 10);
            break;
        case 19:
            step.progress = day.fitnessGuyFailed ? 21 : 20;
            if (!day.fitnessGuyFailed) step.rank = risen(day.rank, 6, 10);
            break;
        case 21:
            waitForRank(10, 22);
            break;
        case 23:
            step.progress = 24;
            if (day.cookOffTie) step.rank = std::min(day.rank, 2);
            break;
        case 26:
        case 27:
        case 28:
            step.progress = day.progress == 28 ? 30 : day.progress + 1;
            if (day.todaysAverageScore >= scoreOfGoodDay) step.rank = risen(day.rank, 3, 2);
            break;
        case 30:
            step.progress = 31;
            step.judgesChange = true;
            break;
        default:
            break;  // 13 waits for a topping to be bought
    }
    return step;
}
