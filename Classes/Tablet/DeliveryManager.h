// The day's delivery orders. Nobody plans any yet: the list is empty until the delivery business opens.
#pragma once

#include <string>
#include <vector>

struct DeliveryItem {
    enum class State { accepted, due, offered, unavailable, done };

    int id = 0;
    std::vector<std::string> pizzas;  // translated titles of recipes
    int price = 0;
    State state = State::offered;
    float pickupTime = 0;  // a share of the day
    float reminderTime = 0;
    bool reminderPending = true;
};

class DeliveryManager {
public:
    static DeliveryManager* getInstance() {
        static DeliveryManager manager;
        return &manager;
    }

    const std::vector<DeliveryItem>& getDeliveryData() const { return orders_; }
    // The accepted order whose courier has yet to come; null when there is none.
    const DeliveryItem* getWaitingDelivery() const {
        for (const DeliveryItem& order : orders_)
            if (order.state == DeliveryItem::State::accepted || order.state == DeliveryItem::State::due) return &order;
        return nullptr;
    }

    // The courier has his pizzas.
    void completeCurrentOrder() {
        for (DeliveryItem& order : orders_)
            if (order.state == DeliveryItem::State::due) order.state = DeliveryItem::State::done;
    }

private:
    std::vector<DeliveryItem> orders_;
};
