// What a visit to the title does to the saved game, before the title is shown.
#pragma once

struct Homecoming {
    bool firstRun = false;     // nobody has seen the opening to its end
    bool asksForAge = false;   // a new player hasn't told it yet
    bool justInvited = false;  // invited to the castle on the day before
    bool updateGift = false;
};

// Call it when the game starts, before the running version is saved: the first title compares it with the version
// played before.
void rememberVersion();

// Mends what older versions left behind, and saves. What it returns holds for this visit only.
Homecoming comeHome();

// What the season has for the player now. Each gift or notice comes only once.
struct SeasonsGreeting {
    bool valentineGift = false;
    bool winterNotice = false;
};
SeasonsGreeting giveSeasonsGreeting();
