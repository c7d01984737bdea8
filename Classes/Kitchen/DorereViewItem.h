// The card of one delivery order: its pizzas, pickup time, reward and status.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Content/DeliveryManager.h"
#include "Widgets/AdvButton.h"

using DorereOrderStatus = DeliveryItem::State;

class DorereViewItem : public engine::Button {
public:
    // `pizzas`: their titles; `price`: cents; `time`: of the pickup, as a share of the day. `accepted` gets the order's
    // id.
    static DorereViewItem* create(int id, const std::vector<std::string>& pizzas, int price, float time,
                                  DorereOrderStatus status, std::function<void(int)> accepted,
                                  const std::string& background);
    virtual bool init(int id, const std::vector<std::string>& pizzas, int price, float time, DorereOrderStatus status,
                      std::function<void(int)> accepted, const std::string& background);
    using Button::init;

    int getOrderID() const { return id_; }
    DorereOrderStatus getStatus() const { return status_; }
    void setStatus(DorereOrderStatus status);
    // For cards without a button: the reward fills the whole row.
    void expandRewardPanel();
    AdvButton* acceptButton() const { return acceptButton_; }

private:
    void buildHead(int pizzaCount, float time);
    void buildStates(int price);
    void buildRows(const std::vector<std::string>& pizzas);

    int id_ = -1;
    DorereOrderStatus status_ = DorereOrderStatus::offered;
    std::function<void(int)> accepted_;
    engine::Label* completed_ = nullptr;
    engine::NineSlice* reward_ = nullptr;
    engine::NineSlice* inProgress_ = nullptr;
    AdvButton* acceptButton_ = nullptr;
};
