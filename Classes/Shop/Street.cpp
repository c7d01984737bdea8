/*
 * Builds the view through the shop window in two stacks: the far side of the street hangs on
 * `picture_`, nearer things hang on the street node itself, and each stack has its own depths.
 * `init` must come first, since it sets the size and the window rectangle by which later calls
 * place their things. Cars and mascot then keep themselves going, as each trip or dance arranges
 * the next. Colour set on the street passes down through the cascading nodes, which is how weather
 * tints the scene.
 */
#include "Shop/Street.h"

#include <algorithm>
#include <cmath>

#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/Layer.h"
#include "Engine/System/Random.h"
#include "Shop/Animation.h"
#include "Shop/ConventionCrowd.h"
#include "Shop/Kerb.h"

using namespace engine;

namespace {

// Indexed by the value of `BackgroundType`, so the order here must follow that enum.
constexpr const char* pictures[] = {"backwall_bg",      "voreravabg_dead", "stewardsbg",
                                    "saucesayer_broke", "door_opened",     "door_closed"};

// What is nearer is drawn later.
enum Depth { ground = 0, kerbside = 1, farWeather = 3, nearPavement = 4, mascotWay = 5, nearWeather = 6, dusk = 7 };
// The same for what is added to `picture_`, the other side of the street.
enum FarDepth { farPavement = 1, farEdge = 3, road = 4 };

int random(int below) {
    return int(engine::randomBelow(std::uint32_t(below)));
}
void cascade(Node* node) {
    node->setCascadeOpacity(true);
    node->setCascadeColour(true);
}

}  // namespace

Street* Street::create(BackgroundType type, bool winter) {
    return make<Street>(type, winter);
}

bool Street::init(BackgroundType type, bool winter) {
    const std::string season = winter ? "winter/" : "";
    const std::string picture = pictures[int(type)];
    // A background without a winter picture falls back to its plain one. The hydrant below has no
    // such fallback.
    picture_ = Sprite::fromFrame(frames.find(season + picture) ? season + picture : picture);
    // Must come before `stand` and the kerb, which both use the street's size.
    setSize(picture_->size());
    cascade(this);
    cascade(picture_);
    picture_->setAnchor({0, 0});
    add(picture_, ground);
    // Weather and dusk cover just this rectangle, not the whole picture.
    window_ = picture_->frame()->visibleRect();

    stand(picture_, season + "backwall_hydrant", farPavement);
    if (winter && GameManager::getInstance()->getAvailableEventItems("CHRISTMAS_19").empty())
        stand(this, "winter/foreground_snowman", nearPavement);

    kerb_ = Kerb::create(size());
    add(kerb_, kerbside);

    evening_ = ColourLayer::create({0, 0, 20, 255}, window_.size.width, window_.size.height);
    evening_->setPosition(window_.origin);
    evening_->setOpacity(0);
    add(evening_, dusk);
    return true;
}

// Serves both stacks: `picture_` has the street's size, so the same corner fits either parent.
void Street::stand(Node* on, const std::string& picture, int z) {
    Sprite* sprite = Sprite::fromFrame(picture);
    sprite->setAnchor({0, 1});
    sprite->setPosition({0, size().height});
    on->add(sprite, z);
}

void Street::setWeather(Weather::Kind weather) {
    // The first weather other than fair stays for good; later calls are ignored.
    if (weather_ != Weather::Kind::fair || weather == Weather::Kind::fair) return;
    weather_ = weather;
    Node* far = Node::create();
    far->setCascadeOpacity(true);
    Weather* near = Weather::create(weather, window_.size, far);
    // The two layers enclose the near pavement and the mascot, so some of the weather falls behind
    // them and some in front.
    for (const auto& [layer, z] : {std::pair<Node*, int>{far, farWeather}, {near, nearWeather}}) {
        layer->setPosition(window_.origin);
        add(layer, z);
    }
    setColour(Weather::tints(weather).street);
}

void Street::darken(float left) {
    constexpr float darkest = 141;
    // Nothing darkens during the first half of the day, where the value is negative and is cut to
    // 0. With a quarter left it is 70, at the end 141 of 255.
    evening_->setOpacity(std::max(0, int((1 - 2 * left) * darkest)));
}

void Street::addBears() {
    const float y = 0.729f * size().height;
    const Vec2 left{0.4f * size().width, y}, right{0.633f * size().width, y};
    for (const bool fromLeft : {true, false}) {
        const float seconds = fromLeft ? 3.5f : 4.25f;
        Sprite* bear = Sprite::fromFrame("bear_01");
        bear->setAnchor({0.5f, 0});
        bear->setPosition(fromLeft ? left : right);
        bear->setFlipX(!fromLeft);
        // A round trip lasts 54 frames, nine rounds of the six pictures, at either bear's speed.
        // The quicker bear changes its picture about every 0.13 seconds.
        bear->run(playForever("bear_0", 6, 2 * seconds / 54));
        bear->run(forever(sequence({moveTo(seconds, fromLeft ? right : left), mirror(fromLeft),
                                    moveTo(seconds, fromLeft ? left : right), mirror(!fromLeft)})));
        picture_->add(bear);
    }
}

void Street::addCars() {
    if (car_) return;
    car_ = Sprite::fromFrame("Car_Base_1");
    car_->run(playForever("Car_Base_", 3, 0.2f));
    car_->setAnchor({0.5f, 0});
    car_->setPosition({0, size().height});
    cascade(car_);
    for (const std::string part : {"Car_Body_", "Car_Shirt_"}) {
        Sprite* sprite = Sprite::fromFrame(part + "1");
        sprite->setAnchor({0, 0});
        // The parts run through as many frames at the same pace as the car beneath them, which
        // keeps them in step.
        sprite->run(playForever(part, 3, 0.2f));
        car_->add(sprite);
    }
    picture_->add(car_, road);
    scheduleOnce("next car", float(7 + random(5)), [this](float) { driveCar(); });
}

// One car serves for all traffic, with a new lane and new colours each trip. A trip takes 5 to 9
// seconds and the next starts after 15 to 29, so two moves never overlap.
void Street::driveCar() {
    const float length = car_->box().size.width;
    // Start and end lie one car length outside the street: with a width of 1000 and a length of
    // 100, the car goes from -100 to 1100.
    const float way = size().width + 2 * length;
    // Sends no car into the near lane while the courier's vehicle stands there.
    const bool nearLane = random(2) == 0 && !kerb_->hasCourier();
    car_->setPosition(nearLane ? Vec2(-length, 0.691f * size().height)
                               : Vec2(size().width + length, 0.701f * size().height));
    car_->setScale(nearLane ? 1 : 0.9f);
    car_->setFlipX(!nearLane);
    for (const auto& part : car_->children()) {
        // Each part is mirrored along with the car. The cast requires that nothing but sprites is
        // added to `car_`.
        static_cast<Sprite*>(part.get())->setFlipX(!nearLane);
        const auto shade = [] { return std::uint8_t(167 + random(19)); };
        part->setColour({shade(), shade(), shade()});
    }
    car_->run(moveBy(float(5 + random(5)), {nearLane ? way : -way, 0}));
    scheduleOnce("next car", float(15 + random(15)), [this](float) { driveCar(); });
}

void Street::addMascot() {
    if (mascot_) return;
    // The sheet must be loaded before the first frame is taken from it, and is held as long as the
    // street exists.
    mascotSheet_ = std::make_unique<LoadedSheet>("PizzaMascot");
    mascot_ = Sprite::fromFrame("pizzasuit_walk01");
    mascot_->setAnchor({0.5f, 0});
    mascot_->setPosition({0.708f * size().width, 0.663f * size().height});
    add(mascot_, mascotWay);
    moveMascot();
}

// Picks the next act and calls itself when that is over: a walk in one of three cases, otherwise
// one of two dances, repeated 3 to 7 times.
void Street::moveMascot() {
    constexpr float frameTime = 0.125f;
    constexpr float left = 0.291f, way = 0.417f;  // where the mascot walks to and fro
    constexpr int stops = 7;
    // Ends the walking pictures, which would otherwise run on forever beneath the next act.
    mascot_->stopAll();
    const auto goOn = [this] { moveMascot(); };
    const int what = random(3);
    if (what > 0) {
        const std::string dance = what == 1 ? "pizzasuit_dance_A0" : "pizzasuit_dance_B0";
        mascot_->run(
            sequence({repeat(animate(frameNames(dance, 6), frameTime), std::uint32_t(3 + random(5))), call(goOn)}));
        return;
    }
    // One of seven evenly spaced stops. The number 3 gives 0.291 + 3 / 6 * 0.417, about the middle
    // of the street.
    const Vec2 target{(left + float(random(stops)) / (stops - 1) * way) * size().width, 0.65f * size().height};
    const float distance = mascot_->position().x - target.x;
    mascot_->setFlipX(distance < 0);
    mascot_->run(playForever("pizzasuit_walk0", 8, frameTime));
    // The whole way takes 8 seconds and half of it 4, so the pace is constant. Drawing the stop
    // where the mascot already stands gives a walk of no length, and the next act follows.
    mascot_->run(sequence({moveTo(std::abs(distance) * 8 / (way * size().width), target), call(goOn)}));
}

void Street::openConvention() {
    if (convention_) return;
    convention_ = ConventionCrowd::create(size());
    picture_->add(convention_, farPavement);
}

void Street::addRopes() {
    // Lies in front of the convention crowd and behind the cars.
    stand(picture_, "pizzacon_ropestand", farEdge);
}
