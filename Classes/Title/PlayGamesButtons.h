// The way to Play Games: a button to sign in, or, once the player has, his leaderboards and achievements.
#pragma once

#include <vector>

#include "Engine/Nodes/Layer.h"
#include "Shell/GameCenter.h"
#include "Widgets/AdvButton.h"

class PlayGamesButtons : public engine::Layer, public GameCenter::GameCenterListener {
public:
    // `lowest`: the place of the lowest button, or of the highest one beside a notch. Hidden until it is shown.
    static PlayGamesButtons* create(float lowest);
    bool init(float lowest);
    using Layer::init;

    void show();

    void onGameCenterLoggedIn() override;
    void onGameCenterLoggedOut() override;
    void onUserActionNeeded() override;

private:
    // Null on the build for the store that has no Play Games.
    AdvButton* signIn_ = nullptr;
    AdvButton* leaderboard_ = nullptr;
    AdvButton* achievements_ = nullptr;

    struct Place {
        engine::Vec2 home, outside;
    };
    Place placeOf(const AdvButton* button) const;
    // Some slide out over the edge of the screen, then the others come in.
    void change(const std::vector<AdvButton*>& going, const std::vector<AdvButton*>& coming);

    float lowest_ = 0;
    bool signedIn_ = false;  // as the buttons tell it
};
