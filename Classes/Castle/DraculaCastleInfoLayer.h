// The popup that leads to the castle: what can be won there, and how many tickets are left.
#pragma once

#include "Castle/CastleTicketPopup.h"

class DraculaCastleInfoLayer : public CastleTicketPopup {
public:
    static DraculaCastleInfoLayer* create();
    bool init() override;
    using CastleTicketPopup::init;
};
