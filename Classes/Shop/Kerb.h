// The kerb in front of the shop, where the courier's vehicle and Jingles' van stop.
#pragma once

#include <functional>

#include "Engine/Nodes/Sprite.h"

class Kerb : public engine::Node {
public:
    // `street`: the size of the street picture.
    static Kerb* create(engine::Size street);

    // These do nothing, and don't call `arrived`, if the courier or the van is there already.
    void bringCourier(bool scooter, std::function<void()> arrived);
    void bringVan(std::function<void()> arrived);
    void parkVan();  // the van is at the kerb from the morning on, without driving up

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
