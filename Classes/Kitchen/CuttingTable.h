// Where a baked pizza is cut: by hand along a laser line, or by itself. Beside it is the place for the boxes.
#pragma once

#include <optional>

#include "Engine/Nodes/Sprite.h"
#include "Kitchen/Kitchen.h"
#include "Widgets/AdvButton.h"

class CuttingTable {
public:
    // `left`: where it begins on the floor.
    void build(Kitchen& kitchen, float left);
    const engine::Rect& box() const { return box_; }
    // Where a pizza is cut, and where boxes stand.
    const engine::Rect& cuttingArea() const { return cuttingArea_; }
    const engine::Rect& boxArea() const { return boxArea_; }

    bool take(const DroppedPizza& dropped);

    engine::Sprite* cutter() const { return cutter_; }
    // With the spot on the other side, where it may be hung.
    void showCutter(bool shown);
    // After the kitchen has got its new order.
    void startOrder();
    // As the present order wants it.
    void updateCutter() { showCutter(!kitchen_->cutsByItself()); }
    // The player has hung it on the other side.
    std::function<void()> cutterMoved;

    // --- Cutting by hand. Points in the kitchen's space.
    // False when it wasn't the cutter that was touched, or there is nothing to cut.
    bool takeCutter(engine::Vec2 point);
    // Many swipe across the pizza without the cutter. That cuts, too. On the bare wood it may begin, and above or below
    // it as long as there is something to cut.
    bool canSwipe(engine::Vec2 point) const;
    // False when it has the slices that somebody wants, or when a hired hand cuts.
    bool wantsCuts(const Pizza* pizza) const;
    void beginSwipe(engine::Vec2 from) { swipe_ = from; }
    engine::Node* laser() const { return laser_; }
    // The cutter cuts towards this point; from the middle it has no direction. A swipe cuts along its way, as long as
    // the middle lies between its ends; along an old line it cuts nothing. There is a line to see when there is an aim.
    void aim(engine::Vec2 point);
    // Nothing when there is no aim.
    void cut(engine::Vec2 point);
    void putCutterBack();

private:
    void cutByItself(Pizza* pizza);
    bool isAtCutter(engine::Vec2 point) const;
    AdvButton* addCutterSpot(bool left);
    void hangCutter(bool left);

    Kitchen* kitchen_ = nullptr;
    engine::Rect box_, cuttingArea_, boxArea_;
    engine::Sprite* cutter_ = nullptr;
    engine::Sprite* laser_ = nullptr;
    AdvButton* leftSpot_ = nullptr;
    AdvButton* rightSpot_ = nullptr;
    bool left_ = false;
    std::optional<engine::Vec2> swipe_;  // where it began
};
