// What the menu of the day unfolds: settings, the people the player has met, recipes, decoration, the camera and the
// way home. New people and recipes wear a mark, and so does the menu.
#pragma once

#include <functional>

#include "Engine/Nodes/Node.h"

class AdvButton;
class CounterHud;

class DayMenu : public engine::Node {
public:
    struct Screen {
        std::function<engine::Node*()> backdrop;  // a screenshot to lie behind pages
        std::function<void()> takePhoto, quit;
    };
    // Adds itself to the HUD.
    static DayMenu* create(CounterHud* hud, Screen screen);
    bool init(CounterHud* hud, Screen screen);
    using Node::init;

    // Shows the picture wall's button once a famous person has been met.
    void updateCollection();
    // Null for young players: they share no photos.
    AdvButton* camera() const { return camera_; }

private:
    void updateMarks();

    CounterHud* hud_ = nullptr;
    AdvButton* collection_ = nullptr;
    AdvButton* recipes_ = nullptr;
    AdvButton* camera_ = nullptr;
};
