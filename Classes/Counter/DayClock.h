// The clock of one business day, in seconds from opening to closing time. It starts when the morning's visitors are
// gone, and stops for good when the shop closes.
//
// On the very first day it doesn't run: the lesson has all the time, and every customer who leaves moves it on.
#pragma once

class DayClock {
public:
    DayClock() = default;
    DayClock(float length, bool movedByCustomers) : length_(length), movedByCustomers_(movedByCustomers) {}

    // Call it in each frame. True once: when it is closing time.
    bool tick(float seconds);
    // Does nothing once the shop is closed.
    void setRunning(bool running) { running_ = running && !closed_; }
    void close();
    void customerLeft(float seconds);
    // For testers, but not for the first day. After `jumpTo(length())` it is closing time once the clock runs on.
    void jumpTo(float elapsed);

    bool isRunning() const { return running_; }
    bool isClosed() const { return closed_; }
    float elapsed() const { return elapsed_; }
    float length() const { return length_; }
    // From 0 to 1.
    float elapsedShare() const;

    // An old oven fails at this time of the day.
    void planBreakdown(float seconds) { breakdownAt_ = seconds; }
    // True once, when that time has come.
    bool takeBreakdown();

private:
    float length_ = 180;
    float elapsed_ = 0;
    float movedTo_ = 0;  // where the customers who left have moved the clock, on the first day
    float breakdownAt_ = -1;
    bool movedByCustomers_ = false;
    bool running_ = false;
    bool closed_ = false;
};
