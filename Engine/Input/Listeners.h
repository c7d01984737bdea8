// Listeners for touches, keys, the mouse and named events. Touch, key and mouse listeners needn't have all their
// functions.
#pragma once

#include <cstdint>
#include <functional>

namespace engine {

class Touch;

// Never used twice, so removing the same listener again does no harm.
using ListenerHandle = std::uint64_t;

struct TouchListener {
    std::function<bool(Touch&)> began;  // true: the rest of this touch is mine
    std::function<void(Touch&)> moved;
    std::function<void(Touch&)> ended;
    std::function<void(Touch&)> cancelled;
    bool swallow = false;  // true: once this has claimed a touch, nobody else is asked
};

enum class KeyCode {
    none = 0,
    back = 6,  // also Escape
    leftShift = 12,
    enter = 35,
    leftArrow = 26,
    rightArrow = 27,
    digit0 = 76,
    digit1,
    digit2,
    digit3,
    digit4,
    digit5,
    digit6,
    digit7,
    digit8,
    digit9,
    a = 124,
    d = 127,
};

class KeyEvent {
public:
    // Nobody else hears of this key.
    void stop() { stopped_ = true; }
    bool isStopped() const { return stopped_; }

private:
    bool stopped_ = false;
};

struct KeyListener {
    std::function<void(KeyCode, KeyEvent&)> pressed;
    std::function<void(KeyCode, KeyEvent&)> released;
};

struct MouseEvent {
    float x = 0;
    float y = 0;      // 0 at the top edge, negative below it
    float wheel = 0;  // positive: scrolled down
};

struct MouseListener {
    std::function<void(const MouseEvent&)> moved;  // while the left button is up
    std::function<void(const MouseEvent&)> scrolled;
};

// A named event. `Freight` is the type of what it carries, which is valid only during the call. Void: it carries
// nothing.
template <class Freight = void>
struct Event {
    const char* name;
};

template <class Freight>
struct EventListener {
    std::function<void(Freight&)> function;
    std::function<void(void*)> plain() && {
        return [heard = std::move(function)](void* freight) { heard(*static_cast<Freight*>(freight)); };
    }
};
template <>
struct EventListener<void> {
    std::function<void()> function;
    std::function<void(void*)> plain() && {
        return [heard = std::move(function)](void*) { heard(); };
    }
};
template <class Freight>
using EventFunction = decltype(EventListener<Freight>::function);

}  // namespace engine
