// The coins have run out during the night. Closes by itself as soon as there are some again.
#pragma once

#include "Castle/CastleCoinPopup.h"

class DraculaCastleNotEnoughCoinsLayer : public CastleCoinPopup {
public:
    // `answer`: whether there are coins now, once.
    static DraculaCastleNotEnoughCoinsLayer* create(engine::Vec2 coinBar, std::function<void(bool)> answer);
    virtual bool init(engine::Vec2 coinBar, std::function<void(bool)> answer);
    using CastleCoinPopup::init;
    void update(float seconds) override;
};
