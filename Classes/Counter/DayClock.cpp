#include "Counter/DayClock.h"

#include <algorithm>

namespace {

// Keeps the first day's clock this many seconds ahead, so that the last customer ends the day in spite of rounding.
constexpr float ahead = 0.5f;

}  // namespace

bool DayClock::tick(float seconds) {
    if (!running_) return false;
    elapsed_ = movedByCustomers_ ? movedTo_ + ahead : elapsed_ + seconds;
    if (elapsed_ <= length_) return false;
    close();
    elapsed_ = length_;
    return true;
}

void DayClock::close() {
    closed_ = true;
    running_ = false;
}

void DayClock::customerLeft(float seconds) {
    if (!movedByCustomers_) return;
    movedTo_ += seconds;
    elapsed_ = std::min(length_, movedTo_ + ahead);
}

void DayClock::jumpTo(float elapsed) {
    elapsed_ = std::clamp(elapsed, 0.0f, length_);
}

float DayClock::elapsedShare() const {
    return length_ > 0 ? std::clamp(elapsed_ / length_, 0.0f, 1.0f) : 1;
}

bool DayClock::takeBreakdown() {
    if (!running_ || breakdownAt_ < 0 || elapsed_ <= breakdownAt_) return false;
    breakdownAt_ = -1;
    return true;
}
