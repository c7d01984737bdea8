// The popup after a failure: the player can pay coins to go on with the next guest. Each offer of the night costs twice
// as much as the one before.
#pragma once

#include "Castle/CastleCoinPopup.h"

class DraculaCastlePayToContinueLayer : public CastleCoinPopup {
public:
    // `answer` is called once, with true if the player has paid. `offers`: how many there were before.
    static engine::Scene* createScene(engine::Vec2 coinBar, int offers, std::function<void(bool)> answer,
                                      engine::Node* background);
    static DraculaCastlePayToContinueLayer* create(engine::Vec2 coinBar, int offers, std::function<void(bool)> answer);
    virtual bool init(engine::Vec2 coinBar, int offers, std::function<void(bool)> answer);
    using CastleCoinPopup::init;

    static int priceOf(int offers);
};
