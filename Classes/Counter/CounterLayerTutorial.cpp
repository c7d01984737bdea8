// Lessons that lead over the counter: the tablet, deliveries, shared photos and the gift box.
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

constexpr int aboveShop = 99;  // below every popup: the question whether to quit can still be answered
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
    // The boxes lie behind the panel: the player may be reaching for them.
    tap.swallow = false;
    panel->listen(std::move(tap));
}

// ======== Pointing at buttons

// A player who has collected his reward while the landlady was talking needs no lesson.
void CounterLayer::onZavidOpen() {
    const QuestManager* quests = QuestManager::getInstance();
    if (quests->getQuestCollectedToday() || !quests->getQuestExists()) return dismissCustomer(false);
    TutorialSystem::getInstance()->pointZaVid();
}

// The hand hangs on the button, the shroud over the shop. Both go with the lesson's step.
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
    // A hole just around the tablet: the plant stands close by.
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

// Jingles waits until the box has been opened. When the box's button goes, because the season is over, so does he.
void CounterLayer::endGiftBoxLesson() {
    TutorialSystem* lesson = TutorialSystem::getInstance();
    if (lesson->getState() != TutorialSystem::giftBox) return;
    lesson->nextState();
    const Character* guest = customer();
    if (guest && guest->details().questId == jingles) dismissCustomer(false);
}
