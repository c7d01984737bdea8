/*
 * Carries pizzas on a belt through the oven and browns them on the way, and also runs the oil
 * boost, the gauge and the sparks. The areas for entry, exit and front come from the size of the
 * bottom picture, and the pizzas' movement is measured against them. take() slides a dropped pizza
 * to the belt and then appends it to queue_; updateOven() moves the queued pizzas frame by frame
 * until finish() leaves them waiting at the exit. The queue runs from the exit back to the entry,
 * so a waiting pizza at its front holds up the others.
 */
#include "Kitchen/Oven.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "Content/GameManager.h"
#include "Engine/Engine.h"
#include "Engine/System/Random.h"
#include "Kitchen/Kitchen.h"
#include "Pizza/PizzaSpot.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestManager.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"
#include "Widgets/NewsMark.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {

constexpr Vec2 corner;
constexpr float boosterShareOfDay = 0.6f;
constexpr int usedButton = 110;  // the button's opacity when the day's oil has been used
constexpr int bars = 50;
// 50 bars have 49 gaps, which together take 0.936 of the width, so one step is about 0.0191 of it.
constexpr float barInterval = 0.936f / 49;  // of the oven's width; the places below are fractions of its size
constexpr float beltStart = 0.0125f;
constexpr float beltBottom = 0.213f;
constexpr Rect beltWindow(0.025f, 0, 0.95f, 1);

constexpr int bodyZ = 3;
constexpr int healthBars = 10;

constexpr char unlockedByOil[] = "Orin Vask";

struct Look {
    const char *body, *gauge, *plate, *bottom, *stopper, *bar;
};
constexpr Look plain{"Oven_Top", "ovenmeter_base", "oven_plate", "Oven_Bottom", "Oven_Stopper", "Oven_Belt_Bar"};
constexpr Look golden{"goldoven_top",    "ovenmeter_goldbase", "goldoven_plate",
                      "goldoven_bottom", "goldoven_Stopper",   "goldoven_beltbar"};

bool heads() {
    return engine::randomBelow(2) == 1;
}

}  // namespace

// Both limits are exclusive: 51 is green, 50 is yellow, and 20 is already red.
Colour gaugeColour(int percent) {
    return percent > 50 ? Colour(183, 238, 110) : percent > 20 ? Colour(252, 220, 99) : Colour(235, 90, 79);
}

// --- Layout

void Oven::build(Kitchen& kitchen, float left) {
    kitchen_ = &kitchen;
    castle_ = kitchen.has(Kitchen::castleOven);
    gold_ = !castle_ && GameManager::getInstance()->isUpgradeAvailable("SpeedyOven");
    // The order matters: the bottom is placed at body_'s position, the belt hangs in bottom_ and
    // is sized by box_, and speed() needs the distance between entry_ and exit_.
    buildBody(left);
    buildBottom();
    buildBelt();
    beltSpeed_ = speed(false);
}

void Oven::buildBody(float left) {
    const Look& look = gold_ ? golden : plain;
    body_ = Sprite::fromFrame(castle_ ? "halloween_oven_body" : look.body);
    body_->setAnchor(corner);
    body_->setPosition({left, 0});
    kitchen_->room->add(body_, bodyZ);
    const float width = body_->size().width, height = body_->size().height;
    // The castle's oven has needles instead of a gauge, so gauge_, oilBar_, goldBlink_ and
    // boosterButton_ stay null there.
    if (castle_) {
        addAnalogIndicators();
        return;
    }

    gauge_ = Sprite::fromFrame(look.gauge);
    oilBar_ = Sprite::fromFrame("oiled_bar");
    for (Sprite* part : {gauge_, oilBar_}) {
        part->setPosition({0.503f * width, 0.4424f * height});
        body_->add(part);
    }
    oilBar_->setVisible(false);
    setOvenHealth(GameManager::getInstance()->getOvenHealth(GameManager::getInstance()->getCurrentDay()));
    buildBoosterButton(look.plate);
    if (gold_) {
        goldBlink_ = Sprite::fromFrame("goldoven_blink01");
        goldBlink_->setPosition({0.503f * width, 0.113f * height});
        body_->add(goldBlink_);
    }
}

void Oven::buildBoosterButton(const std::string& plateFrame) {
    const Vec2 place{0.50324f * body_->size().width, 0.1832f * body_->size().height};
    const bool owned = PlayerProfile::getInstance()->isUpgradeItemActivated("OvenBooster");
    Sprite* plate = Sprite::fromFrame(plateFrame);
    plate->setPosition(place);
    // Plate and button share one place, and just one of them shows: the plate until the booster is
    // owned.
    plate->setVisible(!owned);
    body_->add(plate);

    boosterButton_ = AdvButton::create("ui/oilbutton_normal", "ui/oilbutton_pressed", "ui/oilbutton_pressed", 0, false);
    boosterButton_->setSoundEffect("Audio/Button Back", 1);
    boosterButton_->setPosition(place);
    boosterButton_->setVisible(owned);
    body_->add(boosterButton_);
    Sprite* news = addNewsMark(boosterButton_, {1, 0.5f});
    news->setAnchor({0.5f, 0});
    news->setVisible(GameManager::getInstance()->getCurrentDay() == 4);
    boosterButton_->addTapCallback([this, news] {
        news->setVisible(false);
        openBooster();
    });
}

void Oven::buildBottom() {
    const Look& look = gold_ ? golden : plain;
    // The picture shows one half, the other is its mirror image.
    for (const char* frame : {look.bottom, look.stopper, look.bottom}) {
        Sprite* part = Sprite::fromFrame(frame);
        // bottom_ is still null in the first pass only, so just the first picture is mirrored.
        // After the loop bottom_ is the last half, which then carries the belt and the dark layer.
        part->setFlipX(!bottom_);
        part->setAnchor(corner);
        part->setPosition(body_->position());
        kitchen_->room->add(part);
        bottom_ = part;
    }
    box_ = bottom_->box();
    // The entry covers 0.022 to 0.289 of the width, the front starts right there and ends at
    // 0.702, and the exit covers 0.709 to 0.976. The middle between the centres of entry and exit
    // thus lies at about 0.5, behind the front.
    entry_ = shareOf(box_, {0.022f, 0.195f, 0.267f, 0.617f});
    exit_ = shareOf(box_, {0.709f, 0.195f, 0.267f, 0.617f});
    inside_ = shareOf(box_, {0.333f, 0.243f, 0.331f, 0.561f});
    front_ = shareOf(box_, {0.289f, 0, 0.413f, 1});  // the part that the oven's body covers

    const Size size = body_->size();
    auto* dark = ColourLayer::create({53, 46, 45, 255}, 0.315f * size.width, 0.537f * size.height);
    dark->setAnchor(corner);
    dark->setPosition({0.341f * size.width, 0.26f * size.height});
    bottom_->add(dark);
}

void Oven::buildBelt() {
    const Size size = box_.size;
    beltStep_ = barInterval * size.width;
    auto* window = ClipRect::create(shareOf({{}, size}, beltWindow));
    bottom_->add(window);
    belt_ = Node::create();
    belt_->setPosition({beltStart * size.width, beltBottom * size.height});
    window->add(belt_);
    // The loop makes one bar more than `bars`. The first starts at 0.0125 of the width, left of
    // the window's edge at 0.025, and slides into view as the belt shifts. After one full step the
    // shift wraps, and each bar stands where its neighbour was, so no jump is seen.
    for (int i = 0; i <= bars; ++i) {
        Sprite* bar = Sprite::fromFrame(gold_ ? golden.bar : plain.bar);
        bar->setAnchor({0.5f, 0});
        bar->setPosition({float(i) * beltStep_, 0});
        belt_->add(bar);
    }
}

void Oven::addAnalogIndicators() {
    Sprite* glass = Sprite::fromFrame("halloween_oven_glass");
    glass->setAnchor(corner);
    body_->add(glass, 2);
    const auto needle = [this](float x) {
        Sprite* arrow = Sprite::fromFrame("halloween_oven_arrow");
        arrow->setPosition({x * body_->size().width, 0.171f * body_->size().height});
        body_->add(arrow);
        return arrow;
    };
    needle(0.4538f)->run(forever(sequence(
        {repeat(sequence({rotateTo(0.15f, 42), rotateTo(0.15f, 35)}), 5), rotateTo(0.2f, -25), rotateTo(0.2f, 70)})));
    randomRotateArrow(needle(0.5566f));
}

void Oven::randomRotateArrow(Node* needle) {
    // Picks an angle from -90 to just under 90 degrees. The time is chosen for a steady 360
    // degrees per second: a turn by 90 takes 0.25 seconds. Each turn starts the next one when it
    // ends.
    const float angle = float(engine::randomBelow(1000)) * 0.18f - 90;
    const float seconds = std::abs(needle->rotation() - angle) / 360;
    needle->run(sequence({rotateTo(seconds, angle), call([this, needle] { randomRotateArrow(needle); })}));
}

void Oven::setOvenHealth(int health) {
    if (!gauge_) return;
    gauge_->removeAllChildren();
    // At least one bar remains, even at 0. The division below rounds down: a health of 47 gives
    // 470 / 100 = 4 bars. At 10, which after the clamp also stands for anything lower, the last
    // bar blinks.
    health = std::clamp(health, 100 / healthBars, 100);
    const Size size = gauge_->size();
    for (int i = 0; i < health * healthBars / 100; ++i) {
        Sprite* bar = Sprite::fromFrame("ovenmeter_healthbar");
        bar->setPosition({(float(i) * 0.093f + 0.083f) * size.width, 0.5f * size.height});
        bar->setColour(gaugeColour(health));
        gauge_->add(bar);
        if (health == 100 / healthBars) bar->run(forever(sequence({wait(0.5f), hide(), wait(0.5f), show()})));
    }
}

// --- Pizzas

Vec2 Oven::placeFor(Pizza::State state) const {
    if (state == Pizza::State::enteringOven) return entry_.centre();
    if (state == Pizza::State::outOfOven) return exit_.centre();
    return (entry_.centre() + exit_.centre()) / 2;
}

bool Oven::take(const DroppedPizza& dropped) {
    const RefPtr<Pizza> pizza = dropped.pizza;
    // A pizza with all its toppings goes in as soon as its board touches the entry. A half-made one may be meant for
    // the spot beside the oven.
    const bool board = dropped.board.size.width > 0 && dropped.board.intersects(entry_) && kitchen_->isTopped(pizza);
    // To bake a pizza again, many players let it go on the oven's front. But a finger that takes a pizza from the exit
    // easily slips there: then the pizza's middle must lie on the front, and the finger must have moved to the left.
    const bool atExit = pizza->getState() == Pizza::State::outOfOven;
    const bool onFront = atExit ? hides(dropped.middle) && dropped.way.x < 0 : hides(dropped.finger);
    if (!board && !dropped.over(entry_) && !onFront) return false;
    const float place = nextPlace(pizza), entry = entry_.midX();
    const auto isBehind = [&pizza](const RefPtr<Pizza>& other) {
        const Pizza::State state = other->getState();
        return other != pizza && (state == Pizza::State::enteringOven || state == Pizza::State::inOven);
    };
    // Behind a pizza that waits at the exit there is room for two: one inside, and one at the entry.
    const bool isFull = isJammed() && queue_.front() != pizza && std::ranges::count_if(kitchen_->pizzas, isBehind) > 1;
    // A place at the entry itself means that no other pizza is entering, so it isn't refused. One
    // pizza may queue to the left of the entry, two radii away; a place further left is refused,
    // and so is any place left of the entry while the oven is full.
    if (place < entry && (isFull || place < entry - 2 * reach(pizza))) {
        // Shows the player what is in the way.
        for (const auto& other : kitchen_->pizzas)
            if (other != pizza && other->getState() == Pizza::State::enteringOven) poke(other);
        return false;
    }

    // A pizza that comes back from the exit is still in the queue, and mustn't stand there twice.
    std::erase(queue_, pizza);
    // A pizza from a spot has to free it, or the spot would go on holding a pizza that is now in
    // the oven.
    if (pizza->getPizzaSpot()) pizza->getPizzaSpot()->removePizza();
    pizza->setState(Pizza::State::enteringOven);
    // Until the slide ends the pizza isn't in queue_ and its position is still on the way, so
    // nextPlace() reckons with this value instead.
    landing_ = place;
    // The pizza joins the queue only when the slide is over. Earlier, bake() would move it at the
    // same time as the slide does.
    pizza->run(sequence({slideTo({place, entry_.midY()}), call([this, pizza] {
                             queue_.push_back(pizza);
                             pizza->switchLayeredPizzaToFlatten(false);
                             if (Node* board = boardOf(pizza)) board->setVisible(true);
                             kitchen_->updateTutorialState();
                         })}));
    return true;
}

// Starts at the entry and goes left past each pizza that is entering. With the entry at 100 and a
// radius of 30, a pizza lying at 100 gives 100 - 60 = 40, and one more at 40 gives -20.
float Oven::nextPlace(const Pizza* newcomer) const {
    float place = entry_.midX();
    for (const auto& other : kitchen_->pizzas) {
        if (other == newcomer || other->getState() != Pizza::State::enteringOven) continue;
        const bool lies = std::ranges::find(queue_, other) != queue_.end();
        place = std::min(place, (lies ? other->position().x : landing_) - 2 * reach(newcomer));
    }
    return place;
}

void Oven::takeBack(Pizza* pizza) {
    const RefPtr<Pizza> kept = pizza;
    std::erase(queue_, kept);
    // It goes to the front, as isJammed() looks only there to learn that the exit is taken.
    queue_.push_front(kept);
    pizza->setState(Pizza::State::outOfOven);
    pizza->run(slideTo(exit_.centre()));
}

bool Oven::isJammed() const {
    if (queue_.empty()) return false;
    // A pizza that flies to a box already has the state boxed, so it has to be recognised by
    // kitchen_->boxing. Its place stays reserved in case takeBack() returns it.
    return queue_.front()->getState() == Pizza::State::outOfOven || queue_.front() == kitchen_->boxing;
}

void Oven::forgetPizzasThatLeft() {
    std::erase_if(queue_, [this](const RefPtr<Pizza>& pizza) {
        const Pizza::State state = pizza->getState();
        // Relies on the order of Pizza::State, in which the oven's states lie between enteringOven
        // and outOfOven.
        const bool here = state >= Pizza::State::enteringOven && state <= Pizza::State::outOfOven;
        return pizza != kitchen_->boxing && (!here || !kitchen_->contains(pizza));
    });
}

void Oven::updateOven(float seconds) {
    // The time is counted down only while it is above 0, so this block runs once, in the frame in
    // which the oil runs out. It brings back the day's speed and the health bars that oilOven()
    // removed.
    if (boosterTimeLeft_ > 0 && (boosterTimeLeft_ -= seconds) <= 0) {
        beltSpeed_ = speed(false);
        setOvenHealth(GameManager::getInstance()->getOvenHealth(GameManager::getInstance()->getCurrentDay()));
        oilBar_->setVisible(false);
        AudioManager::getInstance()->PlaySoundEffect("Audio/powerdown", 1);
    }
    moveBelt(seconds);
    forgetPizzasThatLeft();
    // Loops over a copy, as `pizzaDone` may change the queue.
    for (const auto& pizza : std::vector(queue_.begin(), queue_.end())) {
        // If a finger holds a pizza back, those behind it wait, too.
        if (pizza == kitchen_->held && pizza->getState() == Pizza::State::inOven) break;
        // Elsewhere a held pizza is only skipped. One taken from the exit still blocks it through
        // isJammed(), as it keeps its place in the queue.
        if (pizza != kitchen_->held && pizza != kitchen_->boxing) bake(pizza, seconds);
    }
}

void Oven::moveBelt(float seconds) {
    beltTime_ += seconds;
    // The shift stays below one step, which is enough as all bars look alike. Pizzas move by the
    // same beltSpeed_, so they seem to lie on the bars.
    beltShift_ = std::fmod(beltShift_ + seconds * beltSpeed_, beltStep_);
    belt_->setX(beltStart * box_.size.width + beltShift_);
    const bool phase = std::fmod(beltTime_, 1.0f) > 0.5f;
    // The picture changes twice a second; in all other frames there is nothing to do.
    if (!goldBlink_ || phase == blinkPhase_) return;
    blinkPhase_ = phase;
    goldBlink_->setFrame(phase ? "goldoven_blink01" : "goldoven_blink02");
}

// Moves one pizza by one frame. It advances first, then its browning and state follow from the new
// x, and only then is it held back if the exit is taken.
void Oven::bake(Pizza* pizza, float seconds) {
    const Vec2 entry = entry_.centre(), exit = exit_.centre(), middle = (entry + exit) / 2;
    if (pizza->getState() == Pizza::State::outOfOven) {
        if (pizza->actionCount() == 0) pizza->setPosition(exit);  // otherwise it is still sliding back there
        return;
    }

    const float radius = reach(pizza), before = pizza->position().x;
    pizza->setX(before + beltSpeed_ * seconds);
    // Left of the entry there is no belt: there the pizza rides on its board.
    if (pizza->position().x > entry.x) dropBoard(pizza, pizza->z() - 2);
    // The pizza is raw until its edge reaches the oven's middle, and done when all of it has passed.
    const float done = pizza->position().x - (middle.x - radius);
    // With the middle at 200 and a radius of 30, x = 170 gives 0, x = 200 gives 30 / 60 = 0.5, and
    // x = 230 gives 1.
    pizza->setCookState(std::clamp(done / (2 * radius), 0.0f, 1.0f));

    if (pizza->getState() == Pizza::State::enteringOven && pizza->position().x > middle.x)
        pizza->setState(Pizza::State::inOven);
    if (isJammed() && pizza != queue_.front()) {
        const auto place = std::ranges::find(queue_, pizza, &RefPtr<Pizza>::get);
        if (pizza->getState() == Pizza::State::inOven) {
            // Puts the pizza back where it was before this frame. One that has crossed the middle
            // just now stops at the middle, so its state and place still agree.
            pizza->setX(std::max(middle.x, before));
        } else if (place - queue_.begin() > 1) {
            // From the third in the queue on, pizzas wait at the entry, or behind the one before.
            const float end = std::min(entry.x, place[-1]->position().x - 2 * radius);
            // The lower limit keeps a pizza from jumping back when it is already past its waiting
            // place, the upper one from moving further than the belt did. The second in the queue
            // isn't held here: it rides on to the middle.
            pizza->setX(std::clamp(end, before, pizza->position().x));
        }
    }
    // Must stay last: finish() calls pizzaDone, which may change queue_.
    if (pizza->getState() == Pizza::State::inOven && pizza->position().x > exit.x) finish(pizza);
}

// Tests the pizza's right edge, moved on by `ahead` radii: with a radius of 30 and `ahead` 0.5,
// the point 45 to the right of its middle must be clear of the front.
bool Oven::shows(const Pizza* pizza, float ahead) const {
    return pizza->getState() == Pizza::State::inOven && !isJammed() &&
           !hides(pizza->position() + Vec2((1 + ahead) * reach(pizza), 0));
}

// The left edge has passed the middle, which is just where bake() reaches a cook state of 1.
bool Oven::comesOut(const Pizza* pizza) const {
    return pizza->getState() == Pizza::State::inOven &&
           pizza->position().x - reach(pizza) >= placeFor(Pizza::State::inOven).x;
}

void Oven::finish(Pizza* pizza) {
    pizza->setState(Pizza::State::outOfOven);
    kitchen_->updateTutorialState();
    AudioManager::getInstance()->PlaySoundEffect("Audio/Stove Ding");
    if (pizzaDone) pizzaDone();
}

// --- Speed

float Oven::speed(bool oiled) const {
    GameManager* const game = GameManager::getInstance();
    const float way = entry_.centre().distance(exit_.centre());
    if (kitchen_->has(Kitchen::steadyOven)) return way / game->getOvenTotalDuration(true);
    // Distance by duration, scaled by the day's factor: 600 points in 12 seconds are 50 points per
    // second, and a factor of 0.5 makes that 25. A steady oven returns before this, so neither the
    // day nor oil changes its speed.
    return way / game->getOvenTotalDuration(false) * game->getOvenSpeed(game->getCurrentDay(), oiled);
}

void Oven::openBooster() {
    // The oven lives as long as its room, so the callback keeps the room.
    stage.push(OilOvenLayer::createScene(
        [this, room = RefPtr<Node>(kitchen_->room)](OilOvenLayer::OilViewResult result) { doOilOven(result); },
        kitchen_->host->takeScreenShot()));
}

void Oven::doOilOven(OilOvenLayer::OilViewResult result) {
    events.send(gameEvents::ovenBoosterStateChanged, int(result));
    if (boosterClosed) boosterClosed();
    // The event and boosterClosed above are due without a deal, too. From here on the oil is used,
    // and the button stays disabled so that it can't be had twice; only `paid` costs money.
    if (result == OilOvenLayer::nothing) return;
    boosterButton_->setEnabled(false);
    boosterButton_->setOpacity(usedButton);
    if (result == OilOvenLayer::paid) kitchen_->host->addFunds(-OilOvenLayer::price, false);
    oilOven();
}

void Oven::oilOven() {
    GameManager* const game = GameManager::getInstance();
    QuestManager::getInstance()->onOvenBoosterUsed();
    kitchen_->host->updateTablet();
    // With a stage of 200 seconds the oil lasts for 120. The oil bar takes the place of the health
    // bars meanwhile. Both need the gauge, so this mustn't be called for the castle's oven.
    boosterTimeLeft_ = game->getStageTimeForDay(game->getCurrentDay()) * boosterShareOfDay;
    beltSpeed_ = speed(true);
    gauge_->removeAllChildren();
    oilBar_->setVisible(true);
    AudioManager::getInstance()->PlaySoundEffect("Audio/powerup", 1);
    if (game->isUpgradeAvailable("SpeedyOven")) PlayerProfile::getInstance()->setCharacterUnlocked(unlockedByOil, true);
}

// --- Sparks

void Oven::startOvenBreakdown() {
    // Takes away the previous bolt, as this method calls itself again at the end of each bolt's
    // actions.
    fixOvenBreakdown();
    const std::uint32_t kind = engine::randomBelow(3);
    const std::string name = "Bolts/Bolt" + std::to_string(kind + 1) + "_0";
    bolt_ = Sprite::fromFrame(name + "1");
    bolt_->setAnchor({0, 0.5f});
    const bool right = heads(), top = heads();
    bolt_->setPosition({right ? inside_.maxX() : inside_.minX(), top ? inside_.maxY() : inside_.minY()});
    // The bolt sits at a random corner of the inside. It turns either along the vertical, by the
    // top or bottom edge, or along the horizontal, by the right or left one.
    bolt_->setRotation(heads() ? (top ? 90.0f : -90.0f) : right ? 180.0f : 0.0f);
    bolt_->setFlipY(heads());
    bolt_->setFlipX(heads());
    kitchen_->room->add(bolt_, bodyZ);

    std::vector<std::string> frameNames;
    for (int i = 1; i <= 5; ++i) frameNames.push_back(name + std::to_string(i));
    // Five pictures of 0.1 seconds make a flash of half a second, then the bolt stays hidden for 4
    // to 8 seconds before the next one starts.
    bolt_->run(sequence({animate(frameNames, 0.1f), hide(), wait(4 + float(engine::randomBelow(5))),
                         call([this] { startOvenBreakdown(); })}));
    // The sound goes with the kind of bolt: 0 plays S, 1 plays M and 2 plays L.
    if (kitchen_->open) AudioManager::getInstance()->PlaySoundEffect(std::string("Audio/Stove Spark ") + "SML"[kind]);
}

void Oven::fixOvenBreakdown() {
    // bolt_ is cleared first, while the local reference keeps the sprite alive until it has been
    // removed.
    if (const RefPtr<Sprite> bolt = std::exchange(bolt_, nullptr)) bolt->removeFromParent();
}
