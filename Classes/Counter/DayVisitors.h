// Who comes today, one after the other: the story's visitors, the courier, people who hint at new toppings, and
// everybody else. Some come before the shop opens or after it has closed.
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
    // Looks up today's visitors in the tables. `tags`: what is special about the day, see QuestSystem.
    void plan(int day, float dayLength, const std::vector<std::string>& tags);

    // Returns the next customer. The first one after the morning's visitors starts the clock. `withCourier`: the next
    // customer may be the courier.
    CustomerDetails next(DayClock& clock, bool withCourier);
    // The courier, if a delivery is due; else nobody.
    std::optional<CustomerDetails> courier();
    // Who still comes after closing time. Missed: their turn never came during the day, and the story has no other day
    // for them. Late: they only come in the evening. Empty: there is nobody left.
    std::optional<CustomerDetails> nextMissed();
    std::optional<CustomerDetails> nextLate();
    void addLate(const std::vector<QuestItem>& visits);

    // Call it when something was bought: the delivery man comes once before opening time or, if `dayRuns`, after
    // closing time.
    void addDeliveryMan(bool dayRuns);
    // Makes the story's next visit due at once.
    void bringForward();
    void putFirst(const QuestItem& visit) { timed_.insert(timed_.begin(), visit); }
    void drop(const std::vector<std::string>& ids);
    // True for visitors who can't be sent home: they wouldn't come again.
    bool hasOnlyToday(const std::string& id) const { return onlyToday_.contains(id); }
    // Seconds between two visits of the story.
    float visitStep() const { return visitStep_; }

private:
    void planHints(int day);
    static CustomerDetails take(std::vector<QuestItem>& visits, std::size_t index = 0);

    int day_ = 1;
    std::vector<QuestItem> opening_, first_, timed_, late_;
    std::set<std::string> onlyToday_;
    std::vector<Topping> hints_;  // toppings the shop lacks: each brings a customer who asks for it
    float nextVisitAt_ = 0, visitStep_ = 0;
    float nextHintAt_ = 0, hintStep_ = 0;
    bool deliveryBefore_ = false, deliveryAfter_ = false;
};
