// How the story of chapter 3, the pizza convention, goes on from one day to the next.
//
// Its steps, as the profile counts them (`Chapter3Progress`), one a day but where they wait:
//
//    1        three days after Zovozazizo's gift
//    2, 3     DoRere is announced, then brings the warmer: deliveries begin
//    4, 5     PizzaCon invites; its attendees and judges begin to visit
//    6 to 8   shrimps are for sale; 7 waits until the player has them
//    9        waits for rank 20, a place nearer each night
//   10, 11    Zez looks in; the farmer sells corn and chicken
//   12 to 17  13 waits until one of them has been bought; 14, 15 with corn, 16, 17 with chicken alone
//   18 to 20  the athlete's strict order; 19: once more, the first went wrong; 20: he was content
//   21        waits for rank 10 in the same way
//   22 to 25  Zez dares the player; 23: the cook-off; 24: its result
//   26 to 28  the convention: good days raise the rank (there is no 29)
//   30        the eve of the last competition, for those of rank 1 and 2
//   31        six judges in one day
//   32, 33    the result; afterwards days are like any other
#pragma once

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
