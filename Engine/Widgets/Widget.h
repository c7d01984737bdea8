// Something to touch. A widget takes a touch when it is enabled, when it and all its parents are visible, and when the
// point lies inside its rectangle and every rectangle that clips it. The touches that it takes are swallowed; a
// disabled widget lets them through.
#pragma once

#include <functional>
#include <vector>

#include "Engine/Input/Input.h"
#include "Engine/Nodes/Node.h"

namespace engine {

enum class TouchPhase { began, moved, ended, cancelled };

class ScrollView;

class Widget : public Node {
public:
    // A touch is `ended` only when the finger is lifted inside the widget or has hardly moved, else `cancelled`.
    using TouchFunction = std::function<void(Ref* sender, TouchPhase phase)>;

    Widget();
    bool init() override;

    // A new function replaces the old one. A click comes after "ended".
    void onTouch(TouchFunction function) { touched_ = std::move(function); }
    void onClick(std::function<void(Ref* sender)> function) { clicked_ = std::move(function); }

    bool isEnabled() const { return enabled_; }
    virtual void setEnabled(bool enabled);
    // Changes the look, but not isEnabled().
    void setBright(bool bright);
    bool isTouchable() const { return touchable_; }
    void setTouchable(bool touchable) { touchable_ = touchable; }
    void setSwallowsTouches(bool swallows);
    bool isPressed() const { return pressed_; }
    // From now on a touch of `part`, such as a mark that sticks out or a picture beside the button, counts as a touch
    // of this widget. Hide `part` to end this.
    void answerFor(Node* part) { parts_.emplace_back(part); }

    // Whether a finger at this point would reach the widget if no other widget lay in front.
    virtual bool hit(Vec2 worldPoint) const;

protected:
    enum class Look { normal, pressed, disabled };
    // Called on a real change only, before the callbacks run.
    virtual void lookChanged(Look look) {}
    Look look() const { return look_; }

    virtual bool touchBegan(Touch& touch);
    virtual void touchMoved(Touch& touch);
    virtual void touchEnded(Touch& touch);
    virtual void touchCancelled(Touch& touch);
    void report(TouchPhase phase);
    // Whether lifting the finger here counts as a click. A tap counts even if it strays over the edge.
    bool holds(const Touch& touch) const { return touch.isTap() ? isShown() : hit(touch.location()); }

private:
    friend class ScrollView;
    void setLook(Look look);
    void cancelPress();
    ScrollView* scroller() const;

    std::vector<RefPtr<Node>> parts_;
    TouchFunction touched_;
    std::function<void(Ref*)> clicked_;
    ListenerHandle listener_ = 0;
    // The scroll view that has taken over this widget's touch. Only compare this pointer: the view may be gone by now.
    const Node* scroller_ = nullptr;
    Look look_ = Look::normal;
    bool enabled_ = true, bright_ = true, touchable_ = true, swallows_ = true, pressed_ = false;
};

}  // namespace engine
