// Who comes today, one after the other: the story's visitors, the courier, people who hint at new toppings, and
// everybody else. They come before the day, during it or after it.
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

    // The first one after the morning's visitors starts the clock. `withCourier`: it may be the courier.
    CustomerDetails next(DayClock& clock, bool withCourier);
    // The courier; nobody while none is due.
    std::optional<CustomerDetails> courier();
    // For after closing time. Missed: nobody had time for them, and the story has no other day for them. Late: they
    // come in the evening. Empty: there is nobody left.
    std::optional<CustomerDetails> nextMissed();
    std::optional<CustomerDetails> nextLate();
    void addLate(const std::vector<QuestItem>& visits);

    // Call it when something was bought: the delivery man comes once before opening time or, if `dayRuns`, after
    // closing time.
    void addDeliveryMan(bool dayRuns);
    // The story's next visit is due at once.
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
    std::vector<Topping> hints_;  // each is asked for by one customer
    float nextVisitAt_ = 0, visitStep_ = 0;
    float nextHintAt_ = 0, hintStep_ = 0;
    bool deliveryBefore_ = false, deliveryAfter_ = false;
};
