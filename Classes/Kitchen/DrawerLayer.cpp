#include "Kitchen/DrawerLayer.h"

#include "Kitchen/KitchenLayer.h"

using namespace engine;

DrawerLayer* DrawerLayer::create(Size size, KitchenLayer* kitchen) {
    return make<DrawerLayer>(size, kitchen);
}

bool DrawerLayer::init(Size size, KitchenLayer* kitchen) {
    if (!kitchen || !Layer::init()) return false;
    size_ = size;
    kitchen_ = kitchen;
    panel_ = Panel::create(this->size());
    add(panel_);
    panel_->add(kitchen);
    setPosition({size.width, 0});
    return true;
}

void DrawerLayer::open(std::function<void()> done) {
    if (open_) return;
    open_ = true;
    setX(0);
    kitchen_->setOpenStatus(true);
    kitchen_->onKitchenOpen();
    if (done) done();
}

void DrawerLayer::close(std::function<void()> done) {
    open_ = false;
    setX(size_.width);
    kitchen_->setOpenStatus(false);
    if (done) done();
}
