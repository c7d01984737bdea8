/*
 * Covers the running scene with a dimmed background and a spinning pizza, and swallows touches.
 * init() builds everything transparent or tiny and starts the endless turning. show() then puts
 * the node into the scene and brings the parts into view, and hide() reverses that and removes the
 * node.
 */
#include "Widgets/ActivityIndicator.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"

using namespace engine;

namespace {
constexpr float turnSeconds = 1.5f;
constexpr int aboveScene = 100;
constexpr int dimming = 127;
constexpr float tiny = 0.01f;
}  // namespace

ActivityIndicator* ActivityIndicator::create() {
    return make<ActivityIndicator>();
}

bool ActivityIndicator::init() {
    if (!Node::init()) return false;
    background_ = ColourLayer::create({0, 0, 0, 0});
    // The node itself stands at the centre of the scene, so the layer is moved back by half its
    // size to cover the screen.
    background_->setPosition(background_->size() * -0.5f);
    add(background_);

    pizza_ = Sprite::fromFile("loadingpizza.png");
    if (!pizza_) pizza_ = Sprite::create();
    pizza_->setCascadeOpacity(true);
    pizza_->setScale(tiny);
    pizza_->run(forever(rotateBy(turnSeconds, 360)));
    add(pizza_);
    addRunningBear(0, 1);
    addRunningBear(15, 0.9f);
    addRunningBear(30, 0.8f);

    TouchListener everything;
    everything.began = [](Touch&) { return true; };
    everything.swallow = true;
    listen(std::move(everything));
    return true;
}

void ActivityIndicator::addRunningBear(float angle, float scale) {
    // Turns against the pizza, so the bear stays upright and in place.
    Node* holder = Node::create();
    // The holder turns about the pizza's centre, and its starting angle places the bear 0, 15 or
    // 30 degrees along the rim.
    holder->setPosition(pizza_->size() * 0.5f);
    holder->setCascadeOpacity(true);
    holder->setRotation(angle);
    holder->run(forever(rotateBy(turnSeconds, -360)));
    pizza_->add(holder);

    const float height = pizza_->size().height;
    Sprite* bear = Sprite::fromFrame("ui/bears/bear_01");
    bear->setAnchor({0.5f, 0});
    // 0.475 of the height puts the feet just inside the rim: 95 from the centre of a pizza 200
    // high.
    bear->setPosition({0, height * 0.5f * 0.95f});
    bear->setFlipX(true);
    bear->setScale(scale);
    std::vector<std::string> frameNames;
    for (int i = 1; i <= 6; ++i) frameNames.push_back("ui/bears/bear_0" + std::to_string(i));
    // Smaller bears take quicker steps, 0.08 s a picture at scale 0.8.
    bear->run(forever(animate(frameNames, scale * 0.1f)));

    // Each bear hops once a turn, all at the same point of the pizza.
    Action* hop = forever(sequence({wait(0.90825f), easeOut(Curve::sine, moveBy(0.1875f, {0, height * 0.125f})),
                                    easeIn(Curve::sine, moveBy(0.1875f, {0, -height * 0.125f})), wait(0.21675f)}));
    // The delay is the time the pizza needs to turn by `angle`: 15 degrees take 0.0625 s. The four
    // parts of the hop add up to 1.5 s, the same as `turnSeconds`; if one changes without the
    // other, the hops drift away from their point on the pizza.
    bear->run(sequence({wait(angle * turnSeconds / 360), hop}));
    holder->add(bear);
}

void ActivityIndicator::show() {
    Scene* scene = stage.runningScene();
    // Without a running scene nothing is shown.
    if (!scene) return;
    setPosition(scene->size() * 0.5f);
    scene->add(this, aboveScene);
    background_->run(fadeTo(0.3f, dimming));
    pizza_->setOpacity(0);
    pizza_->run(together({easeOut(Curve::elastic, scaleTo(0.5f, 1)), fadeIn(0.3f)}));
}

void ActivityIndicator::hide() {
    pizza_->run(together({fadeOut(0.5f), easeIn(Curve::elastic, scaleTo(0.5f, tiny))}));
    background_->run(fadeTo(0.3f, 0));
    // The wait matches the pizza's fade of 0.5 s, so the node leaves only when the pizza has gone.
    // The touch listener is not taken off before that.
    run(sequence({wait(0.5f), removeSelf()}));
}
