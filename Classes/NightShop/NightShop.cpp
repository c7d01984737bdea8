/*
 * Builds the night's screen and keeps its parts in step. Most control passes through open(), which
 * switches tabs, and changed(), which refreshes after a purchase; both end with the guide placing
 * its words and hand anew. Shelves are made when first asked for and then kept in shelves_, hidden
 * unless their tab is open. A shop opened from the counter has no main tabs, and one for
 * decoration only has no buttons below the frame, so several methods test those pointers before
 * use. A lesson counts as running for as long as its darkness has a parent.
 */
#include "NightShop/NightShop.h"

#include "Content/TutorialOverlay.h"
#include "Content/TutorialSystem.h"
#include "Engine/Input/Events.h"
#include "Engine/Nodes/NineSlice.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "NightShop/CardShelf.h"
#include "NightShop/DecorationTabs.h"
#include "NightShop/NMVItem.h"
#include "NightShop/NextDayButton.h"
#include "NightShop/NightErrands.h"
#include "NightShop/RepairsTab.h"
#include "NightShop/TabBar.h"
#include "NightShop/ToppingsTab.h"
#include "NightShop/UpgradesTab.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Shell/AudioManager.h"
#include "Shell/DeviceInfo.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/GameCenter.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Shell/PlayGamesIds.h"
#include "Store/NoFunds.h"
#include "Store/StoreLayer.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PointingHand.h"
#include "Widgets/PromptLayer.h"

using namespace engine;

namespace {

constexpr int shelfZ = 2, frameZ = 3, buttonZ = 5;
constexpr int lessonZ = 50;  // above the screen, below every popup

constexpr float sideBarShare = 0.48f;  // bar width, as a fraction of the frame's height
// Also of the frame's height: widens the bar on a screen with a cut-out, by a strip that stays
// free of tabs.
constexpr float cutoutShare = 0.095f;
constexpr float rimShare = 0.15f;  // of the width of the frame's picture

constexpr char tipsJar[] = "TipsJar";

}  // namespace

NightShop* NightShop::create(const Night& night, std::function<void()> toResults) {
    return engine::make<NightShop>(night, std::move(toResults));
}

bool NightShop::init(const Night& night, std::function<void()> toResults) {
    if (!Node::init()) return false;
    night_ = night;
    toResults_ = std::move(toResults);
    measures_ = NightMeasures::ofScreen();
    setSize(stage.visibleSize());
    // Needs the size and the measures set above. open() in turn needs the bars, the arrow and
    // cardRoom_ that this leaves behind, so it comes last.
    buildFrame();
    if (!night.decorationOnly) buildButtons();
    open(mainTabs_ ? PanelTabType::toppings : PanelTabType::items);
    return true;
}

NightShop::~NightShop() {
    // Removes the lesson's darkness: the lesson can't tell that the shop it points into is gone.
    if (darkness_) TutorialSystem::getInstance()->removeStateNodes();
}

void NightShop::onExit() {
    Node::onExit();
    // The flag is cleared as it is read, so leaving again without a further change of decoration
    // sends nothing.
    if (std::exchange(redecorated_, false)) events.send(gameEvents::interiorReload);
}

// ======== Building

void NightShop::buildFrame() {
    const Size screen = size();
    auto* frame = NineSlice::fromFrame("ui/nightmenu_sideframe");
    const float rim = rimShare * frame->size().width;
    const Size box{screen.width, measures_.menuHeight};
    const float bottom = (screen.height - box.height) / 2;
    frame->setPreferredSize(box);
    frame->setPosition({screen.width / 2, screen.height / 2});
    add(frame, frameZ);

    const float cutout = hasCutouts() ? cutoutShare * box.height : 0;
    const Size bar{sideBarShare * box.height + cutout, box.height};
    auto* sideBar = NineSlice::fromFrame("ui/nightmenu_sidebar");
    sideBar->setPreferredSize(bar);
    sideBar->setAnchor({});
    frame->add(sideBar, 2);
    sideBar_ = sideBar;
    arrow_ = Sprite::fromFrame("nightmenu_arrow");
    arrow_->setAnchor({0.25f, 0.5f});
    arrow_->setX(bar.width);
    sideBar->add(arrow_);

    auto* shadow = NineSlice::fromFrame("ui/nightmenu_right_edge_shadow");
    shadow->setPreferredSize({shadow->size().width, 0.98f * box.height});
    shadow->setAnchor({1, 0});
    shadow->setPosition({box.width, 0});
    frame->add(shadow);

    const float left = bar.width - rim / 4;  // the side bar's picture stops short of its box's right edge
    // The frame is as wide as the screen, so x is the same in the frame and in the shop; only y
    // needs the frame's bottom added, since the shelves are children of the shop.
    cardRoom_ = {left, bottom + rim, box.width - left - rim, box.height - 2 * rim};
    const Rect tabRoom{cutout, 0, bar.width - cutout, bar.height};
    // The decorations tab has no cards of its own: it stands for the whole second column, which
    // starts at items.
    const auto tapped = [this](PanelTabType tab) {
        open(tab == PanelTabType::decorations ? PanelTabType::items : tab);
    };
    if (!night_.fromCounter)
        sideBar->add(mainTabs_ = TabBar::create(TabBar::Kind::main, night_, tabRoom, measures_.tabScale, tapped));
    decorationTabs_ = TabBar::create(TabBar::Kind::decorations, night_, tabRoom, measures_.tabScale, tapped);
    sideBar->add(decorationTabs_);
}

AdvButton* NightShop::addCornerButton(const std::string& text, std::function<void()> tapped) {
    const float height = frames.get("ui/result_normal")->size().height, scale = measures_.buttonScale;
    const Size box{NightMeasures::buttonWidth * height, height};
    AdvButton* button = AdvButton::withText("ui/result", box, text);
    button->setBaseScale(scale);
    // The position is the button's centre, hence the half width: on a screen 1000 wide, with no
    // inset and a button 200 wide after scaling, x is 25 + 100 = 125. Results and Back share this
    // place, and open() shows one of them at a time.
    button->setPosition({0.025f * size().width + measures_.cutoutInset + scale * box.width / 2, measures_.buttonsY});
    button->setLabel(text, 0.45f, gameFont(), kTextColorBlueDark, kTextColorBlueDark, {0.83f, 0.9f});
    button->setSoundEffect("Audio/Button Back", 1);
    button->addTapCallback(std::move(tapped));
    add(button, buttonZ);
    return button;
}

void NightShop::buildButtons() {
    resultsButton_ = addCornerButton(I18N::_x("Results", "Button label to show day's results list"), [this] {
        if (toResults_) toResults_();
    });
    backButton_ = addCornerButton(I18N::_x("Back", "Button label to go back to the main night menu"),
                                  [this] { leaveDecorations(); });
    resultsButton_->setName("results");
    backButton_->setName("back to the tabs");

    nextDayButton_ = NextDayButton::create(night_, measures_.buttonScale);
    nextDayButton_->setName("next day");
    const float width = measures_.buttonScale * nextDayButton_->size().width;
    nextDayButton_->setPosition({0.975f * size().width - measures_.cutoutInset - width / 2, measures_.buttonsY});
    add(nextDayButton_, buttonZ);
    nextDayButton_->refresh();

    const float right = nextDayButton_->position().x + width / 2;
    // Counted from the centre of the results button, so the words begin clear of it. They end at
    // the right edge of the next-day button, whose place they take while it waits.
    const float left = resultsButton_->position().x + width;
    const Size room{right - left, measures_.buttonScale * nextDayButton_->size().height};
    missing_ = make<Widget>();
    missing_->setName("what is missing");
    missing_->setSize(room);
    missing_->setAnchor({1, 0.5f});
    missing_->setPosition({right, measures_.buttonsY});
    missing_->onClick([this](Ref*) { guide_.goThere(); });
    missing_->setVisible(false);
    add(missing_, buttonZ);
    missingText_ = addGameLabel(missing_, "", Colour::white, 0, {room.width, room.height / 2}, {1, 0.5f});
    missingText_->setTextBox(room);
    missingText_->setOverflow(Label::Overflow::shrink);
    missingText_->setAlign(Label::Align::right, Label::VerticalAlign::centre);
}

bool NightShop::isNextDayWaiting() const {
    // Without the button there is no next day to hold up: the guide then finds no errand and shows
    // neither words nor hand.
    return nextDayButton_ && nextDayButton_->isWaiting();
}

Node* NightShop::missingWords() const {
    return missing_;
}

void NightShop::sayWhatIsMissing(const std::string& ware, bool owned) {
    if (!missing_) return;
    constexpr char note[] = "Stands where the next-day button waits for a purchase";
    std::string text =
        owned ? I18N::_x("Activate before the next day: %s", note) : I18N::_x("Before the next day: %s", note);
    // Filled in after the translation, so each language can put the ware where its grammar wants
    // it.
    replace(text, "%s", ware);
    missingText_->setText(text);
    missing_->setVisible(!ware.empty());
}

// ======== Tabs

bool NightShop::leaveDecorations() {
    if (!mainTabs_ || mainTabs_->isVisible()) return false;
    open(PanelTabType::toppings);
    return true;
}

// openTab_ is set first because shelf() and the guide read it. The columns are switched before the
// guide is called, because wayTo() judges by the visible column which button comes next.
void NightShop::open(PanelTabType tab) {
    openTab_ = tab;
    const bool decorating = isDecoration(tab);
    if (decorating != decorationTabs_->isVisible()) input.cancelTouch();  // another button comes under the finger
    decorationTabs_->setVisible(decorating);
    if (mainTabs_) mainTabs_->setVisible(!decorating);
    if (resultsButton_) {
        resultsButton_->setVisible(!decorating);
        backButton_->setVisible(decorating);
    }
    AdvButton* button = (decorating ? decorationTabs_ : mainTabs_)->tab(tab);
    if (!button->isSelected()) button->setSelected(true);
    // The arrow is a child of the side bar but the tab is not a direct one, so the middle of the
    // tab is converted to the bar's coordinates.
    arrow_->setY(sideBar_->convert(button->size() * 0.5f, button).y);
    // Called for its effect: on the first visit it makes and fills the shelf, so that the loop
    // below finds it.
    shelf(tab);
    for (const auto& [type, shelf] : shelves_) shelf->setVisible(type == tab);

    TutorialSystem* lesson = TutorialSystem::getInstance();
    // Moves on only from the step that waits for this tab; opening the tab again during a later
    // step skips nothing.
    if (tab == PanelTabType::upgrades && isLessonRunning() && lesson->getState() == TutorialSystem::upgradesTab)
        lesson->nextState();
    guide_.lead();
}

CardShelf* NightShop::shelf(PanelTabType tab) {
    // A reference into the map, so the assignment below also enters the shelf there. That has to
    // happen before restock(), which looks the shelf up in the map and would otherwise find null.
    CardShelf*& shelf = shelves_[tab];
    if (!shelf) {
        shelf = CardShelf::create(cardRoom_.size);
        shelf->setPosition(cardRoom_.origin);
        shelf->onScroll([this](ScrollView*, ScrollView::Report) { guide_.follow(); });
        // The guide and the lesson ask for shelves of tabs that aren't open; those have to stay
        // hidden until open() shows them.
        shelf->setVisible(tab == openTab_);
        add(shelf, shelfZ);
        restock(tab);
    }
    return shelf;
}

void NightShop::restock(PanelTabType tab) {
    const auto shelf = shelves_.find(tab);
    if (shelf == shelves_.end()) return;  // not opened yet: shelf() fills it
    if (tab == PanelTabType::toppings) return stockToppings(shelf->second, this);
    if (tab == PanelTabType::upgrades) return stockUpgrades(shelf->second, this);
    if (tab == PanelTabType::repairs) return stockRepairs(shelf->second, this);
    stockDecoration(shelf->second, this, tab);
}

AdvButton* NightShop::wayTo(PanelTabType tab) const {
    // With toppings open, the way to the floor tab is first the decorations tab, as the floor's
    // column is hidden. A tap on that opens items and shows the column, and from then on the
    // answer is the floor tab itself. The way back to a main tab leads over the Back button in the
    // same manner.
    if (isDecoration(tab) == decorationTabs_->isVisible())
        return (isDecoration(tab) ? decorationTabs_ : mainTabs_)->tab(tab);
    return isDecoration(tab) ? mainTabs_->tab(PanelTabType::decorations) : backButton_;
}

// ======== Buying

bool NightShop::pay(const Price& price) {
    // Has to come before any subtraction: a negative amount counts as free, and taking away -1
    // would give the player a cent.
    if (price.isFree()) return true;
    if (!price.isPayable()) {
        price.currency == Price::money
            ? showNoFunds(night_.decorationOnly ? StoreLayer::fromDecoration : StoreLayer::fromNight)
            : showNoCoins();
        return false;
    }
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (price.currency == Price::money) {
        profile->addFunds(-std::int64_t(price.amount));
        FirebaseWrapper::LogFirebaseSpendCurrency("coins", price.amount);
        GameCenter::sendEvent(playGamesId(moneySpentEvent), price.amount);
    } else {
        profile->addCoins(-std::int64_t(price.amount));
    }
    events.send(gameEvents::fundsChanged);
    return true;
}

void NightShop::changed() {
    input.cancelTouch();                                                   // so a double tap doesn't undo the change
    AchievementSystem::getInstance()->CheckAchievementsUnlocked(nullptr);  // also saves the game
    // Ends the lesson when the tips jar is no longer the next errand: another purchase may have used up the money.
    if (isLessonRunning() && !isJarNext()) TutorialSystem::getInstance()->end();
    for (const auto& [tab, shelf] : shelves_) {
        shelf->refresh();
        // Comes after the lesson may have been ended above, so that the shelf which
        // pointToTipsJarButton() locked can be scrolled again.
        shelf->setEnabled(!isLessonRunning());
    }
    if (nextDayButton_) nextDayButton_->refresh();
    // Last, because the guide asks the next-day button whether it is waiting and looks up the
    // cards on the shelves.
    guide_.lead();
}

void NightShop::redecorated() {
    // Only noted here: onExit() sends one event for the whole visit, however many pieces were
    // changed.
    redecorated_ = true;
    changed();
}

// ======== Lessons

void NightShop::welcome() {
    // Expects a shop with buttons and main tabs, so don't call this on one made for decoration
    // only or opened from the counter.
    nextDayButton_->ignoreDoubleTap();
    if (isJarNext() && mainTabs_->isVisible()) {
        TutorialSystem* lesson = TutorialSystem::getInstance();
        lesson->startTipsJarGuide();
        if (openTab_ == PanelTabType::upgrades) lesson->nextState();  // the tab is open already: no need to point to it
    }
    // After the lesson's start, because the guide gives no target while the darkness is up;
    // otherwise its hand would point as well as the lesson's.
    guide_.welcome();
}

bool NightShop::isJarNext() const {
    const std::optional<Errand> errand = nextErrand(night_.day);
    return errand && errand->card == tipsJar;
}

void NightShop::pointToUpgradesButton() {
    pointTo(mainTabs_->tab(PanelTabType::upgrades), {1.25f, 1.4f});
}

void NightShop::pointToTipsJarButton() {
    CardShelf* upgrades = shelf(PanelTabType::upgrades);
    const NMVItem* card = upgrades->card(tipsJar);
    // Leaves before the shelf is locked and the screen darkened, so a missing card or button
    // doesn't hold the player up.
    if (!card || !card->actionButton()) return;
    // Scrolls first, since pointTo() measures the button where it stands at that moment.
    upgrades->scrollTo(card);
    upgrades->setEnabled(false);  // else the card could be scrolled out of the hole in the darkness
    pointTo(card->actionButton(), {1.25f, 1.45f});
}

void NightShop::pointTo(AdvButton* button, Vec2 room) {
    const Rect box = Rect({}, button->size());
    // Goes through world coordinates because the button sits deep in scaled and scrolled parents,
    // while the darkness hangs directly in the scene.
    const Rect shown = button->toWorldTransform().apply(box);
    const Vec2 centre = scene()->fromWorld(shown.centre());
    // The hole keeps the button's centre: a button shown at 200 by 50 with room {1.25, 1.4} gets a
    // hole of 250 by 70.
    auto* darkness = TutorialOverlay::create(centre, Size(room.x * shown.size.width, room.y * shown.size.height));
    darkness->add(PointingHand::fromAbove({scene()->fromWorld(shown.origin), shown.size}), 1);
    // A child of the scene, not of the shop, so it also covers what lies outside the shop. It
    // therefore doesn't go away with the shop, and the destructor has to remove it.
    scene()->add(darkness, lessonZ);
    // The counted reference keeps the node valid after its removal, so isLessonRunning() can still
    // ask for its parent.
    darkness_ = darkness;
    TutorialSystem::getInstance()->autoRemoveStateNodes({darkness});
}
