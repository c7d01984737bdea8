#include "Kitchen/Teacher.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void Teacher::build(Kitchen&) {}
void Teacher::stopExplaining() {}
void Teacher::addBlackShroud(std::function<void()>, bool) {}
void Teacher::removeBlackShroud() {}
engine::ClipNode* Teacher::addClippedBlackShroud(Hole) {
    return nullptr;
}
void Teacher::removeClippedBlackShroud() {}
void Teacher::tapAt(engine::Vec2) {}
void Teacher::dragTo(engine::Vec2, engine::Vec2) {}
void Teacher::swingTo(engine::Vec2, engine::Vec2, engine::Vec2) {}
void Teacher::spread(engine::Vec2, engine::Vec2, Topping) {}
void Teacher::removeBoopFinger() {}
void Teacher::addBoardGlow() {}
void Teacher::removeBoardGlow() {}
void Teacher::explain(const std::string&, std::function<void()>, bool) {}
