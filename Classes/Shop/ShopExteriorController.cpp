/*
 * Shows the shop's front: backdrop and buildings at the bottom, the decoration over them and, at
 * night, a dark blue layer. placed_ holds what is shown, and removeAll() takes entry and sprite
 * away together so that the two always agree. addDecor() can show an item that is not in use;
 * reloadExterior() drops it again by rebuilding everything from the items that GameManager holds.
 * The animation for a disappearing item ends with such a reload.
 */
#include "Shop/ShopExteriorController.h"

#include <algorithm>

#include "Content/Decoration.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/Nodes/Particles.h"
#include "Shop/PlacedDecor.h"

using namespace engine;

namespace {

// Removes all items that match, with their sprites.
template <class Test>
void removeAll(std::vector<InteriorItem>& items, Test test) {
    std::erase_if(items, [&](const InteriorItem& item) {
        if (!test(item)) return false;
        item.placedSprite->removeFromParent();
        return true;
    });
}

}  // namespace

ShopExteriorController* ShopExteriorController::create() {
    return make<ShopExteriorController>();
}

bool ShopExteriorController::init() {
    setCascadeOpacity(true);
    for (const char* picture : {"exterior/titlescreen_backdrop", "exterior/titlescreen_buildings"}) {
        Sprite* part = Sprite::fromFrame(picture);
        part->setAnchor({0, 0});
        part->setCascadeOpacity(true);
        add(part);
        // The last picture decides the size. It has to be known before reloadExterior(), which
        // hangs the decoration from the upper edge.
        setSize(part->size());
    }
    setAnchor({0.5f, 0.5f});
    reloadExterior();
    return true;
}

void ShopExteriorController::reloadExterior() {
    clearDecor();
    for (const InteriorItem& item : GameManager::getInstance()->getExteriorItems())
        if (decoration::isInUse(item)) addDecor(item);
}

// The old item in this place leaves even if the new one has no picture.
void ShopExteriorController::addDecor(const InteriorItem& item) {
    removeAll(placed_, [&](const InteriorItem& other) { return other.place == item.place; });
    Sprite* sprite = decorPicture("exterior/" + item.sprite);
    if (!sprite) return;
    sprite->setCascadeOpacity(true);
    sprite->setCascadeColour(true);
    sprite->setAnchor({0, 1});
    sprite->setPosition({0, size().height});
    add(sprite, item.zOrder);
    placed_.push_back(item);
    placed_.back().placedSprite = sprite;
}

void ShopExteriorController::removeDecor(const InteriorItem& item) {
    removeAll(placed_, [&](const InteriorItem& other) { return other.id == item.id; });
}

void ShopExteriorController::clearDecor() {
    removeAll(placed_, [](const InteriorItem&) { return true; });
}

void ShopExteriorController::setNightLook(bool night) {
    // night_ is also the record of the current look, so a repeated call adds no second layer.
    if (night == (night_ != nullptr)) return;
    if (night) {
        night_ = ColourLayer::create({1, 12, 76, 191}, size().width, size().height);
        add(night_, 10);
    } else {
        night_->removeFromParent();
        night_ = nullptr;
    }
}

void ShopExteriorController::playAnimationForItem(const InteriorItem& item, AnimType type) {
    const auto placed =
        std::find_if(placed_.begin(), placed_.end(), [&](const InteriorItem& other) { return other.id == item.id; });
    if (placed == placed_.end()) return;
    Sprite* sprite = placed->placedSprite;
    // Also stops an earlier fade that is still running, along with the reload at its end.
    sprite->stopAll();
    if (type == AnimType::appear) {
        sprite->setOpacity(0);
        sprite->run(fadeIn(0.5f));
        addSparks(sprite);
    } else {
        sprite->setOpacity(255);
        // The reload decides what remains: a mere preview is gone, while an item that is still in
        // use comes back.
        sprite->run(sequence({fadeOut(0.5f), call([this] { reloadExterior(); })}));
    }
}

// Each part of a cut-up picture gets sparks of its own. The parts are collected first, because
// adding sparks changes the children of the sprite.
void ShopExteriorController::addSparks(Sprite* sprite) {
    std::vector<Sprite*> parts{sprite};
    for (const auto& child : sprite->children())
        if (auto* part = dynamic_cast<Sprite*>(child.get())) parts.push_back(part);
    for (Sprite* part : parts) {
        Particles* sparks = Particles::fromFile("sparks.plist");
        if (!sparks || !part->frame()) return;
        const Rect visible = part->frame()->visibleRect();
        const float unit = size().width / 60;
        // The count grows with the visible area, but is at least 45. If the shop is 1200 wide, a
        // unit is 20, and a part of 200 by 200 gets 40000 / 400 = 100 sparks.
        sparks->setCount(int(std::max(45.0f, visible.size.width * visible.size.height / (unit * unit))));
        sparks->setPosition(visible.centre());
        sparks->setSpread(Vec2(visible.size) / 2);
        sparks->setDuration(0.5f);
        part->add(sparks);
    }
}
