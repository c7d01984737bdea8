/*
 * Lays out delivery orders as a row of cards in a sideways scrolling list, or a panel asking for
 * the warmer upgrade when the player lacks it. Cards come from DeliveryManager, except during the
 * delivery lesson, which shows one made-up order. A tap on a card comes back through
 * onDorereAcceptedCallback, which withdraws the other offers, tells DeliveryManager and slides the
 * cards into their new order. cards_ holds the left-to-right order throughout, so firstCard()
 * changes with it.
 */
#include "Tablet/DeliveryApp.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Engine/Actions/Actions.h"
#include "Kitchen/DorereViewItem.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr Colour titleColour{99, 26, 48};
constexpr char ground[] = "ui/dorere/innerbg_yellowchecker";
constexpr float spacing = 0.011f;  // between cards: a fraction of the app's width
constexpr float barsAbove = 1.2f;  // from the top edge to the title bar's foot, in heights of the bar
constexpr int lessonPrice = 700;

// A range test on the tutorial's states, both ends included. It relies on their numeric order: a
// state inserted between these two counts as part of the lesson.
bool isDeliveryLesson() {
    const int state = TutorialSystem::getInstance()->getState();
    return state >= TutorialSystem::tabletForDelivery && state <= TutorialSystem::pickupTime;
}

// The lesson's order keeps the defaults of DeliveryItem, id 0 and state offered, and is never
// entered in DeliveryManager.
std::vector<DeliveryItem> findOrders() {
    if (!isDeliveryLesson()) return DeliveryManager::getInstance()->getDeliveryData();
    DeliveryItem lesson;
    lesson.pizzas = {I18N::_x("Pepperoni", "Pizza's title for Pepperoni Pizza for HowTo dialog")};
    lesson.price = lessonPrice;
    return {lesson};
}

}  // namespace

DeliveryApp* DeliveryApp::create(Size area, Ways ways) {
    return make<DeliveryApp>(area, std::move(ways));
}

bool DeliveryApp::init(Size area, Ways ways) {
    if (!TabletApp::init(area, std::move(ways))) return false;
    // The lesson always has its card, else it would never end.
    if (isDeliveryLesson() || GameManager::getInstance()->isUpgradeAvailable("PizzaWarmer"))
        addCards();
    else
        askForWarmer();
    Node* bar = createTitleBar(Type::DORERE, titleColour, area.width);
    bar->setY(area.height - barsAbove * bar->size().height);
    add(bar);
    return true;
}

// list_ stays null on this path. Only a card's callback uses it, and here there are no cards.
void DeliveryApp::askForWarmer() {
    addList(size(), ground)->setDirection(ScrollView::Direction::horizontal);
    NineSlice* panel = NineSlice::fromFrame("ui/dorere/innerpanel_grey");
    const Size box = size() * 0.76f;
    panel->setPreferredSize(box);
    panel->setPosition({size().width / 2, 0.48f * size().height});
    add(panel);
    Sprite* warmer = Sprite::fromFrame("ui/dorere/missing_warmer_illustration");
    warmer->setPosition({0.47f * box.width, 0.64f * box.height});
    panel->add(warmer);
    Label* text = addGameLabel(panel,
                               I18N::_x("Unlock Pizza Warmer to start receiving orders from DoRere!",
                                        "Description text when dorere app is available, but pizza warmer is not."),
                               kTextColorBrown, 0, {box.width / 2, 0.22f * box.height});
    text->setFontSize(0.56f * text->defaultFontSize());
    text->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    text->setOverflow(Label::Overflow::shrink);
    text->setTextBox({0.82f * box.width, 0.3f * box.height});
}

void DeliveryApp::addCards() {
    for (const DeliveryItem& order : findOrders())
        cards_.push_back(DorereViewItem::create(
            order.id, order.pizzas, order.price, order.pickupTime, order.state,
            [this](int id) { onDorereAcceptedCallback(id); }, ""));

    // The cards are placed before the list exists, because their total width decides how wide it
    // must be. With a width of 1000 the gap is 11, so three cards of 400 stand at 22, 433 and 844,
    // and x ends at 1255: the list becomes that wide and scrolls. Fewer cards leave it as wide as
    // the app.
    const float gap = spacing * size().width, middle = (size().height - barsAbove * barHeight * size().height) / 2;
    float x = 2 * gap;
    for (DorereViewItem* card : cards_) {
        card->setPosition({x, middle});
        x += gap + card->size().width;
    }
    list_ = addList({std::max(size().width, x), size().height}, ground);
    list_->setDirection(ScrollView::Direction::horizontal);
    for (DorereViewItem* card : cards_) list_->add(card);
}

void DeliveryApp::onDorereAcceptedCallback(int id) {
    TutorialSystem* tutorial = TutorialSystem::getInstance();
    // The lesson returns before DeliveryManager is touched, since its order isn't known there.
    if (isDeliveryLesson()) {
        if (tutorial->getState() == TutorialSystem::acceptDelivery) tutorial->nextState();
        return;
    }
    // Only cards still on offer are withdrawn; a finished order keeps its status.
    for (DorereViewItem* card : cards_)
        if (card->getOrderID() != id && card->getStatus() == DorereOrderStatus::offered)
            card->setStatus(DorereOrderStatus::unavailable);
    DeliveryManager::getInstance()->setOrderActive(id);

    // The accepted order moves to the front.
    list_->scrollTo(0, 1.5f);
    // Stable, so cards of equal status keep their places relative to each other.
    std::stable_sort(cards_.begin(), cards_.end(),
                     [](const auto* a, const auto* b) { return a->getStatus() < b->getStatus(); });
    const float gap = spacing * size().width;
    float x = 2 * gap;
    for (DorereViewItem* card : cards_) {
        // Rounded down to whole units: after a card of 300.5 at 22 and a gap of 11, the next goes
        // to 333, not 333.5.
        x = std::floor(x);
        // A slide still running from before would pull the card towards its old place.
        card->stopAll();
        card->run(easeInOut(Curve::sine, moveTo(0.5f, {x, card->position().y})));
        x += gap + card->size().width;
    }
}
