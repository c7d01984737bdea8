/*
 * Makes pizzas dropped on a bin disappear. take() finds the bin and starts the throw, at whose end
 * the kitchen forgets the pizza. build() must come before addBin(), which needs the kitchen's
 * room.
 */
#include "Kitchen/TrashBins.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Pizza/PizzaSpot.h"
#include "Shell/AudioManager.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

float TrashBins::addBin(const char* frame, Vec2 centre) {
    bins_.push_back(Sprite::fromFrame(frame));
    bins_.back()->setPosition(centre);
    kitchen_->room->add(bins_.back());
    yieldToTouch(bins_.back());
    return bins_.back()->box().maxX();
}

bool TrashBins::take(const DroppedPizza& dropped) {
    // The finger decides; the pizza's middle counts when no bin is under the finger.
    const Sprite* below = pickTrashBin(dropped.finger);
    const Sprite* bin = below ? below : pickTrashBin(dropped.middle);
    if (bin) trashPizza(bin->box(), dropped.pizza);
    return bin;
}

const Sprite* TrashBins::pickTrashBin(Vec2 point) const {
    const auto found = std::ranges::find_if(bins_, [point](const Sprite* bin) { return bin->box().contains(point); });
    return found != bins_.end() ? *found : nullptr;
}

void TrashBins::trashPizza(const Rect& bin, Pizza* pizza) {
    // The spot is freed and the state changed before the animation, although the kitchen keeps the
    // pizza until `gone`.
    if (pizza->getPizzaSpot()) pizza->getPizzaSpot()->removePizza();
    pizza->setState(Pizza::State::trashed);
    for (const auto& layer : pizza->children()) layer->setCascadeOpacity(true);

    // A bin from y = 100 with height 90 has its opening at 159.4.
    const Vec2 opening(bin.midX(), bin.minY() + 0.66f * bin.size.height);
    const auto letGo = [pizza] {
        dropBoard(pizza, pizza->z() + 2);
        pizza->setZ(pizza->z() + 2);
        AudioManager::getInstance()->PlaySoundEffect("Audio/Throwing pizza away");
    };
    const auto gone = [this, pizza] {
        // Holds the pizza while the kitchen and its parent let go of it.
        const RefPtr<Pizza> alive = pizza;
        kitchen_->forget(pizza);
        pizza->removeFromParent();
        kitchen_->updateTutorialState();
    };
    pizza->run(sequence(
        {slideTo(opening), call(letGo),
         together({easeInOut(Curve::sine, fadeOut(1)), easeInOut(Curve::sine, scaleTo(1, 0.1f)), rotateBy(1, 360)}),
         call(gone)}));
}
