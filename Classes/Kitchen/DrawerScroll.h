// How the kitchen moves sideways below a finger: it follows, resists beyond its ends, flies on when it is let go, and
// springs back.
#pragma once

#include <deque>

class DrawerScroll {
public:
    struct Widths {
        float drawer, kitchen, screen;
    };

    void stop();
    // Call it when the finger has moved from `before` to `finger`. Returns the kitchen's new left edge.
    float drag(float x, const Widths& widths, float before, float finger, float seconds);
    // Call it in every frame of a drag. If the finger rests before it lets go, the kitchen doesn't fly on.
    void hold(float seconds);
    void release(const Widths& widths);
    // Call it in every frame without a drag. Returns the new left edge, too.
    float move(float x, const Widths& widths, float seconds, float dpi);
    float speed() const { return speed_; }

private:
    struct Touch {
        float x, seconds;
    };
    std::deque<Touch> touches_;
    float rest_ = 0;   // seconds since the finger's last move
    float speed_ = 0;  // points per second
};
