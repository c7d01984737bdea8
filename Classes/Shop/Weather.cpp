/*
 * Makes rain or snow from a fixed number of sprites, each of which repeats its own way without
 * end. init() adds them with staggered delays, and goRound() lets a callback that puts the sprite
 * at a new random place alternate with the action that moves or animates it. The flakes share one
 * wind and one last column.
 */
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
// `drop` falls again and again. `turn`: seconds until the first time, so not all fall at once.
void goRound(Node* drop, float turn, std::function<void()> begin, Action* way) {
    // Sprites have no place before the first call of `begin`, so they stay invisible through the
    // delay.
    drop->setOpacity(0);
    drop->run(sequence({wait(turn), forever(sequence({call(std::move(begin)), way}))}));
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
        // Delays from 0 to 0.58 s spread the 30 drops evenly over a fall of 0.6 s.
        for (int i = 0; i < 30; ++i) addDrop(0.02f * float(i));
        addSplash();
    } else if (kind == Kind::snow) {
        // From -0.05 to 0.05, so a flake drifts at most a twentieth of the width to either side.
        wind_ = float(random(11) - 5) / 100;
        for (int i = 0; i < 20; ++i) addFlake(0.2f * float(i));
    }
    return true;
}

void Weather::addDrop(float turn) {
    Sprite* drop = Sprite::fromFrame("rain");
    drop->setAnchor({0.5f, 1});
    add(drop);
    const auto begin = [this, drop] {
        drop->setPosition({float(random(20)) / 20 * size().width, size().height + drop->size().height});
        drop->setOpacity(seeThrough);
    };
    goRound(drop, turn, begin, moveBy(0.6f, {0, -size().height}));
}

void Weather::addSplash() {
    Sprite* splash = Sprite::fromFrame("Rain_animation_1");
    add(splash);
    const auto begin = [this, splash] {
        splash->setPosition({float(random(13)) / 13 * size().width, 0.15f * size().height});
        splash->setOpacity(seeThrough);
    };
    goRound(splash, 0.4f, begin, animate(frameNames("Rain_animation_", 4), 0.1f));
}

void Weather::addFlake(float turn) {
    const int shape = 1 + random(3);
    const float drift = wind_ * (shape == 1 ? 0.75f : 1);
    const float fall = float(80 + random(20)) / 100;
    Sprite* flake = Sprite::fromFrame("snowflake_" + std::to_string(shape));
    flake->setAnchor({0.5f, 1});
    (random(100) < 10 ? this : far_)->add(flake);
    const auto begin = [this, flake] {
        constexpr int columns = 40;
        // A step of 1 to 39 on 40 columns can't lead back to the same one: from 38, a step of 5
        // gives 43 % 40 = 3.
        column_ = (column_ + 1 + random(columns - 1)) % columns;  // never the same twice in a row
        flake->setPosition({float(column_) / columns * size().width, size().height + flake->size().height});
        flake->setOpacity(seeThrough);
    };
    // The fade ends together with the fall, after 4 s, and `begin` makes the flake visible again.
    goRound(
        flake, turn, begin,
        together({moveBy(4, {drift * size().width, -fall * size().height}), sequence({wait(3.5f), fadeOut(0.5f)})}));
}
