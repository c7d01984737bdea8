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
    // Also shows or hides the empty spot on the table's other side, where the player can hang the cutter.
    void showCutter(bool shown);
    // Call it after the kitchen has got a new order.
    void startOrder();
    // Shows the cutter, unless a helper cuts this order's pizzas.
    void updateCutter() { showCutter(!kitchen_->cutsByItself()); }
    // Called when the player has hung the cutter on the other side.
    std::function<void()> cutterMoved;

    // --- Cutting by hand. All points are in the kitchen's space.
    // Takes the cutter into the hand. False: `point` isn't at the cutter, or there is nothing to cut.
    bool takeCutter(engine::Vec2 point);
    // True where a swipe across the pizza may begin: on the table, and also above or below it while there is something
    // to cut. Many players cut like that, without the cutter.
    bool canSwipe(engine::Vec2 point) const;
    // True when the customer wants more slices than `pizza` has, and no helper cuts it.
    bool wantsCuts(const Pizza* pizza) const;
    // As wantsCuts(), but one cut is enough for a customer who takes any number of slices: the pizza may go into its
    // box.
    bool needsCuts(const Pizza* pizza) const;
    void beginSwipe(engine::Vec2 from) { swipe_ = from; }
    engine::Node* laser() const { return laser_; }
    // Shows the line that cut() would cut: through the pizza's middle, towards the cutter at `point` or in the swipe's
    // direction. Shows no line while `point` is close to the middle, before a swipe has passed the middle, or when the
    // swipe repeats a cut.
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
