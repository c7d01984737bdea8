/*
 * Finds the target under the mouse at each move, lets it grow, and sets the one left behind back
 * to its base scale. Targets and listeners are kept in static lists, which this code reads but
 * doesn't fill. The last hovered target is remembered between moves, so the scale changes only
 * when the mouse passes from one target to another.
 */
#include "Shell/MouseController.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Nodes/Node.h"
#include "Engine/Stage/Stage.h"

// These are plain pointers that onMove() follows unchecked: a target has to be out of the list,
// and no longer be the last hovered one, before it is destroyed.
std::vector<MouseHoverEventTarget*> MouseHoverEventTarget::_listeners;
MouseHoverEventTarget* MouseHoverEventTarget::_lastHoverNode = nullptr;
std::vector<MouseHoverEventListener*> MouseHoverEventListener::_listeners;

namespace {
// A factor on the target's own base scale: a button with base 0.8 grows to 0.84.
constexpr float grown = 1.05f;
constexpr float growingSeconds = 0.15f;
}  // namespace

MouseController* MouseController::getInstance() {
    static MouseController controller;
    return &controller;
}

MouseController::MouseController() {
    engine::MouseListener listener;
    listener.moved = [this](const engine::MouseEvent& event) { onMove(event); };
    listener.scrolled = [this](const engine::MouseEvent& event) { onScroll(event); };
    engine::input.listen(std::move(listener), 1);
}

void MouseController::onLeftEvent() {
    for (auto* listener : MouseHoverEventListener::_listeners) listener->onMouseLeftTargets();
}

// The search starts at the parent, so a node that listens itself isn't its own answer.
MouseHoverEventListener* MouseController::getParentListener(engine::Node* node) {
    for (node = node->parent(); node; node = node->parent())
        if (auto* listener = dynamic_cast<MouseHoverEventListener*>(node)) return listener;
    return nullptr;
}

// With fewer than two listeners nothing is blocked. With more, a node without a listening ancestor
// is blocked as well, since null never equals the first listener.
bool MouseController::isNodeBlocked(engine::Node* node) {
    const auto& listeners = MouseHoverEventListener::_listeners;
    return listeners.size() >= 2 && getParentListener(node) != listeners.front();
}

bool MouseController::isNodeVisible(engine::Node* node) {
    return node->isShown();
}

void MouseController::onMove(const engine::MouseEvent& event) {
    // Shifts y by the visible height: on a stage 640 high, an event's y of -100 becomes 540.
    const engine::Vec2 position{event.x, event.y + engine::stage.visibleSize().height};
    MouseHoverEventTarget* hovered = nullptr;
    for (auto* target : MouseHoverEventTarget::_listeners) {
        auto* node = dynamic_cast<engine::Node*>(target);
        // The parent is needed below, because a node's box is compared with the mouse in its
        // parent's coordinates.
        if (!node || !node->parent() || isNodeBlocked(node) || !isNodeVisible(node)) continue;
        if (!node->box().contains(node->parent()->fromWorld(position))) continue;
        // The first match wins, so where targets overlap, their order in the list decides.
        hovered = target;
        break;
    }
    auto*& last = MouseHoverEventTarget::_lastHoverNode;
    const bool changed = hovered != last;
    if (changed && hovered && hovered->isHoverEffectEnabled()) {
        auto* node = dynamic_cast<engine::Node*>(hovered);
        node->stopAll();
        node->run(engine::easeOut(engine::Curve::sine,
                                  engine::scaleTo(growingSeconds, grown * hovered->getBaseScaleForHoverEffect())));
    }
    if (changed && last && last->isHoverEffectEnabled()) {
        auto* node = dynamic_cast<engine::Node*>(last);
        // Ends a growing that may still run; otherwise it would go on changing the scale after the
        // reset. It ends the node's other actions, too.
        node->stopAll();
        node->setScale(last->getBaseScaleForHoverEffect());
    }
    last = hovered;
    // Over a target, listeners are told at every move; that the mouse left is told once, when the
    // last target is lost.
    for (auto* listener : MouseHoverEventListener::_listeners) {
        if (hovered)
            listener->onMouseOverTarget();
        else if (changed)
            listener->onMouseLeftTargets();
        listener->onMouseMoved(position);
    }
}

void MouseController::onScroll(const engine::MouseEvent& event) {
    for (auto* listener : MouseHoverEventListener::_listeners) listener->onMouseScroll(event.wheel);
}
