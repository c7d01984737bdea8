// Review mode, for people who assess the game in China: leads at once to an early, a middle or a late day, or to a
// reminder of the playing time. No screen opens it.
#pragma once

#include "Widgets/PopupView.h"

class AuditModeLayer : public PopupView {
public:
    static AuditModeLayer* create() { return engine::make<AuditModeLayer>(); }
    bool init() override;
    using PopupView::init;
};
