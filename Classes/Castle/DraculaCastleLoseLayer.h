// The popup after a lost night, over a picture of the castle. The player spends another ticket on a new try, or goes
// back to the title.
#pragma once

#include "Castle/CastleTicketPopup.h"

class DraculaCastleLoseLayer : public CastleTicketPopup {
public:
    // Replace the castle's scene with this one, don't push it: there is no way back into the lost night.
    static engine::Scene* createScene(engine::Node* background);
    static DraculaCastleLoseLayer* create();
    bool init() override;
    using CastleTicketPopup::init;

protected:
    bool isOpen() const override;
};
