#include "Kitchen/OilOvenLayer.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
engine::Scene* OilOvenLayer::createScene(Callback, engine::Node*) {
    return nullptr;
}
OilOvenLayer* OilOvenLayer::create(Callback, engine::Node*) {
    return nullptr;
}
bool OilOvenLayer::init(Callback, engine::Node*) {
    return false;
}
void OilOvenLayer::onClose() {}
