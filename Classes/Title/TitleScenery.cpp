/*
 * Builds the title's picture in layers and keeps it moving with endless actions. From back to
 * front stand the sky, the clouds, the street with the banner as its child, the snow and the logo.
 * TitleOpening reaches into these nodes through the getters, so init() has to create them all.
 * dressForTheSeason() can run repeatedly: it changes the street's texture and may start the snow,
 * which then keeps itself going through a timer.
 */
#include "Title/TitleScenery.h"

#include <algorithm>

#include "Content/Season.h"
#include "Engine/Actions/Actions.h"
#include "Engine/System/Files.h"
#include "Engine/System/Random.h"
#include "Shell/Clock.h"
#include "Title/TitleButton.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour4 sky{214, 255, 246, 255};
constexpr int snowColumns = 40;
constexpr float flakeEvery = 0.2f;  // seconds
constexpr int snowyVisits = 3;      // of ten visits in winter

// Christmas is asked first, so it wins if both seasons are open.
const char* streetOfSeason() {
    if (seasons::christmas.isOpen()) return "titlescreen_backdrop_winter.png";
    if (seasons::castleEvent.isOpen()) return "titlescreen_backdrop_dracula.png";
    return "titlescreen_backdrop.png";
}

}  // namespace

TitleScenery* TitleScenery::create(bool firstRun) {
    return make<TitleScenery>(firstRun);
}

bool TitleScenery::init(bool firstRun) {
    if (!Layer::init()) return false;
    add(ColourLayer::create(sky));
    add(clouds_ = Node::create());
    clouds_->setCascadeOpacity(true);
    addCloud("Cloud1", {1, 0}, 0.55f, 90);
    addCloud("Cloud2", {1, 1}, 1.05f, 120);
    addStreet(firstRun);
    // Between -0.05 and 0.05. It must be set before dressForTheSeason(), whose first flake already
    // reads it.
    wind_ = (float(engine::randomBelow(11)) - 5) / 100;
    dressForTheSeason();
    addLogo();
    return true;
}

void TitleScenery::dressForTheSeason() {
    street_->setTexture(textures.load(streetOfSeason()));
    // The pending "snow" timer shows that flakes are already falling; without this test a second
    // call could start another chain beside the first. If no snow is falling, each call draws the
    // three in ten chance anew.
    if (!isScheduled("snow") && seasons::christmas.isOpen() && int(engine::randomBelow(10)) < snowyVisits) addSnow();
}

void TitleScenery::addCloud(const std::string& frame, Vec2 anchor, float height, float seconds) {
    const Size room = size();
    Sprite* cloud = Sprite::fromFrame(frame);
    cloud->setAnchor(anchor);
    const float y = room.height * height, width = cloud->size().width;
    cloud->setPosition({room.width * Random::unit(), y});
    // The anchor is the cloud's right edge, so at x = 0 it is just out of sight on the left, and
    // after room.width + width just out of sight on the right. Only the first trip starts
    // somewhere on the screen.
    cloud->run(forever(sequence({moveBy(seconds, {room.width + width, 0}), place({0, y})})));
    clouds_->add(cloud);
}

void TitleScenery::addStreet(bool firstRun) {
    const Size room = size();
    street_ = Sprite::fromFile(streetOfSeason());
    // An empty sprite stands in for a lacking picture, so `street_` can be used without a test.
    if (!street_) street_ = Sprite::create();
    street_->setPosition(Vec2(room) / 2);
    street_->setCascadeOpacity(true);
    add(street_);
    banner_ = Sprite::fromFrame(firstRun ? "bannerL_01" : "bannerL_09");
    banner_->setPosition(Vec2(street_->size()) / 2);
    street_->add(banner_);
    // The opening's pictures are stored at half size.
    const Size shown = firstRun ? frames.get("titlePan_01")->size() * 2 : street_->size();
    // The larger ratio leaves no gap at the edges: 1024 x 768 on a screen of 1280 x 720 gives 1.25
    // and 0.94, so 1.25 is taken and the height is cropped.
    if (shown.width > 0) street_->setScale(std::max(room.width / shown.width, room.height / shown.height));
}

void TitleScenery::addLogo() {
    const std::string translated = "Title_logo_" + gameLanguage() + ".png";
    logo_ = Sprite::fromFile(files.exists(translated) ? translated : "Title_logo.png");
    if (!logo_) logo_ = Sprite::create();
    const float scale = titleScale();
    logo_->setAnchor({0.5f, 0.2f});
    logo_->setPosition(Vec2(size()) / 2);
    logo_->setScale(0.98f * scale);
    logo_->run(forever(sequence(
        {easeInOut(Curve::sine, scaleTo(10, 1.02f * scale)), easeInOut(Curve::sine, scaleTo(10, 0.98f * scale))})));
    add(logo_, 2);
}

// Drops one flake and sets the timer for the next. The column moves on by 1 to 39 of 40, so it
// cannot stay the same.
void TitleScenery::addSnow() {
    // Never twice in a row in the same column.
    snowColumn_ = (snowColumn_ + 1 + int(engine::randomBelow(snowColumns - 1))) % snowColumns;
    const int kind = 1 + int(engine::randomBelow(3));
    Sprite* flake = Sprite::fromFrame("snow_" + std::to_string(kind));
    const Size room = size();
    flake->setAnchor({0.5f, 1});
    flake->setPosition({room.width * float(snowColumn_) / snowColumns, room.height + flake->size().height});
    flake->setOpacity(192);
    const float drift = kind == 1 ? 0.75f * wind_ : wind_;
    const float fall = 0.8f + 0.01f * float(engine::randomBelow(20));
    // Waiting 3.5 s and fading for 0.5 s fills the 4 s of the fall, so the flake is invisible when
    // it is removed. With a new one every 0.2 s, about 20 are in the air.
    flake->run(sequence(
        {together({moveBy(4, {drift * room.width, -fall * room.height}), sequence({wait(3.5f), fadeOut(0.5f)})}),
         removeSelf()}));
    add(flake, 1);
    scheduleOnce("snow", flakeEvery, [this](float) { addSnow(); });
}
