// Explains the story events: complete the stories, finish the event, earn rewards.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/StepsPopup.h"

class EventInfoLayer : public StepsPopup {
public:
    static EventInfoLayer* create() { return engine::make<EventInfoLayer>(); }
    static engine::Scene* createScene(engine::Node* backdrop) { return create()->inScene(backdrop); }
    bool init() override;
    using StepsPopup::init;

private:
    const LoadedSheet sheet_{"Popup Events Info"};
};
