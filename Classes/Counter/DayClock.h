// The clock of one business day, in seconds from opening to closing time. It starts when the morning's visitors are
// gone, and stops for good when the shop closes.
//
// On the very first day the clock doesn't run by itself: the lesson may take its time, and only a customer who leaves
// moves the clock on.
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
    // For testers; has no effect on the first day. After `jumpTo(length())` the shop closes as soon as the clock runs
    // again.
    void jumpTo(float elapsed);

    bool isRunning() const { return running_; }
    bool isClosed() const { return closed_; }
    float elapsed() const { return elapsed_; }
    float length() const { return length_; }
    // From 0 to 1.
    float elapsedShare() const;

    // A neglected oven will fail this many seconds after opening.
    void planBreakdown(float seconds) { breakdownAt_ = seconds; }
    // True once: when it is time for the oven to fail.
    bool takeBreakdown();

private:
    float length_ = 180;
    float elapsed_ = 0;
    float movedTo_ = 0;  // on the first day: how far leaving customers have moved the clock
    float breakdownAt_ = -1;
    bool movedByCustomers_ = false;
    bool running_ = false;
    bool closed_ = false;
};
