// Who comes today, and in which order: the story's visitors, the courier, people who hint at new toppings, and
// everybody else. Three lists wait for their time: before the day, during it, after it.
#pragma once

#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Content/CustomerDetails.h"
#include "Quests/QuestItem.h"

class DayClock;

class DayVisitors {
public:
    // Asks the tables. `tags`: what is special about the day, see QuestSystem.
    void plan(int day, float dayLength, const std::vector<std::string>& tags);

    // The first who doesn't come before the day starts the clock.
    CustomerDetails next(DayClock& clock, bool withCourier);
    // Nobody, as long as no courier is due.
    std::optional<CustomerDetails> courier();
    // After closing time. First those for whom nobody had time, though the story has no other day for them; then those
    // who come in the evening. None: everybody was here.
    std::optional<CustomerDetails> nextMissed();
    std::optional<CustomerDetails> nextLate();
    void addLate(const std::vector<QuestItem>& visits);

    // Something was bought while the shop is open. He comes once before the day, and once after it.
    void addDeliveryMan(bool dayRuns);
    // He comes soon, ahead of the other visits.
    void bringForward();
    void putFirst(const QuestItem& visit) { timed_.insert(timed_.begin(), visit); }
    // They don't come any more.
    void drop(const std::vector<std::string>& ids);
    // Nobody may send him home today: he wouldn't come again.
    bool hasOnlyToday(const std::string& id) const { return onlyToday_.contains(id); }
    // Between two visits of the story, in seconds.
    float visitStep() const { return visitStep_; }

private:
    void planHints(int day);
    static CustomerDetails take(std::vector<QuestItem>& visits, std::size_t index = 0);

    int day_ = 1;
    std::vector<QuestItem> opening_, first_, timed_, late_;
    std::set<std::string> onlyToday_;
    std::vector<Topping> hints_;  // one customer each
    float nextVisitAt_ = 0, visitStep_ = 0;
    float nextHintAt_ = 0, hintStep_ = 0;
    bool deliveryBefore_ = false, deliveryAfter_ = false;
};
