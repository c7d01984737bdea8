/*
 * Turns raw touches into presses, looks and clicks, and hands a touch over to an enclosing scroll
 * view when it becomes a swipe. A touch either presses the widget or belongs to the view in
 * scroller_, which then receives the movements and the release. Changes of look pass through
 * setLook(), so subclasses hear of real changes only.
 */
#include "Engine/Widgets/Widget.h"

#include <algorithm>

#include "Engine/Widgets/ScrollView.h"

namespace engine {

Widget::Widget() {
    setAnchor({0.5f, 0.5f});
}

bool Widget::init() {
    if (!Node::init()) return false;
    TouchListener listener;
    listener.began = [this](Touch& touch) { return touchBegan(touch); };
    listener.moved = [this](Touch& touch) { touchMoved(touch); };
    listener.ended = [this](Touch& touch) { touchEnded(touch); };
    listener.cancelled = [this](Touch& touch) { touchCancelled(touch); };
    listener.swallow = swallows_;
    listener_ = listen(std::move(listener));
    return true;
}

void Widget::setEnabled(bool enabled) {
    enabled_ = enabled;
    // A press that is under way isn't ended here. touchEnded() cancels it if the widget is still
    // disabled then.
    setBright(enabled);
}

void Widget::setBright(bool bright) {
    // Affects the look only: a widget that isn't bright still takes touches while it is enabled.
    bright_ = bright;
    setLook(bright ? (pressed_ ? Look::pressed : Look::normal) : Look::disabled);
}

void Widget::setSwallowsTouches(bool swallows) {
    swallows_ = swallows;
    input.setSwallow(listener_, swallows);
}

void Widget::setLook(Look look) {
    if (look_ == look) return;
    look_ = look;
    lookChanged(look);
}

bool Widget::hit(Vec2 worldPoint) const {
    const auto isThere = [&](const RefPtr<Node>& part) {
        return part->isShown() && part->containsWorldPoint(worldPoint);
    };
    // Parts may reach beyond the widget's own rectangle and count as touchable there.
    if (!containsWorldPoint(worldPoint) && std::ranges::none_of(parts_, isThere)) return false;
    for (const Node* node = this; node; node = node->parent()) {
        if (!node->isVisible()) return false;
        // Asks the ancestors only, because a widget's own clipping concerns its children.
        if (node != this && node->clipsTouch(worldPoint)) return false;
    }
    return true;
}

bool Widget::touchBegan(Touch& touch) {
    if (!enabled_ || !touchable_ || !hit(touch.location())) return false;
    scroller_ = nullptr;
    for (Node* node = parent(); node; node = node->parent()) {
        auto* view = dynamic_cast<ScrollView*>(node);
        // Goes outwards and stops slowly rolling views on the way as well. The first fast one
        // catches the touch, and the widget isn't pressed.
        if (!view || !view->stopsRolling()) continue;
        scroller_ = view;
        return true;
    }
    pressed_ = true;
    if (bright_) setLook(Look::pressed);
    report(TouchPhase::began);
    return true;
}

ScrollView* Widget::scroller() const {
    for (Node* node = parent(); node; node = node->parent())
        if (node == scroller_) return static_cast<ScrollView*>(node);
    return nullptr;
}

void Widget::touchMoved(Touch& touch) {
    if (scroller_) {
        if (ScrollView* view = scroller()) view->drag(touch.delta());
        return;
    }
    if (!pressed_) return;
    for (Node* node = parent(); node; node = node->parent()) {
        auto* view = dynamic_cast<ScrollView*>(node);
        if (!view || !view->takesOver(touch)) continue;
        // Set before the press is cancelled. Later movements go straight to the view.
        scroller_ = view;
        cancelPress();
        return;
    }
    // A finger that slides off only changes the look; the press goes on, and sliding back shows it
    // again.
    if (bright_) setLook(holds(touch) ? Look::pressed : Look::normal);
    report(TouchPhase::moved);
}

void Widget::touchEnded(Touch& touch) {
    if (scroller_) {
        if (ScrollView* view = scroller()) view->letGo();
        scroller_ = nullptr;
        return;
    }
    if (!pressed_) return;
    // Letting go outside, or on a widget disabled in the meantime, counts as cancelled and gives
    // no click.
    if (!enabled_ || !holds(touch)) {
        cancelPress();
        return;
    }
    // The state is settled before the callbacks run, so they see a widget that is no longer
    // pressed.
    pressed_ = false;
    if (bright_) setLook(Look::normal);
    report(TouchPhase::ended);
    const auto clicked = clicked_;
    if (clicked) clicked(this);
}

void Widget::touchCancelled(Touch&) {
    if (ScrollView* view = scroller()) view->letGo();
    scroller_ = nullptr;
    // Does nothing if a view had the touch, since the press was already over or never began.
    cancelPress();
}

void Widget::cancelPress() {
    if (!pressed_) return;
    pressed_ = false;
    if (bright_) setLook(Look::normal);
    report(TouchPhase::cancelled);
}

void Widget::report(TouchPhase phase) {
    // A copy: the callback may replace itself.
    const auto touched = touched_;
    if (touched) touched(this, phase);
}

}  // namespace engine
