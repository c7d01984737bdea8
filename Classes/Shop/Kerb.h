// Where the courier's vehicle and Jingles' van stop before the shop.
#pragma once

#include <functional>

#include "Engine/Nodes/Sprite.h"

class Kerb : public engine::Node {
public:
    // As large as the street picture.
    static Kerb* create(engine::Size street);

    // These do nothing when such a vehicle is there already.
    void bringCourier(bool scooter, std::function<void()> arrived);
    void bringVan(std::function<void()> arrived);
    void parkVan();  // it stands there from the morning on

    void sendCourierAway();
    void sendVanAway();
    bool hasCourier() const { return courier_ != nullptr; }

private:
    struct Vehicle;
    engine::Sprite* park(const Vehicle& vehicle, float x);
    void drive(engine::Sprite* sprite, const Vehicle& vehicle, std::function<void()> arrived);
    void leave(engine::Sprite* sprite, const Vehicle& vehicle);

    static const Vehicle car_, scooter_, van_;
    engine::Sprite* courier_ = nullptr;
    engine::Sprite* jingles_ = nullptr;
    const Vehicle* courierKind_ = nullptr;
};
