// Darkens the screen but for a hole over one button, and lets touches through only there. Belongs at the origin of a
// full-screen parent.
#pragma once

#include "Engine/Nodes/Layer.h"

class TutorialOverlay : public engine::Node {
public:
    static TutorialOverlay* create(engine::Vec2 centre, float radius);
    // A hole with the shape of a button.
    static TutorialOverlay* create(engine::Vec2 centre, engine::Size size);
    virtual bool init(engine::Vec2 centre, float radius);
    virtual bool init(engine::Vec2 centre, engine::Size size);
    using Node::init;

private:
    bool cutHole(engine::Node* hole, engine::Vec2 centre);

    engine::ColourLayer* darkLayer_ = nullptr;
};
