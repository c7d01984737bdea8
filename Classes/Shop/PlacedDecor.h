// What the player has put up in his shop: one item a place.
#pragma once

#include <string>
#include <vector>

#include "Content/Records.h"
#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Sprite.h"

class PlacedDecor {
public:
    // The three nodes that things hang on; a window and a counter are pictures of the last two.
    PlacedDecor(engine::Node* view, engine::Sprite* counter, engine::Sprite* window)
        : view_(view), counter_(counter), window_(window) {}

    // Answers the items that had to make room. What stands on tables waits, unseen, for a table. Without `animated`
    // everything stands still.
    std::vector<InteriorItem> place(InteriorItem item, bool animated);
    void clear();

    bool isTaken(const std::string& place) const;
    // These are null when there is none.
    engine::Sprite* find(int id) const;
    engine::Sprite* tableSet() const;
    engine::Sprite* cashRegister() const;
    engine::Sprite* lamppost() const;

    // What is touched there hops, be it decoration or the jar beside the register.
    void touch(engine::Vec2 worldPoint, engine::Sprite* tipsJar);

    // The light of the day's weather falls on all but the counter.
    void setTint(engine::Colour tint);
    void setFrostOpacity(int opacity);

    // Copies of what shines in the dark, to be put with their upper left corner into the shop's.
    engine::Sprite* copyOpenSign() const;
    std::vector<engine::Sprite*> copyLights() const;

private:
    engine::Sprite* build(const InteriorItem& item, bool animated) const;
    engine::Sprite* buildTableSet(const std::string& picture) const;
    void put(const InteriorItem& item);
    template <class Test>
    const InteriorItem* first(Test test) const;

    engine::Node* view_;
    engine::Sprite* counter_;
    engine::Sprite* window_;
    std::vector<InteriorItem> placed_;   // with their sprites
    std::vector<InteriorItem> waiting_;  // for a table
    std::string table_;                  // its picture; empty: there is none
    engine::Colour tint_;
    engine::RefPtr<engine::Action> hop_;
};

// Also of pictures that come in parts. Null when there is none.
engine::Sprite* decorPicture(const std::string& picture);
