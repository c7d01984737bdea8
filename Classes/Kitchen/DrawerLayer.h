// The drawer that slides the kitchen in over the counter. The kitchen is wider than the screen: a finger drags and
// flings it sideways.
#pragma once

#include <functional>

#include "Engine/Input/Input.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Widgets/Panel.h"
#include "Kitchen/DrawerScroll.h"

class KitchenLayer;

class DrawerLayer : public engine::Layer {
public:
    // `size`: the counter's size. The closed drawer waits beyond the counter's right edge. Returns null without a
    // kitchen.
    static DrawerLayer* create(engine::Size size, KitchenLayer* kitchen);
    bool init(engine::Size size, KitchenLayer* kitchen);
    using Layer::init;
    ~DrawerLayer() override;

    // `done` may be empty. Closing a closed drawer calls it at once; opening an open one never does.
    void open(std::function<void()> done);
    void close(std::function<void()> done);
    // True from open() to close(), also while the drawer is still sliding in.
    bool isOpen() const { return state_ == State::opening || state_ == State::open; }
    // While the drawer closes, the player may already reach for something in the shop. A touch that begins where
    // `isReachedFor` returns true (in world space) is postponed: call input.repeatTouch() when the drawer has closed.
    void postponeWhileClosing(std::function<bool(engine::Vec2)> isReachedFor) {
        isReachedFor_ = std::move(isReachedFor);
    }
    void setClipMode(engine::Panel::ClipKind kind) { panel_->setClipKind(kind); }

    void update(float seconds) override;

private:
    void listenForDrags();
    void listenForEarlyTouches();
    // Postpones the touch if the thing that it reaches for isn't there yet. False: the touch isn't postponed.
    bool postponeIfEarly(const engine::Touch& touch);
    void repeatEarlyTouches();
    // Stops a flung view, and lets the next touch drag it again.
    void stopView();
    void touchMoved(const engine::Touch& touch);
    void touchEnded(const engine::Touch& touch);
    DrawerScroll::Widths widths() const;
    void slide(float x, float seconds, std::function<void()> arrived);
    void stopSlideSound();
    void endClosing();

    KitchenLayer* kitchen_ = nullptr;
    engine::Panel* panel_ = nullptr;
    engine::Sprite* tab_ = nullptr;
    engine::Size size_;
    DrawerScroll scroll_;
    std::function<void()> closed_;
    std::function<bool(engine::Vec2)> isReachedFor_;
    engine::ListenerHandle earlyTouches_ = 0;
    enum class State { closed, opening, open, closing } state_ = State::closed;
    bool dragging_ = false;
    bool isEarly_ = false;  // the current touch began before the kitchen was there, so it doesn't drag the view
    int slideSound_ = -1;
};
