#include "NightShop/NightGuide.h"

#include "NightShop/CardShelf.h"
#include "NightShop/NMVItem.h"
#include "NightShop/NightShop.h"
#include "NightShop/TabBar.h"
#include "Widgets/PointingHand.h"

namespace {
constexpr int aboveNeighbours = 100;
}  // namespace

std::optional<Errand> NightGuide::errand() const {
    return shop_->isNextDayWaiting() ? nextErrand(shop_->night().day) : std::nullopt;
}

engine::Node* NightGuide::target() const {
    const std::optional<Errand> next = errand();
    if (!next || shop_->isLessonRunning()) return nullptr;
    if (shop_->openTab() != next->tab) return shop_->wayTo(next->tab);
    const CardShelf* shelf = shop_->shelf(next->tab);
    const NMVItem* card = shelf->card(next->card);
    if (!card) return nullptr;
    return shelf->isInSight(card) ? card->actionButton() : shop_->missingWords();
}

void NightGuide::lead() {
    const std::optional<Errand> next = errand();
    CardShelf* shelf = next ? shop_->shelf(next->tab) : nullptr;
    const NMVItem* card = shelf ? shelf->card(next->card) : nullptr;
    // The only decoration among the errands is the cactus, a gift: the player has to put it up, not buy it.
    shop_->sayWhatIsMissing(card ? card->title() : "", next && isDecoration(next->tab));
    if (card && shop_->openTab() == next->tab) shelf->scrollTo(card);
    follow();
}

void NightGuide::follow() {
    engine::Node* target = this->target();
    if (target && target == target_ && hand_->parent()) return;
    if (hand_) hand_->removeFromParent();
    hand_ = nullptr;
    target_ = target;
    if (!target) return;
    // The hand can't be seen between its gestures, so the tab gets a badge, too.
    if (dynamic_cast<TabBar*>(target->parent())) static_cast<AdvButton*>(target)->enableNewBadge(true);
    // The hand is a sibling of the button or its card, not a child, so no neighbour covers the hand.
    engine::Node* card = dynamic_cast<NMVItem*>(target->parent());
    engine::Node* place = card ? card->parent() : target->parent();
    const engine::Vec2 corner = place->convert({}, target);
    const engine::Vec2 size = place->convert(target->size(), target) - corner;
    hand_ = PointingHand::fromAbove({corner, {size.x, size.y}});
    place->add(hand_, aboveNeighbours);
}

void NightGuide::goThere() {
    if (const std::optional<Errand> next = errand()) shop_->open(next->tab);
}

void NightGuide::welcome() {
    target_ = nullptr;
    lead();
}
