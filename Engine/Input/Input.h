// Brings touches, keys and the mouse to those who listen. One finger at a time: further ones are ignored.
//
// Listeners with a priority below 0 are asked first, then those of nodes, the topmost node first, then those with a
// priority above 0. A touch is offered until a listener claims and swallows it. Those who don't claim it hear no more
// of it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Engine/Base/Geometry.h"
#include "Engine/Input/Listeners.h"

namespace engine {

class Node;
class TextField;

// The path of a finger, or of the mouse while its button is down, in world points.
class Touch {
public:
    Vec2 start() const { return start_; }
    Vec2 location() const { return location_; }
    Vec2 previous() const { return previous_; }
    // How far the finger has moved since the last report.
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

    // The window or a test calls these. Everything waits for deliver() and arrives in order, but all moves of a touch
    // within a frame arrive as one.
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
    // Ends the touch at once: its listeners hear "cancelled". Call it also when something new appears under the finger:
    // a quick second tap there is then ignored.
    void cancelTouch();
    // Call it after cancelTouch() if the player knows what is coming: then a quick second tap counts all the same.
    void expectTouch();
    // Call it when a tap has toggled something. Then the second half of a double click, which would undo that, is
    // ignored, but a slower second click counts.
    void ignoreDoubleClick();
    // For a finger that reaches for something that isn't there yet. Call postponeTouch() in a listener's `began`, and
    // repeatTouch() as soon as the thing has arrived: the thing then gets the whole touch from its start and, if the
    // finger is still down, also the rest of it.
    //
    // Several touches may wait: each call of repeatTouch() repeats the oldest one. False: none was waiting. All are
    // dropped when a touch comes that isn't postponed, and by cancelTouch(), e.g. when a popup or a new scene appears.
    void postponeTouch();
    bool repeatTouch();
    // Drops all postponed touches. Call it when what the player reached for won't come, or when something else lies in
    // its place.
    void forgetPostponedTouches();
    // Releases all keys that are down. For when their real release may not be heard, e.g. in another window.
    void releaseKeys();
    // True: no touches, keys or mouse events reach the game, e.g. while scenes fade.
    void setBlocked(bool blocked);

private:
    friend class Stage;
    friend class TextField;
    void deliver();         // once a frame
    void forgetLastGame();  // at shutdown: the next game in this program must not get the last one's touches and keys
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
