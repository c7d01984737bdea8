// What a visit to the title does to the saved game, before anything of it is shown.
#pragma once

struct Homecoming {
    enum class WinterNotice { none, coming, begun };

    bool firstRun = false;     // nobody has seen the opening to its end
    bool asksForAge = false;   // a new player hasn't told it yet
    bool justInvited = false;  // to the castle, on the day before
    // Popups that greet him.
    bool updateGift = false;
    bool valentineGift = false;
    WinterNotice winterNotice = WinterNotice::none;
};

// Mends what older versions left behind, and saves. Its answers hold for this visit only.
Homecoming comeHome();
