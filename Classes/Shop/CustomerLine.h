// Who stands at the counter, and who behind him. The line has five places and changes sides whenever it moves up.
#pragma once

#include <deque>

#include "Engine/Nodes/Sprite.h"

class Character;

class CustomerLine {
public:
    static constexpr int places = 5;

    CustomerLine(engine::Node* view, engine::Sprite* counter) : view_(view), counter_(counter) {}

    // `second`, with `atFront`: directly behind the first one.
    void add(Character* customer, bool atFront, bool second);
    // Out of the line and off the screen; null when nobody was there.
    engine::RefPtr<Character> removeFirst();
    // They go one after the other, the last one first.
    void sendOthersAway();
    void moveUp();

    Character* first() const { return customers_.empty() ? nullptr : customers_.front(); }
    const std::deque<Character*>& customers() const { return customers_; }

    // In the view's measures.
    engine::Vec2 position(int place) const;
    static float scale(int place);

private:
    engine::Rect roomForSpeech(const Character& customer) const;
    engine::Vec2 standingPlace(const Character& customer, int place) const;  // in his parent's measures

    engine::Node* view_;
    engine::Sprite* counter_;
    std::deque<Character*> customers_;  // the scene tree owns them
    bool otherSide_ = false;
};
