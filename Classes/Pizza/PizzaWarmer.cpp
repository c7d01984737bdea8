/*
 * Keeps finished pizzas in storage order and shows one box for each. stored_ is the only record of
 * what is inside: the boxes are built once in init and merely shown or hidden by how many pizzas
 * there are. Every change to the list is therefore followed by updateBoxes and enableLight. Health
 * moves the needle and, at zero, keeps the light off whatever is stored.
 */
#include "Pizza/PizzaWarmer.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Shell/AudioManager.h"

using namespace engine;

namespace {
constexpr int bestHealth = 4;
constexpr float unseenDelay = 0.05f;
constexpr Shape::Tint glow{1.0f, 0.768f, 0.302f, 0.26f};
}  // namespace

PizzaWarmer* PizzaWarmer::create() {
    return make<PizzaWarmer>();
}

bool PizzaWarmer::init() {
    if (!initWithFrame("pizzawarmer")) return false;
    const float width = size().width, height = size().height;
    const auto place = [this](const std::string& frame, Vec2 position, int z) {
        Sprite* part = Sprite::fromFrame(frame);
        part->setAnchor({});
        part->setPosition(position);
        add(part, z);
        return part;
    };
    // Separators get the odd z values 1 to 9 and boxes the even ones 2 to 10, so each box lies
    // over its own separator. The light at 14 and the case at 15 then cover them all.
    for (int i = 0; i < shelves; ++i) {
        place("pizzawarmer-separator", {0, (0.067f * float(i) + 0.0176f) * height}, 1 + 2 * i);
        Sprite* box = place("dorerebox", {0.0786f * width, (0.067f * float(i) + 0.0884f) * height}, 2 + 2 * i);
        box->setScaleX(0.975f + 0.00625f * float(i));
        box->setVisible(false);
        boxes_.push_back(box);
    }
    light_ = Shape::create();
    light_->addRectangle({0.068f * width, 0.035f * height}, {0.935f * width, 0.917f * height}, glow);
    add(light_, 14);
    buildCase();
    // Must come after buildCase and the creation of light_, because setHealth turns the needle and
    // calls enableLight, which uses the indicator and the light.
    setHealth(GameManager::getInstance()->getWarmerHealth(GameManager::getInstance()->getCurrentDay()));
    enableLight(false);
    return true;
}

void PizzaWarmer::buildCase() {
    Sprite* front = Sprite::fromFrame("pizzawarmer-case");
    front->setAnchor({});
    add(front, 15);
    const auto addPart = [front](const std::string& frame) {
        Sprite* part = Sprite::fromFrame(frame);
        part->setAnchor({});
        front->add(part);
        return part;
    };
    needle_ = addPart("pizzawarmer-needle");
    needle_->setAnchor({0.5f, 0});
    needle_->setPosition({0.504f * size().width, 0.502f * size().height});
    addPart("pizzawarmer-spindle");
    powerIndicator_ = addPart("pizzawarmer-poweroff");
}

bool PizzaWarmer::storePizza(Pizza* pizza, int capacity, float delay) {
    const bool finished =
        pizza->getState() == Pizza::State::outOfOven || pizza->getState() == Pizza::State::onCuttingTable;
    // The shelves limit the capacity: with a capacity of 8, a sixth pizza is still refused.
    if (!finished || int(stored_.size()) >= std::min(capacity, shelves)) return false;
    pizza->setState(Pizza::State::inWarmer);
    stored_.push_back(pizza);
    updateBoxes(delay);
    enableLight(true);
    return true;
}

void PizzaWarmer::returnPizza(Pizza* pizza, int shelf) {
    pizza->setState(Pizza::State::inWarmer);
    // The clamp keeps the insertion inside the list: shelf 4 with two pizzas stored becomes 2, the
    // end. Later pizzas move up one place.
    stored_.insert(stored_.begin() + std::clamp(shelf, 0, int(stored_.size())), pizza);
    updateBoxes(0);
    enableLight(true);
}

void PizzaWarmer::updateBoxes(float delay) {
    for (std::size_t i = 0; i < boxes_.size(); ++i) {
        Sprite* box = boxes_[i];
        const bool filled = i < stored_.size();
        // Only a box that was hidden fades in, so those already showing don't flicker. It becomes
        // visible at once below, but its opacity of 0 hides it until the wait is over.
        if (filled && !box->isVisible() && delay > unseenDelay) {
            box->stopAll();
            box->setOpacity(0);
            box->run(sequence({wait(delay),
                               call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/Throwing pizza away"); }),
                               fadeIn(0.5f)}));
        }
        box->setVisible(filled);
    }
}

void PizzaWarmer::clearSelectedPizzas(const std::map<int, bool>& selected) {
    std::vector<RefPtr<Pizza>> kept;
    for (std::size_t i = 0; i < stored_.size(); ++i) {
        // Places without a mark, or marked false, are kept. With three stored and only place 0
        // marked true, the other two move to places 0 and 1, and the third box disappears.
        const auto mark = selected.find(int(i));
        if (mark == selected.end() || !mark->second) kept.push_back(stored_[i]);
    }
    stored_ = std::move(kept);
    updateBoxes(0);
    enableLight(!stored_.empty());
}

void PizzaWarmer::clearStoredPizzas() {
    stored_.clear();
    updateBoxes(0);
    enableLight(false);
}

void PizzaWarmer::setHealth(int health) {
    health_ = std::clamp(health, 0, bestHealth);
    // Each point of health turns the needle by 36 degrees: 0 gives 72, 2 gives 0 and 4 gives -72.
    needle_->setRotation(float(health_) * -0.25f * 144 + 72);
    enableLight(!stored_.empty());
}

void PizzaWarmer::enableLight(bool on) {
    on = on && health_ > 0;
    // Stopping the old actions first keeps repeated calls from piling up endless loops. The
    // indicator stays lit while the warmer is off and blinks while it is on.
    powerIndicator_->stopAll();
    powerIndicator_->setVisible(true);
    light_->stopAll();
    light_->setVisible(on);
    if (!on) return;
    powerIndicator_->run(forever(sequence({wait(0.5f), hide(), wait(0.5f), show()})));
    light_->setOpacity(0);
    light_->run(forever(sequence({fadeIn(1), fadeOut(3)})));
}
