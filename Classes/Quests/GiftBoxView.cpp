/*
 * Runs the gift box popup as a series of screens in one window. The status picks the first screen;
 * after that the buttons lead on, from buying to opening to collecting, without asking for the
 * status again. Each screen hides the parts of the one before and then shows its own through
 * show(), which makes a part once and later finds it by name. A present is saved as soon as its
 * screen is built, and its picture name waits in pendingItem_ until the info popup has taken it.
 */
#include "Quests/GiftBoxView.h"

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Quests/GiftBox.h"
#include "Quests/GiftBoxInfoView.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/Colours.h"
#include "Widgets/GameLabel.h"
#include "Widgets/PromptLayer.h"
#include "Widgets/Screenshot.h"

using namespace engine;

namespace {

// The first two are picture frames and also the names of the parts that show them, so the
// animations can find the nodes. The other two are only part names.
constexpr char closedBox[] = "giftbox_image";
constexpr char snow[] = "giftbox_snowy_bg";
constexpr char icon[] = "icon";
constexpr char collectButton[] = "collect";

// Swaps 2.5% of width for height and back, two seconds each way, until the node goes or its
// actions are stopped.
void breathe(Node* node) {
    const auto half = [](float x, float y) { return easeInOut(Curve::sine, scaleTo(2, x, y)); };
    node->run(forever(sequence({half(0.975f, 1.025f), half(1.025f, 0.975f)})));
}

}  // namespace

GiftBoxView* GiftBoxView::create(Vec2 coinMeterPosition, Vec2 moneyMeterPosition, std::function<void()> closed) {
    auto* view = make<GiftBoxView>(coinMeterPosition, moneyMeterPosition);
    view->whenClosed(std::move(closed));
    return view;
}

bool GiftBoxView::init(Vec2 coinMeterPosition, Vec2 moneyMeterPosition) {
    if (!PopupView::init(stage.inPoints({700, 680}), I18N::_x("Vovivo Dovodivadu", "Title for winter event popups"),
                         true, "ui/ui_window_thicker"))
        return false;
    buildLayer(coinMeterPosition, moneyMeterPosition);
    return true;
}

void GiftBoxView::buildLayer(Vec2 coinMeterPosition, Vec2 moneyMeterPosition) {
    // The meters belong to the popup itself and not to its window, so the window's scaling and
    // moving leaves them in place. Only the coin meter is kept, for buy() to refresh.
    coinMeter_ = CoinMeter::create();
    coinMeter_->setPosition(coinMeterPosition);
    add(coinMeter_);
    MoneyMeter* moneyMeter = MoneyMeter::create();
    moneyMeter->setPosition(moneyMeterPosition);
    add(moneyMeter);

    const Size size = window->size();
    AdvButton* info = AdvButton::create("ui/info_button", "ui/info_button_pressed", "ui/info_button", 0.1f, false);
    info->setPosition({0.11f * size.width, 0.88f * size.height});
    info->setSoundEffect("Audio/Button Forward", 0.75f);
    info->setName("info");
    info->addTapCallback([this] { showInfo(); });
    window->add(info);
    Sprite* header = Sprite::fromFrame("giftbox_header_xmas_wreath_small");
    header->setPosition({0.5f * size.width, 0.99f * size.height});
    window->add(header);
    keepTitleBelow(coinMeter_);
    buildWithCurrentStatus();
}

void GiftBoxView::keepTitleBelow(Node* meter) {
    // On tablets the title would cover the meters: the window shrinks and may move down.
    constexpr float smaller = 0.9f;
    const Rect room = meter->worldBox();
    // Measured anew at each call, because scaling the window moves the top of the title. With the
    // title's top at 1000 and the meter's bottom at 980 the overlap is 20; if shrinking brings the
    // top to 985, the window still moves down by 5.
    const auto overlap = [&] { return ribbon->worldBox().maxY() - room.minY(); };
    // A title that ends to the left of the meter can't cover it, however high it reaches.
    if (ribbon->worldBox().maxX() < room.minX() || overlap() <= 0) return;
    window->setScale(smaller);
    if (overlap() > 0) window->setY(window->position().y - overlap());
}

// Used once, when the popup is built. getStatus() itself never answers HAS_OPENED_A_GIFT: the Open
// button enters that screen directly.
void GiftBoxView::buildWithCurrentStatus() {
    switch (getStatus()) {
        case GiftBoxStatus::NO_AVAILABLE:
            return buildNoAvailableLayer();
        case GiftBoxStatus::CAN_BUY_A_GIFT:
            return buildCanBuyAGiftLayer();
        case GiftBoxStatus::CAN_OPEN_A_GIFT:
            return buildCanOpenAGiftLayer();
        case GiftBoxStatus::HAS_OPENED_A_GIFT:
            return buildHasOpenedAGiftLayer();
        case GiftBoxStatus::HAS_PURCHASED_ALL:
            return buildHasPurchasedAllLayer();
    }
}

void GiftBoxView::buildNoAvailableLayer() {
    hideAllStuffs();
    closeButton->setVisible(true);
    showRemainTime();
    showPicture(snow, 0.58f);
    showPicture(closedBox, 0.55f);
    showText("next day",
             I18N::_x("Reach the next game day to buy another box!",
                      "Description when there is no available gift box can be purchased"),
             kTextColorBrown, 0.05f, {0.5f, 0.135f}, {0.8f, 0.3f});
}

void GiftBoxView::buildCanBuyAGiftLayer() {
    hideAllStuffs();
    closeButton->setVisible(true);
    showRemainTime();
    // The grey pictures are parts of their own beside the coloured ones, so that
    // animatePurchasingAGift() can fade from one pair to the other.
    showPicture("giftbox_snowy_bg_grey", 0.58f);
    showPicture("giftbox_image_grey", 0.55f);
    const int price = getGiftBoxPrice();
    // The price is captured with the label, so the amount taken is the amount shown.
    auto* button =
        static_cast<AdvButton*>(showButton("buy", std::to_string(price), {0.5f, 0.18f}, [this, price] { buy(price); }));
    button->setIcon("ui/coin_icon", "ui/coin_icon", 0);
}

void GiftBoxView::buildCanOpenAGiftLayer() {
    hideAllStuffs();
    // The player leaves this screen by opening the box, so there is no close button.
    closeButton->setVisible(false);
    showRemainTime();
    showPicture(snow, 0.58f);
    breathe(showPicture(closedBox, 0.55f));
    showButton("open", I18N::_x("Open", "Button label for opening a gift box"), {0.5f, 0.18f}, [this] {
        // Building comes first, because the animation looks for the icon that it makes.
        buildHasOpenedAGiftLayer();
        animateOpeningAGift();
    });
}

void GiftBoxView::buildHasOpenedAGiftLayer() {
    closeButton->setVisible(false);
    // With nothing left there is no item to give. The other screen shows the close button again,
    // which the line above has hidden.
    if (!giftBox::isAnythingLeft()) return buildHasPurchasedAllLayer();
    // Unlocks and saves the present before anything is drawn, so the rest of this method is only
    // display. The name is kept for the info popup.
    const InteriorItem item = giftBox::open();
    pendingItem_ = item.sprite;

    hideAllStuffs();
    showPicture(snow, 0.58f);
    // Capturing by reference is enough here, as show() calls the maker before it returns. The
    // button callbacks below run later and need copies.
    show(icon, {0.5f, 0.61f}, [&] { return Sprite::fromFrame("gift_icons/" + item.sprite); });
    showText("received",
             I18N::I18nUtils::formatMatch(
                 I18N::_x("You have received %s1!",
                          "Description for getting an decoration from a gift box, %s1 is decoration name"),
                 item.name),
             kTextColorBrown, 0.05f, {0.5f, 0.33f}, {0.9f, 0});
    // With both buttons, Collect stands at 0.33 and Activate at 0.67 of the width. Otherwise
    // Collect stands alone in the middle, and a red note names the upgrade that is needed.
    const bool canActivate = giftBox::canStandInShop(item);
    constexpr char collecting[] = "Button label for collecting a gift";
    showButton(collectButton, I18N::_x("Collect", collecting), {canActivate ? 0.33f : 0.5f, 0.18f},
               [this] { closeAndShowArrival(); });
    if (canActivate) {
        showButton(
            "activate", I18N::_x("Activate", collecting), {0.67f, 0.18f}, [this, item] { activate(item); },
            "ui/lightyellowbutton");
        return;
    }
    Node* note = showText(
        "note",
        I18N::I18nUtils::formatMatch(
            I18N::_x("*Please unlock Tables upgrade to activate %s1.",
                     "Description for getting an decoration from a gift box, but can't use it now because of no tables "
                     "upgrade, %s1 is item name."),
            item.name),
        kTextColorRed, 0.032f, {0.08f, 0.09f}, {0.9f, 0});
    // Makes the place the left edge of the text instead of its middle: the box starts at 0.08 of
    // the width and ends at 0.98.
    note->setAnchor({0, 0.5f});
    static_cast<Label*>(note)->setAlign(Label::Align::left);
}

void GiftBoxView::buildHasPurchasedAllLayer() {
    hideAllStuffs();
    closeButton->setVisible(true);
    showPicture("season_event_end", 0.64f);
    constexpr char note[] = "Description when the user has got all the possible decorations for the gift box";
    // Sharing is offered to grown-ups only. For others the text leaves out the question and sits
    // lower, where the button would leave room.
    const bool mayShare = PlayerProfile::getInstance()->isGrownUp();
    showText("all collected",
             mayShare
                 ? I18N::_x("Congrats! Looks like you have unlocked all decor items for the winter festival. "
                            "Share a photo of your winter decor?",
                            note)
                 : I18N::_x("Congrats! Looks like you have unlocked all decor items for the winter festival.", note),
             kTextColorBrown, 0.04f, {0.5f, mayShare ? 0.34f : 0.28f}, {0.82f, 0.3f});
    if (!mayShare) return;
    showButton("share", I18N::_x("Share!", "Title for share photo dialog"), {0.5f, 0.16f}, [this] {
        closeButton->Activate();
        events.send(gameEvents::shareInterior);
    });
}

// ======== Parts of the screens

void GiftBoxView::hideAllStuffs() {
    input.cancelTouch();  // a finger still down must not press the next button in this place
    // Removes these two: each present gets its own.
    for (const char* name : {icon, collectButton}) {
        // Node and name must go together. A name left behind would make show() skip the maker and
        // then look for a node that no longer exists.
        window->removeChild(name);
        parts_.erase(name);
    }
    // The other parts are only hidden, and the next screen that names one gets it back. Every name
    // in the set must therefore have a node in the window.
    for (const std::string& name : parts_) window->child(name)->setVisible(false);
}

Node* GiftBoxView::show(const std::string& name, Vec2 place, const Maker& make) {
    // True only for a new name. For a known one the maker isn't called, so a new text, place or
    // callback has no effect. A place of {0.5, 0.18} in a window of 700 by 680 is {350, 122.4}.
    if (parts_.insert(name).second) {
        Node* node = make();
        node->setPosition({place.x * window->size().width, place.y * window->size().height});
        window->add(node, 0, name);
    }
    Node* part = window->child(name);
    part->setVisible(true);
    return part;
}

Node* GiftBoxView::showPicture(const std::string& frame, float y) {
    return show(frame, {0.5f, y}, [&] { return Sprite::fromFrame(frame); });
}

Node* GiftBoxView::showText(const std::string& name, const std::string& text, Colour colour, float size, Vec2 place,
                            Size box) {
    const Size room = window->size();
    return show(name, place, [&] {
        Label* label = gameLabel(text, colour);
        // Sizes are fractions of the window as well: 0.05 in a window 680 high gives a font size
        // of 34.
        label->setFontSize(size * room.height);
        label->setTextBox({box.width * room.width, box.height * room.height});
        label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
        return label;
    });
}

Node* GiftBoxView::showButton(const std::string& name, const std::string& text, Vec2 place,
                              std::function<void()> tapped, const std::string& picture) {
    return show(name, place, [&] {
        // The size follows the button's picture: a frame 100 high gives a button 80 high and 200
        // wide.
        const float height = 0.8f * frames.get(picture + "_normal")->size().height;
        AdvButton* button = AdvButton::withText(picture, {2.5f * height, height}, text);
        // Moving is fine because show() calls the maker at most once.
        button->addTapCallback(std::move(tapped));
        return button;
    });
}

void GiftBoxView::showRemainTime() {
    // The text is set when the label is first made; later screens of the same popup show that
    // label again.
    showText("time", getRemainTime(), kTextColorRed, 0.04f, {0.5f, 0.275f}, {});
}

// ======== What the buttons do

void GiftBoxView::buy(int price) {
    // Too few coins leave both the profile and the screen as they were.
    if (!giftBox::buy(price)) return ShowInsufficientFunds();
    coinMeter_->updateMeter();
    AudioManager::getInstance()->PlaySoundEffect("Audio/Receiving Money");
    // Has to come before the animation, which takes the box and the snow from the window and makes
    // them transparent at first.
    buildCanOpenAGiftLayer();
    animatePurchasingAGift();
}

void GiftBoxView::activate(const InteriorItem& item) {
    // The profile must hold the item before the event asks for the interior to be loaded again.
    giftBox::putIntoShop(item);
    events.send(gameEvents::interiorReload);
    closeAndShowArrival();
}

void GiftBoxView::closeAndShowArrival() {
    closeButton->Activate();
    // Empty if the player has already opened the info popup from this screen, which then isn't
    // shown a second time.
    if (!pendingItem_.empty()) showInfo();
}

void GiftBoxView::showInfo() {
    // Taking the name also clears it, so the arrival is animated once. Opened by the info button
    // with no present pending, the popup gets an empty name and shows just the grid.
    stage.push(GiftBoxInfoView::createScene(std::exchange(pendingItem_, ""), takeScreenShot()));
}

RenderTexture* GiftBoxView::takeScreenShot() {
    // The next popup darkens the shop once more: twice would make it black.
    background->setVisible(false);
    RenderTexture* picture = takePicture();
    background->setVisible(true);
    return picture;
}

void GiftBoxView::animatePurchasingAGift() {
    // The new screen has hidden the grey pair, so showPicture() brings it back to be faded out
    // while the coloured pair fades in.
    for (Node* grey : {showPicture("giftbox_image_grey", 0.55f), showPicture("giftbox_snowy_bg_grey", 0.58f)})
        grey->run(fadeOut(0.1f));
    Node* box = window->child(closedBox);
    box->setOpacity(0);
    box->run(
        sequence({fadeIn(0.1f), easeOut(Curve::sine, scaleTo(0.16f, 0.94f, 1.07f)),
                  easeIn(Curve::quartic, scaleTo(0.24f, 1.05f, 0.94f)), easeInOut(Curve::sine, scaleTo(0.4f, 1))}));
    Node* ground = window->child(snow);
    ground->setOpacity(0);
    ground->run(fadeIn(0.1f));
}

void GiftBoxView::animateOpeningAGift() {
    // The received screen has hidden the closed box; it returns here just to fade away.
    showPicture(closedBox, 0.55f)->run(fadeOut(0.1f));
    Node* gift = window->child(icon);
    // No icon exists when the set was already complete and the other screen was built instead.
    if (!gift) return;
    run(sequence({wait(0.1f), call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/fanfare banner"); })}));
    gift->setOpacity(0);
    gift->setScale(0.1f);
    gift->run(fadeIn(0.25f));
    // Breathing starts only after the icon has reached full size, since both change the scale of
    // the same node.
    gift->run(sequence({easeOut(Curve::back, scaleTo(0.5f, 1)), call([gift] { breathe(gift); })}));
}

void GiftBoxView::ShowInsufficientFunds() {
    AudioManager::getInstance()->PlaySoundEffect("Audio/Button Back");
    PromptLayer::create(I18N::_x("You don’t have enough coins!",
                                 "Dialog shown if the player tries to buy something that they cannot afford"),
                        "", I18N::__("Okay"), nullptr, true, "bankrupt_popup_pig.png", stage.inPoints({720, 620}), 0.9f)
        ->show(this);
}

void GiftBoxView::addDebugButton(const std::string& text, std::function<void()> tapped) {
    const float height = 0.8f * frames.get("ui/greenbutton_normal")->size().height;
    AdvButton* button = AdvButton::withText("ui/pink_button", {2.5f * height, height}, text);
    button->getLabel()->setWrapping(false);
    button->enableHoverEffect(false);
    button->setAnchor({0, 1});
    // The first button starts at the window's top, and each later one a button's height below the
    // last: with a height of 80 in a window 680 high, at 680, 600 and 520. With the anchor at
    // their top left corner, they stand outside the window's right edge.
    const float top = debugButtons_.empty() ? window->size().height : debugButtons_.back()->position().y - height;
    button->setPosition({window->size().width, top});
    button->addTapCallback(std::move(tapped));
    window->add(button);
    debugButtons_.push_back(button);
}
