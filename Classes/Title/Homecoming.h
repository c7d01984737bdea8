// What a visit to the title does to the saved game, before the title is shown.
#pragma once

struct Homecoming {
    bool firstRun = false;     // the player hasn't seen the opening to its end yet
    bool asksForAge = false;   // a new player hasn't told his age yet
    bool justInvited = false;  // the player has accepted the castle's invitation since he last saw the title
    bool updateGift = false;
};

// Call it when the game starts, before the running version is saved. The first title then still knows which version was
// played before.
void rememberVersion();

// Repairs what older versions did wrong in the saved game, and saves it. The result holds for this visit only.
Homecoming comeHome();

// What the season has for the player now. Each gift or notice comes only once.
struct SeasonsGreeting {
    bool valentineGift = false;
    bool winterNotice = false;
};
SeasonsGreeting giveSeasonsGreeting();
