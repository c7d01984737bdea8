/*
 * Composes a spread from two node trees, the looks and the strokes, into one texture of the
 * crust's size. Changes to either tree only set changed_, and visit redraws the texture when next
 * needed. A change of look runs through startFade, fade and endFade, in that order.
 */
#include "Pizza/SpreadLayer.h"

using namespace engine;

namespace {
constexpr float shareOfCrust = 0.9f;  // the rim stays bare
}

SpreadLayer* SpreadLayer::create(const std::string& frame, const Sprite* crust) {
    return make<SpreadLayer>(frame, crust);
}

bool SpreadLayer::init(const std::string& frame, const Sprite* crust) {
    if (!Node::init()) return false;
    setCascadeOpacity(true);
    rotation_ = crust->rotation();
    flipped_ = crust->flipX();
    picture_ = RenderTexture::create(int(crust->size().width), int(crust->size().height));
    picture_->setCascadeOpacity(true);
    add(picture_);
    // Both trees are centred on the texture and aren't added as children, so they appear only
    // through the picture.
    for (RefPtr<Node>* node : {&looks_, &strokes_}) {
        *node = Node::create();
        (*node)->setPosition(picture_->size() * 0.5f);
    }
    look_ = addLook(frame);
    return true;
}

Sprite* SpreadLayer::addLook(const std::string& frame) {
    Sprite* look = Sprite::fromFrame(frame);
    look->setScale(shareOfCrust);
    look->setRotation(rotation_);
    look->setFlipX(flipped_);
    looks_->add(look);
    changed_ = true;
    return look;
}

void SpreadLayer::addStroke(Sprite* stroke) {
    strokes_->add(stroke);
    changed_ = true;
}

void SpreadLayer::removeStrokes(int count) {
    const auto& strokes = strokes_->children();
    // Takes the newest strokes first and stops early if count exceeds what is there.
    for (; count > 0 && !strokes.empty(); --count) strokes.back()->removeFromParent();
    changed_ = true;
}

void SpreadLayer::startFade(const std::string& frame) {
    nextLook_ = addLook(frame);
    nextLook_->setOpacity(0);
}

void SpreadLayer::fade(int opacity) {
    nextLook_->setOpacity(opacity);
    changed_ = true;
}

void SpreadLayer::endFade() {
    look_->removeFromParent();
    // The new look takes over and nextLook_ becomes null, so fade needs another startFade first.
    look_ = std::exchange(nextLook_, nullptr);
    changed_ = true;
}

void SpreadLayer::visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    // While the layer is hidden changed_ stays set, putting the redraw off until it is visible.
    if (changed_ && isVisible()) {
        picture_->begin();
        picture_->draw(looks_);
        picture_->keepOnly(strokes_);
        picture_->end();
        changed_ = false;
    }
    Node::visit(renderer, transform, opacity, colour);
}
