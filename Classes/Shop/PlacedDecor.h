// What the player has put up in his shop: one item in each place.
#pragma once

#include <string>
#include <vector>

#include "Content/Records.h"
#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Sprite.h"

class PlacedDecor {
public:
    // Decoration is added to `view` or to `counter`. A different counter or window is only a new picture for the old
    // node.
    PlacedDecor(engine::Node* view, engine::Sprite* counter, engine::Sprite* window)
        : view_(view), counter_(counter), window_(window) {}

    // Returns the items that had to make room. What stands on tables stays invisible until there are tables. Without
    // `animated` nothing moves.
    std::vector<InteriorItem> place(InteriorItem item, bool animated);
    void clear();

    bool isTaken(const std::string& place) const;
    // These return null when there is none.
    engine::Sprite* find(int id) const;
    engine::Sprite* tableSet() const;
    engine::Sprite* cashRegister() const;
    engine::Sprite* lamppost() const;

    // Makes the decoration at `worldPoint` hop, or the tips jar beside the register.
    void touch(engine::Vec2 worldPoint, engine::Sprite* tipsJar);

    // Colours the decoration in the light of the day's weather, except what stands on the counter.
    void setTint(engine::Colour tint);
    void setFrostOpacity(int opacity);

    // Copies of what shines in the dark. Put their upper left corner on the upper left corner of the shop.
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
    std::vector<InteriorItem> waiting_;  // things for tables that aren't there yet
    std::string table_;                  // its picture; empty: there is none
    engine::Colour tint_;
    engine::RefPtr<engine::Action> hop_;
};

// Makes a new sprite of a picture, even if the picture is cut into several parts. Null: there is no such picture.
engine::Sprite* decorPicture(const std::string& picture);
