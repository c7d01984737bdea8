// The customer at the counter, and those behind him. There are five places; those behind him change sides whenever the
// line moves up.
#pragma once

#include <deque>

#include "Engine/Nodes/Sprite.h"

class Character;

class CustomerLine {
public:
    static constexpr int places = 5;

    CustomerLine(engine::Node* view, engine::Sprite* counter) : view_(view), counter_(counter) {}

    // `atFront`: to the head of the line. With `second`, too: directly behind the first customer.
    void add(Character* customer, bool atFront, bool second);
    // Removes the first customer from the line and the screen, and returns him, or null if nobody was there.
    engine::RefPtr<Character> removeFirst();
    // All but the first customer leave, one after the other, beginning with the second.
    void sendOthersAway();
    void moveUp();

    Character* first() const { return customers_.empty() ? nullptr : customers_.front(); }
    const std::deque<Character*>& customers() const { return customers_; }

    // `place` 0 is the first customer's. The result is in the view's space.
    engine::Vec2 position(int place) const;
    static float scale(int place);

private:
    engine::Rect roomForSpeech(const Character& customer) const;
    engine::Vec2 standingPlace(const Character& customer, int place) const;  // in the space of the customer's parent

    engine::Node* view_;
    engine::Sprite* counter_;
    std::deque<Character*> customers_;  // the scene tree owns them
    bool otherSide_ = false;
};
