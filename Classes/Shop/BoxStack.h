// The boxes of an order: they come up on the counter, and the player drags them onto the customer.
#pragma once

#include <functional>
#include <vector>

#include "Engine/Nodes/Sprite.h"

class BoxStack : public engine::Node {
public:
    // `counter` is the size of the counter. The sheet with the boxes' pictures must be loaded already.
    static BoxStack* create(engine::Size counter);
    bool init(engine::Size counter);
    using Node::init;

    void show(int count, bool delivery);
    void hide();
    void slideBack();
    // Call it after the sheet has changed.
    void refreshPictures();

    const std::vector<engine::Sprite*>& boxes() const { return boxes_; }
    engine::Vec2 restPlace() const { return rest_; }
    // True if a box lies at this point, or will lie there once the boxes have come up. Always false without boxes.
    bool willRestAt(engine::Vec2 worldPoint) const;
    // `dropped` is called when the player lets go of the boxes, with the places of the lowest and the uppermost one,
    // hidden or not (in world space). If `dropped` returns false, the boxes slide back.
    void whenDropped(std::function<bool(const engine::Rect&, const engine::Rect&)> dropped) {
        dropped_ = std::move(dropped);
    }
    // Called when the player only taps the boxes: he may not know that he can drag them.
    void whenTapped(std::function<void()> tapped) { tapped_ = std::move(tapped); }

private:
    bool grab(const engine::Touch& touch);
    void drag(const engine::Touch& touch);
    void drop();

    std::vector<engine::Sprite*> boxes_;
    engine::Vec2 rest_, start_;
    bool there_ = false;  // false as soon as the boxes begin to fade out
    bool dragging_ = false;
    std::function<bool(const engine::Rect&, const engine::Rect&)> dropped_;
    std::function<void()> tapped_;
};
