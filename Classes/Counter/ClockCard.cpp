/*
 * Draws a card with a title, the time and, by day or in the castle, a sun or moon that shows how
 * much time is left. ofDay, ofCastle and ofEvening describe a card as a Look, and init turns it
 * into nodes. From then on show() does the updates: it divides the time between two labels, sets
 * the light and its tint, and chooses how the time blinks.
 */
#include "Counter/ClockCard.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"
#include "Shell/AmountText.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour yellow{250, 210, 104}, orange{251, 141, 74}, red{235, 90, 79};
constexpr Colour alarm{255, 120, 100};  // red enough, and still legible on the dark card
constexpr Colour calm = kTextColorPinkLight;

std::string numbered(const std::string& text, int day) {
    return I18N::I18nUtils::formatMatch(text, day);
}

}  // namespace

ClockCard::Look ClockCard::ofDay(int day) {
    const std::string title = I18N::_x("DAY: %s1", "Label for the day of the month. %s1 is from 1-31");
    return {"Counter/day_full", numbered(title, day), Sky::sun, "PM", kTextColorPinkLight, kTextColorBrown};
}

ClockCard::Look ClockCard::ofCastle() {
    return {"Counter/night_full",
            I18N::_x("Halloween", "Label for the Halloween night event"),
            Sky::moon,
            "AM",
            kTextColorPinkSemiDark,
            kTextColorBlueDark};
}

ClockCard::Look ClockCard::ofEvening(int day) {
    const std::string title = I18N::_x("NIGHT: %s1", "Label for the night of the month. %s1 is from 1-31");
    return {hasCutouts() ? "night_full" : "Night_HUD",
            numbered(title, day),
            Sky::none,
            "PM",
            kTextColorPurpleLight,
            kTextColorBlueDark,
            0.35f * closeTextFactor()};
}

ClockCard* ClockCard::create(const Look& look) {
    return make<ClockCard>(look);
}

bool ClockCard::init(const Look& look) {
    Sprite::init();
    setFrame(look.picture);
    const Size card = size();
    setAnchor({0, 1});
    setScale(0.75f);
    // addSky() and show() both read `sky_`, so it is set before either is called.
    sky_ = look.sky;
    if (sky_ != Sky::none) addSky({0.182f * card.width, 0.543f * card.height});

    Label* title = addGameLabel(this, look.title, look.titleColour, look.titleSize * card.height,
                                {0.36f * card.width, 0.785f * card.height}, {0, 0.5f});
    title->setWrapping(false);
    const float room = 0.59f * card.width;
    // The title starts at 0.36 of the card's width and may reach 0.95. A longer translation
    // shrinks to fit: one twice as wide as the room is scaled by 0.5.
    if (title->size().width > room) title->setScale(room / title->size().width);

    const auto addTime = [&](const std::string& text, float size, float y) {
        Label* label = addGameLabel(this, text, calm, closeTextFactor() * size * card.height,
                                    {0.36f * card.width, y * card.height}, {0, 0.5f});
        label->setWrapping(false);
        label->setShadow(look.shadow, {0, -4});
        return label;
    };
    time_ = addTime("12:00", 0.45f, 0.435f);
    suffix_ = addTime(look.half, 0.35f, 0.4f);
    // show() splits the time at this text, so it has to be known before the first call.
    half_ = look.half;
    show(1, sky_ == Sky::moon ? "0:00" : sky_ == Sky::sun ? "12:00" : "10:00");
    return true;
}

void ClockCard::addSky(Vec2 place) {
    const bool sun = sky_ == Sky::sun;
    Sprite* behind = Sprite::fromFrame(sun ? "Counter/UI2_sun_back" : "Counter/moon");
    // Behind the moon lies the same picture in black, which appears where the light is gone.
    if (!sun) behind->setColour(Colour::black);
    behind->setPosition(place);
    add(behind);
    light_ = ProgressSprite::create(Sprite::fromFrame(sun ? "Counter/sun" : "Counter/moon"));
    if (sun) {
        light_->setReversed(true);
        light_->setColour(yellow);
    } else {
        light_->setKind(ProgressSprite::Kind::bar);
        light_->setMidpoint({0.5f, 1});
        // Changes in height alone; the width stays.
        light_->setChangeRate({0, 1});
    }
    light_->setPosition(place);
    add(light_);
}

// `left` is the share of the time that remains, from 1 down to 0.
void ClockCard::show(float left, const std::string& time, bool lastHour) {
    const std::string hour = getHourString(time, half_);
    // `hour` decides how the time is written. If it ends in "PM", say, the labels show `time` and
    // "PM"; otherwise the first label shows `hour` and the second is empty.
    const bool namesHalf = hour.ends_with(half_);
    time_->setText(namesHalf ? time : hour);
    suffix_->setText(namesHalf ? half_ : "");
    // Only after the new text is set is the width right, and the suffix has to follow it.
    suffix_->setX(time_->position().x + time_->size().width);
    // The evening's card has no light.
    if (light_) light_->setPercentage(100 * left);
    if (sky_ == Sky::sun) tintSun(left);
    // The tolerance catches a remainder that rounding has kept just above 0.
    blink(!lastHour ? Alarm::none : left < 0.001f ? Alarm::over : Alarm::lastHour);
}

// Joins the labels as they stand, without a space: "12:00PM".
std::string ClockCard::time() const {
    return time_->text() + suffix_->text();
}

void ClockCard::tintSun(float left) {
    // The limits belong to the later colour: exactly 0.25 is orange and exactly 0.125 is red.
    const Colour colour = left > 0.25f ? yellow : left > 0.125f ? orange : red;
    // A running tint is left to finish; a later call then corrects the colour if it has to.
    if (light_->actionCount() == 0 && light_->colour() != colour) light_->run(tintTo(0.2f, colour));
}

void ClockCard::blink(Alarm alarm) {
    // Without this, each call of show() would start the blinking again from the beginning.
    if (alarm == alarm_) return;
    alarm_ = alarm;
    // One action on `time_` colours both labels, so stopping it here is enough.
    time_->stopAll();
    const auto colour = [this](Colour colour) {
        return call([this, colour] {
            time_->setTextColour(colour);
            suffix_->setTextColour(colour);
        });
    };
    // The blinking may have been stopped while the labels had the alarm colour.
    if (alarm == Alarm::none) time_->run(colour(calm));
    // `::alarm` is the colour; the parameter hides its name.
    if (alarm == Alarm::lastHour) time_->run(forever(sequence({colour(::alarm), wait(1), colour(calm), wait(1)})));
    // Flashes twice within 0.6 s and ends on the alarm colour, which then stays.
    if (alarm == Alarm::over)
        time_->run(repeat(sequence({colour(calm), wait(0.15f), colour(::alarm), wait(0.15f)}), 2));
}
