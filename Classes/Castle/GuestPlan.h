// Who comes to the castle tonight, one slot for each guest. A slot holds numbers, of which one is drawn: from 2 on the
// castle's scripted guests, as the quests table lists them, each at most once a night; below 0 an ordinary guest, for
// -2 with an order of kind 2.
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
    // `visits`: the scripted guests. `order`: one number for each slot; empty: the castle's own plan.
    explicit GuestPlan(std::vector<QuestItem> visits, const std::vector<int>& order = {});

    int size() const { return int(slots_.size()); }
    int used() const { return used_; }
    bool isOver() const { return used_ >= size(); }
    // Only while the plan isn't over.
    Guest next();

    // "[0:[3,6],1:[-1]]": what is left of each slot.
    std::string text() const;
    // Reads such a text and overwrites the slots that it names. False: it is written differently, and nothing changes.
    bool read(std::string_view text);

private:
    std::vector<QuestItem> visits_;
    std::vector<std::vector<int>> slots_;
    std::string lastName_;
    int used_ = 0;
};
