/*
 * Lets the player dress the front of the shop. Each tab has a shelf of cards; a tap on a card
 * hangs its decoration on `front_` as a preview and makes it `selected_`, and the button for using
 * it then buys it, puts it up or takes it down. Previews live only on `front_`: reloadExterior()
 * brings back what is really in use, so it runs whenever a preview has to go. The panel with the
 * shelves slides in and out, and photos are taken without it.
 */
#include "Title/ExteriorMenu.h"

#include <algorithm>

#include "Content/Decoration.h"
#include "Content/TextTable.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Nodes/RenderTexture.h"
#include "Engine/Stage/Stage.h"
#include "Popups/ShareLayer.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AmountText.h"
#include "Shell/AudioManager.h"
#include "Shop/ShopExteriorController.h"
#include "Store/NoFunds.h"
#include "Store/StoreLayer.h"
#include "Title/ExteriorViewItem.h"
#include "Widgets/AdvButton.h"
#include "Widgets/AmountMeter.h"
#include "Widgets/Colours.h"
#include "Widgets/PropAnimations.h"
#include "Widgets/Screenshot.h"

using namespace engine;

namespace {

struct Tab {
    const char* icon;
    const char* group;  // the `place` of the decorations on this tab
};
// The second column links three things: the tab's name, the key in `shelves_` and the `place` of
// the items. The first tab is the one shown at the start.
constexpr Tab tabs[] = {{"wall", "EXW"}, {"awning", "EXA"}, {"billboard", "EXS"}, {"banner", "EXB"}, {"plant", "EXT"}};

constexpr Colour4 sky{214, 255, 246, 255};
constexpr float buttonScale = 0.75f;
constexpr int panelZ = 2, buttonsZ = 3;

TimedAction* slide(float seconds, Vec2 to) {
    return easeOut(Curve::sine, moveTo(seconds, to));
}

AdvButton* cornerButton(const std::string& icon, std::function<void()> tapped) {
    const std::string picture = "ui/hudbutton_top";
    AdvButton* button = AdvButton::create(picture + "_normal", picture + "_pressed", picture + "_normal", 0.04f, false);
    button->setIcon(icon, icon, -0.04f);
    button->setBaseScale(buttonScale);
    button->setScale(buttonScale);
    button->addTapCallback(std::move(tapped));
    return button;
}

}  // namespace

Scene* ExteriorMenu::createScene() {
    return Scene::with(make<ExteriorMenu>());
}

bool ExteriorMenu::init() {
    if (!Layer::init()) return false;
    add(ColourLayer::create(sky));
    front_ = ShopExteriorController::create();
    // The larger ratio makes the front cover the whole screen, with the surplus cut off: 800 by
    // 600 on a screen of 1000 by 500 is scaled by 1.25, not by 0.83.
    front_->setScale(std::max(size().width / front_->size().width, size().height / front_->size().height));
    front_->setPosition(Vec2(size()) / 2);
    add(front_);
    buildPanel();
    buildButtons(stage.safeArea().origin.x);
    // Comes last because it needs both the front and the finished shelves.
    showGroup(tabs[0].group);
    return true;
}

// ======== Building

void ExteriorMenu::buildPanel() {
    const float margin = stage.safeArea().origin.x;
    panel_ = Node::create();
    // Stays hidden until open() slides it in.
    panel_->setVisible(false);
    add(panel_, panelZ);
    NineSlice* strip = NineSlice::fromFrame("ui/exterior_back");
    strip->setPreferredSize({size().width, stage.inPoints({0, 200}).height});
    strip->setAnchor({0, 0});
    panel_->add(strip);
    panel_->setSize(strip->size());

    // The tab's size is used below to give the button for using a decoration matching proportions.
    const Size tab = buildTabs(strip->size(), margin)->size();
    // All the shelves are built at once; changing tabs only switches which one is visible.
    for (const Tab& each : tabs) {
        ScrollView* shelf = buildShelf({strip->size().width - 2 * margin, strip->size().height}, each.group);
        shelf->setPosition({margin, 0});
        strip->add(shelf);
        shelves_[each.group] = shelf;
    }

    AdvButton* use =
        AdvButton::create("ui/greenbutton_normal", "ui/greenbutton_pressed", "ui/greenbutton_disabled", 0.12f, false);
    use->setNineSlice(true);
    use->setSize({tab.width, 0.75f * tab.height});
    use->setAnchor({1, 0});
    use->setPosition({strip->size().width - margin - 0.2f * tab.width, strip->size().height});
    use->setIcon("ui/white-checkmark", "ui/white-checkmark", -0.08f);
    use->setName("use");
    use->addTapCallback([this] { useSelected(); });
    panel_->add(use);
}

AdvButton* ExteriorMenu::buildTabs(Size strip, float margin) {
    Node* row = Node::create();
    // Behind the strip, so that the lower edge of the tabs, which reaches 0.067 of their height
    // into it, is covered.
    panel_->add(row, -1);
    AdvButton* first = nullptr;
    float x = 0;
    for (const Tab& each : tabs) {
        AdvButton* tab = AdvButton::create("ui/pink-tab", "ui/white-tab", "ui/white-tab", 0, true);
        tab->setIcon(std::string("exterior/icons/small-") + each.icon, std::string("exterior/icons/big-") + each.icon,
                     0);
        tab->setName(each.group);
        tab->setAnchor({0, 0});
        tab->setPosition({x, 0});
        tab->addTapCallback([this, group = each.group] { showGroup(group); });
        row->add(tab);
        x += tab->size().width;
        if (!first) first = tab;
    }
    first->setSelected(true);
    row->setPosition({std::max(margin, 0.1f * first->size().width), strip.height - 0.067f * first->size().height});
    return first;
}

// Lays the cards of one group in a row and hands each a callback for trying it on.
ScrollView* ExteriorMenu::buildShelf(Size size, const std::string& group) {
    ScrollView* shelf = ScrollView::create(size, ScrollView::Direction::horizontal);
    shelf->setAnchor({0, 0});
    shelf->setBounce(true);
    float x = 0;
    for (const InteriorItem& item : GameManager::getInstance()->getExteriorItems()) {
        if (item.place != group) continue;
        auto* card = ExteriorViewItem::create(item, [this](ExteriorViewItem* tapped, const InteriorItem& preview) {
            // Removes the decoration tried on before, so that previews don't pile up.
            front_->reloadExterior();
            front_->addDecor(preview);
            select(tapped);
        });
        card->setPurchased(decoration::isOwned(item));
        // True for the first card only, which gets a small margin. Cards 100 wide are placed at
        // 10, 120 and 230, and the row then ends at 340.
        if (x == 0) x = 0.1f * card->size().width;
        card->setPosition({x, size.height / 2});
        x += 1.1f * card->size().width;
        shelf->add(card);
    }
    // A short row is widened to the visible width, so the inner area is never smaller than the
    // shelf.
    shelf->setInnerSize({std::max(size.width, x), size.height});
    return shelf;
}

void ExteriorMenu::buildButtons(float margin) {
    buttons_ = Node::create();
    buttons_->setPosition({0, size().height});
    add(buttons_, buttonsZ);
    AdvButton* back = cornerButton("ui/buttonicons_back", [this] { close(); });
    back->setAnchor({0, 1});
    back->setPosition({margin, 0});
    back->setName("back");
    AdvButton* camera = cornerButton("ui/buttonicons_camera", [this] { takePhoto(); });
    camera->setAnchor({0, 1});
    // size() doesn't include the scale, hence the factor: for a button 100 wide the next one
    // starts 82.5 further on.
    camera->setPosition({margin + 1.1f * buttonScale * back->size().width, 0});
    camera->setName("camera");
    openButton_ = cornerButton("ui/buttonicons_decoration", [this] { open(); });
    openButton_->setAnchor({0, 1});
    openButton_->setPosition({margin + 2.2f * buttonScale * back->size().width, 0});
    openButton_->setName("decorate");
    money_ = MoneyMeter::create(AmountMeter::Look::menu);
    money_->setScale(buttonScale);
    money_->setAnchor({1, 1});
    money_->setPosition({size().width - margin, 0});
    for (Node* each : std::initializer_list<Node*>{back, camera, openButton_, money_}) buttons_->add(each);
}

// ======== What the player does

void ExteriorMenu::open() {
    const float height = panel_->size().height;
    // This button's visibility also serves as the mark for a closed panel, which close() checks.
    openButton_->setVisible(false);
    // A closing that is still under way has to be stopped, or its hide() at the end would make the
    // opened panel vanish.
    panel_->stopAll();
    front_->stopAll();
    panel_->setVisible(true);
    panel_->setPosition({0, -height});
    panel_->run(slide(0.3f, {}));
    // Raises the front by a little over half the panel's height, 110 for a panel of 200, to keep
    // more of it in view.
    front_->run(sequence({wait(0.05f), slide(0.3f, Vec2(size()) / 2 + Vec2(0, 0.55f * height))}));
}

void ExteriorMenu::close() {
    if (openButton_->isVisible()) return;
    // Drops whatever was only being tried on.
    front_->reloadExterior();
    select(nullptr);
    openButton_->setVisible(true);
    panel_->stopAll();
    front_->stopAll();
    front_->run(slide(0.3f, Vec2(size()) / 2));
    // The panel is hidden only after it has slid out of sight.
    panel_->run(sequence({moveTo(0.5f, {0, -panel_->size().height}), hide()}));
}

// Switches to a shelf and starts it afresh: no preview, and the card of the decoration in use
// selected. takePhoto() calls it with the current group just for that effect.
void ExteriorMenu::showGroup(const std::string& group) {
    group_ = group;
    front_->reloadExterior();
    select(nullptr);
    for (const auto& [name, shelf] : shelves_) {
        shelf->setVisible(name == group);
        if (name != group) continue;
        // If several cards are in use, the last one stays selected, since select() releases the
        // one before.
        for (const auto& child : shelf->container()->children())
            if (auto* card = dynamic_cast<ExteriorViewItem*>(child.get()); card && decoration::isInUse(card->item()))
                select(card);
    }
}

void ExteriorMenu::select(ExteriorViewItem* card) {
    if (selected_) selected_->setSelected(false);
    selected_ = card;
    if (selected_) selected_->setSelected(true);
}

// A decoration that isn't owned is bought and put up in one go; an owned one is put up or, if it
// is in use, taken down.
void ExteriorMenu::useSelected() {
    using AnimType = ShopExteriorController::AnimType;
    if (!selected_) return;
    const InteriorItem item = selected_->item();
    // Decided before anything changes, because buying and putting up alter the answers.
    const bool takeDown = decoration::isOwned(item) && decoration::isInUse(item);
    if (!decoration::isOwned(item)) {
        // If the money doesn't suffice, nothing has been changed yet.
        if (!pay(item.price)) return;
        decoration::own(item);
        selected_->setPurchased(true);
    }
    if (takeDown) {
        decoration::takeDown(item);
    } else {
        decoration::putUp(item);
        // Clears the preview before the real decoration appears. Taking down skips this, as a
        // reload would remove the decoration before its animation.
        front_->reloadExterior();
    }
    // Saved once, after payment, ownership and use have all been updated.
    PlayerProfile::getInstance()->Save(true);
    front_->playAnimationForItem(item, takeDown ? AnimType::disappear : AnimType::appear);
}

// Takes the price and returns true, or offers the store and returns false with the funds
// untouched. Funds equal to the price are enough.
bool ExteriorMenu::pay(int cents) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->getFunds() < cents) {
        showNoFunds(StoreLayer::fromDay);
        return false;
    }
    profile->addFunds(-cents);
    const Size meter = money_->size();
    floatingAmount(money_, getMoneyString(-cents, false), kTextColorRed, {meter.width / 2, 0}, -meter.height);
    return true;
}

void ExteriorMenu::takePhoto() {
    // Hides the buttons: one photo at a time.
    buttons_->setVisible(false);
    // Takes two pictures: first the screen as the player saw it, with the buttons back, then the
    // front alone. Both go to the share screen.
    flash(this, [this] {
        buttons_->setVisible(true);
        RenderTexture* screen = takePicture();
        // Position and visibility are noted before they are changed for the photo, as the panel
        // may be open or closed.
        const Vec2 place = front_->position();
        const bool isOpen = panel_->isVisible();
        // Takes down and deselects a decoration that is only being tried on: it doesn't belong in the photo.
        showGroup(group_);
        // With the panel open the front stands higher, so it is centred for the photo and moved
        // back afterwards.
        front_->setPosition(Vec2(size()) / 2);
        for (Node* each : {panel_, buttons_}) each->setVisible(false);
        RenderTexture* photo = takePicture();
        panel_->setVisible(isOpen);
        buttons_->setVisible(true);
        front_->setPosition(place);
        stage.push(ShareLayer::createScene(photo, screen));
    });
}
