/*
 * Turns the plain card of NMVItem into cards for the different sorts of wares. Each init() first
 * lets NMVItem::init() build the common parts and the buy button, then adds what the card shows
 * once the ware is no longer for sale: yellow buttons, a checkmark or both, each for one
 * CardState. The base class does the switching between them, so nothing here keeps any state.
 */
#include "NightShop/NMVItemKinds.h"

#include "Content/GameManager.h"
#include "Content/TextTable.h"
#include "Shell/I18N.h"

using namespace engine;

namespace {

constexpr char yellowButton[] = "ui/nightmenu_board_yellow_button";

std::string activateText() {
    return I18N::_x("Activate", "Button label to activate the decoration");
}
std::string activatedText() {
    return I18N::_x("Activated", "Button label shows the decoration is activated");
}

void fillWithDough(Sprite* tray) {
    // Two rows of two, with the pictures alternating as on a chessboard. i = 1 is column 1, row 0:
    // dough_wt_02 at (0.69, 0.38) of the tray. i = 3 is column 1, row 1: dough_wt_01, mirrored, at
    // (0.69, 0.68).
    for (int i = 0; i < 4; ++i) {
        const int column = i % 2, row = i / 2;
        auto* dough = Sprite::fromFrame((column + row) % 2 ? "containers/dough_wt_02" : "containers/dough_wt_01");
        dough->setScale(0.6f);
        dough->setFlipX(row == 1);
        dough->setPosition(
            {(0.38f * float(column) + 0.31f) * tray->size().width, (0.3f * float(row) + 0.38f) * tray->size().height});
        tray->add(dough);
    }
}

}  // namespace

// ======== Upgrades

NMVItemUpgrades* NMVItemUpgrades::create(const std::string& icon, const std::string& title,
                                         const std::string& description, const Price& price, Use use) {
    return make<NMVItemUpgrades>(icon, title, description, price, use);
}

bool NMVItemUpgrades::init(const std::string& icon, const std::string& title, const std::string& description,
                           const Price& price, Use use) {
    if (!NMVItem::init(icon, title, description, price)) return false;
    // Such a card has no part for CardState::owned. Its state callback must go straight from
    // forSale to inUse, or the place of the button stays empty.
    if (use == Use::forGood) {
        addCheckmark(CardState::inUse);
        return true;
    }
    AdvButton* off = addStateButton(CardState::owned, yellowButton, activateText());
    AdvButton* on = addStateButton(CardState::inUse, yellowButton, activatedText(), true);
    off->setName("activate");
    on->setName("activated");
    // Both buttons carry the price per day, so it is the raised or pressed picture that tells the
    // two states apart.
    if (use == Use::hiredPerDay)
        for (AdvButton* button : {off, on})
            price.writeOn(button, I18N::I18nUtils::formatMatch(
                                      I18N::_x("%s1/day", "Hiring price per day, %s1 is price"), price.text()));
    return true;
}

// ======== Toppings

NMVItemToppings* NMVItemToppings::create(const std::string& title, const std::string& description, const Price& price,
                                         Topping topping) {
    return make<NMVItemToppings>(title, description, price, topping);
}

bool NMVItemToppings::init(const std::string& title, const std::string& description, const Price& price,
                           Topping topping) {
    // There is no icon name, so icon_ stays null and the tray takes the picture's place. What is
    // added to the tray shares its scale: dough at 0.6 ends up at 0.6 * 0.72 = 0.432.
    if (!NMVItem::init("", title, description, price)) return false;
    auto* tray = Sprite::fromFrame("containers/topping_container");
    tray->setPosition({0.5f * size().width, 0.79f * size().height});
    tray->setScale(0.72f);
    add(tray);
    if (topping == Topping::WHEAT_DOUGH) {
        fillWithDough(tray);
    } else {
        auto* heap =
            Sprite::fromFrame("containers/topping_" + GameManager::getInstance()->getShortStringForTopping(topping));
        heap->setAnchor({0.5f, 0});
        heap->setPosition({tray->size().width / 2, 0});
        tray->add(heap);
    }
    addCheckmark(CardState::inUse);
    return true;
}

// ======== Repairs

NMVItemRepairs* NMVItemRepairs::create(const std::string& icon, const std::string& title, const Price& price) {
    return make<NMVItemRepairs>(icon, title, "", price);
}

bool NMVItemRepairs::init(const std::string& icon, const std::string& title, const std::string& description,
                          const Price& price) {
    // The call must name the base class: this method overrides the virtual init() with the same
    // parameters and would otherwise call itself without end.
    if (!NMVItem::init(icon, title, description, price)) return false;
    addCheckmark(CardState::inUse);
    return true;
}

// ======== Decoration

NMVItemDecorations* NMVItemDecorations::create(const std::string& icon, const std::string& title, const Price& price,
                                               Use use) {
    return make<NMVItemDecorations>(icon, title, price, use);
}

bool NMVItemDecorations::init(const std::string& icon, const std::string& title, const Price& price, Use use) {
    if (!NMVItem::init(icon, title, "", price)) return false;
    // icon_ is null when `icon` is empty, so a decoration must have one. The nameplate moves down
    // to make room for the larger picture.
    icon_->setScale(1.33f);
    icon_->setY(0.706f * size().height);
    nameplate_->setY(0.431f * size().height);

    const std::string select = I18N::_x("Select", "Button label to select the decoration");
    addStateButton(CardState::owned, yellowButton, use == Use::selected ? select : activateText())->setName("activate");
    // With a checkmark, actionButton() is null while the ware is in use, and there is nothing to
    // tap. The pressed button still reports its taps, so the callback can switch the ware off.
    if (use == Use::activated) {
        addStateButton(CardState::inUse, yellowButton, activatedText(), true)->setName("activated");
    } else {
        addCheckmark(CardState::inUse);
    }
    addStateButton(CardState::awaitsDelivery, yellowButton,
                   I18N::_x("Delivery", "Button label shows the decoration is awaiting delivery"), true);
    return true;
}

void NMVItemDecorations::setPreviewCallback(std::function<void()> looked) {
    AdvButton* eye = AdvButton::create("ui/preview_iconbutton", "ui/preview_iconbutton_pressed",
                                       "ui/preview_iconbutton", 0.04f, false);
    eye->setName("preview");
    eye->setIcon("preview_icon_eye", "preview_icon_eye", -0.04f);
    // This is the top right corner, which askForAttention() uses too. The sign belongs to forSale
    // and the eye to owned, so they never show together.
    eye->setPosition(size() - eye->size() * 0.5f);
    eye->setSoundEffect("Audio/Button Forward", 0.75f);
    eye->addTapCallback(std::move(looked));
    add(eye);
    showOnlyWhen(CardState::owned, eye);
}

void NMVItemDecorations::addCondition(const std::string& text) {
    // The text is tied to no state and stays whatever becomes of the ware. Its box covers 0.205 to
    // 0.365 of the height, where setExpireTimer() puts its countdown.
    addText(text, 0.285f, 0.16f);
}
