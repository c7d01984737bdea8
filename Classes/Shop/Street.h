// All that is seen through the shop's window, and how it gets dark there.
#pragma once

#include <functional>
#include <memory>

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Sprite.h"
#include "Shop/Weather.h"

class ConventionCrowd;
class Kerb;

// What stands on the other side of the street.
enum class BackgroundType { street, deadRival, stewards, brokenSauceSayer, conventionOpen, conventionClosed };

class Street : public engine::Node {
public:
    // `winter`: snow lies on the street, with a snowman if the player has opened all winter gifts. The node is as large
    // as the picture of the street.
    static Street* create(BackgroundType type, bool winter);
    bool init(BackgroundType type, bool winter);
    using Node::init;

    // Only the first call with rain or snow counts: the weather is decided once a day.
    void setWeather(Weather::Kind weather);
    Weather::Kind weather() const { return weather_; }
    // `left`: the fraction of the day that is left, from 1 down to 0.
    void darken(float left);

    void addBears();
    void addCars();
    void addMascot();
    Kerb* kerb() const { return kerb_; }
    void openConvention();
    void addRopes();                                             // in front of the convention's entrance
    ConventionCrowd* convention() const { return convention_; }  // null unless openConvention() was called

private:
    void stand(engine::Node* on, const std::string& picture, int z);
    void driveCar();
    void moveMascot();

    engine::Sprite* picture_ = nullptr;
    engine::Rect window_;  // the part of the picture that can be seen
    engine::Node* evening_ = nullptr;
    Kerb* kerb_ = nullptr;
    ConventionCrowd* convention_ = nullptr;
    engine::Sprite* car_ = nullptr;
    engine::Sprite* mascot_ = nullptr;
    std::unique_ptr<LoadedSheet> mascotSheet_;
    Weather::Kind weather_ = Weather::Kind::fair;
};
