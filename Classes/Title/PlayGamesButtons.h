// Buttons for Play Games: one for signing in, or, once signed in, two for leaderboards and achievements.
#pragma once

#include <vector>

#include "Engine/Nodes/Layer.h"
#include "Shell/GameCenter.h"
#include "Widgets/AdvButton.h"

class PlayGamesButtons : public engine::Layer, public GameCenter::GameCenterListener {
public:
    // `lowest`: how high the lowest button stands. On screens with a notch the buttons hang from the upper edge
    // instead. Hidden until show().
    static PlayGamesButtons* create(float lowest);
    bool init(float lowest);
    using Layer::init;

    void show();

    void onGameCenterLoggedIn() override;
    void onGameCenterLoggedOut() override;
    void onUserActionNeeded() override;

private:
    // Null in the build for a store without Play Games.
    AdvButton* signIn_ = nullptr;
    AdvButton* leaderboard_ = nullptr;
    AdvButton* achievements_ = nullptr;

    struct Place {
        engine::Vec2 home, outside;
    };
    Place placeOf(const AdvButton* button) const;
    // `going` slide out over the edge of the screen, then `coming` slide in.
    void change(const std::vector<AdvButton*>& going, const std::vector<AdvButton*>& coming);

    float lowest_ = 0;
    bool signedIn_ = false;  // true: the buttons are those of a signed-in player
};
