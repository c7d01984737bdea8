// Where a baked pizza is cut: by the player along a laser line, or by a helper. Beside it is the place for the boxes.
#pragma once

#include <optional>

#include "Engine/Nodes/Sprite.h"
#include "Kitchen/Kitchen.h"
#include "Widgets/AdvButton.h"

class CuttingTable {
public:
    // `left`: the table's left edge in the kitchen.
    void build(Kitchen& kitchen, float left);
    const engine::Rect& box() const { return box_; }
    const engine::Rect& cuttingArea() const { return cuttingArea_; }
    const engine::Rect& boxArea() const { return boxArea_; }

    bool take(const DroppedPizza& dropped);

    engine::Sprite* cutter() const { return cutter_; }
    // Also shows the empty spot on the table's other side, where the player may hang it.
    void showCutter(bool shown);
    // Call it after the kitchen has got a new order.
    void startOrder();
    // Hides the cutter if a helper cuts this order's pizzas.
    void updateCutter() { showCutter(!kitchen_->cutsByItself()); }
    // Called when the player has hung the cutter on the other side.
    std::function<void()> cutterMoved;

    // --- Cutting by hand. Points in the kitchen's space.
    // False when `point` isn't at the cutter, or there is nothing to cut.
    bool takeCutter(engine::Vec2 point);
    // Many swipe across the pizza without the cutter: that cuts, too. True where such a swipe may begin: on the table,
    // and above or below it while there is something to cut.
    bool canSwipe(engine::Vec2 point) const;
    // The customer wants more slices, and no helper cuts them.
    bool wantsCuts(const Pizza* pizza) const;
    void beginSwipe(engine::Vec2 from) { swipe_ = from; }
    engine::Node* laser() const { return laser_; }
    // Shows the line that cut() would cut: through the pizza's middle, towards the cutter at `point` or in the swipe's
    // direction. Shows none while `point` is close to the middle, nor for a swipe that hasn't passed the middle or
    // repeats a cut.
    void aim(engine::Vec2 point);
    // Cuts nothing when aim() shows no line.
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
