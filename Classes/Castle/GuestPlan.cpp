/*
 * Hands out the castle's guests slot by slot. The constructor fills the slots, and `next()` uses
 * up one slot with each call and takes a drawn visit out of all slots, which keeps visits from
 * repeating. `text()` and `read()` carry the slots as text, but neither the number of used slots
 * nor the last guest's name.
 */
#include "Castle/GuestPlan.h"

#include <algorithm>
#include <charconv>
#include <cstdlib>

#include "Engine/System/Random.h"

namespace {

// Visit number n stands at index n - 2 of `visits_`: with three visits the numbers 2, 3 and 4 are
// valid.
constexpr int firstVisit = 2;  // the number of the first scripted visit

const std::vector<int> easy{3, 6, 10, 13, 18, 21}, picky{4, 5, 7, 8, 11, 14, 15, 17, 20}, hard{2, 9, 12, 16, 19};
// Thirteen slots. The same list fills several of them, so a number can wait in more than one slot
// until it is drawn.
const std::vector<std::vector<int>> castlePlan{easy, {-1},  easy, {-1}, picky, {-2}, picky,
                                               {-2}, picky, {-2}, hard, hard,  hard};

std::string joined(const std::vector<int>& numbers) {
    std::string text;
    for (const int number : numbers) text += (text.empty() ? "" : ",") + std::to_string(number);
    return text;
}

}  // namespace

GuestPlan::GuestPlan(std::vector<QuestItem> visits, const std::vector<int>& order) : visits_(std::move(visits)) {
    for (const int number : order) slots_.push_back({number});
    if (order.empty()) slots_ = castlePlan;
}

GuestPlan::Guest GuestPlan::next() {
    std::vector<int>& slot = slots_[std::size_t(used_++)];
    // Drops numbers without a visit, for instance when the table has fewer visits than the plan
    // expects. Numbers below 0 stay, because they stand for ordinary guests.
    std::erase_if(slot, [this](int number) {
        return number >= 0 && (number < firstVisit || number - firstVisit >= int(visits_.size()));
    });
    Guest guest;
    // A slot that has run empty gives an ordinary guest with the default kind 1, while -2 in front
    // gives kind 2. Forgetting the last name lets the same visitor come again right after an
    // ordinary guest.
    if (slot.empty() || slot.front() < 0) {
        if (!slot.empty()) guest.orderKind = std::abs(slot.front());
        lastName_.clear();
        return guest;
    }
    std::erase_if(slot, [](int number) { return number < 0; });  // a number below 0 only counts where it stands first
    // Nobody twice in a row, if anybody else is left.
    std::vector<int> others;
    // Compares ids and not numbers, because two different visits may belong to the same visitor.
    for (const int number : slot)
        if (visits_[std::size_t(number - firstVisit)].id != lastName_) others.push_back(number);
    if (others.empty()) others = slot;
    const int drawn = others[engine::randomBelow(std::uint32_t(others.size()))];
    for (std::vector<int>& any : slots_) std::erase(any, drawn);
    guest.visit = visits_[std::size_t(drawn - firstVisit)];
    lastName_ = guest.visit->id;
    return guest;
}

std::string GuestPlan::text() const {
    std::string text;
    for (std::size_t i = 0; i < slots_.size(); ++i)
        text += (i ? "," : "") + std::to_string(i) + ":[" + joined(slots_[i]) + "]";
    return "[" + text + "]";
}

bool GuestPlan::read(std::string_view text) {
    const auto take = [&text](char mark) {
        if (!text.starts_with(mark)) return false;
        text.remove_prefix(1);
        return true;
    };
    const auto takeNumber = [&text](int& number) {
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc()) return false;
        text.remove_prefix(std::size_t(end - text.data()));
        return true;
    };
    // Works on a copy, so that a text that turns out malformed halfway leaves the plan as it was.
    std::vector<std::vector<int>> slots = slots_;
    if (!take('[')) return false;
    do {
        int index = 0, number = 0;
        if (!takeNumber(index) || !take(':') || !take('[')) return false;
        std::vector<int> numbers;
        while (takeNumber(number)) {
            numbers.push_back(number);
            if (!take(',')) break;
        }
        if (!take(']')) return false;
        // An index outside the plan is read but ignored, and slots that the text doesn't name keep
        // their numbers.
        if (index >= 0 && index < size()) slots[std::size_t(index)] = numbers;
    } while (take(','));
    if (text != "]") return false;
    slots_ = std::move(slots);
    return true;
}
