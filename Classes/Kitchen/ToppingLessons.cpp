/*
 * Teaches toppings through the teacher: banners of text, some with a demonstration pizza that
 * makes itself, and a finger that shows where to tap. Lessons wait for an event, such as a dough
 * that lands, the kitchen opening or a half-topped pizza, and flags tell which of them are still
 * due. build() must come first, since the other methods use its pointers unchecked. points_
 * records that a finger was put up here, so that the next touch takes it away.
 */
#include "Kitchen/ToppingLessons.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Engine/Engine.h"
#include "Kitchen/Kitchen.h"
#include "Kitchen/Teacher.h"
#include "Kitchen/ToppingShelf.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"
#include "Shell/Wording.h"

using namespace engine;

namespace {
// The name of the scheduled hint: scheduling and both cancellations must use the same one.
constexpr char otherHalf[] = "the other half";
constexpr float hesitation = 2;  // seconds
}  // namespace

// `second` counts from the start of the demonstration, not from the step before, so the steps must
// be listed in order of time.
struct ToppingLessons::DemonstrationStep {
    float second;
    Topping topping;  // NONE: the pizza is cut
    int part;
};

void ToppingLessons::build(Kitchen& kitchen, Teacher& teacher, ToppingShelf& shelf) {
    kitchen_ = &kitchen;
    teacher_ = &teacher;
    shelf_ = &shelf;
}

// Switching off opens the lock with an empty callback, so no lesson follows. Switching on changes
// nothing visible until onDoughLanded().
void ToppingLessons::setPepperoniTutorialActive(bool active) {
    if (!active) shelf_->unlockPepperoni([] {});
    pepperoniActive_ = active;
}

void ToppingLessons::onDoughLanded() {
    // In a closed kitchen nobody could end a lesson: it waits for the next dough.
    if (!kitchen_->open) return;
    if (halfAndHalfPending_) addHalfAndHalfDialogBanner();
    if (!pepperoniActive_) return;
    shelf_->unlockPepperoni([this] {
        // Asked again, because the lock's animation runs in between. If the kitchen has closed by
        // then, the lesson stays due, and the next dough starts it without another animation.
        if (pepperoniActive_ && kitchen_->open) addPepperoniDialogBanner();
    });
}

void ToppingLessons::onLockTapped(Vec2 dough) {
    if (!pepperoniActive_) return;
    teacher_->tapAt(dough);
    points_ = true;
}

void ToppingLessons::onKitchenOpen() {
    const auto& order = kitchen_->order.pizzas;
    PlayerProfile* const profile = PlayerProfile::getInstance();
    if (profile->getHasSeenComboTutorial() || order.size() != 1 || order.front().isHalfAndHalf()) return;
    std::vector<Topping> pieces = order.front().toppings;
    // Sauce and cheese aren't pieces and don't count: sauce, cheese, sausage and pepperoni leave
    // two.
    std::erase_if(pieces, [](Topping topping) { return !isPiece(topping); });
    // Sorted, so that a pair comes out the same however the order lists it: the banner compares
    // the two by position.
    std::ranges::sort(pieces);
    if (pieces.size() != 2) return;
    addComboDialogBanner(pieces[0], pieces[1]);
    profile->setHasSeenComboTutorial(true);
}

void ToppingLessons::onHalfTopped(Pizza* pizza, Topping topping, Vec2 place) {
    // Usually onTouch() has done this. But taps made while the dough is still flying are carried out when it lands:
    // both halves at once.
    kitchen_->room->unschedule(otherHalf);
    // A negative product means opposite sides: -40 before and 35 now give -1400. The first tap
    // never counts, as halfSide_ is still 0.
    const bool other = topping == halfTopping_ && place.x * halfSide_ < 0;
    knowsHalves_ = knowsHalves_ || other;
    halfTopping_ = topping;
    halfSide_ = place.x;
    // Once the player has topped both halves, knowsHalves_ stays set and the hint doesn't return.
    // With a half-and-half pizza on order, one topped half may be just what is wanted.
    if (knowsHalves_ || std::ranges::any_of(kitchen_->order.pizzas, &PizzaDefinition::isHalfAndHalf)) return;
    // The reference keeps the pizza alive during the delay. It may have left the kitchen or the
    // table meanwhile, or the hand may hold something else: then the hint is dropped.
    kitchen_->room->scheduleOnce(otherHalf, hesitation, [this, kept = RefPtr<Pizza>(pizza), topping, place](float) {
        if (!kitchen_->contains(kept) || kept->getState() != Pizza::State::onTable ||
            shelf_->getSelectedTopping() != topping)
            return;
        // The sign is turned round to reach the bare half: after a tap at x = 35 the finger points
        // left of the middle, by half the reach.
        const float side = std::copysign(reach(kept) / 2, -place.x);
        teacher_->tapAt(kept->position() + Vec2(side, 0));
        points_ = true;
    });
}

void ToppingLessons::onTouch() {
    kitchen_->room->unschedule(otherHalf);
    if (std::exchange(points_, false)) teacher_->removeBoopFinger();
}

// --- What they say

void ToppingLessons::addPepperoniDialogBanner() {
    // Cleared before the banner, so that the next dough doesn't begin the lesson again.
    pepperoniActive_ = false;
    teacher_->explain(I18N::_x("Adding toppings is easy! You just need 18 of them: 12 outside and 6 inside. This also "
                               "applies to all future toppings!",
                               "pepperoni in-kitchen tutorial"),
                      {}, true);
}

void ToppingLessons::addHalfAndHalfDialogBanner() {
    halfAndHalfPending_ = false;
    teacher_->explain(I18N::_x("Half cheese half pepperoni means half cheese pizza and half pepperoni pizza. Don’t "
                               "forget the sauce and cheese on both sides!",
                               "Day 4 half and half in-kitchen tutorial"),
                      {}, true);
    demonstrate({{0.5f, Topping::SAUCE, Pizza::wholePizza},
                 {1.75f, Topping::CHEESE, Pizza::wholePizza},
                 {3.0f, Topping::PEPPERONI, Pizza::rightHalf},
                 {4.5f, Topping::NONE, 0}});
}

void ToppingLessons::addComboDialogBanner(Topping one, Topping other) {
    std::string text;
    // This pair gets a sentence of its own before the general one, which is used for any pair.
    if (one == Topping::PEPPERONI && other == Topping::SAUSAGE)
        text = I18N::_x(
            "A pepperoni and sausage pizza has pepperoni and sausage on BOTH sides, not half pepperoni and half "
            "sausage.",
            "Combo pizza tutorial");
    addSentence(text, I18N::_x("Two toppings on one pizza? Then 18 of each, all over it!",
                               "Combo pizza tutorial, for any two toppings"));
    teacher_->explain(text, {}, true);
    // Each topping is laid in two halves, 0.925 seconds apart: 3.0 and 3.925, then 5.675 and 6.6.
    demonstrate({{0.5f, Topping::SAUCE, Pizza::wholePizza},
                 {1.75f, Topping::CHEESE, Pizza::wholePizza},
                 {3.0f, one, Pizza::rightHalf},
                 {3.925f, one, Pizza::leftHalf},
                 {5.675f, other, Pizza::rightHalf},
                 {6.6f, other, Pizza::leftHalf},
                 {8.1f, Topping::NONE, 0}});
}

void ToppingLessons::demonstrate(const std::vector<DemonstrationStep>& steps) {
    Node* const shroud = teacher_->shroud();
    const Size screen = stage.visibleSize();
    Sprite* board = Sprite::fromFrame("pizzaboard");
    board->setPosition(shroud->fromWorld({0.5f * screen.width, 0.6f * screen.height}));
    board->setScale(0.8f);
    shroud->add(board);
    Pizza* pizza = Pizza::createWithOrder("[none, 0]");
    if (!pizza) return;
    pizza->setPosition(board->size() * 0.5f);
    board->add(pizza);

    float now = 0;
    std::vector<Action*> timeline;
    for (const DemonstrationStep& step : steps) {
        // Turns times into pauses: steps at 0.5, 1.75 and 3.0 wait 0.5, 1.25 and 1.25 seconds.
        // exchange() returns the previous time and stores the new one.
        timeline.push_back(wait(step.second - std::exchange(now, step.second)));
        timeline.push_back(call([pizza, step] {
            if (step.topping == Topping::NONE)
                pizza->autoCut(PizzaDefinition::usualSlices);
            else if (isSpread(step.topping))
                pizza->autoSauceOrCheese(step.topping == Topping::SAUCE, step.part, true);
            else
                pizza->autoPlaceTopping(step.topping, step.part, true);
        }));
    }
    pizza->run(sequence(timeline));
}
