/*
 * Shows a pizza box made of layered pictures, takes a pizza in and shuts the lid over it. putIn()
 * comes before close(), which removes the pizza from view once the lid hides it but leaves pizza_
 * set.
 */
#include "Kitchen/PizzaBox.h"

#include "Engine/Actions/Actions.h"
#include "Shell/AudioManager.h"

using namespace engine;

namespace {
// The lid is the box's own picture, so negative values lie behind it. Pizza and bottom share a
// value; the pizza is added later.
constexpr int bottomZ = -2, pizzaZ = -2, lipZ = -1;
}

PizzaBox* PizzaBox::create(const std::string& pictures) {
    return make<PizzaBox>(pictures);
}

bool PizzaBox::init(const std::string& pictures) {
    if (!Sprite::init()) return false;
    pictures_ = pictures;
    setFrame(frames.get(pictures + "Box_close_01"));
    setAnchor({0.5f, 0.95f});
    setCascadeOpacity(true);
    const auto part = [&](const char* frame, int z) {
        Sprite* sprite = Sprite::fromFrame(pictures + frame);
        sprite->setPosition(size() * 0.5f);
        add(sprite, z);
        return sprite;
    };
    bottom_ = part("Box_bottom", bottomZ);
    lip_ = part("Box_lip", lipZ);
    return true;
}

Vec2 PizzaBox::middle() const {
    return {0.5f * size().width, 0.34f * size().height};
}

void PizzaBox::putIn(Pizza* pizza) {
    pizza_ = pizza;
    // Converted while the pizza still has its parent, so that it doesn't jump on the screen. A
    // pizza without one goes to the middle.
    const Vec2 place = pizza->parent() ? convert(pizza->position(), pizza->parent()) : middle();
    pizza->removeFromParent();
    pizza->setPosition(place);
    add(pizza, pizzaZ);
}

void PizzaBox::close(float rest, std::function<void()> closed) {
    std::vector<std::string> lid;
    for (int i = 1; i <= 4; ++i) lid.push_back(pictures_ + "Box_close_0" + std::to_string(i));
    const Vec2 dip{0, 0.01f * size().height};
    // The lid takes 4 * 0.1 = 0.4 seconds and the sound comes at 0.49; after `rest`, here counted
    // from then, `closed` is called.
    run(sequence({together({animate(lid, 0.1f),
                            sequence({wait(0.3f), moveBy(0.05f, -dip), moveBy(0.05f, dip), wait(0.09f), call([] {
                                          AudioManager::getInstance()->PlaySoundEffect("Audio/Pizza Box Close");
                                      })})}),
                  wait(rest), call([this, closed = std::move(closed)] {
                      // The warmer's popup may have taken the pizza out again meanwhile.
                      if (pizza_ && pizza_->parent() == this) pizza_->removeFromParent();
                      if (closed) closed();
                  })}));
}

void PizzaBox::reloadPictures() {
    // A box in motion is left alone, as a new frame would break into its lid animation.
    if (actionCount() > 0) return;
    setFrame(pictures_ + (isFilled() ? "Box_close_04" : "Box_close_01"));
    bottom_->setFrame(pictures_ + "Box_bottom");
    lip_->setFrame(pictures_ + "Box_lip");
}
