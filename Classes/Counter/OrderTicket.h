// The order's ticket, which hangs from the upper edge while a customer waits for his pizzas. A tap unfolds it: then it
// shows the whole talk with him, and a tall one can be dragged. Another tap folds it.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Widgets/Button.h"

class OrderTicket : public engine::Node {
public:
    // `talk`: what he and the player have said, in turns.
    static OrderTicket* create(std::function<std::vector<std::string>()> talk);
    bool init(std::function<std::vector<std::string>()> talk);
    using Node::init;

    // Pulsing: for somebody who has never seen one.
    void slideIn(bool pulsing);
    void slideOut();  // folds the big one first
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
    engine::ColourLayer* dark_ = nullptr;  // behind the big one, which lies in it
    engine::Sprite* paper_ = nullptr;      // its upper piece, with everything else
    engine::Vec2 home_, top_;              // where the small one hangs, and the big one
    float length_ = 0;
    engine::Vec2 finger_;
    bool dragging_ = false;
    bool hanging_ = false;  // there is an order
    bool folding_ = false;
};
