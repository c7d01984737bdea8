// The card in the top left corner: a sun or moon that empties as time runs out, a title and the time.
#pragma once

#include <string>

#include "Engine/Nodes/ProgressSprite.h"
#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class ClockCard : public engine::Sprite {
public:
    enum class Sky { sun, moon, none };
    struct Look {
        std::string picture;
        std::string title;  // translated
        Sky sky = Sky::none;
        std::string half = "PM";  // or "AM"
        engine::Colour titleColour, shadow;
        float titleSize = 0.35f;  // as a fraction of the card's height
    };
    static Look ofDay(int day);
    static Look ofCastle();
    static Look ofEvening(int day);

    static ClockCard* create(const Look& look);
    bool init(const Look& look);
    using Sprite::init;

    // `left`: what is left of the day, from 1 to 0. `time`: by a 12-hour clock, such as "4:30". `lastHour`: the time
    // blinks red.
    void show(float left, const std::string& time, bool lastHour = false);
    // "4:30PM" or "16:30"
    std::string time() const;

private:
    enum class Alarm { none, lastHour, over };
    void addSky(engine::Vec2 place);
    void tintSun(float left);
    void blink(Alarm alarm);

    engine::ProgressSprite* light_ = nullptr;
    engine::Label* time_ = nullptr;
    engine::Label* suffix_ = nullptr;
    std::string half_;
    Sky sky_ = Sky::none;
    Alarm alarm_ = Alarm::none;
};
