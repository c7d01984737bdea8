// The order's ticket, which hangs from the upper edge while a customer waits for his pizzas. A tap unfolds the whole
// talk with him; a tall ticket can be dragged.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Widgets/Button.h"

class OrderTicket : public engine::Node {
public:
    // `talk`: what the customer and the player have said, in turns.
    static OrderTicket* create(std::function<std::vector<std::string>()> talk);
    bool init(std::function<std::vector<std::string>()> talk);
    using Node::init;

    // Pulsing: for a player who has never seen a ticket.
    void slideIn(bool pulsing);
    void remind();    // moves for a moment, so that the player looks at it
    void slideOut();  // an unfolded ticket folds first
    void zoom();
    void fold();
    bool isUnfolded() const { return dark_ && !folding_; }

private:
    float writeTalk();
    float addPaper(float textDepth);
    void listen();
    void folded();

    std::function<std::vector<std::string>()> talk_;
    engine::Button* button_ = nullptr;
    engine::ColourLayer* dark_ = nullptr;  // behind the big ticket, which is its child
    engine::Sprite* paper_ = nullptr;      // the big ticket's upper piece; the rest hangs on it
    engine::Vec2 home_, top_;              // where the small ticket hangs, and the big one
    float length_ = 0;
    engine::Vec2 finger_;
    bool dragging_ = false;
    bool hanging_ = false;  // true from slideIn to slideOut
    bool folding_ = false;
};
