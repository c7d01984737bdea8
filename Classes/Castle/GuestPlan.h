// Who comes to the castle tonight, one slot for each guest. A slot holds numbers, and one of them is picked at random.
// A number from 2 on is one of the castle's scripted visits, in the sequence of the quests table: each happens at most
// once a night. A number below 0 is an ordinary guest with an order of that kind: -2 means kind 2.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Quests/QuestItem.h"

class GuestPlan {
public:
    struct Guest {
        std::optional<QuestItem> visit;  // none: an ordinary guest
        int orderKind = 1;
    };

    GuestPlan() = default;
    // `visits`: the castle's scripted visits. `order`: one number for each slot; empty: the castle's own plan.
    explicit GuestPlan(std::vector<QuestItem> visits, const std::vector<int>& order = {});

    int size() const { return int(slots_.size()); }
    int used() const { return used_; }
    bool isOver() const { return used_ >= size(); }
    // Picks the next guest. Call it only while the plan isn't over.
    Guest next();

    // "[0:[3,6],1:[-1]]": what is left of each slot.
    std::string text() const;
    // Reads such a text and overwrites the slots that it names. False: the text is malformed, and nothing changes.
    bool read(std::string_view text);

private:
    std::vector<QuestItem> visits_;
    std::vector<std::vector<int>> slots_;
    std::string lastName_;
    int used_ = 0;
};
