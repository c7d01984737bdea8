// What lessons in the kitchen are made of: a shroud that darkens it, the host's banner that explains, and a hand that
// points.
#pragma once

#include <functional>
#include <string>

#include "Content/Topping.h"
#include "Engine/Input/Listeners.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/Layer.h"
#include "Widgets/PointingHand.h"

struct Kitchen;

class Teacher {
public:
    void build(Kitchen& kitchen) { kitchen_ = &kitchen; }
    // Who works on while something short is explained loses nothing: drags, and touches that `isWork` knows by where
    // they begin, go to `work`.
    void letWork(engine::TouchListener work, std::function<bool(engine::Vec2 worldPoint)> isWork) {
        work_ = std::move(work);
        isWork_ = std::move(isWork);
    }

    // Darkens the kitchen and says something, the host's interface hidden. A tap undoes all three, then `then` runs. So
    // does the kitchen when it closes, without `then`. `unhurried`: it takes two taps in the first second.
    void explain(const std::string& text, std::function<void()> then = {}, bool unhurried = false);
    void stopExplaining();
    bool isExplaining() const { return shroud_ != nullptr; }
    // The dark itself, in front of the stations; null while it's bright.
    engine::ColourLayer* shroud() const { return shroud_; }

    // Dark but for the pictures on its stencil, until removed. Touches that `letsThrough` wants reach the kitchen;
    // others end as `tapped`. What the host says meanwhile goes with it. A second one takes the place of the first.
    engine::ClipNode* addClippedBlackShroud(std::function<bool(engine::Vec2 worldPoint)> letsThrough,
                                            std::function<void()> tapped);
    // A bright ring around a hole of the clipped shroud: as wide as "ui/oilbutton_normal" at double size.
    void ringHole(engine::Vec2 place);
    void removeClippedBlackShroud();
    // Shrouds take all touches; keys should do nothing either.
    bool isDark() const { return shroud_ || clippedShroud_; }

    // --- A hand in the kitchen, one at a time. It rests while the kitchen is closed or the player holds something.
    void tapAt(engine::Vec2 place);
    void dragTo(engine::Vec2 from, engine::Vec2 to);
    // Around a point, as a cutter is swung. Counter-clockwise.
    void swingAround(engine::Vec2 from, engine::Vec2 turn, float degrees);
    // Spreads sauce or cheese on a pizza between the two.
    void spread(engine::Vec2 from, engine::Vec2 to, Topping topping);
    void removeBoopFinger();

    // Boards on the table shine until the player takes one: they are the handles.
    void addBoardGlow();
    void removeBoardGlow();

private:
    void addBlackShroud(bool unhurried);
    // The dark that goes would never tell that the touch has ended: the kitchen would believe that he still works.
    void endWork();
    void tapped(engine::ColourLayer* shroud, bool worked);
    engine::ColourLayer* addDark(engine::Node* parent, int z);
    void point(PointingHand::Gesture gesture);
    bool canPoint(engine::Vec2 from, engine::Vec2 to) const;
    void showCut(engine::Vec2 middle, float angle, float degrees, float seconds);
    engine::TimedAction* spreadMoves(engine::Vec2 way, engine::ClipNode* ghost);
    engine::ClipNode* ghostOf(Topping topping, engine::Vec2 centre);
    void emptyGhosts();

    Kitchen* kitchen_ = nullptr;
    engine::RefPtr<engine::ColourLayer> shroud_;
    engine::RefPtr<engine::ClipNode> clippedShroud_;
    engine::RefPtr<engine::Sprite> ring_;
    std::function<void()> then_;
    engine::TouchListener work_;
    std::function<bool(engine::Vec2)> isWork_;
    bool works_ = false;  // the present touch
    engine::RefPtr<PointingHand> hand_;
    engine::RefPtr<engine::ClipNode> ghosts_[2];  // sauce and cheese that the hand spreads
    engine::RefPtr<engine::Sprite> cutLine_;      // where the hand would cut
};
