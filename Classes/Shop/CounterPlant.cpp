/*
 * Draws the potted plant and lets taps water, revive or harvest it. The profile holds the lasting
 * state: the stage, the withered flag and the last day of watering. tap() chooses the step from
 * that state, and each step writes the profile and saves before its pictures have changed.
 * Reviving and growing also run a timer on this node, which tap() uses as a lock. The
 * waitingFor...() methods open the gates canBeWatered_ and canBeHarvested_ and leave a callback,
 * which grow() or harvest() takes out before calling it.
 */
#include "Shop/CounterPlant.h"

#include <utility>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Text/Label.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Shop/Animation.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {

constexpr const char* eggplant = "eggplant";  // its name in the saved game
// Watering raises the stage by one, so stage 4 needs one more watering to become ripe, and a
// seedling at stage 0 needs five. Harvesting sets it back to 0.
constexpr int fullyGrown = 4, ripe = 5;
constexpr int fruitsOfAHarvest = 90;
constexpr float fade = 0.25f;     // seconds in which one picture fades into the next
constexpr float pictureTime = 1;  // seconds of each step of growing
// afterGrowing counts from the end of beforeGrowing, so grow() calls back 1.2 + 3.2 = 4.4 seconds
// after the tap. The change of pictures takes 2.25 seconds of that.
constexpr float beforeGrowing = 1.2f, afterGrowing = 3.2f;
constexpr Vec2 iconPlace{-0.08f, -0.35f};  // from the pot's middle, in pot sizes; below the answer buttons

PlayerProfile* profile() {
    return PlayerProfile::getInstance();
}

void fadeAway(Sprite* icon) {
    icon->stopAll();
    icon->run(sequence({fadeOut(fade), hide()}));
}
// `then` starts only when the icon has faded in. The RefPtr holds the action until that moment, as
// no node runs it before.
void appear(Sprite* icon, Action* then) {
    icon->stopAll();
    icon->setVisible(true);
    icon->setOpacity(0);
    icon->run(sequence({fadeIn(fade), call([icon, then = RefPtr<Action>(then)] { icon->run(then); })}));
}
// Makes an action, so the picture changes when the sequence gets there and not when the sequence
// is built. The captures are copies, because the caller's strings are gone by then.
InstantAction* show(Sprite* sprite, const std::string& picture, int opacity) {
    return call([=] {
        sprite->setFrame(picture);
        sprite->setOpacity(opacity);
    });
}

}  // namespace

CounterPlant* CounterPlant::create(Type type) {
    return make<CounterPlant>(type);
}

bool CounterPlant::init(Type) {
    // Must come before the first picture(), whose name depends on the withered flag.
    wither();
    setCascadeOpacity(true);
    setCascadeColour(true);
    glow_ = addPart("Eggplant/glow", 0);
    pot_ = addPart("Eggplant/pot", 0);
    // Anchored at its foot, so the squash keeps the pot standing on the counter. The shift by half
    // its height puts its middle at the node's origin.
    pot_->setAnchor({0.5f, 0});
    pot_->setY(-pot_->size().height / 2);
    yieldToTouch(pot_);
    plant_ = addPart(picture(stage()), 0);
    next_ = addPart(picture(stage()), 0);
    next_->setOpacity(0);
    // The pictures are added in this order, but each keeps its own number as its index, which
    // harvest() and popFruit() rely on.
    for (const int number : {4, 3, 0, 2, 1}) {
        fruits_[number] = addPart("Eggplant/eggplant_full_0" + std::to_string(number), 0);
        fruits_[number]->setOpacity(0);
    }
    const Size size = plant_->size();
    waterIcon_ = addPart("Eggplant/icon_water", 2);
    readyIcon_ = addPart("Eggplant/icon_ready", 2);
    for (Sprite* icon : {waterIcon_, readyIcon_})
        icon->setPosition({iconPlace.x * pot_->size().width, iconPlace.y * pot_->size().height});
    stream_ = addPart("Eggplant/water_stream_01", 2);
    stream_->setX(0.07f * size.width);
    can_ = addPart("Eggplant/watering_can", 2);
    can_->setAnchor({0, 0});
    can_->setPosition({0.29f * size.width, -0.2f * size.height});  // low enough not to cover the answer buttons
    for (Sprite* hidden : {glow_, waterIcon_, readyIcon_, stream_, can_}) hidden->setVisible(false);

    // Comes before waitForPlantMan(), which hides the icon again if the plant has to wait for him.
    if (!wateredToday() && stage() != ripe) showWaterIcon();
    waitForPlantMan();
    if (stage() == ripe) showReady();
    setVisible(profile()->getPlantHasReceived(eggplant));

    // The field lies around the pot's middle, a little low: for a pot 100 high it reaches from
    // -43.2 to 26.8. A touch outside it returns false and is left to others.
    const Size touched{0.734f * pot_->size().width, 0.7f * pot_->size().height};
    const Rect field({-touched.width / 2, -touched.height / 2 - 0.082f * pot_->size().height}, touched);
    TouchListener touches;
    touches.began = [this, field](Touch& touch) {
        return isShown() && field.contains(fromWorld(touch.location())) && tap();
    };
    touches.swallow = true;
    listen(std::move(touches));
    return true;
}

Sprite* CounterPlant::addPart(const std::string& picture, int z) {
    Sprite* part = Sprite::fromFrame(picture);
    add(part, z);
    return part;
}

int CounterPlant::stage() const {
    // The clamp keeps a saved number outside 0 to 5 from asking for a picture by a wrong stage.
    return std::clamp(profile()->getPlantState(eggplant), 0, ripe);
}
bool CounterPlant::isWithered() const {
    return profile()->getPlantWithered(eggplant);
}
bool CounterPlant::wateredToday() const {
    // A saved day later than the current one counts as watered too: with 7 saved, the plant needs
    // no water on day 5.
    return profile()->getPlantLastWateredDay(eggplant) >= profile()->getCurrentDay();
}
std::string CounterPlant::picture(int stage) const {
    return "Eggplant/eggplant_0" + std::to_string(stage) + (isWithered() ? "_withered" : "");
}

void CounterPlant::wither() {
    // Watered on day 3, the plant is still well on day 4 (3 + 1 < 4 is false) and withers on day 5
    // (3 + 1 < 5). Stage 0 and the ripe plant don't wither.
    const bool dry = profile()->getPlantLastWateredDay(eggplant) + 1 < profile()->getCurrentDay();
    if (dry && stage() >= 1 && stage() <= fullyGrown) profile()->setPlantWithered(eggplant, true);
}

// The first time the plant is fully grown, the plant man wants to be there when it gets its water.
void CounterPlant::waitForPlantMan() {
    if (stage() != fullyGrown || isWithered() || wateredToday() || profile()->getPlantHasBeenTaken(eggplant) ||
        profile()->getPlantHasSeenTutorial(eggplant))
        return;
    // Harvesting is closed as well, because the next watering makes the plant ripe. It then waits
    // for waitingForHarvest().
    canBeWatered_ = canBeHarvested_ = false;
    waterIcon_->setVisible(false);
}

void CounterPlant::showWithAnimation() {
    profile()->setPlantHasReceived(eggplant, true);
    profile()->setPlantState(eggplant, 0);
    profile()->setPlantWithered(eggplant, false);
    profile()->setPlantHarvestCount(eggplant, 0);
    // Comes after the profile is reset, since stage() and picture() read from it.
    plant_->setFrame(picture(stage()));
    waterIcon_->setVisible(false);
    canBeWatered_ = false;
    stopAll();
    pot_->stopAll();
    setOpacity(255);
    setVisible(true);
    pot_->run(squash());
}

void CounterPlant::hideWithAnimation() {
    GameManager::getInstance()->setToppingAmount(Topping::EGGPLANT, 0);
    profile()->setPlantHasReceived(eggplant, false);
    // Once this is set, waitForPlantMan() no longer holds back a fully grown plant.
    profile()->setPlantHasBeenTaken(eggplant, true);
    run(sequence({fadeOut(fade), hide()}));
}

void CounterPlant::plantManHasCome() {
    // Notes the plant man's last visit only now: if the day is started over before this, he comes again.
    profile()->setPlantHasSeenTutorial(eggplant, true);
    setCanBeWatered(false);
}

void CounterPlant::waitingForWater(std::function<void()> watered) {
    canBeWatered_ = true;
    // grow() calls this at the end of its animation, not at the moment of the tap.
    watered_ = std::move(watered);
    showWaterIcon();
}

void CounterPlant::waitingForHarvest(std::function<void()> harvested) {
    canBeHarvested_ = true;
    harvested_ = std::move(harvested);
    showReady();
}

void CounterPlant::stopWaiting() {
    // Drops only the callbacks. The gates stay as they are, so the player can still water or
    // harvest, and grow() then shows by itself that the plant is ripe.
    watered_ = harvested_ = nullptr;
}

bool CounterPlant::tap() {
    // Ignores taps while the plant is still growing or recovering.
    if (actionCount() > 0) return true;
    // Checked first, as reviving doesn't ask canBeWatered_. It uses up the day's watering, so the
    // plant can't grow before the next day.
    if (isWithered()) {
        if (!wateredToday()) revive();
    } else if (stage() == ripe) {
        if (canBeHarvested_) harvest();
    } else if (canBeWatered_ && !wateredToday()) {
        grow();
    }
    return true;
}

void CounterPlant::revive() {
    // The flag is cleared before water(), which saves it, and before picture(), which would
    // otherwise return the withered picture again.
    profile()->setPlantWithered(eggplant, false);
    water();
    const std::string healthy = picture(stage());
    run(sequence({wait(beforeGrowing), call([this, healthy] {
                      // The two sprites cross-fade. At the end plant_ takes over the new picture
                      // at full opacity and next_ is transparent again, which is the state the
                      // next change starts from.
                      plant_->run(sequence({fadeOut(fade), ::show(plant_, healthy, 255)}));
                      next_->setFrame(healthy);
                      next_->run(sequence({fadeIn(fade), ::show(next_, healthy, 0)}));
                  })}));
}

void CounterPlant::grow() {
    // Both names are fetched here, around the change of stage, because picture() needs the old
    // stage for one and the new stage for the other. From stage 2 the plant shows 02, 02_01, 02_02
    // and then 03.
    const std::string before = picture(stage());
    profile()->setPlantState(eggplant, stage() + 1);
    const std::string after = picture(stage());
    water();
    run(sequence({wait(beforeGrowing), call([this, before, after] {
                      const float hold = pictureTime - fade;
                      // plant_ and next_ take turns, each getting its new picture while it is
                      // transparent. next_ shows "_01" from 0 seconds, plant_ shows "_02" from 1
                      // second, and next_ shows the new stage from 2 seconds. Both sequences last
                      // 2.25 seconds, so a changed duration in one needs the same change in the
                      // other.
                      plant_->run(sequence({fadeOut(fade), wait(hold), ::show(plant_, before + "_02", 0), fadeIn(fade),
                                            wait(hold), fadeOut(fade), ::show(plant_, after, 255)}));
                      next_->run(
                          sequence({::show(next_, before + "_01", 0), fadeIn(fade), wait(hold), fadeOut(fade),
                                    ::show(next_, after, 0), wait(hold), fadeIn(fade), ::show(next_, after, 0)}));
                  }),
                  wait(afterGrowing), call([this] {
                      // With a callback, whoever waits decides what comes next, so the ready icon
                      // is left to waitingForHarvest(). The callback is taken out first and may
                      // thus set a new one.
                      if (const auto watered = std::exchange(watered_, nullptr)) {
                          watered();
                      } else if (stage() == ripe) {
                          showReady();
                      }
                  })}));
}

void CounterPlant::harvest() {
    // The stage is 0 from here on, so a second tap during the animation can't harvest again.
    profile()->setPlantState(eggplant, 0);
    profile()->setPlantHarvestCount(eggplant, profile()->getPlantHarvestCount(eggplant) + 1);
    GameManager* game = GameManager::getInstance();
    game->setToppingAmount(Topping::EGGPLANT, game->getToppingAmount(Topping::EGGPLANT) + fruitsOfAHarvest);
    profile()->Save(true);

    fadeAway(readyIcon_);
    fadeAway(glow_);
    plant_->run(sequence({fadeOut(fade), ::show(plant_, picture(0), 255)}));
    // This fruit picture doesn't jump. It stays for 0.4 seconds while the plant behind it changes
    // to stage 0.
    fruits_[0]->setOpacity(255);
    fruits_[0]->run(sequence({wait(0.4f), fadeOut(fade)}));
    const float delays[] = {0, 0.2f, 0.4f, 0.5f};
    for (int i = 0; i < 4; ++i) popFruit(i + 1, delays[i]);

    // Low enough not to cover the answer buttons.
    Label* amount = gameLabel("+" + std::to_string(fruitsOfAHarvest), Colour::white, true);
    amount->setPosition({0, -0.2f * pot_->size().height});
    addPlate(amount);
    add(amount, 2);
    amount->setCascadeOpacity(true);
    amount->setOpacity(0);
    amount->setScale(0.5f);
    // The fades and the wait add up to 0.08 + 0.96 + 0.16 = 1.2 seconds, the time of the rise, so
    // the label is invisible when it removes itself.
    amount->run(sequence({wait(0.3f),
                          together({easeOut(Curve::cubic, moveBy(1.2f, {0, 1.5f * amount->size().height})),
                                    scaleTo(0.16f, 1), sequence({fadeIn(0.08f), wait(0.96f), fadeOut(0.16f)})}),
                          removeSelf()}));
    // Runs at once, while the fruits are still jumping.
    if (const auto harvested = std::exchange(harvested_, nullptr)) harvested();
}

void CounterPlant::popFruit(int number, float delay) {
    Sprite* fruit = fruits_[number];
    const auto jump = [height = fruit->size().height](float seconds, float share) {
        return moveBy(seconds, {0, share * height});
    };
    // The jumps are relative moves, so without this reset each harvest would start higher than the
    // last.
    fruit->setPosition({});
    fruit->setOpacity(255);
    // The fruit first sinks by a tenth of its height, with the sound halfway, and then rises by
    // 0.17 + 0.06 + 0.02 = 0.25 of it, ever more slowly. It fades out during the last 0.3 of those
    // 0.7 seconds.
    fruit->run(
        sequence({wait(delay), together({jump(0.3f, -0.1f), sequence({wait(0.15f), call([] {
                                                                          AudioManager::getInstance()->PlaySoundEffect(
                                                                              "Audio/plant_harvest");
                                                                      })})}),
                  together({sequence({jump(0.3f, 0.17f), jump(0.2f, 0.06f), jump(0.2f, 0.02f)}),
                            sequence({wait(0.4f), fadeOut(0.3f)})})}));
}

void CounterPlant::water() {
    profile()->setPlantLastWateredDay(eggplant, profile()->getCurrentDay());
    // Also saves what revive() and grow() have just changed, so they must write the profile before
    // they call water().
    profile()->Save(true);
    fadeAway(waterIcon_);
    AudioManager::getInstance()->PlaySoundEffect("Audio/plant_water");
    can_->stopAll();
    can_->setVisible(true);
    can_->setOpacity(0);
    // The turns below add up to -10 + 30 - 5 = 15 degrees, so the can has to be set straight
    // before each use.
    can_->setRotation(0);
    can_->run(sequence({fadeIn(0.2f), call([this] {
                            stream_->setVisible(true);
                            stream_->setOpacity(0);
                            stream_->run(playForever("Eggplant/water_stream_0", 3, 0.1f));
                            stream_->run(fadeIn(0.5f));
                        }),
                        rotateBy(0.5f, -10), wait(3), call([this] {
                            stream_->run(sequence({fadeOut(0.5f), call([this] {
                                                       // The stream's frames repeat for ever, so they have
                                                       // to be stopped once it has faded out.
                                                       stream_->stopAll();
                                                       stream_->setVisible(false);
                                                   })}));
                        }),
                        rotateBy(0.5f, 30), rotateBy(0.1f, -5), fadeOut(0.2f), hide()}));
}

void CounterPlant::showWaterIcon() {
    appear(waterIcon_, pulse());
}

void CounterPlant::showReady() {
    appear(readyIcon_, pulse());
    appear(glow_, forever(sequence({fadeOut(1), fadeIn(1)})));
}
