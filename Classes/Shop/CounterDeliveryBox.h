// The gift box on the counter. It waits for a tap.
#pragma once

#include <functional>

#include "Engine/Nodes/Sprite.h"

class PointingHand;

class CounterDeliveryBox : public engine::Node {
public:
    static CounterDeliveryBox* create();
    bool init() override;

    // `tapped` runs once. `pointing`: a hand shows at once where to tap, not only after two seconds.
    void showWithAnimation(bool withCard, bool pointing, std::function<void()> tapped);
    void hide();

private:
    bool tap(engine::Vec2 place);
    void stopAsking();

    engine::Sprite* box_ = nullptr;
    engine::Sprite* boxWithCard_ = nullptr;
    PointingHand* hand_ = nullptr;
    std::function<void()> tapped_;
};
