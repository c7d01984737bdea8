/*
 * Shows ratings as a scrolling list in a popup: a heading for each pizza, then its entries as
 * percentages, coloured by level. The ratings pass from create through init to buildLayer, which
 * needs the window that init has opened. Lines are made first and placed later, because they are
 * stacked from the top down and the list's height is known only when the last one has been
 * measured.
 */
#include "Pizza/PizzaRatingLayer.h"

#include <algorithm>
#include <cstdio>

#include "Content/GameManager.h"
#include "Engine/Stage/Stage.h"
#include "Engine/Widgets/ScrollView.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {
// Indexed by the `level` of a rating's line.
const Colour levelColours[] = {kTextColorBrown, {0, 0, 255}, {255, 127, 0}, {0, 160, 0}, {255, 0, 0}};
}  // namespace

PizzaRatingLayer* PizzaRatingLayer::create(std::vector<PizzaRating> ratings) {
    return make<PizzaRatingLayer>(std::move(ratings));
}

bool PizzaRatingLayer::init(std::vector<PizzaRating> ratings) {
    const Size size = stage.inPoints({860, 640});
    if (!PopupView::init(size, "Pizza Rating", true, "ui/ui_window")) return false;
    buildLayer(ratings);
    return true;
}

void PizzaRatingLayer::buildLayer(const std::vector<PizzaRating>& ratings) {
    ScrollView* list = ScrollView::create(window->size() * 0.8f);
    list->setAnchor({0.5f, 0.5f});
    list->setPosition(window->size() * 0.5f);
    window->add(list);

    std::vector<Label*> lines;
    float height = 0;
    const auto addLine = [&](const std::string& text, Colour colour) {
        Label* line = gameLabel(text, colour);
        line->setWrapping(false);
        line->setAnchor({0, 1});
        // A line of 625 in a list of 500 gets 0.8 of its font size. This must come before its
        // height is added.
        const float room = list->size().width / line->size().width;
        if (room < 1) line->setFontSize(line->fontSize() * room);
        height += line->size().height;
        lines.push_back(line);
        list->add(line);
    };
    for (std::size_t i = 0; i < ratings.size(); ++i) {
        addLine("Rating for pizza #" + std::to_string(i + 1) + ":", levelColours[0]);
        for (const PizzaDemeritEntry& entry : ratings[i].entries) {
            char share[32];
            // Turns the demerit into a share of 100, so a penalty line with the value 110 reads
            // -10.00%.
            std::snprintf(share, sizeof share, ": %02.2f%%", double(100 - entry.value));
            addLine(entry.name + share, levelColours[std::clamp(entry.level, 0, 4)]);
        }
    }
    list->setInnerSize({list->size().width, height});
    float top = list->innerSize().height;
    for (Label* line : lines) {
        line->setPosition({0, top});
        top -= line->size().height;
    }
}
