// A wheel with the years in which a player may have been born. It starts on a dash, which means no answer and stands
// between the years for the ages of 19 and 20.
#pragma once

#include <functional>

#include "Engine/Widgets/ScrollView.h"

class YearWheel : public engine::Node {
public:
    static constexpr int noAnswer = -1;

    // `turned` is called whenever another year is in the middle, and when the wheel has come to rest.
    static YearWheel* create(engine::Size size, float entryHeight, std::function<void()> turned);
    bool init(engine::Size size, float entryHeight, std::function<void()> turned);
    using Node::init;

    int age() const;
    bool isResting() const { return resting_; }
    // Above 0: turns to an earlier year; below 0: to a later one.
    void step(int years);
    // Stops the wheel, however fast it is rolling, on the year that is in the middle now.
    void stop();

    void update(float seconds) override;

private:
    void addYear(int index);
    // A tap above or below the middle brings the neighbouring year on that side to the middle.
    void tapped(const engine::Touch& touch);
    void lookAtMiddle();
    void turnTo(int index, float seconds);
    void roll(float seconds);

    engine::ScrollView* view_ = nullptr;
    std::function<void()> turned_;
    float entryHeight_ = 0;
    float lastY_ = 0;
    float speed_ = 0;  // entries a second
    int index_ = 0;    // of the entry in the middle; 0 is the lowest one
    bool held_ = false;
    bool resting_ = true;
};
