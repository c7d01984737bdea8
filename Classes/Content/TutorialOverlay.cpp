/*
 * Both init methods build a stretched picture with the shape of the hole and hand it to cutHole,
 * which uses it as an inverted stencil over a dark layer. The darkness fades in while the hole
 * shrinks to its final size, and a touch listener swallows what begins outside of it.
 */
#include "Content/TutorialOverlay.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/NineSlice.h"

using namespace engine;

namespace {
constexpr int darkness = 127;
constexpr float seconds = 0.5f;
}  // namespace

TutorialOverlay* TutorialOverlay::create(Vec2 centre, float radius) {
    return make<TutorialOverlay>(centre, radius);
}

TutorialOverlay* TutorialOverlay::create(Vec2 centre, Size size) {
    return make<TutorialOverlay>(centre, size);
}

bool TutorialOverlay::init(Vec2 centre, float radius) {
    NineSlice* hole = NineSlice::fromFrame("ui/hudbutton_circle", Insets());
    hole->setPreferredSize({2 * radius, 2 * radius});
    return cutHole(hole, centre);
}

bool TutorialOverlay::init(Vec2 centre, Size size) {
    NineSlice* hole = NineSlice::fromFrame("ui/greenbutton_normal");
    hole->setPreferredSize(size);
    return cutHole(hole, centre);
}

bool TutorialOverlay::cutHole(Node* hole, Vec2 centre) {
    if (!Node::init()) return false;
    hole->setPosition(centre);
    ClipNode* everywhereElse = ClipNode::create(hole);
    everywhereElse->setInverted(true);
    everywhereElse->setAlphaThreshold(0.5f);  // stretching blurs the disc's edge: this cuts in the middle of the blur
    add(everywhereElse);
    darkLayer_ = ColourLayer::create();
    darkLayer_->setOpacity(0);
    darkLayer_->run(fadeTo(seconds, darkness));
    everywhereElse->add(darkLayer_);
    // The hole closes in on the button. Whatever else shows through it until then can't be touched.
    const Rect button = hole->box();
    hole->setScale(2);
    hole->run(scaleTo(seconds, 1));

    TouchListener outside;
    // `button` is a copy, taken before the hole is doubled in size, so the area that can be
    // touched has its final size from the start. Returning false leaves the touch to the nodes
    // below.
    outside.began = [this, button](Touch& touch) { return !button.contains(fromWorld(touch.location())); };
    outside.swallow = true;
    listen(std::move(outside));
    return true;
}
