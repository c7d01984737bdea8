// Something to touch. A touch needs the widget and all above it visible, the widget enabled, and the point
// inside its rectangle and every rectangle that clips it. It swallows what it takes; a disabled one lets the
// touch through.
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
    // Ended only when the finger is lifted inside or has only tapped, else cancelled.
    using TouchFunction = std::function<void(Ref* sender, TouchPhase phase)>;

    Widget();
    bool init() override;

    // A new function replaces the old one. A click comes after "ended".
    void onTouch(TouchFunction function) { touched_ = std::move(function); }
    void onClick(std::function<void(Ref* sender)> function) { clicked_ = std::move(function); }

    bool isEnabled() const { return enabled_; }
    virtual void setEnabled(bool enabled);
    // Changes only the look.
    void setBright(bool bright);
    bool isTouchable() const { return touchable_; }
    void setTouchable(bool touchable) { touchable_ = touchable; }
    void setSwallowsTouches(bool swallows);
    bool isPressed() const { return pressed_; }
    // From now on a touch of `part` counts as one of this widget: a mark that sticks out, a picture beside the button.
    // To end it, hide the part.
    void answerFor(Node* part) { parts_.emplace_back(part); }

    // Whether a finger at this place (world space) would reach the widget, other widgets left aside.
    virtual bool hit(Vec2 worldPoint) const;

protected:
    enum class Look { normal, pressed, disabled };
    // Called on a real change only, before the call-backs run.
    virtual void lookChanged(Look look) {}
    Look look() const { return look_; }

    virtual bool touchBegan(Touch& touch);
    virtual void touchMoved(Touch& touch);
    virtual void touchEnded(Touch& touch);
    virtual void touchCancelled(Touch& touch);
    void report(TouchPhase phase);
    // Whether lifting the finger here counts as a click. A tap that wanders off the edge does.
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
    // The scroll view that has taken over the touch that began on this widget. Only to compare with: it may have gone
    // since.
    const Node* scroller_ = nullptr;
    Look look_ = Look::normal;
    bool enabled_ = true, bright_ = true, touchable_ = true, swallows_ = true, pressed_ = false;
};

}  // namespace engine
