// The popup for when the coins run out during the night. Closes by itself as soon as the player has some again.
#pragma once

#include "Castle/CastleCoinPopup.h"

class DraculaCastleNotEnoughCoinsLayer : public CastleCoinPopup {
public:
    // `answer` is called once, with true if there are coins now.
    static DraculaCastleNotEnoughCoinsLayer* create(engine::Vec2 coinBar, std::function<void(bool)> answer);
    virtual bool init(engine::Vec2 coinBar, std::function<void(bool)> answer);
    using CastleCoinPopup::init;
    void update(float seconds) override;
};
