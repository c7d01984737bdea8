// What lessons in the kitchen are made of: a shroud that darkens it, the host's banner that explains, and a hand that
// points.
#pragma once

#include <functional>
#include <string>

#include "Content/Topping.h"
#include "Engine/Input/Listeners.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/Layer.h"
#include "Pizza/SpreadLayer.h"
#include "Widgets/PointingHand.h"

struct Kitchen;

class Teacher {
public:
    void build(Kitchen& kitchen) { kitchen_ = &kitchen; }
    // During an `unhurried` explanation the player may go on working: `work` gets every drag, and those taps that begin
    // where `isWork` is true. Then the explanation ends by itself after some seconds.
    void letWork(engine::TouchListener work, std::function<bool(engine::Vec2 worldPoint)> isWork) {
        work_ = std::move(work);
        isWork_ = std::move(isWork);
    }

    // Darkens the kitchen, hides the host's interface and shows `text`. A tap ends the explanation and calls `then`;
    // closing the kitchen ends it without `then`. `unhurried`: the first tap doesn't count if the player can't have
    // read the text yet.
    void explain(const std::string& text, std::function<void()> then = {}, bool unhurried = false);
    void stopExplaining();
    // Call it when the player begins to do what the text tells him: the explanation ends when he lifts his finger.
    void endReading();
    bool isExplaining() const { return shroud_ != nullptr; }
    // The shroud of explain(), in front of the stations; null without one. Its children are removed when the player
    // works on.
    engine::ColourLayer* shroud() const { return shroud_; }

    // A shroud with holes where its stencil has pictures. Touches that `letsThrough` allows reach the kitchen; others
    // call `tapped` when they end. Removing the shroud removes the host's banner, too. A second call replaces the
    // shroud.
    engine::ClipNode* addClippedBlackShroud(std::function<bool(engine::Vec2 worldPoint)> letsThrough,
                                            std::function<void()> tapped);
    // Puts a bright ring around a hole in the clipped shroud. The ring fits a hole of "ui/oilbutton_normal" at double
    // size.
    void ringHole(engine::Vec2 place);
    void removeClippedBlackShroud();
    // There is a shroud: it takes touches, and keys should do nothing either.
    bool isDark() const { return shroud_ || clippedShroud_; }

    // --- The pointing hand, one at a time. It hides while the kitchen is closed or the player holds something.
    void tapAt(engine::Vec2 place);
    void dragTo(engine::Vec2 from, engine::Vec2 to);
    // Swings the hand around `turn` like a cutter, counter-clockwise if `degrees` is positive.
    void swingAround(engine::Vec2 from, engine::Vec2 turn, float degrees);
    // Shows how to spread sauce or cheese between `from` and `to`.
    void spread(engine::Vec2 from, engine::Vec2 to, Topping topping);
    // Takes the hand away.
    void removeBoopFinger();

    // Makes the pizzas' boards glow until the player drags something: the boards are the handles.
    void addBoardGlow();
    void removeBoardGlow();

private:
    void addBlackShroud(bool unhurried);
    // Cancels a touch that went to `work_`: once the shroud has gone, the kitchen would never hear how the touch ends.
    void endWork();
    void tapped(engine::ColourLayer* shroud, bool worked);
    void goOn();  // ends the explanation
    engine::ColourLayer* addDark(engine::Node* parent, int z);
    void point(PointingHand::Gesture gesture);
    bool canPoint(engine::Vec2 from, engine::Vec2 to) const;
    void showCut(engine::Vec2 middle, float angle, float seconds);
    void addGhost(engine::Vec2 middle, Topping topping);
    engine::TimedAction* spreadMoves(engine::Vec2 way, Topping topping);

    Kitchen* kitchen_ = nullptr;
    engine::RefPtr<engine::ColourLayer> shroud_;
    engine::RefPtr<engine::ClipNode> clippedShroud_;
    engine::RefPtr<engine::Sprite> ring_;
    std::function<void()> then_;
    engine::TouchListener work_;
    std::function<bool(engine::Vec2)> isWork_;
    bool works_ = false;      // the current touch goes to `work_`
    bool hasWorked_ = false;  // since the explanation began
    engine::RefPtr<PointingHand> hand_;
    engine::RefPtr<SpreadLayer> ghost_;       // the sauce or cheese that the hand spreads
    engine::RefPtr<engine::Sprite> cutLine_;  // where the hand would cut
};
