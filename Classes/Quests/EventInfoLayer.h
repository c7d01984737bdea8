// Explains the story events in three pictures: complete the stories, finish the event, earn rewards.
#pragma once

#include "Widgets/PopupView.h"

class EventInfoLayer : public PopupView {
public:
    static EventInfoLayer* create();
    static engine::Scene* createScene(engine::Node* backdrop) { return create()->inScene(backdrop); }
    ~EventInfoLayer() override;
    bool init() override;

private:
    void buildLayer();
};
