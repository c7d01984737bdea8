/*
 * Provides the parts of a lesson: a dark shroud with a text, a shroud with holes, and a moving
 * hand. explain() puts up the first one, whose listener takes the touches, lends some of them to
 * `work_` and passes their ends to tapped(), which may lead to goOn() and the next step of the
 * lesson. The shroud with holes has its own listener and is removed separately. The gestures all
 * go through point(), which takes away the former hand with its ghost and cut line. build() must
 * come first, and letWork() before an unhurried explanation.
 */
#include "Kitchen/Teacher.h"

#include <utility>

#include "Content/GameManager.h"
#include "Engine/Engine.h"
#include "Kitchen/Kitchen.h"
#include "Profile/PlayerProfile.h"

using namespace engine;

namespace {

constexpr int shroudZ = 4, ghostZ = 999, handZ = 1000;
constexpr char glowName[] = "glow";
constexpr int darkness = 128, ghostOpacity = 96;
constexpr float readingSeconds = 0.7f;  // nobody reads a text faster
constexpr float workingSeconds = 4;     // a text stays so long for a player who goes on working
constexpr char reading[] = "the player may still be reading";

// 72 stamps of 0.05 seconds take 3.6 seconds, slightly longer than the 3.5625 seconds of
// `spreadWay`, so the sauce comes out until the hand stops. Change them together.
constexpr int stamps = 72;
constexpr float stampSeconds = 0.05f;
constexpr int arcSteps = 12;  // straight moves in a swinging hand's arc

// A move of the spreading hand, `along` the way to its goal and `across` it. 1 is the length of the whole way.
struct SpreadMove {
    float seconds, along, across;
};
// A zigzag that gets smaller and smaller. The moves add up to 0.5 along and -0.2 across, so the
// hand ends halfway, a little to one side.
constexpr SpreadMove spreadWay[] = {
    {0.375f, 0.5f, 0.5f},   {0.3375f, 0.5f, -0.5f}, {0.3125f, -0.5f, -0.5f}, {0.35f, -0.4f, 0.4f},
    {0.375f, 0.4f, 0.4f},   {0.3125f, 0.3f, -0.3f}, {0.25f, -0.3f, -0.3f},   {0.3125f, -0.25f, 0.25f},
    {0.375f, 0.25f, 0.25f}, {0.3125f, 0.2f, -0.2f}, {0.25f, -0.2f, -0.2f},
};

// A quarter turn counter-clockwise with the same length: {3, 0} becomes {0, 3}.
Vec2 across(Vec2 way) {
    return {-way.y, way.x};
}

}  // namespace

// --- The shroud

ColourLayer* Teacher::addDark(Node* parent, int z) {
    const Size screen = stage.visibleSize(), room = kitchen_->room->size();
    // Reaches half a screen beyond the room on both sides: for a room 2000 wide and a screen of
    // 1000 it goes from -500 to 2500.
    auto* dark = ColourLayer::create({0, 0, 0, 255}, room.width + screen.width, room.height + screen.height);
    dark->setAnchor({});
    dark->setPosition({-0.5f * screen.width, 0});
    dark->setOpacity(darkness);
    parent->add(dark, z);
    return dark;
}

void Teacher::explain(const std::string& text, std::function<void()> then, bool unhurried) {
    // Asked before addBlackShroud(), which sets `shroud_`. When one text follows another, only the
    // banner is replaced and the interface stays hidden.
    const bool already = isExplaining();
    addBlackShroud(unhurried);
    then_ = std::move(then);
    if (already)
        kitchen_->host->removeDialogBanner();
    else
        kitchen_->host->hideUI();
    kitchen_->host->addDialogBanner(text);
}

void Teacher::addBlackShroud(bool unhurried) {
    // Must come while the old shroud still listens, since its listener passes the cancelling on to
    // `work_`.
    endWork();
    if (shroud_) shroud_->removeFromParent();
    shroud_ = addDark(kitchen_->room, shroudZ);
    if (unhurried) {
        // This action is only a clock: while it runs, tapped() takes the text as unread.
        shroud_->run(wait(readingSeconds));
        hasWorked_ = false;
        // If the player hasn't worked by then, or is touching the screen, nothing happens here.
        // The timer is then used up, and the end of a later touch closes the explanation.
        shroud_->scheduleOnce(reading, workingSeconds, [this](float) {
            if (hasWorked_ && !input.isTouching()) goOn();
        });
    }
    TouchListener everything;
    everything.swallow = true;
    everything.began = [this, unhurried](Touch& touch) {
        works_ = unhurried && isWork_(touch.start()) && work_.began(touch);
        return true;
    };
    // `works_` is cleared first, so that an explanation ending in here doesn't cancel a touch that
    // is already over. The shroud is captured because `work_` may have replaced it before tapped()
    // is called.
    everything.ended = [this, shroud = shroud_.get()](Touch& touch) {
        const bool worked = std::exchange(works_, false);
        if (worked) work_.ended(touch);
        tapped(shroud, worked);
        // A tap on dough or a container not only ends the explanation, but also takes the dough or topping.
        if (!worked && !isExplaining() && isWork_(touch.location()) && work_.began(touch)) work_.ended(touch);
    };
    // A touch that didn't begin on dough or a container becomes work once it has moved farther
    // than the ignored radius. In other explanations a drag simply counts as a tap.
    if (unhurried) {
        everything.moved = [this](Touch& touch) {
            if (works_)
                work_.moved(touch);
            else if (touch.location().distance(touch.start()) > GameManager::getInstance()->getDragIgnoreRadius())
                works_ = work_.began(touch);
        };
        everything.cancelled = [this](Touch& touch) {
            if (std::exchange(works_, false)) work_.cancelled(touch);
        };
    }
    shroud_->listen(std::move(everything));
}

void Teacher::endWork() {
    if (works_) input.cancelTouch();
}

// A touch that belongs to a former shroud is ignored. Work done while the timer runs leaves the
// text up. A tap after 0.3 seconds only stops the clock, so one at 0.4 seconds already ends the
// explanation.
void Teacher::tapped(ColourLayer* shroud, bool worked) {
    if (shroud != shroud_) return;
    if (worked && shroud->isScheduled(reading)) {
        hasWorked_ = true;
        shroud->removeAllChildren();  // a demonstration would cover the pizza that he works on
    } else if (shroud->actionCount() > 0) {
        // The player can't have read the text yet, so this tap doesn't count. The next one does.
        shroud->stopAll();
    } else {
        goOn();
    }
}

// Without the timer tapped() no longer treats work as a reason to keep the text.
void Teacher::endReading() {
    if (shroud_) shroud_->unschedule(reading);
}

void Teacher::goOn() {
    // Taken out before the call, because `then` may call explain(), which stores a new `then_`.
    const auto then = std::exchange(then_, nullptr);
    // If `then` explains more, the new shroud stays.
    const RefPtr<ColourLayer> former = shroud_;
    if (then) then();
    // `former` still holds the old shroud, so a new one can't have the same address and be
    // mistaken for it.
    if (shroud_ == former) stopExplaining();
}

void Teacher::stopExplaining() {
    endWork();
    if (!shroud_) return;
    // The member is null before the shroud goes, so isExplaining() is already false during the
    // removal. `then_` is dropped without being called.
    std::exchange(shroud_, nullptr)->removeFromParent();
    then_ = nullptr;
    kitchen_->host->removeDialogBanner();
    kitchen_->host->showUI();
}

// The stencil starts as an empty node, and the caller puts the pictures for the holes into it. A
// former shroud is removed together with its ring and the banner, so add those after this call.
ClipNode* Teacher::addClippedBlackShroud(std::function<bool(Vec2)> letsThrough, std::function<void()> tapped) {
    removeClippedBlackShroud();
    clippedShroud_ = ClipNode::create(Node::create());
    clippedShroud_->setInverted(true);
    kitchen_->room->add(clippedShroud_, shroudZ);
    TouchListener everything;
    everything.swallow = true;
    everything.began = [letsThrough = std::move(letsThrough)](Touch& touch) {
        // Refusing a touch leaves it to the kitchen. Without a `letsThrough` the shroud takes
        // every touch.
        return !letsThrough || !letsThrough(touch.location());
    };
    everything.ended = [tapped = std::move(tapped)](Touch&) {
        // Calls a copy: the function may remove the shroud, and with it the listener that holds
        // the original.
        if (const auto function = tapped) function();
    };
    addDark(clippedShroud_, 0)->listen(std::move(everything));
    return clippedShroud_;
}

void Teacher::ringHole(Vec2 place) {
    ring_ = Sprite::fromFrame("ui/lesson_ring");
    ring_->setPosition(place);
    // Added to the room rather than to the clipped node, where the stencil would cut it.
    kitchen_->room->add(ring_, shroudZ);
}

void Teacher::removeClippedBlackShroud() {
    if (const auto ring = std::exchange(ring_, nullptr)) ring->removeFromParent();
    if (!clippedShroud_) return;
    std::exchange(clippedShroud_, nullptr)->removeFromParent();
    kitchen_->host->removeDialogBanner();
    kitchen_->host->showUI();
}

// --- The hand

// The hand must start on the screen, but may lead off it to the right, where the kitchen goes on.
bool Teacher::canPoint(Vec2 from, Vec2 to) const {
    const float start = kitchen_->room->toWorld(from).x;
    return start >= 0 && start <= stage.visibleSize().width && kitchen_->room->toWorld(to).x >= 0;
}

// The ends are copied into `mayShow` before the gesture is moved away. The condition looks at the
// kitchen's state when it is called, not at the state of now.
void Teacher::point(PointingHand::Gesture gesture) {
    removeBoopFinger();
    gesture.mayShow = [this, from = gesture.from, to = gesture.to] {
        return kitchen_->open && !kitchen_->held && canPoint(from, to);
    };
    hand_ = PointingHand::create(std::move(gesture));
    kitchen_->room->add(hand_, handZ);
}

void Teacher::removeBoopFinger() {
    if (const auto hand = std::exchange(hand_, nullptr)) hand->leave();
    if (const auto line = std::exchange(cutLine_, nullptr)) line->removeFromParent();
    if (const auto ghost = std::exchange(ghost_, nullptr)) ghost->removeFromParent();
}

void Teacher::tapAt(Vec2 place) {
    // A short pause: a player who has just tapped in vain looks for the hand now.
    point({.from = place, .to = place, .pause = 1.2f});
}

void Teacher::dragTo(Vec2 from, Vec2 to) {
    point({.from = from, .to = to});
}

void Teacher::swingAround(Vec2 from, Vec2 turn, float degrees) {
    const auto at = [=](float share) { return from.rotatedAround(turn, toRadians(degrees * share)); };
    point({.from = from, .to = at(1), .way = [=, this](float seconds) -> TimedAction* {
               std::vector<Action*> arc;
               // With 12 steps a swing of 90 degrees consists of straight moves of 7.5 degrees
               // each. The easing is put around the whole sequence, as easing each step would make
               // the hand stutter.
               for (int i = 1; i <= arcSteps; ++i) arc.push_back(moveTo(seconds / arcSteps, at(float(i) / arcSteps)));
               return together({call([=, this] { showCut(turn, toDegrees((from - turn).angle()) + degrees, seconds); }),
                                easeInOut(Curve::sine, sequence(arc))});
           }});
}

// Fades in the cut that the swinging hand leads to.
void Teacher::showCut(Vec2 middle, float angle, float seconds) {
    if (cutLine_) cutLine_->removeFromParent();
    cutLine_ = Sprite::fromFrame("laser_sight");
    cutLine_->setPosition(middle);
    cutLine_->setRotation(-angle);
    cutLine_->setOpacity(0);
    kitchen_->room->add(cutLine_, ghostZ);
    // The line takes as long to appear as the hand to swing, so it is fully visible when the hand
    // arrives.
    cutLine_->run(sequence({fadeIn(seconds), wait(0.3f), fadeOut(0.5f), removeSelf()}));
}

// --- Spreading: a faint picture of the sauce comes out where the hand has been

void Teacher::spread(Vec2 from, Vec2 to, Topping topping) {
    const Vec2 way = to - from;
    Vec2 end = from;
    // The gesture needs the true end of the zigzag, which isn't `to`: from {0, 0} to {100, 0} the
    // hand ends at {50, -20}.
    for (const SpreadMove& move : spreadWay) end += way * move.along + across(way) * move.across;
    // The given seconds are ignored, because `spreadWay` has its own times. The ghost must exist
    // before the moves, which stamp into it.
    point({.from = from, .to = end, .way = [=, this](float) {
               addGhost((from + to) / 2, topping);
               return spreadMoves(way, topping);
           }});
}

void Teacher::addGhost(Vec2 middle, Topping topping) {
    ghost_ = SpreadLayer::create(topping == Topping::SAUCE ? "Pizza_Uncooked_Sauce" : "Pizza_Uncooked_Cheese",
                                 Sprite::fromFrame("Pizza_Uncooked_Crust"));
    ghost_->setPosition(middle);
    ghost_->setOpacity(ghostOpacity);
    kitchen_->room->add(ghost_, ghostZ);
}

TimedAction* Teacher::spreadMoves(Vec2 way, Topping topping) {
    std::vector<Action*> along, sideways;
    for (std::size_t i = 0; i < std::size(spreadWay); ++i) {
        const SpreadMove& move = spreadWay[i];
        const bool even = i % 2 == 0;
        // Both directions run at once as relative moves that add up, with opposite easing, so each
        // pair draws a curve instead of a straight line. The first starts sideways and ends
        // forwards, and the second goes on forwards, which leaves no corner.
        along.push_back(ease(Curve::sine, even ? Way::in : Way::out, moveBy(move.seconds, way * move.along)));
        sideways.push_back(
            ease(Curve::sine, even ? Way::out : Way::in, moveBy(move.seconds, across(way) * move.across)));
    }
    const auto turn = [](float seconds, float angle) { return easeInOut(Curve::sine, rotateTo(seconds, angle)); };
    const auto stamp = [this, brush = topping == Topping::SAUCE ? "Sauce_Brush" : "Cheese_Brush"] {
        Sprite* dab = Sprite::fromFrame(brush);
        // Hand and ghost both lie in the room, so the difference is the hand's place within the
        // ghost.
        dab->setPosition(hand_->position() - ghost_->position());
        ghost_->addStroke(dab);
    };
    return together(
        {sequence(along), sequence(sideways),
         sequence({turn(0.5875f, -25), turn(0.6625f, 0), turn(0.8125f, -20), turn(0.5f, 0), turn(1.0625f, -10)}),
         sequence({repeat(sequence({wait(stampSeconds), call(stamp)}), stamps), call([this] {
                       // The ghost fades in 0.25 seconds, within the 0.5 seconds that the gesture
                       // still waits.
                       ghost_->run(sequence({fadeOut(0.25f), removeSelf()}));
                   }),
                   wait(0.5f)})});
}

// --- Boards

void Teacher::addBoardGlow() {
    for (const auto& pizza : kitchen_->pizzas) {
        // Pizzas that already glow are skipped, so this may be called again when new pizzas have
        // come.
        if (!boardOf(pizza) || pizza->child(glowName)) continue;
        Sprite* glow = Sprite::fromFrame("pizzaboard_glow");
        glow->setOpacity(0);
        pizza->add(glow, -2, glowName);
        glow->run(forever(sequence({easeInOut(Curve::sine, fadeIn(0.75f)), easeInOut(Curve::sine, fadeOut(0.75f))})));
    }
}

void Teacher::removeBoardGlow() {
    for (const auto& pizza : kitchen_->pizzas) {
        Node* glow = pizza->child(glowName);
        if (!glow) continue;
        // Without its name the fading glow is no longer found, so addBoardGlow() can add a new one
        // at once and a second removal doesn't restart the fading.
        glow->setName("");
        glow->stopAll();
        glow->run(sequence({easeInOut(Curve::sine, fadeOut(0.5f)), removeSelf()}));
    }
}
