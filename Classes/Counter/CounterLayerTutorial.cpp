// The counter's part in the player's lessons: new kinds of pizza, deliveries, the tablet, shared photos and the gift
// box.
#include "Content/GameManager.h"
#include "Content/TutorialOverlay.h"
#include "Counter/CounterHud.h"
#include "Counter/CounterLayer.h"
#include "Counter/DayMenu.h"
#include "Counter/DayMeters.h"
#include "Counter/EventButtons.h"
#include "Customers/Character.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/NineSlice.h"
#include "Engine/Stage/Stage.h"
#include "Kitchen/KitchenLayer.h"
#include "Quests/QuestManager.h"
#include "Server/Analytics.h"
#include "Shell/I18N.h"
#include "Shop/CounterQuestTablet.h"
#include "Shop/ShopInteriorController.h"
#include "Widgets/AdvButton.h"
#include "Widgets/Colours.h"
#include "Widgets/ExpandMenuButton.h"
#include "Widgets/GameLabel.h"

using namespace engine;

namespace {

constexpr int aboveShop = 99;  // below every popup, so that the player can still answer whether to quit
constexpr char jingles[] = "Jingles";

Vec2 middleOf(const Node* node) {
    return {node->size().width / 2, node->size().height / 2};
}

}  // namespace

// ======== In the kitchen

void CounterLayer::onHalfAndHalfTutorial() {
    kitchen()->setHalfAndHalfTutorialPending(true);
}

void CounterLayer::onPepperoniTutorial(bool start) {
    if (start) {
        kitchen()->removePizzasFromPrepareTable();
        Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::PEPPERONI_TUTORIAL_TRIGGERED);
    }
    kitchen()->setPepperoniTutorialActive(start);
}

// ======== The first delivery

// The clock stands still until the courier's pizzas have been chosen.
void CounterLayer::onNeedToCompleteDorereOrder() {
    clock_.setRunning(false);
    openKitchen();
    kitchen()->onDorereDeliveryTime();
}

void CounterLayer::makeCustomerSay(std::string line) {
    sayAtCounter(line);
}

void CounterLayer::closeZavidOpenKitchen() {
    sayAtCounter("dorere_intro_goto_kitchen");
}

void CounterLayer::openKitchenForDorere() {
    openKitchen([this] { kitchen()->addDorereIntroPizza(); });
    kitchen()->gotoCutterPosition();
}

void CounterLayer::backToKitchen() {
    closeKitchen([this] { sayAtCounter("dorere_intro_serveme"); });
}

void CounterLayer::onDeliveryReminder(int) {
    constexpr float fade = 0.3f, shown = 4;
    const float width = size().width * 2 / 3;
    NineSlice* panel = NineSlice::fromFrame("ui/reminder-panel");
    panel->setPreferredSize({width / 2, width / 20});
    panel->setScale(2);
    panel->setAnchor({0.5f, 0});
    panel->setPosition({size().width / 2, panel->size().height / 2});
    panel->setCascadeOpacity(true);
    panel->setOpacity(0);
    add(panel, aboveShop);

    Label* text = addGameLabel(panel, I18N::_x("Your Dorere order will be picked up soon.", "Dorere reminder"),
                               kTextColorBrown, 0.33f * panel->size().height, middleOf(panel));
    text->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    text->setOverflow(Label::Overflow::shrink);
    text->setTextBox({0.95f * panel->size().width, panel->size().height});

    panel->run(sequence({fadeIn(fade), wait(shown), fadeOut(fade), removeSelf()}));
    TouchListener tap;
    tap.began = [panel](Touch& touch) {
        if (!panel->containsWorldPoint(touch.location())) return false;
        panel->removeListeners();
        panel->stopAll();
        panel->run(sequence({fadeOut(0.2f), removeSelf()}));
        return true;
    };
    // Lets the touch through, too: the player may be reaching for the pizza boxes behind the panel.
    tap.swallow = false;
    panel->listen(std::move(tap));
}

// ======== Pointing at buttons

// Points at the tablet, where the player collects a quest's reward. If he has done so while the landlady was talking,
// she just leaves.
void CounterLayer::onZavidOpen() {
    const QuestManager* quests = QuestManager::getInstance();
    if (quests->getQuestCollectedToday() || !quests->getQuestExists()) return dismissCustomer(false);
    TutorialSystem::getInstance()->pointZaVid();
}

// Puts the hand on the button and the dark overlay over the shop. Both disappear when this step of the lesson is done.
void CounterLayer::pointTo(Node* target, Node* hand, Node* overlay) {
    add(overlay, aboveShop);
    target->add(hand);
    TutorialSystem::getInstance()->autoRemoveStateNodes({overlay, hand});
}

Node* CounterLayer::getShareButton() const {
    hud()->menu()->setSelected(true, false);
    return menu_->camera();
}

void CounterLayer::pointToShareButton(Node* hand) {
    AdvButton* camera = menu_->camera();
    if (!camera || !hand) return;
    const Size hole = camera->size() * hud()->menu()->scale();
    pointTo(camera, hand, TutorialOverlay::create(convert(middleOf(camera), camera), hole));
}

Node* CounterLayer::getZavidButton() const {
    return shop()->getCounterQuestTablet();
}

void CounterLayer::pointToZavidButton(Node* hand) {
    Node* tablet = getZavidButton();
    if (!tablet || !hand) return;
    // Keeps the overlay's hole close around the tablet: the plant nearby isn't part of the lesson.
    const float width = tablet->toWorld({tablet->size().width, 0}).x - tablet->toWorld({}).x;
    pointTo(tablet, hand, TutorialOverlay::create(convert({}, tablet), 0.72f * width));
}

Node* CounterLayer::getGiftBoxButton() const {
    return events_->giftBox();
}

void CounterLayer::pointToGiftBoxButton(Node* hand) {
    AdvButton* box = events_->giftBox();
    if (!box || !hand) return;
    hud()->menu()->setSelected(false, false);  // the open menu would lie over the box
    const float hole = box->size().height * hud()->menu()->scale();
    pointTo(box, hand, TutorialOverlay::create(convert(middleOf(box), box), hole));
}

// Call it when the player has opened the gift box, or when its button has disappeared because the season is over:
// Jingles, who was waiting, leaves.
void CounterLayer::endGiftBoxLesson() {
    TutorialSystem* lesson = TutorialSystem::getInstance();
    if (lesson->getState() != TutorialSystem::giftBox) return;
    lesson->nextState();
    const Character* guest = customer();
    if (guest && guest->details().questId == jingles) dismissCustomer(false);
}
