/*
 * Builds the shop's frame animations and the drop with which things arrive. dropIntoPlace() first
 * sets a sprite on its foot, so that the squash at landing leaves the lower edge where it is, then
 * lets addSmoke() cover the moment when the node becomes visible. The returned seconds let a
 * caller time what follows.
 */
#include "Shop/Animation.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"

using namespace engine;

std::vector<std::string> frameNames(const std::string& prefix, int count) {
    std::vector<std::string> names;
    for (int i = 1; i <= count; ++i) names.push_back(prefix + std::to_string(i));
    return names;
}

Action* playForever(const std::string& prefix, int count, float secondsEach) {
    return forever(animate(frameNames(prefix, count), secondsEach));
}

void standOnFoot(Sprite* sprite) {
    const Size size = sprite->size();
    if (!sprite->frame() || size.width <= 0 || size.height <= 0) return;
    const Rect visible = sprite->frame()->visibleRect();
    const Vec2 foot{visible.midX(), visible.minY()};
    // Worked out with the old anchor, before setAnchor() shifts the picture; putting the new
    // anchor here cancels that shift.
    const Vec2 place = sprite->toParentTransform().apply(foot);
    sprite->setAnchor({foot.x / size.width, foot.y / size.height});
    sprite->setPosition(place);
}

float addSmoke(Node* parent, Vec2 place, int z, float width) {
    constexpr float frameTime = 0.1f;
    constexpr int frameCount = 5;
    if (!parent) return 0;
    Sprite* smoke = Sprite::fromFrame("ZaVid/smoke1");
    smoke->setPosition(place);
    // One and a half times as wide as the thing: 120 over smoke 100 wide gives 1.8, while 200
    // would give 3 and stops at 2.5.
    smoke->setScale(std::min(2.5f, width / smoke->size().width * 1.5f));
    smoke->run(sequence({animate(frameNames("ZaVid/smoke", frameCount), frameTime), removeSelf()}));
    parent->add(smoke, z);
    return frameTime * frameCount;
}

float dropIntoPlace(Node* node, float delay, float height) {
    Size shown = node->size();
    if (auto* sprite = dynamic_cast<Sprite*>(node); sprite && sprite->frame()) {
        standOnFoot(sprite);
        shown = sprite->frame()->visibleRect().size;
    }
    // Read after standOnFoot(), which changes the position along with the anchor.
    const Vec2 target = node->position();
    const float x = node->scaleX(), y = node->scaleY();
    node->setPosition(target + Vec2(0, height));
    node->setVisible(false);
    TimedAction* drop = sequence({
        wait(delay),
        call([node, shown] {
            addSmoke(node->parent(), node->position() + Vec2(0, shown.height / 2), node->z() + 1, shown.width);
        }),
        wait(0.2f),
        show(),
        easeIn(Curve::sine, moveTo(0.35f, target)),
        easeIn(Curve::quartic, scaleTo(0.24f, 1.05f * x, 0.94f * y)),
        easeInOut(Curve::sine, scaleTo(0.4f, x, y)),
    });
    // `delay` + 0.2 + 0.35 + 0.24 + 0.4, so 1.19 seconds after the delay.
    const float seconds = drop->duration();
    node->run(drop);
    return seconds;
}
