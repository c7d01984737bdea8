// The bar along the top of the night's screen, from left to right: the clock card, or a back button; the picture wall
// of famous customers; coins, money and the menu.
#pragma once

#include <functional>

#include "Engine/Nodes/Node.h"
#include "NightShop/Night.h"
#include "Widgets/NotificationPopup.h"

class NightHud : public engine::Node {
public:
    // `back`: called by the back button of the decoration menu.
    static NightHud* create(const Night& night, std::function<void()> back);
    bool init(const Night& night, std::function<void()> back);
    using Node::init;

    // In the top bar, or at the lower edge if the bar is too full.
    NotificationPopup::Host::Room roomForNotice() const { return room_; }

private:
    float addPictureWall(engine::Vec2 corner);  // returns its left edge

    NotificationPopup::Host::Room room_;
};
