#include "Shop/Kerb.h"

#include "Engine/Actions/Actions.h"
#include "Shop/Animation.h"

using namespace engine;

// Places, such as `stop` and `exit`, are fractions of the street's width.
struct Kerb::Vehicle {
    const char* picture;
    // The parts that move while the vehicle drives, in three pictures. They fade out `ends` seconds after the vehicle
    // appears, and in again `begins` seconds after it is sent away.
    const char* motion;
    float ends, begins;
    float stop, exit;
    float seconds;  // to drive up
    int z;
};
const Kerb::Vehicle Kerb::car_{"dorere/car_1", "dorere/car_", 1.3f, 0, 0.5f, 0.95f, 1, 0};
const Kerb::Vehicle Kerb::scooter_{"dorere/scooter_0", "dorere/scooter_", 1.3f, 0, 0.5f, 0.95f, 1, 0};
const Kerb::Vehicle Kerb::van_{"jingles_van_01", "jingles_van_0", 0.94f, 0.4f, 0.76f, 1.35f, 1.25f, 1};

namespace {

constexpr float entry = 0.2f;     // where vehicles appear: hidden by the wall beside the window
constexpr float height = 0.683f;  // where the wheels stand: a fraction of the street's height
constexpr int motionTag = 42;

void showMotion(Sprite* vehicle, bool moving, float delay) {
    vehicle->run(sequence({wait(delay), call([vehicle, moving] {
                               vehicle->child(motionTag)->run(moving ? fadeIn(0.2f) : fadeOut(0.2f));
                           })}));
}

}  // namespace

Kerb* Kerb::create(Size street) {
    Kerb* kerb = make<Kerb>();
    kerb->setSize(street);
    kerb->setCascadeOpacity(true);
    kerb->setCascadeColour(true);
    return kerb;
}

void Kerb::bringCourier(bool scooter, std::function<void()> arrived) {
    if (courier_) return;
    courierKind_ = scooter ? &scooter_ : &car_;
    courier_ = park(*courierKind_, entry);
    drive(courier_, *courierKind_, std::move(arrived));
}

void Kerb::bringVan(std::function<void()> arrived) {
    if (jingles_) return;
    jingles_ = park(van_, entry);
    drive(jingles_, van_, std::move(arrived));
}

void Kerb::parkVan() {
    if (jingles_) return;
    jingles_ = park(van_, van_.stop);
    jingles_->child(motionTag)->setOpacity(0);
}

void Kerb::sendCourierAway() {
    if (courier_) leave(courier_, *courierKind_);
    courier_ = nullptr;
}

void Kerb::sendVanAway() {
    if (jingles_) leave(jingles_, van_);
    jingles_ = nullptr;
}

Sprite* Kerb::park(const Vehicle& vehicle, float x) {
    Sprite* sprite = Sprite::fromFrame(vehicle.picture);
    sprite->setAnchor({1, 0});
    sprite->setPosition({x * size().width, height * size().height});
    sprite->setCascadeOpacity(true);
    sprite->setCascadeColour(true);
    Sprite* motion = Sprite::fromFrame(vehicle.motion + std::string("1"));
    motion->setAnchor({0, 0});
    motion->run(playForever(vehicle.motion, 3, 0.1f));
    sprite->add(motion, 0, motionTag);
    add(sprite, vehicle.z);
    return sprite;
}

void Kerb::drive(Sprite* sprite, const Vehicle& vehicle, std::function<void()> arrived) {
    const float seconds = vehicle.seconds;
    sprite->run(easeIn(Curve::sine, scaleTo(seconds, 0.9f, 1.05f)));
    sprite->run(sequence({easeOut(Curve::sine, moveTo(seconds, {vehicle.stop * size().width, sprite->position().y})),
                          easeIn(Curve::sine, scaleTo(0.3f, 1)), call(std::move(arrived))}));
    showMotion(sprite, false, vehicle.ends);
}

void Kerb::leave(Sprite* sprite, const Vehicle& vehicle) {
    sprite->stopAll();
    sprite->setScale(1);
    showMotion(sprite, true, vehicle.begins);
    sprite->run(
        sequence({wait(0.4f), easeIn(Curve::sine, moveTo(1.5f, {vehicle.exit * size().width, sprite->position().y})),
                  removeSelf()}));
}
