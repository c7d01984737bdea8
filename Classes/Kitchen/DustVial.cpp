/*
 * Asks whether to use the vial, stores the answer in the profile and plays the dust on the dough.
 * build() has to come first, because the other methods reach the room and the dough through the
 * pointers it keeps. A yes pours over both rows and starts a repeating sparkle. Later refills
 * arrive through the table's callback, which looks the answer up in the profile again.
 */
#include "Kitchen/DustVial.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <string>

#include "Content/GameManager.h"
#include "Engine/Engine.h"
#include "Engine/System/Random.h"
#include "Kitchen/PrepareTable.h"
#include "Popups/VialUseLayer.h"
#include "Profile/PlayerProfile.h"
#include "Shell/Clock.h"

using namespace engine;

namespace {

constexpr float secondsPerFrame = 0.1f;
constexpr float betweenSparkles = 3;

std::vector<std::string> numbered(const std::string& name, int count) {
    std::vector<std::string> names;
    // One digit follows the zero, so count may go up to 9: 5 gives _01 to _05.
    for (int i = 1; i <= count; ++i) names.push_back(name + "_0" + std::to_string(i));
    return names;
}

}  // namespace

void DustVial::build(Kitchen& kitchen, PrepareTable& table) {
    kitchen_ = &kitchen;
    table_ = &table;
    table.doughRefilled = [this](bool upper, bool lower) { pourOnNewDough(upper, lower); };
}

void DustVial::onKitchenOpen() {
    if (asked_ || !GameManager::getInstance()->ch3FinaleContender ||
        PlayerProfile::getInstance()->getChapter3RefusedVialUse())
        return;
    // Set only after the checks, so an opening that fails them leaves the question for a later
    // one.
    asked_ = true;
    // The captured reference keeps the room alive as long as this callback exists, since pour()
    // needs it.
    auto* question = VialUseLayer::create([this, room = RefPtr<Node>(kitchen_->room)](bool use) {
        PlayerProfile::getInstance()->setChapter3VialUse(use);
        if (use) pour();
    });
    question->show();
}

void DustVial::pour() {
    showVialUseEffect(0);
    showVialUseEffect(1);
    kitchen_->room->schedule("dough sparkles", betweenSparkles, [this](float) { sparkle(); });
}

void DustVial::pourOnNewDough(bool upper, bool lower) {
    if (!GameManager::getInstance()->ch3FinaleContender || !PlayerProfile::getInstance()->getChapter3VialUse()) return;
    // Waits until the new balls have popped up.
    kitchen_->room->scheduleOnce("dust on new dough", upper && lower ? 0.8f : 0.4f, [this, upper, lower](float) {
        if (lower) showVialUseEffect(0);
        if (upper) showVialUseEffect(1);
    });
}

void DustVial::showVialUseEffect(int row) {
    const Rect container = table_->doughContainer();
    const auto frameNames = numbered("dust_pouring", 7);
    Sprite* dust = Sprite::fromFrame(frameNames.front());
    // Row 0 is poured at mid-height, row 1 higher by 0.4 of the container: 40 up if it is 100
    // high.
    dust->setPosition(container.centre() +
                      Vec2(0.07f * container.size.width, float(row) * 0.4f * container.size.height));
    kitchen_->room->add(dust, 3);
    dust->run(sequence({animate(frameNames, secondsPerFrame), removeSelf()}));
}

void DustVial::sparkle() {
    std::array<int, PrepareTable::doughBalls> balls;
    std::iota(balls.begin(), balls.end(), 0);
    // Shuffled indices give three different balls, which shine 0, 0.25 and 0.5 seconds after the
    // call.
    std::shuffle(balls.begin(), balls.end(), Random());
    for (int i = 0; i < 3; ++i) showVialDoughShine(balls[std::size_t(i)], 0.25f * float(i));
}

void DustVial::showVialDoughShine(int position, float delay) {
    Sprite* ball = table_->doughBall(position);
    const auto frameNames = numbered(engine::randomBelow(2) == 0 ? "dust_shine_a" : "dust_shine_b", 5);
    Sprite* shine = Sprite::fromFrame(frameNames.front());
    shine->setPosition({ball->size().width * float(40 + engine::randomBelow(20)) / 100,
                        ball->size().height * float(5 + engine::randomBelow(7)) / 10});
    shine->setScale(1.2f);
    // Hidden until its delay has passed; then fadeTo() shows it at once.
    shine->setOpacity(0);
    ball->add(shine);
    shine->run(sequence({wait(delay), fadeTo(0, 255), animate(frameNames, secondsPerFrame), removeSelf()}));
}
