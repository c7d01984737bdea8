// The remote control of the broadcast: pause, next story, end. A touch on the screen shows the buttons, which hide by
// themselves unless the broadcast is paused.
#pragma once

#include <functional>

#include "Engine/Nodes/Node.h"
#include "Widgets/AdvButton.h"

class NewsControls : public engine::Node {
public:
    struct Actions {
        std::function<void(bool paused)> pause;
        std::function<void()> next, skip;
    };

    static NewsControls* create(Actions actions);
    bool init(Actions actions);
    using Node::init;

    void appear();

private:
    AdvButton* addButton(const std::string& picture, int place, std::function<void()> tapped);
    void setPaused(bool paused);
    void goAfter(float seconds);

    Actions actions_;
    AdvButton* pause_ = nullptr;
    AdvButton* next_ = nullptr;
    bool paused_ = false;
};
