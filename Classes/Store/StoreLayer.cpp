#include "Store/StoreLayer.h"

#include "Engine/Stage/Stage.h"
#include "Widgets/AdvButton.h"
#include "Widgets/AmountMeter.h"

engine::Scene* StoreLayer::createScene(int mode) {
    return engine::Scene::with(engine::make<StoreLayer>(mode));
}

bool StoreLayer::init(int) {
    if (!Layer::init()) return false;
    add(engine::ColourLayer::create({214, 255, 246, 255}));
    auto* money = MoneyMeter::create();
    money->setAnchor({1, 1});
    money->setPosition(size());
    add(money);
    auto* back = AdvButton::create("ui/xbutton_normal", "ui/xbutton_pressed", "ui/xbutton_normal", 0, false);
    back->setName("back");
    back->setPosition({0.6f * back->size().width, size().height - 0.6f * back->size().height});
    back->addTapCallback([] { engine::stage.pop(); });
    add(back);
    return true;
}
