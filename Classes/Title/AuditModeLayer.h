// Review mode, for people who assess the game in China: a popup that jumps to an early, a middle or a late day, or
// pretends that the player has been playing for hours. No screen opens it.
#pragma once

#include "Widgets/PopupView.h"

class AuditModeLayer : public PopupView {
public:
    static AuditModeLayer* create() { return engine::make<AuditModeLayer>(); }
    bool init() override;
    using PopupView::init;
};
