// What a visit to the title does to the saved game, before anything of it is shown.
#pragma once

struct Homecoming {
    bool firstRun = false;     // nobody has seen the opening to its end
    bool asksForAge = false;   // a new player hasn't told it yet
    bool justInvited = false;  // to the castle, on the day before
    bool updateGift = false;
};

// When the game starts, before anything notes that this version runs: the first title compares with the one before.
void rememberVersion();

// Mends what older versions left behind, and saves. Its answers hold for this visit only.
Homecoming comeHome();

// What the season has for him, each only once.
struct SeasonsGreeting {
    bool valentineGift = false;
    bool winterNotice = false;
};
SeasonsGreeting giveSeasonsGreeting();
