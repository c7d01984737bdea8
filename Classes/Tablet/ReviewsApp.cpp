/*
 * Stacks the shop's rating card above its customer reviews in one scrolling list. init settles the
 * overall rating, makes a row for each cached review, then the card and the title bar, and only
 * then sizes the list, because long reviews make their rows taller. The nodes are collected from
 * the bottom up and share a bottom-centre anchor, so one running y places them all. Sizes are
 * mostly fractions of the picture frames' own sizes.
 */
#include "Tablet/ReviewsApp.h"

#include <algorithm>
#include <array>

#include "Content/GameManager.h"
#include "Content/TextTable.h"
#include "Engine/Nodes/ClipNode.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/TodaysPizzas.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"
#include "Tablet/ShopNameField.h"
#include "Texts/ReviewSystem.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour titleColour{201, 103, 94}, textColour{102, 12, 56};
constexpr int mostStars = 5;
constexpr float lineSpacing = -2;
// The shop's name is set at 0.26 of the card's height, and the small texts at 62 percent of that.
constexpr float smallText = 0.62f * 0.26f;  // of the card's height
// In the order of PizzaBoxBaseColor, from WHITE on.
constexpr std::array boxColours = {"white",  "black", "brown", "gold",   "red", "orange",
                                   "yellow", "green", "blue",  "purple", "pink"};
constexpr char otherBoxes[] = "brown";

// Measures a picture without creating a node for it.
Size sizeOf(const std::string& frame) {
    return frames.get(frame)->size();
}

// Texts on the card end here.
float mapLeft(Size card) {
    // addMap centres the map at 0.841 of the card's width, so the texts stop 0.023 of the width
    // short of its left edge: 23 on a card of 1000.
    return 0.818f * card.width - sizeOf("ui/yelp/exterior_frame").width / 2;
}

// Draws the full row of five: 3 gives three full stars and two empty ones, 0 gives five empty
// ones. The first star stands at first, the others follow to the right.
void addStars(Node* parent, int stars, Vec2 first, float distance, Vec2 anchor, float scale) {
    for (int i = 0; i < mostStars; ++i) {
        Sprite* star = Sprite::fromFrame(i < stars ? "ui/yelp/review_fullstar" : "ui/yelp/review_emptystar");
        star->setAnchor(anchor);
        star->setScale(scale);
        star->setPosition(first + Vec2(float(i) * distance, 0));
        parent->add(star);
    }
}

}  // namespace

ReviewsApp* ReviewsApp::create(Size area, Ways ways) {
    return make<ReviewsApp>(area, std::move(ways));
}

bool ReviewsApp::init(Size area, Ways ways) {
    if (!TabletApp::init(area, std::move(ways))) return false;
    const int stars = settleOverallRating();
    // The profile is saved only when settling gave at least one star.
    if (stars > 0) PlayerProfile::getInstance()->Save(true);

    const std::vector<Pizza::PizzaProfile>& reviews = Pizza::getReviewsCache();
    std::vector<Node*> column;  // from below: the oldest review first
    for (const Pizza::PizzaProfile& review : reviews) column.push_back(createReview(review));
    column.push_back(createRatingCard(stars, int(reviews.size())));
    Node* bar = createTitleBar(Type::PIE_CHART, titleColour, area.width);
    bar->setAnchor({0.5f, 0});
    column.push_back(bar);

    const float gap = 0.06f * sizeOf("ui/yelp/review_headerbase").height;
    // One gap below each node and one above the last: three nodes of 100 with gaps of 10 need 340.
    float height = gap;
    for (const Node* node : column) height += gap + node->size().height;
    ScrollView* list = addList({area.width, std::max(height, area.height)}, "ui/innerbg_pinkchecker");
    // When everything fits, the spare height goes below. In an area of 500 those 340 start at 170
    // instead of 10, and the title bar ends 10 under the top edge. In an area of 300 the list
    // becomes 340 high and y starts at the gap.
    float y = std::max(gap, gap + area.height - height);
    for (Node* node : column) {
        node->setPosition({area.width / 2, y});
        list->add(node);
        y += gap + node->size().height;
    }
    return true;
}

// ======== One review

Node* ReviewsApp::createReview(const Pizza::PizzaProfile& review) {
    const Size size = sizeOf("ui/yelp/review_mainbase");
    const float left = 0.3f * size.width, textSize = 0.135f * 0.85f * size.height, margin = 0.1f * size.height;
    NineSlice* row = NineSlice::fromFrame("ui/yelp/review_frame");
    row->setAnchor({0.5f, 0});

    const std::string text = ReviewSystem::getInstance()->getReview(review.reviewGroup, review.reviewIndex).text;
    Label* label = addGameLabel(row, GameManager::handleAllTags(text, review.gender), textColour, textSize, {}, {0, 1});
    // The height of 0 leaves the text free to grow downwards. The box must be set before the
    // label's height is read below.
    label->setTextBox({0.687f * size.width, 0});
    label->setLineSpacing(lineSpacing * stage.contentScale());
    // A long text makes the row higher.
    const float top = 0.605f * size.height, more = std::max(0.0f, label->size().height + margin - top);
    label->setPosition({left, top + more});
    const float height = size.height + more;
    row->setPreferredSize({size.width, height});

    // Stars, name and window are measured from the top edge, so they move up with it when the row
    // grows.
    addStars(row, review.stars, {left, height - 0.306f * size.height}, 0.053f * size.width, {0, 0.5f}, 0.86f);
    addGameLabel(row, review.reviewerName, textColour, textSize, {left, height - 0.12f * size.height}, {0, 0.5f});
    Node* window = createPizzaWindow(review, 0.26f * size.width);
    window->setPosition({0.054f * size.height, height - 0.054f * size.height});
    row->add(window);
    return row;
}

Node* ReviewsApp::createPizzaWindow(const Pizza::PizzaProfile& review, float width) {
    // The first colour has the value 1 and lands on index 0. A value of 0 wraps round to a huge
    // number, fails the range check like any colour beyond the list, and gets the brown window.
    const std::size_t colour = std::size_t(review.boxColor) - 1;
    NineSlice* window = NineSlice::fromFrame(std::string("ui/yelp/review_pizzawindow_") +
                                             (colour < boxColours.size() ? boxColours[colour] : otherBoxes));
    const Size size = sizeOf("ui/yelp/review_pizzawindow_frame");
    window->setPreferredSize(size);
    window->setAnchor({0, 1});
    // Scaling the whole window lets the pizza be placed in the frame's own measures, whatever
    // width was asked for.
    window->setScale(width / size.width);
    // Without a pizza the window is still returned, just empty.
    if (Pizza* pizza = Pizza::create(review)) {
        pizza->switchLayeredPizzaToFlatten(true);
        // Aims at a pizza 0.9 * 0.87 = 0.783 of the frame's width across: 156.6 in a frame of 200.
        pizza->setScale(0.9f * 0.87f * size.width / (2 * pizza->getRadius() * pizza->scale()));
        pizza->setPosition(size * 0.5f);
        window->add(pizza);
    }
    return window;
}

// ======== The shop

Node* ReviewsApp::createRatingCard(int stars, int reviews) {
    const Size size = sizeOf("ui/yelp/review_headerbase");
    NineSlice* card = NineSlice::fromFrame("ui/yelp/review_frame");
    card->setPreferredSize(size);
    card->setAnchor({0.5f, 0});
    addMap(card);
    addStars(card, stars, {0.055f * size.width, 0.478f * size.height}, 0.066f * size.width, {0.5f, 0.5f}, 1);
    addFacts(card, reviews);

    const float left = 0.027f * size.width;
    // The second number is the room for the name, from its left edge to where the texts must end.
    ShopNameField* name = ShopNameField::create(0.26f * size.height, mapLeft(size) - left);
    name->setPosition({left, 0.8f * size.height});
    card->add(name);
    return card;
}

void ReviewsApp::addMap(NineSlice* card) {
    const Size size = sizeOf("ui/yelp/exterior_frame");
    const Vec2 place{0.841f * card->size().width, 0.536f * card->size().height};
    NineSlice* mask = NineSlice::fromFrame("ui/yelp/exterior_mask");
    mask->setPreferredSize(size);
    mask->setAnchor({});
    ClipNode* clip = ClipNode::create(mask);
    // The clip gets a size so that its centre anchor has something to refer to, and the map can be
    // placed in the middle of it.
    clip->setSize(size);
    clip->setAlphaThreshold(0.5f);
    clip->setAnchor({0.5f, 0.5f});
    clip->setPosition(place);
    card->add(clip);
    Sprite* map = Sprite::fromFrame("ui/yelp/review_map");
    map->setPosition(size * 0.5f);
    // The map is made half as high again as its window, and the mask cuts off what sticks out.
    map->setScale(1.5f * size.height / map->size().height);
    clip->add(map);
    NineSlice* panel = NineSlice::fromFrame("ui/yelp/playerexterior_panel");
    panel->setPreferredSize(size);
    panel->setPosition(place);
    // The 2 is the drawing order, which puts the frame above the clipped map.
    card->add(panel, 2);
}

void ReviewsApp::addFacts(NineSlice* card, int reviews) {
    const float width = card->size().width, height = card->size().height, textSize = smallText * height;
    const float end = mapLeft(card->size());
    const auto addText = [&](const std::string& text, Colour colour, float x, float y) {
        Label* label = addGameLabel(card, text, colour, textSize, {x, y * height}, {0, 0.5f});
        // A text that would run into the map is shrunk in proportion: starting at 200 with the end
        // at 500, a label 400 wide gets 300/400 of the font size.
        if (x + label->size().width > end) label->setFontSize(textSize * (end - x) / label->size().width);
        return label;
    };
    const std::string count =
        I18N::_x("%d Reviews", "Amount of Yelp reviews. %d holds place for reviews amount number.");
    // Only exactly one review takes the singular text; none at all reads as 0 in the plural one.
    addText(reviews == 1 ? I18N::_x("1 Review", "Amount of Yelp reviews, when there is only one")
                         : withNumber(count, reviews),
            kTextColorBrown, 0.364f * width, 0.455f);

    constexpr float line = 0.228f;
    Sprite* dot = Sprite::fromFrame("ui/yelp/review_dot");
    dot->setPosition({0.064f * width, 0.218f * height});
    card->add(dot);
    addText("$", textColour, 0.037f * width, line)->setAnchor({0.5f, 0.5f});
    const Label* kind = addText(I18N::_x("Pizza", "Shop kind for Yelp review system"), textColour, 0.08f * width, line);
    const std::string age = I18N::_x(
        "Opened %d days ago.", "Description, how long our shop is opened. %d holds place for days amount number.");
    // Starts where the word before it really ends, since its length changes with the language. On
    // a card 1000 wide, a word of 60 at 80 puts this text at 165.
    addText(withNumber(age, PlayerProfile::getInstance()->getCurrentDay()), titleColour,
            kind->position().x + kind->size().width + 0.025f * width, line);
}
