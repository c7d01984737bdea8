// What lessons in the kitchen are made of: a shroud that darkens it, the host's banner that explains, and a hand that
// points.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Content/Topping.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"

struct Kitchen;

class Teacher {
public:
    void build(Kitchen& kitchen);

    // Darkens the kitchen and says something, the host's interface hidden. A tap undoes all three, then `then` runs. So
    // does the kitchen when it closes, without `then`. `briefly`: a tap counts only after two seconds.
    void explain(const std::string& text, std::function<void()> then = {}, bool atLeastTwoSeconds = false);
    // Ends an explanation as the closing kitchen does.
    void stopExplaining();
    bool isExplaining() const { return shroud_ != nullptr; }

    // Only the dark, in front of the stations. Null while it's bright.
    engine::ColourLayer* shroud() const { return shroud_; }
    void addBlackShroud(std::function<void()> tapped, bool atLeastTwoSeconds);
    void removeBlackShroud();

    // Dark but for the holes that its stencil's pictures cut. `began` may let a touch through.
    struct Hole {
        std::function<bool(engine::Vec2 worldPoint)> letsThrough;
        std::function<void()> tapped;
    };
    engine::ClipNode* addClippedBlackShroud(Hole hole);
    void removeClippedBlackShroud();

    // A hand in the kitchen, one at a time. It rests while the kitchen is closed or the player holds something.
    void tapAt(engine::Vec2 place);
    void dragTo(engine::Vec2 from, engine::Vec2 to);
    // Along an arc, as a cutter is swung.
    void swingTo(engine::Vec2 from, engine::Vec2 to, engine::Vec2 turn);
    // Spreads sauce or cheese over a pizza that lies between the two.
    void spread(engine::Vec2 from, engine::Vec2 to, Topping topping);
    void removeBoopFinger();

    // Boards on the table shine until one is taken.
    void addBoardGlow();
    void removeBoardGlow();

private:
    struct Ghost;
    void addBoopFinger(std::function<engine::Action*(engine::Sprite* hand)> gesture, engine::Vec2 from,
                       engine::Vec2 to);
    bool canPoint(engine::Vec2 from, engine::Vec2 to) const;

    Kitchen* kitchen_ = nullptr;
    engine::ColourLayer* shroud_ = nullptr;
    engine::ClipNode* clippedShroud_ = nullptr;
    engine::RefPtr<engine::Sprite> hand_;
    engine::ClipNode* ghosts_[2] = {};  // sauce and cheese that the hand spreads
    bool explaining_ = false;
};
