// The buttons that the shop's menu unfolds by day: settings, the picture wall of famous people, recipes, decoration,
// the camera and the way back to the title. A button with new people or recipes wears a mark, and so does the menu.
#pragma once

#include <functional>

#include "Engine/Nodes/Node.h"

class AdvButton;
class CounterHud;

class DayMenu : public engine::Node {
public:
    struct Screen {
        std::function<engine::Node*()> backdrop;  // makes a screenshot to show behind the page that opens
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
