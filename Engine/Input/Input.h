// Brings touches, keys and the mouse to those who listen. One finger at a time: further ones are ignored.
//
// Listeners of nodes are asked in reverse drawing order over the whole running scene, those with a fixed priority
// before (below 0) or after (above 0) them. They are asked until one claims and swallows the touch; those who don't
// claim it hear no more of it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Engine/Input/Listeners.h"

namespace engine {

class Node;
class TextField;

// The way of a finger, or of the pressed mouse, in world points.
class Touch {
public:
    Vec2 start() const { return start_; }
    Vec2 location() const { return location_; }
    Vec2 previous() const { return previous_; }
    // How far it has moved since the last report.
    Vec2 delta() const { return location_ - previous_; }
    // No finger is quite still: a touch this near to its start is a tap.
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

    // Called by the window or by a test. All of it waits for the next frame and arrives in order; at most one move a
    // frame is reported, later ones are merged into it.
    void touchDown(Vec2 point);
    void touchMove(Vec2 point);
    void touchUp(Vec2 point);
    void key(KeyCode code, bool pressed);
    void mouse(const MouseEvent& event, bool wheel);
    // Letters for the text field that is open.
    void typed(const std::string& text);
    void erased();

    // Named events take their handles here, too, so no two listeners have the same.
    static ListenerHandle nextHandle();

    bool isTouching() const;
    // Ends the touch at once: its listeners hear "cancelled". Call it, too, when something new appears under the
    // finger: a quick second tap there isn't heard.
    void cancelTouch();
    // Call it when a tap has toggled something: the second half of a double click, which would undo that, isn't heard.
    // A slower second click is.
    void ignoreDoubleClick();
    // Releases all keys that are down. For when their real release may not be heard, e.g. in another window.
    void releaseKeys();
    // True: nothing gets through, e.g. while scenes fade.
    void setBlocked(bool blocked);

private:
    friend class Stage;
    friend class TextField;
    void deliver();     // once a frame
    void forgetHand();  // for the next game in this program: forgets the touches of the last one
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
