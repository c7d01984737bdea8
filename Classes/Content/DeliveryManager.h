// The day's delivery orders. The player accepts one at a time on the tablet. At that order's pickup time a courier
// fetches the pizzas.
#pragma once

#include <string>
#include <vector>

#include "Content/Records.h"
#include "Shell/ListenerList.h"

struct DeliveryItem {
    enum class State { accepted, due, offered, unavailable, done };

    int id = 0;
    std::vector<std::string> pizzas;  // translated titles of recipes
    int price = 0;                    // cents
    State state = State::offered;
    float pickupTime = 0;  // as a fraction of the day
    float reminderTime = 0;
    bool reminderPending = true;
};

// Plans `count` orders, spread over the day; none if `recipes` is empty.
std::vector<DeliveryItem> planDeliveries(int daySeconds, int dayHours, int count,
                                         const std::vector<RecipeDescription>& recipes);

// Hears what becomes of the accepted order.
class DeliveryEventListener {
public:
    DeliveryEventListener() { listeners.add(this); }
    DeliveryEventListener(const DeliveryEventListener&) = delete;
    DeliveryEventListener& operator=(const DeliveryEventListener&) = delete;
    virtual ~DeliveryEventListener() { listeners.remove(this); }

    virtual void onDeliveryTime(int id) {}
    virtual void onDeliveryAccepted(int id) {}
    // Called one hour of the shop's clock before the courier comes.
    virtual void onDeliveryReminder(int id) {}

    inline static ListenerList<DeliveryEventListener> listeners;
};

class DeliveryManager {
public:
    static DeliveryManager* getInstance();

    // Begins a new day with `count` new orders: yesterday's are forgotten.
    void setupSystem(int daySeconds, int count);
    // Call it in every frame. `dayShare`: how much of the day has passed.
    void update(float dayShare);

    void setOrderActive(int id);
    // Call it when the courier has his pizzas.
    void completeCurrentOrder();

    // The accepted order, or null.
    const DeliveryItem* getCurrentDelivery() const;
    // The accepted order once its courier is due; until then null.
    const DeliveryItem* getWaitingDelivery() const;
    // All orders of the day: the accepted one first, done ones last.
    std::vector<DeliveryItem> getDeliveryData() const;

private:
    DeliveryItem* find(int id);

    std::vector<DeliveryItem> orders_;
    int current_ = -1;  // id of the accepted order
};
