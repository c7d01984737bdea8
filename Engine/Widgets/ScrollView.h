// Shows a part of a larger container. add() puts children into the container, whose origin is its bottom left corner.
//
// The container's y runs from view height - inner height, where the top shows, to 0, where the bottom shows. Its x runs
// from 0, where the left end shows, down to view width - inner width. At first the top left corner shows. When the
// inner size changes, the view stays as far from the top and the left end as before. A drag that starts on a button
// inside becomes a scroll after a short distance, and the button gets "cancelled".
#pragma once

#include "Engine/Widgets/Panel.h"

namespace engine {

class ScrollView : public Panel {
public:
    enum class Direction { vertical, horizontal };
    // "Scrolling" only while a finger drags; "moved" at every change of the container's place.
    enum class Report { scrolling, moved };

    static ScrollView* create(Size size = {}, Direction direction = Direction::vertical);
    bool init(Size size, Direction direction);
    using Panel::init;

    Node* container() const;
    Size innerSize() const;
    void setInnerSize(Size size);  // never smaller than the view
    void setSize(Size size) override;
    Direction direction() const { return direction_; }
    void setDirection(Direction direction);
    void setInertia(bool inertia) { inertia_ = inertia; }
    void setBounce(bool bounce) { bounce_ = bounce; }
    // True: a swipe in any direction cancels the press on a widget inside, not only a swipe that scrolls.
    void setTakesEverySwipe(bool every) { takesEverySwipe_ = every; }

    void add(Node* child, int z) override;
    using Node::add;
    void remove(Node* child, bool keep = false) override;
    void removeAllChildren() override;

    // 0: top or left, 100: bottom or right.
    void scrollTo(float percent, float seconds = 0, bool eased = true);
    void onScroll(std::function<void(ScrollView*, Report)> function) { scrolled_ = std::move(function); }

    void update(float seconds) override;

protected:
    bool touchBegan(Touch& touch) override;
    void touchMoved(Touch& touch) override;
    void touchEnded(Touch& touch) override;
    void touchCancelled(Touch& touch) override;

private:
    friend class Widget;
    // Called when a finger moves on a widget inside. True: the view takes the touch over.
    bool takesOver(const Touch& touch);
    // Called when a finger touches a widget inside: stops a list that is still rolling. True: it was rolling so fast
    // that the touch was only meant to stop it.
    bool stopsRolling();
    void containerMoved();
    Vec2 bounded(Vec2 position) const;
    void drag(Vec2 distance);
    void letGo();

    class Container;
    Container* container_ = nullptr;
    Direction direction_ = Direction::vertical;
    bool inertia_ = true, bounce_ = false, takesEverySwipe_ = false, dragging_ = false;
    Vec2 dragged_, speed_;
    std::function<void(ScrollView*, Report)> scrolled_;
};

}  // namespace engine
