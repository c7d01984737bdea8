/*
 * Keeps five box pictures for as long as the stack exists and moves them as one; show() decides
 * how many are visible. A touch runs through grab(), drag() and drop(), and what becomes of the
 * order is left to the two callbacks. there_ guards this: show() sets it, hide() clears it at
 * once, and from then on no touch can take hold of the boxes or hand them over.
 */
#include "Shop/BoxStack.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Shell/AudioManager.h"

using namespace engine;

namespace {
constexpr int boxCount = 5;
constexpr float uncovered = 0.18f;  // how much of a box shows below the one on top of it, as a fraction of its height
}  // namespace

BoxStack* BoxStack::create(Size counter) {
    return make<BoxStack>(counter);
}

bool BoxStack::init(Size counter) {
    setCascadeOpacity(true);
    rest_ = {0.303f * counter.width, 0.54f * counter.height};
    start_ = {0.263f * counter.width, 0.161f * counter.height};
    for (int i = 0; i < boxCount; ++i) {
        Sprite* box = Sprite::fromFrame("counterbox");
        // The boxes share one position and differ in the anchor alone, so one movement fits them
        // all. Box 2 has its anchor at 0.5 - 0.36 = 0.14 and so lies 0.36 of a box height above
        // box 0.
        box->setAnchor({0.5f, 0.5f - uncovered * float(i)});
        box->setPosition(rest_);
        box->setVisible(false);
        add(box);
        boxes_.push_back(box);
    }
    listen(TouchListener{.began = [this](Touch& touch) { return grab(touch); },
                         .moved = [this](Touch& touch) { drag(touch); },
                         .ended = [this](Touch&) { drop(); },
                         .cancelled = [this](Touch&) { slideBack(); },
                         .swallow = true});
    return true;
}

void BoxStack::refreshPictures() {
    for (Sprite* box : boxes_) box->setFrame("counterbox");
}

void BoxStack::show(int count, bool delivery) {
    there_ = true;
    // Moves the hidden boxes, too: when the stack is dropped, the place of the uppermost box counts, hidden or not.
    for (int i = 0; i < boxCount; ++i) {
        Sprite* box = boxes_[std::size_t(i)];
        // Ends a fade-out still running from hide(), which would otherwise hide the boxes again.
        box->stopAll();
        box->setFrame(delivery ? "dorere_pizzabox/counterbox" : "counterbox");
        box->setPosition(start_);
        box->setVisible(i < count);
        box->setOpacity(0);
        box->run(together({fadeIn(0.15f), easeOut(Curve::sine, moveTo(0.75f, rest_))}));
    }
    AudioManager::getInstance()->PlaySoundEffect("Audio/Pizza Box Appear");
}

void BoxStack::hide() {
    there_ = false;
    for (Sprite* box : boxes_) {
        if (!box->isVisible()) continue;
        box->stopAll();
        // The engine's action; without engine:: this would name the method.
        box->run(sequence({easeInOut(Curve::sine, fadeOut(0.75f)), engine::hide()}));
    }
}

void BoxStack::slideBack() {
    for (Sprite* box : boxes_) box->run(easeInOut(Curve::sine, moveTo(0.8f, rest_)));
}

bool BoxStack::willRestAt(Vec2 worldPoint) const {
    return there_ && std::ranges::any_of(boxes_, [&](const Sprite* box) {
               // The way still to go. Taking it off the point tests the box where it is now: with
               // 40 left to rise, a point at height 100 is looked up at 60.
               const Vec2 way = rest_ - box->position();
               return box->isVisible() && box->box().contains(fromWorld(worldPoint) - way);
           });
}

bool BoxStack::grab(const Touch& touch) {
    const auto touched = [&](Sprite* box) { return box->isShown() && box->containsWorldPoint(touch.location()); };
    dragging_ = false;
    if (!there_ || std::none_of(boxes_.begin(), boxes_.end(), touched)) return false;
    for (Sprite* box : boxes_) {
        box->stopAll();
        // The fade-in may have been stopped halfway.
        box->setOpacity(255);
    }
    return true;
}

void BoxStack::drag(const Touch& touch) {
    // Within the radius a touch still counts as a tap. Once dragging has begun, coming back inside
    // doesn't end it.
    const bool far = touch.start().distance(touch.location()) > GameManager::getInstance()->getDragIgnoreRadius();
    if (!dragging_ && !far) return;
    // The first move covers the whole way since the touch began, so that the boxes lie under the finger.
    const Vec2 from = dragging_ ? touch.previous() : touch.start();
    dragging_ = true;
    const Vec2 way = fromWorld(touch.location()) - fromWorld(from);
    for (Sprite* box : boxes_) box->setPosition(box->position() + way);
}

void BoxStack::drop() {
    if (!there_) return;  // the hired cashier has already handed the boxes over
    if (!dragging_) {
        // grab() may have stopped the boxes on their way up.
        slideBack();
        if (tapped_) tapped_();
        return;
    }
    const auto place = [](Sprite* box) { return box->toWorldTransform().apply(Rect({}, box->size())); };
    if (!dropped_ || !dropped_(place(boxes_.front()), place(boxes_.back()))) slideBack();
}
