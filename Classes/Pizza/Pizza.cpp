/*
 * Brings a pizza onto the table, lays toppings on it, cuts it and shows the guide lines that help
 * with both. A topping or cut is entered in made_ and drawn as a sprite, and changed() comes last,
 * so that a test rating sees the finished change. Sauce and cheese each have a tally of cents
 * spent, which sets the price of the next stroke. guide_ holds one guide at a time, whatever its
 * kind; setState() fades the old one before it adds another.
 */
#include "Pizza/Pizza.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Random.h"
#include "Engine/Text/Label.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"

using namespace engine;

namespace {

constexpr float pizzaScale = 0.94f;
constexpr float sameLine = 15;  // degrees; a line nearer than this to a cut counts as cut

// Once this many cents' worth of sauce has been spread, further strokes cost half, then nothing. The same goes for
// cheese.
constexpr int halfPriceFrom = 150;
constexpr int freeFrom = 250;

float randomAngle() {
    return float(engine::randomBelow(360));
}
bool heads() {
    return engine::randomBelow(2) == 0;
}

void playNumbered(const char* name, std::uint32_t count) {
    AudioManager::getInstance()->PlaySoundEffect(name + std::to_string(engine::randomBelow(count) + 1));
}

std::string numbered(const char* format, int number) {
    char name[64];
    std::snprintf(name, sizeof name, format, number);
    return name;
}

}  // namespace

Pizza* Pizza::create(State state, bool wheat, bool tutorial) {
    return make<Pizza>(state, wheat, tutorial);
}

// The crust has to be built first, because the halves line is scaled to its radius. Crust, sauce
// and cheese stay hidden until the flung dough has landed.
bool Pizza::init(State state, bool wheat, bool tutorial) {
    if (!Sprite::init()) return false;
    tutorial_ = tutorial;
    buildDough(wheat, false);
    showDough(false);

    halvesLine_ = Sprite::fromFrame("Cutting_Guide_10");
    halvesLine_->setRotation(90);
    halvesLine_->setScaleX(2 * made_.radius / halvesLine_->size().width);
    halvesLine_->setVisible(false);
    add(halvesLine_, guideZ);
    fling(state);
    return true;
}

void Pizza::buildDough(bool wheat, bool cooked) {
    setCascadeOpacity(true);
    setScale(pizzaScale);
    made_.wheat = wheat;
    expenses_ = GameManager::getInstance()->getDoughCost();
    const std::string stage = cooked ? "Cooked" : "Uncooked";
    crust_ = Sprite::fromFrame(std::string("Pizza") + (wheat ? "_wheat" : "") + "_" + stage + "_Crust");
    crust_->setRotation(randomAngle());
    crust_->setFlipX(heads());
    // Measured before the pizza's own scale, in the same units as the positions of its pieces.
    made_.radius = crust_->size().width / 2;
    add(crust_, crustZ);
    sauce_ = SpreadLayer::create("Pizza_" + stage + "_Sauce", crust_);
    add(sauce_);
    cheese_ = SpreadLayer::create("Pizza_" + stage + "_Cheese", crust_);
    add(cheese_);
}

void Pizza::showDough(bool shown) {
    crust_->setVisible(shown);
    sauce_->setVisible(shown);
    cheese_->setVisible(shown);
}

void Pizza::fling(State state) {
    std::vector<std::string> frameNames;
    const char* format = made_.wheat ? "dough_wheat_fling_%02d" : "dough_fling_%02d";
    for (int i = 1; i <= 8; ++i) frameNames.push_back(numbered(format, i));
    Sprite* dough = Sprite::fromFrame(frameNames.front());
    add(dough);
    // Eight frames share 0.8 seconds. The layers and the new state are in place before newPizza is
    // sent, so its listeners meet a landed pizza.
    dough->run(sequence({animate(frameNames, 0.8f / float(frameNames.size())), call([this, dough, state] {
                             // Removing the dough or sending the event may release the last other
                             // reference to the pizza; this one keeps it alive to the end of the
                             // callback.
                             const RefPtr<Pizza> alive = this;
                             dough->removeFromParent();
                             showDough(true);
                             setState(state);
                             events.send(gameEvents::newPizza, *this);
                         })}));
    run(sequence({wait(0.71f), call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/Placing Dough"); })}));
}

// --- Toppings

Sprite* Pizza::addPiece(Vec2 position, Topping topping) {
    // Makes only the picture; entering the fact in made_ is left to the caller.
    std::string frame = topping == Topping::SAUCE ? "Sauce_Brush" : "Cheese_Brush";
    if (isPiece(topping)) {
        const bool heart = topping == Topping::PEPPERONI && GameManager::getInstance()->isValentinesDay();
        const std::string kind = heart ? "heart" : GameManager::getInstance()->getCodeFromTopping(topping);
        frame = "Toppings/" + kind + std::to_string(engine::randomBelow(3) + 1);
    }
    Sprite* piece = Sprite::fromFrame(frame);
    piece->setRotation(randomAngle());
    piece->setFlipX(heads());
    piece->setPosition(position);
    // Strokes go into their spread layer, from which takeStrokesBack() can remove them. Pieces
    // become children of the pizza itself.
    SpreadLayer* layer = topping == Topping::SAUCE ? sauce_ : topping == Topping::CHEESE ? cheese_ : nullptr;
    layer ? layer->addStroke(piece) : add(piece);
    return piece;
}

float Pizza::placeTopping(Vec2 position, Topping topping, bool playSound) {
    if (!isRealTopping(topping)) return 0;
    made_.of(topping).push_back(position);
    addPiece(position, topping);
    if (playSound) playPlaced(topping);
    const float cost = charge(topping);
    changed();
    return cost;
}

// A finger spreads dozens of strokes in a second, and hurried helpers lay all pieces at once: a sound for each would
// drown everything.
void Pizza::playPlaced(Topping topping) {
    const std::int64_t now = timeMillisecs(), apart = isSpread(topping) ? 100 : 10;  // ms
    // The absolute value matters when the clock is set back: a negative difference would otherwise
    // silence all toppings until the old time is reached again.
    if (std::abs(now - lastPlacedHeard_) < apart) return;
    lastPlacedHeard_ = now;
    if (!isSpread(topping)) return playNumbered("Audio/Placing toppings 0", 5);
    const float volume = 0.7f + 0.3f * float(engine::randomBelow(101)) / 100;
    AudioManager::getInstance()->PlaySoundEffect(
        topping == Topping::SAUCE ? "Audio/Painting toppings 02" : "Audio/Painting toppings 01", volume);
}

float Pizza::strokeCost(float cost, int spent) {
    return spent < halfPriceFrom ? cost : spent < freeFrom ? cost / 2 : 0;
}

// The price depends on what was spent before this stroke, so the tally grows afterwards, and by
// the reduced price. With strokes at 4 cents, 38 cost the full price and bring the tally to 152,
// the next 49 cost 2 cents each and bring it to 250, and further ones are free.
float Pizza::charge(Topping topping) {
    float cost = float(GameManager::getInstance()->getToppingCost(topping));
    if (isSpread(topping)) {
        int& spent = topping == Topping::SAUCE ? sauceSpent_ : cheeseSpent_;
        cost = strokeCost(cost, spent);
        spent += int(cost);
    }
    expenses_ += int(cost);
    return cost;
}

// Only for sauce and cheese: any other topping would be booked against the cheese. The tally
// shrinks too, so the next stroke costs what it would have cost without the mistake.
void Pizza::takeStrokesBack(Topping topping, int count, int cents) {
    const bool sauce = topping == Topping::SAUCE;
    auto& strokes = made_.of(topping);
    // The subtraction is unsigned, so the count is limited to the strokes there are.
    strokes.resize(strokes.size() - std::min(std::size_t(count), strokes.size()));
    (sauce ? sauce_ : cheese_)->removeStrokes(count);
    (sauce ? sauceSpent_ : cheeseSpent_) -= cents;
    expenses_ -= cents;
    changed();
}

// Draws a stroke without entering it in made_ or charging for it. Pieces are ignored.
void Pizza::placeToppingForTutorial(Vec2 position, Topping topping) {
    if (isSpread(topping)) addPiece(position, topping);
}

// --- Cuts

ProgressSprite* Pizza::makeCut(float angle) {
    Sprite* line = Sprite::fromFrame("Cutting_shadow");
    line->setFlipX(heads());
    line->setFlipY(heads());
    ProgressSprite* cut = ProgressSprite::create(line);
    cut->setKind(ProgressSprite::Kind::bar);
    // The bar is uncovered from its right end, along its length only. That is the end where
    // animateCutter() lets the cutter start.
    cut->setMidpoint({1, 0.5f});
    cut->setChangeRate({1, 0});
    cut->setRotation(-angle);
    cut->setCascadeOpacity(true);
    // Kept as the sprite's rotation, which runs clockwise, hence the minus. isCutAt() relies on
    // this sign.
    made_.cuts.push_back({-angle});
    add(cut);
    return cut;
}

void Pizza::placeCut(float angle, bool animated, bool playSound) {
    const bool lesson = tutorial_ || GameManager::getInstance()->getCurrentDay() == 1;
    if (guide_ && !lesson) removeGuide(0);
    // Brings the angle into the range from 0 to below 360, which animateCutter() needs to tell
    // left from right: -30 becomes 330, and 360 becomes 0.
    angle = std::fmod(std::fmod(angle, 360.0f) + 360, 360.0f);
    ProgressSprite* cut = makeCut(angle);
    if (animated) {
        cut->run(easeInOut(Curve::sine, progress(0.2f, 0, 100)));
        animateCutter(angle);
    } else {
        cut->setPercentage(100);
    }
    // Has to follow makeCut(), since a guide line fades only if isCutAt() finds a cut there.
    if (lesson && guide_) fadeGuideLines();
    if (playSound) playNumbered("Audio/slicing the pizza 0", 3);
    changed();
}

// The cutter starts on the rim at the given angle and crosses the centre to the opposite side, in
// the same 0.2 seconds and on the same curve as the growing cut. Starts on the left, such as 150
// degrees, mirror its picture and tilt.
void Pizza::animateCutter(float angle) {
    const bool fromLeft = angle > 90 && angle < 270;
    const float way = fromLeft ? 1.0f : -1.0f;
    const float radians = toRadians(angle);
    const Vec2 start = Vec2(std::cos(radians), std::sin(radians)) * made_.radius;
    Sprite* cutter = Sprite::fromFrame("Cutter");
    cutter->setFlipY(fromLeft);
    cutter->setAnchor({0.082f, fromLeft ? 0.65f : 0.45f});
    cutter->setRotation(way * 25 - angle);
    cutter->setPosition(start);
    add(cutter, cutterZ);
    cutter->run(sequence(
        {together({easeOut(Curve::sine, rotateBy(0.1f, way * 13)), easeInOut(Curve::sine, moveTo(0.2f, -start))}),
         together({easeIn(Curve::sine, rotateBy(0.1f, way * -13)), fadeOut(0.1f)}), removeSelf()}));
}

bool Pizza::isCutAt(float angle) const {
    // The stored rotation is the negated angle, so the sum is a difference. A line is the same
    // after half a turn, hence the remainder by 180: a cut placed at 210 and a question for 30
    // give -180, which leaves 0.
    return std::ranges::any_of(made_.cuts, [angle](const MadePizza::Cut& cut) {
        return std::abs(std::remainder(cut.rotation + angle, 180.0f)) < sameLine;
    });
}

void Pizza::fadeGuideLines() {
    for (const auto& line : guide_->children())
        if (line->isVisible() && isCutAt(-line->rotation())) line->run(sequence({fadeOut(0.2f), hide()}));
}

// Each cut crosses the whole pizza, so half as many cuts as slices are enough: 6 slices give 90,
// 150 and 210 degrees.
std::vector<int> Pizza::evenCuts(int slices) {
    std::vector<int> angles;
    for (int i = 0; i < slices / 2; ++i) angles.push_back(90 + i * (360 / slices));
    return angles;
}

void Pizza::autoCut(int slices) {
    if (slices < 2) return;
    std::vector<Action*> steps;
    for (const int angle : evenCuts(slices)) {
        steps.push_back(call([this, angle] { placeCut(float(angle), true, true); }));
        // A cutter is gone after 0.3 seconds, 0.2 for the way and 0.1 for fading, so the next one
        // doesn't overlap it.
        steps.push_back(wait(0.31f));
    }
    run(sequence(steps));
}

void Pizza::cutAtOnce(int slices) {
    bool playSound = true;
    // Only the first cut is heard, as the flag is cleared when it is read.
    for (const int angle : evenCuts(slices)) placeCut(float(angle), false, std::exchange(playSound, false));
}

// --- States and guides

void Pizza::setState(State state) {
    state_ = state;
    if (guide_) removeGuide(0.5f);
    if (state == State::onCuttingTable) {
        // Lessons show all the lines to cut. Otherwise there is just a hint, and only for a pizza
        // without cuts.
        if (tutorial_ || GameManager::getInstance()->getCurrentDay() == 1)
            addCuttingGuide();
        else if (made_.cuts.empty() && showCuttingHint_)
            addCuttingHint();
    }
    changed();
}

void Pizza::removeGuide(float fadeSeconds) {
    // Needs a guide. guide_ is emptied at once, so a new guide can take its place while the old
    // one still fades.
    const RefPtr<Node> guide = std::exchange(guide_, nullptr);
    // The hint's endless animation would otherwise keep setting the opacity during the fade.
    guide->stopAll();
    if (fadeSeconds > 0)
        guide->run(sequence({fadeOut(fadeSeconds), removeSelf()}));
    else
        guide->removeFromParent();
}

void Pizza::addCuttingGuide() {
    guide_ = Node::create();
    guide_->setCascadeOpacity(true);
    guide_->setOpacity(0);
    for (int i = 0; i < 3; ++i) {
        // As cut angles these are 30, 90 and 150 degrees, the lines of six even slices. Those
        // already cut are left out.
        const float rotation = float(i * 120 - 30);
        if (isCutAt(-rotation)) continue;
        Sprite* line = Sprite::fromFrame("Cutting_Guide_10");
        line->setRotation(rotation);
        line->setOpacity(127);
        guide_->add(line);
    }
    add(guide_, guideZ);
    guide_->run(fadeIn(1));
}

void Pizza::addCuttingHint() {
    std::vector<std::string> frameNames;
    for (int i = 1; i <= 10; ++i) frameNames.push_back(numbered("Cutting_Guide_%02d", i));
    Sprite* hint = Sprite::fromFrame(frameNames.front());
    hint->setRotation(30);
    hint->setOpacity(0);
    add(hint, guideZ);
    guide_ = hint;
    // Invisible for 10 seconds, then the line is drawn in 2.5 seconds and stands for another half
    // second, over and over until the guide is removed.
    hint->run(
        forever(sequence({wait(10), fadeTo(0, 255), together({animate(frameNames, 0.25f), wait(3)}), fadeTo(0, 0)})));
}

void Pizza::addPepperoniGuide(bool force) {
    if (guide_ || state_ != State::onTable) return;
    if (!force && GameManager::getInstance()->getCurrentDay() != 1) return;
    guide_ = Node::create();
    guide_->setCascadeOpacity(true);
    for (const Vec2 position : getToppingPositions({})) {
        Sprite* place = Sprite::fromFrame("topping_place");
        place->setPosition(position);
        guide_->add(place);
    }
    for (int angle = 0; angle < 360; angle += 60) {
        Sprite* line = Sprite::fromFrame("cut_line");
        // The pivot lies a little below the line's lower end, so the six lines point outwards and
        // leave the middle free.
        line->setAnchor({0.5f, -0.1f});
        line->setRotation(float(angle));
        guide_->add(line);
    }
    guide_->setOpacity(0);
    add(guide_, guideZ);
    guide_->run(sequence({wait(0.1f), fadeIn(0.3f)}));
}

// Removes whichever guide is showing, a cutting guide as well.
void Pizza::removePepperoniGuide(bool animated) {
    if (guide_) removeGuide(animated ? 0.5f : 0);
}

void Pizza::dragStarted() {
    if (guide_) removeGuide(0.5f);
}

void Pizza::setHalvesLineVisible(bool visible, bool animated) {
    if (!halvesLine_) return;
    // A fade-out still under way would hide the line after it has been asked for again.
    halvesLine_->stopAll();
    if (!animated) {
        halvesLine_->setVisible(visible);
        // A stopped fade may have left the line half transparent.
        halvesLine_->setOpacity(255);
    } else if (visible) {
        halvesLine_->setOpacity(0);
        halvesLine_->setVisible(true);
        halvesLine_->run(fadeIn(0.3f));
    } else {
        halvesLine_->run(sequence({fadeOut(0.3f), hide(), wait(0.1f)}));
    }
}
