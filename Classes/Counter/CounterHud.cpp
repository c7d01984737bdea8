/*
 * Lays out the HUD as two rows that grow from the upper corners towards each other. `left_` and
 * `right_` hold where the next meter goes, and each added meter moves its side inwards, so the
 * order of the calls is the order on the screen. `init` starts both rows with the clock and the
 * menu.
 */
#include "Counter/CounterHud.h"

#include "Counter/OrderTicket.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Shell/DeviceInfo.h"
#include "Widgets/AdvButton.h"
#include "Widgets/ExpandMenuButton.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
constexpr float barScale = 0.75f;  // shrinks the meters and the menu button along the upper edge
enum { aboveMeters = 1, aboveTicket };
}  // namespace

CounterHud::Look CounterHud::ofDay(int day) {
    return {ClockCard::ofDay(day), "ui/hudbutton_top", "ui/dropdown_purple_buttons"};
}

CounterHud::Look CounterHud::ofCastle() {
    return {ClockCard::ofCastle(), "ui/hudbutton_top_night", "ui/dropdown_violet_buttons"};
}

CounterHud* CounterHud::create(const Look& look) {
    return make<CounterHud>(look);
}

bool CounterHud::init(const Look& look) {
    if (!Node::init()) return false;
    const Size screen = stage.windowSize();
    setSize(screen);
    // Both sides get the same margin, even if the cutout is only on one. `gap` reads the node's
    // width, so `setSize` must come first: a width of 1000 gives a gap of 20 and a margin of 10.
    const float margin = hasCutouts() ? stage.safeArea().origin.x : gap() / 2;
    left_ = margin;
    right_ = screen.width - margin;

    shopOnly_ = Node::create();
    shopOnly_->setSize(screen);
    add(shopOnly_);
    kitchenOnly_ = Node::create();
    kitchenOnly_->setSize(screen);
    add(kitchenOnly_);

    clock_ = ClockCard::create(look.clock);
    addLeft(clock_);
    yieldToTouch(clock_);
    const float clockHeight = clock_->size().height;
    menu_ = ExpandMenuButton::create(look.menu + "_normal", look.menu + "_pressed",
                                     screen.height - barScale * clockHeight, clockHeight / 3);
    menu_->enableBlockLayer(true);
    menu_->setBaseScale(barScale);
    menuButton_ = look.menuButton;
    addRight(menu_);
    // `addRight` adds without a layer, so the menu is raised afterwards. Unfolded, it then covers
    // the ticket.
    menu_->setZ(aboveTicket);
    setView(View::shop);
    return true;
}

void CounterHud::setView(View view) {
    view_ = view;
    // While the drawer is sliding, neither comparison holds and both nodes are hidden.
    shopOnly_->setVisible(view == View::shop);
    kitchenOnly_->setVisible(view == View::kitchen);
}

NotificationPopup::Host::Room CounterHud::roomForNotice() const {
    const bool enough = right_ - left_ > clock_->box().size.width;
    return enough ? NotificationPopup::Host::Room{left_, right_} : NotificationPopup::Host::Room{0, size().width, true};
}

float CounterHud::gap() const {
    return 0.02f * size().width;
}

void CounterHud::addLeft(Node* meter) {
    meter->setAnchor({0, 1});
    meter->setScale(barScale);
    meter->setPosition({left_, size().height});
    add(meter);
    // `size` doesn't include the scale, hence the factor. On a screen 1000 wide, a meter of 200
    // moves `left_` by 150 + 20, and a hanging ticket follows.
    left_ += barScale * meter->size().width + gap();
    if (ticket_) ticket_->setX(left_);
}

void CounterHud::addRight(Node* meter) {
    meter->setAnchor({1, 1});
    meter->setScale(barScale);
    meter->setPosition({right_, size().height});
    add(meter);
    right_ -= barScale * meter->size().width + gap();
}

void CounterHud::hangTicket(OrderTicket* ticket) {
    ticket_ = ticket;
    ticket_->setPosition({left_, size().height});
    add(ticket_, aboveMeters);
}

Vec2 CounterHud::belowMenu() const {
    // The menu's position is its upper right corner, so half its scaled width leads to the middle.
    return menu_->position() - Vec2(barScale * menu_->size().width / 2, barScale * menu_->size().height + gap());
}

AdvButton* CounterHud::addMenuButton(const std::string& icon, float offset, std::function<void()> tapped) {
    AdvButton* button = AdvButton::create(menuButton_, menuButton_ + "_pressed", menuButton_, 0.02f, false);
    button->setSoundEffect("Audio/Button Forward", 0.75f);
    button->enableHoverEffect(false);
    button->setIcon(icon, icon, offset);
    button->addTapCallback(std::move(tapped));
    menu_->addSubButton(button);
    return button;
}

AdvButton* CounterHud::addCameraButton(std::function<void()> takePhoto) {
    // Without a button the callback is dropped, too. Callers must check for null.
    if (!PlayerProfile::getInstance()->isGrownUp()) return nullptr;
    return addMenuButton("ui/buttonicons_camera", 0, std::move(takePhoto));
}
