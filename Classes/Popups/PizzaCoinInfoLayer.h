// What pizza coins are and how to get them.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/StepsPopup.h"

class PizzaCoinInfoLayer : public StepsPopup {
public:
    static engine::Scene* createScene(engine::Node* background) {
        return engine::make<PizzaCoinInfoLayer>()->inScene(background);
    }
    bool init() override;
    using StepsPopup::init;

private:
    const LoadedSheet sheet_{"Popup Illustration Sprites"};
};
