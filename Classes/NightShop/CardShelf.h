// A tab's wares in the night shop: a row of cards that scrolls sideways, or a notice that says why there are none.
#pragma once

#include <string>
#include <vector>

#include "Engine/Widgets/ScrollView.h"

class NMVItem;

class CardShelf : public engine::ScrollView {
public:
    static CardShelf* create(engine::Size size);
    bool init(engine::Size size);
    using ScrollView::init;

    // Replaces everything on the shelf with these cards, side by side.
    void fill(const std::vector<NMVItem*>& cards);
    // `paper`: "reciept_purple" or "reciept_blue".
    void showNotice(const std::string& paper, const std::string& text);
    // Updates all cards: is the ware for sale, owned or in use?
    void refresh();

    // Finds a card by its ware's id ("TipsJar"). Null: there is none.
    NMVItem* card(const std::string& name) const;
    void scrollTo(const NMVItem* card);
    // At least half of the card can be seen.
    bool isInSight(const NMVItem* card) const;

private:
    // The scale that makes a card fit into the row, never above 1.
    float cardScale() const;

    std::vector<NMVItem*> cards_;
};

// What is recommended comes first, then what is for sale, then the rest.
void sortByInterest(std::vector<NMVItem*>& cards);
