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
    // All answer the kitchen's new left edge. `finger`: where it is now, `before`: where it was.
    float drag(float x, const Widths& widths, float before, float finger, float seconds);
    // The finger stays where it is. Once it has come to rest, letting go flings nothing.
    void hold(float seconds);
    void release(const Widths& widths);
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
