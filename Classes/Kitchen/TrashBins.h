// A bin at each end of the kitchen.
#pragma once

#include <vector>

#include "Engine/Nodes/Sprite.h"
#include "Kitchen/Kitchen.h"

class TrashBins {
public:
    void build(Kitchen& kitchen) { kitchen_ = &kitchen; }
    // Returns the bin's right edge.
    float addBin(const char* frame, engine::Vec2 centre);

    // Null: no bin stands there.
    const engine::Sprite* pickTrashBin(engine::Vec2 point) const;
    // Throws away a pizza from any station, without refunding what was spent on it.
    bool take(const DroppedPizza& dropped);

private:
    void trashPizza(const engine::Rect& bin, Pizza* pizza);

    Kitchen* kitchen_ = nullptr;
    std::vector<engine::Sprite*> bins_;
};
