// The castle's door: what can be won there, and how many tickets are left. Opened by the title's and the counter's
// castle button.
#pragma once

#include "Castle/CastleTicketPopup.h"

class DraculaCastleInfoLayer : public CastleTicketPopup {
public:
    static DraculaCastleInfoLayer* create();
    bool init() override;
    using CastleTicketPopup::init;
};
