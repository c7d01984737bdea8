// How the story of chapter 3, the pizza convention, goes on from one day to the next.
#pragma once

#include "Content/Topping.h"

namespace chapter3 {

// The story's steps: one a day, except where the story waits. Saved games keep these numbers (`Chapter3Progress`). The
// numbers rise with the story, because many places ask whether it has reached a certain step.
//
// A new step also needs a case in `nextChapter3Step` that leads on from it. Only the number 29 is free. A new step
// anywhere else moves the next ones up by one, as far as the first free number. `Title/Homecoming.cpp` then has to move
// saved games up with them, each just once, though nothing in a saved game tells yet whether that has been done: a game
// left as it was goes back a day. Don't move later steps down to 29: saved games would skip a day.
enum : int {
    notBegun = 0,
    begins = 1,               // three days after Zovozazizo's gift
    deliveriesAnnounced = 2,  // from that evening on the night shop offers the warmer for free
    deliveriesBegin = 3,      // with DoRere's courier
    invited = 4,              // by PizzaCon, which ranks the town's shops
    attendeesCome = 5,        // the judges follow on the next day
    shrimpAnnounced = 6,      // shrimps are for sale from that evening on
    waitsForShrimp = 7,       // until the player has them
    shrimpOnMenu = 8,         // from now until the chapter ends, the convention's orders come often
    waitsForRank20 = 9,       // the shop climbs by one place a night
    zezLooksIn = 10,          // Zez leads the ranking
    farmerComes = 11,         // corn and chicken are for sale from that evening on
    cornAndChickenForSale = 12,
    waitsForCornOrChicken = 13,
    cornOnMenu = 14,
    cornPraised = 15,  // without chicken the story waits again
    chickenOnMenu = 16,
    chickenPraised = 17,  // without corn the story waits again
    athleteOrders = 18,
    athleteOrdersAgain = 19,  // only if his first order went wrong
    athleteContent = 20,
    waitsForRank10 = 21,
    zezDares = 22,
    cookOff = 23,
    cookOffResult = 24,
    eveOfConvention = 25,
    conventionDay1 = 26,  // good days raise the rank
    conventionDay2 = 27,
    conventionDay3 = 28,  // there is no 29
    eveOfDerovoz = 30,
    derovoz = 31,  // the last competition: all its judges in one day
    derovozResult = 32,
    over = 33,  // every day is an ordinary one again
};

inline bool isConventionOpen(int progress) {
    return progress >= conventionDay1 && progress <= conventionDay3;
}

// The last competition. Each judge gives up to 100 points; a sum above the winning score brings the prize.
inline constexpr int derovozJudges = 6;  // all look different: QuestSystem has exactly this many skins for them
inline constexpr float derovozWinningScore = 550;
// True: this rank may take part in the last competition.
inline bool isContender(int rank) {
    return rank < 3;
}

// The story's step after this topping has been bought: unchanged if the story wasn't waiting for the topping.
int progressWith(Topping bought, int progress);

}  // namespace chapter3

// What the next step depends on.
struct Chapter3Day {
    int progress = 0;
    int rank = 30;  // the smaller, the better
    bool shrimpAvailable = false;
    bool chickenAvailable = false;
    bool cornAvailable = false;
    bool fitnessGuyFailed = false;
    bool cookOffTie = false;
    float todaysAverageScore = 0;
};

struct Chapter3Step {
    int progress = 0;
    int rank = 30;
    bool offersShrimp = false;
    bool offersCornAndChicken = false;
    bool judgesChange = false;
};

Chapter3Step nextChapter3Step(const Chapter3Day& day);
