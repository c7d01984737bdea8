/*
 * Runs the first-pizza lesson as a state machine. On each event, updateTutorialState gathers what
 * lies in the kitchen into Facts, next() derives the step from them, and enter() reports progress,
 * stores the step and has updateTutorialVisuals show it. Steps that only explain something move on
 * when the teacher's callback calls updateTutorialState again. build must come before setTutorial
 * or any update, as they all use the kitchen, teacher and stations that it stores.
 */
#include "Kitchen/FirstPizzaLesson.h"

#include <algorithm>
#include <cmath>

#include "Content/GameManager.h"
#include "Engine/Engine.h"
#include "Kitchen/CuttingTable.h"
#include "Kitchen/OrderBoxes.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/Teacher.h"
#include "Kitchen/ToppingShelf.h"
#include "Server/Analytics.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int cutsNeeded = 3;
constexpr int firstDays = 3;
constexpr float beforeIntroduction = 1.3f;
constexpr float spreadAngle = 20;  // degrees: how far the hand's spreading stroke leans from the vertical
// Numbers of dough balls in the order in which the hand prefers them: ball 5 if it is visible,
// then 3, then 1.
constexpr int pointedDough[] = {5, 3, 1, 7, 4, 2, 0, 6};
constexpr int aboveShroud = 5;

constexpr char note[] = "Day 1 in-kitchen tutorial";

}  // namespace

// The checks follow the order of the work, so the first thing still undone decides. With a pizza
// there, the sauce done, the cheese not, and sauce still selected, the result is takeCheese.
FirstPizzaLesson::Step FirstPizzaLesson::next(Step step, const Facts& facts) {
    if (step == off) return off;
    // Without a pizza, a call at begun gives introduceDough and the following call gives
    // takeDough, even if nothing in the kitchen has changed in between.
    if (!facts.anyPizza) return step == begun ? introduceDough : takeDough;
    if (!facts.sauceDone) {
        // Relies on the numeric order of Step: begun, introduceDough and takeDough lead to the
        // explanation, and later steps go straight to taking or spreading the sauce.
        if (step <= takeDough) return explainToppings;
        return facts.selected == Topping::SAUCE ? spreadSauce : takeSauce;
    }
    if (!facts.cheeseDone) return facts.selected == Topping::CHEESE ? spreadCheese : takeCheese;
    // Comes before the test for a boxed pizza: an uncut pizza on the cutting table keeps the
    // lesson going even if another one is already in its box.
    if (facts.cuts == 0) return cut;
    if (facts.boxed) return off;
    // `cuts` is -1 unless a pizza lies on the cutting table. If one does, the lesson goes on with it.
    if (facts.cuts > 0) return facts.cuts < cutsNeeded ? cut : intoBox;
    // A baked pizza at the exit goes before one that still bakes, because the player can act on it
    // at once.
    if (facts.waitsAtExit) return ontoCuttingTable;
    return facts.bakes ? entersOven : intoOven;
}

FirstPizzaLesson::Facts FirstPizzaLesson::facts() const {
    Facts facts;
    facts.anyPizza = !kitchen_->pizzas.empty();
    // Once a pizza has left the prepare table, sauce and cheese count as done.
    const bool beyond = std::ranges::any_of(kitchen_->pizzas, [](const RefPtr<Pizza>& pizza) {
        // Needs Pizza::State to keep its order: every state declared from enteringOven to boxed
        // counts as past the prepare table.
        return pizza->getState() >= Pizza::State::enteringOven && pizza->getState() <= Pizza::State::boxed;
    });
    facts.sauceDone = sauceDone_ || beyond;
    facts.cheeseDone = cheeseDone_ || beyond;
    facts.selected = stations_->shelf.getSelectedTopping();
    facts.bakes = kitchen_->pizzaIn(Pizza::State::enteringOven) || kitchen_->pizzaIn(Pizza::State::inOven);
    facts.waitsAtExit = kitchen_->pizzaIn(Pizza::State::outOfOven);
    facts.boxed = kitchen_->pizzaIn(Pizza::State::boxed);
    if (const Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onCuttingTable)) facts.cuts = pizza->getCutCount();
    return facts;
}

void FirstPizzaLesson::build(Kitchen& kitchen, Teacher& teacher, const Stations& stations) {
    kitchen_ = &kitchen;
    teacher_ = &teacher;
    // Stations holds references, so it can't be assigned, only constructed in place. The stations
    // themselves must outlive the lesson.
    stations_.emplace(stations);
}

void FirstPizzaLesson::setTutorial(bool on) {
    if (step_ != off) teacher_->stopExplaining();
    for (const auto& pizza : kitchen_->pizzas) {
        pizza->setTutorial(on);
        pizza->setState(pizza->getState());
    }
    // Must be set before updateTutorialState, which does nothing while the step is off.
    step_ = on ? begun : off;
    sauceDone_ = cheeseDone_ = false;
    teacher_->removeBoardGlow();
    if (on)
        updateTutorialState();
    else
        updateTutorialVisuals();
}

void FirstPizzaLesson::updateTutorialState() {
    // Comes before the test for off, so that a pizza boxed without the lesson also settles what is
    // owed.
    const Pizza* boxed = kitchen_->pizzaIn(Pizza::State::boxed);
    if (boxed && boxed->getPieceCount(Topping::SAUCE) > 0 && boxed->getPieceCount(Topping::CHEESE) > 0) owed_ = false;
    if (step_ == off) return;
    // If the player loses his only pizza after spreading the sauce, the next dough is bare again,
    // so both toppings have to be done anew.
    if (kitchen_->pizzas.empty()) sauceDone_ = cheeseDone_ = false;
    enter(next(step_, facts()));
}

void FirstPizzaLesson::enter(Step step) {
    const auto report = [this, step](Step reached, FunnelPointsType point) {
        // Sends a point only when the step changes. That is why step_ is assigned after all the
        // reports: assigned earlier, it would equal `step` and nothing would be sent.
        if (step == reached && step_ != reached) Analytics::getInstance()->SendFunnelEvent(point);
    };
    report(explainToppings, FunnelPointsType::DOUGH_PRESSED);
    report(spreadSauce, FunnelPointsType::SAUCE_PRESSED);
    report(spreadCheese, FunnelPointsType::CHEESE_PRESSED);
    report(entersOven, FunnelPointsType::PUT_TO_OVEN);
    if (kitchen_->host->isFirstCustomer()) report(cut, FunnelPointsType::PUT_TO_CUTPLACE);
    step_ = step;
    if (step == spreadCheese) teacher_->endReading();
    updateTutorialVisuals();
}

void FirstPizzaLesson::checkSauceAndCheeseForTutorial(Pizza* pizza) {
    const Topping topping = stations_->shelf.getSelectedTopping();
    const bool cheese = topping == Topping::CHEESE;
    // For any topping but cheese this refers to sauceDone_. The test for SAUCE below keeps other
    // toppings from setting it.
    bool& done = cheese ? cheeseDone_ : sauceDone_;
    if (step_ == off || !pizza || done || (!cheese && topping != Topping::SAUCE)) return;

    if (!isSpreadWell(pizza->facts(), topping)) return;
    done = true;
    // next() never returns cheeseIsNext, so it is entered here directly. If some cheese is already
    // on the pizza, the explanation is skipped.
    if (sauceDone_ && !cheeseDone_ && pizza->getPieceCount(Topping::CHEESE) == 0)
        enter(cheeseIsNext);
    else
        updateTutorialState();
}

// --- What each step shows

void FirstPizzaLesson::updateTutorialVisuals() {
    // Comes first, so that showing the same step twice doesn't pile up name tags.
    removeLabels();
    const Rect cutting = stations_->cutting.cuttingArea();
    switch (step_) {
        case introduceDough:
            introduce();
            break;
        case takeDough:
            pointToDough();
            break;
        case explainToppings:
            explainSauceAndCheese();
            break;
        case takeSauce:
            teacher_->tapAt(stations_->shelf.containerArea(Topping::SAUCE).centre());
            break;
        case spreadSauce:
            pointToSpread(Topping::SAUCE);
            break;
        case cheeseIsNext:
            explainCheese();
            break;
        case takeCheese:
            teacher_->tapAt(stations_->shelf.containerArea(Topping::CHEESE).centre());
            break;
        case spreadCheese:
            pointToSpread(Topping::CHEESE);
            break;
        case intoOven:
            pointToOven();
            break;
        case ontoCuttingTable:
            teacher_->dragTo(stations_->oven.exitArea().centre(), cutting.centre());
            break;
        case cut:
            pointToCut();
            break;
        case intoBox:
            // With no box left there is nowhere to drag the pizza, so the hand goes away.
            if (stations_->boxes.getBoxCount() > 0)
                teacher_->dragTo(cutting.centre(), stations_->boxes.place());
            else
                teacher_->removeBoopFinger();
            break;
        default:
            teacher_->removeBoopFinger();
    }
}

void FirstPizzaLesson::introduce() {
    teacher_->removeBoopFinger();
    // Within the 1.3 seconds the player may take dough or the kitchen may close, so the step and
    // the kitchen are tested again when the time is up. After a closing, onKitchenOpen starts the
    // introduction anew.
    kitchen_->room->scheduleOnce("introduce dough", beforeIntroduction, [this](float) {
        if (step_ == introduceDough && kitchen_->open)
            teacher_->explain(
                I18N::_x("First, let's spread the dough.", note), [this] { updateTutorialState(); }, true);
    });
}

void FirstPizzaLesson::explainSauceAndCheese() {
    teacher_->removeBoopFinger();
    addLabel(Topping::SAUCE);
    addLabel(Topping::CHEESE);
    // The three texts are chained through their callbacks while the step stays explainToppings.
    // Only the last callback moves the lesson on.
    teacher_->explain(I18N::_x("A regular pizza contains two ingredients:\nSauce and Cheese.", note), [this] {
        teacher_->explain(
            I18N::_x("Ingredients cost money. Make sure you don't over sauce or over cheese your pizza. Just "
                     "put enough to cover the pizza.",
                     note),
            [this] {
                removeLabels();
                addLabel(Topping::SAUCE);
                teacher_->explain(I18N::_x("Let's put sauce on the pizza.", note), [this] { updateTutorialState(); });
            });
    });
}

void FirstPizzaLesson::explainCheese() {
    teacher_->removeBoopFinger();
    addLabel(Topping::CHEESE);
    teacher_->explain(
        I18N::_x("Let's do the same for cheese.", note), [this] { updateTutorialState(); }, true);
}

void FirstPizzaLesson::onKitchenOpen() {
    // These are the steps that wait for a callback. They are shown again only if no explanation is
    // running and the introduction isn't already scheduled, or it would start twice.
    const bool explains = step_ == introduceDough || step_ == explainToppings || step_ == cheeseIsNext;
    if (explains && !teacher_->isExplaining() && !kitchen_->room->isScheduled("introduce dough"))
        updateTutorialVisuals();
}

void FirstPizzaLesson::pointToDough() {
    const PrepareTable& table = stations_->table;
    // If no ball is visible, the hand points to the home of ball 5.
    const auto* found = std::ranges::find_if(pointedDough, [&](int i) { return table.doughBall(i)->isVisible(); });
    teacher_->tapAt(table.doughHome(found == std::end(pointedDough) ? pointedDough[0] : *found));
}

void FirstPizzaLesson::pointToSpread(Topping topping) {
    const auto& spots = stations_->table.spots();
    // Points at the second spot only if the first one is empty and there is a second.
    const bool second = !spots[0]->getPizza() && spots.size() > 1;
    const Rect spot = stations_->table.getPizzaSpotRect(spots[second ? 1 : 0]);
    const float angle = toRadians(spreadAngle);
    // Half of the stroke. For a spot 300 high it is 85 long, about (29, 80), so the hand moves
    // from the upper right of the middle to the lower left.
    const Vec2 edge = Vec2(std::sin(angle), std::cos(angle)) * (0.85f * spot.size.height / 3);
    teacher_->spread(spot.centre() + edge, spot.centre() - edge, topping);
}

void FirstPizzaLesson::pointToOven() {
    const Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onTable);
    const Node* board = pizza ? boardOf(pizza) : nullptr;
    if (board && pizza->getPizzaSpot()) {
        // The hand starts at the board's corner: a finger on the pizza itself would spread the selected topping. The
        // spot tells where the corner is, as the pizza may still be sliding back there.
        const Vec2 home = stations_->table.getPizzaSpotRect(pizza->getPizzaSpot()).centre();
        // The board's size in the space of the pizza's parent, so that the pizza's scale counts. A
        // handle of 200 by 200 puts the hand 84 right of the middle and 84 below it, still on the
        // board.
        const Size handle = pizza->toParentTransform().apply(board->box()).size;
        teacher_->dragTo(home + Vec2(0.42f * handle.width, -0.42f * handle.height),
                         stations_->oven.entryArea().centre());
    }
    teacher_->addBoardGlow();
}

bool FirstPizzaLesson::showHandle() {
    // The increment stands left of the || so that each call counts. On day 3 the first pull is
    // enough; on day 4 the first gives false and the second may show the handle.
    const bool often = ++pulls_ > 1 || GameManager::getInstance()->getCurrentDay() <= firstDays;
    const bool allowed = step_ == intoOven || (step_ == off && often);
    if (!allowed || !kitchen_->pizzaIn(Pizza::State::onTable)) return false;
    pointToOven();
    return true;
}

void FirstPizzaLesson::pointToCut() {
    const Pizza* pizza = kitchen_->pizzaIn(Pizza::State::onCuttingTable);
    const Rect box = stations_->cutting.cutter()->box();
    const Vec2 middle = stations_->cutting.cuttingArea().centre();
    const Vec2 cutter = box.centre() + Vec2(0.25f * box.size.width, 0) - middle;
    // The cutter hangs between two of the pizza's dashed lines. From there the hand swings to one that isn't cut yet.
    const bool right = cutter.x > 0;
    // The hand starts as far from the middle as the cutter, but at exactly 60 or 120 degrees,
    // between the lines.
    const float start = right ? 60 : 120;
    const Vec2 from = (middle + Vec2(cutter.length(), 0)).rotatedAround(middle, toRadians(start));
    // From 60 degrees the hand tries -30, 30 and -90; from 120 it tries 210, 150 and 270. Either
    // way these are the same three lines through the middle, at 30, 90 and 150 degrees.
    for (const float turn : {90, 30, 150}) {
        const float way = right ? -turn : turn;
        if (pizza && pizza->isCutAt(start + way)) continue;
        teacher_->swingAround(from, middle, way);
        return;
    }
    teacher_->removeBoopFinger();
}

// --- Name tags

void FirstPizzaLesson::addLabel(Topping topping) {
    Label& label = labels_[topping == Topping::SAUCE ? 0 : 1];
    label.container = stations_->shelf.container(topping);
    label.container->setZ(aboveShroud);
    engine::Label* name =
        gameLabel(topping == Topping::SAUCE ? I18N::__("Sauce") : I18N::__("Cheese"), kTextColorBrown);
    NineSlice* tag = NineSlice::fromFrame("ui/dialogue_button_normal");
    tag->setScale(0.7f);
    // Widens the tag for long words, such as "Formaggio".
    const Size usual = tag->originalSize();
    // Leaves half the tag's height free on each side of the name. With a usual tag of 100 by 40, a
    // name 90 wide gives 130, and one 50 wide keeps 100.
    tag->setPreferredSize({std::max(usual.width, name->size().width + usual.height), usual.height});
    const Rect area = stations_->shelf.containerArea(topping);
    tag->setPosition({area.midX(), area.minY()});
    name->setPosition({0.5f * tag->size().width, 0.62f * tag->size().height});
    tag->add(name);
    kitchen_->room->add(tag, aboveShroud);
    label.tag = tag;
}

void FirstPizzaLesson::removeLabels() {
    for (Label& label : labels_) {
        // Slots without a tag are skipped, so this may be called at any time. The container must
        // go back to 0 before the slot is cleared, as that drops the pointer to it.
        if (!label.tag) continue;
        label.tag->removeFromParent();
        label.container->setZ(0);
        label = {};
    }
}
