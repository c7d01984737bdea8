#include "NightShop/NightGuide.h"

#include "NightShop/CardShelf.h"
#include "NightShop/NMVItem.h"
#include "NightShop/NightErrands.h"
#include "NightShop/NightShop.h"
#include "NightShop/TabBar.h"
#include "Widgets/PointingHand.h"

namespace {
constexpr int aboveNeighbours = 100;
}  // namespace

AdvButton* NightGuide::nextButton() const {
    if (shop_->night().decorationOnly || shop_->isLessonRunning()) return nullptr;
    const std::optional<Errand> errand = nextErrand(shop_->night().day);
    if (!errand) return nullptr;
    if (shop_->openTab() != errand->tab) return shop_->wayTo(errand->tab);
    CardShelf* shelf = shop_->shelf(errand->tab);
    const NMVItem* card = shelf->card(errand->card);
    if (!card) return nullptr;
    shelf->scrollTo(card);
    return card->actionButton();
}

void NightGuide::sayWhatIsMissing() {
    const std::optional<Errand> errand =
        shop_->night().decorationOnly ? std::optional<Errand>() : nextErrand(shop_->night().day);
    const NMVItem* card = errand ? shop_->shelf(errand->tab)->card(errand->card) : nullptr;
    // Decoration that a night waits for was a gift.
    shop_->sayWhatIsMissing(card ? card->title() : "", errand && isDecoration(errand->tab));
}

void NightGuide::lead() {
    sayWhatIsMissing();
    AdvButton* button = nextButton();
    if (button && button == target_ && hand_->parent()) return;
    if (hand_) hand_->removeFromParent();
    hand_ = nullptr;
    target_ = button;
    if (!button) return;
    // Between two gestures the hand can't be seen.
    if (dynamic_cast<TabBar*>(button->parent())) button->enableNewBadge(true);
    // Beside the button or its card, so that no neighbour covers it.
    engine::Node* card = dynamic_cast<NMVItem*>(button->parent());
    engine::Node* place = card ? card->parent() : button->parent();
    const engine::Vec2 corner = place->convert({}, button);
    const engine::Vec2 size = place->convert(button->size(), button) - corner;
    hand_ = PointingHand::fromAbove({corner, {size.x, size.y}});
    place->add(hand_, aboveNeighbours);
}

void NightGuide::welcome() {
    target_ = nullptr;
    lead();
}
