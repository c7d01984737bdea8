#include "Castle/DraculaCastleStoreLayer.h"

#include "Castle/CastleCoinBar.h"
#include "Engine/Stage/Stage.h"

using namespace engine;

Scene* DraculaCastleStoreLayer::createScene(int, std::function<void()> closed) {
    return Scene::with(make<DraculaCastleStoreLayer>(std::move(closed)));
}

bool DraculaCastleStoreLayer::init(std::function<void()> closed) {
    if (!Layer::init()) return false;
    CastleCoinBar* bar = CastleCoinBar::create(CastleCoinBar::Look::night);
    bar->setPosition({size().width, size().height});
    add(bar);
    bar->onTap([closed = std::move(closed)] {
        stage.pop();
        if (closed) closed();
    });
    return true;
}
