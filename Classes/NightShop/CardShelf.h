// A tab's wares: a row of cards that is pulled sideways, or a paper that says why there are none.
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

    // Puts them side by side, in place of what was there.
    void fill(const std::vector<NMVItem*>& cards);
    // `paper`: "reciept_purple" or "reciept_blue".
    void showNotice(const std::string& paper, const std::string& text);
    // Every card shows anew whether its ware is for sale, owned or in use.
    void refresh();

    // By the name of its ware; else null.
    NMVItem* card(const std::string& name) const;
    void scrollTo(const NMVItem* card);
    // At least half of the card can be seen.
    bool isInSight(const NMVItem* card) const;

private:
    // Pictures are made smaller so that a card fits into the row.
    float pictureScale() const;

    std::vector<NMVItem*> cards_;
};

// What is recommended comes first, then what is for sale, then the rest.
void sortByInterest(std::vector<NMVItem*>& cards);
