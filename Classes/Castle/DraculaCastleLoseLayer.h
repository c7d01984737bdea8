// After a lost night, over a picture of the castle: another ticket for another try, or back to the title.
#pragma once

#include "Castle/CastleTicketPopup.h"

class DraculaCastleLoseLayer : public CastleTicketPopup {
public:
    // Replaces the castle's scene: there is none below.
    static engine::Scene* createScene(engine::Node* background);
    static DraculaCastleLoseLayer* create();
    bool init() override;
    using CastleTicketPopup::init;

protected:
    bool isOpen() const override;
};
