// The night's upper edge: which night it is, or the way back, then the collection of special customers, coins, money
// and the menu.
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

    // Between the clock and the meters.
    NotificationPopup::Host::Room roomForNotice() const { return room_; }

private:
    float addPictureWall(engine::Vec2 corner);  // returns its left edge

    NotificationPopup::Host::Room room_;
};
