// Brings touches, keys and the mouse to whoever listens. One finger at a time: further ones are ignored.
//
// Listeners of nodes are asked in reverse drawing order over the whole running scene, those with a fixed
// priority before (below 0) or after (above 0) them. Each is asked until one claims and swallows the touch;
// who did not claim hears no more of it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Engine/Input/Listeners.h"

namespace engine {

class Node;
class TextField;

// World points.
class Touch {
public:
    Vec2 start() const { return start_; }
    Vec2 location() const { return location_; }
    Vec2 previous() const { return previous_; }
    // Since the last report.
    Vec2 delta() const { return location_ - previous_; }
    // No finger is quite still: up to there it rests.
    static float tapRadius();
    bool isTap() const { return location_.distance(start_) <= tapRadius(); }

private:
    friend class Input;
    Vec2 start_, location_, previous_;
};

class Input {
public:
    ListenerHandle listen(Node* node, TouchListener listener);
    ListenerHandle listen(Node* node, KeyListener listener);
    ListenerHandle listen(Node* node, MouseListener listener);
    ListenerHandle listen(TouchListener listener, int priority);
    ListenerHandle listen(KeyListener listener, int priority);
    ListenerHandle listen(MouseListener listener, int priority);
    void remove(ListenerHandle handle);
    void setSwallow(ListenerHandle handle, bool swallow);
    void removeAll(Node* node);

    // From the window or from a test. All of it waits for the next frame and arrives in order; at most one move a frame
    // is reported, later ones are merged into it.
    void touchDown(Vec2 point);
    void touchMove(Vec2 point);
    void touchUp(Vec2 point);
    void key(KeyCode code, bool pressed);
    void mouse(const MouseEvent& event, bool wheel);
    // Letters for the text field that is open.
    void typed(const std::string& text);
    void erased();

    // Handles are shared with named events, so that none is ever mistaken for another.
    static ListenerHandle nextHandle();

    bool isTouching() const;
    // At once: whoever holds the touch hears "cancelled". Something new comes where the finger is: a quick second tap
    // there isn't heard.
    void cancelTouch();
    // Nor is the second half of a double click, which would undo the first. Whoever thinks better of it is heard.
    void ignoreDoubleClick();
    // At once: keys that are down count as released, since nobody may hear of their end.
    void releaseKeys();
    // Nothing gets through, e.g. while scenes fade.
    void setBlocked(bool blocked);

private:
    friend class Stage;
    friend class TextField;
    void deliver();     // once a frame
    void forgetHand();  // whoever plays next hasn't touched anything yet
    // The text field that gets what is typed, or null.
    void setField(TextField* field);
    TextField* field() const;

    struct Inside;
    Inside* inside_ = nullptr;
    Inside& inside();
    const Inside& inside() const { return const_cast<Input*>(this)->inside(); }
};

extern Input& input;

}  // namespace engine
