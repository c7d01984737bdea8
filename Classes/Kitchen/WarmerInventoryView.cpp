/*
 * Lays the warmer's pizzas out in a grid of slots, lets the player mark up to limit_ of them, and
 * passes the marks to the callback or has the warmer discard the marked ones. The marks live in
 * selected_, keyed by slot number, which is also the pizza's index in the warmer's list. The limit
 * comes from setSelectionLimit, or in delivery mode from the waiting order. The slots hold the
 * warmer's own pizza nodes, not copies, so serve and trash detach them before anything else
 * happens to them.
 */
#include "Kitchen/WarmerInventoryView.h"

#include <algorithm>

#include "Content/TutorialSystem.h"
#include "Engine/Engine.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/DorereViewItem.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/DialogBanner.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr char emptySlot[] = "ui/purple-panel", chosenSlot[] = "ui/green-panel";
constexpr Colour countColour{92, 133, 67};
constexpr float slotSide = 0.265f, slotDistance = 0.281f;  // of the popup's width
constexpr float countSize = 0.062f;                        // of the popup's height

bool isTutorial(TutorialSystem::State state) {
    return TutorialSystem::getInstance()->getState() == state;
}

}  // namespace

WarmerInventoryView* WarmerInventoryView::create(PizzaWarmer* warmer, bool deliveryMode, Callback serve) {
    return make<WarmerInventoryView>(warmer, deliveryMode, std::move(serve));
}

bool WarmerInventoryView::init(PizzaWarmer* warmer, bool deliveryMode, Callback serve) {
    if (!PopupView::init(stage.inPoints({600, 640}), "", !deliveryMode, "ui/ui_window")) return false;
    // buildLayer reads warmer_ and deliveryMode_, so both must be set before it runs.
    warmer_ = warmer;
    deliveryMode_ = deliveryMode;
    serve_ = std::move(serve);
    buildLayer();
    // The popup closes with the kitchen, but not for a courier: he waits at the counter until he is served.
    if (!deliveryMode) listen(gameEvents::kitchenClosed, [this] { close(); });
    return true;
}

// --- Content

void WarmerInventoryView::buildLayer() {
    addPicture("ui/itembar_pizzawarmer", {0.184f, 0.84f})->setScale(0.95f);
    Label* description =
        addText(deliveryMode_ ? I18N::_x("Select pizzas from the warmer.", "Description for warmer inventory")
                              : I18N::_x("Pizzas stored inside the warmer.", "Description for warmer inventory"),
                0.062f, {0.336f, 0.846f}, {0.515f, 0.209f});
    description->setAnchor({0, 0.5f});
    description->setAlign(Label::Align::left);

    // The order of these steps matters: showSelection needs the slots and both labels, and
    // requireSelection needs serveButton_ and the limit that buildOrder sets.
    buildSlots();
    const Size size = window->size();
    // Stays empty until buildOrder or setSelectionLimit gives it a text. Until then limit_ is 0 as
    // well, and no slot can be marked.
    limitLabel_ = addGameLabel(window, "", kTextColorBrown, countSize * size.height,
                               {0.921f * size.width, 0.235f * size.height}, {1, 0});
    countLabel_ = addGameLabel(window, "", countColour, countSize * size.height, limitLabel_->position(), {1, 0});
    buildButtons();
    if (deliveryMode_) buildOrder();
    showSelection();
    if (deliveryMode_)
        requireSelection();
    else
        serveButton_->setEnabled(false);
    if (isTutorial(TutorialSystem::openWarmer))
        addDialogBanner(I18N::_x("There are a total of 5 slots for storing pizzas.", "Dorere tutorial"), true);
}

void WarmerInventoryView::buildSlots() {
    const Size size = window->size();
    const float side = slotSide * size.width, distance = slotDistance * size.width;
    for (int i = 0; i < PizzaWarmer::shelves; ++i) {
        Button* slot = Button::create(emptySlot, chosenSlot, emptySlot);
        slot->setNineSlice(true);
        slot->setSize({side, side});
        slot->setCascadeOpacity(true);
        // Three columns, filled row by row from the top. In a window 600 wide, slots are 159 wide
        // and their centres 168.6 apart, which leaves gaps of 9.6. Slot 4 has i % 3 - 1 = 0 and i
        // / 3 = 1, so it sits in the middle column, one distance below the first row.
        slot->setPosition(
            {0.5f * size.width + distance * float(i % 3 - 1), 0.603f * size.height - distance * float(i / 3)});
        slot->onClick([this, i](Ref*) { onSelectItem(i); });
        window->add(slot);
        slots_[std::size_t(i)] = slot;

        Sprite* mark = Sprite::fromFrame("ui/small-dark-green-check-mark");
        // The slot's lower right corner. The mark's order of 2 keeps it above the pizza, which is
        // added with 1.
        mark->setPosition({side * 5 / 6, side / 6});
        slot->add(mark, 2);
        checkMarks_[std::size_t(i)] = mark;
        selected_[i] = false;
    }
    showStoredPizzas();
}

// Slot i shows the pizza at index i of the warmer's list. Slots past the end of the list are
// disabled, so a tap can't mark a pizza that isn't there. Called again after trash, when the list
// may be shorter.
void WarmerInventoryView::showStoredPizzas() {
    const auto& stored = warmer_->getStoredPizzas();
    for (int i = 0; i < PizzaWarmer::shelves; ++i) {
        Button* slot = slots_[std::size_t(i)];
        slot->setEnabled(i < int(stored.size()));
        if (i >= int(stored.size())) continue;
        Pizza* pizza = stored[std::size_t(i)];
        pizza->removeFromParent();  // it may still be on its way into the warmer
        pizza->setOpacity(255);
        pizza->setRotation(0);
        // Makes the pizza's diameter 85% of the slot's width: with a slot of 159 and a radius of
        // 100, the scale is 0.85 * 159 / 200, about 0.68.
        pizza->setScale(0.85f * slot->size().width / (2 * pizza->getRadius()));
        pizza->setPosition(slot->size() * 0.5f);
        slot->add(pizza, 1);
    }
}

// Sets the limit to the number of pizzas in the waiting order and hangs the order's card beside
// the window. The lesson uses a made-up order for one pizza instead. With no waiting order, limit_
// stays 0 and there is no card.
void WarmerInventoryView::buildOrder() {
    background->setVisible(false);
    DorereViewItem* card = nullptr;
    if (isTutorial(TutorialSystem::pickPizzas)) {
        limit_ = 1;
        card = DorereViewItem::create(0, {I18N::_x("Pepperoni", "Pizza's title for Pepperoni Pizza for HowTo dialog")},
                                      700, 0.5f, DorereOrderStatus::due, {}, "ui/whitebgpanel");
    } else if (const DeliveryItem* order = DeliveryManager::getInstance()->getWaitingDelivery()) {
        limit_ = int(order->pizzas.size());
        card = DorereViewItem::create(order->id, order->pizzas, order->price, order->pickupTime, order->state, {},
                                      "ui/whitebgpanel");
    }
    // Set before the early return below, because showSelection places the count by this label's
    // width. A limit of 0 shows the number of shelves instead.
    limitLabel_->setText("/" + std::to_string(limit_ > 0 ? limit_ : PizzaWarmer::shelves));
    if (!card) return;
    card->setAnchor({1, 1});
    card->setScale(1.3f);
    // The card's top right corner goes just outside the window's left edge: at x = -20 for a card
    // 400 wide. The window itself then moves to the right to make room.
    card->setPosition({-0.05f * card->size().width, window->size().height});
    card->expandRewardPanel();
    window->add(card);
    window->setX(stage.visibleSize().width - 0.525f * window->size().width);
}

void WarmerInventoryView::buildButtons() {
    const auto add = [this](const std::string& picture, const std::string& text, float x, float width,
                            std::function<void()> tapped) {
        // addButton takes its size as a share of the window, so the frame's size is divided by the
        // window's. `width` stretches the button sideways only: a frame 100 wide with a `width` of
        // 2.9 covers 0.85 * 2.9 * 100 / 600, about 0.41 of a window 600 wide.
        const Size size = window->size(), frame = frames.get(picture + "_normal")->size();
        AdvButton* button = addButton(picture, text, {x, 0.134f},
                                      {0.85f * width * frame.width / size.width, 0.85f * frame.height / size.height},
                                      std::move(tapped));
        button->setSoundEffect("Audio/Button Back", 1);
        button->enableHoverEffect(false);
        return button;
    };
    serveButton_ = add("ui/greenbutton", I18N::_x("Serve", "Button label for serving and closing warmer inventory"),
                       deliveryMode_ ? 0.5f : 0.689f, 2.9f, [this] { serve(); });
    serveButton_->setDisabledFrame("ui/greenbutton_disabled");
    if (deliveryMode_) return;
    trashButton_ = add("ui/redbutton", "", 0.189f, 1, [this] { trash(); });
    trashButton_->setName("trash");
    trashButton_->setIcon("ui/trash_icon", "ui/trash_icon", -0.05f);
}

void WarmerInventoryView::addDialogBanner(const std::string& text, bool small) {
    add(DialogBanner::create(text, small), 10);
}

// --- Choosing

void WarmerInventoryView::setSelectionLimit(int count) {
    limit_ = count;
    limitLabel_->setText("/" + std::to_string(count > 0 ? count : PizzaWarmer::shelves));
    showSelection();
}

void WarmerInventoryView::disableTrash(bool disable) {
    // In delivery mode buildButtons makes no trash button, and the pointer stays null.
    if (trashButton_) trashButton_->setVisible(!disable);
}

void WarmerInventoryView::requireSelection() {
    // With an empty warmer or a limit of 0 no slot can be marked, so "Serve" must stay enabled, or
    // the player couldn't leave the courier's popup.
    serveButton_->setEnabled(!canChoose());
}

bool WarmerInventoryView::canChoose() const {
    return limit_ > 0 && !warmer_->isEmpty();
}

void WarmerInventoryView::onSelectItem(int slot) {
    bool& chosen = selected_[slot];
    // At the limit only unmarking works. With a limit of 2 and two marks, a tap on a third pizza
    // does nothing until one of the two is unmarked.
    if (!chosen && getCount() >= limit_) return;
    input.ignoreDoubleClick();
    chosen = !chosen;
    showSelection();
    serveButton_->setEnabled(getCount() > 0);
}

int WarmerInventoryView::getCount() const {
    return int(std::ranges::count_if(selected_, [](const auto& slot) { return slot.second; }));
}

void WarmerInventoryView::showSelection() {
    for (int i = 0; i < PizzaWarmer::shelves; ++i) {
        const bool chosen = selected_[i];
        slots_[std::size_t(i)]->setNormalFrame(chosen ? chosenSlot : emptySlot);
        checkMarks_[std::size_t(i)]->setVisible(chosen);
    }
    countLabel_->setText(std::to_string(getCount()));
    // Both labels are anchored at their right end, so the count ends just left of the "/" text.
    // This uses the limit's current width: change that text first, then call showSelection.
    countLabel_->setX(limitLabel_->position().x - 1.05f * limitLabel_->size().width);
}

// --- Serving and throwing away

void WarmerInventoryView::serve() {
    // Takes the pizzas out of the slots first, so the callback gets them without a parent and can
    // place them elsewhere.
    for (const auto& pizza : warmer_->getStoredPizzas()) pizza->removeFromParent();
    // Emptying serve_ before the call means that the choice is handed over at most once, even if
    // "Serve" is tapped again before the popup is gone.
    if (const Callback serve = std::exchange(serve_, nullptr)) serve(selected_);
    close();
}

void WarmerInventoryView::trash() {
    // Detaches all pizzas while the warmer still lists them; showStoredPizzas then puts back those
    // that remain.
    for (const auto& pizza : warmer_->getStoredPizzas()) pizza->removeFromParent();
    warmer_->clearSelectedPizzas(selected_);
    // The marks belong to slot numbers, and after the removal a number may stand for another
    // pizza, so none may survive.
    for (auto& slot : selected_) slot.second = false;
    showStoredPizzas();
    showSelection();
    serveButton_->setEnabled(false);
}

// --- Closing

void WarmerInventoryView::onKeyPressed(KeyCode code, KeyEvent& event) {
    // The back key stops here in delivery mode and never reaches the popup's own handling.
    if (deliveryMode_ && code == KeyCode::back)
        event.stop();
    else
        PopupView::onKeyPressed(code, event);
}

void WarmerInventoryView::onClose() {
    // Ends this step of the lesson: the player has looked into the warmer, or served the courier.
    if (isTutorial(TutorialSystem::openWarmer) || isTutorial(TutorialSystem::pickPizzas))
        TutorialSystem::getInstance()->nextState();
}
