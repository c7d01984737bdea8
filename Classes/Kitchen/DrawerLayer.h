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

    // `done` may be empty. Closing a closed drawer calls it at once; opening an open one never does.
    void open(std::function<void()> done);
    void close(std::function<void()> done);
    bool isOpen() const { return open_; }
    void setClipMode(engine::Panel::ClipKind kind) { panel_->setClipKind(kind); }

    void update(float seconds) override;

private:
    void listenForDrags();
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
    bool open_ = false, closing_ = false, dragging_ = false;
    int slideSound_ = -1;
};
