/*
 * Lays out cards in a row that scrolls sideways, or a single paper notice in their place. fill()
 * is the base of both: it empties the shelf, remembers the new cards in cards_ and sets the
 * scrollable width. refresh() and card() work on cards_ alone, so after a notice they find
 * nothing.
 */
#include "NightShop/CardShelf.h"

#include <algorithm>

#include "NightShop/NMVItem.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {
constexpr Colour4 shelfColour{160, 127, 177, 255};
constexpr float greatestCard = 0.95f;  // of the shelf's height
constexpr float gapShare = 0.075f;     // of a card's width
}  // namespace

CardShelf* CardShelf::create(Size size) {
    return make<CardShelf>(size);
}

bool CardShelf::init(Size size) {
    if (!ScrollView::init(size, Direction::horizontal)) return false;
    setBackground(shelfColour);
    return true;
}

float CardShelf::cardScale() const {
    // A shelf 400 high with cards 500 high gives 0.95 * 400 / 500 = 0.76.
    return std::min(1.0f, greatestCard * size().height / NMVItem::cardSize().height);
}

void CardShelf::fill(const std::vector<NMVItem*>& cards) {
    container()->removeAllChildren();
    cards_ = cards;
    const float scale = cardScale();
    const float width = scale * NMVItem::cardSize().width;
    const float gap = gapShare * width;
    float x = gap;
    for (NMVItem* card : cards) {
        card->setAnchor({0, 0.5f});
        card->setScale(scale);
        card->setPosition({x, size().height / 2});
        add(card);
        x += width + gap;
    }
    // x has run one gap past the last card, so both ends have the same margin. Three cards 200
    // wide with gaps of 15 make 15 + 3 * 215 = 660.
    setInnerSize({x, size().height});
}

void CardShelf::showNotice(const std::string& paper, const std::string& text) {
    fill({});
    auto* top = Sprite::fromFrame(paper + "_top");
    const float width = top->size().width;
    top->setScale(std::min(cardScale(), 0.95f * size().width / width));
    top->setAnchor({0.5f, 1});
    top->setPosition({size().width / 2, size().height});
    add(top);
    auto* bottom = Sprite::fromFrame(paper + "_bottom");
    bottom->setAnchor({0.5f, 1});
    bottom->setPosition({width / 2, 1});
    top->add(bottom);
    // The text covers both halves of the paper.
    const float height = top->size().height;
    Label* label = addGameLabel(top, text, kTextColorBlueDark, 0, {width / 2, 0.06f * height});
    label->setOverflow(Label::Overflow::shrink);
    label->setTextBox({0.85f * width, 1.05f * height});
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    label->setZ(2);
}

void CardShelf::refresh() {
    for (NMVItem* card : cards_) card->updateButtons();
}

NMVItem* CardShelf::card(const std::string& name) const {
    const auto card =
        std::find_if(cards_.begin(), cards_.end(), [&](const NMVItem* card) { return card->name() == name; });
    return card == cards_.end() ? nullptr : *card;
}

// ScrollView wants a percentage of the hidden width. With 1000 inside, a shelf of 400 and a card
// whose middle is at 500, 600 are hidden and 300 are wanted: 50%. Cards near the ends are clamped
// to 0 or 100, and a row that fits isn't moved.
void CardShelf::scrollTo(const NMVItem* card) {
    const float hidden = innerSize().width - size().width;
    if (hidden <= 0) return;
    const float wanted = card->box().midX() - size().width / 2;
    ScrollView::scrollTo(100 * std::clamp(wanted / hidden, 0.0f, 1.0f));
}

bool CardShelf::isInSight(const NMVItem* card) const {
    // The container moves left as the row scrolls: at -300, a card with its middle at 500 appears
    // at 200.
    const float middle = container()->position().x + card->box().midX();
    return middle >= 0 && middle <= size().width;
}

// A card that needs attention ranks first whatever its state. The stable sort keeps the given
// order within each rank.
void sortByInterest(std::vector<NMVItem*>& cards) {
    const auto rank = [](const NMVItem* card) {
        return card->needsAttention() ? 0 : card->state() == CardState::forSale ? 1 : 2;
    };
    std::stable_sort(cards.begin(), cards.end(), [&](const NMVItem* a, const NMVItem* b) { return rank(a) < rank(b); });
}
