// How the story of chapter 3, the pizza convention, goes on from one day to the next.
#pragma once

// What the next step depends on.
struct Chapter3Day {
    int progress = 0;
    int rank = 30;  // the smaller, the better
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
