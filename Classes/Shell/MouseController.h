// Tells screens where the mouse is and makes the button under it grow a little. Phones never create a MouseController.
#pragma once

#include <vector>

#include "Engine/Base/Geometry.h"
#include "Engine/Input/Listeners.h"

namespace engine {
class Node;
}

class MouseHoverEventTarget {
public:
    virtual ~MouseHoverEventTarget() = default;
    virtual bool isHoverEffectEnabled() = 0;
    virtual float getBaseScaleForHoverEffect() = 0;

    static std::vector<MouseHoverEventTarget*> _listeners;
    static MouseHoverEventTarget* _lastHoverNode;
};

class MouseHoverEventListener {
public:
    virtual ~MouseHoverEventListener() = default;
    virtual void onMouseOverTarget() {}
    virtual void onMouseLeftTargets() {}
    virtual void onMouseScroll(float amount) {}
    virtual void onMouseMoved(engine::Vec2 position) {}

    static std::vector<MouseHoverEventListener*> _listeners;
};

class MouseController {
public:
    static MouseController* getInstance();

    void onLeftEvent();
    // The nearest ancestor that listens, or null.
    MouseHoverEventListener* getParentListener(engine::Node* node);
    // True: another screen covers the node. Of several screens that listen, only the first one's buttons react.
    bool isNodeBlocked(engine::Node* node);
    bool isNodeVisible(engine::Node* node);

private:
    MouseController();
    void onMove(const engine::MouseEvent& event);
    void onScroll(const engine::MouseEvent& event);
};
