#include "Shop/Weather.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/System/Random.h"
#include "Shop/Animation.h"

using namespace engine;

namespace {

constexpr int seeThrough = 192;

int random(int below) {
    return int(engine::randomBelow(std::uint32_t(below)));
}
// "At the same moment again and again" at any frame rate: several in one frame when they are due.
Action* every(float seconds, std::function<void()> function) {
    return forever(sequence({wait(seconds), call(std::move(function))}));
}

}  // namespace

Weather::Tints Weather::tints(Kind kind) {
    switch (kind) {
        case Kind::rain:
            return {{204, 214, 224}, {214, 224, 234}};
        case Kind::snow:
            return {{230, 235, 240}, {235, 240, 245}};
        case Kind::fair:
            break;
    }
    return {};
}

Weather* Weather::create(Kind kind, Size window, Node* far) {
    return make<Weather>(kind, window, far);
}

bool Weather::init(Kind kind, Size window, Node* far) {
    setSize(window);
    setCascadeOpacity(true);
    far_ = far;
    if (kind == Kind::rain) {
        run(every(0.02f, [this] { dropRain(); }));
        run(every(0.4f, [this] { splash(); }));
    } else if (kind == Kind::snow) {
        wind_ = float(random(11) - 5) / 100;
        run(every(0.2f, [this] { dropFlake(); }));
    }
    return true;
}

void Weather::dropRain() {
    Sprite* drop = Sprite::fromFrame("rain");
    drop->setAnchor({0.5f, 1});
    drop->setPosition({float(random(20)) / 20 * size().width, size().height + drop->size().height});
    drop->setOpacity(seeThrough);
    drop->run(sequence({moveBy(0.6f, {0, -size().height}), removeSelf()}));
    add(drop);
}

void Weather::splash() {
    Sprite* splash = Sprite::fromFrame("Rain_animation_1");
    splash->setPosition({float(random(13)) / 13 * size().width, 0.15f * size().height});
    splash->setOpacity(seeThrough);
    splash->run(sequence({animate(frameNames("Rain_animation_", 4), 0.1f), removeSelf()}));
    add(splash);
}

void Weather::dropFlake() {
    constexpr int columns = 40;
    column_ = (column_ + 1 + random(columns - 1)) % columns;  // never the same twice
    const int shape = 1 + random(3);
    const float drift = wind_ * (shape == 1 ? 0.75f : 1);
    const float fall = float(80 + random(20)) / 100;
    Sprite* flake = Sprite::fromFrame("snowflake_" + std::to_string(shape));
    flake->setAnchor({0.5f, 1});
    flake->setPosition({float(column_) / columns * size().width, size().height + flake->size().height});
    flake->setOpacity(seeThrough);
    flake->run(sequence(
        {together({moveBy(4, {drift * size().width, -fall * size().height}), sequence({wait(3.5f), fadeOut(0.5f)})}),
         removeSelf()}));
    (random(100) < 10 ? this : far_)->add(flake);
}
